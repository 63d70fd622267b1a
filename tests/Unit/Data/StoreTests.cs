/*
 * Checks that a saved game outlives restarts, newer and older versions, changes of player, damaged
 * files and failing disks. StoreTest gives each test a shipped database and a Start that ends the
 * running game and opens the next on the same folder; what the new store loads shows what was
 * really saved. Between two starts the tests alter the files directly, with Sql, with file calls
 * or through WeakDisk. The number of stars tells the outcome: 1 is a game begun anew, any other
 * number was saved by the test. Errors is counted as well, so a repair must be reported, and not
 * more often than expected.
 */
using Microsoft.Data.Sqlite;
using Robot;
using Tests.Engine;

namespace Tests.Data;

/// <summary>A saved game of its own for each test.</summary>
public abstract class StoreTest : StageTest
{
    protected string Shipped => Path.Combine(Folder, "shipped.db");
    protected string Saved => Path.Combine(Folder, "DB", "game.db");

    /// <summary>
    /// Disposing at once closes the new database, so that tests can copy, alter or delete the file.
    /// </summary>
    protected StoreTest() => Schema.Create(Shipped).Dispose();

    /// <summary>
    /// The store that Start ends next. A test that sets it to null leaves that store without its
    /// orderly end.
    /// </summary>
    protected GameDB? last;

    /// <summary>The game that runs ends first.</summary>
    protected GameDB Start()
    {
        last?.Terminate();
        last = new GameDB(Folder, Shipped);
        last.InitDB();
        // The tests go on loading and updating through the store returned here, so it has to keep
        // working after Terminate. Changes made later reach the disk at the latest with the next
        // Terminate, which the next Start calls.
        last.Terminate();
        return last;
    }

    /// <summary>
    /// May hold several statements, divided by semicolons. If the file doesn't exist, opening it
    /// creates an empty database. Without pooling the file is let go on return; a pooled connection
    /// would keep it open while the test goes on to read, replace or delete it.
    /// </summary>
    protected static void Sql(string file, string statement)
    {
        using var store = new SqliteConnection($"Data Source={file};Pooling=False");
        store.Open();
        using var command = store.CreateCommand();
        command.CommandText = statement;
        command.ExecuteNonQuery();
    }

    public sealed class Progress : IStateData
    {
        /// <summary>
        /// The default marks a new game: a test that loads 1 knows that nothing saved was found.
        /// </summary>
        public int stars = 1;
        public string name = "";
        public List<string> friends = [];
        public string GetStateName() => "progressState";
    }

    public sealed class Level : ISharedData
    {
        public string id = "";
        public int score;
        public string GetTableName() => "level_state";
        public string GetId() => id;
    }
}

public sealed class StoreTests : StoreTest
{
    /// <summary>
    /// The name carries quotes, an apostrophe, a letter beyond ASCII and a piece of SQL, so every
    /// test that saves it also checks that the text is stored as data and comes back unchanged.
    /// </summary>
    static string Json(int stars) => RecordJson.To(new Progress { stars = stars, name = "Zoë \"Z\" O'Hara', ''); DROP TABLE state; --" });

    [Fact]
    public void A_state_is_there_again_after_a_restart()
    {
        Assert.Equal(1, Start().LoadState<Progress>()!.stars);
        Assert.True(Start().UpdateState("progressState", Json(7)));
        Assert.Equal(Json(7), RecordJson.To(Start().LoadState<Progress>()));
        // An unknown id is refused and reported; no new row is made for it.
        Assert.False(Start().UpdateState("nobody's", "{}"));
        Assert.Single(Errors);
    }

    /// <summary>
    /// The new tables come from the shipped copy, and the player's own rows move into them. A place
    /// that only one of the two knows is kept: newState is new, teamState is gone from the shipped
    /// copy, and both can be written. The change not yet sent is still due. The row that came from
    /// the server and the old configuration are left behind.
    /// </summary>
    [Fact]
    public void A_newer_shipped_copy_takes_over_all_that_the_player_has()
    {
        var store = Start();
        store.UpdateState("progressState", Json(7));
        store.UpdateSharedState(new Level { id = "made here", score = 3 });
        store.SyncSharedState(new Level { id = "from the server" });
        store.SaveConfig("text_config", "old", "{}");
        Sql(Shipped, "UPDATE db_version SET db_version_version = db_version_version + 1; INSERT INTO state VALUES ('newState', '{}', 0); DELETE FROM state WHERE state_id = 'teamState'");

        store = Start();
        Assert.Equal(7, store.LoadState<Progress>()!.stars);
        Assert.Equal(["progressState"], store.GetOutdatedData().playerData.Keys);
        Assert.True(store.UpdateState("newState", "{}") && store.UpdateState("teamState", "{}"));
        Assert.Equal("made here", Assert.Single(store.LoadSharedState<Level>()).id);
        Assert.Empty(store.LoadConfig<Text>());
        // The move must leave no working files behind, only the game and yesterday's copy.
        Assert.Equal(["game.db", "game.db.yesterday"], Directory.GetFiles(Path.Combine(Folder, "DB")).Select(Path.GetFileName).Order());
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Switching puts the present game aside as player-1.db and begins anew for the other player,
    /// hence the 1 in between.
    /// </summary>
    [Fact]
    public void Who_was_put_aside_comes_back_also_after_an_update_of_the_game()
    {
        var store = Start();
        store.UpdateState("progressState", Json(7));
        store.SwitchPlayer("1", "2");
        Assert.Equal(1, store.LoadState<Progress>()!.stars);
        // One version lower makes the file that was put aside older than the shipped copy, so
        // coming back has to bring it up to date on the way.
        Sql(Path.Combine(Folder, "DB", "player-1.db"), "UPDATE db_version SET db_version_version = db_version_version - 1");
        store.SwitchPlayer("2", "1");
        Assert.Equal((7, "1"), (store.LoadState<Progress>()!.stars, store.LoadSyncInfo("playerId")));
        Assert.Empty(Errors);
    }

    /// <summary>The other one's file is damaged, and just now another program holds yesterday's copy of it.</summary>
    [Fact]
    public void A_switch_that_fails_half_way_takes_nothing_from_the_present_player()
    {
        var store = Start();
        store.UpdateState("progressState", Json(7));
        var other = Path.Combine(Folder, "DB", "player-2.db");
        File.WriteAllText(other, "no saved game");
        // The copy is a whole database and would serve in place of the damaged file, but the
        // exclusive transaction below keeps it from being read. So the store can't tell what the
        // other player has and must refuse the switch.
        File.Copy(Shipped, Files.Yesterdays(other));
        using (var holder = new SqliteConnection($"Data Source={Files.Yesterdays(other)};Pooling=False"))
        {
            holder.Open();
            using var hold = holder.CreateCommand();
            hold.CommandText = "BEGIN EXCLUSIVE";
            hold.ExecuteNonQuery();
            Assert.False(store.SwitchPlayer("1", "2"));
        }
        // Checked twice: the running store must still show the present player, and so must the
        // file after a restart.
        Assert.Equal(7, store.LoadState<Progress>()!.stars);
        Assert.Equal(7, Start().LoadState<Progress>()!.stars);
    }

    /// <summary>Nobody's number never changes.</summary>
    [Fact]
    public void Nobody_begins_anew_as_nobody()
    {
        var store = Start();
        store.UpdateState("progressState", Json(7));
        // The same number on both sides is still a real switch: the old game is put aside under 0
        // and a new one begins. Coming from player 1 to 0 later brings the 7 stars back.
        Assert.True(store.SwitchPlayer("0", "0"));
        Assert.Equal(1, store.LoadState<Progress>()!.stars);
        store.SwitchPlayer("1", "0");
        Assert.Equal(7, store.LoadState<Progress>()!.stars);
    }

    /// <summary>How far the talk with the server has come and what was agreed on hold only together.</summary>
    [Fact]
    public void A_newer_shipped_copy_goes_on_where_the_talk_with_the_server_was()
    {
        var store = Start();
        store.SyncSharedState(new Level { id = "from the server", score = 5 });
        // The book is open only within the callback, and what is written into it takes effect as a
        // whole when the callback is done. Here it notes the agreed state and how far the talk has
        // come.
        store.Exchange(book =>
        {
            book.Agreed["progressState"] = Json(3);
            book.Info["lastStateUpdate"] = book.Info["lastConfigUpdate"] = "2027-01-01T12:00:00Z";
        });
        store.UpdateState("progressState", Json(7));
        Sql(Shipped, "UPDATE db_version SET db_version_version = db_version_version + 1");
        store = Start();
        // Here the server's row moves along, together with the time up to which the talk has come;
        // the server needn't tell it again.
        Assert.Equal("from the server", Assert.Single(store.LoadSharedState<Level>()).id);
        store.Exchange(book => Assert.Equal((Json(3), "2027-01-01T12:00:00Z", true), (book.Agreed["progressState"], book.Info["lastStateUpdate"], book.Saved["progressState"] > 0)));

        // The new tables know nothing of what the server has configured: it tells all of it again.
        Assert.Equal("", store.LoadSyncInfo("lastConfigUpdate"));

        // What fails half way has done nothing.
        Assert.False(store.Exchange(book =>
        {
            book.Records["progressState"] = Json(1);
            book.Records["no such table/1"] = "{}";
        }));
        Assert.Equal(7, store.LoadState<Progress>()!.stars);
        Assert.Single(Errors);
    }

    [Fact]
    public void What_another_program_holds_at_the_start_is_waited_for()
    {
        Start().UpdateState("progressState", Json(7));
        Start();
        var other = new SqliteConnection($"Data Source={Saved};Pooling=False");
        other.Open();
        var held = other.CreateCommand();
        held.CommandText = "BEGIN EXCLUSIVE";
        held.ExecuteNonQuery();
        // Made by hand and not with Start, because InitDB has to be called twice on the same
        // store.
        var store = new GameDB(Folder, Shipped);
        store.InitDB();
        // A locked file is neither damaged nor missing: the store stays unready and must not begin
        // a new game. Closing the other connection ends its transaction, and the second InitDB
        // finds the 7 stars.
        Assert.False(store.IsReady);
        other.Close();
        store.InitDB();
        Assert.Equal(7, store.LoadState<Progress>()!.stars);
        Assert.Single(Errors);
    }

    [Fact]
    public void What_the_disk_refuses_is_stored_when_it_is_free_again()
    {
        var store = Start();
        // What is written first has nowhere to go.
        Directory.CreateDirectory(Saved + ".new");
        Assert.True(store.UpdateState("progressState", Json(7)));
        WaitFor(() => store.RefusedSince > 0);
        Assert.Equal(7, store.LoadState<Progress>()!.stars);
        Directory.Delete(Saved + ".new");
        WaitFor(() => store.RefusedSince == 0);

        // And at the end.
        Directory.CreateDirectory(Saved + ".new");
        store.UpdateState("progressState", Json(8));
        // Start below ends the store and waits within Terminate, so the folder must be removed
        // from another thread, and only after the refusal was seen. Terminate therefore has to try
        // again until the write succeeds.
        System.Threading.Tasks.Task.Run(() =>
        {
            System.Threading.SpinWait.SpinUntil(() => store.RefusedSince > 0, 30_000);
            Directory.Delete(Saved + ".new");
        });
        Assert.Equal(8, Start().LoadState<Progress>()!.stars);
        // One error for each of the two spells of refusal, however many attempts were made
        // meanwhile.
        Assert.Equal(2, Errors.Count);

        void WaitFor(Func<bool> sign) => Patience.Until(sign, () => "a sign from the disk", store.Store);
    }

    /// <summary>
    /// Compared byte by byte, so Schema.Create must write the same bytes on every run, and a change
    /// to the tables fails here until the shipped file has been made again.
    /// </summary>
    [Fact]
    public void What_is_shipped_is_what_the_tables_say() =>
        Assert.True(File.ReadAllBytes(Shipped).AsSpan().SequenceEqual(File.ReadAllBytes(Path.Combine(Files.Content, "DB", "game.db"))), "Run studio/make db.");

    sealed class Text : IConfigData
    {
        public string GetTableName() => "text_config";
        public string GetId() => "";
    }

    // ------------------------------------------------------------------ damage

    public static TheoryData<string, int> Damages => new()
    {
        // How, and what must still be known.
        { "empty", 1 }, { "text", 1 }, { "foreign", 1 }, { "cut in half", 7 }, { "last page gone", 7 }, { "no version", 7 }, { "a place gone", 7 }, { "another letter", 7 },
        { "a broken record", 7 }
    };

    [Theory]
    [MemberData(nameof(Damages))]
    public void A_damaged_file_is_kept_aside_and_what_is_readable_goes_on(string how, int stars)
    {
        var store = Start();
        store.UpdateState("progressState", Json(7));
        // 100,000 letters fill more than 24 pages of 4096 bytes. So half the file or its last page
        // can go while progressState must still be found in the rest.
        store.UpdateState("matchState", RecordJson.To(new Progress { name = new string('x', 100_000) }));
        store.Terminate();
        var length = new FileInfo(Saved).Length;
        switch (how)
        {
            case "empty": Cut(0); break;
            case "text": File.WriteAllText(Saved, "My diary. Dear diary,"); break;
            case "foreign": File.Delete(Saved); Sql(Saved, "CREATE TABLE recipes (id TEXT)"); break;
            case "cut in half": Cut(length / 2); break;
            case "last page gone": Cut(length - 4096); break;
            case "no version": Sql(Saved, "DROP TABLE db_version"); break;
            case "a place gone": Sql(Saved, "DELETE FROM state WHERE state_id = 'teamState'"); break;
            // In a file of the present version an unknown column name counts as damage and the
            // rows are rescued; a file of a later version is left alone in that case.
            case "another letter": Sql(Saved, "ALTER TABLE state RENAME COLUMN state_sync TO state_sinc"); break;
            // The record is cut before "friends"; stars and name stand ahead of it and must still
            // be read.
            case "a broken record": Sql(Saved, """UPDATE state SET state_data = replace(state_data, ',"friends"', '#"friends"')"""); break;
        }
        // Taken after the damage, to prove below that the file put aside is exactly the one found,
        // down to the last byte.
        var damaged = File.ReadAllBytes(Saved);

        store = Start();

        Assert.Equal(stars, store.LoadState<Progress>()!.stars);
        Assert.Contains("damaged", Assert.Single(Errors));
        Assert.Equal(damaged, File.ReadAllBytes(Saved + ".broken"));
        Assert.True(store.UpdateState("progressState", Json(8)));
        Assert.Equal(8, Start().LoadState<Progress>()!.stars);

        void Cut(long at)
        {
            // OpenWrite leaves the content as it is; only SetLength shortens the file.
            using var file = File.OpenWrite(Saved);
            file.SetLength(at);
        }
    }

    /// <summary>
    /// What is missing is taken from yesterday's copy record by record: where only the stars are
    /// lost, they go back to 5 while the team of today stays at 4. A file that lacks nothing but
    /// its version loses nothing, and a file without a readable table is replaced as a whole by 5
    /// and 3.
    /// </summary>
    [Theory]
    //          today's file   stars  teams: what only yesterday's still knows
    [InlineData("gone",        5,     3)]
    [InlineData("empty",       5,     3)]
    [InlineData("text",        5,     3)]
    [InlineData("without her", 5,     4)]
    [InlineData("no version",  7,     4)]
    [InlineData("wrong bytes", 5,     4)]
    [InlineData("whole",       7,     4)]
    public void Yesterdays_game_stands_in_for_what_is_lost_of_todays(string today, int stars, int teams)
    {
        Save(5, 3);
        var copy = Files.Yesterdays(Saved);
        Start();
        // Makes the copy look a day old, so that the next start counts as the first of the day and
        // renews it. From then on it holds 5 and 3, and the starts after Save(7, 4) must not touch
        // it.
        File.SetLastWriteTime(copy, DateTime.Now.AddDays(-1));
        // The first start of a day keeps what yesterday ended with; a second one leaves it alone.
        Start();
        Save(7, 4);
        Start();
        // The store must be at its end before the file is changed, or it could still write over
        // the damage.
        last!.Terminate();
        switch (today)
        {
            case "gone": File.Delete(Saved); break;
            case "empty": File.WriteAllBytes(Saved, []); break;
            case "text": File.WriteAllText(Saved, "My diary. Dear diary,"); break;
            case "without her": Sql(Saved, "DELETE FROM state WHERE state_id = 'progressState'"); break;
            case "no version": Sql(Saved, "DROP TABLE db_version"); break;
            case "wrong bytes": Sql(Saved, """UPDATE state SET state_data = replace(state_data, '"stars":', '"stars"##')"""); break;
        }
        var store = Start();
        Assert.Equal((stars, $"{teams}"), (store.LoadState<Progress>()!.stars, store.LoadState<Team>()!.name));
        Assert.Equal(today == "whole" ? 0 : 1, Errors.Count);

        void Save(int stars, int teams)
        {
            var store = Start();
            store.UpdateState("progressState", Json(stars));
            store.UpdateState("teamState", $$"""{"name":"{{teams}}"}""");
            store.Terminate();
        }
    }

    /// <summary>
    /// A later version's file is played on if all that this version needs is there, also with a
    /// column more. If a table, a column or a place is missing, she plays a new game, and the later
    /// file must stay untouched until the program is updated.
    /// </summary>
    [Theory]
    [InlineData("", 7)]
    [InlineData("ALTER TABLE state ADD COLUMN state_mood TEXT", 7)]
    [InlineData("ALTER TABLE state RENAME TO states", 1)]
    [InlineData("ALTER TABLE state RENAME COLUMN state_sync TO state_mark", 1)]
    [InlineData("DELETE FROM state WHERE state_id = 'teamState'", 1)]
    public void A_game_of_a_later_version_is_played_on_or_stays_as_it_is(string change, int stars)
    {
        Start().UpdateState("progressState", Json(7));
        Start().Terminate();
        Sql(Saved, $"UPDATE db_version SET db_version_version = db_version_version + 1; {change}");
        var later = File.ReadAllBytes(Saved);
        var store = Start();
        Assert.Equal((stars, stars == 1), (store.LoadState<Progress>()!.stars, store.NeedsUpdate));
        // The update is accepted in both cases, but only a game that is played on may write it to
        // the file.
        Assert.True(store.UpdateState("progressState", Json(8)));
        store.Terminate();
        Assert.Equal(store.NeedsUpdate, later.AsSpan().SequenceEqual(File.ReadAllBytes(Saved)));
        Assert.Equal(store.NeedsUpdate ? 1 : 0, Errors.Count);
    }

    /// <summary>
    /// Space is made in order: the cache goes first, and if its 10,000 KB are enough, yesterday's
    /// copy stays. The copy goes only if its size makes the write possible; a small one would be
    /// lost for nothing, so the write is refused and 7 remains. Where today's file is unreadable,
    /// the copy is the only good game left and is kept, even though the 8 can't be stored.
    /// </summary>
    [Theory]
    //          today's file  yesterday's  cache   afterwards: stars, yesterday's is there
    [InlineData("whole",      "large",     0,      8, false)]
    [InlineData("whole",      "small",     0,      7, true)]
    [InlineData("whole",      "large",     10_000, 8, true)]
    [InlineData("text",       "large",     0,      5, true)]
    public void On_a_full_disk_yesterdays_game_goes_last_and_only_if_that_is_enough(string today, string yesterdays, int cache, int stars, bool stays)
    {
        Start().UpdateState("progressState", Json(5));
        Start();
        Start().UpdateState("progressState", Json(7));
        last!.Terminate();
        var copy = Files.Yesterdays(Saved);
        if (yesterdays == "large") File.Copy(Saved, copy, overwrite: true);
        else File.WriteAllText(copy, "small");
        if (today == "text")
        {
            // Quotes in the name are doubled because the text is put straight into the statement
            // here.
            Sql(copy, $"UPDATE state SET state_data = '{Json(5).Replace("'", "''")}' WHERE state_id = 'progressState'");
            File.WriteAllText(Saved, "My diary. Dear diary,");
        }
        var (album, other) = (Path.Combine(Files.Temporary, Files.ForAlbum + "1.png"), Path.Combine(Files.Temporary, "bundles", "other"));
        Files.Write(album, "hers");
        Files.Write(other, new string('x', cache * 1024));

        using (var disk = new WeakDisk())
        {
            // The folder may grow by just 8192 bytes, two pages, beyond what it holds now, too
            // little for a second copy of the game beside the first.
            disk.Small = (Folder, new DirectoryInfo(Folder).GetFiles("*", SearchOption.AllDirectories).Sum(file => file.Length) + 8192);
            var store = Start();
            store.UpdateState("progressState", Json(8));
            Patience.Until(() => store.IsStored || store.RefusedSince > 0, () => "an answer of the disk", store.Store);
            // In each case the picture for the album must survive and the other temporary file
            // must be gone, whether the write succeeded or not.
            Assert.Equal((stars != 8, stays, true, false), (store.RefusedSince > 0, File.Exists(copy), File.Exists(album), File.Exists(other)));
            // As if the computer were switched off: what is refused now would otherwise be written in the end.
            last = null;
        }
        Assert.Equal(stars, Start().LoadState<Progress>()!.stars);
    }

    /// <summary>
    /// A bad page costs only what lies on it: the team comes from yesterday's copy while the stars
    /// stay today's. At the beginning of the file the bad page makes all the rest unreadable too,
    /// so the whole copy stands in.
    /// </summary>
    [Theory]
    //          the bad spot           stars  teams: what only yesterday's still knows
    [InlineData("beginning",           5,     3)]
    [InlineData("her team",            7,     3)]
    [InlineData("a table of the game", 7,     4)]
    [InlineData("all of it",           5,     3)]
    public void Where_the_disk_has_a_bad_spot_yesterdays_game_stands_in(string where, int stars, int teams)
    {
        Save(5, 3);
        Start();
        Save(7, 4);
        last!.Terminate();
        // The shipped copy holds the tables without her long record, so its last page, at its
        // length less 4096, is a place that belongs to the game itself.
        var at = where switch { "her team" => EndOf("team4"), "a table of the game" => new FileInfo(Shipped).Length - 4096, _ => 0 };
        using var disk = new WeakDisk();
        disk.Bad[Saved] = place => where == "all of it" || place == at;

        var store = Start();
        Assert.Equal((stars, $"team{teams}"), (store.LoadState<Progress>()!.stars, store.LoadState<Team>()!.name[..5]));
        Assert.Contains("damaged", Assert.Single(Errors));
        Assert.True(store.UpdateState("progressState", Json(8)));
        Assert.Equal(8, Start().LoadState<Progress>()!.stars);
        Assert.Equal(0, store.RefusedSince);

        void Save(int stars, int teams)
        {
            var store = Start();
            store.UpdateState("progressState", Json(stars));
            // Longer than a page.
            store.UpdateState("teamState", $$"""{"name":"{{string.Join(",", Enumerable.Repeat($"team{teams}", 3000))}}"}""");
        }

        // Rounds the place of the last match down to the start of its page: 10,000 becomes 2 ×
        // 4096 = 8192. Without a match, -1 becomes 0, the first page.
        long EndOf(string text) => File.ReadAllBytes(Saved).AsSpan().LastIndexOf(System.Text.Encoding.UTF8.GetBytes(text)) / 4096 * 4096;
    }

    /// <summary>She must never begin anew, or a day younger, because of that.</summary>
    [Fact]
    public void A_disk_that_is_away_for_a_moment_is_waited_for()
    {
        Start().UpdateState("progressState", Json(7));
        Start().Terminate();
        var store = new GameDB(Folder, Shipped);
        using (var disk = new WeakDisk())
        {
            // Both files fail, so nothing can stand in. The store must stay unready and not take
            // this for damage; the same store finds the 7 stars when the disk is back.
            disk.Bad[Saved] = disk.Bad[Files.Yesterdays(Saved)] = _ => true;
            store.InitDB();
            Assert.False(store.IsReady);
        }
        store.InitDB();
        Assert.Equal(7, store.LoadState<Progress>()!.stars);
    }

    sealed class Team : IStateData
    {
        public string name = "";
        public string GetStateName() => "teamState";
    }

    [Fact]
    public void Without_a_place_to_save_she_can_play_all_the_same()
    {
        // A file with the folder's name keeps the folder from being made, so nothing can be saved
        // at all.
        File.WriteAllText(Path.Combine(Folder, "DB"), "no folder");
        var store = Start();
        var before = File.ReadAllBytes(Shipped);
        Assert.Equal(1, store.LoadState<Progress>()!.stars);
        Assert.True(store.UpdateState("progressState", Json(7)));
        Assert.Equal(7, store.LoadState<Progress>()!.stars);
        // Terminate has to return although the write can't succeed, and RefusedSince still tells
        // of it afterwards. The shipped copy must not be used as a place to save.
        store.Terminate();
        Assert.True(store.RefusedSince > 0);
        Assert.Equal(before, File.ReadAllBytes(Shipped));
        Assert.Single(Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Without_the_shipped_copy_the_game_makes_its_own(bool broken)
    {
        if (broken) File.WriteAllText(Shipped, "My diary.");
        else File.Delete(Shipped);
        Start().UpdateState("progressState", Json(7));
        Assert.Equal(7, Start().LoadState<Progress>()!.stars);
        // Two starts, but one error, and it must name the file that is missing or broken.
        Assert.Contains("shipped.db", Assert.Single(Errors));
        // And an older version's game gets the places that are new.
        Sql(Saved, "UPDATE db_version SET db_version_version = db_version_version - 1; DELETE FROM state WHERE state_id = 'teamState'");
        var store = Start();
        Assert.Equal((7, true), (store.LoadState<Progress>()!.stars, store.UpdateState("teamState", "{}")));
    }

    /// <summary>
    /// What stands before the break is kept, a field of the wrong type falls back to its default,
    /// and text that is no record at all gives a new one. The text as found is put aside in a file
    /// of its own, so nothing is lost for good.
    /// </summary>
    [Theory]
    [InlineData("""{"stars":5,"name":"Ann","friends":["Bo""", 5, "Ann")]
    [InlineData("""{"stars":"many","name":"Ann"}""", 1, "Ann")]
    [InlineData("nonsense", 1, "")]
    public void A_broken_record_keeps_its_readable_part(string json, int stars, string name)
    {
        var store = Start();
        store.UpdateState("progressState", json);
        var record = store.LoadState<Progress>()!;
        Assert.Equal((stars, name), (record.stars, record.name));
        Assert.Equal(json, File.ReadAllText(Path.Combine(Folder, "DB", "progressState.broken")));
        // Only once.
        Assert.Equal(name, Start().LoadState<Progress>()!.name);
        Assert.Single(Errors);
    }

    /// <summary>
    /// Each of the player's rows stands for itself, so only b is left out. Configurations count
    /// only as a whole: one broken row and none is returned. Saving doesn't check the text, so the
    /// break shows only on loading, with one error for each table.
    /// </summary>
    [Fact]
    public void One_broken_row_costs_the_others_nothing_where_rows_are_the_players()
    {
        var store = Start();
        foreach (var (id, data) in new[] { ("a", """{"id":"a"}"""), ("b", "{"), ("c", """{"id":"c"}""") })
        {
            Assert.True(store.SaveSharedState("level_state", id, data));
            Assert.True(store.SaveConfig("text_config", id, data));
        }
        Assert.Equal(["a", "c"], store.LoadSharedState<Level>().Select(row => row.id));
        Assert.Empty(store.LoadConfig<Text>());
        Assert.Equal(2, Errors.Count);

        // A row without any data.
        store.Terminate();
        Sql(Saved, "UPDATE level_state SET level_state_data = NULL WHERE level_state_id = 'b'");
        store = Start();
        // A row without data loads as a record with its defaults, hence the empty id in the
        // middle. When the rows move into a newer copy below, such rows are left out, and c
        // between two of them must not be lost.
        Assert.Equal(["a", "", "c"], store.LoadSharedState<Level>().Select(row => row.id));

        // Two of them, and what lies between moves into a newer copy.
        foreach (var id in "abcde") store.UpdateSharedState(new Level { id = $"{id}" });
        store.Terminate();
        Sql(Saved, "UPDATE level_state SET level_state_data = NULL WHERE level_state_id IN ('b', 'd')");
        Sql(Shipped, "UPDATE db_version SET db_version_version = db_version_version + 1");
        Assert.Equal(["a", "c", "e"], Start().LoadSharedState<Level>().Select(row => row.id));
    }

    // ------------------------------------------------------------------ the server

    [Fact]
    public void A_change_is_sent_once_and_again_when_it_didnt_arrive()
    {
        var store = Start();
        store.UpdateState("progressState", "{}");
        store.UpdateSharedState(new Level { id = "a" });
        // Asking marks the changes as on their way, so the second call finds nothing.
        var changes = store.GetOutdatedData();
        Assert.Equal((1, 1), (changes.playerData.Count, changes.listStateData["level_state"].Count));
        Assert.Empty(store.GetOutdatedData().playerData);

        // Changed while it was on its way: the confirmation passes it by.
        store.UpdateState("progressState", """{"stars":2}""");
        // Confirms only what is still on its way. The newer change has set its row back to
        // outdated, so it stays due and is handed out next.
        store.SetSyncStatus(SyncStatus.InProgress, SyncStatus.Updated);
        Assert.Equal("""{"stars":2}""", store.GetOutdatedData().playerData["progressState"]);

        // The game ends before the answer comes.
        store = Start();
        // The dictionary already holds progressState: the call gives 0 and reports the error. It
        // must not mark the change as sent, so the next call still finds it, as it must anyway
        // after a restart without an answer.
        Assert.Equal(0, store.GetOutdatedData(new Dictionary<string, string> { ["progressState"] = "{}" }));
        Assert.Single(store.GetOutdatedData().playerData);
        Assert.Single(Errors);
    }

    /// <summary>
    /// A table's name can't be passed as a parameter in SQL, so the name itself has to be checked:
    /// SaveConfig takes configuration tables only, SaveSharedState only those of shared rows. That
    /// is why level_state is skipped in the second check.
    /// </summary>
    [Theory]
    [InlineData("state")]
    [InlineData("level_state")]
    [InlineData("sqlite_master")]
    [InlineData("text_config; DROP TABLE state")]
    public void The_server_reaches_configurations_only(string table)
    {
        Assert.False(Start().SaveConfig(table, "progressState", "{}"));
        if (table != "level_state") Assert.False(Start().SaveSharedState(table, "progressState", "{}"));
        Assert.Equal(1, Start().LoadState<Progress>()!.stars);
    }

    // ------------------------------------------------------------------ developers

    [Fact]
    public void Only_developers_change_rows_by_hand()
    {
        var store = Start();
        Assert.Throws<InvalidOperationException>(() => store.DeleteAllConfigs("text_config"));
        Assert.Throws<InvalidOperationException>(store.InitLocalDB);
        // The switch is static and would carry over into other tests, hence the finally.
        ApplicationInfo.IsDevelopment = true;
        try
        {
            store.SaveConfig("text_config", "a", "{}");
            Assert.True(store.DeleteConfig("text_config", "a"));
            // The only row was deleted just before, so there is nothing left to delete and the
            // answer is false; db_version is refused although it exists.
            Assert.False(store.DeleteAllConfigs("text_config") || store.DeleteAllConfigs("db_version"));

            var row = store.LoadStateRawData().Single(row => row.ID == "teamState");
            (row.ID, row.RawData) = ("clubState", """{"stars":3}""");
            // Saving a row under another id renames its place: clubState can be written from now
            // on and teamState can't.
            Assert.True(store.SaveStateRawData("state", row));
            Assert.True(store.UpdateState("clubState", "{}"));
            Assert.False(store.UpdateState("teamState", "{}"));

            store.InitLocalDB();
            store.IncrementLocalDBVersion();
        }
        finally { ApplicationInfo.IsDevelopment = false; }
        // What was shipped is newer now.
        Assert.True(Start().UpdateState("teamState", "{}"));
    }
}

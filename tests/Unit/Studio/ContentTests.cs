/*
 * Makes the studio's tables and movements anew in memory and compares them with what is stored in
 * the content folder, then looks whether the moves that apparatus offer have their pictures,
 * movements and films there. A failure names the studio command to run, so the remedy is mostly to
 * make the content again and not to change the test. Tables are compared through Output, movements
 * through IsMade, which allows for small differences in reckoning.
 */
using Game;
using Studio.Motion;
using Studio.Texts;
using Output = global::Studio.Output;

namespace Tests.Studio;

/// <summary>What lies in content/ is what the studio makes today. Only tables are made anew here, for pictures and sounds take minutes.</summary>
public sealed class ContentTests
{
    [Theory]
    [InlineData("wardrobe/configuration")]
    [InlineData("days/gifts")]
    [InlineData("days/summer")]
    [InlineData("town/layout")]
    [InlineData("db/game")]
    public void A_table_is_as_the_studio_makes_it(string name)
    {
        var output = new Output("", trial: true);
        // Single fails at once when a job has been renamed and the name above wasn't.
        global::Studio.Program.Jobs().Single(job => job.Name == name).Make(output);
        // Output notes for what it was given whether it is new against the content; only that is
        // listed.
        var old = output.Made.Where(file => file.Value.New).Select(file => $"content/{file.Key}").Order().ToList();
        Assert.True(old.Count == 0, $"'studio/make {name}' was forgotten: it changes {string.Join(", ", old)}");
    }

    /// <summary>Within half a degree and half a centimetre, for other computers reckon a little differently.</summary>
    [Fact]
    public void Movements_are_as_they_are_written()
    {
        // The clips are compared side by side on several threads, so the names are put in order
        // afterwards to keep the message the same from run to run.
        var old = Movements.All.AsParallel().Where(mover => !IsMade($"Motion/{mover.Key}", Recording.Of(mover.Value))).Select(mover => mover.Key).Order().ToList();
        Assert.True(old.Count == 0, $"'studio/make motion/clips' was forgotten: it changes {string.Join(", ", old)}");
    }

    /// <summary>
    /// A missing file counts as not made. The numbers of tracks and turns are compared before they
    /// are paired, because Zip stops at the shorter one without a word. Turns q and -q are the
    /// same, hence Abs, and a product of 0.99999 stands for 2 * acos(0.99999), about 0.51 degrees.
    /// </summary>
    static bool IsMade(string path, Clip clip)
    {
        var file = Path.Combine(Output.Content, path + ".clip");
        if (!File.Exists(file)) return false;
        using var made = File.OpenRead(file);
        var old = Clip.Read(made);
        return old.Length == clip.Length && old.Tracks.Length == clip.Tracks.Length && old.Tracks.Zip(clip.Tracks).All(pair =>
            pair.First.Turns.Length == pair.Second.Turns.Length && pair.First.Turns.Zip(pair.Second.Turns).All(turn => MathF.Abs(Quaternion.Dot(turn.First, Quaternion.Normalize(turn.Second))) > 0.99999f) &&
            pair.First.Places.Zip(pair.Second.Places).All(place => Vector3.Distance(place.First, place.Second) < 0.005f));
    }

    [Fact]
    public void Every_move_that_is_offered_has_its_picture()
    {
        // m_IconPath has no ending and is taken from the content folder.
        var without = Apparatus.All.SelectMany(apparatus => apparatus.Moves).Select(move => move.m_IconPath).Where(path => !File.Exists(Path.Combine(Output.Content, path + ".png"))).ToList();
        Assert.True(without.Count == 0, $"'studio/make moves/icons' was forgotten: there is no {string.Join(", ", without)}");
    }

    /// <summary>Without its movement she would stand still, without its film it would be over at once.</summary>
    [Fact]
    public void Every_move_that_is_offered_has_its_movement()
    {
        // Two paths are asked for each move: its movement and its camera. A contest clip names its
        // own camera, otherwise the move does. A move without a clip gives the bare "Motion/",
        // which finds no file and so turns up in the list.
        var without = Apparatus.All.SelectMany(apparatus => apparatus.Moves, (apparatus, move) => (Move: move, Clip: apparatus.Clip(move)))
            .SelectMany(one => (string[])["Motion/" + one.Clip?.AnimName, one.Clip is IContestAnimationData piece ? piece.AniCameraPath : one.Move.m_AniCameraPath])
            .Where(path => !File.Exists(Path.Combine(Output.Content, path + ".clip"))).ToList();
        Assert.True(without.Count == 0, $"Write it, then 'studio/make motion/clips': there is no {string.Join(", ", without)}");
    }

    /// <summary>The countries' names come last; the network isn't asked for them.</summary>
    [Fact]
    public void The_texts_are_as_the_studio_makes_them()
    {
        // The stored table has to go on with a country right after our last row, so a row too many
        // in between is noticed as well as a changed one.
        var (ours, table) = (GameTexts.Table(GameTexts.ReadOurs()), File.ReadAllText(Path.Combine(Output.Content, "GameLocalization.csv")));
        Assert.True(table.StartsWith(ours + "txt_country_", StringComparison.Ordinal), "'studio/make texts' was forgotten: it changes content/GameLocalization.csv");
    }
}

/*
 * Starts the game from a content folder in which something is missing or damaged, and checks that
 * she either plays on or is told to install it again. Ship builds that folder in the test's own
 * place, mostly out of links to the shipped files, and turns Files.Content to it. StartTheGame
 * then has to follow, since it drops what was loaded before and prepares the game anew. Dispose
 * turns everything back to the shipped content.
 */
using Game;
using Tests.Engine;

namespace Tests.Shell;

/// <summary>Something of the installation is broken, and she starts the game.</summary>
public sealed class InstallationTests : StageTest
{
    /// <summary>
    /// Taken before Ship turns Files.Content elsewhere; it is both the source of the links and what
    /// Dispose goes back to.
    /// </summary>
    readonly string shipped = Files.Content;

    enum Then { SheGoesOn, InstallAgain }

    /// <summary>
    /// What is expected holds for a file that is missing, empty or cut off. With wrong bytes either
    /// outcome is accepted.
    /// </summary>
    static readonly (string File, Then Then)[] files =
    [
        ("countryjson.json",                              Then.InstallAgain),
        ("asset_config/wardrobe_common.json",             Then.InstallAgain),
        ("asset_config/category_player.json",             Then.InstallAgain),
        ("asset_config/body_common.json",                 Then.InstallAgain),
        ("asset_config/config_asset_global.json",         Then.InstallAgain),
        ("People/player.model",                           Then.InstallAgain),
        ("People/head.model",                             Then.InstallAgain),
        ("People/adult_player.model",                     Then.InstallAgain),
        ("Map/layout.csv",                                Then.InstallAgain),
        ("_resources/google/config/resource_config.json", Then.InstallAgain),
        ("GameLocalization.csv",                          Then.InstallAgain),
        ("Letters/latin.letters",                         Then.InstallAgain),
        ("xkr/daily_gift_config.json",                    Then.SheGoesOn),
        ("xkr/summerbeach_event_config.json",             Then.SheGoesOn),
        ("Motion/noises.csv",                             Then.SheGoesOn),
        ("Sounds/doors.txt",                              Then.SheGoesOn),
        ("slices.csv",                                    Then.SheGoesOn),
        ("Sounds/bgm/title.ogg",                          Then.SheGoesOn),
        ("UI/button_green.png",                           Then.SheGoesOn)
    ];

    /// <summary>
    /// Null means no file at all, an empty array a file without content. Cutting leaves the first
    /// third, 33 bytes of 100, and wrong bytes puts a # at positions 5, 102, 199 and so on.
    /// </summary>
    static readonly (string Name, Func<byte[], byte[]?> Of)[] damages =
    [
        ("missing",     whole => null),
        ("empty",       whole => []),
        ("cut off",     whole => whole[..(whole.Length / 3)]),
        ("wrong bytes", whole => [.. whole.Select((part, i) => i % 97 == 5 ? (byte)'#' : part)])
    ];

    /// <summary>
    /// Only the names are handed over: Then is private, so it can't be a parameter of a public
    /// test, which looks it up again by the name.
    /// </summary>
    public static TheoryData<string> Names() => [.. files.Select(file => file.File)];

    [Theory]
    [MemberData(nameof(Names))]
    public void She_plays_or_reads_what_to_do_when_broken_is(string file)
    {
        var then = files.First(known => known.File == file).Then;
        var whole = File.ReadAllBytes(Path.Combine(shipped, file));
        // The file itself isn't linked, because writing damaged bytes through a link would change
        // the shipped one.
        Ship(other => other != file);
        foreach (var (name, damage) in damages)
        {
            // Takes away what the last round wrote; in the first round there is nothing to delete,
            // and that is no error.
            File.Delete(Path.Combine(Files.Content, file));
            if (damage(whole) is { } bytes) File.WriteAllBytes(Path.Combine(Files.Content, file), bytes);
            Errors.Clear();
            StartTheGame();

            var asked = Scenes.AllRoots().Any(root => root.Name == "Alert");
            // A few wrong bytes may hit what matters or not: what counts is that she is never left alone.
            if (name != "wrong bytes") Assert.True(asked == (then == Then.InstallAgain), $"{name}: {Scenes.Active.Name}, {string.Join("\n", Errors)}");
            if (asked)
            {
                // The log has to name the broken file, so that the cause can be found.
                Assert.Contains(Errors, error => error.Contains(file, StringComparison.OrdinalIgnoreCase));
                Assert.Contains(Scenes.AllRoots().First(root => root.Name == "Alert").GetAll<Text>(), text => text.Content.Contains("install it again"));
                continue;
            }
            // Without an alert the title has to stand there, and the map has to open within 200
            // steps, damaged file or not.
            Assert.Equal("CoverPage", Scenes.Active.Name);
            VimoMainController.EnterScene(VimoSceneID.Map);
            for (var i = 0; i < 200; i++) Stage.Step();
            Assert.Equal("Map", Scenes.Active.Name);
        }
    }

    [Fact]
    public void Every_room_opens_without_its_pictures()
    {
        Ship(file => !file.EndsWith(".png", StringComparison.Ordinal));
        StartTheGame();
        foreach (var room in Room.All.Where(room => room.Id != VimoSceneID.CoverPage))
        {
            VimoMainController.EnterScene(room.Id);
            // Waits for the room's name and for the end of the switch, so that the next room isn't
            // asked for while this one is still coming. After 300 steps it gives up and the check
            // below names the room.
            for (var i = 0; i < 300 && (Scenes.Active.Name != room.Scene || VimoSceneSwitchControl.UnderWay); i++) Stage.Step();
            Assert.True(Scenes.Active.Name == room.Scene, $"{room.Scene} can't be entered: {string.Join("\n", Errors)}");
        }
    }

    [Fact]
    public void She_is_told_when_the_game_is_moved_while_she_plays()
    {
        Ship(file => true);
        StartTheGame();
        VimoMainController.EnterScene(VimoSceneID.Map);
        for (var i = 0; i < 200; i++) Stage.Step();
        // Only the folder of links is moved. What has been loaded goes on working, so the sixty
        // quiet steps bring no alert; it comes when the popup needs something more.
        Directory.Move(Files.Content, Files.Content + " moved");
        for (var i = 0; i < 60; i++) Stage.Step();
        Assert.DoesNotContain(Scenes.AllRoots(), root => root.Name == "Alert");

        RankPopupControl.CreateRankPopup(isAutoOpen: false);
        for (var i = 0; i < 60; i++) Stage.Step();
        var alert = Assert.Single(Scenes.AllRoots(), root => root.Name == "Alert");
        Assert.Contains(alert.GetAll<Text>(), text => text.Content.Contains("install it again"));
        // The alert's button has to lead out of the game, a few steps later.
        alert.GetBelow<Button>()!.Click();
        for (var i = 0; i < 3; i++) Stage.Step();
        Assert.True(Stage.QuitWanted);
    }

    /// <summary>With those files of the game.</summary>
    void Ship(Func<string, bool> wanted)
    {
        Files.Content = Path.Combine(Folder, "content");
        foreach (var file in Directory.EnumerateFiles(shipped, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(shipped, file);
            var link = Path.Combine(Files.Content, name);
            // Made for files that are left out too, so that a damaged one can be written there
            // later.
            Directory.CreateDirectory(Path.GetDirectoryName(link)!);
            // The saved game's first copy can't be read through a link.
            if (link.EndsWith(".db", StringComparison.Ordinal)) File.Copy(file, link);
            else if (wanted(name)) File.CreateSymbolicLink(link, file);
        }
    }

    static void StartTheGame()
    {
        // Whatever an earlier start has loaded must go first, or the damage would stay hidden
        // behind it.
        Stage.Reset();
        Resources.Reset();
        VimoLocalization.LoadCSV("");
        Game.Program.Prepare();
        for (var i = 0; i < 90; i++) Stage.Step();
    }

    public override void Dispose()
    {
        // The path has to be set back before the resets, so that whatever is loaded after them
        // comes from the shipped files.
        Files.Content = shipped;
        Resources.Reset();
        VimoLocalization.LoadCSV("");
        base.Dispose();
    }
}

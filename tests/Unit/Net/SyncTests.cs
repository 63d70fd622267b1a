/*
 * Runs the game against a GameServer and checks what travels between two computers, which are the
 * folders A and B below the test's own folder. A typical test opens the game with Start, changes a
 * model, waits with Until for the server to hold the change, then calls Start for the other folder
 * and compares. Start leaves the running game before it changes Files.Data, so two games never
 * overlap. That folder, the preferences and GameApplication.Said are static, so the order of these
 * calls matters. Server failures are staged through server.Troubles, where a null answer means
 * normal service.
 */
using System.Diagnostics;
using Game;
using Robot;
using Tests.Engine;

namespace Tests.Network;

/// <summary>The real game with a real server, without a window.</summary>
public sealed class SyncTests : StageTest
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so no case sees the players or requests of
    /// another.
    /// </summary>
    readonly GameServer server = new();

    public SyncTests()
    {
        // Notes are kept so that a test can search them for the secret.
        NotesLog = true;
        Game.Program.Connect(server.Address);
    }

    public override void Dispose()
    {
        // Said is static: a connection entry left in it, such as the OnDemand one, would reach the
        // next test. The server is disposed of last, after the base class has finished.
        GameApplication.Said.Clear();
        base.Dispose();
        server.Dispose();
    }

    static T The<T>() where T : class => VimoRoot.GetInstance<T>();

    /// <summary>On one computer or the other, from the start to the title. Returns the seconds.</summary>
    double Start(string computer = "A", string? player = null, bool allowed = true, bool knowsSecret = true)
    {
        // The old game has to go while Files.Data still names its folder. The number and the
        // secret then belong to the new folder, so they are set after the switch and before
        // Prepare. Without a player, the folder keeps the number it had, which is how a return to
        // A finds the first player again. The watch covers just Prepare and the way to the title.
        Leave();
        Files.Data = Path.Combine(Folder, computer);
        QVPPrivacySettings.ServerAllowed = allowed;
        if (player != null) Preferences.Set("playerId", player);
        if (player != null && knowsSecret) TwoComputers.Bring(Path.Combine(Folder, "A"), Files.Data);
        Resources.Reset();
        var time = Stopwatch.StartNew();
        Game.Program.Prepare();
        Until(() => Scenes.Active.Name == "CoverPage");
        return time.Elapsed.TotalSeconds;
    }

    static void Leave()
    {
        // A game that got as far as the title is told that it ends, which gives it a last chance
        // to act on fresh changes. Before the first Start there is no title, so the stage is
        // merely reset.
        if (Scenes.Active.Name == "CoverPage") Stage.TellQuit();
        Stage.Reset();
    }

    static void Until(Func<bool> condition) => Patience.Until(condition, () => "what the server has to do");

    static string Player => Preferences.GetText("playerId");

    /// <summary>Her number, as soon as the server has given it.</summary>
    static string Given()
    {
        // Both texts mean that there is no number yet: it is empty before the server was ever
        // heard, and "0" after a switch to a new player.
        Until(() => Player is not ("0" or ""));
        return Player;
    }

    [Fact]
    public void What_she_wins_here_is_there_on_the_other_computer()
    {
        Start();
        The<GameRecordStateModel>().ShowCompleteTimes = 3;
        The<VimoDressStateModel>().PurchaseItem("skirt_007");
        The<GameGlobalData>().ChooseRole(GameRoleID.Judi);
        The<GameGlobalData>().fitnessUse = true;
        // Player is read again at each try, because the number itself may arrive during the wait.
        // Until then Find gives no states and the comparison with true fails, so the wait goes on.
        Until(() => server.Players.Find(Player)?.States.ContainsKey("vimoDressState") == true);
        var player = Player;

        Start("B", player);
        Assert.Equal((3, GameRoleID.Judi, true), (The<GameRecordStateModel>().ShowCompleteTimes, The<GameGlobalData>().GetRoleId, The<VimoDressStateModel>().IsItemPurchased("skirt_007")));
        Assert.True(The<GameGlobalData>().fitnessUse);
        // A show has used her training. Closed within a second.
        The<GameRecordStateModel>().ShowCompleteTimes++;
        // This sets fitnessUse back to false. A's folder still holds 3 and true, so the 4 and the
        // false expected below can only have come through the server.
        The<GameGlobalData>().ClearRvUseState();

        Start();
        Assert.Equal((4, player, false), (The<GameRecordStateModel>().ShowCompleteTimes, Player, The<GameGlobalData>().fitnessUse));
        Assert.Empty(Errors);
    }

    /// <summary>Neither before a grown-up has said yes nor after it was taken back; and how old she is never.</summary>
    [Fact]
    public void Only_a_yes_sends_what_is_hers()
    {
        Start(allowed: false);
        The<GameRecordStateModel>().ShowCompleteTimes = 3;
        VimoGcGpgsService.instance.SetAgeGateAge(9);
        Steps(600);
        // An empty number and no request heard show that the game didn't even introduce itself.
        Assert.Equal(("", 0), (Player, server.Heard.Count));

        // Permission is given while the game runs. What was changed before must go up now, without
        // a restart.
        QVPPrivacySettings.ServerAllowed = true;
        Until(() => server.Players.Find(Player)?.States.ContainsKey("GameRecordState") == true);
        var sent = server.Players.Find(Player)!.States["GameRecordState"].Json;
        Assert.Contains("\"showCompleteTimes\":3", sent);
        // The comparison minds capitals, so it would catch a field such as ageGateAge, but not one
        // written entirely in small letters.
        Assert.DoesNotContain("Age", sent);
        // What stays here isn't taken for news again and again.
        Until(() => new SyncTalk(The<IGameDB>(), new()).NextUpload() == SyncTalk.NothingNew);

        QVPPrivacySettings.ForgetUser();
        // Counted after ForgetUser, so that requests up to that moment don't matter. Leave comes
        // before the comparison because quitting could send something too.
        var heard = server.Heard.Count;
        The<GameRecordStateModel>().ShowCompleteTimes = 4;
        Steps(600);
        Leave();
        Assert.Equal(heard, server.Heard.Count);
        Assert.Empty(Errors);
    }

    /// <summary>Numbers follow each other, so anybody can name hers.</summary>
    [Fact]
    public void Who_only_knows_her_number_is_somebody_else()
    {
        Start();
        The<GameRecordStateModel>().ShowCompleteTimes = 3;
        Until(() => server.Players.Find(Player)?.States.ContainsKey("GameRecordState") == true);
        // Both are read while Files.Data still points to A; the next Start moves it to B.
        var (hers, secret) = (Player, File.ReadAllText(Path.Combine(Files.Data, "DB", "secret")));
        // The folder with the secret must be open to its owner and nobody else. Windows has no
        // such modes, and asking for them there throws.
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(Path.Combine(Files.Data, "DB")));

        Start("B", hers, knowsSecret: false);
        Until(() => Player is not ("0" or "") && Player != hers);
        // Without this wait the 0 below would prove nothing, as her 3 might merely not have
        // arrived yet.
        Until(() => The<ModelSyncService>().State == ModelSyncService.SyncLoopState.Connected);
        Assert.Equal(0, The<GameRecordStateModel>().ShowCompleteTimes);

        Start();
        Until(() => The<ModelSyncService>().State == ModelSyncService.SyncLoopState.Connected);
        Assert.Equal((hers, 3), (Player, The<GameRecordStateModel>().ShowCompleteTimes));
        Assert.DoesNotContain(Notes, note => note.Contains(secret));
        Assert.Empty(Errors);
    }

    /// <summary>The server's answer comes while she chooses who she is.</summary>
    [Fact]
    public void A_girl_who_is_known_elsewhere_keeps_her_name_and_looks_in_a_new_home()
    {
        Start();
        The<GameGlobalData>().ChooseRole(GameRoleID.Judi);
        (The<GameGlobalData>().curRoleInfos.name, The<GameGlobalData>().curRoleInfos.eyeball) = ("Mia", 9);
        The<GameGlobalData>().SaveRoleInfos();
        Until(() => server.Players.Find(Player)?.States.GetValueOrDefault("GameRoleState")?.Json.Contains("Mia") == true);
        var player = Player;

        // Each request fails from here on, so B reaches the choice of a character without knowing
        // her name.
        server.Troubles = _ => new() { Status = 500 };
        Start("B", player);
        VimoMainController.EnterScene(VimoSceneID.Intro);
        Until(() => Scenes.Find("character3") != null);
        Steps(120);
        Tap(Scenes.Find("character3")!);
        Until(() => Scenes.Find("SelectOk") != null);
        // The server recovers while the choice is open. Her name has to arrive before SelectOk is
        // tapped, since the test is whether that tap overwrites it.
        server.Troubles = _ => null;
        Until(() => The<GameGlobalData>().HerName == "Mia");
        Steps(120);
        Tap(Scenes.Find("SelectOk")!);
        Until(() => Scenes.FindParts<FootSoundControl>().Count == 1);
        Assert.Equal(("Mia", 9), (The<GameGlobalData>().HerName, The<GameGlobalData>().curRoleInfos.eyeball));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// These are properties and not fields, so that after a Start they find the girl and materials
    /// of the game that runs now.
    /// </summary>
    static VimoRoleEntity Girl => The<VimoRoleControl>().GetOrCreateMainRole("Ava", "Ava", recordDress: true)!;
    static Material Hair => Girl.Dress.GetDressItemsByCategory("hair")[0].ItemRenderers[0].Material!;
    static Material Face => Girl.Body.GetRenderer(VimoRoleRendererID.Head)!.Material!;

    /// <summary>
    /// Pixels are compared as whole numbers with alpha in the highest byte and red in the lowest,
    /// so 0xFF0000FF is opaque red. Two colours are needed to notice pictures that were swapped.
    /// </summary>
    const uint Red = 0xFF0000FF, Green = 0xFF00FF00;

    /// <summary>
    /// Pictures are states of their own, with keys that begin with picture_ and the name.
    /// Beginnings are compared, so "role_makeup_" is met by a key with more behind it. Each name
    /// given needs at least one such key.
    /// </summary>
    void UntilTheServerHas(params string[] pictures) =>
        Until(() => pictures.All(name => server.Players.Find(Player)?.States.Keys.Any(key => key.StartsWith("picture_" + name, StringComparison.Ordinal)) == true));

    [Fact]
    public void Painted_hair_travels()
    {
        Start();
        Hair.MainTexture = Painted(Red);
        HairSalonRoleControl.SaveHair(Girl);
        UntilTheServerHas("hairsalon_hair_");
        // Player is evaluated before Start runs, so this is still the number from A.
        Start("B", Player);
        HairSalonRoleControl.DealRoleHair(Girl);
        Assert.Equal(Red, ((Picture)Hair.MainTexture!).Pixels[0]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_painted_face_travels_and_so_does_a_clean_one()
    {
        Start();
        Face.Set("_LayerTex1", Painted(Red));
        MakeupRoleControl.SaveRoleMakeup(Girl);
        UntilTheServerHas("role_makeup_");
        var player = Player;
        Start("B", player);
        MakeupRoleControl.DealRoleMakeup(Girl);
        Assert.Equal(Red, ((Picture)Face.GetTexture("_LayerTex1")!).Pixels[0]);
        // A's folder still has the painted face, so the removal has to travel as well. Nothing
        // waits for the server here: Start quits B at once, and A must know of it when the title
        // appears.
        MakeupRoleControl.ClearMakeupSaveTexture(Girl);

        Start();
        Assert.Equal(player, Player);
        Assert.False(MakeupRoleControl.IsSavedMakeup(Girl));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_pictures_of_her_films_travel()
    {
        Start();
        Face.Set("_LayerTex1", Painted(Red));
        var film = $"PlayerVideoDance_{Guid.NewGuid()}";
        VXShot.SaveTextureToPersistentDataPath(Painted(Green), film);
        // Gives back the names under which the face was saved. The test follows the first of them.
        var looks = MakeupRoleControl.SaveRoleMakeupForVideo(Girl);
        UntilTheServerHas(film, looks[0]);
        Start("B", Player);
        uint Color(string name) => VXShot.Load(VXShot.GetTexturePersistentDataPath(name))!.Pixels[0];
        Assert.Equal((Green, Red), (Color(film), Color(looks[0])));
        Assert.Empty(Errors);
    }

    /// <summary>Films in which she looks the same share the pictures of her face.</summary>
    [Fact]
    public void A_look_whose_last_film_was_deleted_here_comes_again_with_the_next_film_from_there()
    {
        Start();
        var look = Film();
        // The list of films and the pictures it names are separate states, so the test waits for
        // both before it leaves A.
        Until(() => Kept().Contains(look[0]));
        UntilTheServerHas(look[0]);
        var player = Player;

        Start("B", player);
        Until(() => look.Exists(KeptPictures.Has));
        Start();
        The<GameVideoRecordModel>().RemoveMyRankVideo(0);
        // Removing the film doesn't stand for removing its pictures, so they are deleted here by
        // name. The wait below then sees the name vanish from the server's list.
        look.ForEach(VXShot.DeleteTextureInPersistentDataPath);
        Until(() => !Kept().Contains(look[0]));

        Start("B");
        Until(() => The<GameVideoRecordModel>().MyRecordVideoList.Count == 0);
        // The same look gives the same names on B. A must therefore fetch a picture again under a
        // name that it has already deleted once.
        Assert.Equal(look, Film());
        Until(() => Kept().Contains(look[0]));
        Start();
        Until(() => The<GameVideoRecordModel>().MyRecordVideoList.Count == 1 && KeptPictures.Has(look[0]));
        Assert.Equal(Red, VXShot.Load(VXShot.GetTexturePersistentDataPath(look[0]))!.Pixels[0]);
        Assert.Empty(Errors);

        // No state yet counts as empty text, so a wait for a name simply goes on.
        string Kept() => server.Players.Find(Player)?.States.GetValueOrDefault("GameVideoState")?.Json ?? "";

        List<string> Film()
        {
            Face.Set("_LayerTex1", Painted(Red));
            var names = MakeupRoleControl.SaveRoleMakeupForVideo(Girl);
            The<GameVideoRecordModel>().AddMyRankVideo(RecordJson.To(new GameVideoData { m_CurCharacterData = new() { m_CurPlayerMakeupTextureData = names } }), ContestType.Floor);
            return names;
        }
    }

    [Fact]
    public void Another_player_brings_her_own_game_and_the_first_comes_back()
    {
        Start();
        The<GameRecordStateModel>().ShowCompleteTimes = 3;
        var first = Given();
        // "0" asks for a new player. Her empty game must be there on return, before the server has
        // given her a number.
        The<ModelSyncService>().SwitchUserAndRestartFlow("0");
        Assert.Equal(0, The<GameRecordStateModel>().ShowCompleteTimes);
        Until(() => Player != "0");
        Assert.NotEqual(first, Player);
        The<GameRecordStateModel>().ShowCompleteTimes = 8;
        The<ModelSyncService>().SwitchUserAndRestartFlow(first);
        // Checked without waiting: the first game comes back from what was put aside on this
        // computer. The second check, once connected, shows that the server's answer didn't
        // replace it.
        Assert.Equal(3, The<GameRecordStateModel>().ShowCompleteTimes);
        Until(() => The<ModelSyncService>().State == ModelSyncService.SyncLoopState.Connected);
        Assert.Equal((3, first), (The<GameRecordStateModel>().ShowCompleteTimes, Player));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Where_uploads_have_to_be_asked_for_they_come_and_so_does_another_player()
    {
        // Has to be in place before Start, because the game takes its connection from here.
        GameApplication.Said["connection"] = RecordJson.To(new Dictionary<string, string> { ["server"] = server.Address, ["syncType"] = "OnDemand" });
        Start();
        // The first one is refused: a friend's letter has come meanwhile.
        server.Give(Given(), new RequestStateData { id = "letter" });
        The<GameRecordStateModel>().ShowCompleteTimes = 3;
        The<ModelSyncService>().SyncData();
        Until(() => server.Players.Find(Player)?.States.ContainsKey("GameRecordState") == true);

        The<ModelSyncService>().SwitchUserAndRestartFlow("0");
        The<GameRecordStateModel>().ShowCompleteTimes = 8;
        // Player is a new number by now, so the state sent for the first one can't satisfy this.
        // SyncData isn't called again: the switch alone must bring the upload about.
        Until(() => server.Players.Find(Player)?.States.ContainsKey("GameRecordState") == true);
    }

    /// <summary>On a full disk the present game stays whole: neither her looks nor her number are exchanged alone.</summary>
    [Theory]
    [InlineData("players")]
    [InlineData("DB/player-")]
    public void Who_cannot_be_put_aside_stays(string refused)
    {
        Start();
        The<GameRecordStateModel>().ShowCompleteTimes = 3;
        Face.Set("_LayerTex1", Painted(Red));
        MakeupRoleControl.SaveRoleMakeup(Girl);
        var first = Given();
        // Stands in for the full disk by blocking a path: a file lies where the folder "players"
        // is needed, or a folder where a file is. For number 12 that would be the folder
        // DB/player-12.db.
        if (refused == "players") File.WriteAllText(Path.Combine(Files.Data, refused), "");
        else Directory.CreateDirectory(Path.Combine(Files.Data, $"{refused}{first}.db"));
        The<SocialSync>().SwitchUser("7");
        // The number is kept twice, in the preferences and in the database, and the two must still
        // agree after the refused switch.
        Assert.Equal((3, first, first), (The<GameRecordStateModel>().ShowCompleteTimes, Player, The<IGameDB>().LoadSyncInfo("playerId")));
        Assert.True(MakeupRoleControl.IsSavedMakeup(Girl));
        Assert.Single(Errors);
        Until(() => The<ModelSyncService>().State == ModelSyncService.SyncLoopState.Connected);
    }

    [Fact]
    public void An_account_of_another_game_leaves_the_first_one_as_it_was()
    {
        Start();
        The<SocialStateModel>().SetPlayerName("Mia");
        var first = Given();
        // Only the request about the social account gets this answer, which says that the account
        // belongs to player 7. Other requests are served normally.
        server.Troubles = path => path.Contains("socialstate") ? new() { Says = """{"playerId":"7","socialState":{"playerName":"Zoe","facebookId":"z"}}""" } : null;
        The<SocialSync>().ConnectToNetwork(new() { network = SocialNetwork.Facebook, userId = "z" });
        Until(() => Player != first);
        The<SocialSync>().SwitchUser(first);
        // The name is hers again and the account's id is empty, so nothing of the other player has
        // stuck to her game.
        Assert.Equal(("Mia", ""), (The<SocialStateModel>().GetPlayerName(), The<SocialStateModel>().GetFacebookId()));
    }

    /// <summary>A program that looks for viruses, perhaps.</summary>
    [Fact]
    public void A_picture_that_somebody_holds_stops_nothing()
    {
        Start();
        // The running game can't deliver anything, so the picture remains to be sent and the
        // SyncTalk made below finds it.
        server.Troubles = path => new() { Status = 500 };
        Face.Set("_LayerTex1", Painted(Red));
        MakeupRoleControl.SaveRoleMakeup(Girl);
        KeptPictures.StoreAll();
        var talk = new SyncTalk(The<IGameDB>(), new());
        Assert.Contains("picture_role_makeup", talk.NextUpload());
        // While the file is open without sharing, it can't be read, and NextUpload must answer
        // null instead of throwing. Once it is closed, the same talk offers the picture again.
        using (File.Open(Directory.GetFiles(Files.Data, "role_makeup*.png")[0], FileMode.Open, FileAccess.ReadWrite, FileShare.None)) Assert.Null(talk.NextUpload());
        Assert.Contains("picture_role_makeup", talk.NextUpload());
    }

    /// <summary>Nobody waits for a server that isn't one.</summary>
    [Theory]
    [InlineData("silent", 3.5)]
    [InlineData("broken", 2)]
    [InlineData("page", 2)]
    public void A_server_that_fails_holds_nobody_up(string how, double most)
    {
        server.Troubles = _ => new() { Silent = how == "silent", Status = how == "broken" ? 500 : null, Says = how == "silent" ? null : "<html>Welcome</html>" };
        GameApplication.Said.Clear();
        // Measures a start without a server, for which Said was emptied; Connect must therefore
        // follow. If this one takes 0.4 seconds, the silent server may cost up to 5 * 0.4 + 3.5 =
        // 5.5.
        var without = Start();
        Game.Program.Connect(server.Address);
        // A busy computer is slower with both.
        Assert.InRange(Start(), 0, 5 * without + most);
        Assert.Null(Scenes.Find("GenericDialog"));
        server.Troubles = _ => null;
        // The failed start left her without a number. Once the server answers, the running game
        // must get one by itself.
        Until(() => Player != "");
        Assert.Empty(Errors);
    }

    [Fact]
    public void Only_a_server_that_refuses_is_asked_again_in_a_dialog()
    {
        server.Complaint = "https://starleap.invalid/new";
        // Does the steps of Start by hand, because Start would wait for a title that can't appear
        // while the server refuses.
        Stage.Reset();
        Files.Data = Path.Combine(Folder, "A");
        QVPPrivacySettings.ServerAllowed = true;
        Resources.Reset();
        Game.Program.Prepare();
        Until(() => Scenes.Find("GenericDialog") != null);
        server.Complaint = null;
        // The server is content again, yet the game must stay at the dialog until Retry is tapped.
        Steps(60);
        Assert.NotEqual("CoverPage", Scenes.Active.Name);
        Tap(Scenes.Find(GameLocalization.Get("Retry"))!);
        Until(() => Scenes.Active.Name == "CoverPage");
        Assert.Empty(Errors);
    }
}

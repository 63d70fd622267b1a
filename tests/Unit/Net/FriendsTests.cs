/*
 * Plays the game's social side against a GameServer that runs in the test: letters, friends' faces
 * and scores, parties, teams, accounts and names. The constructor connects the game and fills the
 * server with two players, a friendship, a party and a team; a test may change that before it
 * calls Start, which brings the game up to its cover page. From then on both sides work on their
 * own, so the tests wait with Until for a state and with Wait for a promise, and look at the
 * game's models, its pages or the paths in server.Heard.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Game;
using Robot;
using Tests.Engine;
using Reply = Robot.GameServer.Trouble;

namespace Tests.Network;

/// <summary>What players have to do with each other: the real game with a real server, without a window.</summary>
public sealed class FriendsTests : StageTest
{
    const string Her = "1001", Friend = "2001";

    readonly GameServer server = new();

    static T The<T>() where T : class => VimoRoot.GetInstance<T>();

    public FriendsTests()
    {
        Game.Program.Connect(server.Address);
        server.Players.Login(Her);
        server.Players.Login(Friend);
        // The friend's id is that of a player the server knows, so letters can reach her.
        server.Befriend(Her, new() { id = Friend, name = "Yuki", progress = new() { topScore = 912, maxLevel = 9 } });
        server.Hold(new() { id = "leap", name = "Leap", startTime = DateTime.Now.AddDays(-1), endTime = DateTime.Now.AddDays(3) }, ("Mia", 400), ("Zoe", 100));
        server.Found(new() { id = "17", teamInfo = new() { id = "17", name = "Füchse" } }, ("Amara", 38));
    }

    public override void Dispose()
    {
        GameApplication.Said.Clear();
        // The stage goes first, so that the game doesn't run on without its server.
        base.Dispose();
        server.Dispose();
    }

    void Start()
    {
        // Has to be there before Prepare, so that the game comes up as the player whom the server
        // knows, and with permission to speak to it.
        Preferences.Set(PlayerInfoService.Key, Her);
        QVPPrivacySettings.ServerAllowed = true;
        Resources.Reset();
        Game.Program.Prepare();
        Until(() => Scenes.Active.Name == "CoverPage");
    }

    static void Until(Func<bool> condition) => Patience.Until(condition, () => "what the server has to do");

    /// <summary>The answer, or null when the promise was broken.</summary>
    static T? Wait<T>(Promise<T> promise)
    {
        Until(() => promise.Settled);
        // A broken promise never calls Then's action, so the default stays. For an int that is 0
        // and not null.
        T? answer = default;
        promise.Then(value => answer = value);
        return answer;
    }

    /// <summary>
    /// Reads the server's copy, not the game's. Null when the player has no such letter; the player
    /// herself must exist.
    /// </summary>
    JsonNode? Letter(string player, string id) => server.Players.Find(player)!.Shared.GetValueOrDefault("request_state")?.GetValueOrDefault(id) is { } row ? JsonNode.Parse(row.Json) : null;

    void Give(string id, DateTime created, string sender = Friend)
    {
        // The receiver is whichever of the two isn't the sender. Either way the letter is put into
        // her own store, as if it had been synced there.
        var letter = new RequestStateData { id = id, sender = sender, receiver = sender == Her ? Friend : Her, type = RequestType.gift, createDate = created.ToString(CultureInfo.InvariantCulture) };
        server.Give(Her, letter);
    }

    [Fact]
    public void A_present_goes_to_a_friend_once_and_hers_is_taken_before_it_is_too_old()
    {
        // The limit lies between 29 and 31 days.
        Give("fresh", DateTime.Now.AddDays(-29));
        Give("old", DateTime.Now.AddDays(-31));
        Give("never opened", DateTime.Now.AddDays(-31), Her);
        Start();
        var (manager, letters) = (The<RequestsManager>(), The<RequestStateModel>());
        // Just "fresh" counts as new: "old" has expired, and "never opened" is one she sent
        // herself.
        Assert.Equal((1, 912), (letters.NewRequestsCount, The<RelationshipStateModel>().GetNextFriendByScore()!.progress.topScore));
        Assert.Equal((true, false), (letters.HasRequestExpired("old"), letters.HasRequestExpired("fresh")));
        letters.ClaimReceivedRequest("fresh");
        Assert.Equal((0, RequestStatus.Expired, RequestStatus.Claimed), (letters.NewRequestsCount, letters.GetStatus("old"), letters.GetStatus("fresh")));

        // The second present to the same friend is refused and counts 0, while an invitation is
        // another kind and still goes out.
        Assert.Equal((1, 0, 1), (manager.SendRequest([Friend], RequestType.gift), manager.SendRequest([Friend], RequestType.gift), manager.SendRequest([Friend], RequestType.invite)));
        // "never opened" is a present of hers too and would make Single fail.
        var sent = letters.GetAllSharedState().Single(letter => letter.sender == Her && letter.type == RequestType.gift && letter.id != "never opened").id;
        // Both know of everything in the end.
        Until(() => Letter(Friend, sent) != null && (int?)Letter(Friend, "fresh")?["status"] == (int)RequestStatus.Claimed);
    }

    /// <summary>The server has lost everything, and her friend, who was away, sends the present once more.</summary>
    [Fact]
    public void A_present_is_unpacked_once()
    {
        // Asks the server, so it turns true once the claim has been sent there.
        bool IsAnswered() => (int?)Letter(Her, "present")?["status"] == (int)RequestStatus.Claimed;
        Give("present", DateTime.Now);
        Start();
        The<RequestStateModel>().ClaimReceivedRequest("present");
        Until(IsAnswered);
        server.Players.Forget();
        // Otherwise she would come back with a new number, and the present would be another's.
        server.Players.Login(Her);
        // The server has forgotten everything, so this can come true again only if the game sends
        // its claim anew.
        Until(IsAnswered);
        Give("present", DateTime.Now);
        server.Heard.Clear();
        // A few requests have to pass, so that the unclaimed copy has had time to do harm.
        Until(() => server.Heard.Count > 3);
        Assert.Equal((RequestStatus.Claimed, true), (The<RequestStateModel>().GetStatus("present"), IsAnswered()));
    }

    /// <summary>Their ids don't tell the afternoon from the morning.</summary>
    [Fact]
    public void The_latest_letter_lies_on_top()
    {
        var now = DateTime.Now;
        // By id this letter would be the later one, but it is five hours older. The order has to
        // come from createDate.
        Give("20260105_110000_gift_100", now.AddHours(-6));
        Give("20260105_040000_gift_100", now.AddHours(-1));
        Start();
        PostOffice.Open();
        Steps(2);
        Assert.Equal(["20260105_040000_gift_100", "20260105_110000_gift_100"], Scenes.FindPart<LettersPage>()!.list.Lines.Cast<LetterLine>().Select(line => line.Letter.id));
    }

    [Fact]
    public void A_letter_that_comes_while_she_looks_at_the_empty_page_is_seen()
    {
        Start();
        PostOffice.Open();
        Steps(2);
        // An empty list hides the content, which has to come back by itself when the letter
        // arrives.
        Assert.False(Scenes.FindPart<LettersPage>()!.content.Active);
        Give("late", DateTime.Now);
        Until(() => The<RequestStateModel>().GetAllSharedState().Any());
        Steps(2);
        Assert.NotNull(Scenes.FindPart<LetterView>());
        Assert.Empty(Errors);
    }

    /// <summary>A friend's game says where her face lies; only the game's own server is asked for it.</summary>
    [Theory]
    [InlineData("{0}pictures/yuki", true, true)]
    [InlineData("{0}pictures/yuki", false, false)]
    [InlineData("http://localhost:{1}/pictures/yuki", true, false)]
    [InlineData("http://127.0.0.1:1/pictures/yuki", true, false)]
    [InlineData("https://example.invalid/yuki", true, false)]
    [InlineData("http://192.168.0.1/yuki", true, false)]
    [InlineData("file:///etc/hostname", true, false)]
    public void Faces_come_from_the_games_own_server(string address, bool allowed, bool comes)
    {
        // The picture is there in each row, so a missing one means that it wasn't allowed.
        server.Pictures["yuki"] = new Picture(8, 8).ToPng();
        Start();
        // Start sets this to true, so the row's value has to come after it.
        QVPPrivacySettings.ServerAllowed = allowed;
        server.Heard.Clear();
        // {0} is the server's address and {1} its port. "localhost" with the right port is still
        // refused, as the host isn't written the same.
        var picture = The<RemoteImageService>().getCachedWWW(string.Format(CultureInfo.InvariantCulture, address, server.Address, new Uri(server.Address).Port));
        Until(() => picture.Over);
        Assert.Equal((comes, comes), (picture.Texture != null, server.Heard.Any(path => path.Contains("pictures"))));
        // A refusal must name its reason, also when the permission is missing.
        Assert.Equal(comes, !picture.Error.Contains("own server"));
    }

    /// <summary>However often her friends are told anew, and however many have come equally far.</summary>
    [Fact]
    public void Each_friend_has_one_balloon_over_the_town()
    {
        const int friends = 70;
        RelationshipStateData Of(int id, int level) => new() { id = $"{id}", progress = new() { maxLevel = level }, image = new("", AssetType.Image, server.AddressOf("face")) };
        server.Pictures["face"] = new Picture(8, 8).ToPng();
        // The ids run from 2001 to 2070. The first is the friend from the constructor, who is
        // replaced and not added, so 70 balloons are right.
        for (var id = 2001; id < 2001 + friends; id++) server.Befriend(Her, Of(id, 11));
        Start();
        PostOffice.Open("Map");
        List<SceneObject> Balloons() => [.. Scenes.FindPart<MapBalloons>()!.Object.Children.Where(thing => thing.Name == "Balloon")];
        Until(() => Balloons().Count == friends);
        var first = Balloons();
        for (var i = 0; i < 3; i++) The<RelationshipsUpdateSignal>().Dispatch();
        Steps(60);
        // Compares the balloons themselves, so taking them down and making new ones would fail as
        // well.
        Assert.Equal(first, Balloons());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Thirty_presents_within_a_second_are_thirty()
    {
        Start();
        Assert.Equal(300, The<RequestsManager>().SendRequest([.. Enumerable.Range(3000, 300).Select(id => $"{id}")], RequestType.gift));
        // Letters are kept by id. If two made in the same moment shared one, fewer than 300 would
        // be left.
        Assert.Equal(300, The<RequestStateModel>().GetAllSharedState().Count());
    }

    [Fact]
    public void Friends_scores_come_once_an_hour()
    {
        // Her own 5 is in the answer as well, but Single below expects the friend's score alone.
        server.Scores["3"] = new() { [Friend] = 77, [Her] = 5 };
        Start();
        The<SocialSync>().RefreshRelationsScores("3");
        Until(() => The<RelationshipScoreStateModel>().GetScores("3") != null);
        Assert.Equal((Friend, 77), (The<RelationshipScoreStateModel>().GetScores("3")!.Single().playerId, The<RelationshipScoreStateModel>().GetScores("3")!.Single().score));
        The<SocialSync>().RefreshRelationsScores("3");
        Steps(30);
        // The path is spelled as the game sends it. Thirty frames after the second call there is
        // still one request.
        Assert.Single(server.Heard, path => path.Contains("realtionshipsScore"));
    }

    void Compete(int score)
    {
        // The score has to be in the model before the signal tells that the match is over.
        The<MatchStateModel>().SetScore(score);
        The<MatchEndSignal>().Dispatch();
    }

    [Fact]
    public void A_party_is_joined_played_and_over()
    {
        Start();
        var parties = The<EventSystemService>();
        Assert.True(parties.HaveAvailableEvents() && !parties.HaveCurrentEvents());
        The<SocialStateModel>().SetPlayerName("Lily & Co");
        Assert.Equal("Lily & Co", Wait(parties.RegisterToEvent("leap"))!.playerName);
        Assert.True(parties.HaveCurrentEvents());
        // The best or the sum would both put her between Mia's 400 and Zoe's 100; if the last
        // score counted, 90 would make her third.
        foreach (var score in (int[])[250, 90]) Compete(score);
        Until(() => Wait(parties.GetRankAndNeighbours("leap"))!.rank == 2);

        // The party ends in three days, so 3.1 are just enough to be past it.
        The<ServerTime>().SkipTimeForDebug = TimeSpan.FromDays(3.1);
        Assert.Equal(("leap", 0), (parties.GetEndedEvents().Single().id, parties.GetCurrentEvents().Count));
        var board = Wait(parties.GetTopLeaderboard("leap"))!;
        Assert.Equal((2, "Mia Lily & Co Zoe"), (board.rank, string.Join(' ', board.leaderboardData.Select(line => line.playerName))));
        // An ended party is listed until it is marked as concluded.
        The<EventStateModel>().SetConcluded("leap");
        Assert.Empty(parties.GetEndedEvents());
    }

    /// <summary>By their file names, as the server tells them: before she has joined and after. A friend who takes part has her own face.</summary>
    [Fact]
    public void A_party_shows_its_pictures()
    {
        // Takes away the constructor's party, so that the one below, with the same id, is the only
        // one.
        server.Players.GameData.Clear();
        server.Hold(new() { id = "leap", startTime = DateTime.Now.AddDays(-1), endTime = DateTime.Now.AddDays(3), assets = [new("", AssetType.ServerImage, "banner")] });
        server.Pictures["mia"] = new Picture(8, 8).ToPng();
        server.Befriend(Her, new() { id = "1", name = "Mia", image = new("", AssetType.Image, server.AddressOf("mia")) });
        Start();
        // Fetched once already.
        var address = System.Text.Encoding.UTF8.GetBytes(The<RemoteImageService>().StorageUrl + "/banner");
        // Stored pictures are named by the SHA-256 of their address. The server has no "banner",
        // so the page can get it only from this file.
        Files.Write(Path.Combine(Files.Data, "pictures", Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(address))), new Picture(8, 8).ToPng());
        var office = PostOffice.Open("Party");
        // The width of 8 tells the fetched picture from anything shown before it.
        Until(() => Scenes.FindPart<EventAvailableView>()?.bannerImage.Texture is Picture { Width: 8 });
        The<SocialStateModel>().SetPlayerName("Lily");
        Wait(The<EventSystemService>().RegisterToEvent("leap"));
        // Leaving the page and coming back builds it anew, now for a party she has joined.
        office.Show("Team");
        office.Show("Party");
        Until(() => Scenes.FindPart<EventCurentView>()?.bannerImage.Texture is Picture { Width: 8 });
        Until(() => Scenes.FindParts<BoardView>().Exists(line => line.Object.GetBelow<PlayerFace>()!.Get<Image>()!.Sprite!.Picture.Width == 8));
    }

    /// <summary>
    /// Whole days are rounded down: 36.5 hours are one day and 12.5 hours. Below a day the parts
    /// are shown without leading zeros, and after the end nothing is.
    /// </summary>
    [Theory]
    [InlineData(36.5, "1 d")]
    [InlineData(24.5, "1 d")]
    [InlineData(23.5, "23:30:0")]
    [InlineData(-1, "")]
    public void Days_are_counted_as_long_as_there_are_any(double hours, string left)
    {
        server.Players.GameData.Clear();
        // Taken before Start, which needs time of its own; the skip below sets the clock to
        // exactly the given hours before the end.
        var end = DateTime.Now.AddHours(hours);
        server.Hold(new() { id = "one", startTime = DateTime.Now.AddDays(-3), endTime = end });
        Start();
        // To the second, however long the start took.
        The<ServerTime>().SkipTimeForDebug = The<EventConfigModel>().GetEventEndDate("one").AddHours(-hours) - The<ServerTime>().GetLocalTime();
        Assert.Equal(left, The<EventSystemService>().TimeUntilEventEndsFormatted("one", "{0} d", "{0}:{1}:{2}"));
    }

    [Fact]
    public void She_joins_a_team_and_plays_for_it()
    {
        Start();
        var teams = The<ITeamSyncService>();
        Assert.Null(Wait(teams.RefreshTopIds()));
        Assert.Equal("17", Wait(teams.GetTeamsByName("Fü"))!.Single().id);
        // No id is given, and she ends up in the one team that the server has.
        Assert.Equal("17", Wait(teams.JoinTeam(""))!.teamInfo.id);
        Assert.True(The<TeamStateModel>().PlayerHasATeam);
        var told = 0;
        The<TeamScoreUpdatedSignal>().AddListener(score => told = score);
        // What finds no way to the team goes there with the next stars.
        server.Troubles = path => path.EndsWith("/score") ? new Reply { Says = "no" } : null;
        Compete(5);
        // The five stars couldn't be delivered and are kept in the preferences.
        Until(() => Preferences.GetInt("StarsForTeam") == 5);
        server.Troubles = _ => null;
        Compete(15);
        // Amara's 38, the 5 kept back and the new 15 make 58.
        Until(() => told == 58);
        Assert.Equal((58, 2), (Wait(teams.GetTeamData("17"))!.score, Wait(teams.GetTeamTopPlayers())!.Count));
        Assert.Equal(["17"], Wait(teams.GetTopTeams(true))!.Select(team => team.id));
    }

    /// <summary>Behind her back the game logs in anew, or hears of something that doesn't concern the list.</summary>
    [Fact]
    public void A_tap_on_join_counts_whatever_the_server_is_busy_with()
    {
        Start();
        Until(() => The<ModelSyncService>().State == ModelSyncService.SyncLoopState.Connected);
        PostOffice.Open("Team");
        Until(() => Scenes.FindPart<TeamView>() != null);
        // News that doesn't touch the list must leave the view and its button in place.
        The<TeamStateUpdatedSignal>().Dispatch();
        Assert.NotNull(Scenes.FindPart<TeamView>());

        // A slow login keeps the server busy, so that the tap falls into the middle of it.
        server.Troubles = path => path == "players/login" ? new Reply { Slow = 0.5f } : null;
        The<ModelSyncService>().RestartFlowAfterBackground();
        Scenes.FindPart<TeamView>()!.Object.Find("JoinTeam")!.Get<VimoUINormalButton>()!.OnButtonClick();
        // Waits for either outcome, so that being asked again fails the test at once and not by
        // running out of patience.
        Until(() => The<TeamStateModel>().PlayerHasATeam || Player.Find("AskAgain").Any());
        Assert.True(The<TeamStateModel>().PlayerHasATeam);
    }

    /// <summary>Whatever the server says, only what was asked for can change, and whoever asked is told.</summary>
    [Theory]
    [InlineData("<html>Welcome to the hotel</html>")]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("{}")]
    [InlineData("null")]
    [InlineData("""{"id":"leap","score":12""")]
    [InlineData("""{"id":"other","playerId":"../7","teamInfo":{"id":"../../players/7"},"score":-5,"socialState":{"email":[1]}}""")]
    [InlineData("""[{"id":null},{"id":"3","scores":"all"}]""")]
    public void A_strange_answer_changes_nothing(string answer)
    {
        Start();
        The<SocialStateModel>().SetPlayerName("Lily");
        // Something has to be known first, or there would be nothing to lose.
        Wait(The<ITeamSyncService>().JoinTeam("17"));
        var before = Known();
        // Her own record is still answered properly; every other path gets the strange text.
        server.Troubles = path => path == $"players/{Her}" ? null : new Reply { Says = answer };
        Assert.Null(Wait(The<EventSystemService>().RegisterToEvent("leap")));
        Assert.Null(Wait(The<ITeamSyncService>().JoinTeam("18")));
        Assert.Null(Wait(The<ITeamSyncService>().GetTeamData("17")));
        Assert.Equal(0, Wait(The<ITeamSyncService>().UpdateTeamScore(3)));
        // This promise is kept even now, with a board whose rank of -1 says that there is none.
        Assert.Equal(-1, Wait(The<EventSystemService>().GetTopLeaderboard("leap"))!.rank);
        The<SocialSync>().RefreshRelationsScores("3");
        The<SocialSync>().ConnectToNetwork(new() { network = SocialNetwork.PlayServices, userId = "abc" });
        // These two calls return nothing to wait for. Once the server has heard both, the thirty
        // steps give the game time to read the answers.
        Until(() => server.Heard.Any(path => path.Contains("socialstate")) && server.Heard.Any(path => path.Contains("realtionshipsScore")));
        Steps(30);
        Assert.Equal(before, Known());
    }

    /// <summary>
    /// One text of everything a bad answer might touch, so that a single comparison covers it and
    /// shows the difference.
    /// </summary>
    static string Known() => string.Join('\n', RecordJson.To(The<TeamStateModel>().data), RecordJson.To(The<SocialStateModel>().data), RecordJson.To(The<EventStateModel>().GetAllSharedState().ToList()),
        RecordJson.To(The<RelationshipScoreStateModel>().GetAllSharedState().ToList()), The<PlayerInfoService>().PlayerId, Preferences.GetInt("TeamScore"));

    /// <summary>Everybody without an id would be the same player.</summary>
    [Fact]
    public void Accounts_belong_to_one_player_and_need_an_id()
    {
        Start();
        var social = The<SocialSync>();
        // Without a userId nothing may be stored. The account after it is the one that is waited
        // for, and it must be the only one.
        social.ConnectToNetwork(new() { network = SocialNetwork.GameCenter });
        social.ConnectToNetwork(new() { network = SocialNetwork.PlayServices, userId = "a/b?c" });
        Until(() => The<SocialStateModel>().GetGooglePlayId() == "a/b?c");
        Assert.Single(server.Accounts);
        // The account already belongs to the friend, so connecting to it makes this game hers.
        server.Accounts["Facebook 7"] = Friend;
        social.ConnectToNetwork(new() { network = SocialNetwork.Facebook, userId = "7" });
        Until(() => The<PlayerInfoService>().PlayerId == Friend);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_taps_join_always_gets_an_answer(bool offline)
    {
        Start();
        ApplicationInfo.IsDevelopment = true;
        // The check needs an address that answers. The database exists only after the first Start,
        // and the second one comes up with the new value.
        var online = new GeneralParameterConfigData { id = "NetworkCheckUrl", type = "string", value = Download.AlwaysThere };
        The<IGameDB>().SaveConfig(online.GetTableName(), online.id, RecordJson.To(online));
        Stage.Reset();
        Start();
        Until(() => The<NetworkCheck>().HasInternetConnection());
        The<SocialStateModel>().SetPlayerName("Lily");
        var popup = VimoMainController.ShowPopup<EventNamePopup>(EventNamePopup.Path)!;
        Steps(40);
        if (offline) The<NetworkCheck>().SetFakeNoConnection(true);
        else server.Troubles = _ => new() { Says = "no" };
        popup.view.OnClick();
        // Offline she gets a dialog. When the server refuses, the popup itself says so, and its
        // button is fully visible again for another try.
        if (offline) Until(() => The<IModalityManager>().ModalName == "GenericDialog");
        else Until(() => popup.note.Get<Text>()!.Content == GameLocalization.Get("txt_pip_lost") && popup.join.Get<Group>()!.Alpha == 1);
    }

    /// <summary>
    /// Markup stays as typed, and line breaks and direction signs go. Long runs of digits are cut
    /// in any script, while the four of "2018" stay; with nothing left, "?" is shown. The last name
    /// has 27 letters and keeps 23 and three dots.
    /// </summary>
    [Theory]
    [InlineData("Lily", "Lily")]
    [InlineData("<color=red>Mia</color>", "<color=red>Mia</color>")]
    [InlineData("a\nb\u202Ec", "abc")]
    [InlineData("  \t ", "?")]
    [InlineData("<3 Zoë", "<3 Zoë")]
    [InlineData("Mia 2018", "Mia 2018")]
    [InlineData("Mia +49 171/23456", "Mia")]
    [InlineData("０１７１ ２３４５６", "?")]
    [InlineData("٠١٧١٢٣٤", "?")]
    [InlineData("Wilhelmine-Charlotte", "Wilhelmine-Charlotte")]
    [InlineData("Wilhelmine-Charlotte-Amalie", "Wilhelmine-Charlotte-Am...")]
    public void Names_are_seen_as_they_were_typed(string typed, string seen)
    {
        var layout = new TextLayout();
        // Goes through the real layout, since that is where a tag in a name would vanish and
        // colour the text.
        layout.Read(PlayerNames.Plain(typed), Text.Letters);
        Assert.Equal(seen, string.Concat(layout.All.Select(letter => char.ConvertFromUtf32(letter.Sign))));
    }
}

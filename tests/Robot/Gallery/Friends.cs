/*
 * Shows the game's friend pages against a GameServer that is filled here with players, letters,
 * contests and teams. Begin opens that server, stores the player's id and starts the game with
 * friends/office or friends/tour as its opening scene. Both carry Visit, which binds Platform and
 * Network as the social services, has Prepare make the pictures for the server, and then keeps the
 * post office open or tours its pages. The static server field joins the two halves, so Begin has
 * to run before Visit starts.
 */
using System.Globalization;
using Game;

namespace Robot;

/// <summary>Everything that players see of each other, against a game server of its own with friends, parties and teams.</summary>
static class Friends
{
    /// <summary>
    /// One id for everything: it is logged in on the server, owns the friendships, receives the
    /// letters and is stored for the game in Begin. If these differed, the game would start as a
    /// player without any of them.
    /// </summary>
    const string Her = "1001";

    static GameServer server = null!;

    [Scene("gallery/friends")]
    static IEnumerable<SceneObject> Start() => Begin("friends/office");

    /// <summary>All pages in all their states, in three languages, three seconds each.</summary>
    [Scene("gallery/friends tour")]
    static IEnumerable<SceneObject> StartTour() => Begin("friends/tour");

    static IEnumerable<SceneObject> Begin(string scene)
    {
        server = Open();
        server.Welcome();
        QVPlayerPrefs.SetValue(PlayerInfoService.Key, Her);
        return [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = scene)];
    }

    [Scene("friends/office")]
    static IEnumerable<SceneObject> Room() => [Kit.Screen(Kit.Background("Backdrop/dressing")).With<Visit>()];

    [Scene("friends/tour")]
    static IEnumerable<SceneObject> TourRoom() => [Kit.Screen(Kit.Background("Backdrop/dressing")).With<Visit>(visit => visit.IsTour = true)];

    // ------------------------------------------------------------------ who is there

    static readonly (int Id, string Name, int Score, int Level)[] girls =
    [
        (2001, "Yuki",                 912, 9),
        (2002, "Mia",                  881, 8),
        (2003, "Wilhelmine-Charlotte", 850, 6),
        (2004, "Александра",           819, 5),
        (2005, "さくらこちゃん",         788, 4),
        (2006, "Noor",                 640, 3),
        (2007, "Zoë ❤",                512, 2),
        (2008, "<b>txt_ok</b>",         90, 1),
    ];

    static GameServer Open()
    {
        var server = new GameServer();
        server.Players.Login(Her);
        foreach (var (id, name, score, level) in girls)
        {
            // Each girl is logged in before Befriend names her. Her image is only an address at
            // this point: the bytes come later, when Prepare puts a picture under the same id.
            server.Players.Login($"{id}");
            server.Befriend(Her, new() { id = $"{id}", name = name, progress = new() { topScore = score, maxLevel = level }, image = new("", AssetType.Image, server.AddressOf($"{id}")) });
        }
        foreach (var (friend, type) in (ReadOnlySpan<(string, RequestType)>)[("2002", RequestType.gift), ("2003", RequestType.gift), ("2004", RequestType.askFor), ("2001", RequestType.invite)])
        {
            // The id ends in type and sender, which keeps the two gifts apart: gift_2002 and
            // gift_2003. The invariant culture writes the date alike whatever the machine's
            // language is.
            var letter = new RequestStateData { id = $"20270101_100000_{type}_{friend}", sender = friend, receiver = Her, type = type, createDate = DateTime.Now.ToString(CultureInfo.InvariantCulture) };
            server.Give(Her, letter);
        }

        // One after the other, so that each can be joined.
        foreach (var (id, name, begins, ends) in (ReadOnlySpan<(string, string, int, int)>)[("leap", "Sprungfest", -1, 3), ("ribbon", "Праздник лент", 3, 6), ("star", "スターカップ", 6, 9)])
            server.Hold(new()
            {
                id = id,
                name = name,
                startTime = DateTime.Now.AddDays(begins),
                endTime = DateTime.Now.AddDays(ends).AddHours(2),
                levels = ["3", "4"],
                assets = [new("", AssetType.Image, server.AddressOf("banner")), new("", AssetType.Image, server.AddressOf("prize"))],
            }, ("Glücksstern", 408), ("Wirbelwind", 397), ("Солнечная лисичка", 386), ("ジャンプ", 375), ("Hüpfbonbon", 64));

        GenericPropertyData Medals(TeamMedalType medal, int count) => new(medal.ToString(), PropertyType.Int, $"{count}");
        foreach (var (id, name, players) in (ReadOnlySpan<(string, string, (string, int)[])>)
        [
            ("17", "Rosa Füchse", [("Zoe", 62), ("Amara", 38), ("Schmetterlingsfängerin", 21), ("Анастасия", 14), ("ひまわり", 9)]),
            ("18", "Schmetterlingsfreundinnen", [("Tess", 154)]),
            ("19", "Летающие белки", [("Ines", 121)]),
            ("20", "ジャンプねこ", [("Rosa", 98)]),
            ("21", "Frogs", [("Lou", 77)]),
            ("22", "Panda Power", [("Kim", 12)]),
        ])
            server.Found(new() { id = id, teamInfo = new() { id = id, name = name, countryId = "SE" }, properties = [Medals(TeamMedalType.gold, 4), Medals(TeamMedalType.silver, 7), Medals(TeamMedalType.bronze, 12)] }, players);
        return server;
    }

    // ------------------------------------------------------------------ looking round

    /// <summary>As if she were signed in to a platform.</summary>
    sealed class Platform : NullService, ISocialService
    {
        public event Action<bool> onAuthenticateEvent { add { } remove { } }
        public event Action onSignOutEvent { add { } remove { } }
        public void Init() { }
        public void Authenticate() { }
        public void SignOut() { }
        public void ReportProgress(string achievementID, double progress) { }
        public void ResetAllAchievements() { }
        public void SetPlayerScore(string leaderboardId, long score) { }
        public void ShowLeaderboard() => Log.Info("The platform's leaderboard is shown.");
        public void ShowAchievements() => Log.Info("The platform's achievements are shown.");
        public bool IsAuthenticated => true;
        public string SocialId => "";
    }

    /// <summary>As if there were a network of friends, and programs to share with: all that the pages can offer is seen.</summary>
    sealed class Network : ISocialNetworkService, IShareService
    {
        public bool IsInitialized => true;
        public bool TakesPictures => true;
        /// <summary>
        /// Stays false even after Login, which only writes to the log. The pages thus see a network
        /// that is initialized but not joined, with null for all that is known of the user.
        /// </summary>
        public bool IsLoggedIn => false;
        public string? UserId => null;
        public string? AppId => null;
        public string? UserToken => null;
        public string? UserName => null;
        public string? Email => null;
        public string? PhotoUrl => null;
        public void Init() { }
        public void Login() => Log.Info("The network asks who she is.");
        public void Logout() { }
        public void GetFriendList() { }
        public void Publish() { }
        public void RequestPhoto(string id, int width, int height) { }
        public void FacebookNotificationRequest(string message, string title, string data, List<string> recipients) { }
        public void GetPermissions() { }
        public void InviteFriends() => Log.Info("Friends are invited.");
        public void ShareWithImage(string subject, string body, string storeAddress, string headline) => Log.Info("A picture is shared.");
    }

    sealed class Visit : GameView
    {
        const float Seconds = 3;

        public bool IsTour;

        [Inject] MainContext main { get; set; } = null!;
        [Inject] NetworkCheck network { get; set; } = null!;

        protected override void OnStart()
        {
            // Rebound before the routine starts, so that the pages it opens can get these
            // services. There are two Network objects, which makes no difference because the class
            // keeps no state.
            main.ReBind<ISocialService>().ToValue(new Platform());
            main.ReBind<ISocialNetworkService>().ToValue(new Network());
            main.ReBind<IShareService>().ToValue(new Network());
            VimoRoot.GetInstance<RequestMultiplayerMatchSignal>().AddListener(() => Log.Info("Somebody wants to play with her."));
            ApplicationInfo.IsDevelopment = true;
            VimoRoot.GetInstance<SocialStateModel>().SetPlayerName("Lily");
            StartRoutine(IsTour ? Tour() : Stay());
        }

        IEnumerator Stay()
        {
            yield return Prepare();
            while (true)
            {
                var office = PostOffice.Open();
                yield return Wait.Until(() => office.Destroyed);
            }
        }

        /// <summary>Pictures of players are photographs of our girls, as their own games would have sent them.</summary>
        IEnumerator Prepare()
        {
            yield return Wait.Until(network.HasInternetConnection);
            // Without a window only Prepare ends here; Stay and Tour still go on to open their
            // pages, just without the pictures made below.
            if (!Window.IsOpen) yield break;
            foreach (var (id, _, _, _) in girls)
            {
                // The remainder keeps the number below RivalCount, and ids that differ by a
                // multiple of it get the same rival. Sitter, banner and mirror stand at heights of
                // -400, -500 and -600, away from the room and from each other.
                var sitter = Rivals.Instance.Bring(id % GameGlobalData.RivalCount);
                sitter.Object.Position = new(0, -400, 0);
                yield return null;
                yield return null;
                server.Pictures[$"{id}"] = CharacterAvatar.Photograph(sitter, 128).ToPng();
                sitter.Object.Destroy();
            }
            server.Pictures["banner"] = Banner();
            var mirror = new SceneObject("Mirror") { LocalPosition = new(0, -600, 0) }.Enter();
            var she = VimoRoot.GetInstance<ShapingRoleData>().MakeDouble(VimoRoot.GetInstance<VimoRoleControl>(), mirror)!;
            yield return null;
            yield return null;
            CharacterAvatar.TakeCharacterAvatarImage(she);
            mirror.Destroy();
            server.Pictures["prize"] = File.ReadAllBytes(Path.Combine(Files.Content, "UI/emblem_dress.png"));
        }

        /// <summary>A girl who has just won.</summary>
        static byte[] Banner()
        {
            var girl = Widest.Girl(Clothes.Outfits[0], "gym_win", 1);
            var eye = Studio.Eye(new(0, 0.95f, 4), 26);
            eye.LocalAngles = new(0, 180, 0);
            (eye.Get<Camera>()!.Enabled, eye.Get<Camera>()!.Background) = (false, Color.Clear);
            // Girl and camera hang under one object, so they keep their places to each other when
            // it is moved down, and one Destroy removes both. The camera is switched off and draws
            // just when TakePicture asks it to.
            var place = new SceneObject("Banner", girl, eye) { LocalPosition = new(0, -500, 0) }.Enter();
            var picture = eye.Get<Camera>()!.TakePicture(640, 426).ToPng();
            place.Destroy();
            return picture;
        }

        IEnumerator Tour()
        {
            yield return Prepare();
            foreach (var language in (VimoLanguage[])[VimoLanguage.German, VimoLanguage.Russia, VimoLanguage.Japanese])
            {
                VimoLanguageSetting.SetLanguage(language);
                foreach (var page in (string[])["Letters", "Friends", "Map", "Outside", "Team"]) yield return Look(page);
                yield return Click("JoinTeam");
                yield return Look("Party");
                yield return Click("Go");
                yield return Click("JoinParty");
                // In each contest 390 falls between the 397 and the 386 of the other players, so
                // by score she comes third. An event has to be going on, as the first current one
                // is taken.
                VimoRoot.GetInstance<EventSystemService>().UpdateEventScore(VimoRoot.GetInstance<EventSystemService>().GetCurrentEvents()[0].id, 390);
                // The server has to hear of it and to answer.
                for (var exchange = 0; exchange < 3; exchange++)
                {
                    // Three rounds make 16.5 seconds of Wait and 0.9 seconds of sleep.
                    // Thread.Sleep takes real time, which passes for the server whatever pace the
                    // frames have.
                    yield return Wait.Seconds(5.5f);
                    System.Threading.Thread.Sleep(300);
                }
                // 3.1 days are 74.4 hours. The first contest ends 74 hours after the start and the
                // second begins after 72, so this leads from one into the next. The skips add up:
                // 148.8 hours are past the end of the second at 146, and 223.2 past that of the
                // third at 218.
                VimoRoot.GetInstance<ServerTime>().SkipTimeForDebug += TimeSpan.FromDays(3.1);
                yield return Look("Party");
                yield return Click("Go");
            }
            // Comes last, because Prepare waits for a connection and the contests need the
            // server's answers. The language isn't set again, so these pages appear in Japanese,
            // the last of the three.
            network.SetFakeNoConnection(true);
            foreach (var page in (string[])["Letters", "Friends", "Team"]) yield return Look(page);
        }

        IEnumerator Look(string page)
        {
            // Old pages go first, so that a later Click finds the buttons of the new one. ToList
            // copies the search result, since destroying objects could change it during the loop.
            foreach (var old in Scenes.FindParts<PostOffice>().ToList()) old.Object.Destroy();
            PostOffice.Open(page);
            yield return Stand();
        }

        /// <summary>The server has a time of its own.</summary>
        static IEnumerator Stand()
        {
            // The half second gives pips time to take off; without it the loop might find none
            // flying and go on too early. A look lasts at least 3.5 seconds, and longer while pips
            // fly.
            yield return Wait.Seconds(0.5f);
            while (Scenes.FindParts<Pip>().Any(pip => pip.Manner == PipManner.Flies)) yield return null;
            yield return Wait.Seconds(Seconds);
        }

        IEnumerator Click(string button)
        {
            // A button that isn't there is passed over without waiting, so the tour can repeat the
            // same clicks in all three languages, whatever was joined before. The handler is
            // called without event data and must not need any.
            if (Player.Find(button).FirstOrDefault()?.Get<VimoUINormalButton>() is not { } found) yield break;
            ((IClickHandler)found).OnClicked(default!);
            yield return Stand();
        }
    }
}

using Game;

namespace Robot;

/// <summary>The town itself: who comes for the first time is led, and nobody ever stands there without a way on.</summary>
static class Town
{
    /// <summary>A saved game: how far she has been led, how many shows she has given, and what her place is worth that she hasn't seen yet.</summary>
    sealed record Save(string Name, int FlowStep, int Shows, float Score = 0)
    {
        public void Put()
        {
            var game = VimoRoot.GetInstance<GameGlobalData>();
            var record = game.recordStateModel;
            Told.ChooseGirl();
            game.roleInfos(game.GetRoleId);
            record.SetData(GameCoverSceneManage.IntroEnterKey, true);
            (game.FlowStep, record.ShowCompleteTimes, record.CharacterFans) = (FlowStep, Shows, 530 * Shows);
            // Who has seen her first climb has been asked there for her name.
            if (Score == 0 && Shows > 0) record.SetData(RankPopupControl.FirstStory, 1);
            else record.RemoveData(RankPopupControl.FirstStory);
            if (Score > 0) (record.CharacterGymnastLastIndex, record.PlayerLevelScore) = (120, Score);
        }
    }

    static readonly Save[] saves =
    [
        new("new",                     0, 0),
        new("dressed up",              1, 0),
        new("first show given",        2, 1),
        new("on her own",              3, 1),
        new("after five shows",        3, 5),
        new("after forty shows",       3, 40),
        new("a climb unseen",          3, 7, 8.2f),
        new("first climb, still led",  2, 1, 7.6f),
    ];

    /// <summary>Her first way lies behind her.</summary>
    public static void IsOnHerOwn() => Array.Find(saves, save => save.Name == "on her own")!.Put();

    [Story("town")]
    static void Living(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        new Save("", 3, 3).Put();
        VimoRoot.GetInstance<ProgressData>().AddSceneFinishStar(VimoSceneID.Dressup);
        player.Tap("tomap");
        player.WaitForScene("Map");
        player.Wait(1.2f);
        player.Photograph("a star flies home");
        player.Reach("Contest");
        player.Wait(1);
        player.Photograph("the town");
        // There the arena's picture has an empty corner.
        var house = Player.Find("Dressup").First();
        var wall = Vector2.Transform(new(75, -60), new FlatView(house.GetAbove<Canvas>()!.Camera).PlaceOf(house));
        Player.Expect(OnScreen.Under(wall).Contains(house), $"Before the dressing room's right wall lies {HitTest.Explain(wall)}.");
        player.Tap("Her");
        player.Wait(0.5f);
        player.Photograph("she answers");
        player.Tap("Contest");
        player.Wait(0.6f);
        player.Photograph("closer to the door");
        player.WaitForScene("Contest");
        player.Wait(2);
        player.PressBack();
        player.WaitForScene("Map");
    }

    [Story("led through the town")]
    static void Led(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        saves[0].Put();
        player.Tap("tomap");
        player.WaitForScene("Map");
        player.See("StoryDialog");
        player.Wait(1);
        player.Photograph("she wonders");
        LeaderboardsStory.Listen(player, 1);
        player.Wait(1);
        player.Photograph("the mentor knows");
        LeaderboardsStory.Listen(player, 1);
        player.Reach("GuideButton");
        player.Wait(1.5f);
        player.Photograph("light on the dressing room");
        player.Tap("GuideButton");
        player.WaitForScene("Dressup");
        player.Wait(1);
        player.Photograph("her coach explains");
        // What she is told to do she does at once.
        player.Tap("dress_001_001");
        player.WaitUntil("her coach has nothing more to say", () => !Player.Find("StoryDialog").Any(), within: 3);
        player.Tap("top");
        player.Tap("jacket_001_001");
        player.Tap("dress");
        player.Tap("dress_001_001");
        player.Tap("leotards_001_001");
        player.Tap("Next");
        player.WaitForScene("Map");
        player.Wait(2);
        player.Photograph("out of the door");
        player.Wait(0.5f);
        player.Photograph("her star flies");
        player.Reach("GuideButton");
        player.Wait(1.5f);
        player.Photograph("light on the arena");
        player.Tap("GuideButton");
        player.WaitForScene("Contest");
    }

    /// <summary>The end of her first way, and what she wishes for after five shows.</summary>
    [Story("invited")]
    static void Invited(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        saves[2].Put();
        player.Tap("tomap");
        player.WaitForScene("Map");
        LeaderboardsStory.Listen(player, 1);
        player.Reach("Makeup");
        player.Wait(0.5f);
        player.Photograph("a hand at the make-up house");
        if (VimoRoot.GetInstance<GameGlobalData>().FlowStep != 3) throw new StuckException("Her first way doesn't end.");
        player.Tap("Contest");
        player.WaitForScene("Contest");
        player.Wait(2);
        saves[4].Put();
        player.PressBack();
        player.WaitForScene("Map");
        player.Reach("StoryButton");
        player.Photograph("she wishes for nails");
        player.Tap("StoryButton");
        player.WaitForScene("Nail");
    }

    /// <summary>Her coach still speaks of a house when she taps it. The card from the beach, which couldn't come, comes when she is back.</summary>
    [Story("quick to the make-up house")]
    static void Quick(Player player)
    {
        player.Surprises = true;
        player.WaitForScene("CoverPage", within: 10);
        saves[0].Put();
        player.Tap("tomap");
        player.WaitForScene("Map");
        LeaderboardsStory.Listen(player, 1);
        TapWhatIsShown("Dressup");
        saves[2].Put();
        player.PressBackUntilHome();
        TapWhatIsShown("Makeup");
        Player.Expect(VimoRoot.GetInstance<GameGlobalData>().FlowStep == 3, "Her first way doesn't end.");
        Player.Expect(VimoRoot.GetInstance<GameXKRControl>().SummerBeachUnit.ShouldSummerBeachEventPopup, "The card from the beach counts as seen, and she was on her way.");
        player.Wait(2);
        player.PressBack();
        player.WaitForScene("Map");
        player.Reach("EnterCompetition");
        // What lies in the shell leads there like the button.
        player.Tap("Treasure/shell_open");
        player.WaitForScene("SummerBeach");

        void TapWhatIsShown(string house)
        {
            player.See("muTipHand");
            player.Wait(1);
            player.Photograph($"a hand at {house}");
            player.TapAt(HitTest.PlaceOf(Scenes.FindParts<MapHouseButton>().Find(each => each.Object.Name == house)!.Object)!.Value);
            player.WaitForScene(house, within: 4);
        }
    }

    /// <summary>She is sent to one house after the other, and each time she says no first. Where she was sent last a hand waits for her, before
    /// it points at today's gift again. One of another day waits until nothing else calls her, and its hand goes with a finger.</summary>
    [Story("where the hand points", After = "first start")]
    static void Pointed(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        new Save("", 3, 2).Put();
        player.Tap("tomap");
        player.WaitForScene("Map");
        ExpectHand(player, "Makeup");
        DailyGift.HadTheFirst();
        player.Tap("rankbutton");
        LeaderboardsStory.Listen(player, 3);
        SayNo(player);
        player.Tap("CloseRank");
        ExpectHand(player, "Gym");
        player.Photograph("a hand at the gym");
        player.Tap("Gym");
        player.WaitForScene("Gym");
        player.Wait(1);
        player.PressBackUntilHome();
        ExpectHand(player, "Dressup");

        saves[4].Put();
        player.Tap("Makeup");
        player.WaitForScene("Makeup");
        player.Wait(1);
        player.PressBackUntilHome();
        SayNo(player);
        ExpectHand(player, "NailSalon");
        player.Photograph("a hand at the nail salon");
        PullTown(player, 0.1f, 0.95f);
        player.WaitUntil("the town comes back", () => HitTest.PlaceOf(Player.Find("NailSalon").First()) != null, within: 9);
        ExpectHand(player, "NailSalon");
        player.Tap("NailSalon");
        player.WaitForScene("Nail");
        player.Wait(1);
        DailyGift.HadEverything();
        player.PressBackUntilHome();
        player.Wait(PointingHand.Patience);
        ExpectHand(player, "Dressup");
        player.Photograph("a hand at an old present");
        player.TapAt(Window.Size * new Vector2(0.5f, 0.02f));
        Player.Expect(!Player.Find("muTipHand").Any(), "The hand stays, though she does something else.");
        // Her card opens while the town still glides to the house.
        PullTown(player, 0.95f, 0.1f);
        player.Wait(1);
        var (town, rests) = (player.See("Town"), player.See("Town").LocalPosition.X);
        player.WaitUntil("the town comes back", () => MathF.Abs(town.LocalPosition.X - rests) > 1, within: 9);
        player.TapCalmly(HitTest.PlaceOf(player.See("Avatar"))!.Value);
        player.See("ProfilePopup");
        player.Wait(1);
        Player.Expect(!Player.Find("muTipHand").Any(), "The hand lies below her card.");
        player.Tap("ProfilePopup/Popup_Close");
        player.Wait(PointingHand.Patience);
        ExpectHand(player, "Dressup");
    }

    /// <summary>To one of its ends, twice from one part of the window's width to another.</summary>
    static void PullTown(Player player, float from, float to)
    {
        for (var i = 0; i < 2; i++) player.Drag(Window.Size * new Vector2(from, 0.15f), Window.Size * new Vector2(to, 0.15f));
    }

    /// <summary>Quickly and in vain, then after a look.</summary>
    static void SayNo(Player player)
    {
        player.Reach("StoryButton");
        player.TapAt(Window.Size * new Vector2(0.1f, 0.2f));
        player.Wait(1.9f);
        player.Photograph("a hasty tap leaves the button");
        player.Reach("StoryButton");
        player.TapAt(Window.Size * new Vector2(0.4f, 0.2f));
        player.WaitUntil("nobody speaks any more", () => !VimoStoryDialogManager.SomebodySpeaks, within: 2);
    }

    public static void ExpectHand(Player player, string house)
    {
        player.Reach(house);
        player.Wait(1);
        var hand = player.See("muTipHand", within: 5).LocalPosition;
        var nearest = Scenes.FindParts<MapHouseButton>().MinBy(each => Vector3.Distance(each.Object.LocalPosition, hand))!.Object.Name;
        Player.Expect(nearest == house, $"The hand points at {nearest} instead of {house}.");
    }

    /// <summary>Left alone, with the back key pressed again and again, and with a finger that never rests.</summary>
    [Story("nobody is stranded")]
    static void NeverStranded(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        var finger = new Random(7);
        Action?[] habits = [null, () => player.PressBack(), () => player.TapAt(new Vector2(finger.NextSingle(), finger.NextSingle()) * Window.Size)];
        foreach (var save in saves)
            foreach (var habit in habits)
            {
                player.Say($"{save.Name}, {(habit == null ? "waits" : habit == habits[1] ? "presses back all the while" : "taps all the while")}");
                player.WaitUntil("the curtain is open", () => !VimoSceneSwitchControl.UnderWay);
                if (Scenes.Active.Name != "CoverPage") VimoMainController.EnterScene(VimoSceneID.CoverPage);
                player.WaitForScene("CoverPage");
                save.Put();
                // She was on her way to the beach, which couldn't be opened.
                VimoRoot.GetInstance<GameGlobalData>().IsEnterBeachFromEventPopup = true;
                player.Tap("tomap");
                player.WaitForScene("Map");
                var arrived = Clock.RealTime;
                while (WayOn() == null)
                {
                    // The longest climb on the leaderboards takes fifteen.
                    if (Clock.RealTime - arrived > 20) throw new StuckException("After 20 seconds the town still takes no tap.");
                    habit?.Invoke();
                    player.Wait(0.3f);
                }
                while (Scenes.Active.Name == "Map")
                {
                    if (Clock.RealTime - arrived > 90) throw new StuckException("She finds no way into a house.");
                    if (WayOn() is { } place) player.TapAt(place);
                    player.Wait(0.5f);
                }
            }
    }

    /// <summary>What leads on, nearest first. In another scene she has gone on already.</summary>
    static Vector2? WayOn()
    {
        if (Scenes.Active.Name != "Map") return Vector2.Zero;
        foreach (var name in (string[])["Popup_Close", "CloseRank", "StoryButton", "StoryDialog/Ground", "GuideButton", "Contest"])
            if (Player.Clickable().FirstOrDefault(thing => thing.Name == name || name.EndsWith("/" + thing.Name)) is { } thing) return HitTest.PlaceOf(thing);
        return null;
    }
}

using Game;

namespace Robot;

/// <summary>She has done all that a room asks for, and goes home a little too early. Her next show knows of it all the same, and once.</summary>
static class WonStaysWon
{
    static GameRecordStateModel Record => VimoRoot.GetInstance<GameRecordStateModel>();
    static GoldScoreBarView Bar => Scenes.FindPart<GoldScoreBarView>()!;

    [Story("home while her last coins fly", After = "first start")]
    static void Coins(Player player) => InEachRoom(player, "coins", () => Player.Expect(Bar.Progress.Value < 1, "The bar is full already."));

    [Story("home as her bar is full", After = "first start")]
    static void Full(Player player) => InEachRoom(player, "full", () =>
    {
        // Her star waits for a finger that still moves.
        Input.Press(Window.Size / 2);
        player.WaitUntil("her bar is full", () =>
        {
            Input.Move(Window.Size / 2 + new Vector2(Clock.Frame % 2, 0));
            return Bar.Progress.Value >= 1;
        });
        Input.Release();
        Player.Expect(!GameFinishedStarView.Shows, "Her star is shown already.");
    });

    [Story("home as her star has landed", After = "first start")]
    static void Landed(Player player) => InEachRoom(player, "star", () =>
    {
        player.WaitUntil("her star is on its way", () => GameFinishedStarView.Shows && TouchLock.Closed);
        player.WaitUntil("it has landed", () => !TouchLock.Closed);
    });

    static void InEachRoom(Player player, string moment, Action wait)
    {
        player.GoToTheTown();
        Record.ShowCompleteTimes = 4;
        var wrong = new List<string>();
        foreach (var room in Won.Rooms)
        {
            Record.UseUpTraining();
            Record.currentStar = 0;
            VimoRoot.GetInstance<ProgressData>().CleanSceneFinishStar();
            player.WaitUntil("the way is free", () => !VimoSceneSwitchControl.UnderWay);
            VimoMainController.EnterScene(room);
            player.WaitUntil($"she is in {room}", () => VimoRoot.GetInstance<GameGlobalData>().CurSceneID == room && !VimoSceneSwitchControl.UnderWay);
            var expected = Won.In(room).After(room);
            player.DoAllThatCounts(room);
            wait();
            player.Photograph($"{moment} {room}");
            player.LeaveAtOnce();
            player.WaitForScene("Map");
            if (Won.In(room) != expected) wrong.Add($"{room}:\n    {Won.In(room)} instead of\n    {expected}");
        }
        // What she hasn't seen there she sees in the town.
        player.Wait(2.3f);
        player.Photograph("her star comes home");
        Player.Expect(wrong.Count == 0, "Not all is known that she has won.\n" + string.Join('\n', wrong));
    }

    /// <summary>Most of her points are given to her. The last thing, which brings the rest, she does by hand: from then on all of it is
    /// hers.</summary>
    public static void DoAllThatCounts(this Player player, VimoSceneID room)
    {
        switch (room)
        {
            case VimoSceneID.Gym:
                player.Tap("EasyButton");
                player.Tap("GymDescCloseButton");
                player.Reach("GymBtnPause");
                Gym.TrainFrom(player, 95);
                break;
            case VimoSceneID.Dressup:
                Give(76);
                player.Tap("dress_001_001");
                break;
            case VimoSceneID.Makeup:
                Give(76);
                MakeupStory.Paint(player, "Grease_004", MakeupData.SpotsOf(VimoMakeupCategory.Grease, 3), wait: false);
                break;
            case VimoSceneID.Hairsalon:
                Give(80);
                Hairdressing.Rub(player, "shampoo", 0.27f, "foam");
                break;
            case VimoSceneID.NailSalon:
                Give(76);
                Nails.ShapeOne(player);
                break;
            case VimoSceneID.Spa:
                Give(88);
                Spa.PullStripOff(player);
                break;
            case VimoSceneID.Clinic:
                Clinic.TreatLastSpot(player);
                break;
        }
    }

    static void Give(int points) => VimoRoot.GetInstance<GenerateStarSingal>().Dispatch(4, points);

    /// <summary>The gym pauses first, while she still trains.</summary>
    static void LeaveAtOnce(this Player player)
    {
        if (GameFinishedStarView.Shows)
        {
            player.Tap(Scenes.Active.Name == "Gym" ? "GymBtnHome" : "Common_Back");
            return;
        }
        // A tool may still be on its way home.
        player.WaitUntil("she can leave", () => !TouchLock.Closed, within: 3);
        player.PressBack();
        if (Clock.Scale == 0) player.Tap("PausePanel/GymBtnHome");
    }
}

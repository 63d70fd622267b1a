/*
 * Two stories about the hand that guides a waiting child. The first goes through the rooms, the
 * contest, the map and the leaderboard, gathers the places where no hand comes in time and fails
 * at the end with all their names; what the hand points at is checked on the spot. The second
 * leaves the title alone for two minutes and counts visits and tap sounds. Both ask HandIsSeen,
 * which looks at what is drawn.
 */
using Game;

namespace Robot;

/// <summary>A child who can't read waits wherever she comes: before long a hand shows her what can be done there. Her family hears it once.</summary>
static class Waiting
{
    const float Patience = 10;

    static readonly VimoSceneID[] rooms =
        [VimoSceneID.Dressup, VimoSceneID.Makeup, VimoSceneID.Hairsalon, VimoSceneID.NailSalon, VimoSceneID.CoverShoot, VimoSceneID.Spa, VimoSceneID.Clinic, VimoSceneID.Gym];

    [Story("a child who waits", After = "first start")]
    static void Play(Player player)
    {
        var without = new List<string>();
        player.GoToTheTown();
        foreach (var room in rooms) Enter(room);

        var record = VimoRoot.GetInstance<GameRecordStateModel>();
        // True only for the visit to the intro, and taken back before the contest and the map are
        // entered.
        record.firstChooseCharater = true;
        Enter(VimoSceneID.Intro);
        record.firstChooseCharater = false;

        // The hand leads to another apparatus than last time, and to other moves.
        (record.ShowCompleteTimes, record.ContestLastType) = (1, "Floor");
        Enter(VimoSceneID.Contest);
        ExpectHandOn("UnevenBars");
        player.Tap("Floor");
        player.Tap("GotoSelectMove");
        player.Reach("skillItem_0");
        LookForHand("moves");
        ExpectHandOn("skillItem_1");
        player.Tap("skillItem_1");
        LookForHand("the next move");

        // No look for the hand here, since her avatar is tapped at once; the card that follows is
        // examined instead.
        Enter(VimoSceneID.Map, looks: false);
        player.Tap("Avatar");
        LookForHand("her card");
        player.Tap("ProfilePopup/Popup_Close");
        player.Tap("rankbutton");
        player.Tap("ShapingNamePopup/Popup_Close");
        player.Reach("CloseRank");
        LookForHand("leaderboard");
        if (without.Count > 0) throw new StuckException($"No hand shows what can be done in {string.Join(", ", without)}.");

        void Enter(VimoSceneID room, bool looks = true)
        {
            player.WaitUntil("the way is free", () => !VimoSceneSwitchControl.UnderWay);
            VimoMainController.EnterScene(room);
            player.Wait(0.2f);
            Player.Expect(!Player.Find("PointingHand/Hand").Any(), "The hand points at the curtain.");
            // The room must be current and the change over. Only then does LookForHand start its
            // clock, so a slow change isn't counted as waiting.
            player.WaitUntil($"she is in {room}", () => VimoRoot.GetInstance<GameGlobalData>().CurSceneID == room && !VimoSceneSwitchControl.UnderWay);
            if (looks) LookForHand($"{room}");
        }

        void LookForHand(string where)
        {
            var since = Clock.RealTime;
            while (!HandIsSeen() && Clock.RealTime - since < Patience) player.Step();
            // The loop ends by sight or by time, so it is asked again which it was. The picture
            // below is taken either way.
            if (HandIsSeen()) player.Say($"{where}: a hand after {Clock.RealTime - since:0.0} seconds");
            else without.Add(where);
            player.Wait(0.6f);
            player.Photograph($"{where} shows what to do");
        }

        void ExpectHandOn(string thing) =>
            Player.Expect(HitTest.IsOn(player.See(thing), PointingHand.PlaceOn(player.See("PointingHand/Hand"))), $"The hand doesn't point at {thing}.");
    }

    /// <summary>
    /// A hand counts only if its arm has some opacity, isn't squeezed flat (a vertical scale of 0
    /// fails) and has a place that HitTest can tell. A hand that merely exists in the scene isn't
    /// enough.
    /// </summary>
    static bool HandIsSeen() =>
        Scenes.FindParts<GuideHand>().Select(hand => hand.Object.Find("Arm")!.GetBelow<Image>()!)
            .Any(image => image.Alpha > 0 && Math.Abs(image.Object.WorldScale.Y) > 0.001f && HitTest.PlaceOf(image.Object) != null);

    /// <summary>The hand comes again and again. It taps aloud only when a finger has come since.</summary>
    [Story("a title left open", After = "first start")]
    static void LeftOpen(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        // Some child has hammered the key since the window opened.
        player.PressBack();
        Player.Expect(!Stage.QuitWanted, "The back key has ended a game that had only just begun.");
        var (visits, seen, taps) = (0, false, new HashSet<object>());
        Sounds.Heard += Hear;
        // Counts only the change from unseen to seen: unseen, seen, seen, unseen, seen makes two
        // visits.
        player.Stepped += () =>
        {
            if (HandIsSeen() && !seen) visits++;
            seen = HandIsSeen();
        };
        // After the first minute more than 10 visits and exactly 1 tap are due, after the second
        // more than 20 and 2. The touch that ends the first round is what permits the second
        // sound.
        for (var finger = 1; finger <= 2; finger++)
        {
            player.Wait(60);
            player.Say($"{visits} visits of the hand, {taps.Count} taps heard");
            Player.Expect(visits > 10 * finger, "The hand doesn't come again.");
            Player.Expect(taps.Count == finger, $"{taps.Count} taps were heard in {finger} minutes, with {finger - 1} fingers between them.");
            player.TapAt(Window.Size * new Vector2(0.03f, 0.5f));
        }
        Sounds.Heard -= Hear;

        void Hear(Sounds.Moment moment)
        {
            // One sound is reported in many moments as it plays on, all with the same voice; the
            // set counts it once.
            if (moment.Clip.Name.StartsWith("button_click_12", StringComparison.Ordinal)) taps.Add(moment.Voice);
        }
    }
}

/*
 * Plays the summer beach with a robot player and fails when reward, clothes, stars or the way home
 * don't come out right. Two of the stories begin after the first start, while the last goes on
 * from what "summer beach" has left, with day 1 rewarded. They arrive through GoToTheBeach, which
 * prepares the record, passes the town with GoInto and the calendar with SeeTheCalendar, and stops
 * before the choice of moves. Summer and Worn ask the running game at each use, so what is to be
 * compared later is copied into a local first.
 */
using Game;

namespace Robot;

/// <summary>Days on the beach: the week's apparatus, summer clothes, a show by lanterns, the reward, and home.</summary>
static class SummerBeach
{
    static GameXKRSummerBeachUnit Summer => VimoRoot.GetInstance<GameXKRControl>().SummerBeachUnit;

    /// <summary>
    /// The items are joined in the order the model lists them, so that two states compare with a
    /// plain !=. The same clothes in another order would count as different, and no list at all
    /// gives an empty text.
    /// </summary>
    static string Worn => string.Join(' ', VimoRoot.GetInstance<VimoDressStateModel>().GetRoleDressItems(VimoRoot.GetInstance<VimoRoleControl>().CurRole!.DressRecordKey) ?? []);

    /// <summary>
    /// Clothes and stars are noted on arrival and compared at the end: the clothes must be the same
    /// and the stars exactly one more, so 4 must become 5.
    /// </summary>
    [Story("summer beach", After = "first start")]
    static void Day(Player player)
    {
        player.GoToTheBeach();
        var worn = Worn;
        var record = VimoRoot.GetInstance<GameRecordStateModel>();
        var stars = record.currentStar;
        player.Exchange("Floor", 3);
        player.Tap("GotoSelectMove");
        player.Wait(2);
        player.Photograph("choose your moves");
        foreach (var move in (int[])[0, 1, 2]) player.Tap("skillItem_" + move);
        player.Wait(0.5f);
        player.Perform();
        player.SeeTheEnd();
        player.Wait(1);
        if (Summer.GetCurDay != 1 || Summer.ShouldReward) throw new StuckException($"After her first day on the beach {Summer.GetCurDay} rewards were given.");
        if (Worn != worn) throw new StuckException($"She came in {worn} and went home in {Worn}.");
        if (record.currentStar != stars + 1) throw new StuckException($"She came with {stars} stars and went home with {record.currentStar}.");

        // The film shows the beach, too.
        player.Tap("videobutton");
        player.Tap("VideoPlay");
        player.Reach("RecordPause");
        player.Wait(3);
        player.Photograph("her show again");
        if (!Scenes.FindParts<Game.Places.Lanterns>().Any()) throw new StuckException("Her show on the beach is shown somewhere else.");
        player.Tap("VideoReturn");
    }

    /// <summary>She is called home while she bows: the day has brought what it had for her.</summary>
    [Story("home from the beach while she bows", After = "first start")]
    static void Called(Player player)
    {
        player.GoToTheBeach();
        player.Tap("GotoSelectMove");
        player.Wait(2);
        foreach (var move in (int[])[0, 1, 2]) player.Tap("skillItem_" + move);
        // Started by hand, since the story has to break off in the middle of the show and not see
        // it through.
        player.Tap("ToDance");
        player.Reach("dance_BodyEffect", within: 60);
        // Only the beginning of the state's name is compared, so whichever bow she makes will do
        // if its name starts with dance_show.
        player.WaitUntil("she bows", () => VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Animation.Player.State.StartsWith("dance_show", StringComparison.Ordinal), within: 120);
        player.Wait(2);
        player.PressBack();
        player.Tap("PausePopup/homeBtn");
        player.WaitForScene("Map");
        // One second is all it gets once the map is there, so leaving has to settle the day by
        // itself.
        player.WaitUntil("her day on the beach has brought something", () => Summer.GetCurDay == 1 && !Summer.ShouldReward, within: 1);
        var board = VimoRoot.GetInstance<ILeaderboards>();
        // Only rivals with a higher mark stand before her, so equals share the better place: with
        // 9, 8 and 7 against her 8, one is higher and she is second.
        var place = board.Rivals.Count(rival => rival.Mark > VimoRoot.GetInstance<GameRecordStateModel>().PlayerLevelScore) + 1;
        Player.Expect(board.GymnastPlace == place, $"Her card says that her place is {board.GymnastPlace}, and the board {place}.");
    }

    /// <summary>On the same day there is no second reward. A week later there is another apparatus, and she leaves in the middle of it.</summary>
    [Story("summer beach again", After = "summer beach")]
    static void Again(Player player)
    {
        player.GoToTheBeach();
        var (worn, days) = (Worn, Summer.GetCurDay);
        if (days != 1 || Summer.ShouldReward) throw new StuckException("The first day was forgotten.");
        player.PressBack();
        player.WaitForScene("Map");
        // The days lie seven apart, so each falls into another week than the one before and must
        // bring its own apparatus. The moves are chosen to go with it.
        foreach (var (day, apparatus, moves) in ((int, ContestType, int[])[])[(8, ContestType.UnevenBars, [4, 0]), (15, ContestType.BalanceBeam, [1, 7]), (22, ContestType.Vault, [0])])
        {
            Summer.SaveDay(day);
            player.GoInto();
            player.SeeTheCalendar();
            if (VimoRoot.GetInstance<ContestData>().CurContestType != apparatus) throw new StuckException($"On day {day} it isn't {apparatus}.");
            player.Tap("GotoSelectMove");
            player.Wait(1.5f);
            foreach (var move in moves) player.Tap("skillItem_" + move);
            player.Wait(1.5f);
            player.Photograph("she tries " + apparatus);
            player.Tap("ToDance");
            // Seven times five seconds let at least 35 seconds of the show pass before the back
            // key is pressed.
            for (var i = 0; i < 7; i++)
            {
                player.Wait(5);
                player.Photograph("on " + apparatus);
            }
            player.PressBack();
            if (apparatus != ContestType.Vault) player.Tap("PausePopup/homeBtn");
            else
            {
                // Whoever knows no other key than this gets home too, with her reward.
                player.Tap("PausePopup/Popup_Close");
                // Up to 180 rounds of a second or more. If the map hasn't come by then, the loop
                // just ends, and the checks after it report the failure.
                for (var second = 0; second < 180 && Scenes.Active.Name != "Map"; second++)
                {
                    player.Wait(1);
                    // Back opens the pause popup, so a round presses it only when none is open.
                    // Otherwise it closes the popup, and the show can go on to its end.
                    if (!Player.Find("PausePopup").Any()) player.PressBack();
                    else player.Tap("PausePopup/Popup_Close");
                }
                if (Summer.GetCurDay != day) throw new StuckException($"Day {day} has brought nothing.");
            }
            player.WaitForScene("Map");
            if (Worn != worn) throw new StuckException($"She came in {worn} and went home in {Worn}.");
        }
    }

    static void GoToTheBeach(this Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        var record = VimoRoot.GetInstance<GameRecordStateModel>();
        // A count of 0 becomes 1, while a higher one is kept, so a game with more shows behind it
        // loses nothing.
        record.ShowCompleteTimes = Math.Max(record.ShowCompleteTimes, 1);
        // Nobody has to invite her.
        Summer.ChangeStatusSummerBeachEventShowed();
        player.GoToTheTown();
        player.GoInto();
        player.SeeTheCalendar();
        player.Photograph("the beach");
    }

    /// <summary>The town may have something to tell before.</summary>
    static void GoInto(this Player player)
    {
        // Goes on until the town has been quiet for 16 rounds of half a second, eight seconds.
        // After a disturbance the loop's own step makes quiet 1 at once, so 15 more quiet rounds
        // are enough then.
        for (var quiet = 0; quiet < 16; quiet++)
        {
            player.Wait(0.5f);
            if (Player.Find("ShapingNamePopup").Any()) player.Type("Mia");
            // An open leaderboard counts as a disturbance even when there is nothing on it to tap.
            // Without that, the house could be tapped while the board still covers the town.
            if (player.TapFirst("Popup_Save", "Popup_Close", "CloseRank", "Ground") || VimoRoot.GetInstance<GameGlobalData>().isRankOpen) quiet = 0;
        }
        player.Tap("SummerBeach");
    }

    /// <summary>
    /// Expects the beach to be opening, and leaves her where GotoSelectMove can be tapped, which
    /// the callers rely on.
    /// </summary>
    static void SeeTheCalendar(this Player player)
    {
        player.WaitForScene("SummerBeach");
        player.Reach("SummerNext", within: 10);
        player.Wait(1.5f);
        player.Photograph("the summer's calendar");
        player.Tap("SummerNext");
        player.Reach("GotoSelectMove");
        player.Wait(1.5f);
    }
}

/*
 * Three stories that break something off: training in the gym, the steps after a show, and the
 * saving of her film. Each then waits for a sign that the game goes on, be it a moving figure, the
 * map or a button that can be reached.
 */
using Game;

namespace Robot;

/// <summary>Whatever is broken off in the middle, nothing of it keeps her from going on.</summary>
static class WaysOut
{
    [Story("home with the bar at her chest", After = "first start")]
    static void Lift(Player player)
    {
        player.GoFromTheTown("Gym", "Gym");
        player.Tap("EasyButton");
        player.Tap("GymDescCloseButton");
        // Speed 0 means that her animation is halted. She is taken home in just this state, to see
        // whether the halt follows her into the town.
        player.WaitUntil("she waits with the bar at her chest", () => Her.State == "gym_dumbbell_loop" && Her.Speed == 0, within: 20);
        player.Tap("GymBtnPause");
        player.Tap("GymBtnHome");
        player.WaitForScene("Map");
        player.Wait(2);
        var (state, progress) = (Her.State, Her.Progress);
        player.Wait(0.5f);
        // A change in either state or progress within half a second proves that she moves; only if
        // both are the same does she stand still.
        if ((Her.State, Her.Progress) == (state, progress)) throw new StuckException("She stands in the town like a statue.");
    }

    /// <summary>Everything that should lead on from there fails.</summary>
    [Story("nobody comes after her show", After = "first start")]
    static void Forgotten(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        VimoRoot.GetInstance<GameRecordStateModel>().ShowCompleteTimes = 1;
        player.GoFromTheTown("Contest", "Contest");
        player.GoCalmlyTo(ContestStep.SaveVideo);
        player.WaitUntil("her film is saved", () => !VimoMainController.isPopupShowing);
        player.Wait(0.1f);
        // Stopped only after the popup has gone, so that the saving is over and the back button
        // alone is left to lead her out.
        Scenes.FindParts<ContestScene>().First().StopAllRoutines();
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }

    /// <summary>
    /// Looked up at each use, so after a change of scene it is the current role's player. There
    /// must be a current role.
    /// </summary>
    static MotionPlayer Her => VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Animation.Player;

    /// <summary>Her film covered at its first sight, and while it is seen.</summary>
    [Story("paused as her show is saved", After = "first start")]
    static void Save(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        VimoRoot.GetInstance<GameRecordStateModel>().ShowCompleteTimes = 1;
        player.GoFromTheTown("Contest", "Contest");
        // Seconds after the saving step begins. Each round ends in the contest again, where the
        // next one needs to start.
        foreach (var moment in (float[])[0.1f, 0.9f])
        {
            player.GoCalmlyTo(ContestStep.SaveVideo);
            player.Wait(moment);
            PausePopup.CreatePapupPopup();
            player.Wait(1.5f);
            player.Tap("PausePopup/Popup_Close");
            player.Reach("Talk_ok", within: 20);
            player.GoHome();
            player.GoToTheContest();
        }
    }
}

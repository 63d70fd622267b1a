/*
 * Taps once through the developer's switches in the town: the speed of time, added days, the log,
 * the services and spots of the window. The order matters, because ToggleDebug is tapped three
 * times and what can be reached next depends on it. Some results are read from the game and waited
 * for or checked, and the rest is photographed.
 */
using Game;

namespace Robot;

/// <summary>What stands behind the gear at the left edge.</summary>
static class Developer
{
    [Story("developer", After = "first start", Developer = true, Hand = Hand.Calm)]
    static void Play(Player player)
    {
        player.WaitForScene("CoverPage");
        player.Tap("tomap");
        player.WaitForScene("Map");
        player.Wait(2);

        player.Tap("ToggleDebug");
        player.Wait(1);
        player.Tap("x2");
        player.WaitUntil("time runs twice as fast", () => Clock.Scale == 2);
        player.Tap("x1");
        player.Photograph("the game's own switches");

        player.Tap("ToggleDebug");
        var time = RedavazAdid.Current!.MainContext!.Get<ServerTime>();
        var before = time.GetLocalTime();
        player.Tap("+ Day");
        player.Tap("+ Day");
        // The clock runs on while she taps, so two days are taken as 1.9 to 2.1.
        player.WaitUntil("two days have passed", () => (time.GetLocalTime() - before).TotalDays is > 1.9 and < 2.1);
        // LiveCalendar is asked apart from ServerTime, since the button has to move both.
        if (LiveCalendar.DaysAhead != 2) throw new StuckException("Presents and the summer don't know of them.");
        player.Tap("Log");
        Log.Warning("A word of warning");
        // Without a view the comparison gives false, so the wait goes on until there is one.
        player.WaitUntil("the log is on the screen", () => DebugLoadingView.Instance?.CurrentDebugData.Contains("A word of warning") == true);
        player.Wait(1);
        player.Photograph("the log");
        player.Tap("Log");
        player.Tap("Energy");
        player.Wait(0.5f);
        player.Tap("Try");
        player.Wait(0.5f);
        player.Photograph("services to try");
        player.Tap("CloseSuite");
        // Without a server each of them says so.
        foreach (var suite in (string[])["Events", "Teams", "Ads", "Social", "Requests"])
        {
            player.Tap(suite);
            player.Wait(0.5f);
            player.Tap("Try");
            player.Wait(1);
            player.Photograph(suite);
            player.Tap("CloseSuite");
        }

        player.Tap("ToggleDebug");
        // A vector made from one number has it in both parts, so 0.03 is a corner and 0.5 the
        // middle.
        foreach (var corner in (Vector2[])[new(0.97f, 0.97f), new(0.03f), new(0.03f, 0.97f), new(0.5f)]) player.TapAt(corner * Window.Size);
        player.Wait(0.5f);
        player.Photograph("which build it is");
    }
}

namespace Quorvel;

/// <summary>Names each stage of the start-up in the log. One that takes too long is named again, for developers on screen too.</summary>
public static class BootProgress
{
    const float Patience = 20;

    static string? stage;

    /// <summary>Seconds in which the game ran and the stage didn't change. Time in which nothing runs, as when the window is put away,
    /// doesn't count.</summary>
    static float waited;

    public static string? Stage => stage;

    /// <summary>True when the player should be told that the game may not come.</summary>
    public static bool StandsStill { get; private set; }

    public static void Enter(string name)
    {
        var first = stage == null;
        (stage, waited) = (name, 0);
        Log.Info($"Start-up: {name}");
        if (first) Routines.Start(null, Watch());
    }

    public static void Finish()
    {
        stage = null;
        Log.Info($"Start-up: done after {Clock.RealTime:0.00} s");
    }

    /// <summary>Called while the start waits for the player's answer, or for a download that is still coming.</summary>
    public static void GoesOn()
    {
        if (float.IsFinite(waited)) waited = 0;
    }

    /// <summary>Says that the start has failed, so that the player is told at once.</summary>
    public static void GiveUp(string why)
    {
        Log.Error($"The start-up can't go on: {why}");
        waited = float.PositiveInfinity;
    }

    static IEnumerator Watch()
    {
        string? named = null;
        SceneObject? sign = null;
        while (stage != null)
        {
            waited += Clock.RealDelta;
            if (stage != named && waited > Patience)
            {
                named = stage;
                StandsStill = true;
                var line = $"The start-up stands still: {stage}";
                Log.Warning(line);
                if (sign != null) sign.Destroy();
                if (ApplicationInfo.IsDevelopment) sign = Show(line);
            }
            yield return null;
        }
        if (sign != null) sign.Destroy();
    }

    static SceneObject Show(string line)
    {
        var sign = Canvas.Build("BootProgress", 100, new SceneObject("Stage")
            .With<Rectangle>(place => (place.Size, place.AnchoredPosition) = (new(900, 60), new(0, -320)))
            .With<Text>(text => (text.Content, text.Outline) = (line, Color.Black))).Enter();
        sign.KeepAcrossScenes();
        return sign;
    }

    internal static void Reset() => (stage, StandsStill) = (null, false);
}

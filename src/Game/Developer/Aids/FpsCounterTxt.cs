using System.Globalization;

namespace Game;

/// <summary>Shows how many pictures a second there are: green as long as all is well, then yellow, then red.</summary>
public sealed class FpsCounterTxt : Component
{
    public float fpsUpdateInterval = 0.5f;

    double since = Clock.RealTime;
    int seen = Window.Pictures;

    public static SceneObject Build() => GameDebugCanvas.Line("", 180).With<FpsCounterTxt>();

    protected override void OnUpdate()
    {
        var passed = Clock.RealTime - since;
        if (passed < fpsUpdateInterval) return;
        var rate = (Window.Pictures - seen) / passed;
        (since, seen) = (Clock.RealTime, Window.Pictures);
        var text = Get<Text>()!;
        text.Content = rate.ToString("0.00", CultureInfo.InvariantCulture) + " FPS";
        text.Color = rate >= 29.5 ? new(0, 1, 0) : rate > 15 ? new(1, 235 / 255f, 4 / 255f) : new(1, 0, 0);
    }
}

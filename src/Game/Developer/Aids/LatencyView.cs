using System.Globalization;

namespace Game;

/// <summary>Shows how long the network takes to answer.</summary>
public sealed class LatencyView : MainView
{
    [Inject] NetworkCheck networkCheck { get; set; } = null!;

    public static SceneObject Build() => GameDebugCanvas.Do("Latency", 190, delegate { }).With<LatencyView>(view => view.Object.WhenClicked(() => view.StartRoutine(view.Measure())));

    IEnumerator Measure()
    {
        var latency = new LatencyData(() => Clock.RealTime);
        while (!latency.IsFinished)
        {
            var answered = false;
            latency.StartSample();
            networkCheck.CheckInternetConnectionAsync(_ => answered = true);
            yield return Wait.Until(() => answered);
            latency.EndSample();
        }
        Object.GetBelow<Text>()!.Content = (latency.CalcLatency() * 1000).ToString("0", CultureInfo.InvariantCulture) + " ms";
    }
}

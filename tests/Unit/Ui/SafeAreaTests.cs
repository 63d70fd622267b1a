using Quorvel;
using Tests.Engine;

namespace Tests.Ui;

public sealed class SafeAreaTests : StageTest
{
    [Fact]
    public void A_panel_keeps_clear_of_the_edges_on_the_chosen_sides()
    {
        Window.Size = new(2400, 1080);
        var panel = new SceneObject("Panel").With<Rectangle>(part => (part.AnchorMin, part.AnchorMax) = (new(0.25f), new(0.75f))).With<SafeAreaFitter>();
        Canvas.Build("UI", 10, panel).Enter();
        Steps(1);
        var (part, fitter) = (panel.Rectangle!, panel.Get<SafeAreaFitter>()!);
        Assert.Equal((Vector2.Zero, Vector2.One), (part.AnchorMin, part.AnchorMax));

        fitter._fitMode = SafeAreaFitter.FitMode.Left;
        fitter.FitSafeArea(new(new(100, 50), new(2300, 1000)));
        Assert.Equal((new(100 / 2400f, 0), Vector2.One), (part.AnchorMin, part.AnchorMax));
    }
}

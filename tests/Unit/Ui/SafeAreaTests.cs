/*
 * Checks that a panel fits its anchors to the safe area on the chosen sides, and that a background
 * inside it reaches out again to the edges of the screen. The tests set the window to 2400 by
 * 1080, let the fitter run once, then hand it an area by themselves and read the anchors, which
 * are shares of the parent's size.
 */
using Game;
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
        // The area runs from (100, 50) to (2300, 1000), but only its left edge counts: 100 / 2400.
        fitter.FitSafeArea(new(new(100, 50), new(2300, 1000)));
        // The other sides are where they were before the first time.
        Assert.Equal((new(100 / 2400f, 0.25f), new(0.75f)), (part.AnchorMin, part.AnchorMax));
    }

    [Theory]
    [InlineData(SafeAreaFitter.RefreshMode.OnStart,              false)]
    [InlineData(SafeAreaFitter.RefreshMode.AfterStart,           false)]
    [InlineData(SafeAreaFitter.RefreshMode.OnUpdateContinuously, true)]
    public void A_background_on_it_still_reaches_the_edges(SafeAreaFitter.RefreshMode mode, bool follows)
    {
        Window.Size = new(2400, 1080);
        var behind = new SceneObject("Behind").With<Rectangle>().With<SafeAreaChildAntiFitter>();
        var panel = new SceneObject("Panel", behind).With<Rectangle>(part => part.Fill()).With<SafeAreaFitter>(fitter => fitter._refreshMode = mode);
        Canvas.Build("UI", 10, panel).Enter();
        var fitter = panel.Get<SafeAreaFitter>()!;
        Steps(3);
        Assert.True(fitter.AlreadyRefreshed);

        // Both sides are cut by 100 pixels.
        fitter.FitSafeArea(new(new(100, 0), new(2300, 1080)));
        behind.Get<SafeAreaChildAntiFitter>()!.AntiFit();
        // The panel is now 2200 wide, and its child's anchors are shares of that width, so
        // reaching 100 further left means -100 / 2200, about -0.045.
        Assert.Equal(-100 / 2200f, behind.Rectangle!.AnchorMin.X, 4);
        Assert.Equal(1 + 100 / 2200f, behind.Rectangle.AnchorMax.X, 4);

        // Another choice of sides is seen at once, or never.
        fitter._fitMode = SafeAreaFitter.FitMode.Top;
        Steps(2);
        // With Top alone the left side is free again and returns to 0, but only if the fitter
        // looks again in each update; otherwise the 100 / 2400 set by hand stays.
        Assert.Equal(follows ? 0 : 100 / 2400f, panel.Rectangle!.AnchorMin.X);
    }
}

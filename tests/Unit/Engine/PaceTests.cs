namespace Tests.Engine;

public sealed class PaceTests : StageTest
{
    static (int Coarser, bool Shadows, bool Smooth) Left => (Renderer.Coarseness, Renderer.OwnShadows, Renderer.SmoothEdges);

    /// So many steps a second, of which some take longer: what is left after so many seconds.
    [Theory]
    [InlineData(30,  0,   60, 0, true,  true)]
    [InlineData(30, 10,   60, 0, true,  true)]
    [InlineData(20,  0,    4, 1, true,  true)]
    [InlineData(15,  0,    7, 1, false, true)]
    [InlineData(15,  0,   20, 1, false, false)]
    [InlineData(2.5, 0,   20, 1, false, false)]
    public void Slow_machines_are_helped_soon_and_what_is_seen_least_goes_first(double pace, int jerkEach, double seconds, int coarser, bool shadows, bool smooth)
    {
        Pace.Begin();
        try
        {
            var (time, steps) = (0.0, 0);
            while (time < seconds)
            {
                var step = jerkEach > 0 && ++steps % jerkEach == 0 ? 0.2 : 1 / pace;
                Pace.Watch((float)step);
                time += step;
            }
            Assert.Equal((coarser, shadows, smooth), Left);
        }
        finally
        {
            (Renderer.Coarseness, Renderer.OwnShadows, Renderer.SmoothEdges) = (0, true, true);
        }
    }
}

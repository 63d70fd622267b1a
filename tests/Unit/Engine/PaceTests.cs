namespace Tests.Engine;

public sealed class PaceTests : StageTest
{
    static (int Coarser, bool Shadows, int Pixels) Left => (Renderer.Coarseness, Renderer.OwnShadows, Renderer.MostPixels);

    const int All = int.MaxValue;

    /// <summary>So many steps a second, of which some take longer: what is left after so many seconds.</summary>
    [Theory]
    // height of the window, steps a second, one in so many a jerk, seconds; coarser, own shadows, pixels of a room
    [InlineData(720,  30,  0,   60, 0, true,  All)]
    [InlineData(720,  30, 10,   60, 0, true,  All)]
    [InlineData(720,  20,  0,    4, 1, true,  All)]
    [InlineData(720,  15,  0,    7, 1, false, All)]
    [InlineData(720,  15,  0,   30, 1, false, 960 * 540)]
    [InlineData(720,  2.5, 0,   30, 1, false, 960 * 540)]
    [InlineData(1080, 15,  0,   10, 1, false, 1280 * 720)]
    [InlineData(2160, 15,  0,    7, 1, true,  1920 * 1080)]
    [InlineData(2160, 15,  0,   30, 1, false, 960 * 540)]
    public void Slow_machines_are_helped_soon_and_what_is_seen_least_goes_first(int height, double pace, int jerkEach, double seconds, int coarser, bool shadows, int pixels)
    {
        Pace.Begin();
        var before = Window.Size;
        Window.Size = new(height * 16 / 9, height);
        try
        {
            var (time, steps) = (0.0, 0);
            while (time < seconds)
            {
                var step = jerkEach > 0 && ++steps % jerkEach == 0 ? 0.2 : 1 / pace;
                Pace.Watch((float)step);
                time += step;
            }
            Assert.Equal((coarser, shadows, pixels), Left);
        }
        finally
        {
            Window.Size = before;
            (Renderer.Coarseness, Renderer.OwnShadows, Renderer.MostPixels) = (0, true, All);
        }
    }
}

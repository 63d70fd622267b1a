/*
 * Adds up real time in 0.001-second slices until a slowed jump reaches a given second, and checks
 * that SlowMotion.Until foretells that sum.
 */
using Game;

namespace Tests.Contest;

public sealed class SlowMotionTests
{
    /// <summary>The band would strike beside her landing.</summary>
    [Theory]
    [InlineData(1.0f, 1.9f)]
    [InlineData(0.2f, 0.9f)]
    [InlineData(0.0f, 0.5f)]
    public void It_is_known_when_she_lands(float up, float down)
    {
        const float step = 0.001f;
        var slow = new SlowMotion(new HighFlight(up, down, 1.5f));
        float second = 0, took = 0;
        // The goals must rise, because second and took run on from one to the next.
        foreach (var goal in (float[])[down / 3, down - 0.1f, down, down + 0.5f])
        {
            for (; second < goal; second += slow.At(second) * step) took += step;
            Assert.Equal(took, slow.Until(goal), 0.01f);
        }
    }
}

using Robot;
using Studio.Sound;

namespace Tests.Robot;

public sealed class RecordingTests
{
    [Fact]
    public void Silences_and_the_loudest_moments_are_found()
    {
        Wave Tone(double level, double seconds) => Wave.Of(seconds, t => level * Math.Sin(2 * Math.PI * 997 * t));
        // A short pause is none, and what comes after the last sound is.
        var heard = Wave.Of(20).Add(Tone(0.05, 2)).Add(Tone(0.05, 2), at: 3).Add(Tone(0.2, 1), at: 9).Add(Tone(0.05, 6), at: 10);
        Assert.Equal([(5, 9), (16, 20)], Recording.Silences(heard).Select(silence => ((int)Math.Round(silence.From), (int)Math.Round(silence.Till))));
        Assert.InRange(Recording.Loudest(heard).First().At, 8.8, 10);
    }
}

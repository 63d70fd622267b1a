/*
 * Feeds computed waves with known times and levels to the sound analysis, so that the silences,
 * loud moments and loudness it reports can be compared with numbers.
 */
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
        // The tones fill 0 to 2, 3 to 5 and 9 to 16 of 20 seconds. The gap of one second is passed
        // over, which leaves 5 to 9 and 16 to 20.
        Assert.Equal([(5, 9), (16, 20)], Recording.Silences(heard).Select(silence => ((int)Math.Round(silence.From), (int)Math.Round(silence.Till))));
        Assert.InRange(Recording.Loudest(heard).First().At, 8.8, 10);
    }

    [Theory]
    [InlineData(0.005)] // a footstep
    [InlineData(0.3)]   // a call
    public void A_sound_as_loud_as_the_music_is_heard_however_short_it_is(double decay)
    {
        // A fixed seed gives the same noise in each run.
        var random = new Random(1);
        var music = Wave.Of(3, _ => 0.1 * (random.NextDouble() * 2 - 1));
        var sound = Wave.Of(0.6, t => Math.Exp(-t / decay) * 0.1 * (random.NextDouble() * 2 - 1));
        double Above(double level) => Audible.AboveTheRest(Samples(Wave.Of(3).Add(music).Add(sound, at: 1, gain: level)), Wave.Rate, Samples(sound), (float)level);
        Assert.InRange(Above(1), -3, 9);
        // A gain of 0.1 is 20 decibels less, so both bounds are those above minus 20.
        Assert.InRange(Above(0.1), -23, -11);
    }

    /// <summary>
    /// Left and right samples take turns in the result: left 0, right 0, left 1, right 1.
    /// </summary>
    static float[] Samples(Wave wave) => [.. wave.Left.Zip(wave.Right, (left, right) => new[] { left, right }).SelectMany(both => both)];
}

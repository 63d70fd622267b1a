using Fourier = Studio.Sound.Fourier;
using Wave = Studio.Sound.Wave;

namespace Robot;

/// <summary>Whether a short sound is heard beside all else: where it is loudest, how far it stands above the rest in the band that suits it
/// best.</summary>
static class Audible
{
    /// <summary>A fifth of a second, about as long as a syllable. A footstep is over in a tenth of that: beside a whole syllable of music
    /// it would seem lost.</summary>
    static readonly Ear syllable = new(8192), knock = new(1024);

    /// <summary>Thirds of an octave from here on, as far as most loudspeakers go. Nothing stands higher above silence than so much.</summary>
    const double Lowest = 200;
    const int Bands = 16;
    const double Highest = 40;

    /// <summary>Decibels. Samples are of both sides by turns; the sound begins in the mix at `start`, both counted in moments.</summary>
    public static double AboveTheRest(IReadOnlyList<float> mix, int start, float[] sound, float level)
    {
        var (inSyllable, inKnock) = (syllable.Loudest(sound), knock.Loudest(sound));
        var (ear, loudest) = inKnock.Power > inSyllable.Power / 2 ? (knock, inKnock.From) : (syllable, inSyllable.From);
        double[] own = new double[ear.Size], rest = new double[ear.Size];
        for (var i = 0; i < ear.Size; i++)
        {
            var now = start + loudest + i;
            own[i] = Both(sound, loudest + i) * level;
            rest[i] = now * 2 + 1 < mix.Count ? Both(mix, now) - own[i] : 0;
        }
        return ear.Spectrum(own).Zip(ear.Spectrum(rest), (its, others) => Math.Min(10 * Math.Log10((its + 1e-12) / (others + 1e-12)), Highest)).Max();
    }

    static double Both(IReadOnlyList<float> samples, int moment) => moment >= 0 && moment * 2 + 1 < samples.Count ? samples[moment * 2] + samples[moment * 2 + 1] : 0;

    /// <summary>Hears so many moments at once, those in the middle best.</summary>
    sealed class Ear(int size)
    {
        readonly Fourier fourier = new(size);
        readonly double[] window = [.. Enumerable.Range(0, size).Select(i => 0.5 - 0.5 * Math.Cos(2 * Math.PI * i / size))];

        public int Size => size;

        /// <summary>What is loudest at once has it in the middle, so the search begins before the sound.</summary>
        public (int From, double Power) Loudest(float[] sound)
        {
            var (best, most) = (0, -1.0);
            for (var from = -size / 2; (from + size / 2) * 2 < sound.Length; from += size / 16)
            {
                var power = 0.0;
                for (var i = Math.Max(0, -from); i < size && (from + i) * 2 + 1 < sound.Length; i++)
                {
                    double left = sound[(from + i) * 2] * window[i], right = sound[(from + i) * 2 + 1] * window[i];
                    power += left * left + right * right;
                }
                if (power > most) (best, most) = (from, power);
            }
            return (best, most);
        }

        public double[] Spectrum(double[] samples)
        {
            var (re, im) = (new double[size], new double[size]);
            for (var i = 0; i < size; i++) re[i] = samples[i] * window[i];
            fourier.Forward(re, im);
            var bands = new double[Bands];
            for (var i = 1; i < size / 2; i++)
                if (Math.Log2((double)i * Wave.Rate / size / Lowest) * 3 is >= 0 and < Bands and var band) bands[(int)band] += (re[i] * re[i] + im[i] * im[i]) / size / size;
            return bands;
        }
    }
}

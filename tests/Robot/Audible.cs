using Fourier = Studio.Sound.Fourier;
using Wave = Studio.Sound.Wave;

namespace Robot;

/// Whether a short sound is heard beside all else: where it is loudest, how far it stands above the rest in the band that suits it best.
static class Audible
{
    /// A fifth of a second, about as long as a syllable.
    const int Size = 8192;

    /// Thirds of an octave from here on, as far as most loudspeakers go. Nothing stands higher above silence than so much.
    const double Lowest = 200;
    const int Bands = 16;
    const double Highest = 40;

    static readonly Fourier fourier = new(Size);

    /// Decibels. Samples are of both sides by turns; the sound begins in the mix at `start`, both counted in moments.
    public static double AboveTheRest(IReadOnlyList<float> mix, int start, float[] sound, float level)
    {
        var loudest = Loudest(sound);
        double[] own = new double[Size], rest = new double[Size];
        for (var i = 0; i < Size; i++)
        {
            int inSound = (loudest + i) * 2, inMix = (start + loudest + i) * 2;
            own[i] = inSound + 1 < sound.Length ? (sound[inSound] + sound[inSound + 1]) * level : 0;
            rest[i] = (inMix + 1 < mix.Count ? mix[inMix] + mix[inMix + 1] : own[i]) - own[i];
        }
        return Spectrum(own).Zip(Spectrum(rest), (its, others) => Math.Min(10 * Math.Log10((its + 1e-12) / (others + 1e-12)), Highest)).Max();
    }

    static int Loudest(float[] sound)
    {
        const int step = Size / 16;
        var (best, most) = (0, -1.0);
        for (var from = 0; from == 0 || (from + Size) * 2 <= sound.Length; from += step)
        {
            var power = 0.0;
            for (var i = from * 2; i < Math.Min((from + Size) * 2, sound.Length); i++) power += sound[i] * sound[i];
            if (power > most) (best, most) = (from, power);
        }
        return best;
    }

    static double[] Spectrum(double[] samples)
    {
        var (re, im) = (new double[Size], new double[Size]);
        for (var i = 0; i < Size; i++) re[i] = samples[i] * (0.5 - 0.5 * Math.Cos(2 * Math.PI * i / Size));
        fourier.Forward(re, im);
        var bands = new double[Bands];
        for (var i = 1; i < Size / 2; i++)
            if (Math.Log2((double)i * Wave.Rate / Size / Lowest) * 3 is >= 0 and < Bands and var band) bands[(int)band] += (re[i] * re[i] + im[i] * im[i]) / Size / Size;
        return bands;
    }
}

/*
 * Builds a stereo echo out of decaying noise once, in the constructor, and lays it over any
 * recording by fast convolution. Answer cuts the dry sound into blocks, multiplies their spectra
 * with that of the echoes and adds the overlapping results up. Fill and Halves let one complex
 * transform carry both sides. The echoes don't change after construction.
 */
namespace Studio.Sound;

/// <summary>The hall around the players: thousands of faint echoes whose treble dies first.</summary>
public sealed class Room
{
    readonly Wave echoes;

    public Room(double seconds, double distance = 0.018, int seed = 7)
    {
        // One generator serves both sides in turn, so they differ, yet the same seed gives the
        // same hall again.
        var random = new Random(seed);
        echoes = Wave.Of(seconds * 1.2);
        foreach (var side in echoes.Sides)
        {
            double dull = 0, start = distance * Wave.Rate;
            var low = Filter.LowCut(220);
            for (var i = 0; i < side.Length; i++)
            {
                var t = (i - start) / Wave.Rate;
                if (t < 0) continue;
                // The higher the tone, the sooner the walls have swallowed it.
                var bright = 0.75 * Math.Exp(-t * 3.2 / seconds) + 0.08;
                // A one-pole low-pass whose share of new noise falls from 0.83 towards 0.08;
                // dividing by its root below makes up for the loudness this smoothing takes.
                // exp(-6.9) is about 0.001, so after the given seconds the echoes are 60 dB down.
                dull += (random.NextDouble() * 2 - 1 - dull) * bright;
                var rise = Math.Min(1, t / 0.012);
                side[i] = (float)low.Next(dull * rise * Math.Exp(-6.9 * t / seconds) / Math.Sqrt(bright));
            }
        }
        // The louder side gets an energy of 1, and one factor for both keeps their balance.
        var power = echoes.Sides.Max(side => side.Sum(s => (double)s * s));
        echoes.Times(1 / Math.Sqrt(power));
    }

    /// <summary>Only the echoes. For a loop they come round; otherwise the result is as much longer as they last.</summary>
    public Wave Answer(Wave dry, bool loop = false)
    {
        const int size = 1 << 17;
        var fourier = new Fourier(size);
        // A block of step samples rings for step + echoes.Length - 1, which just fits into size,
        // so nothing wraps round within the transform. The echoes must therefore be shorter than
        // size.
        var step = size - echoes.Length;
        double[] hallRe = new double[size], hallIm = new double[size], re = new double[size], im = new double[size];
        Fill(echoes, 0, hallRe, hallIm, echoes.Length);
        fourier.Forward(hallRe, hallIm);

        var wet = new Wave(loop ? dry.Length : dry.Length + echoes.Length);
        for (var from = 0; from < dry.Length; from += step)
        {
            Fill(dry, from, re, im, step);
            fourier.Forward(re, im);
            // Left and right travel as the two halves of one complex signal; each meets its own wall.
            for (var k = 0; k <= size / 2; k++)
            {
                // The mirrored frequency; the mask turns size into 0 for k = 0.
                var m = (size - k) & (size - 1);
                var (l, r) = Halves(re[k], im[k], re[m], im[m]);
                var (hl, hr) = Halves(hallRe[k], hallIm[k], hallRe[m], hallIm[m]);
                Complex left = l * hl, right = r * hr;
                (re[k], im[k]) = (left.Real - right.Imaginary, left.Imaginary + right.Real);
                (re[m], im[m]) = (left.Real + right.Imaginary, right.Real - left.Imaginary);
            }
            fourier.Back(re, im);
            for (var i = 0; i < size; i++)
            {
                var to = from + i;
                if (to >= wet.Length)
                {
                    // Past this point the block holds only padding, as wet has room for the whole
                    // tail.
                    if (!loop) break;
                    to %= wet.Length;
                }
                wet.Left[to] += (float)re[i];
                wet.Right[to] += (float)im[i];
            }
        }
        return wet;
    }

    /// <summary>
    /// The spectrum of a real signal mirrors as its conjugate, so sum and difference with the
    /// mirror part the sides again.
    /// </summary>
    static (Complex Left, Complex Right) Halves(double re, double im, double mirrorRe, double mirrorIm) =>
        (new Complex(re + mirrorRe, im - mirrorIm) / 2, new Complex(im + mirrorIm, mirrorRe - re) / 2);

    /// <summary>
    /// Clearing first leaves zeros behind the copied samples, which the tail needs as room.
    /// </summary>
    static void Fill(Wave wave, int from, double[] re, double[] im, int count)
    {
        Array.Clear(re);
        Array.Clear(im);
        for (var i = 0; i < count && from + i < wave.Length; i++)
            (re[i], im[i]) = (wave.Left[from + i], wave.Right[from + i]);
    }
}

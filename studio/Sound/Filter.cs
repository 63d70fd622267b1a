/*
 * Computes two-pole filters and runs them over waves in place. The factories turn a frequency and
 * a width into coefficients by way of Angle. Next must then get the samples in order, since each
 * result leans on the two before it. The struct carries that history itself, so a copy goes on
 * from the state it was copied in.
 */
namespace Studio.Sound;

/// <summary>A second-order filter with memory: one for each side of a sound.</summary>
public struct Filter
{
    double b0, b1, b2, a1, a2, x1, x2, y1, y2;

    public Filter(double b0, double b1, double b2, double a0, double a1, double a2) =>
        (this.b0, this.b1, this.b2, this.a1, this.a2) = (b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);

    public double Next(double x)
    {
        var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        (x2, x1, y2, y1) = (x1, x, y1, y);
        return y;
    }

    public static Filter LowCut(double hertz, double q = 0.707)
    {
        var (cos, alpha) = Angle(hertz, q);
        return new((1 + cos) / 2, -(1 + cos), (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter HighCut(double hertz, double q = 0.707)
    {
        var (cos, alpha) = Angle(hertz, q);
        return new((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter Band(double hertz, double q)
    {
        var (cos, alpha) = Angle(hertz, q);
        return new(alpha, 0, -alpha, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter Bell(double hertz, double q, double decibels)
    {
        var (cos, alpha) = Angle(hertz, q);
        // Takes half the decibels, since a works in numerator and denominator alike: for 6 dB it
        // is about 1.41, and the gain at the centre is its square, about 2.
        var a = Math.Pow(10, decibels / 40);
        return new(1 + alpha * a, -2 * cos, 1 - alpha * a, 1 + alpha / a, -2 * cos, 1 - alpha / a);
    }

    static (double Cos, double Alpha) Angle(double hertz, double q)
    {
        // Stays below half the sample rate, where the sine reaches zero; beyond it alpha would
        // turn negative and the filter unstable.
        var w = 2 * Math.PI * Math.Min(hertz, Wave.Rate * 0.49) / Wave.Rate;
        return (Math.Cos(w), Math.Sin(w) / (2 * q));
    }
}

public static class Filtering
{
    /// <summary>A loop is led in by its own last second: the filter then knows no beginning.</summary>
    public static Wave Through(this Wave wave, Filter filter, bool loop = false)
    {
        foreach (var side in wave.Sides)
        {
            // A copy for each side keeps the history of one out of the other.
            var own = filter;
            if (loop)
                for (var i = Math.Max(0, side.Length - Wave.Rate); i < side.Length; i++) own.Next(side[i]);
            for (var i = 0; i < side.Length; i++) side[i] = (float)own.Next(side[i]);
        }
        return wave;
    }
}

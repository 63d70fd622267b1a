namespace Studio.Sound;

/// <summary>How loud people hear a sound (ITU-R BS.1770), in LUFS, and its highest point between the samples.</summary>
public static class Loudness
{
    /// <summary>Of a whole piece; quiet stretches don't count.</summary>
    public static double Whole(Wave wave)
    {
        var blocks = Blocks(wave, 0.4, 0.1);
        if (blocks.Count == 0) return Sounding(wave);
        var heard = blocks.Where(power => Level(power) > -70).ToList();
        if (heard.Count == 0) return double.NegativeInfinity;
        var gate = Level(heard.Average()) - 10;
        return Level(heard.Where(power => Level(power) > gate).Average());
    }

    /// <summary>Of a short effect: only the part that sounds. Over the usual 0.4 s a tap would read far too quiet.</summary>
    public static double Sounding(Wave wave)
    {
        var blocks = Blocks(wave, 0.01, 0.01);
        if (blocks.Count == 0) return double.NegativeInfinity;
        var gate = Level(blocks.Max()) - 20;
        return Level(blocks.Where(power => Level(power) > gate).Average());
    }

    /// <summary>Second by second: shows the form of a piece.</summary>
    public static IEnumerable<double> Course(Wave wave, double seconds) => Blocks(wave, seconds, seconds).Select(Level);

    static double Level(double power) => -0.691 + 10 * Math.Log10(power + 1e-20);

    static List<double> Blocks(Wave wave, double length, double step)
    {
        var sums = new double[wave.Length + 1];
        foreach (var side in wave.Sides)
        {
            var head = Head;
            var ear = Ear;
            for (var i = 0; i < side.Length; i++)
            {
                var heard = ear.Next(head.Next(side[i]));
                sums[i + 1] += heard * heard;
            }
        }
        for (var i = 1; i < sums.Length; i++) sums[i] += sums[i - 1];
        int size = (int)(length * Wave.Rate), hop = (int)(step * Wave.Rate);
        var blocks = new List<double>();
        for (var from = 0; from + size <= wave.Length; from += hop) blocks.Add((sums[from + size] - sums[from]) / size);
        return blocks;
    }

    /// <summary>What a listener's head does to a sound: it lifts the treble.</summary>
    static Filter Head
    {
        get
        {
            double k = Math.Tan(Math.PI * 1681.974450955533 / Wave.Rate), q = 0.7071752369554196;
            double high = Math.Pow(10, 3.999843853973347 / 20), band = Math.Pow(high, 0.4996667741545416);
            return new(high + band * k / q + k * k, 2 * (k * k - high), high - band * k / q + k * k,
                1 + k / q + k * k, 2 * (k * k - 1), 1 - k / q + k * k);
        }
    }

    /// <summary>The ear hardly hears the lowest notes. The numerator stays 1, -2, 1, as the standard has it.</summary>
    static Filter Ear
    {
        get
        {
            double k = Math.Tan(Math.PI * 38.13547087602444 / Wave.Rate), q = 0.5003270373238773, a0 = 1 + k / q + k * k;
            return new(1, -2, 1, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
        }
    }

    public static double TruePeak(Wave wave) => 20 * Math.Log10(wave.Sides.Max(side => Peaks(side).Max()) + 1e-10);

    /// <summary>The highest point near each sample, looked up at four places between it and the next.</summary>
    public static float[] Peaks(float[] side)
    {
        const int reach = 8;
        var peaks = new float[side.Length];
        for (var i = 0; i < side.Length; i++)
        {
            var peak = Math.Abs(side[i]);
            // Between quiet samples nothing can rise to where it matters.
            if (peak > 0.2f)
                foreach (var taps in Between)
                {
                    var sum = 0f;
                    for (var k = 0; k < taps.Length; k++)
                    {
                        var at = i + k - reach + 1;
                        if (at >= 0 && at < side.Length) sum += side[at] * taps[k];
                    }
                    peak = Math.Max(peak, Math.Abs(sum));
                }
            peaks[i] = peak;
        }
        return peaks;
    }

    static readonly float[][] Between = new[] { 0.25, 0.5, 0.75 }.Select(part => Enumerable.Range(0, 16).Select(k =>
    {
        var x = k - 7 - part;
        var window = Math.Cos(Math.PI * x / 17);
        return (float)(Math.Sin(Math.PI * x) / (Math.PI * x) * window * window);
    }).ToArray()).ToArray();
}

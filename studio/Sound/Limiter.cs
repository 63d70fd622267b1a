namespace Studio.Sound;

/// <summary>Turns down for the few milliseconds around a peak, gently enough not to be noticed.</summary>
public static class Limiter
{
    /// <summary>Vorbis may add half a decibel to what goes in, so the ceiling leaves room for that.</summary>
    public const double Ceiling = -1.8;

    public static Wave Limited(this Wave wave, bool loop = false)
    {
        const int look = 220, lap = Wave.Rate / 2;
        var n = wave.Length;
        var top = (float)Math.Pow(10, Ceiling / 20);
        float[] left = Loudness.Peaks(wave.Left), right = Loudness.Peaks(wave.Right);
        var room = loop ? Math.Min(lap, n) : look;

        // A loop hears its own end before its start and its start after its end.
        var gain = new float[n + 2 * room];
        for (var i = 0; i < gain.Length; i++)
        {
            var at = i - room;
            if (loop) at = (at + n) % n;
            gain[i] = at < 0 || at >= n ? 1 : Math.Min(1, top / Math.Max(1e-9f, Math.Max(left[at], right[at])));
        }
        if (gain.All(g => g >= 1)) return wave;

        for (var i = 1; i < gain.Length; i++) gain[i] = Math.Min(gain[i], gain[i - 1] + (1 - gain[i - 1]) * 0.0004f);
        gain = Smoothed(Lowest(gain, look), look);
        for (var i = 0; i < n; i++)
        {
            wave.Left[i] *= gain[i + room];
            wave.Right[i] *= gain[i + room];
        }
        return wave;
    }

    /// <summary>The smallest value within reach on either side.</summary>
    static float[] Lowest(float[] values, int reach)
    {
        var lowest = new float[values.Length];
        var line = new LinkedList<int>();
        for (var i = 0; i < values.Length + reach; i++)
        {
            if (i < values.Length)
            {
                while (line.Last is { } last && values[last.Value] >= values[i]) line.RemoveLast();
                line.AddLast(i);
            }
            if (i < reach) continue;
            while (line.First!.Value < i - 2 * reach) line.RemoveFirst();
            lowest[i - reach] = values[line.First.Value];
        }
        return lowest;
    }

    /// <summary>Averages within half the reach twice: never higher than the lowest value asked for.</summary>
    static float[] Smoothed(float[] values, int reach)
    {
        for (var pass = 0; pass < 2; pass++)
        {
            var sums = new double[values.Length + 1];
            for (var i = 0; i < values.Length; i++) sums[i + 1] = sums[i] + values[i];
            values = values.Select((_, i) =>
            {
                int from = Math.Max(0, i - reach / 2), to = Math.Min(values.Length, i + reach / 2 + 1);
                return (float)((sums[to] - sums[from]) / (to - from));
            }).ToArray();
        }
        return values;
    }
}

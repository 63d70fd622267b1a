namespace Studio.Sound;

/// <summary>Stereo samples. Everything the studio makes for the ear is one of these until it is written.</summary>
public sealed class Wave(int length)
{
    public const int Rate = 44100;

    public readonly float[] Left = new float[length];
    public readonly float[] Right = new float[length];

    public int Length => Left.Length;
    public double Seconds => (double)Length / Rate;

    public static Wave Of(double seconds) => new((int)Math.Round(seconds * Rate));

    /// <summary>The same sound from both sides, described sample by sample.</summary>
    public static Wave Of(double seconds, Func<double, double> at)
    {
        var wave = Of(seconds);
        for (var i = 0; i < wave.Length; i++) wave.Left[i] = wave.Right[i] = (float)at((double)i / Rate);
        return wave;
    }

    public IEnumerable<float[]> Sides => [Left, Right];

    /// <summary>Mixes another sound in. In a loop whatever runs over the end comes in again at the start.</summary>
    public Wave Add(Wave other, double at = 0, double gain = 1, double pan = 0, bool loop = false)
    {
        var start = (int)Math.Round(at * Rate);
        var left = (float)(gain * Math.Sqrt(2) * Math.Cos((pan + 1) * Math.PI / 4));
        var right = (float)(gain * Math.Sqrt(2) * Math.Sin((pan + 1) * Math.PI / 4));
        for (var i = 0; i < other.Length; i++)
        {
            var to = start + i;
            if (loop) to = (to % Length + Length) % Length;
            else if (to < 0) continue;
            else if (to >= Length) break;
            Left[to] += other.Left[i] * left;
            Right[to] += other.Right[i] * right;
        }
        return this;
    }

    public Wave Times(double gain)
    {
        foreach (var side in Sides)
            for (var i = 0; i < side.Length; i++) side[i] *= (float)gain;
        return this;
    }

    public Wave Shaped(Func<double, double> gain)
    {
        for (var i = 0; i < Length; i++)
        {
            var g = (float)gain((double)i / Rate);
            Left[i] *= g;
            Right[i] *= g;
        }
        return this;
    }

    /// <summary>A loop that begins somewhere else.</summary>
    public Wave Turned(int by)
    {
        var turned = new Wave(Length);
        for (var i = 0; i < Length; i++)
        {
            var from = ((i + by) % Length + Length) % Length;
            turned.Left[i] = Left[from];
            turned.Right[i] = Right[from];
        }
        return turned;
    }

    public Wave Cut(int from, int length)
    {
        var part = new Wave(length);
        Left.AsSpan(from, length).CopyTo(part.Left);
        Right.AsSpan(from, length).CopyTo(part.Right);
        return part;
    }

    /// <summary>Cuts silence off both ends and lets the last moment fade, so that nothing clicks.</summary>
    public Wave Trimmed(double floor = 0.0008, double fade = 0.03)
    {
        var peak = Math.Max(Left.Max(Math.Abs), Right.Max(Math.Abs)) * floor;
        int first = 0, last = Length - 1;
        while (first < last && Math.Abs(Left[first]) < peak && Math.Abs(Right[first]) < peak) first++;
        while (last > first && Math.Abs(Left[last]) < peak && Math.Abs(Right[last]) < peak) last--;
        var part = Cut(first, last - first + 1);
        var end = part.Seconds;
        return part.Shaped(t => Math.Min(1, (end - t) / Math.Min(fade, end)));
    }
}

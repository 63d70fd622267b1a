namespace Studio.Motion;

/// <summary>Curves through keys, and what is done to them afterwards.</summary>
public static class Curves
{
    /// <summary>A smooth curve through all points (after Akima).</summary>
    public static float[] Through(float[] times, float[] values, int frames, float step, float start = 0)
    {
        var n = times.Length;
        var slopes = new float[n + 3];
        for (var i = 0; i < n - 1; i++) slopes[i + 2] = (values[i + 1] - values[i]) / (times[i + 1] - times[i]);
        var tangents = new float[n];
        for (var i = 0; i < n; i++)
        {
            float a = slopes[i], b = slopes[i + 1], c = slopes[i + 2], d = i + 3 < slopes.Length ? slopes[i + 3] : 0;
            float left = MathF.Abs(d - c), right = MathF.Abs(b - a);
            // Between two straight pieces both count alike, or a hair would choose one.
            tangents[i] = ((left + .05f) * b + (right + .05f) * c) / (left + right + .1f);
            // A pose that is held stays held, however long, and no swing grows beyond its keys.
            var most = MathF.Min(MathF.Abs(b), MathF.Abs(c)) * (b * c > 0 ? 2.5f : .5f);
            tangents[i] = Math.Clamp(tangents[i], -most, most);
        }
        var curve = new float[frames];
        for (int f = 0, k = 0; f < frames; f++)
        {
            var t = Math.Clamp(start + f * step, times[0], times[^1]);
            while (k < n - 2 && t > times[k + 1]) k++;
            curve[f] = Between(values[k], values[k + 1], tangents[k], tangents[k + 1], times[k + 1] - times[k], (t - times[k]) / (times[k + 1] - times[k]));
        }
        return curve;
    }

    public static float Between(float a, float b, float slopeA, float slopeB, float span, float u)
    {
        float u2 = u * u, u3 = u2 * u;
        return (2 * u3 - 3 * u2 + 1) * a + (u3 - 2 * u2 + u) * span * slopeA + (3 * u2 - 2 * u3) * b + (u3 - u2) * span * slopeB;
    }

    public static Vector3 Between(Vector3 a, Vector3 b, Vector3 slopeA, Vector3 slopeB, float span, float u)
    {
        float u2 = u * u, u3 = u2 * u;
        return (2 * u3 - 3 * u2 + 1) * a + (u3 - 2 * u2 + u) * span * slopeA + (3 * u2 - 2 * u3) * b + (u3 - u2) * span * slopeB;
    }

    /// <summary>A soft blur in time; the width is counted in frames.</summary>
    public static float[] Blurred(float[] values, float width)
    {
        if (width <= 0) return values;
        var reach = (int)MathF.Ceiling(width * 3);
        var weights = Enumerable.Range(-reach, 2 * reach + 1).Select(i => MathF.Exp(-i * i / (2 * width * width))).ToArray();
        var sum = weights.Sum();
        var blurred = new float[values.Length];
        for (var f = 0; f < values.Length; f++)
        {
            var total = 0f;
            for (var i = -reach; i <= reach; i++) total += weights[i + reach] * values[Math.Clamp(f + i, 0, values.Length - 1)];
            blurred[f] = total / sum;
        }
        return blurred;
    }

    public static void Blur(Vector3[] values, float width)
    {
        for (var axis = 0; axis < 3; axis++)
        {
            var soft = Blurred([.. values.Select(v => v[axis])], width);
            for (var f = 0; f < values.Length; f++) values[f][axis] = soft[f];
        }
    }

    public static float Sample(float[] values, float at)
    {
        at = Math.Clamp(at, 0, values.Length - 1);
        var i = Math.Min((int)at, values.Length - 2);
        return i < 0 ? values[0] : float.Lerp(values[i], values[i + 1], at - i);
    }

    /// <summary>From 0 to 1 with soft ends.</summary>
    public static float Ease(float u)
    {
        u = Math.Clamp(u, 0, 1);
        return u * u * (3 - 2 * u);
    }

    /// <summary>Goes from 0 to 1 with soft ends, while "at" goes from one place to another.</summary>
    public static float Soft(float at, float from, float to) => Ease((at - from) / (to - from));
}

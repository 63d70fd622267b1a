namespace Studio.Brush;

/// <summary>Chance that falls the same way every time: name what it is for, new Dice("town/clouds").</summary>
public sealed class Dice
{
    ulong state = 14695981039346656037;

    public Dice(string purpose)
    {
        foreach (var letter in purpose) state = (state ^ letter) * 1099511628211;
    }

    /// <summary>From 0 up to, but never quite, 1.</summary>
    public float Next()
    {
        state += 0x9E3779B97F4A7C15;
        var mixed = (state ^ (state >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return ((mixed ^ (mixed >> 31)) >> 40) / 16777216f;
    }

    public float Between(float least, float most) => least + (most - least) * Next();
    public T Of<T>(params ReadOnlySpan<T> choices) => choices[(int)(Next() * choices.Length)];
}

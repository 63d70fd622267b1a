namespace Engine;

/// <summary>The one source of chance. With the same seed the game plays the same way again.</summary>
public static class Chance
{
    static Random random = new();
    static bool chosen;

    public static void Seed(int seed) => (random, chosen) = (new(seed), true);

    /// <summary>Chance goes another way from here on, unless Seed has chosen one.</summary>
    public static void Renew(int seed)
    {
        if (!chosen) random = new(seed);
    }

    /// <summary>From 0 up to, not including, the count.</summary>
    public static int Index(int count) => random.Next(count);

    /// <summary>The upper end is left out.</summary>
    public static int Range(int from, int to) => to > from ? random.Next(from, to) : from;

    /// <summary>Both ends are possible.</summary>
    public static float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>From 0 to 1.</summary>
    public static float Value => (float)random.NextDouble();

    public static bool Happens(float share) => random.NextDouble() < share;
}

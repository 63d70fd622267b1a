namespace Engine;

/// The one source of chance. With the same seed the game plays the same way again.
public static class Chance
{
    static Random random = new();
    static bool chosen;

    public static void Seed(int seed) => (random, chosen) = (new(seed), true);

    /// Chance goes another way from here on, unless Seed has chosen one.
    public static void Renew(int seed)
    {
        if (!chosen) random = new(seed);
    }

    /// From 0 up to, not including, the count.
    public static int Index(int count) => random.Next(count);

    /// The upper end is left out.
    public static int Range(int from, int to) => to > from ? random.Next(from, to) : from;

    /// Both ends are possible.
    public static float Range(float from, float to) => from + (to - from) * Value;

    /// From 0 to 1.
    public static float Value => (float)random.NextDouble();

    public static bool Happens(float share) => random.NextDouble() < share;
}

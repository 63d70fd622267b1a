namespace Quorvel;

/// <summary>Chance. Each Range begins with a new seed.</summary>
public static class VXRandom
{
    public static bool Bool => Chance.Happens(0.5f);

    /// <summary>The upper end is left out.</summary>
    public static int Range(int min, int max)
    {
        Chance.Renew(GetRandomSeed());
        return Chance.Range(min, max);
    }

    public static float Range(float min, float max)
    {
        Chance.Renew(GetRandomSeed());
        return Chance.Range(min, max);
    }

    public static int Range() => Range(0, int.MaxValue);

    public static int GetRandomSeed() => Random.Shared.Next(int.MinValue, int.MaxValue);

    /// <summary>Draws an index; each comes as often as its weight says.</summary>
    public static int RandomByWeight(IReadOnlyList<int> weights)
    {
        var left = Chance.Range(0, weights.Sum());
        for (var i = 0; i < weights.Count; i++)
            if ((left -= weights[i]) < 0) return i;
        return 0;
    }
}

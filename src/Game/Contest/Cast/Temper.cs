namespace Game;

/// <summary>How somebody stands, cheers and loses.</summary>
public enum Temper { Warm, Lively, Proud, Shy }

/// <summary>What a rival does just now.</summary>
public enum RivalMoment { Stand, Cheer, Lose }

/// <summary>The strongest twelve are characters: each has a mark that nobody else wears, a temper and a height of her own.</summary>
public static class Tempers
{
    static readonly (Temper Temper, float Height, string Mark)[] strongest =
    [
        (Temper.Proud,  1.05f, "accessories_004_001"),
        (Temper.Lively, 0.95f, "mark_gap_001"),
        (Temper.Shy,    0.99f, Glasses),
        (Temper.Lively, 0.87f, "mark_plaster_001"),
        (Temper.Warm,   1.00f, "mark_sunflower_001"),
        (Temper.Shy,    0.96f, "mark_freckles_001"),
        (Temper.Proud,  1.07f, "mark_star_001"),
        (Temper.Proud,  1.03f, "accessories_012_001"),
        (Temper.Warm,   1.00f, "mark_heart_001"),
        (Temper.Shy,    0.92f, "mark_bear_001"),
        (Temper.Lively, 1.00f, "accessories_008_001"),
        (Temper.Warm,   1.12f, "accessories_007_001"),
    ];

    const string Glasses = "accessories_002_001";

    /// <summary>Of the others, one in so many wears glasses.</summary>
    const int EveryGlasses = 12;

    public static (Temper Temper, float Height, string Mark) Of(int number) =>
        number < strongest.Length ? strongest[number] : ((Temper)(number * 7 % 4), 0.94f + number * 5 % 12 * 0.01f, number % EveryGlasses == 5 ? Glasses : "");

    /// <summary>Some are slim and some are broad, up to a seventh more.</summary>
    public static float BreadthOf(int number) => 1 + number * 3 % 8 * 0.02f;
}

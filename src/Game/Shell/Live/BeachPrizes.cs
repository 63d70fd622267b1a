namespace Game;

/// The great prizes of the summer on the beach, one for each of its weeks.
public static class BeachPrizes
{
    public static readonly (int Week, string Item)[] All =
    [
        (1, "hair_color_022"),
        (2, "skirts_011_001"),
        (3, "tight_011_001"),
        (4, "accessories_011_001"),
        (5, "hair_002"),
        (6, "jacket_011_001"),
        (7, "painting_011"),
        (8, "leotards_024_001"),
    ];

    public static bool Contains(string item) => Array.Exists(All, prize => prize.Item == item);
}

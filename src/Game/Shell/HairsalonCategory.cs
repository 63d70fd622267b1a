namespace Game;

/// <summary>The salon's steps and what can be chosen afterwards.</summary>
public enum HairsalonCategory { None = 0, Shampoo = 2, Shower = 3, Direr = 4, HairColorAuto = 7, HairDress = 8, HairColor = 9, ShowRight = 10 }

/// <summary>In which order cuts and colours lie on the shelf. Gifts are counted by it, too.</summary>
public static class HairsalonCategoryExtensions
{
    // Bright ones first.
    static readonly int[] colors = [6, 11, 17, 18, 1, 2, 3, 4, 5, 7, 8, 9, 10, 12, 13, 14, 15, 16, 21, 20, 19, 22];

    public static int[]? GetSortArray(this HairsalonCategory category) => category == HairsalonCategory.HairColor ? colors : null;
    public static int GetItemStartIndex(this HairsalonCategory category) => category == HairsalonCategory.HairDress ? 2 : 1;

    /// <summary>The number of the last item on the shelf.</summary>
    public static int GetItemCount(this HairsalonCategory category) => category == HairsalonCategory.HairDress ? 9 : category.GetSortArray()?.Length ?? 0;
}

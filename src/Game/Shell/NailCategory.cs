namespace Game;

/// <summary>What the nail salon offers. Files are named by the word.</summary>
public enum NailCategory
{
    [EnumDesc("shape")] Shape,
    [EnumDesc("nailcolor")] Polish,
    [EnumDesc("pattern")] Pattern,
    [EnumDesc("ring")] Ring,
    [EnumDesc("accessories")] Bracelets,
    [EnumDesc("sticker")] Sticker,
    [EnumDesc("rhinestones")] Rhinestone,
}

/// <summary>In which order things lie on the shelf, and where their files are. Gifts are counted by it, too.</summary>
public static class NailCategoryExtensions
{
    public static List<NailCategory> GetCategoryList() =>
        [NailCategory.Shape, NailCategory.Polish, NailCategory.Sticker, NailCategory.Pattern, NailCategory.Rhinestone, NailCategory.Ring, NailCategory.Bracelets];

    /// <summary>Only polish has an order of its own: the first one is the bare nail.</summary>
    public static int[]? GetSortArray(this NailCategory category) => category == NailCategory.Polish ? [2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12] : null;

    /// <summary>The number of the first thing on the shelf. The plain shape isn't there, for she comes with it.</summary>
    public static int GetStartIndex(this NailCategory category) => category == NailCategory.Shape ? 2 : 1;

    public static int GetCount(this NailCategory category) => category switch { NailCategory.Shape => 6, NailCategory.Pattern => 16, _ => 12 };

    /// <summary>All numbers as they lie on the shelf.</summary>
    public static int[] GetNumbers(this NailCategory category) =>
        category.GetSortArray() ?? [.. Enumerable.Range(category.GetStartIndex(), category.GetCount() - category.GetStartIndex() + 1)];

    static string Word(this NailCategory category) => VXEnum.Get(category);

    // ------------------------------------------------------------------ on the shelf

    public static string GetName(this NailCategory category) => $"NailSalon_{category.Word()}".ToLowerInvariant();
    public static string GetItemSpritePath(this NailCategory category, int number) => $"UI/nail_item/{category.Word()}/{category.Word()}_{number:D3}";
    public static string GetItemToolPath(this NailCategory category, int number) => $"UI/nail_item/{category.Word()}/{category.Word()}_brush_{number:D3}";
    public static string GetCategorySpritePath(this NailCategory category, int selected) => $"UI/nail_category/ico_{category.Word()}{((selected & 1) != 0 ? "_focus" : "_normal")}";

    // ------------------------------------------------------------------ on the hand

    /// <summary>The model that is put on this finger; null for what is painted or printed on a nail.</summary>
    public static string? GetModelPath(this NailCategory category, int finger, int number) => category switch
    {
        NailCategory.Shape => $"nail/shape/nail_{Letter(number)}_{finger:D2}",
        NailCategory.Ring => $"nail/ring/models/ring_{number:D3}",
        NailCategory.Bracelets => $"nail/bracelets/models/bracelets_{number:D3}",
        _ => null,
    };

    public static string GetColliderPath(int finger, int number) => $"nail/collide/nail_{Letter(number)}_{finger:D2}";
    public static string GetTexturePath(this NailCategory category, int number) => $"nail/{category.Word()}/{category.Word()}_{number:D3}";
    public static string GetRVKey(this NailCategory category, int number) => $"nailsalon_{category.Word()}_{number:D3}";

    static char Letter(int shape) => (char)('a' + shape - 1);
}

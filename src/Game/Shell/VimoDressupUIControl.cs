namespace Game;

/// <summary>In which order her clothes hang in the dressing room. Gifts are counted by it, too.</summary>
public static class VimoDressupUIControl
{
    public const string SceneName = "dressup";

    public static string[] GetCategoryList() => ["dress", "bottom", "sock", "accessories", "top"];

    /// <summary>The things of a tab in the order in which they hang. Jackets come before everything else that covers her trunk.</summary>
    public static List<VimoRoleDressItemHolder> GetItemList(VimoRoleDressSceneHolder? scene, string category)
    {
        var items = scene?.GetItemHolders(category) ?? [];
        return category != "top" ? items : [.. items.OrderBy(item => item.id.StartsWith("jacket_", StringComparison.Ordinal) && item.id != "jacket_011_001" ? 0 : 1)];
    }
}

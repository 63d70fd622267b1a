/*
 * Holds the wardrobe and its wearers as tables that are looked up by id. The lists name the files;
 * LoadAndLink reads them through Fill, makes this holder the parent of each record and puts the
 * records into the dictionaries. It has to run before any lookup, since the tables are empty until
 * then. Lookups of categories, items and scenes know only the exact id, while those of dresses,
 * bodies and roles fall back on the common record.
 */
namespace Game;

/// <summary>All that can be worn and all who wear it, from the files that the studio writes.</summary>
public sealed class VimoAssetConfigHolder : VimoAssetHolderBase
{
    /// <summary>
    /// The id under which the fallback records must stand in the dress, body and role tables. It is
    /// looked up like any other id.
    /// </summary>
    public const string Common = "common";

    public List<VimoAssetJsonHolder<VimoDressCategoryHolder>> categoryConfigHolders = [];
    public List<VimoAssetJsonHolder<VimoDressSceneHolder>> sceneConfigHolders = [];
    public List<VimoAssetJsonHolder<VimoRoleDressHolder>> roleDressConfigHolders = [];
    public List<VimoAssetJsonHolder<VimoRoleBodyHolder>> roleBodyConfigHolders = [];
    public List<VimoAssetJsonHolder<VimoRoleHolder>> roleConfigHolders = [];

    /// <summary>
    /// Ordered, because GetRandomItemHolder picks a category by its position.
    /// </summary>
    public OrderedDictionary<string, VimoDressCategoryHolder> CategoryHolderDic { get; } = [];
    /// <summary>
    /// Has no files of its own: LoadAndLink gathers the items out of the categories.
    /// </summary>
    public Dictionary<string, VimoDressItemHolder> ItemHolderDic { get; } = [];
    public Dictionary<string, VimoDressSceneHolder> SceneHolderDic { get; } = [];
    public Dictionary<string, VimoRoleDressHolder> RoleDressHolderDic { get; } = [];
    public Dictionary<string, VimoRoleBodyHolder> RoleBodyHolderDic { get; } = [];
    /// <summary>
    /// Only role ids are matched without regard to case; in the other tables "Anna" and "anna" are
    /// two ids.
    /// </summary>
    public Dictionary<string, VimoRoleHolder> RoleHolderDic { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>All files that this one names, and whether each of them can be read.</summary>
    public IEnumerable<(string Path, bool IsWhole)> AllFiles =>
        Whole(categoryConfigHolders).Concat(Whole(sceneConfigHolders)).Concat(Whole(roleDressConfigHolders)).Concat(Whole(roleBodyConfigHolders)).Concat(Whole(roleConfigHolders));

    /// <summary>
    /// A file counts as whole when it yields a record whose id isn't empty. The check loads the
    /// record but leaves the tables alone, and runs only as the result is walked through.
    /// </summary>
    static IEnumerable<(string, bool)> Whole<T>(List<VimoAssetJsonHolder<T>> files) where T : VimoHolderBase =>
        files.Select(file => (file.assetPath, file.LoadRecord() is { id: not "" }));

    /// <summary>Reads all files, in an order in which each kind finds those that it needs.</summary>
    public void LoadAndLink()
    {
        LinkParent(null);
        Fill(categoryConfigHolders, CategoryHolderDic);
        // Needs the categories filled just before. Of two items with the same id the first stays
        // in the table; the second is logged, yet remains in its category's own list, where a
        // random draw can still find it.
        foreach (var item in CategoryHolderDic.Values.SelectMany(category => category.itemHolders))
            if (!ItemHolderDic.TryAdd(item.id, item)) Log.Error($"{item.id} stands twice in the wardrobe.");
        Fill(sceneConfigHolders, SceneHolderDic);
        Fill(roleDressConfigHolders, RoleDressHolderDic);
        Fill(roleBodyConfigHolders, RoleBodyHolderDic);
        Fill(roleConfigHolders, RoleHolderDic);
    }

    // A file that can't be read is left out; the log names it.
    void Fill<T>(List<VimoAssetJsonHolder<T>> files, IDictionary<string, T> table) where T : VimoHolderBase
    {
        // OfType drops the nulls of files that gave no record. Each record is linked and stored
        // before the next file is read.
        foreach (var record in files.Select(file => file.LoadRecord()).OfType<T>())
        {
            record.LinkParent(this);
            // Unlike with items, a later file with the same id silently replaces the earlier one.
            table[record.id] = record;
        }
    }

    /// <summary>
    /// Gives null for an unknown id. The suit draw below then treats it as not main, so such an id
    /// can still be drawn.
    /// </summary>
    public VimoDressCategoryHolder? GetCategoryHolder(string categoryId) => CategoryHolderDic.GetValueOrDefault(categoryId);

    /// <summary>Draws the kinds of clothes for a suit: all main ones and about half of the others.</summary>
    public List<string> GetRandomSuitCategoryIds(IEnumerable<string> categoryIds) =>
        [.. categoryIds.Where(id => GetCategoryHolder(id) is { isMain: true } || Chance.Value <= 0.5f)];

    public VimoDressItemHolder? GetItemHolder(string itemId) => ItemHolderDic.GetValueOrDefault(itemId);

    /// <summary>
    /// Keeps order and repeats but skips unknown ids: for a, x, a with x unknown, two items come
    /// back. Don't pair the result with the ids by position.
    /// </summary>
    public List<VimoDressItemHolder> GetItemHolders(IEnumerable<string> itemIds)
    {
        var found = new List<VimoDressItemHolder>();
        foreach (var itemId in itemIds)
            if (GetItemHolder(itemId) is { } item) found.Add(item);
            else Log.Error($"[{nameof(VimoAssetConfigHolder)}]->LoadItems: item id [{itemId}] NOT exists !");
        return found;
    }

    // A role without a wardrobe of its own takes the common one.
    public VimoRoleDressHolder? GetRoleDressHolder(string dressId) => RoleDressHolderDic.GetValueOrDefault(dressId) ?? RoleDressHolderDic.GetValueOrDefault(Common);
    public VimoRoleBodyHolder? GetRoleBodyHolder(string bodyId) => RoleBodyHolderDic.GetValueOrDefault(bodyId) ?? RoleBodyHolderDic.GetValueOrDefault(Common);
    /// <summary>
    /// Null only if the common role is missing as well, so a result may carry another id than the
    /// one asked for.
    /// </summary>
    public VimoRoleHolder? GetRoleHolder(string roleId) => RoleHolderDic.GetValueOrDefault(roleId) ?? RoleHolderDic.GetValueOrDefault(Common);

    /// <summary>
    /// Draws the category first, then an item in it. With even draws from categories of 2 and 10
    /// items, each item of the small one has a chance of 1 in 4, each of the large one 1 in 20.
    /// </summary>
    public VimoDressItemHolder? GetRandomItemHolder() => CategoryHolderDic.Count == 0 ? null : VimoData.GetRandomItem(CategoryHolderDic.GetAt(Chance.Index(CategoryHolderDic.Count)).Value.itemHolders);
    /// <summary>
    /// For an unknown category the draw is handed null instead of a list.
    /// </summary>
    public VimoDressItemHolder? GetRandomItemHolder(string categoryId) => VimoData.GetRandomItem(GetCategoryHolder(categoryId)?.itemHolders);
    /// <summary>
    /// An unknown dress id draws from the common wardrobe, by way of GetRoleDressHolder.
    /// </summary>
    public VimoRoleDressItemHolder? GetRoleRandomItemHolder(string dressId, string categoryId, bool onlyOwned) => GetRoleDressHolder(dressId)?.GetRandomItemHolder(categoryId, onlyOwned);
    public VimoRoleDressItemHolder? GetRoleRandomItemHolder(string dressId, string sceneId, string categoryId, bool onlyOwned) => GetRoleDressHolder(dressId)?.GetRandomItemHolder(sceneId, categoryId, onlyOwned);
}

namespace Game;

/// <summary>What makes up a person: her bones, what she wears when nothing else is known, her wardrobe.</summary>
public sealed class VimoRoleHolder : VimoHolderBase
{
    public string boneItemId = "player";
    public List<string> basicItemIds = ["head", "body"];
    public string dressId = VimoAssetConfigHolder.Common, bodyId = VimoAssetConfigHolder.Common;
    public bool enableShadow;

    public VimoRoleDressHolder? DressHolder { get; private set; }
    public VimoRoleBodyHolder? BodyHolder { get; private set; }

    public override void LinkParent(VimoHolderBase? parent)
    {
        base.LinkParent(parent);
        if (parent is VimoAssetConfigHolder root)
        {
            DressHolder = root.GetRoleDressHolder(dressId);
            BodyHolder = root.GetRoleBodyHolder(bodyId);
        }
    }
}

/// <summary>How the bones and the parts of a body are called in its models.</summary>
public sealed class VimoRoleBodyHolder : VimoHolderBase
{
    public Dictionary<string, string> bodyBones = [], bodyRenderers = [];
}

/// <summary>A wardrobe: what one may wear, scene by scene, with prices and locks.</summary>
public sealed class VimoRoleDressHolder : VimoHolderBase
{
    public List<VimoRoleDressSceneHolder> sceneHolders = [];

    public Dictionary<string, VimoRoleDressSceneHolder> SceneHolderDic { get; private set; } = [];
    public VimoAssetConfigHolder? Root => ParentHolder as VimoAssetConfigHolder;

    public override void LinkParent(VimoHolderBase? parent)
    {
        base.LinkParent(parent);
        LinkSubHolders(sceneHolders);
        SceneHolderDic = ById(sceneHolders);
    }

    public VimoRoleDressSceneHolder? GetSceneHolder(string sceneId) => SceneHolderDic.GetValueOrDefault(sceneId);
    public List<VimoRoleDressSceneHolder> GetSceneHoldersContainCategory(string categoryId) => [.. sceneHolders.Where(scene => scene.CategoryItemHolderDic.ContainsKey(categoryId))];
    public List<VimoRoleDressSceneHolder> GetSceneHoldersContainItem(string itemId) => [.. sceneHolders.Where(scene => scene.GetItemHolder(itemId) != null)];

    // ------------------------------------------------------------------ by chance

    public VimoRoleDressItemHolder? GetRandomItemHolder(bool onlyOwned) => VimoData.GetRandomItem(sceneHolders)?.GetRandomItemHolder(onlyOwned);
    public VimoRoleDressItemHolder? GetRandomItemHolder(string categoryId, bool onlyOwned) => VimoData.GetRandomItem(GetSceneHoldersContainCategory(categoryId))?.GetRandomItemHolder(categoryId, onlyOwned);
    public VimoRoleDressItemHolder? GetRandomItemHolder(string sceneId, string categoryId, bool onlyOwned) => GetSceneHolder(sceneId)?.GetRandomItemHolder(categoryId, onlyOwned);

    /// <summary>Draws a suit: one thing of each main kind and of about half of the others, from all scenes or from these.</summary>
    public List<string> GetRandomSuitItemIds(bool onlyOwned, IEnumerable<string>? sceneIds = null, IReadOnlyCollection<string>? categoryIds = null) =>
        Ids(GetRandomSuitItemHolders(onlyOwned, sceneIds, categoryIds));

    internal static List<string> Ids(List<VimoRoleDressItemHolder> items) => items.ConvertAll(item => item.id);

    public List<VimoRoleDressItemHolder> GetRandomSuitItemHolders(bool onlyOwned, IEnumerable<string>? sceneIds = null, IReadOnlyCollection<string>? categoryIds = null)
    {
        var byCategory = new OrderedDictionary<string, List<VimoRoleDressItemHolder>>();
        foreach (var scene in (sceneIds ?? SceneHolderDic.Keys).Select(GetSceneHolder).OfType<VimoRoleDressSceneHolder>())
            foreach (var (category, items) in scene.CategoryItemHolderDic)
                if (categoryIds is not { Count: > 0 } || categoryIds.Contains(category))
                    if (!byCategory.TryAdd(category, [.. items])) byCategory[category].AddRange(items);
        return Suit(byCategory, onlyOwned);
    }

    /// <summary>Draws a suit from what one scene offers: one thing of each of these kinds. Null when there is no such scene.</summary>
    public List<VimoRoleDressItemHolder>? GetRandomSuitItemHolders(string sceneId, IEnumerable<string> categoryIds, bool onlyOwned) =>
        GetSceneHolder(sceneId)?.GetRandomSuitItemHolders(categoryIds, onlyOwned);

    // ------------------------------------------------------------------ what is hers

    /// <summary>What she still has to get, in all scenes or in one; in all kinds or in these.</summary>
    public List<VimoRoleDressItemHolder> GetUnOwnedItemHolders(bool containTempOwned, string? sceneId = null, IReadOnlyCollection<string>? categoryIds = null) =>
        GetUnOwnedItemHoldersInList([.. sceneHolders.Where(scene => sceneId == null || scene.id == sceneId)
            .SelectMany(scene => categoryIds == null ? scene.itemHolders : categoryIds.SelectMany(category => scene.GetItemHolders(category) ?? []))], containTempOwned);

    public static List<VimoRoleDressItemHolder> GetOwnedItemHoldersInList(List<VimoRoleDressItemHolder> items, bool containTempOwned)
    {
        var state = VimoRoot.GetInstance<VimoDressStateModel>();
        return items.FindAll(item => item.IsOwned(state, containTempOwned));
    }

    public static List<VimoRoleDressItemHolder> GetUnOwnedItemHoldersInList(List<VimoRoleDressItemHolder> items, bool containTempOwned)
    {
        var state = VimoRoot.GetInstance<VimoDressStateModel>();
        return items.FindAll(item => item.IsUnOwned(state, containTempOwned));
    }

    // The order decides which of two that share a part of the body is worn.
    internal List<VimoRoleDressItemHolder> Suit(OrderedDictionary<string, List<VimoRoleDressItemHolder>> byCategory, bool onlyOwned)
    {
        var chosen = Root!.GetRandomSuitCategoryIds(byCategory.Keys);
        var order = new VimoRandomIdGenerator(chosen.Count);
        return [.. chosen.Select(_ => VimoRoleDressSceneHolder.Pick(byCategory[chosen[order.RandomId]], onlyOwned)).OfType<VimoRoleDressItemHolder>()];
    }
}

/// <summary>The part of a wardrobe that belongs to one scene.</summary>
public sealed class VimoRoleDressSceneHolder : VimoHolderBase
{
    public List<VimoRoleDressItemHolder> itemHolders = [];

    public OrderedDictionary<string, List<VimoRoleDressItemHolder>> CategoryItemHolderDic { get; private set; } = [];

    public override void LinkParent(VimoHolderBase? parent)
    {
        base.LinkParent(parent);
        LinkSubHolders(itemHolders);
        CategoryItemHolderDic = [];
        foreach (var item in itemHolders)
        {
            if ((parent as VimoRoleDressHolder)?.Root?.ItemHolderDic.GetValueOrDefault(item.id) is not { Category: { } category } thing) continue;
            item.LinkedDressItemHolder = thing;
            thing.LinkedRoleDressItemHolders.Add(item);
            if (!CategoryItemHolderDic.TryAdd(category.id, [item])) CategoryItemHolderDic[category.id].Add(item);
        }
    }

    public List<VimoRoleDressItemHolder>? GetItemHolders(string categoryId) => CategoryItemHolderDic.GetValueOrDefault(categoryId);
    public VimoRoleDressItemHolder? GetItemHolder(string itemId) => CategoryItemHolderDic.Values.SelectMany(items => items).FirstOrDefault(item => item.id == itemId);
    public VimoRoleDressItemHolder? GetItemHolder(string categoryId, string itemId) => GetItemHolders(categoryId)?.Find(item => item.id == itemId);

    public VimoRoleDressItemHolder? GetRandomItemHolder(bool onlyOwned) => Pick(itemHolders, onlyOwned);
    public VimoRoleDressItemHolder? GetRandomItemHolder(string categoryId, bool onlyOwned) => Pick(GetItemHolders(categoryId), onlyOwned);
    public List<VimoRoleDressItemHolder> GetRandomSuitItemHolders(bool onlyOwned) => ((VimoRoleDressHolder)ParentHolder!).Suit(CategoryItemHolderDic, onlyOwned);
    public List<string> GetRandomSuitItemIds(bool onlyOwned) => VimoRoleDressHolder.Ids(GetRandomSuitItemHolders(onlyOwned));

    /// <summary>Draws a suit: one thing of each of these kinds, in this order.</summary>
    public List<VimoRoleDressItemHolder> GetRandomSuitItemHolders(IEnumerable<string> categoryIds, bool onlyOwned) =>
        [.. categoryIds.Select(category => GetRandomItemHolder(category, onlyOwned)).OfType<VimoRoleDressItemHolder>()];

    internal static VimoRoleDressItemHolder? Pick(List<VimoRoleDressItemHolder>? items, bool onlyOwned) =>
        VimoData.GetRandomItem(onlyOwned && items != null ? VimoRoleDressHolder.GetOwnedItemHoldersInList(items, containTempOwned: true) : items);
}

/// <summary>A thing of a wardrobe, with its price and its lock.</summary>
public sealed class VimoRoleDressItemHolder : VimoHolderBase
{
    public int price;
    public VimoLockType lockType;

    public VimoDressItemHolder? LinkedDressItemHolder { get; internal set; }

    public bool IsOwned(IVimoLockStateModel state, bool containTempOwned) => price <= 0 || state.IsItemPurchased(id) || containTempOwned && state.IsTempUnlocked(id);

    /// <summary>Whether she still has to get it. Not the opposite of `IsOwned`: what costs nothing but is locked counts as both.</summary>
    public bool IsUnOwned(IVimoLockStateModel state, bool containTempOwned) =>
        !(lockType == VimoLockType.Non && price <= 0 || state.IsItemPurchased(id) || !containTempOwned && state.IsTempUnlocked(id));
}

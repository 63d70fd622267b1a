/*
 * Describes what can be bought or won, and looks it up. Items, groups, categories and collectibles
 * are each a data class with a model over its _configs. ItemGroupConfigModel joins them: a group
 * holds only item ids, which it resolves through the catalogue for a pack's price and compares
 * with the inventory's items in use for an upgrade chain. GetItem and GetGroup give a clone or
 * null, while lookups through GetConfig expect an id that exists.
 */
namespace Quorvel;

/// <summary>
/// ToGameElement turns on this. Currency with itemTypeKey "hard" and quantity 50 gives 50 hard;
/// PackCost gives 0 soft, so a price entry adds nothing to what is bought; Item and Reward give the
/// item itself by its id.
/// </summary>
public enum ItemType { Item, Currency, Reward, PackCost }

/// <summary>Something that can be bought or won.</summary>
public sealed class ItemConfigData : IConfigData
{
    public string id = "", name = "";
    public int quantity = 1;
    public string category = "";
    public int index = 1;
    public string currencyKey = "";
    public ItemType itemType;
    public string itemTypeKey = "";
    public List<GameElementData> costs = [], alternativeCosts = [], restrictions = [];
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];
    public string GetTableName() => "item_config";
    public string GetId() => id;

    public string ToLogString() => $"""
        ItemConfigData: Id: {id}, Name: {name}, Quantity: {quantity}, Category: {category}, Index: {index}
        	CurrencyKey: {currencyKey}, ItemType: {itemType}, ItemTypeKey: {itemTypeKey}
        	Costs: {costs.ArrayString()}, AlternativeCosts: {alternativeCosts.ArrayString()}, Restrictions: {restrictions.ArrayString()}
        	Assets: {assets.ArrayString()}, Properties: {properties.ArrayString()}
        """;
}

public enum ItemGroupConfigType { Pack, Upgrades }

/// <summary>Items that are sold together, or one after the other.</summary>
public sealed class ItemGroupConfigData : IConfigData
{
    public string id = "", name = "", category = "";
    public int index = 1;
    public ItemGroupConfigType type;
    /// <summary>
    /// Ids of catalogue items. In a chain their order counts, as the next step is the one after.
    /// </summary>
    public List<string> items = [];
    public List<GameElementData> restrictions = [];
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];
    public string GetTableName() => "item_group_config";
    public string GetId() => id;

    public string ToLogString() => $"""
        ItemGroupConfigData: Id: {id}, Name: {name},  Category: {category}, Index: {index}
        	Type: {type},
        	Restrictions: {restrictions.ArrayString()},
        	ItemIds: {items.ArrayString()}
        	Assets: {assets.ArrayString()},
        	Properties: {properties.ArrayString()}
        """;
}

public sealed class CategoryConfigData : IConfigData
{
    /// <summary>
    /// May be null, and GetId then gives an empty text.
    /// </summary>
    public string? id, name;
    public List<GameElementData> restrictions = [];
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];
    public int index;
    public string GetTableName() => "category_config";
    public string GetId() => id ?? "";

    public string ToLogString() => $"""
        CategoryConfigData: Id: {id}, Name: {name}, 
        	Index: {index}
        	Restrictions: {restrictions.ArrayString()},
        	Assets: {assets.ArrayString()},
        	Properties: {properties.ArrayString()}
        """;
}

public sealed class CollectibleConfigData : IConfigData
{
    public string? id, name;
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];
    public string GetTableName() => "collectible_config";
    public string GetId() => id ?? "";
    public string ToLogString() => $"CollectibleConfigData: Id:{id}, Name: {name}, Assets: {assets.ArrayString()}, Properties:{properties.ArrayString()}";
}

/// <summary>The catalogue: everything that can be bought or won. Asking for a part of an item that doesn't exist throws.</summary>
public sealed partial class ItemConfigModel : ConfigModel<ItemConfigData>
{
    /// <summary>
    /// A clone, so setting a field on it leaves the catalogue as it is; null for an unknown id.
    /// </summary>
    public ItemConfigData? GetItem(string itemId) => _configs.Find(item => item.id == itemId)?.Clone();
    /// <summary>
    /// The list is new but holds the catalogue's own entries, not clones. Items with the same index
    /// keep their order from _configs.
    /// </summary>
    public List<ItemConfigData> GetAllItems() => [.. _configs.OrderBy(item => item.index)];

    public bool HasAnyCosts(ItemConfigData item) => item.costs.Count > 0 || item.alternativeCosts.Count > 0;

    /// <summary>What she gets when she buys the item.</summary>
    public GameElementData ToGameElement(ItemConfigData item) => item.itemType switch
    {
        ItemType.Currency => new(GameElementType.Currency, item.itemTypeKey, item.quantity),
        // Only carries the price of other items.
        ItemType.PackCost => GameElementData.CreateCurrency(CurrenciesType.soft, 0),
        _ => GameElementData.CreateItem(item.id, item.quantity)
    };
}

public sealed partial class ItemGroupConfigModel(ItemConfigModel catalogue, InventoryStateModel inventory) : ConfigModel<ItemGroupConfigData>
{
    public ItemGroupConfigData? GetGroup(string groupId) => _configs.Find(group => group.id == groupId)?.Clone();

    /// <summary>The item in a pack that carries the price of all.</summary>
    public ItemConfigData? GetPackCost(string groupId)
    {
        var group = GetConfig(groupId);
        // Only packs carry a price entry. For another type the error is logged and the caller gets
        // null, so it must check.
        if (group.type != ItemGroupConfigType.Pack)
        {
            Log.Error($"Attempted to get cost for an item group type that is not a pack: {group.type}");
            return null;
        }
        // Ids that the catalogue doesn't know come back as null and are passed over. Select is
        // lazy, so the search stops at the first price entry and a later one is ignored.
        var price = group.items.Select(catalogue.GetItem).FirstOrDefault(item => item?.itemType == ItemType.PackCost);
        if (price == null) Log.Error($"Cannot find a pack cost item for item group with id {groupId}");
        return price;
    }

    /// <summary>The step of a chain that she uses; empty when there is none.</summary>
    public string GetUsedItemId(ItemGroupConfigData group) =>
        IsChain(group) ? inventory.GetItemsInUse().Find(item => group.items.Contains(item.itemConfigId))?.itemConfigId ?? "" : "";

    /// <summary>The step after that one; null after the last.</summary>
    public string? GetNextUpgradeItemId(string itemId, string groupId)
    {
        var group = GetConfig(groupId);
        // With the steps a, b, c: a gives b, and c gives null because nothing follows it. An id
        // that isn't in the chain gives null too, since every step is skipped. A group that isn't
        // a chain gives an empty text instead, so null and empty mean different things.
        return IsChain(group) ? group.items.SkipWhile(step => step != itemId).ElementAtOrDefault(1) : "";
    }

    /// <summary>
    /// Logs the error itself, so both callers only have to return an empty text.
    /// </summary>
    static bool IsChain(ItemGroupConfigData group)
    {
        if (group.type == ItemGroupConfigType.Upgrades) return true;
        Log.Error($"Attempted to get next item upgrade for an item group of type: {group.type}");
        return false;
    }
}

public sealed class CategoryConfigModel : ConfigModel<CategoryConfigData>
{
    public string? GetName(string categoryId) => GetConfig(categoryId).name;
    public int GetIndex(string categoryId) => GetConfig(categoryId).index;
    public List<GameElementData> GetRestrictions(string categoryId) => GetConfig(categoryId).restrictions;
    public List<AssetData> GetAssets(string categoryId) => GetConfig(categoryId).assets;
    public List<CategoryConfigData> GetAllCategories() => [.. _configs.OrderBy(category => category.index)];
}

public sealed class CollectibleConfigModel : ConfigModel<CollectibleConfigData>
{
    public string? GetName(string collectibleId) => GetConfig(collectibleId).name;
    public List<AssetData> GetAssets(string collectibleId) => GetConfig(collectibleId).assets;
    public List<GenericPropertyData> GetProperies(string collectibleId) => GetConfig(collectibleId).properties;
    /// <summary>
    /// Ordinal comparison goes by character code, so the order is the same under every culture: "B"
    /// comes before "a", and a null id comes first.
    /// </summary>
    public List<CollectibleConfigData> GetAllCollectible() => [.. _configs.OrderBy(collectible => collectible.id, StringComparer.Ordinal)];
}

public sealed class RewardItemBoughtSignal : Signal<ItemConfigData>;
public sealed class CollectGameElementsSignal : Signal<List<GameElementData>>;
public sealed class RestrictionsNotMetSignal : Signal<List<GameElementData>>;

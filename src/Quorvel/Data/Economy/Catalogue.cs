namespace Quorvel;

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
public sealed class ItemConfigModel : ConfigModel<ItemConfigData>
{
    public ItemConfigData? GetItem(string itemId) => _configs.Find(item => item.id == itemId)?.Clone();
    public List<ItemConfigData> GetAllItems() => [.. _configs.OrderBy(item => item.index)];
    public List<ItemConfigData> GetItemsByCategory(Enum category) => [.. GetAllItems().Where(item => item.category == category.ToString())];

    public string GetName(string itemId) => GetConfig(itemId).name;
    public int GetQuantity(string itemId) => GetConfig(itemId).quantity;
    public string GetCategory(string itemId) => GetConfig(itemId).category;
    public int GetIndex(string itemId) => GetConfig(itemId).index;
    public string GetCurrencyKey(string itemId) => GetConfig(itemId).currencyKey;
    public ItemType GetItemType(string itemId) => GetConfig(itemId).itemType;
    public string GetItemTypeKey(string itemId) => GetConfig(itemId).itemTypeKey;
    public List<GameElementData> GetCosts(string itemId) => GetConfig(itemId).costs;
    public List<GameElementData> GetAlternativeCosts(string itemId) => GetConfig(itemId).alternativeCosts;
    public List<GameElementData> GetRestrictions(string itemId) => GetConfig(itemId).restrictions;
    public List<GenericPropertyData> GetProperties(string itemId) => GetConfig(itemId).properties;
    public List<AssetData> GetAssets(string itemId) => GetConfig(itemId).assets;
    public List<AssetData> GetAssets(string itemId, AssetType assetType) => GetAssets(itemId).FindAll(asset => asset.assetType == assetType);
    public AssetData? GetAsset(string itemId, string assetId) => GetAssets(itemId).Find(asset => asset.id == assetId);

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

public sealed class ItemGroupConfigModel(ItemConfigModel catalogue, InventoryStateModel inventory) : ConfigModel<ItemGroupConfigData>
{
    public ItemGroupConfigData? GetGroup(string groupId) => _configs.Find(group => group.id == groupId)?.Clone();
    public ItemGroupConfigData? GetGroupByName(string name) => _configs.Find(group => group.name == name)?.Clone();
    public ItemGroupConfigData? GetGroupByCategory(Enum category) => _configs.Find(group => group.category == category.ToString());
    public List<ItemGroupConfigData> GetAllGroups() => [.. _configs.OrderBy(group => group.index)];

    public int GetIndex(string groupId) => GetConfig(groupId).index;
    public ItemGroupConfigType GetItemGroupType(string groupId) => GetConfig(groupId).type;
    public List<string> GetItemIds(string groupId) => GetConfig(groupId).items;
    public List<GameElementData> GetRestrictions(string groupId) => GetConfig(groupId).restrictions;
    public List<AssetData> GetAssets(string groupId) => GetConfig(groupId).assets;

    /// <summary>The item in a pack that carries the price of all.</summary>
    public ItemConfigData? GetPackCost(string groupId)
    {
        var group = GetConfig(groupId);
        if (group.type != ItemGroupConfigType.Pack)
        {
            Log.Error($"Attempted to get cost for an item group type that is not a pack: {group.type}");
            return null;
        }
        var price = group.items.Select(catalogue.GetItem).FirstOrDefault(item => item?.itemType == ItemType.PackCost);
        if (price == null) Log.Error($"Cannot find a pack cost item for item group with id {groupId}");
        return price;
    }

    public string GetUsedItemId(string groupId) => GetUsedItemId(GetConfig(groupId));

    /// <summary>The step of a chain that she uses; empty when there is none.</summary>
    public string GetUsedItemId(ItemGroupConfigData group) =>
        IsChain(group) ? inventory.GetItemsInUse().Find(item => group.items.Contains(item.itemConfigId))?.itemConfigId ?? "" : "";

    /// <summary>The step after that one; null after the last.</summary>
    public string? GetNextUpgradeItemId(string itemId, string groupId)
    {
        var group = GetConfig(groupId);
        return IsChain(group) ? group.items.SkipWhile(step => step != itemId).ElementAtOrDefault(1) : "";
    }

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
    public List<CollectibleConfigData> GetAllCollectible() => [.. _configs.OrderBy(collectible => collectible.id, StringComparer.Ordinal)];
}

public sealed class RewardItemBoughtSignal : Signal<ItemConfigData>;
public sealed class CollectGameElementsSignal : Signal<List<GameElementData>>;
public sealed class RestrictionsNotMetSignal : Signal<List<GameElementData>>;

/*
 * Describes what can be bought or won: items, groups of items, categories and collectibles, each a
 * plain record with an id and the name of its table. The models hold these records, and
 * ItemConfigModel adds lookups by id and by category. Its ToGameElement turns an item into what
 * the player receives, chosen by the item's type.
 */
namespace Quorvel;

/// <summary>
/// Decides what ToGameElement gives: Currency becomes an amount of that currency, PackCost becomes
/// zero soft currency, and both Item and Reward fall to the default, which gives the item itself by
/// its id.
/// </summary>
public enum ItemType { Item, Currency, Reward, PackCost }

/// Something that can be bought or won.
public sealed class ItemConfigData : IConfigData
{
    public string id = "", name = "";
    public int quantity = 1;
    public string category = "";
    public int index = 1;
    public string currencyKey = "";
    public ItemType itemType;
    /// <summary>
    /// For a Currency item this is the key of the currency she gets: with "hard" here and a
    /// quantity of 50, ToGameElement gives 50 of "hard". The item's own id plays no part then.
    /// </summary>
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

/// Items that are sold together, or one after the other.
public sealed class ItemGroupConfigData : IConfigData
{
    public string id = "", name = "", category = "";
    public int index = 1;
    public ItemGroupConfigType type;
    /// <summary>
    /// Ids of items, not the items themselves; look them up with ItemConfigModel.GetItem, which
    /// gives null for an unknown one.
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
    public string? id, name;
    public List<GameElementData> restrictions = [];
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];
    public int index;
    public string GetTableName() => "category_config";
    /// <summary>
    /// The id may be null here, unlike an item's, so a missing one is answered as an empty string.
    /// </summary>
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

public sealed class ItemConfigModel : ConfigModel<ItemConfigData>
{
    /// <summary>
    /// Hands out a clone, or null when no item has that id. With a duplicate id the first in the
    /// list wins.
    /// </summary>
    public ItemConfigData? GetItem(string itemId) => _configs.Find(item => item.id == itemId)?.Clone();
    /// <summary>
    /// The list is new, but its items are the model's own and not clones as in GetItem: changing
    /// one changes the catalogue. Items with equal index keep their stored order.
    /// </summary>
    public List<ItemConfigData> GetAllItems() => [.. _configs.OrderBy(item => item.index)];
    /// <summary>
    /// Compares with the name of the enum member, upper and lower case included, so renaming a
    /// member loses its items. The order by index is kept.
    /// </summary>
    public List<ItemConfigData> GetItemsByCategory(Enum category) => [.. GetAllItems().Where(item => item.category == category.ToString())];

    /// What she gets with it.
    public GameElementData ToGameElement(ItemConfigData item) => item.itemType switch
    {
        ItemType.Currency => new(GameElementType.Currency, item.itemTypeKey, item.quantity),
        // Only carries the price of other items.
        ItemType.PackCost => GameElementData.CreateCurrency(CurrenciesType.soft, 0),
        _ => GameElementData.CreateItem(item.id, item.quantity)
    };
}

public sealed class ItemGroupConfigModel : ConfigModel<ItemGroupConfigData>;
public sealed class CategoryConfigModel : ConfigModel<CategoryConfigData>;
public sealed class CollectibleConfigModel : ConfigModel<CollectibleConfigData>;

public sealed class RewardItemBoughtSignal : Signal<ItemConfigData>;
public sealed class CollectGameElementsSignal : Signal<List<GameElementData>>;
public sealed class RestrictionsNotMetSignal : Signal<List<GameElementData>>;

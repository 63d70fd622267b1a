namespace Quorvel;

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
    public string itemTypeKey = "";
    public List<GameElementData> costs = [], alternativeCosts = [], restrictions = [];
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];
    public string GetTableName() => "item_config";
    public string GetId() => id;
}

public enum ItemGroupConfigType { Pack, Upgrades }

/// Items that are sold together, or one after the other.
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
}

public sealed class CategoryConfigData : IConfigData
{
    public string id = "", name = "";
    public List<GameElementData> restrictions = [];
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];
    public int index;
    public string GetTableName() => "category_config";
    public string GetId() => id;
}

public sealed class CollectibleConfigData : IConfigData
{
    public string id = "", name = "";
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];
    public string GetTableName() => "collectible_config";
    public string GetId() => id;
}

public sealed class ItemConfigModel : ConfigModel<ItemConfigData>;
public sealed class ItemGroupConfigModel : ConfigModel<ItemGroupConfigData>;
public sealed class CategoryConfigModel : ConfigModel<CategoryConfigData>;
public sealed class CollectibleConfigModel : ConfigModel<CollectibleConfigData>;

public sealed class RewardItemBoughtSignal : Signal<ItemConfigData>;
public sealed class CollectGameElementsSignal : Signal<List<GameElementData>>;
public sealed class RestrictionsNotMetSignal : Signal<List<GameElementData>>;

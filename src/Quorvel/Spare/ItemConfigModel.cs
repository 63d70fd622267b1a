/*
 * Answers questions about one item by its id: GetConfig finds the item and each getter picks one
 * field from it. Only the category query walks the whole item list.
 */
namespace Quorvel;

public sealed partial class ItemConfigModel
{
    /// <summary>
    /// Matches the enum member's name as text, case included, so a configured category has to be
    /// spelled like the member.
    /// </summary>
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
    /// <summary>
    /// Filters into a new list, empty when no asset has the type; GetAsset instead gives the first
    /// with the id, or null.
    /// </summary>
    public List<AssetData> GetAssets(string itemId, AssetType assetType) => GetAssets(itemId).FindAll(asset => asset.assetType == assetType);
    public AssetData? GetAsset(string itemId, string assetId) => GetAssets(itemId).Find(asset => asset.id == assetId);
}

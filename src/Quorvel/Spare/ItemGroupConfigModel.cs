/*
 * Looks up item groups by id through GetConfig, or by name and category straight from the stored
 * list, where the first match wins and null means none.
 */
namespace Quorvel;

public sealed partial class ItemGroupConfigModel
{
    /// <summary>
    /// The caller gets a clone here, whereas GetGroupByCategory hands out the stored group itself.
    /// </summary>
    public ItemGroupConfigData? GetGroupByName(string name) => _configs.Find(group => group.name == name)?.Clone();
    public ItemGroupConfigData? GetGroupByCategory(Enum category) => _configs.Find(group => group.category == category.ToString());
    /// <summary>
    /// Sorts into a new list, so the stored order stays.
    /// </summary>
    public List<ItemGroupConfigData> GetAllGroups() => [.. _configs.OrderBy(group => group.index)];

    public int GetIndex(string groupId) => GetConfig(groupId).index;
    public ItemGroupConfigType GetItemGroupType(string groupId) => GetConfig(groupId).type;
    public List<string> GetItemIds(string groupId) => GetConfig(groupId).items;
    public List<GameElementData> GetRestrictions(string groupId) => GetConfig(groupId).restrictions;
    public List<AssetData> GetAssets(string groupId) => GetConfig(groupId).assets;

    public string GetUsedItemId(string groupId) => GetUsedItemId(GetConfig(groupId));
}

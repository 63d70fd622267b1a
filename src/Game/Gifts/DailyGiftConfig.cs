using System.Text.Json.Serialization;

namespace Game;

/// A gift: the style is its salon, the category a tab there, the index its place on the shelf.
public sealed class XKRDailyGiftItemData
{
    public string Style = "", Category = "";
    public int Index;

    [JsonIgnore] public XKRDailyGiftStyleData? InStyleData;
    [JsonIgnore] public XKRDailyGiftCategoryData? InCategoryData;

    public override string ToString() => $"Style: {Style}, Category: {Category}, Index: {Index}";
}

/// A tab of a salon in which gifts can lie, and the template for their picture.
public sealed class XKRDailyGiftCategoryData
{
    public string Name = "", ItemPrefabPath = "";

    /// Which tab of the salon it is; every salon counts them in its own way.
    public int Id;
}

/// A salon from which gifts come, with its tabs.
public sealed class XKRDailyGiftStyleData
{
    public string Name = "";
    public VimoSceneID Id;
    public List<XKRDailyGiftCategoryData> CategoryDatas = [];

    public XKRDailyGiftCategoryData? GetCategoryData(string name) => CategoryDatas.Find(category => category.Name == name);
}

/// What she is given, day after day.
public sealed class XKRDailyGiftConfigData
{
    public List<XKRDailyGiftStyleData> StyleDatas = [];
    public List<XKRDailyGiftItemData> ItemDatas = [];

    public void LinkItems()
    {
        foreach (var item in ItemDatas)
        {
            item.InStyleData = StyleDatas.Find(style => style.Name == item.Style);
            item.InCategoryData = item.InStyleData?.GetCategoryData(item.Category);
            if (item.InStyleData == null) Log.Error($"NOT found style in item [{item}]");
            else if (item.InCategoryData == null) Log.Error($"NOT found category in item [{item}]");
        }
    }
}

using System.Text.Json.Serialization;

namespace Game;

/// <summary>A gift: the style is its salon, the category a tab there, the index its place on the shelf.</summary>
public sealed class XKRDailyGiftItemData
{
    public string Style = "", Category = "";
    public int Index;

    [JsonIgnore] public XKRDailyGiftStyleData? InStyleData;
    [JsonIgnore] public XKRDailyGiftCategoryData? InCategoryData;

    public override string ToString() => $"Style: {Style}, Category: {Category}, Index: {Index}";
}

/// <summary>A tab of a salon in which gifts can lie, and the template for their picture.</summary>
public sealed class XKRDailyGiftCategoryData
{
    public string Name = "", ItemPrefabPath = "";

    /// <summary>Which tab of the salon it is; every salon counts them in its own way.</summary>
    public int Id;
}

/// <summary>A salon from which gifts come, with its tabs.</summary>
public sealed class XKRDailyGiftStyleData
{
    public string Name = "";
    public VimoSceneID Id;
    public List<XKRDailyGiftCategoryData> CategoryDatas = [];

    public XKRDailyGiftCategoryData? GetCategoryData(string name) => CategoryDatas.Find(category => category.Name == name);
}

/// <summary>What she is given, day after day.</summary>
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

using Game;
using Studio.Wardrobe;
using static Game.HairsalonCategory;
using static Game.NailCategory;
using static Game.VimoMakeupCategory;

namespace Studio.Data;

/// <summary>Four weeks of gifts. Each is an outfit that goes together, from small to large, and its dress comes last, in a box. All of
/// them are things that she could otherwise only have for a video, and none is one with which a girl was born.</summary>
static class DailyGifts
{
    /// <summary>How a gift is shown: as one picture, or as a pair for what is painted or cut, the thing and the tool it comes with.</summary>
    const string Thing = "DailySignIn/item/Thing", Tool = "DailySignIn/item/Tool";

    static readonly (VimoSceneID Salon, string Category, string Icon)[] tabs =
    [
        (VimoSceneID.Dressup,   "dress",            Thing),
        (VimoSceneID.Dressup,   "sock",             Thing),
        (VimoSceneID.Dressup,   "top",              Thing),
        (VimoSceneID.Makeup,    nameof(Grease),     Thing),
        (VimoSceneID.Makeup,    nameof(Eyeline),    Thing),
        (VimoSceneID.Makeup,    nameof(Cheek),      Tool),
        (VimoSceneID.Hairsalon, nameof(HairDress),  Tool),
        (VimoSceneID.Hairsalon, nameof(HairColor),  Tool),
        (VimoSceneID.NailSalon, nameof(Sticker),    Tool),
        (VimoSceneID.NailSalon, nameof(Rhinestone), Thing),
        (VimoSceneID.NailSalon, nameof(Ring),       Thing),
    ];

    /// <summary>The gifts day by day, seven to a week, under the names of their models and pictures on the shelves.</summary>
    static readonly string[] days =
    [
        // Strawberries.
        "shoes_003_001", "cheek_002", "sticker_002", "tshirt_001_001", "hair_007_001", "jacket_006_001", "dress_006_001",

        // The sky at night.
        "socks_003_001", "eyeline_008", "rhinestones_011", "jacket_003_001", "hair_color_012", "jacket_009_001", "leotards_003_001",

        // The rainbow.
        "socks_006_001", "grease_002", "sticker_011", "tshirt_007_001", "hair_color_015", "tshirt_004_001", "leotards_009_001",

        // Out and away.
        "shoes_006_001", "eyeline_002", "ring_002", "leotards_006_001", "hair_color_008", "leotards_012_001", "dress_003_001",
    ];

    [Makes("days/gifts")]
    static void Make(Output to)
    {
        var table = new XKRDailyGiftConfigData();
        foreach (var salon in tabs.GroupBy(tab => tab.Salon))
            table.StyleDatas.Add(new()
            {
                Name = salon.Key.ToString(),
                Id = salon.Key,
                CategoryDatas = [.. salon.Select(tab => new XKRDailyGiftCategoryData { Name = tab.Category, Id = NumberOf(tab.Salon, tab.Category), ItemPrefabPath = tab.Icon })],
            });
        var shelves = tabs.Select(tab => (tab.Salon, tab.Category, Things: OnShelf(tab.Salon, tab.Category))).ToList();
        foreach (var gift in days)
        {
            var shelf = shelves.Find(shelf => shelf.Things.Contains(gift));
            if (shelf.Things == null) throw new KeyNotFoundException($"No shelf has a {gift}.");
            table.ItemDatas.Add(new() { Style = shelf.Salon.ToString(), Category = shelf.Category, Index = shelf.Things.IndexOf(gift) });
        }
        to.Text("xkr/daily_gift_config.json", RecordJson.To(table, pretty: true) + "\n");
    }

    static int NumberOf(VimoSceneID salon, string category) => salon switch
    {
        VimoSceneID.Dressup => Array.IndexOf(VimoDressupUIControl.GetCategoryList(), category),
        VimoSceneID.Makeup => new GameMakeupFaceData().GetCategoryList().ToList().FindIndex(tab => tab.Category.ToString() == category),
        VimoSceneID.Hairsalon => (int)Enum.Parse<HairsalonCategory>(category),
        _ => NailCategoryExtensions.GetCategoryList().IndexOf(Enum.Parse<NailCategory>(category)),
    };

    /// <summary>The game finds a gift by its place on the shelf.</summary>
    static List<string> OnShelf(VimoSceneID salon, string category)
    {
        switch (salon)
        {
            case VimoSceneID.Dressup:
                var rail = new VimoRoleDressSceneHolder();
                rail.CategoryItemHolderDic[category] = [.. WardrobeRoom.Kinds.First(kind => kind.Id == category).Items.Where(item => !item.Hidden).Select(item => new VimoRoleDressItemHolder { id = item.Id })];
                return [.. VimoDressupUIControl.GetItemList(rail, category).Select(item => item.id)];
            case VimoSceneID.Makeup:
                return [.. new GameMakeupFaceData().GetItemList(Enum.Parse<VimoMakeupCategory>(category))!.Select(item => Path.GetFileName(item.m_IconPaths[0]))];
            case VimoSceneID.Hairsalon when category == nameof(HairColor):
                return [.. HairSalonData.Colors.Select(color => $"hair_color_{color:D3}")];
            case VimoSceneID.Hairsalon:
                return [.. Enumerable.Range(HairSalonData.FirstCut, HairSalonData.LastCut - HairSalonData.FirstCut + 1).Select(HairSalonData.CutId)];
            default:
                var tab = Enum.Parse<NailCategory>(category);
                return [.. tab.GetNumbers().Select(number => Path.GetFileName(tab.GetItemSpritePath(number)))];
        }
    }
}

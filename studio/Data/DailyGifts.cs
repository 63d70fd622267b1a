using Game;
using static Game.HairsalonCategory;
using static Game.NailCategory;
using static Game.VimoMakeupCategory;

namespace Studio.Data;

/// Four weeks of gifts. Each is an outfit that goes together, from small to large, and its dress comes last, in a box. All of
/// them are things that she could otherwise only have for a video.
static class DailyGifts
{
    /// A pair of pictures for what is painted: the color, and the tool it comes with.
    const string Thing = "DailySignIn/item/Thing", Tool = "DailySignIn/item/Tool";

    static readonly (VimoSceneID Salon, string Category, string Icon)[] tabs =
    [
        (VimoSceneID.Dressup,   "dress",            Thing),
        (VimoSceneID.Dressup,   "sock",             Thing),
        (VimoSceneID.Dressup,   "top",              Thing),
        (VimoSceneID.Makeup,    nameof(Grease),     Thing),
        (VimoSceneID.Makeup,    nameof(Eyeline),    Thing),
        (VimoSceneID.Makeup,    nameof(Cheek),      Tool),
        (VimoSceneID.Hairsalon, nameof(HairDress),  Thing),
        (VimoSceneID.Hairsalon, nameof(HairColor),  Tool),
        (VimoSceneID.NailSalon, nameof(Sticker),    Thing),
        (VimoSceneID.NailSalon, nameof(Rhinestone), Thing),
        (VimoSceneID.NailSalon, nameof(Ring),       Thing),
    ];

    static readonly (string Category, int Place, string What)[] days =
    [
        // Strawberries.
        ("sock",             8,  "pink slippers"),
        (nameof(Cheek),      1,  "a heart on her cheek"),
        (nameof(Sticker),    1,  "strawberries on her nails"),
        ("top",              11, "a shirt with a star"),
        (nameof(HairDress),  2,  "two plaits"),
        ("top",              5,  "a jacket full of berries"),
        ("dress",            20, "the checked dress"),

        // The sky at night.
        ("sock",             2,  "violet stripes"),
        (nameof(Eyeline),    7,  "a violet pencil"),
        (nameof(Rhinestone), 10, "a glittering night on her nails"),
        ("top",              2,  "a jacket with a star"),
        (nameof(HairColor),  13, "violet hair"),
        ("top",              8,  "a jacket with lightning"),
        ("dress",            2,  "the leotard of sparks"),

        // The rainbow.
        ("sock",             5,  "warm legs"),
        (nameof(Grease),     1,  "lightning on her cheek"),
        (nameof(Sticker),    10, "ice cream on her nails"),
        ("top",              17, "a shirt with a cone"),
        (nameof(HairDress),  5,  "two buns"),
        ("top",              14, "the rainbow shirt"),
        ("dress",            8,  "the sunny leotard"),

        // Out and away.
        ("sock",             11, "boots"),
        (nameof(Eyeline),    1,  "a blue pencil"),
        (nameof(Ring),       1,  "a ring with a blue stone"),
        ("dress",            5,  "a leotard full of flowers"),
        (nameof(HairColor),  10, "hair like the sea"),
        ("dress",            11, "the green leotard"),
        ("dress",            17, "the dress with dots"),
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
        foreach (var (category, place, _) in days)
            table.ItemDatas.Add(new() { Style = Array.Find(tabs, tab => tab.Category == category).Salon.ToString(), Category = category, Index = place });
        to.Text("xkr/daily_gift_config.json", RecordJson.To(table, pretty: true) + "\n");
    }

    static int NumberOf(VimoSceneID salon, string category) => salon switch
    {
        VimoSceneID.Dressup => Array.IndexOf(VimoDressupUIControl.Categories, category),
        VimoSceneID.Makeup => new GameMakeupFaceData().GetCategoryList().ToList().FindIndex(tab => tab.Category.ToString() == category),
        VimoSceneID.Hairsalon => (int)Enum.Parse<HairsalonCategory>(category),
        _ => NailCategoryExtensions.GetCategoryList().IndexOf(Enum.Parse<NailCategory>(category)),
    };
}

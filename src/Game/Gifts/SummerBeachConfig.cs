using System.Text.Json.Serialization;

namespace Game;

/// <summary>What a day on the beach brings: new fans, or a thing for one of the salons.</summary>
public sealed class XKRSummerBeachBounesItemData
{
    public int Count;
    public string BouneType = "Fans";

    /// <summary>The name of the thing, as the salons call it.</summary>
    public string BouneName = "";

    [JsonIgnore] public bool IsItem => BouneType == "Item";
    [JsonIgnore] public int? Cut => NumberAfter("hair_");
    [JsonIgnore] public int? HairColor => NumberAfter("hair_color_");

    int? NumberAfter(string kind) => BouneName.StartsWith(kind, StringComparison.Ordinal) && int.TryParse(BouneName.AsSpan(kind.Length), out var number) ? number : null;

    [JsonIgnore] public string IconPath => IsItem && Resources.Exists<Sprite>("icon_big/" + BouneName) ? "icon_big/" + BouneName : "";
}

/// <summary>A day of the summer and what it brings. Weeks and days count from 1.</summary>
public sealed class XKRSummerBeachBounesData
{
    public int Week, Day;
    public XKRSummerBeachBounesItemData Bounes = new();
}

/// <summary>The whole summer: eight weeks of seven days.</summary>
public sealed class XKRSummerBeachConfigData
{
    public const int DaysOfWeek = 7, Weeks = 8;

    public List<XKRSummerBeachBounesData> SummerBeachBoune = [];

    /// <summary>Read once. Without it the summer has no days, and nobody is invited.</summary>
    public static XKRSummerBeachConfigData Shipped => field ??= VimoData.LoadFromJsonResource<XKRSummerBeachConfigData>("xkr/summerbeach_event_config") ?? new();

    HashSet<string> Prizes => field ??= [.. SummerBeachBoune.Where(day => day.Bounes.IsItem).Select(day => day.Bounes.BouneName)];

    public bool IsPrize(string item) => Prizes.Contains(item);

    /// <summary>The salon in which a prize is found.</summary>
    public static VimoSceneID SalonOf(string item) =>
        item.StartsWith("hair_", StringComparison.Ordinal) ? VimoSceneID.Hairsalon
        : item.StartsWith("painting_", StringComparison.Ordinal) ? VimoSceneID.Makeup
        : VimoSceneID.Dressup;
}

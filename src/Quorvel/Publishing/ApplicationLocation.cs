/*
 * Names the moments at which something may be shown and describes what came of it. Locations are
 * interned: NameToEvent looks a name up in one static table and adds it when it is new, so two
 * locations of the same name can be compared by reference. LocationResult unpacks the attribute
 * bits defined in LocationMgrAttributes.
 */
namespace Quorvel;

/// <summary>A moment of the game at which something of the publisher may be shown. One name is always the same object.</summary>
public sealed class ApplicationLocation
{
    /// <summary>
    /// Must stay above the fields that call NameToEvent. Static fields are initialised in the order
    /// of the text, and the table would still be null.
    /// </summary>
    static readonly Dictionary<string, ApplicationLocation> known = [];

    public static readonly ApplicationLocation
        AppLoaded = NameToEvent("sessionStart"),
        MoreApps = NameToEvent("moreApps"),
        MoreAppsInSeries = NameToEvent("MoreAppsInSeries"),
        Terminated = NameToEvent("SessionEnded"),
        SceneStart = NameToEvent("SceneStart"),
        SceneEnd = NameToEvent("SceneEnd"),
        FocusGained = NameToEvent("FocusGained"),
        FocusLost = NameToEvent("FocusLost"),
        GameOver = NameToEvent("GameOver"),
        LevelStart = NameToEvent("LevelStart"),
        LevelEnd = NameToEvent("LevelEnd"),
        GameStart = NameToEvent("GameStart"),
        RewardedAds = NameToEvent("RewardedAds"),
        Interstitial = NameToEvent("interstitial"),
        BannerAds = NameToEvent("BannerAds"),
        SceneTransitions = NameToEvent("sceneTransitions");

    /// <summary>
    /// Private, so that NameToEvent stays the way to get one and no second object can take a known
    /// name.
    /// </summary>
    ApplicationLocation(string name) => Name = name;

    public string Name { get; }
    public override string ToString() => Name;

    /// <summary>
    /// A live view that includes names added while the game runs. Adding a new name while walking
    /// through it makes the enumeration throw.
    /// </summary>
    public static IEnumerable<ApplicationLocation> Events => known.Values;
    /// <summary>
    /// Case counts: "interstitial" gives the Interstitial object, but "Interstitial" would add a
    /// new one. A null name throws.
    /// </summary>
    public static ApplicationLocation NameToEvent(string name) => known.TryGetValue(name, out var location) ? location : known[name] = new(name);
}

/// <summary>What came of showing something there.</summary>
public readonly record struct LocationResult(ApplicationLocation location, bool sourceAssigned, bool success, bool playsMusic, string? message)
{
    /// <summary>
    /// Each bit is tested alone: 0 gives neither flag, 1 a source without music, 3 a source with
    /// music. The message stays null.
    /// </summary>
    public LocationResult(ApplicationLocation location, bool success, long attributes)
        : this(location, (attributes & LocationMgrAttributes.LOCATION_MGR_ATTR_SOURCE_EXIST) != 0, success, (attributes & LocationMgrAttributes.LOCATION_MGR_ATTR_PLAYING_MUSIC) != 0, null) { }

    public static LocationResult Failed(ApplicationLocation location, string? why = null) => new(location, false, false, false, why);
}

/// <summary>What is known of a result besides its success.</summary>
public static class LocationMgrAttributes
{
    /// <summary>
    /// Powers of two, to be combined with |. A further flag would need 4. NO_SOURCE is the lack of
    /// a bit and can't be tested with &amp;.
    /// </summary>
    public const long LOCATION_MGR_ATTR_NO_SOURCE = 0, LOCATION_MGR_ATTR_SOURCE_EXIST = 1, LOCATION_MGR_ATTR_PLAYING_MUSIC = 2;
}

/// <summary>The publisher's own names.</summary>
public static class NuboLocation
{
    /// <summary>
    /// Only sessionStart, moreApps, sceneTransitions and interstitial are spelled as in
    /// ApplicationLocation. Passing another, such as moreAppsInThisSeries, to NameToEvent adds a
    /// new location and doesn't find MoreAppsInSeries.
    /// </summary>
    public const string
        SessionStart = "sessionStart", MoreApps = "moreApps", MoreAppsInThisSeries = "moreAppsInThisSeries",
        PreLevel = "preLevel", SceneTransitions = "sceneTransitions",
        MarketingHook1 = "marketingHook1", MarketingHook2 = "marketingHook2", MarketingHook3 = "marketingHook3", MarketingHook4 = "marketingHook4", MarketingHook5 = "marketingHook5",
        PostLevel = "postLevel", ReplayLevel = "replayLevel", Interstitial = "interstitial", Retry = "retry", Fail = "fail",
        AchievementWon = "achievementWon", BackToMainMenu = "backToMainMenu", GenericLocation = "genericLocation", InScene = "inScene";
}

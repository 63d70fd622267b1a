/*
 * Names the moments of the game at which the publisher may show something, and says what came of
 * it. The constructor is private, so NameToEvent makes every instance and keeps it in one table,
 * which lets locations be compared by reference.
 */
namespace Quorvel;

/// A moment of the game at which something of the publisher may be shown. One name is always the same object.
public sealed class ApplicationLocation
{
    /// <summary>
    /// Must stay above the locations: static fields are set in the order of the text, and
    /// NameToEvent already needs the table for the first of them.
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

    ApplicationLocation(string name) => Name = name;

    public string Name { get; }
    public override string ToString() => Name;

    /// <summary>
    /// A live look at the table: a new name added during a loop over it makes the loop throw.
    /// </summary>
    public static IEnumerable<ApplicationLocation> Events => known.Values;
    /// <summary>
    /// Upper and lower case count: "interstitial" finds Interstitial, while "Interstitial" would
    /// add another location.
    /// </summary>
    public static ApplicationLocation NameToEvent(string name) => known.TryGetValue(name, out var location) ? location : known[name] = new(name);
}

/// What came of showing something there.
public readonly record struct LocationResult(ApplicationLocation location, bool sourceAssigned, bool success, bool playsMusic, string? message);

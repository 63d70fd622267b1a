namespace Quorvel;

/// <summary>Under which name a service knows an achievement of the game.</summary>
public sealed class AchievementsConfigData : IConfigData
{
    public string id = "", name = "", achievementId = "", store = "";
    public int progress;

    public string GetTableName() => "achievement_config";
    public string GetId() => id;
    public string ToLogString() => $"AchievementsConfigData: id:{id}, name:{name}, achievementId:{achievementId}, progress:{progress}, store:{store}";

    /// <summary>These rows hold on all platforms: achievements are kept on this computer, under the game's own names.</summary>
    [ShippedRows]
    static IEnumerable<IConfigData> Rows() =>
        from kind in (string[])["fitnessfreak", "hair_master", "fashionista", "makeovermagician", "choreographystar"]
        from step in (string[])["i", "ii", "iii"]
        select Row($"{kind}_{step}");

    [ShippedRows]
    static IEnumerable<IConfigData> LeagueRows() => ((string[])["risingstar", "shooting_star", "super_star"]).Select(Row);

    static IConfigData Row(string name) =>
        new AchievementsConfigData { id = name, name = "achievement_" + name, achievementId = "starleap." + name, progress = 100, store = Stores.All };
}

/// <summary>Under which name a service knows a leaderboard of the game.</summary>
public sealed class LeaderboardConfigData : IConfigData
{
    public string id = "", name = "", leaderboardId = "", store = "";

    public string GetTableName() => "leaderboard_config";
    public string GetId() => id;
    public string ToLogString() => $"LeaderboardConfigData: id:{id}, name:{name}, leaderboardId:{leaderboardId}, store:{store}";

    [ShippedRows]
    static IEnumerable<IConfigData> Rows() => [new LeaderboardConfigData { id = "fans", name = "leaderboard_flipora", leaderboardId = "starleap.fans", store = Stores.All }];
}

/// <summary>For which platforms a row of these tables holds.</summary>
static class Stores
{
    public const string All = "all", Google = "google", Others = "ios";

    /// <summary>Which rows hold here, besides those for all.</summary>
    public static string Here => OperatingSystem.IsAndroid() ? Google : Others;

    public static bool Serves(string store) => store == All || store == Here;
}

public sealed class AchievementsConfigModel : ConfigModel<AchievementsConfigData>
{
    public static string GetStoreType() => Stores.Here;

    /// <summary>The first row that fits holds. Without one the achievement is unknown there: an empty text.</summary>
    public string GetAchievementId(string achievementName) => _configs.Find(row => row.name == achievementName && Stores.Serves(row.store))?.achievementId ?? "";

    public string GetAchievementName(string achievementId) => _configs.Find(row => row.achievementId == achievementId && Stores.Serves(row.store))?.name ?? "";
}

public sealed class LeaderboardConfigModel : ConfigModel<LeaderboardConfigData>
{
    public static string GetStoreType() => Stores.Here;

    public string GetLeaderboardId(string leaderboardName) => _configs.Find(row => row.name == leaderboardName && Stores.Serves(row.store))?.leaderboardId ?? "";
}

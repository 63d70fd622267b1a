namespace Game;

/// <summary>What counts towards achievements.</summary>
public sealed class GameCenterRecordData : IStateData
{
    public List<string> fashionDesignerAchievementsList = [], makeUpAchievementsList = [], danceMovesAchievementsList = [], leagueAchievementList = [];
    public int completeGymTime, completeHairSalonTime;

    public string GetStateName() => "GameCenterRecord";
}

public sealed class GameCenterRecordModel : StateModel<GameCenterRecordData>
{
    public int CompleteGymTime { get => _data.completeGymTime; set { _data.completeGymTime = value; Save(); } }
    public int CompleteHairSalonTime { get => _data.completeHairSalonTime; set { _data.completeHairSalonTime = value; Save(); } }

    // The caller that changes a list also saves it.
    public List<string> FashionDesignerAchievementsList => _data.fashionDesignerAchievementsList;
    public List<string> MakeUpAchievementsList => _data.makeUpAchievementsList;
    public List<string> DanceMovesAchievementsList => _data.danceMovesAchievementsList;
    public List<string> LeagueAchievementList => _data.leagueAchievementList;
    internal void Keep() => Save();
}

/// <summary>Counts what she does in all rooms. An achievement is reached once a count has come to its number, and told only then.</summary>
public sealed class GameCenterData
{
    static GameCenterData? _instance;

    static GameCenterData() => Stage.Emptied += () => _instance = null;

    public static GameCenterData Instance => _instance ??= new();

    readonly GameCenterRecordModel record = VimoRoot.GetInstance<GameCenterRecordModel>();

    public void AddGymCompleteTimes() => Compare(++record.CompleteGymTime, "fitnessfreak", 2, 5, 20);
    public void SetHairMasterAchievements() => Compare(++record.CompleteHairSalonTime, "hair_master", 2, 8, 16);

    /// <summary>Counts a thing that she has put on. The last star never asks for more clothes than there are for everybody.</summary>
    public void SetFashionDesignerAchievements(string item, int clothes) => Collect(record.FashionDesignerAchievementsList, item, "fashionista", 10, 50, Math.Min(150, clothes));
    public void SetMakeUpAchievements(string item) => Collect(record.MakeUpAchievementsList, item, "makeovermagician", 10, 30, 80);
    public void SetDanceMovesAchievements(string move) => Collect(record.DanceMovesAchievementsList, move, "choreographystar", 3, 8, 14);

    /// <summary>Reports the achievement that belongs to her place among the most popular.</summary>
    public void SetLeagueAchievements(int place)
    {
        var (band, name) = place switch
        {
            < 0 or > 80 => (0, ""),
            <= 20       => (1, "super_star"),
            <= 60       => (2, "shooting_star"),
            _           => (3, "risingstar"),
        };
        if (band == 0 || record.LeagueAchievementList.Contains($"LeagueAchievements_{band}")) return;
        record.LeagueAchievementList.Add($"LeagueAchievements_{band}");
        record.Keep();
        Report(name);
    }

    /// <summary>Tells the platform's leaderboard how many fans she has.</summary>
    public void SendLeaderBoard(int fans) => VimoGcGpgsService.instance.SetLeaderboardScoreByName("leaderboard_flipora", fans);

    void Collect(List<string> known, string one, string name, params ReadOnlySpan<int> thresholds)
    {
        if (!known.Contains(one))
        {
            known.Add(one);
            record.Keep();
        }
        Compare(known.Count, name, thresholds);
    }

    /// <summary>Gives each star whose number is reached or passed. A count can have passed one unseen: on another computer, or when less was asked
    /// for from one day to the next.</summary>
    static void Compare(int count, string name, params ReadOnlySpan<int> thresholds)
    {
        for (var step = 0; step < thresholds.Length; step++)
            if (count >= thresholds[step]) Report($"{name}_{"iii"[..(step + 1)]}");
    }

    /// <summary>Whether she has that star.</summary>
    internal static bool Has(string name) => QVPSocial.ProgressOf(VimoRoot.GetInstance<AchievementsConfigModel>().GetAchievementId($"achievement_{name}")) >= 100;

    static void Report(string name)
    {
        if (Has(name)) return;
        Log.Info($"Achievement achievement_{name}");
        VimoGcGpgsService.instance.SetAchievementProgressByName($"achievement_{name}", 100);
    }
}

namespace Game;

/// <summary>The gym levels. Saved games keep these numbers; what is new comes last.</summary>
public enum GYMLevel
{
    Level_Beginner_I = 0, Level_Beginner_II, Level_Beginner_III,
    Level_Advanced_I = 3, Level_Advanced_II, Level_Advanced_III,
    Level_Pro_I = 6, Level_Pro_II, Level_Pro_III,
    Level_Champ_I = 9, Level_Champ_II, Level_Champ_III,
}

/// <summary>How far she has come. The names are those of the saved game, misspelt ones included.</summary>
public sealed class GameRecordData : KeyValueData, IStateData
{
    /// <summary>The version of the game that was started last.</summary>
    public string appVersion = "0.1.0";
    public bool IsNewUser = true, m_Update2NewPlayer = true, m_Update3NewPlayer = true;

    // What she still has to do for the first time.
    public bool firstChooseCharater = true, firstChooseCountry = true;
    public string firstEnterScenes = "", finishedPhotoGestureTips = "";
    public int flowStep;

    public string countryName = "USA", countryIconName = "";

    // Contests, and the stars that lead to the next one.
    public int showCompleteTimes, currentStar, maxStar = 1;
    public string contestLastType = "";
    public float ContestScoreFloor, ContestScoreUneven, ContestScoreBalance, ContestScoreValut;

    // What she has done for her next show. Each is a member of its own, so that what a show on one computer has used up doesn't come
    // back from another.
    public int m_styleRvUseCount, m_fitnessRvUseCount;
    public bool m_styleIAPUse, m_fitnessIAPUse, fitnessUse, m_FirstScore;

    // Leaderboards: what she has, where she has seen herself last, and which way she went.
    public float m_PlayerLevelScore;
    public int characterFans, countryScore = 311;
    public int characterCurIndex = 120, characterGymnastLastIndex = 120, characterLastIndex = 120, countryLastIndex = 9;
    public int rankGymnastChange, rankPopularChange, rankCountryChange;
    public DateTime ChangeRankGymnastTime = DateTime.Now, ChangeRankCountryTime = DateTime.Now;

    public int m_LastGYMSegment;
    public List<GYMLevel> m_OwnerGYMLevel = [];

    // What she can, and how far the next level is.
    public int styleLevel = 1, fitnessLevel = 1, danceLevel = 1;
    public float styleProgress = 0.4f, fitnessProgress = 0.3f, danceProgress = 0.15f;

    public string GetStateName() => "GameRecordState";
}

/// <summary>Her record: how far she has come. Everything that is set is saved at once.</summary>
public sealed class GameRecordStateModel : KeyValueStateModel<GameRecordData>
{
    const string FirstVersion = "0.1.0";

    public bool Update2NewPlayer { get => _data.m_Update2NewPlayer; set => Put(ref _data.m_Update2NewPlayer, value); }
    public bool Update3NewPlayer { get => _data.m_Update3NewPlayer; set => Put(ref _data.m_Update3NewPlayer, value); }
    public string AppVersion { get => _data.appVersion; set => Put(ref _data.appVersion, value); }
    public bool firstChooseCharater { get => _data.firstChooseCharater; set => Put(ref _data.firstChooseCharater, value); }
    public bool FirstChooseCountry { get => _data.firstChooseCountry; set => Put(ref _data.firstChooseCountry, value); }
    public string CountryName { get => _data.countryName; set => Put(ref _data.countryName, value); }
    public string CountryIconName { get => _data.countryIconName; set => Put(ref _data.countryIconName, value); }
    public int FlowStep { get => _data.flowStep; set => Put(ref _data.flowStep, value); }
    public int ShowCompleteTimes { get => _data.showCompleteTimes; set => Put(ref _data.showCompleteTimes, value); }
    public int currentStar { get => _data.currentStar; set => Put(ref _data.currentStar, value); }
    public int maxStar { get => _data.maxStar; set => Put(ref _data.maxStar, value); }
    public int CharacterFans { get => _data.characterFans; set => Put(ref _data.characterFans, value); }
    public int CountryScore { get => _data.countryScore; set => Put(ref _data.countryScore, value); }
    public int CharacterRankPopularChange { get => _data.rankPopularChange; set => Put(ref _data.rankPopularChange, value); }
    public int CharacterRankGymnastChange { get => _data.rankGymnastChange; set => Put(ref _data.rankGymnastChange, value); }
    public int CharacterRankCountryChange { get => _data.rankCountryChange; set => Put(ref _data.rankCountryChange, value); }
    public DateTime ChangeRankGymnastTime { get => _data.ChangeRankGymnastTime; set => Put(ref _data.ChangeRankGymnastTime, value); }
    public DateTime ChangeRankCountryTime { get => _data.ChangeRankCountryTime; set => Put(ref _data.ChangeRankCountryTime, value); }
    public string ContestLastType { get => _data.contestLastType; set => Put(ref _data.contestLastType, value); }
    public float ContestScoreFloor { get => _data.ContestScoreFloor; set => Put(ref _data.ContestScoreFloor, value); }
    public float ContestScoreUneven { get => _data.ContestScoreUneven; set => Put(ref _data.ContestScoreUneven, value); }
    public float ContestScoreBalance { get => _data.ContestScoreBalance; set => Put(ref _data.ContestScoreBalance, value); }
    public float ContestScoreValut { get => _data.ContestScoreValut; set => Put(ref _data.ContestScoreValut, value); }
    public int LastGYMSegment { get => _data.m_LastGYMSegment; set => Put(ref _data.m_LastGYMSegment, value); }
    public List<GYMLevel> OwnerGYMItems { get => _data.m_OwnerGYMLevel; set => Put(ref _data.m_OwnerGYMLevel, value); }
    public int styleLevel { get => _data.styleLevel; set => Put(ref _data.styleLevel, value); }
    public float styleProgress { get => _data.styleProgress; set => Put(ref _data.styleProgress, value); }
    public int fitnessLevel { get => _data.fitnessLevel; set => Put(ref _data.fitnessLevel, value); }
    public float fitnessProgress { get => _data.fitnessProgress; set => Put(ref _data.fitnessProgress, value); }
    public int danceLevel { get => _data.danceLevel; set => Put(ref _data.danceLevel, value); }
    public float danceProgress { get => _data.danceProgress; set => Put(ref _data.danceProgress, value); }

    public int StyleRvUseCount { get => _data.m_styleRvUseCount; set => Put(ref _data.m_styleRvUseCount, value); }
    public int FitnessRvUseCount { get => _data.m_fitnessRvUseCount; set => Put(ref _data.m_fitnessRvUseCount, value); }
    public bool StyleIAPUse { get => _data.m_styleIAPUse; set => Put(ref _data.m_styleIAPUse, value); }
    public bool FitnessIAPUse { get => _data.m_fitnessIAPUse; set => Put(ref _data.m_fitnessIAPUse, value); }
    public bool FitnessUse { get => _data.fitnessUse; set => Put(ref _data.fitnessUse, value); }
    public bool FirstScore { get => _data.m_FirstScore; set => Put(ref _data.m_FirstScore, value); }

    /// <summary>Forgets her looks and her training for the next show: it is over and has used them.</summary>
    public void UseUpTraining()
    {
        _data.m_styleRvUseCount = _data.m_fitnessRvUseCount = 0;
        _data.m_styleIAPUse = _data.m_fitnessIAPUse = _data.fitnessUse = _data.m_FirstScore = false;
        Save();
    }

    void Put<T>(ref T field, T value)
    {
        field = value;
        Save();
    }

    /// <summary>True until a later version has been started.</summary>
    public bool AppIsNewInstalled
    {
        get
        {
            if (_data.IsNewUser && AppVersion != FirstVersion) Put(ref _data.IsNewUser, false);
            return _data.IsNewUser;
        }
    }

    // ------------------------------------------------------------------ leaderboards

    // Places are counted from 1.
    public int CharacterGymnastLastIndex { get => Math.Max(_data.characterGymnastLastIndex, 1); set => Put(ref _data.characterGymnastLastIndex, Math.Max(value, 1)); }
    public int CharacterPopularLastIndex { get => Math.Max(_data.characterLastIndex, 1); set => Put(ref _data.characterLastIndex, Math.Max(value, 1)); }
    public int CountryLastIndex { get => Math.Max(_data.countryLastIndex, 1); set => Put(ref _data.countryLastIndex, Math.Max(value, 1)); }

    public int CharacterCurIndex => Math.Clamp(_data.characterCurIndex, 1, GameGYMLevelData.GymnastRankItemCount);

    /// <summary>The best that the judges have given her: it only rises, and takes her up the board. Others may have passed her since her last
    /// best; what she has reached stays hers all the same.</summary>
    public float PlayerLevelScore
    {
        get => _data.m_PlayerLevelScore;
        set
        {
            if (!(value > _data.m_PlayerLevelScore)) return;
            _data.m_PlayerLevelScore = value;
            _data.characterCurIndex = Math.Min(_data.characterCurIndex, Leaderboards.GetGymnastLevel());
            Save();
        }
    }

    static ILeaderboards Leaderboards => VimoRoot.GetInstance<ILeaderboards>();

    /// <summary>Her best marks on an apparatus.</summary>
    public float BestOf(ContestType apparatus) => apparatus switch
    {
        ContestType.Floor       => ContestScoreFloor,
        ContestType.UnevenBars  => ContestScoreUneven,
        ContestType.BalanceBeam => ContestScoreBalance,
        ContestType.Vault       => ContestScoreValut,
        _                       => 0,
    };

    public void KeepBest(ContestType apparatus, float marks)
    {
        if (marks <= BestOf(apparatus)) return;
        switch (apparatus)
        {
            case ContestType.Floor:       ContestScoreFloor   = marks; break;
            case ContestType.UnevenBars:  ContestScoreUneven  = marks; break;
            case ContestType.BalanceBeam: ContestScoreBalance = marks; break;
            case ContestType.Vault:       ContestScoreValut   = marks; break;
        }
    }

    public float ContestTotalScore => ContestScoreFloor + ContestScoreUneven + ContestScoreBalance + ContestScoreValut;

    // ------------------------------------------------------------------ scenes

    static string Entry(VimoSceneID scene) => ";" + scene;

    string[] Entered => _data.firstEnterScenes.Split(';');

    public string EnteredScenesString => _data.firstEnterScenes;

    /// <summary>True until that room is noted as entered. Some rooms do that when she comes, others only with her star.</summary>
    public bool firstEnterScene(VimoSceneID scene) => !Entered.Contains(scene.ToString());

    public void SetFirstEnteredScene(VimoSceneID scene, bool isFirst)
    {
        if (isFirst == firstEnterScene(scene)) return;
        Put(ref _data.firstEnterScenes, isFirst ? string.Join(';', Entered.Where(name => name != scene.ToString())) : _data.firstEnterScenes + Entry(scene));
    }

    public string GetFinishedPhotoGestureTips() => _data.finishedPhotoGestureTips;
    public void SetFinishedPhotoGestureTips(string tip) => Put(ref _data.finishedPhotoGestureTips, _data.finishedPhotoGestureTips + ";" + tip);

    /// <summary>How often she has been there. The leaderboards count as a place of their own.</summary>
    public int GetSceneTimes(VimoSceneID scene) => GetInt(TimesKey(scene));
    public void SetSceneTimes(VimoSceneID scene) => SetData(TimesKey(scene), GetSceneTimes(scene) + 1);

    /// <summary>Somebody has sent her there, and she hasn't gone yet. Only the last invitation holds.</summary>
    public bool IsSentTo(VimoSceneID scene) => GetInt(SentKey(scene)) > GetSceneTimes(scene);

    public void SendTo(VimoSceneID scene)
    {
        foreach (var earlier in Enum.GetValues<VimoSceneID>().Where(IsSentTo)) SetData(SentKey(earlier), 0);
        SetData(SentKey(scene), GetSceneTimes(scene) + 1);
    }

    /// <summary>Where the number of the visit is kept that she has been sent on.</summary>
    static string SentKey(VimoSceneID scene) => "sentto_" + scene;

    static string TimesKey(VimoSceneID scene) => "scenetimes_" + (scene == VimoSceneID.Map && VimoRoot.GetInstance<GameGlobalData>().isRankOpen ? "Leaderboard" : scene.ToString());
}

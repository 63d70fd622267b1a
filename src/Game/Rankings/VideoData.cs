using System.Text.Json;

namespace Game;

/// <summary>The board of the 120 rivals. They are kept in one order for ever; who stands where is worked out each time. The player is
/// no line of it: her place is found among them.</summary>
public sealed class VideoData
{
    public const string VIDEO_DATA_KEY = "VIDEOS_DATA";
    const float BestScore = 9.98f;

    static VideoData? instance;

    static VideoData() => Stage.Emptied += () => instance = null;

    public static VideoData Instance
    {
        get
        {
            if (instance != null) return instance;
            // Putting her record in order asks for her place on this very board.
            instance = new();
            try { instance.InitData(); }
            catch
            {
                instance = null;
                throw;
            }
            return instance;
        }
    }

    public readonly GameRankVideoStateModel m_RecordStateModel = VimoRoot.GetInstance<GameRankVideoStateModel>();
    public readonly GameRecordStateModel m_GameStateModel = VimoRoot.GetInstance<GameRecordStateModel>();

    /// <summary>Where she stands now, 1 is best.</summary>
    public int CharacterPopularCurIndex = GameGYMLevelData.GymnastRankItemCount, CharacterGymnastCurIndex = GameGYMLevelData.GymnastRankItemCount;

    /// <summary>True when she stands higher than she was last shown.</summary>
    public bool isPopularLevelup => CharacterPopularCurIndex < m_GameStateModel.CharacterPopularLastIndex;
    public bool isGymnastLevelup => CharacterGymnastCurIndex < m_GameStateModel.CharacterGymnastLastIndex;

    public AllVideos AllVideosData { get; set; } = new();

    List<RecordVideoData> Rivals => AllVideosData.rankVideoData;
    public List<RecordVideoData> ByScore => [.. Rivals.OrderByDescending(rival => rival.LevelScore)];
    public List<RecordVideoData> ByFans => [.. Rivals.OrderByDescending(rival => rival.fansNum)];

    public void SaveNewVideosData() => m_RecordStateModel.SetData(VIDEO_DATA_KEY, Quorvel.RecordJson.To(AllVideosData));

    // ------------------------------------------------------------------ her place

    /// <summary>Finds her place anew and keeps it, for she can have left her last show before the podium; then tells whether she has climbed. Who has
    /// as much as she has stands behind her.</summary>
    public bool IsGymnastLevelup()
    {
        CharacterGymnastCurIndex = PlaceOn(ByScore, rival => rival.LevelScore <= m_GameStateModel.PlayerLevelScore) ?? CharacterGymnastCurIndex;
        return isGymnastLevelup;
    }

    /// <summary>The same among those with the most fans.</summary>
    public bool IsPopularLevelup()
    {
        CharacterPopularCurIndex = PlaceOn(ByFans, rival => rival.fansNum <= m_GameStateModel.CharacterFans) ?? CharacterPopularCurIndex;
        return isPopularLevelup;
    }

    /// <summary>Her place among the gymnasts, without changing anything. Here, who has as much as she has stands before her.</summary>
    public int GetGymnastLevel() => PlaceBehindEquals ?? GameGYMLevelData.GymnastRankItemCount;

    int? PlaceBehindEquals => PlaceOn(ByScore, rival => rival.LevelScore < m_GameStateModel.PlayerLevelScore);

    /// <summary>She takes the place of the first one who stands behind her. None where nobody does.</summary>
    static int? PlaceOn(List<RecordVideoData> board, Predicate<RecordVideoData> standsBehind) => board.FindIndex(standsBehind) is >= 0 and var index ? index + 1 : null;

    /// <summary>The rivals whom she may see on the board after a show with that mark: five below her place now, five above the new one, and
    /// all between.</summary>
    public IReadOnlyList<int> RivalsAround(float mark)
    {
        const int lines = 5;
        var (rivals, hers) = (ByScore, m_GameStateModel.PlayerLevelScore);
        int Above(float score) => rivals.Count(rival => rival.LevelScore > score);
        return [.. rivals.Take(Above(hers) + lines).Skip(Above(Math.Max(mark, hers)) - lines).Select(rival => rival.videoDataIndex)];
    }

    /// <summary>Remembers for all three boards which way she went since she has seen them last.</summary>
    public void ChangeRankSignAfterContest()
    {
        var record = m_GameStateModel;
        IsPopularLevelup();
        record.CharacterRankPopularChange = Way(record.CharacterPopularLastIndex, CharacterPopularCurIndex);
        IsGymnastLevelup();
        record.CharacterRankGymnastChange = Way(record.CharacterGymnastLastIndex, CharacterGymnastCurIndex);
        var countries = CountryScoreData.Instance;
        countries.CheckLevel();
        record.CharacterRankCountryChange = Way(record.CountryLastIndex, countries.curCountryIndex);
    }

    /// <summary>1 up, -1 down.</summary>
    static int Way(int before, int now) => Math.Sign(before - now);

    // ------------------------------------------------------------------ the start

    void InitData()
    {
        var names = RankData.Instance.GamePlayersName.Length;
        var kept = Read();
        AllVideosData = kept ?? new();
        if (kept == null)
        {
            for (var i = 0; i < names; i++) Rivals.Add(NewRival(i));
            SaveNewVideosData();
        }
        else if (Rivals.Count > 0) FillEmptyScores();
        if (Rivals.Count < names) Complete(names);

        if (m_GameStateModel.ShowCompleteTimes >= 3)
        {
            if (m_GameStateModel.ChangeRankGymnastTime.Date == DateTime.Today) DynamicGymnasticsRankEveryLogin();
            else DynamicGymnasticsRankEveryDay();
        }
        IsPopularLevelup();
        IsGymnastLevelup();
    }

    /// <summary>None when nothing is kept or it can't be read: then they start anew.</summary>
    AllVideos? Read()
    {
        if (!m_RecordStateModel.HasKey(VIDEO_DATA_KEY)) return null;
        try
        {
            var read = Quorvel.RecordJson.From<AllVideos>(m_RecordStateModel.GetString(VIDEO_DATA_KEY));
            if (read.rankVideoData?.Contains(null!) == false) return read;
        }
        catch (JsonException) { }
        Log.Warning("The rivals' board could not be read and starts anew.");
        return null;
    }

    static RecordVideoData NewRival(int i) => new()
    {
        showName = RankData.Instance.GamePlayersName[i],
        fansNum = RankData.Instance.GameFansLevelsNum[i],
        videoDataIndex = i,
        ContestScores = [.. RankData.Instance.GameGymnastScores[i]],
        LevelScore = RankData.Instance.GameGYMLevelScores[i],
        avatarImage = $"50head/role_{(i % 50 == 0 ? 50 : i % 50)}",
    };

    void FillEmptyScores()
    {
        var filled = false;
        for (var i = 0; i < Math.Min(Rivals.Count, RankData.Instance.GamePlayersName.Length); i++)
        {
            if (Rivals[i].ContestScores is { Length: > 0 }) continue;
            Rivals[i].ContestScores = [.. RankData.Instance.GameGymnastScores[i]];
            Rivals[i].LevelScore = RankData.Instance.GameGYMLevelScores[i];
            filled = true;
        }
        if (filled) ChangeRankSignAfterContest();
    }

    /// <summary>A board from earlier days was shorter. Her own record is brought in line with the longer one.</summary>
    void Complete(int names)
    {
        for (var i = 0; i < names; i++)
            if (i >= Rivals.Count) Rivals.Add(NewRival(i));
            else if (Rivals[i].LevelScore == 0)
            {
                Rivals[i].LevelScore = RankData.Instance.GameGYMLevelScores[i];
                Rivals[i].fansNum = RankData.Instance.GameFansLevelsNum[i];
            }
        SaveNewVideosData();

        const float usual = 8.59f;
        const int usualPlace = 61;
        var record = m_GameStateModel;
        if (record.FlowStep > 2)
        {
            var best = Math.Max(record.ContestScoreFloor, record.ContestScoreUneven);
            record.CharacterGymnastLastIndex = usualPlace;
            record.PlayerLevelScore = Math.Max(best, usual);
            if (best < usual) record.ContestScoreFloor = usual;
        }
        else
        {
            record.CharacterGymnastLastIndex = GameGYMLevelData.GymnastRankItemCount;
            if (record.ShowCompleteTimes != 0 && record.PlayerLevelScore == 0) record.PlayerLevelScore = JudgeScoreData.First;
        }
        ChangeRankSignAfterContest();
    }

    // ------------------------------------------------------------------ rivals train while the game is away

    /// <summary>At another start on the same day up to three rivals have trained: the longer she was away, the more.</summary>
    public void DynamicGymnasticsRankEveryLogin()
    {
        var hours = (float)(DateTime.Now - VimoRoot.GetInstance<GameXKRStateModel>().LastActiveTime).TotalHours;
        var count = Math.Min(MathF.Round(2 * hours), 3);
        // The last one on the board never trains.
        var places = new VimoRandomIdGenerator(GameGYMLevelData.GymnastRankItemCount - 1);
        var rivals = ByScore;
        for (var i = 0; i < count; i++)
        {
            var place = places.RandomId + 1;
            DynamicGymnasticsPlayerScore(rivals[place - 1], Gain(place));
            if (place <= 5 && Chance.Happens(0.5f)) break;
        }
        SaveNewVideosData();
    }

    /// <summary>At the first start of a day one of those around her has trained.</summary>
    public void DynamicGymnasticsRankEveryDay()
    {
        var rivals = ByScore;
        CharacterGymnastCurIndex = PlaceBehindEquals ?? CharacterGymnastCurIndex;
        var place = CharacterGymnastCurIndex;
        if (place > 5 || Chance.Happens(0.5f))
        {
            var first = Math.Max(place - 5, 1);
            var chosen = Chance.Range(first, Math.Min(first + 9, rivals.Count) + 1);
            DynamicGymnasticsPlayerScore(rivals[chosen - 1], Gain(place));
        }
        SaveNewVideosData();
        m_GameStateModel.ChangeRankGymnastTime = DateTime.Now;
    }

    static float Gain(int place) => place switch
    {
        <= 5 => 0.01f,
        < 20 => Chance.Range(0.01f, 0.03f),
        < 50 => Chance.Range(0.01f, 0.02f),
        _ => Chance.Range(0.01f, 0.04f),
    };

    public static void DynamicGymnasticsPlayerScore(RecordVideoData rival, float add)
    {
        if (rival.LevelScore <= 0.001f) rival.LevelScore = Chance.Range(7.32f, BestScore);
        rival.LevelScore = Math.Min(rival.LevelScore + add, BestScore);
    }
}

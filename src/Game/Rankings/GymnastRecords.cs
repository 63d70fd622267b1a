namespace Game;

/// <summary>A line of the gymnasts' boards. The names are those of the saved game.</summary>
public sealed class RecordVideoData
{
    public int showTimesIndex;
    public string showName = "";

    /// <summary>Her own line; it is made when it is shown and never kept.</summary>
    public bool isMy;
    public string avatarImage = "50head/role_1";
    public int likesNum, timeBaseFactor = 60;
    public string saveTime = "";
    public int fansNum;
    public int videoDataIndex;

    /// <summary>Floor, uneven bars, balance beam, vault. They are kept, but no board shows them.</summary>
    public float[] ContestScores = [];
    public float LevelScore;
}

/// <summary>The lines of all rivals, as one text in the saved game.</summary>
public sealed class AllVideos
{
    public List<RecordVideoData> rankVideoData = [];
}

/// <summary>The part of the saved game that keeps AllVideos.</summary>
public sealed class GameRankVideoData : KeyValueData, IStateData
{
    public string GetStateName() => "GameRankVideoState";
}

public sealed class GameRankVideoStateModel : KeyValueStateModel<GameRankVideoData>;

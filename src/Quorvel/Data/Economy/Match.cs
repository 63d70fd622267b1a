namespace Quorvel;

/// <summary>Saved games keep these numbers; what is new comes last.</summary>
public enum MatchStatus { Lost = 0, Pause = 1, Playing = 2, Ready = 3, Won = 4 }

/// <summary>Saved games keep these numbers; what is new comes last.</summary>
public enum PlayerType { Local = 0, Remote = 1 }

/// <summary>One play of a level.</summary>
public sealed class MatchStateData : IStateData
{
    public List<PlayerMatchData> playersMatchData = [];
    public LevelMatchData levelMatchData = new();
    public string GetStateName() => "matchState";
    public string ToLogString() => $"MatchStateData: LevelData:{levelMatchData}, Players:{playersMatchData.ArrayString()}";
}

/// <summary>Which level is played, and its chance: the same seed plays the same way again.</summary>
public sealed class LevelMatchData
{
    public string? levelConfigId;
    public int seed;
    public override string ToString() => $"[LevelMatchData: LevelConfigId={levelConfigId}, Seed={seed}]";
}

public sealed class PlayerMatchData
{
    public SocialStateData playerProfile = new();
    public PlayerType playerType;
    public List<GameElementData> currenciesEarned = [];
    public int xpGained, score;
    public List<GameElementData> progress = [];
    public List<ItemData> itemsInUse = [];
    public MatchStatus matchStatus;
    public List<GameElementData> properties = [];
    public int index;
    public List<object?> actions = [];
}

/// <summary>Hears how a match has ended.</summary>
public interface ILevelReporter
{
    void LevelReport(string levelConfigId, bool won, bool firstTime, bool firstWin, int score);
}

/// <summary>The play of a level: what she earns in it, and what becomes of it at the end.</summary>
public sealed partial class MatchStateModel(ProgressStateModel progressState, LevelStateModel levels, CurrencyStateModel currencies, InventoryStateModel inventory, SocialStateModel social) : StateModel<MatchStateData>
{
    [Inject] MatchScoreUpdatedSignal matchScoreUpdatedSignal { get; set; } = null!;

    public bool SyncDataOnMatchEnd = true;

    /// <summary>The record of the player as whom she plays on this computer.</summary>
    PlayerMatchData Player
    {
        get
        {
            if (_data.playersMatchData.Find(player => player.playerType == PlayerType.Local) is { } known) return known;
            _data.playersMatchData.Insert(0, new());
            return _data.playersMatchData[0];
        }
    }

    public bool SetScore(int score)
    {
        if (score != Player.score) matchScoreUpdatedSignal.Dispatch(Player.score);
        Player.score = score;
        return true;
    }

    /// <summary>The score of another player by name; without a name, hers.</summary>
    public int GetScore(string profileId = "") => profileId == "" ? Player.score : GetPlayer(profileId)?.score ?? 0;

    public PlayerMatchData? GetPlayer(string profileId) => _data.playersMatchData.Find(player => player.playerProfile.playerId == profileId)?.Clone();
}

public sealed class RequestMatchStartSignal : Signal;
public sealed class MatchStartSignal : Signal<MatchStateData>;
public sealed class MatchRestoreSignal : Signal<MatchStateData>;
public sealed class MatchEndSignal : Signal;

/// <summary>Carries the score before the change.</summary>
public sealed class MatchScoreUpdatedSignal : Signal<int>;

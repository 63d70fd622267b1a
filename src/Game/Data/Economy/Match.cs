/*
 * Holds the record of a match and the signals around it. MatchStateData joins a level, given by
 * config id and seed, with a list of players; MatchStateModel loads and saves it through
 * StateModel and answers for scores. The start and restore signals carry the record itself, so
 * listeners get the state along with the news.
 */
namespace Quorvel;

/// <summary>
/// Lost comes first, so it is what a record holds until a status is set.
/// </summary>
public enum MatchStatus { Lost, Pause, Playing, Ready, Won }
public enum PlayerType { Local, Remote }

/// One play of a level.
public sealed class MatchStateData : IStateData
{
    public List<PlayerMatchData> playersMatchData = [];
    public LevelMatchData levelMatchData = new();
    /// <summary>
    /// Must match a state_id in the state table: GameDB only updates rows there, so under an
    /// unknown name Save returns false and nothing is kept.
    /// </summary>
    public string GetStateName() => "matchState";
    public string ToLogString() => $"MatchStateData: LevelData:{levelMatchData}, Players:{playersMatchData.ArrayString()}";
}

/// The same seed plays the same way again.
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

public sealed class MatchStateModel : StateModel<MatchStateData>
{
    /// Of the one who plays here, or of a player by her id at the game server.
    public int GetScore(string profileId = "") =>
        _data.playersMatchData.Find(player => profileId == "" ? player.playerType == PlayerType.Local : player.playerProfile.playerId == profileId)?.score ?? 0;
}

public sealed class RequestMatchStartSignal : Signal;
public sealed class MatchStartSignal : Signal<MatchStateData>;
public sealed class MatchRestoreSignal : Signal<MatchStateData>;
public sealed class MatchEndSignal : Signal;

/// The score before.
public sealed class MatchScoreUpdatedSignal : Signal<int>;

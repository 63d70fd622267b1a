namespace Quorvel;

/// The names are the keys by which restrictions ask for them.
public enum ProgressType { maxLevel, rank, xp, topScore }

public sealed class ProgressStateData : IStateData
{
    public int maxLevel, xp, topScore, rankIndex;
    public List<GameElementData> progress = [];
    public string GetStateName() => "progressState";
}

public sealed class RankConfigData : IConfigData
{
    public string id = "";
    public int index;
    public string name = "";
    public int xp;
    public string rankUpTextId = "";
    public List<GameElementData> restrictions = [];
    public List<GenericPropertyData> properties = [];
    public string GetTableName() => "rank_config";
    public string GetId() => id;
}

/// The best she has done in a level.
public sealed class LevelStateData : ISharedData
{
    public string id = "";
    public int score, xpGained;
    public MatchStatus status;
    public List<ItemData> itemsInUse = [];
    public List<GameElementData> progress = [], currenciesEarned = [], properties = [];
    public string GetTableName() => "level_state";
    public string GetId() => id;
}

public sealed class ProgressStateModel : StateModel<ProgressStateData>;
public sealed class RankConfigModel : ConfigModel<RankConfigData>;
public sealed class LevelStateModel : SharedStateModel<LevelStateData>;

public sealed class RankUpSignal : Signal<int>;
public sealed class TopScoreSignal : Signal<int>;
public sealed class FirstWinInLevelSignal : Signal<int>;

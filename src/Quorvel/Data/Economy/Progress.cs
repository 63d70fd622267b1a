/*
 * Keeps how far she has come, in all and level by level, and the table of ranks.
 * ProgressStateModel holds four fixed numbers and an open list of named counters, and it answers
 * whether a requirement of type State is met. RankConfigModel reads the ranks, which differ in
 * their order by index and their threshold in xp. LevelStateModel keeps one record per level and
 * makes up an empty one for a level that has none.
 */
namespace Quorvel;

/// <summary>The names are the keys by which restrictions ask for them.</summary>
public enum ProgressType { maxLevel, rank, xp, topScore }

public sealed class ProgressStateData : IStateData
{
    /// <summary>
    /// VerifyRestriction reads these under the names in ProgressType; rankIndex is asked for as
    /// rank.
    /// </summary>
    public int maxLevel, xp, topScore, rankIndex;
    public List<GameElementData> progress = [];
    public string GetStateName() => "progressState";
    public string ToLogString() => $"ProgressStateData: Progress:{progress.ArrayString()}, maxLevel:{maxLevel}, rank:{rankIndex}, xp:{xp}, topScore:{topScore}";
}

public sealed class RankConfigData : IConfigData
{
    public string id = "";
    public int index;
    public string name = "";
    /// <summary>
    /// A threshold that has to be exceeded. With ranks at 0, 100 and 200, GetRankForXp gives the
    /// rank at 100 for 200 xp, and null for 0 xp.
    /// </summary>
    public int xp;
    public string rankUpTextId = "";
    public List<GameElementData> restrictions = [];
    public List<GenericPropertyData> properties = [];
    public string GetTableName() => "rank_config";
    public string GetId() => id;
    public string ToLogString() => $"RankConfigData: Id:{id}, Name: {name}, Xp:{xp}, RankUpTextId:{rankUpTextId}, Index:{index},Restrictions:{restrictions.ArrayString()},Properties:{properties.ArrayString()}";
}

/// <summary>The best she has done in a level.</summary>
public sealed class LevelStateData : ISharedData
{
    public string id = "";
    public int score, xpGained;
    /// <summary>
    /// Starts as Lost, the value 0, so a level without a record reads as lost with a score of 0.
    /// </summary>
    public MatchStatus status;
    public List<ItemData> itemsInUse = [];
    public List<GameElementData> progress = [], currenciesEarned = [], properties = [];
    public string GetTableName() => "level_state";
    public string GetId() => id;

    public string ToLogString() => $"[LevelSharedData: LevelConfigId={id}, Score={score}, XpGained={xpGained}, Status={status}, ItemsInUse={itemsInUse.ArrayString()}, "
        + $"Progress={progress.ArrayString()}, CurrenciesEarned={currenciesEarned.ArrayString()}, Properties={properties.ArrayString()}]";
}

/// <summary>How far she has come.</summary>
public sealed partial class ProgressStateModel(RankConfigModel ranks) : StateModel<ProgressStateData>
{
    [Inject] TopScoreSignal topScoreSignal { get; set; } = null!;
    [Inject] SocialProgressUpdatedSignal socialProgressUpdatedSignal { get; set; } = null!;

    protected override void PerformAfterSync() => socialProgressUpdatedSignal.Dispatch();

    public bool ReportScore(int score, bool notifyOnTopScore)
    {
        // Equalling the top score isn't enough: nothing is saved or announced and the answer is
        // false.
        if (_data.topScore >= score) return false;
        _data.topScore = score;
        Save();
        if (notifyOnTopScore) topScoreSignal.Dispatch(score);
        return true;
    }

    GameElementData? Find(string key) => _data.progress.Find(progress => progress.key == key);

    public bool IncreaseProgress(GameElementData amount)
    {
        // Increase adds an entry that starts at 0 when there is none for this key yet, so a
        // counter needs no setting up.
        _data.progress.Increase(amount);
        return Save();
    }

    /// <summary>
    /// The four named keys are compared with their own fields, any other key with the list that
    /// IncreaseProgress fills. A counter that doesn't exist counts as int.MinValue, so even a
    /// requirement of 0 is not met until it has an entry.
    /// </summary>
    public bool VerifyRestriction(GameElementData restriction) => restriction.type == GameElementType.State && restriction.value <= restriction.key switch
    {
        nameof(ProgressType.maxLevel) => _data.maxLevel,
        nameof(ProgressType.rank) => _data.rankIndex,
        nameof(ProgressType.xp) => _data.xp,
        nameof(ProgressType.topScore) => _data.topScore,
        _ => Find(restriction.key)?.value ?? int.MinValue
    };
}

public sealed class RankConfigModel : ConfigModel<RankConfigData>
{
    public RankConfigData? GetRank(string id) => _configs.Find(rank => rank.id == id)?.Clone();
    /// <summary>
    /// The list is new and may be rearranged, but the ranks in it are the model's own objects,
    /// unlike the clone from GetRank.
    /// </summary>
    public List<RankConfigData> GetRanks() => [.. _configs.OrderBy(rank => rank.index)];

    public string GetName(string id) => GetConfig(id).name;
    public int GetXp(string id) => GetConfig(id).xp;
    public string GetRankUpTextId(string id) => GetConfig(id).rankUpTextId;
    public int GetIndex(string id) => GetConfig(id).index;
    public List<GameElementData> GetRestrictions(string id) => GetConfig(id).restrictions;

    /// <summary>The highest whose threshold she has passed; reaching it isn't enough.</summary>
    public RankConfigData? GetRankForXp(int xp) => _configs.Where(rank => rank.xp < xp).OrderBy(rank => rank.xp).LastOrDefault();
}

public sealed class LevelStateModel : SharedStateModel<LevelStateData>
{
    /// <summary>
    /// The made-up record isn't stored; it is kept only when it is passed to SetLevel.
    /// </summary>
    public LevelStateData GetLevel(string levelConfigId) => GetSharedStateItem(levelConfigId) ?? new() { id = levelConfigId };
    public bool SetLevel(LevelStateData level) => Save(level);

    /// <summary>
    /// Without an entry the answer is a new element of 0 that belongs to no list, so adding to it
    /// changes nothing in the level.
    /// </summary>
    public GameElementData GetLevelProgress(string levelConfigId, Enum key) =>
        GetLevel(levelConfigId).progress.Find(progress => progress.key == key.ToString()) ?? GameElementData.CreateState(key.ToString(), 0);
}

public sealed class RankUpSignal : Signal<int>;
/// <summary>
/// Carries the new top score.
/// </summary>
public sealed class TopScoreSignal : Signal<int>;
public sealed class FirstWinInLevelSignal : Signal<int>;

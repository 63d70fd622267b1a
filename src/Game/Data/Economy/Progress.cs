/*
 * Keeps the player's lasting progress. In ProgressStateModel, ReportLevel and ReportScore change
 * the record only when a value beats the old one, while IncreaseXp adds up the xp and asks
 * RankConfigModel for the rank it gives; signals tell the rest of the game. VerifyRestriction
 * holds the same record against a condition. LevelStateModel keeps results per level as rows of a
 * shared table, apart from this record.
 */
namespace Quorvel;

/// The names are the keys by which restrictions ask for them.
public enum ProgressType { maxLevel, rank, xp, topScore }

public sealed class ProgressStateData : IStateData
{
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
    public int xp;
    public string rankUpTextId = "";
    public List<GameElementData> restrictions = [];
    public List<GenericPropertyData> properties = [];
    public string GetTableName() => "rank_config";
    public string GetId() => id;
    public string ToLogString() => $"RankConfigData: Id:{id}, Name: {name}, Xp:{xp}, RankUpTextId:{rankUpTextId}, Index:{index},Restrictions:{restrictions.ArrayString()},Properties:{properties.ArrayString()}";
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

    public string ToLogString() => $"[LevelSharedData: LevelConfigId={id}, Score={score}, XpGained={xpGained}, Status={status}, ItemsInUse={itemsInUse.ArrayString()}, "
        + $"Progress={progress.ArrayString()}, CurrenciesEarned={currenciesEarned.ArrayString()}, Properties={properties.ArrayString()}]";
}

/// How far she has come.
public sealed class ProgressStateModel(RankConfigModel ranks) : StateModel<ProgressStateData>
{
    [Inject] RankUpSignal rankUpSignal { get; set; } = null!;
    [Inject] TopScoreSignal topScoreSignal { get; set; } = null!;
    [Inject] FirstWinInLevelSignal firstWinInLevelSignal { get; set; } = null!;
    [Inject] SocialProgressUpdatedSignal socialProgressUpdatedSignal { get; set; } = null!;

    /// <summary>
    /// StateModel calls this after a sync has reloaded the record, so listeners already read the
    /// new values.
    /// </summary>
    protected override void PerformAfterSync() => socialProgressUpdatedSignal.Dispatch();

    /// <summary>
    /// True only if the level is a new maximum and was saved. With maxLevel 5, a report of 5
    /// changes nothing and 7 is taken, even though 6 was skipped.
    /// </summary>
    public bool ReportLevel(int level)
    {
        if (_data.maxLevel >= level) return false;
        _data.maxLevel = level;
        firstWinInLevelSignal.Dispatch(level);
        return Save();
    }

    /// <summary>
    /// Tells whether the old best was beaten, not whether saving worked. notifyOnTopScore holds
    /// back only the signal; the record is changed either way.
    /// </summary>
    public bool ReportScore(int score, bool notifyOnTopScore)
    {
        if (_data.topScore >= score) return false;
        _data.topScore = score;
        Save();
        if (notifyOnTopScore) topScoreSignal.Dispatch(score);
        return true;
    }

    /// A rank once reached is never lost.
    public void IncreaseXp(int deltaXp)
    {
        _data.xp += deltaXp;
        // A jump over several ranks sends a single signal, with the index of the last one.
        if (ranks.GetRankForXp(_data.xp) is { } rank && rank.index > _data.rankIndex)
        {
            _data.rankIndex = rank.index;
            rankUpSignal.Dispatch(rank.index);
        }
        Save();
    }

    /// <summary>
    /// A key without an entry counts as 0 here, whereas VerifyRestriction takes it as not reached
    /// at all.
    /// </summary>
    public int GetProgressValue(string key) => _data.progress.Find(progress => progress.key == key)?.value ?? 0;

    public bool IncreaseProgress(GameElementData amount)
    {
        _data.progress.Increase(amount);
        return Save();
    }

    /// <summary>
    /// Met when the record has at least the value asked for: with rankIndex 3, a rank of 3 passes
    /// and 4 fails. Types other than State fail. A key found nowhere yields int.MinValue, so even a
    /// demand for 0 is not met.
    /// </summary>
    public bool VerifyRestriction(GameElementData restriction) => restriction.type == GameElementType.State && restriction.value <= restriction.key switch
    {
        nameof(ProgressType.maxLevel) => _data.maxLevel,
        nameof(ProgressType.rank) => _data.rankIndex,
        nameof(ProgressType.xp) => _data.xp,
        nameof(ProgressType.topScore) => _data.topScore,
        _ => _data.progress.Find(progress => progress.key == restriction.key)?.value ?? int.MinValue
    };
}

/// <summary>
/// With thresholds 0, 100 and 200, 100 xp still gives the rank at 0, 101 xp the rank at 100, and 0
/// xp none. The row handed out is the model's own, not a clone as from GetConfig, so callers must
/// only read it.
/// </summary>
public sealed class RankConfigModel : ConfigModel<RankConfigData>
{
    /// The highest whose threshold she has passed; reaching it isn't enough.
    public RankConfigData? GetRankForXp(int xp) => _configs.Where(rank => rank.xp < xp).OrderBy(rank => rank.xp).LastOrDefault();
}

public sealed class LevelStateModel : SharedStateModel<LevelStateData>
{
    /// <summary>
    /// A level without a row is answered with a fresh record: score 0, status Lost. Asking does not
    /// save it.
    /// </summary>
    public LevelStateData GetLevel(string levelConfigId) => GetSharedStateItem(levelConfigId) ?? new() { id = levelConfigId };
}

public sealed class RankUpSignal : Signal<int>;
public sealed class TopScoreSignal : Signal<int>;
public sealed class FirstWinInLevelSignal : Signal<int>;

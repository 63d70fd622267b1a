/*
 * Keeps a player's lasting progress: highest level, experience, rank, top score and named progress
 * values. Changes go into _data and are then saved, with the signals sent before the save. Gained
 * experience can raise the rank but never lowers it.
 */
namespace Quorvel;

public sealed partial class ProgressStateModel
{
    [Inject] RankUpSignal rankUpSignal { get; set; } = null!;
    [Inject] FirstWinInLevelSignal firstWinInLevelSignal { get; set; } = null!;

    public int GetMaxLevel() => _data.maxLevel;
    public int GetRank() => _data.rankIndex;
    public int GetXp() => _data.xp;
    public int GetTopScore() => _data.topScore;

    public bool ReportLevel(int level)
    {
        // Only a higher level counts: with 3 stored, 3 returns false, while 5 is stored and
        // signalled even if 4 never was.
        if (_data.maxLevel >= level) return false;
        _data.maxLevel = level;
        firstWinInLevelSignal.Dispatch(level);
        return Save();
    }

    /// <summary>A rank once reached is never lost.</summary>
    public void IncreaseXp(int deltaXp)
    {
        _data.xp += deltaXp;
        // One gain that crosses several ranks sends a single signal, for the rank it ends in.
        if (ranks.GetRankForXp(_data.xp) is { } rank && rank.index > _data.rankIndex)
        {
            _data.rankIndex = rank.index;
            rankUpSignal.Dispatch(rank.index);
        }
        Save();
    }

    public bool ResetMaxLevel() { _data.maxLevel = 0; return Save(); }
    public bool ResetXp() { _data.xp = 0; return Save(); }
    public bool ResetTopScore() { _data.topScore = 0; return Save(); }

    /// <summary>Back to the rank of a player without experience; where the ladder has none, hers stays.</summary>
    public bool ResetRank()
    {
        // Experience stays, so unless ResetXp is called too, the next IncreaseXp can raise the
        // rank again.
        _data.rankIndex = ranks.GetRankForXp(0)?.index ?? _data.rankIndex;
        return Save();
    }

    public GameElementData? GetProgress(string key) => Find(key)?.Clone();
    /// <summary>
    /// Zero also stands for a missing key; GetProgress tells the two apart by null.
    /// </summary>
    public int GetProgressValue(string key) => Find(key)?.value ?? 0;

    public bool IncreaseProgress(string key, int value) => IncreaseProgress(GameElementData.CreateState(key, value));

    /// <summary>A value that is there already keeps its type.</summary>
    public bool SetProgress(string key, int value, GameElementType type) => SetProgress(new(Find(key)?.type ?? type, key, value));

    public bool SetProgress(GameElementData progress)
    {
        var index = _data.progress.GetIndex(progress);
        // Storing a clone keeps the caller's object itself out of the saved state.
        if (index < 0) _data.progress.Add(progress.Clone());
        else _data.progress[index] = progress.Clone();
        return Save();
    }

    /// <summary>False when there is nothing to reset.</summary>
    public bool ResetProgress(string key, int value) => Find(key) != null && SetProgress(GameElementData.CreateState(key, value));
}

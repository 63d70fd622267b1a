namespace Game;

/// <summary>Turns a number into a level. Numbers may rise or fall towards the full level, and the levels themselves may count up or down.</summary>
public abstract class VimoNumericalLevelConfigData(int startValue, bool valueIsRising, int startLevel, int fullLevel)
{
    public int StartValue => startValue;
    public bool ValueIsRising => valueIsRising;
    public int StartLevel => startLevel;
    public int FullLevel => fullLevel;

    /// <summary>Where a level begins and how far it reaches; the start level has the index 0.</summary>
    protected abstract (int First, int Interval) GetLevelDataByIndex(int index);

    /// <summary>The index of the level that a value belongs to; negative before the start.</summary>
    protected abstract int GetLevelIndexByValue(int value);

    /// <summary>How far a value has come from another one, towards the full level.</summary>
    protected int Way(int from, int value) => valueIsRising ? value - from : from - value;

    protected int Ahead(int from, int way) => valueIsRising ? from + way : from - way;

    public (int First, int Interval) GetLevelData(int level) => GetLevelDataByIndex(Math.Abs(Within(level) - startLevel));

    int Within(int level) => Math.Clamp(level, Math.Min(startLevel, fullLevel), Math.Max(startLevel, fullLevel));

    public int GetLevelByValue(int value)
    {
        var index = GetLevelIndexByValue(value);
        return Within(startLevel < fullLevel ? startLevel + index : startLevel - index);
    }

    public float GetLevelProgress(int value, out int level)
    {
        level = GetLevelByValue(value);
        var (first, interval) = GetLevelData(level);
        return Math.Clamp(Way(first, value) / Math.Max(interval, 1f), 0, 1);
    }

    public bool LevelIsFull(int value) => GetLevelData(fullLevel) is var (first, interval) && Way(first, value) >= interval;
    public bool LevelIsEmpty(int value) => Way(GetLevelData(startLevel).First, value) < 0;
}

/// <summary>Levels that are all equally long.</summary>
public sealed class VimoNumericalLevelFixedIntervalConfigData(int interval, int startValue, bool valueIsRising, int startLevel, int fullLevel)
    : VimoNumericalLevelConfigData(startValue, valueIsRising, startLevel, fullLevel)
{
    public int Interval => interval;

    protected override (int First, int Interval) GetLevelDataByIndex(int index) => (Ahead(StartValue, index * interval), interval);
    protected override int GetLevelIndexByValue(int value) => interval == 0 ? 0 : Way(StartValue, value) / interval;
}

/// <summary>Levels that each have their own length. Those after the last one are as long as that.</summary>
public sealed class VimoNumericalLevelNonFixedIntervalConfigData : VimoNumericalLevelConfigData
{
    public List<int> LevelIntervals { get; }
    public List<int> LevelStartValues { get; } = [];

    public VimoNumericalLevelNonFixedIntervalConfigData(List<int>? intervals, int startValue, bool valueIsRising, int startLevel, int fullLevel)
        : base(startValue, valueIsRising, startLevel, fullLevel)
    {
        LevelIntervals = intervals ?? [];
        var at = startValue;
        foreach (var interval in LevelIntervals)
        {
            LevelStartValues.Add(at);
            at = Ahead(at, interval);
        }
    }

    protected override (int First, int Interval) GetLevelDataByIndex(int index)
    {
        if (LevelIntervals.Count == 0) return default;
        var known = Math.Min(index, LevelIntervals.Count - 1);
        var interval = LevelIntervals[known];
        return (Ahead(LevelStartValues[known], interval * (index - known)), interval);
    }

    protected override int GetLevelIndexByValue(int value)
    {
        if (LevelIntervals.Count == 0) return 0;
        var left = Way(StartValue, value);
        if (left < 0) return -1;
        for (var i = 0; i < LevelIntervals.Count; i++)
        {
            if (left < LevelIntervals[i]) return i;
            left -= LevelIntervals[i];
        }
        return LevelIntervals.Count + (LevelIntervals[^1] == 0 ? 0 : left / LevelIntervals[^1]);
    }
}

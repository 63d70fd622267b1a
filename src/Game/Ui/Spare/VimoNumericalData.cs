using System.Text.Json.Serialization;

namespace Game;

/// <summary>A number that stays between its bounds. The largest number there is counts as endless.</summary>
public class VimoNumericalData
{
    [JsonInclude] public int Value { get; protected set; }
    [JsonInclude] public int Min { get; protected set; }
    [JsonInclude] public int Max { get; protected set; }

    public VimoNumericalData() { }
    public VimoNumericalData(int amount) => Init(amount, 0, int.MaxValue);

    public bool IsInfinity
    {
        get => Value == int.MaxValue;
        set { if (value) Value = int.MaxValue; }
    }

    public virtual void Init(int amount, int min, int max)
    {
        (Min, Max) = (min, max);
        Value = Math.Clamp(amount, min, max);
    }

    public bool IsSufficient(int amount) => Value >= amount;

    /// <summary>Adds to the number. False when nothing was added; what doesn't fit is lost.</summary>
    public bool Increase(int amount)
    {
        amount = Fitting(amount, (long)Max - Value);
        if (amount <= 0) return false;
        if (!IsInfinity) Value += amount;
        OnIncreased(amount);
        return true;
    }

    public bool Decrease(int amount)
    {
        amount = Fitting(amount, (long)Value - Min);
        if (amount <= 0) return false;
        if (!IsInfinity) Value -= amount;
        OnDecreased(amount);
        return true;
    }

    int Fitting(int amount, long room) => IsInfinity ? amount : (int)Math.Min(amount, room);

    /// <summary>Called with what was really added or taken.</summary>
    protected virtual void OnIncreased(int amount) { }
    protected virtual void OnDecreased(int amount) { }

    public VimoNumericalData Clone() => (VimoNumericalData)MemberwiseClone();
}

/// <summary>A number that also knows all that was ever added and taken.</summary>
public sealed class VimoCurrencyData : VimoNumericalData
{
    [JsonInclude] public int TotalSpending { get; private set; }
    [JsonInclude] public int TotalIncome { get; private set; }

    public override void Init(int amount, int min, int max)
    {
        (TotalSpending, TotalIncome) = (0, 0);
        base.Init(amount, min, max);
    }

    protected override void OnIncreased(int amount) => TotalIncome += amount;
    protected override void OnDecreased(int amount) => TotalSpending += amount;
}

/// <summary>A number that also knows which level it stands for.</summary>
public sealed class VimoNumericalLevelData : VimoNumericalData
{
    VimoNumericalLevelConfigData? table;

    public int CurrLevel { get; private set; }

    /// <summary>From 0 to 1 within the level.</summary>
    public float CurrLevelProgress { get; private set; }

    public VimoNumericalLevelData() { }
    public VimoNumericalLevelData(int amount) : base(amount) { }
    public VimoNumericalLevelData(int amount, VimoNumericalLevelConfigData levels) : base(amount) => LevelConfigData = levels;

    [JsonIgnore]
    public VimoNumericalLevelConfigData? LevelConfigData
    {
        get => table;
        set
        {
            table = value;
            UpdateLevel();
        }
    }

    public override void Init(int amount, int min, int max)
    {
        base.Init(amount, min, max);
        UpdateLevel();
    }

    protected override void OnIncreased(int amount) => UpdateLevel();
    protected override void OnDecreased(int amount) => UpdateLevel();

    void UpdateLevel()
    {
        if (table == null) return;
        CurrLevelProgress = table.GetLevelProgress(Value, out var level);
        CurrLevel = level;
    }
}

/// <summary>A saved record of such numbers, each under a name.</summary>
public abstract class VimoNumericalStateData<T> : IStateData where T : VimoNumericalData, new()
{
    public Dictionary<string, T> dataDic = [];
    public abstract string GetStateName();
    public string ToLogString() => $"{GetStateName()}: data cout [{dataDic.Count}]";
}

/// <summary>Changes numbers by their names, and saves them. A new name has no room for anything until `Init` gives it bounds.</summary>
public abstract class VimoNumericalStateModel<TStateData, TData> : StateModel<TStateData> where TStateData : VimoNumericalStateData<TData>, new() where TData : VimoNumericalData, new()
{
    public TData GetData(string key) => _data.dataDic.TryGetValue(key, out var found) ? found : _data.dataDic[key] = new();
    public int GetValue(string key) => GetData(key).Value;
    public bool IsInfinity(string key) => GetData(key).IsInfinity;
    public bool IsSufficient(string key, int amount) => GetData(key).IsSufficient(amount);

    /// <summary>Sets a number and its bounds. That is only saved with the next change.</summary>
    public void Init(string key, int amount, int min, int max) => GetData(key).Init(amount, min, max);

    public void SetInfinity(string key, bool infinity)
    {
        GetData(key).IsInfinity = infinity;
        Save();
    }

    public bool Increase(string key, int amount) => Kept(GetData(key).Increase(amount));
    public bool Decrease(string key, int amount) => Kept(GetData(key).Decrease(amount));

    bool Kept(bool changed)
    {
        Save();
        return changed;
    }
}

public sealed class VimoCurrencyStateData : VimoNumericalStateData<VimoCurrencyData>
{
    public override string GetStateName() => "vimoCurrencyState";
}

namespace Quorvel;

/// <summary>Saved games keep these numbers; what is new comes last.</summary>
public enum GameElementType { Currency = 0, Item = 1, State = 2 }

/// <summary>So much of something: a price, a prize, a requirement, a counter. Two are the same when they mean the same thing, however
/// much of it.</summary>
public sealed class GameElementData : IEquatable<GameElementData>
{
    public GameElementType type;
    public string key = "";
    public int value;

    public GameElementData() { }
    public GameElementData(GameElementType type, string key, int value) => (this.type, this.key, this.value) = (type, key, value);

    public static GameElementData CreateCurrency(Enum key, int value) => new(GameElementType.Currency, key.ToString(), value);
    public static GameElementData CreateItem(string key, int value) => new(GameElementType.Item, key, value);
    public static GameElementData CreateState(string key, int value) => new(GameElementType.State, key, value);

    public bool Equals(GameElementData? other) => other is not null && type == other.type && key == other.key;
    public override bool Equals(object? other) => Equals(other as GameElementData);
    public override int GetHashCode() => HashCode.Combine(type, key);
    public static bool operator ==(GameElementData? a, GameElementData? b) => a is null ? b is null : a.Equals(b);
    public static bool operator !=(GameElementData? a, GameElementData? b) => !(a == b);

    /// <summary>Both operators change the element on their left, as long as that makes sense; otherwise it stays, and the log says why.</summary>
    public static GameElementData operator +(GameElementData own, GameElementData amount)
    {
        if (own.Takes(amount)) own.value += amount.value;
        return own;
    }

    public static GameElementData operator -(GameElementData own, GameElementData amount)
    {
        if (!own.Takes(amount)) return own;
        if (own.value < amount.value) Log.Error($"Not enough {own.key} of type {own.type}");
        else own.value -= amount.value;
        return own;
    }

    bool Takes(GameElementData amount)
    {
        if (type != amount.type) Log.Error("Tried to modify GameElementData of different types.");
        else if (amount.value < 0) Log.Error("Value cannot be negative");
        else return true;
        return false;
    }

    public GameElementData Clone() => new(type, key, value);
    public override string ToString() => $"[GameElementData: Type={type}, Key={key}, Value = {value}]";
}

public static class GameElementListExtensions
{
    /// <summary>Adds to what is there; the list never keeps the caller's own object.</summary>
    public static void Increase(this List<GameElementData> list, GameElementData amount)
    {
        Log.Info($"<color=yellow>GameElementListExtensions{(list.Contains(amount) ? "" : " - first")}</color> {amount.value}");
        list.Own(amount).value += amount.value;
    }

    public static void Set(this List<GameElementData> list, GameElementData amount) => list.Own(amount).value = amount.value;

    static GameElementData Own(this List<GameElementData> list, GameElementData like)
    {
        if (list.Find(element => element == like) is { } found) return found;
        list.Add(new(like.type, like.key, 0));
        return list[^1];
    }

    public static int GetIndex(this List<GameElementData> list, string key) => list.FindIndex(element => element.key == key);
    public static int GetIndex(this List<GameElementData> list, GameElementData element) => list.GetIndex(element.key);
}

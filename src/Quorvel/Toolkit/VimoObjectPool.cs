namespace Quorvel;

/// <summary>Things that were made while the game runs. Code that replaces such a thing destroys it; what isn't listed here is shared.</summary>
public static class VimoObjectPool
{
    static readonly HashSet<object> things = new(ReferenceEqualityComparer.Instance);

    public static bool AddToPool(EngineObject thing) => things.Add(thing);
    public static bool AddToPool(IDisposable thing) => things.Add(thing);
    public static bool IsInPool(object? thing) => things.Contains(thing!);
    public static bool RemoveFromPool(object? thing) => things.Remove(thing!);

    public static void DestroyFromPool(object? thing)
    {
        if (!RemoveFromPool(thing)) return;
        if (thing is EngineObject made) made.Destroy();
        else ((IDisposable)thing!).Dispose();
    }

    public static T CreateToPool<T>() where T : EngineObject, new()
    {
        var made = new T();
        AddToPool(made);
        return made;
    }
}

/// <summary>Names of the items that have been released in this run.</summary>
public sealed class ButtonStateData
{
    public static ButtonStateData Instance { get; } = new();

    readonly List<string> m_ReleaseItemList = [];

    public bool IsReleased(string name) => m_ReleaseItemList.Contains(name);
    public void AddRelease(string name) { if (!IsReleased(name)) m_ReleaseItemList.Add(name); }
    public void RemoveRelease(string name) => m_ReleaseItemList.Remove(name);
    public void Clear() => m_ReleaseItemList.Clear();
}

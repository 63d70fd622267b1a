namespace Game;

/// What was made while the game runs. Whoever replaces such a thing destroys it; what isn't listed here belongs to all.
public static class VimoObjectPool
{
    static readonly HashSet<EngineObject> things = [];
    static readonly HashSet<IDisposable> others = new(ReferenceEqualityComparer.Instance);

    public static bool AddToPool(EngineObject thing) => things.Add(thing);
    public static bool IsInPool(EngineObject? thing) => things.Contains(thing!);
    public static bool RemoveFromPool(EngineObject? thing) => things.Remove(thing!);

    public static void DestroyFromPool(EngineObject? thing)
    {
        if (RemoveFromPool(thing)) thing!.Destroy();
    }

    public static T CreateToPool<T>() where T : EngineObject, new()
    {
        var made = new T();
        AddToPool(made);
        return made;
    }

    public static bool AddToPool(IDisposable thing) => others.Add(thing);
    public static bool IsInPool(IDisposable? thing) => others.Contains(thing!);
    public static bool RemoveFromPool(IDisposable? thing) => others.Remove(thing!);

    public static void DestroyFromPool(IDisposable? thing)
    {
        if (RemoveFromPool(thing)) thing!.Dispose();
    }
}

/// Names of the items that have been released in this run.
public sealed class ButtonStateData
{
    public static ButtonStateData Instance { get; } = new();

    readonly List<string> m_ReleaseItemList = [];

    public bool IsReleased(string name) => m_ReleaseItemList.Contains(name);
    public void AddRelease(string name) { if (!IsReleased(name)) m_ReleaseItemList.Add(name); }
    public void RemoveRelease(string name) => m_ReleaseItemList.Remove(name);
    public void Clear() => m_ReleaseItemList.Clear();
}

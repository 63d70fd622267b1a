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

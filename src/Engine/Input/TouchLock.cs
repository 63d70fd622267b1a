namespace Engine;

/// <summary>While a component holds it, fingers reach no canvas but those above the lock. What was pressed before goes on. A hold
/// doesn't count while its owner is switched off, for instance below a popup.</summary>
public static class TouchLock
{
    static readonly Holds holds = new();

    public static IDisposable Hold(EngineObject owner) => holds.Add(owner);

    /// <summary>Gives back all that this owner holds.</summary>
    public static void Release(EngineObject owner) => holds.Release(owner);

    public static bool Closed => Owner != null;

    /// <summary>Whether it keeps the fingers from this thing. What lies on a canvas above the lock can be touched all the same.</summary>
    public static bool Covers(SceneObject thing) => Closed && thing.GetAbove<Canvas>() is not { AboveLock: true };

    /// <summary>The latest owner that counts, or null.</summary>
    public static EngineObject? Owner => holds.Latest(unseen: false);
}

namespace Engine;

/// While a component holds it, fingers reach no canvas but those above the lock. What was pressed before goes on. A hold
/// doesn't count while its owner is switched off, for instance below a popup.
public static class TouchLock
{
    static readonly Holds holds = new();

    public static IDisposable Hold(EngineObject owner) => holds.Add(owner);

    /// Gives back all that this owner holds.
    public static void Release(EngineObject owner) => holds.Release(owner);

    public static bool Closed => Owner != null;

    /// The latest owner that counts, or null.
    public static EngineObject? Owner => holds.Latest(unseen: false);
}

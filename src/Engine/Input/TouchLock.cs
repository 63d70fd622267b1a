namespace Engine;

/// While somebody holds it, fingers reach no canvas but those above the lock. What was pressed before goes on.
/// Whoever is covered by a popup keeps no finger from it.
public static class TouchLock
{
    static readonly Holds holds = new();

    public static IDisposable Hold(EngineObject owner) => holds.Add(owner);

    /// Gives back all that this owner holds.
    public static void Release(EngineObject owner) => holds.Release(owner);

    public static bool Closed => Owner != null;

    /// One of those who hold it.
    public static EngineObject? Owner => holds.Latest(unseen: false);
}

namespace Engine;

/// While somebody holds it, game time stands still and with it everything that sounded when it began. What begins meanwhile,
/// such as a tap in the pause, can be heard.
public static class Standstill
{
    static readonly Holds holds = new();

    public static bool On => Owner != null;

    /// One of those who hold it.
    public static EngineObject? Owner => holds.Owner;

    public static IDisposable Hold(EngineObject owner)
    {
        if (!On) Sounds.StandStill();
        return holds.Add(owner);
    }

    /// Gives back all that this owner holds.
    public static void Release(EngineObject owner) => holds.Release(owner);

    /// Whoever holds it: nothing of it reaches the next scene.
    public static void End() => holds.ReleaseAll();
}

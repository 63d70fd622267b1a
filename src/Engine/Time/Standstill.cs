namespace Engine;

/// While a component holds it, game time stands still, and with it every sound that was playing when it began. Sounds that
/// begin meanwhile, such as a tap in the pause, can be heard.
public static class Standstill
{
    static readonly Holds holds = new();

    public static bool On => Owner != null;

    /// A component that holds it, or null.
    public static EngineObject? Owner => holds.Owner;

    public static IDisposable Hold(EngineObject owner)
    {
        if (!On) Sounds.StandStill();
        return holds.Add(owner);
    }

    /// Gives back all that this owner holds.
    public static void Release(EngineObject owner) => holds.Release(owner);

    /// Takes it from all owners, so that the next scene doesn't stand still.
    public static void End() => holds.ReleaseAll();
}

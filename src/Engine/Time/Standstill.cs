namespace Engine;

/// <summary>While a component holds it, game time stands still, and with it every sound that was playing when it began. Sounds that
/// begin meanwhile, such as a tap in the pause, can be heard.</summary>
public static class Standstill
{
    static readonly Holds holds = new();

    public static bool On => Owner != null;

    /// <summary>A component that holds it, or null.</summary>
    public static EngineObject? Owner => holds.Owner;

    public static IDisposable Hold(EngineObject owner)
    {
        if (!On) Sounds.StandStill();
        return holds.Add(owner);
    }

    /// <summary>Gives back all that this owner holds.</summary>
    public static void Release(EngineObject owner) => holds.Release(owner);

    /// <summary>Takes it from all owners, so that the next scene doesn't stand still.</summary>
    public static void End() => holds.ReleaseAll();
}

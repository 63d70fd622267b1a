using System.Diagnostics.CodeAnalysis;
using System.Threading;

namespace Engine;

/// <summary>Everything the stage can destroy. A destroyed object equals null at once, wherever a reference
/// was kept; so compare with == and !=, never with ?., ?? or "is null", which pass this by.</summary>
public abstract class EngineObject
{
    static int count;

    public int Id { get; } = Interlocked.Increment(ref count);
    public string Name { get; set; } = "";
    public bool Destroyed { get; internal set; }

    /// <summary>From now on every reference to it equals null.</summary>
    public virtual void Destroy() => Destroyed = true;

    public static bool operator ==(EngineObject? a, EngineObject? b) =>
        a is null || a.Destroyed ? b is null || b.Destroyed : ReferenceEquals(a, b);

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public static bool Alive([NotNullWhen(true)] EngineObject? thing) => thing is not null && !thing.Destroyed;

    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => Id;
    public override string ToString() => $"{Name} ({GetType().Name})";
}

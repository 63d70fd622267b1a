using System.Runtime.InteropServices;

namespace Engine;

/// Something that cameras see.
public abstract class Visual : Component
{
    static readonly List<Visual> all = [];
    internal static ReadOnlySpan<Visual> All => CollectionsMarshal.AsSpan(all);

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);

    /// Adds what is to be drawn for this camera.
    internal abstract void Offer(Camera camera, DrawList to);
}

/// Draws all that is below its object itself, in the order of the tree: a canvas. What lies there is left out of space.
public interface IDrawsBelow;

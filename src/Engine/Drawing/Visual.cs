using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Something that cameras see.</summary>
public abstract class Visual : Component
{
    static readonly List<Visual> all = [];
    internal static ReadOnlySpan<Visual> All => CollectionsMarshal.AsSpan(all);

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);

    /// <summary>Adds what is to be drawn for this camera.</summary>
    internal abstract void Offer(Camera camera, DrawList to);
}

/// <summary>Draws all that is below its object itself, in the order of the tree: a canvas. What lies there is left out of space.</summary>
public interface IDrawsBelow;

namespace Engine;

/// Lies over everything drawn before it and shows it out of focus and in a shade of its colour: the room behind a popup.
/// It covers the whole screen, whatever the size of its rectangle, and stops fingers where its rectangle is.
public sealed class Veil : Graphic
{
    /// From 0, as if it weren't there, to 1.
    public float Strength = 1;

    internal float Seen { get; private set; }

    public override void Paint(Quads quads)
    {
        Seen = Strength * quads.Alpha;
        if (Seen > 0) quads.Add(this);
    }
}

namespace Game;

/// <summary>A region of the screen, as `TapSequence` tells them apart.</summary>
[Flags]
public enum VimoVCSAnchor
{
    None = 0,
    Left = 1, Center = 2, Right = 4,
    Upper = 16, Middle = 32, Lower = 64,
    UpperLeft = Upper | Left, UpperCenter = Upper | Center, UpperRight = Upper | Right,
    MiddleLeft = Middle | Left, MiddleCenter = Middle | Center, MiddleRight = Middle | Right,
    LowerLeft = Lower | Left, LowerCenter = Lower | Center, LowerRight = Lower | Right,
}

/// <summary>Places of the screen that have to be tapped one after the other. After a wrong tap the last ones may still be a new beginning.</summary>
public sealed class TapSequence(params VimoVCSAnchor[] sequence)
{
    readonly List<VimoVCSAnchor> taps = [];
    double last;

    /// <summary>The width of the strips at the edges and of the bands in the middle, as parts of the screen.</summary>
    public Vector2 Bounds = new(0.15f);

    /// <summary>The longest pause between two taps.</summary>
    public float Timeout = 2;

    /// <summary>Notes a tap, at a place from (0, 0), the lower left, to (1, 1). True when it was the last one of the sequence.</summary>
    public bool TouchPosition(Vector2 place, double time)
    {
        if (time - last > Timeout) taps.Clear();
        var region = GetTouchPoint(place);
        taps.Add(region);
        while (taps.Count > 0 && !taps.SequenceEqual(sequence.Take(taps.Count))) taps.RemoveAt(0);
        if (taps.Count > 0) last = time;
        if (taps.Count < sequence.Length) return false;
        taps.Clear();
        return true;
    }

    public VimoVCSAnchor GetTouchPoint(Vector2 place) =>
        (place.X <= Bounds.X ? VimoVCSAnchor.Left : place.X >= 1 - Bounds.X ? VimoVCSAnchor.Right : MathF.Abs(place.X - 0.5f) <= Bounds.X / 2 ? VimoVCSAnchor.Center : 0) |
        (place.Y >= 1 - Bounds.Y ? VimoVCSAnchor.Upper : place.Y <= Bounds.Y ? VimoVCSAnchor.Lower : MathF.Abs(place.Y - 0.5f) < Bounds.Y / 2 ? VimoVCSAnchor.Middle : 0);
}

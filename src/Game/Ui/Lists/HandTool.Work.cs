namespace Game;

// A small finger lands beside what it means: the tool's point is drawn to what is still to be done.
public partial class HandTool
{
    const float Asks = 0.1f, Eases = 0.06f;

    /// <summary>How far the waiting tool floats up and down, in the interface's units.</summary>
    const float Floats = 4;

    /// <summary>Within the first part of its reach the tool is drawn all the way to its work, beyond that less and less. Each stroke in a row
    /// that misses everything adds `More` to the reach, until it is `Most` times as long.</summary>
    const float Whole = 0.6f, More = 0.5f, Most = 3;

    /// <summary>The place on the screen, next to a given one, where it still has something to do. Null when all is done.</summary>
    public Func<Vector2, Vector2?>? Wanted;

    /// <summary>How near its work the tool begins to be drawn to it, in units of the interface.</summary>
    public float Draws = 60;

    /// <summary>What it has to do, each time that it is taken.</summary>
    sealed class Work
    {
        /// <summary>What `Wanted` has answered, and seconds since then. It is asked at once.</summary>
        public Vector2? Goal;
        public float Asked = Asks;

        /// <summary>How far the point is drawn there by now, on the screen.</summary>
        public Vector2 Drawn;

        /// <summary>Strokes in a row that came nowhere near it.</summary>
        public int Misses;

        public bool Done => Goal == null && Asked < Asks;
    }

    Work work = new();

    /// <summary>Where its point would be if it weren't drawn to its work.</summary>
    protected Vector2 FingerOnScreen => PointOnScreen - work.Drawn;

    /// <summary>One frame's step from `aside`, how far it has been drawn already, towards its work at the end of `way`.</summary>
    public static Vector2 Pull(Vector2 aside, Vector2 way, float reach) =>
        Vector2.Lerp(aside, way * Math.Clamp((1 - way.Length() / reach) / (1 - Whole), 0, 1), 1 - MathF.Exp(-Clock.Delta / Eases));

    /// <summary>How far from the finger it is drawn, on the canvas.</summary>
    Vector3 Aside()
    {
        if (!Stays || Wanted == null) return default;
        var point = FingerOnScreen;
        if ((work.Asked += Clock.Delta) >= Asks) (work.Goal, work.Asked) = (Wanted(point), 0);
        var way = work.Goal is { } place && !Hangs ? place - point : default;
        var reach = Draws * Math.Min(1 + More * work.Misses, Most) * Canvas.PixelsPerUnit;
        if (!Hangs && work.Goal != null && way.Length() <= Whole * reach) (grip.Met, work.Misses) = (true, 0);
        work.Drawn = Pull(work.Drawn, way, reach);
        var floats = Hangs ? Floats * MathF.Sin(hangs * 3) * Object.World.M11 : 0;
        return new Vector3(work.Drawn / Canvas.PixelsPerUnit * Object.World.M11, 0) + new Vector3(0, floats, 0);
    }
}

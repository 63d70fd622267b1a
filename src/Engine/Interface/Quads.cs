using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Flat pieces of textures in the order in which they cover each other, ready for the graphics card. Pieces that follow
/// each other with the same texture and frame are drawn in one go. Knows nothing of a window.</summary>
public sealed class Quads
{
    /// <summary>A corner: pixels from the lower left, the place in the texture, its colour, and for letters a byte for the distance
    /// where the ink ends and one for how softly.</summary>
    [StructLayout(LayoutKind.Sequential, Pack = 4)]
    public record struct Corner(Vector2 Position, Vector2 Texture, uint Color, uint Style);

    /// <summary>Pieces that are drawn in one go, of one texture or one sheet of letters; or, without corners, something else whose turn it is: a
    /// thing in space, a veil.</summary>
    public readonly record struct Run(object Source, Look Look, Box Frame, int First, int Count);

    /// <summary>A piece of four corners and where it is seen, to be compared with the picture before. The version is another one when what it
    /// shows may have changed.</summary>
    readonly record struct Piece(object Source, int Version, Look Look, Box Seen);

    Corner[] corners = new Corner[512];
    readonly List<Run> runs = [];
    readonly List<Piece> pieces = [];
    static int changes;
    int count;
    object? texture;
    Look look;
    int first;

    public ReadOnlySpan<Corner> Corners => corners.AsSpan(0, count);
    public IReadOnlyList<Run> Runs => runs;

    // ------------------------------------------------------------------ where and how the next pieces are drawn

    /// <summary>The size of the camera's picture in pixels.</summary>
    public Vector2 Area;

    /// <summary>From canvas units to pixels.</summary>
    public Matrix3x2 Place;

    /// <summary>True when nothing moves: then edges lie on whole pixels, which makes them sharp.</summary>
    public bool Still;

    public float Alpha = 1;
    public Vector2 Nudge;

    /// <summary>In pixels; nothing is seen outside.</summary>
    public Box Frame
    {
        get;
        set
        {
            if (field == value) return;
            Finish();
            field = value;
        }
    }

    /// <summary>Something that can't be seen through lies over all the rest, which is left out.</summary>
    public bool Hides { get; private set; }

    public void HideAllBelow()
    {
        if (Display.Whole) return;
        Start();
        Hides = true;
    }

    public bool Upright => Place is { M12: 0, M21: 0 };

    public void Start()
    {
        count = 0;
        first = 0;
        texture = null;
        Hides = false;
        runs.Clear();
        pieces.Clear();
    }

    public void Finish()
    {
        if (count > first && texture != null) runs.Add(new(texture, look, Frame, first, count - first));
        first = count;
        texture = null;
    }

    /// <summary>Something in space, which may move by itself.</summary>
    public void Add(Visual thing) => AddThing(thing, ++changes, Frame);

    public void Add(Veil veil)
    {
        var kept = veil.Picture != null;
        if (kept) HideAllBelow();
        AddThing(veil, kept ? HashCode.Combine(veil.Picture, veil.Color) : ++changes, new(new(float.MinValue), new(float.MaxValue)));
    }

    void AddThing(Component thing, int version, Box seen)
    {
        Finish();
        runs.Add(new(thing, Look.Plain, Frame, 0, 0));
        pieces.Add(new(thing, version, Look.Plain, seen));
        Grow();
        corners.AsSpan(count, 4).Clear();
        first = count += 4;
    }

    void Grow()
    {
        if (count + 4 > corners.Length) Array.Resize(ref corners, corners.Length * 2);
    }

    /// <summary>Adds the places that look different from the picture before.</summary>
    public void AddChanges(Quads before, Patches to)
    {
        int now = pieces.Count, then = before.pieces.Count;
        // A list that has grown or shrunk shifts all that follows, so its equal end comes first.
        while (now > 0 && then > 0 && IsLike(now - 1, before, then - 1))
        {
            now--;
            then--;
        }
        for (var i = 0; i < now || i < then; i++)
        {
            if (i < now && i < then && IsLike(i, before, i)) continue;
            if (i < now) to.Add(pieces[i].Seen);
            if (i < then) to.Add(before.pieces[i].Seen);
        }
    }

    bool IsLike(int own, Quads other, int its)
    {
        Piece a = pieces[own], b = other.pieces[its];
        return ReferenceEquals(a.Source, b.Source) && a.Version == b.Version && a.Look == b.Look && a.Seen == b.Seen
            && corners.AsSpan(own * 4, 4).SequenceEqual(other.corners.AsSpan(its * 4, 4));
    }

    void Use(object wanted, Look how)
    {
        if (ReferenceEquals(texture, wanted) && look == how) return;
        Finish();
        texture = wanted;
        look = how;
    }

    // ------------------------------------------------------------------ pieces

    /// <summary>An upright piece of a texture in the object's own space.</summary>
    public void Add(Texture picture, Box at, Box part, Graphic graphic) => Add(picture, at, part, graphic.Color, graphic.Look);

    public void Add(Texture picture, Box at, Box part, Color color, Look look = Look.Plain, Color? above = null)
    {
        Vector2 a = Point(at.Min), b = Point(new(at.Max.X, at.Min.Y)), c = Point(at.Max), d = Point(new(at.Min.X, at.Max.Y));
        Add(picture, a, part.Min, b, new(part.Max.X, part.Min.Y), c, part.Max, d, new(part.Min.X, part.Max.Y), color, look, last: above);
    }

    /// <summary>For pictures that reach to their very edge, such as photographs: when they are tilted, the edge would have steps.</summary>
    public void AddWithEdge(Texture picture, Box at, Box part, Graphic graphic)
    {
        Add(picture, at, part, graphic);
        if (Upright) return;
        ReadOnlySpan<Vector2> corners = [Vector2.Zero, Vector2.UnitX, Vector2.One, Vector2.UnitY, Vector2.Zero];
        for (var i = 0; i < 4; i++) AddEdge(picture, at, part, corners[i], corners[i + 1], graphic);
    }

    /// <summary>Lets one side of a picture fade out over a pixel. Its ends are shares of the picture.</summary>
    public void AddEdge(Texture picture, Box at, Box part, Vector2 from, Vector2 to, Graphic graphic)
    {
        Vector2 a = Point(at.At(from)), b = Point(at.At(to)), inA = part.At(from), inB = part.At(to);
        if (a == b) return;
        var away = Vector2.Normalize(new(b.Y - a.Y, a.X - b.X));
        if (Vector2.Dot(away, a - Point(at.Center)) < 0) away = -away;
        Add(picture, a, inA, b, inB, b + away, inB, a + away, inA, graphic.Color, graphic.Look, last: graphic.Color.WithAlpha(0));
    }

    /// <summary>Letters keep their distances to each other; only the line as a whole goes to the next pixel, by the nudge.</summary>
    public void AddLetter(GlyphSheet sheet, Box at, Box part, Color head, Color foot, Look look, uint style)
    {
        Vector2 a = Vector2.Transform(at.Min, Place) + Nudge, b = Vector2.Transform(new(at.Max.X, at.Min.Y), Place) + Nudge,
            c = Vector2.Transform(at.Max, Place) + Nudge, d = Vector2.Transform(new(at.Min.X, at.Max.Y), Place) + Nudge;
        Add(sheet, a, part.Min, b, new(part.Max.X, part.Min.Y), c, part.Max, d, new(part.Min.X, part.Max.Y), foot, look, style, head);
    }

    public Vector2 Point(Vector2 local)
    {
        var point = Vector2.Transform(local, Place);
        return Still && Upright ? new(MathF.Floor(point.X + 0.5f), MathF.Floor(point.Y + 0.5f)) : point;
    }

    /// <summary>Any four corners, in pixels. The last two may have a colour of their own.</summary>
    public void Add(object picture, Vector2 a, Vector2 inA, Vector2 b, Vector2 inB, Vector2 c, Vector2 inC, Vector2 d, Vector2 inD, Color color, Look look, uint style = 0, Color? last = null)
    {
        Vector2 min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        var seen = new Box(min, max).And(Frame);
        if (seen.Empty) return;
        var packed = color.WithAlpha(color.A * Alpha).Packed;
        if (packed >> 24 == 0) return;
        Use(picture, look);
        // A render target may look different each time, so it never counts as unchanged.
        pieces.Add(new(picture, picture switch { Picture { Version: var version } => version, RenderTarget => ++changes, _ => 0 }, look, seen));
        Grow();
        corners[count++] = new(a, inA, packed, style);
        corners[count++] = new(b, inB, packed, style);
        if (last is { } other) packed = other.WithAlpha(other.A * Alpha).Packed;
        corners[count++] = new(c, inC, packed, style);
        corners[count++] = new(d, inD, packed, style);
    }
}

using SkiaSharp;

namespace Studio.Brush;

/// <summary>Shapes in canvas units, y down as in every drawing. They are never changed: each step gives a new one.</summary>
public static class Shape
{
    /// <summary>From SVG path text: "M10 10 L90 10 Q50 90 10 10 Z".</summary>
    public static SKPath Path(string svg) => SKPath.ParseSvgPathData(svg) ?? throw new FormatException($"Not a path: {svg}");

    public static SKPath Box(float x, float y, float width, float height, float radius = 0)
    {
        radius = MathF.Min(radius, MathF.Min(width, height) / 2);
        return Build(path => path.AddRoundRect(SKRect.Create(x, y, width, height), radius, radius));
    }

    public static SKPath Circle(float x, float y, float radius) => Oval(x, y, radius, radius);

    public static SKPath Oval(float x, float y, float radiusX, float radiusY) =>
        Build(path => path.AddOval(new SKRect(x - radiusX, y - radiusY, x + radiusX, y + radiusY)));

    public static SKPath Polygon(params ReadOnlySpan<SKPoint> corners)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(corners, true);
        return path.Detach();
    }

    /// <summary>A star whose points and hollows are rounded; inner is the hollows' part of the radius.</summary>
    public static SKPath Star(float x, float y, float radius, int points = 5, float inner = 0.56f, float round = 0.16f)
    {
        var corners = new SKPoint[points * 2];
        for (var i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / points);
            var r = radius * (i % 2 == 0 ? 1 : inner) * (1 - round);
            corners[i] = new(x + r * sin, y - r * cos);
        }
        return Polygon(corners).Grow(radius * round);
    }

    public static SKPath Heart(float x, float y, float size) =>
        Path("M0 -22 C-14 -50 -50 -40 -48 -8 C-46 18 -18 34 0 48 C18 34 46 18 48 -8 C50 -40 14 -50 0 -22 Z").Scale(size / 100).Move(x, y);

    /// <summary>Letters as a shape, the middle of their ink at 0, 0.</summary>
    public static SKPath Text(string text, SKTypeface typeface, float size)
    {
        using var font = new SKFont(typeface, size);
        var letters = font.GetTextPath(text, SKPoint.Empty);
        var ink = letters.TightBounds;
        return letters.Move(-ink.MidX, -ink.MidY);
    }

    /// <summary>From one round end to another of a different thickness: limbs, petals, tails.</summary>
    public static SKPath Taper(SKPoint from, float radius, SKPoint to, float endRadius)
    {
        var (x, y) = (to.X - from.X, to.Y - from.Y);
        var length = MathF.Sqrt(x * x + y * y);
        var ends = Circle(from.X, from.Y, radius).Join(Circle(to.X, to.Y, endRadius));
        if (length <= MathF.Abs(radius - endRadius)) return ends;
        var lean = MathF.Acos((radius - endRadius) / length);
        var way = MathF.Atan2(y, x);
        SKPoint Edge(SKPoint middle, float r, float turn) => new(middle.X + r * MathF.Cos(way + turn), middle.Y + r * MathF.Sin(way + turn));
        return ends.Join(Polygon(Edge(from, radius, lean), Edge(to, endRadius, lean), Edge(to, endRadius, -lean), Edge(from, radius, -lean)));
    }

    /// <summary>The area that a line covers when drawn with round ends.</summary>
    public static SKPath Line(this SKPath middle, float width)
    {
        using var pen = Pen(width);
        return pen.GetFillPath(middle)!;
    }

    public static SKPath Move(this SKPath shape, float x, float y) => shape.Change(SKMatrix.CreateTranslation(x, y));
    public static SKPath Scale(this SKPath shape, float size) => shape.Change(SKMatrix.CreateScale(size, size));
    public static SKPath Scale(this SKPath shape, float x, float y) => shape.Change(SKMatrix.CreateScale(x, y));

    /// <summary>Clockwise, round the given point.</summary>
    public static SKPath Turn(this SKPath shape, float degrees, float x = 0, float y = 0) => shape.Change(SKMatrix.CreateRotationDegrees(degrees, x, y));

    public static SKPath Change(this SKPath shape, SKMatrix by)
    {
        var changed = new SKPath();
        shape.Transform(by, changed);
        return changed;
    }

    public static SKPath Join(this SKPath shape, SKPath other) => shape.Op(other, SKPathOp.Union)!;
    public static SKPath Cut(this SKPath shape, SKPath other) => shape.Op(other, SKPathOp.Difference)!;
    public static SKPath Within(this SKPath shape, SKPath other) => shape.Op(other, SKPathOp.Intersect)!;

    /// <summary>Wider on all sides with round corners; a negative distance makes it narrower.</summary>
    public static SKPath Grow(this SKPath shape, float by)
    {
        var edge = shape.Line(2 * MathF.Abs(by));
        return by > 0 ? shape.Join(edge) : shape.Cut(edge);
    }

    /// <summary>The shape together with its way down: the side that a thick, lying piece shows.</summary>
    public static SKPath Thick(this SKPath shape, float down)
    {
        var steps = Math.Max(1, (int)MathF.Ceiling(down / 1.5f));
        var whole = shape;
        for (var i = 1; i <= steps; i++) whole = whole.Join(shape.Move(0, down * i / steps));
        return whole;
    }

    static SKPath Build(Action<SKPathBuilder> add)
    {
        using var path = new SKPathBuilder();
        add(path);
        return path.Detach();
    }

    internal static SKPaint Pen(float width) => new()
    {
        IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
    };
}

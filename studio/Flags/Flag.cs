using Studio.Brush;
using SkiaSharp;

namespace Studio.Flags;

/// <summary>Cloth of 150 by 100 to be painted on, the pole on the left. Colours are written as hexadecimal numbers.
/// Every flag gets the same proportions here, so that they stand evenly in lists and on clothes.</summary>
sealed class Flag(SKCanvas canvas)
{
    public const float Width = 150, Height = 100;

    /// <summary>"CE1126 FFF*2": the second colour is twice as high as the first.</summary>
    public Flag Rows(string colours) => Stripes(colours, (from, to) => new(0, from * Height, Width, to * Height));
    public Flag Columns(string colours) => Stripes(colours, (from, to) => new(from * Width, 0, to * Width, Height));

    Flag Stripes(string colours, Func<float, float, SKRect> place)
    {
        var stripes = colours.Split(' ').Select(stripe => stripe.Split('*')).Select(stripe => (Colour: stripe[0], Part: stripe.Length > 1 ? float.Parse(stripe[1]) : 1)).ToList();
        var all = stripes.Sum(stripe => stripe.Part);
        float from = 0;
        foreach (var (colour, part) in stripes)
        {
            // Each stripe lies over the rest of the field, so no gap can show between two of them.
            using var paint = new SKPaint { Color = Colour(colour), IsAntialias = true };
            canvas.DrawRect(place(from / all, 1), paint);
            from += part;
        }
        return this;
    }

    public Flag All(string colour) => Box(0, 0, Width, Height, colour);
    public Flag Box(float x, float y, float width, float height, string colour) => Fill(Shape.Box(x, y, width, height), colour);
    public Flag Disc(float x, float y, float radius, string colour) => Fill(Shape.Circle(x, y, radius), colour);
    public Flag Ring(float x, float y, float radius, float width, string colour) => Line(Shape.Circle(x, y, radius), width, colour);
    public Flag Path(string svg, string colour) => Fill(Shape.Path(svg), colour);
    public Flag Line(string svg, float width, string colour) => Line(Shape.Path(svg), width, colour);

    /// <summary>From the pole's two corners to a point in the middle.</summary>
    public Flag Triangle(float reach, string colour) => Path($"M0 0 L{reach} 50 L0 100 Z", colour);

    /// <summary>From edge to edge; x is the middle of the upright arm.</summary>
    public Flag Cross(float x, float width, string colour) => Box(x - width / 2, 0, width, Height, colour).Box(0, 50 - width / 2, Width, width, colour);

    /// <summary>One corner up unless it is turned.</summary>
    public Flag Star(float x, float y, float radius, string colour, int points = 5, float inner = 0.382f, float turn = 0) => Fill(Spikes(x, y, radius, points, inner, turn), colour);

    /// <summary>Evenly on a circle, the first at the top, each upright.</summary>
    public Flag Stars(int count, float x, float y, float distance, float radius, string colour)
    {
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / count);
            Star(x + distance * sin, y - distance * cos, radius, colour);
        }
        return this;
    }

    /// <summary>A disc that another one, moved to the side, is cut from. The horns point the way it was moved.</summary>
    public Flag Crescent(float x, float y, float radius, string colour, float move = 0.25f, float cut = 0.8f, float turn = 0) =>
        Fill(Shape.Circle(x, y, radius).Cut(Shape.Circle(x + radius * move, y, radius * cut)).Turn(turn, x, y), colour);

    /// <summary>A disc within separate rays.</summary>
    public Flag Sun(float x, float y, float radius, string colour, int rays, float disc = 0.5f, float thick = 0.5f)
    {
        for (var i = 0; i < rays; i++)
        {
            var half = 180f / rays * thick;
            SKPoint At(float degrees, float r) => new(x + r * MathF.Sin(float.DegreesToRadians(degrees)), y - r * MathF.Cos(float.DegreesToRadians(degrees)));
            var middle = 360f * i / rays;
            Fill(Shape.Polygon(At(middle - half, radius * disc * 1.15f), At(middle, radius), At(middle + half, radius * disc * 1.15f)), colour);
        }
        return Disc(x, y, radius * disc, colour);
    }

    /// <summary>A half that is written once and mirrored; 0, 0 is the emblem's middle.</summary>
    public Flag Emblem(string rightHalf, float x, float y, float size, string colour)
    {
        var half = Shape.Path(rightHalf);
        return Fill(half.Join(half.Scale(-1, 1)).Scale(size).Move(x, y), colour);
    }

    /// <summary>Two branches that open at the top.</summary>
    public Flag Wreath(float x, float y, float radius, string colour, float leaf = 0.2f)
    {
        for (var side = -1; side <= 1; side += 2)
            for (var i = 0; i < 7; i++)
            {
                var angle = (172 - i * 21f) * side;
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
                Fill(Shape.Oval(0, 0, radius * leaf * 0.55f, radius * leaf).Turn(angle - 55 * side * (i % 2 == 0 ? 1 : -0.4f)).Move(x + radius * sin, y - radius * cos), colour);
            }
        return this;
    }

    /// <summary>A shield whose middle is at x, y. What follows within draws on it.</summary>
    public Flag Shield(float x, float y, float width, string colour, string edge = "", Action? within = null)
    {
        var shape = Shape.Path("M-50 -56 H50 V10 C50 40 20 54 0 62 C-20 54 -50 40 -50 10 Z").Scale(width / 100).Move(x, y);
        if (edge != "") Fill(shape.Grow(width * 0.07f), edge);
        Fill(shape, colour);
        if (within != null) canvas.Inside(shape, within);
        return this;
    }

    /// <summary>The British flag, alone or in the corner of others.</summary>
    public Flag UnionJack(float width, float height)
    {
        float w = width, h = height, x = w / 2, y = h / 2;
        canvas.Inside(Shape.Box(0, 0, w, h), () =>
        {
            var corners = $"M0 0 L{w} {h} M{w} 0 L0 {h}";
            Box(0, 0, w, h, "012169").Line(corners, h / 5, "FFF");
            canvas.Inside(Shape.Path($"M{x} {y} H{w} V{h} Z M{x} {y} V{h} H0 Z M{x} {y} H0 V0 Z M{x} {y} V0 H{w} Z"), () => Line(corners, h / 7.5f, "C8102E"));
            Line($"M{x} 0 V{h} M0 {y} H{w}", h / 3, "FFF").Line($"M{x} 0 V{h} M0 {y} H{w}", h / 5, "C8102E");
        });
        return this;
    }

    /// <summary>What is drawn within has 0, 0 at x, y.</summary>
    public Flag At(float x, float y, float size, Action draw, float turn = 0)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size);
        draw();
        canvas.Restore();
        return this;
    }

    public Flag Inside(SKPath shape, Action draw)
    {
        canvas.Inside(shape, draw);
        return this;
    }

    public Flag Fill(SKPath shape, string colour)
    {
        canvas.Fill(shape, Colour(colour));
        return this;
    }

    Flag Line(SKPath middle, float width, string colour)
    {
        using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, Color = Colour(colour) };
        canvas.DrawPath(middle, pen);
        return this;
    }

    static SKPath Spikes(float x, float y, float radius, int points, float inner, float turn)
    {
        var corners = new SKPoint[points * 2];
        for (var i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / points + float.DegreesToRadians(turn));
            var r = i % 2 == 0 ? radius : radius * inner;
            corners[i] = new(x + r * sin, y - r * cos);
        }
        return Shape.Polygon(corners);
    }

    static SKColor Colour(string hex) => SKColor.Parse(hex);
}

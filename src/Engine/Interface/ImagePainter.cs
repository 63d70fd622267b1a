/*
 * Turns an image into textured pieces for Quads. Paint settles the box first, with bleed, stretch
 * and aspect, and then picks one way to cut: Tile, Slice for a bordered sprite shown whole, or
 * Part for the rest, which passes a partly filled Round on to Clock. Boxes are in the object's own
 * units, while the places in the picture run from 0 to 1.
 */
namespace Engine;

/// <summary>Cuts a sprite into the pieces that an image shows.</summary>
static class ImagePainter
{
    public static void Paint(Image image, Quads quads)
    {
        var box = image.Rectangle.Bounds.Inside(new(-image.Bleed));
        // Grows or shrinks round the middle of the box, bleed included; the rectangle itself isn't
        // touched.
        if (image.Stretch * image.Scale is var grown && grown != Vector2.One) box = new(box.Center - box.Size * grown / 2, box.Center + box.Size * grown / 2);
        if (box.Empty) return;
        if (image.Sprite is not { Destroyed: false } sprite)
        {
            // Without a living sprite the fill still counts, as Part reads it, but tiles and
            // borders don't.
            Part(image, quads, Textures.White, box);
            return;
        }
        if (image.KeepsAspect) box = Fitted(box, sprite.Size);
        if (image.Fill == ImageFill.Tiled) Tile(image, quads, sprite, box);
        else if (image.Fill == ImageFill.Whole && sprite.Border != default) Slice(image, quads, sprite, box);
        else Part(image, quads, sprite.Picture, box);
    }

    static Box Fitted(Box box, Vector2 shape)
    {
        // The smaller ratio wins: a square sprite of 50 in a box of 200 by 100 gets the factor 2
        // and becomes 100 by 100, in the middle.
        var size = shape * Math.Min(box.Size.X / shape.X, box.Size.Y / shape.Y);
        return new(box.Center - size / 2, box.Center + size / 2);
    }

    static void Part(Image image, Quads quads, Picture picture, Box box)
    {
        var amount = Math.Clamp(image.Amount, 0, 1);
        // A full round is drawn as one plain box further down, and an empty one not at all.
        if (image.Fill == ImageFill.Round && amount < 1)
        {
            if (amount > 0) Clock(image, quads, picture, box, amount);
            return;
        }
        var part = image.Fill switch
        {
            ImageFill.FromLeft => new Box(default, new(amount, 1)),
            ImageFill.FromRight => new Box(new(1 - amount, 0), Vector2.One),
            ImageFill.FromBottom => new Box(default, new(1, amount)),
            ImageFill.FromTop => new Box(new(0, 1 - amount), Vector2.One),
            _ => Box.Unit,
        };
        // The same part cuts both the box and the picture, so the image is uncovered rather than
        // squeezed: FromRight with 0.3 shows 0.7 to 1 of both.
        var shown = new Box(box.At(part.Min), box.At(part.Max));
        if (image.Above is { } above) quads.Add(picture, shown, part, image.Color, image.Look, above);
        else quads.AddWithEdge(picture, shown, part, image);
    }

    /// <summary>A fan around the middle, in four corners at a time: the middle, and the way to the next corner of the box.</summary>
    static void Clock(Image image, Quads quads, Picture picture, Box box, float amount)
    {
        var middle = quads.Point(box.Center);
        var half = new Vector2(0.5f);
        // Quarter steps put the middle point b, an eighth further on, right on a corner of the
        // box. With 0.3 the second piece runs from 0.25 to 0.3, and b is held at 0.3 too, so it
        // doesn't overshoot.
        for (var from = 0f; from < amount; from += 0.25f)
        {
            var to = Math.Min(from + 0.25f, amount);
            Vector2 a = Edge(from, image.Clockwise), b = Edge(Math.Min(from + 0.125f, to), image.Clockwise), c = Edge(to, image.Clockwise);
            quads.Add(picture, middle, half, quads.Point(box.At(a)), a, quads.Point(box.At(b)), b, quads.Point(box.At(c)), c, image.Color, image.Look);
        }

        // The hand would have steps: it ends in a pixel that fades.
        Vector2 at = Edge(amount, image.Clockwise), tip = quads.Point(box.At(at)), onwards = quads.Point(box.At(Edge(amount + 0.02f, image.Clockwise))) - tip;
        // At right angles to the hand and one unit long. It is turned round if it points against
        // the way onwards, so the fading strip lies outside the filled part.
        var aside = Vector2.Normalize(new(middle.Y - tip.Y, tip.X - middle.X));
        if (Vector2.Dot(aside, onwards) < 0) aside = -aside;
        quads.Add(picture, middle, half, tip, at, tip + aside, at, middle + aside, half, image.Color, image.Look, last: image.Color.WithAlpha(0));
    }

    /// <summary>Where the hand of a clock leaves a square, at a part of its round.</summary>
    static Vector2 Edge(float part, bool clockwise)
    {
        var (sine, cosine) = MathF.SinCos(part * MathF.Tau);
        var way = new Vector2(clockwise ? sine : -sine, cosine);
        // Dividing by the longer side pushes the direction out to the rim of the unit square: 0
        // gives (0.5, 1), and clockwise 0.125 gives (1, 1).
        return new Vector2(0.5f) + way / Math.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) / 2;
    }

    static void Tile(Image image, Quads quads, Sprite sprite, Box box)
    {
        var step = sprite.Size;
        for (var y = box.Min.Y; y < box.Max.Y; y += step.Y)
            for (var x = box.Min.X; x < box.Max.X; x += step.X)
            {
                // Tiles start at the lower left, and those at the far edges are cut, not squeezed:
                // in a width of 250 with steps of 100 the third is 50 wide and shows half the
                // sprite.
                var end = Vector2.Min(new(x + step.X, y + step.Y), box.Max);
                quads.Add(sprite.Picture, new Box(new(x, y), end), new Box(default, (end - new Vector2(x, y)) / step), image);
            }
    }

    static void Slice(Image image, Quads quads, Sprite sprite, Box box)
    {
        var border = sprite.Border;
        // A rectangle smaller than the borders shrinks them.
        var shrink = Math.Min(1, Math.Min(box.Size.X / Math.Max(border.X + border.Z, 0.001f), box.Size.Y / Math.Max(border.Y + border.W, 0.001f)));
        var inner = box.Inside(border * shrink);
        // Cut with the full borders even when the drawn ones shrink, so a small box still shows
        // whole corners, only smaller. Borders of 40 and 40 in a width of 60 are drawn 30 wide
        // each.
        var cuts = new Box(new Vector2(border.X, border.Y) / sprite.Size, Vector2.One - new Vector2(border.Z, border.W) / sprite.Size);

        ReadOnlySpan<float> xs = [box.Min.X, inner.Min.X, inner.Max.X, box.Max.X], ys = [box.Min.Y, inner.Min.Y, inner.Max.Y, box.Max.Y],
            us = [0, cuts.Min.X, cuts.Max.X, 1], vs = [0, cuts.Min.Y, cuts.Max.Y, 1];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (xs[column + 1] > xs[column] && ys[row + 1] > ys[row])
                    quads.Add(sprite.Picture, new Box(new(xs[column], ys[row]), new(xs[column + 1], ys[row + 1])),
                        new Box(new(us[column], vs[row]), new(us[column + 1], vs[row + 1])), image);
    }
}

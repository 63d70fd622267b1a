/*
 * Draws the frames that can lie on a cover, each as a picture of the sheet's size and as a small
 * card. Make walks the table `all` and hands the drawing method of each entry to both. Stars,
 * Hearts and Flowers lay a band, repeat a shape at the places from Sheet.AlongEdge and end with
 * Corners; the others leave out or replace some of these steps. What is painted later covers what
 * came before, so the order of calls is the order of layers.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Magazine;

/// <summary>Frames for a cover: a band along the edge, and one thing again and again on it, larger in the corners.</summary>
static class Frames
{
    /// <summary>
    /// An entry's position makes its file names: the first becomes cover_1. Putting one in the
    /// middle renumbers those after it. The two colours go only to the card, as its ground; the
    /// large picture doesn't get them.
    /// </summary>
    static readonly (Action<SKCanvas> Draw, SKColor Above, SKColor Below)[] all =
    [
        (Stars,   new(0xFFDCEBFF), new(0xFFBFD8FF)),
        (Hearts,  new(0xFFFFF0F5), new(0xFFFFDCE8)),
        (Bulbs,   new(0xFF9B7BDD), new(0xFF6E4CB8)),
        (Flowers, new(0xFFE2F7EC), new(0xFFC4EBD8)),
        (Clouds,  new(0xFF9DD6FA), new(0xFF74BDF2)),
        (Bow,     new(0xFFFFF3DA), new(0xFFFFE3B0)),
    ];

    [Makes("cover/frames")]
    static void Make(Output to)
    {
        for (var i = 0; i < all.Length; i++)
        {
            to.Png($"Pic/cover_{i + 1}", Picture.Draw(Sheet.Width, Sheet.Height, all[i].Draw));
            to.Png($"icon/cover_{i + 1}", Sheet.Card(all[i].Draw, all[i].Above, all[i].Below));
        }
    }

    /// <summary>
    /// The outer box reaches 8 pixels past the sheet on all sides, so the band's outer edge and its
    /// shadow's never show. The hole begins `width` from the edge and has corners rounded by
    /// `round`.
    /// </summary>
    static SKPath Band(float width, float round) =>
        Shape.Box(-8, -8, Sheet.Width + 16, Sheet.Height + 16).Cut(Shape.Box(width, width, Sheet.Width - 2 * width, Sheet.Height - 2 * width, round));

    /// <summary>Draws the band along the edge, with a soft shadow on the picture.</summary>
    static void Lay(SKCanvas canvas, SKPath band, SKColor above, SKColor below)
    {
        // The shadow goes first and 2 pixels lower, so that only its lower rim looks out from
        // under the band.
        canvas.Fill(band.Move(0, 2), Palette.Plum.Fade(0.3f), 3);
        canvas.Fill(band, above, below);
    }

    static void Stars(SKCanvas canvas)
    {
        Lay(canvas, Band(27, 12), Palette.Violet.Lighter(0.1f), Palette.Violet.Darker(0.1f));
        foreach (var (place, number, corner) in Sheet.AlongEdge(15, 31))
        {
            // Corner places stay free because Corners puts far larger stars there, 29 against
            // 12.5.
            if (corner) continue;
            // The shadow has the same turn as the star above it; change both together or the
            // points no longer match.
            canvas.Fill(Shape.Star(0, 0, 13).Turn(number * 24).Move(place.X, place.Y + 1.5f), Palette.Violet.Darker(0.5f).Fade(0.5f), 1);
            canvas.Puff(Shape.Star(0, 0, 12.5f).Turn(number * 24).Move(place.X, place.Y), number % 2 == 0 ? Palette.Sun : Palette.Pink.Lighter(0.15f), 1.5f);
        }
        Corners(23, (x, y, lean) =>
        {
            canvas.Fill(Shape.Star(0, 0, 30).Turn(lean).Move(x, y + 2), Palette.Plum.Fade(0.4f), 2);
            canvas.Puff(Shape.Star(0, 0, 29).Turn(lean).Move(x, y), Palette.Sun, 3);
        });
    }

    static void Hearts(SKCanvas canvas)
    {
        Lay(canvas, Band(26, 16), Palette.Pink.Lighter(0.72f), Palette.Pink.Lighter(0.58f));
        // The line follows the band's inner edge, so its 26 and 16 repeat the numbers given to
        // Band, and the box is 2 * 26 = 52 smaller than the sheet.
        canvas.Line(Shape.Box(26, 26, Sheet.Width - 52, Sheet.Height - 52, 16), Palette.Pink.Lighter(0.2f), 2);
        // Even numbers give large hearts leaning by -8, odd ones small hearts leaning by 8.
        foreach (var (place, number, corner) in Sheet.AlongEdge(14, 28))
            if (!corner) canvas.Puff(Shape.Heart(0, 0, number % 2 == 0 ? 19 : 13).Turn(number % 2 == 0 ? -8 : 8).Move(place.X, place.Y), number % 2 == 0 ? Palette.Pink : Palette.Red.Lighter(0.2f), 1.4f);
        Corners(22, (x, y, lean) => canvas.Puff(Shape.Heart(0, 0, 46).Turn(lean).Move(x, y), Palette.Pink, 3));
    }

    /// <summary>Lamps as round a mirror in a theatre.</summary>
    static void Bulbs(SKCanvas canvas)
    {
        Lay(canvas, Band(28, 14), Palette.Coral.Lighter(0.06f), Palette.Coral.Darker(0.16f));
        // Two rails near the borders of the 28 wide band. The lamps at 14.5 run about midway
        // between them.
        foreach (var inside in (ReadOnlySpan<float>)[2.5f, 26])
            canvas.Line(Shape.Box(inside, inside, Sheet.Width - 2 * inside, Sheet.Height - 2 * inside, 12), Palette.Sun.Lighter(0.1f), 3.5f);
        // Corners are not skipped here, as no larger piece is set there afterwards.
        foreach (var (place, _, _) in Sheet.AlongEdge(14.5f, 29))
        {
            // The halo comes first and the lamp on it. The lamp's light is centred a little up and
            // to the left, so it looks round.
            canvas.Fill(Shape.Circle(place.X, place.Y, 13), Palette.Sun.Lighter(0.5f).Fade(0.6f), 4);
            canvas.Fill(Shape.Circle(place.X, place.Y, 7.4f), Effects.Glow(new(place.X - 1.5f, place.Y - 2), 9, Palette.White, Palette.WarmWhite, Palette.Sun.Lighter(0.35f)));
        }
    }

    static void Flowers(SKCanvas canvas)
    {
        Lay(canvas, Band(26, 14), Palette.Green.Lighter(0.45f), Palette.Green.Lighter(0.2f));
        SKColor[] colours = [Palette.Pink, Palette.White, Palette.Violet, Palette.Sun];
        // The colours repeat after four flowers; the 4 has to match the length of the array.
        foreach (var (place, number, corner) in Sheet.AlongEdge(15, 27))
            if (!corner) Flower(canvas, place.X, place.Y, 12.5f, colours[number % 4], number * 20);
        Corners(25, (x, y, lean) => Flower(canvas, x, y, 29, Palette.Pink, lean));
    }

    /// <summary>
    /// Scatter draws its petals with this too. All measures are parts of `size`, so a flower of 9
    /// and one of 29 have the same shape; `turned` is in degrees.
    /// </summary>
    public static void Flower(SKCanvas canvas, float x, float y, float size, SKColor colour, float turned)
    {
        canvas.Fill(Shape.Circle(x, y + size * 0.1f, size * 0.95f), Palette.Plum.Fade(0.25f), size * 0.12f);
        // Five petals 72 degrees apart fill the circle. Each is made above (0, 0), turned there
        // and only then moved to its place, so that it swings round the flower's middle.
        for (var petal = 0; petal < 5; petal++)
            canvas.Puff(Shape.Oval(0, -size * 0.56f, size * 0.37f, size * 0.46f).Turn(turned + petal * 72).Move(x, y), colour, size * 0.09f);
        // Drawn last to cover the petals' inner ends. It is yellow, except on a yellow flower,
        // where it would not stand out.
        canvas.Puff(Shape.Circle(x, y, size * 0.3f), colour == Palette.Sun ? Palette.Coral : Palette.Sun, size * 0.06f);
    }

    static void Clouds(SKCanvas canvas)
    {
        // Band and circles become one path before any paint, so shadow and rim follow the common
        // outline and no seams show between the clouds.
        var clouds = Band(16, 12);
        var dice = new Dice("cover/clouds");
        foreach (var (place, _, corner) in Sheet.AlongEdge(12, 30))
            clouds = clouds.Join(Shape.Circle(place.X, place.Y, corner ? 36 : dice.Between(15, 22)));
        canvas.Fill(clouds.Move(0, 2.5f), Palette.Sky.Darker(0.4f).Fade(0.4f), 3);
        canvas.Fill(clouds, Palette.White, new SKColor(0xFFF0F4FF));
        // The rim is drawn inside the clouds only, so its blue doesn't spill onto the picture.
        canvas.Inside(clouds, () => canvas.Rim(clouds, 0, -3, Palette.Sky.Lighter(0.5f), 3));
        // The step is 60 where the clouds have 30, so the stars stand wider apart than the clouds.
        foreach (var (place, number, corner) in Sheet.AlongEdge(12, 60))
            if (!corner) canvas.Puff(Shape.Star(0, 0, 8).Turn(number * 17).Move(place.X, place.Y), number % 2 == 0 ? Palette.Sun : Palette.Sky, 1);
    }

    static void Bow(SKCanvas canvas)
    {
        Lay(canvas, Band(25, 10), Palette.Teal.Lighter(0.12f), Palette.Teal.Darker(0.12f));
        canvas.Line(Shape.Box(25, 25, Sheet.Width - 50, Sheet.Height - 50, 10), Palette.White, 2.5f);
        foreach (var (place, _, _) in Sheet.AlongEdge(13, 19)) canvas.Fill(Shape.Circle(place.X, place.Y, 3.6f), Palette.White.Fade(0.9f));
        // The knot's middle: halfway along the upper edge, just at the border of the 25 wide band.
        const float x = Sheet.Width / 2, y = 26;
        // One half of the bow is described and used twice: a scale of -1 mirrors it at x = 0,
        // which is why it is scaled before it is moved. Shadow, ribbon end, loop and fold lie on
        // each other in this order.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            canvas.Fill(Shape.Path("M0 0 C22 -34 66 -34 64 -4 C64 26 24 24 0 0 Z").Scale(side, 1).Move(x, y + 4), Palette.Plum.Fade(0.35f), 3);
            canvas.Puff(Shape.Path("M2 4 L26 38 L12 38 L-2 14 Z").Grow(3).Scale(side, 1).Move(x, y), Palette.Red.Darker(0.06f), 3);
            canvas.Puff(Shape.Path("M0 0 C22 -34 66 -34 64 -4 C64 26 24 24 0 0 Z").Scale(side, 1).Move(x, y), Palette.Red, 4);
            canvas.Fill(Shape.Path("M18 -4 C30 -18 50 -18 50 -6 C48 8 30 8 18 -4 Z").Scale(side, 1).Move(x, y), Palette.Red.Darker(0.25f).Fade(0.6f));
        }
        // The knot comes after both halves and hides where they meet.
        canvas.Puff(Shape.Box(x - 11, y - 12, 22, 24, 9), Palette.Red.Lighter(0.12f), 3);
    }

    /// <summary>
    /// Calls `draw` once for each corner with a middle `inside` pixels from both edges. The leans
    /// are opposite on the left and right and again above and below, so the frame looks mirrored
    /// both ways.
    /// </summary>
    static void Corners(float inside, Action<float, float, float> draw)
    {
        draw(inside, inside, -14);
        draw(Sheet.Width - inside, inside, 14);
        draw(inside, Sheet.Height - inside, 14);
        draw(Sheet.Width - inside, Sheet.Height - inside, -14);
    }
}

/*
 * Draws the postcard with its stamp and postmark, small stickers of things and of a child, a stage
 * frame with bulbs, and the cell and bow of something wrapped. Four methods tagged with Makes send
 * pictures to an Output; the others draw on the canvas they are handed, mostly round 0, 0.
 * Drawings that show the child's skin are made once for each skin, the rest once. Nothing is kept
 * between calls, but order within a drawing matters, since later layers cover earlier ones and one
 * step erases what is already there.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>Postcards that come between two rooms, what proves their words to whoever can't read, and the little stage on which she tries
/// on what is still wrapped.</summary>
static class Cards
{
    /// <summary>
    /// Edge is the striped border left round the card's face: 840 by 476 less 15 on each side makes
    /// a face of 810 by 446.
    /// </summary>
    const float Width = 840, Height = 476, Edge = 15;

    [Makes("ui/postcards")]
    static void Post(Output to)
    {
        // The extra 60 leaves 30 on each side, where the card's shadow can fall without being cut
        // off.
        to.Png("Cards/paper", Picture.Centred(Width + 60, Height + 60, Paper));
        to.Png("Cards/stamp", Picture.Centred(150, 174, Stamp));
        to.Png("Cards/postmark", Picture.Draw(208, 90, Postmark));
    }

    static void Paper(SKCanvas canvas)
    {
        var sheet = Shape.Box(-Width / 2, -Height / 2, Width, Height, 22);
        canvas.Shadow(sheet, 12, 9, 0.42f);
        canvas.Fill(sheet.Thick(5), new SKColor(0xFFE4CDD2));
        canvas.Fill(sheet, Palette.White);
        // Everybody knows such an edge: this came by post.
        canvas.Inside(sheet, () =>
        {
            // Stripes are 26 wide and start 52 apart, so white sheet shows between pink and
            // violet. Each slants left by the card's full height, which makes 45 degrees: stripe 0
            // runs from -420 at the top to -896 at the bottom. The count runs well past both sides
            // so that the slant leaves no corner bare.
            const float stripe = 26;
            for (var i = -20; i < 54; i++)
                canvas.Fill(Shape.Polygon(new(-Width / 2 + i * 2 * stripe, -Height / 2), new(-Width / 2 + i * 2 * stripe + stripe, -Height / 2),
                    new(-Width / 2 + i * 2 * stripe + stripe - Height, Height / 2), new(-Width / 2 + i * 2 * stripe - Height, Height / 2)), i % 2 == 0 ? Palette.Pink : Palette.Violet);
        });
        // Covers the middle of the stripes, which leaves them visible as a border; it has to come
        // after them.
        var face = Shape.Box(-Width / 2 + Edge, -Height / 2 + Edge, Width - 2 * Edge, Height - 2 * Edge, 12);
        canvas.Fill(face, Palette.White, new SKColor(0xFFFFF3E2));
        // The picture moves behind it.
        var window = Shape.Box(-387, -205, 440, 338, 16);
        // Clear wipes the pixels under the path to full transparency instead of painting, so
        // sheet, stripes and face must already be there. The outline comes afterwards, or its
        // inner half would be wiped too.
        using var nothing = new SKPaint { BlendMode = SKBlendMode.Clear, IsAntialias = true };
        canvas.DrawPath(window, nothing);
        canvas.Line(window, Palette.Violet.Lighter(0.55f), 3);
    }

    static void Stamp(SKCanvas canvas)
    {
        // The gap is a tenth of the width, so 11 holes run from corner to corner along top and
        // bottom; the sides take a twelfth of the height, 12.33, for 13 holes.
        const float width = 124, height = 148, tooth = 4.4f, gap = 12.4f;
        var paper = Shape.Box(-width / 2, -height / 2, width, height);
        var shape = paper;
        // The extra 1 in the limit takes up rounding in the added floats; without it the last
        // hole, right on the corner, could be missed.
        for (var x = -width / 2; x <= width / 2 + 1; x += gap)
            foreach (var y in (ReadOnlySpan<float>)[-height / 2, height / 2]) shape = shape.Cut(Shape.Circle(x, y, tooth));
        for (var y = -height / 2; y <= height / 2 + 1; y += height / 12)
            foreach (var x in (ReadOnlySpan<float>)[-width / 2, width / 2]) shape = shape.Cut(Shape.Circle(x, y, tooth));
        canvas.Shadow(shape, 3, 3, 0.4f);
        canvas.Fill(shape, Palette.White);
        canvas.Fill(Shape.Box(-width / 2 + 11, -height / 2 + 11, width - 22, height - 22, 5), Palette.Pink.Lighter(0.45f), Palette.Pink.Lighter(0.15f));
    }

    static void Postmark(SKCanvas canvas)
    {
        // Drawn from the top left corner, not round the middle: the rings have their centre at 45,
        // 45 in a picture 90 high.
        var ink = Palette.Violet.Mix(Palette.Plum, 0.35f).Fade(0.72f);
        canvas.Line(Shape.Circle(45, 45, 40), ink, 3.4f);
        canvas.Line(Shape.Circle(45, 45, 32), ink, 2);
        canvas.Fill(Shape.Star(45, 46, 19), ink);
        // Five waves 14 apart, at heights 17 to 73, so the third lies at 45, level with the middle
        // of the rings.
        for (var i = 0; i < 5; i++) canvas.Line(Shape.Path("M92 0 Q106 -9 120 0 Q134 9 148 0 Q162 -9 176 0 Q190 9 204 0").Move(0, 17 + i * 14), ink, 3.2f);
    }

    [Makes("ui/proofs")]
    static void Proofs(Output to)
    {
        to.Png("Cards/spring", Picture.Centred(40, 44, canvas =>
        {
            var wire = Shape.Path("M-12 -15 L12 -10 L-12 -4 L12 2 L-12 8 L12 14");
            // The same wire three times, dark and lower, then plain, then thin, light and higher,
            // which makes a flat zigzag look round.
            canvas.Line(wire.Move(0, 1.5f), Palette.Violet.Darker(0.34f), 5);
            canvas.Line(wire, Palette.Violet, 4.4f);
            canvas.Line(wire.Move(0, -1), Palette.Violet.Lighter(0.5f), 1.3f);
        }));
        // InEachSkin hands over a child, of whom the palm needs just the skin, while the two
        // figures below take her hair as well.
        to.InEachSkin("Cards/palm", her => Picture.Centred(120, 96, canvas => canvas.Sticker(() => Palm(canvas, her.Skin), 3)));
        to.Png("Cards/bus", Picture.Centred(200, 76, canvas => canvas.Sticker(() => Bus(canvas), 3)));
        to.InEachSkin("Cards/child", her => Picture.Centred(70, 100, canvas => canvas.Sticker(() => Stretched(canvas, her), 2)));
        to.InEachSkin("Cards/curled", her => Picture.Centred(64, 64, canvas => canvas.Sticker(() => Curled(canvas, her), 2)));
        to.Png("Cards/eye", Picture.Centred(90, 64, canvas => canvas.Sticker(() => Eye(canvas), 3)));
        to.Png("Cards/door", Picture.Centred(70, 100, canvas => canvas.Sticker(() => Door(canvas), 2, shadow: false)));
        to.Png("Cards/flamingo", Picture.Centred(80, 100, canvas => canvas.Sticker(() => Flamingo(canvas), 2)));
        to.Png("Cards/starfish", Picture.Centred(80, 80, canvas => canvas.Sticker(() => Starfish(canvas), 3)));
    }

    /// <summary>Seen from above, its fingers across the beam.</summary>
    static void Palm(SKCanvas canvas, SKColor skin)
    {
        var hand = Shape.Box(-22, -27, 44, 54, 17);
        // Fingers are 13.2 high at steps of 13.6, which leaves a slit of 0.4. The fourth ends at
        // 27, level with the edge of the hand. They are joined to it before shading, so the whole
        // takes one rounded surface.
        for (var i = 0; i < 4; i++) hand = hand.Join(Shape.Box(4, -27 + i * 13.6f, i is 1 or 2 ? 42 : 36, 13.2f, 6.6f));
        hand = hand.Join(Shape.Taper(new(-12, 18), 9, new(12, 34), 6.5f));
        // Comes before the hand, which overlaps this sleeve from -22 to -16 and so hides where
        // they meet.
        canvas.Puff(Shape.Box(-50, -19, 34, 38, 12), Palette.Sky, 3);
        canvas.Puff(hand, skin, 3);
        // Each line runs along the middle of a slit: the first at -13.6, between fingers that end
        // at -13.8 and begin at -13.4.
        for (var i = 1; i < 4; i++) canvas.Line(Shape.Path($"M10 {-27.2f + i * 13.6f} L34 {-27.2f + i * 13.6f}"), skin.Darker(0.3f), 1.7f);
    }

    static void Bus(SKCanvas canvas)
    {
        canvas.Puff(Shape.Box(-88, -26, 176, 46, 12), Palette.Sun, 4);
        // Six windows of 20 at steps of 25 end at 67, which leaves 5 before the taller pane at 72.
        for (var i = 0; i < 6; i++) canvas.Fill(Shape.Box(-78 + i * 25, -18, 20, 17, 5), Palette.Sky.Lighter(0.65f), Palette.Sky.Lighter(0.3f));
        canvas.Fill(Shape.Box(72, -18, 14, 22, 5), Palette.Sky.Lighter(0.65f), Palette.Sky.Lighter(0.3f));
        canvas.Fill(Shape.Box(-88, 5, 176, 5), Palette.Coral);
        foreach (var x in (ReadOnlySpan<float>)[-54, 52])
        {
            // The middle of each wheel lies on the lower edge of the body, at 20, so half of it
            // hangs below.
            canvas.Puff(Shape.Circle(x, 20, 11), Palette.Plum, 2);
            canvas.Fill(Shape.Circle(x, 20, 4.5f), Palette.White);
        }
    }

    /// <summary>The child that cards lay or stand beside things to show how large these are. Her hands are no higher than her head.</summary>
    static void Stretched(SKCanvas canvas, Child her)
    {
        // Limbs come first so that the dress and head cover where they begin. The arms end at -36,
        // below the top of the bun at -42.6; raising them past it would break the measure given
        // above.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            canvas.Puff(Shape.Taper(new(side * 4.4f, 8), 5.2f, new(side * 5, 38), 3.8f), her.Skin, 2);
            canvas.Puff(Shape.Taper(new(side * 6, -9), 3.8f, new(side * 19, -36), 3.2f), her.Skin, 2);
        }
        canvas.Puff(Shape.Taper(new(0, -7), 8.5f, new(0, 9), 9), Palette.Pink, 2);
        canvas.Puff(Shape.Circle(0, -38, 4.6f).Join(Shape.Circle(0, -27, 12)), her.Hair, 2);
        canvas.Fill(Shape.Oval(0, -24.5f, 9.6f, 8.6f), her.Skin.Lighter(0.25f), her.Skin);
        Smile(canvas, 0, -24);
    }

    /// <summary>Turning over, seen from the side.</summary>
    static void Curled(SKCanvas canvas, Child her)
    {
        // Painted from far to near: body, head, bent leg, then the arm across it. Both parts of
        // the leg meet at the knee near 13, 4, and the arm is slightly darker so that it stands
        // out from skin of the same colour.
        canvas.Puff(Shape.Taper(new(-11, 7), 9, new(-3, -9), 8), Palette.Pink, 2);
        canvas.Puff(Shape.Circle(8, -13, 11.5f).Join(Shape.Circle(1, -24, 4.6f)), her.Hair, 2);
        canvas.Fill(Shape.Oval(11.5f, -11, 8, 8.6f), her.Skin.Lighter(0.25f), her.Skin);
        Eye(canvas, 14, -11.5f);
        canvas.Puff(Shape.Taper(new(13, 5), 4.6f, new(0, 19), 3.8f), her.Skin, 2);
        canvas.Puff(Shape.Taper(new(-10, 10), 6.4f, new(13, 4), 5), her.Skin, 2);
        canvas.Puff(Shape.Taper(new(-4, -5), 3.6f, new(8, 13), 3.2f), her.Skin.Darker(0.06f), 2);
    }

    static void Smile(SKCanvas canvas, float x, float y)
    {
        // Shared by the child and the starfish; x and y are the middle of the face, with the eyes
        // half a unit above and the mouth 3 below.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) Eye(canvas, x + side * 3.8f, y - 0.5f);
        canvas.Line(Shape.Path("M-2.6 0 Q0 2.8 2.6 0").Move(x, y + 3), Palette.Red.Darker(0.2f), 1.4f);
    }

    /// <summary>Its light is what is seen of it in a dark face.</summary>
    static void Eye(SKCanvas canvas, float x, float y)
    {
        canvas.Fill(Shape.Circle(x, y, 1.7f), Palette.Ink.Darker(0.5f));
        // Set up and left in both eyes of a face, not mirrored, so the light seems to come from
        // one side.
        canvas.Fill(Shape.Circle(x - 0.5f, y - 0.6f, 0.7f), Palette.White);
    }

    static void Eye(SKCanvas canvas)
    {
        // A curve's peak lies halfway between its ends and its control point, so the lids reach
        // -16 and 15 and the iris, from -15 to 13, just fits between. Enlarging the iris would
        // have it clipped by the lids.
        var white = Shape.Path("M-34 2 Q0 -34 34 2 Q0 28 -34 2 Z");
        canvas.Fill(white, Palette.White);
        canvas.Inside(white, () =>
        {
            canvas.Fill(Shape.Circle(0, -1, 14), Palette.Violet, Palette.Sky);
            canvas.Fill(Shape.Circle(0, -1, 7), Palette.Ink);
            canvas.Fill(Shape.Circle(5, -6, 3.6f), Palette.White);
        });
        // Lids and lashes come last, to cover the edge where the white stops.
        canvas.Line(Shape.Path("M-34 2 Q0 -34 34 2 M-27 -6 L-35 -13 M27 -6 L35 -13 M-14 -14 L-18 -22 M14 -14 L18 -22"), Palette.Ink, 4.4f);
    }

    static void Door(SKCanvas canvas)
    {
        canvas.Puff(Shape.Box(-22, -44, 44, 88, 4), Palette.Wood, 3);
        foreach (var y in (ReadOnlySpan<float>)[-36, 5]) canvas.Fill(Shape.Box(-14, y, 28, 31, 3), Palette.Wood.Darker(0.2f));
        canvas.Puff(Shape.Circle(15, 1, 4), Palette.Sun, 1);
    }

    /// <summary>Asleep.</summary>
    static void Flamingo(SKCanvas canvas)
    {
        var (feathers, leg) = (Palette.Pink.Lighter(0.25f), Palette.Coral.Darker(0.1f));
        // One leg stands straight and the other is folded. Both begin inside the body, drawn
        // later, which hides their tops.
        canvas.Line(Shape.Path("M2 8 L2 42 L10 42 M6 10 L16 20 L5 25"), leg, 3.4f);
        canvas.Line(Shape.Path("M-14 -2 C-30 -12 -10 -22 -14 -31"), feathers.Darker(0.12f), 8);
        canvas.Puff(Shape.Path("M-20 -4 C-14 -18 14 -20 32 -4 C24 12 -12 18 -20 -4 Z"), feathers, 3);
        canvas.Fill(Shape.Path("M0 -7 C10 -12 22 -8 30 -3 C20 4 6 4 0 -7 Z"), Palette.Pink);
        canvas.Puff(Shape.Circle(-16, -34, 7.6f), feathers, 2);
        canvas.Fill(Shape.Path("M-22 -37 C-30 -37 -33 -31 -30 -24 C-27 -27 -25 -30 -21 -30 Z"), Palette.Ink);
        // A curved stroke in place of a round eye: this is the closed lid.
        canvas.Line(Shape.Path("M-20 -35 Q-17.500 -32.500 -15 -35"), Palette.Ink, 1.7f);
    }

    static void Starfish(SKCanvas canvas)
    {
        canvas.Puff(Shape.Star(0, 2, 35, inner: 0.42f, round: 0.3f), Palette.Coral, 4);
        for (var i = 0; i < 5; i++)
            foreach (var far in (ReadOnlySpan<float>)[14, 22]) canvas.Fill(Shape.Circle(0, 2 - far, 2.2f).Turn(i * 72, 0, 2), Palette.Coral.Lighter(0.55f));
        Smile(canvas, 0, 1);
    }

    [Makes("ui/little stage")]
    static void Stage(Output to) => to.Png("Cards/stage", Picture.Centred(752, 472, canvas =>
    {
        // Frame and window differ by 32 on each side. The window is cut out of each shape before
        // it is painted, shadow included, so the middle stays transparent and needs no erasing.
        var frame = Shape.Box(-352, -212, 704, 424, 27);
        var window = Shape.Box(-320, -180, 640, 360, 14);
        canvas.Shadow(frame.Cut(window), 9, 9, 0.4f);
        canvas.Fill(frame.Thick(7).Cut(window), Palette.Gold.Darker(0.3f));
        canvas.Fill(frame.Cut(window), Palette.Sun.Lighter(0.25f), Palette.Gold);
        canvas.Line(Shape.Box(-350, -210, 700, 420, 25), Palette.White.Fade(0.85f), 3);
        canvas.Line(Shape.Box(-319, -179, 638, 358, 13), Palette.Gold.Darker(0.36f), 3);
        foreach (var (x, y) in Bulbs())
        {
            canvas.Fill(Shape.Circle(x, y, 12), Palette.WarmWhite.Fade(0.45f), 4);
            canvas.Puff(Shape.Circle(x, y, 6.5f), Palette.WarmWhite, 1.5f);
        }
    }));

    /// <summary>
    /// Gives places along the middle of the frame, at 336 and 196, halfway between its outer and
    /// inner edges. The y and x lists are arrays because a span may not live across a yield.
    /// </summary>
    static IEnumerable<(float X, float Y)> Bulbs()
    {
        const int across = 16, up = 9;
        for (var i = 0; i <= across; i++)
            foreach (var y in (float[])[-196, 196]) yield return (-336 + 672f * i / across, y);
        // Starts at 1 and stops before the end, as the rows above have already given the corners.
        // That makes 34 bulbs in the rows and 16 at the sides, 50 in all, about 42 to 44 apart.
        for (var i = 1; i < up; i++)
            foreach (var x in (float[])[-336, 336]) yield return (x, -196 + 392f * i / up);
    }

    /// <summary>The cell of something that is still wrapped. What a card opens is a present, and its bow says so.</summary>
    [Makes("ui/wrapped")]
    static void Wrapped(Output to)
    {
        to.Stretching("UI/cell_wrapped", 104, 104, canvas =>
        {
            var tile = Shape.Box(-52, -52, 104, 104, 26);
            canvas.Shadow(tile, 4, 3.5f, 0.26f);
            canvas.Fill(tile.Thick(4), Palette.Pink.Lighter(0.35f));
            canvas.Fill(tile, new SKColor(0xFFFFECEF), new SKColor(0xFFFFD3DC));
            canvas.Inside(tile, () =>
            {
                // The ribbons reach 8 past the tile at each end and are clipped to it, so they
                // follow its edge. Both have one colour, so the darker square after them is what
                // shows the crossing.
                foreach (var ribbon in (ReadOnlySpan<SKPath>)[Shape.Box(22, -60, 16, 120), Shape.Box(-60, 22, 120, 16)])
                    canvas.Fill(ribbon, Palette.Pink.Lighter(0.22f));
                canvas.Fill(Shape.Box(22, 22, 16, 16), Palette.Pink);
            });
        });
        to.Png("UI/lock_video", Picture.Centred(110, canvas => canvas.Sticker(() => Bow(canvas), 3)));
    }

    static void Bow(SKCanvas canvas)
    {
        var (satin, fold) = (Palette.Pink.Lighter(0.08f), Palette.Pink.Darker(0.2f));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Shapes are written for the right half and mirrored by a side of -1. Growing comes
            // before the mirroring, so both halves gain the same 2.
            SKPath Part(string path) => Shape.Path(path).Grow(2).Scale(side, 1);
            canvas.Puff(Part("M2 6 C8 18 16 30 22 42 L29 33 L40 35 C32 22 22 10 12 2 Z"), Palette.Pink.Darker(0.08f), 3);
            canvas.Puff(Part("M4 -3 C13 -25 33 -37 41 -28 C47 -20 47 6 41 12 C33 19 15 12 4 5 Z"), satin, 4);
            // One looks into the loop, and it is gathered at the knot.
            canvas.Fill(Part("M39 -21 C44 -14 43 1 38 7 C31 2 32 -15 39 -21 Z"), fold.Fade(0.75f), 1);
            // Goes round Part because these are open strokes, which are to be lined and not grown
            // into shapes.
            canvas.Line(Shape.Path("M12 -5 C17 -9 20 -11 24 -12 M12 3 C16 4 20 5 23 5").Scale(side, 1), fold.Fade(0.7f), 2.6f);
        }
        // The knot comes last and spans -12 to 12, covering the inner ends of loops and tails,
        // which start 2 to 4 from the middle.
        canvas.Puff(Shape.Box(-12, -13, 24, 27, 10), Palette.Pink.Lighter(0.2f), 3.5f);
    }
}

/*
 * Draws a beach postcard, its stamp and its postmark, and hands each to the output as a PNG. Make
 * first photographs a palm and a cloud, because the postcard is a flat painting into which these
 * two bitmaps are set. View paints the background from sky down to sand, each layer covering the
 * lower part of the one before, so the order of its calls is part of the picture. Make works from
 * the middle of a picture, View from the card's top left corner, and Make shifts the canvas
 * between the two.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;
using Studio.Town;

namespace Studio.Seaside;

/// <summary>Greetings from the sea. She herself, the stamp's picture and the postmark's number come in the game.</summary>
static class Postcard
{
    /// <summary>
    /// Horizon is measured down from the card's top edge, as View counts, and not from the middle,
    /// as Make does.
    /// </summary>
    const float Wide = 900, High = 540, Rim = 24, Horizon = 292;

    [Makes("seaside/postcard")]
    static void Make(Output to)
    {
        // The frame is 760 wide and 500 high, the same as the rectangle the tree is later drawn
        // into, so it isn't stretched. Height 0 lies 460 below the frame's top, which puts the
        // foot near x = -275 + 380 = 105, y = -14 + 460 = 446 on the card.
        using var tree = Photo.Take(new Toy().At(0, 0, 0, 10, size: 4.6f).Palm(new Dice("seaside/palm card")), new Lens(default, 0, 4, 3000), Lights.Day, new SKRect(-380, 460, 380, -40), 1.5f, 32);
        using var cloud = Photo.Take(new Toy().Cloud(new Dice("seaside/cloud"), 190), Map.FromAbove, Lights.Day, new SKRect(-120, 100, 120, -40), 1.5f, 32);
        to.Png("Seaside/postcard", Picture.Centred(Wide + 40, High + 40, canvas =>
        {
            var paper = Shape.Box(-Wide / 2, -High / 2, Wide, High, 20);
            canvas.Shadow(paper, 8, 9, 0.35f);
            canvas.Fill(paper, new SKColor(0xFFFFFDF4), new SKColor(0xFFFFF1DC));
            var picture = Shape.Box(-Wide / 2 + Rim, -High / 2 + Rim, Wide - 2 * Rim, High - 2 * Rim, 6);
            canvas.Inside(picture, () =>
            {
                // From here on the origin is the card's top left corner. The outline after this
                // block is centred again, so it must stay outside.
                canvas.Translate(-Wide / 2, -High / 2);
                View(canvas);
                canvas.DrawBitmap(cloud, SKRect.Create(214, 34, 200, 117), SKSamplingOptions.Default);
                canvas.DrawBitmap(cloud, SKRect.Create(560, 122, 190, 110), SKSamplingOptions.Default);
                canvas.Fill(Shape.Oval(118, 468, 96, 15), new SKColor(0xFF9A6A38).Fade(0.45f), 7);
                canvas.DrawBitmap(tree, SKRect.Create(-275, -14, 760, 500), SKSamplingOptions.Default);
                // A heap of sand over the foot of the palm at about (105, 446). Drawn before the
                // tree it would leave the trunk standing on top of it.
                canvas.Fill(Shape.Path("M30 490 C52 452 80 444 104 446 C130 442 164 456 192 490 Z"), new SKColor(0xFFFCDCA0), new SKColor(0xFFFAD291));
            });
            canvas.Line(picture, new SKColor(0xFFE3B778).Fade(0.5f), 2);
        }));

        to.Png("Seaside/stamp", Picture.Centred(150, 170, canvas =>
        {
            var paper = Shape.Box(-54, -64, 108, 128);
            for (var i = 0; i < 9; i++)
                foreach (var side in (int[])[-1, 1])
                {
                    // Nine holes at steps of 13.5 run from -54 to 54, so the first and last bite
                    // off the corners. The upright sides start half a step in, at about -57, and
                    // leave the corners to this row.
                    paper = paper.Cut(Shape.Circle(-54 + i * 13.5f, side * 64, 4.4f));
                    paper = paper.Cut(Shape.Circle(side * 54, -64 + (i + 0.5f) * 14.2f, 4.4f));
                }
            canvas.Shadow(paper, 2, 3, 0.35f);
            canvas.Fill(paper, Palette.White);
            var field = Shape.Box(-43, -53, 86, 106, 3);
            canvas.Fill(field, Palette.Sun, new SKColor(0xFFFF9F4F));
            canvas.Inside(field, () =>
            {
                // Twelve rays, 30 degrees apart, fill the circle. They are 120 long while the
                // field's corner is only about 68 from the middle, so their ends are clipped away.
                for (var ray = 0; ray < 12; ray++) canvas.Fill(Shape.Path("M0 0 L-10 -120 L10 -120 Z").Turn(ray * 30), Palette.White.Fade(0.25f));
            });
        }));
        to.Png("Seaside/postmark", Picture.Centred(280, 150, canvas =>
        {
            var ink = new SKColor(0xFF5A3BB0).Fade(0.85f);
            canvas.Line(Shape.Circle(-60, 0, 60), ink, 4.5f);
            canvas.Line(Shape.Circle(-60, 0, 49), ink, 2);
            // Each t mirrors the bend before it, so one crest becomes a wave of four half swings,
            // from x = 4 to 116. The lines lie at -30, -11, 8 and 27.
            for (var i = 0; i < 4; i++) canvas.Line(Shape.Path($"M4 {-30 + i * 19} q14 -11 28 0 t28 0 t28 0 t28 0"), ink, 4);
        }));
    }

    static void View(SKCanvas canvas)
    {
        // The sky goes 4 below the horizon, under the sea, so that no gap can show between them.
        canvas.Fill(Shape.Box(0, 0, Wide, Horizon + 4), new SKColor(0xFF4DB2F2), new SKColor(0xFF8FD2F2), new SKColor(0xFFFFE0B0), new SKColor(0xFFFFCB9A));
        canvas.Fill(Shape.Circle(620, 250, 330), Effects.Glow(new(620, 250), 330, new SKColor(0xFFFFE680).Fade(0.9f), new SKColor(0xFFFFE680).Fade(0)));
        canvas.Fill(Shape.Circle(620, 254, 56), new SKColor(0xFFFFF6CC));
        canvas.Fill(Shape.Path($"M0 {Horizon} C40 250 110 246 170 272 C200 262 250 270 290 {Horizon} Z"), new SKColor(0xFF62B5B0));
        canvas.Fill(Shape.Box(0, Horizon, Wide, 200), new SKColor(0xFF3FA9DE), new SKColor(0xFF2EBAD8), new SKColor(0xFF66DDD5));
        // The ripples and the grains of sand draw from this one dice in turn. One more or one
        // fewer draw among the ripples shifts all the grains.
        var dice = new Dice("seaside/card");
        for (var i = 0; i < 130; i++)
        {
            // Depth 0 is at the horizon, 1 is nearest, and place, length and thickness grow with
            // it. Even ripples gather under the sun at x = 620: at depth 0.5 they spread 79 to
            // either side, lie at y = 367 and are 32 long.
            var depth = dice.Next();
            var road = i % 2 == 0;
            var (x, y) = (road ? 620 + dice.Between(-1, 1) * (34 + 90 * depth) : dice.Between(0, Wide), Horizon + 5 + depth * 140);
            var length = 12 + 40 * depth;
            canvas.Line(Shape.Path($"M{x - length / 2:0.0} {y:0.0} q{length / 4:0.0} -3 {length / 2:0.0} 0 t{length / 2:0.0} 0"), road ? new SKColor(0xFFFFF3A8).Fade(0.9f) : Palette.White.Fade(0.45f), 1.6f + 1.8f * depth);
        }
        // One line serves the foam, the sand's edge, the wet strip and the white rim, so they stay
        // together when it changes. It begins and ends outside the card, where its ends can't be
        // seen.
        var shore = "M-10 436 C140 420 260 470 440 470 C620 470 720 410 910 392";
        // The sand comes later and covers the lower half of this wide stroke, so the foam lies
        // only on the water.
        canvas.Line(Shape.Path(shore), Palette.White.Fade(0.6f), 34, 9);
        var sand = Shape.Path(shore + " L910 560 L-10 560 Z");
        canvas.Fill(sand, new SKColor(0xFFFCDCA0), new SKColor(0xFFF7C67E));
        // Clipped to the sand, the stroke of 38 keeps only its lower half: a wet strip about 19
        // wide.
        canvas.Inside(sand, () => canvas.Line(Shape.Path(shore), new SKColor(0xFFD9A868).Fade(0.6f), 38, 6));
        canvas.Line(Shape.Path(shore), Palette.White, 6, 1);
        // The shore dips no lower than 470, so grains from 476 down with a radius under 2 all fall
        // on sand.
        for (var i = 0; i < 240; i++) canvas.Fill(Shape.Circle(dice.Between(0, Wide), dice.Between(476, High), dice.Between(0.8f, 1.8f)), i % 2 == 0 ? new SKColor(0xFFC98F4C).Fade(0.5f) : Palette.White.Fade(0.7f));
    }
}

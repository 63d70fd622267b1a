/*
 * Paints gift boxes and prizes and hands each picture to Output as a PNG. All sends four colour
 * pairs through Box, while Present splits one large box into back, front and lid, all in the same
 * units and in two shared colours. Summer paints nothing new: it decodes pictures from the content
 * folder, so these must be there before it runs. Later shapes cover earlier ones, so the order of
 * the drawing calls matters.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>The daily gift: the four boxes that wait at the end of its pages.</summary>
static class Gifts
{
    [Makes("icons/gifts")]
    static void All(Output to)
    {
        foreach (var (number, box, ribbon) in (ReadOnlySpan<(int, SKColor, SKColor)>)[(1, Palette.Pink, Palette.Sun), (2, Palette.Sky, Palette.Pink), (3, Palette.Violet, Palette.Sun), (4, Palette.Teal, Palette.Coral)])
            to.Png($"DailySignIn/icon/{number:D3}", Picture.Centred(180, canvas => canvas.Sticker(() => Box(canvas, box, ribbon))));
    }

    /// <summary>What is won comes out of it, so it has an inside: the back wall with its light, the front wall, the lid.</summary>
    [Makes("ui/present")]
    static void Present(Output to)
    {
        SKColor box = Palette.Sun, ribbon = Palette.Pink;
        // If back and front are laid middle on middle, the back wall reaches up to -92 - 6 = -98
        // and the front only to -74 - 10 = -84, so a strip of the inside stays in sight.
        to.Png("UI/present_back", Picture.Centred(300, canvas =>
        {
            var inside = Shape.Path("M-112 -92 L112 -92 L106 -40 L-106 -40 Z").Grow(6);
            canvas.Fill(inside.Grow(4), Palette.White);
            canvas.Fill(inside, Palette.Gold.Darker(0.2f), Palette.Sun.Lighter(0.5f), Palette.WarmWhite);
        }));
        to.Png("UI/present_front", Picture.Centred(340, canvas =>
        {
            var wall = Shape.Path("M-110 -74 L110 -74 L98 92 L-98 92 Z").Grow(10);
            canvas.Shadow(wall.Grow(4), 7, 6, 0.4f);
            canvas.Fill(wall.Grow(4.5f), Palette.White);
            canvas.Fill(wall, box.Lighter(0.2f), box, Palette.Gold);
            canvas.Inside(wall, () => canvas.Rim(wall, 0, -5, Palette.Coral.Fade(0.5f), 4));
            // The clip trims whatever runs past the wall: the ribbon goes from -100 to 120, but
            // the wall ends at -84 and 102, so the ribbon's own ends stay hidden.
            canvas.Inside(wall, () =>
            {
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-80, -44), (-52, 4), (-80, 52), (80, -44), (52, 4), (80, 52), (-46, 82), (46, 82), (-46, -74), (46, -74)])
                    canvas.Fill(Shape.Star(x, y, 13), Palette.WarmWhite.Fade(0.75f));
                canvas.Puff(Shape.Box(-19, -100, 38, 220), ribbon, 4);
            });
        }));
        to.Png("UI/present_lid", Picture.Centred(400, canvas =>
        {
            var lid = Shape.Box(-128, -26, 256, 56, 16);
            var loop = Shape.Path("M0 -30 C-34 -104 -104 -104 -104 -64 C-104 -30 -44 -20 0 -30 Z").Grow(4);
            // Mirrored at x = 0, one loop gives both halves of the bow. Joined with the lid, they
            // get one common white border instead of one round each part.
            var bow = loop.Join(loop.Scale(-1, 1)).Join(Shape.Circle(0, -42, 22));
            canvas.Fill(lid.Join(bow).Grow(4.5f), Palette.White);
            canvas.Fill(lid, box.Lighter(0.45f), box, Palette.Gold);
            canvas.Inside(lid, () => canvas.Puff(Shape.Box(-21, -40, 42, 90), ribbon.Lighter(0.06f), 4));
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                canvas.Puff(loop.Scale(side, 1), ribbon, 6);
                canvas.Fill(Shape.Path("M-30 -44 C-44 -74 -80 -78 -80 -62 C-80 -48 -50 -40 -30 -44 Z").Scale(side, 1), ribbon.Darker(0.34f));
            }
            canvas.Puff(Shape.Circle(0, -42, 20), ribbon.Lighter(0.16f), 5);
        }));
    }

    /// <summary>What can be won on the beach, as it lies in its salon.</summary>
    [Makes("icons/rewards", Round = 11)]
    static void Summer(Output to)
    {
        foreach (var (name, picture) in (ReadOnlySpan<(string, string)>)
                 [
                     ("hair_color_022",      "item/hair_color_022"),
                     ("skirts_011_001",      "Wardrobe/Icons/skirts_011_001"),
                     ("tight_011_001",       "Wardrobe/Icons/tight_011_001"),
                     ("accessories_011_001", "Wardrobe/Icons/accessories_011_001"),
                     ("hair_002",            "item/hair_002"),
                     ("jacket_011_001",      "Wardrobe/Icons/jacket_011_001"),
                     ("painting_011",        "Sprite/painting/painting_011"),
                     ("leotards_024_001",    "Wardrobe/Icons/leotards_024_001"),
                 ])
        {
            using var thing = SKBitmap.Decode(Path.Combine(Output.Content, picture + ".png"));
            to.Png("icon_big/" + name, Picture.Centred(140, canvas =>
            {
                // The longer side becomes 120 of the 140 units: 300 by 200 gives the factor 0.4,
                // so 120 by 80. Smaller pictures are enlarged by the same rule.
                var size = 120f / Math.Max(thing.Width, thing.Height);
                canvas.DrawBitmap(thing, SKRect.Create(-thing.Width * size / 2, -thing.Height * size / 2, thing.Width * size, thing.Height * size), new SKSamplingOptions(SKCubicResampler.Mitchell));
            }));
        }
    }

    /// <summary>
    /// Builds from the bottom up round 0, 0. The lid is 94 wide on a body of 80, so it stands out
    /// by 7 at each side, and it overlaps the body from -8 to -2, which leaves no gap.
    /// </summary>
    public static void Box(SKCanvas canvas, SKColor box, SKColor ribbon)
    {
        canvas.Puff(Shape.Box(-40, -8, 80, 56, 9), box, 4);
        canvas.Puff(Shape.Box(-9, -8, 18, 56, 2), ribbon, 2.5f);
        canvas.Puff(Shape.Box(-47, -24, 94, 22, 8), box.Lighter(0.12f), 3);
        canvas.Puff(Shape.Box(-10, -24, 20, 22, 2), ribbon.Lighter(0.1f), 2.5f);
        var loop = Shape.Path("M0 -26 C-14 -56 -42 -56 -42 -40 C-42 -26 -18 -22 0 -26 Z").Grow(2);
        var hole = Shape.Path("M-12 -32 C-18 -44 -32 -46 -32 -39 C-32 -33 -20 -30 -12 -32 Z");
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            canvas.Puff(loop.Scale(side, 1), ribbon, 3);
            canvas.Fill(hole.Scale(side, 1), ribbon.Darker(0.35f));
        }
        // Comes last, to cover the point at x = 0 where both loops meet.
        canvas.Puff(Shape.Box(-9, -38, 18, 17, 7), ribbon.Lighter(0.18f), 2.5f);
    }
}

/*
 * Draws the small stickers and writes each as an icon of its own. Make goes through the list of
 * painters, enlarges the canvas and lets canvas.Sticker run the painter. Every painter works
 * around 0, 0 and builds its figure from back to front, so the order of its calls decides what
 * hides what. Face, Shine and Write are the pieces that painters share; each takes a place on the
 * canvas, and Face and Write also a size. Pairs are drawn in a loop over -1 and 1, which either
 * multiplies x or mirrors a path.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Letters;

namespace Studio.Magazine;

/// <summary>Things to wear, friends, sweets, the sky and cheers, three of each. They share a white edge, and many of them one little face.</summary>
static class Stickers
{
    /// <summary>
    /// The place in this list makes the number in the file name, Glasses being 1 and Hearts 15.
    /// Moving an entry gives its number to another picture.
    /// </summary>
    static readonly Action<SKCanvas>[] all =
    [
        Glasses, Crown, Ears,
        Cat, Bunny, Bear,
        Donut, IceCream, Strawberry,
        Star, Rainbow, Cloud,
        Ten, First, Hearts,
    ];

    [Makes("cover/stickers")]
    static void Make(Output to)
    {
        for (var i = 0; i < all.Length; i++)
            to.Png($"icon/Sticker_{i + 1}", Picture.Centred(220, canvas =>
            {
                // Enlarged by 1.3, the 220 units leave a painter about 84 to each side of the
                // middle, white edge included.
                canvas.Scale(1.3f);
                canvas.Sticker(() => all[i](canvas), 4);
            }));
    }

    static void Face(SKCanvas canvas, float x, float y, float size = 1)
    {
        // Bunny and Bear draw their noses after the face. Without Save and Restore those would be
        // moved and enlarged along with it.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            canvas.Fill(Shape.Oval(side * 20, 7, 6, 3.6f), Palette.Pink.Fade(0.5f), 0.8f);
            canvas.Fill(Shape.Oval(side * 11, 0, 3.5f, 4.8f), Palette.Ink);
            // The glint is moved by +1.1 in both eyes, not mirrored, so that the light comes from
            // one side.
            canvas.Fill(Shape.Circle(side * 11 + 1.1f, -1.8f, 1.4f), Palette.White);
        }
        canvas.Line(Shape.Path("M-4.5 6 Q0 11 4.5 6"), Palette.Ink, 2.6f);
        canvas.Restore();
    }

    /// <summary>
    /// The oval is turned around its own middle and only then moved; the other way round it would
    /// swing about the canvas's middle.
    /// </summary>
    static void Shine(SKCanvas canvas, float x, float y, float wide, float high, float turned) =>
        canvas.Fill(Shape.Oval(0, 0, wide, high).Turn(turned).Move(x, y), Palette.White.Fade(0.7f), 0.6f);

    // ------------------------------------------------------------------ to wear

    static void Glasses(SKCanvas canvas)
    {
        canvas.Line(Shape.Path("M-12 -4 Q0 -13 12 -4"), Palette.Pink.Darker(0.1f), 6);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            canvas.Puff(Shape.Heart(side * 29, 0, 54), Palette.Pink, 3);
            canvas.Fill(Shape.Heart(side * 29, 0, 39), Palette.Violet.Darker(0.3f), Palette.Violet, Palette.Pink.Lighter(0.2f));
            // As with the eyes, the -8 isn't multiplied by side: both lenses shine at their upper
            // left.
            Shine(canvas, side * 29 - 8, -8, 5, 2.6f, -40);
        }
    }

    static void Crown(SKCanvas canvas)
    {
        canvas.Puff(Shape.Path("M-42 28 L-48 -16 L-23 4 L0 -32 L23 4 L48 -16 L42 28 Q0 36 -42 28 Z").Grow(4), Palette.Sun, 4);
        canvas.Line(Shape.Path("M-39 20 Q0 28 39 20"), Palette.Gold.Darker(0.15f), 3);
        // The balls sit a little beyond the tips of the path, at -49, -21 for the tip at -48, -16,
        // because Grow has pushed the outline out by 4.
        foreach (var (x, y, colour) in (ReadOnlySpan<(float, float, SKColor)>)[(-49, -21, Palette.Pink), (0, -38, Palette.Sky), (49, -21, Palette.Pink)])
            canvas.Puff(Shape.Circle(x, y, 8.5f), colour, 2);
        canvas.Puff(Shape.Heart(0, 5, 17), Palette.Pink, 1.5f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) canvas.Puff(Shape.Circle(side * 25, 11, 4.6f), Palette.Sky, 1.2f);
    }

    static void Ears(SKCanvas canvas)
    {
        canvas.Line(Shape.Path("M-50 26 Q0 -20 50 26"), Palette.Violet.Darker(0.12f), 10);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The path is the left ear: side 1 keeps it and -1 mirrors it to the right. The inner
            // ear below has to be mirrored in the same way to stay inside.
            canvas.Puff(Shape.Path("M-48 8 L-45 -34 L-10 -6 Z").Grow(6).Scale(side, 1), Palette.Violet, 4);
            canvas.Fill(Shape.Path("M-40 0 L-39 -20 L-21 -6 Z").Grow(4).Scale(side, 1), Palette.Pink.Lighter(0.35f), Palette.Pink.Lighter(0.1f));
        }
    }

    // ------------------------------------------------------------------ friends

    static void Cat(SKCanvas canvas)
    {
        // Head and ears are joined into one shape before Puff, so that no seam runs between them.
        var head = Shape.Box(-40, -26, 80, 68, 34).Join(Shape.Path("M-38 0 L-36 -40 L-8 -20 Z").Grow(5)).Join(Shape.Path("M38 0 L36 -40 L8 -20 Z").Grow(5));
        // The whiskers come before the head, which reaches to x = 40 and so hides their roots at
        // 34.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            canvas.Line(Shape.Path("M34 16 L56 11 M34 23 L56 25").Scale(side, 1), Palette.Coral.Darker(0.45f), 3);
        canvas.Puff(head, Palette.Coral.Lighter(0.12f), 4);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) canvas.Fill(Shape.Path("M-30 -16 L-29 -30 L-17 -20 Z").Grow(3).Scale(side, 1), Palette.Pink.Lighter(0.35f));
        // The outer two stripes sit 2 lower than the middle one and follow the round forehead.
        for (var stripe = -1; stripe <= 1; stripe++) canvas.Line(Shape.Path("M0 -24 L0 -13").Move(stripe * 9, MathF.Abs(stripe) * 2), Palette.Coral.Darker(0.25f), 4);
        Face(canvas, 0, 8, 1.15f);
    }

    static void Bunny(SKCanvas canvas)
    {
        var white = new SKColor(0xFFF7F1F8);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Each ear is turned around a point near its foot, not around its middle, so that it
            // spreads at the top and stays on the head. The pink inside uses the same point, or it
            // would slip out of the ear.
            canvas.Puff(Shape.Oval(side * 17, -38, 12, 28).Turn(side * 10, side * 17, -12), white, 3.5f);
            canvas.Fill(Shape.Oval(side * 17, -38, 6, 18).Turn(side * 10, side * 17, -12), Palette.Pink.Lighter(0.45f), Palette.Pink.Lighter(0.2f));
        }
        canvas.Puff(Shape.Oval(0, 12, 38, 33), white, 4);
        Face(canvas, 0, 10, 1.15f);
        canvas.Fill(Shape.Heart(0, 15, 7), Palette.Pink);
    }

    static void Bear(SKCanvas canvas)
    {
        var fur = Palette.Wood.Darker(0.08f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            canvas.Puff(Shape.Circle(side * 32, -26, 16), fur, 3.5f);
            canvas.Fill(Shape.Circle(side * 32, -25, 8.5f), Palette.Cream.Darker(0.1f));
        }
        canvas.Puff(Shape.Oval(0, 4, 43, 38), fur, 4);
        // The muzzle, from 4 to 30, goes before the face because the mouth lies on it: at a size
        // of 1.25 its corners are at 6 + 1.25 * 6 = 13.5. The nose comes last.
        canvas.Fill(Shape.Oval(0, 17, 18, 13), Palette.Cream);
        Face(canvas, 0, 6, 1.25f);
        canvas.Fill(Shape.Oval(0, 9, 5.5f, 4), Palette.Ink);
    }

    // ------------------------------------------------------------------ sweets

    static void Donut(SKCanvas canvas)
    {
        var hole = Shape.Circle(0, 0, 13);
        canvas.Puff(Shape.Circle(0, 0, 45).Cut(hole), Palette.Wood, 5);
        // The icing's hole has a radius of 16 against 13 in the dough, which leaves a rim of 3 to
        // be seen.
        var icing = Shape.Star(0, 0, 43, 9, 0.9f, 0.1f).Cut(Shape.Circle(0, 0, 16));
        canvas.Puff(icing, Palette.Pink, 4);
        var dice = new Dice("cover/donut");
        SKColor[] colours = [Palette.Sun, Palette.Sky, Palette.White, Palette.Green, Palette.Violet.Lighter(0.3f)];
        for (var i = 0; i < 18; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 18);
            // One sprinkle every 20 degrees, by turns 23 and 33 from the middle. With half a
            // length of 4 they reach from 19 to 37 and stay clear of the icing's hole at 16.
            var away = i % 2 == 0 ? 23f : 33;
            // Half a turn brings a sprinkle onto itself, so angles up to 180 give every direction.
            canvas.Fill(Shape.Box(-4, -1.7f, 8, 3.4f, 1.7f).Turn(dice.Between(0, 180)).Move(away * sin, away * cos), colours[i % colours.Length]);
        }
    }

    static void IceCream(SKCanvas canvas)
    {
        var cone = Shape.Path("M-24 12 L24 12 L0 60 Z").Grow(4);
        canvas.Puff(cone, Palette.Wood, 4);
        canvas.Inside(cone, () =>
        {
            for (var line = -4; line < 5; line++)
                canvas.Line(Shape.Path("M-40 0 L40 60 M40 0 L-40 60").Move(0, line * 15), Palette.Wood.Darker(0.25f).Fade(0.7f), 2);
        });
        // The small circles are the drips. They reach down to 26 and cover the cone's upper edge,
        // so the scoop has to follow the cone.
        var scoop = Shape.Circle(0, -12, 33).Join(Shape.Circle(-24, 10, 12)).Join(Shape.Circle(-3, 14, 12)).Join(Shape.Circle(20, 11, 13));
        canvas.Puff(scoop, Palette.Teal.Lighter(0.25f), 4);
        canvas.Puff(Shape.Circle(4, -48, 10.5f), Palette.Red, 2.5f);
        Shine(canvas, 1, -52, 3, 2, -30);
        Face(canvas, 0, -9, 1.1f);
    }

    static void Strawberry(SKCanvas canvas)
    {
        canvas.Puff(Shape.Path("M0 52 C-24 40 -46 8 -42 -12 C-38 -32 -12 -34 0 -26 C12 -34 38 -32 42 -12 C46 8 24 40 0 52 Z"), Palette.Red, 5);
        // The seeds are placed by hand around the edge, to leave the middle to the face.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-29, -12), (29, -12), (-27, 18), (27, 18), (-12, 32), (12, 32), (0, 42), (-13, -14), (13, -14)])
            canvas.Fill(Shape.Oval(x, y, 2, 3), Palette.Sun.Lighter(0.4f));
        // Scale works from 0, 0 and so lifts the flattened star's middle from -30 to -18.6; the
        // move by -12 brings it back to about -30.6.
        canvas.Puff(Shape.Star(0, -30, 25, 5, 0.42f, 0.14f).Scale(1, 0.62f).Move(0, -12), Palette.Green, 2.5f);
        canvas.Line(Shape.Path("M0 -32 Q2 -44 9 -47"), Palette.Green.Darker(0.2f), 5);
        Face(canvas, 0, 4, 1.15f);
    }

    // ------------------------------------------------------------------ the sky

    static void Star(SKCanvas canvas)
    {
        canvas.Puff(Shape.Star(0, 2, 53, inner: 0.6f, round: 0.2f), Palette.Sun, 5);
        Face(canvas, 0, 4, 1.25f);
    }

    static void Rainbow(SKCanvas canvas)
    {
        SKColor[] colours = [Palette.Red, Palette.Gold, Palette.Sun, Palette.Green, Palette.Sky, Palette.Violet];
        for (var i = 0; i < colours.Length; i++)
        {
            var radius = 50 - 7.4f * i;
            // Each band is 8 wide at steps of 7.4, so that neighbours overlap by 0.6 without a
            // gap. The box cuts off what lies below 24, and the clouds drawn next cover the ends.
            canvas.Fill(Shape.Circle(0, 22, radius).Cut(Shape.Circle(0, 22, radius - 8)).Cut(Shape.Box(-80, 24, 160, 80)), colours[i].Lighter(0.1f));
        }
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            canvas.Puff(Shape.Circle(side * 46, 24, 12).Join(Shape.Circle(side * 32, 18, 14)).Join(Shape.Circle(side * 19, 25, 11)).Join(Shape.Box(side * 33 - 22, 22, 44, 14, 7)), new(0xFFF5F3FC), 3);
    }

    static void Cloud(SKCanvas canvas)
    {
        canvas.Puff(Shape.Circle(-30, 8, 22).Join(Shape.Circle(-4, -10, 30)).Join(Shape.Circle(30, 6, 23)).Join(Shape.Box(-50, 6, 102, 26, 13)), Palette.Sky.Lighter(0.55f), 4);
        Face(canvas, -1, 7, 1.2f);
    }

    // ------------------------------------------------------------------ cheers

    static void Write(SKCanvas canvas, string text, float size, float y, SKColor rim)
    {
        using var typeface = Font.Latin.Open();
        var letters = Shape.Text(text, typeface, size).Move(0, y);
        // Grown by 2 and lowered by 2, the rim is level with the letters at the top and shows 4
        // below them, like a thick edge. It has to be drawn before the white.
        canvas.Fill(letters.Grow(2).Move(0, 2), rim);
        canvas.Fill(letters, Palette.White);
    }

    static void Ten(SKCanvas canvas)
    {
        canvas.Puff(Shape.Star(0, 0, 50, 16, 0.86f, 0.07f), Palette.Pink, 4);
        canvas.Line(Shape.Circle(0, 0, 36), Palette.White.Fade(0.6f), 2);
        Write(canvas, "10", 50, 0, Palette.Pink.Darker(0.35f));
    }

    static void First(SKCanvas canvas)
    {
        // The ribbons begin at y = 10, behind the badge, so they are drawn first.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            canvas.Puff(Shape.Path("M2 10 L28 10 L38 56 L22 48 L12 60 Z").Grow(2).Scale(side, 1), Palette.Sky, 3);
        canvas.Puff(Shape.Star(0, -12, 44, 14, 0.9f, 0.08f), Palette.Gold, 4);
        canvas.Puff(Shape.Circle(0, -12, 30), Palette.Sun, 3);
        // The -12 is the badge's middle; whoever moves the badge has to move the number too.
        Write(canvas, "1", 48, -12, Palette.Gold.Darker(0.4f));
    }

    static void Hearts(SKCanvas canvas)
    {
        // The box reaches from -32 to 22, so its middle is -5, where the hearts below are lined
        // up. The tail is joined to it before Puff to make one bubble.
        canvas.Puff(Shape.Box(-52, -32, 104, 54, 22).Join(Shape.Path("M-26 14 L-4 14 L-28 42 Z").Grow(3)), new(0xFFF8F4FB), 4);
        for (var i = -1; i <= 1; i++) canvas.Puff(Shape.Heart(i * 29, -5, 25), Palette.Pink, 2);
    }
}

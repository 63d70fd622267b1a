/*
 * Draws ten emblems, from lipstick to sun, and writes each as a sticker picture. A table pairs
 * each name with the method that draws it, and one loop wraps that method in the sticker and sends
 * the result to the Output. The drawing methods just paint on the canvas they get, so other code
 * can place them at a spot of its own by moving the canvas first. Parts are laid from back to
 * front, and many overlap on purpose to hide where they join.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>The things that stand for the houses of the town, each about 100 units large round 0, 0.</summary>
static class Emblems
{
    [Makes("ui/emblems")]
    static void All(Output to)
    {
        // The name ends up in the file name. The trophy needs a lambda because its method also
        // takes a colour, which does not fit the table's type of action.
        foreach (var (name, draw) in (ReadOnlySpan<(string, Action<SKCanvas>)>)
                 [
                     ("lipstick", Lipstick), ("hairdryer", Hairdryer), ("bottle", Bottle), ("dress", Dress), ("camera", Camera),
                     ("lotus", Lotus), ("case", Case), ("dumbbell", Dumbbell), ("trophy", canvas => Treasures.Trophy(canvas, Palette.Sun)), ("sun", Sun),
                 ])
            to.Png("UI/emblem_" + name, Picture.Centred(180, canvas => canvas.Sticker(() => draw(canvas))));
    }

    public static void Lipstick(SKCanvas canvas)
    {
        // The tilt is meant for the lipstick alone. It is undone before the sparkles, which would
        // otherwise swing round 0, 0 with it, and before the caller goes on with the canvas.
        canvas.Save();
        canvas.RotateDegrees(16);
        canvas.Puff(Shape.Path("M-12 -18 L-12 -40 C-12 -52 6 -58 12 -56 L12 -18 Z").Grow(2), Palette.Pink);
        canvas.Fill(Shape.Path("M-12 -40 C-8 -52 6 -56 11 -54 C6 -46 -2 -40 -12 -38 Z"), Palette.Pink.Lighter(0.4f));
        canvas.Puff(Shape.Box(-17, -20, 34, 22, 4), Palette.Sun);
        canvas.Puff(Shape.Box(-22, 0, 44, 50, 8), Palette.Violet, 4);
        canvas.Fill(Shape.Box(-16, 7, 7, 34, 3.5f), Palette.White.Fade(0.4f));
        canvas.Restore();
        Sparkle(canvas, -36, -20, 11);
        Sparkle(canvas, 40, -30, 8);
    }

    static void Sparkle(SKCanvas canvas, float x, float y, float radius) => canvas.Puff(Shape.Star(x, y, radius, 4, 0.42f, 0.16f), Palette.Sun, 1.5f);

    public static void Hairdryer(SKCanvas canvas)
    {
        // Handle and nozzle come before the body, which overlaps them and hides the joints: the
        // nozzle begins at 22 and the body reaches 26.
        canvas.Puff(Shape.Path("M-6 4 L16 4 L22 48 L4 50 Z").Grow(4), Palette.Pink.Darker(0.1f), 4);
        canvas.Fill(Shape.Box(4, 20, 9, 14, 4).Turn(-8), Palette.Sun);
        canvas.Puff(Shape.Path("M22 -34 L46 -42 L46 10 L22 2 Z").Grow(3), Palette.Sun);
        canvas.Puff(Shape.Path("M-14 -46 L26 -38 L26 6 L-14 14 C-54 14 -54 -46 -14 -46 Z").Grow(2), Palette.Pink, 4);
        canvas.Fill(Shape.Circle(-15, -16, 15), Palette.Pink.Darker(0.25f));
        canvas.Puff(Shape.Circle(-15, -16, 12), Palette.Pink.Lighter(0.6f), 2);
        canvas.Fill(Shape.Circle(-15, -16, 4.5f), Palette.Pink.Darker(0.2f));
        // Turned about 4, -36, its own middle, so it tilts in place; a turn about 0, 0 would also
        // carry it sideways.
        canvas.Fill(Shape.Box(-10, -39, 28, 6, 3).Turn(10, 4, -36), Palette.White.Fade(0.45f));
    }

    public static void Bottle(SKCanvas canvas)
    {
        canvas.Puff(Shape.Path("M-8 -58 L8 -58 L12 -16 L-12 -16 Z").Grow(3), new SKColor(0xFF7A4F8F), 4);
        canvas.Fill(Shape.Path("M-4 -54 L-1 -54 L-2 -20 L-7 -20 Z"), Palette.White.Fade(0.3f));
        // This collar hides the foot of the neck at -16 and ends at -6, just where the round body,
        // grown by 2, begins.
        canvas.Puff(Shape.Box(-14, -16, 28, 10, 3), Palette.Sun, 2);
        canvas.Puff(Shape.Path("M-12 -4 L12 -4 C50 -2 48 44 24 44 L-24 44 C-48 44 -50 -2 -12 -4 Z").Grow(2), Palette.Pink, 4);
        canvas.Fill(Shape.Oval(-24, 16, 5, 12).Turn(14, -24, 16), Palette.White.Fade(0.55f));
        canvas.Fill(Shape.Heart(6, 22, 26), Palette.White);
    }

    public static void Dress(SKCanvas canvas)
    {
        // The hanger comes first, so that the dress, painted over it, seems to hang from it.
        canvas.Line(Shape.Path("M0 -42 L0 -47 C12 -50 8 -62 0 -60 C-5 -59 -6 -55 -5 -53"), Palette.Steel.Darker(0.2f), 4.5f);
        canvas.Line(Shape.Path("M-30 -32 C-16 -40 -6 -42 0 -42 C6 -42 16 -40 30 -32"), Palette.Steel.Darker(0.2f), 5);
        var skirt = Shape.Path("M-15 2 L15 2 C22 18 34 32 46 42 C38 54 28 46 22 50 C14 56 8 48 0 52 C-8 48 -14 56 -22 50 C-28 46 -38 54 -46 42 C-34 32 -22 18 -15 2 Z").Grow(2);
        canvas.Puff(skirt, Palette.Pink.Lighter(0.12f), 4);
        // Clipping keeps the dots on the cloth, so one that is moved near the wavy hem is cut by
        // it and does not float outside.
        canvas.Inside(skirt, () =>
        {
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-12, 18), (8, 16), (-24, 34), (-4, 32), (16, 32), (30, 42)])
                canvas.Fill(Shape.Circle(x, y, 2.6f), Palette.White.Fade(0.75f));
        });
        canvas.Puff(Shape.Path("M-22 -36 L-14 -36 C-10 -22 10 -22 14 -36 L22 -36 C20 -22 18 -10 17 2 L-17 2 C-18 -10 -20 -22 -22 -36 Z").Grow(2), Palette.Pink, 3.5f);
        // The belt, from -3 to 7, covers the seam at 2 where bodice and skirt meet. Its 38 match
        // the bodice's waist of 34 grown by 2 on each side.
        canvas.Puff(Shape.Box(-19, -3, 38, 10, 4), Palette.Sun, 2);
        canvas.Fill(Shape.Star(0, 2, 8), Palette.WarmWhite);
    }

    public static void Camera(SKCanvas canvas)
    {
        // The hump and the button reach below the top of the body at -32, so the body, drawn next,
        // closes the gap beneath them.
        canvas.Puff(Shape.Box(-20, -42, 40, 22, 8), Palette.Violet.Darker(0.12f));
        canvas.Puff(Shape.Box(-40, -42, 16, 14, 5), Palette.Pink, 2);
        canvas.Puff(Shape.Box(-50, -32, 100, 72, 16), Palette.Violet, 4);
        canvas.Fill(Shape.Box(-50, -8, 100, 10).Within(Shape.Box(-50, -32, 100, 72, 16)), Palette.Violet.Lighter(0.45f).Fade(0.6f));
        // The lens is a stack of circles round 0, 6, from 28 down to 12, each leaving a ring of
        // the one before. It also hides the middle of the band behind it.
        canvas.Puff(Shape.Circle(0, 6, 28), Palette.Cream);
        canvas.Fill(Shape.Circle(0, 6, 21), new SKColor(0xFF2E3E8C), new SKColor(0xFF4A86E0));
        canvas.Fill(Shape.Circle(0, 6, 12), new SKColor(0xFF263074), Palette.Sky);
        canvas.Fill(Shape.Circle(-7, -2, 5), Palette.White.Fade(0.9f));
        canvas.Fill(Shape.Circle(36, -20, 5), Palette.Sun);
    }

    public static void Lotus(SKCanvas canvas)
    {
        // A petal is drawn upwards from 0, 0, turned there, and then moved down 34, so petals of
        // different angles share one root. Moved first, they would be turned about a point away
        // from that root.
        SKPath Petal(float angle, float length, float width) =>
            Shape.Path($"M0 0 C{-width} {-length * 0.3f} {-width * 0.9f} {-length * 0.75f} 0 {-length} C{width * 0.9f} {-length * 0.75f} {width} {-length * 0.3f} 0 0 Z").Grow(1.5f).Turn(angle).Move(0, 34);
        // Ordered from the outermost to the upright petal, which must come last to lie on top.
        // Angle 0 has no mirror image and is drawn once, so there are seven petals.
        foreach (var (angle, length, width, light) in (ReadOnlySpan<(float, float, float, float)>)[(72, 58, 20, 0.1f), (46, 68, 24, 0.28f), (22, 74, 24, 0.16f), (0, 80, 24, 0.42f)])
        {
            if (angle > 0) canvas.Puff(Petal(-angle, length, width), Palette.Pink.Lighter(light), 3.5f);
            canvas.Puff(Petal(angle, length, width), Palette.Pink.Lighter(light), 3.5f);
        }
        // The leaf goes over the petals' shared root at 34 and hides the point where they crowd
        // together.
        canvas.Puff(Shape.Path("M-44 22 C-30 38 30 38 44 22 C40 46 16 52 0 52 C-16 52 -40 46 -44 22 Z").Grow(2), Palette.Teal, 3);
    }

    public static void Case(SKCanvas canvas)
    {
        // The hole reaches -8, past the handle's end at -14, which leaves a bow with two open
        // legs. The case starts at -32 and covers their ends.
        canvas.Puff(Shape.Box(-24, -48, 48, 34, 12).Cut(Shape.Box(-13, -38, 26, 30, 6)), Palette.Teal.Darker(0.2f), 2.5f);
        canvas.Puff(Shape.Box(-50, -32, 100, 76, 16), Palette.Teal, 4);
        canvas.Fill(Shape.Heart(0, 10, 62).Move(0, 2), Palette.Teal.Darker(0.4f).Fade(0.5f), 1.5f);
        canvas.Fill(Shape.Heart(0, 10, 62), Palette.White, Palette.Cream);
        // Two bars 28 long and 9 thick, both centred on 0, 7, joined so that the cross is filled
        // as one shape.
        canvas.Fill(Shape.Box(-4.5f, -7, 9, 28, 3).Join(Shape.Box(-14, 2.5f, 28, 9, 3)), Palette.Teal);
    }

    public static void Dumbbell(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(-24);
        canvas.Puff(Shape.Box(-34, -6, 68, 12, 6), Palette.Steel.Lighter(0.3f));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Box takes its left edge, so half the width is taken off to centre each weight on its
            // distance. Going inwards from 50 to 40 to 25, each overlaps the one before, and the
            // innermost hides the end of the bar at 34.
            canvas.Puff(Shape.Box(side * 50 - 6, -13, 12, 26, 6), Palette.Pink);
            canvas.Puff(Shape.Box(side * 40 - 8, -26, 16, 52, 7), Palette.Violet);
            canvas.Puff(Shape.Box(side * 25 - 8, -32, 16, 64, 7), Palette.Pink);
        }
        canvas.Restore();
    }

    public static void Sun(SKCanvas canvas)
    {
        // Twelve rays at 30 degrees, long and short in turn. Their feet at 34, grown by 2.5, reach
        // in to 31.5, under the disc of radius 33, so no gap shows between them.
        for (var i = 0; i < 12; i++)
            canvas.Puff(Shape.Path(i % 2 == 0 ? "M-7 -34 L0 -54 L7 -34 Z" : "M-6 -34 L0 -47 L6 -34 Z").Grow(2.5f).Turn(i * 30), Palette.Gold, 2);
        canvas.Puff(Shape.Circle(0, 0, 33), Palette.Sun, 4);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            canvas.Fill(Shape.Oval(side * 11, -3, 4, 5.6f), Palette.Ink);
            // The shift of 1.3 is not multiplied by the side, so both eyes catch the light on the
            // left, while eyes and cheeks themselves are mirrored.
            canvas.Fill(Shape.Circle(side * 11 - 1.3f, -5.4f, 1.7f), Palette.White);
            canvas.Fill(Shape.Oval(side * 19, 6, 5, 3.2f), Palette.Coral.Fade(0.55f), 1);
        }
        canvas.Line(Shape.Path("M-8 7 Q0 16 8 7"), Palette.Ink, 3);
    }
}

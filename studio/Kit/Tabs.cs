/*
 * Paints the buttons and icons of the tabs and hands them to an Output as PNGs. All lists the
 * icons by path, suffixes and drawing, and passes every drawing twice to Icon, which sets the
 * scale and the sticker outline. The drawings work in units round the origin, with y growing
 * downwards, and share nothing but the canvas. What is painted later covers what came before, so
 * the order of calls within a drawing matters.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>The pictures on the tabs of dress-up and stage design: small on a plain tab, large and outlined on the chosen one.</summary>
static class Tabs
{
    [Makes("icons/tabs")]
    static void All(Output to)
    {
        to.Png("Category/btn_normal", Picture.Centred(180, canvas =>
        {
            var face = Shape.Box(-50, -44, 100, 88, 28);
            canvas.Shadow(face, 4, 4, 0.28f);
            canvas.Fill(face, Palette.White, Palette.DeepCream);
            canvas.Inside(face, () => canvas.Rim(face, 0, -3, Palette.Plum.Fade(0.14f), 2));
        }));
        // Spans -46 to 42 where the plain button spans -44 to 44, so the chosen tab stands 2 units
        // higher at the same height of 88.
        to.Png("Category/btn_focus", Picture.Centred(180, canvas => canvas.Jelly(Shape.Box(-51, -46, 102, 88, 30), Palette.Pink)));

        // Path and suffix are joined just as they stand: an empty suffix gives ico_scene for the
        // plain icon and ico_scene_focus for the chosen one.
        foreach (var (path, normal, focus, draw) in (ReadOnlySpan<(string, string, string, Action<SKCanvas>)>)
                 [
                     ("Sprite/Category/ico_dress", "_normal", "_focus", canvas => Leotard(canvas, Palette.Pink, Palette.Violet)), ("Sprite/Category/ico_shortskirt", "_normal", "_focus", canvas => Skirt(canvas, Palette.Violet)),
                     ("Sprite/Category/ico_socks", "_normal", "_focus", Socks), ("Sprite/Category/ico_jacket", "_normal", "_focus", canvas => Jacket(canvas, Palette.Teal)), ("Sprite/Category/ico_acc", "_normal", "_focus", canvas => Bow(canvas, Palette.Pink)),
                     ("Sprite/Category/ico_scene", "", "_focus", Wall), ("Sprite/Category/ico_ornament", "", "_focus", Bunting), ("Sprite/Category/ico_stage", "", "_focus", canvas => Apparatus.Mat(canvas, Palette.Sky)),
                     ("Sprite/Category/ico_light", "", "_focus", Lamp), ("Sprite/Category/ico_bgm", "", "_focus", Note), ("ico_style_foot2", "_normal", "_focus", Trail),
                 ])
        {
            to.Png(path + normal, Icon(draw, 0.56f));
            to.Png(path + focus, Icon(draw, 0.68f));
        }
    }

    /// <summary>
    /// The size also picks the style: 0.56 lies below 0.6 and gets a sticker width of 3, 0.68 lies
    /// above it and gets 5 with the flag set. A new size must fall on the right side of 0.6.
    /// </summary>
    static SKBitmap Icon(Action<SKCanvas> draw, float size) => Picture.Centred(140, canvas =>
    {
        canvas.Scale(size);
        canvas.Sticker(() => draw(canvas), size > 0.6f ? 5 : 3, size > 0.6f);
    });

    public static void Leotard(SKCanvas canvas, SKColor colour, SKColor sash)
    {
        var body = Shape.Path("M-16 -44 C-12 -30 12 -30 16 -44 L28 -42 L48 -8 L36 0 L24 -16 C24 0 20 6 24 20 C18 24 10 34 6 46 L-6 46 C-10 34 -18 24 -24 20 C-20 6 -24 0 -24 -16 L-36 0 L-48 -8 L-28 -42 Z").Grow(2);
        canvas.Puff(body, colour, 4);
        canvas.Inside(body, () =>
        {
            // The sash runs on to x 30 at y 34, where the body reaches only about 10 to each side:
            // Inside cuts off what hangs over.
            canvas.Line(Shape.Path("M-30 -20 C-6 -12 10 4 30 34"), sash, 13);
            canvas.Line(Shape.Path("M-28 -32 C-2 -22 16 -6 34 22"), Palette.Sun, 4);
            canvas.Fill(Shape.Star(-8, 10, 6), Palette.White.Fade(0.9f));
        });
    }

    public static void Skirt(SKCanvas canvas, SKColor colour)
    {
        var skirt = Shape.Path("M-24 -24 L24 -24 C28 -4 38 14 50 26 C44 38 36 30 30 36 C22 42 16 34 10 40 C4 44 -4 44 -10 40 C-16 34 -22 42 -30 36 C-36 30 -44 38 -50 26 C-38 14 -28 -4 -24 -24 Z").Grow(2);
        canvas.Puff(skirt, colour, 4);
        canvas.Inside(skirt, () =>
        {
            // The folds spread from waist to hem, from x 14 to 30 for the outermost. Keep the
            // numbers whole: they are written into the path text by the current culture, which may
            // put a comma into a fraction.
            foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(-14, -30), (-5, -10), (5, 10), (14, 30)])
                canvas.Line(Shape.Path($"M{from} -18 L{to} 40"), colour.Darker(0.35f).Fade(0.6f), 2.5f, 0.8f);
        });
        // Comes last, to cover the skirt's upper edge: it ends at y -21, just above the folds,
        // which begin at -18.
        canvas.Puff(Shape.Box(-28, -36, 56, 15, 7), Palette.Sun, 2.5f);
    }

    static void Socks(SKCanvas canvas)
    {
        // The right sock lies behind, so it is painted first, 10 units higher and a little darker.
        foreach (var (x, y, shade) in (ReadOnlySpan<(float, float, float)>)[(14, -6, 0.14f), (-14, 4, 0)])
        {
            var sock = Shape.Path("M-14 -44 L12 -44 L12 6 C14 12 32 14 34 28 C34 38 26 40 16 40 L-2 40 C-14 40 -16 28 -14 18 Z").Grow(2).Move(x - 8, y);
            canvas.Puff(sock, Palette.Sky.Darker(shade), 4);
            canvas.Inside(sock, () =>
            {
                // Cuff, stripes and toe take the sock's x and y, so they move along with it. The
                // bands start at x - 30 though the sock starts near x - 22, and the clip trims
                // them.
                canvas.Fill(Shape.Box(x - 30, y - 46, 50, 12), Palette.White);
                canvas.Fill(Shape.Box(x - 30, y - 26, 50, 6).Join(Shape.Box(x - 30, y - 14, 50, 6)), Palette.Pink);
                canvas.Fill(Shape.Circle(x + 26, y + 36, 14), Palette.White.Fade(0.85f));
            });
        }
    }

    public static void Jacket(SKCanvas canvas, SKColor colour)
    {
        // Sleeves go before the body, which covers their shoulders. One path serves both: a scale
        // of -1 mirrors it.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            canvas.Puff(Shape.Path("M18 -36 L34 -32 L50 22 L36 28 L24 -2 Z").Grow(2).Scale(side, 1), colour.Darker(0.1f), 3);
        var body = Shape.Path("M-22 -38 L22 -38 L30 38 L-30 38 Z").Grow(3);
        canvas.Puff(body, colour, 4);
        canvas.Inside(body, () =>
        {
            canvas.Fill(Shape.Box(-40, 30, 80, 14), Palette.Sun);
            canvas.Line(Shape.Path("M0 -40 L0 44"), Palette.White, 5);
        });
        // Painted outside the clip, because the collar rises above the body's upper edge.
        canvas.Puff(Shape.Path("M-20 -42 L0 -32 L20 -42 L16 -28 L0 -18 L-16 -28 Z").Grow(2), Palette.White, 2);
        canvas.Fill(Shape.Star(15, -6, 8), Palette.Sun);
    }

    public static void Bow(SKCanvas canvas, SKColor colour)
    {
        canvas.Puff(Shape.Path("M-6 6 L-26 40 L-14 38 L-8 46 L4 12 Z").Grow(2), colour.Darker(0.12f), 3);
        canvas.Puff(Shape.Path("M6 6 L26 40 L14 38 L8 46 L-4 12 Z").Grow(2), colour.Darker(0.12f), 3);
        // Starts and ends at the origin, so the loop and its mirror image meet there, and the knot
        // painted last hides the join.
        var loop = Shape.Path("M0 0 C-14 -30 -44 -36 -50 -24 C-54 -8 -54 12 -46 20 C-34 26 -12 16 0 0 Z").Grow(2);
        canvas.Puff(loop, colour, 4);
        canvas.Puff(loop.Scale(-1, 1), colour, 4);
        canvas.Puff(Shape.Box(-11, -13, 22, 26, 9), colour.Lighter(0.2f), 3);
    }

    static void Wall(SKCanvas canvas)
    {
        var wall = Shape.Box(-46, -40, 92, 82, 10);
        canvas.Puff(wall, Palette.Coral.Lighter(0.45f), 3);
        canvas.Fill(Shape.Box(-46, 16, 92, 26, 10), Palette.Violet.Lighter(0.3f), Palette.Violet);
        foreach (var x in (ReadOnlySpan<float>)[-21, 21])
        {
            // The arch is a half circle, so its radius of 14 must stay half the window's width:
            // for x 21 it spans 7 to 35, with its top at -30.
            var window = Shape.Path($"M{x - 14} 6 L{x - 14} -16 A14 14 0 0 1 {x + 14} -16 L{x + 14} 6 Z");
            canvas.Fill(window.Grow(3), Palette.White);
            canvas.Fill(window, Palette.Sky, Palette.Sky.Lighter(0.7f));
            canvas.Line(Shape.Path($"M{x} -30 L{x} 6 M{x - 14} -12 L{x + 14} -12"), Palette.White, 3);
        }
    }

    static void Bunting(SKCanvas canvas)
    {
        canvas.Line(Shape.Path("M-50 -26 Q0 6 50 -26"), Palette.Steel, 5);
        // A flag is turned while its top edge still lies on the origin, then moved to the cord.
        // The cord's curve passes y -10 in the middle and about -17 at x 34, which is where the
        // flags hang; change both together.
        foreach (var (x, y, turn, colour) in (ReadOnlySpan<(float, float, float, SKColor)>)[(-34, -18, 18, Palette.Pink), (-12, -10, 7, Palette.Sun), (12, -10, -7, Palette.Teal), (34, -18, -18, Palette.Violet)])
            canvas.Puff(Shape.Path("M-10 0 L10 0 L0 28 Z").Grow(2).Turn(turn).Move(x, y), colour, 2.5f);
        canvas.Puff(Shape.Star(0, 34, 14), Palette.Gold, 2.5f);
    }

    static void Lamp(SKCanvas canvas)
    {
        canvas.Fill(Shape.Path("M-18 2 L22 -8 L46 46 L-34 50 Z").Grow(2), Palette.Sun.Lighter(0.5f), Palette.Sun.Lighter(0.8f));
        canvas.Line(Shape.Path("M-34 -44 L34 -44"), Palette.Steel.Darker(0.15f), 8);
        canvas.Line(Shape.Path("M0 -42 L0 -28"), Palette.Steel.Darker(0.15f), 7);
        canvas.Puff(Shape.Path("M-16 -32 L16 -36 L28 -6 L-22 6 Z").Grow(4), Palette.Violet, 4);
        // Turned about its own middle, to lie along the slanting lower edge of the lampshade.
        canvas.Puff(Shape.Oval(2, 0, 25, 8).Turn(-13, 2, 0), Palette.Sun, 2);
    }

    static void Note(SKCanvas canvas)
    {
        canvas.Puff(Signs.Music.Scale(1.1f), Palette.Violet, 3.5f);
        canvas.Puff(Shape.Star(38, 34, 12, 4, 0.42f), Palette.Sun, 2);
    }

    static void Trail(SKCanvas canvas)
    {
        foreach (var (dy, colour) in (ReadOnlySpan<(float, SKColor)>)[(14, Palette.Sky), (0, Palette.Violet), (-14, Palette.Pink)])
            canvas.Puff(Shape.Path("M-46 20 C-20 -30 10 34 38 -12").Line(10).Move(0, dy), colour, 2);
        // Hides the ends of the three trails, which lie at most 18 units from the middle of this
        // star of radius 20.
        canvas.Puff(Shape.Star(38, -16, 20), Palette.Sun, 3);
    }
}

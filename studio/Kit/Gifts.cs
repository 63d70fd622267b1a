using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// The daily gift: its slots, and the four boxes that the pages of the calendar open with.
static class Gifts
{
    [Makes("icons/gifts")]
    static void All(Output to)
    {
        foreach (var (number, today, special) in (ReadOnlySpan<(int, bool, bool)>)[(1, false, false), (2, true, false), (3, false, true), (4, true, true)])
            to.Png($"DailySignIn/bg/gift_bg{number:D2}", Picture.Centred(220, canvas => Slot(canvas, today, special)));

        foreach (var (number, box, ribbon) in (ReadOnlySpan<(int, SKColor, SKColor)>)[(1, Palette.Pink, Palette.Sun), (2, Palette.Sky, Palette.Pink), (3, Palette.Violet, Palette.Sun), (4, Palette.Teal, Palette.Coral)])
            to.Png($"DailySignIn/icon/{number:D3}", Picture.Centred(180, canvas => canvas.Sticker(() => Box(canvas, box, ribbon))));
    }

    /// What is won comes out of it, so it has an inside: the back wall with its light, the front wall, the lid.
    [Makes("ui/present")]
    static void Present(Output to)
    {
        SKColor box = Palette.Sun, ribbon = Palette.Pink;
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

    [Makes("icons/rewards")]
    static void Summer(Output to)
    {
        foreach (var (name, draw) in (ReadOnlySpan<(string, Action<SKCanvas>)>)
                 [
                     ("hair_color_022", Lock), ("skirts_011_001", canvas => Tabs.Skirt(canvas, Palette.Coral)), ("tight_011_001", Leggings),
                     ("accessories_011_001", Wreath), ("hair_002", Tail), ("jacket_011_001", canvas => Tabs.Jacket(canvas, Palette.Sky)),
                     ("painting_011", Butterfly), ("leotards_024_001", canvas => Tabs.Leotard(canvas, Palette.Sun, Palette.Coral)),
                 ])
            to.Png("icon_big/" + name, Picture.Centred(220, canvas =>
            {
                canvas.Scale(1.4f);
                canvas.Sticker(() => draw(canvas), 3.5f);
            }));
    }

    static void Lock(SKCanvas canvas)
    {
        foreach (var (x, colour) in (ReadOnlySpan<(float, SKColor)>)[(18, Palette.Violet), (0, Palette.Pink), (-18, Palette.Coral)])
            canvas.Puff(Shape.Path("M0 -40 C26 -20 -14 6 8 44").Line(17).Move(x, 0), colour, 4);
        canvas.Puff(Shape.Box(-30, -50, 60, 18, 8), Palette.Sun, 3);
    }

    static void Leggings(SKCanvas canvas)
    {
        var legs = Shape.Path("M-26 -46 L26 -46 L32 44 L10 44 L0 -12 L-10 44 L-32 44 Z").Grow(2);
        canvas.Puff(legs, Palette.Teal, 4);
        canvas.Inside(legs, () =>
        {
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-17, -14), (18, -6), (-20, 14), (22, 24), (2, -30)]) canvas.Fill(Shape.Star(x, y, 7), Palette.White.Fade(0.9f));
            canvas.Fill(Shape.Box(-40, -50, 80, 12), Palette.Sun);
        });
    }

    static void Wreath(SKCanvas canvas)
    {
        canvas.Puff(Shape.Circle(0, 0, 40).Cut(Shape.Circle(0, 0, 30)), Palette.Green, 3);
        SKColor[] colours = [Palette.Pink, Palette.Sun, Palette.Coral, Palette.Violet];
        for (var flower = 0; flower < 8; flower++)
        {
            var (sin, cos) = MathF.SinCos(flower * MathF.PI / 4);
            var (x, y) = (sin * 36, cos * 36);
            for (var petal = 0; petal < 5; petal++) canvas.Puff(Shape.Oval(x, y - 7.5f, 5, 6.5f).Turn(petal * 72, x, y), colours[flower % 4], 1.5f);
            canvas.Fill(Shape.Circle(x, y, 4), Palette.WarmWhite);
        }
    }

    static void Tail(SKCanvas canvas)
    {
        canvas.Puff(Shape.Path("M20 -30 C60 -34 52 20 30 48 C34 20 30 0 12 -14 Z").Grow(3), Palette.Hair.Lighter(0.06f), 4);
        canvas.Puff(Shape.Path("M-4 -46 C32 -46 36 -12 28 6 C20 -6 6 -14 -6 -16 C-16 -10 -28 -2 -32 10 C-44 -14 -36 -46 -4 -46 Z").Grow(3), Palette.Hair, 4);
        canvas.Line(Shape.Path("M-22 -24 C-14 -36 0 -38 12 -34"), Palette.White.Fade(0.35f), 4, 1);
        canvas.Puff(Shape.Circle(24, -24, 10), Palette.Pink, 2.5f);
    }

    static void Butterfly(SKCanvas canvas)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            canvas.Puff(Shape.Path("M4 6 C14 40 44 44 42 20 C40 8 20 2 4 6 Z").Grow(2).Scale(side, 1), Palette.Violet, 4);
            canvas.Puff(Shape.Path("M4 2 C8 -40 52 -50 50 -20 C50 2 22 8 4 2 Z").Grow(2).Scale(side, 1), Palette.Pink, 4);
            canvas.Fill(Shape.Circle(side * 30, -18, 7).Join(Shape.Circle(side * 27, 22, 5)), Palette.Sun);
            canvas.Line(Shape.Path("M0 -22 C4 -40 12 -44 16 -44").Scale(side, 1), Palette.Ink, 3.5f);
        }
        canvas.Puff(Shape.Box(-5, -24, 10, 52, 5), Palette.Ink, 2);
    }

    static void Slot(SKCanvas canvas, bool today, bool special)
    {
        var colour = special ? Palette.Violet : Palette.Sky;
        var card = Shape.Box(-68, -74, 136, 148, 28);
        canvas.Shadow(card.Grow(4), 5, 5, 0.3f);
        if (today) canvas.Fill(card.Grow(9), Palette.Sun.Fade(0.8f), 5);
        canvas.Fill(card.Grow(4), today ? Palette.Sun : Palette.White);
        canvas.Fill(card, today ? Palette.WarmWhite : colour.Lighter(0.8f), today ? Palette.Sun.Lighter(0.55f) : colour.Lighter(0.55f));
        canvas.Inside(card, () =>
        {
            canvas.Fill(Shape.Box(-70, -76, 140, 36), today ? Palette.Gold : colour.Lighter(0.15f), today ? Palette.Sun : colour.Lighter(0.35f));
            if (special) for (var i = 0; i < 3; i++) canvas.Fill(Shape.Star(-44 + i * 44, 58 - i % 2 * 6, 9), Palette.White.Fade(0.75f));
            canvas.Rim(card, 0, -3, colour.Darker(0.3f).Fade(0.3f), 2);
        });
    }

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
        canvas.Puff(Shape.Box(-9, -38, 18, 17, 7), ribbon.Lighter(0.18f), 2.5f);
    }
}

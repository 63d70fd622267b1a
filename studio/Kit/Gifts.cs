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

using Studio.Brush;

namespace Studio.Kit;

/// <summary>The peg with which each of her films hangs on a line.</summary>
static class Films
{
    [Makes("ui/films")]
    static void Line(Output to)
    {
        to.Png("UI/peg", Picture.Centred(90, canvas => canvas.Sticker(() =>
        {
            canvas.Puff(Shape.Box(-8, -30, 16, 60, 6), Palette.Gold.Lighter(0.25f), 2);
            canvas.Fill(Shape.Box(-1, 2, 2, 24, 1), Palette.Gold.Darker(0.3f));
            canvas.Fill(Shape.Box(-9, -6, 18, 6, 3), Palette.White);
        }, 2.5f)));
    }
}

/*
 * Paints the backdrop for the ranking in layers from the back: a glow over the whole canvas, rays,
 * stars, dots and a pool of light at the foot. The origin is the middle of the picture. Save hands
 * the drawing to Rooms.Painted and writes out the picture that comes back.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Title;

/// <summary>What lies behind lists: colour and light, nothing to look at.</summary>
static class Veils
{
    [Makes("backdrop/ranking")]
    static void Ranking(Output to) => Save(to, "ranking", canvas =>
    {
        canvas.Fill(Whole, Effects.Glow(new(0, -120), 1050, new(0xFFC58BFF), new(0xFF9460EE), new(0xFF6C3CCB), new(0xFF5328A8)));
        Rays(canvas, new SKColor(0xFFE9CCFF), 0.26f);
        // Stars and dots draw on the same dice in turn, so one more throw in the first loop
        // changes what the second gets.
        var dice = new Dice("backdrop/ranking");
        for (var i = 0; i < 46; i++)
        {
            var size = dice.Between(10, 58);
            var star = Shape.Star(dice.Between(-890, 890), dice.Between(-380, 380), size);
            canvas.Fill(star, dice.Of<SKColor>(new(0xFFFFD9F0), new(0xFFD9C2FF), new(0xFFFFE9B8)).Fade(dice.Between(0.06f, 0.2f)), size * 0.09f);
        }
        for (var i = 0; i < 120; i++)
            canvas.Fill(Shape.Circle(dice.Between(-890, 890), dice.Between(-380, 380), dice.Between(1.5f, 5)), Palette.WarmWhite.Fade(dice.Between(0.15f, 0.6f)), 1);
        // The foot of the hall, where the light pools.
        canvas.Fill(Shape.Oval(0, 420, 1000, 150), new SKColor(0xFFFF9AD0).Fade(0.42f), 60);
    });

    static SKPath Whole => Shape.Box(-Rooms.Width / 2, -Rooms.Height / 2, Rooms.Width, Rooms.Height);

    static void Rays(SKCanvas canvas, SKColor colour, float strength)
    {
        // The wedges are 22.5 degrees apart and half as wide, so the gaps equal the rays. Their
        // colour has faded out at 950, well before they end at 1300.
        for (var i = 0; i < 16; i++)
        {
            SKPoint At(float k) => new(MathF.Cos(k * MathF.Tau / 16) * 1300, MathF.Sin(k * MathF.Tau / 16) * 1300);
            using var paint = new SKPaint { IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7), Shader = Effects.Glow(default, 950, colour.Fade(strength), colour.Fade(strength * 0.6f), colour.Fade(0)) };
            canvas.DrawPath(Shape.Polygon(default, At(i - 0.25f), At(i + 0.25f)), paint);
        }
    }

    static void Save(Output to, string name, Action<SKCanvas> draw)
    {
        using var picture = Rooms.Painted(draw);
        to.Png($"Backdrop/{name}", picture);
    }
}

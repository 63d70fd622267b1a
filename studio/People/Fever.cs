/*
 * Layers soft red ellipses from Glow, then slanted strokes over the first of them, in one drawing
 * that passes through Drawn and Bend before it is saved as a PNG.
 */
using SkiaSharp;
using Studio.Brush;
using static Studio.People.PaintSheet;

namespace Studio.People;

/// <summary>What a fever paints on her: hot cheeks with three strokes on each, a red nose, a warm forehead.</summary>
static class Fever
{
    [Makes("people/fever")]
    static void Make(Output to) => to.Png("Clinic/fever", Bend(Drawn(canvas =>
    {
        Glow(canvas, 43, 27, 23, 17, 0.66f);
        Glow(canvas, 0, 18.5f, 9.5f, 7.5f, 0.6f);
        Glow(canvas, 12, -34, 40, 15, 0.16f);
        // Centres fall at x 37, 43 and 49; each stroke's top lies 3.2 further right than its foot.
        for (var i = -1; i <= 1; i++)
            canvas.Line(Shape.Path($"M{43 + i * 6 + 1.6f} {22.5f} L{43 + i * 6 - 1.6f} {31.5f}"), new SKColor(0xFFE8485A).Fade(0.62f), 1.9f, 0.4f);
    }), eyes: false));

    static void Glow(SKCanvas canvas, float x, float y, float wide, float high, float cover)
    {
        var red = new SKColor(0xFFFF5C62);
        canvas.Save();
        // Moving before scaling keeps x and y in the drawing's own units; Restore stops both from
        // reaching later shapes.
        canvas.Translate(x, y);
        canvas.Scale(wide, high);
        using var glow = Effects.Glow(default, 1.3f, red.Fade(cover), red.Fade(cover * 0.86f), red.Fade(cover * 0.5f), red.Fade(cover * 0.16f), red.Fade(0));
        // The circle's radius of 1.3 is stretched too, so a width of 23 reaches 29.9 from the
        // centre.
        canvas.Fill(Shape.Circle(0, 0, 1.3f), glow);
        canvas.Restore();
    }
}

/*
 * Paints the small pictures for particles and two soft brushes, on canvases whose origin is the
 * top left corner. All is where the work starts and writes each picture; Rose and Soft draw the
 * two kinds that need more than a few lines. Most are white or nearly so, since a tint can only
 * darken, but the rose brings its own colours.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>Small white pictures that particle systems tint, and the soft brushes of the salons, of which only the cover counts.</summary>
static class Particles
{
    [Makes("ui/particles")]
    static void All(Output to)
    {
        foreach (var (name, shape) in (ReadOnlySpan<(string, SKPath)>)
                 [
                     ("star", Shape.Star(0, 0, 28)), ("sparkle", Shape.Star(0, 0, 30, 4, 0.24f, 0.05f)), ("heart", Shape.Heart(0, 0, 56)), ("dot", Shape.Circle(0, 0, 20)),
                     ("slip", Shape.Box(-9, -16, 18, 32, 4)), ("petal", Shape.Path("M0 -28 C20 -16 18 14 0 28 C-18 14 -20 -16 0 -28 Z")), ("note", Signs.Music.Scale(0.6f)),
                 ])
            to.Png("Particles/" + name, Picture.Draw(64, 64, canvas =>
            {
                // The shapes are built round the origin, so without this three quarters of each
                // would fall outside the picture.
                canvas.Translate(32, 32);
                canvas.Fill(shape, Palette.White, Palette.White, new SKColor(0xFFECE6F2));
            }));
        to.Png("Particles/rose", Rose());
        // Thin, for it grows.
        to.Png("Particles/ring", Picture.Draw(128, 128, canvas =>
        {
            canvas.Line(Shape.Circle(64, 64, 60), Palette.White.Fade(0.5f), 4, 1.5f);
            canvas.Line(Shape.Circle(64, 64, 60), Palette.White, 2.5f);
        }));
        // A flower of light, and a bubble: bright at the edge, nearly nothing within.
        to.Png("Particles/flower", Picture.Draw(128, 128, canvas =>
        {
            canvas.Translate(64, 64);
            for (var i = 0; i < 5; i++)
            {
                // Turn goes about the origin, now the flower's centre, so five steps of 72 degrees
                // close the ring.
                var petal = Shape.Oval(0, -34, 19, 26).Turn(i * 72);
                canvas.Fill(petal, Palette.White.Fade(0.42f), 2);
                canvas.Line(petal, Palette.White.Fade(0.8f), 2.5f, 0.8f);
            }
            canvas.Fill(Shape.Circle(0, 0, 11), Palette.White, 2);
        }));
        to.Png("Particles/bubble", Picture.Draw(64, 64, canvas =>
        {
            canvas.Fill(Shape.Circle(32, 32, 28), Palette.White.Fade(0.16f));
            canvas.Line(Shape.Circle(32, 32, 27), Palette.White.Fade(0.85f), 2.5f, 0.5f);
            canvas.Fill(Shape.Oval(22, 20, 7, 4.5f).Turn(-38, 22, 20), Palette.White);
        }));
        to.Png("Particles/soft", Soft(32, 1));
        to.Png("Particles/puff", Picture.Draw(64, 64, canvas =>
        {
            // Where two of these circles overlap, the cover adds up to about 1 - 0.25 × 0.25 =
            // 0.94, so the cloud is denser in the middle than at its bumps.
            foreach (var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)[(24, 36, 13), (40, 37, 12), (32, 26, 14)]) canvas.Fill(Shape.Circle(x, y, radius), Palette.White.Fade(0.75f), 4);
        }));

        to.Png("brush/brush", Soft(32, 1));
        to.Png("test/hair_brush_01", Soft(32, 1.4f));
    }

    /// <summary>What the hall throws to her: petal over petal, the outer ones darker, on a short stem.</summary>
    static SKBitmap Rose() => Picture.Draw(128, 192, canvas =>
    {
        canvas.Line(Shape.Path("M64 74 C60 110 70 140 62 182"), new SKColor(0xFF3E9B52), 8);
        foreach (var turn in (ReadOnlySpan<float>)[-52, 58])
        {
            canvas.Save();
            // Moving before turning makes the leaf swing about its foot, which sits on the stem.
            // Save and Restore keep one leaf's turn from carrying over to the next.
            canvas.Translate(64, turn < 0 ? 136 : 120);
            canvas.RotateDegrees(turn);
            canvas.Fill(Shape.Path("M0 4 C18 -10 16 -34 0 -48 C-16 -34 -18 -10 0 4 Z"), new SKColor(0xFF7ED07A), new SKColor(0xFF3E9B52));
            canvas.Restore();
        }
        // Painted in this order, so each petal lies over those before it; the smallest has to stay
        // last.
        foreach (var (x, y, width, height, turn, light, dark) in (ReadOnlySpan<(float, float, float, float, float, uint, uint)>)
                 [
                     (38, 50, 27, 34, -24, 0xFFFF6FA3, 0xFFC9245F), (90, 50, 27, 34, 24, 0xFFFF6FA3, 0xFFC9245F), (64, 62, 40, 27, 0, 0xFFFF7FAE, 0xFFD62F6C),
                     (64, 40, 32, 32, 0, 0xFFFF5C93, 0xFFB81C55), (57, 43, 23, 25, -12, 0xFFFF8FB8, 0xFFE04480), (67, 37, 15, 16, 16, 0xFFFFB0CD, 0xFFF05C93),
                 ])
        {
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            // Height is reached in full, but width only places the control points: the petal comes
            // to about 0.79 of it, some 25 to each side for 32. Invariant keeps the decimal point,
            // as a comma would break the path.
            canvas.Fill(Shape.Path(FormattableString.Invariant($"M0 {height} C{-width} {height * 0.9f} {-width * 1.1f} {-height * 0.7f} 0 {-height} C{width * 1.1f} {-height * 0.7f} {width} {height * 0.9f} 0 {height} Z")), new SKColor(light), new SKColor(dark));
            canvas.Restore();
        }
    });

    /// <summary>White, thinning out towards the edge; the firmer, the later.</summary>
    static SKBitmap Soft(float radius, float firm) => Picture.Draw(radius * 2, radius * 2, canvas =>
    {
        var steps = new SKColor[9];
        // The cover is the squared cosine of a quarter turn, from 1 in the middle to 0 at the rim,
        // so no edge shows. Halfway, a firmness of 1 gives 0.5, and 1.4 gives 0.69. The 8 is the
        // last index of steps and has to change with its length.
        for (var i = 0; i < steps.Length; i++) steps[i] = Palette.White.Fade(MathF.Pow(MathF.Cos(MathF.Pow(i / 8f, firm) * MathF.PI / 2), 2));
        canvas.Fill(Shape.Circle(radius, radius, radius), Effects.Glow(new(radius, radius), radius, steps));
    });
}

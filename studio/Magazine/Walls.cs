/*
 * Writes the white wall patterns, one picture for each name in the table inside All. All hands
 * every painter to Sheet.Soft with the wall's own width instead of the page's. Painters use only
 * white and vary how much it covers, and most of them build around X and Y. They share nothing but
 * these constants and the two colours.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Magazine;

/// <summary>What hangs behind her in the studio: white forms, tinted by the game to go with her clothes. The photograph shows the middle,
/// the window all of it. Every form's middle lies behind her head.</summary>
static class Walls
{
    const float Width = 912, Height = 512, X = Width / 2, Y = 215;

    /// <summary>
    /// Nothing is white too, only without cover: a blend from full to none changes the cover and
    /// never the hue.
    /// </summary>
    static readonly SKColor full = Palette.White, none = Palette.White.Fade(0);

    [Makes("cover/walls")]
    static void All(Output to)
    {
        // Here the name makes the path, so the order is free, but a changed name changes the path.
        foreach (var (name, draw) in (ReadOnlySpan<(string, Action<SKCanvas>)>)
                 [
                     ("shade", canvas => canvas.Fill(Whole, none, none, full.Fade(0.35f), full)),
                     ("corners", canvas => canvas.Fill(Whole, Effects.Glow(new(X, Y + 20), 560, none, none, full.Fade(0.4f), full))),
                     ("glow", canvas => canvas.Fill(Whole, Effects.Glow(new(X, Y), 330, full, full.Fade(0.55f), full.Fade(0.15f), none))),
                     ("disc", canvas => canvas.Fill(Shape.Circle(X, Y, 168), full, 2)),
                     ("rings", Rings), ("panes", Panes), ("palm", Palm), ("arches", Arches), ("lights", Lights), ("stars", Stars), ("burst", Burst),
                 ])
            to.Png("Cover/wall_" + name, Sheet.Soft(Width, Height, draw));
    }

    static SKPath Whole => Shape.Box(0, 0, Width, Height);

    static void Rings(SKCanvas canvas)
    {
        // Lines of 20 at steps of 44 leave gaps of 24. Cover falls from 1 to 0.23 at the eighth
        // ring.
        for (var ring = 0; ring < 8; ring++)
            canvas.Line(Shape.Circle(X, Y, 200 + 44 * ring), full.Fade(1 - 0.11f * ring), 20, 2);
    }

    /// <summary>Sun falls through a window beside the picture.</summary>
    static void Panes(SKCanvas canvas)
    {
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 4; column++)
            {
                var (x, y) = (X - 214 + 108 * column, Y - 190 + 142 * row);
                // The skew lowers each point by 0.24 of its x, and the move takes back 0.24 * X,
                // so the middle keeps its height. The left edge, 214 from it, rises by about 51.
                canvas.Fill(Shape.Box(x, y, 96, 130, 4).Change(SKMatrix.CreateSkew(0, 0.24f)).Move(0, -0.24f * X), full.Fade(1 - 0.16f * row), 5);
            }
    }

    static void Palm(SKCanvas canvas)
    {
        foreach (var (x, y, turned, size) in (ReadOnlySpan<(float, float, float, float)>)[(X - 330, 60, 30, 1), (X + 320, 430, -150, 1.1f), (X + 300, 40, 120, 0.8f), (X - 280, 480, -40, 0.9f)])
            for (var leaf = 0; leaf < 9; leaf++)
            {
                var along = leaf * 26f;
                // The order matters: a leaf is shrunk, turned to its side and moved along the rib,
                // and only then is the whole branch scaled, turned and placed. The ninth leaf has
                // 0.44 of the length.
                foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                    canvas.Fill(Shape.Path("M0 0 C30 -16 78 -16 118 6 C78 14 30 12 0 0 Z").Scale(1 - 0.07f * leaf, side * (1 - 0.05f * leaf)).Turn(side * 48).Move(along, 0)
                        .Scale(size).Turn(turned).Move(x, y), full, 6);
            }
    }

    static void Arches(SKCanvas canvas)
    {
        foreach (var (half, cover) in (ReadOnlySpan<(float, float)>)[(330, 0.3f), (250, 0.45f), (172, 1f)])
            canvas.Fill(Shape.Box(X - half, Y - half * 1.02f, 2 * half, 900, half), full.Fade(cover), 2);
    }

    static void Lights(SKCanvas canvas)
    {
        var dice = new Dice("cover/lights");
        for (var light = 0; light < 46; light++)
        {
            var (x, y, radius) = (dice.Between(0, Width), dice.Between(-10, Height), dice.Between(12, 44));
            var cover = dice.Between(0.12f, 0.5f);
            canvas.Fill(Shape.Circle(x, y, radius), full.Fade(cover), 2);
            canvas.Line(Shape.Circle(x, y, radius - 1.5f), full.Fade(cover * 0.7f), 2.5f, 1);
        }
    }

    static void Stars(SKCanvas canvas)
    {
        var dice = new Dice("cover/stars");
        for (var star = 0; star < 17; star++)
        {
            // Steps of 54 with 12 either way keep neighbours at least 30 apart. Only stars 7, 8
            // and 9, around 404, 458 and 512, come within 90 of X and are hung higher by the next
            // check.
            var (x, y, size) = (26 + star * 54 + dice.Between(-12, 12), dice.Between(60, 330), dice.Between(14, 34));
            // Nothing hangs before the free place behind her head.
            if (MathF.Abs(x - X) < 90) y = dice.Between(40, 90);
            // The thread is a line of length 1, stretched from the top edge to the star's tip. As
            // y is at least 40 and size at most 34, its length stays positive.
            canvas.Line(Shape.Path("M0 0 L0 1").Scale(1, y - size).Move(x, 0), full.Fade(0.45f), 2, 1);
            canvas.Fill(Shape.Star(x, y, size), full.Fade(dice.Between(0.55f, 1)), 2);
        }
    }

    static void Burst(SKCanvas canvas)
    {
        // A ray is about 12 degrees wide and the next begins after 26, so rays and gaps look
        // alike. The length of 720 passes the farthest corner, about 544 away.
        for (var ray = 0; ray < 14; ray++)
            canvas.Fill(Shape.Path("M0 0 L-78 -720 L78 -720 Z").Turn(ray * 360f / 14).Move(X, Y), full, 2);
    }
}

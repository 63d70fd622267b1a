/*
 * Draws the four gymnastics apparatus and makes their icons from them. The table All ties each one
 * to its colour, its drawing method, and the girl and pose shown on it. Icons walks through the
 * table, wraps apparatus and gymnast in one Figure, and puts that on plain stickers and, through
 * Badge, on medals with one to three stars. The drawing methods work round the origin and leave
 * position and scale to the caller.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>The four apparatus as things, about 100 units wide, standing on the line y = 40.</summary>
static class Apparatus
{
    /// <summary>
    /// The order sets the level numbers in Icons, and the titles become file names, so moving or
    /// renaming a row changes the files. X and Y shift the gymnast, not the apparatus.
    /// </summary>
    public static readonly (string Title, SKColor Colour, Action<SKCanvas, SKColor> Draw, Pose Pose, float X, float Y, Child Girl)[] All =
    [
        ("Floor",       Palette.Sky,    Mat,   new(4, -4, (-62, -62), (58, 58), (-98, -98), (96, 92), 0.6f, 0.5f), 0, 6, Face.Children[5]),
        ("UnevenBars",  Palette.Violet, Bars,  new(0, 0, (-14, -5), (14, 5), (-66, -66), (66, 66), 1, 0, 1.45f), 0, 14, Face.Children[2]),
        ("BalanceBeam", Palette.Teal,   Beam,  new(48, -38, (-30, -30), (85, 85), (-85, -85), (180, 180), 0.3f, 0.8f), -6, -18, Face.Children[7]),
        ("Vault",       Palette.Coral,  Vault, new(0, 0, (198, 186), (162, 174), (-78, -78), (78, 78), 1, 0, 1.3f), 0, -17, Face.Children[4]),
    ];

    public static void Mat(SKCanvas canvas, SKColor colour)
    {
        // Narrower at the back than in front, 72 against 104, so the mat seems to lie flat. The
        // thick side is painted first and the top over it.
        var top = Shape.Path("M-36 6 L36 6 L52 32 L-52 32 Z").Grow(3);
        canvas.Puff(top.Thick(8), colour.Darker(0.24f), 2);
        canvas.Fill(top, colour.Lighter(0.25f), colour);
        canvas.Line(Shape.Path("M-29 11 L29 11 L41 27 L-41 27 Z"), Palette.White.Fade(0.9f), 2.4f);
    }

    public static void Bars(SKCanvas canvas, SKColor colour)
    {
        var post = colour.Mix(Palette.Steel, 0.45f);
        // The high pair comes first and the low one after it, so the low bar stands in front. Its
        // posts are set further in, and both pairs end at y = 40.
        canvas.Puff(Shape.Box(-46, -48, 7, 88, 3).Join(Shape.Box(39, -48, 7, 88, 3)), post, 1.6f);
        canvas.Puff(Shape.Box(-52, -50, 104, 7, 3.5f), Palette.Wood, 1.6f);
        canvas.Puff(Shape.Box(-38, -4, 6, 44, 3).Join(Shape.Box(32, -4, 6, 44, 3)), post.Darker(0.12f), 1.6f);
        canvas.Puff(Shape.Box(-46, -6, 92, 7, 3.5f), Palette.Wood.Darker(0.06f), 1.6f);
    }

    public static void Beam(SKCanvas canvas, SKColor colour)
    {
        // The leg is mirrored round the origin and then moved. Moved first, the left leg would be
        // flipped back onto the right one.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            canvas.Puff(Shape.Path("M-3 20 L5 20 L10 38 L-8 38 Z").Grow(2).Scale(side, 1).Move(side * 34, 0), colour.Mix(Palette.Steel, 0.3f), 1.8f);
        canvas.Puff(Shape.Box(-52, 10, 104, 13, 6), Palette.Wood, 2.4f);
        canvas.Fill(Shape.Box(-48, 11.5f, 96, 3.5f, 1.7f), Palette.WarmWhite.Fade(0.5f));
    }

    public static void Vault(SKCanvas canvas, SKColor colour)
    {
        canvas.Puff(Shape.Path("M-8 20 L8 20 L10 36 L-10 36 Z").Grow(1.5f), Palette.Steel, 2);
        canvas.Puff(Shape.Box(-22, 33, 44, 8, 4), Palette.Steel.Darker(0.1f), 2);
        // Painted last, so that it covers the upper end of the post.
        canvas.Puff(Shape.Path("M-30 2 L28 2 C44 2 46 22 32 22 L-34 22 C-46 22 -44 2 -30 2 Z").Grow(2), colour, 3.5f);
    }

    [Makes("icons/apparatus")]
    static void Icons(Output to)
    {
        for (var i = 0; i < All.Length; i++)
        {
            var (title, colour, draw, pose, x, y, girl) = All[i];
            // Saves and restores the canvas, so the gymnast's shift doesn't leak into what the
            // caller draws next. She comes after the apparatus and so stands before it.
            void Figure(SKCanvas canvas)
            {
                draw(canvas, colour);
                canvas.Save();
                canvas.Translate(x, y);
                new Gymnast(pose, girl).Draw(canvas, Palette.Pink);
                canvas.Restore();
            }
            foreach (var (folder, size) in (ReadOnlySpan<(string, float)>)[("mapscene", 0.9f), ("mainscreen", 1.6f)])
                to.Png($"{folder}/{title}", Picture.Centred(320, canvas =>
                {
                    canvas.Scale(size);
                    canvas.Sticker(() => Figure(canvas), 3);
                }));

            // 003 is the first step, 001 the last.
            for (var stars = 1; stars <= 3; stars++)
            {
                // Counts backwards: one star gives 003, three stars 001.
                to.Png($"{title.ToLowerInvariant()}_{4 - stars:D3}", Picture.Centred(140, canvas => Badge(canvas, colour, Figure, stars)));
                // Three numbers for each apparatus, from 00: the third one with two stars gives 2
                // * 3 + 2 - 1 = 07.
                to.Png($"level_{i * 3 + stars - 1:D2}", Picture.Centred(360, canvas =>
                {
                    canvas.Scale(2.2f);
                    Badge(canvas, colour, Figure, stars);
                }));
            }
        }
    }

    static void Badge(SKCanvas canvas, SKColor colour, Action<SKCanvas> figure, int stars)
    {
        // Three stars, and any other number, take the last colour.
        var metal = stars switch { 1 => Palette.Bronze, 2 => Palette.Silver, _ => Palette.Sun };
        canvas.Sticker(() => canvas.Puff(Shape.Circle(0, -4, 42), metal, 2.5f), 3);
        canvas.Fill(Shape.Circle(0, -4, 35.5f), metal.Darker(0.35f));
        var face = Shape.Circle(0, -4, 34);
        canvas.Fill(face, colour.Lighter(0.7f), colour.Lighter(0.4f));
        // Clipped to the face, so arms and legs that reach beyond it are cut off at its edge. The
        // stars are drawn after the clip ends and may overlap the metal.
        canvas.Inside(face, () =>
        {
            canvas.Rim(face, 0, 3, Palette.Plum.Fade(0.25f), 2);
            canvas.Save();
            canvas.Translate(0, -1);
            // The figure's outline shrinks along with it, from 3.5 to about 1.6.
            canvas.Scale(0.46f);
            canvas.Sticker(() => figure(canvas), 3.5f);
            canvas.Restore();
        });
        for (var i = 0; i < stars; i++)
        {
            // Centres the row whatever its length: two stars stand at -11 and 11, three at -22, 0
            // and 22. The outer ones sit about 3.5 higher, following the medal's curve.
            var x = (i - (stars - 1) / 2f) * 22;
            Treasures.Star(canvas, x, 37 - MathF.Abs(x) * 0.16f, 13.5f);
        }
    }
}

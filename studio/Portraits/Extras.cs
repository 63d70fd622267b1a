/*
 * Draws the ornaments over a head in the head's own coordinates, with x = 0 as the middle of the
 * face. Draw asks for one flag after another, so a person can wear several at once, and the order
 * of the tests is the order of the layers: the band lies lowest and the glasses on top. Bow,
 * Flower and Glasses hold the shapes that take more than one piece.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Portraits;

/// <summary>What she wears in her hair, on her ears and on her nose.</summary>
static class Extras
{
    public static void Draw(SKCanvas canvas, Person person)
    {
        var trim = person.Trim;
        bool Has(Extra extra) => person.Extra.HasFlag(extra);

        if (Has(Extra.Band))
        {
            // Smooth hair lets it run to the edge, curls swallow its ends.
            var curls = person.Front == Front.Curls;
            var band = Shape.Path(curls ? "M-64 -26 C-52 -68 52 -68 64 -26" : "M-78 0 C-60 -74 60 -74 78 0").Move(0, person.Front is Front.Parted or Front.Swept ? -9 : 0);
            // Hair that isn't curly clips the band at its outline, grown by 2. For curls the box
            // is larger than the band and cuts nothing off, as the shorter path already ends
            // within them.
            canvas.Inside(curls ? Shape.Box(-100, -100, 200, 200) : Hair.Frame(person).Grow(2), () =>
            {
                // Wider and 1 lower than the band itself, so 2.25 of the dark line shows below it
                // and only .25 above.
                canvas.Line(band.Move(0, 1), trim.Darker(0.4f), 11);
                canvas.Line(band, trim, 8.5f);
                canvas.Inside(band.Line(8.5f), () => canvas.Fill(Shape.Oval(-14, -58, 34, 6), Palette.White.Fade(0.5f), 2));
            });
        }
        // The hair decides the place: a tail has the bow at (30, -82) turned by 18, long hair,
        // waves and a bob at (-38, -66) turned by -26, and the rest upright in the middle at (0,
        // -82).
        if (Has(Extra.Bow)) Bow(canvas, trim, person.Rear is Rear.Tail ? 30 : person.Rear is Rear.Long or Rear.Waves or Rear.Bob ? -38 : 0, person.Rear is Rear.Long or Rear.Waves or Rear.Bob ? -66 : -82, person.Rear is Rear.Tail ? 18 : person.Rear is Rear.Long or Rear.Waves or Rear.Bob ? -26 : 0);
        if (Has(Extra.Flower)) Flower(canvas, trim, 47, -46);
        if (Has(Extra.Star)) canvas.Puff(Shape.Star(-46, -46, 13), Palette.Sun, 2);
        if (Has(Extra.Clips))
            foreach (var (x, y, turn) in (ReadOnlySpan<(float, float, float)>)[(45, -40, 52), (50, -29, 62)])
                canvas.Puff(Shape.Box(-10, -3, 20, 6, 3).Turn(turn).Move(x, y), trim, 1.5f);
        // Three a side at heights 26, 35 and 44, coloured trim, sun, trim. The step of 9 is just
        // under a bead's width of 9.2, so they touch.
        if (Has(Extra.Beads))
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                for (var i = 0; i < 3; i++) canvas.Puff(Shape.Circle(side * (63 - i * 0.5f), 26 + i * 9, 4.6f), i % 2 == 0 ? trim : Palette.Sun, 1.2f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            if (Has(Extra.Studs)) canvas.Puff(Shape.Circle(side * 59, 25, 3.6f), Palette.Gold, 1);
            if (Has(Extra.Hoops)) canvas.Line(Shape.Circle(side * 60, 32, 7.5f), Palette.Gold, 2.6f);
        }
        if (Has(Extra.Beauty)) canvas.Fill(Shape.Circle(22, 35, 1.5f), new SKColor(0xFF5A2A2A));
        if (Has(Extra.Glasses)) Glasses(canvas, trim);
    }

    static void Bow(SKCanvas canvas, SKColor colour, float x, float y, float turn)
    {
        // Mirror first, then turn, then move. Turned before mirroring, the two loops would tilt
        // against each other instead of leaning together as one bow.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            canvas.Puff(Shape.Path("M4 0 C12 -20 34 -26 38 -14 C42 -2 40 12 34 16 C24 18 12 12 4 0 Z").Scale(side, 1).Turn(turn).Move(x, y), colour, 3);
            canvas.Line(Shape.Path("M9 0 C16 -4 22 -6 28 -6").Scale(side, 1).Turn(turn).Move(x, y), colour.Darker(0.45f).Fade(0.6f), 2);
        }
        // Last, as it hides the inner ends of both loops.
        canvas.Puff(Shape.Box(-7, -8, 14, 16, 6).Turn(turn).Move(x, y), colour.Darker(0.12f), 2);
    }

    static void Flower(SKCanvas canvas, SKColor colour, float x, float y)
    {
        // A petal is laid above the origin, turned there in steps of 72 degrees and only then
        // moved, so that the five stand round the flower's middle.
        for (var i = 0; i < 5; i++) canvas.Puff(Shape.Oval(0, -9, 6.5f, 8.5f).Turn(i * 72).Move(x, y), colour, 1.6f);
        canvas.Puff(Shape.Circle(x, y, 5), Palette.Sun, 1.2f);
    }

    static void Glasses(SKCanvas canvas, SKColor frame)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var lens = Shape.Box(-20, -18, 40, 37, 16).Move(side * 26, 5);
            canvas.Fill(lens, new SKColor(0xFFBFE4FF).Fade(0.14f));
            // Moved to the lens but not mirrored, so the gleam slants the same way on both
            // glasses, as from one light.
            canvas.Inside(lens, () => canvas.Fill(Shape.Path("M-16 -20 H-4 L-18 20 H-30 Z").Move(side * 26, 5), Palette.White.Fade(0.2f)));
            canvas.Line(lens, frame.Darker(0.25f), 4);
            canvas.Line(lens.Move(0, -0.6f), frame, 2.6f);
        }
        // Reaches from -7 to 7, while the lenses begin at 6 on either side, so the bridge meets
        // both rims.
        canvas.Line(Shape.Path("M-7 3 C-3 -1 3 -1 7 3"), frame, 3.4f);
    }
}

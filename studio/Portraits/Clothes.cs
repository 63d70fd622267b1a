/*
 * Paints the upper body from back to front: skin, the head's shadow on it, the cloth, its pattern,
 * the trim along the neckline, and last what lies on top. The cloth is the body's own outline with
 * a piece cut out for the neck, so a kind of dress is mainly a cut and the line along it. Draw
 * does this and calls Details while the canvas is clipped to the cloth, then Above without that
 * clip, for collars, lapels and hood, which may reach over the skin.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Portraits;

/// <summary>Neck, shoulders and what she wears; the picture ends at her chest.</summary>
static class Clothes
{
    public static void Draw(SKCanvas canvas, Person person, SKColor skin)
    {
        var grown = person.Extra.HasFlag(Extra.Grown);
        // Widens body, cut and neckline together, for otherwise the trim would leave the edge of
        // the cloth. The neck keeps its width.
        var wide = grown ? 1.16f : 1;
        var body = Shape.Path("M-14 66 C-16 78 -30 82 -44 86 C-62 91 -70 104 -74 126 C-50 138 50 138 74 126 C70 104 62 91 44 86 C30 82 16 78 14 66 Z").Scale(wide, 1);
        var neck = Shape.Box(-15, 44, 30, 44, 8);
        canvas.Puff(body.Join(neck), skin.Darker(0.03f), 3);
        // The shadow under the chin is the head's own outline, tilted as she tilts it and moved 9
        // down. The clip keeps it on the skin.
        canvas.Inside(body.Join(neck), () => canvas.Fill(Head.Outline(person).Turn(person.Tilt, 0, 60).Move(0, 9), skin.Darker(0.6f).Mix(Palette.Coral, 0.2f).Fade(0.62f), 3.5f));

        var (cloth, trim) = (person.Cloth, person.Trim);
        // What is cut out of the body's outline for the neck, and the line along that cut.
        var (cut, edge) = person.Dress switch
        {
            Dress.Leotard => ("M-44 60 H44 L34 84 C26 104 -26 104 -34 84 Z", "M-35 83 C-26 104 26 104 35 83"),
            Dress.VNeck => ("M-40 60 H40 L32 84 L0 118 L-32 84 Z", "M-32 84 L0 118 L32 84"),
            Dress.Singlet => ("M-40 60 H40 L34 84 C26 108 -26 108 -34 84 Z M-100 60 H-52 L-58 130 H-100 Z M100 60 H52 L58 130 H100 Z", "M-34 84 C-26 108 26 108 34 84 M-52 88 L-57 130 M52 88 L57 130"),
            Dress.HighNeck => ("M-40 40 H40 V72 H-40 Z", ""),
            _ => ("M-40 60 H40 L26 82 C16 92 -16 92 -26 82 Z", "M-27 82 C-16 92 16 92 27 82"),
        };
        // The added box, 34 wide from 70 to 90, gives a high neck its upright collar: that cut
        // ends at 72, so the box stays from there down. For the other dresses the next step trims
        // it back to the body.
        var dress = body.Join(Shape.Box(-17, 70, 34, 20)).Cut(Shape.Path(cut).Scale(wide, 1));
        if (person.Dress != Dress.HighNeck) dress = dress.Within(body);
        // Painted before the cloth and 1.5 higher, so that only a thin shadow along its upper edge
        // remains visible.
        canvas.Fill(dress.Move(0, -1.5f).Within(body), Palette.Plum.Fade(0.22f), 2);
        canvas.Puff(dress, cloth, 3);
        canvas.Inside(dress, () => Details(canvas, person, cloth, trim));
        // Empty for the high neck, whose band is drawn in Details instead.
        if (edge != "") canvas.Line(Shape.Path(edge).Scale(wide, 1), trim, 3.4f);
        Above(canvas, person, cloth);
    }

    /// <summary>
    /// Relies on the caller's clip: several shapes run past the cloth on purpose, such as the
    /// stripes down to 146. Colours come from the person, apart from a few fixed ones like the
    /// stones and the zip.
    /// </summary>
    static void Details(SKCanvas canvas, Person person, SKColor cloth, SKColor trim)
    {
        switch (person.Dress)
        {
            case Dress.Leotard or Dress.HighNeck or Dress.VNeck:
                // Sweeping stripes and small stones, as leotards have them.
                canvas.Fill(Shape.Path("M-80 128 C-40 118 10 112 40 84 L52 88 C28 120 -20 132 -60 140 Z"), trim.Fade(0.85f));
                canvas.Fill(Shape.Path("M-50 140 C-10 134 34 122 60 92 L66 95 C44 126 0 140 -30 146 Z"), cloth.Lighter(0.5f).Fade(0.8f));
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-52, 100), (-40, 108), (-58, 114), (58, 108), (50, 116), (64, 120), (-28, 112), (-46, 120)])
                    canvas.Fill(Shape.Star(x, y, 2.6f, 4, 0.4f, 0.02f), Palette.White.Fade(0.9f));
                // The box begins at 70, but the cloth only at 72, so a band from 72 to 77 is what
                // remains.
                if (person.Dress == Dress.HighNeck) canvas.Fill(Shape.Box(-20, 70, 40, 7), trim);
                break;
            case Dress.Jacket:
                canvas.Fill(Shape.Path("M-90 92 L-34 92 L-52 104 L-90 112 Z M90 92 L34 92 L52 104 L90 112 Z"), trim);
                // The zip is two lines on one path: dark 1.2 over white 3.5 leaves 1.15 of white
                // on either side.
                canvas.Line(Shape.Path("M0 88 V140"), Palette.White, 3.5f);
                canvas.Line(Shape.Path("M0 88 V140"), cloth.Darker(0.5f), 1.2f);
                canvas.Fill(Shape.Star(34, 116, 7), Palette.Sun);
                break;
            case Dress.Shirt:
                canvas.Fill(Shape.Star(0, 117, 12), trim);
                break;
            case Dress.Singlet:
                // A figure 7 drawn as a path, so that no font is needed.
                canvas.Fill(Shape.Path("M-9 103 H9 V107 L0 123 H-6 L2 108 H-9 Z"), trim);
                break;
            case Dress.Hoodie:
                // The cords start at 92, beneath the hood that Above paints later down to 102, and
                // so seem to come out from under it.
                canvas.Line(Shape.Path("M-10 92 C-12 104 -10 110 -12 120 M10 92 C12 104 10 110 12 116"), Palette.White, 2.6f);
                break;
            case Dress.Blazer:
                canvas.Fill(Shape.Path("M-30 78 L0 128 L30 78 Z"), Palette.White);
                break;
        }
    }

    /// <summary>
    /// Pairs are written for one side only and mirrored by a scale of -1. Leotard, high neck,
    /// V-neck, shirt and singlet have no case and get nothing here.
    /// </summary>
    static void Above(SKCanvas canvas, Person person, SKColor cloth)
    {
        switch (person.Dress)
        {
            case Dress.Jacket:
                foreach (var side in (ReadOnlySpan<float>)[-1, 1]) canvas.Puff(Shape.Path("M15 70 C24 74 32 80 34 88 L2 104 C2 96 8 84 15 70 Z").Scale(side, 1), cloth.Darker(0.08f), 2);
                break;
            case Dress.Hoodie:
                foreach (var side in (ReadOnlySpan<float>)[-1, 1]) canvas.Puff(Shape.Path("M16 68 C34 70 46 80 42 92 C32 100 14 102 2 102 C4 92 14 84 16 68 Z").Scale(side, 1), cloth.Lighter(0.1f), 2.5f);
                break;
            case Dress.Blazer:
                foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                {
                    canvas.Puff(Shape.Path("M18 74 L36 84 L30 96 L36 100 L2 134 L14 96 Z").Scale(side, 1), cloth.Darker(0.12f), 2);
                    canvas.Puff(Shape.Path("M15 68 L22 80 L6 96 L0 84 Z").Scale(side, 1), Palette.White, 1.5f);
                }
                canvas.Puff(Shape.Circle(50, 112, 8), Palette.Sun, 1.5f);
                canvas.Fill(Shape.Star(50, 112, 5.5f), Palette.White);
                break;
        }
        // The whistle goes with whichever dress she has. Whatever is added below this return is
        // drawn for its wearers alone.
        if (!person.Extra.HasFlag(Extra.Whistle)) return;
        canvas.Line(Shape.Path("M-24 80 L0 118 L24 80"), Palette.Coral, 3);
        // Covers the lower end of the cord, which stops at 118 inside the circle. Joined first,
        // circle and mouthpiece share one outline.
        canvas.Puff(Shape.Circle(-1, 122, 7).Join(Shape.Box(-1, 115, 17, 7, 2)), Palette.Silver.Lighter(0.3f), 2);
        canvas.Fill(Shape.Circle(-1, 122, 2.6f), Palette.Ink);
    }
}

/*
 * Draws the pictures from which a face is chosen: eyes, mouths, noses, face shapes, skins, brows
 * and eye colours, each numbered from 001 in its own folder under Sprite. Single features are
 * shown on a round piece of skin, while heads, drops of skin colour and irises stand alone as
 * stickers. Shapes and colours come from the tables in Face, so a number in a file name stands for
 * a place in such a table, and reordering a table changes what that number shows.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// The choices of the character creator, as small windows onto a face.
static class Creator
{
    /// <summary>
    /// Shared by the round windows and the heads so that they match; the skin choices take their
    /// tones from Face.Skins instead.
    /// </summary>
    static readonly SKColor skin = Palette.Skin.Lighter(0.12f);

    [Makes("icons/creator")]
    static void Choices(Output to)
    {
        for (var i = 0; i < 6; i++)
        {
            // A copy for the lambdas: they would share a for loop's own variable and see its later
            // values if run after the loop moves on. Shape 0 becomes eye_006 and mouth_006 but
            // nose_001 and face_001.
            var shape = i;
            // Eyes and mouths are offered from the last to the first.
            to.Png($"Sprite/eye/eye_{6 - i:D3}", Window(canvas => PairOfEyes(canvas, shape, Face.Irises[0])));
            to.Png($"Sprite/mouth/mouth_{6 - i:D3}", Window(canvas =>
            {
                canvas.Translate(0, 2);
                canvas.Scale(1.45f);
                canvas.Mouth(shape);
            }));
            to.Png($"Sprite/nose/nose_{i + 1:D3}", Window(canvas =>
            {
                canvas.Translate(0, 2);
                canvas.Scale(1.5f);
                canvas.Nose(shape, skin);
            }));
            to.Png($"Sprite/face/face_{i + 1:D3}", Picture.Centred(180, canvas => canvas.Sticker(() => Head(canvas, shape))));
        }
        for (var i = 0; i < Face.Skins.Length; i++)
        {
            var tone = Face.Skins[i];
            to.Png($"Sprite/skin/skin_{i + 1:D3}", Picture.Centred(180, canvas => canvas.Sticker(() =>
            {
                canvas.Puff(Shape.Path("M0 -52 C22 -22 42 -4 42 18 C42 44 20 54 0 54 C-20 54 -42 44 -42 18 C-42 -4 -22 -22 0 -52 Z").Grow(2), tone, 5);
                canvas.Fill(Shape.Oval(-22, 14, 7, 15).Turn(14, -22, 14), Palette.White.Fade(0.5f), 2);
            })));
        }
        for (var i = 0; i < Face.BrowCount; i++)
        {
            var brow = Face.Brow(i).Scale(0.92f);
            var colour = Face.BrowColour(i);
            to.Png($"Sprite/eyebrow/eyebrow_{i + 1:D3}", Window(canvas =>
            {
                // The brow is painted before the canvas is moved and scaled, or it would be
                // shifted and shrunk along with the eye beneath it.
                canvas.Fill(brow.Move(0, -16), colour.Lighter(0.1f), colour);
                canvas.Translate(0, 26);
                canvas.Scale(0.95f);
                canvas.Eye(0, Face.Irises[4], 1);
            }));
        }
        for (var i = 0; i < Face.Irises.Length; i++)
        {
            var iris = Face.Irises[i];
            to.Png($"Sprite/eyecolor/coloreye_{i + 1:D3}", Picture.Centred(180, canvas => canvas.Sticker(() => Iris(canvas, iris))));
        }
    }

    /// A round piece of skin with one feature on it.
    static SKBitmap Window(Action<SKCanvas> feature) => Picture.Centred(180, canvas =>
    {
        // The feature is clipped to the circle, so a large one cannot spill over the sticker's
        // edge. It is drawn last, so the moves and scales it makes on the canvas disturb nothing
        // else in this picture.
        var round = Shape.Circle(0, 0, 56);
        canvas.Sticker(() => canvas.Puff(round, skin, 4));
        canvas.Inside(round, () => feature(canvas));
    });

    static void PairOfEyes(SKCanvas canvas, int shape, SKColor iris)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Each eye needs a fresh start. Without the restore the second move would count from
            // the first eye, and the right one would land at -26 + 0.74 * 26 = -6.76 instead of
            // 26.
            canvas.Save();
            canvas.Translate(side * 26, 6);
            canvas.Scale(0.74f);
            canvas.Eye(shape, iris, side);
            // A negative scale mirrors the brow for the left eye, and its sideways shift of 3
            // changes sign with it.
            canvas.Fill(Face.Brow(0).Scale(side * 0.6f, 0.5f).Move(side * 3, -46), Face.BrowColour(0));
            canvas.Restore();
        }
    }

    public static void Iris(SKCanvas canvas, SKColor iris)
    {
        canvas.Fill(Shape.Circle(0, 0, 54), Palette.White);
        canvas.Fill(Shape.Circle(0, 0, 47), iris.Darker(0.75f));
        canvas.Fill(Shape.Circle(0, 0, 42), iris.Darker(0.5f), iris, iris.Lighter(0.45f));
        // 24 rays at 15 degrees close the circle. They run from 22 to 38, between the pupil's edge
        // at 20 and the coloured disc's at 42.
        for (var i = 0; i < 24; i++) canvas.Line(Shape.Path("M0 -22 L0 -38").Turn(i * 15), iris.Lighter(0.5f).Fade(0.35f), 2);
        canvas.Fill(Shape.Circle(0, 0, 20), new SKColor(0xFF22162E));
        canvas.Fill(Shape.Circle(-16, -18, 11), Palette.White);
        canvas.Fill(Shape.Circle(16, 15, 5.5f), Palette.White.Fade(0.85f));
    }

    /// A whole head, its outline told by the hair drawn close behind it.
    public static void Head(SKCanvas canvas, int shape)
    {
        var (_, temple, cheek, jaw, chin) = Face.Faces[shape];
        // The table holds factors, here turned into half widths and the height of the chin. With
        // factors of 1 the temple is 38 out, the cheek 41 and the chin 50 down.
        var (t, c, j, b) = (38 * temple, 41 * cheek, 23 * jaw, 50 * chin);
        var face = Shape.Path(
            $"M0 -42 C{t * 0.8f} -42 {t} -24 {t} -8 C{c * 1.02f} 4 {c} 16 {c * 0.92f} 22 C{c * 0.8f} {b * 0.76f} {j} {b} 0 {b} C{-j} {b} {-c * 0.8f} {b * 0.76f} {-c * 0.92f} 22 C{-c} 16 {-c * 1.02f} 4 {-t} -8 C{-t} -24 {-t * 0.8f} -42 0 -42 Z");
        canvas.Puff(Shape.Circle(0, -58, 15), Palette.Hair, 3);
        canvas.Puff(Shape.Path("M0 -56 C34 -56 50 -34 49 -6 C49 4 46 12 42 18 L-42 18 C-46 12 -49 4 -49 -6 C-50 -34 -34 -56 0 -56 Z").Grow(1), Palette.Hair, 3);
        // Placed from the cheek's width, so the ears stay attached on narrow and wide faces; the
        // face drawn next covers their inner halves.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) canvas.Puff(Shape.Oval(side * (c + 1), 8, 7, 9), skin.Darker(0.06f), 2);
        canvas.Puff(face, skin, 3);
        canvas.Inside(face, () =>
        {
            var fringe = Shape.Path("M4 -46 C-8 -26 -26 -16 -50 -8 L-52 -60 L4 -60 Z");
            // One half of the fringe is joined to its mirror image, and the clip to the face trims
            // what reaches beyond the forehead.
            canvas.Fill(fringe.Join(fringe.Scale(-1, 1)), Palette.Hair.Lighter(0.08f), Palette.Hair);
            foreach (var side in (ReadOnlySpan<float>)[-1, 1]) canvas.Fill(Shape.Oval(side * 25, 19, 8, 5), Palette.Pink.Fade(0.36f), 2);
        });
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var x = side * 17;
            canvas.Fill(Shape.Oval(x, 6, 6.6f, 9.4f), Palette.Ink.Darker(0.3f));
            canvas.Fill(Shape.Circle(x - 2.2f, 2.2f, 2.8f), Palette.White);
            canvas.Line(Shape.Path($"M{x - side * 5} -3 Q{x + side * 4} -7 {x + side * 10} 0"), Palette.Ink.Darker(0.3f), 3);
        }
        // The mouth follows the chin: at a factor of 1 it sits at 26, and its lower curve dips to
        // 34, well above the chin at 50.
        var mouth = 17 + 9 * chin;
        canvas.Fill(Shape.Path($"M-9 {mouth} Q0 {mouth + 3} 9 {mouth} Q0 {mouth + 16} -9 {mouth} Z").Grow(0.8f), new SKColor(0xFFD8415F));
    }
}

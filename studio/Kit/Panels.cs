/*
 * Paints the boards, cards, rims, speech bubbles, ribbons and frame pieces that the interface is
 * laid on. All is where the work starts: it pairs each output name with a size and a drawing
 * method, and ends with CutUp. Most pictures go through Stretching, with shapes centred on the
 * origin whose sizes must agree with the width and height given there. Card is the common base of
 * the plain panel, the ordinary row, the cell and the bubbles, while Sunken and Row are also open
 * to other classes.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>What the interface lies on: all of it stretches but the ribbons, whose bow would straighten.</summary>
static class Panels
{
    static readonly (string Name, SKColor Colour)[] frames =
    [
        ("pink", Palette.Pink), ("violet", Palette.Violet), ("sky", Palette.Sky), ("gold", Palette.Gold), ("teal", Palette.Teal), ("green", Palette.Green),
    ];

    [Makes("ui/panels")]
    static void All(Output to)
    {
        foreach (var (name, colour) in frames)
        {
            to.Stretching($"UI/panel_{name}", 112, 112, canvas => Framed(canvas, colour), margin: 28);
            // The last number is the band without its tails. These add 62 and a little growth on
            // each side: 215 + 62 + 2 = 279 of the 350 to be had, and 310 + 62 + 2 = 374 of 450
            // for the wide one. A longer band needs a wider picture.
            to.Png($"UI/ribbon_{name}", Picture.Centred(700, 200, canvas => Ribbon(canvas, colour, 430)));
            to.Png($"UI/ribbon_{name}_wide", Picture.Centred(900, 200, canvas => Ribbon(canvas, colour, 620)));
        }

        // Only shelves have it.
        to.Stretching("UI/panel_coral", 112, 112, canvas => Framed(canvas, Palette.Coral), margin: 28);

        to.Stretching("UI/panel_plain", 92, 92, canvas => Card(canvas, Shape.Box(-46, -46, 92, 92, 34), Palette.White, Palette.White));
        to.Stretching("UI/panel_dark", 80, 80, canvas => Night(canvas, Shape.Box(-40, -40, 80, 80, 34)));
        // No margin is needed, as Sunken paints nothing outside its shape, and the shape stays 1
        // inside the 64 on each side.
        to.Stretching("UI/panel_inner", 64, 64, canvas => Sunken(canvas, Shape.Box(-31, -31, 62, 62, 24), new SKColor(0xFFE9DFFB)), margin: 0);
        to.Stretching("UI/window", 112, 112, canvas => Window(canvas, Palette.White, new SKColor(0xFFD8C8F5)));
        to.Stretching("UI/window_gold", 112, 112, canvas => Window(canvas, Palette.Sun, Palette.Gold.Darker(0.2f)));
        to.Stretching("UI/field", 56, 56, canvas => Sunken(canvas, Shape.Box(-27, -27, 54, 54, 22), new SKColor(0xFFF0E9FF)), margin: 0);

        to.Stretching("UI/row", 74, 70, canvas => Row(canvas, own: false));
        to.Stretching("UI/row_own", 74, 70, canvas => Row(canvas, own: true));

        Bubble(to, "bubble", null);
        Bubble(to, "bubble_left", Shape.Path("M-32 24 C-32 40 -38 50 -48 57 C-30 56 -12 46 -9 24 Z"));
        Bubble(to, "bubble_right", Shape.Path("M32 24 C32 40 38 50 48 57 C30 56 12 46 9 24 Z"));

        CutUp(to);
    }

    /// <summary>A thick toy board: a frame on a lip round a sunken face.</summary>
    static void Framed(SKCanvas canvas, SKColor colour)
    {
        // Painted from the back: white edge, dark lip, frame, then the face set 15 in from the
        // frame. The face's corner of 27 is smaller than the frame's 40, so the border keeps
        // nearly the same width round the bend.
        var frame = Shape.Box(-56, -56, 112, 112, 40);
        var face = Shape.Box(-41, -41, 82, 82, 27);
        var whole = frame.Thick(9);
        canvas.Shadow(whole.Grow(4), 5, 4.5f, 0.3f);
        canvas.Shadow(whole.Grow(4), 1.5f, 1.5f, 0.3f);
        canvas.Fill(whole.Grow(4), Palette.White);
        canvas.Fill(whole, colour.Darker(0.3f), colour.Darker(0.4f));
        canvas.Fill(frame, colour.Lighter(0.16f), colour, colour.Darker(0.04f));
        canvas.Inside(frame, () =>
        {
            canvas.Rim(frame, 0, 2.5f, Palette.White.Fade(0.55f), 0.6f);
            canvas.Rim(frame, 0, -1.6f, colour.Lighter(0.6f).Fade(0.7f), 0.5f);
        });
        canvas.Line(frame.Shoulder(7, 206, 252), Palette.White.Fade(0.8f), 4);
        canvas.Line(frame.Shoulder(7, 28, 64), Palette.White.Fade(0.45f), 4);

        canvas.Fill(face.Grow(2.5f), colour.Darker(0.34f), colour.Lighter(0.55f));
        // The change of colour lies where the picture is stretched, so that it fits any height.
        var tinted = Palette.White.Mix(colour, 0.17f);
        canvas.Fill(face, Effects.Gradient(new(0, -4), new(0, 4), Palette.White, tinted));
        canvas.Inside(face, () => canvas.Rim(face, 0, 3, colour.Darker(0.2f).Fade(0.22f), 3));
    }

    /// <summary>A white sheet on a cool lip.</summary>
    static void Card(SKCanvas canvas, SKPath shape, SKColor top, SKColor bottom, float lip = 5)
    {
        // The lip is what the upper sheet leaves uncovered of the thicker shape, so the sheet has
        // to be filled last. Its colour comes from bottom, and a new bottom colour therefore
        // changes the lip too.
        var whole = shape.Thick(lip);
        canvas.Shadow(whole, 4, 3.5f, 0.22f);
        canvas.Shadow(whole, 1, 1.2f, 0.2f);
        canvas.Fill(whole, bottom.Mix(Palette.Violet, 0.33f));
        canvas.Fill(shape, top, bottom);
    }

    /// <summary>A dark sheet for light text over the scene itself.</summary>
    static void Night(SKCanvas canvas, SKPath shape)
    {
        canvas.Shadow(shape.Grow(3.5f), 4, 3.6f, 0.36f);
        canvas.Fill(shape.Grow(3.5f), Palette.White);
        canvas.Fill(shape, new SKColor(0xFF7E3F86), new SKColor(0xFF643078));
        canvas.Inside(shape, () => canvas.Rim(shape, 0, 4, Palette.Plum.Fade(0.6f), 4));
    }

    /// <summary>A rim to look through. What is behind it reaches under the rim, whose corners hide its own.</summary>
    static void Window(SKCanvas canvas, SKColor colour, SKColor lip)
    {
        // The line is centred on the box: 50 + 12 / 2 = 56, just half of the 112 that All asks
        // for. Lip and shadow are the same line moved down, and reach past that into the margin.
        // Nothing fills the middle, so it stays open.
        var rim = Shape.Box(-50, -50, 100, 100, 28);
        canvas.Line(rim.Move(0, 5), Palette.Plum.Fade(0.22f), 14);
        canvas.Line(rim.Move(0, 3), lip, 12);
        canvas.Line(rim, colour, 12);
    }

    public static void Sunken(SKCanvas canvas, SKPath shape, SKColor colour)
    {
        canvas.Fill(shape, colour);
        // The dark and the light rim are offset in opposite directions, which makes the shape look
        // pressed in. The clip keeps both from spilling over the edge.
        canvas.Inside(shape, () =>
        {
            canvas.Rim(shape, 0, 3, Palette.Plum.Fade(0.28f), 3);
            canvas.Rim(shape, 0, -1.5f, Palette.White.Fade(0.8f), 0.8f);
        });
    }

    public static void Row(SKCanvas canvas, bool own)
    {
        // Fills 74 by 70 exactly, so callers have to ask for that size, as All and Ranking do. The
        // player's own row has no lip under it; a darker rim inside the gold takes that part.
        var shape = Shape.Box(-37, -35, 74, 70, 24);
        if (!own)
        {
            Card(canvas, shape, Palette.White, Palette.White, lip: 4);
            return;
        }
        canvas.Shadow(shape.Grow(3.5f), 4, 4);
        canvas.Fill(shape.Grow(3.5f), Palette.White);
        canvas.Fill(shape, Palette.Sun.Lighter(0.5f), Palette.Sun, Palette.Gold);
        canvas.Inside(shape, () => canvas.Rim(shape, 0, -4, Palette.Gold.Darker(0.2f), 0.8f));
    }

    /// <summary>One thing of a list that can be chosen.</summary>
    public static void Cell(SKCanvas canvas, SKColor top, SKColor bottom) => Card(canvas, Shape.Box(-42, -42, 84, 84, 26), top, bottom);

    static void Bubble(Output to, string name, SKPath? tail)
    {
        // The body ends at 32 and a tail starts at 24, so the two overlap and Join gives one
        // outline with no seam. The tail goes down to 57, with lip and shadow below it, hence the
        // margin of 36.
        var body = Shape.Box(-56, -32, 112, 64, 26);
        to.Stretching("UI/" + name, 112, 64, canvas => Card(canvas, tail == null ? body : body.Join(tail), Palette.White, Palette.White, lip: 3), tail == null ? Slices.Margin : 36);
    }

    /// <summary>A band that bows upwards, its ends folded back behind it.</summary>
    static void Ribbon(SKCanvas canvas, SKColor colour, float width)
    {
        const float height = 74, bow = 9, tail = 62, drop = 24;
        var half = width / 2;
        // A quadratic curve comes halfway to its control point. The top edge has its ends at -37 +
        // 9 = -28 and its control at -46, so it peaks at -37; the lower edge goes from 46 to 37.
        // The band thus rises by 9 in the middle and stays 74 high throughout.
        var band = Shape.Path($"M{-half} {-height / 2 + bow} Q0 {-height / 2 - bow} {half} {-height / 2 + bow} L{half} {height / 2 + bow} Q0 {height / 2 - bow} {-half} {height / 2 + bow} Z").Grow(3);
        var end = Shape.Path($"M{half - 34} {-height / 2 + drop + 4} L{half + tail} {-height / 2 + drop - 2} L{half + tail - 24} {drop + 4} L{half + tail} {height / 2 + drop + 8} L{half - 34} {height / 2 + drop + 6} Z").Grow(2);
        // Only the right-hand tail and fold are worked out; a scale of -1 mirrors them. Within
        // keeps the fold from showing beyond the tail it belongs to.
        var fold = Shape.Path($"M{half - 34} {height / 2 + bow - 4} L{half + 3} {height / 2 + bow - 2} L{half - 34} {height / 2 + drop + 6} Z").Grow(2).Within(end);
        var ends = end.Join(end.Scale(-1, 1));

        canvas.Shadow(ends.Join(band), 6, 6, 0.36f);
        canvas.Fill(ends, colour.Darker(0.12f), colour.Darker(0.28f));
        // The band's shadow is clipped to the tails, and must come after them and before the band
        // that covers the rest of it.
        canvas.Inside(ends, () => canvas.Fill(band.Move(0, 7), Palette.Plum.Fade(0.35f), 5));
        canvas.Fill(fold.Join(fold.Scale(-1, 1)), colour.Darker(0.62f));
        canvas.Fill(band.Thick(5), colour.Darker(0.42f));
        canvas.Fill(band, colour.Lighter(0.22f), colour, colour, colour.Darker(0.04f));
        canvas.Inside(band, () => canvas.Rim(band, 0, 2.2f, Palette.White.Fade(0.5f), 0.6f));

        using var dashes = SKPathEffect.CreateDash([9, 8], 0);
        using var seam = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2, StrokeCap = SKStrokeCap.Round, Color = Palette.White.Fade(0.5f), PathEffect = dashes };
        foreach (var y in (ReadOnlySpan<float>)[-height / 2 + 7, height / 2 - 7])
            canvas.DrawPath(Shape.Path($"M{4 - half} {y + bow} Q0 {y - bow} {half - 4} {y + bow}"), seam);
        // The stars have to follow the bow: at 192 of 215 the band has sunk by 9 × (192 / 215)² =
        // 7.2, which is bow × 0.8.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) canvas.Fill(Shape.Star(side * (half - 23), bow * 0.8f, 9.5f), Palette.White);
    }

    /// <summary>One frame in four pieces: the corner at the top left, the edges beside it, and the face.</summary>
    static void CutUp(Output to)
    {
        // Shows a window of 30 by 30 on a frame of 120, moved so that (x, y) becomes its corner.
        // The corner's radius of 28 fits into the 30, and from 45 on the edges are straight, so
        // the edge pieces can be repeated or stretched without a break. A radius above 30 would be
        // cut off.
        void Piece(string name, float x, float y) => to.Png("UI/frame_" + name, Picture.Draw(30, 30, canvas =>
        {
            canvas.Translate(-x, -y);
            var frame = Shape.Box(0, 0, 120, 120, 28);
            canvas.Fill(frame, Palette.White);
            canvas.Fill(frame.Grow(-3), Palette.Pink);
            canvas.Fill(frame.Grow(-12), Palette.Cream);
        }));
        Piece("corner", 0, 0);
        Piece("top", 45, 0);
        Piece("left", 0, 45);
        Piece("centre", 45, 45);
    }
}

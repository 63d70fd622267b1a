using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// What the interface lies on: all of it stretches but the ribbons, whose bow would straighten.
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
            to.Png($"UI/ribbon_{name}", Picture.Centred(700, 200, canvas => Ribbon(canvas, colour, 430)));
            to.Png($"UI/ribbon_{name}_wide", Picture.Centred(900, 200, canvas => Ribbon(canvas, colour, 620)));
        }

        to.Stretching("UI/panel_plain", 92, 92, canvas => Card(canvas, Shape.Box(-46, -46, 92, 92, 34), Palette.White, Palette.Cream));
        to.Stretching("UI/panel_dark", 80, 80, canvas => Night(canvas, Shape.Box(-40, -40, 80, 80, 34)));
        to.Stretching("UI/panel_inner", 64, 64, canvas => Sunken(canvas, Shape.Box(-31, -31, 62, 62, 24), new SKColor(0xFFF8E2D6)), margin: 0);
        to.Stretching("UI/field", 56, 56, canvas => Sunken(canvas, Shape.Box(-27, -27, 54, 54, 22), Palette.White), margin: 0);

        to.Stretching("UI/row", 74, 70, canvas => Row(canvas, own: false));
        to.Stretching("UI/row_own", 74, 70, canvas => Row(canvas, own: true));
        to.Stretching("UI/row_selected", 74, 70, canvas =>
        {
            Row(canvas, own: false);
            canvas.Line(Shape.Box(-37, -35, 74, 70, 24), Palette.White, 9);
            canvas.Line(Shape.Box(-37, -35, 74, 70, 24), Palette.Pink, 5);
        });

        to.Stretching("UI/tab_track", 72, 60, canvas => Sunken(canvas, Shape.Box(-35, -29, 70, 58, 28), new SKColor(0xFFF2D5CB)), margin: 0, upwards: false);
        to.Stretching("UI/tab", 58, 50, canvas => Pill(canvas, Palette.Sand.Lighter(0.3f)), upwards: false);
        to.Stretching("UI/tab_selected", 58, 50, canvas => Pill(canvas, Palette.Pink), upwards: false);

        Bubble(to, "bubble", null);
        Bubble(to, "bubble_left", Shape.Path("M-32 24 C-32 40 -38 50 -48 57 C-30 56 -12 46 -9 24 Z"));
        Bubble(to, "bubble_right", Shape.Path("M32 24 C32 40 38 50 48 57 C30 56 12 46 9 24 Z"));

        CutUp(to);
    }

    /// A coloured frame with a white rim round a cream face.
    static void Framed(SKCanvas canvas, SKColor colour)
    {
        var frame = Shape.Box(-56, -56, 112, 112, 40);
        var face = Shape.Box(-43, -43, 86, 86, 28);
        canvas.Shadow(frame.Grow(4), 7, 7, 0.4f);
        canvas.Fill(frame.Grow(4), Palette.White);
        canvas.Fill(frame, colour.Lighter(0.16f), colour, colour.Darker(0.12f));
        canvas.Inside(frame, () => canvas.Rim(frame, 0, 2.5f, Palette.White.Fade(0.5f), 0.6f));
        canvas.Fill(face.Grow(1.5f).Move(0, 1), colour.Darker(0.3f).Fade(0.5f), 1);
        canvas.Fill(face, Palette.Cream);
        canvas.Inside(face, () => canvas.Rim(face, 0, 4, colour.Darker(0.2f).Fade(0.2f), 4));
    }

    static void Card(SKCanvas canvas, SKPath shape, SKColor top, SKColor bottom)
    {
        canvas.Shadow(shape, 4, 5, 0.26f);
        canvas.Fill(shape, top, bottom);
        canvas.Inside(shape, () => canvas.Rim(shape, 0, -2.5f, Palette.Plum.Fade(0.1f), 1.5f));
    }

    /// For light text over the scene itself.
    static void Night(SKCanvas canvas, SKPath shape)
    {
        canvas.Shadow(shape.Grow(3.5f), 4, 3.6f, 0.36f);
        canvas.Fill(shape.Grow(3.5f), Palette.White);
        canvas.Fill(shape, new SKColor(0xFF7E3F86), new SKColor(0xFF643078));
        canvas.Inside(shape, () => canvas.Rim(shape, 0, 4, Palette.Plum.Fade(0.6f), 4));
    }

    public static void Sunken(SKCanvas canvas, SKPath shape, SKColor colour)
    {
        canvas.Fill(shape, colour);
        canvas.Inside(shape, () =>
        {
            canvas.Rim(shape, 0, 3, Palette.Plum.Fade(0.28f), 3);
            canvas.Rim(shape, 0, -1.5f, Palette.White.Fade(0.8f), 0.8f);
        });
    }

    public static void Row(SKCanvas canvas, bool own)
    {
        var shape = Shape.Box(-37, -35, 74, 70, 24);
        if (!own)
        {
            Card(canvas, shape, Palette.White, Palette.Cream);
            return;
        }
        canvas.Shadow(shape.Grow(3.5f), 4, 4);
        canvas.Fill(shape.Grow(3.5f), Palette.White);
        canvas.Fill(shape, Palette.Sun.Lighter(0.5f), Palette.Sun, Palette.Gold);
        canvas.Inside(shape, () => canvas.Rim(shape, 0, -4, Palette.Gold.Darker(0.2f), 0.8f));
    }

    /// One thing of a list that can be chosen.
    public static void Cell(SKCanvas canvas, SKColor top, SKColor bottom) => Card(canvas, Shape.Box(-42, -42, 84, 84, 26), top, bottom);

    static void Pill(SKCanvas canvas, SKColor colour)
    {
        var shape = Shape.Box(-29, -25, 58, 50, 25);
        canvas.Shadow(shape, 3, 3, 0.3f);
        canvas.Fill(shape, colour.Darker(0.25f));
        var face = Shape.Box(-29, -25, 58, 46, 23);
        canvas.Fill(face, colour.Lighter(0.25f), colour, colour);
        canvas.Gloss(face, 0.36f);
    }

    static void Bubble(Output to, string name, SKPath? tail)
    {
        var body = Shape.Box(-56, -32, 112, 64, 26);
        to.Stretching("UI/" + name, 112, 64, canvas => Card(canvas, tail == null ? body : body.Join(tail), Palette.White, Palette.Cream), tail == null ? Slices.Margin : 36);
    }

    /// A band that bows upwards, its ends folded back behind it.
    static void Ribbon(SKCanvas canvas, SKColor colour, float width)
    {
        const float height = 74, bow = 9, tail = 62, drop = 24;
        var half = width / 2;
        var band = Shape.Path($"M{-half} {-height / 2 + bow} Q0 {-height / 2 - bow} {half} {-height / 2 + bow} L{half} {height / 2 + bow} Q0 {height / 2 - bow} {-half} {height / 2 + bow} Z").Grow(3);
        var end = Shape.Path($"M{half - 34} {-height / 2 + drop + 4} L{half + tail} {-height / 2 + drop - 2} L{half + tail - 24} {drop + 4} L{half + tail} {height / 2 + drop + 8} L{half - 34} {height / 2 + drop + 6} Z").Grow(2);
        var fold = Shape.Path($"M{half - 34} {height / 2 + bow - 4} L{half + 3} {height / 2 + bow - 2} L{half - 34} {height / 2 + drop + 6} Z").Grow(2).Within(end);
        var ends = end.Join(end.Scale(-1, 1));

        canvas.Shadow(ends.Join(band), 6, 6, 0.36f);
        canvas.Fill(ends, colour.Darker(0.12f), colour.Darker(0.28f));
        canvas.Inside(ends, () => canvas.Fill(band.Move(0, 7), Palette.Plum.Fade(0.35f), 5));
        canvas.Fill(fold.Join(fold.Scale(-1, 1)), colour.Darker(0.62f));
        canvas.Fill(band, colour.Lighter(0.22f), colour, colour, colour.Darker(0.08f));
        canvas.Inside(band, () =>
        {
            canvas.Rim(band, 0, 3, Palette.White.Fade(0.55f), 0.7f);
            canvas.Rim(band, 0, -4, colour.Darker(0.4f).Fade(0.55f), 2);
        });
    }

    /// One frame in four pieces: the corner at the top left, the edges beside it, and the face.
    static void CutUp(Output to)
    {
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

/*
 * Paints flat badges around the middle of their canvas and saves each as a picture of its own.
 * Pictures pairs each name with a colour or with a painting method. Shield leaves a pale disc in
 * its middle, and the animals' heads are drawn to a size that fits it. The animals share Both for
 * mirrored parts and Eyes for the eyes, and all but the frog share Mouth. What is painted later
 * covers what came before, so the order inside each method matters.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Post;

/// <summary>Shields and animals: any shield with any animal on it is a team. And the feather that says: it is on its way.</summary>
static class Teams
{
    static readonly (string Name, SKColor Colour)[] shields =
        [("pink", Palette.Pink), ("violet", Palette.Violet), ("sky", Palette.Sky), ("green", Palette.Green), ("teal", Palette.Teal), ("gold", Palette.Gold)];

    [Makes("friends/teams")]
    static void Pictures(Output to)
    {
        foreach (var (name, colour) in shields) to.Png($"Friends/shield_{name}", Picture.Centred(150, canvas => canvas.Sticker(() => Shield(canvas, colour), 3.5f)));
        foreach (var (name, face) in (ReadOnlySpan<(string, Action<SKCanvas>)>)[("fox", Fox), ("cat", Cat), ("rabbit", Rabbit), ("bear", Bear), ("panda", Panda), ("frog", Frog)])
            to.Png($"Friends/animal_{name}", Picture.Centred(100, face));
        to.Png("Friends/feather", Picture.Centred(90, Feather));
        to.Png("Friends/moon", Picture.Centred(70, canvas => canvas.Sticker(() =>
        {
            // The cutting circle's middle is 13.6 away and its radius is 19, so it reaches 32.6,
            // past the edge at 23. That opens the disc to the upper right and leaves a crescent,
            // not a hole.
            var moon = Shape.Circle(0, 0, 23).Cut(Shape.Circle(11, -8, 19)).Grow(1);
            canvas.Puff(moon, Palette.Sun, 3);
        }, 2.5f)));
    }

    static void Shield(SKCanvas canvas, SKColor colour)
    {
        var shield = Shape.Path("M0 -54 C18 -46 36 -43 52 -43 C55 8 40 40 0 58 C-40 40 -55 8 -52 -43 C-36 -43 -18 -46 0 -54 Z").Grow(2);
        canvas.Puff(shield, colour.Darker(0.12f), 4);
        // Smaller by 7 all round, so the darker shape beneath stays visible as a rim.
        var face = shield.Grow(-7);
        canvas.Fill(face, colour.Lighter(0.4f), colour);
        canvas.Inside(face, () =>
        {
            // The stripes start and end well outside the shield, so that no corner stays bare once
            // they are slanted; Inside trims them to the face.
            for (var x = -70; x < 90; x += 34) canvas.Fill(Shape.Box(x, -80, 15, 180).Turn(32), Palette.White.Fade(0.2f));
        });
        // 70 across, which holds a head 54 wide.
        canvas.Fill(Shape.Circle(0, -1, 35), Palette.White.Fade(0.96f));
    }

    // ------------------------------------------------------------------ faces, 54 wide

    static readonly SKColor ink = new(0xFF4A2A40), blush = new(0xFFFF9AAE);

    /// <summary>
    /// The highlight moves to the left in both eyes, while the blush is mirrored, 6 further out and
    /// 7.5 lower. With apart 11 and y -2 it lies at 17 to either side and at height 5.5.
    /// </summary>
    static void Eyes(SKCanvas canvas, float apart, float y, float size = 3.8f)
    {
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Fill(Shape.Oval(side * apart, y, size, size * 1.15f), ink);
            canvas.Fill(Shape.Circle(side * apart - size * 0.3f, y - size * 0.42f, size * 0.36f), Palette.White);
            canvas.Fill(Shape.Oval(side * (apart + 6), y + 7.5f, 3.6f, 2.4f), blush.Fade(0.7f));
        }
    }

    /// <summary>
    /// y is the middle of the nose. For y = 9 the line below it runs from 11 to 13, and the two
    /// bows sag to 15, half way to their control points at 17.
    /// </summary>
    static void Mouth(SKCanvas canvas, float y)
    {
        canvas.Fill(Shape.Oval(0, y, 3.2f, 2.3f), ink);
        canvas.Line(Shape.Path($"M0 {y + 2} L0 {y + 4} M-5 {y + 4} Q-2.5 {y + 8} 0 {y + 4} Q2.5 {y + 8} 5 {y + 4}"), ink, 1.5f);
    }

    /// <summary>
    /// Passes -1 and then 1. Callers either draw the right-hand part and mirror it with Scale(side,
    /// 1), or multiply x by side.
    /// </summary>
    static void Both(Action<int> draw)
    {
        draw(-1);
        draw(1);
    }

    static void Fox(SKCanvas canvas)
    {
        var fur = new SKColor(0xFFFF8C3B);
        // The ears come before the head, which then covers their lower ends.
        Both(side =>
        {
            canvas.Puff(Shape.Path("M7 -14 L22 -31 L27 -6 Z").Grow(2).Scale(side, 1), fur, 2);
            canvas.Fill(Shape.Path("M14 -15 L21 -24 L23 -10 Z").Scale(side, 1), new SKColor(0xFF6B3326));
        });
        var head = Shape.Path("M-27 -4 C-26 -20 -12 -22 0 -22 C12 -22 26 -20 27 -4 C28 8 10 24 0 24 C-10 24 -28 8 -27 -4 Z");
        canvas.Puff(head, fur, 2.5f);
        // This shape reaches past the head to 30 on three sides; the clip gives it the head's own
        // edge.
        canvas.Inside(head, () => canvas.Fill(Shape.Path("M0 -4 C8 4 20 0 30 -2 L30 30 L-30 30 L-30 -2 C-20 0 -8 4 0 -4 Z"), Palette.WarmWhite));
        Eyes(canvas, 11, -2);
        Mouth(canvas, 9);
    }

    static void Cat(SKCanvas canvas)
    {
        var fur = new SKColor(0xFFB79BEA);
        Both(side =>
        {
            canvas.Puff(Shape.Path("M6 -16 L21 -29 L26 -6 Z").Grow(2.5f).Scale(side, 1), fur, 2);
            canvas.Fill(Shape.Path("M13 -16 L20 -22 L22 -10 Z").Scale(side, 1), blush);
        });
        canvas.Puff(Shape.Oval(0, 1, 27, 22.5f), fur, 2.5f);
        canvas.Line(Shape.Path("M-6 -19 L-5 -12 M0 -20 L0 -12 M6 -19 L5 -12"), fur.Darker(0.25f), 2.4f);
        Eyes(canvas, 11, 0, 4.2f);
        Mouth(canvas, 8);
        // Last, because they begin on the fur and run out over the head's edge.
        Both(side => canvas.Line(Shape.Path("M17 11 L28 9 M17 14 L27 16").Scale(side, 1), Palette.White, 1.4f));
    }

    static void Rabbit(SKCanvas canvas)
    {
        var fur = new SKColor(0xFFFFF6F2);
        Both(side =>
        {
            // The mirroring comes last, so it reverses the ear's lean together with its place. The
            // inner ear takes the same steps and stays centred.
            canvas.Puff(Shape.Oval(0, -23, 7, 16).Turn(12).Move(9, 0).Scale(side, 1), fur.Darker(0.04f), 2);
            canvas.Fill(Shape.Oval(0, -23, 3.4f, 11).Turn(12).Move(9, 0).Scale(side, 1), blush);
        });
        canvas.Puff(Shape.Oval(0, 6, 24, 20), fur.Darker(0.03f), 2.5f);
        Eyes(canvas, 10, 4);
        Mouth(canvas, 11);
    }

    static void Bear(SKCanvas canvas)
    {
        var fur = new SKColor(0xFFC98A55);
        Both(side =>
        {
            canvas.Puff(Shape.Circle(side * 19, -17, 9.5f), fur, 2);
            canvas.Fill(Shape.Circle(side * 19, -16, 5), new SKColor(0xFFFFD0A6));
        });
        canvas.Puff(Shape.Oval(0, 2, 26, 23), fur, 2.5f);
        // The muzzle spans 3 to 21 and must lie beneath the nose and mouth, which Mouth puts
        // between about 6 and 14.5.
        canvas.Fill(Shape.Oval(0, 12, 11.5f, 9), new SKColor(0xFFFFE3C6));
        Eyes(canvas, 11, -1);
        Mouth(canvas, 8.5f);
    }

    static void Panda(SKCanvas canvas)
    {
        var dark = new SKColor(0xFF4E4560);
        Both(side => canvas.Puff(Shape.Circle(side * 19, -17, 9.5f), dark, 2));
        canvas.Puff(Shape.Oval(0, 2, 26, 23), new(0xFFFFFAF6), 2.5f);
        Both(side => canvas.Fill(Shape.Oval(0, 0, 7.4f, 8.6f).Turn(side * -24).Move(side * 11, 0), dark));
        // A white of 3.8 under an eye of 2.8 leaves a thin ring, without which the dark eye would
        // be lost in the dark patch.
        Both(side => canvas.Fill(Shape.Circle(side * 10.4f, -1, 3.8f), Palette.White));
        Eyes(canvas, 10.4f, -0.6f, 2.8f);
        Mouth(canvas, 9);
    }

    static void Frog(SKCanvas canvas)
    {
        var skin = new SKColor(0xFF7ACB4E);
        Both(side => canvas.Puff(Shape.Circle(side * 13, -16, 10), skin, 2));
        canvas.Puff(Shape.Oval(0, 4, 27, 20.5f), skin, 2.5f);
        // After the head, whose top at -16.5 would otherwise cover the lower half of the whites.
        Both(side => canvas.Fill(Shape.Circle(side * 13, -16, 6.6f), Palette.White));
        Eyes(canvas, 13, -15.5f, 3.9f);
        // Eyes sits so high here that its blush lands at -8, so the cheeks beside the mouth are
        // painted separately.
        Both(side => canvas.Fill(Shape.Oval(side * 19, 5, 4, 2.6f), blush.Fade(0.8f)));
        canvas.Line(Shape.Path("M-13 6 Q0 17 13 6"), ink, 2);
    }

    static void Feather(SKCanvas canvas) => canvas.Sticker(() =>
    {
        // The notches are cut after Grow, which would otherwise make them narrower.
        var feather = Shape.Path("M-18 25 C-20 4 -8 -20 21 -29 C27 -6 14 17 -8 22 Z").Grow(1)
            .Cut(Shape.Path("M-22 2 L-6 3 L-19 9 Z")).Cut(Shape.Path("M28 0 L10 0 L21 9 Z")).Cut(Shape.Path("M4 26 L4 12 L13 19 Z"));
        canvas.Puff(feather, Palette.Sun, 3);
        canvas.Line(Shape.Path("M-24 32 Q-6 6 17 -24"), Palette.Sun.Darker(0.3f), 2.4f);
        canvas.Line(Shape.Path("M-6 8 L-13 0 M2 -2 L-4 -11 M-6 8 L5 9 M2 -2 L13 -3"), Palette.Sun.Darker(0.2f), 1.6f);
    }, 3);
}

using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// What the character creator offers, in the order of the stored numbers. The 3D face has the same shapes.
public static class Face
{
    public static readonly SKColor[] Skins =
        [new(255, 240, 232), new(255, 229, 213), new(252, 213, 188), new(236, 182, 151), new(229, 167, 136), new(206, 127, 88), new(146, 84, 53), new(103, 69, 56)];

    /// The lower, lighter half of each iris.
    public static readonly SKColor[] Irises =
    [
        new(0xFF57B8E8), new(0xFF3F7FD9), new(0xFF4FBF8B), new(0xFF8FBF4A), new(0xFFB07A45), new(0xFF7A4A2E),
        new(0xFF8E7BE0), new(0xFFB36AD0), new(0xFF8A9BB5), new(0xFFE0A53C), new(0xFF2FB5AE), new(0xFFE0719A),
    ];

    /// Opening: half width, up, down, and how much higher the outer corner lies; all as parts of a normal eye.
    public static readonly (string Name, float Wide, float Up, float Down, float Lift)[] Eyes =
    [
        ("normal", 1, 1, 1, 0.1f), ("big and round", 1.02f, 1.25f, 1.2f, 0.02f), ("almond", 1.12f, 0.86f, 0.82f, 0.2f),
        ("cat", 1.08f, 0.98f, 0.8f, 0.38f), ("gentle", 1.02f, 0.95f, 1.05f, -0.16f), ("smiling", 1.05f, 0.92f, 0.5f, 0.06f),
    ];

    /// Half widths at the temples, cheeks and jaw, and the height down to the chin.
    public static readonly (string Name, float Temple, float Cheek, float Jaw, float Chin)[] Faces =
    [
        ("oval", 1, 1, 0.72f, 1), ("round", 1, 1.08f, 0.92f, 0.92f), ("chubby", 0.96f, 1.18f, 0.98f, 0.94f),
        ("long", 0.94f, 0.93f, 0.72f, 1.14f), ("heart", 1.06f, 0.98f, 0.48f, 1.04f), ("square", 1, 1.02f, 1.02f, 1),
    ];

    /// Half width, fullness of the lips, and how far the corners rise.
    public static readonly (string Name, float Wide, float Full, float Smile)[] Mouths =
    [
        ("smile", 1, 1, 1), ("small", 0.66f, 1.05f, 0.7f), ("wide", 1.32f, 0.85f, 1), ("full", 0.95f, 1.5f, 0.7f), ("heart", 0.78f, 1.4f, 0.9f), ("beaming", 1.15f, 1, 1.8f),
    ];

    /// Half width, length, size of the tip, and how far it turns up.
    public static readonly (string Name, float Wide, float Long, float Tip, float Up)[] Noses =
    [
        ("button", 1, 1, 1, 0), ("small", 0.75f, 0.8f, 0.78f, 0), ("wide", 1.4f, 0.95f, 1.1f, 0), ("long", 0.95f, 1.4f, 0.95f, 0), ("pert", 0.85f, 0.9f, 0.9f, 1), ("round", 1.15f, 1, 1.4f, 0),
    ];

    /// Eight forms, each in a dark and a light shade: thickness, arch, and how much higher the outer end lies.
    static readonly (float Thick, float Arch, float Lift)[] brows =
        [(1, 1, 0), (0.6f, 1, 0), (1.45f, 0.8f, 0), (1, 0.25f, 0), (1, 1.7f, 0.1f), (1, 0.7f, 0.55f), (0.9f, 1, -0.45f), (1.2f, 1.3f, 0.35f)];

    public const int BrowCount = 16;

    public static SKColor BrowColour(int index) => index % 2 == 0 ? new SKColor(0xFF6E3B25) : new SKColor(0xFFB07A4C);

    /// The brow over the eye on the right of the picture, its middle at 0, 0; 100 units wide.
    public static SKPath Brow(int index)
    {
        var (thick, arch, lift) = brows[index / 2];
        var (half, end) = (thick * 7, 6 - lift * 18);
        return Shape.Path(
            $"M-46 {-half * 0.9f} C-22 {-14 * arch - half} 14 {-18 * arch - half + end * 0.4f} 50 {4 + end} C18 {-12 * arch + half * 0.5f + end * 0.4f} -18 {-8 * arch + half} -45 {1 + half} C-53 {half * 0.8f} -53 {-half * 0.5f} -46 {-half * 0.9f} Z").Grow(1.5f);
    }

    /// One eye, 60 units wide when normal; side is 1 on the right of the picture, -1 on the left.
    public static void Eye(this SKCanvas canvas, int shape, SKColor iris, int side)
    {
        var (_, wide, up, down, lift) = Eyes[shape];
        var (w, u, d, outer) = (30 * wide, 27 * up, 23 * down, -lift * 24);
        canvas.Save();
        canvas.Scale(side, 1);
        var lid = $"C{-w * 0.6f} {-u * 1.25f} {w * 0.55f} {-u * 1.3f + outer * 0.5f} {w} {outer}";
        var opening = Shape.Path($"M{-w} 3 {lid} C{w * 0.6f} {d * 1.25f + outer * 0.3f} {-w * 0.55f} {d * 1.25f} {-w} 3 Z");
        canvas.Fill(opening, Palette.White);
        canvas.Inside(opening, () =>
        {
            // Large enough to be cut by the upper lid and to touch the lower one, or she stares.
            var radius = 23 * MathF.Max(1, (up + down) / 2);
            canvas.Fill(Shape.Circle(0, -2, radius), iris.Darker(0.75f));
            canvas.Fill(Shape.Circle(0, -2, radius - 2.5f), iris.Darker(0.5f), iris, iris.Lighter(0.45f));
            canvas.Fill(Shape.Circle(0, -2, radius * 0.44f), new SKColor(0xFF22162E));
            canvas.Fill(Shape.Path($"M{-w} 3 {lid} L{w} -60 L{-w} -60 Z").Move(0, 5), Palette.Plum.Fade(0.28f), 3);
        });
        canvas.Line(Shape.Path($"M{w * 0.8f} {outer * 0.6f + d * 0.45f} C{w * 0.5f} {d * 1.1f + outer * 0.2f} {-w * 0.3f} {d * 1.15f} {-w * 0.7f} {d * 0.62f}"), Palette.Plum.Fade(0.35f), 1.6f);
        canvas.Scale(side, 1);
        canvas.Fill(Shape.Circle(-6, -9, 5.5f), Palette.White);
        canvas.Fill(Shape.Circle(7, 6, 2.8f), Palette.White.Fade(0.85f));
        canvas.Scale(side, 1);
        var lash = new SKColor(0xFF3A1C24);
        canvas.Fill(Shape.Path(
            $"M{-w} 3 {lid} L{w + 3} {outer - 5} C{w * 0.55f} {-u * 1.3f + outer * 0.5f - 7} {-w * 0.6f} {-u * 1.25f - 4} {-w} 3 Z").Grow(0.8f), lash);
        foreach (var (along, across, rise) in (ReadOnlySpan<(float, float, float)>)[(1, 11, -6), (0.86f, 10, -9), (0.7f, 7, -11)])
        {
            float Lid(float a, float b, float c, float d) =>
                MathF.Pow(1 - along, 3) * a + 3 * along * (1 - along) * (1 - along) * b + 3 * along * along * (1 - along) * c + along * along * along * d;
            var root = new SKPoint(Lid(-w, -w * 0.6f, w * 0.55f, w), Lid(3, -u * 1.25f, -u * 1.3f + outer * 0.5f, outer) - 3);
            canvas.Fill(Shape.Taper(root, 2, new(root.X + across, root.Y + rise), 0.5f), lash);
        }
        canvas.Restore();
    }

    /// The mouth, 50 units wide when normal.
    public static void Mouth(this SKCanvas canvas, int shape)
    {
        var (name, wide, full, smile) = Mouths[shape];
        var (w, corner) = (25 * wide, -5 * smile);
        var lip = new SKColor(0xFFE8646F);
        var bow = name == "heart" ? 5f : 2.5f;
        if (name == "beaming")
        {
            var open = Shape.Path($"M{-w} {corner} Q0 4 {w} {corner} C{w * 0.7f} 24 {-w * 0.7f} 24 {-w} {corner} Z").Grow(2);
            canvas.Fill(open.Grow(2.5f), lip);
            canvas.Fill(open, new SKColor(0xFF8A2F3A));
            canvas.Inside(open, () =>
            {
                canvas.Fill(Shape.Oval(0, 21, w * 0.55f, 9), new SKColor(0xFFF2808A));
                canvas.Fill(Shape.Path($"M{-w} {corner - 4} Q0 -2 {w} {corner - 4} L{w * 0.9f} {corner + 7} Q0 11 {-w * 0.9f} {corner + 7} Z"), Palette.White);
            });
            return;
        }
        canvas.Puff(Shape.Path($"M{-w} {corner} Q0 4 {w} {corner} C{w * 0.5f} {14 * full} {-w * 0.5f} {14 * full} {-w} {corner} Z").Grow(1), lip, 2);
        canvas.Puff(Shape.Path($"M{-w} {corner} C{-w * 0.6f} {-5 * full} {-w * 0.3f} {-7 * full - 2} 0 {-7 * full + bow} C{w * 0.3f} {-7 * full - 2} {w * 0.6f} {-5 * full} {w} {corner} Q0 6 {-w} {corner} Z").Grow(0.8f), lip.Darker(0.1f), 1.5f);
        canvas.Line(Shape.Path($"M{-w - 2} {corner - 1} Q0 6 {w + 2} {corner - 1}"), new SKColor(0xFF8A2F3A), 2.6f);
        canvas.Fill(Shape.Oval(-w * 0.2f, 6 * full, w * 0.24f, 1.8f * full), Palette.White.Fade(0.5f), 0.8f);
    }

    /// The nose, about 40 units high when normal.
    public static void Nose(this SKCanvas canvas, int shape, SKColor skin)
    {
        var (_, wide, length, tip, up) = Noses[shape];
        var (w, t, y) = (13 * wide, 12 * tip, 12 * length - 5 * up);
        canvas.Fill(Shape.Taper(new(0, -26 * length), 4, new(0, y), t * 0.8f), skin.Lighter(0.5f).Fade(0.9f), 3);
        var wings = Shape.Oval(-w * 0.8f, y + 3, 6 * tip, 5 * tip).Join(Shape.Oval(w * 0.8f, y + 3, 6 * tip, 5 * tip));
        canvas.Fill(wings.Join(Shape.Circle(0, y, t)).Move(0, 2.5f), skin.Darker(0.3f).Fade(0.5f), 2);
        canvas.Puff(wings.Join(Shape.Circle(0, y, t)), skin.Mix(Palette.Coral, 0.07f), 2.5f);
        canvas.Fill(Shape.Oval(-w * 0.5f, y + t * 0.7f - up, 2.6f, 1.4f + up * 0.8f).Join(Shape.Oval(w * 0.5f, y + t * 0.7f - up, 2.6f, 1.4f + up * 0.8f)), skin.Darker(0.5f).Fade(0.6f));
        canvas.Fill(Shape.Oval(-t * 0.3f, y - t * 0.35f, t * 0.34f, t * 0.24f), Palette.White.Fade(0.85f), 1);
    }
}

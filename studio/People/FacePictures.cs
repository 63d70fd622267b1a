using System.Threading.Tasks;
using Engine;
using SkiaSharp;
using Studio.Shapes;

namespace Studio.People;

/// The pictures that the face wears, worked out pixel by pixel from the same curves as its net. Skin is white here:
/// the game multiplies it by her own colour.
static class FacePictures
{
    [Makes("people/face pictures")]
    static void Make(Output to)
    {
        to.Png("People/head", Paint(1024, 1024, Skin));
        for (var i = 0; i < Irises.Length; i++)
        {
            var (rim, middle, light) = Irises[i];
            to.Png($"texture/eye/eye_{i + 1:D3}", Paint(512, 512, at => EyeBall(at, rim, middle, light)));
        }
        for (var i = 0; i < 12; i++) to.Png($"texture/eyelash/eyelash_{i + 1:D3}", Lash(i));
        for (var i = 0; i < 16; i++) to.Png($"texture/eyebrow/eyebrow_{i + 1:D3}", Brow(i));
    }

    /// The function gets texture coordinates, from the lower left corner.
    public static SKBitmap Paint(int width, int height, Func<Vector2, Color> color)
    {
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var pixels = new uint[width * height];
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++) pixels[y * width + x] = color(new((x + .5f) / width, 1 - (y + .5f) / height)).Packed;
        });
        System.Runtime.InteropServices.MemoryMarshal.AsBytes<uint>(pixels).CopyTo(picture.GetPixelSpan());
        return picture;
    }

    static float Soft(float at, float from, float to)
    {
        var t = Math.Clamp((at - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    static float Spot(Vector2 at, float x, float y, float wide, float high) => MathF.Exp(-MathF.Pow((MathF.Abs(at.X) - x) / wide, 2) - MathF.Pow((at.Y - y) / high, 2));

    static readonly Color blush = Color.Hex("#FFC0B4"), lip = Color.Hex("#F0959B"), lipLight = Color.Hex("#FAB4B6"), mouthLine = Color.Hex("#B0585F"), fold = Color.Hex("#DB9C90");

    static Color Skin(Vector2 at)
    {
        if (Vector2.Distance(at, HeadNet.Gums) < .03f) return Color.Hex("#8E3A44");
        if (Vector2.Distance(at, HeadNet.Teeth) < .03f) return Color.White;
        var face = FaceMap.Face(at);
        var color = Color.White;
        void Lay(Color on, float strength) => color = Color.Lerp(color, color * on, Math.Clamp(strength, 0, 1));

        Lay(blush, .85f * Spot(face, .44f, -.33f, .16f, .115f));
        Lay(blush, .40f * Spot(face, 0, -.225f, .07f, .05f));
        Lay(blush, .22f * Spot(face, 0, -.74f, .16f, .08f));
        // Warm shade under the hair, under the nose and below the lower lip.
        Lay(Color.Hex("#E9B9A6"), .55f * Soft(face.Length() + .10f * face.Y, .74f, 1.0f) * Soft(face.Y, -.25f, .2f));
        Lay(Color.Hex("#EDB4A4"), .55f * Spot(face, 0, -.292f, .050f, .016f));
        Lay(Color.Hex("#EDB4A4"), .40f * Spot(face, 0, -.560f, .070f, .018f));

        // The lid's fold, and a breath of colour between it and the lashes.
        foreach (var side in (int[])[-1, 1])
        {
            var to = face - HeadShape.Eye with { X = HeadShape.Eye.X * side };
            var angle = MathF.Atan2(to.Y / .165f, side * to.X / .198f);
            var lid = (FaceForm.Plain.Lid(side, angle) - HeadShape.Eye with { X = HeadShape.Eye.X * side }).Length();
            var off = to.Length() - lid;
            var above = Soft(MathF.Sin(angle), .12f, .55f);
            Lay(fold, .75f * above * MathF.Exp(-MathF.Pow((off - .045f) / .0065f, 2)));
            Lay(Color.Hex("#F6C3B8"), .65f * above * Soft(off, .048f, .0f));
            Lay(Color.Hex("#C98A80"), .55f * MathF.Exp(-MathF.Pow(off / .009f, 2)) * (1 - above));
        }

        var lips = FaceForm.Lips(face);
        if (lips > 0)
        {
            var off = face.Y - FaceForm.MouthLine(face.X);
            color = Color.Lerp(color, Color.Lerp(lip, lipLight, off < 0 ? .8f * Spot(face, 0, -.512f, .06f, .012f) : 0), Soft(lips, .0f, .16f));
        }
        var line = MathF.Exp(-MathF.Pow((face.Y - FaceForm.MouthLine(face.X)) / .0055f, 2)) * Soft(MathF.Abs(face.X), FaceForm.MouthHalf * 1.06f, FaceForm.MouthHalf * .93f);
        return Color.Lerp(color, mouthLine, line * .9f);
    }

    // ------------------------------------------------------------------ eyes

    /// Rim, middle and the light at the bottom.
    static readonly (string Rim, string Middle, string Light)[] Irises =
    [
        ("#3B2115", "#7A4A2A", "#C58A4E"), ("#173F66", "#3C93CF", "#A4E4F4"), ("#1B4A2C", "#4B9A55", "#B6E48C"), ("#2E3440", "#7C8EA3", "#D3E1EA"),
        ("#4A2A12", "#B27632", "#F2C667"), ("#2A1A14", "#4F3022", "#94603D"), ("#12474C", "#2FA5A3", "#A2F0DD"), ("#33235F", "#7A5FC4", "#CDB8F6"),
        ("#3C3A1C", "#8A8B43", "#D9D98B"), ("#1B2A5A", "#3F62C4", "#9FC2F8"), ("#53233F", "#B4588C", "#F3B3D0"), ("#20262E", "#465768", "#97AEBE"),
    ];

    const float IrisAngle = 27f, PupilAngle = 12.5f;

    static Color EyeBall(Vector2 at, string rim, string middle, string light)
    {
        var to = (at - new Vector2(.5f)) * 2 * EyeNets.BallAngle;
        float far = to.Length(), turn = MathF.Atan2(to.Y, to.X);
        var white = Color.Lerp(Color.Hex("#FDFBFF"), Color.Hex("#C9BEDA"), Soft(to.Y, 6, 26) * .85f);
        white = Color.Lerp(white, Color.Hex("#F3CFCB"), Soft(far, 34, 52) * .7f);

        var share = far / IrisAngle;
        // Darker under the lid, light gathers at the bottom.
        var height = to.Y / IrisAngle;
        var iris = Color.Lerp(Color.Hex(middle), Color.Hex(light), Soft(-height, -.25f, .85f) * Soft(share, .30f, .62f));
        iris = Color.Lerp(iris, Color.Hex(rim), Soft(height, .15f, 1.0f) * .72f);
        var rays = .5f + .5f * MathF.Sin(turn * 34 + 2 * MathF.Sin(turn * 7));
        iris = Color.Lerp(iris, Color.Hex(light), .18f * rays * Soft(share, .42f, .60f) * Soft(share, .95f, .70f));
        iris = Color.Lerp(iris, Color.Hex(rim), Soft(share, .80f, .97f) * .92f);
        iris = Color.Lerp(iris, Color.Lerp(Color.Hex(rim), Color.Black, .62f), Soft(far, PupilAngle + 1.2f, PupilAngle - .6f));
        var color = Color.Lerp(white, iris, Soft(far, IrisAngle + .7f, IrisAngle - .7f));

        float Dot(float x, float y, float size) => Soft(Vector2.Distance(to, new(x, y)), size + .6f, size - .6f);
        color = Color.Lerp(color, Color.White, Dot(-8.6f, 9.2f, 5.4f));
        color = Color.Lerp(color, Color.White, Dot(8.6f, -9.6f, 2.5f) * .92f);
        return color;
    }

    // ------------------------------------------------------------------ lashes and brows

    static SKBitmap Draw(int width, int height, Action<SKCanvas> draw)
    {
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        draw(canvas);
        return picture;
    }

    // From the outer corner on the left to the inner one; the lid's edge is at the bottom.
    static SKBitmap Lash(int kind) => Draw(512, 256, canvas =>
    {
        string[] inks = ["#2B1512", "#2B1512", "#1B1420", "#4A2A1C", "#2B1512", "#1E1B38", "#3A1830", "#16302C", "#2B1512", "#1B1420", "#4A2A1C", "#2B1512"];
        using var ink = new SKPaint { Color = SKColor.Parse(inks[kind]), IsAntialias = true };
        // The band along the lid, thickest towards the outer corner.
        float thick = 46 + kind % 3 * 8;
        using var band = new SKPathBuilder();
        band.MoveTo(2, 256);
        band.LineTo(2, 226);
        band.CubicTo(60, 228 - thick * 1.3f, 200, 232 - thick, 330, 234 - thick * .72f);
        band.CubicTo(420, 236 - thick * .45f, 480, 238, 508, 246);
        band.LineTo(508, 256);
        band.Close();
        using var bandPath = band.Detach();
        canvas.DrawPath(bandPath, ink);

        var blades = kind switch { 0 => 6, 1 => 9, 2 => 5, 3 => 7, 4 => 12, 5 => 6, 6 => 8, 7 => 7, 8 => 4, 9 => 14, 10 => 10, _ => 8 };
        for (var i = 0; i < blades; i++)
        {
            var t = (i + .4f) / blades;
            float reach = kind is 4 or 9 or 10 ? .92f : .62f, x = 10 + t * 512 * reach, long_ = (kind == 8 ? 130 : 195) * (1 - .62f * MathF.Pow(t, 1.2f)) * (kind is 1 or 6 && i % 2 == 1 ? .66f : 1), lean = -34 * (1 - t * 1.3f);
            using var blade = new SKPathBuilder();
            blade.MoveTo(x - 9, 215);
            blade.QuadTo(x - 5 + lean * .2f, 215 - long_ * .6f, x + lean, 215 - long_);
            blade.QuadTo(x + 9 + lean * .2f, 215 - long_ * .5f, x + 12, 215);
            blade.Close();
            using var path = blade.Detach();
            canvas.DrawPath(path, ink);
        }
    });

    static SKBitmap Brow(int kind) => Draw(256, 128, canvas =>
    {
        string[] inks = ["#7B4A30", "#4A2C1E", "#2A1E20", "#A8744A"];
        using var ink = new SKPaint { Color = SKColor.Parse(inks[kind / 4]), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.1f) };
        // Inner end, arch, outer end, thickness: soft, straight, arched, full.
        var (inner, arch, outer, thick) = (kind % 4) switch { 0 => (76f, 52f, 78f, 20f), 1 => (66f, 60f, 70f, 17f), 2 => (86f, 42f, 84f, 17f), _ => (74f, 52f, 74f, 27f) };
        using var brow = new SKPathBuilder();
        brow.MoveTo(20, inner + thick * .15f);
        brow.CubicTo(16, inner - thick * .9f, 34, inner - thick * 1.1f, 52, inner - thick * 1.15f);
        brow.CubicTo(110, arch - thick * .9f, 170, arch - thick * .5f, 240, outer);
        brow.CubicTo(176, arch + thick * .45f, 110, arch + thick * .62f, 56, inner + thick * .42f);
        brow.CubicTo(40, inner + thick * .62f, 24, inner + thick * .75f, 20, inner + thick * .15f);
        brow.Close();
        using var path = brow.Detach();
        canvas.DrawPath(path, ink);
    });
}

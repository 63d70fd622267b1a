using System.Threading.Tasks;
using Engine;
using SkiaSharp;
using Studio.Brush;
using Studio.Kit;
using Studio.Shapes;

namespace Studio.People;

/// The pictures that the face wears, worked out pixel by pixel from the same curves as its net. Skin is white here:
/// the game multiplies it by her own colour.
static class FacePictures
{
    [Makes("people/face pictures")]
    static void Make(Output to)
    {
        to.Png("People/head", Paint(1024, 1024, at => Skin(at, grown: false)));
        to.Png("People/head_adult", Paint(1024, 1024, at => Skin(at, grown: true)));
        to.Png("People/suit", Paint(16, 256, Suit));
        for (var i = 0; i < Face.Irises.Length; i++)
        {
            Color rim = Of(Face.Irises[i].Darker(.75f)), middle = Of(Face.Irises[i].Darker(.10f)), light = Of(Face.Irises[i].Lighter(.5f));
            to.Png($"texture/eye/eye_{i + 1:D3}", Paint(512, 512, at => EyeBall(at, rim, middle, light)));
        }
        for (var i = 0; i < 12; i++) to.Png($"texture/eyelash/eyelash_{i + 1:D3}", Lash(i));
        for (var i = 0; i < Face.BrowCount; i++) to.Png($"texture/eyebrow/eyebrow_{i + 1:D3}", Brow(i));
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

    static Color Of(SKColor color) => Color.FromBytes(color.Red, color.Green, color.Blue);

    static float Soft(float at, float from, float to)
    {
        var t = Math.Clamp((at - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    static float Spot(Vector2 at, float x, float y, float wide, float high) => MathF.Exp(-MathF.Pow((MathF.Abs(at.X) - x) / wide, 2) - MathF.Pow((at.Y - y) / high, 2));

    static readonly Color blush = Color.Hex("#FFC0B4"), lip = Color.Hex("#F2A19E"), lipLight = Color.Hex("#FFC2BE"), mouthLine = Color.Hex("#93434C"), fold = Color.Hex("#DB9C90");

    static Color Skin(Vector2 at, bool grown)
    {
        if (Vector2.Distance(at, HeadNet.Gums) < .03f) return Color.Hex("#8E3A44");
        if (Vector2.Distance(at, HeadNet.Teeth) < .03f) return Color.White;
        if (Vector2.Distance(at, HeadNet.Tongue) < .03f) return Color.Hex("#E8838A");
        var face = FaceMap.Face(at);
        var color = Color.White;
        void Lay(Color on, float strength) => color = Color.Lerp(color, color * on, Math.Clamp(strength, 0, 1));

        Lay(blush, (grown ? .30f : .58f) * Spot(face, .45f, -.33f, .175f, .125f));
        Lay(blush, (grown ? .10f : .30f) * Spot(face, 0, -.225f, .07f, .05f));
        Lay(blush, .22f * Spot(face, 0, -.74f, .16f, .08f));
        // Warm shade under the hair, under the nose and below the lower lip.
        Lay(Color.Hex("#E9B9A6"), .55f * Soft(face.Length(), .53f, .80f) * Soft(face.Y, -.25f, .2f));
        Lay(Color.Hex("#EDB4A4"), .55f * Spot(face, 0, -.292f, .050f, .016f));
        Lay(Color.Hex("#EDB4A4"), .40f * Spot(face, 0, -.560f, .070f, .018f));

        if (grown)
        {
            // A line from nose to mouth, hardly there, and a touch of lipstick and shadow.
            var x = MathF.Abs(face.X);
            var crease = .105f + (-.24f - face.Y) * .48f;
            Lay(Color.Hex("#E3A795"), .26f * MathF.Exp(-MathF.Pow((x - crease) / .013f, 2)) * Soft(face.Y, -.250f, -.290f) * Soft(face.Y, -.390f, -.310f));
        }

        // The lid's fold, and a breath of colour between it and the lashes.
        foreach (var side in (int[])[-1, 1])
        {
            var to = face - HeadShape.Eye with { X = HeadShape.Eye.X * side };
            var angle = MathF.Atan2(to.Y / .165f, side * to.X / .198f);
            var lid = (FaceForm.Plain.Lid(side, angle) - HeadShape.Eye with { X = HeadShape.Eye.X * side }).Length();
            var off = to.Length() - lid;
            var above = Soft(MathF.Sin(angle), .12f, .55f);
            Lay(fold, .42f * above * MathF.Exp(-MathF.Pow((off - .047f) / .0120f, 2)));
            Lay(Color.Hex(grown ? "#D9A7B0" : "#F6C3B8"), (grown ? .9f : .55f) * above * Soft(off, .048f, .0f));
            Lay(Color.Hex("#C98A80"), .55f * MathF.Exp(-MathF.Pow(off / .009f, 2)) * (1 - above));
        }

        var lips = FaceForm.Lips(face);
        if (lips > 0)
        {
            var off = face.Y - FaceForm.MouthLine(face.X);
            color = Color.Lerp(color, Color.Lerp(grown ? Color.Hex("#DC7A80") : lip, lipLight, off < 0 ? .8f * Spot(face, 0, -.512f, .06f, .012f) : 0), Soft(lips, .0f, .30f) * (off > 0 ? .85f : 1));
        }
        var line = MathF.Exp(-MathF.Pow((face.Y - FaceForm.MouthLine(face.X)) / .0055f, 2)) * Soft(MathF.Abs(face.X), FaceForm.MouthHalf * 1.06f, FaceForm.MouthHalf * .93f);
        return Color.Lerp(color, mouthLine, line * .9f);
    }

    // Its trim on the left, its cloth on the right from the hips upwards.
    static Color Suit(Vector2 at) => at.X < .5f ? Color.Hex("#FFF1F4") : Color.Lerp(Color.Hex("#8B5BDD"), Color.Hex("#F2619F"), Soft(at.Y, .10f, .72f));

    // ------------------------------------------------------------------ eyes

    const float IrisAngle = 26f, PupilAngle = 12f;

    static Color EyeBall(Vector2 at, Color rim, Color middle, Color light)
    {
        var to = (at - new Vector2(.5f)) * 2 * EyeNets.BallAngle;
        float far = to.Length(), turn = MathF.Atan2(to.Y, to.X);
        var white = Color.Lerp(Color.Hex("#FDFBFF"), Color.Hex("#C9BEDA"), Soft(to.Y, 6, 26) * .85f);
        white = Color.Lerp(white, Color.Hex("#F3CFCB"), Soft(far, 34, 52) * .7f);

        var share = far / IrisAngle;
        // Darker under the lid, light gathers at the bottom.
        var height = to.Y / IrisAngle;
        var iris = Color.Lerp(middle, light, Soft(-height, -.25f, .85f) * Soft(share, .30f, .62f));
        iris = Color.Lerp(iris, rim, Soft(height, .05f, .95f) * .85f);
        var rays = .5f + .5f * MathF.Sin(turn * 34 + 2 * MathF.Sin(turn * 7));
        iris = Color.Lerp(iris, light, .18f * rays * Soft(share, .42f, .60f) * Soft(share, .95f, .70f));
        iris = Color.Lerp(iris, rim, Soft(share, .80f, .97f) * .92f);
        iris = Color.Lerp(iris, Color.Lerp(rim, Color.Black, .62f), Soft(far, PupilAngle + 1.2f, PupilAngle - .6f));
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
        // The band along the lid, thickest outside its middle, ending in a small wing.
        float thick = 30 + kind % 3 * 7;
        using var band = new SKPathBuilder();
        band.MoveTo(0, 214 - kind % 2 * 14);
        band.CubicTo(46, 236 - thick, 120, 232 - thick, 220, 234 - thick);
        band.CubicTo(340, 236 - thick * .8f, 420, 236 - thick * .4f, 500, 256);
        band.LineTo(30, 256);
        band.CubicTo(22, 240, 10, 226, 0, 214 - kind % 2 * 14);
        band.Close();
        using var bandPath = band.Detach();
        canvas.DrawPath(bandPath, ink);

        var (blades, reach, longest) = lashes[kind];
        for (var i = 0; i < blades; i++)
        {
            // The outermost are the longest, and all sweep outwards.
            var t = (float)i / (blades - 1);
            float x = 40 + t * reach, length = longest * (1 - .42f * MathF.Pow(t, 1.3f)) * (kind is 1 or 6 && i % 2 == 1 ? .70f : 1), sweep = 28 + 12 * (1 - t), root = 228 - thick * .6f;
            using var blade = new SKPathBuilder();
            blade.MoveTo(x - 7, root + 6);
            blade.QuadTo(x - sweep * .15f - 3, root - length * .55f, x - sweep, root - length);
            blade.QuadTo(x - sweep * .10f + 6, root - length * .45f, x + 8, root + 6);
            blade.Close();
            using var path = blade.Detach();
            canvas.DrawPath(path, ink);
        }
    });

    // How many, over how much of the lid, how long.
    static readonly (int Blades, float Reach, float Longest)[] lashes =
        [(5, 215, 185), (9, 290, 185), (4, 150, 170), (7, 250, 175), (12, 390, 150), (6, 170, 185), (8, 230, 175), (7, 200, 160), (3, 80, 130), (14, 430, 160), (10, 320, 135), (8, 250, 190)];

    // From the inner end on the left to the outer one.
    static SKBitmap Brow(int kind) => Draw(256, 128, canvas =>
    {
        // A little darker than on its icon, so that it shows on every skin.
        using var ink = new SKPaint { Color = Face.BrowColour(kind).Darker(.08f), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, .9f) };
        canvas.Translate(126, 74);
        canvas.Scale(2.2f, 1.02f);
        canvas.DrawPath(Face.Brow(kind), ink);
    });
}

using System.Threading.Tasks;
using Engine;
using SkiaSharp;
using Studio.Brush;
using Studio.Kit;
using static Studio.Motion.Curves;

namespace Studio.People;

/// <summary>The pictures that the face wears, worked out pixel by pixel from the same curves as its net. Skin is white here:
/// the game multiplies it by her own colour.</summary>
static class FacePictures
{
    [Makes("people/face pictures")]
    static void Make(Output to)
    {
        to.Png("People/head", Paint(1024, 1024, at => Skin(at, grown: false)));
        to.Png("People/head_adult", Paint(1024, 1024, at => Skin(at, grown: true)));
        to.Png("People/head_plain", Paint(1024, 1024, at => Skin(at, grown: true, painted: false)));
        to.Png("People/suit", Paint(16, 256, Suit));
        for (var i = 0; i < Face.Irises.Length; i++)
        {
            // Brown ones glow amber: only paler, they would be grey.
            var bright = i is 4 or 5 ? Face.Irises[i].Mix(new(0xFFF2A24E), .55f) : Face.Irises[i].Lighter(.5f);
            Color rim = Of(Face.Irises[i].Darker(.75f)), middle = Of(Face.Irises[i].Darker(.10f)), light = Of(bright);
            to.Png($"texture/eye/eye_{i + 1:D3}", Paint(512, 512, at => EyeBall(at, rim, middle, light)));
        }
        for (var i = 0; i < 12; i++) to.Png($"texture/eyelash/eyelash_{i + 1:D3}", Lash(i));
        to.Png("People/lid_edge", LidEdge());
        for (var i = 0; i < Face.BrowCount; i++) to.Png($"texture/eyebrow/eyebrow_{i + 1:D3}", Brow(i));
    }

    /// <summary>The function gets texture coordinates, from the lower left corner.</summary>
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

    static float Spot(Vector2 at, float x, float y, float wide, float high) => MathF.Exp(-MathF.Pow((MathF.Abs(at.X) - x) / wide, 2) - MathF.Pow((at.Y - y) / high, 2));

    static readonly Color blush = Color.Hex("#FFB3A6"), lip = Color.Hex("#F0949C"), upperLip = Color.Hex("#E4808A"), lipLight = Color.Hex("#FFCFD0"), mouthLine = Color.Hex("#8E3E48"), fold = Color.Hex("#D8968A");

    static Color Skin(Vector2 at, bool grown, bool painted = true)
    {
        if (Vector2.Distance(at, HeadNet.Gums) < .03f) return Color.Hex("#8E3A44");
        if (Vector2.Distance(at, HeadNet.Teeth) < .03f) return Color.White;
        if (Vector2.Distance(at, HeadNet.Tongue) < .03f) return Color.Hex("#E8838A");
        if (at.X < .06f && at.Y is > .68f and < .77f) return Color.Lerp(Color.Hex("#FFE6DC"), Color.Hex("#F4B4A4"), Soft(at.Y, HeadNet.Ear.Y, HeadNet.Ear.Y + .05f));
        var face = FaceMap.Face(at);
        var color = Color.White;
        void Lay(Color on, float strength) => color = Color.Lerp(color, color * on, Math.Clamp(strength, 0, 1));

        Lay(blush, (grown ? .20f : .36f) * Spot(face, .42f, -.29f, .25f, .18f));
        Lay(blush, (grown ? .08f : .22f) * Spot(face, .44f, -.29f, .15f, .11f));
        // Its tip stays free of it and shines.
        Lay(blush, (grown ? .18f : .50f) * Spot(face, 0, -.185f, .085f, .060f) * (1 - Spot(face, 0, -.166f, .021f, .017f)));
        Lay(blush, .24f * Spot(face, 0, -.68f, .16f, .08f));
        // Warm shade under the hair, under the nose and below the lower lip.
        Lay(Color.Hex("#E9B9A6"), .55f * Soft(face.Length(), .53f, .80f) * Soft(face.Y, -.25f, .2f));
        Lay(Color.Hex("#E5A294"), .55f * Spot(face, 0, -.250f, .050f, .016f));
        Lay(Color.Hex("#B8685F"), .75f * Spot(face, .029f, -.236f, .013f, .0075f));
        Lay(Color.Hex("#EDB4A4"), .40f * Spot(face, 0, -.528f, .070f, .018f));

        if (grown)
        {
            // A line from nose to mouth, hardly there, and a touch of lipstick and shadow.
            var x = MathF.Abs(face.X);
            var crease = .105f + (-.24f - face.Y) * .48f;
            Lay(Color.Hex("#E3A795"), .10f * MathF.Exp(-MathF.Pow((x - crease) / .013f, 2)) * Soft(face.Y, -.250f, -.290f) * Soft(face.Y, -.390f, -.310f));
        }

        // The lid's fold, and a breath of colour between it and the lashes.
        foreach (var side in (int[])[-1, 1])
        {
            var to = face - HeadShape.Eye with { X = HeadShape.Eye.X * side };
            var angle = MathF.Atan2(to.Y / .165f, side * to.X / .206f);
            var lid = (FaceForm.Plain.Lid(side, angle) - HeadShape.Eye with { X = HeadShape.Eye.X * side }).Length();
            var off = to.Length() - lid;
            var above = Soft(MathF.Sin(angle), .12f, .55f);
            // Thinner towards the nose, or she looks tired.
            Lay(fold, .46f * above * Soft(MathF.Cos(angle), -.75f, .15f) * MathF.Exp(-MathF.Pow((off - .043f) / .0110f, 2)));
            Lay(Color.Hex(grown && painted ? "#D9A7B0" : "#F6C3B8"), (grown && painted ? .9f : .55f) * above * Soft(off, .048f, .0f));
            Lay(Color.Hex("#C98A80"), .55f * MathF.Exp(-MathF.Pow(off / .009f, 2)) * (1 - above));
        }

        var lips = FaceForm.Lips(face);
        if (lips > 0)
        {
            var off = face.Y - FaceForm.MouthLine(face.X);
            var own = !painted ? Color.Hex("#E2AA9C") : grown ? Color.Hex("#DC7A80") : Color.Lerp(lip, upperLip, Soft(off, -.001f, .003f));
            color = Color.Lerp(color, Color.Lerp(own, lipLight, off < 0 && painted ? .8f * Spot(face, .020f, -.470f, .040f, .009f) : 0), Soft(lips, .0f, .35f) * Soft(MathF.Abs(face.X), FaceForm.MouthHalf * 1.02f, FaceForm.MouthHalf * .70f));
        }
        var line = MathF.Exp(-MathF.Pow((face.Y - FaceForm.MouthLine(face.X)) / float.Lerp(.0058f, .0036f, MathF.Abs(face.X) / FaceForm.MouthHalf), 2)) * Soft(MathF.Abs(face.X), FaceForm.MouthHalf * 1.06f, FaceForm.MouthHalf * .93f);
        return Color.Lerp(color, mouthLine, line * .9f);
    }

    // Its trim on the left, its cloth on the right from the hips upwards.
    static Color Suit(Vector2 at) => at.X < .5f ? Color.Hex("#FFF1F4") : Color.Lerp(Color.Hex("#8B5BDD"), Color.Hex("#F2619F"), Soft(at.Y, .10f, .72f));

    // ------------------------------------------------------------------ eyes

    const float IrisAngle = 27f, PupilAngle = 12f;

    static Color EyeBall(Vector2 at, Color rim, Color middle, Color light)
    {
        var to = (at - new Vector2(.5f)) * 2 * EyeNets.BallAngle;
        float far = to.Length(), turn = MathF.Atan2(to.Y, to.X);
        // A breath of shadow under the lid and round the iris. More of it, and eyes narrowed by a smile are grey.
        var white = Color.Lerp(Color.Hex("#FFFEFF"), Color.Hex("#D8D2E8"), Soft(to.Y, 8, 30) * .70f);
        white = Color.Lerp(white, Color.Hex("#DCD5EA"), Soft(far, IrisAngle + 6, IrisAngle) * .35f);
        white = Color.Lerp(white, Color.Hex("#F3CFCB"), Soft(far, 38, 56) * .6f);

        // The upper third lies in the lid's shadow, light gathers at the bottom.
        float share = far / IrisAngle, height = to.Y / IrisAngle;
        var iris = Color.Lerp(middle, light, Soft(-height, -.15f, .55f) * .75f);
        var rays = .5f + .5f * MathF.Sin(turn * 38 + 2 * MathF.Sin(turn * 7));
        iris = Color.Lerp(iris, light, .22f * rays * Soft(share, .42f, .60f) * Soft(share, .95f, .70f));
        iris = Color.Lerp(iris, Color.Lerp(light, Color.White, .45f), .85f * Soft(-height / MathF.Max(share, .01f), .45f, .95f) * Soft(share, .50f, .64f) * Soft(share, .93f, .80f));
        iris = Color.Lerp(iris, Color.Lerp(rim, Color.Black, .33f), Soft(height, .10f, .62f) * .85f);
        iris = Color.Lerp(iris, rim, Soft(share, .86f, .99f) * .90f);
        iris = Color.Lerp(iris, Color.Lerp(rim, Color.Black, .70f), Soft(far, PupilAngle + 1.8f, PupilAngle - 1.2f));
        var color = Color.Lerp(white, iris, Soft(far, IrisAngle + .8f, IrisAngle - .8f));

        // The window, and what it throws back.
        void Light(float x, float y, float wide, float high, float strength) =>
            color = Color.Lerp(color, Color.White, strength * Soft(new Vector2((to.X - x) / wide, (to.Y - y) / high).Length(), 1.10f, .90f));
        Light(-8.6f, 9.6f, 6, 6.6f, 1);
        Light(9, -9.8f, 3, 3, .95f);
        Light(-14.2f, .4f, 1.7f, 1.7f, .9f);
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
        // Tips at the top, the lid below.
        var inks = LashTips[kind].Split(' ').Select(SKColor.Parse).Reverse().ToArray();
        using var shade = Effects.Gradient(new(0, 40), new(0, 235), inks.Length == 1 ? [inks[0], inks[0]] : inks);
        using var ink = new SKPaint { Shader = shade, IsAntialias = true };
        // The band along the lid, thickest outside its middle, ending in a small wing.
        float thick = kind is 0 or 7 ? 44 : 34 + kind % 3 * 3;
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
        float root = 228 - thick * .6f, half = kind == 0 ? 12 : kind == 7 ? 9 : 14;
        for (var i = 0; i < blades; i++)
        {
            // The outermost are the longest, and all sweep outwards.
            var t = (float)i / (blades - 1);
            float x = 40 + t * reach, length = longest * (1 - .42f * MathF.Pow(t, 1.3f)) * (kind is 1 or 6 && i % 2 == 1 ? .70f : 1), sweep = 28 + 12 * (1 - t);
            using var blade = new SKPathBuilder();
            blade.MoveTo(x - half, root + 6);
            blade.QuadTo(x - sweep * .15f - 3, root - length * .55f, x - sweep, root - length);
            blade.QuadTo(x - sweep * .10f + 6, root - length * .45f, x + half, root + 6);
            blade.Close();
            using var path = blade.Detach();
            canvas.DrawPath(path, ink);
        }
    });

    /// <summary>Without lashes: one thin bow.</summary>
    static SKBitmap LidEdge() => Draw(512, 256, canvas =>
    {
        using var ink = new SKPaint { Color = SKColor.Parse(LashTips[0]), IsAntialias = true };
        canvas.DrawPath(Shape.Path("M10 256 C60 194 150 198 240 201 C350 207 430 228 500 256 Z"), ink);
    });

    // How many, over how much of the lid, how long.
    static readonly (int Blades, float Reach, float Longest)[] lashes =
        [(5, 190, 195), (8, 300, 190), (6, 230, 180), (7, 250, 185), (9, 350, 170), (6, 220, 195), (8, 290, 180), (13, 400, 175), (8, 310, 190), (7, 270, 190), (9, 340, 175), (8, 280, 195)];

    /// <summary>From the lid to the tip. Thin dark ones would all look black: what has a colour is broad and bright from its root on.</summary>
    public static readonly string[] LashTips =
    [
        "#2B1512", "#8A4FF0 #F08CFF", "#2F7CF5 #8CE0FF", "#D02860 #FF7FAE", "#0FA896 #7CF0C8", "#E8901C #FFE070",
        "#F0408C #FFC0E4", "#1B1420", "#E8409C #FF8A4C #FFD23C #5CC86A #4C9CF0 #9B6CF3", "#3B5CE8 #5C8CF5 #FFD84C", "#9CB8F0 #FFFFFF", "#F0603C #FFB84C",
    ];

    // From the inner end on the left to the outer one.
    static SKBitmap Brow(int kind) => Draw(256, 128, canvas =>
    {
        // Darker than on its icon, light ones most, so that it shows on every skin.
        var color = Face.BrowColour(kind).Darker(kind % 2 == 0 ? .08f : .24f);
        // The first hairs stand thinly.
        using var growing = SKShader.CreateLinearGradient(new(-50, 0), new(-14, 0), [color.WithAlpha(120), color], SKShaderTileMode.Clamp);
        using var ink = new SKPaint { Shader = growing, IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, .9f) };
        canvas.Translate(126, 74);
        canvas.Scale(2.2f, 1.02f);
        canvas.DrawPath(Face.Brow(kind), ink);
    });
}

using Engine;
using SkiaSharp;
using Studio.Brush;
using Studio.People;
using static Studio.Motion.Curves;

namespace Studio.Spa;

/// <summary>What lies on her face when she comes into the spa, and what is rubbed on it there. A day outside, not an illness: jam, mud,
/// a puppy's paw, pollen. The colours are those that can be seen on every skin. All of it is worked out for a place on the face's plane and
/// bent into the head's picture.</summary>
static class SpaFace
{
    [Makes("spa/face")]
    static void Make(Output to)
    {
        foreach (var (name, paint) in (ReadOnlySpan<(string, PaintSheet.Paint)>)
                 [
                     // What each treatment takes away.
                     ("cleanser_002",  AsSeen(Day)), ("mask_004", Dull), ("noseStrip_001", OnHerNose), ("steam_001", Flush), ("pouch_001", Bags), ("concealer", OnHerCheeks),
                     // What is laid on.
                     ("foam", Foam), ("cream", Cream), ("rosy", Rosy),
                 ])
        {
            using var sheet = PaintSheet.Bend(paint, eyes: false);
            to.Png($"Spa/{name}", sheet);
        }
        using var red = FacePictures.Paint(48, 48, at => Spot(at, .5f, Color.Hex("#F58A90"), Color.Hex("#F07C86"), .60f));
        using var head = FacePictures.Paint(48, 48, at => Spot(at - new Vector2(-.07f, .08f), .13f, Color.Hex("#FFD9D2"), Color.Hex("#FFF1EA"), .8f));
        to.Png("Spa/pimple_001", red);
        to.Png("Spa/pimple_002", head);
    }

    static float Bell(Vector2 at, float x, float y, float wide, float high) => MathF.Exp(-MathF.Pow((at.X - x) / wide, 2) - MathF.Pow((at.Y - y) / high, 2));

    /// <summary>The same on both sides of the face.</summary>
    static float Both(Vector2 at, float x, float y, float wide, float high) => Bell(at with { X = MathF.Abs(at.X) }, x, y, wide, high);

    static float Chance(int x, int y, int kind)
    {
        var chance = (uint)(x * 73856093 ^ y * 19349663 ^ kind * 83492791) * 2654435761u;
        chance ^= chance >> 15;
        chance *= 2246822519u;
        return (chance >> 8 & 0xFFFF) / 65536f;
    }

    /// <summary>Waves that never repeat within a face.</summary>
    static float Wander(Vector2 at, float size) =>
        (MathF.Sin(at.X / size + 2 * MathF.Sin(at.Y / size * .7f)) + MathF.Sin(at.Y / size * 1.3f + 1.7f * MathF.Sin(at.X / size * .6f + 2))) / 2;

    // ------------------------------------------------------------------ what a day leaves

    /// <summary>Drawn as she is seen from before, in hundredths of the plane, y down.</summary>
    static PaintSheet.Paint AsSeen(Action<SKCanvas> draw)
    {
        const int wide = 200, high = 160, top = 70, fine = 8;
        using var picture = new SKBitmap(new SKImageInfo(wide * fine, high * fine, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(picture))
        {
            canvas.Clear();
            canvas.Scale(fine);
            canvas.Translate(wide / 2, top);
            draw(canvas);
        }
        var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan()).ToArray();
        return face =>
        {
            // Her right is at the left.
            int x = (int)((wide / 2 - face.X * 100) * fine), y = (int)((top - face.Y * 100) * fine);
            if (x < 0 || y < 0 || x >= wide * fine || y >= high * fine) return Color.Clear;
            var color = Color.Unpack(pixels[y * wide * fine + x]);
            return color.A < .004f ? Color.Clear : new(color.R / color.A, color.G / color.A, color.B / color.A, color.A);
        };
    }

    /// <summary>Mud dries light at its edge: on brown skin one sees only that.</summary>
    static readonly (SKColor Middle, SKColor Edge) jam = (new(0xFFE8557A), new(0xFFB5425F)), mud = (new(0xFFB4957A), new(0xFFE6D2B4)), paw = (new(0xFFA5846C), new(0xFFE0C8A8));

    static void Day(SKCanvas canvas)
    {
        // Strawberry jam on her cheek, with its seeds.
        var smear = Shape.Path("M-27 39 C-31 34 -40 35 -45 30 C-51 25 -54 31 -50 35 C-53 38 -47 43 -42 42 C-40 47 -33 48 -29 45 C-26 43 -25 41 -27 39 Z").Grow(1.2f);
        Blot(canvas, smear, jam, .62f);
        foreach (var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)[(-22, 49, 1.9f), (-37, 51, 1.5f), (14, 56, 2f)]) Blot(canvas, Shape.Circle(x, y, radius), jam, .6f);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-46, 33), (-40, 38), (-35, 41), (-30, 42), (-43, 36.5f)]) canvas.Fill(Shape.Oval(x, y, .6f, .95f).Turn(30, x, y), jam.Middle.Darker(.45f).Fade(.75f), .1f);

        // A puppy has said good-day.
        canvas.Save();
        canvas.Translate(45, 27);
        canvas.RotateDegrees(16);
        Blot(canvas, Shape.Path("M0 -2 C6 -2 10 4 9 8 C8 12 3 10 0 10 C-3 10 -8 12 -9 8 C-10 4 -6 -2 0 -2 Z").Grow(.8f), paw, .74f);
        foreach (var (x, y, turn) in (ReadOnlySpan<(float, float, float)>)[(-10.5f, -3, -24), (-4, -8.5f, -8), (4, -8.5f, 8), (10.5f, -3, 24)])
            Blot(canvas, Shape.Oval(x, y, 2.8f, 3.7f).Turn(turn, x, y), paw, .74f);
        canvas.Restore();

        // Mud, as from a puddle.
        Blot(canvas, Shape.Path("M-30 -47 C-22 -53 -12 -50 -11 -44 C-10 -39 -17 -38 -21 -39 C-27 -37 -35 -41 -30 -47 Z").Grow(1), mud, .68f);
        foreach (var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)[(-6, -50, 1.7f), (-37, -40, 1.9f), (-40, 18, 2.2f), (-46, 24, 1.5f), (20, -46, 2.4f), (26, -42, 1.4f), (29, -50, 1.8f), (4, 62, 2), (57, 6, 1.6f)])
            Blot(canvas, Shape.Circle(x, y, radius), mud, .68f);
    }

    /// <summary>Thin in the middle, thicker at its edge, as what has dried.</summary>
    static void Blot(SKCanvas canvas, SKPath shape, (SKColor Middle, SKColor Edge) color, float cover)
    {
        canvas.Fill(shape, color.Middle.Fade(cover), .35f);
        canvas.Inside(shape, () => canvas.Line(shape, color.Edge.Fade(cover * .6f), 1.2f, .5f));
    }

    /// <summary>Grey with dust, dry here and there.</summary>
    static Color Dull(Vector2 face)
    {
        var on = Soft(Oval(face), 1.02f, .80f);
        var flakes = Soft(Wander(face, .035f) + .5f * Wander(face + new Vector2(3), .017f), .55f, .95f);
        return Color.Hex("#CDBB9C").WithAlpha(on * (.13f + .09f * flakes));
    }

    /// <summary>Yellow dust, so thick: she has smelled at flowers. Single grains lie round a soft heap.</summary>
    static Color Pollen(Vector2 face, float thick)
    {
        const float cell = .019f;
        int x = (int)MathF.Floor(face.X / cell), y = (int)MathF.Floor(face.Y / cell);
        var at = new Vector2(x + .3f + .4f * Chance(x, y, 1), y + .3f + .4f * Chance(x, y, 2)) * cell;
        var grain = Chance(x, y, 3) < 1.4f * thick ? Soft(Vector2.Distance(face, at), .0085f, .0045f) : 0;
        return Color.Lerp(Color.Hex("#FFD83E"), Color.Hex(Chance(x, y, 4) < .5f ? "#FAB51C" : "#FFEE80"), grain).WithAlpha(MathF.Max(.95f * grain, .72f * Soft(thick, .10f, .75f)));
    }

    static Color OnHerNose(Vector2 face) => Pollen(face, Bell(face, 0, -.180f, .085f, .060f));

    // The places that the powder puff looks for.
    static readonly Vector2[] spots = [FaceMap.Face(new(.3425685f, .3210215f)), FaceMap.Face(new(.4691529f, .3506197f)), FaceMap.Face(new(.6687119f, .3404155f)), FaceMap.Face(new(.7533531f, .3210792f))];

    static Color OnHerCheeks(Vector2 face) => Pollen(face, spots.Max(spot => Bell(face, spot.X, spot.Y, .050f, .040f)));

    static Color Flush(Vector2 face) => Color.Hex("#E2504E").WithAlpha(
        MathF.Min(.26f, .26f * Both(face, .40f, -.26f, .20f, .13f) + .22f * Bell(face, 0, -.19f, .10f, .08f) + .12f * Bell(face, 0, .40f, .34f, .12f)));

    /// <summary>Under the eyes, following the lower lid.</summary>
    static Color Bags(Vector2 face)
    {
        var to = new Vector2(MathF.Abs(face.X) - HeadShape.Eye.X, face.Y - HeadShape.Eye.Y) / new Vector2(.225f, .172f);
        var off = to.Length();
        var below = Soft(-to.Y / MathF.Max(off, .01f), .25f, .75f);
        var bag = below * Soft(off, .86f, 1.0f) * Soft(off, 1.50f, 1.12f);
        var fold = below * MathF.Exp(-MathF.Pow((off - 1.40f) / .05f, 2));
        return Color.Hex("#7C50AC").WithAlpha(MathF.Min(.32f, .24f * bag + .10f * fold));
    }

    // ------------------------------------------------------------------ what is laid on

    /// <summary>1 at the face's edge.</summary>
    static float Oval(Vector2 face) => (face - new Vector2(0, -.08f)).Length() / float.Lerp(.70f, .74f + .08f * MathF.Abs(face.X), Soft(face.Y, -.30f, .14f));

    /// <summary>Eyes, lips and nostrils stay free: below 0 within them, then the way from there. A rim of bare skin round them would make
    /// them look larger than they are, the more so the darker she is.</summary>
    static float Free(Vector2 face)
    {
        var toEye = new Vector2(MathF.Abs(face.X), face.Y) - HeadShape.Eye;
        var lid = FaceForm.Plain.Lid(1, MathF.Atan2(toEye.Y / .165f, toEye.X / .206f)) - HeadShape.Eye;
        var eye = toEye.Length() - lid.Length();
        // Lips have their colour up to a little before their edge.
        var fromLine = face.Y - FaceForm.MouthLine(face.X);
        var mouth = MathF.Max(MathF.Abs(fromLine) - .85f * FaceForm.LipThick(face.X, fromLine > 0), MathF.Abs(face.X) - FaceForm.MouthHalf);
        var nose = (new Vector2((MathF.Abs(face.X) - .029f) / .016f, (face.Y + .238f) / .009f).Length() - 1) * .012f;
        return MathF.Min(eye, MathF.Min(mouth, nose));
    }

    /// <summary>Where a place between lid and brow lies when the eye is nearly shut, as it is while something is laid on her: drawn for an open
    /// eye, bubbles would be pulled out into bars.</summary>
    static Vector2 OnShutLid(Vector2 face)
    {
        const float brow = .257f, nearly = .75f;
        var to = new Vector2(MathF.Abs(face.X), face.Y) - HeadShape.Eye;
        if (to.Y is < 0 or > brow) return face;
        var arch = MathF.Pow(MathF.Max(1 - MathF.Pow(to.X / .206f, 2), 0), .43f);
        var stretch = (brow + .104f * arch) / (brow - .164f * arch);
        return face with { Y = face.Y - nearly * (brow - to.Y) * (stretch - 1) };
    }

    // As she is seen: light from the upper left.
    static readonly Vector3 light = Vector3.Normalize(new(.5f, .62f, .60f));

    /// <summary>Half balls on three grids, the highest counts.</summary>
    static Color Foam(Vector2 face)
    {
        float height = -1, shade = 0, edge = 0;
        var lying = OnShutLid(face);
        foreach (var (cell, lift, kind) in ((float, float, int)[])[(.125f, 0, 1), (.075f, .012f, 2), (.040f, .014f, 3)])
        {
            var at = lying / cell + new Vector2(kind * .37f);
            int x = (int)MathF.Floor(at.X), y = (int)MathF.Floor(at.Y);
            for (var i = -1; i <= 1; i++)
                for (var j = -1; j <= 1; j++)
                {
                    if (Chance(x + i, y + j, kind) > (kind == 1 ? .95f : .55f)) continue;
                    var middle = new Vector2(x + i + .15f + .7f * Chance(x + i, y + j, kind + 10), y + j + .15f + .7f * Chance(x + i, y + j, kind + 20));
                    var radius = .62f + .22f * Chance(x + i, y + j, kind + 30);
                    var off = (at - middle) / radius;
                    var far = off.LengthSquared();
                    if (far >= 1) continue;
                    var up = MathF.Sqrt(1 - far);
                    if (up * radius * cell + lift <= height) continue;
                    (height, shade, edge) = (up * radius * cell + lift, Vector3.Dot(new(off, up), light), far);
                }
        }
        if (height < 0) (shade, edge) = (.1f, 1);
        // Its rim is bubbles too.
        var outside = Soft(Oval(face) + .04f * Wander(face, .05f), 1.0f, .97f) * Soft(Free(face) + .003f * Wander(face, .03f), -.004f, .006f);
        var color = Color.Lerp(Color.Hex("#A9CDF0"), Color.White, Soft(shade, -.15f, .72f));
        color = Color.Lerp(color, Color.Hex(edge > .5f ? "#C9B8F4" : "#FFD9EA"), .16f * Soft(edge, .35f, .8f));
        if (shade > .965f) color = Color.White;
        return color.WithAlpha(outside);
    }

    /// <summary>Spread with a brush: furrows run round the face.</summary>
    static Color Cream(Vector2 face)
    {
        float Height(Vector2 at)
        {
            var far = (at - new Vector2(0, -.12f)).Length() + .012f * Wander(at, .11f);
            var rim = MathF.Min(1 - Oval(at) - .02f * Wander(at, .07f), Free(at) * 4);
            return .0036f * MathF.Cos(far * MathF.Tau / .050f) + .030f * MathF.Sqrt(Math.Clamp(rim / .05f, 0, 1));
        }
        const float near = .004f;
        var here = Height(face);
        var slope = new Vector2(Height(face + new Vector2(near, 0)) - here, Height(face + new Vector2(0, near)) - here) / near;
        var normal = Vector3.Normalize(new(-slope, 1));
        var shade = Vector3.Dot(normal, light);
        var color = Color.Lerp(Color.Hex("#57C3A2"), Color.Hex("#C9F8E0"), Soft(shade, .15f, .92f));
        color = Color.Lerp(color, Color.White, .8f * Soft(shade, .955f, .995f));
        var there = Soft(1 - Oval(face) - .02f * Wander(face, .07f), 0, .008f) * Soft(Free(face), -.002f, .004f);
        return color.WithAlpha(there * .97f);
    }

    /// <summary>Fresh from a bath.</summary>
    static Color Rosy(Vector2 face)
    {
        var blush = Color.Hex("#F5406A").WithAlpha(.26f * Both(face, .42f, -.28f, .19f, .135f) + .09f * Bell(face, 0, -.175f, .055f, .045f));
        return PaintSheet.Glitter(blush, face, .10f * Soft(blush.A, .15f, .3f));
    }

    static Color Spot(Vector2 at, float size, Color outside, Color inside, float cover)
    {
        var far = Vector2.Distance(at, new(.5f)) / size;
        return Color.Lerp(inside, outside, Soft(far, .1f, .7f)).WithAlpha(cover * Soft(far, 1, .60f));
    }
}

using SkiaSharp;
using Studio.Shapes;
using static Studio.Motion.Curves;
using static Studio.Shapes.Solids;

namespace Studio.People;

/// <summary>Her hand as it is seen from nearby. Sleeves and gloves are cut from the plainer one of the Figure, in which it lies.</summary>
static class BareHand
{
    public const string Lines = "People/hand";

    // At the root, at both joints, and at the tip; thumb first.
    static readonly float[][] thick = [[.0082f, .0074f, .0071f, .0060f], .. ((float[])[.97f, 1, .96f, .85f]).Select(size => (float[])[.0069f * size, .0065f * size, .0060f * size, .0052f * size])];

    static readonly Vector3[][] joints = [.. Enumerable.Range(0, 5).Select(finger => (Vector3[])
        [Joint(finger, ""), Joint(finger, "1"), Joint(finger, "2"), Figure.Finger(finger).Tip])];

    static Vector3 Joint(int finger, string joint) => Skeleton.Place($"Bip001 R Finger{finger}{joint}");

    // ------------------------------------------------------------------ its form

    /// <summary>How far a place lies outside her hand. At the wrist it stays as it is, for there the arm goes on.</summary>
    public static float Skin(Vector3 at)
    {
        at.X = MathF.Abs(at.X);
        var share = Soft(at.X, .462f, .482f);
        return share <= 0 ? Figure.Body(at) : share >= 1 ? Whole(at) : float.Lerp(Figure.Body(at), Whole(at), share);
    }

    static float Whole(Vector3 at)
    {
        float palm = float.MaxValue, fingers = float.MaxValue;
        for (var f = 1; f < 5; f++)
        {
            var root = joints[f][0];
            palm = Join(palm, Rod(at, new(.464f, 1.0178f, root.Z * .42f), root + new Vector3(-.003f, .0008f, 0), .0092f, .0071f), .008f);
            fingers = Join(fingers, Finger(at, f), .0010f);
        }
        // The ball of the thumb, that of the little finger, and the cushions before the fingers leave a hollow between them.
        palm = Join(palm, Egg(at, new(.4860f, 1.0098f, .0125f), new(.0190f, .0090f, .0105f)), .006f);
        palm = Join(palm, Egg(at, new(.4870f, 1.0105f, -.0135f), new(.0215f, .0082f, .0078f)), .006f);
        palm = Join(palm, Rod(at, new(.5160f, 1.0115f, .0150f), new(.5130f, 1.0115f, -.0130f), .0060f, .0058f), .006f);
        return Join(Join(palm, fingers, .004f), Finger(at, 0), .006f);
    }

    /// <summary>Lays the body's own net on it, but for the border to the arm.</summary>
    public static Net Form(Net net, HashSet<int> border)
    {
        Vector3[] before = [.. net.Places];
        net.Relax(6, i => border.Contains(i) ? 0 : .3f, Skin).Onto(Skin);
        foreach (var i in border) net.Places[i] = before[i];
        net.Uv = [.. net.Places.Select(At)];
        return net;
    }

    public static float Openness(Vector3 at, Vector3 normal) => .30f + .70f * Solids.Openness(Skin, at, normal);

    /// <summary>Where a finger leads to, the middle of its round end, and how thick it is there.</summary>
    public static (Vector3 Along, Vector3 Tip, float Thick) End(int finger) => (Vector3.Normalize(joints[finger][3] - joints[finger][2]), joints[finger][3], thick[finger][3]);

    /// <summary>Three bones, each with a soft cushion on its inner side.</summary>
    static float Finger(Vector3 at, int finger)
    {
        var whole = float.MaxValue;
        for (var bone = 0; bone < 3; bone++)
        {
            Vector3 from = joints[finger][bone], to = joints[finger][bone + 1];
            float root = thick[finger][bone], tip = thick[finger][bone + 1];
            whole = Join(whole, Rod(at, from, to, root, tip), .0010f);
            if (finger > 0 || bone > 0) whole = Join(whole, Rod(at, Vector3.Lerp(from, to, .38f) - Vector3.UnitY * .0013f, Vector3.Lerp(from, to, .70f) - Vector3.UnitY * .0013f, root * .92f, tip * .92f), .0012f);
        }
        return whole;
    }

    // ------------------------------------------------------------------ its picture: seen from above, with a nail where no finger lies

    const float Seen = .140f;
    static readonly Vector2 corner = new(.456f, -.050f), nail = new(.572f, .064f);
    const float NailSize = .020f;

    static Vector2 OnPicture(Vector2 place) => (place - corner) / Seen;

    static Vector2 At(Vector3 at) => OnPicture(new(MathF.Abs(at.X), at.Z));

    /// <summary>Across a nail and along it, from -1 to 1.</summary>
    public static Vector2 OfNail(float across, float along) => OnPicture(nail + new Vector2(across, along) * NailSize);

    [Makes("people/hand")]
    static void Paint(Output to)
    {
        var picture = HandLines.Paint(1024, point => corner + point * Seen, [.. Enumerable.Range(0, 5).SelectMany(f => Enumerable.Range(1, 2).Select(joint =>
        {
            var (at, along) = (joints[f][joint], joints[f][2] - joints[f][1]);
            return new HandLines.Joint(new(at.X, at.Z), Vector2.Normalize(new(along.X, along.Z)), thick[f][joint], joint == 2 || f == 0);
        }))]);
        using var canvas = new SKCanvas(picture);
        const float pixel = 1024 / Seen;
        var middle = OnPicture(nail) * 1024;
        canvas.Translate(middle.X, 1024 - middle.Y);
        canvas.Scale(NailSize * pixel);
        void Fill(SKPath path, uint colour, float soft = 0)
        {
            using var paint = new SKPaint { Color = new(colour), IsAntialias = true, MaskFilter = soft > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, soft) : null };
            canvas.DrawPath(path, paint);
        }
        // Its lower end lies in a fold; beyond the bed it is white.
        Fill(Brush.Shape.Box(-1.3f, -1.3f, 2.6f, 2.6f), 0xFFF0C4BA);
        Fill(Brush.Shape.Box(-.92f, -1.3f, 1.84f, 2.18f, .8f), 0xFFFFDCDA, .05f);
        Fill(Brush.Shape.Oval(0, .86f, .52f, .30f), 0xC0FFECEA, .07f);
        Fill(Brush.Shape.Box(-.92f, -1.3f, 1.84f, .62f, .2f), 0xFFFFFBFA, .04f);
        to.Png(Lines, picture);
    }
}

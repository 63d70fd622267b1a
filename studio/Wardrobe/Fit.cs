using Studio.People;
using Studio.Shapes;

namespace Studio.Wardrobe;

/// <summary>How loosely cloth lies on her: the body a little larger, joined with wider tubes.</summary>
static class Fit
{
    /// <summary>How high it is where her legs begin.</summary>
    public const float Crotch = .622f;

    static readonly Lazy<Solid> half = new(() => ((Solid)WithToes).Sampled(new(-.01f, -.03f, -.14f), new(.60f, 1.13f, .14f), .0025f));

    static float WithToes(Vector3 at)
    {
        var body = Figure.Body(at);
        if (at.Y < .05f && at.Z > .03f)
            for (var toe = 0; toe < 5; toe++) body = Solids.Join(body, Figure.Toe(toe, at), .004f);
        return body;
    }

    /// <summary>How far a place lies outside her skin, feet included; read from samples.</summary>
    public static float Skin(Vector3 at) => half.Value(at with { X = MathF.Abs(at.X) });

    public static Solid Tight(float off = .0022f) => at => Skin(at) - off;

    /// <summary>Widths and depths of the body of a shirt by height, and how wide its sleeves are by their distance from the middle.</summary>
    public static Solid Shirt(float off, Profile? torso = null, Profile? sleeves = null, Solid? folds = null) => at =>
    {
        var fold = folds?.Invoke(at) ?? 0;
        at.X = MathF.Abs(at.X);
        var cloth = Skin(at) - off;
        if (torso != null && at.Y is > .55f and < 1.06f)
        {
            float wide = torso[at.Y], deep = torso[at.Y, 2];
            var round = MathF.Pow(MathF.Pow(at.X / wide, 2.3f) + MathF.Pow(MathF.Abs(at.Z + .002f) / deep, 2.3f), 1 / 2.3f);
            // Lower down a web would hang between her legs.
            if (round > .05f) cloth = Solids.Join(cloth, Solids.Meet(new Vector2(at.X, at.Z + .002f).Length() * (1 - 1 / round), .676f - at.Y, .012f), .014f);
        }
        if (sleeves != null && at.X > .035f && at.Y > .9f)
            cloth = Solids.Join(cloth, new Vector2(at.Y - 1.0175f, at.Z).Length() - sleeves[at.X], .014f);
        return cloth - fold;
    };

    /// <summary>How wide trouser legs are by height.</summary>
    public static Solid Trousers(float off, Profile legs, Solid? folds = null) => at =>
    {
        at.X = MathF.Abs(at.X);
        var cloth = Skin(at) - off;
        if (at.Y < .70f)
        {
            // Wide legs hang further apart, so that they never touch.
            var r = legs[at.Y];
            var middle = MathF.Max(.050f, r + .0012f);
            cloth = Solids.Join(cloth, Solids.Meet(new Vector2(at.X - middle, at.Z + .003f).Length() - r, at.Y - .675f, .03f), .012f);
        }
        return folds == null ? cloth : cloth - folds(at);
    };

    /// <summary>How a shirt hangs: rays from the armpits, a soft roll at the waist, flutes above the hem; long sleeves lie in folds
    /// at the elbow and above the wrist. None on the shoulders.</summary>
    public static Solid Hanging(float hem, float sleeve = 0) => at =>
    {
        if (at.Y > .93f && MathF.Abs(at.X) > .11f) return OnSleeves(at, sleeve);
        if (at.Y is > 1.02f or < .60f || MathF.Abs(at.X) > .11f) return 0;
        var side = MathF.Atan2(at.X, at.Z);
        var armpit = new Vector2(MathF.Abs(at.X) - .090f, at.Y - .990f);
        var rays = .0019f * MathF.Cos(MathF.Atan2(armpit.Y, -MathF.Abs(armpit.X)) * 5 + side * .4f) * MathF.Exp(-armpit.LengthSquared() / .0026f) * Motion.Curves.Ease((armpit.Length() - .008f) / .030f);
        var flutes = .0018f * MathF.Cos(side * 6 + 1.1f + 7 * at.Y) * Motion.Curves.Ease((hem + .085f - at.Y) / .075f);
        var roll = .0011f * MathF.Cos((at.Y - .815f + .010f * MathF.Sin(side * 2 + .7f)) * MathF.Tau / .033f) * MathF.Exp(-MathF.Pow((at.Y - .815f) / .038f, 2));
        return (rays + flutes + roll) * Motion.Curves.Ease((1.015f - at.Y) / .035f) * (at.Y > .93f ? Motion.Curves.Ease((.105f - MathF.Abs(at.X)) / .020f) : 1);
    };

    static float OnSleeves(Vector3 at, float to)
    {
        if (to < .40f) return 0;
        var (far, round) = (MathF.Abs(at.X), MathF.Atan2(at.Z, at.Y - 1.0175f));
        var elbow = .0020f * Crumpled(far + .009f * MathF.Sin(round + .6f), round, .031f) * MathF.Exp(-MathF.Pow((far - .284f) / .042f, 2));
        var wrist = .0019f * Crumpled(far + .006f * MathF.Sin(round * 2 - .5f), round, .023f) * MathF.Exp(-MathF.Pow((far - to + .062f) / .026f, 2));
        return elbow + wrist;
    }

    /// <summary>Round tops and sharp valleys across a limb; two slants that run into each other.</summary>
    static float Crumpled(float along, float round, float apart) =>
        MathF.Max(MathF.Abs(MathF.Sin((along / apart + round * .11f) * MathF.PI)), .9f * MathF.Abs(MathF.Sin((along / apart * .82f - round * .16f + .45f) * MathF.PI))) - .75f;

    /// <summary>Trousers are a little too long, lie in folds at the knees and are drawn together between the legs.</summary>
    public static readonly Solid Slack = at =>
    {
        if (at.Y > .70f) return 0;
        var (side, round) = (MathF.Abs(at.X), MathF.Atan2(MathF.Abs(at.X) - .050f, at.Z));
        var ankle = .0017f * Crumpled(at.Y + .006f * MathF.Sin(round + .8f), round, .024f) * MathF.Exp(-MathF.Pow((at.Y - .112f) / .036f, 2));
        var knee = .0018f * Crumpled(at.Y + .010f * MathF.Sin(round - .4f), round, .032f) * MathF.Exp(-MathF.Pow((at.Y - .362f) / .045f, 2));
        var crotch = new Vector2(side, at.Y - Crotch);
        var rays = .0008f * MathF.Cos(MathF.Atan2(crotch.Y, crotch.X) * 9) * MathF.Exp(-crotch.LengthSquared() / .0030f) * Motion.Curves.Ease((crotch.Length() - .012f) / .025f);
        return ankle + knee + rays;
    };
}

using Studio.People;
using Studio.Shapes;

namespace Studio.Wardrobe;

/// How loosely cloth lies on her: the body a little larger, joined with wider tubes.
static class Fit
{
    static readonly Lazy<Solid> half = new(() => ((Solid)WithToes).Sampled(new(-.01f, -.03f, -.14f), new(.60f, 1.13f, .14f), .0025f));

    static float WithToes(Vector3 at)
    {
        var body = Figure.Body(at);
        if (at.Y < .05f && at.Z > .03f)
            for (var toe = 0; toe < 5; toe++) body = Solids.Join(body, Figure.Toe(toe, at), .004f);
        return body;
    }

    /// Skin with feet, read from samples.
    public static float Skin(Vector3 at) => half.Value(at with { X = MathF.Abs(at.X) });

    public static Solid Tight(float off = .0022f) => at => Skin(at) - off;

    /// Widths and depths of the body of a shirt by height, and how wide its sleeves are by their distance from the middle.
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

    /// How wide trouser legs are by height.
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

    /// How a shirt hangs: rays from the armpits, a soft roll at the waist, flutes above the hem. None on shoulders and sleeves.
    public static Solid Hanging(float hem) => at =>
    {
        if (at.Y is > 1.02f or < .60f || MathF.Abs(at.X) > .11f) return 0;
        var side = MathF.Atan2(at.X, at.Z);
        var armpit = new Vector2(MathF.Abs(at.X) - .090f, at.Y - .990f);
        var rays = .0017f * MathF.Cos(MathF.Atan2(armpit.Y, -MathF.Abs(armpit.X)) * 5 + side * .4f) * MathF.Exp(-armpit.LengthSquared() / .0022f) * Motion.Curves.Ease((armpit.Length() - .008f) / .030f);
        var flutes = .0016f * MathF.Cos(side * 6 + 1.1f + 7 * at.Y) * Motion.Curves.Ease((hem + .085f - at.Y) / .075f);
        var roll = .0009f * MathF.Cos((at.Y - .815f + .010f * MathF.Sin(side * 2 + .7f)) * MathF.Tau / .033f) * MathF.Exp(-MathF.Pow((at.Y - .815f) / .038f, 2));
        return (rays + flutes + roll) * Motion.Curves.Ease((1.015f - at.Y) / .035f) * (at.Y > .93f ? Motion.Curves.Ease((.105f - MathF.Abs(at.X)) / .020f) : 1);
    };

    /// Trousers that are a little too long.
    public static readonly Solid Ankles = at => .0011f * MathF.Cos((at.Y + at.Z * .4f + at.X * .15f) * MathF.Tau / .023f) * MathF.Exp(-MathF.Pow((at.Y - .108f) / .036f, 2));
}

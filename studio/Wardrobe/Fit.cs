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
        at.X = MathF.Abs(at.X);
        var cloth = Skin(at) - off;
        if (torso != null && at.Y is > .55f and < 1.06f)
        {
            float wide = torso[at.Y], deep = torso[at.Y, 2];
            var round = MathF.Pow(MathF.Pow(at.X / wide, 2.3f) + MathF.Pow(MathF.Abs(at.Z + .002f) / deep, 2.3f), 1 / 2.3f);
            if (round > .05f) cloth = Solids.Join(cloth, new Vector2(at.X, at.Z + .002f).Length() * (1 - 1 / round), .014f);
        }
        if (sleeves != null && at.X > .035f && at.Y > .9f)
            cloth = Solids.Join(cloth, new Vector2(at.Y - 1.0175f, at.Z).Length() - sleeves[at.X], .014f);
        return folds == null ? cloth : cloth - folds(at);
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

    /// Soft rings round a place of an arm or a leg, as cloth throws them at a joint.
    public static Solid Folds(params (Vector3 At, Vector3 Along, float Reach, float Depth)[] joints) => at =>
    {
        float sum = 0;
        foreach (var (middle, along, reach, depth) in joints)
        {
            var off = at - middle;
            var way = Vector3.Dot(off, along);
            var near = MathF.Exp(-off.LengthSquared() / (reach * reach));
            // A little askew, deeper on the inner side.
            sum += near * depth * MathF.Cos((way + off.Z * .45f + off.Y * .2f * along.X) * MathF.Tau / .021f);
        }
        return sum;
    };

    public static readonly Solid Elbows = Folds((new(.288f, 1.018f, .0f), Vector3.UnitX, .045f, .0012f), (new(.430f, 1.018f, 0), Vector3.UnitX, .025f, .0012f));
    public static readonly Solid Knees = Folds((new(.052f, .378f, 0), Vector3.UnitY, .050f, .0011f), (new(.052f, .110f, 0), Vector3.UnitY, .035f, .0012f), (new(.05f, .640f, 0), Vector3.UnitY, .035f, .0008f));
}

using Studio.Shapes;
using static Studio.Motion.Curves;

namespace Studio.Wardrobe;

/// <summary>What a thing is sewn from: the word by which the game knows how light falls on it, how high and deep its relief may be
/// altogether, and how its hem is made.</summary>
sealed record Fabric(string Word, float Span, float Hem = .010f, bool Stitched = true)
{
    /// <summary>What its threads do, where they are thick enough to be seen.</summary>
    public Form Threads { get; init; } = (in Spot _) => 0;

    public static readonly Fabric Satin = new("satin", .003f, .005f, Stitched: false), Cotton = new("cotton", .004f), Denim = new("denim", .004f), Leather = new("leather", .004f, .008f), Net = new("net", .004f, 0),
        Jersey = new("knit", .005f), Knit = Jersey with { Threads = Reliefs.Knitted }, Terry = new("terry", .004f, .016f, Stitched: false) { Threads = Reliefs.Looped };
}

/// <summary>How high the cloth lies at each point, in metres: it goes into the picture's fourth channel, which clothes don't need to
/// be seen through. Nothing thinner than two millimetres is seen in the game.</summary>
static class Reliefs
{
    /// <summary>Where the cloth itself lies between the deepest and the highest.</summary>
    public const float Level = .55f;

    public static float Stored(float high, Fabric fabric) => Math.Clamp(Level + high / fabric.Span, .20f, 1);

    /// <summary>A line pressed into the cloth.</summary>
    public static float Groove(float off, float width, float deep) => -deep * MathF.Exp(-MathF.Pow(off / (width * .6f), 2));

    public static float Hem(in Spot spot, Fabric fabric)
    {
        if (fabric.Hem == 0 || spot.Edge > fabric.Hem * 1.3f) return 0;
        var band = .0009f * Soft(spot.Edge, fabric.Hem * 1.12f, fabric.Hem * .9f);
        if (!fabric.Stitched) return band;
        // Each stitch bridges the groove in which the thread lies.
        var stitch = Soft(MathF.Abs(Prints.Wave(spot.Flat.X + spot.Flat.Y, .0062f)), .0024f, .0018f);
        return band + Groove(spot.Edge - fabric.Hem * .72f, .0018f, .0009f) * (1 - .85f * stitch);
    }

    public static Form Plus(this Form one, Form other) => (in Spot spot) => one(spot) + other(spot);

    static float Inside(float form, float soft = .0012f) => Soft(form, -soft, soft);

    /// <summary>In columns of small V's.</summary>
    public static float Knitted(in Spot spot)
    {
        const float wide = .0080f, high = .0066f;
        var across = MathF.Abs(Prints.Wave(spot.Flat.X, wide));
        return .0007f * MathF.Cos((spot.Flat.Y - across * .9f) * MathF.Tau / high) + Groove(wide / 2 - across, .0020f, .0008f);
    }

    /// <summary>Small loops close together, each where it likes.</summary>
    public static float Looped(in Spot spot) => .0004f * Soft(loops(spot), -.0008f, .0016f) - .0002f;

    static readonly Form loops = Prints.Strewn(.0052f, .0030f, Prints.Round, .9f);

    /// <summary>Knitted ribs at hem and cuffs.</summary>
    public static Form Ribs(Form where) => (in Spot spot) =>
        where(spot) is > -.001f and var inside ? Inside(inside) * (.0013f * MathF.Cos((MathF.Abs(spot.At.X) > .2f && spot.At.Y > .9f ? MathF.Atan2(spot.At.Y - 1.0175f, spot.At.Z) * .026f : spot.Flat.X) * MathF.Tau / .0062f) - .0003f) : 0;

    /// <summary>Teeth on a narrow band, with a groove on both sides.</summary>
    public static readonly Form Zip = (in Spot spot) =>
    {
        if (!spot.Front || MathF.Abs(spot.At.X) > .012f) return 0;
        var off = MathF.Abs(spot.At.X);
        return Soft(off, .0040f, .0030f) * (.0006f + .0006f * MathF.Cos(spot.At.Y * MathF.Tau / .0056f)) + Groove(off - .0050f, .0016f, .0010f);
    };

    /// <summary>A piece sewn on: thicker, with a seam inside its border and a shade round it.</summary>
    public static Form Pocket(Form outline) => (in Spot spot) =>
        outline(spot) is > -.006f and var inside ? .0012f * Inside(inside, .0008f) + Groove(inside - .0045f, .0018f, .0009f) - .0008f * MathF.Exp(-MathF.Pow((inside + .0016f) / .0016f, 2)) : 0;

    /// <summary>Lines pressed into the cloth along the outline of a form.</summary>
    public static Form Seam(Form outline) => (in Spot spot) => Groove(outline(spot), .0018f, .0009f);

    public static readonly Form Pleats = (in Spot spot) => spot.Swings ? .0009f * MathF.Cos(MathF.Atan2(spot.At.X, spot.At.Z) * 52) : 0;

    /// <summary>Padded between its seams.</summary>
    public static Form Padded(Solid quilt) => (in Spot spot) => quilt(spot.At) - .0012f;
}

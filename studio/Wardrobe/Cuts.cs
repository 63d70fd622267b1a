using Studio.Shapes;

namespace Studio.Wardrobe;

/// <summary>Where cloth is: above 0 inside, and about as many metres from the border as it says. All curves together make a cut.</summary>
static class Cuts
{
    public static Solid All(params Solid[] curves) => at =>
    {
        at.X = MathF.Abs(at.X);
        var least = float.MaxValue;
        foreach (var curve in curves) least = MathF.Min(least, curve(at));
        return least;
    };

    /// <summary>A round neckline: how far it reaches to the side, down in front and down behind.</summary>
    public static Solid Neck(float wide = .050f, float front = .080f, float back = .050f) => at =>
    {
        var deep = float.Lerp(back, front, Math.Clamp((at.Z + .02f) / .04f, 0, 1));
        return (new Vector2(at.X / wide, (at.Y - 1.072f) / deep).Length() - 1) * MathF.Min(wide, deep);
    };

    /// <summary>Up the neck to so high; the shoulders lie close below that and yet far from the border.</summary>
    public static Solid Collar(float high = 1.068f) => at => high - at.Y - at.Z * .15f + MathF.Max(0, at.X - .040f);

    public static Solid Hem(float y, float rising = 0) => at => (at.Y - y - rising * at.X) / MathF.Sqrt(1 + rising * rising);

    /// <summary>Short legs as leotards and briefs have them.</summary>
    public static Solid Legs() => Hem(.585f, .40f);

    public static Solid Waist(float y) => at => y - at.Y;

    public static Solid Sleeves(float to) => at => at.Y < .93f ? 1 : to - at.X;

    /// <summary>No sleeves; the shoulder is so wide.</summary>
    public static Solid Armholes(float shoulder = .0830f) => at =>
        at.Y < .93f ? 1 : shoulder + MathF.Max(0, .985f - at.Y) * .8f - MathF.Max(0, at.Y - .985f) * .16f - at.X;
}

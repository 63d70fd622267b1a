using System.Threading.Tasks;
using SkiaSharp;
using static Studio.Motion.Curves;

namespace Studio.People;

/// <summary>The fine lines of a hand, as a picture of it from above: over each joint of a finger skin is folded, and a little rosy.</summary>
static class HandLines
{
    /// <summary>Where a finger bends, where it leads to, and half its width there.</summary>
    public readonly record struct Joint(Vector2 Middle, Vector2 Along, float Half, bool IsLast);

    static readonly Vector3 fold = new(.84f, .60f, .53f), rosy = new(1, .86f, .82f);

    // How far from the joint, how much it is bent away from it, how wide it is, how strong: all but the last in half widths.
    static readonly (float Off, float Bent, float Wide, float Strength)[]
        middle = [(-.26f, -.30f, .80f, .62f), (0, .04f, .50f, .70f), (.26f, .26f, .74f, .55f)],
        last = [(-.06f, -.14f, .64f, .62f), (.12f, .10f, .40f, .30f)];

    /// <summary>Place tells where on the hand a point of the picture lies, which is counted from its lower left corner, from 0 to 1.</summary>
    public static SKBitmap Paint(int size, Func<Vector2, Vector2> place, Joint[] joints)
    {
        var picture = new SKBitmap(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var pixels = new SKColor[size * size];
        Parallel.For(0, size, row =>
        {
            for (var column = 0; column < size; column++)
            {
                var colour = Vector3.One;
                var at = place(new Vector2(column + .5f, size - row - .5f) / size);
                foreach (var joint in joints) colour *= Folded(at, joint);
                colour *= 255;
                pixels[row * size + column] = new((byte)colour.X, (byte)colour.Y, (byte)colour.Z);
            }
        });
        picture.Pixels = pixels;
        return picture;
    }

    static Vector3 Folded(Vector2 at, Joint joint)
    {
        at = (at - joint.Middle) / joint.Half;
        var (along, across) = (Vector2.Dot(at, joint.Along), MathF.Abs(at.X * joint.Along.Y - at.Y * joint.Along.X));
        if (MathF.Abs(along) > 1.2f || across > 1.2f) return Vector3.One;
        var deep = 0f;
        foreach (var (off, bent, wide, strength) in joint.IsLast ? last : middle)
        {
            var away = (along - off - bent * across * across) / .05f;
            deep = MathF.Max(deep, strength * MathF.Exp(-away * away) * (1 - Soft(across, wide * .45f, wide)));
        }
        var warm = .55f * MathF.Exp(-along * along / .30f) * (1 - Soft(across, .5f, 1.2f));
        return Vector3.Lerp(Vector3.One, rosy, warm) * Vector3.Lerp(Vector3.One, fold, deep * .62f);
    }
}

/*
 * Builds a bird out of simple solids, once for each row of a table of poses, and photographs it.
 * Pictures walks through the table, and Bird turns a row into a toy: first the body, then face,
 * wings and feet, then the clothes. Radius describes the egg, and both the body's skin and On use
 * it, so eyes, cheeks and strap follow when the egg changes shape. Lens, light, view and scale are
 * shared by the whole table, which keeps the pictures equal in size.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Post;

/// <summary>The bird that carries everything between friends. All pictures have one size, so that one can take the place of another.</summary>
static class Pip
{
    enum Eyes { Open, Laughing, Asleep, Peeping }

    /// <summary>What Pip does in one of its pictures. Wings in degrees: 0 hangs down at its side, 90 is stretched out.</summary>
    readonly record struct Manner(string Name, Eyes Eyes, float Left, float Right, bool Sleeps = false, float Lean = 0, bool Flies = false);

    /// <summary>
    /// The name becomes part of the file's name. The flying rows differ only in their wings, 140,
    /// 92 and 48 degrees, which makes one downstroke.
    /// </summary>
    static readonly Manner[] manners =
    [
        new("stands",  Eyes.Open,      12,  12),
        new("waves",   Eyes.Open,      14, 138, Lean: -4),
        new("amazed",  Eyes.Open,     112, 112),
        new("laughs",  Eyes.Laughing,  34,  34),
        new("sleeps",  Eyes.Asleep,     8,   8, Sleeps: true),
        new("peeps",   Eyes.Peeping,    8,   8, Sleeps: true),
        new("flies_1", Eyes.Open,     140, 140, Lean: -9, Flies: true),
        new("flies_2", Eyes.Open,      92,  92, Lean: -9, Flies: true),
        new("flies_3", Eyes.Open,      48,  48, Lean: -9, Flies: true),
    ];

    const float Scale = 1.8f;
    /// <summary>
    /// Left, top, right and bottom, with height counted upwards. A wing stretched out at 90 degrees
    /// reaches 37 + 50 + 10 = 97, so it still fits within 104.
    /// </summary>
    static readonly SKRect View = new(-104, 98, 104, -78);

    static readonly Lights Daylight = new(Vector3.Normalize(new(-0.45f, 0.95f, 0.9f)), new Vector3(1, 0.95f, 0.86f) * 0.78f, 0.2f,
        way => Vector3.Lerp(new(0.60f, 0.50f, 0.46f), new(0.62f, 0.66f, 0.80f), Math.Clamp(0.5f + way.Y * 0.5f, 0, 1)));

    /// <summary>
    /// Linear vectors and not stuffs, because the Paint functions blend them with Lerp.
    /// </summary>
    static readonly Vector3 Yellow = Stuff.Linear(new(0xFFFFC928)), Orange = Stuff.Linear(new(0xFFFF9A1F)), Pale = Stuff.Linear(new(0xFFFFF1CF));

    static readonly Stuff Ink = Stuff.Glossy(new(0xFF3D2136)), Beak = Stuff.Plastic(new(0xFFFF8A1E)), Cheek = Stuff.Matt(new(0xFFFF8FA0)), Violet = Stuff.Plastic(new(0xFF8A5BEA)),
        Pink = Stuff.Plastic(Palette.Pink), Gold = Stuff.Glossy(new(0xFFFFCF3A)), Shine = Stuff.Light(Palette.White, 0.55f), Night = Stuff.Plastic(new(0xFF8FBEF5)), Wool = Stuff.Matt(new(0xFFFFFDF6));

    [Makes("friends/pip")]
    static void Pictures(Output to)
    {
        foreach (var manner in manners)
        {
            using var picture = Photo.Take(Bird(manner), new Lens(default, 0, 4, 900), Daylight, View, Scale, 40);
            to.Png($"Friends/pip_{manner.Name}", picture);
        }
    }

    // ------------------------------------------------------------------ the body: an egg, 45 wide to each side

    const float Wide = 47, Low = -52, High = 50;

    /// <summary>
    /// t runs from -1 at the lower end to 1 at the upper. The root gives a round outline and the
    /// last factor makes it an egg: 25.5 above the middle the radius is about 38, as far below it
    /// about 43. The clamp gives 0 beyond the ends, where the root would have no value.
    /// </summary>
    static float Radius(float y)
    {
        var t = Math.Clamp((y - (Low + High) / 2) / ((High - Low) / 2), -1, 1);
        return Wide * MathF.Sqrt(1 - t * t) * (1 - 0.13f * t);
    }

    /// <summary>On the front of the egg, a little above its surface.</summary>
    static Vector3 On(float x, float y, float above = 0)
    {
        // Solves x² + z² = r² for the front. If x lies outside the egg, z becomes 0 instead of
        // NaN. The extra height goes straight forward, not along the slope: On(18, 12, -2.5f)
        // gives about 40.1 - 2.5 = 37.6.
        var r = Radius(y);
        return new(x, y, MathF.Sqrt(MathF.Max(0, r * r - x * x)) + above);
    }

    static Toy Bird(Manner how)
    {
        var whole = new Toy();
        var bird = whole.At(0, 0, 0, turn: how.Flies ? 26 : 0, lean: how.Lean);
        var feathers = new Stuff(Yellow, 0.035f, 0.25f, Glow: 0.05f)
        {
            Paint = at =>
            {
                // An oval around height -25, with the value 1 on its edge. From 0.92 to 1.08 the
                // pale belly passes softly into the plumage; behind, where Z is negative, there is
                // no belly.
                var belly = new Vector2(at.X / 31, (at.Y + 25) / 27).Length();
                return Vector3.Lerp(Pale, Vector3.Lerp(Orange, Yellow, Math.Clamp((at.Y + 62) / 52, 0, 1)), at.Z < 0 ? 1 : Math.Clamp((belly - 0.92f) / 0.16f, 0, 1));
            }
        };
        bird.Sheet(44, 30, (u, v) =>
        {
            // The cosine goes from Low at v = 0 to High at v = 1 and sets the rows closer together
            // at both ends, where the radius changes fastest.
            var y = (Low + High) / 2 - MathF.Cos(v * MathF.PI) * (High - Low) / 2;
            return new(MathF.Cos(u * MathF.Tau) * Radius(y), y, MathF.Sin(u * MathF.Tau) * Radius(y));
        }, feathers);

        Face(bird, how.Eyes);
        Wing(bird, -1, how.Left);
        Wing(bird, 1, how.Right);
        foreach (var side in (int[])[-1, 1]) Foot(bird.At(side * 17, how.Flies ? -50 : -55, how.Flies ? -6 : 12, tilt: how.Flies ? 70 : 0));
        if (how.Sleeps) Nightcap(bird);
        else
        {
            Cap(bird);
            Bag(bird);
        }
        return whole;
    }

    static void Face(Toy bird, Eyes eyes)
    {
        foreach (var side in (int[])[-1, 1])
        {
            // The && binds first: a peeping bird shuts only the eye on side -1.
            var shut = eyes is Eyes.Asleep or Eyes.Laughing || eyes == Eyes.Peeping && side < 0;
            if (shut)
            {
                // Laughing eyes are bows, sleeping ones bowls.
                var bend = eyes == Eyes.Laughing ? 5.5f : -5;
                // Each of the five points is laid on the egg by itself, so the line follows the
                // curve instead of cutting through it.
                bird.Rod(2.2f, Ink, On(side * 18 - 8.5f, 11, 0.6f), On(side * 18 - 4.5f, 11 + bend * 0.8f, 0.8f), On(side * 18, 11 + bend, 0.8f), On(side * 18 + 4.5f, 11 + bend * 0.8f, 0.8f), On(side * 18 + 8.5f, 11, 0.6f));
            }
            else
            {
                var eye = On(side * 18, 12, -2.5f);
                bird.At(eye.X, eye.Y, eye.Z, turn: side * 22).Stretched(0.92f, 1.12f, 0.5f).Ball(0, 0, 0, 10.4f, Ink);
                // Neither highlight is multiplied by side, so both eyes catch the light from the
                // same direction.
                bird.Ball(eye.X - 3, eye.Y + 4.6f, eye.Z + 5.4f, 3.3f, Shine, detail: 12);
                bird.Ball(eye.X + 3.2f, eye.Y - 3.8f, eye.Z + 5, 1.7f, Shine, detail: 10);
            }
            var cheek = On(side * 30, -1, -1.6f);
            bird.At(cheek.X, cheek.Y, cheek.Z, turn: side * 42).Stretched(1.3f, 0.85f, 0.34f).Ball(0, 0, 0, 7, Cheek);
        }
        bird.At(0, 1.5f, Radius(1) + 1.5f, tilt: 8).Stretched(1.15f, 0.72f, 1).Ball(0, 0, 0, 8.2f, Beak);
    }

    /// <summary>Three round feathers, orange towards their tips.</summary>
    static void Wing(Toy bird, int side, float raised)
    {
        var root = new Vector3(side * 37, 5, 2);
        // The tint depends on the distance from the shoulder alone: yellow up to 16, full orange
        // from 46. Swinging the wing about its root does not change it.
        var feathers = new Stuff(Yellow, 0.035f, 0.25f, Glow: 0.05f) { Paint = at => Vector3.Lerp(Yellow, Orange, Math.Clamp((Vector3.Distance(at, root) - 16) / 30, 0, 1)) };
        // The side's sign mirrors the angle, so that a larger number lifts either wing.
        var wing = bird.At(root.X, root.Y, root.Z, lean: side * raised);
        foreach (var (spread, length, thick) in (ReadOnlySpan<(float, float, float)>)[(-21, 39, 9), (0, 50, 10), (21, 43, 9)])
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(spread));
            wing.Stretched(1, 1, 0.62f).Rod(t => float.Lerp(13, thick, t), feathers, new(0, 0, 0), new(sin * length * 0.5f, -cos * length * 0.5f, 0), new(sin * length, -cos * length, 0));
        }
    }

    static void Foot(Toy place)
    {
        foreach (var toe in (int[])[-1, 0, 1]) place.Rod(3.4f, Beak, new(0, 2, 0), new(toe * 7.5f, -1.5f, 10 - MathF.Abs(toe) * 2));
    }

    // ------------------------------------------------------------------ what it wears

    static void Cap(Toy bird)
    {
        var cap = bird.At(0, 35, -2, tilt: -7);
        cap.Turned(3, Violet, (0, -4), (33, -4), (34, 9), (43, 22), (38, 32), (0, 37));
        cap.At(0, 1, 0).Turned(1, Pink, (33, -3), (35.2f, -3), (35.6f, 5), (34, 5));
        cap.At(0, -2, 22, tilt: 14).Stretched(1, 0.16f, 0.72f).Ball(0, 0, 0, 31, Stuff.Glossy(new(0xFF6E3FD0)));
        cap.At(0, 16, 42, tilt: 32).Cushion(Shape.Star(0, 0, 11.5f), 3, 2, Gold, 40);
    }

    static void Bag(Toy bird)
    {
        // The strap ends at height -29, below the bag's upper edge at -42 + 21 = -21, so its end
        // disappears at the bag.
        bird.Rod(2.6f, Pink, On(-37, 2, 0.6f), On(-27, -8, 0.8f), On(-13, -17, 0.8f), On(3, -24, 0.8f), On(17, -29, 0.8f));
        var bag = bird.At(23, -42, Radius(-30) - 6, turn: 24);
        bag.Box(27, 21, 10, 4, Pink);
        bag.At(0, 10.5f, 1.5f).Box(28, 11.5f, 10, 4, Stuff.Plastic(new(0xFFFF86AE)));
        bag.At(0, 10, 7).Cushion(Shape.Heart(0, 0, 10), 2, 1.5f, Wool, 30);
    }

    static void Nightcap(Toy bird)
    {
        bird.At(0, 30, -1, tilt: -5).Ring(34, 6.5f, Wool);
        bird.Rod(t => float.Lerp(35, 5, MathF.Pow(t, 0.75f)), Night, new(0, 33, -2), new(5, 52, -2), new(24, 68, 0), new(48, 66, 4), new(62, 48, 8));
        // The cap's tip is less than 8 from this ball's middle, so a radius of 10 hides it.
        bird.Ball(65, 41, 9, 10, Wool);
    }
}

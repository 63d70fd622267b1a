using Engine;

namespace Studio.Wardrobe;

/// <summary>A point of a garment as its print sees it: where it lies on her, which way it looks, where it lies on the flat sewing
/// pattern (metres), how far it is from the border, and whether it belongs to what swings from the waist.</summary>
public readonly record struct Spot(Vector3 At, Vector3 Out, Vector2 Flat, float Edge, bool Front, bool Swings = false);

public delegate Color Print(in Spot spot);

/// <summary>Metres inside a form's outline, negative outside.</summary>
public delegate float Form(in Spot spot);

/// <summary>Prints are made of layers, each a colour and a form: metres inside its outline, negative outside.</summary>
static class Prints
{
    public static Print Plain(string color)
    {
        var plain = Color.Hex(color);
        return (in Spot _) => plain;
    }

    /// <summary>A print that goes from one colour to another between two heights.</summary>
    public static Print Fade(string low, string high, float from, float to)
    {
        Color below = Color.Hex(low), above = Color.Hex(high);
        return (in Spot spot) => Color.Lerp(below, above, Motion.Curves.Soft(spot.At.Y, from, to));
    }

    static readonly Color[] rainbow = [.. ((string[])["#7A4FE0", "#3A8CF0", "#2FC9A8", "#FFD23F", "#FF8A3D", "#F5407F"]).Select(Color.Hex)];

    public static Print Rainbow(float from, float to) => (in Spot spot) =>
    {
        var at = Math.Clamp((spot.At.Y - from) / (to - from), 0, .999f) * (rainbow.Length - 1);
        return Color.Lerp(rainbow[(int)at], rainbow[(int)at + 1], at % 1);
    };

    /// <summary>A print that changes its colour from the middle out to the hands.</summary>
    public static Print FadeOut(string middle, string hands, float from, float to)
    {
        Color near = Color.Hex(middle), far = Color.Hex(hands);
        return (in Spot spot) => Color.Lerp(near, far, Motion.Curves.Soft(MathF.Abs(spot.At.X), from, to));
    }

    public static Print With(this Print below, string color, Form form, float strength = 1)
    {
        var paint = Color.Hex(color);
        return (in Spot spot) =>
        {
            var cover = Math.Clamp(form(spot) / .0011f + .5f, 0, 1) * strength;
            var under = below(spot);
            return cover <= 0 ? under : Color.Lerp(under, paint, cover);
        };
    }

    public static Print With(this Print below, Print above, Form form) => (in Spot spot) =>
    {
        var cover = Math.Clamp(form(spot) / .0011f + .5f, 0, 1);
        return cover <= 0 ? below(spot) : cover >= 1 ? above(spot) : Color.Lerp(below(spot), above(spot), cover);
    };

    public static Print Paler(this Print below, Func<Vector3, float> how) => (in Spot spot) => Color.Lerp(below(spot), Color.White, how(spot.At));

    // ------------------------------------------------------------------ along the borders

    public static Form Edge(float width) => (in Spot spot) => width - spot.Edge;
    public static Form Line(float inside, float width) => (in Spot spot) => width / 2 - MathF.Abs(spot.Edge - inside);

    /// <summary>A thread that follows a form's outline so far inside.</summary>
    public static Form Edges(Form form, float inside) => (in Spot spot) => .0007f - MathF.Abs(form(spot) - inside);

    // ------------------------------------------------------------------ regions

    public static Form Above(float y, float rising = 0) => (in Spot spot) => spot.At.Y - y - rising * MathF.Abs(spot.At.X);
    public static Form Below(float y, float rising = 0) => (in Spot spot) => y + rising * MathF.Abs(spot.At.X) - spot.At.Y;

    /// <summary>The sleeves, from so far out.</summary>
    public static Form Beyond(float x) => (in Spot spot) => Sleeve(spot.At, x);

    public static float Sleeve(Vector3 at, float from) => at.Y > .9f ? MathF.Abs(at.X) - from - MathF.Max(0, .990f - at.Y) * .9f : -1;

    public static Form Band(float y, float width) => (in Spot spot) => width / 2 - MathF.Abs(spot.At.Y - y);
    public static Form Cuff(float x, float width) => (in Spot spot) => spot.At.Y > .9f ? width / 2 - MathF.Abs(MathF.Abs(spot.At.X) - x) : -1;

    /// <summary>Down the outer side of trouser legs, or along the top of sleeves.</summary>
    public static Form Side(float width) => (in Spot spot) => MathF.Abs(spot.At.X) > .06f && spot.Out.X * spot.At.X > 0 ? width / 2 - MathF.Abs(spot.At.Z + .003f) : -1;
    public static Form Along(float width) => (in Spot spot) => spot.At.Y > .93f && MathF.Abs(spot.At.X) > .05f && spot.Out.Y > .3f ? width / 2 - MathF.Abs(spot.At.Z) : -1;

    /// <summary>A zip or a row of buttons.</summary>
    public static Form Middle(float width) => (in Spot spot) => spot.Front ? width / 2 - MathF.Abs(spot.At.X) : -1;

    public static Form And(this Form one, Form other) => (in Spot spot) => MathF.Min(one(spot), other(spot));
    public static Form Or(this Form one, Form other) => (in Spot spot) => MathF.Max(one(spot), other(spot));
    public static Form Not(this Form form) => (in Spot spot) => -form(spot);

    /// <summary>A band that runs across her from a point to another, front and back alike.</summary>
    public static Form Ribbon(float x1, float y1, float x2, float y2, float width, float bow = 0) => (in Spot spot) =>
    {
        if (spot.At.Y > .9f && MathF.Abs(spot.At.X) > .1f) return -1;
        Vector2 from = new(x1, y1), way = new Vector2(x2, y2) - from, at = new Vector2(spot.Front ? spot.At.X : -spot.At.X, spot.At.Y) - from;
        var along = Vector2.Dot(at, way) / way.LengthSquared();
        var off = (at.X * way.Y - at.Y * way.X) / way.Length() + bow * MathF.Sin(along * MathF.PI);
        return width / 2 * Math.Clamp(1.25f - MathF.Abs(along - .5f) * .7f, .3f, 1) - MathF.Abs(off);
    };

    // ------------------------------------------------------------------ patterns

    public static float Wave(float at, float period) => at - MathF.Round(at / period) * period;

    public static Form Stripes(float period, float width, bool upright = false) => (in Spot spot) => width / 2 - MathF.Abs(Wave(upright ? spot.Flat.X : spot.Flat.Y, period));

    /// <summary>Stripes round the arms.</summary>
    public static Form Hoops(float period, float width) => (in Spot spot) => Sleeve(spot.At, .095f) > 0 ? width / 2 - MathF.Abs(Wave(spot.At.X, period)) : -1;

    public static Form Slanting(float period, float width) => (in Spot spot) => width / 2 - MathF.Abs(Wave((spot.Flat.X + spot.Flat.Y) * .7071f, period));

    public static Form Checks(float period) => (in Spot spot) =>
    {
        float x = Wave(spot.Flat.X, period * 2), y = Wave(spot.Flat.Y, period * 2);
        return MathF.Min(MathF.Abs(MathF.Abs(x) - period / 2), MathF.Abs(MathF.Abs(y) - period / 2)) * (x * y > 0 ? 1 : -1);
    };

    /// <summary>The same small form strewn over the cloth, each a little different.</summary>
    public static Form Strewn(float period, float size, Func<Vector2, float, float> form, float jitter = .5f, float turns = 1, int seed = 0, Func<Vector3, float>? dense = null) => (in Spot spot) =>
    {
        int cellX = (int)MathF.Floor(spot.Flat.X / period), cellY = (int)MathF.Floor(spot.Flat.Y / period);
        var best = -1f;
        for (var x = cellX - 1; x <= cellX + 1; x++)
            for (var y = cellY - 1; y <= cellY + 1; y++)
            {
                if (dense != null && Chance(x, y, seed + 5) > dense(spot.At)) continue;
                var row = (y & 1) * .5f;
                var middle = new Vector2(x + .5f + row * (1 - jitter) + (Chance(x, y, seed) - .5f) * jitter, y + .5f + (Chance(x, y, seed + 1) - .5f) * jitter) * period;
                var (sin, cos) = MathF.SinCos((Chance(x, y, seed + 2) - .5f) * MathF.Tau * turns);
                var off = spot.Flat - middle;
                best = MathF.Max(best, form(new(off.X * cos - off.Y * sin, off.X * sin + off.Y * cos), size * (1 - jitter * .5f * Chance(x, y, seed + 3))));
            }
        return best;
    };

    /// <summary>Small stones that catch the light: most of them where the function says.</summary>
    public static Print Sparkling(this Print below, int seed, Func<Vector3, float> dense, string color = "#FFFFFF") => below
        .With(color, Strewn(.0085f * 1.7f, .0021f, Round, .9f, seed: seed, dense: dense), .95f)
        .With(color, Strewn(.0085f, .0013f, Round, .9f, seed: seed + 40, dense: dense), .85f);

    /// <summary>The long pale threads of denim, on its own colour: each is paler here and darker there.</summary>
    public static Print Denim(string color)
    {
        const float apart = .0034f, along = .030f;
        var blue = Color.Hex(color);
        return (in Spot spot) =>
        {
            var thread = (int)MathF.Floor(spot.Flat.X / apart);
            var at = spot.Flat.Y / along + Chance(thread, 0, 3);
            var from = (int)MathF.Floor(at);
            var pale = float.Lerp(Chance(thread, from, 7), Chance(thread, from + 1, 7), at - from);
            return Color.Lerp(blue, Color.White, .20f * pale * (.5f + .5f * MathF.Cos(Wave(spot.Flat.X - apart / 2, apart) * MathF.Tau / apart)));
        };
    }

    /// <summary>Net in many small pleats, paler towards its hem.</summary>
    public static Print Pleated(string waist, string hem)
    {
        Color high = Color.Hex(waist), low = Color.Hex(hem);
        return (in Spot spot) => Color.Lerp(Color.Lerp(low, high, Motion.Curves.Ease((spot.Edge - .010f) / .115f)), Color.White, .22f + .20f * MathF.Cos(MathF.Atan2(spot.At.X, spot.At.Z) * 52));
    }

    /// <summary>One form at a place of the front, or of the back.</summary>
    public static Form Motif(float x, float y, float size, Func<Vector2, float, float> form, float turn = 0, bool back = false) => (in Spot spot) =>
    {
        if (spot.Front == back) return -1;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
        // Seen from outside, her right hand is on the left.
        var off = new Vector2((back ? spot.At.X : -spot.At.X) + x, spot.At.Y - y);
        return form(new(off.X * cos - off.Y * sin, off.X * sin + off.Y * cos), size);
    };

    static float Chance(int x, int y, int seed)
    {
        var mixed = (uint)x * 374761393 + (uint)y * 668265263 + (uint)seed * 2246822519;
        mixed = (mixed ^ mixed >> 13) * 1274126177;
        mixed = (mixed ^ mixed >> 16) * 2654435761;
        return (mixed >> 8) / 16777216f;
    }

    // ------------------------------------------------------------------ forms: a point and a size in, metres inside out

    public static float Round(Vector2 at, float size) => size - at.Length();

    public static float Star(Vector2 at, float size)
    {
        const float step = MathF.PI / 5, waist = .48f;
        var angle = MathF.Abs(MathF.IEEERemainder(MathF.Atan2(at.X, at.Y), 2 * step));
        var (sin, cos) = MathF.SinCos(angle);
        var place = new Vector2(sin, cos) * at.Length();
        Vector2 tip = new(0, size), inner = new Vector2(MathF.Sin(step), MathF.Cos(step)) * size * waist;
        var side = inner - tip;
        return (side.Y * (place.X - tip.X) - side.X * (place.Y - tip.Y)) / side.Length();
    }

    public static float Heart(Vector2 at, float size)
    {
        at = new Vector2(MathF.Abs(at.X), at.Y + size * .85f) / (size * 1.55f);
        if (at.X + at.Y > 1) return (.3536f - Vector2.Distance(at, new(.25f, .75f))) * size * 1.55f;
        var off = MathF.Min(Vector2.Distance(at, Vector2.UnitY), Vector2.Distance(at, new(MathF.Max(at.X + at.Y, 0) / 2)));
        return off * MathF.Sign(at.Y - at.X) * size * 1.55f;
    }

    public static float Flower(Vector2 at, float size)
    {
        var far = at.Length();
        var petal = .62f + .38f * MathF.Abs(MathF.Cos(MathF.Atan2(at.Y, at.X) * 2.5f));
        return (size * petal - far) * .8f;
    }

    public static float Moon(Vector2 at, float size) => MathF.Min(size - at.Length(), (at - new Vector2(size * .45f, size * .15f)).Length() - size * .80f);

    public static float Bolt(Vector2 at, float size)
    {
        // The same spike up and down.
        static float Spike(Vector2 at) => MathF.Min(at.Y + .09f, MathF.Min(((at.X + .42f) * 1.09f - (at.Y + .09f) * .72f) / 1.306f, ((at.Y + .09f) * .18f - (at.X - .12f) * 1.09f) / 1.105f));
        at /= size;
        return MathF.Max(Spike(at), Spike(-at)) * size;
    }

    public static float Drop(Vector2 at, float size) => MathF.Min(size * .5f - at.Length() + MathF.Max(0, at.Y) * .35f, size - at.Y);
}

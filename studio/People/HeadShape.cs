using static Studio.Shapes.Solids;

namespace Studio.People;

/// <summary>The head as a solid, and the plane in which faces are designed: a point of it is a direction seen from the head's
/// middle, 0, 0 straight ahead at the height of the eyes and 80 degrees to each unit. What is drawn there as a circle
/// is round on the face too.</summary>
public static class HeadShape
{
    /// <summary>Everything from the chin upwards is this much larger than a real child's.</summary>
    public const float Size = 1.15f;
    static readonly Vector3 chin = new(0, 1.100f, -.004f);

    public static readonly Vector3 Middle = chin + (new Vector3(0, 1.184f, 0) - chin) * Size;

    /// <summary>How far a place lies outside the head, to which the neck belongs, and what of the shoulders lies near it.</summary>
    public static float Skin(Vector3 at)
    {
        var head = Head(chin + (at with { X = MathF.Abs(at.X) } - chin) / Size) * Size;
        return at.Y > 1.18f ? head : Join(head, Figure.Body(at), .022f);
    }

    static float Head(Vector3 at)
    {
        var skull = Egg(at, new(0, 1.2170f, -.0080f), new(.0935f, .0935f, .0970f));
        var face = Egg(at, new(0, 1.1600f, .0110f), new(.0690f, .0560f, .0660f));
        var head = Join(skull, face, .045f);
        head = Join(head, Ball(at, new(.0365f, 1.1480f, .0405f), .0330f), .026f);
        // The lips stand on a little hill of their own.
        head = Join(head, Egg(at, new(0, 1.1350f, .0615f), new(.0240f, .0160f, .0180f)), .027f);
        head = Join(head, Ball(at, new(0, 1.1180f, .0560f), .0175f), .034f);
        // The forehead is round and comes forward a little.
        head = Join(head, Egg(at, new(0, 1.2360f, .0350f), new(.0600f, .0500f, .0500f)), .040f);
        head = Join(head, Rod(at, new(0, 1.1780f, .0840f), new(0, 1.1630f, .0905f), .0020f, .0050f), .012f);
        head = Join(head, Ball(at, new(0, 1.1600f, .0922f), .0076f), .0075f);
        return Join(head, Egg(at, new(.0070f, 1.1576f, .0872f), new(.0044f, .0042f, .0055f)), .0055f);
    }

    /// <summary>From here the nose grows.</summary>
    public static readonly Vector3 NoseRoot = chin + (new Vector3(0, 1.1640f, .0790f) - chin) * Size;

    const float Unit = 80 * MathF.PI / 180;

    public static Vector3 Direction(Vector2 face)
    {
        var far = face.Length();
        if (far < 1e-5f) return Vector3.UnitZ;
        var (sin, cos) = MathF.SinCos(far * Unit);
        return new(face.X / far * sin, face.Y / far * sin, cos);
    }

    public static Vector2 OnFace(Vector3 at)
    {
        var way = Vector3.Normalize(at - Middle);
        var side = way.AsVector2();
        var length = side.Length();
        return length < 1e-6f ? new(0, way.Z > 0 ? 0 : MathF.PI / Unit) : side / length * (MathF.Atan2(length, way.Z) / Unit);
    }

    /// <summary>How far from the middle the skin lies in a direction.</summary>
    public static float Reach(Vector3 way)
    {
        float low = .03f, high = .2f;
        for (var i = 0; i < 7; i++)
        {
            var half = (low + high) / 2;
            if (Skin(Middle + way * half) < 0) low = half; else high = half;
        }
        // From here on the distance itself leads there.
        var reach = (low + high) / 2;
        for (var i = 0; i < 4; i++)
        {
            var off = Skin(Middle + way * reach);
            var slope = (Skin(Middle + way * (reach + 5e-4f)) - off) / 5e-4f;
            reach -= off / MathF.Max(slope, .3f);
        }
        return reach;
    }

    // ------------------------------------------------------------------ eyes

    public static readonly Vector2 Eye = new(.328f, .005f);

    /// <summary>Larger than real eyes are, and shallow in the head: so the lids lie on them everywhere.</summary>
    public const float EyeRadius = .0490f * Size;

    static readonly Lazy<Vector3> eyeMiddle = new(() =>
    {
        var way = Direction(Eye);
        return Middle + way * (Reach(way) + .0040f - EyeRadius) + new Vector3(0, .0055f, 0);
    });

    /// <summary>The middle of her right eye's ball (side 1) or of her left one's (-1).</summary>
    public static Vector3 EyeMiddle(int side) => eyeMiddle.Value with { X = eyeMiddle.Value.X * side };

    /// <summary>How far the eyeball reaches in a direction; nothing where the line misses it.</summary>
    public static float EyeReach(Vector3 way, int side)
    {
        var to = EyeMiddle(side) - Middle;
        var along = Vector3.Dot(to, way);
        var under = along * along - to.LengthSquared() + EyeRadius * EyeRadius;
        // Beyond the ball the surface falls away quickly instead of ending.
        return under > 0 ? along + MathF.Sqrt(under) : along + under * 40;
    }
}

namespace Engine;

/// <summary>No picture shows a girl between her legs or from below, nor her seat while she is head over heels. From the side all is sport.</summary>
public static class Modesty
{
    /// <summary>From here on a picture of her is immodest.</summary>
    public const float Most = 0.65f;

    /// <summary>Metres: from her hips' joint down to between her legs, and how thick the legs are that hide it.</summary>
    const float Below = 0.07f, Thigh = 0.055f, Shin = 0.045f;

    /// <summary>So far her thighs point towards us when she sits; in a plié they don't.</summary>
    const float Sitting = 0.85f;

    /// <summary>Metres from knee to knee: no further apart, her thighs touch.</summary>
    const float Closed = 0.14f;

    /// <summary>Where she is, as far as it matters here: how her pelvis is turned, and for each leg hip, knee and ankle.</summary>
    public readonly record struct Pose(Vector3 Pelvis, Quaternion Turned, Leg Left, Leg Right);
    public readonly record struct Leg(Vector3 Hip, Vector3 Knee, Vector3 Ankle);

    /// <summary>How immodest a picture of her from there is, from 0 to 1.</summary>
    public static float Hurt(in Pose her, Vector3 eye)
    {
        Vector3 up = Vector3.Transform(Vector3.UnitY, her.Turned), right = Vector3.Transform(Vector3.UnitX, her.Turned);
        Vector3 one = Vector3.Normalize(her.Left.Knee - her.Left.Hip), other = Vector3.Normalize(her.Right.Knee - her.Right.Hip);
        var middle = her.Pelvis - up * Below;
        var way = Vector3.Normalize(eye - middle);

        // The more her hips are bent, the more there is of it.
        var bent = up + (one + other) / 2;
        var seat = Vector3.Dot(way, -bent) / Math.Max(bent.Length(), 1) * Grows(0.4f - up.Y);
        if (Hides(her.Left, middle, way) || Hides(her.Right, middle, way)) return Math.Max(seat, 0);

        var apart = MathF.Abs(Vector3.Dot(one - other, right));
        var between = Vector3.Dot(way, one + other) / Math.Max((one + other).Length(), 0.1f) * Grows(apart - 0.6f);
        return Math.Max(Math.Max(Vector3.Dot(way, -up), between), Math.Max(seat, 0));
    }

    /// <summary>Whether she sits or squats with open legs towards us. Cameras don't ask: whoever falls sits wherever they look from, so it
    /// is her pose that has to be right.</summary>
    public static bool SitsOpen(in Pose her, Vector3 eye)
    {
        var middle = her.Pelvis - Vector3.Transform(Vector3.UnitY, her.Turned) * Below;
        var way = Vector3.Normalize(eye - middle);
        bool Points(in Leg leg) => Vector3.Dot(way, Vector3.Normalize(leg.Knee - leg.Hip)) > Sitting;
        var apart = her.Left.Knee - her.Right.Knee;
        return Points(her.Left) && Points(her.Right) && (apart - Vector3.Dot(apart, way) * way).Length() > Closed && !Hides(her.Left, middle, way) && !Hides(her.Right, middle, way);
    }

    static float Grows(float value) => Math.Clamp(value / 0.6f, 0, 1);

    /// <summary>Whether a leg hides this place from that side. The upper half of a thigh can't: it lies too near.</summary>
    static bool Hides(Leg leg, Vector3 place, Vector3 way) =>
        Covers(Vector3.Lerp(leg.Hip, leg.Knee, 0.5f), leg.Knee, Thigh, place, way) || Covers(leg.Knee, leg.Ankle, Shin, place, way);

    static bool Covers(Vector3 from, Vector3 to, float thick, Vector3 place, Vector3 way)
    {
        for (var part = 0f; part <= 1; part += 0.125f)
        {
            var apart = Vector3.Lerp(from, to, part) - place;
            var depth = Vector3.Dot(apart, way);
            if (depth > 0 && (apart - depth * way).Length() < thick) return true;
        }
        return false;
    }
}

using Engine;

namespace Studio.Motion;

/// <summary>What can be seen of her from a place.</summary>
public static class Sight
{
    const float Profile = .1f, Turned = .45f, Covers = .11f;

    /// <summary>What can hide her face: hips and legs. Her hands don't count, for they are soon gone again.</summary>
    static readonly int[] before = [Body.Pelvis, .. Body.Thigh, .. Body.Calf, .. Body.Foot];

    /// <summary>From 0, away or hidden, to 1. She may turn her head to whoever looks: degrees to the side and up.</summary>
    public static float OfHerFace(Stance stance, Vector3 eye, Vector2 turns = default)
    {
        var face = stance.Places[Body.Head] + Vector3.Transform(new(0, .1f, .1f), stance.World[Body.Head]);
        var way = Vector3.Normalize(eye - face);
        foreach (var joint in before)
        {
            var apart = stance.Places[joint] - face;
            var depth = Vector3.Dot(apart, way);
            if (depth > 0 && (apart - depth * way).Length() < Covers) return 0;
        }
        var seen = Vector3.Transform(way, Quaternion.Conjugate(stance.World[Body.Head]));
        var left = Vector2.Max(Vector2.Abs(Angles(seen)) - turns * MathF.PI / 180, Vector2.Zero);
        return Math.Clamp((MathF.Cos(left.X) * MathF.Cos(left.Y) - Profile) / (Turned - Profile), 0, 1);
    }

    /// <summary>How far a way of length 1 leads to the side of straight ahead, and up, in radians. Once turned it may be a hair longer.</summary>
    public static Vector2 Angles(Vector3 way) => new(MathF.Atan2(way.X, way.Z), MathF.Asin(Math.Clamp(way.Y, -1, 1)));

    /// <summary>How immodest a picture of her from there is, from 0 to 1.</summary>
    public static float Hurts(Stance stance, Vector3 eye) => Modesty.Hurt(Pose(stance), eye);

    public static bool SitsOpen(Stance stance, Vector3 eye) => Modesty.SitsOpen(Pose(stance), eye);

    static Modesty.Pose Pose(Stance stance)
    {
        Modesty.Leg Leg(int side) => new(stance.Places[Body.Thigh[side]], stance.Places[Body.Calf[side]], stance.Places[Body.Foot[side]]);
        return new(stance.Places[Body.Pelvis], stance.World[Body.Pelvis], Leg(0), Leg(1));
    }

    /// <summary>Stretched out, and seen from straight before her they are nothing but feet.</summary>
    public static bool HidesLegs(Stance stance, Vector3 eye)
    {
        const float stretched = .4f, seen = .55f;
        var way = Vector3.Normalize(eye - stance.Places[Body.Pelvis]);
        var legs = Enumerable.Range(0, 2).Select(side => stance.Places[Body.Foot[side]] - stance.Places[Body.Thigh[side]]).Where(leg => leg.Length() > stretched).ToArray();
        return legs.Length > 0 && legs.All(leg => (leg - Vector3.Dot(leg, way) * way).Length() < seen * leg.Length());
    }
}

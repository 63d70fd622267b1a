using Engine;
using Studio.Shapes;
using static Studio.Motion.Curves;

namespace Studio.People;

/// <summary>Coach, mentor and judges: everything that fits the girl, skin, hair, clothes and joints, drawn out by one function to
/// a grown-up's size. So all clothes and moves fit them too.</summary>
public static class Adult
{
    const float Body = 1.25f, Head = .985f;

    // Where the heights of a girl's face go: chin, both sides of the mouth, nose, eyes.
    const float eyes = 1.197f;
    static readonly Profile face = new([1.09f, 1.09f], [1.108f, 1.108f], [1.120f, 1.1265f], [1.152f, 1.158f], [1.173f, 1.181f], [eyes, 1.212f]);

    // How much fuller a leg is at a height, and an arm that far out: without calves, elbows and wrists they would be a doll's.
    static readonly Profile leg = new([.070f, 0], [.120f, -.05f], [.185f, .03f], [.265f, .16f], [.330f, .02f], [.378f, -.05f], [.430f, .02f], [.540f, .13f], [.610f, .08f], [.660f, 0]);
    static readonly Profile arm = new([.120f, 0], [.175f, .12f], [.250f, -.02f], [.285f, -.06f], [.335f, .15f], [.400f, .02f], [.445f, -.08f], [.475f, 0]);

    /// <summary>Hair that hangs below the chin still belongs to the head.</summary>
    public static Vector3 Grown(Vector3 at, bool hair = false)
    {
        var side = MathF.Sign(at.X);
        at.X = MathF.Abs(at.X);
        if (!hair) at = Limbs(at);

        // Broader shoulders and hips, a narrower waist.
        at.X += .008f * Soft(at.X, .035f, .095f) * Soft(at.Y, .88f, .95f) * (1 - Soft(at.Y, 1.075f, 1.10f));
        var torso = 1 - Soft(at.X, .095f, .125f);
        at.X *= 1 + torso * (.08f * Bell(at.Y, .700f, .075f) - .07f * Bell(at.Y, .835f, .060f));

        // More face and less skull: smaller eyes, a larger nose, a wider mouth, a slimmer jaw.
        if (at.Y > 1.09f)
        {
            var off = at - (HeadShape.EyeMiddle(1) + new Vector3(0, 0, HeadShape.EyeRadius));
            at -= off * (.33f * MathF.Exp(-off.LengthSquared() / .0016f) + (hair ? 0 : .08f * Soft(off.Length(), .055f, .020f)));
            off = at - HeadShape.NoseRoot;
            var nose = MathF.Exp(-off.LengthSquared() / .0006f);
            at += off * (.30f * nose) + new Vector3(0, 0, .005f * nose);
            at.X *= 1 + .10f * Bell(at.Y, 1.144f, .014f) * Bell(at.X, 0, .035f) * Soft(at.Z, .045f, .065f);
            at.X *= 1 - (.05f + .05f * Soft(at.Y, 1.185f, 1.125f)) * Soft(at.Y, 1.09f, 1.11f);
            at.Y = at.Y < eyes ? face[at.Y] : face[eyes] + (at.Y - eyes) * .90f;
        }

        // Above the neck she grows less: a grown-up is taller by legs and back.
        const float from = 1.055f, to = 1.105f;
        var share = hair ? 1 : Math.Clamp((at.Y - from) / (to - from), 0, 1);
        var wide = float.Lerp(Body, Head, share * share * (3 - 2 * share));
        var above = hair ? at.Y - to : MathF.Max(0, at.Y - to);
        var high = (hair ? from : MathF.Min(at.Y, from)) * Body + (to - from) * (share * Body + (Head - Body) * share * share / 2) + above * Head * 1.06f;
        return new(side * at.X * wide, high, at.Z * wide);
    }

    // What hangs far from them, as skirts do, stays where it is.
    static Vector3 Limbs(Vector3 at)
    {
        if (at.Y < leg.Last)
        {
            var off = new Vector2(at.X - .050f, at.Z + .004f);
            off *= leg[at.Y] * Soft(off.Length(), .090f, .050f);
            return new(MathF.Max(0, at.X + off.X * .6f), at.Y, at.Z + off.Y);
        }
        if (at.X < arm.First) return at;
        var round = new Vector2(at.Y - 1.018f, at.Z);
        round *= arm[at.X] * Soft(round.Length(), .070f, .040f);
        return at + new Vector3(0, round.X, round.Y);
    }

    static float Bell(float at, float middle, float half) => MathF.Exp(-MathF.Pow((at - middle) / half, 2));

    /// <summary>Anything made for the girl, for a grown-up, or for one whose face is bent before it grows.</summary>
    public static Model Grown(Model girl, Func<Vector3, Vector3>? bent = null) => new()
    {
        Skeleton = Grown(girl.Skeleton),
        Surfaces = girl.Surfaces,
        Meshes = Array.ConvertAll(girl.Meshes, mesh => Grown(mesh, bent ?? (at => at))),
    };

    static Bone[] Grown(Bone[] bones)
    {
        var places = new Vector3[bones.Length];
        for (var i = 0; i < bones.Length; i++) places[i] = bones[i].Place + (bones[i].Parent < 0 ? default : places[bones[i].Parent]);
        return [.. bones.Select((bone, i) => bone with { Place = Grown(places[i]) - (bone.Parent < 0 ? default : Grown(places[bone.Parent])) })];
    }

    static Mesh Grown(Mesh mesh, Func<Vector3, Vector3> bent)
    {
        Vector3 To(Vector3 at, bool hair = false) => Grown(bent(at), hair);
        var head = Array.IndexOf(mesh.BoneNames, "Bip001 Head");
        bool Loose(int bone) => mesh.BoneNames[bone].StartsWith(HairSway.Joint, StringComparison.Ordinal);
        bool Hair(int i) => mesh.Name == "Hair" && (Loose(mesh.Joints![i * 4]) || mesh.Weights![i * 4] == 255 && mesh.Joints![i * 4] == head);
        return new()
        {
            Name = mesh.Name,
            Positions = [.. mesh.Positions.Select((at, i) => To(at, Hair(i)))],
            Normals = [.. mesh.Normals.Select((normal, i) => Turned(mesh.Positions[i], normal, at => To(at, Hair(i))))],
            Uv = mesh.Uv,
            Uv2 = mesh.Uv2,
            Colors = mesh.Colors,
            Occlusion = mesh.Occlusion,
            Joints = mesh.Joints,
            Weights = mesh.Weights,
            BoneNames = mesh.BoneNames,
            BonePlaces = [.. mesh.BonePlaces.Select((place, bone) => Grown(place, Loose(bone)))],
            Indices = mesh.Indices,
            Parts = mesh.Parts,
            Shapes = [.. mesh.Shapes.Select(shape => shape with { Offsets = [.. shape.Offsets.Select((offset, i) => mesh.Positions[shape.Vertices[i]] is var at ? (To(at + offset) - To(at)) * Changes(shape.Name) : default)] })],
        };
    }

    // In a longer face a child's laugh would be a cry: it is wider, and less open. Its jaw is slim already, and its eyes are small.
    static Vector3 Changes(string shape) => shape switch
    {
        "smile" => new(1.9f, .85f, 1),
        "open" => new(1, .55f, 1),
        "eye almond, not blink" => new(1, .35f, 1),
        _ when shape.StartsWith("face ", StringComparison.Ordinal) => new(.55f),
        _ => Vector3.One,
    };

    // Two directions along the surface stay along it.
    static Vector3 Turned(Vector3 at, Vector3 normal, Func<Vector3, Vector3> to)
    {
        var across = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) < .8f ? Vector3.UnitY : Vector3.UnitX));
        var other = Vector3.Cross(normal, across);
        const float step = .001f;
        var turned = Vector3.Cross(to(at + across * step) - to(at - across * step), to(at + other * step) - to(at - other * step));
        return Vector3.Normalize(Vector3.Dot(turned, normal) < 0 ? -turned : turned);
    }
}

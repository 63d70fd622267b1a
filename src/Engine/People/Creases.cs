namespace Engine;

/// <summary>Cloth creases where she bends: on the inner side of elbows, armpits, knees, groins and waist, the deeper the further
/// the joint is turned. The surface shader draws the folds; here is how strong each place is now.</summary>
static class Creases
{
    /// <summary>How far round the joint they reach, and at how many degrees they are deepest.</summary>
    readonly record struct Joint(string Bone, Vector3 Along, float Reach, float Full);

    static readonly Joint[] joints =
    [
        new("Bip001 L Forearm",  -Vector3.UnitX, 0.050f, 90),
        new("Bip001 R Forearm",   Vector3.UnitX, 0.050f, 90),
        new("Bip001 L UpperArm", -Vector3.UnitX, 0.042f, 75),
        new("Bip001 R UpperArm",  Vector3.UnitX, 0.042f, 75),
        new("Bip001 L Calf",     -Vector3.UnitY, 0.055f, 90),
        new("Bip001 R Calf",     -Vector3.UnitY, 0.055f, 90),
        new("Bip001 L Thigh",    -Vector3.UnitY, 0.055f, 80),
        new("Bip001 R Thigh",    -Vector3.UnitY, 0.055f, 80),
        // A third of the back's bend.
        new("Bip001 Spine1",      Vector3.UnitY, 0.070f, 12),
    ];

    public const int Most = 9;

    /// <summary>Which bones of this mesh crease it, and by which of the joints.</summary>
    public static (int Bone, int Joint)[] Of(Mesh mesh) =>
        [.. Enumerable.Range(0, Most).Select(joint => (Array.IndexOf(mesh.BoneNames, joints[joint].Bone), joint)).Where(pair => pair.Item1 >= 0)];

    /// <summary>Two rows: where it is on the mesh at rest and how far it reaches; towards the inner side, as long as it is strong,
    /// and whether it is an arm. False when it is hardly bent.</summary>
    public static bool Measure(int joint, Quaternion turn, Vector3 rest, Span<Vector4> rows)
    {
        var (_, along, reach, full) = joints[joint];
        var now = Vector3.Transform(along, turn);
        var straight = Vector3.Dot(now, along);
        var strength = Math.Min(1, float.RadiansToDegrees(MathF.Acos(Math.Clamp(straight, -1, 1))) / full);
        if (strength < 0.04f) return false;
        rows[0] = new(rest, reach);
        rows[1] = new(Vector3.Normalize(now - along * straight) * strength, along.X != 0 ? 1 : 0);
        return true;
    }
}

using Engine;
using Studio.Shapes;

namespace Studio.People;

/// <summary>The one skeleton of all people. Metres on the girl of 1.32 m standing with her arms out to the sides, facing +z;
/// her left side is at -x. No bone is turned at rest.</summary>
public static class Skeleton
{
    public static readonly Bone[] Bones = Build();
    static readonly Dictionary<string, int> byName = Bones.Select((bone, i) => (bone.Name, i)).ToDictionary();

    public const int SkirtColumns = 12;

    public static int Index(string name) => byName[name];

    /// <summary>Where a bone stands at rest.</summary>
    public static Vector3 Place(string name)
    {
        var sum = Vector3.Zero;
        for (var at = byName[name]; at >= 0; at = Bones[at].Parent) sum += Bones[at].Place;
        return sum;
    }

    /// <summary>Lets the whole net hang on one bone.</summary>
    public static Net On(this Net net, string bone)
    {
        var grip = new float[Bones.Length];
        grip[Index("Bip001 " + bone)] = 1;
        net.Grip = [.. net.Places.Select(_ => grip)];
        return net;
    }

    /// <summary>"L" becomes "R" and the other way round.</summary>
    public static string Mirrored(string name) =>
        name.Contains(" L ") ? name.Replace(" L ", " R ") : name.Replace(" R ", " L ");

    /// <summary>Elbows, knees and the roots of her legs turn half as far as what hangs on them: so they stay round when they bend.</summary>
    public static string? HalfOf(string name) =>
        name.EndsWith(" Elbow") ? name.Replace("Elbow", "Forearm") : name.EndsWith(" Knee") ? name.Replace("Knee", "Calf") : name.EndsWith(" Hip") ? name.Replace("Hip", "Thigh") : null;

    static Bone[] Build()
    {
        var bones = new List<Bone>();
        var places = new Dictionary<string, Vector3>();

        void Add(string name, string? parent, float x, float y, float z)
        {
            var place = new Vector3(x, y, z);
            var above = parent == null ? -1 : bones.FindIndex(bone => bone.Name == parent);
            bones.Add(new(name, above, parent == null ? place : place - places[parent]));
            places[name] = place;
        }

        Add("Bip001", null, 0, 0, 0);
        Add("Bip001 Pelvis", "Bip001", 0, .700f, 0);
        Add("Bip001 Spine", "Bip001 Pelvis", 0, .765f, .003f);
        Add("Bip001 Spine1", "Bip001 Spine", 0, .850f, .003f);
        Add("Bip001 Spine2", "Bip001 Spine1", 0, .940f, 0);
        Add("Bip001 Neck", "Bip001 Spine2", 0, 1.045f, -.008f);
        Add("Bip001 Head", "Bip001 Neck", 0, 1.105f, -.004f);

        foreach (var (side, x) in new[] { ("L", -1f), ("R", 1f) })
        {
            Add($"Bip001 {side} Clavicle", "Bip001 Neck", x * .020f, 1.020f, 0);
            Add($"Bip001 {side} UpperArm", $"Bip001 {side} Clavicle", x * .099f, 1.018f, 0);
            Add($"Bip001 {side} Forearm", $"Bip001 {side} UpperArm", x * .288f, 1.018f, 0);
            Add($"Bip001 {side} Hand", $"Bip001 {side} Forearm", x * .456f, 1.018f, 0);
            Add($"Bip001 {side} Elbow", $"Bip001 {side} UpperArm", x * .288f, 1.018f, 0);

            // Thumb first, then from the index finger to the little one; palms look down.
            (float X, float Z, float Length)[] fingers = [(.478f, .022f, .017f), (.522f, .0215f, .018f), (.526f, .0075f, .020f), (.524f, -.0065f, .0185f), (.518f, -.0195f, .0145f)];
            for (var f = 0; f < fingers.Length; f++)
            {
                var (root, z, length) = fingers[f];
                var (alongX, alongZ) = f == 0 ? (.72f, .69f) : (1f, 0f);
                for (var joint = 0; joint < 3; joint++)
                    Add($"Bip001 {side} Finger{f}{(joint == 0 ? "" : joint)}", joint == 0 ? $"Bip001 {side} Hand" : $"Bip001 {side} Finger{f}{(joint == 1 ? "" : joint - 1)}",
                        x * (root + alongX * length * joint), 1.015f, z + alongZ * length * joint);
            }

            Add($"Bip001 {side} Thigh", "Bip001 Pelvis", x * .050f, .668f, 0);
            Add($"Bip001 {side} Hip", "Bip001 Pelvis", x * .050f, .668f, 0);
            Add($"Bip001 {side} Calf", $"Bip001 {side} Thigh", x * .050f, .378f, .002f);
            Add($"Bip001 {side} Knee", $"Bip001 {side} Thigh", x * .050f, .378f, .002f);
            Add($"Bip001 {side} Foot", $"Bip001 {side} Calf", x * .050f, .072f, -.008f);
            Add($"Bip001 {side} Toe0", $"Bip001 {side} Foot", x * .050f, .018f, .068f);
        }

        // The nail salon puts its nails here.
        for (var f = 0; f < 5; f++)
        {
            var last = $"Bip001 L Finger{f}2";
            var length = places[last] - places[$"Bip001 L Finger{f}1"];
            var (x, y, z) = (places[last].X + length.X * .85f, places[last].Y + .004f, places[last].Z + length.Z * .85f);
            Add($"nail_0{f + 1}", last, x, y, z);
        }

        // What hangs from the hips: round her, each with a joint half-way down. Not part of any movement; legs lift them.
        for (var i = 0; i < SkirtColumns; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / SkirtColumns);
            Add($"skirt_{i:D2}", "Bip001 Pelvis", sin * .080f, .742f, cos * .060f - .004f);
            Add($"skirt_{i:D2}_hem", $"skirt_{i:D2}", sin * .109f, .662f, cos * .089f - .004f);
        }
        return [.. bones];
    }
}

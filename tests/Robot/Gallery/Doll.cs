/*
 * Makes a skinned model from numbers alone. Make lists the bones with their places, fills five
 * shapes with balls and rods that each hang on one bone, and turns every shape into a mesh with
 * its own surface. Ball and Rod only describe a point for two angles; Rings walks over the angles
 * and makes the vertices and triangles. Joints are stored as indices into the list of bones, so
 * names, places and bones must keep the same order. Stand then poses whatever has bones of these
 * names.
 */
namespace Robot;

/// <summary>A jointed doll of balls and rounded rods: enough of a person to try light, shadows, shapes and bones on.</summary>
static class Doll
{
    public static Model Make(int roundness = 24)
    {
        var bones = new List<Bone>();
        var places = new Dictionary<string, Vector3>();
        // Places are given in the model's space but stored relative to the parent, which therefore
        // has to be added first. The left forearm at x = -0.288 under an upper arm at x = -0.10 is
        // stored as -0.188.
        void Bone(string name, string? parent, float x, float y, float z = 0)
        {
            places[name] = new(x, y, z);
            bones.Add(new(name, parent is null ? -1 : bones.FindIndex(bone => bone.Name == parent), parent is null ? new(x, y, z) : new Vector3(x, y, z) - places[parent]));
        }
        Bone("Bip001", null, 0, 0);
        Bone("Bip001 Pelvis", "Bip001", 0, 0.70f);
        Bone("Bip001 Spine1", "Bip001 Pelvis", 0, 0.85f);
        Bone("Bip001 Neck", "Bip001 Spine1", 0, 1.045f);
        Bone("Bip001 Head", "Bip001 Neck", 0, 1.105f);
        foreach (var (side, x) in new[] { ("L", -1f), ("R", 1f) })
        {
            Bone($"Bip001 {side} UpperArm", "Bip001 Spine1", x * 0.10f, 1.01f);
            Bone($"Bip001 {side} Forearm", $"Bip001 {side} UpperArm", x * 0.288f, 1.01f);
            Bone($"Bip001 {side} Hand", $"Bip001 {side} Forearm", x * 0.456f, 1.01f);
            Bone($"Bip001 {side} Thigh", "Bip001 Pelvis", x * 0.05f, 0.668f);
            Bone($"Bip001 {side} Calf", $"Bip001 {side} Thigh", x * 0.05f, 0.378f);
            Bone($"Bip001 {side} Foot", $"Bip001 {side} Calf", x * 0.05f, 0.072f);
            Bone($"Bip001 {side} Toe0", $"Bip001 {side} Foot", x * 0.05f, 0.025f, 0.07f);
        }

        string[] names = [.. bones.Select(bone => bone.Name)];
        Vector3[] rest = [.. names.Select(name => places[name])];
        Mesh Body(Shape shape, string material) => shape.ToMesh(material, names, rest);

        Shape skin = new(roundness), dress = new(roundness), head = new(roundness * 2), hair = new(roundness * 2), shoes = new(roundness);
        // The index serves both for the place in rest and as the joint of the vertices. An unknown
        // name gives -1, which fails as soon as it is used on rest.
        int At(string name) => Array.IndexOf(names, "Bip001 " + name);
        dress.Rod(rest[At("Pelvis")], rest[At("Spine1")], 0.085f, 0.075f, At("Pelvis"));
        dress.Rod(rest[At("Spine1")], rest[At("Spine1")] + new Vector3(0, 0.12f, 0), 0.075f, 0.08f, At("Spine1"));
        skin.Rod(rest[At("Neck")] - new Vector3(0, 0.03f, 0), rest[At("Head")], 0.036f, 0.036f, At("Neck"));
        head.Ball(rest[At("Head")] + new Vector3(0, 0.10f, 0), new(0.115f, 0.125f, 0.115f), At("Head"));
        // A little larger than the head but set back, so the face looks out: in front the hair
        // reaches z = 0.104 and the head 0.115, behind it is -0.140 against -0.115.
        hair.Ball(rest[At("Head")] + new Vector3(0, 0.125f, -0.018f), new(0.126f, 0.126f, 0.122f), At("Head"));
        foreach (var side in (string[])["L", "R"])
        {
            // The rod hangs on the bone where it begins, so it turns with that joint; the ball at
            // its end fills the bend to the next rod.
            void Limb(Shape shape, string from, string to, float thick, float thin) => shape.Rod(rest[At($"{side} {from}")], rest[At($"{side} {to}")], thick, thin, At($"{side} {from}"));
            Limb(dress, "UpperArm", "Forearm", 0.034f, 0.028f);
            Limb(skin, "Forearm", "Hand", 0.027f, 0.02f);
            skin.Ball(rest[At($"{side} Hand")] + new Vector3(side == "L" ? -0.035f : 0.035f, 0, 0), new(0.045f, 0.014f, 0.028f), At($"{side} Hand"));
            Limb(skin, "Thigh", "Calf", 0.06f, 0.043f);
            Limb(skin, "Calf", "Foot", 0.043f, 0.028f);
            Limb(shoes, "Foot", "Toe0", 0.033f, 0.025f);
        }
        var face = Body(head, "face");
        // Only possible once the mesh exists, as the shape is worked out from its finished
        // normals.
        face.Shapes = [Wider(face)];
        return new()
        {
            Name = "doll",
            Skeleton = [.. bones],
            Meshes = [Body(skin, "skin"), Body(dress, "leotard"), face, Body(hair, "hair"), Body(shoes, "shoes")],
            Surfaces =
            [
                new("skin", "skin", Color.Hex("#F2BC98")), new("face", "skin", Color.Hex("#F2BC98")), new("leotard", "cloth", Color.Hex("#E8408F")),
                new("hair", "hair", Color.Hex("#8A5636")), new("shoes", "plain", Color.Hex("#F6EEF2")),
            ],
        };
    }

    // Rounder cheeks.
    static MeshShape Wider(Mesh face)
    {
        // Names every vertex and moves it sideways by the x of its normal: 0.03 where the face
        // looks to the side, nothing where it looks straight ahead.
        int[] all = [.. Enumerable.Range(0, face.Positions.Length)];
        return new("cheeks", all, [.. all.Select(i => new Vector3(face.Normals[i].X * 0.03f, 0, 0))], []);
    }

    /// <summary>A bar of colours for the floor's edges, arms down and feet on the floor: as one stands.</summary>
    public static void Stand(SceneObject doll, float arm = 62)
    {
        // The arms are level at rest, pointing to both sides, so the same turn needs opposite
        // signs to bring both down. Only the right forearm is bent further.
        doll.Find("Bip001 L UpperArm")!.LocalAngles = new(0, 0, arm);
        doll.Find("Bip001 R UpperArm")!.LocalAngles = new(0, 0, -arm);
        doll.Find("Bip001 R Forearm")!.LocalAngles = new(0, 0, -15);
    }

    /// <summary>Collects vertices that hang on one bone each.</summary>
    sealed class Shape(int around)
    {
        /// <summary>
        /// One entry for each vertex in places, normals and uv, but four in joints; Rings has to
        /// fill them in step.
        /// </summary>
        readonly List<Vector3> places = [], normals = [];
        readonly List<Vector2> uv = [];
        readonly List<byte> joints = [];
        readonly List<int> triangles = [];

        public void Ball(Vector3 middle, Vector3 size, int bone) =>
            Rings(around / 2, bone, (turn, up) =>
            {
                // The height angle goes from 0 at the lower pole to half a turn at the upper one;
                // a turn of 0 looks along z.
                var normal = new Vector3(MathF.Sin(turn) * MathF.Sin(up), -MathF.Cos(up), MathF.Cos(turn) * MathF.Sin(up));
                // Dividing by the size gives the direction that stands upright on a stretched
                // ball. It isn't of length 1; Rings sees to that.
                return (middle + normal * size, normal / size);
            });

        public void Rod(Vector3 from, Vector3 to, float thick, float thin, int bone)
        {
            var along = Vector3.Normalize(to - from);
            // The helper axis mustn't run along the rod, or the cross product would vanish:
            // upright rods take x, the others y.
            var side = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
            var front = Vector3.Cross(along, side);
            Rings(around / 2, bone, (turn, up) =>
            {
                var normal = (side * MathF.Sin(turn) + front * MathF.Cos(turn)) * MathF.Sin(up) - along * MathF.Cos(up);
                // The first half of the rings forms a cap around one end, the rest a cap around
                // the other. The band between the two is the wall of the rod, so it needs no
                // vertices of its own.
                return (up < MathF.PI / 2 ? from + normal * thick : to + normal * thin, normal);
            });
        }

        void Rings(int rings, int bone, Func<float, float, (Vector3, Vector3)> point)
        {
            // A shape gathers several pieces, so indices count from where this one begins. Each
            // ring has one vertex more than its roundness: the last lies on the first but has u =
            // 1 instead of 0, which closes the texture. With a roundness of 24 a piece has 13 * 25
            // = 325 vertices.
            var first = places.Count;
            for (var r = 0; r <= rings; r++)
                for (var a = 0; a <= around; a++)
                {
                    var (place, normal) = point(a * MathF.Tau / around, r * MathF.PI / rings);
                    places.Add(place);
                    normals.Add(Vector3.Normalize(normal));
                    uv.Add(new((float)a / around, (float)r / rings));
                    joints.AddRange([(byte)bone, 0, 0, 0]);
                }
            for (var r = 0; r < rings; r++)
                for (var a = 0; a < around; a++)
                {
                    // The lower corner of a cell between two rings; the one above it is a whole
                    // ring further on. With a roundness of 24, r = 1 and a = 2 give first + 27 and
                    // first + 52.
                    var at = first + r * (around + 1) + a;
                    // Two triangles fill the cell. One whose winding looks against its vertex
                    // normals has two corners swapped, so Ball and Rod needn't care in which
                    // direction their angles run.
                    foreach (var (x, y, z) in ((int, int, int)[])[(at, at + 1, at + around + 1), (at + 1, at + around + 2, at + around + 1)])
                        triangles.AddRange(Vector3.Dot(Vector3.Cross(places[y] - places[x], places[z] - places[x]), normals[x] + normals[y] + normals[z]) >= 0 ? [x, y, z] : [x, z, y]);
                }
        }

        /// <summary>
        /// The first of each four weights is 255 and the others 0, so a vertex follows its one bone
        /// wholly. A single part covers all the indices.
        /// </summary>
        public Mesh ToMesh(string name, string[] bones, Vector3[] rest) => new()
        {
            Name = name,
            Positions = [.. places],
            Normals = [.. normals],
            Uv = [.. uv],
            Joints = [.. joints],
            Weights = [.. joints.Select((_, i) => (byte)(i % 4 == 0 ? 255 : 0))],
            BoneNames = bones,
            BonePlaces = rest,
            Indices = [.. triangles],
            Parts = [new(name, [(0, triangles.Count)])],
        };
    }
}

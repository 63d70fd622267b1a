/*
 * Turns a skinned model into the triangles of a toy, frozen in a pose. A Pose is made first, from
 * the skeleton and from a clip or single turns if there are any, and keeps one matrix a bone. Seat
 * then has Posed move copies of the corners by these matrices, makes a Stuff from each surface and
 * adds the mirrored triangles to the toy it was given. Pictures are decoded at first use and then
 * shared through a static cache, so they must lie in Output.Content before that.
 */
using System.Collections.Concurrent;
using System.Threading.Tasks;
using Engine;
using SkiaSharp;
using Studio.Toys;

namespace Studio.People;

/// <summary>Puts models before the studio's camera, for icons: in a pose, with their pictures.</summary>
public static class Sitting
{
    /// <summary>Toys are measured in canvas units.</summary>
    public const float Metre = 200;

    /// <summary>How the bones of a body stand at a moment; without a clip they rest.</summary>
    public sealed class Pose
    {
        /// <summary>
        /// From a bone's name to the matrix that takes a point from its rest place to its place in
        /// the pose, both in the model's space.
        /// </summary>
        readonly Dictionary<string, Matrix4x4> carry = [];

        public Pose(Bone[] skeleton, Clip? clip = null, float seconds = 0, params (string Bone, Quaternion Turn)[] turns)
        {
            // Parents must stand before their children in the skeleton, because world[parent] and
            // rest[parent] are read in the same pass.
            var world = new Matrix4x4[skeleton.Length];
            var rest = new Vector3[skeleton.Length];
            // A turn given here replaces the clip's turn of that bone, but not its place. Naming a
            // bone twice throws.
            var own = turns.ToDictionary(turn => "Bip001 " + turn.Bone, turn => turn.Turn);
            for (var i = 0; i < skeleton.Length; i++)
            {
                var (name, parent, place) = skeleton[i];
                var track = clip?.Tracks.FirstOrDefault(track => track.Node == name);
                // Frames are not blended: frame 12.7 of a track with 10 values gives values[9],
                // the last one.
                T Now<T>(T[]? values, T otherwise) => values is { Length: > 0 } ? values[Math.Clamp((int)(seconds * Clip.FramesPerSecond), 0, values.Length - 1)] : otherwise;
                var turn = own.GetValueOrDefault(name, Now(track?.Turns, Quaternion.Identity));
                world[i] = Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(Now(track?.Places, place)) * (parent < 0 ? Matrix4x4.Identity : world[parent]);
                rest[i] = place + (parent < 0 ? default : rest[parent]);
                // Takes the bone's rest place to the origin, then applies its new stand. Rest
                // places are plain sums because no bone is turned at rest.
                carry[name] = Matrix4x4.CreateTranslation(-rest[i]) * world[i];
            }
        }

        /// <summary>Arms hanging, as clothes are shown best; the legs may stand apart.</summary>
        public static Pose Standing(Bone[] skeleton, float arms = 68, float legs = 0) => new(skeleton, turns:
            [("L UpperArm", Roll(arms)), ("R UpperArm", Roll(-arms)), ("L Forearm", Roll(8)), ("R Forearm", Roll(-8)), ("L Elbow", Roll(4)), ("R Elbow", Roll(-4)),
             ("L Hip", Roll(-legs / 2)), ("R Hip", Roll(legs / 2)), ("L Thigh", Roll(-legs)), ("R Thigh", Roll(legs))]);

        /// <summary>
        /// A left arm points to -x, so positive degrees lower it; the right one needs negative
        /// ones.
        /// </summary>
        static Quaternion Roll(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));

        internal Matrix4x4 Carry(string bone) => carry.GetValueOrDefault(bone, Matrix4x4.Identity);
    }

    public static Toy Seat(this Toy toy, Model model, Pose pose)
    {
        var stuffs = model.Surfaces.ToDictionary(surface => surface.Name, Of);
        foreach (var mesh in model.Meshes)
        {
            var (places, normals) = Posed(mesh, pose);
            foreach (var part in mesh.Parts)
            {
                var stuff = stuffs[part.Material];
                // World also moves a point, so the moved origin is taken off again to leave a
                // normal its direction only.
                Toy.Corner Corner(int i) => new(toy.World(Seen(places[mesh.Indices[i]]) * Metre), Vector3.Normalize(toy.World(Seen(normals[mesh.Indices[i]])) - toy.World(default)), mesh.Uv[mesh.Indices[i]]);
                var (start, count) = part.Levels[0];
                for (var i = start; i < start + count; i += 3) toy.Triangles.Add(new(Corner(i), Corner(i + 1), Corner(i + 2), stuff));
            }
        }
        return toy;
    }

    // She looks at the camera; her right hand is on the left of the picture.
    static Vector3 Seen(Vector3 at) => at with { X = -at.X };

    public static (Vector3[], Vector3[]) Posed(Mesh mesh, Pose pose)
    {
        var (places, normals) = ((Vector3[])mesh.Positions.Clone(), (Vector3[])mesh.Normals.Clone());
        if (!mesh.Skinned) return (places, normals);
        // Joints count in the mesh's own list of bones, not in the skeleton.
        var carry = Array.ConvertAll(mesh.BoneNames, pose.Carry);
        Parallel.For(0, places.Length, i =>
        {
            // Weights are bytes that add up to 255, hence the division: 204 and 51 mean .8 of one
            // bone and .2 of another. Threads need no lock, as each writes its own corner.
            var (place, normal) = (Vector3.Zero, Vector3.Zero);
            for (var k = i * 4; k < i * 4 + 4; k++)
                if (mesh.Weights![k] is > 0 and var weight)
                {
                    place += Vector3.Transform(places[i], carry[mesh.Joints![k]]) * weight;
                    normal += Vector3.TransformNormal(normals[i], carry[mesh.Joints[k]]) * weight;
                }
            (places[i], normals[i]) = (place / 255, Vector3.Normalize(normal));
        });
        return (places, normals);
    }

    // ------------------------------------------------------------------ surfaces

    static Stuff Of(SurfaceData surface)
    {
        var color = Stuff.Linear(Brush.Palette.Of(surface.Color));
        var (shine, rough) = surface.Kind switch { "cloth" or "leather" => (.02f, .5f), "satin" => (.03f, .4f), "hair" => (.03f, .45f), "eye" => (.03f, .1f), "metal" => (.25f, .2f), "skin" => (.012f, .5f), _ => (0f, 1f) };
        return new(color, shine, rough) { Print = surface.Picture is { } path ? Picture(path, surface.Numbers.ContainsKey("_Relief")) : null };
    }

    static readonly ConcurrentDictionary<string, Func<Vector2, Vector4>> pictures = new();

    /// <summary>With relief the last channel says how high the cloth lies: what is lower than its surroundings is darker.</summary>
    static Func<Vector2, Vector4> Picture(string path, bool relief) => pictures.GetOrAdd(path, _ =>
    {
        using var file = SKBitmap.Decode(Path.Combine(Output.Content, path + ".png")) ?? throw new FileNotFoundException($"{path} is not made yet");
        var (width, height) = (file.Width, file.Height);
        Vector4[] pixels = [.. file.Pixels.Select(pixel => new Vector4(Stuff.Linear(pixel), pixel.Alpha / 255f))];
        if (relief)
        {
            // Reads the heights as they were painted, since pixels is replaced only when the whole
            // new array is ready.
            float High(int x, int y) => pixels[Math.Clamp(y, 0, height - 1) * width + Math.Clamp(x, 0, width - 1)].W;
            pixels = [.. pixels.Select((pixel, i) =>
            {
                int x = i % width, y = i / width;
                var around = (High(x - 4, y) + High(x + 4, y) + High(x, y - 4) + High(x, y + 4)) / 4;
                // A height of .4 among neighbours of .5 gives 1 - .1 * 2.6 = .74 of the colour.
                // The height has done its work then, and the pixel becomes opaque.
                return pixel with { W = 1 } * new Vector4(new Vector3(Math.Clamp(1 + (pixel.W - around) * 2.6f, .5f, 1.12f)), 1);
            })];
        }
        return uv =>
        {
            // Stops just short of the last pixel, so that the neighbours at + 1 and at + width
            // exist. Pictures need at least two pixels each way and do not repeat.
            float x = Math.Clamp(uv.X * width - .5f, 0, width - 1.001f), y = Math.Clamp((1 - uv.Y) * height - .5f, 0, height - 1.001f);
            var at = (int)y * width + (int)x;
            return Vector4.Lerp(Vector4.Lerp(pixels[at], pixels[at + 1], x % 1), Vector4.Lerp(pixels[at + width], pixels[at + width + 1], x % 1), y % 1);
        };
    });
}

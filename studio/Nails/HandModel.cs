using System.Threading.Tasks;
using Engine;
using Studio.People;
using Studio.Shapes;

namespace Studio.Nails;

/// <summary>The hand as the game shows it. It hangs on the bones of her own hand, so it opens and closes, and in the pose in which it was
/// sculpted it comes out exactly as it was.</summary>
static class HandModel
{
    const int Triangles = 24000;

    /// <summary>Metres from point to point of the hand's net, which is finer round the nails.</summary>
    const float Step = .0015f, Fine = .00085f;

    /// <summary>The picture of its lines lies on the fingers from above. On the back of the hand there are none.</summary>
    const string Lines = "nail/scene/lines";
    const float Webs = 0, Seen = .136f;

    /// <summary>Where the nails and rings sit, and the bracelet, each in the space of its bone.</summary>
    static IEnumerable<(string Name, string Bone, Vector3 Place, float ToSkin)> Mounts()
    {
        foreach (var finger in Finger.All)
        {
            var (f, last, first) = (finger.Number, HandHeld.Finger(finger.Number, 2), HandHeld.Finger(finger.Number, 0));
            yield return ($"nail_{f + 1:D2}", last, finger.Nail.Place(0, finger.Nail.Long * .55f), 0);
            // Above the webs; the thumb's first bone lies within the hand.
            var (bone, part) = f == 0 ? (HandHeld.Finger(0, 1), .42f) : (first, .84f);
            var ring = Vector3.Lerp(finger.Joints[f == 0 ? 1 : 0], finger.Joints[f == 0 ? 2 : 1], part);
            // Half of a ring lies on the back of the finger, half below it.
            yield return ($"ring_{f + 6:D3}", bone, ring, finger.Radius(2) + .0008f);
            yield return ($"ring_{f + 1:D3}", bone, ring, -finger.Radius(2) - .0008f);
        }
        yield return ("bracelets_01", HandHeld.Hand, new(0, -.001f, -.020f), 0);
    }

    [Makes("nails/hand", Round = 1)]
    static void Make(Output to)
    {
        var bones = new List<Bone>();
        foreach (var (name, bone, place, toSkin) in Mounts())
        {
            var parent = bones.FindIndex(known => known.Name == bone);
            if (parent < 0)
            {
                parent = bones.Count;
                bones.Add(new(bone, -1, default));
            }
            var there = HandHeld.Within(bone, place);
            bones.Add(new(name, parent, there));
            if (toSkin != 0) bones.Add(new("skin", bones.Count - 1, HandHeld.Within(bone, place + Vector3.UnitY * toSkin) - there));
        }
        Solid skin = HandForm.Skin;
        var net = Cut(skin.Wrapped(HandForm.Low, HandForm.High, Step), at => Tip(at) is var tip && (tip == null || tip.Beyond(at) < .0012f));
        foreach (var finger in Finger.All)
        {
            var (middle, reach) = (finger.Nail.Place(0, finger.Nail.Long / 2, -.005f), new Vector3(.021f));
            net.With(Cut(skin.Wrapped(middle - reach, middle + reach, Fine), at => Tip(at) == finger));
        }
        to.Png(Lines, HandLines.Paint(1024, point => new Vector2(HandForm.Low.X, Webs) + point * Seen,
            [.. Finger.All.SelectMany(finger => (HandLines.Joint[])[finger.Folds(1), finger.Folds(2)])]));
        PeopleRoom.Save(to, "nail_hand_001", new() { Skeleton = [.. bones], Meshes = [Skin(net)], Surfaces = [new("hand", "skin", Color.FromBytes(255, 229, 213), Lines) { Numbers = { ["_Highlight"] = .10f, ["_Tightness"] = 20, ["_Shadowless"] = 1 } }] });
    }

    static Finger? Tip(Vector3 at) => Finger.All.MinBy(finger => finger.Distance(at)) is var nearest && nearest!.Beyond(at) > 0 ? nearest : null;

    /// <summary>The faces that have a corner where it is wanted.</summary>
    static Net Cut(Net net, Func<Vector3, bool> wanted)
    {
        bool[] kept = [.. net.Places.AsParallel().AsOrdered().Select(wanted)];
        return net.Only(face => Array.Exists(net.Faces[face], corner => kept[corner]));
    }

    // ------------------------------------------------------------------ hanging it on her bones

    static readonly string[] held = [HandHeld.Hand, .. Enumerable.Range(0, 15).Select(i => HandHeld.Finger(i / 3, i % 3))];
    static readonly Matrix4x4[] carried = [.. held.Select(HandHeld.Carry)];

    static Mesh Skin(Net net)
    {
        var count = net.Places.Count;
        var mesh = new Mesh
        {
            Name = "hand", Positions = new Vector3[count], Normals = new Vector3[count], Uv = new Vector2[count], Colors = new uint[count], Occlusion = new byte[count],
            Joints = new byte[count * 4], Weights = new byte[count * 4], BoneNames = held, BonePlaces = [.. held.Select(Skeleton.Place)],
            Indices = [.. net.Faces.SelectMany(face => Vector3.Distance(net.Places[face[0]], net.Places[face[2]]) <= Vector3.Distance(net.Places[face[1]], net.Places[face[3]])
                ? (int[])[face[0], face[1], face[2], face[0], face[2], face[3]] : [face[1], face[2], face[3], face[1], face[3], face[0]])],
            Parts = [],
        };
        var normals = new Vector3[count];
        Parallel.For(0, count, i =>
        {
            var at = net.Places[i];
            var normal = normals[i] = Vector3.Normalize(((Solid)HandForm.Skin).Slope(at));
            var grip = Grip(at);
            var sum = new Matrix4x4();
            for (var k = 0; k < 4; k++)
            {
                (mesh.Joints[i * 4 + k], mesh.Weights[i * 4 + k]) = (grip[k].Bone, grip[k].Weight);
                sum += carried[grip[k].Bone] * (grip[k].Weight / 255f);
            }
            // What the bones will do to it is undone beforehand.
            Matrix4x4.Invert(sum, out var back);
            mesh.Positions[i] = Vector3.Transform(at, back);
            mesh.Normals[i] = Vector3.Normalize(Vector3.TransformNormal(normal, back));
            var open = Shade(at, normal);
            mesh.Occlusion[i] = (byte)(255 * open);
            mesh.Colors[i] = Blush(at, open).Packed;
            mesh.Uv[i] = new Vector2(at.X - HandForm.Low.X, MathF.Max(at.Z - Webs, 0)) / Seen;
        });
        Coarsen(mesh, net, normals);
        return mesh;
    }

    /// <summary>Wide calm places need few triangles, nails and webs keep theirs. What was left out of the net is left out of the file.</summary>
    static void Coarsen(Mesh mesh, Net net, Vector3[] normals)
    {
        var triangles = mesh.Indices.Chunk(3).Select(corner => (corner[0], corner[1], corner[2], 0));
        float[] worth = [.. net.Places.Select((at, i) => Tip(at) != null ? 6 : 1 + 4 * (1 - mesh.Occlusion![i] / 255f))];
        var left = new Coarser([.. net.Places], normals, null, worth, triangles).Down(Triangles);
        int[] kept = [.. left.SelectMany(t => (int[])[t.A, t.B, t.C]).Distinct().Order()];
        var names = kept.Select((old, now) => (old, now)).ToDictionary();
        T[] Keep<T>(T[] all, int each = 1) => [.. kept.SelectMany(i => all.AsSpan(i * each, each).ToArray())];
        (mesh.Positions, mesh.Normals, mesh.Uv, mesh.Colors, mesh.Occlusion) = (Keep(mesh.Positions), Keep(mesh.Normals), Keep(mesh.Uv), Keep(mesh.Colors!), Keep(mesh.Occlusion!));
        (mesh.Joints, mesh.Weights) = (Keep(mesh.Joints!, 4), Keep(mesh.Weights!, 4));
        mesh.Indices = [.. left.SelectMany(t => (int[])[names[t.A], names[t.B], names[t.C]])];
        mesh.Parts = [new("hand", [(0, mesh.Indices.Length)])];
    }

    /// <summary>Along a finger each bone takes over near its joint; between fingers the nearer one does.</summary>
    static (byte Bone, byte Weight)[] Grip(Vector3 at)
    {
        var shares = new float[held.Length];
        float[] near = [.. Finger.All.Select(finger => MathF.Pow(.5f, MathF.Max(finger.Distance(at), -.004f) / .0008f))];
        var all = near.Sum();
        foreach (var finger in Finger.All)
        {
            var own = all > 0 ? near[finger.Number] / all : 0;
            var past = 1f;
            for (var joint = 2; joint >= 0; joint--)
            {
                var (from, to) = (finger.Joints[joint], finger.Joints[joint + 1]);
                var length = Vector3.Distance(from, to);
                var half = length * (joint == 0 ? .45f : .2f);
                var over = Motion.Curves.Soft(Vector3.Dot(at - from, Vector3.Normalize(to - from)), -half, half);
                shares[1 + finger.Number * 3 + joint] = own * past * over;
                past *= 1 - over;
            }
            shares[0] += own * past;
        }
        if (all <= 1e-20f) shares[0] = 1;
        int[] best = [.. Enumerable.Range(0, shares.Length).OrderByDescending(b => shares[b]).Take(4)];
        var total = best.Sum(b => shares[b]);
        var grip = new (byte Bone, byte Weight)[4];
        var rest = 255;
        for (var k = 3; k >= 0; k--)
        {
            var weight = k == 0 ? rest : (int)(shares[best[k]] / total * 255 + .5f);
            grip[k] = ((byte)best[k], (byte)weight);
            rest -= weight;
        }
        return grip;
    }

    // ------------------------------------------------------------------ skin

    /// <summary>A child's skin has no blotches: what counts is how open it is all round a place.</summary>
    static float Shade(Vector3 at, Vector3 normal)
    {
        const int looks = 10;
        var across = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) < .9f ? Vector3.UnitY : Vector3.UnitX));
        var (sum, along) = (Open(at, normal), Vector3.Cross(normal, across));
        for (var i = 0; i < looks; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var near = at + (across * cos + along * sin) * .005f * MathF.Sqrt((i + 1f) / looks);
            var outwards = Vector3.Normalize(((Solid)HandForm.Skin).Slope(near));
            sum += Open(near - outwards * HandForm.Skin(near), outwards);
        }
        return sum / (looks + 1);
    }

    static float Open(Vector3 at, Vector3 normal)
    {
        float hidden = 0;
        foreach (var reach in (ReadOnlySpan<float>)[.0025f, .005f, .010f, .020f])
        {
            var there = at + normal * reach;
            var near = MathF.Min(HandForm.Skin(there), MathF.Max(there.Y - HandForm.Cushion, 0) + .001f);
            hidden += Math.Clamp(1 - near / reach, 0, 1.2f);
        }
        return Math.Clamp(1 - hidden * .20f, .25f, 1);
    }

    /// <summary>Rosy at the tips, over the joints, round the nails, and wherever light comes through from the other side.</summary>
    static Color Blush(Vector3 at, float open)
    {
        var red = 1.5f * (1 - open);
        void Rosy(Vector3 place, float strength, float reach) => red = MathF.Max(red, strength * MathF.Exp(-1.5f * Vector3.DistanceSquared(at, place) / (reach * reach)));
        foreach (var finger in Finger.All)
        {
            Rosy(finger.Joints[3] + finger.Along * finger.Radius(6), .80f, .0085f);
            if (finger.Number > 0) Rosy(finger.Joints[0] + new Vector3(0, finger.Radius(0), 0), .28f, .0085f);
            var seen = finger.Nail.Within(at);
            if (seen.Z > -.004f && seen.Y > -.004f && seen.Y < finger.Nail.Long) red = MathF.Max(red, .46f * (1 - Motion.Curves.Soft(MathF.Abs(finger.Nail.Outside(seen.X, seen.Y)), 0, .0026f)));
        }
        return Color.Lerp(Color.White, new(1, .860f, .825f), MathF.Min(red, 1));
    }
}

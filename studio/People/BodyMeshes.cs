using Engine;
using Studio.Shapes;

namespace Studio.People;

/// <summary>The body as the game wears it: Body, Arm, Hand and Leg, with a plain leotard that is part of her.</summary>
static class BodyMeshes
{
    const int Suit = 10, Trim = 11;

    public static IEnumerable<Mesh> Make()
    {
        var whole = BodyNet.At(1);
        var dressed = new Net { Places = [.. whole.Places], Grip = [.. whole.Grip], Faces = [.. whole.Faces], Parts = [.. whole.Parts] }
            .Split(Leotard, Figure.Body, Trim, part => part is BodyNet.Body or BodyNet.Leg or BodyNet.Arm)
            .Split(at => Leotard(at) - .0038f, Figure.Body, Suit, part => part == Trim);
        var normals = Normals(dressed);
        // The rest of the neck slips inside the head.
        for (var i = 0; i < dressed.Places.Count; i++)
            if (dressed.Places[i] is var at && at.Y > BodyNet.NeckLine + .0015f && MathF.Abs(at.X) < .05f)
            {
                dressed.Places[i] = new(at.X * .97f, at.Y, (at.Z + .008f) * .97f - .008f);
                normals[dressed.Places[i]] = normals[at];
            }
        foreach (var (name, part) in ((string, int)[])[("Body", BodyNet.Body), ("Arm", BodyNet.Arm), ("Hand", BodyNet.Hand), ("Leg", BodyNet.Leg)])
            yield return Part(name, part, dressed, normals);
    }

    /// <summary>Above 0 where the leotard covers her: low round neck, narrow shoulders, short legs.</summary>
    public static float Leotard(Vector3 at)
    {
        at.X = MathF.Abs(at.X);
        var low = float.Lerp(.066f, .092f, Math.Clamp((at.Z + .02f) / .04f, 0, 1));
        var neck = (new Vector2(at.X / .050f, (at.Y - 1.072f) / low).Length() - 1) * .05f;
        var arm = at.Y < .93f ? 1 : .0815f + MathF.Max(0, .985f - at.Y) * .8f - MathF.Max(0, at.Y - .985f) * .10f - at.X;
        var leg = at.Y - .588f - .40f * at.X;
        return MathF.Min(MathF.Min(neck, arm), leg);
    }

    /// <summary>How open a place of the skin is to the light. Head and body both ask here, or the neck would show a line.</summary>
    public static float Openness(Vector3 at, Vector3 normal)
    {
        // Between the legs only a breath of shade.
        var soft = .30f + .45f * MathF.Exp(-MathF.Pow((at.Y - .64f) / .07f, 2) - MathF.Pow(at.X / .06f, 2));
        return soft + (1 - soft) * Solids.Openness(at.Y > 1 ? HeadShape.Skin : Figure.Body, at, normal);
    }

    static Dictionary<Vector3, Vector3> Normals(Net net)
    {
        var all = new Dictionary<Vector3, Vector3>();
        var normals = net.Normals();
        for (var i = 0; i < normals.Length; i++) all[net.Places[i]] = normals[i];
        return all;
    }

    static Mesh Part(string name, int part, Net dressed, Dictionary<Vector3, Vector3> normals)
    {
        var net = dressed.OnlyParts(part == BodyNet.Body ? [part, Suit] : [part]);
        var plain = net.Places.Count;
        // The trim has points of its own: its colour ends sharply.
        if (part == BodyNet.Body) net.With(dressed.OnlyParts(Trim));
        var border = Border(net);
        var own = net.Places.Count;
        if (part == BodyNet.Hand) BareHand.Form(net, border).With(Details.FingerNails(1));
        if (part == BodyNet.Leg) net.With(Details.Toes(1));
        var tints = Details.Tints(net);
        var nails = new HashSet<int>(Enumerable.Range(0, net.Faces.Count).Where(f => net.Parts[f] == BodyNet.Nail).SelectMany(f => net.Faces[f]));
        for (var f = 0; f < net.Parts.Count; f++) net.Parts[f] = net.Parts[f] switch { BodyNet.Nail => part, Trim => Suit, var other => other };

        // The leotard's picture has its trim on the left; upwards, how high on her. A hand has a picture of its own.
        for (var i = net.Uv.Count; i < net.Places.Count; i++) net.Uv.Add(new(i < plain ? .75f : .25f, Math.Clamp((net.Places[i].Y - .58f) / .48f, 0, 1)));
        var smooth = net.Normals();
        for (var i = 0; i < own; i++) smooth[i] = normals.GetValueOrDefault(net.Places[i], smooth[i]);
        var count = net.Faces.Sum(face => face.Length - 2);
        return new Baker(name, net)
        {
            Materials = part == BodyNet.Body ? [(part, "body"), (Suit, "suit")] : [(part, name.ToLowerInvariant())],
            Skeleton = Skeleton.Bones,
            Normals = smooth,
            Colors = tints,
            Openness = part == BodyNet.Hand ? BareHand.Openness : Openness,
            Worth = i => border.Contains(i) ? float.PositiveInfinity : nails.Contains(i) ? 20 : 1,
            Levels = [count * (part == BodyNet.Hand ? 9 : 6) / 10, count * 3 / 10, count * 14 / 100, count * 7 / 100],
        }.Bake();
    }

    // Where another mesh goes on, both must keep the same points.
    static HashSet<int> Border(Net net)
    {
        var edges = new Dictionary<(int, int), int>();
        foreach (var face in net.Faces)
            for (var i = 0; i < face.Length; i++)
            {
                var (a, b) = (face[i], face[(i + 1) % face.Length]);
                var edge = a < b ? (a, b) : (b, a);
                edges[edge] = edges.GetValueOrDefault(edge) + 1;
            }
        return [.. edges.Where(edge => edge.Value == 1).SelectMany(edge => (int[])[edge.Key.Item1, edge.Key.Item2])];
    }

    static readonly Color skin = Color.FromBytes(255, 229, 213);

    public static readonly SurfaceData[] Surfaces =
    [
        .. ((string[])["body", "arm", "leg"]).Select(name => new SurfaceData(name, "skin", skin)),
        new("hand", "skin", skin, BareHand.Lines) { Numbers = { ["_Shadowless"] = 1 } },
        new("suit", "cloth", Color.White, "People/suit"),
    ];
}

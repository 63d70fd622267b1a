/*
 * Bakes the meshes of the head, the eyeballs, the lashes and the brows, each with the shapes that
 * move it. A shape is made by asking the same function that places the vertices at rest for
 * another FaceForm, so vertex order agrees by itself. Make is an iterator: a mesh is built when
 * the caller asks for it. The head's normals are corrected after baking, and the materials' names
 * lead to the entries of Surfaces.
 */
using Engine;
using Studio.Shapes;
using static Studio.Motion.Curves;

namespace Studio.People;

/// <summary>Head, EyeBall, Eyelash and EyeBrow, with the shapes that the game counts by number first and those that clips name after them.</summary>
static class HeadMeshes
{
    /// <summary>
    /// Percent of the full number of triangles, from near to far.
    /// </summary>
    static readonly int[] levels = [100, 55, 26, 13];

    public static IEnumerable<Mesh> Make()
    {
        var head = HeadNet.Plain;
        // A face with n corners makes n - 2 triangles, so a quad counts as two.
        var count = head.Net.Faces.Sum(face => face.Length - 2);
        yield return new Baker("Head", head.Net)
        {
            Materials = [(HeadNet.Skin, "head"), (HeadNet.Mouth, "mouth")],
            Skeleton = Skeleton.Bones,
            Uv2 = [.. head.Net.Places.Select(at => FaceMap.EyeLayer(HeadShape.OnFace(at)))],
            Openness = BodyMeshes.Openness,
            Shapes = Shapes(head.Shaped, FaceForm.Choices, "blink", "blink half", "smile", "open", "wide", "lookUp", "lookDown", "lidDown", "cheekUp", "browWorried", "lipsPressed", "mouthOne", "mouthSad"),
            Worth = i => head.Net.Places[i].Y <= BodyNet.NeckLine + 1e-5f ? float.PositiveInfinity : head.Worth(i),
            Levels = [.. levels.Select(level => count * level / 100)],
        }.Bake().WithSmoothLids();

        // The first 18 choices do not reach the eyes. This counts on the order of
        // FaceForm.Choices, so inserting one early shifts which forms the eyes get.
        var eyes = FaceForm.Choices.Skip(18).ToArray();
        yield return Part("EyeBall", EyeNets.Balls(), Shapes(EyeNets.Balls, eyes, "blink", "lookRight", "lookLeft", "lookUp", "lookDown"));
        yield return Part("Eyelash", EyeNets.Lashes(), Shapes(EyeNets.Lashes, eyes, "blink", "blink half", "wide", "lookUp", "lookDown", "lidDown"));
        yield return Part("EyeBrow", EyeNets.Brows(), Shapes(EyeNets.Brows, [], "smile", "wide", "browUp", "browOne", "browKind", "browStern", "browDown", "browWorried"));
    }

    /// <summary>Shut lids lie in a narrow fold at the outer corner. Turned aside as steeply as it is, it would catch the light from behind and stand
    /// there like a white tooth.</summary>
    static Mesh WithSmoothLids(this Mesh head)
    {
        // The prefix takes in the half blink as well as the whole one.
        foreach (var shape in head.Shapes.Where(shape => shape.Name.StartsWith("blink")))
            for (var i = 0; i < shape.Vertices.Length; i++)
            {
                var rest = head.Normals[shape.Vertices[i]];
                var outwards = Vector3.Normalize(head.Positions[shape.Vertices[i]] + shape.Offsets[i] - HeadShape.Middle);
                var shut = Vector3.Normalize(rest + shape.NormalOffsets[i]);
                // Normals are stored as differences from rest, so rest is added before blending
                // and taken off again after. A normal within about 32 degrees of outwards (.85) is
                // kept; beyond about 57 (.55) it is replaced by outwards.
                shape.NormalOffsets[i] = Vector3.Normalize(Vector3.Lerp(outwards, shut, Soft(Vector3.Dot(outwards, shut), .55f, .85f))) - rest;
            }
        return head;
    }

    /// <summary>
    /// Life forms come in the order of FaceForm.Life, not of the arguments, and are matched by the
    /// part of their name before a comma. A name that matches none is dropped silently.
    /// </summary>
    static List<(string, Vector3[])> Shapes(Func<FaceForm, Vector3[]> shaped, FaceForm[] choices, params string[] life) =>
        [.. choices.Concat(FaceForm.Life.Where(form => life.Contains(form.Name.Split(',')[0]))).Select(form => (form.Name, form.Name.EndsWith(" half") ? Between(shaped, form) : shaped(form)))];

    // Only what it differs from the middle between plain and whole.
    static Vector3[] Between(Func<FaceForm, Vector3[]> shaped, FaceForm half)
    {
        // If the half form lies .6 of the way to the whole one, this leaves .1, so half of the
        // whole shape plus this one gives .6 again. Single throws if no whole form has the
        // matching name.
        Vector3[] plain = shaped(FaceForm.Plain), whole = shaped(FaceForm.Life.Single(form => form.Name + " half" == half.Name));
        return [.. shaped(half).Select((at, i) => at - (whole[i] - plain[i]) / 2)];
    }

    /// <summary>
    /// Small parts never go below 40 percent, so their levels are 100, 55, 40 and 40.
    /// </summary>
    static Mesh Part(string name, Net net, List<(string, Vector3[])> shapes) => new Baker(name, net)
    {
        Materials = [(0, name.ToLowerInvariant())],
        Skeleton = Skeleton.Bones,
        Openness = (_, _) => 1,
        Shapes = shapes,
        Levels = [.. levels.Select(level => net.Faces.Sum(face => face.Length - 2) * Math.Max(level, 40) / 100)],
    }.Bake();

    /// <summary>
    /// The names must equal those in Materials; for the parts that is the mesh name in lower case.
    /// </summary>
    public static readonly SurfaceData[] Surfaces =
    [
        new("head", "skin", Color.FromBytes(255, 229, 213), "People/head"),
        new("mouth", "unlit", Color.White, "People/head"),
        new("eyeball", "eye", Color.White, "texture/eye/eye_002"),
        new("eyelash", "lash", Color.White, "texture/eyelash/eyelash_001") { Numbers = { ["queue"] = 2510 } },
        new("eyebrow", "lash", Color.White, "texture/eyebrow/eyebrow_001") { Numbers = { ["queue"] = 2505 } },
    ];
}

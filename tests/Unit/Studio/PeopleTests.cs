/*
 * Checks the model files in the People folder and the points that get painted on the face. The
 * first test opens every file and gathers the faults of all meshes in one list, so that a single
 * run names them all. The second reads only head.model and holds the order of its shapes, for they
 * are picked by number. The third asks FaceMap where a point of the picture lies on the face.
 * Nothing here makes the models: they must lie in Output.Content beforehand.
 */
using Studio;
using Studio.People;

namespace Tests.Studio;

public sealed class PeopleTests
{
    /// <summary>A vertex that is held by less than all of its weight flies towards the floor; an unknown bone leaves it behind.</summary>
    [Fact]
    public void Every_mesh_hangs_on_the_skeleton_and_gets_coarser_with_distance()
    {
        var files = Directory.GetFiles(Path.Combine(Output.Content, "People"), "*.model");
        foreach (var name in (string[])["player", "head", "body", "adult_player", "adult_head", "adult_body", "man_head"]) Assert.Contains(files, file => Path.GetFileNameWithoutExtension(file) == name);
        var faults = new List<string>();
        foreach (var file in files)
        {
            var model = Model.Read(File.OpenRead(file));
            foreach (var mesh in model.Meshes)
            {
                void Fault(string what) => faults.Add($"{Path.GetFileName(file)}, {mesh.Name}: {what}");
                // With 65535 vertices the highest index is 65534, which still fits into 16 bits.
                if (mesh.Positions.Length > 65535) Fault("too many vertices");
                // The squared length is finite only if x, y and z all are, so one look covers all
                // three.
                if (mesh.Positions.Concat(mesh.Normals).Any(v => !float.IsFinite(v.LengthSquared()))) Fault("a place that is no number");
                if (mesh.Normals.Any(normal => MathF.Abs(normal.Length() - 1) > .01f)) Fault("a normal that isn't 1 long");
                if (mesh.Indices.Any(i => i < 0 || i >= mesh.Positions.Length)) Fault("a corner that doesn't exist");

                // Four weights belong to each vertex, and 255 is the whole: 128 + 127 + 0 + 0
                // passes, 128 + 126 + 0 + 0 doesn't. The break keeps a broken mesh from filling
                // the list with thousands of lines.
                for (var i = 0; i < mesh.Positions.Length; i++)
                    if (mesh.Weights!.AsSpan(i * 4, 4).ToArray().Sum(weight => weight) != 255) { Fault($"vertex {i} is held by less or more than all"); break; }
                // Joints of the hair are let through by the start of their name, without being
                // looked up in the skeleton.
                foreach (var name in mesh.BoneNames)
                    if (!name.StartsWith(HairSway.Joint, StringComparison.Ordinal) && !Array.Exists(Skeleton.Bones, bone => bone.Name == name)) Fault($"unknown bone {name}");

                foreach (var part in mesh.Parts)
                {
                    if (!Array.Exists(model.Surfaces, surface => surface.Name == part.Material)) Fault($"unknown surface {part.Material}");
                    // Each level is paired with the next: counts of 900, 400, 400 pass, 400, 900
                    // don't. A single level makes no pair and only has to hold something.
                    if (part.Levels.Zip(part.Levels.Skip(1)).Any(pair => pair.Second.Count > pair.First.Count) || part.Levels[0].Count == 0) Fault($"levels of {part.Material} don't get coarser");
                    // Only the finest level is searched. Corners are compared by number, so two
                    // vertices at the same place still count as different.
                    for (var i = part.Levels[0].Start; i < part.Levels[0].Start + part.Levels[0].Count; i += 3)
                        if (mesh.Indices[i] == mesh.Indices[i + 1] || mesh.Indices[i + 1] == mesh.Indices[i + 2] || mesh.Indices[i] == mesh.Indices[i + 2]) { Fault("a triangle without a surface"); break; }
                }
                // The test for no vertices stands first because Max throws on an empty sequence.
                // The farthest offset decides, so a shape may leave some of its vertices nearly
                // still.
                foreach (var shape in mesh.Shapes)
                    if (shape.Vertices.Length == 0 || shape.Offsets.Max(offset => offset.Length()) is < .0008f or > .08f) Fault($"shape {shape.Name} does nothing, or far too much");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>The game picks shapes by their number: mouth, face, nose, eyes, six each; the eyes' also on balls and lashes.</summary>
    [Fact]
    public void The_shapes_of_the_face_stand_where_the_game_counts_them()
    {
        var head = Model.Read(File.OpenRead(Path.Combine(Output.Content, "People", "head.model")));
        string[] Names(string mesh) => [.. head.Meshes.Single(m => m.Name == mesh).Shapes.Select(shape => shape.Name)];
        string[] eyes = Names("Head")[18..24];
        // Single throws if a group of six mixes two first words, so a shape that slipped into the
        // wrong six is noticed even if the total is right.
        Assert.Equal(["mouth", "face", "nose", "eye"], Names("Head").Take(24).Chunk(6).Select(six => six.Select(name => name.Split(' ')[0]).Distinct().Single()));
        Assert.Equal(eyes, Names("EyeBall").Take(6));
        Assert.Equal(eyes, Names("Eyelash").Take(6));
        foreach (var name in (string[])["blink", "smile", "open", "wide"]) Assert.Contains(name, Names("Head"));
    }

    /// <summary>Foam, masks and blemishes are put on the picture at given places; there the face must have what they are for.</summary>
    [Theory]
    [InlineData("forehead", 0, .42, .12, .5785, .566, .5957, .548, .66, .5848, .455, .5841, .561, .5766)]
    [InlineData("below the eyes", .33, -.21, .07, .3468, .3852, .7603, .3815)]
    [InlineData("nose", 0, -.18, .06, .5555, .3728)]
    [InlineData("cheeks", .33, -.32, .09, .3655, .3155, .7743, .2967, .7534, .3211, .3426, .3210)]
    [InlineData("beside the mouth", .17, -.46, .05, .67, .2137, .4545, .2014)]
    public void The_salons_points_lie_where_they_belong(string what, double x, double y, double reach, params double[] places)
    {
        // The numbers are pairs of x and y, so each row needs an even count of them.
        for (var i = 0; i < places.Length; i += 2)
        {
            var face = FaceMap.Face(new((float)places[i], (float)places[i + 1]));
            var off = Vector2.Distance(new(MathF.Abs(face.X), face.Y), new((float)x, (float)y));
            // The left and right sides share a row through Abs. Where x is 0 the distance sideways
            // is added to the reach, so a forehead point .3 aside and .1 too high is .316 off,
            // with .42 allowed.
            Assert.True(off < reach + (x == 0 ? MathF.Abs(face.X) : 0), $"{what}: {places[i]}, {places[i + 1]} is at {face}");
        }
    }
}

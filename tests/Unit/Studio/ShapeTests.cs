using Studio.People;
using Studio.Shapes;

namespace Tests.Studio;

public sealed class ShapeTests
{
    // As large as a head.
    const float Radius = .1f;
    static readonly Solid ball = at => at.Length() - Radius;

    /// <summary>A ball of quads: a cube's faces, refined and laid onto it.</summary>
    static Net Ball(int refined)
    {
        var net = new Net();
        for (var i = 0; i < 8; i++) net.Add(new Vector3((i & 1) * 2 - 1, (i >> 1 & 1) * 2 - 1, (i >> 2) * 2 - 1) * (Radius * .6f));
        foreach (var face in (int[][])[[0, 1, 3, 2], [4, 5, 7, 6], [0, 1, 5, 4], [2, 3, 7, 6], [0, 2, 6, 4], [1, 3, 7, 5]]) net.Face(0, face);
        for (var i = 0; i < refined; i++) net = net.Refined();
        return net.Onto(ball, 12).Outwards(ball);
    }

    static float Area(Net net) => net.Faces.Sum(face => Enumerable.Range(2, face.Length - 2).Sum(i => Vector3.Cross(net.Places[face[i - 1]] - net.Places[face[0]], net.Places[face[i]] - net.Places[face[0]]).Length() / 2));

    /// <summary>The edges where the surface ends, as closed lines; the surface is on their left as one looks down on it.</summary>
    static List<int[]> Borders(Net net)
    {
        var edges = new Dictionary<(int, int), int>();
        foreach (var face in net.Faces)
            for (var i = 0; i < face.Length; i++) edges[(face[i], face[(i + 1) % face.Length])] = face[i];
        var next = new SortedDictionary<int, int>();
        foreach (var (a, b) in edges.Keys)
            if (!edges.ContainsKey((b, a))) next[a] = b;
        var loops = new List<int[]>();
        while (next.Count > 0)
        {
            var loop = new List<int>();
            for (var at = next.First().Key; next.Remove(at, out var after); at = after) loop.Add(at);
            loops.Add([.. loop]);
        }
        return loops;
    }

    /// <summary>A neckline is as smooth as its curve, however the net lies below it, and no gap opens along it.</summary>
    [Theory]
    [InlineData(0f)]
    [InlineData(.031f)]
    [InlineData(-.077f)]
    public void A_cut_lies_on_its_curve_and_on_the_body(float height)
    {
        var whole = Ball(4);
        var cut = whole.Split(at => at.Y - height, ball, inside: 1);
        Assert.Empty(Borders(cut));
        Assert.Equal(Area(whole), Area(cut), .01f * Area(whole));

        var cap = cut.OnlyParts(1);
        var border = Assert.Single(Borders(cap));
        Assert.All(border, i => Assert.True(MathF.Abs(cap.Places[i].Y - height) < 1e-4f && MathF.Abs(ball(cap.Places[i])) < 1e-4f, $"{cap.Places[i]}"));
        Assert.Equal(2 * MathF.PI * Radius * (Radius - height), Area(cap), .03f * Area(whole));
    }

    /// <summary>Far away she has a tenth of her triangles; her outline must stay where it was.</summary>
    [Fact]
    public void A_coarser_ball_is_whole_and_round()
    {
        var net = Ball(5);
        var triangles = net.Faces.SelectMany(face => ((int, int, int, int)[])[(face[0], face[1], face[2], 0), (face[0], face[2], face[3], 0)]).ToList();
        var coarse = new Coarser([.. net.Places], net.Normals(), null, [.. net.Places.Select(_ => 1f)], triangles).Down(triangles.Count / 10);
        Assert.InRange(coarse.Count, triangles.Count / 12, triangles.Count / 10);

        var left = new Net { Places = net.Places };
        foreach (var (a, b, c, _) in coarse) left.Face(0, a, b, c);
        Assert.Empty(Borders(left));
        Assert.Equal(Area(net), Area(left), .02f * Area(net));
        Assert.All(left.Faces, face => Assert.True((left.Places[face[0]] + left.Places[face[1]] + left.Places[face[2]]).Length() / 3 > .95f * Radius));
    }

    /// <summary>Clothes are cut from this net: it may end only at the neck, and its points must lie on her skin.</summary>
    [Fact]
    public void The_body_is_one_skin_from_neck_to_fingers_and_feet()
    {
        var body = BodyNet.At(1);
        var end = Assert.Single(Borders(body));
        Assert.All(end, i => Assert.True(body.Places[i].Y > BodyNet.NeckLine));
        Assert.All(body.Grip, grip => Assert.Equal(1, grip.Sum(), .001f));
        Assert.True(body.Places.Count(at => MathF.Abs(Figure.Body(at)) > .0005f) < body.Places.Count / 200);
    }
}

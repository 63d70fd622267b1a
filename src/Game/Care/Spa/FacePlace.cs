namespace Game;

/// <summary>A place of her head's picture, found again on her however she moves and whatever face she has.</summary>
public sealed class FacePlace
{
    readonly SkinnedRenderer head;
    readonly (int Vertex, float Share)[] corners;

    public FacePlace(SkinnedRenderer head, Vector2 uv)
    {
        this.head = head;
        corners = Find(head.Mesh!, uv);
    }

    public Vector3 Now
    {
        get
        {
            if (!PosedMesh.Of(head, out var posed)) return default;
            var place = Vector3.Zero;
            foreach (var (vertex, share) in corners) place += posed.Places[vertex] * share;
            return place;
        }
    }

    /// <summary>The triangle of the mesh that holds the place, or comes nearest to it. If two hold it, the smaller one counts: the other only
    /// bridges a gap in the picture.</summary>
    static (int, float)[] Find(Mesh mesh, Vector2 uv)
    {
        var best = float.MinValue;
        (int, float)[] found = [];
        var (start, count) = mesh.Parts[0].Levels[0];
        for (var i = start; i < start + count; i += 3)
        {
            var (a, b, c) = (mesh.Indices[i], mesh.Indices[i + 1], mesh.Indices[i + 2]);
            Vector2 from = mesh.Uv[a], ab = mesh.Uv[b] - from, ac = mesh.Uv[c] - from, to = uv - from;
            var area = ab.X * ac.Y - ab.Y * ac.X;
            if (MathF.Abs(area) < 1e-9f) continue;
            var second = (to.X * ac.Y - to.Y * ac.X) / area;
            var third = (ab.X * to.Y - ab.Y * to.X) / area;
            var inside = Math.Min(Math.Min(second, third), 1 - second - third);
            var worth = inside >= -1e-4f ? 1 / MathF.Abs(area) : inside * MathF.Sqrt(MathF.Abs(area));
            if (worth <= best) continue;
            best = worth;
            found = [(a, 1 - second - third), (b, second), (c, third)];
        }
        return found;
    }
}

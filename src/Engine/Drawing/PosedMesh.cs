namespace Engine;

/// <summary>A mesh as it stands in the world now, worked out by the processor and only when it has moved.</summary>
public sealed class PosedMesh
{
    readonly Vector3[] places;
    int? version;

    PosedMesh(Mesh mesh) => (Mesh, places) = (mesh, new Vector3[mesh.Positions.Length]);

    public Mesh Mesh { get; }
    public ReadOnlySpan<Vector3> Places => places;
    public Vector3 Middle { get; private set; }
    Vector3 low, high;

    /// <summary>False when the renderer has no mesh.</summary>
    public static bool Of(MeshRenderer renderer, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out PosedMesh? posed)
    {
        posed = renderer.Posed;
        if (renderer.Mesh is not { } mesh) return false;
        if (posed?.Mesh != mesh) renderer.Posed = posed = new(mesh);
        posed.Refresh(renderer);
        return true;
    }

    void Refresh(MeshRenderer renderer)
    {
        var now = renderer.PoseVersion;
        if (version == now) return;
        version = now;
        renderer.Pose(places);
        if (places.Length == 0) return;
        low = high = places[0];
        foreach (var place in places) (low, high) = (Vector3.Min(low, place), Vector3.Max(high, place));
        Middle = (low + high) / 2;
    }

    /// <summary>The nearest triangle that looks towards the ray, and how much its second and third corner count at that point.</summary>
    internal bool Find(Ray ray, float reach, out int triangle, out float distance, out Vector2 share)
    {
        (triangle, distance, share) = (-1, reach, default);
        if (places.Length == 0 || !Rays.MeetsBox(ray.Origin, ray.Direction, low - new Vector3(1e-4f), high + new Vector3(1e-4f), out _)) return false;
        var indices = Mesh.Indices;
        foreach (var part in Mesh.Parts)
        {
            if (part.Levels.Length == 0) continue;
            var (start, count) = part.Levels[0];
            for (var i = start; i < start + count; i += 3)
            {
                Vector3 a = places[indices[i]], ab = places[indices[i + 1]] - a, ac = places[indices[i + 2]] - a;
                var across = Vector3.Cross(ray.Direction, ac);
                // Seen from behind or from the side, or without a surface: rounding leaves a little of that.
                var face = Vector3.Dot(ab, across);
                if (face <= 1e-9f) continue;
                var from = ray.Origin - a;
                var second = Vector3.Dot(from, across);
                if (second < 0 || second > face) continue;
                var over = Vector3.Cross(from, ab);
                var third = Vector3.Dot(ray.Direction, over);
                if (third < 0 || second + third > face) continue;
                var far = Vector3.Dot(ac, over) / face;
                if (far < 0 || far > distance) continue;
                (triangle, distance, share) = (i, far, new Vector2(second, third) / face);
            }
        }
        return triangle >= 0;
    }

    internal Vector2 Mix(Vector2[] values, int triangle, Vector2 share)
    {
        Vector2 a = values[Mesh.Indices[triangle]], b = values[Mesh.Indices[triangle + 1]], c = values[Mesh.Indices[triangle + 2]];
        return a + (b - a) * share.X + (c - a) * share.Y;
    }
}

/*
 * Waves a cloth by weighing two wave shapes of one mesh, which Weave builds once and flags share.
 * OnWake has to run first, because it finds or adds the renderer whose weights OnLateUpdate then
 * sets from the clock.
 */
namespace Engine;

/// <summary>A cloth that hangs on its left edge and waves. Its picture is the material's.</summary>
public sealed class Flag : Component
{
    const int Columns = 14, Rows = 6;

    static Mesh? cloth;

    public Vector2 Size = new(0.9f, 0.6f);
    public Texture? Picture;

    /// <summary>Waves a second.</summary>
    public float Speed = 0.6f;

    MeshRenderer? renderer;

    protected override void OnWake()
    {
        renderer = Object.GetOrAdd<MeshRenderer>();
        renderer.Mesh ??= cloth ??= Weave();
        if (renderer.SharedMaterials.Count == 0) renderer.Material = new Material("cloth") { TwoSided = true, MainTexture = Picture };
        // The woven cloth is one unit wide and high, so Size becomes its scale here; another mesh
        // keeps the scale it has.
        if (ReferenceEquals(renderer.Mesh, cloth)) Object.LocalScale = new(Size, Size.X);
    }

    protected override void OnLateUpdate()
    {
        // The id shifts the phase by sevenths of a wave, so that flags needn't swing in step: id
        // 10 starts at 3/7.
        var (sin, cos) = MathF.SinCos((Clock.Time * Speed + Object.Id % 7 / 7f) * MathF.Tau);
        renderer!.SetShape(0, sin * 100);
        renderer.SetShape(1, cos * 100);
    }

    // Two standing waves, a quarter apart, together make one that runs.
    static Mesh Weave()
    {
        var count = (Columns + 1) * (Rows + 1);
        var (places, uv, indices) = (new Vector3[count], new Vector2[count], new List<int>());
        for (var i = 0; i < count; i++)
        {
            uv[i] = new(i % (Columns + 1) / (float)Columns, i / (Columns + 1) / (float)Rows);
            places[i] = new(uv[i].X, uv[i].Y - 0.5f, 0);
            // The last column and row start no square; i = 0 gives the triangles 0, 15, 1 and 1,
            // 15, 16.
            if (i % (Columns + 1) < Columns && i / (Columns + 1) < Rows) indices.AddRange([i, i + Columns + 1, i + 1, i + 1, i + Columns + 1, i + Columns + 2]);
        }
        MeshShape Wave(string name, float start)
        {
            var (offsets, normals) = (new Vector3[count], new Vector3[count]);
            for (var i = 0; i < count; i++)
            {
                var (sin, cos) = MathF.SinCos(uv[i].X * 8 + uv[i].Y * 1.2f + start);
                // Zero at the hung edge, which therefore stays still, and widest at the loose one.
                var free = uv[i].X * 0.075f;
                offsets[i] = new(0, -uv[i].X * uv[i].X * 0.01f * sin, free * sin);
                // The slopes of free * sin along x and y, so 8 and 1.2 must match the wave's own
                // numbers.
                normals[i] = new(0.075f * sin + free * 8 * cos, free * 1.2f * cos, 0);
            }
            return new(name, [.. Enumerable.Range(0, count)], offsets, normals);
        }
        return new()
        {
            Name = "flag",
            Positions = places,
            Normals = [.. Enumerable.Repeat(-Vector3.UnitZ, count)],
            Uv = uv,
            Indices = [.. indices],
            Parts = [new("flag", [(0, indices.Count)])],
            Shapes = [Wave("one", 0), Wave("two", -MathF.PI / 2)],
        };
    }
}

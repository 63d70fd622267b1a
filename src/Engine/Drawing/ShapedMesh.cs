namespace Engine;

/// <summary>A mesh with weights on its shapes, 0 to 100. The vertices are worked out only after a weight has changed.</summary>
sealed class ShapedMesh(Mesh mesh)
{
    readonly float[] weights = new float[mesh.Shapes.Length];
    Vector3[]? positions, normals;
    bool stale;

    public Mesh Mesh => mesh;

    /// <summary>Rises with every change; 0 as long as no shape was ever used.</summary>
    public int Version { get; private set; }

    public float this[int shape]
    {
        get => (uint)shape < weights.Length ? weights[shape] : 0;
        set
        {
            if ((uint)shape >= weights.Length || weights[shape] == value) return;
            weights[shape] = value;
            stale = true;
            Version++;
        }
    }

    public Vector3[] Positions { get { Refresh(); return positions ?? mesh.Positions; } }
    public Vector3[] Normals { get { Refresh(); return normals ?? mesh.Normals; } }

    float Part(int shape)
    {
        var (half, not) = mesh.Ties[shape];
        if (half >= 0) return Math.Max(0, 1 - Math.Abs(Drawn(half) / 50 - 1));
        return Drawn(shape) / 100 * (not >= 0 ? 1 - Math.Clamp(Drawn(not) / 100, 0, 1) : 1);
    }

    /// <summary>The weight with which a shape is drawn. Lids are shown either open or shut, because what lies between looks sly.</summary>
    float Drawn(int shape) => mesh.Shapes[shape].Name != "blink" ? weights[shape] : weights[shape] > 40 ? 100 : weights[shape] * 0.5f;

    void Refresh()
    {
        if (!stale) return;
        stale = false;
        positions ??= new Vector3[mesh.Positions.Length];
        normals ??= new Vector3[mesh.Normals.Length];
        mesh.Positions.CopyTo(positions, 0);
        mesh.Normals.CopyTo(normals, 0);
        for (var s = 0; s < weights.Length; s++)
        {
            var part = Part(s);
            if (part == 0) continue;
            var shape = mesh.Shapes[s];
            for (var i = 0; i < shape.Vertices.Length; i++)
            {
                positions[shape.Vertices[i]] += shape.Offsets[i] * part;
                if (shape.NormalOffsets.Length > 0) normals[shape.Vertices[i]] += shape.NormalOffsets[i] * part;
            }
        }
    }
}

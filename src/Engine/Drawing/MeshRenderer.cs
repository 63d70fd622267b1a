namespace Engine;

/// <summary>Shows a mesh at its object's place.</summary>
public unsafe class MeshRenderer : Visual, IDrawn
{
    ShapedMesh? shaped;
    MeshUpload? ownPlaces;
    Material[] materials = [];
    bool owned;

    public Mesh? Mesh
    {
        get => shaped?.Mesh;
        set
        {
            shaped = value is null ? null : new(value);
            MeshChanged();
        }
    }

    /// <summary>Belongs to what is drawn softly behind everything else: walls, stands, spectators.</summary>
    public bool Far;

    /// <summary>To be switched off for things high up, which leave only dark spots on a polished floor.</summary>
    public bool SeenInFloor = true;

    // ------------------------------------------------------------------ materials

    /// <summary>One for each part of the mesh. Each further one draws the last part again on top, blended. What is set on these
    /// is seen on everything that shares them.</summary>
    public IReadOnlyList<Material> SharedMaterials
    {
        get => materials;
        set => (materials, owned) = ([.. value], false);
    }

    /// <summary>This renderer's own copies, made when they are first asked for.</summary>
    public IReadOnlyList<Material> Materials
    {
        get
        {
            if (!owned) materials = Array.ConvertAll(materials, material => material.Copy());
            owned = true;
            return materials;
        }
        set => (materials, owned) = ([.. value], true);
    }

    /// <summary>The first of this renderer's own copies.</summary>
    public Material? Material
    {
        get => Materials.Count > 0 ? Materials[0] : null;
        set => Materials = value is null ? [] : [value, .. materials.Skip(1)];
    }

    // ------------------------------------------------------------------ shapes

    /// <summary>From 0 to 100; by the shape's name or its place in the list. Unknown ones are ignored.</summary>
    public void SetShape(string name, float weight) { if (Mesh is { } mesh) SetShape(mesh.Shape(name), weight); }
    public void SetShape(int shape, float weight) { if (shaped != null) shaped[shape] = weight; }
    public float GetShape(int shape) => shaped?[shape] ?? 0;

    // ------------------------------------------------------------------ drawing

    internal ShapedMesh? Shaped => shaped;
    internal PosedMesh? Posed;
    private protected virtual void MeshChanged() { }
    private protected virtual (Vector3 Middle, float Reach) Extent
    {
        get
        {
            var (middle, reach) = Mesh!.Extent;
            var world = Object.World;
            var scale = MathF.Sqrt(Math.Max(new Vector3(world.M11, world.M12, world.M13).LengthSquared(),
                Math.Max(new Vector3(world.M21, world.M22, world.M23).LengthSquared(), new Vector3(world.M31, world.M32, world.M33).LengthSquared())));
            return (Vector3.Transform(middle, world), reach * scale);
        }
    }

    internal override void Offer(Camera camera, DrawList to)
    {
        if (Mesh is not { } mesh || mesh.Parts.Length == 0) return;
        var (middle, reach) = Extent;
        if (!camera.MaySee(middle, reach)) return;
        to.People |= mesh.Skinned;
        var distance = Vector3.Dot(middle - camera.Object.Position, camera.Object.Forward);
        for (var i = 0; i < materials.Length; i++)
        {
            var look = materials[i].Look;
            if (look.Hidden) continue;
            to.Polished |= look.Polished;
            // On top of the last part, just after it.
            var queue = i < mesh.Parts.Length ? look.Queue : Math.Max(look.Queue, materials[mesh.Parts.Length - 1].Look.Queue);
            // A girl who fades still hides her own back, and her clothes hide her skin: so distances are drawn first.
            if (look.Fades && i < mesh.Parts.Length && this is SkinnedRenderer) to.Add(this, i + OnlyDistance, queue - 1, distance);
            to.Add(this, i, queue, distance);
        }
    }

    const int OnlyDistance = 1000;

    void IDrawn.Draw(Camera camera, int part)
    {
        var onlyDistance = part >= OnlyDistance;
        if (onlyDistance) part -= OnlyDistance;
        if (Surface.UpsideDown && !SeenInFloor) return;
        var mesh = Mesh!;
        var on = Math.Min(part, mesh.Parts.Length - 1);
        var look = materials[part].Look;
        var levels = mesh.Parts[on].Levels;
        var (start, count) = levels[Math.Min(Level(camera), levels.Length - 1)];
        if (count == 0) return;
        var person = mesh.Skinned ? this as SkinnedRenderer : null;
        var program = Surface.Begin(camera, look, person, mesh.Colors != null, part > on, onlyDistance);
        if (mesh.Skinned) program.Set("uNearer", camera.Object.Forward * Nearer(camera));
        SetPlace(program);
        var slice = person != null ? Slice.Of(person) : null;
        slice?.Begin(program);
        MeshUpload.Of(shaped!, ref ownPlaces).Draw(start, count);
        if (slice != null) Slice.End();
    }

    // Tight clothes lie so close to the skin that far away, with fewer triangles, one would poke through the other. So they
    // count as a few pixels nearer to the eye.
    float Nearer(Camera camera) => Mesh!.Cover is { } cover ? (1.5f + cover.Layer * 0.5f) / camera.PixelsPerMetre(Extent.Middle) + (cover.Layer >= Covers.Lift.From ? Covers.Lift.By : 0) : 0;

    private protected void DrawParts(int level)
    {
        var upload = MeshUpload.Of(shaped!, ref ownPlaces);
        for (var i = 0; i < Mesh!.Parts.Length && i < materials.Length; i++)
        {
            var look = materials[i].Look;
            if (look.Hidden || look.Blended || look.Has(SurfaceLook.Feature.Flat)) continue;
            var levels = Mesh.Parts[i].Levels;
            var (start, count) = levels[Math.Min(level, levels.Length - 1)];
            upload.Draw(start, count);
        }
    }

    // The studio makes about four levels of people, each with half the triangles of the one before.
    int Level(Camera camera)
    {
        var size = camera.PixelsPerMetre(Extent.Middle) * camera.Sharpness;
        // Strands are so thin that they tear when they get much coarser.
        var (finest, fine, coarse) = materials is [{ Kind: "hair" }, ..] ? (800, 190, 90) : (1100, 800, 190);
        // Only faces change their form, and with too few triangles the mouth tears.
        var fewer = Mesh!.Shapes.Length > 0 ? 0 : Renderer.Coarseness;
        // The last level is made for afar: nearer, what is worn below sticks out of a suit.
        return size <= coarse ? 3 : Math.Max(fewer, size > finest ? 0 : size > fine ? 1 : 2);
    }

    private protected virtual void SetPlace(ShaderProgram program)
    {
        Span<Vector4> rows = stackalloc Vector4[3];
        Rows(Object.World, rows);
        program.Set("uBones", rows);
        Surface.Mirrored(Object.World.GetDeterminant() < 0);
    }

    /// <summary>The three rows that matter of a matrix for column vectors.</summary>
    private protected static void Rows(in Matrix4x4 m, Span<Vector4> to)
    {
        to[0] = new(m.M11, m.M21, m.M31, m.M41);
        to[1] = new(m.M12, m.M22, m.M32, m.M42);
        to[2] = new(m.M13, m.M23, m.M33, m.M43);
    }

    /// <summary>The mesh's vertices as they stand in the world now.</summary>
    internal virtual void Pose(Span<Vector3> places)
    {
        var (from, world) = (shaped!.Positions, Object.World);
        for (var i = 0; i < from.Length; i++) places[i] = Vector3.Transform(from[i], world);
    }

    /// <summary>Changes whenever Pose would give another result.</summary>
    internal virtual int PoseVersion => HashCode.Combine(shaped?.Version ?? 0, Object.World);
}

/*
 * Carries a mesh's vertices along with a skeleton's joints, on the graphics card when drawing and
 * on the processor when Pose is asked for places. Both ways take one matrix for each bone from
 * Carry, which reads the joints as they stand at that moment, so whatever moves them has to run
 * first. The joints are looked up by name at first use and kept until the mesh or the skeleton is
 * set. Shadows go through the same SetPlace as the picture, so both show the same pose.
 */
namespace Engine;

/// <summary>Shows a mesh that follows bones: objects below a skeleton's root, found by their names. So the same mesh can be
/// worn by any body.</summary>
public sealed class SkinnedRenderer : MeshRenderer
{
    const int MostBones = 64;

    SceneObject? skeleton;
    SceneObject?[]? bones;

    /// <summary>The object below which the bones are. Setting it again looks for them again.</summary>
    public SceneObject? Skeleton
    {
        get => skeleton;
        set => (skeleton, bones) = (value, null);
    }

    /// <summary>Bones that the mesh wants and the skeleton doesn't have; they stand where its root is.</summary>
    public IEnumerable<string> MissingBones => Mesh is { } mesh ? mesh.BoneNames.Where((_, i) => Bones[i] == null) : [];

    /// <summary>
    /// The bones are listed in the order of the mesh's own names, so a new mesh makes that list
    /// wrong even on the same skeleton.
    /// </summary>
    private protected override void MeshChanged() => (bones, creases, firstSkirtBone) = (null, null, null);

    (int Bone, int Joint)[]? creases;
    /// <summary>
    /// Number of the first skirt joint, or MostBones if the mesh has none; the search gives -1
    /// then, which would count every bone as skirt.
    /// </summary>
    int? firstSkirtBone;

    // Skirts hang on the last joints of a mesh.
    int FirstSkirtBone => firstSkirtBone ??= Array.FindIndex(Mesh!.BoneNames, name => name.StartsWith(SkirtSway.Column, StringComparison.Ordinal)) is >= 0 and var first ? first : MostBones;

    SceneObject?[] Bones => bones ??= FindBones();

    SceneObject?[] FindBones()
    {
        var names = Mesh!.BoneNames;
        if (names.Length > MostBones) Log.Error($"{Mesh.Name} has {names.Length} bones; only {MostBones} are possible.");
        var all = new Dictionary<string, SceneObject>();
        if (skeleton != null)
        {
            // Where names occur twice the first one found stays, but the hair joints below
            // overwrite it.
            foreach (var thing in skeleton.Subtree()) all.TryAdd(thing.Name, thing);
            // Another haircut's joints have the same names, so each renderer asks for its own.
            if (Array.Exists(names, name => name.StartsWith(HairSway.Joint, StringComparison.Ordinal)))
                foreach (var joint in skeleton.GetOrAdd<HairSway>().JointsOf(this)) all[joint.Name] = joint;
        }
        return Array.ConvertAll(names, name => all.GetValueOrDefault(name));
    }

    // From the vertex at rest to where its bone has carried it.
    Matrix4x4 Carry(int bone)
    {
        var at = Bones[bone] ?? skeleton ?? Object;
        var world = at.World;
        var rest = Bones[bone] is null ? Vector3.Zero : Mesh!.BonePlaces[bone];
        // A vertex is taken relative to its bone's resting place, then put through the bone's
        // world matrix. With rest at (0, 1, 0) and the bone unturned at (0, 1.5, 0), the
        // translation is (0, 0.5, 0). No resting turn is taken off, so joints must be unturned at
        // rest.
        world.Translation = Vector3.Transform(-rest, world);
        return world;
    }

    private protected override (Vector3 Middle, float Reach) Extent
    {
        get
        {
            if (Bones.Length == 0) return base.Extent;
            Vector3 low = new(float.MaxValue), high = -low;
            foreach (var bone in Bones)
            {
                var place = (bone ?? skeleton ?? Object).World.Translation;
                (low, high) = (Vector3.Min(low, place), Vector3.Max(high, place));
            }
            // Joints lie inside the body, so 0.35 is added for what surrounds them: joints 1.6
            // apart corner to corner give 0.8 + 0.35 = 1.15.
            return ((low + high) / 2, Vector3.Distance(low, high) / 2 + 0.35f);
        }
    }

    private protected override void SetPlace(ShaderProgram program)
    {
        if (!Mesh!.Skinned) { base.SetPlace(program); return; }
        var count = Math.Min(Bones.Length, MostBones);
        Span<Vector4> rows = stackalloc Vector4[count * 3];
        for (var i = 0; i < count; i++) Rows(Carry(i), rows[(i * 3)..]);
        program.Set("uBones", rows);
        SetCreases(program);
        var swinging = FirstSkirtBone < MostBones ? skeleton?.Get<SkirtSway>() : null;
        // Bone numbers sent here stay below MostBones, so that value marks no vertex as skirt.
        program.Set("uSkirt", swinging != null ? FirstSkirtBone : MostBones);
        if (swinging != null) program.Set("uLimbs", swinging.Limbs);
        // A negative determinant means the skeleton is mirrored, which reverses the winding of the
        // triangles.
        Surface.Mirrored((skeleton ?? Object).World.GetDeterminant() < 0);
    }

    void SetCreases(ShaderProgram program)
    {
        Span<Vector4> rows = stackalloc Vector4[Creases.Most * 2];
        var count = 0;
        if (Mesh!.Cover != null)
            foreach (var (bone, joint) in creases ??= Creases.Of(Mesh))
                if (Bones[bone] is { } now && Creases.Measure(joint, now.LocalRotation, Mesh.BonePlaces[bone], rows[(count * 2)..])) count++;
        program.Set("uBends", count);
        if (count > 0) program.Set("uCreases", rows[..(count * 2)]);
    }

    internal (Vector3 Middle, float Reach) Reach => Extent;

    /// <summary>Draws only distances, for shadows. The coarse levels do.</summary>
    internal void DrawDepth()
    {
        if (SharedMaterials is not [var surface, ..]) return;
        SetPlace(Surface.BeginDepth(surface.Look));
        DrawParts(4);
    }

    internal override void Pose(Span<Vector3> places)
    {
        var mesh = Mesh!;
        if (!mesh.Skinned) { base.Pose(places); return; }
        Span<Matrix4x4> carry = new Matrix4x4[Bones.Length];
        for (var i = 0; i < carry.Length; i++) carry[i] = Carry(i);
        var from = Shaped!.Positions;
        for (var i = 0; i < from.Length; i++)
        {
            var sum = Vector3.Zero;
            for (var j = i * 4; j < i * 4 + 4; j++)
                if (mesh.Weights![j] is > 0 and var weight) sum += Vector3.Transform(from[i], carry[mesh.Joints![j]]) * weight;
            // The four weights of a vertex add up to 255: 204 and 51 mean 0.8 and 0.2.
            places[i] = sum / 255;
        }
        if (FirstSkirtBone is < MostBones and var skirt && skeleton?.Get<SkirtSway>() is { } swinging)
            for (var i = 0; i < from.Length; i++)
                if (mesh.Joints![i * 4] >= skirt) places[i] = swinging.Outside(places[i]);
    }

    internal override int PoseVersion
    {
        get
        {
            var hash = new HashCode();
            hash.Add(Shaped?.Version ?? 0);
            foreach (var bone in Bones) hash.Add((bone ?? skeleton ?? Object).World);
            return hash.ToHashCode();
        }
    }
}

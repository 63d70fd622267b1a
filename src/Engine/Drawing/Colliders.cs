namespace Engine;

/// <summary>Where a ray meets something.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, float Distance)
{
    /// <summary>The mesh's two texture coordinates at that point: where paint is put on its pictures.</summary>
    public Vector2 Uv { get; init; }
    public Vector2 Uv2 { get; init; }
    public SceneObject Object => Collider.Object;
}

/// <summary>A form that rays can find. Nothing pushes or falls.</summary>
public abstract class Collider : Component
{
    static readonly List<Collider> all = [];

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);

    /// <summary>Whether the ray meets this one, whatever its layer, even while it is switched off.</summary>
    public abstract bool Find(Ray ray, out Hit hit, float reach = float.MaxValue);

    /// <summary>The nearest thing in the scene that the ray meets. Layer 2 is left out unless asked for.</summary>
    public static bool FindNearest(Ray ray, out Hit nearest, float reach = float.MaxValue, uint layers = ~4u)
    {
        nearest = default;
        var found = false;
        for (var i = 0; i < all.Count; i++)
        {
            var one = all[i];
            if (!one.Running || (layers >> one.Object.Layer & 1) == 0 || !one.Find(ray, out var hit, reach)) continue;
            (nearest, reach, found) = (hit, hit.Distance, true);
        }
        return found;
    }

    /// <summary>All that the ray meets in the scene, the nearest first.</summary>
    public static List<Hit> FindAll(Ray ray, float reach = float.MaxValue, uint layers = ~4u)
    {
        var hits = new List<Hit>();
        for (var i = 0; i < all.Count; i++)
            if (all[i].Running && (layers >> all[i].Object.Layer & 1) != 0 && all[i].Find(ray, out var hit, reach)) hits.Add(hit);
        hits.Sort((a, b) => a.Distance.CompareTo(b.Distance));
        return hits;
    }

    /// <summary>The ray as seen from the object; its direction keeps the world's distances, so it may be longer or shorter than 1.</summary>
    private protected bool ToLocal(Ray ray, out Vector3 origin, out Vector3 direction)
    {
        (origin, direction) = (default, default);
        // A flat object can't be turned back; as thin as paper it can.
        var world = Object.World;
        if (!Matrix4x4.Invert(world, out var back))
        {
            if (new Vector3(world.M31, world.M32, world.M33).LengthSquared() > 1e-12f) return false;
            var normal = Vector3.Cross(new(world.M11, world.M12, world.M13), new(world.M21, world.M22, world.M23));
            if (normal.LengthSquared() < 1e-18f) return false;
            normal = Vector3.Normalize(normal) * 1e-4f;
            (world.M31, world.M32, world.M33) = (normal.X, normal.Y, normal.Z);
            if (!Matrix4x4.Invert(world, out back)) return false;
        }
        origin = Vector3.Transform(ray.Origin, back);
        direction = Vector3.TransformNormal(ray.Direction, back);
        return true;
    }

    private protected bool Met(Ray ray, float distance, float reach, out Hit hit)
    {
        hit = new(this, ray.At(distance), distance);
        return distance >= 0 && distance <= reach;
    }
}

/// <summary>A box, which may be as thin as paper.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Middle, Size = Vector3.One;

    public override bool Find(Ray ray, out Hit hit, float reach = float.MaxValue)
    {
        hit = default;
        return ToLocal(ray, out var origin, out var direction) && Rays.MeetsBox(origin, direction, Middle - Size / 2, Middle + Size / 2, out var distance) && Met(ray, distance, reach, out hit);
    }
}

public sealed class SphereCollider : Collider
{
    public Vector3 Middle;
    public float Radius = 0.5f;

    public override bool Find(Ray ray, out Hit hit, float reach = float.MaxValue)
    {
        hit = default;
        return ToLocal(ray, out var origin, out var direction) && Rays.MeetsBall(origin, direction, Middle, Radius, out var distance) && Met(ray, distance, reach, out hit);
    }
}

/// <summary>The triangles of the mesh beside it as they stand now, posed and shaped; found from their front only.</summary>
public sealed class MeshCollider : Collider
{
    /// <summary>Shows the mesh that is meant; without one, the renderer of its own object does.</summary>
    public MeshRenderer? Renderer;

    public override bool Find(Ray ray, out Hit hit, float reach = float.MaxValue)
    {
        hit = default;
        var renderer = Renderer ?? Get<MeshRenderer>();
        if (renderer == null || !PosedMesh.Of(renderer, out var posed) || !posed.Find(ray, reach, out var triangle, out var distance, out var share)) return false;
        hit = new(this, ray.At(distance), distance) { Uv = posed.Mix(posed.Mesh.Uv, triangle, share), Uv2 = posed.Mesh.Uv2 is { } second ? posed.Mix(second, triangle, share) : default };
        return true;
    }
}

/*
 * Fills and empties a pool of copies built from templates. Unused copies wait in free, listed per
 * template, while allocated maps each copy in use to its template, so removing a template has to
 * deal with both.
 */
namespace Quorvel;

public sealed partial class ObjectPool
{
    public bool IsInstanceAllocated(SceneObject instance) => allocated.ContainsKey(instance);

    public void AddToPool(string path, int count)
    {
        if (Resources.Load<Template>(path) is { } template) AddToPool(template, count);
    }

    public void AddToPool(Template template, int count)
    {
        for (var i = 0; i < count; i++) Keep(template, template.Build());
    }

    public SceneObject Allocate(Template template, Vector3 position, Quaternion rotation) =>
        Allocate(template, null, copy => (copy.Position, copy.Rotation) = (position, rotation));

    public void RemoveFromPool(string path)
    {
        if (IsInPool(path)) RemoveFromPool(Resources.Load<Template>(path)!);
    }

    /// <summary>Copies that are in use stay where they are, but no longer belong to the pool.</summary>
    public void RemoveFromPool(Template template)
    {
        // This comes before the early return, so copies in use are forgotten even when the
        // template has no free list.
        foreach (var (copy, origin) in allocated)
            if (origin == template) allocated.Remove(copy);
        if (!free.Remove(template, out var copies)) return;
        foreach (var copy in copies) copy.Destroy();
    }

    /// <summary>Also destroys the copies that are in use.</summary>
    public void RemoveFromPoolAll()
    {
        // The copies are read lazily from both collections, so clearing has to wait until they are
        // destroyed.
        foreach (var copy in free.Values.SelectMany(copies => copies).Concat(allocated.Keys)) copy.Destroy();
        free.Clear();
        allocated.Clear();
    }

    public void DebugPrint()
    {
        Log.Info("============DebugPrint");
        foreach (var (template, copies) in free) Log.Info($"========={template} {copies.Count}");
    }
}

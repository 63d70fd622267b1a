namespace Quorvel;

/// <summary>Keeps what was made from templates for the next time. A copy sleeps until it is handed out, so that it wakes where it belongs.</summary>
public sealed class ObjectPool : Component
{
    readonly AutoDictionary<Template, Queue<SceneObject>> free = new();
    readonly Dictionary<SceneObject, Template> allocated = [];

    public bool IsInPool(Template template) => free.ContainsKey(template);
    public bool IsInPool(string path) => Resources.Exists<Template>(path) && IsInPool(Resources.Load<Template>(path)!);
    public bool IsInstanceAllocated(SceneObject instance) => allocated.ContainsKey(instance);

    public void AddToPool(string path, int count)
    {
        if (Resources.Load<Template>(path) is { } template) AddToPool(template, count);
    }

    public void AddToPool(Template template, int count)
    {
        for (var i = 0; i < count; i++) Keep(template, template.Build());
    }

    void Keep(Template template, SceneObject copy)
    {
        copy.Active = false;
        copy.SetParent(Object, Placement.KeepLocal);
        free[template].Enqueue(copy);
    }

    // ------------------------------------------------------------------ handing out

    /// <summary>Null when there is no such template.</summary>
    public SceneObject? Allocate(string path, SceneObject? parent = null) =>
        Resources.Load<Template>(path) is { } template ? Allocate(template, parent) : null;

    /// <summary>Below the pool itself unless the caller has a place for it.</summary>
    public SceneObject Allocate(Template template, SceneObject? parent = null) => Allocate(template, parent, _ => { });

    public SceneObject Allocate(Template template, Vector3 position, Quaternion rotation) =>
        Allocate(template, null, copy => (copy.Position, copy.Rotation) = (position, rotation));

    SceneObject Allocate(Template template, SceneObject? parent, Action<SceneObject> place)
    {
        var copies = free[template];
        // A copy that was released twice may have been destroyed meanwhile.
        while (copies.TryPeek(out var next) && next.Destroyed) copies.Dequeue();
        if (copies.Count == 0)
        {
            ForgetDead();
            Keep(template, template.Build());
        }
        var copy = copies.Dequeue();
        copy.SetParent(parent ?? Object, Placement.KeepLocal);
        place(copy);
        allocated[copy] = template;
        copy.Active = true;
        return copy;
    }

    /// <summary>Forgets copies that were destroyed with their scene.</summary>
    void ForgetDead()
    {
        foreach (var copy in allocated.Keys)
            if (copy.Destroyed) allocated.Remove(copy);
    }

    /// <summary>Takes a copy back. Objects that don't come from this pool are destroyed.</summary>
    public void Release(SceneObject instance)
    {
        if (allocated.Remove(instance, out var template) && !instance.Destroyed) Keep(template, instance);
        else instance.Destroy();
    }

    // ------------------------------------------------------------------ letting go

    public void RemoveFromPool(string path)
    {
        if (IsInPool(path)) RemoveFromPool(Resources.Load<Template>(path)!);
    }

    /// <summary>Copies that are in use stay where they are, but no longer belong to the pool.</summary>
    public void RemoveFromPool(Template template)
    {
        foreach (var (copy, origin) in allocated)
            if (origin == template) allocated.Remove(copy);
        if (!free.Remove(template, out var copies)) return;
        foreach (var copy in copies) copy.Destroy();
    }

    /// <summary>Also destroys the copies that are in use.</summary>
    public void RemoveFromPoolAll()
    {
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

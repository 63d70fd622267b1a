namespace Quorvel;

/// <summary>Keeps what was made from templates for the next time. A copy sleeps until it is handed out, so that it wakes where it belongs.</summary>
public sealed partial class ObjectPool : Component
{
    readonly AutoDictionary<Template, Queue<SceneObject>> free = new();
    readonly Dictionary<SceneObject, Template> allocated = [];

    public bool IsInPool(Template template) => free.ContainsKey(template);
    public bool IsInPool(string path) => Resources.Exists<Template>(path) && IsInPool(Resources.Load<Template>(path)!);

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
}

/*
 * Builds objects from templates, given directly or by a resource path, and puts them under a
 * parent. The overloads that take a path load the template and hand it on to the one that builds,
 * which leaves the placing to SetParent. The plain forms pass a missing template on as null, while
 * InstantiateOrCreate makes an empty object instead. The generic forms then look for a component
 * on the result.
 */
namespace Game;

/// Brings objects into the scene from their templates.
public static class VimoLoad
{
    public enum TransStayOption
    {
        /// Exactly where the parent is.
        Non,
        /// As the template says, seen from the parent.
        Local,
        /// Where it would be without a parent.
        World
    }

    public static void SetParent(SceneObject? thing, SceneObject? parent, TransStayOption stayOption = TransStayOption.Non)
    {
        if (thing == null) return;
        // A thing that is in no scene yet enters directly under its parent. Only World with a
        // parent goes the other way, because the place in the world has to be kept while the
        // parent is set.
        if (thing.Scene == null && (parent == null || stayOption != TransStayOption.World)) thing.Enter(parent);
        else thing.SetParent(parent, stayOption == TransStayOption.World ? Placement.KeepWorld : Placement.KeepLocal);
        // Comes last, since it wipes the local placement that the step above has kept.
        if (stayOption == TransStayOption.Non) thing.SetZero();
    }

    // ------------------------------------------------------------------ from a template

    public static SceneObject? Instantiate(Template? template, SceneObject? parent = null, TransStayOption stayOption = TransStayOption.Non)
    {
        if (template == null) return null;
        var made = template.Build();
        SetParent(made, parent, stayOption);
        return made;
    }

    public static SceneObject? Instantiate(string? path, SceneObject? parent = null, TransStayOption stayOption = TransStayOption.Non) =>
        string.IsNullOrEmpty(path) ? null : Instantiate(ResourceManager.Load<Template>(path), parent, stayOption);

    /// <summary>
    /// The object is built and placed before T is looked for, so null can also mean an object
    /// without a T.
    /// </summary>
    public static T? Instantiate<T>(Template? template, SceneObject? parent = null, TransStayOption stayOption = TransStayOption.Non) where T : class =>
        Instantiate(template, parent, stayOption)?.Get<T>();

    public static T? Instantiate<T>(string? path, SceneObject? parent = null, TransStayOption stayOption = TransStayOption.Non) where T : class =>
        Instantiate(path, parent, stayOption)?.Get<T>();

    /// Without the template an empty object takes its place.
    public static SceneObject InstantiateOrCreate(string? path, SceneObject? parent = null, TransStayOption stayOption = TransStayOption.Non)
    {
        if (Instantiate(path, parent, stayOption) is { } made) return made;
        // Named after the last part of the path: "UI/Shop/Item" gives "Item". Without a slash
        // LastIndexOf gives -1, so the cut starts at 0 and the whole path is the name.
        var empty = new SceneObject(path?[(path.LastIndexOf('/') + 1)..] ?? "");
        SetParent(empty, parent, stayOption);
        return empty;
    }

    /// <summary>
    /// A template that lacks T gets one added, so the result is there either way.
    /// </summary>
    public static T InstantiateOrCreate<T>(string? path, SceneObject? parent = null, TransStayOption stayOption = TransStayOption.Non) where T : Component, new() =>
        InstantiateOrCreate(path, parent, stayOption).GetOrAdd<T>();

    /// A copy of one's own, to be changed.
    public static Material? InstantiateMaterial(string path) => ResourceManager.Load<Material>(path)?.Copy();

    // ------------------------------------------------------------------ components

    public static T GetOrAddComponent<T>(SceneObject thing) where T : Component, new() => thing.GetOrAdd<T>();
    public static T GetOrAddComponent<T>(Component part) where T : Component, new() => part.Object.GetOrAdd<T>();

    /// <summary>
    /// When none is found, the new one goes onto the thing itself and not onto a child.
    /// </summary>
    public static T GetOrAddComponentInChildren<T>(SceneObject thing, bool includeInactive = false) where T : Component, new() =>
        thing.GetBelow<T>(includeInactive) ?? thing.Add<T>();

    public static void RemoveComponent<T>(SceneObject thing) where T : Component => thing.Get<T>()?.Destroy();
}

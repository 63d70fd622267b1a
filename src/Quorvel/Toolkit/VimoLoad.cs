/*
 * Builds objects from templates and places them under a parent or in the scene itself. A template
 * or a path turns implicitly into a Source, which Instantiate builds and hands to SetParent for
 * placing. The InstantiateOrCreate pair falls back on an empty object, so its callers get an
 * object even without a template.
 */
namespace Quorvel;

/// <summary>Brings objects into the scene from their templates.</summary>
public static partial class VimoLoad
{
    public enum TransStayOption
    {
        /// <summary>Exactly where the parent is.</summary>
        Non,
        /// <summary>As the template says, seen from the parent.</summary>
        Local,
        /// <summary>Where it would be without a parent.</summary>
        World
    }

    /// <summary>Every template can also be named by its path.</summary>
    public readonly record struct Source(Template? Template, string Name)
    {
        public static implicit operator Source(Template? template) => new(template, template?.Name ?? "");
        /// <summary>
        /// The name is what follows the last slash: "ui/shop/Door" gives "Door". Without a slash
        /// LastIndexOf gives -1, so the name starts at 0 and is the whole path. It is kept even if
        /// no template is loaded, because InstantiateOrCreate names its empty object after it.
        /// </summary>
        public static implicit operator Source(string? path) => string.IsNullOrEmpty(path) ? new(null, "") : new(ResourceManager.Load<Template>(path), path[(path.LastIndexOf('/') + 1)..]);
    }

    public static void SetParent(SceneObject? thing, SceneObject? parent, TransStayOption stayOption = TransStayOption.Non)
    {
        if (thing == null) return;
        // Enter is only for a thing that has no parent and is to get none; a parent that is no
        // longer alive counts as null here.
        if (parent == null && thing.Parent == null) thing.Enter();
        else thing.SetParent(EngineObject.Alive(parent) ? parent : null, stayOption == TransStayOption.World ? Placement.KeepWorld : Placement.KeepLocal);
        // Runs last, since it resets the placement that KeepLocal has just preserved.
        if (stayOption is not (TransStayOption.Local or TransStayOption.World)) thing.SetZero();
    }

    public static SceneObject? Instantiate(Source template, SceneObject? parent = null, TransStayOption stayOption = TransStayOption.Non)
    {
        if (template.Template == null) return null;
        var made = template.Template.Build();
        SetParent(made, parent, stayOption);
        return made;
    }

    /// <summary>
    /// The object is already built and placed when its component is looked up.
    /// </summary>
    public static T? Instantiate<T>(Source template, SceneObject? parent = null, TransStayOption stayOption = TransStayOption.Non) where T : class =>
        Instantiate(template, parent, stayOption)?.Get<T>();

    /// <summary>Without the template an empty object takes its place.</summary>
    public static SceneObject InstantiateOrCreate(Source template, SceneObject? parent = null, TransStayOption stayOption = TransStayOption.Non)
    {
        if (Instantiate(template, parent, stayOption) is { } made) return made;
        var empty = new SceneObject(template.Name);
        SetParent(empty, parent, stayOption);
        return empty;
    }

    public static T InstantiateOrCreate<T>(Source template, SceneObject? parent = null, TransStayOption stayOption = TransStayOption.Non) where T : Component, new() =>
        GetOrAddComponent<T>(InstantiateOrCreate(template, parent, stayOption));

    public static T GetOrAddComponent<T>(SceneObject thing) where T : Component, new() => thing.GetOrAdd<T>();
}

/*
 * Creates objects from templates, copies loaded assets, and finds components or adds them when
 * missing. The overloads that take a template or a component first get to the object, then search
 * it. Generic methods have the compiler check that the component can be made, while those taking a
 * Type check it in Add at run time and can return null.
 */
namespace Quorvel;

public static partial class VimoLoad
{
    public static void SetParent(Component? part, SceneObject? parent, TransStayOption stayOption = TransStayOption.Non)
    {
        // The whole object moves, not the component alone; a null part is ignored.
        if (part != null) SetParent(part.Object, parent, stayOption);
    }

    // ------------------------------------------------------------------ from a template

    public static Component? InstantiateOrCreate(Type type, Source template, SceneObject? parent = null, TransStayOption stayOption = TransStayOption.Non) =>
        GetOrAddComponent(type, InstantiateOrCreate(template, parent, stayOption));

    public static T InstantiateOrCreateInChildren<T>(Source template, SceneObject? parent = null, TransStayOption stayOption = TransStayOption.Non, bool includeInactive = false) where T : Component, new() =>
        GetOrAddComponentInChildren<T>(InstantiateOrCreate(template, parent, stayOption), includeInactive);

    public static Component? InstantiateOrCreateInChildren(Type type, Source template, SceneObject? parent = null, TransStayOption stayOption = TransStayOption.Non, bool includeInactive = false) =>
        GetOrAddComponentInChildren(type, InstantiateOrCreate(template, parent, stayOption), includeInactive);

    /// <summary>A copy of one's own, to be changed. What can't be changed is shared.</summary>
    public static T? InstantiateOrCreateAssets<T>(string path) where T : EngineObject
    {
        if (ResourceManager.Load<T>(path) is not { } asset)
        {
            Log.Error($"path is error or can not find \"{typeof(T).FullName}\" target");
            return null;
        }
        // The asset's run-time type decides, not T: asked for as EngineObject, a Material is still
        // copied. Other types come back as the loaded instance, so changing one changes it for its
        // other users.
        return (T)(asset switch { Material material => material.Copy(), Picture picture => picture.Copy(), MotionSet set => set.Copy(), _ => (EngineObject)asset });
    }

    // ------------------------------------------------------------------ components

    public static T GetOrAddComponent<T>(Component part) where T : Component, new() => part.Object.GetOrAdd<T>();
    /// <summary>
    /// Add is reached only when nothing was found, so its error is logged only then.
    /// </summary>
    public static Component? GetOrAddComponent(Type type, SceneObject thing) => thing.Get(type) ?? Add(type, thing);
    public static Component? GetOrAddComponent(Type type, Component part) => GetOrAddComponent(type, part.Object);

    /// <summary>
    /// When the search finds nothing, the new component goes on thing itself, not on a child. With
    /// includeInactive false, one that is switched off can be passed over and a second one added.
    /// </summary>
    public static T GetOrAddComponentInChildren<T>(SceneObject thing, bool includeInactive = false) where T : Component, new() =>
        thing.GetBelow<T>(includeInactive) ?? thing.Add<T>();

    public static T GetOrAddComponentInChildren<T>(Component part, bool includeInactive = false) where T : Component, new() =>
        GetOrAddComponentInChildren<T>(part.Object, includeInactive);

    /// <summary>
    /// IsInstanceOfType also accepts derived classes, so an abstract type can be found here
    /// although Add would refuse to make it.
    /// </summary>
    public static Component? GetOrAddComponentInChildren(Type type, SceneObject thing, bool includeInactive = false) =>
        thing.GetAll<Component>(includeInactive).Find(type.IsInstanceOfType) ?? Add(type, thing);

    public static Component? GetOrAddComponentInChildren(Type type, Component part, bool includeInactive = false) =>
        GetOrAddComponentInChildren(type, part.Object, includeInactive);

    static Component? Add(Type type, SceneObject thing)
    {
        // Component itself fails IsSubclassOf and is refused. CreateInstance would throw for an
        // abstract type or one without a public parameterless constructor, so both are ruled out
        // first and end in a logged null.
        if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && type.GetConstructor([]) != null) return thing.Add((Component)Activator.CreateInstance(type)!);
        Log.Error($"VimoLoad->GetOrAddComponent: component [{type.Name}] can NOT be added.");
        return null;
    }

    /// <summary>
    /// Takes off the one component that Get finds, and does nothing when there is none.
    /// </summary>
    public static void RemoveComponent<T>(SceneObject thing) where T : Component => thing.Get<T>()?.Destroy();
    public static void RemoveComponent<T>(Component part) where T : Component => RemoveComponent<T>(part.Object);
}

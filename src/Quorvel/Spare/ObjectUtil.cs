/*
 * Builds a copy of a template, places it under a parent and returns one of its components; the
 * path overload loads the template first. Small helpers for resetting a placement and reading a
 * dictionary stand beside it.
 */
namespace ZR.Core;

public static class TransformUtil
{
    /// <summary>How a new copy is placed under its parent.</summary>
    public enum StayOption { Local, World, Reset }

    public static void Reset(SceneObject node)
    {
        node.LocalPosition = Vector3.Zero;
        node.LocalRotation = Quaternion.Identity;
        node.LocalScale = Vector3.One;
    }
}

public static class ObjectUtil
{
    public static T? Instantiate<T>(string path, SceneObject? parent, TransformUtil.StayOption stayOption) where T : Component =>
        Instantiate<T>(Resources.Load<Template>(path), parent, stayOption);

    /// <summary>Null when there is no template or it lacks the component.</summary>
    public static T? Instantiate<T>(Template? template, SceneObject? parent, TransformUtil.StayOption stayOption) where T : Component
    {
        if (template == null) return null;
        var copy = template.Build();
        if (copy.Get<T>() == null) return null;
        // Reset runs before the copy gets its parent. World without a parent falls to Enter, like
        // the other options.
        if (stayOption == TransformUtil.StayOption.Reset) TransformUtil.Reset(copy);
        if (stayOption == TransformUtil.StayOption.World && parent != null) copy.SetParent(parent, Placement.KeepWorld);
        else copy.Enter(parent);
        return copy.Get<T>();
    }
}

public static class DictionaryExtensions
{
    /// <summary>
    /// Being an extension, it can be called on a null dictionary, which is passed on to
    /// DictionaryUtil.
    /// </summary>
    public static TValue? GetValue<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? dict, TKey key) where TKey : notnull => DictionaryUtil.GetValue(dict, key);
}

/*
 * Shortcuts on scene objects for destroying the direct children and for adding or finding a
 * component.
 */
namespace Quorvel;

public static partial class TransformExtensions
{
    public static SceneObject RemoveAllChildren(this SceneObject node)
    {
        foreach (var child in node.Children) child.Destroy();
        // Handed back so that calls can be chained.
        return node;
    }
}

public static partial class GameObjectExtensions
{
    public static T AddMissingComponent<T>(this SceneObject thing) where T : Component, new() => thing.GetOrAdd<T>();
    public static T? GetComponentOrInterface<T>(this SceneObject thing) where T : class => thing.Get<T>();
}

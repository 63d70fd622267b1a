namespace Quorvel;

/// <summary>Ways through the tree of the scene.</summary>
public static partial class TransformExtensions
{
    public static SceneObject GetRoot(this SceneObject node) => node.Root;

    /// <summary>Without children that were destroyed: these stay in the list until the frame ends.</summary>
    public static IEnumerable<SceneObject> GetChildren(this SceneObject node)
    {
        for (var i = 0; i < node.Children.Count; i++)
            if (!node.Children[i].Destroyed) yield return node.Children[i];
    }

    /// <summary>Without recursion only the node itself is looked at.</summary>
    public static SceneObject? FindNode(this SceneObject node, string name, bool recursive) =>
        recursive ? node.Find(name) : node.Name == name ? node : null;

    /// <summary>One line a level from the root down, each a tab further in.</summary>
    public static string GetPath(this SceneObject node)
    {
        var names = new List<string>();
        for (var at = node; at != null; at = at.Parent) names.Insert(0, at.Name);
        return string.Concat(names.Select((name, depth) => $"{new string('\t', depth)}{name}\n"));
    }

    /// <summary>The node first, then the last child's branch before the earlier ones.</summary>
    public static IEnumerable<SceneObject> SelectSubtree(this SceneObject node)
    {
        var waiting = new Stack<SceneObject>([node]);
        while (waiting.TryPop(out var next))
        {
            yield return next;
            foreach (var child in next.GetChildren()) waiting.Push(child);
        }
    }

    public static IEnumerable<SceneObject> DFS(this SceneObject node) => node.SelectSubtree();

    public static IEnumerable<T> GetComponentnsInSubtree<T>(this SceneObject node) where T : class =>
        node.SelectSubtree().SelectMany(each => each.Components.Where(part => !part.Destroyed).OfType<T>());

    /// <summary>Copies the places of another tree, as deep as both have the same number of children.</summary>
    public static void AlignLocalTo(this SceneObject node, SceneObject other)
    {
        node.LocalPosition = other.LocalPosition;
        node.LocalRotation = other.LocalRotation;
        node.LocalScale = other.LocalScale;
        List<SceneObject> own = [.. node.GetChildren()], others = [.. other.GetChildren()];
        if (own.Count != others.Count) return;
        foreach (var (child, like) in own.Zip(others)) child.AlignLocalTo(like);
    }
}

public static partial class GameObjectExtensions
{
    public static void MoveToLayer(this SceneObject thing, int layer) => thing.SetLayerOfAll(layer);

    public static SceneObject DontDestroyOnLoad(this SceneObject thing)
    {
        thing.KeepAcrossScenes();
        return thing;
    }

    public static T[] GetComponentsInImmediateChildren<T>(this SceneObject thing) where T : class =>
        [.. thing.GetChildren().Select(child => child.Get<T>()).OfType<T>()];

    public static T? GetComponentInImmediateChildren<T>(this SceneObject thing) where T : class =>
        thing.GetComponentsInImmediateChildren<T>().FirstOrDefault();
}

public static class ComponentExtensions
{
    public static T DontDestroyOnLoad<T>(this T component) where T : Component
    {
        component.Object.KeepAcrossScenes();
        return component;
    }

    public static IEnumerable<T> GetComponentsInSubtree<T>(this Component component) where T : class =>
        component.Object.GetComponentnsInSubtree<T>();
}

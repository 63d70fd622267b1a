namespace Quorvel;

/// <summary>A subtree as it was at one moment, by name.</summary>
public sealed class TreeSnapshot
{
    readonly DefaultingDictionary<string, TreeSnapshot?> children = new(null);
    readonly HashSet<SceneObject> allNodes = [];
    readonly HashSet<string> allNodeNames = [];

    public TreeSnapshot(SceneObject node)
    {
        Root = node;
        Name = node.Name;
        foreach (var child in node.GetChildren()) children[child.Name] = new(child);
        allNodes.Add(node);
        allNodeNames.Add(Name);
        foreach (var child in Children)
        {
            allNodes.UnionWith(child.allNodes);
            allNodeNames.UnionWith(child.allNodeNames);
        }
    }

    public SceneObject Root { get; }
    public string Name { get; }

    /// <summary>The nodes right below it. Of several with one name only the last.</summary>
    public IEnumerable<TreeSnapshot> Children => children.Values.OfType<TreeSnapshot>();
    public TreeSnapshot? this[string name] => children[name];

    public bool Contains(SceneObject node) => allNodes.Contains(node);
    public bool Contains(string name) => allNodeNames.Contains(name);

    public override string ToString() => Outline(0);
    string Outline(int depth) => SkeletonUtils.Line(depth, Name) + string.Concat(Children.Select(child => child.Outline(depth + 1)));
}

public static class SkeletonUtils
{
    public static string PrintSkeleton(SceneObject root) => Outline(root, 0);

    internal static string Line(int depth, string name) => $"{new string('\t', depth)} {name}\n";

    static string Outline(SceneObject node, int depth) => Line(depth, node.Name) + string.Concat(node.GetChildren().Select(child => Outline(child, depth + 1)));
}

public static class TreeUtils
{
    /// <summary>Every node each time that a walk round the tree passes it.</summary>
    public static List<SceneObject> GetEulerianPath(SceneObject root)
    {
        var path = new List<SceneObject> { root };
        foreach (var child in root.GetChildren())
        {
            path.AddRange(GetEulerianPath(child));
            path.Add(root);
        }
        return path;
    }
}

public static class TreeOperations
{
    /// <summary>A copy of an object that is in the scene, awake like the original, at the root of the scene.</summary>
    public static SceneObject? Clone(SceneObject? node, bool keepName)
    {
        if (node == null) return null;
        var copy = node.Copy();
        if (!keepName) copy.Name += " copy";
        return copy.Enter();
    }
}

public static class TreeVisitor
{
    public static void Visit(SceneObject node, Func<SceneObject, bool> visitor)
    {
        visitor(node);
        foreach (var child in node.GetChildren()) Visit(child, visitor);
    }
}

/// <summary>Finds the lowest node that stands above several others, in the tree as it was when the finder was made.</summary>
public sealed class LCAFinder
{
    readonly Dictionary<SceneObject, int> firstVisit = [];
    readonly List<SceneObject> path;

    public LCAFinder(SceneObject root)
    {
        path = TreeUtils.GetEulerianPath(root);
        for (var i = 0; i < path.Count; i++) firstVisit.TryAdd(path[i], i);
    }

    public IEnumerable<SceneObject> EulerianPath => path;

    /// <summary>Parents come first on the walk, so the first of all passed between the two is the one.</summary>
    public SceneObject? FindLCA(SceneObject? a, SceneObject? b)
    {
        if (a == null || b == null || !firstVisit.TryGetValue(a, out var from) || !firstVisit.TryGetValue(b, out var to)) return null;
        if (from > to) (from, to) = (to, from);
        return path[from..(to + 1)].MinBy(node => firstVisit[node]);
    }

    public SceneObject? FindLCA(params SceneObject[] nodes) => nodes.Length == 0 ? null : nodes.Skip(1).Aggregate((SceneObject?)nodes[0], FindLCA);
}

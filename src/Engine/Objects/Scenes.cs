namespace Engine;

/// <summary>The objects of one place of the game; they go when the next scene comes.</summary>
public sealed class Scene(string name, int index) : EngineObject
{
    internal readonly List<SceneObject> Roots = [];

    public new string Name => name;
    public int Index => index;
    public IReadOnlyList<SceneObject> Objects => Roots;

    internal void Adopt(SceneObject root)
    {
        if (root.OwnScene == this) return;
        root.OwnScene?.Roots.Remove(root);
        root.OwnScene = this;
        Roots.Add(root);
    }
}

/// <summary>Marks a static method that builds a scene's root objects: static IEnumerable&lt;SceneObject> Map().</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SceneAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>A scene comes in place of the present one, or its objects join those that are there.</summary>
public enum SceneMode { Single, Additive }

public static class Scenes
{
    static readonly List<(string Name, Func<IEnumerable<SceneObject>> Build)> known = [];
    static readonly List<(string Name, SceneMode Mode)> wanted = [];

    public static Scene Active { get; private set; } = new("", -1);

    /// <summary>Objects here stay for the whole run.</summary>
    public static Scene Kept { get; private set; } = new("kept", -1);

    public static IEnumerable<string> Names => known.Select(scene => scene.Name);

    public static void Register(string name, Func<IEnumerable<SceneObject>> build)
    {
        known.RemoveAll(scene => scene.Name == name);
        known.Add((name, build));
    }

    /// <summary>The change happens between two frames, never inside this call. False when there is no such scene.</summary>
    public static bool Load(string name, SceneMode mode = SceneMode.Single)
    {
        if (!known.Exists(scene => scene.Name == name))
        {
            Log.Error($"There is no scene called \"{name}\".");
            return false;
        }
        // Scenes that were asked for before would be gone again at once.
        if (mode == SceneMode.Single) wanted.Clear();
        wanted.Add((name, mode));
        return true;
    }

    public static bool Loading => wanted.Count > 0;

    /// <summary>Waits until every scene that was asked for is there.</summary>
    public static IWait Arrival { get; } = Wait.Until(() => !Loading);

    /// <summary>First active object of that name in the active scene or among the kept.</summary>
    public static SceneObject? Find(string name)
    {
        foreach (var root in AllRoots())
            if (root.Find(name, inactive: false) is { } found) return found;
        return null;
    }

    public static T? FindPart<T>(bool inactive = false) where T : class
    {
        foreach (var root in AllRoots())
            if (root.GetBelow<T>(inactive) is { } found) return found;
        return null;
    }

    public static List<T> FindParts<T>() where T : class
    {
        var found = new List<T>();
        foreach (var root in AllRoots()) root.Collect(found);
        return found;
    }

    public static IEnumerable<SceneObject> AllRoots() => Active.Roots.Concat(Kept.Roots).ToArray();

    internal static void ChangeIfWanted()
    {
        if (!Loading) return;
        var next = wanted.ToArray();
        wanted.Clear();
        foreach (var (name, mode) in next)
            if (mode == SceneMode.Single) Change(name);
            else Build(name);
    }

    static void Change(string name)
    {
        // What is being destroyed may still make new objects, and these go too.
        for (var round = 0; round < 3 && Active.Roots.Count > 0; round++)
        {
            foreach (var old in Active.Roots.ToArray()) old.Destroy();
            Stage.RemoveBuried();
        }
        Active.Destroyed = true;

        Active = new Scene(name, known.FindIndex(scene => scene.Name == name));
        Build(name);
        Stage.TellSceneLoaded(Active);
    }

    static void Build(string name)
    {
        try
        {
            var roots = known.Find(scene => scene.Name == name).Build().ToArray();
            foreach (var root in roots) Active.Adopt(root);
            foreach (var root in roots) root.Wake();
        }
        catch (Exception fault)
        {
            Log.Fault($"scene {name}, while it is built", fault);
        }
    }

    internal static void Reset()
    {
        foreach (var root in AllRoots()) root.Destroy();
        Stage.RemoveBuried();
        wanted.Clear();
        Active = new("", -1);
        Kept = new("kept", -1);
    }
}

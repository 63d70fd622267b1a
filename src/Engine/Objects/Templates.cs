using System.Reflection;

namespace Engine;

/// <summary>Marks a static method that builds an object under a resource path: static SceneObject PausePopup().</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class TemplateAttribute(string path) : Attribute
{
    public string Path => path;
}

/// <summary>A way to make the same object again and again.</summary>
public sealed class Template(string path, Func<SceneObject> build) : EngineObject
{
    public string Path => path;

    /// <summary>Builds the whole tree, puts it under the parent (or into the active scene) and wakes it.</summary>
    public SceneObject Create(SceneObject? parent = null) => Build().Enter(parent);

    /// <summary>The finished tree, not yet awake: its last fields can still be set.</summary>
    public SceneObject Build()
    {
        var made = build();
        if (made.Name == "") made.Name = path[(path.LastIndexOf('/') + 1)..];
        return made;
    }
}

public static class Templates
{
    static readonly Dictionary<string, Template> known = new(StringComparer.OrdinalIgnoreCase);

    public static IEnumerable<Template> All => known.Values;

    public static void Register(string path, Func<SceneObject> build) =>
        known[path] = new Template(path, build) { Name = path[(path.LastIndexOf('/') + 1)..] };

    public static Template? Find(string path) => known.GetValueOrDefault(path);

    /// <summary>Finds every method marked as a template or a scene.</summary>
    public static void RegisterAll(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            foreach (var method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                foreach (var mark in method.GetCustomAttributes<TemplateAttribute>())
                    Register(mark.Path, method.CreateDelegate<Func<SceneObject>>());
                if (method.GetCustomAttribute<SceneAttribute>() is { } scene)
                    Scenes.Register(scene.Name, method.CreateDelegate<Func<IEnumerable<SceneObject>>>());
            }
    }
}

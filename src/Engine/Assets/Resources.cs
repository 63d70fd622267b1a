using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Everything the game can ask for by a path without ending. A path is looked up together with the wanted type,
/// without regard to case; it may contain dots and never leaves the content folder. What is missing is logged
/// once and answered with null.</summary>
public static class Resources
{
    static readonly OrderedDictionary<Type, (string[] Endings, Func<string, string, object?> Read)> readers = [];
    static readonly Dictionary<(Type, string), object?> loaded = [];
    static readonly Dictionary<(Type, string), Func<object>> made = [];
    static Dictionary<string, string>? files;
    static readonly Dictionary<string, string> mounted = [];

    /// <summary>Something was asked for, and the whole folder was there no longer: somebody has moved or deleted the game while it runs.</summary>
    public static bool Gone { get; private set; }

    static Resources() => Readers.Register();

    /// <summary>How files become things: read(path without ending, full file name).</summary>
    public static void Reader<T>(Func<string, string, T?> read, params string[] endings) where T : class => readers[typeof(T)] = (endings, read);

    /// <summary>Things made by code, under the same paths: materials, motion sets, settings.</summary>
    public static void Register<T>(string path, Func<T> make) where T : class => made[(typeof(T), Key(path))] = make;

    /// <summary>The thing that lies under a path, or null. Asked for as object, it is whatever lies there.</summary>
    public static T? Load<T>(string path) where T : class => (T?)Load(path, typeof(T));

    public static object? Load(string path, Type type)
    {
        if (type == typeof(object)) type = TypeOf(path) ?? type;
        // What code builds may be registered anew at any time.
        if (type == typeof(Template) && Templates.Find(path) is { } template) return template;
        var key = (type, Key(path));
        if (loaded.TryGetValue(key, out var known) && known is not EngineObject { Destroyed: true }) return known;
        var found = Find(path, type);
        if (found is null) Log.Warning($"There is no {type.Name} \"{path}\".");
        loaded[key] = found;
        return found;
    }

    public static bool Exists<T>(string path) where T : class => typeof(T) == typeof(object) ? TypeOf(path) != null : Exists(path, typeof(T));

    static bool Exists(string path, Type type) =>
        type == typeof(Template) ? Templates.Find(path) != null || FileOf(path, typeof(Model)) != null : made.ContainsKey((type, Key(path))) || FileOf(path, type) != null;

    /// <summary>Of several things under one path: what can stand in a scene, then what code makes, then the plainest reading of a file.</summary>
    static Type? TypeOf(string path) =>
        made.Keys.Select(key => key.Item1).Concat(readers.Keys).Prepend(typeof(Template)).FirstOrDefault(type => Exists(path, type));

    /// <summary>The file behind a path, or null.</summary>
    public static string? FileOf(string path, Type type)
    {
        if (!readers.TryGetValue(type, out var reader)) return null;
        foreach (var ending in reader.Endings)
            if (AllFiles.TryGetValue(Key(path) + ending, out var file)) return file;
        return null;
    }

    public static bool HasFolder(string folder)
    {
        var start = Key(folder) + "/";
        return AllFiles.Keys.Any(key => key.StartsWith(start, StringComparison.Ordinal));
    }

    /// <summary>The files of a folder of the disk can be asked for below this path, as if they had been shipped.</summary>
    public static void Mount(string path, string folder)
    {
        mounted[path] = folder;
        if (files != null) Add(files, path, folder);
    }

    /// <summary>Takes away a folder that was mounted. Things that have been read from it stay as long as they are referred to.</summary>
    public static void Unmount(string path)
    {
        if (!mounted.Remove(path) || files == null) return;
        foreach (var key in files.Keys.Where(key => key.StartsWith(Key(path) + "/", StringComparison.Ordinal)).ToArray()) files.Remove(key);
    }

    /// <summary>Destroys all that came from below a folder, even where it is in use. The next Load reads it anew.</summary>
    public static void Unload(string folder)
    {
        var start = Key(folder) + "/";
        foreach (var (key, thing) in loaded.Where(entry => entry.Key.Item2.StartsWith(start, StringComparison.Ordinal)).ToArray())
        {
            if (thing is EngineObject gone) gone.Destroy();
            loaded.Remove(key);
        }
    }

    /// <summary>Forgets what isn't referred to any more. The next Load reads it anew.</summary>
    public static void UnloadUnused()
    {
        var loose = Loosen();
        // Otherwise the memory of what is gone stays with the game, which grows to twice what it needs.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        foreach (var (key, thing) in loose)
            if (thing.Target is { } held) loaded[key] = held;
        Upload.SweepAll();
        GiveBack();
    }

    /// <summary>On Linux the memory of freed textures and sounds also stays with the game until it is given back.</summary>
    static void GiveBack()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { malloc_trim(0); }
        catch (Exception fault) when (fault is DllNotFoundException or EntryPointNotFoundException) { } // Not every Linux has this library.
    }

    [DllImport("libc.so.6")] static extern int malloc_trim(nuint keep);

    // Apart, so that none of its variables still holds a thing.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static List<((Type, string), WeakReference)> Loosen()
    {
        var loose = loaded.Where(entry => entry.Value is not null).Select(entry => (entry.Key, new WeakReference(entry.Value))).ToList();
        foreach (var (key, _) in loose) loaded.Remove(key);
        return loose;
    }

    static object? Find(string path, Type type)
    {
        if (type == typeof(Template)) return ModelBuilding.Template(path);
        if (made.TryGetValue((type, Key(path)), out var make)) return make();
        if (type == typeof(MotionSet)) return MotionSet.FromTable(path);
        if (FileOf(path, type) is not { } file) return null;
        try
        {
            var found = readers[type].Read(path, file);
            if (found is EngineObject { Name: "" } thing) thing.Name = path[(path.LastIndexOf('/') + 1)..];
            return found;
        }
        catch (Exception fault)
        {
            Log.Error($"{type.Name} \"{path}\" is broken and left out: {fault.Message}");
            Gone |= !Directory.Exists(Files.Content);
            return null;
        }
    }

    static string Key(string path) => path.Replace('\\', '/').Trim('/').ToLowerInvariant();

    static Dictionary<string, string> AllFiles => files ??= Index();

    static Dictionary<string, string> Index()
    {
        var found = new Dictionary<string, string>();
        Add(found, "", Files.Content);
        foreach (var (path, folder) in mounted) Add(found, path, folder);
        return found;
    }

    static void Add(Dictionary<string, string> to, string path, string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            to[Key($"{path}/{Path.GetRelativePath(folder, file)}")] = file;
    }

    /// <summary>How many things are held at the moment.</summary>
    public static int Count => loaded.Count;

    /// <summary>Forgets everything read so far.</summary>
    public static void Reset()
    {
        loaded.Clear();
        mounted.Clear();
        files = null;
        Gone = false;
        Readers.Reset();
    }
}

/// <summary>Text as it was shipped.</summary>
public sealed class TextAsset(byte[] bytes) : EngineObject
{
    public string Text { get; } = System.Text.Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
}

using Quorvel;

namespace Game;

/// Everything the game shows comes through here: from what it ships, by path and type. There are no further places to load
/// from; a configuration that names one is told so.
public static class ResourceManager
{
    static ConfigData? config;
    static ResourceAsyncHelper? runner;

    static ResourceManager() => Stage.Emptied += () => (config, runner) = (null, null);

    public static T? Load<T>(string path) where T : class => Resources.Load<T>(path);
    public static object? Load(string path, Type type) => Resources.Load(path, type);

    public static ResourceLoadRequest LoadAsync<T>(string path) where T : class => LoadAsync(path, typeof(T));
    public static ResourceLoadRequest LoadAsync(string path, Type type) => new(path, type);

    public static bool LoadScene(string sceneName) => Engine.Scenes.Load(sceneName);

    /// False when the text is no configuration.
    public static bool Init(string configuration)
    {
        try { config = RecordJson.From<ConfigData>(configuration); }
        catch (System.Text.Json.JsonException fault)
        {
            Log.Error($"The resource configuration can't be read: {fault.Message}");
            config = null;
        }
        return config != null;
    }

    public static List<string> GetAllLocationIds() => config?.LocationDatas.ConvertAll(location => location.Id) ?? [];

    public static LoadRequest? LoadLocationAsync(string locationId)
    {
        Log.Error($"Resources can't be loaded from \"{locationId}\": the game holds them all itself.");
        return null;
    }

    /// Runs routines that have to go on whatever scene comes.
    public static ResourceAsyncHelper AsyncHelper
    {
        get
        {
            if (runner != null) return runner;
            var home = new SceneObject("_ResourceAsyncHelper").Enter();
            home.KeepAcrossScenes();
            return runner = home.Add<ResourceAsyncHelper>();
        }
    }
}

public sealed class ResourceAsyncHelper : Component;

/// "resource_config.json".
public sealed class ConfigData
{
    public List<LocationData> LocationDatas = [];
}

public sealed class LocationData
{
    public string Id = "";
}

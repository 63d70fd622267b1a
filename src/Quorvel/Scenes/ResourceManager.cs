namespace Quorvel;

/// <summary>What may lie in a bundle is asked for here, by path and type: it comes from there when the configuration names one for it,
/// else from the game's own resources, and Resources.Load knows only those. A bundle has to be loaded before something is asked of it.</summary>
public static partial class ResourceManager
{
    static ConfigData? _config;
    static LocationUnit _locationUnit = new();
    static AssetBundleUnit _assetBundleUnit = new();
    static ResourceAsyncHelper? helper;

    static ResourceManager() => Stage.Emptied += () =>
    {
        PlatformDirectory = "";
        _config = null;
        _locationUnit = new();
        _assetBundleUnit = new();
        helper = null;
    };

    /// <summary>The folder in which this edition's configuration and bundles lie.</summary>
    public static string PlatformDirectory
    {
        get
        {
            if (field == "") Tell("PlatformDirectory: platform directory NOT be set !");
            return field;
        }
        set;
    } = "";

    public static string ServerRootUri { set => ResourceServerLocation.RuntimeRootUri = value; }

    /// <summary>False when the text is no configuration; then there is none.</summary>
    public static bool Init(string configuration)
    {
        _config = null;
        try
        {
            var next = RecordJson.From<ConfigData>(configuration);
            next.Init();
            _config = next;
        }
        catch (Exception fault)
        {
            // Whatever is wrong with it: the start has to hear that there is none.
            Log.Error($"The resource configuration can't be read: {fault.Message}");
        }
        return _config != null;
    }

    public static ResourceData? GetResourceData(string path, Type type) => _config?.GetResourceData(path, type);
    public static SceneData? GetSceneData(string sceneName) => _config?.GetSceneData(sceneName);
    public static LocationData? GetLocationData(string locationId) => _config?.GetLocationData(locationId);
    public static AssetBundleData? GetAssetBundleData(string assetBundleId) => _config?.GetAssetBundleData(assetBundleId);

    public static List<string> GetAllLocationIds() => _config?.LocationDatas.ConvertAll(location => location.Id) ?? [];
    public static List<string> GetAllAssetBundleIds() => _config?.LocationDatas.SelectMany(location => location.AssetBundleDatas).Select(bundle => bundle.Id).ToList() ?? [];

    // ------------------------------------------------------------------ single things

    public static T? Load<T>(string path) where T : class => (T?)Load(path, typeof(T));

    public static object? Load(string path, Type type) =>
        GetResourceData(path, type) is not { } data ? Resources.Load(path, type) : GetBundle(data.InAssetBundle, nameof(Load))?.Load(NameInBundle(path), type);

    static string NameInBundle(string path) => path[(path.LastIndexOf('/') + 1)..];

    static AssetBundle? GetBundle(AssetBundleData data, string caller)
    {
        var bundle = GetLoadedAssetBundleHolder(data.Id)?.Entity;
        if (bundle == null) Tell($"{caller}: can NOT load because the asset bundle [{data.Id}] not loaded.");
        return bundle;
    }

    // ------------------------------------------------------------------ scenes

    public static void LoadScene(string sceneName, SceneMode mode = SceneMode.Single)
    {
        if (CanLoad(sceneName, nameof(LoadScene))) Scenes.Load(sceneName, mode);
    }

    /// <summary>Over when the scene is there; null when its bundle isn't loaded.</summary>
    public static IWait? LoadSceneAsync(string sceneName, SceneMode mode = SceneMode.Single)
    {
        if (!CanLoad(sceneName, nameof(LoadSceneAsync))) return null;
        Scenes.Load(sceneName, mode);
        return Scenes.Arrival;
    }

    static bool CanLoad(string sceneName, string caller) => GetSceneData(sceneName) is not { } data || GetBundle(data.InAssetBundle, caller) != null;

    // ------------------------------------------------------------------ locations and bundles

    public static LocationHolder? GetLoadedLocationHolder(string locationId) => _locationUnit.GetLoadedHolder(locationId);

    /// <summary>Hands back the holder also when loading has failed; then its IsLoaded is false.</summary>
    public static LocationHolder? LoadLocation(string locationId) => Location(locationId) is { } data ? _locationUnit.Load(data) : null;

    /// <summary>Null when there is nothing left to do.</summary>
    public static LoadRequest? LoadLocationAsync(string locationId) => Location(locationId) is { } data ? _locationUnit.LoadAsync(data) : null;

    static LocationData? Location(string id) => Configured(GetLocationData(id), $"LoadLocation: location data [{id}] NOT be configured.");

    public static AssetBundleHolder? GetLoadedAssetBundleHolder(string assetBundleId) => _assetBundleUnit.GetLoadedHolder(assetBundleId);

    public static AssetBundleHolder? LoadAssetBundle(string assetBundleId) =>
        Configured(GetAssetBundleData(assetBundleId), $"LoadAssetBundle: assetBundle data [{assetBundleId}] NOT be configured.") is { } data ? _assetBundleUnit.Load(data) : null;

    public static AssetBundleLoadRequest? LoadAssetBundleAsync(string assetBundleId) =>
        Configured(GetAssetBundleData(assetBundleId), $"LoadAssetBundleAsync: assetBundle data [{assetBundleId}] NOT be configured.") is { } data ? _assetBundleUnit.LoadAsync(data) : null;

    public static void UnloadAssetBundle(string assetBundleId)
    {
        if (Configured(GetAssetBundleData(assetBundleId), $"UnloadAssetBundle: assetBundle data [{assetBundleId}] NOT exists.") is { } data) _assetBundleUnit.Unload(data);
    }

    static T? Configured<T>(T? data, string otherwise) where T : HolderData
    {
        if (data == null) Tell(otherwise);
        return data;
    }

    static void Tell(string line) => ResourceDebug.Log($"{nameof(ResourceManager)}->{line}");

    // ------------------------------------------------------------------ routines

    /// <summary>Runs routines that have to go on whatever scene comes.</summary>
    public static ResourceAsyncHelper AsyncHelper =>
        helper != null ? helper : helper = ComponentUtils.CreateComponentObject<ResourceAsyncHelper>(name: "_ResourceAsyncHelper");
}

public sealed class ResourceAsyncHelper : Component;

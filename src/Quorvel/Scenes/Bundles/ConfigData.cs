namespace Quorvel;

/// <summary>Where bundles can be: with the game, on a server, or in a shop that delivers them later.</summary>
public enum LocationType { Streaming, Server, ODR }

/// <summary>Something that "resource_config.json" describes under an id.</summary>
public abstract class HolderData
{
    public string Id = "";
}

/// <summary>A place where bundles are, with the bundles that can be had there.</summary>
public sealed class LocationData : HolderData
{
    public LocationType Location;
    public List<AssetBundleData> AssetBundleDatas = [];
}

/// <summary>A bundle, with the resources and scenes that lie in it.</summary>
public sealed class AssetBundleData : HolderData
{
    public List<ResourceData> ResourceDatas = [];
    public List<SceneData> SceneDatas = [];

    /// <summary>SHA-256 of what a server sends for it. Without one nothing is taken from there.</summary>
    public string Hash = "";

    /// <summary>The bundles that have to be there first.</summary>
    public List<string>? Dependencies = [];

    public List<AssetBundleData> DependencyDatas { get; } = [];
    public LocationData InLocation { get; internal set; } = null!;
}

/// <summary>The path and the full name of the type with which the game asks.</summary>
public sealed class ResourceData
{
    public string Path = "", Type = "";
    public AssetBundleData InAssetBundle { get; internal set; } = null!;
}

/// <summary>A scene that lies in a bundle.</summary>
public sealed class SceneData
{
    public string SceneName = "";
    public AssetBundleData InAssetBundle { get; internal set; } = null!;
}

/// <summary>"resource_config.json": what doesn't come with the game itself, and in which bundle it is. Of two with one name the first
/// counts.</summary>
public sealed class ConfigData
{
    public List<LocationData> LocationDatas = [];

    readonly Dictionary<string, LocationData> _locationDataDic = [];
    readonly Dictionary<string, AssetBundleData> _assetBundleDataDic = [];
    readonly Dictionary<string, ResourceData> _resourceDataDic = [];
    readonly Dictionary<string, SceneData> _sceneDataDic = [];

    public LocationData? GetLocationData(string locationId) => _locationDataDic.GetValueOrDefault(locationId);
    public AssetBundleData? GetAssetBundleData(string assetBundleId) => _assetBundleDataDic.GetValueOrDefault(assetBundleId);
    public ResourceData? GetResourceData(string path, Type type) => _resourceDataDic.GetValueOrDefault(GetResourceKey(path, type));
    public SceneData? GetSceneData(string sceneName) => _sceneDataDic.GetValueOrDefault(sceneName);

    public static string GetResourceKey(string path, Type type) => GetResourceKey(path, type.FullName!);
    public static string GetResourceKey(string path, string typeName) => $"{typeName}|{path}";

    /// <summary>To be called once, after the file has been read.</summary>
    public void Init()
    {
        InitDataDic();
        InitAssetBundleDependencies();
    }

    void InitDataDic()
    {
        foreach (var location in LocationDatas)
            if (Register(_locationDataDic, location.Id, location, $"location [{location.Id}]"))
                foreach (var bundle in location.AssetBundleDatas)
                    if (Register(_assetBundleDataDic, bundle.Id, bundle, $"asset bundle [{bundle.Id}]"))
                    {
                        bundle.InLocation = location;
                        InitContents(bundle);
                    }
    }

    void InitContents(AssetBundleData bundle)
    {
        foreach (var resource in bundle.ResourceDatas)
        {
            var key = GetResourceKey(resource.Path, resource.Type);
            if (Register(_resourceDataDic, key, resource, $"resource [{key}({bundle.Id})]")) resource.InAssetBundle = bundle;
        }
        foreach (var scene in bundle.SceneDatas)
            if (Register(_sceneDataDic, scene.SceneName, scene, $"scene [{scene.SceneName}({bundle.Id})]")) scene.InAssetBundle = bundle;
    }

    static bool Register<T>(Dictionary<string, T> known, string key, T data, string what)
    {
        if (known.TryAdd(key, data)) return true;
        ResourceDebug.Log($"{nameof(ConfigData)}->InitData: {what} duplicated !");
        return false;
    }

    void InitAssetBundleDependencies()
    {
        foreach (var bundle in _assetBundleDataDic.Values)
            foreach (var id in bundle.Dependencies ?? [])
                if (GetAssetBundleData(id) is not { } dependency)
                    ResourceDebug.Log($"{nameof(ConfigData)}->GetDependencyDatas: can NOT found dependency data [{id}] for asset bundle [{bundle.Id}]!");
                else if (Needs(dependency, bundle))
                    Log.Error($"The bundles \"{id}\" and \"{bundle.Id}\" wait for each other; \"{bundle.Id}\" goes first.");
                else bundle.DependencyDatas.Add(dependency);
    }

    static bool Needs(AssetBundleData bundle, AssetBundleData other) => bundle == other || bundle.DependencyDatas.Exists(next => Needs(next, other));
}

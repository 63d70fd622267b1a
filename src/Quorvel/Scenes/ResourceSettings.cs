namespace Quorvel;

/// <summary>The folders of the resource manager. Below them a place has a folder of its own.</summary>
public static class ResourceSettings
{
    public const string ROOT_DIRECTORY = "_resources", CONFIG_DIRECTORY = "config", ASSET_BUNDLE_DIRECTORY = "assetbundle",
        CONFIG_FILE_NAME = "resource_config", PLATFORM_DIRECTORY_GP = "google", LOCATION_ID_SERVER = "server";

    /// <summary>Exactly one separator between two parts, whatever they begin and end with.</summary>
    public static string CombinePath(string rootPath, params IEnumerable<string> subPaths) => string.Join('/', subPaths.Prepend(rootPath));
}

/// <summary>Where the configuration and the bundles lie that the game ships, as seen from the content folder.</summary>
public static class ResourceStreamingLocation
{
    public static string RuntimeAssetBundleFullRootPath =>
        ResourceSettings.CombinePath(ResourceSettings.ROOT_DIRECTORY, ResourceManager.PlatformDirectory, ResourceSettings.ASSET_BUNDLE_DIRECTORY);

    public static string RuntimeConfigFullFilePath =>
        ResourceSettings.CombinePath(ResourceSettings.ROOT_DIRECTORY, ResourceManager.PlatformDirectory, ResourceSettings.CONFIG_DIRECTORY, ResourceSettings.CONFIG_FILE_NAME);
}

/// <summary>The server that has the bundles of server locations. Nothing can be had from there before its address is set.</summary>
public static class ResourceServerLocation
{
    static ResourceServerLocation() => Stage.Emptied += () => RuntimeRootUri = "";

    public static string RuntimeRootUri
    {
        get
        {
            if (field == "") ResourceDebug.Log("ResourceWebLocation->RootUri: uri NOT be set !");
            return field;
        }
        set;
    } = "";

    public static string AssetBundleFullRootUri => ResourceSettings.CombinePath(RuntimeRootUri, ResourceManager.PlatformDirectory, ResourceSettings.ASSET_BUNDLE_DIRECTORY);
}

/*
 * Picks the kind of load request for a path: without resource data it reads from Resources, with
 * data from the named bundle, under the name that NameInBundle gives.
 */
namespace Quorvel;

public static partial class ResourceManager
{
    /// <summary>Null when its bundle isn't loaded.</summary>
    public static ResourceLoadRequest? LoadAsync<T>(string path) where T : class => LoadAsync(path, typeof(T));

    public static ResourceLoadRequest? LoadAsync(string path, Type type)
    {
        if (GetResourceData(path, type) is not { } data) return new ResourceDefaultLoadRequest(path, type);
        return GetBundle(data.InAssetBundle, nameof(LoadAsync)) is { } bundle ? new ResourceInAssetBundleLoadRequest(NameInBundle(path), type, bundle) : null;
    }
}

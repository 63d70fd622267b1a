namespace Quorvel;

/// <summary>Fetches bundles from a server, and keeps those that are asked for most at hand.</summary>
public abstract class BundleManager : TaskFactory
{
    public int memoryCachedBundles = 3;
    public ServerAddress bundleServerAddress = new("localhost", 8080);

    /// <summary>Otherwise each one is fetched anew.</summary>
    public bool maintainBundleCache = true;

    MapCache<string, AssetBundle> _bundles = null!;

    protected override void OnWake()
    {
        // Things that were loaded from a bundle stay in use when the bundle goes.
        _bundles = new(_ => null, bundle => bundle.Unload(unloadAllLoadedObjects: false), memoryCachedBundles + 1);
        base.OnWake();
    }

    /// <summary>Empty for bundles that aren't in the list; those can't be had.</summary>
    protected abstract string GetBundleHash(string bundleName);

    /// <summary>Only a server on this computer may do without https.</summary>
    protected static string Url(ServerAddress server, string path) => $"{(server.ip is "localhost" or "127.0.0.1" ? "http" : "https")}://{server}/{path}";

    public string GetBundleUrl(string bundleName) => Url(bundleServerAddress, $"{bundleName}.plexo3d");

    /// <summary>Without fetching it.</summary>
    protected AssetBundle? GetBundle(string bundleName) => _bundles.ContainsKey(bundleName) ? _bundles.Get(bundleName, retain: false) : null;

    /// <summary>The handler gets null when it can't be had.</summary>
    public Routine GetBundle(string bundleName, Action<AssetBundle?> handler) => StartRoutine(DownloadAndCache(bundleName, handler));

    protected IEnumerator DownloadAndCache(string bundleName, Action<AssetBundle?> handler)
    {
        if (GetBundle(bundleName) is { } known)
        {
            handler(known);
            yield break;
        }
        if (!maintainBundleCache) BundleDownload.ForgetAll();
        var url = GetBundleUrl(bundleName);
        CoreLogger.LogInfo(nameof(BundleManager), $"for bundle {bundleName}, full url is {url}");
        Tell<DownloadStartedSignal>(bundleName);
        var download = new BundleDownload(bundleName, url, GetBundleHash(bundleName));
        yield return download;
        var bundle = download.Open();
        if (bundle != null)
        {
            CoreLogger.LogDebug(nameof(BundleManager), $"successfully retrieved bundle {bundleName} from {url}");
            _bundles.Add(bundleName, bundle);
            Tell<DownloadFinishedSignal>(bundleName);
        }
        else Tell<DownloadAbortedSignal>(bundleName);
        handler(bundle);
    }

    /// <summary>While the game starts there are no listeners yet.</summary>
    static void Tell<T>(string bundleName) where T : Signal<string> => RedavazAdid.Current?.MainContext?.Get<T>().Dispatch(bundleName);
}

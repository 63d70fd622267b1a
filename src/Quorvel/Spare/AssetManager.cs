/*
 * Finds assets by path: the catalogue names the bundle and the asset's name in it, BundleManager
 * supplies the bundle, and Resources steps in when that yields nothing. The initializer has to run
 * first, since it fetches the catalogue. LoadResource waits for that, while GetResource answers at
 * once from what is there. LoadResources and the cachers are built on these same lookups and
 * downloads.
 */
namespace Quorvel;

/// <summary>Hands out what lies in bundles on a server, as the server's catalogue says. What that one doesn't know, or what can't be
/// fetched, comes from what the game ships.</summary>
public sealed class AssetManager : BundleManager, IAssetManager
{
    public ServerAddress assetServerAddress = new("localhost", 8000);

    /// <summary>
    /// Null only until the first answer to Init. After a failed download it is an empty catalogue,
    /// so CatalogReady turns true and waiting tasks go on.
    /// </summary>
    AssetCatalog? _catalog;

    public bool CatalogReady => _catalog != null;

    // ------------------------------------------------------------------ the catalogue

    public ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.FromEnumerableAction(Init);

    IEnumerator Init() => LoadValue(Url(assetServerAddress, "api/assetcatalogs"), data =>
    {
        var first = data is { DataType: DataType.Array, Count: > 0 } ? data[0] : null;
        // Only a warning: AssetCatalog takes null and then knows no path, which sends loads to the
        // shipped content.
        if (first == null) Warn("response is not a json array - no catalog will be available");
        _catalog = new(first);
    });

    /// <summary>The handler gets null when nothing came.</summary>
    public IEnumerator LoadValue(string address, Action<DataElement?> handler)
    {
        CoreLogger.LogInfo(LoggerModules.AssetManager, $"url {address} requested");
        if (!Download.IsSafe(address))
        {
            Warn($"{address} isn't asked: only over https nobody can change what it says.");
            // Ends like a failed download, so that the caller still gets its answer.
            handler(null);
            yield break;
        }
        var download = new Download(address);
        yield return download;
        if (download.Error != "") Warn($"failed to retrieve url - {download.Error}");
        // A failed download and a text that isn't JSON both reach the handler as null.
        handler(download.Error != "" ? null : Read(System.Text.Encoding.UTF8.GetString(download.Bytes)));
    }

    static DataElement? Read(string text)
    {
        try { return DataElement.Parse(text); }
        catch (System.Text.Json.JsonException) { return null; }
    }

    /// <summary>
    /// Empty when the path is unknown or there is no catalogue yet; LoadAsset and GetBundleCacher
    /// test for that.
    /// </summary>
    public string GetBundleName(string assetPath) => _catalog?.Find(assetPath)?.Bundle ?? "";
    public string GetAssetName(string assetPath) => _catalog?.Find(assetPath)?.Name ?? "";
    protected override string GetBundleHash(string bundleName) => _catalog?.Hashes.GetValueOrDefault(bundleName) ?? "";

    /// <summary>Which bundle has what: [{"assetbundle_set": [{"path": BUNDLE, "hash": SHA-256, "asset_set": [{"path": PATH, "name":
    /// NAME}]}]}]</summary>
    sealed class AssetCatalog
    {
        /// <summary>
        /// By asset path. A bundle "ui" with an asset of path "icons/a" and name "a" gives
        /// "icons/a" =&gt; ("a", "ui").
        /// </summary>
        readonly Dictionary<string, (string Name, string Bundle)> _index = [];

        public readonly Dictionary<string, string> Hashes = [];

        public AssetCatalog(DataElement? data)
        {
            foreach (var bundle in Items(data, "assetbundle_set"))
            {
                var name = Text(bundle, "path");
                Hashes[name] = Text(bundle, "hash");
                // A path listed twice keeps its last entry.
                foreach (var asset in Items(bundle, "asset_set")) _index[Text(asset, "path")] = (Text(asset, "name"), name);
            }
        }

        /// <summary>
        /// Null data gives no items, so the constructor's loops simply don't run.
        /// </summary>
        static IEnumerable<DataElement> Items(DataElement? data, string key) => data?[key]?.OfType<DataElement>() ?? [];
        static string Text(DataElement data, string key) => data.ContainsKey(key) ? data[key]! : "";

        public (string Name, string Bundle)? Find(string path) => _index.TryGetValue(path, out var entry) ? entry : null;
    }

    // ------------------------------------------------------------------ things

    public T? GetResource<T>(string name) where T : class => GetResource<T>(name, false);

    /// <summary>From bundles that are at hand, else from what the game ships.</summary>
    public T? GetResource<T>(string name, bool isCascading) where T : class =>
        GetBundle(GetBundleName(name))?.Load(GetAssetName(name), typeof(T)) as T ?? Resources.Load<T>(name);

    public ITask<T> LoadResource<T>(string name) where T : class => new LoadFromBundleTask<T>(this, name);

    public void LoadResources(IEnumerable<string> names, Action<DefaultingDictionary<string, object?>> handler)
    {
        // Distinct gives one task and one count for each name.
        var (found, wanted) = (new DefaultingDictionary<string, object?>(null), names.Distinct().ToList());
        var pending = wanted.Count;
        // Without names no task would end, and the handler would never be called.
        if (pending == 0) handler(found);
        foreach (var name in wanted)
        {
            // The full count stands before any task starts, so one that ends at once can't finish
            // the whole too early.
            var task = LoadResource<object>(name);
            task.Start(ending =>
            {
                if (ending.IsOk()) found[name] = task.Result;
                // Failures count too. With three names and one failure it goes 2, 1, 0, and the
                // handler is called once, with two entries.
                if (--pending == 0) handler(found);
            }, -1);
        }
    }

    /// <summary>A routine that fetches these bundles, one after the other.</summary>
    public Func<IEnumerator> GetBundleCacher(IEnumerable<string> bundleNames) =>
        EnumerableAction.Serialize(bundleNames.Where(name => name != "").Select(name => (Func<IEnumerator>)(() => DownloadAndCache(name, _ => { }))));

    /// <summary>
    /// Resources that share a bundle cause one download; names without a bundle are dropped in
    /// GetBundleCacher.
    /// </summary>
    public Func<IEnumerator> GetResourceCacher(IEnumerable<string> resourceNames) => GetBundleCacher(resourceNames.Select(GetBundleName).Distinct());

    static void Warn(string line) => CoreLogger.LogWarning(LoggerModules.AssetManager, line);

    sealed class LoadFromBundleTask<T> : CoroutineTask<T> where T : class
    {
        public LoadFromBundleTask(AssetManager manager, string path) => Init(manager, EnumerableAction.Create(() => LoadAsset(manager, path), () => Result!));

        /// <summary>
        /// Waits for the catalogue without a time limit, so it stays here until the initializer has
        /// had an answer.
        /// </summary>
        IEnumerator LoadAsset(AssetManager manager, string path)
        {
            while (!manager.CatalogReady) yield return null;
            AssetBundle? bundle = null;
            var name = manager.GetBundleName(path);
            if (name == "") Warn($"unable to find asset bundle for asset {path}");
            else yield return manager.DownloadAndCache(name, fetched => bundle = fetched);
            // The bundle is still null if the catalogue has none or the download brought none; the
            // shipped content is tried next.
            Result = bundle?.Load(manager.GetAssetName(path), typeof(T)) as T;
            if (Result == null)
            {
                // A path without a bundle has had its warning above.
                if (name != "") Warn($"failed to retrieve asset {path} from bundle {name} - will try to load locally");
                Result = Resources.Load<T>(path);
            }
            if (Result != null) InvokeResultSet();
        }
    }
}

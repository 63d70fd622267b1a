/*
 * Fetches bundles over HTTP from a small server inside the test process and checks when they are
 * accepted, kept or replaced by the game's own content. Store packs a text into a zip, puts it
 * into the warehouse under a path and returns its hash; Answer serves the warehouse from callbacks
 * and notes the last part of each path asked for. Fetch goes through ResourceManager with a
 * written configuration, Manager through an AssetManager that reads the server's catalogue. The
 * warehouse has to be filled before a request is made, because anything missing is answered with
 * 404.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Game;
using Robot;
using Tests.Engine;

namespace Tests.Loading;

/// <summary>A warehouse on this computer sends whatever lies in it.</summary>
public sealed class ServerBundleTests : ContentTest
{
    readonly Dictionary<string, byte[]> warehouse = [];
    readonly HttpListener server = new();
    readonly int port;

    /// <summary>
    /// Port 0 lets the system choose a free port. The probe has to be stopped before the HTTP
    /// listener can take that port over.
    /// </summary>
    public ServerBundleTests()
    {
        var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        port = ((IPEndPoint)free.LocalEndpoint).Port;
        free.Stop();
        server.Prefixes.Add($"http://localhost:{port}/");
        server.Start();
        server.BeginGetContext(Answer, null);
        ResourceManager.PlatformDirectory = "google";
    }

    void Answer(IAsyncResult result)
    {
        // Closing the server also completes the waiting call, and EndGetContext would then throw.
        if (!server.IsListening) return;
        var context = server.EndGetContext(result);
        // The next request is awaited before this one is answered, so that several can be under
        // way together.
        server.BeginGetContext(Answer, null);
        var path = context.Request.Url!.AbsolutePath;
        // Callbacks run on other threads, hence the lock. Of "/google/assetbundle/cake" only
        // "cake" is noted.
        lock (Notes) Notes.Add(path[(path.LastIndexOf('/') + 1)..]);
        var found = warehouse.TryGetValue(path, out var bytes);
        context.Response.StatusCode = found ? 200 : 404;
        context.Response.Close(bytes ?? [], willBlock: false);
    }

    /// <summary>
    /// The server stops first, so that no new request is answered while the base class clears up.
    /// </summary>
    public override void Dispose()
    {
        server.Close();
        base.Dispose();
    }

    /// <summary>A packed folder with one text; its hash comes back.</summary>
    string Store(string path, string name, string text)
    {
        using var packed = new MemoryStream();
        // The zip's directory is written only when the archive is disposed, so it must be closed
        // before the bytes are taken. leaveOpen keeps the stream readable afterwards.
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        using (var entry = zip.CreateEntry($"{name}.txt").Open())
            entry.Write(Encoding.UTF8.GetBytes(text));
        warehouse[path] = packed.ToArray();
        // The hash covers the packed bytes as they are sent, not the text inside.
        return Convert.ToHexString(SHA256.HashData(warehouse[path]));
    }

    static void Until(Func<bool> over) => Patience.Until(over, () => "what the server has to do");

    /// <summary>
    /// Announces one bundle in a fresh configuration and runs its request to the end. A failed
    /// request is returned as well, so the caller has to look at Error.
    /// </summary>
    LoadRequest Fetch(string id, string hash)
    {
        Assert.True(ResourceManager.Init($$"""
            {"LocationDatas": [{"Id": "far away", "Location": 1, "AssetBundleDatas": [{"Id": "{{id}}", "Hash": "{{hash}}", "ResourceDatas": [{"Path": "Food/{{id}}", "Type": "Engine.TextAsset"}]}]}]}
            """));
        ResourceManager.LoadLocation("far away");
        var request = ResourceManager.LoadAssetBundleAsync(id)!;
        // The check itself drives the request: each try moves it one step, until MoveNext has no
        // more to do.
        Until(() => !request.MoveNext());
        return request;
    }

    [Fact]
    public void A_bundle_comes_from_the_server_once()
    {
        var hash = Store("/google/assetbundle/cake", "cake", "from afar");
        ResourceManager.ServerRootUri = $"http://localhost:{port}";
        // The second round starts after the bundle was unloaded, yet the server hears of "cake"
        // only once, so the bundle must have been kept on this computer.
        for (var i = 0; i < 2; i++)
        {
            Assert.Equal("", Fetch("cake", hash).Error);
            Assert.Equal("from afar", ResourceManager.Load<TextAsset>("Food/cake")!.Text);
            ResourceManager.UnloadAssetBundle("cake");
            Assert.Null(ResourceManager.Load<TextAsset>("Food/cake"));
        }
        Assert.Equal("cake", Heard());
        // A place that is known already may have more to give after a new configuration.
        Assert.Equal("", Fetch("pie", Store("/google/assetbundle/pie", "pie", "also from afar")).Error);
    }

    [Theory]
    [InlineData("http://localhost", "other", "it isn't what was announced")]
    [InlineData("http://localhost", "none", "its hash isn't known")]
    [InlineData("http://localhost", "path", "its hash isn't known")]
    [InlineData("http://example.org", "right", "it can only be fetched over https")]
    [InlineData("", "right", "it can only be fetched over https")]
    public void Nothing_else_is_taken_for_it(string root, string which, string error)
    {
        // The true bundle lies ready in every case, so a refusal comes from the hash or the
        // address and not from a missing file.
        var right = Store("/google/assetbundle/cake", "cake", "from afar");
        ResourceManager.ServerRootUri = root == "" ? "" : $"{root}:{port}";
        // "other" has the form of a hash, 64 digits, but belongs to something else and fails on
        // comparison. "path" hasn't that form and is treated like no hash at all.
        Assert.Equal(error, Fetch("cake", which switch { "right" => right, "other" => new('a', 64), "path" => "../../etc", _ => "" }).Error);
        Assert.Null(ResourceManager.Load<TextAsset>("Food/cake"));
        // A refused bundle leaves no temporary file behind.
        Assert.Empty(Directory.Exists(Files.Temporary) ? Directory.EnumerateFiles(Files.Temporary, "*", SearchOption.AllDirectories) : []);
    }

    // ------------------------------------------------------------------ by the server's catalogue

    AssetManager Manager()
    {
        Templates.RegisterAll(typeof(Game.Program).Assembly);
        var home = new SceneObject("assets").With<AssetManager>(assets =>
        {
            assets.assetServerAddress = assets.bundleServerAddress = new("localhost", port);
        }).Enter();
        var manager = home.Get<AssetManager>()!;
        manager.GetInitializer(new ServiceResolver(manager, 0)).Start(-1);
        // This also comes true when the catalogue is missing or unreadable, so the wait ends in
        // those cases too.
        Until(() => manager.CatalogReady);
        return manager;
    }

    [Fact]
    public void What_the_catalogue_knows_comes_from_the_server_and_the_rest_from_the_game()
    {
        Ship("Food/bread.txt", "from the game");
        Resources.Reset();
        string Entry(string name, string hash) => $$"""{"path": "{{name}}", "hash": "{{hash}}", "asset_set": [{"path": "Food/{{name}}", "name": "{{name}}"}]}""";
        // The catalogue names six bundles, but only the five cakes are stored. The text for bread
        // can therefore only come from the game.
        var bundles = Enumerable.Range(1, 5).Select(i => Entry($"cake{i}", Store($"/cake{i}.plexo3d", $"cake{i}", $"cake {i}"))).Append(Entry("bread", new('b', 64)));
        warehouse["/api/assetcatalogs"] = Encoding.UTF8.GetBytes($$"""[{"assetbundle_set": [{{string.Join(",", bundles)}}]}]""");
        var manager = Manager();
        // GetResource gives only what is already at hand and doesn't fetch, so the cake is missing
        // until LoadResources has brought it.
        Assert.Null(manager.GetResource<TextAsset>("Food/cake1"));

        DefaultingDictionary<string, object?>? found = null;
        manager.LoadResources(["Food/cake1", "Food/bread", "Food/nothing"], things => found = things);
        Until(() => found != null);
        // A name that neither the server nor the game knows is null in the result and doesn't hold
        // up the others.
        Assert.Equal(("cake 1", "from the game", null), (((TextAsset)found!["Food/cake1"]!).Text, ((TextAsset)found["Food/bread"]!).Text, found["Food/nothing"]));
        Assert.Equal("cake 1", manager.GetResource<TextAsset>("Food/cake1")!.Text);

        // Five are too many to be kept at hand; the disk has them all.
        Steps(30);
        var cached = manager.StartCoroutine(manager.GetResourceCacher(Enumerable.Range(1, 5).Select(i => $"Food/cake{i}")));
        Until(() => cached.Ended);
        // Four of the five remain in memory. The first cake was wanted twice, by LoadResources and
        // by the cacher, but was sent once.
        Assert.Equal(4, Enumerable.Range(1, 5).Count(i => manager.GetResource<TextAsset>($"Food/cake{i}") != null));
        Assert.Equal(1, Notes.Count(note => note == "cake1.plexo3d"));
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("[]")]
    [InlineData("not at all")]
    [InlineData(null)]
    public void Without_a_catalogue_everything_comes_from_the_game(string? answer)
    {
        // With null nothing is stored and the server answers 404; the other cases are answers
        // without a usable catalogue.
        if (answer != null) warehouse["/api/assetcatalogs"] = Encoding.UTF8.GetBytes(answer);
        Ship("Food/bread.txt", "from the game");
        Resources.Reset();
        Assert.Equal("from the game", Manager().GetResource<TextAsset>("Food/bread")!.Text);
        Assert.Empty(Errors);
    }
}

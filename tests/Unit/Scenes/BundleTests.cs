/*
 * Checks how ResourceManager loads and releases bundles, and how the first step of the game uses
 * it. A test describes its places and bundles as JSON, hands it to ResourceManager.Init through
 * Configure, then loads a location before any bundle in it. The constructor writes small text
 * files as the bundles' contents, so reading "Food/flour" tells whether the bundle or the plain
 * file answered. Reference counts show which bundles hold others, and the collected Errors show
 * the complaints about a bad configuration. The manager is static, so its state is shared by the
 * calls within a test.
 */
using Game;
using Tests.Engine;

namespace Tests.Loading;

/// <summary>A cake needs flour, flour needs grain; bread needs flour too.</summary>
public sealed class BundleTests : ContentTest
{
    /// <summary>
    /// The folder "google" must agree with the PlatformDirectory set in the constructor. Flour, for
    /// instance, lies at _resources/google/assetbundle/flour/flour.txt.
    /// </summary>
    const string Bundles = "_resources/google/assetbundle/";

    /// <summary>
    /// Flour exists twice, plain and in its bundle, with different texts to tell them apart.
    /// Resources is reset after the files are written, so that it looks at them afresh.
    /// </summary>
    public BundleTests()
    {
        foreach (var name in new[] { "grain", "flour", "cake", "bread" }) Ship($"{Bundles}{name}/{name}.txt", $"fresh {name}");
        Ship("Food/flour.txt", "plain flour");
        Resources.Reset();
        ResourceManager.PlatformDirectory = "google";
    }

    /// <summary>
    /// The log switch sits in a shared instance and would otherwise stay on for later tests.
    /// </summary>
    public override void Dispose()
    {
        VimoDebugSettingsData.Instance.IsResourceLogEnabled = false;
        base.Dispose();
    }

    /// <summary>
    /// Bundle("cake", "flour") gives a bundle "cake" that needs "flour" and holds the text
    /// "Food/cake" and the scene "cake shop".
    /// </summary>
    static string Bundle(string id, params string[] needs) => $$"""
        {"Id": "{{id}}", "Dependencies": [{{string.Join(",", needs.Select(need => $"\"{need}\""))}}],
         "ResourceDatas": [{"Path": "Food/{{id}}", "Type": "Engine.TextAsset"}], "SceneDatas": [{"SceneName": "{{id}} shop"}]}
        """;

    /// <summary>
    /// The kind goes into the JSON as a bare number; 0 is the one whose bundles load from the
    /// shipped files here.
    /// </summary>
    static string Place(string id, int kind, params string[] bundles) =>
        $$"""{"Id": "{{id}}", "Location": {{kind}}, "AssetBundleDatas": [{{string.Join(",", bundles)}}]}""";

    static void Configure(params string[] places) => Assert.True(ResourceManager.Init($$"""{"LocationDatas": [{{string.Join(",", places)}}]}"""));

    /// <summary>
    /// Cake and bread are listed before the flour they need, so dependencies have to be found
    /// whatever the order.
    /// </summary>
    static void ConfigureKitchen() =>
        Configure(Place("kitchen", 0, Bundle("cake", "flour"), Bundle("bread", "flour"), Bundle("flour", "grain"), Bundle("grain")));

    static string? Read(string path) => ResourceManager.Load<TextAsset>(path) is { } text ? text.Text : null;
    /// <summary>
    /// A bundle without a holder counts as 0, so one released and one never loaded look alike.
    /// </summary>
    static int Count(string id) => ResourceManager.GetLoadedAssetBundleHolder(id)?.ReferenceCount ?? 0;

    /// <summary>
    /// Drives a request to its end by hand, without engine steps. A null request fails the test, so
    /// callers that expect null must not come through here.
    /// </summary>
    static T Run<T>(T? request) where T : LoadRequest
    {
        Assert.NotNull(request);
        while (request.MoveNext()) { }
        return request;
    }

    [Fact]
    public void What_is_in_a_bundle_is_there_as_long_as_the_bundle()
    {
        Assert.Equal("plain flour", Read("Food/flour"));
        ConfigureKitchen();
        // Once a bundle lists the path, the plain file no longer answers for it, even while the
        // bundle isn't loaded.
        Assert.Null(Read("Food/flour"));
        Assert.Null(ResourceManager.LoadAsync<TextAsset>("Food/flour"));

        ResourceManager.LoadLocation("kitchen");
        ResourceManager.LoadAssetBundle("flour");
        Assert.Equal("fresh flour", Read("Food/flour"));
        Assert.Equal("fresh flour", ((TextAsset)Run(ResourceManager.LoadAsync<TextAsset>("Food/flour")).Asset!).Text);
        // The path is right but the type isn't, which gives null and no error.
        Assert.Null(ResourceManager.Load<Picture>("Food/flour"));

        var flour = ResourceManager.Load<TextAsset>("Food/flour");
        ResourceManager.UnloadAssetBundle("flour");
        // The variable still holds its reference, but the type's own == reports an unloaded asset
        // as null. Assert.Null would look at the bare reference.
        Assert.True(flour == null);
        Assert.Null(Read("Food/flour"));
        ResourceManager.LoadAssetBundle("flour");
        Assert.Equal("fresh flour", Read("Food/flour"));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_wardrobe_finds_what_a_bundle_brings(bool alsoPlain)
    {
        // The resource is called "Hats/hat" and the wardrobe asks for "Hats/hat.json", yet both
        // must lead to hat.txt in the bundle's folder, with or without a plain file of that path.
        Ship($"{Bundles}hats/hat.txt", """{"id": "from the bundle"}""");
        if (alsoPlain) Ship("Hats/hat.txt", """{"id": "plain"}""");
        Resources.Reset();
        Configure(Place("shop", 0, """{"Id": "hats", "ResourceDatas": [{"Path": "Hats/hat", "Type": "Engine.TextAsset"}]}"""));
        ResourceManager.LoadLocation("shop");
        ResourceManager.LoadAssetBundle("hats");
        Assert.Equal("from the bundle", new VimoAssetJsonHolder<VimoDressItemHolder> { assetPath = "Hats/hat.json" }.LoadRecord()?.id);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bundle_stays_while_another_needs_it(bool async)
    {
        ConfigureKitchen();
        ResourceManager.LoadLocation("kitchen");
        foreach (var id in new[] { "cake", "bread" })
            if (async) Run(ResourceManager.LoadAssetBundleAsync(id));
            else ResourceManager.LoadAssetBundle(id);
        string Counts() => string.Join(" ", new[] { "cake", "bread", "flour", "grain" }.Select(Count));
        // A loaded bundle counts one for itself and one for each loaded bundle that needs it
        // directly: flour has itself, cake and bread, which makes 3, and grain has itself and
        // flour, which makes 2.
        Assert.Equal("1 1 3 2", Counts());

        // This takes away only flour's own count. It stays at 2 for cake and bread, and can still
        // be read when cake has gone.
        ResourceManager.UnloadAssetBundle("flour");
        Assert.Equal("1 1 2 2", Counts());
        ResourceManager.UnloadAssetBundle("cake");
        Assert.Equal("0 1 1 2", Counts());
        Assert.Equal("fresh flour", Read("Food/flour"));
        // With bread the last need for flour ends, so flour goes too and gives up its hold on
        // grain, which keeps its own 1.
        ResourceManager.UnloadAssetBundle("bread");
        Assert.Equal("0 0 0 1", Counts());
        ResourceManager.UnloadAssetBundle("grain");
        Assert.Equal("0 0 0 0", Counts());
    }

    [Fact]
    public void All_who_ask_wait_for_the_same_load_and_it_can_be_called_off()
    {
        ConfigureKitchen();
        // Null here means that the location isn't loaded yet. Further down it means that there is
        // nothing left to load.
        Assert.Null(ResourceManager.LoadAssetBundleAsync("cake"));
        Run(ResourceManager.LoadLocationAsync("kitchen"));
        Assert.Null(ResourceManager.LoadLocationAsync("kitchen"));

        var request = ResourceManager.LoadAssetBundleAsync("cake")!;
        Assert.Same(request, ResourceManager.LoadAssetBundleAsync("cake"));
        // A direct load doesn't overtake the running request; it returns the holder, still
        // unloaded.
        Assert.False(ResourceManager.LoadAssetBundle("cake")!.IsLoaded);
        // Unloading during the load ends the request with an error for those who wait, and the
        // flour it had claimed is given back as well.
        ResourceManager.UnloadAssetBundle("cake");
        Assert.Equal("load finish [failed].", Run(request).Error);
        Assert.Equal((0, 0), (Count("cake"), Count("flour")));

        // A load that was called off leaves nothing behind that would hinder a new one.
        Assert.False(Run(ResourceManager.LoadAssetBundleAsync("cake")).HasError);
        Assert.Equal((1, 2, 2), (Count("cake"), Count("flour"), Count("grain")));
        Assert.Null(ResourceManager.LoadAssetBundleAsync("cake"));
    }

    [Theory]
    [InlineData("")]
    [InlineData(".")]
    [InlineData("..")]
    [InlineData("../assetbundle/flour")]
    [InlineData("flour/deep")]
    [InlineData("flour\\\\deep")]
    [InlineData("nowhere")]
    public void A_bundle_is_a_folder_in_its_place_and_nothing_else(string id)
    {
        // The nested folder really exists, so "flour/deep" must fail for its form and not for lack
        // of files.
        Ship($"{Bundles}flour/deep/secret.txt", "");
        Resources.Reset();
        Configure(Place("kitchen", 0, Bundle(id)));
        ResourceManager.LoadLocation("kitchen");
        // The id is read back because parsing may change it: the two backslashes in the string are
        // one after JSON has read them.
        id = Assert.Single(ResourceManager.GetAllAssetBundleIds());
        Assert.False(ResourceManager.LoadAssetBundle(id)!.IsLoaded);
        Assert.Equal("load finish [failed].", Run(ResourceManager.LoadAssetBundleAsync(id)).Error);
    }

    [Fact]
    public void Of_two_with_one_name_the_first_counts()
    {
        // Both switches are set before Configure, whose complaints are compared below.
        Quorvel.ApplicationInfo.IsDevelopment = VimoDebugSettingsData.Instance.IsResourceLogEnabled = true;
        Configure(
            Place("kitchen", 0, Bundle("cake", "milk", "flour"), Bundle("flour", "cake"), Bundle("cake")),
            Place("kitchen", 1, Bundle("milk")),
            Place("cellar", 1, Bundle("flour"), Bundle("wine").Replace("Food/wine", "Food/cake").Replace("wine shop", "cake shop")));
        // The second kitchen is dropped with its milk, so cake's need for milk can't be met. Wine
        // was renamed to claim cake's resource and scene and loses both. Cake and flour need each
        // other, and the circle is broken by letting flour go first.
        Assert.Equal(
        [
            "ConfigData->InitData: asset bundle [cake] duplicated !",
            "ConfigData->InitData: location [kitchen] duplicated !",
            "ConfigData->InitData: asset bundle [flour] duplicated !",
            "ConfigData->InitData: resource [Engine.TextAsset|Food/cake(wine)] duplicated !",
            "ConfigData->InitData: scene [cake shop(wine)] duplicated !",
            "ConfigData->GetDependencyDatas: can NOT found dependency data [milk] for asset bundle [cake]!",
            "The bundles \"cake\" and \"flour\" wait for each other; \"flour\" goes first.",
        ], Errors);
        Assert.Equal("kitchen", ResourceManager.GetAssetBundleData("flour")!.InLocation.Id);
        Assert.Equal("cake", ResourceManager.GetResourceData("Food/cake", typeof(TextAsset))!.InAssetBundle.Id);
        Assert.Null(ResourceManager.GetResourceData("Food/cake", typeof(Picture)));
        // The list names the ids as configured, with the duplicates and the milk of the dropped
        // kitchen, though lookups by name find the first.
        Assert.Equal(["cake", "flour", "cake", "milk", "flour", "wine"], ResourceManager.GetAllAssetBundleIds());
    }

    /// <summary>A server's bundles fail one by one, a shop that delivers later as a whole, and an unknown kind of place is none.</summary>
    [Theory]
    [InlineData(1, "", true)]
    [InlineData(2, "this platform NOT be supported.", false)]
    [InlineData(7, null, false)]
    public void What_nobody_can_vouch_for_is_not_reached(int kind, string? error, bool loaded)
    {
        // Kind 1 loads as a location but its bundle fails, kind 2 fails as a location, and kind 7
        // gives no request at all.
        Configure(Place("far away", kind, Bundle("flour")));
        var location = ResourceManager.LoadLocationAsync("far away");
        Assert.Equal(error, location == null ? null : Run(location).Error);
        Assert.Equal(loaded, ResourceManager.GetLoadedLocationHolder("far away") != null);
        var bundle = ResourceManager.LoadAssetBundleAsync("flour");
        // Where the location isn't loaded, the bundle request is null, and so is the expected
        // error.
        Assert.Equal(loaded ? "its hash isn't known" : null, bundle == null ? null : Run(bundle).Error);
        Assert.Null(Read("Food/flour"));
    }

    [Fact]
    public void A_scene_waits_for_its_bundle()
    {
        ConfigureKitchen();
        foreach (var name in new[] { "cake shop", "street" }) Scenes.Register(name, () => [new SceneObject(name)]);
        // With the bundle missing this does nothing, and the async call gives null, although the
        // scene is registered.
        ResourceManager.LoadScene("cake shop");
        Assert.Null(ResourceManager.LoadSceneAsync("cake shop"));
        Assert.False(Scenes.Loading);

        ResourceManager.LoadLocation("kitchen");
        ResourceManager.LoadAssetBundle("cake");
        // No bundle lists "street", so it loads without one.
        ResourceManager.LoadScene("street");
        var arrival = ResourceManager.LoadSceneAsync("cake shop", SceneMode.Additive)!;
        Assert.False(arrival.Over);
        Steps(1);
        Assert.True(arrival.Over);
        // The added scene puts its objects beside those of the active one, which keeps its name.
        Assert.Equal(("street", "street cake shop"), (Scenes.Active.Name, string.Join(" ", Scenes.Active.Objects.Select(thing => thing.Name))));
    }

    // ------------------------------------------------------------------ the first thing at the start

    string Start(string? configuration)
    {
        // Without a configuration no file is written, so the step meets a missing one. The result
        // reads as success, bar and message, such as "False 0.00 " for a failed start.
        if (configuration != null) Ship("_resources/google/config/resource_config.json", configuration);
        Resources.Reset();
        var told = "";
        var step = new SceneObject("start").With<Text>().With<ProgressBar>(bar => bar.Bar = new SceneObject("fill")).With<GameAssetPreInitSample>().Enter().Get<GameAssetPreInitSample>()!;
        (step._loadingBar, step._loadingInfo) = (step.Object.Get<ProgressBar>(), step.Object.Get<Text>());
        // The listener is added before Init, so a step that finishes at once is heard too.
        step.Done += success => told += $"{success} ";
        step.Init();
        // Stops at the first report. The limit of 40 turns a start that never ends into a failed
        // comparison instead of an endless loop.
        for (var i = 0; i < 40 && told == ""; i++)
        {
            Notes.Add($"{step._loadingBar!.Value:0.00}");
            Steps(1);
        }
        return $"{told}{step._loadingBar!.Value:0.00} {step._loadingInfo!.Content}";
    }

    [Fact]
    public void The_game_starts_with_all_bundles_that_can_be_loaded()
    {
        // "nowhere" has no folder and fails, which is told in the text while the start still
        // succeeds with the others.
        Assert.Equal("True 1.00 1: error [load finish [failed].].\n\n",
            Start($$"""{"LocationDatas": [{{Place("kitchen", 0, Bundle("cake", "flour"), Bundle("nowhere"), Bundle("flour", "grain"), Bundle("grain"))}}]}"""));
        // Each bundle is loaded once for itself, and flour and grain have one more for the bundle
        // that needs them.
        Assert.Equal((1, 2, 2), (Count("cake"), Count("flour"), Count("grain")));
        // Sorting must change nothing, so the bar never runs backwards. Text sorts like numbers
        // here because the values have one digit before the point and two after it.
        Assert.Equal(Notes.Order(), Notes);
        Assert.Equal("0.70", Notes[0]);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// An empty list of locations is a valid configuration and starts the game. Unreadable text, a
    /// number in place of a list and a missing file each end in failure with one error and an empty
    /// bar.
    /// </summary>
    [Theory]
    [InlineData("""{"LocationDatas": []}""", "True 1.00 ", 0)]
    [InlineData("nonsense", "False 0.00 ", 1)]
    [InlineData("""{"LocationDatas": [{"AssetBundleDatas": 7}]}""", "False 0.00 ", 1)]
    [InlineData(null, "False 0.00 ", 1)]
    public void Without_a_configuration_it_does_not_start(string? configuration, string end, int errors)
    {
        Assert.Equal(end, Start(configuration));
        Assert.Equal(errors, Errors.Count);
    }
}

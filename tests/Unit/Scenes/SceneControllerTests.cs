/*
 * Follows a scene from its entries to its exits, and the tasks that fetch resources and switch
 * scenes. Application has to run first, since it resets the resources, registers the game's
 * templates and initialises the application the controllers work with. The tests then enter
 * objects, move time on with Steps, and compare what the event handlers wrote into Notes. Heard
 * returns those notes and empties them, so each check covers only what came since the last one.
 */
using Tests.Engine;

namespace Tests.Loading;

public sealed class SceneControllerTests : StageTest
{
    /// <summary>
    /// Holds the scene back until the test calls Finish.
    /// </summary>
    sealed class Entry : SceneEntry
    {
        public void Finish() => _done = true;
    }

    /// <summary>
    /// Begun shows whether the controller has set this exit going, which is separate from its being
    /// done.
    /// </summary>
    sealed class Exit : SceneExit
    {
        public bool Begun => _active;
        public void Finish() => _done = true;
    }

    /// <summary>
    /// The name and the children are in place before Enter, so the controller finds them when it
    /// wakes in the scene.
    /// </summary>
    SceneController Controller(params ReadOnlySpan<SceneObject> below) =>
        new SceneObject("scene", below).With<SceneController>(controller => controller.sceneName = "Map").Enter().Get<SceneController>()!;

    static GameApplication Application()
    {
        Resources.Reset();
        Templates.RegisterAll(typeof(Game.Program).Assembly);
        var application = GameApplication.CreateOrGet();
        Routines.Start(null, application.Init(block: true));
        return application;
    }

    [Fact]
    public void A_scene_starts_when_its_entries_are_done_and_goes_when_its_exits_are()
    {
        Application();
        var entry = new SceneObject("entry").With<Entry>();
        var exit = new SceneObject("exit").With<Exit>();
        var controller = Controller(entry, exit);
        controller.SceneStarted += () => Notes.Add("started");
        Assert.Same(controller, SceneController.Current);
        // However many frames pass, the scene isn't ready while one entry is unfinished.
        Steps(5);
        Assert.False(controller.ReadyToRun);
        entry.Get<Entry>()!.Finish();
        Steps(2);
        Assert.Equal("started", Heard());

        // This exit stands outside the controller's object, so the controller only knows of it
        // through AddExit. The same call is refused once PrepareToUnload has begun.
        var late = new SceneObject("late").With<Exit>().Enter().Get<Exit>()!;
        Assert.True(controller.AddExit(late));
        controller.PrepareToUnload();
        Assert.False(controller.AddExit(late));
        // One finished exit isn't enough: the scene may go only when the added one is done as
        // well.
        exit.Get<Exit>()!.Finish();
        Steps(3);
        Assert.False(controller.ReadyToUnload);
        Assert.True(late.Begun);
        late.Finish();
        Steps(3);
        Assert.True(controller.ReadyToUnload);

        // Without a controller in the scene, Current still answers with one whose name is
        // "<Unknown>", not with null.
        controller.Object.Destroy();
        Assert.Equal("<Unknown>", SceneController.Current!.SceneName);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_scene_has_what_its_preloaders_fetched()
    {
        Application();
        Resources.Register("test/stone", () => new Material { Name = "stone" });
        // Nothing is registered for the second name. It neither keeps the scene from starting nor
        // counts as an error; GetResource just gives null for it, as it does for a wrong type.
        var controller = Controller(new SceneObject("first").With<AssetPreloader>(preloader => preloader.resourceNames = ["test/stone", "test/nothing"]));
        Assert.Null(controller.GetResource<Material>("test/stone"));
        Steps(4);
        Assert.True(controller.ReadyToRun);
        Assert.Same(Resources.Load<Material>("test/stone"), controller.GetResource<Material>("test/stone"));
        Assert.Null(controller.GetResource<Picture>("test/stone"));
        Assert.Null(controller.GetResource<Material>("test/nothing"));
        Assert.Null(controller.GetResource<Material>("test/never asked for"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_resource_is_a_task_that_starts_by_itself()
    {
        var assets = Application().AssetManager;
        Resources.Register("test/stone", () => new Material { Name = "stone" });
        var stone = assets.LoadResource<Material>("test/stone");
        stone.Done += ending => Notes.Add($"{ending}");
        stone.ResultSet += found => Notes.Add(found.Name);
        // Nothing has happened yet, which leaves time to attach the handlers after the task was
        // made. The ending is told before the result, hence "Done stone".
        Assert.Equal("", Heard());
        Steps(3);
        Assert.Equal("Done stone", Heard());

        var missing = assets.LoadResource<Material>("test/nothing");
        missing.ResultSet += _ => Notes.Add("found");
        // A resource that doesn't exist also ends as Done. Only the null Result and the silent
        // ResultSet tell that nothing was found.
        missing.Start(ending => Notes.Add($"{ending}"), -1);
        Steps(3);
        Assert.Equal(("Done", null), (Heard(), missing.Result));
    }

    /// <summary>Each of the actions waits for a frame.</summary>
    [Theory]
    [InlineData(true, "asked for street", "one two starts street")]
    [InlineData(false, "asked for street one two starts street", "")]
    public void A_scene_comes_after_all_that_has_to_be_prepared(bool asyncLoading, string atOnce, string later)
    {
        Application();
        Scenes.Register("street", () => [new SceneObject("street")]);
        Scenes.Register("shop", () => [new SceneObject("shop")]);
        var scenes = new PlexoSceneManager { asyncLoading = asyncLoading };
        scenes.SceneRequested += name => Notes.Add($"asked for {name}");
        scenes.SceneLoadStarted += name => Notes.Add($"starts {name}");
        // The note comes after the frame, so with asyncLoading it can't be there when SwitchScene
        // returns. Without it the same routines are run to their end inside the call, and
        // everything is heard at once.
        IEnumerator Prepare(string what)
        {
            yield return null;
            Notes.Add(what);
        }
        scenes.SwitchScene("street", [EnumerableAction.Create(() => Prepare("one")), EnumerableAction.Create(() => Prepare("two"))]);
        Assert.Equal(atOnce, Heard());
        Steps(3);
        Assert.Equal((later, "street"), (Heard(), Scenes.Active.Name));

        var loader = scenes.GetAdditiveLoader("shop", null, []);
        loader.Start(ending => Notes.Add($"{loader.Name}: {ending}"), 10);
        Steps(3);
        Assert.Equal("load scene shop: Done", Heard());
        // The additive scene joins the active one instead of replacing it, so both roots are
        // listed in order of arrival. The helper object isn't part of either scene and is taken
        // out.
        Assert.Equal(["street", "shop"], Scenes.Active.Objects.Select(thing => thing.Name).Except([nameof(OnSceneUnloadCrashTools)]));
    }
}

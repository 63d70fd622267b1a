/*
 * Drives SceneManager through whole scene changes: the request, the curtain closing, the load and
 * the curtain opening. The constructor starts the application, registers three small scenes,
 * enters the street and subscribes to the manager's events, which write into Notes. Each test then
 * asks for a scene, lets frames pass with Steps and compares the order of the notes, which Told
 * joins and empties. Other tests run a transition, an additive loader task or a loading scene
 * without going through SwitchScene.
 */
using Tests.Engine;

namespace Tests.Loading;

/// <summary>From the street into shops, with a curtain before them.</summary>
public sealed class SceneManagerTests : StageTest
{
    readonly SceneManager scenes;

    public SceneManagerTests()
    {
        Resources.Reset();
        Templates.RegisterAll(typeof(Game.Program).Assembly);
        Routines.Start(null, GameApplication.CreateOrGet().Init(block: true));
        // Each scene has one root that bears the scene's name and a controller, so tests can find
        // a scene by its root and hang exits below it.
        foreach (var name in new[] { "street", "bakery", "toy shop" })
            Scenes.Register(name, () => [new SceneObject(name).With<SceneController>(controller => controller.sceneName = name)]);
        Scenes.Load("street");
        Steps(1);
        // The mapping lets "bread" stand for the scene "bakery"; names without an entry are used
        // as they are.
        scenes = new SceneObject("scenes").With<SceneManager>(scenes => scenes.sceneMapping = [new("bread", "bakery")]).Enter().Get<SceneManager>()!;
        // Otherwise the manager would go away with the street at the first change.
        scenes.Object.KeepAcrossScenes();
        scenes.SceneRequested += name => Notes.Add($"wants {name}");
        scenes.SceneLoaded += name => Notes.Add($"is in {name}");
        scenes.TransitionOutStarted += name => Notes.Add($"closes in {name}");
        scenes.TransitionOutEnded += name => Notes.Add($"closed in {name}");
        scenes.TransitionInStarted += name => Notes.Add($"opens in {name}");
        scenes.TransitionInEnded += name => Notes.Add($"open in {name}");
        Notes.Clear();
    }

    /// <summary>
    /// The curtain is made but not entered, so it serves as a pattern for the transition that is
    /// shown.
    /// </summary>
    static SceneTransition Curtain(float closes, float opens) => new SceneObject("curtain").Add<SceneFadeOutIn>(curtain =>
    {
        curtain.transitionOutMinimalDuration = closes;
        curtain.transitionInMinimalDuration = opens;
    });

    string Told()
    {
        var text = string.Join(", ", Notes);
        Notes.Clear();
        return text;
    }

    [Fact]
    public void A_curtain_closes_over_the_old_scene_and_opens_over_the_new_one()
    {
        scenes.defaultSceneTransition = Curtain(0.5f, 0.5f);
        // The events carry the mapped name, bakery, and the closing begins within this call.
        scenes.SwitchScene("bread");
        Assert.Equal("wants bakery, closes in street", Told());
        Assert.Equal("bakery", scenes.PendingLoad);
        // The sheet is about half opaque midway through the half second of closing. The following
        // 14 steps finish the closing and load the bakery.
        Steps(8);
        Assert.InRange(Scenes.Find("Sheet")!.Get<Image>()!.Alpha, 0.4f, 0.6f);
        Steps(14);
        Assert.Equal(("closed in street, opens in bakery, is in bakery", "bakery", ""), (Told(), Scenes.Active.Name, scenes.PendingLoad));
        Steps(20);
        Assert.Equal("open in bakery", Told());
        // Once open, the curtain has removed itself.
        Assert.Null(Scenes.FindPart<SceneTransition>());
        Assert.Empty(Errors);
    }

    /// <summary>Who only opens keeps nobody waiting; who is asked for twice comes once; the last wish is fulfilled last.</summary>
    [Theory]
    [InlineData("bakery", "bakery", "wants bakery, wants bakery, is in bakery, is in bakery", "bakery")]
    [InlineData("bakery", "toy shop", "wants bakery, wants toy shop, is in bakery, is in toy shop", "toy shop")]
    [InlineData("nowhere", "toy shop", "wants nowhere, wants toy shop, is in toy shop", "toy shop")]
    public void One_scene_comes_after_the_other(string first, string second, string told, string end)
    {
        // Both wishes are made before any frame passes, so the second has to wait behind the
        // first. The scene "nowhere" isn't registered: it is asked for but never reported as
        // loaded, leaves one error and doesn't block the next.
        scenes.SwitchScene(first);
        scenes.SwitchScene(second);
        Steps(10);
        Assert.Equal((told, end, ""), (Told(), Scenes.Active.Name, scenes.PendingLoad));
        Assert.Equal(first == "nowhere" ? 1 : 0, Errors.Count);
    }

    /// <summary>
    /// Never sets _done, so only the timeout can end the wait for it.
    /// </summary>
    sealed class Dawdler : SceneExit;

    [Fact]
    public void A_scene_that_never_comes_to_an_end_is_left_all_the_same()
    {
        // It has to be below the street's root to count among the exits of the street's
        // controller.
        new SceneObject("dawdler").With<Dawdler>().Enter(Scenes.Find("street"));
        scenes.sceneUnloadTimeout = 1;
        scenes.SwitchScene("bakery");
        // After 28 steps the timeout of 1 second hasn't run out and the street is still there; by
        // step 34 it has, and the bakery is in.
        Steps(28);
        Assert.Equal("street", Scenes.Active.Name);
        Steps(6);
        Assert.Equal("bakery", Scenes.Active.Name);
    }

    /// <summary>The scene comes before the curtain has closed: it opens at once, and again for nobody else.</summary>
    [Fact]
    public void A_curtain_gives_way_to_a_scene_that_is_there()
    {
        var curtain = TreeOperations.Clone(Curtain(1, 1).Object, keepName: true)!.Get<SceneTransition>()!;
        // An event can't be handed over as a value, so each name is paired with a function that
        // subscribes a handler to its event.
        foreach (var (name, add) in new (string, Action<Action<SceneTransition>>)[] { ("closed", on => curtain.EndTransitionOut += on), ("opens", on => curtain.StartTransitionIn += on), ("open", on => curtain.EndTransitionIn += on) })
            add(_ => Notes.Add(name));
        // The routine runs on the application, which is still there when the street has gone.
        var exit = GameApplication.Instance!.StartCoroutine(curtain.ExitSequence);
        Steps(10);
        // The scene arrives well within the second the closing takes. The exit routine ends early
        // and "closed" is never told.
        Scenes.Load("bakery");
        Steps(3);
        Assert.True(exit.Ended);
        // A second scene during the opening must not start it again, so "opens" is told once.
        Scenes.Load("toy shop");
        Steps(35);
        Assert.Equal("opens, open", Told());
        // The variable still refers to an object; the comparison is true because the component has
        // been destroyed.
        Assert.True(curtain == null);
    }

    [Fact]
    public void Another_scene_can_join_and_take_the_place_of_some_things()
    {
        var stall = new SceneObject("stall").Enter();
        // The stall is what the new scene replaces: it is destroyed when the scene has joined,
        // while the street stays.
        AdditiveSceneLoaderTask Loader(string name) => new(scenes, name, Curtain(0.1f, 0.1f), [stall], delay: 0.2f);
        var given = Loader("toy shop");
        given.Start(ending => Notes.Add($"{ending}"), -1);
        // Cancelled before the delay of 0.2 seconds is over, the task ends without loading
        // anything.
        given.Cancel();
        Steps(5);
        Assert.Equal(("Cancelled", "street"), (Told(), string.Join(" ", Scenes.Active.Objects.Select(thing => thing.Name).Intersect(["street", "toy shop"]))));

        Loader("bakery").Start(ending => Notes.Add($"{ending}"), -1);
        Steps(30);
        Assert.Equal("Done", Told());
        Assert.True(stall == null);
        // Intersect keeps the order of the scene's objects and drops everything not asked about,
        // such as the manager's own object.
        Assert.Equal(["street", "bakery"], Scenes.Active.Objects.Select(thing => thing.Name).Intersect(["street", "bakery", "stall"]));
        Assert.Equal("", scenes.PendingLoad);
    }

    // ------------------------------------------------------------------ a scene in which she waits

    sealed class Chore : Component, ISceneLoadAction
    {
        /// <summary>
        /// Each call makes a fresh routine that takes two frames. The progress stays at 0
        /// throughout, so the loader can't learn from it that the chore is done.
        /// </summary>
        Func<IEnumerator> ISceneLoadAction.Action => () => Do();
        float ISceneLoadAction.Progress => 0;

        static IEnumerator Do()
        {
            yield return null;
            yield return null;
        }
    }

    [Theory]
    [InlineData("bakery", 0)]
    [InlineData("nowhere", 2)]
    public void A_loading_scene_does_what_is_to_be_done_and_goes_on(string goal, int errors)
    {
        var sign = new SceneObject("sign").Enter();
        // Both fields share one list, so the same two names are asked for as resources and as
        // bundles.
        var lists = new SceneObject("lists").With<ResourcesLoader>(lists => lists.resourceLists = lists.bundleLists = [new() { strings = ["cake", "bread"] }]);
        var loader = new SceneObject("loader", new("one"), new("two"), lists).With<SceneLoader>(loader =>
        {
            loader.realScene = goal;
            loader.deactivateByName = ["sign"];
            loader.loadTimeout = 0.3f;
        });
        // Only "one" and "two" get a chore; the third child is the object with the lists. This
        // happens before Enter, so the loader meets them when it starts.
        foreach (var chore in loader.Children.Take(2)) chore.Add<Chore>();
        var part = loader.Enter().Get<SceneLoader>()!;
        // The loader has to survive the change to the real scene to finish its work there.
        loader.KeepAcrossScenes();
        Steps(1);
        Assert.False(sign.Active);
        Steps(12);
        // The lists may be gone by now, and that counts as finished here.
        Assert.Equal((1, 1), (part.Progress, lists.Destroyed ? 1 : lists.Get<ResourcesLoader>()!.Progress));
        Assert.Equal(goal == "nowhere" ? "street" : goal, Scenes.Active.Name);
        // The sign either went away with the street or, when the goal couldn't be loaded, was
        // switched on again.
        Assert.True(sign == null || sign.Active);
        Assert.Equal(errors, Errors.Count);
    }
}

/*
 * Checks how shared instances come to be, are found and end, and how templates are copied into a
 * scene. Only and Late are components made on demand or placed by hand, Lamp comes from a
 * registered template, Rules from settings that may be missing, and Lights from the debug
 * settings. Box notes where it stood on waking, which shows whether a copy was placed in time.
 */
using Tests.Engine;
using ZR.Core;

namespace Tests.Core;

public sealed class SingletonTests : StageTest
{
    sealed class Only : MonoDefaultSingleton<Only>, ISingletonCreateHandler, IMonoSingletonAwakeHandler, IMonoSingletonDestroyHandler
    {
        /// <summary>
        /// Static, so it outlives the instance and must be cleared before use.
        /// </summary>
        public static readonly List<string> Calls = [];
        public void OnSingletonCreated() => Calls.Add("created");
        public void OnSingletonAwake() => Calls.Add("awake");
        public void OnSingletonDestroy() => Calls.Add("destroyed");
    }

    sealed class Late : MonoDefaultSingleton<Late>;

    [Fact]
    public void There_is_one_singleton_until_the_game_quits()
    {
        Only.Calls.Clear();
        // Reading Instance builds the object, and waking comes before the created call.
        var first = Only.Instance;
        Assert.Equal(["awake", "created"], Only.Calls);
        Assert.Equal("_Singleton_Only", first!.Object.Name);

        var second = new SceneObject("second").With<Only>().Enter();
        // A second one is destroyed on entering and leaves no trace in Calls, as the last
        // comparison shows.
        Assert.True(second == null);
        Assert.Same(first, Only.Instance);

        Scenes.Register("next", () => []);
        Scenes.Load("next");
        Steps(2);
        // The instance outlives the change to an empty scene.
        Assert.Same(first, Only.Instance);

        Stage.TellQuit();
        Assert.Null(Only.Instance);
        // After quitting, nothing new is made: Late had no instance and gets none.
        Assert.Null(Late.Instance);
        first.Object.Destroy();
        Steps(1);
        Assert.Equal(["awake", "created", "destroyed"], Only.Calls);
        Assert.Null(SingletonUtil.Get<Only>());
    }

    [Fact]
    public void Who_takes_the_place_of_a_destroyed_one_is_found()
    {
        var first = new SceneObject("first").With<Late>().Enter();
        first.Destroy();
        var second = new SceneObject("second").With<Late>().Enter();
        // Two steps pass so that the end of the first can't take the second's place away again.
        Steps(2);
        Assert.Same(second.Get<Late>(), SingletonUtil.Get<Late>());
        Assert.Same(second.Get<Late>(), Late.Instance);
    }

    sealed class Lamp : MonoResourceDefaultSingleton<Lamp>
    {
        public int Watts;
    }

    sealed class Rules : ScriptableResourceDefaultSingleton<Rules>
    {
        public int Rounds = 1;
    }

    /// <summary>What the game ships under their names; settings that it lacks are empty ones.</summary>
    [Fact]
    public void Some_come_as_they_were_shipped()
    {
        // The template is found under "singleton/" and the type's name.
        Templates.Register("singleton/Lamp", () => new SceneObject("lamp").With<Lamp>(lamp => lamp.Watts = 40));
        Assert.Equal(40, Lamp.Instance!.Watts);
        // Nothing is registered for Rules, so it keeps its initial 1, and no error is logged.
        Assert.Equal(1, Rules.Instance!.Rounds);
        Assert.Same(Rules.Instance, Rules.Instance);
        Assert.Empty(Errors);
    }

    sealed class Lights : ModuleDebugData<Lights, Lights.Settings>
    {
        public sealed class Settings : SettingsBase;
        public Settings Own => settings;
    }

    [Fact]
    public void A_module_finds_its_settings_by_its_type()
    {
        Lights first = new(), second = new();
        DebugSettings.Instance!.ModuleDatas.AddRange([first, second]);
        // Of two entries of the same type the first counts; a type that isn't listed gives null.
        Assert.Same(first.Own, Lights.SettingsInstance);
        Assert.Same(first, InstanceContainer.Get<Lights>());
        Assert.Null(DebugSettings.Instance.GetEditorData<EditorOnlyDebugData>());
    }

    sealed class Box : Component
    {
        /// <summary>
        /// Taken on waking, so a later move wouldn't show.
        /// </summary>
        public Vector3 Woken;
        protected override void OnWake() => Woken = Object.LocalPosition;
    }

    [Fact]
    public void A_copy_of_a_template_is_placed_before_it_wakes()
    {
        Templates.Register("test/box", () => new SceneObject("box", new SceneObject("lid")).At(1, 2, 3).With<Box>());
        var shelf = new SceneObject("shelf").At(10, 0).Enter();
        Vector3 Place(TransformUtil.StayOption how) => ObjectUtil.Instantiate<Box>("test/box", shelf, how)!.Woken;
        // With the shelf at x = 10, Local keeps 1, World gives 1 - 10 = -9 to stay in place, and
        // Reset goes to zero.
        Assert.Equal((new(1, 2, 3), new(-9, 2, 3), Vector3.Zero), (Place(TransformUtil.StayOption.Local), Place(TransformUtil.StayOption.World), Place(TransformUtil.StayOption.Reset)));
        Assert.Null(ObjectUtil.Instantiate<Camera>("test/box", shelf, TransformUtil.StayOption.Local));
        Assert.Null(ObjectUtil.Instantiate<Camera>("test/nothing", shelf, TransformUtil.StayOption.Local));
        // The three boxes are there, and the copy that had no Camera left nothing behind.
        Assert.Equal(3, shelf.Children.Count);
    }
}

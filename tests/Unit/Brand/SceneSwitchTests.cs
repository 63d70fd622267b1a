/*
 * Checks the way from one scene to the next: its order and timing, the return from scenes that
 * fail, and what becomes of pauses, popups and the back key meanwhile. The constructor registers
 * test scenes, some of which fail on purpose, and enters Map, so that a failed switch has a place
 * to return to. Scene writes its steps to the static list told, whose order the tests compare.
 * Switches run on game frames, so a test starts one and then lets time pass with Seconds() before
 * it looks.
 */
using Game;
using Tests.Ui;

namespace Tests.Brand;

public sealed class SceneSwitchTests : GameTest
{
    /// <summary>
    /// Numbers without a name of their own in the enum, so ToString() gives the digits; that is why
    /// scenes are called "901" or "904" below. Missing is not registered anywhere.
    /// </summary>
    const VimoSceneID Sound = (VimoSceneID)901, Broken = (VimoSceneID)902, Bare = (VimoSceneID)903, Slow = (VimoSceneID)904, Missing = (VimoSceneID)905, Crashed = (VimoSceneID)906, Haunted = (VimoSceneID)907;

    static readonly List<string> told = [];

    class Scene : VimoGenericSceneBase
    {
        void Tell(string what) => told.Add($"{m_SceneID}.{what}");
        protected override void initScene() => Tell("scene");
        protected override void initCharacter() => Tell("character");
        protected override void initUI() => Tell("ui");
        protected override void PlayStart() => Tell("start");
        protected override void OnLoadingStart(VimoSceneID next) => Tell($"leaves for {next}");
        protected override void PlayEnd() => Tell("end");
        /// <summary>
        /// Fails at each departure. "Map.clean" is still expected in told, so one failing step must
        /// not keep the next from running.
        /// </summary>
        protected override void cleanUI() => throw new InvalidOperationException("the broom is gone");
        protected override void cleanScene() => Tell("clean");
    }

    sealed class BrokenScene : Scene
    {
        /// <summary>
        /// Fails halfway, after the scene step and before the user interface and the start.
        /// </summary>
        protected override void initCharacter() => throw new InvalidOperationException("nobody there");
    }

    sealed class HauntedModule : VimoSceneModuleBase
    {
        protected override void InitDatas() => throw new InvalidOperationException("boo");
    }

    public SceneSwitchTests()
    {
        told.Clear();
        Add(VimoSceneID.Map, () => [Kit.Screen().With<Scene>()]);
        Add(Sound, () => [Kit.Screen().With<Scene>(scene => scene.BackSceneID = VimoSceneID.Map)]);
        Add(Broken, () => [Kit.Screen().With<BrokenScene>()]);
        Add(Bare, () => [Kit.Screen()]);
        Add(Slow, () => [Kit.Screen().With<Scene>()], waitInit: true);
        Add(Crashed, () => throw new InvalidOperationException("no bricks"));
        Add(Haunted, () => [Kit.Screen().With<Scene>()], module: typeof(HauntedModule));
        // She is in a scene that works.
        VimoMainController.EnterScene(VimoSceneID.Map);
        Seconds(5);
        Assert.Equal("Map", Scenes.Active.Name);
        // Forgets the way to Map, so that the tests see only their own steps and errors.
        told.Clear();
        Errors.Clear();
    }

    /// <summary>
    /// The builder is registered for each test, but a table entry is added only where the id has
    /// none, so an entry that is already there keeps its settings.
    /// </summary>
    static void Add(VimoSceneID id, Func<IEnumerable<SceneObject>> build, bool waitInit = false, Type? module = null)
    {
        Scenes.Register(id.ToString(), build);
        var table = VimoMainController.Instance.StartModule;
        if (table.GetSceneModuleData(id) == null) table.AddSceneModuleData(new(id, id.ToString(), module, waitInit: waitInit));
    }

    [Fact]
    public void She_leaves_one_scene_and_arrives_in_the_next_in_order()
    {
        var finished = "";
        Get<VimoSceneLoadingFinishSignal>().AddListener(() => finished = $"{Scenes.Active.Name}, touch {(TouchLock.Closed ? "locked" : "free")}");
        VimoMainController.EnterScene(Sound);
        // Asked for while the first switch is under way, this one is dropped: the journey still
        // ends in 901.
        VimoMainController.EnterScene(VimoSceneID.Map);
        Steps(1);
        Assert.False(VimoMainController.Instance.TouchEnable);
        // From here the moments add up: after 1.1 seconds she is still in Map, after 1.4 in the
        // empty scene between, after 2.2 in 901 with touch locked, and after 3.4 touch is free and
        // the finish signal has come.
        Seconds(1.1f);
        Assert.Equal("Map", Scenes.Active.Name);
        Seconds(0.3f);
        Assert.Equal("Empty", Scenes.Active.Name);
        Seconds(0.8f);
        Assert.Equal("901", Scenes.Active.Name);
        Assert.True(TouchLock.Closed);
        Seconds(1.2f);
        Assert.Equal("901, touch free", finished);
        Assert.Equal(["Map.leaves for 901", "Map.end", "Map.clean", "901.scene", "901.character", "901.ui", "901.start"], told);

        var data = Get<VimoGlobalData>();
        Assert.Equal((Sound, VimoSceneID.Map, Sound), (data.CurSceneID, data.FrontSceneID, VimoGlobalData.EnterSceneID));
        Assert.False(VimoSceneSwitchControl.UnderWay);
        // The module of the scene she left must be gone.
        Assert.Single(Scenes.FindParts<VimoSceneModuleBase>());

        // Pressed while touch is locked, the back key does nothing, nor does it later.
        using (TouchLock.Hold(Scenes.FindParts<Scene>().First())) PressBack();
        Seconds(4);
        Assert.Equal("901", Scenes.Active.Name);
        PressBack();
        Seconds(4);
        Assert.Equal("Map", Scenes.Active.Name);
    }

    /// <summary>
    /// Scenes that fail while being built, while starting or in their module lead back to Map with
    /// an alert. For an unknown id or None no switch begins at all.
    /// </summary>
    [Theory]
    [InlineData(Broken, "Map")]
    [InlineData(Bare, "Map")]
    [InlineData(Crashed, "Map")]
    [InlineData(Haunted, "Map")]
    [InlineData(Missing, "Map")]
    [InlineData(VimoSceneID.None, "Map")]
    [InlineData(Sound, "901")]
    public void It_always_ends_in_a_scene_that_works(VimoSceneID target, string scene)
    {
        VimoMainController.EnterScene(target);
        Seconds(5);
        Assert.Equal(scene, Scenes.Active.Name);
        Assert.Equal((false, false), (TouchLock.Closed, VimoSceneSwitchControl.UnderWay));
        Assert.Empty(Scenes.FindParts<VimoSceneTransitionBase>());
        Assert.Single(Scenes.FindParts<VimoSceneModuleBase>());
        // For Missing and None told stays empty, since the constructor cleared it; the fallback
        // stands for the start that happened there.
        Assert.Equal($"{scene}.start", told.LastOrDefault() ?? "Map.start");
        // She hears why she is back; to a scene that nobody knows she never set out.
        Assert.Equal(target is Broken or Bare or Crashed or Haunted, Scenes.Find("Alert") != null);
        if (Scenes.Find("Alert") is { } alert) Tap(alert.GetBelow<Button>()!.Object);
        // And one can go on from there.
        VimoMainController.EnterScene(Sound);
        Seconds(5);
        Assert.Equal("901", Scenes.Active.Name);
    }

    [Fact]
    public void A_pause_doesnt_stop_the_curtain_and_ends_behind_it()
    {
        VimoMainController.Instance.PauseGame();
        VimoMainController.EnterScene(Sound);
        Seconds(5);
        // The clock stood at 0 when the switch began, so the curtain can't depend on it. Arriving
        // sets the scale back to 1, and a later pause works as usual.
        Assert.Equal(("901", 1f), (Scenes.Active.Name, Clock.Scale));
        VimoMainController.Instance.PauseGame();
        Assert.Equal(0, Clock.Scale);
        VimoMainController.Instance.ResumeGame();
        Assert.Equal(1, Clock.Scale);
    }

    sealed class PausePopup : CommonGenericPopup
    {
        /// <summary>
        /// Only "home" leads away; other keys start no switch here.
        /// </summary>
        protected override void OnButtonClickWithButtonName(string key) { if (key == "home") VimoMainController.EnterScene(VimoSceneID.Map); }
    }

    [Fact]
    public void Popups_go_with_their_scene_and_keep_their_buttons_to_themselves()
    {
        Templates.Register("test/pause", () => Kit.Popup<PausePopup>("PausePopup", "txt_pause").Holding(Kit.SideButton("txt_home", key: "home"), Kit.SideButton("back", VimoUIButtonID.Common_Back).At(0, -80)));
        VimoMainController.EnterScene(Sound);
        Seconds(5);
        List<string> closed = [];
        foreach (var name in (string[])["covered", "open"])
        {
            VimoMainController.ShowPopup<PausePopup>("test/pause")!.onClosed = () => closed.Add(name);
            Seconds(1);
        }
        Tap(Scenes.FindPart<PausePopup>()!.Object.Find("Common_Back")!);
        // The popup's back button has the same id as a scene's own, and Sound has a scene to go
        // back to; yet the press must not start a switch.
        Assert.False(VimoSceneSwitchControl.UnderWay);
        Tap(Scenes.FindPart<PausePopup>()!.Object.Find("home")!);
        Seconds(5);
        Assert.Equal(("Map", false), (Scenes.Active.Name, VimoMainController.isPopupShowing));
        // Both callbacks run once, also that of the popup which lay under the other.
        Assert.Equal(["covered", "open"], closed);
    }

    /// <summary>Outside its room this one has nobody to tell what was chosen.</summary>
    [Fact]
    public void A_popup_that_cant_close_holds_no_door()
    {
        VimoMainController.ShowPopup("GymSelectGradePopup");
        Seconds(1);
        VimoMainController.EnterScene(Sound);
        Seconds(5);
        Assert.Equal(("901", false, false), (Scenes.Active.Name, VimoSceneSwitchControl.UnderWay, VimoMainController.isPopupShowing));
        // The failure is reported once, and the switch still arrives with no popup left showing.
        Assert.Single(Errors, error => error.Contains("while it closes"));
    }

    /// <summary>
    /// With the signal sent at 4.5 seconds, the scene must be open by 7. In the second case no
    /// signal comes, and the curtain must have given up waiting by 16 seconds.
    /// </summary>
    [Theory]
    [InlineData(2, 5)]
    [InlineData(60, 14)]
    public void The_curtain_waits_for_a_scene_that_asks_for_it_but_not_for_ever(float readyAfter, float openAfter)
    {
        VimoMainController.EnterScene(Slow);
        Seconds(2.5f + Math.Min(readyAfter, 2));
        Assert.True(TouchLock.Closed);
        if (readyAfter < 10) Get<VimoSceneInitFinishSignal>().Dispatch(true);
        Seconds(openAfter - 2.5f);
        Assert.Equal(("904", false), (Scenes.Active.Name, TouchLock.Closed));
    }

    /// <summary>Whoever presses it again and again, or holds it, wants to see what is behind all this, and not the end of the game.</summary>
    [Theory]
    [InlineData(0.1f, 0.05f)]
    [InlineData(1.7f, 0.05f)]
    [InlineData(4, 0.05f)]
    [InlineData(1.7f, 6)]
    public void The_back_key_waits_for_popups_and_leaves_the_game_from_the_last_scene_when_it_has_rested(float apart, float held)
    {
        Get<RequestOpenSettingsSignal>().Dispatch();
        Seconds(0.6f);
        // Presses for 20 seconds of real time. The first presses may close the settings; the later
        // ones meet the last scene and must not quit.
        for (var begun = Clock.RealTime; Clock.RealTime - begun < 20; Seconds(apart)) Hold();
        // She hesitates, and tries once more.
        Seconds(0.4f);
        Hold();
        // In the case with 4 seconds between presses, the last gap is about 4.4 seconds, which is
        // not yet rest enough. After the 5 seconds below, a single press quits.
        Assert.Equal((false, false), (Stage.QuitWanted, VimoMainController.isPopupShowing));
        Seconds(5);
        Hold();
        Assert.True(Stage.QuitWanted);

        void Hold()
        {
            // A press needs its release and two more frames, so that it is over before the next
            // one begins or a test looks at the result.
            Input.PressKey(Key.Back);
            Seconds(held);
            Input.ReleaseKey(Key.Back);
            Steps(2);
        }
    }
}

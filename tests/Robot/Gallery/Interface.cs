/*
 * Scenes for the gallery that try the game's interface services one at a time. Each gallery scene
 * holds a lone Start object whose GameInitializer is given the name of an interface scene to open,
 * and that second scene carries the screen. The room is the hub: RoomManager registers the three
 * scene ids, then turns button names into popups, a queue, a dialog, the settings or a change of
 * scene. The other screens show one popup or a run of dialogs, opened by a component that starts
 * with the scene.
 */
using Game;

namespace Robot;

/// <summary>The game's own interface with all its services: popups, dialogs, the curtain between two rooms, items behind a lock.</summary>
static class Interface
{
    /// <summary>
    /// Numbers cast to ids for scenes that exist only here. RoomManager.initScene pairs each with a
    /// scene name, and EnterScene and BackSceneID then work with the id alone, so a new room needs
    /// an id here and an entry there.
    /// </summary>
    const VimoSceneID Room = (VimoSceneID)901, Garden = (VimoSceneID)902, Ruin = (VimoSceneID)903;

    [Scene("gallery/interface")]
    static IEnumerable<SceneObject> Start() => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "interface/room")];

    [Scene("gallery/dialogs")]
    static IEnumerable<SceneObject> StartDialogs() => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "interface/dialogs")];

    [Scene("interface/dialogs")]
    static IEnumerable<SceneObject> DialogsScene() => [Kit.Screen(Kit.Background("Backdrop/dressing")).With<LongDialogs>()];

    /// <summary>A film has been kept.</summary>
    [Scene("gallery/film kept")]
    static IEnumerable<SceneObject> StartFilmKept() => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "interface/film kept")];

    [Scene("interface/film kept")]
    static IEnumerable<SceneObject> FilmKept() => Opening(CommonVideoSavedPopup.Path);

    /// <summary>What whoever builds the game is asked before a video.</summary>
    [Scene("gallery/skip video")]
    static IEnumerable<SceneObject> StartSkipVideo() => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "interface/skip video")];

    [Scene("interface/skip video")]
    static IEnumerable<SceneObject> SkipVideo() => Opening(GameDebugSkipRVPopup.RVConfigPopupAssetPath);

    /// <summary>
    /// The popup's path travels on the component: it is set while the screen is built, and OnStart
    /// reads it once the scene runs.
    /// </summary>
    static IEnumerable<SceneObject> Opening(string popup) => [Kit.Screen(Kit.Background("Backdrop/dressing")).With<OpensPopup>(scene => scene.Popup = popup)];

    sealed class OpensPopup : VimoGenericSceneBase
    {
        public string Popup = "";

        protected override void OnStart()
        {
            base.OnStart();
            // The picture is stored before the popup opens, so a popup that looks for the last
            // video's screenshot while it opens finds one.
            VimoRoot.GetInstance<GameGlobalData>().curVideoScreenShot = Engine.Resources.Load<Picture>("Backdrop/makeup");
            VimoMainController.ShowPopup(Popup);
        }
    }

    /// <summary>Three buttons and more words than anybody wants to read, in long languages, one after the other.</summary>
    sealed class LongDialogs : VimoGenericSceneBase
    {
        [Inject] IGeneralDialogService dialogs { get; set; } = null!;

        /// <summary>
        /// ShowAll reads this list by its length and each entry's captions one by one, so languages
        /// and buttons can be added without touching the loop.
        /// </summary>
        static readonly (string Title, string Message, string[] Buttons)[] all =
        [
            ("Verbindungsunterbrechung", "Die Verbindung zum Spielserver wurde unterbrochen. Dein Spielstand auf diesem Computer unterscheidet sich vom gespeicherten. Welchen möchtest du behalten? Der andere geht dabei verloren und kann nicht wiederhergestellt werden. Frag am besten einen Erwachsenen, bevor du dich entscheidest.", ["Diesen Spielstand", "Gespeicherten Spielstand", "Später entscheiden"]),
            ("Соединение прервано", "Соединение с сервером игры прервалось. Игра на этом компьютере отличается от сохранённой. Какую ты хочешь оставить? Другая при этом пропадёт, и вернуть её будет нельзя. Лучше спроси взрослых, прежде чем выбрать.", ["Эту игру", "Сохранённую игру", "Решить позже"]),
            ("せつぞくがきれました", "ゲームサーバーとのせつぞくがきれました。このコンピューターのきろくは、ほぞんされているきろくとちがっています。どちらをのこしますか？もうひとつのきろくはきえて、もとにもどせません。えらぶまえに、おうちの人にきいてみてね。", ["このきろく", "ほぞんされたきろく", "あとできめる"])
        ];

        protected override void PlayStart() => StartRoutine(ShowAll());

        IEnumerator ShowAll()
        {
            // There is no end condition. With three entries i runs 0, 1, 2 and then (2 + 1) % 3 =
            // 0 again, for as long as the routine lives.
            for (var i = 0; ; i = (i + 1) % all.Length)
            {
                // New data for each round, because the captions are appended to its button list:
                // one object used again would hold three buttons, then six.
                var data = new GeneralDialogData { title = all[i].Title, message = all[i].Message };
                foreach (var caption in all[i].Buttons) data.buttons.Add(new(caption));
                dialogs.Show(data);
                yield return Wait.Seconds(3);
            }
        }
    }

    [Scene("interface/room")]
    static IEnumerable<SceneObject> RoomScene()
    {
        var list = Kit.ItemList(124, 490);
        // The order of the names matters, since Thing picks its lock from its place among its
        // siblings. Each name is also part of a picture path, so "dress" loads UI/emblem_dress.
        foreach (var name in (string[])["dress", "camera", "bottle", "lipstick", "lotus", "sun", "trophy", "case"]) list.Holding(Kit.Item<Thing>($"UI/emblem_{name}").Lockable());
        // The second text of a button such as Popups or Ruin is the name that RoomManager switches
        // on, so the two must agree letter for letter. Offsets point inwards from their corner,
        // which is why x is 70 at corner (0, 1) and -70 at (1, 1).
        yield return Kit.Screen(Kit.Background("Backdrop/dressing"),
            Kit.Corner(0, 1, Kit.RoundButton("home", "Home").At(70, -70)),
            Kit.Corner(1, 1, Kit.RoundButton("settings", "Settings").At(-70, -70),
                Kit.Picture("UI/round_gift", more: image => image.Touchable = true).With<ExampleShopButtonView>().At(-70, -180)),
            Kit.Corner(0, 0.5f, list.Framed(Hue.Pink).At(110, -50)),
            Kit.Corner(0.5f, 0.5f, Lying().Framed(Hue.Teal).At(0, 150)),
            Kit.Corner(0.5f, 0,
                Kit.SideButton("Popups", "Popups").At(-260, 200), Kit.SideButton("Queue", "Queue").At(0, 200), Kit.SideButton("Dialog", "Dialog").At(260, 200),
                Kit.GoButton("txt_next", "Next", ButtonSize.Large, sign: "play").At(0, 90), Kit.Button(Hue.Red, "Ruin", "Ruin", ButtonSize.Small).At(290, 90)))
            .With<RoomManager>();
    }

    static SceneObject Lying()
    {
        var list = Kit.ItemList(400, 124, horizontal: true);
        // Gives btn_dance_001 to btn_dance_009. The two zeros are fixed text, so a tenth item
        // would ask for btn_dance_0010.
        for (var i = 1; i <= 9; i++) list.Holding(Kit.Item($"btn_dance_00{i}", fromLyingList: true));
        return list;
    }

    /// <summary>
    /// The plain scene base is enough here: the button carries the common back id, and BackSceneID
    /// says that back means the room.
    /// </summary>
    [Scene("interface/garden")]
    static IEnumerable<SceneObject> GardenScene() =>
        [Kit.Screen(Kit.Background("Backdrop/makeup"), Kit.Corner(0, 1, Kit.RoundButton("back", VimoUIButtonID.Common_Back).At(70, -70))).With<VimoGenericSceneBase>(scene => scene.BackSceneID = Room)];

    [Scene("interface/ruin")]
    static IEnumerable<SceneObject> RuinScene() => [Kit.Screen().With<RuinManager>()];

    /// <summary>
    /// Found by its template name when ShowPopup or the queue asks for "interface/first". The
    /// resume button carries the common close id, while the other has the plain name "Second" and
    /// ends up in FirstPopup.
    /// </summary>
    [Template("interface/first")]
    static SceneObject First() => Kit.Popup<FirstPopup>("First", "txt_pause", Hue.Pink).Holding(
        Kit.GoButton("txt_resume", VimoUIButtonID.Popup_Close).At(0, 30), Kit.SideButton("txt_home", "Second").At(0, -70));

    [Template("interface/star")]
    static SceneObject Star() => Kit.Picture("UI/star");

    /// <summary>
    /// Has no buttons of its own, so it needs no popup class. FirstPopup opens it with a mask that
    /// closes it on a tap outside.
    /// </summary>
    [Template("interface/second")]
    static SceneObject Second() => Kit.Popup("Second", "txt_cool", Hue.Teal, 480, 320).Holding(
        Kit.Picture("UI/star").At(-100, 20), Kit.Picture("UI/star").At(0, 40), Kit.Picture("UI/star_empty").At(100, 20), Kit.Lines("txt_tutorial_1_16_judge", 28, 380, 80).At(0, -70));

    sealed class FirstPopup : CommonGenericPopup
    {
        /// <summary>
        /// The key is not looked at, so whichever named button reaches this method opens the second
        /// popup on top of the first. Another named button in that popup would need a check of the
        /// key here.
        /// </summary>
        protected override void OnButtonClickWithButtonName(string key) => VimoMainController.ShowPopup("interface/second", IModalMaskType.CloseOnOutSideTap);
    }

    sealed class RoomManager : VimoGenericSceneBase
    {
        [Inject] IModalityManager popups { get; set; } = null!;
        [Inject] IGeneralDialogService dialogs { get; set; } = null!;
        [Inject] RequestOpenSettingsSignal openSettings { get; set; } = null!;

        /// <summary>
        /// Has to run before a button calls EnterScene with Garden or Ruin, as this is where those
        /// ids get their scene names.
        /// </summary>
        protected override void initScene()
        {
            var table = m_MainController.StartModule;
            // Coming back from the garden starts this scene again while the table still has its
            // entries. Room stands for all three, so they are added together once, and a further
            // entry belongs below this check.
            if (table.GetSceneModuleData(Room) != null) return;
            table.AddSceneModuleData(new(Room, "interface/room"));
            table.AddSceneModuleData(new(Garden, "interface/garden"));
            table.AddSceneModuleData(new(Ruin, "interface/ruin"));
        }

        protected override void PlayStart() => VimoAudio.PlayBgMusic(VimoAudioID.Bgm_Activities);

        /// <summary>
        /// Sorts by the name given to the button in RoomScene. A name without a case does nothing
        /// here.
        /// </summary>
        protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
        {
            switch (name)
            {
                case "Popups": VimoMainController.ShowPopup("interface/first"); break;
                // Both popups are handed over in the same click, without waiting for the first to
                // close: interface/second at i = 0, then interface/first at i = 1.
                case "Queue": for (var i = 0; i < 2; i++) popups.Add(new AppModalHandle(i == 0 ? "interface/second" : "interface/first"), false, false); break;
                // Title, message and captions are text keys here, unlike the ready sentences in
                // LongDialogs. The picture is given as a template name, and interface/star is the
                // template declared above.
                case "Dialog": dialogs.Show(new() { title = "txt_forget", message = "txt_forget_question", imagePrefabPath = "interface/star", buttons = { new("txt_yes"), new("txt_no") } }); break;
                case "Settings": openSettings.Dispatch(); break;
                case "Next": VimoMainController.EnterScene(Garden); break;
                case "Ruin": VimoMainController.EnterScene(Ruin); break;
            }
        }
    }

    sealed class RuinManager : VimoGenericSceneBase
    {
        /// <summary>
        /// Throws as soon as the scene sets up its interface, so the Ruin button shows how the game
        /// copes with a scene that fails on entry.
        /// </summary>
        protected override void initUI() => throw new InvalidOperationException("The roof has fallen in.");
    }

    /// <summary>Every second one is locked.</summary>
    sealed class Thing : VimoScrollDragButton
    {
        /// <summary>
        /// One state model shared by all the items. Being static, it stays the same object when the
        /// room is left and built again.
        /// </summary>
        static readonly Owned owned = new();

        protected override void OnStart()
        {
            base.OnStart();
            // The place among the siblings decides: counted from 0, places 1, 3, 5 and 7 get the
            // RV lock and the rest none. Putting an item in between shifts the lock of those after
            // it. The item's name is its id in the state, and a GameButtonStateControl must
            // already be on the object.
            Get<GameButtonStateControl>()!.InitState(new() { itemId = Object.Name, lockType = Object.SiblingIndex % 2 == 1 ? VimoLockType.RV : VimoLockType.Non }, owned);
        }

        protected override void OnClick()
        {
            base.OnClick();
            // The state control decides what the click leads to, working from the state that
            // InitState gave it in OnStart.
            Get<GameButtonStateControl>()!.Work();
        }
    }

    sealed class OwnedData : VimoLockableStateData
    {
        /// <summary>
        /// Names the state that Owned keeps, through its type argument, for the items of this room.
        /// </summary>
        public override string GetStateName() => "gallery";
    }

    sealed class Owned : VimoLockableStateModel<OwnedData>;
}

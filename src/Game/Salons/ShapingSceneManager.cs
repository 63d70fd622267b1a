/*
 * Runs the room where a girl's face is shaped. The base scene calls initCharacter, which bares her
 * face and sets her name tag, and initUI, which hangs her world's backdrop and opens the shelf.
 * Opening a tab fills the shelf from ShapingData; taking a thing stores it in shapingRoleData,
 * puts it on her face and marks it. Choosing another girl destroys the present one and runs both
 * set-up steps again.
 */
namespace Game;

/// <summary>Where her face is made: every choice shows at once and stays.</summary>
public sealed class ShapingSceneManager : SalonScene
{
    const float Turning = 0.3f;
    /// <summary>What she takes off as long as her face is made.</summary>
    public const VimoDressCoverLayer BeforeHerFace = VimoDressCoverLayer.Head_Glasses | VimoDressCoverLayer.Head_Mask;

    public Text m_NameText = null!;
    public MirrorLamps Lamps = null!;

    ChoicePhotographs photographs = null!;

    /// <summary>
    /// The girl at the moment the selection popup was opened; MeetHer compares against it to see
    /// whether another was chosen.
    /// </summary>
    GameRoleID m_LastRoleID;

    [Inject] ShapingNameChangeSignal nameChanged { get; set; } = null!;

    static readonly Room About = new(VimoSceneID.Shaping, "Shaping")
    {
        Told = "Customization",
    };

    /// <summary>
    /// Tabs are named after their category, and OnShapingCategoryBtnClick and Open rely on that to
    /// find the category again. The backdrop of Ava's world is only the first one: initUI replaces
    /// it with that of the current girl.
    /// </summary>
    [Scene("Shaping")]
    static IEnumerable<SceneObject> Scene() =>
    [
        .. Room<ShapingSceneManager>("Backdrop/" + WorldOf(GameRoleID.Ava), ShapingData.Whole, Hue.Violet, scores: false,
            [.. ShapingData.Tabs.Select(tab => (tab.Category.ToString(), "Sprite/Category/" + tab.Sign, $"Sprite/Category/{tab.Sign}_xz"))],
            scene => [MirrorLamps.Build().Is(out scene.Lamps), Kit.Corner(0, 1, Kit.RoundButton("profile", "selectRole").At(65, -166)), Kit.Corner(0.5f, 0, NameTag(scene))]),
        SelectablePlace(),
    ];

    /// <summary>
    /// The ribbon is pressed under the name "rename", which OnButtonClickWithButtonName answers.
    /// Its text is handed to the scene so that ChangeName can write on it.
    /// </summary>
    static SceneObject NameTag(ShapingSceneManager scene)
    {
        var name = Kit.Ribbon("", Hue.Sky).Pressable("rename").Is(out scene.m_NameText);
        name.Name = "rename";
        name.LocalScale = new(0.8f);
        // A long name leaves the pencil its place.
        scene.m_NameText.Rectangle.Width = 276;
        return name.Add(Kit.Icon("UI/sign_edit", 40).At(168, 4)).At(-205, 50);
    }

    /// <summary>The name of the picture of a girl's own world.</summary>
    public static string WorldOf(GameRoleID girl) => "world_" + girl.ToString().ToLowerInvariant();

    protected override void AddListeners()
    {
        base.AddListeners();
        nameChanged.AddListener(ChangeName);
    }

    /// <summary>Shows her name on its tag. As long as she has none, the tag asks for one.</summary>
    void ChangeName(string name) => m_NameText.Content = name is "" or "You" ? GameLocalization.Get("txt_name_hint") : name;

    // ------------------------------------------------------------------ who she is

    protected override void initCharacter()
    {
        base.initCharacter();
        Girl.Dress.SetDressItemsActiveByCoverLayer(BeforeHerFace, false);
        Stand("Makeup_animator", new MakeupAnimationData());
        ChangeName(gameGlobalData.curRoleInfos.name);
        // The other girls get ready: the player may want to be one of them.
        StartRoutine(initOtherRoles());
    }

    protected override void cleanCharacter()
    {
        // The counterpart to initCharacter: glasses and mask go back on while the girl is still
        // there, before the base cleans up.
        if (Girl != null) Girl.Dress.SetDressItemsActiveByCoverLayer(BeforeHerFace, true);
        base.cleanCharacter();
    }

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        // Neither branch returns, so the base hears of these two buttons as well.
        if (name == "rename")
        {
            VimoAudio.PlaySound(VimoAudioID.Button_Click_16);
            VimoMainController.ShowPopup("popups/ShapingNamePopup");
        }
        if (name == "selectRole")
        {
            // Must be noted before the popup opens, as MeetHer later compares the role with it.
            m_LastRoleID = gameGlobalData.GetRoleId;
            ShowHerAsSheIsNow();
            VimoMainController.ShowPopup<RoleSelectedPopup>("RoleSelectedPopup")!.BeforeItFades = MeetHer;
        }
        base.OnButtonClickWithButtonName(button, name);
    }

    void MeetHer()
    {
        if (gameGlobalData.GetRoleId != m_LastRoleID) StartRoutine(BecomeAnother());
    }

    /// <summary>Brings the girl that was chosen, with the face that she was given earlier or was born with. The other one goes, and can be chosen
    /// again.</summary>
    IEnumerator BecomeAnother()
    {
        // She is hidden at once, then destroyed; the wait lets the frame end before initCharacter
        // sets up the next girl.
        Girl.Object.Active = false;
        roleControl.DestoryMainRole(Girl.DressRecordKey);
        yield return Wait.EndOfFrame;
        initCharacter();
        initUI();
        yield return Wait.RealSeconds(0.4f);
        ShowHerself(3);
        Rejoice(new("face_hi", "voice/player@face_hi"), JoyStep.NewLook);
    }

    // ------------------------------------------------------------------ her face

    protected override void initUI()
    {
        base.initUI();
        var who = gameGlobalData.GetRoleId;
        // For Ava this starts with "Backdrop/world_ava", and LightFor adds the ending for the
        // light.
        Eye.Room.Picture = Resources.Load<Picture>("Backdrop/" + WorldOf(who) + LiveCalendar.LightFor(recordStateModel));
        Shelf.Hue = GirlWorld.ColorsOf(who).Panel;
        // There are none on the first run. After a change of girl the old ones go, since they were
        // made from the former girl's data.
        if (photographs != null) photographs.Object.Destroy();
        photographs = ChoicePhotographs.Of(shapingRoleData, roleControl);
        Eye.Follows = Lamps.Head = Girl.Head;
        Eye.Width = 0.34f;
        // Listen before the first tab is shown, because this handler is what fills it.
        Shelf.Opened += OnShapingCategoryBtnClick;
        Shelf.ShowFirst();
        Eye.Settle();
    }

    void OnShapingCategoryBtnClick(string id)
    {
        var tab = ShapingData.Tabs.First(tab => tab.Category.ToString() == id);
        ResetCameraAndCharaceter(tab.Seen, Turning);
        // Pictures count from 1, stored indices from 0. With five pictures, picture 1 gets index
        // 0, or index 4 on a tab that runs backwards, where picture 5 gets 0.
        for (var picture = 1; picture <= tab.Count; picture++)
        {
            var index = tab.Backwards ? tab.Count - picture : picture - 1;
            Shelf.Put(ShelfThing.Build($"{id}_{picture:D3}", Resources.Load<Sprite>($"Sprite/{tab.Picture}_{picture:D3}"), index, OnShapingItemClick));
        }
        // Only after all things are put in: marks and photographs both work on what lies on the
        // shelf now.
        SetSelectButton();
        photographs.Take(tab.Category, gameGlobalData.curRoleInfos, [.. Shelf.Things]);
    }

    /// <summary>
    /// Works once a tab is open, since the name of a tab is its category's name.
    /// </summary>
    ShapingCategory Open => Enum.Parse<ShapingCategory>(Shelf.Open);

    void SetSelectButton() => Shelf.Mark(thing => shapingRoleData.ContainsData(Open, thing.Index));

    void OnShapingItemClick(ShelfThing thing)
    {
        var tab = ShapingData.Tabs.First(tab => tab.Category == Open);
        ResetCameraAndCharaceter(tab.Seen, Turning);
        // What she already wears only turns the camera; it is neither stored nor put on again.
        if (shapingRoleData.ContainsData(tab.Category, thing.Index)) return;
        // Read before Keep: if the tab is the one for skin, Keep replaces the index and the former
        // colour could no longer be found.
        var skin = ShapingRoleData.SkinColor(shapingRoleData.GetTextureIndex(ShapingCategory.Skin));
        shapingRoleData.Keep(tab.Category, thing.Index);
        ShowHerself(2);
        NewFace.Give(Girl, shapingRoleData, tab.Category, thing.Index, skin, () => Rejoice(new(tab.Answer), JoyStep.PieceDone));
        VimoAudio.PlaySound(VimoAudioID.Button_Click_03);
        SetSelectButton();
    }

    /// <summary>Lets her be glad of what is new, with stars behind her.</summary>
    void Rejoice(VXAnimationData answer, JoyStep step)
    {
        // NewFace.Give gets this as a callback, so it may be called when the scene is already
        // gone.
        if (this == null) return;
        Girl.Animation.Play(answer);
        Lamps.Run();
        Joy.In(Eye.Room.Object, Girl.Head.Position + new Vector3(0, 0.08f, -0.35f), 620, step);
    }
}

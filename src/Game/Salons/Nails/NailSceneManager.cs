namespace Game;

/// <summary>The nail salon: her left hand lies on a cushion, and everything on the shelf can go onto it. Each visit begins with plain
/// nails.</summary>
public sealed partial class NailSceneManager : GirlScene
{
    /// <summary>From where to where the camera sees while she sits at the table, in metres.</summary>
    const float Near = 0.02f, Far = 5;

    public NailUIControl Interface = null!;

    SceneObject eye = null!, table = null!, room = null!;
    NailRoleEntity? nailHand;
    VXNailControl? nailControl;

    static readonly Room About = new(VimoSceneID.NailSalon, "Nail")
    {
        House = new(Hue.Pink, "bottle", Sign: new(0, 0), Zoom: new(-846, 34), Door: new(547, -110)),
        Told = "Nail Salon",
        Tune = "bgm/nails",
        Trains = SkillTrack.Style,
        Thought = 5,
    };

    [Scene("Nail")]
    static IEnumerable<SceneObject> Scene()
    {
        var screen = Kit.Screen().With<NailUIControl>().Is(out NailUIControl control).With<NailSceneManager>().Is(out NailSceneManager scene);
        scene.BackSceneID = VimoSceneID.Map;
        scene.Interface = control;
        scene.GirlPlace = new SceneObject("GirlPlace").With<StageLight>(Light);
        scene.table = NailTable.Build();
        scene.room = new SceneObject("Room") { Active = false }.With<Backdrop>(backdrop => backdrop.Picture = Resources.Load<Picture>("Backdrop/nails"));
        screen.Add(NailGuideControl.Build().Is(out control.Guides),
            Kit.Corner(0.5f, 1, GoldScoreBarView.Build().At(-150, -58)),
            Kit.Corner(0.5f, 0, new SceneObject("Anchor_Bottom").With<GameGenerateStarView>()),
            Kit.Home(),
            Kit.Corner(0, 0, NailStateButton.Build().At(78, 84).Is(out control.StateButton)),
            Kit.Corner(1, 0.5f, Shelf.Build(Hue.Coral, NailUIControl.Tabs).At(-176, 40).Is(out control.Shelf)),
            Kit.Corner(1, 0, BuildNext().Is(out scene.nextButton)));
        scene.eye = new SceneObject("Eye") { Tag = Camera.MainTag }
            .With<Camera>(camera => (camera.FieldOfView, camera.Near, camera.Far) = (NailEye.Lens, Near, Far))
            .With<NailEye>(looking => looking.Shelf = control.Shelf).Is(out control.Eye);
        return [scene.eye, scene.GirlPlace, scene.table, scene.room, screen];
    }

    /// <summary>A lamp at the upper left of the table. It stays there when the eye moves, so that the gloss wanders.</summary>
    public static void Light(StageLight light)
    {
        light.TurnsWithCamera = false;
        light.Sun = new(-0.62f, 0.80f, 0.42f);
        light.Behind = new(0.75f, 0.35f, 0.30f);
        light.SunColor = new Vector3(1, 0.955f, 0.88f) * 0.62f;
        light.SkyColor = new Vector3(0.60f, 0.57f, 0.70f) * 0.50f;
        light.GroundColor = new Vector3(0.90f, 0.66f, 0.74f) * 0.58f;
        light.BehindStrength = 0.30f;
    }

    // ------------------------------------------------------------------ her hand

    protected override void initCharacter()
    {
        base.initCharacter();
        var moves = Girl.Animation;
        moves.m_AutoSwitchEanble = moves.m_CrossEnable = false;
        moves.SetAnimatorController(AtTheTable);
        moves.Play(new VXAnimationData("nailsalon", wrapMode: WrapMode.Loop));
        GirlPlace.Add<RestingHand>(resting => resting.Hand = Girl.Dress.GetBone(RestingHand.Wrist)!).Lay();

        DoneHands.TakeOff(Girl);
        nailHand = NailRoleEntity.AddHand(Girl, gameGlobalData.curRoleInfos.skincolor);
        nailControl = new SceneObject("nail_root").Enter(Girl.Object).Add<VXNailControl>();
        nailControl.InitCharacter(Girl);
    }

    protected override void initUI()
    {
        base.initUI();
        Interface.Init(Girl, nailControl!);
    }

    protected override void OnCurtainOpening()
    {
        base.OnCurtainOpening();
        Interface.Arrive();
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        if (!recordStateModel.firstEnterScene(VimoSceneID.NailSalon)) return;
        recordStateModel.SetFirstEnteredScene(VimoSceneID.NailSalon, isFirst: false);
        GameFlurry.DeltaDNA_TutorialStepCompleted("Nail_entered", 30, isOptional: true);
    }

    protected override void cleanCharacter()
    {
        if (hands != null) hands.Destroy();
        KeepDone();
        if (Girl != null) Girl.Animation.m_AutoSwitchEanble = true;
        base.cleanCharacter();
    }

    /// <summary>Its tip stays beside her thumb.</summary>
    protected override float ThoughtAside => 400;

    /// <summary>Above her little finger, not on her hand. In a narrow window that would be on her nails.</summary>
    protected override Vector2 NextShowAside => Window.Size.X / Canvas.PixelsPerUnit > 1200 ? new(0, 354) : default;

    /// <summary>In a narrow window her thumb can lie there.</summary>
    protected override bool ThoughtHasRoom
    {
        get
        {
            if (Interface.IsCloseBy || nailControl!.ColliderControl.GetColliderTag(NailCategory.Shape, 1) is not { } nail) return false;
            var thumb = eye.Get<Camera>()!.ToScreen(nail.Object.Position) / Canvas.PixelsPerUnit;
            return thumb.Y > 200 || thumb.X < Window.Size.X / Canvas.PixelsPerUnit - 590;
        }
    }

    // ------------------------------------------------------------------ going

    protected override void OnButtonClickWithButtonId(VimoUINormalButton button, VimoUIButtonID id)
    {
        if (id == VimoUIButtonID.Common_Complete) StartRoutine(ShowAndLeave());
        else base.OnButtonClickWithButtonId(button, id);
    }

    /// <summary>Before she goes she shows what has become of her nails.</summary>
    IEnumerator ShowAndLeave()
    {
        if (nailControl is { Modified: true }) yield return StartRoutine(ShowOff());
        GoOn();
    }

    /// <summary>Lets stars burst where something has gone on or off.</summary>
    public static void PlayParticle(Vector3 worldPosition, string templatePath, VimoAudioID audioId)
    {
        if (VimoLoad.Instantiate(templatePath, VimoMainController.Canvas_UI, VimoLoad.TransStayOption.Local) is { } stars) stars.Position = VXTool.GetSceneToUIWorldPos(worldPosition);
        VimoAudio.PlaySound(audioId);
    }
}

namespace Game;

/// The nail salon: her left hand lies on a cushion, and everything on the shelf can go onto it. What is on her nails is for this
/// visit alone.
public sealed class NailSceneManager : GirlScene
{
    public NailUIControl Interface = null!;

    NailHand? nailHand;
    VXNailControl? nailControl;

    [Scene("Nail")]
    static IEnumerable<SceneObject> Scene()
    {
        var girl = new SceneObject("GirlPlace").With<StageLight>(Light);
        var shelf = Shelf.Build(Hue.Coral, [.. NailUIControl.GetCategoryList().Select(category => (category.GetName(), category.GetCategorySpritePath(0), category.GetCategorySpritePath(1)))]);
        var eye = new SceneObject("Eye") { Tag = Camera.MainTag }
            .With<Camera>(camera => (camera.FieldOfView, camera.Near, camera.Far) = (NailEye.Lens, 0.02f, 5))
            .With<NailEye>(looking => looking.Shelf = shelf.Get<Shelf>()!);
        var next = Kit.GoButton("txt_next", "Next", ButtonSize.Normal, sign: "play").Calls(hops: false).At(-177, 48);
        var guides = NailGuideControl.Build();
        var state = NailStateButton.Build().At(78, 84);
        var screen = Kit.Screen(guides,
            Kit.Corner(0.5f, 1, GoldScoreBarView.Build().At(-150, -58)),
            Kit.Corner(0.5f, 0, new SceneObject("Anchor_Bottom").With<GameGenerateStarView>()),
            Kit.Corner(0, 1, Kit.RoundButton("home", VimoUIButtonID.Common_Back).At(65, -70)),
            Kit.Corner(0, 0, state),
            Kit.Corner(1, 0.5f, shelf.At(-176, 40)),
            Kit.Corner(1, 0, next));
        screen.With<NailUIControl>(control =>
        {
            control.Shelf = shelf.Get<Shelf>()!;
            control.Eye = eye.Get<NailEye>()!;
            control.StateButton = state.Get<NailStateButton>()!;
            control.Guides = guides.Get<NailGuideControl>()!;
        }).With<NailSceneManager>(scene =>
        {
            scene.GirlPlace = girl;
            scene.Interface = screen.Get<NailUIControl>()!;
            scene.BackSceneID = VimoSceneID.Map;
            scene.nextButton = next;
        });
        return [eye, girl, NailTable.Build(), screen];
    }

    /// A lamp at the upper left of the table. It stays there when the eye moves, so that the gloss wanders.
    public static void Light(StageLight light)
    {
        light.TurnsWithCamera = false;
        light.Sun = new(-0.62f, 0.80f, 0.42f);
        light.Behind = new(0.75f, 0.35f, 0.30f);
        light.SunColor = new Vector3(1, 0.965f, 0.90f) * 0.70f;
        light.SkyColor = new Vector3(0.60f, 0.57f, 0.70f) * 0.54f;
        light.GroundColor = new Vector3(0.90f, 0.66f, 0.74f) * 0.58f;
        light.BehindStrength = 0.30f;
    }

    // ------------------------------------------------------------------ her hand

    protected override void initCharacter()
    {
        base.initCharacter();
        var moves = Girl.Animation;
        moves.AutoSwitch = moves.CrossEnable = false;
        moves.SetAnimatorController("nail_animator");
        moves.Play(new VXAnimationData("nailsalon", wrapMode: WrapMode.Loop));
        GirlPlace.Add<RestingHand>(resting => resting.Hand = Girl.Dress.GetBone(RestingHand.Wrist)!).Lay();

        nailHand = NailHand.PutOn(Girl, ShapingRoleData.mSkinColor[Math.Clamp(gameGlobalData.curRoleInfos.skincolor, 0, ShapingRoleData.mSkinColor.Length - 1)]);
        nailControl = new SceneObject("nail_root").Enter(Girl.Object).Add<VXNailControl>();
        nailControl.InitCharacter(Girl);
    }

    protected override void initUI()
    {
        base.initUI();
        Interface.Init(Girl, nailControl!);
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        Interface.Arrive();
        if (!recordStateModel.firstEnterScene(VimoSceneID.NailSalon)) return;
        recordStateModel.SetFirstEnteredScene(VimoSceneID.NailSalon, isFirst: false);
        GameFlurry.DeltaDNA_TutorialStepCompleted("Nail_entered", 30, isOptional: true);
    }

    /// Nothing of it goes with her into the town.
    protected override void cleanCharacter()
    {
        if (nailControl != null)
        {
            nailControl.ColliderControl.Clear();
            nailControl.ClearPaintData();
            nailControl.Object.Destroy();
        }
        if (nailHand != null) nailHand.TakeOff();
        if (Girl != null) Girl.Animation.AutoSwitch = true;
        base.cleanCharacter();
    }

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        if (name == "Next") OnBackButtonClick();
        else base.OnButtonClickWithButtonName(button, name);
    }

    /// Stars where something has gone on or off.
    public static void PlayParticle(Vector3 worldPosition, string templatePath, VimoAudioID audioId)
    {
        if (VimoLoad.Instantiate(templatePath, VimoMainController.Canvas_UI, VimoLoad.TransStayOption.Local) is { } stars) stars.Position = VXTool.GetSceneToUIWorldPos(worldPosition);
        VimoAudio.PlaySound(audioId);
    }
}

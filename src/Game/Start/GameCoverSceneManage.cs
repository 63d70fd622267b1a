namespace Game;

/// <summary>The title: she swings into her ring of lights and waves, and there is one large button. Before the very first start all four
/// are there, and none is the player's yet.</summary>
public sealed class GameCoverSceneManage : GameGenericSceneBase
{
    public const string IntroEnterKey = "IntroEnterKey";

    /// <summary>So many seconds the title waits for the publisher's values at most.</summary>
    const float LongestWait = 2;

    /// <summary>A tapped girl is so many metres beside the finger at most, and waves so long at least.</summary>
    const float Near = 0.24f, Waves = 1.6f;

    /// <summary>Metres from the camera, and how much of their height it shows.</summary>
    const float Distance = 6, One = 0.78f, Four = 1.36f;

    /// <summary>How high above the floor the picture of all four begins, and its smallest width: whoever turns or leaps stays in it.</summary>
    const float Knees = 0.45f, FourWide = 2.1f;

    /// <summary>A high window has no place beside her: she stands below the name of the game, and so many metres of its width are hers.</summary>
    const float Alone = 0.62f;

    /// <summary>Where she stands in the width of the picture.</summary>
    const float HerPlace = 0.74f;

    /// <summary>So much wider than high a window has to be, or the name of the game lies on her face when she leans aside.</summary>
    const float RoomToLean = 1.6f;

    /// <summary>How far a girl stands beside the middle, and behind the one in front. Who begins at rest would else begin with a turn, and lay her
    /// hand on the friend behind her; also, the two who only wave don't move as one.</summary>
    readonly record struct Place(float Aside, float Behind, bool OnlyWaves = false, bool BeginsAtRest = false);

    /// <summary>Where all four stand. Each waves with the hand at the left of the picture: it passes behind a friend there or has room, and nobody's
    /// hand lands in a face.</summary>
    static readonly Place[] places =
    [
        new( 0.24f, 0.45f),
        new(-0.33f, 0,     OnlyWaves: true),
        new( 0.71f, 0.15f, OnlyWaves: true, BeginsAtRest: true),
        new(-0.77f, 0.45f),
    ];

    [Inject] RequestOpenSettingsSignal openSettings { get; set; } = null!;
    [Inject] NuboSessionStartSignal nuboSessionStartSignal { get; set; } = null!;

    SceneObject m_IntroButton = null!, left = null!, logo = null!;
    VimoUITweenScaleButton tweenButton = null!;
    Camera eye = null!;
    Backdrop stage = null!;
    bool hasPlayedIntro, m_remoteConfigReady;

    /// <summary>The girls who stand there, and for how long none has waved.</summary>
    readonly List<VimoRoleEntity> girls = [];
    float waved = Waves;
    bool poses;

    static readonly Room About = new(VimoSceneID.CoverPage, "CoverPage")
    {
        Told = "Cover Page",
    };

    [Scene("CoverPage")]
    static IEnumerable<SceneObject> Scene()
    {
        var screen = Kit.Screen();
        var scene = screen.Add<GameCoverSceneManage>();
        yield return new SceneObject("Eye") { Tag = Camera.MainTag, LocalAngles = new(0, 180, 0) }.With<Camera>().Is(out scene.eye);
        yield return new SceneObject("Room").With<Backdrop>(backdrop => backdrop.Picture = Resources.Load<Picture>("Title/cover")).Is(out scene.stage);
        yield return SelectablePlace();
        var logo = Kit.Picture("Title/logo").Is(out scene.logo).With<GameLogoUILocalize>(name =>
        {
            name.Object.Is(out name.m_Image);
            name.m_English = Resources.Load<Sprite>("Title/logo");
            name.m_Chinese = Resources.Load<Sprite>("Title/logo_chinese");
        });
        var play = Kit.GoButton<VimoUITweenScaleButton>("txt_play", "tomap", ButtonSize.Large, 320, "play").Calls(hops: false).Is(out scene.tweenButton);
        play.LocalScale = Vector3.Zero;
        scene.tweenButton.startAutomatically = false;
        yield return screen.Add(
            new SceneObject("Left", logo, play).With<Rectangle>().Is(out scene.left),
            Kit.Corner(0, 1, Kit.RoundButton("videos", "Intro").At(65, -70)).Is(out scene.m_IntroButton),
            Kit.Corner(1, 1, Kit.RoundButton("settings", "Settings").At(-65, -70)));
    }

    protected override void initScene()
    {
        // The first versions didn't note it. Whoever has given a show has a girl of her own, and keeps her.
        if (recordStateModel.ShowCompleteTimes > 0 && !recordStateModel.HasKey(IntroEnterKey))
        {
            recordStateModel.SetData(IntroEnterKey, true);
            recordStateModel.firstChooseCharater = false;
        }
        m_IntroButton.Active = hasPlayedIntro = recordStateModel.HasKey(IntroEnterKey);
    }

    protected override void initCharacter()
    {
        if (!hasPlayedIntro)
        {
            eye.OwnShadow = false;
            StartRoutine(initOtherRoles(Join));
            return;
        }
        base.initCharacter();
        m_CurRole.Object.Active = true;
        StartRoutine(Come(m_CurRole));
    }

    /// <summary>Lets her lean in from the edge. Then she stays, to show what she can.</summary>
    IEnumerator Come(VimoRoleEntity girl)
    {
        girl.Animation.SetAnimatorController("RoleSelectAnimator");
        girl.Animation.m_CrossEnable = true;
        girl.Animation.m_SoundEnable = false;
        girl.Animation.m_AniData = new RoleSelectAnimationData { random_count = 1 };
        girl.Animation.Play(new VXAnimationData("du_pose01", normalizedTime: 0.1f));
        Gaze.AtFinger(girl, point => eye.ToWorld(new(point, Distance - Gaze.Ahead)));
        girls.Add(girl);
        girl.Object.LocalPosition = new(-0.75f, 0, 0);
        girl.Object.LocalAngles = new(0, 0, 12);
        girl.Object.TurnTo(Vector3.Zero, 0.7f).With(Ease.OutBack);
        yield return girl.Object.MoveTo(Vector3.Zero, 0.55f).With(Ease.OutBack);
    }

    /// <summary>Called for each girl as soon as she is made. On a slow computer that takes a while, and nobody waits for the others.</summary>
    void Join(VimoRoleEntity girl)
    {
        girl.Object.SetParent(null, Placement.KeepLocal);
        var place = places[girls.Count];
        girl.Object.LocalPosition = new(place.Aside, 0, 0.2f - place.Behind);
        if (girl.Animation.m_AniData is RoleSelectAnimationData waiting) waiting.OnlyWaves = place.OnlyWaves;
        if (place.BeginsAtRest) girl.Animation.Play(new VXAnimationData("com_standby", normalizedTime: 0.2f));
        Gaze.AtFinger(girl, point => eye.ToWorld(new(point, Distance - Gaze.Ahead)));
        girls.Add(girl);
    }

    /// <summary>Keeps the girls as far apart as the window allows, so that none who leans aside covers the next one's face.</summary>
    void KeepApart()
    {
        var wide = Math.Clamp(eye.Aspect * 0.64f, 1, 1.25f);
        for (var i = 0; i < girls.Count; i++)
            girls[i].Object.Position = girls[i].Object.Position with { X = places[i].Aside * wide - MostOfLean(girls[i]) };
    }

    /// <summary>What is taken back where a girl has no room to lean aside: the rest still looks alive.</summary>
    static float MostOfLean(VimoRoleEntity girl) => 0.8f * (girl.Head.Position.X - girl.Object.Position.X);

    /// <summary>Lets a girl who is tapped wave back.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        waved += Clock.Delta;
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase != TouchPhase.Begun || waved < Waves || HitTest.At(touch.Position) != null) continue;
            var place = eye.ToWorld(new(touch.Position, Distance));
            if (girls.Where(girl => girl != null).MinBy(girl => MathF.Abs(girl.Head.Position.X - place.X)) is not { } girl || MathF.Abs(girl.Head.Position.X - place.X) > Near) continue;
            waved = 0;
            girl.Animation.m_CrossEnable = true;
            // Beside the others her next answer is a wave, too: a pose would reach into them.
            poses = hasPlayedIntro && !poses;
            // As she waves her arm is already on its way.
            girl.Animation.Play(poses ? new VXAnimationData("du_pose02") : new VXAnimationData("du_pose01", normalizedTime: 0.12f));
            girl.Say(poses ? "face_happylook" : "face_hi");
        }
    }

    /// <summary>Keeps her place beside the button, whatever the window's shape.</summary>
    protected override void OnLateUpdate()
    {
        var beside = hasPlayedIntro && eye.Aspect > 1;
        var (shown, aside) = beside ? (One, HerPlace) : (hasPlayedIntro ? Alone / eye.Aspect : Math.Max(Four, FourWide / eye.Aspect), 0.5f);
        eye.FieldOfView = Camera.FieldFor(shown, Distance);
        var along = hasPlayedIntro && eye.Aspect < RoomToLean && girls is [var her] ? MostOfLean(her) : 0;
        eye.Object.LocalPosition = new((aside - 0.5f) * eye.Aspect * shown + along, hasPlayedIntro ? 1.06f : Knees + shown / 2, Distance);
        stage.Middle = new(aside, 0.5f);
        stage.Height = beside ? 1.3f : 1;
        if (!hasPlayedIntro) KeepApart();

        var screen = Object.Rectangle!.Size;
        var room = beside ? Math.Min(1, screen.X * 0.5f / logo.Rectangle!.Width) : 0.56f;
        logo.LocalScale = new(room);
        left.LocalPosition = beside ? new((0.29f - 0.5f) * screen.X, 0, 0) : default;
        logo.LocalPosition = new(0, beside ? 0.12f * screen.Y : screen.Y / 2 - 112, 0);
        tweenButton.Object.LocalPosition = new(0, (beside ? -0.25f : -0.39f) * screen.Y, 0);
    }

    // ------------------------------------------------------------------ the button

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        SaveImageCommand.BringWhatWaits();
        tweenButton.Object.ScaleTo(1, 0.8f).With(Ease.OutElastic).After(0.2f).Then(tweenButton.PlayTweenScale);
        if (RemoteConfigHelper.IsRemoteReady) SetReady();
        else
        {
            RemoteConfigHelper.OnRemoteReady += OnRemoteReady;
            Stage.After(LongestWait, this, SetReady);
        }
    }

    void OnRemoteReady(bool ready) => SetReady();

    void SetReady()
    {
        m_remoteConfigReady = true;
        RemoteConfigHelper.OnRemoteReady -= OnRemoteReady;
    }

    protected override void cleanScene() => RemoteConfigHelper.OnRemoteReady -= OnRemoteReady;

    protected override void PlayBgMusic() => VimoAudio.PlayBgMusic("bgm/title");

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        base.OnButtonClickWithButtonName(button, name);
        if (name == "Settings") openSettings.Dispatch();
        if (!m_remoteConfigReady || name is not ("tomap" or "Intro")) return;
        if (name == "tomap" && !VimoGlobalData.m_GamePlayIsStarted)
        {
            VimoGlobalData.m_GamePlayIsStarted = true;
            nuboSessionStartSignal.Dispatch();
        }
        GameFlurry.m_CurDeltaDNAEntryType = DeltaDNAEntryType.done;
        GameFlurry.m_CurDeltaDNAExitType = DeltaDNAExitType.done;
        var toTown = name == "tomap" && recordStateModel.HasKey(IntroEnterKey);
        if (name == "tomap" && !toTown) GameFlurry.DeltaDNA_TutorialStepCompleted("Startbutton", 3, stepClick: "startbutton");
        VimoMainController.EnterScene(toTown ? VimoSceneID.Map : VimoSceneID.Intro);
    }
}

namespace Game;

/// <summary>How everything begins: who she is, for which country she competes, and the morning in the gym on which her coach finds her.
/// Whatever was chosen before a break isn't asked again.</summary>
public sealed partial class IntroSceneManager : GameGenericSceneBase
{
    const string RolePopup = "RoleSelectPopup", CountryPopup = "SelectCountryPopup";

    SceneObject title = null!, hall = null!, cameraAnimRoot = null!, light = null!;
    Camera eye = null!;
    RoleSelectedPopup girls = null!;

    static readonly Room About = new(VimoSceneID.Intro, "Intro")
    {
        Told = "Intro",
        GetsReady = true,
    };

    [Scene("Intro")]
    static IEnumerable<SceneObject> Scene()
    {
        var screen = Kit.Screen();
        var scene = screen.Add<IntroSceneManager>(scene => scene.BackSceneID = VimoSceneID.CoverPage);
        yield return new SceneObject("Eye") { Tag = Camera.MainTag, LocalAngles = new(0, 180, 0) }.With<Camera>().Is(out scene.eye);
        yield return new SceneObject("Title").With<Backdrop>(backdrop => backdrop.Picture = Resources.Load<Picture>("Title/cover")).Is(out scene.title);
        scene.hall = Resources.Load<Template>("Places/IntroGym")!.Build();
        scene.hall.Active = false;
        yield return scene.hall;
        yield return new SceneObject("CameraAnimRoot").Is(out scene.cameraAnimRoot);
        yield return SelectablePlace();
        // Cream light lies between her choices and the morning.
        yield return screen.Add(new SceneObject("Light").With<Rectangle>(part => part.Fill()).With<Image>(image =>
        {
            image.Color = Color.Hex("#FFF4E0").WithAlpha(0);
            image.Touchable = false;
        }).Is(out scene.light));
    }

    [Inject] VimoSceneInitFinishSignal ready { get; set; } = null!;

    protected override void initCharacter() => StartRoutine(GetReady());

    /// <summary>Opens the first choice behind the closed curtain: without a graphics chip the first picture of the girls takes seconds.</summary>
    IEnumerator GetReady()
    {
        if (recordStateModel.firstChooseCharater)
        {
            if (roleControl.CurRole is { Destroyed: false } role) roleControl.DestoryMainRole(role.DressRecordKey);
            yield return StartRoutine(initOtherRoles());
            foreach (var girl in gameGlobalData.AllSelectCharacters!) TryShadow(girl.Object.Position + Vector3.UnitY);
            ChooseGirl();
        }
        ready.Dispatch(true);
    }

    /// <summary>Draws her once with a shadow on herself, as the next choice will show her: the girls would freeze as they run off.</summary>
    static void TryShadow(Vector3 her) => Camera.Photograph(her + 6 * Vector3.UnitZ, her, high: 1.7f, pixels: 640, background: Color.White);

    // ------------------------------------------------------------------ who, and for whom

    protected override void OnCurtainOpening()
    {
        base.OnCurtainOpening();
        if (recordStateModel.firstChooseCharater) return;
        if (recordStateModel.FirstChooseCountry) ChooseCountry();
        else InitIntroCharacter();
    }

    void ChooseGirl()
    {
        GameFlurry.DeltaDNA_TutorialStepCompleted("Choose_role_open", 4);
        girls = VimoMainController.ShowPopup<RoleSelectedPopup>("RoleSelectedPopup")!;
        girls.Next = OnGirlChosen;
    }

    void OnGirlChosen()
    {
        // Only now: whoever stops before is asked again.
        recordStateModel.firstChooseCharater = false;
        isCreateNewCharacter = true;
        ChooseCountry(girls.ClosePopup);
    }

    void ChooseCountry(Action? covered = null)
    {
        light.Get<Image>()!.FadeTo(1, 0.25f);
        GameFlurry.DeltaDNA_TutorialStepCompleted("Select_country_open", 5);
        VimoMainController.ShowPopup<SelectCountryPopup>(CountryPopup, isStacking: true)!.Covers = covered;
    }

    protected override void OnPopupClose(string key)
    {
        base.OnPopupClose(key);
        // Popups also close because she leaves.
        if (VimoSceneSwitchControl.UnderWay) return;
        if (key == RolePopup)
        {
            CleanSelectCharacters();
            if (recordStateModel.firstChooseCharater) OnBackButtonClick();
        }
        else if (key == CountryPopup) InitIntroCharacter();
    }
}

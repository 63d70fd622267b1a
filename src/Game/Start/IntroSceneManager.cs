namespace Game;

/// How everything begins: who she is, for which country she competes, and the morning in the gym on which her coach finds her.
/// Whatever was chosen before a break isn't asked again.
public sealed partial class IntroSceneManager : GameGenericSceneBase
{
    const string RolePopup = "RoleSelectPopup", CountryPopup = "SelectCountryPopup";

    SceneObject title = null!, hall = null!, cameraAnimRoot = null!, light = null!;
    Camera eye = null!;

    static readonly Room About = new(VimoSceneID.Intro, "Intro")
    {
        Told = "Intro",
    };

    [Scene("Intro")]
    static IEnumerable<SceneObject> Scene()
    {
        var eye = new SceneObject("Eye") { Tag = Camera.MainTag, LocalAngles = new(0, 180, 0) }.With<Camera>();
        var title = new SceneObject("Title").With<Backdrop>(backdrop => backdrop.Picture = Resources.Load<Picture>("Title/cover"));
        var hall = Resources.Load<Template>("Places/IntroGym")!.Build();
        var cameras = new SceneObject("CameraAnimRoot");
        hall.Active = false;
        yield return eye;
        yield return title;
        yield return hall;
        yield return cameras;
        yield return SelectablePlace();
        // Cream light lies between her choices and the morning.
        var light = new SceneObject("Light").With<Rectangle>(part => part.Fill()).With<Image>(image =>
        {
            image.Color = Color.Hex("#FFF4E0").WithAlpha(0);
            image.Touchable = false;
        });
        yield return Kit.Screen(light).With<IntroSceneManager>(scene =>
        {
            scene.eye = eye.Get<Camera>()!;
            scene.title = title;
            scene.hall = hall;
            scene.cameraAnimRoot = cameras;
            scene.light = light;
            scene.BackSceneID = VimoSceneID.CoverPage;
        });
    }

    protected override void initCharacter()
    {
        if (!recordStateModel.firstChooseCharater) return;
        if (roleControl.CurRole is { } role && role != null) roleControl.DestoryMainRole(role.DressRecordKey);
        StartRoutine(initOtherRoles());
    }

    // ------------------------------------------------------------------ who, and for whom

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        if (recordStateModel.firstChooseCharater) StartRoutine(VimoWait.WaitForTime(0.3f, ChooseGirl));
        else if (recordStateModel.FirstChooseCountry) ChooseCountry();
        else InitIntroCharacter();
    }

    void ChooseGirl()
    {
        GameFlurry.DeltaDNA_TutorialStepCompleted("Choose_role_open", 4);
        VimoMainController.ShowPopup("RoleSelectedPopup");
    }

    void ChooseCountry()
    {
        light.Get<Image>()!.Alpha = 1;
        GameFlurry.DeltaDNA_TutorialStepCompleted("Select_country_open", 5);
        VimoMainController.ShowPopup(CountryPopup);
    }

    protected override void OnPopupClose(string key)
    {
        base.OnPopupClose(key);
        // Popups also close because she leaves.
        if (VimoSceneSwitchControl.UnderWay) return;
        if (key == RolePopup)
        {
            // Only now: whoever stops before is asked again.
            recordStateModel.firstChooseCharater = false;
            isCreateNewCharacter = true;
            CleanSelectCharacters();
            ChooseCountry();
        }
        else if (key == CountryPopup) InitIntroCharacter();
    }
}

/*
 * Puts the scene of the facial together, then runs its start and the break for her star. Scene
 * builds camera, shower, patient, tray and list and hands them to one another. initCharacter makes
 * the patient known to the tools through SpaData, and initUI sets up the categories and slides the
 * list in. BringHer sends tool and list away before she is dressed; TakeHerBack lets the list
 * return once the star view has gone.
 */
namespace Game;

/// <summary>A facial in eight steps: she comes in tired from a day outside and goes out rosy.</summary>
public sealed class SpaSceneManager : GameGenericSceneBase, IBringsHer
{
    const float ListHeight = 610, ListHidden = -260, ListShown = -18;

    public SpaCharacterControl Patient = null!;

    SpaCategoryControl categories = null!;
    SceneObject panel = null!;

    static readonly Room About = new(VimoSceneID.Spa, "Spa")
    {
        House = new(Hue.Teal, "lotus", Sign: new(0, 0), Zoom: new(1186, -189), Door: new(-806, 50)),
        Told = "Spa",
        Tune = "bgm/spa",
        Trains = SkillTrack.Style,
        Readies = Readiness.Rosy,
        Thought = 4,
    };

    /// <summary>
    /// The order matters, as each part is handed to a later one: the room to the camera, the camera
    /// to the patient, the shower to the tray and the steps.
    /// </summary>
    [Scene("Spa")]
    static IEnumerable<SceneObject> Scene()
    {
        var room = new SceneObject("Room").With<Backdrop>(backdrop => backdrop.Picture = Resources.Load<Picture>("Backdrop/spa"));
        var eye = new SceneObject("Eye") { Tag = Camera.MainTag, LocalAngles = new(0, 180, 0) }.With<Camera>().With<SalonEye>(eye =>
        {
            eye.Room = room.Get<Backdrop>()!;
            eye.Far = new(0.125f, SpaCharacterControl.AtRest);
            eye.Width = 0.3f;
        });
        SpaParticleControl.Build(eye);

        // The shower hangs before the camera, whose right is the other way round than hers.
        var nozzle = GameSpaNozzleItemView.Build().Is(out GameSpaNozzleItemView shower);
        var rivulets = Rivulets.Build().Is(out shower.rivulets);
        // The depth at which the shower is held matches the depth at which it hangs: its place is
        // turned round and doubled, so 6.05 − 2 × 0.197 = 5.656. Change one without the other and
        // it jumps in size when taken.
        shower.offset = 5.65f;
        eye.Add(new SceneObject("NozzlePlace", nozzle) { LocalPosition = new(0.085f, -2.10f, 6.05f), LocalAngles = new(0, 180, 0), LocalScale = new(2) });

        var screen = Kit.Screen();
        var scene = screen.Add<SpaSceneManager>();
        scene.BackSceneID = VimoSceneID.Map;
        var her = SpaCharacterControl.Build(eye.Get<SalonEye>()!).Is(out scene.Patient);
        var tray = new SceneObject("Tray").With<Rectangle>().Add(Kit.Picture("Spa/tray")).At(-205, -170).With<SpaPlantControl>(control => control.nozzle = shower).Is(out SpaPlantControl plants);
        var steps = new SceneObject("Steps").At(82, -58).With<SpaCategoryControl>(control =>
        {
            control.m_PlantControl = plants;
            control.m_NozzleView = shower;
        }).Is(out scene.categories);
        var list = Kit.ItemList(SpaCategoryButton.Side + 8, ListHeight - 28, cell: SpaCategoryButton.Side, gap: 2, fades: false).Is(out scene.categories.m_CategoryScroll);
        steps.Add(Kit.Picture("Spa/bamboo", SpaCategoryButton.Side + 36, ListHeight, 28, image => (image.Touchable, image.Object.Name) = (true, "bg_Category")).Add(list).At(ListHidden, 0).Is(out scene.panel));

        screen.With<RubbedPlace>(rubbed => rubbed.Tool = plants.ToolFor);
        screen.Add(
            new SceneObject("OnHerFace").With<Rectangle>(part => part.Fill()).Is(out plants.OnFace),
            Kit.Corner(1, 1, GoldScoreBarView.Build().At(-225, -58)),
            Kit.Corner(1, 0, tray, new SceneObject("Cover").With<Rectangle>(part => part.Size = new(420, 260)).With<Image>(image => image.Alpha = 0).At(-205, 160).Is(out plants.m_mask)),
            Kit.Corner(0.5f, 0, new SceneObject("Anchor_Bottom").With<GameGenerateStarView>()),
            Kit.Corner(0, 0.5f, steps),
            Kit.Home(),
            Kit.Corner(1, 0, BuildNext().Is(out scene.nextButton)));
        return [eye, room, her, rivulets, screen];
    }

    protected override void initCharacter()
    {
        base.initCharacter();
        // Tools, shower and rivulets reach her only through SpaData, so this must be set before
        // one of them works on her.
        SpaData.Instance.m_CharacterControl = Patient;
        Patient.Init(gameGlobalData.GetRoleId);
    }

    protected override void initUI()
    {
        // A held tool sets this to false, and leaves it so if isPasteMask is true when it lets go,
        // so the scene sets it afresh.
        SpaData.Instance.canDrag = true;
        categories.InitCategory();
        ShowList();
    }

    void ShowList() => panel.MoveX(ListShown, 0.5f).With(Ease.OutBack);

    // ------------------------------------------------------------------ her star

    IEnumerator IBringsHer.BringHer()
    {
        // PutBack leads to the tool's LetGo, which stops its sound and ends its work on her.
        if (HandTool.AtWork is { } tool) tool.PutBack();
        categories.m_PlantControl.StopShowing();
        panel.MoveX(ListHidden, 0.35f).With(Ease.InBack);
        // Only the dressing is waited for; the list slides out meanwhile.
        yield return StartRoutine(Patient.GetDressed());
    }

    bool IBringsHer.Stays => true;

    IEnumerator IBringsHer.TakeHerBack()
    {
        Patient.Celebrate();
        // Runs as a routine of its own, so whoever called TakeHerBack isn't held up until the star
        // view closes.
        StartRoutine(BringListBack());
        yield break;
    }

    /// <summary>Brings back the list of treatments when its place is free: there she first sees what she has learnt.</summary>
    IEnumerator BringListBack()
    {
        yield return Wait.Until(() => !GameFinishedStarView.Shows);
        ShowList();
    }
}

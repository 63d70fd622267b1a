namespace Game;

/// A facial in eight steps: she comes in tired from a day outside and goes out rosy.
public sealed class SpaSceneManager : GameGenericSceneBase
{
    const float ListHeight = 610;

    public SpaCharacterControl Patient = null!;

    SpaCategoryControl categories = null!;
    SceneObject panel = null!;

    static readonly Room About = new(VimoSceneID.Spa, "Spa")
    {
        House = new(Hue.Teal, "lotus", new(0, 0), new(1186, -189),
            new(20, -150), new(-60, -140), new(-219, -160), new(-345, -112), new(-390, -25), new(-489, -10), new(-640, -8), new(-690, -2)),
        Told = "Spa",
        Tune = "bgm/spa",
        Trains = SkillTrack.Style,
        Thought = 4,
        Module = typeof(SpaSceneModule),
    };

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
        var her = SpaCharacterControl.Build(eye.Get<SalonEye>()!);

        // The shower hangs before the camera, whose right is the other way round than hers.
        var nozzle = GameSpaNozzleItemView.Build();
        var rivulets = Rivulets.Build();
        var place = new SceneObject("NozzlePlace", nozzle) { LocalPosition = new(0.085f, -2.10f, 6.05f), LocalAngles = new(0, 180, 0), LocalScale = new(2) };
        eye.Add(place);
        nozzle.Get<GameSpaNozzleItemView>()!.rivulets = rivulets.Get<Rivulets>()!;
        nozzle.Get<GameSpaNozzleItemView>()!.offset = 5.65f;

        var onFace = new SceneObject("OnHerFace").With<Rectangle>(part => part.Fill());
        var cover = new SceneObject("Cover").With<Rectangle>(part => part.Size = new(420, 260)).With<Image>(image => image.Alpha = 0);
        var tray = new SceneObject("Tray").With<Rectangle>().Add(Kit.Picture("Spa/tray")).At(-205, -170).With<SpaPlantControl>(control =>
        {
            control.m_mask = cover;
            control.OnFace = onFace;
            control.nozzle = nozzle.Get<GameSpaNozzleItemView>()!;
        });

        var list = Kit.ItemList(SpaCategoryButton.Side + 8, ListHeight - 28, cell: SpaCategoryButton.Side, gap: 2, fades: false);
        var panel = Kit.Picture("Spa/bamboo", SpaCategoryButton.Side + 36, ListHeight, 28, image => (image.Touchable, image.Object.Name) = (true, "bg_Category")).Add(list).At(-260, 0);
        var steps = new SceneObject("Steps", panel).At(82, -58).With<SpaCategoryControl>(control =>
        {
            control.m_CategoryScroll = list.Get<VimoScrollControl>()!;
            control.m_PlantControl = tray.Get<SpaPlantControl>()!;
            control.m_NozzleView = nozzle.Get<GameSpaNozzleItemView>()!;
        });

        var next = BuildNext();
        var screen = Kit.Screen(onFace,
            Kit.Corner(1, 1, GoldScoreBarView.Build().At(-225, -58)),
            Kit.Corner(1, 0, tray, cover.At(-205, 160)),
            Kit.Corner(0.5f, 0, new SceneObject("Anchor_Bottom").With<GameGenerateStarView>()),
            Kit.Corner(0, 0.5f, steps),
            Kit.Corner(0, 1, Kit.RoundButton("home", VimoUIButtonID.Common_Back).At(65, -70)),
            Kit.Corner(1, 0, next));
        screen.With<SpaSceneManager>(scene =>
        {
            scene.Patient = her.Get<SpaCharacterControl>()!;
            scene.BackSceneID = VimoSceneID.Map;
            scene.nextButton = next;
            scene.categories = steps.Get<SpaCategoryControl>()!;
            scene.panel = panel;
        });
        return [eye, room, her, rivulets, screen];
    }

    protected override void initCharacter()
    {
        base.initCharacter();
        SpaData.Instance.m_CharacterControl = Patient;
        Patient.Init(gameGlobalData.GetRoleId);
    }

    protected override void initUI()
    {
        SpaData.Instance.canDrag = true;
        categories.InitCategory();
        panel.MoveX(-18, 0.5f).With(Ease.OutBack);
    }

    protected override void PlayEnd()
    {
        CountFirstWholeVisit();
        base.PlayEnd();
    }
}

/*
 * Builds the clinic's scene: room, camera, bedside friends, treatment spots on her bones, the
 * two-page tool shelf and the particle effects. Scene() works from top to bottom, and its order
 * matters: places come first because spots, rays and the star hang on them, and the thermometer
 * and heartbeat displays come before the pages because Tool() wires them into the tools. A tool
 * and its spots share only a GameClinicItemId, by which the treatment code matches them. On the
 * way Scene() fills the manager's fields, such as eye, friends, puzzles and itemPanel, which that
 * code then uses without null checks.
 */
namespace Game;

// What stands in the doctor's room, and where it hurts.
public sealed partial class ClinicSceneManager
{
    /// <summary>
    /// Page() sizes the shelf for four cells: the list is 4 × 124 + 5 × 10 = 546 high and its panel
    /// 658, so a fifth tool on a page would not fit in view.
    /// </summary>
    const float CellSize = 124, Gap = 10;

    /// <summary>
    /// The order counts: when nobody plays, OnUpdate hints at the first tool of the open page that
    /// is not done. ItemComplete turns the page once its whole array is done, so each tool belongs
    /// in exactly one of the two.
    /// </summary>
    static readonly GameClinicItemId[]
        upperPage = [GameClinicItemId.Spray, GameClinicItemId.Cotton, GameClinicItemId.IceBag, GameClinicItemId.Perspective],
        lowerPage = [GameClinicItemId.Injector, GameClinicItemId.Pill, GameClinicItemId.Thermometer, GameClinicItemId.Stethoscope];

    static readonly Room About = new(VimoSceneID.Clinic, "Clinic")
    {
        House = new(Hue.Teal, "case", Sign: new(0, 0), Zoom: new(-446, 189), Door: new(325, -190)),
        Told = "Doctor",
        Tune = "bgm/clinic",
        Trains = SkillTrack.Fitness,
        Readies = Readiness.Trained | Readiness.Healthy,
        Thought = 6,
        Module = typeof(VimoClinicModule),
    };

    /// <summary>Places on her, by her bones; her left side is the near one.</summary>
    sealed class Places
    {
        /// <summary>
        /// Each place is a bone and an offset from it. Four share the head bone and differ mainly
        /// in height, from the lip at 0.023 to the forehead at 0.20.
        /// </summary>
        public readonly SceneObject
            Forehead = On("Head",        0,      0.20f,  0.12f),
            Mouth    = On("Head",        0,      0.045f, 0.13f),
            Lip      = On("Head",        0,      0.023f, 0.13f),
            Beside   = On("Head",        0,      0.08f,  0),
            Heart    = On("Spine2",      0,      0.04f,  0.07f),
            UpperArm = On("L UpperArm", -0.13f,  0,      0.03f),
            Arm      = On("L Forearm",  -0.08f,  0,      0.02f),
            Knee     = On("R Calf",      0,      0,      0.045f),
            Shin     = On("L Calf",      0,     -0.15f,  0.03f),
            Thigh    = On("L Thigh",     0,     -0.16f,  0.045f),
            Hand     = On("L Hand",     -0.05f,  0,      0),
            Foot     = On("L Foot",      0,     -0.03f,  0.04f),
            Elbow    = On("R Forearm",   0,      0,      0);

        /// <summary>
        /// Scene() puts the places into the scene through this list, so a new place must be entered
        /// here as well as above.
        /// </summary>
        public SceneObject[] All => [Forehead, Mouth, Lip, Beside, Heart, UpperArm, Arm, Knee, Shin, Thigh, Hand, Foot, Elbow];

        static SceneObject On(string bone, float x, float y, float z) => ClinicWoundPosView.Build("Bip001 " + bone, x, y, z);
    }

    [Scene("Clinic")]
    static IEnumerable<SceneObject> Scene()
    {
        var screen = Kit.Screen();
        var scene = screen.Add<ClinicSceneManager>();
        scene.BackSceneID = VimoSceneID.Map;
        scene.chairObj = new("chairObj") { LocalPosition = new(-0.2f, 0.465f, -0.1f), LocalAngles = new(-6, 58, 0) };
        // The bear must stay first: Startle lets friends[0] hop when she sneezes. The win makes
        // them all jump.
        scene.friends =
        [
            Friend.Build("bear",      0.40f, 0.655f, -0.30f, 0.42f),
            Friend.Build("balloon_1", 0.79f, 1.10f,  -0.9f,  0.56f, sways: 0.014f),
            Friend.Build("balloon_2", 0.64f, 0.98f,  -0.8f,  0.56f, sways: 0.018f),
            Friend.Build("balloon_3", 0.54f, 1.14f,  -1.0f,  0.56f, sways: 0.012f),
        ];
        // Hand, foot, arm: the same order as the rays below, where the elbow stands for the arm.
        // Both arrays go together to the Perspective tool, so change them together.
        scene.puzzles = [BoneGamePopup.Build("hand"), BoneGamePopup.Build("foot"), BoneGamePopup.Build("arm")];

        var her = new Places();
        // Three spots for one tool, without wounds, so each brings its own guiding hand.
        SceneObject[] rays = [Spot(GameClinicItemId.Perspective, her.Hand, 90), Spot(GameClinicItemId.Perspective, her.Foot, 90), Spot(GameClinicItemId.Perspective, her.Elbow, 90)];
        var ouchies = new SceneObject("Ouchies").With<Rectangle>();
        var spots = Spots(her, ouchies).Add(rays);
        // Hidden until LeaveStar shows it, a second after the injector's reaction begins.
        // LeaveStar grows Children[0], so the icon must remain the first child.
        scene.rewardStar = new SceneObject("ArmStar", Kit.Icon("UI/star", 44)) { Active = false }.With<Rectangle>().With<OnHer>(on => (on.Place, on.Scale) = (her.UpperArm, 0.15f));

        var temperature = ThermometerAnim.Build(her.Beside);
        var heartbeat = ECGAnim.Build();
        var carried = new SceneObject("Carried").With<Rectangle>();
        // Builds one page of the shelf. The arrow's name is more than a label:
        // OnButtonClickWithButtonName compares it to turn the page, and OnUpdate searches for it
        // to point at the button.
        SceneObject Page(GameClinicItemId[] tools, string arrow, string sign)
        {
            var list = Kit.ItemList(CellSize + 2 * Gap, 4 * CellSize + 5 * Gap, cell: CellSize, gap: Gap, fades: false)
                .Holding([.. tools.Select(id => Tool(id, rays, scene.puzzles, temperature.Get<ThermometerAnim>()!, heartbeat.Get<ECGAnim>()!))]);
            // Both pages share one drag root, which the screen adds after the shelf and the spots.
            list.Get<VimoScrollControl>()!.m_DragRootObj = carried;
            return Kit.Panel(Hue.Teal, CellSize + 2 * Gap + 34, 4 * CellSize + 5 * Gap + 112).Add(list.At(0, 34), Kit.RoundButton("green", arrow).Add(Kit.Icon(sign, 40)).At(0, -276));
        }
        // As high as the window, and one page waits above it.
        var waiting = Page(lowerPage, "upArrow", "UI/arrow_up");
        // An anchor of 1.5 is one full height above the middle at 0.5. When MovePanel shifts
        // itemPanel down by its height, this page lands in the middle and the first one leaves
        // below.
        waiting.Rectangle!.PinTo(0.5f, 1.5f);
        // The upper page goes first, since isDown starts as true and that stands for this page.
        // The camera's Shelf below also takes Children[0].
        scene.itemPanel = new SceneObject("itemPanel").With<Rectangle>(panel => panel.Fill()).Add(Page(upperPage, "downArrow", "UI/arrow_down"), waiting);

        // Lets a finger rub an ouchie without fetching a tool: ToolFor picks the nearest untreated
        // spot within 70 canvas units and returns its tool.
        screen.With<RubbedPlace>(rubbed => rubbed.Tool = scene.ToolFor);
        screen.Add(
            ouchies.Add(scene.rewardStar),
            new SceneObject("heartPar").With<Rectangle>().With<OnHer>(on => (on.Place, on.Beside) = (her.Beside, new(0, 84))).With<Particles>(Hearts).Is(out scene.heartPar),
            new SceneObject("m_IceBagParticle").With<Rectangle>().With<OnHer>(on => on.Place = her.Forehead).With<Particles>(Flakes).Is(out scene.m_IceBagParticle),
            temperature,
            Kit.Corner(0, 0.5f, heartbeat.At(0, -30)),
            Kit.Corner(0.5f, 1, GoldScoreBarView.Build().At(-100, -58)),
            Kit.Corner(0.5f, 0, new SceneObject("Anchor_Bottom").With<GameGenerateStarView>()),
            Kit.Home(),
            new SceneObject("Shelf").With<Rectangle>(shelf => (shelf.AnchorMin, shelf.AnchorMax) = (Vector2.UnitX, Vector2.One)).Add(scene.itemPanel).At(-112, 42),
            Kit.Corner(1, 0, BuildNext().Is(out scene.nextButton)),
            // Over the shelf, for there the hands begin that lead to them.
            spots, carried).Add([.. scene.puzzles.Select(puzzle => puzzle.Object)]);

        var room = Walls();
        var eye = new SceneObject("Eye") { Tag = Camera.MainTag }.With<Camera>().With<BedEye>(eye =>
        {
            eye.Room = room.Get<Backdrop>()!;
            eye.Shelf = scene.itemPanel.Children[0].Rectangle!;
        }).Is(out scene.eye);
        return [eye, room, scene.chairObj, .. scene.friends.Select(friend => friend.Object), .. her.All, screen];
    }

    /// <summary>
    /// The picture's name ends in what LightFor returns for the saved game, so each value it can
    /// return needs a picture of that name.
    /// </summary>
    static SceneObject Walls() => new SceneObject("Room").With<Backdrop>(backdrop => backdrop.Picture = Resources.Load<Picture>("Backdrop/clinic" + LiveCalendar.LightFor(VimoRoot.GetInstance<GameRecordStateModel>()))).With<StageLight>(light =>
    {
        light.SunColor = new Vector3(1, 0.955f, 0.87f) * 0.74f;
        // Her shadow falls behind her, not over the pillows.
        light.Sun = new(0.06f, 0.85f, 0.9f);
    });

    /// <summary>The spots where tools help. They can't be seen, only the ouchies can.</summary>
    static SceneObject Spots(Places her, SceneObject ouchies)
    {
        SceneObject
            scratch  = Ouchie.Build("scratch",  1, her.Arm, onArm: true),
            splinter = Ouchie.Build("splinter", 4, her.Knee),
            bruise   = Ouchie.Build("bruise",   3, her.Shin),
            rash     = Ouchie.Build("rash",     2, her.Thigh);
        // Runs before Scene() adds the reward star to the same parent, so the star comes after the
        // wounds.
        ouchies.Add(splinter, rash, bruise, scratch);
        // Cotton and spray have two wounds each. Their spots get no hand of their own; the
        // ClinicHandTipView around each pair lends its single hand to one of them by chance.
        return new SceneObject("Spots").With<Rectangle>().Add(
            ClinicHandTipView.Build(Spot(GameClinicItemId.Cotton, her.Arm, 84, scratch), Spot(GameClinicItemId.Cotton, her.Knee, 84, splinter)),
            ClinicHandTipView.Build(Spot(GameClinicItemId.Spray, her.Shin, 84, bruise), Spot(GameClinicItemId.Spray, her.Thigh, 84, rash)),
            Spot(GameClinicItemId.IceBag, her.Forehead),
            Spot(GameClinicItemId.Injector, her.UpperArm),
            Spot(GameClinicItemId.Pill, her.Mouth),
            Spot(GameClinicItemId.Thermometer, her.Lip),
            Spot(GameClinicItemId.Stethoscope, her.Heart));
    }

    /// <summary>
    /// The reach is the full side of a square, so 84 means 42 to each side of the place. A spot
    /// with a wound gets no hand of its own and must sit in a ClinicHandTipView to be lent one.
    /// </summary>
    static SceneObject Spot(GameClinicItemId tool, SceneObject place, float reach = 120, SceneObject? wound = null) =>
        ClinicSickItemView.Build(tool, place, reach, wound, ownHand: wound == null);

    /// <summary>
    /// The id is also part of the picture paths, as in "Clinic/Spray" and "Clinic/Spray_held", so
    /// renaming an enum value means renaming pictures. Perspective has no case of its own in the
    /// switch below and falls to the last one.
    /// </summary>
    static SceneObject Tool(GameClinicItemId id, SceneObject[] rays, BoneGamePopup[] puzzles, ThermometerAnim temperature, ECGAnim heartbeat) => Kit.Item<ClinicItemView>($"Clinic/{id}", more: tool =>
    {
        var picture = tool.Object.Children[0];
        Kit.FitInto(picture.Get<Image>()!, 108);
        picture.Get<Image>()!.KeepsAspect = true;
        tool.Object.Add(Kit.Icon("UI/badge_check", 46).At(44, -42).Is(out tool.completeObj));
        tool.itemID = id;
        tool.m_DefaultDragType = DragMoveType.Both;
        tool.InHand = 1.25f;
        // Must agree with Spots(): two wounds each for spray and cotton. Perspective counts 1
        // although three rays wait for it.
        tool.SickCount = id is GameClinicItemId.Spray or GameClinicItemId.Cotton ? 2 : 1;
        (tool.Point, tool.Real, tool.Anim) = id switch
        {
            GameClinicItemId.Spray       => (new Vector2(-58, 34), null, null),
            GameClinicItemId.Cotton      => (new(-52, 40), null, null),
            GameClinicItemId.IceBag      => (new(0, 0), null, null),
            GameClinicItemId.Pill        => (new(-34, 34), null, null),
            GameClinicItemId.Stethoscope => (new(20, -26), null, heartbeat),
            GameClinicItemId.Injector    => Moving(new(-44, 44), InjectorAnim.Build()),
            GameClinicItemId.Thermometer => Moving(new(-40, 40), Thermometer()),
            _                            => Moving(new(0, 5), StethoscopeDragControl.Build(rays, puzzles)),
        };
        // Only after the switch is it known whether a tool has a moving object. Those without one,
        // such as the ice bag, show a flat picture in the hand instead.
        if (tool.Real == null) tool.Held = Resources.Load<Sprite>($"Clinic/{id}_held");
        // Replaces the 1.25 set above, so it has to come later.
        if (id == GameClinicItemId.Perspective) (tool.InHand, tool.Swings) = (1, false);
        // Sits at the spray's own Point, so the bubbles move with the nozzle if that is changed.
        if (id == GameClinicItemId.Spray) picture.Add(new SceneObject("Bubbles").With<Rectangle>().At(tool.Point.X, tool.Point.Y).With<Particles>(Bubbles));

        (Vector2, SceneObject, IDragItemAnim?) Moving(Vector2 point, SceneObject real)
        {
            real.Active = false;
            picture.Add(real);
            // The thermometer's object is given no animation part of its own, so it falls back to
            // the temperature display, which drives it through head and tool.
            return (point, real, real.Get<IDragItemAnim>() ?? temperature);
        }

        // Hands its tip and whole body to the display that Scene() built earlier. Until this tool
        // is made, the display's head and tool are not set from here.
        SceneObject Thermometer() =>
            new SceneObject("Thermometer", Kit.Picture("Clinic/thermometer_tip").Is(out temperature.head), Kit.Picture("Clinic/thermometer_body")).With<Rectangle>().Is(out temperature.tool);
    });

    /// <summary>The spray is made of bubbles: white mist could hardly be seen.</summary>
    static void Bubbles(Particles bubbles)
    {
        bubbles.Texture = Resources.Load<Picture>("Clinic/bubble");
        bubbles.PlayOnStart = false;
        bubbles.Rate = 46;
        bubbles.Object.LocalAngles = new(0, 0, 90);
        bubbles.Spread = 34;
        bubbles.Speed = (90, 260);
        bubbles.Drag = 3;
        bubbles.Pull = new(0, 0.7f, 0);
        bubbles.Life = (0.5f, 1.1f);
        bubbles.Size = (5, 14);
        // They swell while they fly, and the last colour is clear, so they fade out instead of
        // vanishing at full size.
        bubbles.SizeOverLife = [0.3f, 0.8f, 1, 1.1f];
        bubbles.ColorOverLife = [Color.White, Color.White, Color.White, Color.Clear];
    }

    /// <summary>They rise above her head, never before her face.</summary>
    static void Hearts(Particles hearts)
    {
        hearts.Texture = Resources.Load<Picture>("Particles/heart");
        hearts.Colors = [Color.Hex("#FF5C93"), Color.Hex("#FF8FB3")];
        // PlayWinAnimation starts them, once. Nothing in the manager stops them, so Duration has
        // to end the shower.
        hearts.PlayOnStart = hearts.InWorld = false;
        hearts.Rate = 9;
        hearts.Duration = 3.4f;
        hearts.Burst = 8;
        hearts.Area = new(230, 20, 0);
        hearts.Speed = (30, 80);
        hearts.Life = (1.4f, 2.2f);
        hearts.Size = (13, 24);
        hearts.Turn = (-16, 16);
        hearts.SizeOverLife = [0, 1, 1, 0.9f];
        hearts.ColorOverLife = [Color.White, Color.White, Color.Clear];
    }

    static void Flakes(Particles flakes)
    {
        flakes.Texture = Resources.Load<Picture>("Particles/sparkle");
        flakes.Colors = [Color.White, Color.Hex("#BFE9FF")];
        // CoolHead plays them and stops them when the heat in her head reaches 0. That time
        // depends on the fever, so no Duration is set.
        flakes.PlayOnStart = flakes.InWorld = false;
        flakes.Rate = 16;
        flakes.Area = new(120, 40, 0);
        flakes.Speed = (0, 20);
        flakes.Pull = new(0, -60, 0);
        flakes.Life = (0.9f, 1.5f);
        flakes.Size = (8, 18);
        flakes.Spin = (-90, 90);
        // They shrink to nothing at the end, so they need no fading colour as the hearts do.
        flakes.SizeOverLife = [0, 1, 1, 0];
    }
}

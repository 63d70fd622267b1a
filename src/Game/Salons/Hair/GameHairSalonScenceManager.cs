/*
 * Builds the salon room, seats her in it and leads her through the visit. `Scene` lays out
 * backdrop, washing tray, mirror and chair; `initCharacter` and `initUI` then set the starting
 * state, with shelf and hand out of play. `PlayStart` starts `Visit`, which waits for the washing
 * and only then brings in the shelf and the brush. `hair` is made in `initCharacter` and must
 * exist before `Visit` runs. `cleanCharacter` undoes the changes to her, at whatever point the
 * visit is broken off.
 */
namespace Game;

/// <summary>At the hairdresser's: her hair is washed, rinsed and blown dry before the mirror; then it is cut and coloured, and stays so.</summary>
public sealed partial class GameHairSalonScenceManager : SalonScene
{
    /// <summary>
    /// `initUI` adds both distances and `Visit` takes them off again, so shelf and score bar end
    /// where the scene had placed them.
    /// </summary>
    const float Sliding = 0.5f, ShelfAway = 420, BarAside = 150;

    // Each finished thing is worth a fifth of the star.
    const int Coins = 5, Points = 20;

    /// <summary>What she takes off before her hair is washed: glasses and hats.</summary>
    const VimoDressCoverLayer OnHerHead = VimoDressCoverLayer.Head_Glasses | VimoDressCoverLayer.Head_Hat;

    public HairSalonAllItemView Washing = null!;

    /// <summary>
    /// Holds categories only as `Counted` returns them, so look them up through it too.
    /// </summary>
    readonly HashSet<HairsalonCategory> scored = [];
    SalonHair hair = null!;

    [Inject] GenerateStarSingal generateStarSingal { get; set; } = null!;
    [Inject] GameXKRStateModel live { get; set; } = null!;

    static readonly Room About = new(VimoSceneID.Hairsalon, "HairSalon")
    {
        House = new(Hue.Sky, "hairdryer", Sign: new(0, 0), Zoom: new(676, 189), Door: new(-470, -216)),
        Told = "Hair salon",
        Tune = "bgm/hair",
        Trains = SkillTrack.Style,
        Thought = 2,
    };

    [Scene("HairSalon")]
    static IEnumerable<SceneObject> Scene()
    {
        var room = Room<GameHairSalonScenceManager>("Backdrop/hair", HairSalonData.Whole, Hue.Sky, scores: true,
            [.. HairSalonData.Tabs.Select(tab => (tab.Category.ToString(), $"Sprite/Category/ico_{tab.Picture}_normal", $"Sprite/Category/ico_{tab.Picture}_focus"))],
            scene => [Kit.Corner(0.5f, 0, HairSalonAllItemView.Build().Is(out scene.Washing))]);
        // Without the template an empty object stands in, so the scene can still be built.
        var chair = Resources.Load<Template>("hair/chair")?.Build() ?? new SceneObject("chair");
        chair.LocalPosition = new(0, 0.03f, 0);
        // The mirror takes the first two objects of the room by position, so their order matters.
        return [.. room, SalonMirror.Build(eye: room[0], wall: room[1]), chair];
    }

    // ------------------------------------------------------------------ coming in

    protected override void initCharacter()
    {
        base.initCharacter();
        Girl.Object.LocalPosition = new(0, HairSalonData.Seat, 0);
        Girl.Dress.SetDressItemsActiveByCoverLayer(OnHerHead, false);
        Girl.Dress.SetDressItemsActiveByCategory("top", false);
        if (Girl.Shadow != null) Girl.Shadow.Object.Active = false;
        Girl.Dress.AddDressObject("towel", "hair/towel");
        Stand("hairsalon_animator", new HairSalonAnimationData());
        hair = new(Girl, gameGlobalData.curRoleInfos.hairColorIndex);
    }

    protected override void initUI()
    {
        base.initUI();
        Eye.Nearest = HairSalonData.Nearest;
        // The shelf comes when her hair is dry. Until then she sits in the middle.
        Shelf.Object.LocalPosition += new Vector3(ShelfAway, 0, 0);
        ScoreBar.LocalPosition += new Vector3(BarAside, 0, 0);
        Hand.Object.Active = false;
        // Once `Visit` has switched the tray off, rubbing her hair no longer finds a tool.
        Object.With<RubbedPlace>(rubbed => rubbed.Tool = place => Washing.Object.Active ? Washing.ToolFor(place) : null);
        LockTab(nameof(HairsalonCategory.HairColorAuto), worn: gameGlobalData.curRoleInfos.hairColorIndex != gameGlobalData.roleBasicInfos(gameGlobalData.GetRoleId).hairColorIndex);
        Shelf.Opened += OnCategoryClick;
        // Tab names are the enum's own names, as `Scene` made them; `Parse` would throw on
        // another.
        Shelf.HasGiven = tab => scored.Contains(Counted(Enum.Parse<HairsalonCategory>(tab)));
        Eye.Settle();
    }

    SceneObject ScoreBar => Object.Find("ScoreBar")!;

    protected override void PlayStart()
    {
        base.PlayStart();
        StartRoutine(Visit());
    }

    IEnumerator Visit()
    {
        // In a routine of its own: if the washing fails, her hair can be styled all the same.
        yield return StartRoutine(Washing.Wash(Eye, Girl, hair, StarScore));
        // After a failed washing this clears the foam, drops and guide that are left. It also
        // empties the list of spots, so a second call in `cleanCharacter` does little.
        Washing.Stop();
        Washing.Object.Active = false;
        Girl.Dress.RemoveDressObject("towel", destoryGo: true);

        Girl.Animation.Play(HairSalonData.CA_Salon_Win);
        // Not waited for, so the bar slides together with the shelf.
        ScoreBar.MoveX(ScoreBar.LocalPosition.X - BarAside, Sliding);
        yield return Shelf.Object.MoveX(Shelf.Object.LocalPosition.X - ShelfAway, Sliding).With(Ease.OutBack);
        Hand.Object.Active = true;
        Hand.Work = new BrushInHand(this);
        Ticklish.Make(Girl, () => Open != HairsalonCategory.HairColor);
        Hand.Hint = Resources.Load<Template>("character_rotate_arrow")!.Build();
        Hand.Hint.Get<TurnHint>()!.Aside = 235;
        Object.Add(Kit.Corner(0.5f, 0, Hand.Hint));
        Shelf.ShowFirst();
    }

    /// <summary>Gives points for a step, but only once for each.</summary>
    void StarScore(HairsalonCategory what)
    {
        // `Add` is false for a repeat: after HairColor has stored HairColorAuto, tinting gives
        // nothing more.
        if (scored.Add(Counted(what))) generateStarSingal.Dispatch(Coins, Points);
    }

    /// <summary>Brush and tint count as the same.</summary>
    static HairsalonCategory Counted(HairsalonCategory what) => what == HairsalonCategory.HairColor ? HairsalonCategory.HairColorAuto : what;

    protected override void OnStarWon()
    {
        base.OnStarWon();
        GameCenterData.Instance.SetHairMasterAchievements();
    }

    // ------------------------------------------------------------------ going home

    protected override void cleanCharacter()
    {
        // Stopped first, or `Visit` could go on to bring in the shelf while she is being put back.
        StopAllRoutines();
        Washing.Stop();
        // `hair` stays null until `initCharacter` has come to its end.
        if (Girl != null && hair != null)
        {
            hair.ResetHair();
            Girl.Dress.RemoveDressObject("towel", destoryGo: true);
            Girl.Dress.SetDressItemsActiveByCoverLayer(OnHerHead, true);
            Girl.Dress.SetDressItemsActiveByCategory("top", true);
            if (Girl.Shadow != null) Girl.Shadow.Object.Active = true;
            // Taking a tool turns this off and putting it down turns it on; leaving with a tool in
            // hand would skip the second.
            Girl.Animation.m_AutoSwitchEanble = true;
        }
        base.cleanCharacter();
    }

    protected override void Keep() => hair.Keep();
}

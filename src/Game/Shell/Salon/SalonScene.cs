namespace Game;

/// <summary>A room in which the girl stands before us, turns under the finger and is changed by what lies on the shelf.</summary>
public abstract class SalonScene : GirlScene
{
    const float Rest = 1, LongestWork = 12;
    const int Whole = 100;

    public Shelf Shelf = null!;
    public SalonEye Eye = null!;
    public TurningHand Hand = null!;

    /// <summary>The way back into the town.</summary>
    public SceneObject WayBack = null!;

    /// <summary>Tabs that are wrapped.</summary>
    readonly HashSet<string> needLock = [];

    double showsHerself;
    double? painted, paintedFirst;

    [Inject] PinchGestureSignal pinchGestureSignal { get; set; } = null!;
    [Inject] VimoDressStateModel dressStateModel { get; set; } = null!;
    [Inject] IGivenThings given { get; set; } = null!;

    /// <summary>A room to build on: picture, what is seen of her, the girl's place, a shelf at the right, the way on below it. More can be
    /// built into the scene's own fields.</summary>
    protected static SceneObject[] Room<T>(string picture, Portrait far, Hue hue, bool scores, (string Name, string Icon, string Chosen)[] tabs, Func<T, SceneObject[]>? more = null) where T : SalonScene, new()
    {
        var screen = Kit.Screen();
        var scene = screen.Add<T>();
        scene.BackSceneID = VimoSceneID.Map;
        scene.GirlPlace = new("GirlPlace");
        var shelf = Shelf.Build(hue, tabs).Is(out scene.Shelf);
        var room = new SceneObject("Room").With<Backdrop>(backdrop => backdrop.Picture = Resources.Load<Picture>(picture));
        var camera = new SceneObject("Eye") { Tag = Camera.MainTag, LocalAngles = new(0, 180, 0) }.With<Camera>().With<SalonEye>(eye =>
        {
            eye.Room = room.Get<Backdrop>()!;
            eye.Shelf = scene.Shelf;
            eye.Far = eye.Nearest = far;
        }).Is(out scene.Eye);
        var hand = new SceneObject("Turn").With<Rectangle>(part => part.Fill()).With<Image>(image => image.Alpha = 0).With<TurningHand>(turning =>
        {
            turning.Girl = scene.GirlPlace;
            turning.Eye = scene.Eye;
        }).Is(out scene.Hand);
        var next = BuildNext(hops: !scores);
        // Where points are won, the way on comes with the star.
        if (scores) scene.nextButton = next;

        screen.Add(hand);
        if (scores) screen.Add(Kit.Corner(0.5f, 1, GoldScoreBarView.Build().At(-150, -58)), Kit.Corner(0.5f, 0, new SceneObject("Anchor_Bottom").With<GameGenerateStarView>()));
        screen.Add(Kit.Home().Is(out scene.WayBack));
        screen.Add(more?.Invoke(scene) ?? []);
        screen.Add(Kit.Corner(1, 0.5f, shelf.At(-176, 40)), Kit.Corner(1, 0, next));
        return [camera, room, scene.GirlPlace, screen];
    }

    /// <summary>A room adds to the shelf's `Opened` what it lays out for a tab.</summary>
    protected override void initUI()
    {
        Shelf.Reaches = FallsOnHer;
        Shelf.Opened = CountUnwrapped;
        Shelf.HoldsNews = tab => given.IsAnythingIn(gameGlobalData.CurSceneID, tab, onlyNew: true);
        Eye.Look(Eye.Far);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        pinchGestureSignal.AddListener(OnScenePinch);
        given.Used += MarkNews;
    }

    protected override void RemoveListeners()
    {
        given.Used -= MarkNews;
        base.RemoveListeners();
    }

    void MarkNews() => Shelf.MarkNews();

    void OnScenePinch(Gesture pinch)
    {
        if (HitTest.At(pinch.Position)?.Object.Get<TurningHand>() != null) Eye.Zoom(pinch.Spread);
    }

    // ------------------------------------------------------------------ what she does

    /// <summary>Lets her stand by with the movements and habits of this room. From then on she looks at the finger and can be tickled.</summary>
    protected void Stand(string movements, ISceneAnimationData habits)
    {
        Girl.Animation.SetAnimatorController(movements);
        Girl.Animation.m_AniData = habits;
        Girl.Animation.m_CrossEnable = true;
        Girl.Animation.SwitchAnimation();
        Eye.Head = Girl.Head;
        Gaze.AtFinger(Girl, point => Eye == null ? null : GoldenLine.Seen(Girl) ?? (Clock.RealTime < showsHerself ? null : Eye.Before(point)));
        Ticklish.Make(Girl);
        // A finger on her has her whole attention.
        Hand.Taken = () => { if (DoesAsSheLikes) Girl.Animation.SwitchAnimation(); };
    }

    /// <summary>Lets her look at us for so many seconds, wherever the finger is.</summary>
    protected void ShowHerself(float seconds) => showsHerself = Clock.RealTime + seconds;

    protected bool DoesAsSheLikes => Girl.Animation.m_AniData is SalonHabits habits && habits.Contains(Girl.Animation.CurrAnimData);

    /// <summary>Lets her begin only when the curtain is open, or nobody would see her welcome.</summary>
    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        if (Girl.Animation.m_AutoSwitchEanble) Girl.Animation.SwitchAnimation();
    }

    /// <summary>Turns her and moves the picture, so that something new about her is seen best.</summary>
    protected void ResetCameraAndCharaceter(Portrait at, float seconds)
    {
        Eye.Look(at);
        Hand.TurnTo(at.Turned, seconds);
    }

    // ------------------------------------------------------------------ what stays

    /// <summary>To be called at each stroke. When the brush has rested for a second her look is kept, or earlier if she leaves; and now and
    /// then when it never rests: the game may be closed at any time.</summary>
    protected void HasPainted()
    {
        painted = Clock.RealTime;
        paintedFirst ??= painted;
    }

    protected virtual void Keep() { }

    /// <summary>Keeps her look if something has been painted. Unless all `rests` it is kept again later, when a colour or haircut may have
    /// arrived.</summary>
    void KeepPainted(bool rests = false)
    {
        if (painted == null) return;
        paintedFirst = null;
        if (rests) painted = null;
        Keep();
    }

    protected override void Pause(bool isPause)
    {
        base.Pause(isPause);
        if (isPause) KeepPainted();
    }

    protected override void OnQuit()
    {
        KeepPainted();
        base.OnQuit();
    }

    protected override void PlayEnd()
    {
        KeepPainted(rests: true);
        base.PlayEnd();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Clock.RealTime - painted > Rest) KeepPainted(rests: true);
        else if (Clock.RealTime - paintedFirst > LongestWork) KeepPainted();
        if (TouchLight.HelpIsDue && WantsHelp) Invite();
    }

    // ------------------------------------------------------------------ the shelf

    /// <summary>True until her star is won. Then a button leads on.</summary>
    protected bool WantsHelp => nextButton is { Active: false } && gameGlobalData.m_SceneScore < Whole;

    /// <summary>Called again and again when nobody does anything, as long as no button calls: a hand shows what to do.</summary>
    protected virtual void Invite() { }

    protected void PointAtShelf()
    {
        if (Shelf.Next is { } next) PointingHand.PointAt(next);
    }

    /// <summary>Whether something dropped at this point of the window falls on her: on her bones, with a little room round them.</summary>
    bool FallsOnHer(Vector2 place)
    {
        var camera = Eye.Get<Camera>()!;
        Vector2 low = new(float.MaxValue), high = -low;
        foreach (var bone in Girl.Dress.RootBone!.Subtree())
        {
            var seen = camera.ToScreen(bone.Position);
            (low, high) = (Vector2.Min(low, seen.AsVector2()), Vector2.Max(high, seen.AsVector2()));
        }
        var room = new Vector2(0.2f) * camera.PixelsPerMetre(GirlPlace.Position);
        return new Box(low - room, high + room).Contains(place);
    }

    /// <summary>Counts a change for which she has unwrapped something: the judges see that she took pains.</summary>
    void CountUnwrapped(string tab)
    {
        if (needLock.Contains(tab)) gameGlobalData.m_styleRvUseCount++;
    }

    /// <summary>Wraps a tab until she opens it for this visit. It stays open if something in it is hers already, or if she wears something
    /// from it.</summary>
    protected void LockTab(string tab, bool worn = false)
    {
        if (given.IsAnythingIn(gameGlobalData.CurSceneID, tab, onlyNew: false)) return;
        needLock.Add(tab);
        if (worn) nailStateModel.TempUnlockItem(tab);
        Shelf.InitLockState(tab, VimoLockableItemData.Here(tab, VimoLockType.RV), nailStateModel);
    }

    /// <summary>Wraps a thing. Once she has opened it, it stays open until the game ends.</summary>
    protected void LockThing(ShelfThing thing, VimoLockType how, string? toldAs = null, Func<bool>? isWorn = null) =>
        thing.InitLockStatus(VimoLockableItemData.Here(thing.Object.Name, how, toldAs), dressStateModel, Shelf.Open, isWorn);

    /// <summary>A tool is wrapped in the same way; what follows when she opens it is up to the room.</summary>
    protected GameButtonStateControl LockTool(HandTool tool, VimoLockType how, Func<bool>? isWorn = null) =>
        tool.Object.Lock(VimoLockableItemData.Here(tool.Object.Name, how), dressStateModel, Shelf.Open, isWorn);
}

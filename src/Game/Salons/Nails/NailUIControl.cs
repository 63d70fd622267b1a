namespace Game;

/// <summary>The salon's shelf, the way of the eye over her hand, and what a finished nail is worth.</summary>
public sealed class NailUIControl : GameView, IHoldsHerStar
{
    public Shelf Shelf = null!;
    public NailEye Eye = null!;
    public NailStateButton StateButton = null!;
    public NailGuideControl Guides = null!;

    const int Whole = 100;

    /// <summary>So many seconds after a finger was there, a brush that still waits in the air is no longer meant for the next nail.</summary>
    const float NextNail = 2.5f;

    readonly HashSet<string> m_UsedHistory = [];
    VimoRoleEntity m_Role = null!;
    LivingHand hand = null!;
    NailItemButton? before;
    VXNailControl m_NailControl = null!;
    NailCategory chosen;
    NailButtonState m_State = NailButtonState.Hand;
    NailView m_CameraState = NailEye.Near;
    bool m_CameraInMove;
    int m_MoveInCount;

    [Inject] TapGestureSignal tapGestureSignal { get; set; } = null!;
    [Inject] GenerateStarSingal generateStarSingal { get; set; } = null!;
    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;
    [Inject] GameGlobalData globalData { get; set; } = null!;
    [Inject] NailStateModel nailStateModel { get; set; } = null!;
    [Inject] VimoDressStateModel dressStateModel { get; set; } = null!;
    [Inject] GameXKRStateModel gifts { get; set; } = null!;

    public static List<NailCategory> GetCategoryList() => NailCategoryExtensions.GetCategoryList();

    public static (string, string, string)[] Tabs =>
        [.. GetCategoryList().Select(category => (category.GetName(), category.GetCategorySpritePath(0), category.GetCategorySpritePath(1)))];

    /// <summary>True while she is asked which nail shall be seen from close by.</summary>
    bool m_TapEnable => m_State == NailButtonState.Guide;

    /// <summary>She spreads her fingers while one of them is looked at from close by.</summary>
    NailHandState m_HandState => IsCloseBy ? NailHandState.Open : NailHandState.Close;

    static NailCategory CategoryOf(string tab) => GetCategoryList().Find(category => category.GetName() == tab);

    protected override void AddListeners()
    {
        tapGestureSignal.AddListener(OnTapGesture);
        gifts.Used += MarkNews;
    }

    protected override void RemoveListeners()
    {
        gifts.Used -= MarkNews;
    }

    void MarkNews() => Shelf.MarkNews();

    public void Init(VimoRoleEntity role, VXNailControl nailControl)
    {
        (m_Role, m_NailControl) = (role, nailControl);
        Guides.InitGuide(nailControl.ColliderControl);
        nailControl.SetHandState(NailHandState.Close);
        Object.With<RubbedPlace>(rubbed => rubbed.Tool = ToolFor);
        StateButton.onStateClick = OnStateClick;

        foreach (var category in GetCategoryList())
            if (IsWrapped(category)) Shelf.InitLockState(category.GetName(), VimoLockableItemData.Here(category.ToString(), VimoLockType.RV), nailStateModel);
        Shelf.HoldsNews = tab => gifts.IsAnythingIn(VimoSceneID.NailSalon, CategoryOf(tab).ToString(), onlyNew: true);
        Shelf.Opened = OnCategoryClick;
        Shelf.ShowFirst();
        Eye.Settle(NailEye.Far);
        hand = Eye.Object.Add<LivingHand>(alive =>
        {
            (alive.Her, alive.Places, alive.Wrist) = (role, nailControl.ColliderControl, role.Object.GetAbove<RestingHand>()!);
            (alive.Seen, alive.Lies) = (() => Eye.Enabled, () => m_State == NailButtonState.Hand);
        });
    }

    /// <summary>The eye comes from the whole table down to her hand. Until her star is won, another hand shows what to do whenever nobody does
    /// anything.</summary>
    public void Arrive() => StartRoutine(Begin());

    IEnumerator Begin()
    {
        yield return Move(NailEye.Near, 1.2f, Ease.OutSine);
        SceneObject? shown = null;
        for (var quiet = 0f; globalData.m_SceneScore < Whole; quiet += Clock.Delta)
        {
            yield return null;
            if (GuideHand.AnyShown) quiet = 0;
            if (Math.Min(quiet, TouchLight.Idle) < PointingHand.Patience) continue;
            quiet = 0;
            if (shown != null) shown.Destroy();
            shown = ShowTheWay();
        }
    }

    /// <summary>Lets a hand put on what hasn't been tried yet: the thing that is out, or one in sight that is open. When there is none, it points
    /// to where more of them lie.</summary>
    SceneObject? ShowTheWay()
    {
        var next = HandTool.AtWork is NailItemButton waiting && IsUntried(waiting) ? waiting
            : Shelf.Suggest(thing => thing.Get<NailItemButton>() is { } item && IsUntried(item))?.Get<NailItemButton>();
        if (next != null) return next.ShowHow(IsCloseBy ? Window.Size * new Vector2(Shelf.Free / 2, 0.5f) : null);
        if (Shelf.NextTab is { } tab) PointingHand.PointAt(tab);
        return null;
    }

    bool IsUntried(NailItemButton thing) => thing is not NailClearButton && !m_UsedHistory.Contains(thing.Data.key);

    // ------------------------------------------------------------------ the shelf

    /// <summary>Whether a tab is wrapped. One that holds one of her gifts isn't.</summary>
    bool IsWrapped(NailCategory category) => NailItemData.GetLockType(category) == VimoLockType.RV && !gifts.IsAnythingIn(VimoSceneID.NailSalon, category.ToString(), onlyNew: false);

    void OnCategoryClick(string name)
    {
        var category = CategoryOf(name);
        Guides.HideGuide(chosen);
        chosen = category;
        if (IsWrapped(category)) globalData.m_styleRvUseCount++;

        var numbers = category.GetNumbers();
        for (var i = 0; i < numbers.Length; i++) AddItemButton(new(category, numbers[i], i + 1));
        Shelf.Lay(NailItemButton.CreateClearButton(category, Connect));
        MoveCamera(category);
    }

    void AddItemButton(NailItemData data)
    {
        var item = NailItemButton.Create(data, Connect);
        Shelf.Lay(item);
        item.Get<NailItemButton>()!.onItemFinished = OnItemFinished;
        if (data.LockType != VimoLockType.Non && !gifts.IsGift(VimoSceneID.NailSalon, data.GiftName))
            item.Lock(VimoLockableItemData.Here(data.key, data.LockType), dressStateModel, data.category.ToString(),
                isWorn: () => m_UsedHistory.Contains(data.key) || m_NailControl.GetItems(data.category).Any(tag => tag.texture_index == data.texture_index));
    }

    void Connect(NailItemButton button)
    {
        button.m_NailControl = m_NailControl;
        button.m_GuideContorl = Guides;
        button.Gifts = gifts;
        button.globalData = globalData;
        button.onItemWork = OnItemWork;
        button.Taken = () => before = button;
    }

    /// <summary>A finger that rubs a nail without a tool gets the one that was used last, unless something is there already: it may only want to
    /// touch it.</summary>
    HandTool? ToolFor(Vector2 place) =>
        !m_TapEnable && before is { Destroyed: false } and not NailClearButton
        && m_NailControl.ColliderControl.GetTouchCollider(NailCategory.Shape, place) is { } nail && m_NailControl.IsFree(before.Data.category, nail.index) ? before : null;

    // ------------------------------------------------------------------ the way of the eye

    /// <summary>Moves the eye to where such things are put on. Rings and bracelets need a view of the whole hand. For nails the eye may stay at a
    /// single finger.</summary>
    void MoveCamera(NailCategory category)
    {
        HideHandGuide();
        var forNails = category is not (NailCategory.Ring or NailCategory.Bracelets);
        StateButton.Object.Active = forNails;
        if (forNails && IsCloseBy) return;

        var wasCloseBy = IsCloseBy;
        See(NailButtonState.Hand);
        Guides.HideGuide(NailCategory.Shape);
        var target = category == NailCategory.Bracelets ? NailEye.Far : NailEye.Near;
        if (!wasCloseBy && target == m_CameraState) return;
        m_CameraState = target;
        StartRoutine(Move(target, 1.2f, Ease.OutSine));
    }

    /// <summary>True while one nail is looked at from close by: then its neighbours fill the picture.</summary>
    public bool IsCloseBy => m_State == NailButtonState.Finger;

    /// <summary>Ends the question which nail shall be seen from close by.</summary>
    void HideHandGuide()
    {
        if (m_State == NailButtonState.Guide) m_State = NailButtonState.Hand;
    }

    IEnumerator Move(NailView to, float seconds, Ease ease)
    {
        using var quiet = TouchLock.Hold(this);
        m_CameraInMove = true;
        yield return Eye.Glide(to, seconds).With(ease);
        m_CameraInMove = false;
    }

    /// <summary>Changes what the player sees. The button shows where a tap would lead.</summary>
    void See(NailButtonState state)
    {
        var before = m_HandState;
        m_State = state;
        if (m_HandState == before) return;
        StateButton.SetState(IsCloseBy ? NailButtonState.Hand : NailButtonState.Finger);
        m_NailControl.SetHandState(m_HandState);
        LayHand(0);
    }

    /// <summary>Lays her hand as it was before she got up.</summary>
    public void RestHand() => LayHand(0.99f);

    void LayHand(float from) =>
        m_Role.Animation.Play(new VXAnimationData(m_HandState == NailHandState.Open ? "hand_open" : "hand_close", wrapMode: WrapMode.ClampForever, normalizedTime: from));

    /// <summary>While something is pulled out of the shelf her nails are a little nearer.</summary>
    void OnItemWork(NailCategory category, bool inWork)
    {
        HideHandGuide();
        if (IsCloseBy)
        {
            if (inWork) Guides.HideGuide(category);
            return;
        }
        var way = Eye.Glide(inWork ? NailEye.Work : NailEye.Near, 0.3f).With(Ease.OutQuad);
        if (inWork) way.Then(() => Guides.ShowGuide(category));
    }

    void OnStateClick()
    {
        if (m_CameraInMove) return;
        Guides.HideGuide(NailCategory.Shape);
        switch (m_State)
        {
            case NailButtonState.Finger:
                See(NailButtonState.Hand);
                StartRoutine(Move(NailEye.Near, 1, Ease.InOutSine));
                break;
            case NailButtonState.Guide:
                See(NailButtonState.Hand);
                break;
            default:
                See(NailButtonState.Guide);
                Guides.ShowGuide(NailCategory.Shape, arrows: true);
                break;
        }
    }

    void OnTapGesture(Gesture tap)
    {
        if (!m_TapEnable || m_CameraInMove || m_NailControl.ColliderControl.GetTouchCollider(NailCategory.Shape, tap.Position) is not { } nail) return;
        See(NailButtonState.Finger);
        Guides.HideGuide(NailCategory.Shape);
        StartRoutine(Move(NailEye.Finger(nail), 3.3f, Ease.InOutSine));
        m_MoveInCount++;
        VimoFlurry.LogEvent("Nail_Salon_Finger_ZoomIn", "Count_per_Scene_Entry", $"{m_MoveInCount}");
    }

    // ------------------------------------------------------------------ what it is worth

    /// <summary>Gives points for a thing, once a visit.</summary>
    void OnItemFinished(NailItemButton button)
    {
        hand.Show(onWrist: button.Data.category == NailCategory.Bracelets);
        if (!m_UsedHistory.Add(button.Data.key)) return;
        generateStarSingal.Dispatch(3, Worth(button.Data.sort_index));
        // She speaks only about every second thing.
        if (m_UsedHistory.Count % 2 == 1) m_Role.Say("salon_smile", "face_happylook", "salon_mirror_02", "du_top");
        if (hand.Shown is not { } place) return;
        var middle = new SceneObject("Done").Enter(Guides.Object);
        middle.Position = VXTool.GetSceneToUIWorldPos(place);
        Joy.At(middle, JoyStep.PieceDone);
        middle.Destroy();
    }

    /// <summary>Her star waits until she has shown the nail that was done last, and while the next one may be painted.</summary>
    bool IHoldsHerStar.HoldsStar => hand.IsShowing || TouchLight.Idle < NextNail && Scenes.FindParts<NailItemButton>().Exists(tool => tool.InUse);

    /// <summary>How many points a thing brings. From the second visit on, every third thing brings less.</summary>
    int Worth(int place) => (place - 1) % 3 == 0 && recordStateModel.GetInt(nameof(VimoSceneID.NailSalon)) != 0 ? 25 : 35;
}

namespace Game;

/// <summary>A move in the list. A tap has her dance it and puts it into the first free place, a finger carries it to any; the list
/// keeps its shadow meanwhile.</summary>
public sealed class GameDanceSkillListItemButton : VimoScrollDragButton
{
    const string DANCE_SKILL_ITEM_PREFABS_PATH = "SelectDance/Skill_ItemParent";
    const float CardSize = 96, Grey = 100 / 255f;

    /// <summary>A carried card hangs above the finger, is larger, leans to where it comes from, and is drawn to a place nearby.</summary>
    const float AboveFinger = 46, LiftedSize = 1.19f, LeanEachUnit = 0.55f, MostLean = 16, Pull = 0.6f, InPlace = 1.1f, Following = 0.55f;

    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;
    [Inject] GameDanceSkillItemBtnClickSignal danceSkillItemBtnClick { get; set; } = null!;
    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;

    GameSkillsData m_DanceSkillData = null!;
    GameDanceSelectDanceUIControl m_DanceSelectUIControl = null!;
    MoveCard m_Icon = null!, m_DragIcon = null!;
    Image m_IconTip = null!;
    SceneObject? m_Tip;
    Tween? fill;
    Vector3 lastFinger;
    float lean;

    public GameSkillsData DanceSkillData => m_DanceSkillData;

    /// <summary>What flies into a place, and from where: from the finger that has let go of it, or from the list.</summary>
    public Image Flying => m_DragIcon.Face;
    public Vector3? LetGoAt { get; private set; }

    /// <summary>Whether this move can get a place in the routine. If not, it is grey.</summary>
    public bool Enable
    {
        get;
        set
        {
            field = value;
            m_DragIcon.Shade(value ? 1 : Grey);
        }
    } = true;

    [Template(DANCE_SKILL_ITEM_PREFABS_PATH)]
    static SceneObject Template() => new SceneObject("Skill_ItemParent").With<Image>(touch => touch.Alpha = 0).With<GameDanceSkillListItemButton>(item =>
    {
        item.m_DefaultDragType = DragMoveType.Vertical;
        item.audioPlayType = AudioPlayType.Click;
        item.AutoBack = true;
        var card = MoveCard.Build(CardSize).Is(out item.m_DragIcon).Add(Kit.Picture("UI/rounded", CardSize - 10, CardSize - 10, more: image =>
        {
            image.Fill = ImageFill.Round;
            image.Amount = 0;
            image.Alpha = 0.5f;
        }).Is(out item.m_IconTip));
        item.m_MainImage = card.Get<Image>();
        item.Object.Add(
            MoveCard.Build(CardSize).With<Group>(group => group.Alpha = 0.3f).Is(out item.m_Icon),
            new SceneObject("Carried", card).With<Rectangle>().Is(out item.m_DragTrans));
    });

    public static GameDanceSkillListItemButton Create(GameDanceSelectDanceUIControl view, GameSkillsData move, SceneObject parent)
    {
        var item = VimoLoad.Instantiate<GameDanceSkillListItemButton>(DANCE_SKILL_ITEM_PREFABS_PATH, parent)!;
        item.Object.Name = "skillItem_" + move.m_Index;
        item.InitInfo(view, move);
        return item;
    }

    public void InitInfo(GameDanceSelectDanceUIControl view, GameSkillsData move)
    {
        m_DanceSelectUIControl = view;
        m_DanceSkillData = move;
        Init();
    }

    /// <summary>Shows the move's picture, in grey until she has been shown that this group of moves is hers.</summary>
    public void Init()
    {
        ShowPicture(Resources.Load<Sprite>(m_DanceSkillData.m_IconPath));
        m_IconTip.Amount = 0;
        m_DragIcon.Shade(recordStateModel.HasKey(GameMovesLockView.KeyOf(m_DanceSkillData.m_LockLevel)) ? 1 : Grey);
    }

    public void ShowPicture(Sprite? picture)
    {
        m_Icon.Show(m_DanceSkillData, picture);
        m_DragIcon.Show(m_DanceSkillData, picture);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        danceSkillItemBtnClick.AddListener(OnDanceSkillItemBtnClick);
    }

    // ------------------------------------------------------------------ taken

    protected override void OnClick()
    {
        if (!Enable) return;
        base.OnClick();
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item);
        var place = m_DanceSelectUIControl.GetLastSelectSkill();
        if (place != null) OnWork();
        LetGoAt = null;
        danceSkillItemBtnClick.Dispatch(this, place);
    }

    /// <summary>Notes that she has taken a harder move, which brings more points in her show.</summary>
    void OnWork()
    {
        if (m_DanceSkillData.m_LockType == VimoLockType.Premium) gameGlobalData.m_floorIAPUse = true;
        if (m_DanceSkillData.m_LockType == VimoLockType.RV) gameGlobalData.m_floorRvUseCount++;
    }

    /// <summary>A row that is all in view has nothing to scroll: its moves can be pulled any way. A grey one stays where it is.</summary>
    public override void OnVXDragStart(PointerEvent pointer)
    {
        var view = m_ScrollView!.ScrollRect;
        m_DefaultDragType = view.Content.Rectangle!.Width > view.Object.Rectangle!.Width ? DragMoveType.Vertical : DragMoveType.Both;
        m_EnableMove = Enable;
        base.OnVXDragStart(pointer);
    }

    protected override void OnStartDarg()
    {
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item, isClick: false);
        OnWork();
        lastFinger = m_DragTrans.Position;
        m_DanceSelectUIControl.Carried = m_DragIcon.Object;
    }

    public override void OnVXDragEnd(PointerEvent? pointer)
    {
        var place = InDrag && Enable && pointer is { Cut: false } ? m_DanceSelectUIControl.GetTouchSelectSkillItem(pointer.World) : null;
        var card = m_DragIcon.Object;
        var (wasCarried, letGoAt) = (Lifted, card.Position);
        base.OnVXDragEnd(pointer);
        card.LocalPosition = card.LocalAngles = default;
        card.LocalScale = Vector3.One;
        lean = 0;
        m_DanceSelectUIControl.Carried = null;
        LetGoAt = wasCarried ? letGoAt : null;
        if (place != null) danceSkillItemBtnClick.Dispatch(this, place);
        else if (wasCarried) card.PopUp(0.35f, 0.6f);
    }

    // ------------------------------------------------------------------ how a carried card moves

    protected override void OnUpdate()
    {
        if (m_Tip != null) m_Tip.Active = m_DanceSelectUIControl.Carried == null;
        var card = m_DragIcon.Object;
        // On its way home no finger holds it any more.
        if (!Lifted || m_DanceSelectUIControl.Carried != card) return;
        var finger = m_DragTrans.Position;
        var goal = m_DragTrans.ToWorld(new(0, AboveFinger, 0));
        // Only the place that will take it draws it.
        var near = Enable ? m_DanceSelectUIControl.GetTouchSelectSkillItem(finger) : null;
        if (near != null) goal = Vector3.Lerp(goal, near.Object.Position, Pull);
        card.Position = Vector3.Lerp(card.Position + lastFinger - finger, goal, Following);
        card.LocalScale = Vector3.Lerp(card.LocalScale, new(near == null ? LiftedSize : InPlace * LiftedSize), Following);
        var way = (finger.X - lastFinger.X) * Canvas.UnitsPerMetre;
        lean += (Math.Clamp(-way * LeanEachUnit * 4, -MostLean, MostLean) - lean) * Following;
        card.LocalAngles = new(0, 0, lean);
        lastFinger = finger;
    }

    // ------------------------------------------------------------------ what it shows

    /// <summary>Whichever item was taken, all hear of it: only that move shows how far she is with it.</summary>
    void OnDanceSkillItemBtnClick(GameDanceSkillListItemButton taken, GameDanceSelectSkillItemButton? place)
    {
        StopFillTip();
        if (m_Tip != null) m_Tip.Destroy();
        if (taken.m_DanceSkillData.m_Index != m_DanceSkillData.m_Index) return;
        StartFillTip();
        GameCenterData.Instance.SetDanceMovesAchievements(m_DanceSkillData.m_IconPath);
    }

    public void StartFillTip() => fill = Tweens.Value(this, 1, 0, m_DanceSkillData.m_AniTime, amount => m_IconTip.Amount = amount);

    public void StopFillTip()
    {
        fill?.Cancel();
        fill = null;
        m_IconTip.Amount = 0;
    }

    /// <summary>A hand taps on it, before she has ever placed a move. It lies outside the list, which would cut it off.</summary>
    public void ShowTip()
    {
        if (m_Tip == null) m_DanceSelectUIControl.Object.Add(m_Tip = GuideHand.Build("Tip"));
        m_Tip!.Position = Object.Position;
        m_Tip.Active = true;
    }

    /// <summary>Its card hops, to be noticed.</summary>
    public void Hop(float after) => Tweens.Value(this, 0, 1, 0.4f, t => m_DragIcon.Object.SetLocal_Y(26 * Motions.Hop(t))).After(after);

    public IEnumerator ShowUnlockEffect()
    {
        const float seconds = 0.5f;
        yield return Tweens.Value(this, Grey, 1, seconds, m_DragIcon.Shade);
    }
}

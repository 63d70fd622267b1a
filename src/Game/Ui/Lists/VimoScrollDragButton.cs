namespace Game;

/// <summary>An item of a list. Where the finger goes first decides: along the list it scrolls, across it lifts the item out. Dropped
/// over the list it goes back to its place.</summary>
public class VimoScrollDragButton : VimoUIDragButton, IDragHandler
{
    /// <summary>Degrees from the horizontal from which on a finger moves up or down.</summary>
    const float MaxAngel = 45;

    /// <summary>Squared pixels: a shorter way doesn't tell yet where the finger goes.</summary>
    const float MinOffset = 2;

    /// <summary>True when the item can be lifted; else every drag scrolls.</summary>
    public bool m_EnableMove = true;

    /// <summary>Which way a finger lifts it.</summary>
    public DragMoveType m_DefaultDragType;

    /// <summary>True if it follows the finger; else it stays where it was lifted, and always goes back.</summary>
    public bool m_EnableSetPos = true;

    /// <summary>True if it goes back wherever it is dropped.</summary>
    public bool AutoBack;

    bool enableDrag = true;
    SceneObject startParent = null!;

    /// <summary>What the present drag does: the list's way means scrolling, None that nothing is decided.</summary>
    public DragMoveType CurMoveType { get; private set; }
    public bool Lifted { get; private set; }
    protected int startSiblingIndex { get; private set; }

    protected VimoScrollControl? m_ScrollView => Object.GetAbove<VimoScrollControl>() ?? list;
    VimoScrollControl? list;

    /// <summary>Also a slow double-click takes only one thing.</summary>
    protected override void OnWake()
    {
        base.OnWake();
        Object.Add<Flips>();
    }

    protected override void OnStart()
    {
        base.OnStart();
        list = m_ScrollView;
        startParent = m_DragTrans.Parent!;
    }

    public void SetDragEnable(bool on) => enableDrag = on;

    public DragMoveType GetMoveType(Vector2 start, Vector2 end)
    {
        if (m_DefaultDragType == DragMoveType.Both) return DragMoveType.Both;
        var way = Vector2.Abs(end - start);
        if (way.LengthSquared() <= MinOffset) return DragMoveType.None;
        return float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) > MaxAngel ? DragMoveType.Vertical : DragMoveType.Horizontal;
    }

    // ------------------------------------------------------------------ the drag

    void IDragHandler.OnTouched(PointerEvent pointer) => list?.StopMove();

    public override void OnVXDragStart(PointerEvent pointer)
    {
        if (!enableDrag || list == null || !IsTouchEnabled) return;
        base.OnVXDragStart(pointer);
        list.Held = this;
        CurMoveType = DragMoveType.None;
    }

    public override void OnVXDragMove(PointerEvent pointer)
    {
        if (!m_InDrag || goingHome) return;
        if (CurMoveType == DragMoveType.None) Decide(pointer);
        if (!Lifted) list!.OnDrag(pointer);
        else if (m_EnableSetPos) FollowFinger(pointer);
    }

    void Decide(PointerEvent pointer)
    {
        var type = m_EnableMove ? GetMoveType(pointer.Start, pointer.Left) : list!.DragType;
        if (type == list!.DragType) list.OnDragStart(pointer);
        else if (type == m_DefaultDragType) Lift(pointer);
        else return;
        CurMoveType = type;
    }

    /// <summary>Lifts the item out of the list without a finger. False when it can't be lifted.</summary>
    protected bool LiftAlone()
    {
        if (!enableDrag || list == null || !IsTouchEnabled) return false;
        m_InDrag = true;
        NotePlace();
        list.Held = this;
        CurMoveType = m_DefaultDragType;
        Lift(null);
        return true;
    }

    void Lift(PointerEvent? pointer)
    {
        list!.UpdateGridNoAnction();
        // The gap stays as long as the item may come back.
        list.SetGridEnable(false);
        Lifted = true;
        startSiblingIndex = m_DragTrans.SiblingIndex;
        m_StartLocalPos = m_DragTrans.LocalPosition;
        m_DragTrans.SetParent(list.DragRootObj);
        if (pointer != null) FollowFinger(pointer);
        OnStartDarg();
    }

    /// <summary>Called when the item has left the list.</summary>
    protected virtual void OnStartDarg() { }

    /// <summary>Ends a drag, with a finger or without. There is no other way out of one.</summary>
    public override void OnVXDragEnd(PointerEvent? pointer)
    {
        if (!m_InDrag || goingHome) return;
        if (!Lifted)
        {
            list!.OnDragEnd();
            Settle();
        }
        else if (!AutoBack && m_EnableSetPos && !EnableBack())
        {
            Settle();
            list!.UpdateGrid();
        }
        // Where a finger only slipped, its tap comes next.
        else GoBack(atOnce: pointer?.Slipped == true);
    }

    /// <summary>Whether a finger has pulled it out of the list and lets it go there. A drag that was cut off gives nothing, and one that only
    /// slipped is a tap.</summary>
    protected bool IsGiven(PointerEvent? pointer) => Lifted && pointer is { Cut: false, Slipped: false } && !IsOutFrame();

    /// <summary>Whether it goes back from where it is.</summary>
    public bool EnableBack() => !list!.Enable_Stay_Outside || IsOutFrame();

    /// <summary>True while the item lies over the list.</summary>
    public bool IsOutFrame() => list!.Contains(m_DragTrans.Position);

    public void GoBack(bool atOnce = false)
    {
        // A part that was carried goes home to its item, only a whole item into the list.
        if (m_DragTrans == Object && (list!.Enable_Insert_Action || !Object.ActiveInScene))
        {
            ReturnAtOnce();
            return;
        }
        m_DragTrans.SetParent(startParent);
        m_DragTrans.SiblingIndex = startSiblingIndex;
        GoHome(atOnce);
    }

    void ReturnAtOnce()
    {
        Settle();
        list!.Insert(m_DragTrans, startSiblingIndex);
    }

    /// <summary>Puts a carried item back at once when its list disappears. Where only its picture is carried, the item hears `OnDisabled`
    /// itself.</summary>
    internal void ReturnWithList()
    {
        if (Lifted && m_DragTrans == Object) ReturnAtOnce();
    }

    void Settle()
    {
        m_InDrag = goingHome = false;
        Lifted = false;
        CurMoveType = DragMoveType.Both;
        if (list != null && list.Held == this) list.Held = null;
    }

    public override void OnMoveBackFinish()
    {
        Settle();
        // It was lifted from a button that the finger had enlarged.
        if (m_DragTrans != Object) m_DragTrans.LocalScale = Vector3.One;
        OnButtonPress(false);
        list!.UpdateGridNoAnction();
    }

    /// <summary>A button that is switched off in the middle of a drag is back in the list at once.</summary>
    protected override void OnDisabled()
    {
        if (m_InDrag && Lifted && list != null) GoBack();
        else if (m_InDrag) Settle();
        base.OnDisabled();
    }

    protected override void OnClick()
    {
        base.OnClick();
        list?.StopMove();
    }
}

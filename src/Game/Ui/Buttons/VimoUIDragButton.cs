namespace Game;

/// <summary>Follows the finger and goes back to its place. It tells nobody of clicks.</summary>
public class VimoUIDragButton : VimoUINormalButton, IDragHandler
{
    /// <summary>In metres a second, as the interface stands in the world.</summary>
    const float WayBackSpeed = 30;

    /// <summary>Flies back instead of jumping.</summary>
    public bool m_EnableBackAnimation;

    /// <summary>The object that moves, when it isn't the button itself.</summary>
    public SceneObject m_DragTrans = null!;

    protected bool m_InDrag;

    /// <summary>True on its way back. A finger that still rests on it, because the drag was ended from code, changes nothing any more.</summary>
    protected bool goingHome;
    protected Vector3 m_StartPos, m_StartLocalPos;

    /// <summary>A finger that has begun to pull at its place while it was still on its way back.</summary>
    PointerEvent? early;

    public bool InDrag => m_InDrag;
    public override bool IsTouchEnabled => !m_InDrag && base.IsTouchEnabled;

    protected override void OnWake()
    {
        m_DragTrans ??= Object;
        base.OnWake();
        NotePlace();
    }

    protected void NotePlace() => (m_StartPos, m_StartLocalPos) = (m_DragTrans.Position, m_DragTrans.LocalPosition);

    protected override void OnButtonPress(bool pressed)
    {
        if (pressed && m_InDrag) return;
        if (pressed) NotePlace();
        base.OnButtonPress(pressed);
    }

    protected override void OnClick()
    {
        if (audioPlayType == AudioPlayType.Click) PlayTapSound();
    }

    // ------------------------------------------------------------------ the drag

    void IDragHandler.OnDragBegun(PointerEvent pointer)
    {
        early = goingHome ? pointer : null;
        if (early == null) OnVXDragStart(pointer);
    }

    void IDragHandler.OnDragged(PointerEvent pointer) => OnVXDragMove(pointer);
    void IDragHandler.OnDragEnded(PointerEvent pointer) => OnVXDragEnd(pointer);

    public virtual void OnVXDragStart(PointerEvent pointer)
    {
        if (!IsTouchEnabled) return;
        m_InDrag = true;
        OnButtonPress(false);
    }

    public virtual void OnVXDragMove(PointerEvent pointer)
    {
        if (m_InDrag && !goingHome) FollowFinger(pointer);
    }

    public virtual void OnVXDragEnd(PointerEvent? pointer) => StopDrag(pointer);

    protected virtual void FollowFinger(PointerEvent pointer) => m_DragTrans.Position = pointer.World with { Z = m_DragTrans.Position.Z };

    public virtual void StopDrag(PointerEvent? pointer)
    {
        if (m_InDrag && !goingHome) GoHome();
    }

    /// <summary>Sends the button back to its place. It flies there, unless it can't be seen or is wanted at once.</summary>
    protected void GoHome(bool atOnce = false)
    {
        if (Object.ActiveInScene && !atOnce)
        {
            StartRoutine(MoveBack());
            return;
        }
        m_DragTrans.LocalPosition = m_StartLocalPos;
        OnMoveBackFinish();
    }

    /// <summary>True when it locks no touch while it flies back.</summary>
    protected virtual bool GoesQuietly => false;

    /// <summary>Flies back, with touch locked meanwhile. Should the button be destroyed on its way, the lock goes with it.</summary>
    IEnumerator MoveBack()
    {
        goingHome = true;
        using (GoesQuietly ? null : TouchLock.Hold(this))
        {
            yield return WayHome();
            m_DragTrans.LocalPosition = m_StartLocalPos;
        }
        OnMoveBackFinish();
        ComeToEarlyFinger();
    }

    /// <summary>A finger that couldn't wait for it has it now.</summary>
    void ComeToEarlyFinger()
    {
        var finger = early;
        early = null;
        if (finger is not { Dragging: true, Target: { } touched } || touched.GetAbove<VimoUIDragButton>() != this || !Object.ActiveInScene) return;
        ((IPressHandler)this).OnPressed(finger);
        OnVXDragStart(finger);
        OnVXDragMove(finger);
    }

    protected virtual IEnumerator WayHome()
    {
        if (m_EnableBackAnimation) yield return m_DragTrans.MoveTo(m_StartLocalPos, Vector3.Distance(m_DragTrans.Position, m_StartPos) / WayBackSpeed);
    }

    public virtual void OnMoveBackFinish()
    {
        m_InDrag = goingHome = false;
        OnButtonPress(false);
    }

    /// <summary>Switched off on its way: it is back at once, or it could never be taken up again.</summary>
    protected override void OnDisabled()
    {
        if (m_InDrag)
        {
            m_InDrag = goingHome = false;
            m_DragTrans.LocalPosition = m_StartLocalPos;
        }
        base.OnDisabled();
    }
}

namespace Game;

/// <summary>The medal in her hand. It goes back when it is let go anywhere but at its place.</summary>
public sealed class ShowDragMedalUIView : GameView, IPressHandler, IClickHandler, IDragHandler
{
    const float Held = 0.4f, Waiting = 0.3f;

    public SceneObject targetPoint = null!;

    /// <summary>So wide and high is the place where it may be dropped.</summary>
    public Vector2 triggerVec = new(190, 210);

    /// <summary>So far beside the finger, which would cover it.</summary>
    public Vector3 offsetPos = new(-50, 50, 0);

    /// <summary>Called once, when the medal has reached its place.</summary>
    public Action? OnDrageToTarget;
    public Action<bool>? OnPressCallBack;

    public Action? OnTapped;

    void IPressHandler.OnPressed(PointerEvent pointer)
    {
        Tweens.Cancel(Object);
        Object.LocalScale = new(Held);
        OnPressCallBack?.Invoke(true);
    }

    void IPressHandler.OnReleased(PointerEvent pointer)
    {
        if (OnDrageToTarget != null) Object.LocalScale = new(Waiting);
        OnPressCallBack?.Invoke(false);
    }

    void IClickHandler.OnClicked(PointerEvent pointer) => OnTapped?.Invoke();

    void IDragHandler.OnDragBegun(PointerEvent pointer) { }

    void IDragHandler.OnDragged(PointerEvent pointer)
    {
        if (OnDrageToTarget == null) return;
        Object.Position = pointer.World;
        Object.Position = Object.ToWorld(offsetPos);
        var off = targetPoint.ToLocal(Object.Position);
        if (MathF.Abs(off.X) < triggerVec.X / 2 && MathF.Abs(off.Y) < triggerVec.Y / 2) Arrive();
    }

    void IDragHandler.OnDragEnded(PointerEvent pointer)
    {
        if (!pointer.Slipped) Object.MoveTo(Vector3.Zero, 0.2f).With(Ease.OutCubic).InRealTime();
    }

    internal void Arrive()
    {
        if (OnDrageToTarget is not { } arrived) return;
        OnDrageToTarget = null;
        // The finger has nothing more to hold.
        Pointers.On = false;
        Pointers.On = true;
        Object.LocalScale = Vector3.Zero;
        arrived();
    }
}

namespace Game;

/// <summary>A finger beside the shelf turns her; let go in the movement, she turns on a little. Up and down it moves the picture.</summary>
public sealed class TurningHand : Component, IDragHandler, IClickHandler
{
    public SceneObject Girl = null!;
    public SalonEye Eye = null!;

    /// <summary>Told of each finger that is put on her.</summary>
    public Action? Taken;

    /// <summary>What else a finger can do to her, such as painting. It is asked first.</summary>
    public IFingerWork? Work;

    /// <summary>Shows that she can be turned, until she has been.</summary>
    public SceneObject? Hint;

    /// <summary>Where her face is the work, she turns by so many degrees at most, and soon looks at us again.</summary>
    public float? Most;

    const float Patience = 1, TurnsBack = 0.35f;

    /// <summary>How long the stroke is that a tap stands for, in units of the interface.</summary>
    const float Tap = 120;

    float speed, left = Patience;
    bool held, turning, working;

    /// <summary>Turns her to this angle, the short way round.</summary>
    public void TurnTo(float angle, float seconds)
    {
        speed = 0;
        Tweens.Cancel(Girl);
        var from = Girl.LocalAngles.Y;
        var way = MathF.IEEERemainder(angle - from, 360);
        Tweens.Value(Girl, 0, 1, seconds, part => Girl.LocalAngles = new(0, from + way * part, 0)).With(Ease.InOutQuad);
    }

    /// <summary>What a finger does to her it also does by a tap, as a short stroke down.</summary>
    public void OnClicked(PointerEvent pointer)
    {
        if (pointer.Slipped || Work?.Begin(pointer.Start) != true) return;
        Work.Go(pointer.Start - new Vector2(0, Tap * Canvas.PixelsPerUnit));
        Work.End();
    }

    public void OnDragBegun(PointerEvent pointer)
    {
        Taken?.Invoke();
        working = Work?.Begin(pointer.Start) == true;
        if (working) return;
        var way = Vector2.Abs(pointer.Left - pointer.Start);
        (held, turning) = (true, way.X >= way.Y);
        if (turning) Tweens.Cancel(Girl);
    }

    public void OnDragged(PointerEvent pointer)
    {
        if (working)
        {
            Work!.Go(pointer.Position);
            return;
        }
        // Two fingers bring her nearer, and nobody turns away from a brush.
        if (Input.Touches.Count > 1 || HandTool.AtWork != null) return;
        var movement = pointer.Movement * Canvas.UsualHeight / Window.Size.Y;
        if (turning)
        {
            Turn(speed = -0.5f * movement.X);
            if (Hint != null) Hint.Destroy();
        }
        else Eye.Pan(movement.Y);
    }

    public void OnDragEnded(PointerEvent pointer)
    {
        held = false;
        left = 0;
        if (working) Work!.End();
        else Eye.Rest();
        working = false;
    }

    void Turn(float by)
    {
        if (Most is { } most && MathF.IEEERemainder(Girl.LocalAngles.Y, 360) is var angle && angle * by > 0) by *= Math.Max(1 - MathF.Abs(angle) / most, 0);
        Girl.LocalAngles += new Vector3(0, by, 0);
    }

    protected override void OnUpdate()
    {
        // A finger that has come to rest leaves nothing over.
        speed *= held ? 0.5f : 0.88f;
        if (!held && MathF.Abs(speed) > 0.05f) Turn(speed);
        if (Most == null || held || left >= Patience) return;
        left += Clock.Delta;
        if (left >= Patience) TurnTo(0, TurnsBack);
    }
}

/// <summary>Something that a finger does to her instead of turning her.</summary>
public interface IFingerWork
{
    /// <summary>Whether a finger that touches the window there is for it.</summary>
    bool Begin(Vector2 place);
    void Go(Vector2 place);
    void End();
}

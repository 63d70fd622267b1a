namespace Quorvel;

/// <summary>Repeats a small movement for as long as it is switched on.</summary>
public abstract class LoopingTween : Component
{
    Routine? cycle;

    /// <summary>Repeats the movement without end.</summary>
    public abstract IEnumerator Play();

    /// <summary>A movement that has begun goes on to its end.</summary>
    public void Stop() => cycle?.Stop();

    protected override void OnEnabled()
    {
        Stop();
        cycle = StartRoutine(Play());
    }

    protected override void OnDisabled() => Stop();
}

/// <summary>To the end and, if it may, back again; otherwise it jumps back.</summary>
public sealed class TweenPosition : LoopingTween
{
    public Vector3 from, end;
    public float move_time = 0.5f;
    public bool m_bEnableBack = true;
    public Ease type;

    /// <summary>Takes effect from the next round on.</summary>
    public void Init(Vector3 fromPos, Vector3 endPos, float time)
    {
        from = fromPos;
        end = endPos;
        move_time = time;
    }

    public override IEnumerator Play()
    {
        Tweens.Cancel(Object);
        while (true)
        {
            Object.LocalPosition = from;
            Object.MoveTo(end, move_time).With(type);
            yield return Wait.Seconds(move_time);
            if (m_bEnableBack) Object.MoveTo(from, move_time).With(type);
            yield return Wait.Seconds(move_time);
        }
    }
}

/// <summary>Grows, stays as long as it grew, and starts again.</summary>
public sealed class TweenScale : LoopingTween
{
    public Vector3 StartScale = Vector3.One, EndScale = Vector3.One;
    public float m_time = 0.5f, m_delaytime;

    public override IEnumerator Play()
    {
        Tweens.Cancel(Object);
        Object.LocalScale = StartScale;
        if (m_delaytime > 0) yield return Wait.Seconds(m_delaytime);
        while (true)
        {
            Object.LocalScale = StartScale;
            VXAction.ScaleTo(Object, EndScale, m_time);
            yield return Wait.Seconds(2 * m_time);
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Tweens.Cancel(Object);
        Object.LocalScale = StartScale;
    }
}

/// <summary>Changes the colour of an image or a mesh, stays as long as that took, and starts again.</summary>
public sealed class TweenAlpha : LoopingTween
{
    public Color m_StartColor = Color.White, m_EndAlpha = Color.Clear;
    public float m_time = 0.5f, m_delaytime;

    public override IEnumerator Play()
    {
        Tweens.Cancel(Object);
        if (m_delaytime > 0) yield return Wait.Seconds(m_delaytime);
        while (true)
        {
            if (Get<Graphic>() is { } image) image.Color = m_StartColor;
            VXTool.SetColor(Object, m_StartColor);
            VXAction.Color(Object, m_EndAlpha, m_time);
            yield return Wait.Seconds(2 * m_time);
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Tweens.Cancel(Object);
    }
}

/// <summary>Spins about its own axes; with all three of them set, only about z.</summary>
public sealed class VXRotate : Component
{
    /// <summary>Degrees a second.</summary>
    public float speed = 2;
    public bool m_Rotate_X, m_Rotate_Y, m_Rotate_Z;

    protected override void OnUpdate()
    {
        var all = m_Rotate_X && m_Rotate_Y && m_Rotate_Z;
        if (m_Rotate_X && !all) Spin(Vector3.UnitX);
        if (m_Rotate_Y && !all) Spin(Vector3.UnitY);
        if (m_Rotate_Z) Spin(Vector3.UnitZ);
    }

    void Spin(Vector3 axis) => Object.LocalRotation *= Turn.About(axis, speed * Clock.Delta);
}

/// <summary>A ring that empties, turns round and fills again.</summary>
public sealed class CircularProgressBar : Component
{
    public Image progressBarFront = null!;
    public int fillDirection = 1;

    /// <summary>Seconds from one step to the next.</summary>
    public float resolution = 0.01f;
    public float speed = 1.2f;

    protected override void OnStart() => StartProgressUpdate();

    public void StartProgressUpdate() => StartRoutine(FillCoro());

    public IEnumerator FillCoro()
    {
        while (true)
        {
            var amount = progressBarFront.Amount;
            if (fillDirection > 0 && amount <= 0 || fillDirection < 0 && amount >= 1)
            {
                progressBarFront.Clockwise = !progressBarFront.Clockwise;
                fillDirection = -fillDirection;
            }
            // A frame may be longer than a step.
            else progressBarFront.Amount = Math.Clamp(amount - Math.Max(resolution, Clock.Delta) * speed * fillDirection, 0, 1);
            yield return Wait.Seconds(resolution);
        }
    }
}

/// <summary>For buttons that close what they stand on.</summary>
public sealed class DestroySelf : Component
{
    public void KillPopup() => Object.Destroy();
}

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

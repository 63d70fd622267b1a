/*
 * Repeats a scaling from StartScale to EndScale, optionally after a delay, until the routine is
 * stopped; disabling cancels the tween and restores StartScale.
 */
namespace Quorvel;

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
            // With 0.5 this waits one second: half for growing, half for holding the end scale.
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

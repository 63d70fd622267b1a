namespace Game;

/// <summary>A ring that grows and fades, again and again, also while the game stands still.</summary>
public sealed class GuideCircle : Component
{
    public Vector3 StartScale = Vector3.One, EndScale = new(1.5f);
    public float m_time = 0.8f, m_delaytime = 0.3f;

    /// <summary>How clearly its picture is seen at the beginning and at the end.</summary>
    public float StartAlpha = 1, EndAlpha;

    protected override void OnEnabled() => StartRoutine(Pulse());

    protected override void OnDisabled()
    {
        Tweens.Cancel(Object);
        Object.LocalScale = StartScale;
    }

    IEnumerator Pulse()
    {
        var picture = Get<Graphic>()!;
        while (true)
        {
            Object.LocalScale = StartScale;
            picture.Alpha = StartAlpha;
            Object.ScaleTo(EndScale, m_time).InRealTime();
            yield return Tweens.Value(Object, StartAlpha, EndAlpha, m_time, alpha => picture.Alpha = alpha).InRealTime();
            yield return Wait.RealSeconds(m_delaytime);
        }
    }
}

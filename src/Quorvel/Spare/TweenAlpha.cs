namespace Quorvel;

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

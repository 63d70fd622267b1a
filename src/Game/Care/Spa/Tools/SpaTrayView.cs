namespace Game;

/// <summary>The small tray that takes up what has been used.</summary>
public sealed class SpaTrayView : Component
{
    const string TemplatePath = "spa_plant/tray";

    /// <summary>Where the tray begins, stands and leaves to, from the lower right corner: there the large one was.</summary>
    Vector3 m_StartPos = new(-205, -130, 0), m_TartetPos = new(-205, 150, 0), m_EndPos = new(160, 150, 0);
    SceneObject[] m_IconPosTranses = [];

    [Template(TemplatePath)]
    static SceneObject Template()
    {
        SceneObject[] spots = [new SceneObject("Spot").At(-42, 18), new SceneObject("Spot").At(42, 18)];
        return new SceneObject("SpaTray").With<Rectangle>().Add(Kit.Picture("Spa/saucer")).Add(spots).With<SpaTrayView>(tray => tray.m_IconPosTranses = spots);
    }

    /// <summary>Brings a small tray in place of the large one. It is still below the screen.</summary>
    public static SpaTrayView Bring(SpaPlantControl large) => VimoLoad.Instantiate<SpaTrayView>(TemplatePath, large.Object.Parent, VimoLoad.TransStayOption.Local)!;

    public IEnumerator Show()
    {
        Object.LocalPosition = m_StartPos;
        return MoveTo(m_TartetPos);
    }

    public IEnumerator Hide() => MoveTo(m_EndPos);

    IEnumerator MoveTo(Vector3 place)
    {
        Tweens.Cancel(Object);
        yield return Object.MoveTo(place, Vector3.Distance(place, Object.LocalPosition) * 0.5f / Canvas.UsualHeight).With(Ease.OutQuad);
    }

    public SceneObject? GetIconPosTrans(int index) => (uint)index < m_IconPosTranses.Length ? m_IconPosTranses[index] : null;
}

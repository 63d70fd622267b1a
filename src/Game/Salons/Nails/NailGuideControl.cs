namespace Game;

/// <summary>Shows where on her hand a thing belongs: circles on nails, rings' places and the wrist.</summary>
public sealed class NailGuideControl : Component
{
    readonly List<VXGuideCircle> m_ShapeGuide = [], m_RingGuide = [], m_AccessoryGuide = [];
    NailColliderControl m_ColliderControl = null!;

    public static SceneObject Build() => new SceneObject("NailGuides").With<Rectangle>(part => part.Fill()).With<NailGuideControl>();

    public void InitGuide(NailColliderControl colliderControl) => m_ColliderControl = colliderControl;

    (List<VXGuideCircle> Circles, NailCategory Places) Of(NailCategory category) => category switch
    {
        NailCategory.Ring => (m_RingGuide, NailCategory.Ring),
        NailCategory.Bracelets => (m_AccessoryGuide, NailCategory.Bracelets),
        _ => (m_ShapeGuide, NailCategory.Shape),
    };

    public void ShowGuide(NailCategory category, bool arrows = false)
    {
        var (circles, places) = Of(category);
        var targets = m_ColliderControl.GetColliderList(places);
        while (circles.Count < targets.Count) circles.Add(CreateGuide());
        for (var i = 0; i < circles.Count; i++)
        {
            // The eye may have moved since the last time.
            circles[i].SetTipPosition(VXTool.GetSceneToUIWorldPos(targets[i].Object.Position), GuideArrowType.Up);
            circles[i].SetArrowEnable(arrows);
            circles[i].ShowTip(0);
        }
    }

    [Template("nail_guide")]
    static SceneObject Template() => VXGuideCircle.Build();

    VXGuideCircle CreateGuide() => VimoLoad.Instantiate<VXGuideCircle>("nail_guide", Object, VimoLoad.TransStayOption.Local)!;

    public void HideGuide(NailCategory category)
    {
        foreach (var circle in Of(category).Circles) circle.HideTip();
    }

    public void Stop()
    {
        foreach (var category in (ReadOnlySpan<NailCategory>)[NailCategory.Shape, NailCategory.Ring, NailCategory.Bracelets]) HideGuide(category);
    }
}

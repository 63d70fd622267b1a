/*
 * Marks the places held by NailColliderControl with circles drawn in UI space, and lets a finger
 * slide towards one of them. InitGuide has to run first, since both showing and stopping use what
 * it stores. ShowGuide adds circles until there is one for each place, then moves and shows them;
 * hiding keeps them for the next call.
 */
namespace Game;

/// <summary>Shows where on her hand a thing belongs: circles on nails, rings' places and the wrist, and a finger that slides there.</summary>
public sealed class NailGuideControl : Component
{
    /// <summary>
    /// Pattern, rhinestone, polish and sticker guides share the first list, so hiding one of these
    /// categories hides the circles of them all.
    /// </summary>
    readonly List<VXGuideCircle> m_ShapeGuide = [], m_RingGuide = [], m_AccessoryGuide = [];
    NailColliderControl m_ColliderControl = null!;
    VXGuideManager m_GuideManager = null!;

    public static SceneObject Build() => new SceneObject("NailGuides").With<Rectangle>(part => part.Fill()).With<NailGuideControl>();

    public void InitGuide(NailColliderControl colliderControl)
    {
        m_ColliderControl = colliderControl;
        m_GuideManager = VXGuideManager.Create(Object);
    }

    (List<VXGuideCircle> Circles, NailCategory Places) Of(NailCategory category) => category switch
    {
        NailCategory.Ring => (m_RingGuide, NailCategory.Ring),
        NailCategory.Bracelets => (m_AccessoryGuide, NailCategory.Bracelets),
        _ => (m_ShapeGuide, NailCategory.Shape),
    };

    public void ShowGuide(NailCategory category, bool arrows = false)
    {
        var (circles, places) = Of(category);
        // Polish and stickers have no places of their own; Of turns them into Shape, as their own
        // list would be empty.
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

    /// <summary>A finger slides from a thing on the shelf to where the thing belongs.</summary>
    public void ShowCategoryGuide(NailCategory category, Vector3 startPoint)
    {
        var places = m_ColliderControl.GetColliderList(Of(category).Places);
        // Halving rounds down: of five nails it picks entry 2, the third, and of a single wrist
        // entry 0.
        if (places.Count > 0) m_GuideManager.ShowFinger(startPoint, VXTool.GetSceneToUIWorldPos(places[places.Count / 2].Object.Position), loop: false);
    }

    public void Stop()
    {
        m_GuideManager.Stop();
        // These three reach all the circles, because Of sends every other category to the Shape
        // list.
        foreach (var category in (ReadOnlySpan<NailCategory>)[NailCategory.Shape, NailCategory.Ring, NailCategory.Bracelets]) HideGuide(category);
    }
}

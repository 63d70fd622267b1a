using Quorvel;

namespace Game;

/// Plain cards for what comes after a show.
static class ResultPopups
{
    [Template("Popup/SaveVideoPopup")]
    static SceneObject SaveVideo() => Card<CommonGenericPopup>("SaveVideo", "");

    [Template("Popup/FinalScorePopup")]
    static SceneObject FinalScore() => Card<FinalScorePopup>("FinalScore", "txt_score_title");

    [Template("Popup/SharePopup")]
    static SceneObject Share() => Card<CommonGenericPopup>("SharePopup", "");

    static SceneObject Card<T>(string key, string title) where T : VimoGenericPopupBase, new() => Kit.Popup<T>(key, title).Holding(Kit.GoButton("txt_next", VimoUIButtonID.Popup_Close).At(0, -120));
}

sealed class FinalScorePopup : CommonGenericPopup
{
    [Inject] ContestData contestData { get; set; } = null!;

    protected override void Init()
    {
        base.Init();
        m_ScaleParent.Add(Kit.Label((contestData.m_JudegesFinalValue?.m_AverageScore ?? 0).ToString("0.00"), Hue.Violet, 76, 260, 90));
    }
}

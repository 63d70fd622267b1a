using Quorvel;

namespace Game;

/// What she trains for: the name of the next show, in every room that leads there. Nothing before her first one.
public sealed class ContestEventTipsControl : GameView
{
    SceneObject mainPanel = null!;
    Text eventText = null!;

    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;

    [Template("EventTips")]
    static SceneObject Template()
    {
        var text = Kit.Words("", 26, 330, 40, words => words.Color = Color.White);
        var panel = Kit.Picture("UI/panel_dark", 400, 48, 16).Add(Kit.Icon("UI/trophy_gold", 56).At(-186, 2), text.At(12, 0));
        return Canvas.Build("EventTips", 11, Kit.Corner(0, 0, panel.At(250, 44))).With<ContestEventTipsControl>(tips =>
        {
            tips.mainPanel = panel;
            tips.eventText = text.Get<Text>()!;
        });
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        Hide();
        UpdateLabel(recordStateModel.ShowCompleteTimes);
    }

    public void Hide() => mainPanel.Active = false;
    public void Show() => mainPanel.Active = recordStateModel.ShowCompleteTimes > 0;

    /// The first five shows have their names, later ones draw lots.
    public void UpdateLabel(int shows)
    {
        if (shows <= 0) return;
        var name = shows <= 5 ? $"txt_showevent_{shows}" : $"txt_showevent_random_{Chance.Range(1, 8)}";
        eventText.Content = GameLocalization.Get("txt_next_event") + GameLocalization.Get(name);
    }
}

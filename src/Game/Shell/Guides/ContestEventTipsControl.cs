namespace Game;

/// <summary>What she trains for: the name of the next show, in every room that leads there. Nothing before her first one. It goes again,
/// since rooms need their corners.</summary>
public sealed class ContestEventTipsControl : GameView
{
    const float Told = 6, Going = 0.4f, Outside = -200;

    /// <summary>Above what rooms have in their corner, and beside her feet.</summary>
    static readonly Vector3 place = new(152, 236, 0);

    SceneObject mainPanel = null!;
    Routine? telling;
    Text eventText = null!;

    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;

    [Template("EventTips")]
    static SceneObject Template() => Canvas.Build("EventTips", 11).With<ContestEventTipsControl>(tips => tips.Object.Add(Kit.Corner(0, 0, OffHerFace.Round(
        Kit.Picture("UI/panel_dark", 260, 78, 16).At(place.X, place.Y).Is(out tips.mainPanel).Add(
            Kit.Icon("UI/trophy_gold", 62).At(-108, 2),
            Kit.Lines("", 25, 184, 68, words => words.Color = Color.White).At(26, 0).Is(out tips.eventText))))));

    protected override void OnRegister()
    {
        base.OnRegister();
        Hide();
        UpdateLabel(recordStateModel.ShowCompleteTimes);
    }

    public void Hide()
    {
        telling?.Stop();
        Tweens.Cancel(mainPanel);
        mainPanel.Active = false;
    }

    public void Show(Vector2 aside = default)
    {
        Hide();
        if (recordStateModel.ShowCompleteTimes <= 0) return;
        // Her first show may have been on her other computer.
        if (eventText.Content == "") UpdateLabel(recordStateModel.ShowCompleteTimes);
        mainPanel.Active = true;
        mainPanel.LocalPosition = place + new Vector3(aside, 0);
        telling = StartRoutine(Tell());
    }

    IEnumerator Tell()
    {
        // Nobody reads behind a curtain.
        yield return Wait.Until(() => !VimoSceneSwitchControl.UnderWay);
        yield return Wait.Seconds(Told);
        yield return mainPanel.MoveX(Outside, Going).With(Ease.InBack);
        mainPanel.Active = false;
    }

    /// <summary>Shows the name of the next show. The first five have names of their own, later ones draw lots.</summary>
    public void UpdateLabel(int shows)
    {
        if (shows <= 0) return;
        var name = shows <= 5 ? $"txt_showevent_{shows}" : $"txt_showevent_random_{Chance.Range(1, 8)}";
        eventText.Content = GameLocalization.Get("txt_next_event").Trim() + "\n" + GameLocalization.Get(name);
    }
}

namespace Game;

/// <summary>What a judge says while her table is seen: what comes next. Her words go when their button is tapped, or when she has counted down to
/// the marks.</summary>
public sealed class GameTalkControl : GameView
{
    const string Ok = "Talk_ok";
    const float Moves = 0.5f, ReadsFirst = 3;

    [Inject] GameTalkDialogCloseSignal talkDialogCloseSignal { get; set; } = null!;
    [Inject] VimoUIButtonClickSignal uiButtonClickSignal { get; set; } = null!;

    SceneObject m_TalkParent = null!, m_BtnOkObj = null!, m_BtnCoolObj = null!;
    Text m_Talk_01 = null!, m_Talk_02 = null!;
    DanceDialogType m_CurDialogType;
    bool dialogIsShow, leaving;
    Action? silent;

    public bool DialogIsShow => dialogIsShow;

    public static SceneObject Build()
    {
        // Above all heads, also in a high window, growing out of its tail beside hers; the rest lies on the table's front.
        var bubble = new SceneObject("Said", Kit.Bubble("", 456, 210, size: 37).At(208, 115)).With<Rectangle>(said => said.PinTo(0.5f, 0.5f)).At(30, 140);
        var count = Kit.Label("", Hue.Pink, 150, 260, 190).At(0, -47);
        // Each number comes three times as large. It grows upwards only, for the window ends below it.
        count.Rectangle!.Pivot = new(0.5f, 0.2f);
        SceneObject Button(string words) => Kit.GoButton(words, Ok, sign: "check").At(0, -6).Calls();
        SceneObject ok = Button("txt_ok"), cool = Button("txt_cool");
        var answers = new SceneObject("Answers", count, ok, cool).With<Rectangle>(part => part.PinTo(0.5f, 0)).At(0, 86);
        var talk = new SceneObject("Talk", bubble, answers).With<Rectangle>(part => part.Fill());
        foreach (var part in talk.Children) part.LocalScale = Vector3.Zero;
        return talk.With<GameTalkControl>(control =>
        {
            control.m_TalkParent = talk;
            control.m_Talk_01 = bubble.GetBelow<Text>()!;
            control.m_Talk_02 = count.Get<Text>()!;
            control.m_BtnOkObj = ok;
            control.m_BtnCoolObj = cool;
        });
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        uiButtonClickSignal.AddListener(OnButtonClick);
    }

    void OnButtonClick(VimoUINormalButton button)
    {
        if (button.ButtonKey == Ok) HideTalk();
    }

    // ------------------------------------------------------------------ coming

    /// <summary>Has the judge speak. What she says `first` has the bubble to itself for a moment; `silent` is called when her words have
    /// gone.</summary>
    public void ShowTalk(string text, DanceDialogType dialogType, string first = "", Action? silent = null)
    {
        this.silent = silent;
        m_CurDialogType = dialogType;
        m_Talk_01.Content = first != "" ? first : text;
        m_Talk_02.Content = "";
        m_BtnOkObj.Active = dialogType == DanceDialogType.DanceDialogDanceVideo;
        m_BtnCoolObj.Active = dialogType == DanceDialogType.DanceDialogCommercialBreak;
        m_Talk_02.Object.Active = dialogType == DanceDialogType.DanceDialogDanceResult;
        StartRoutine(Show(text));
    }

    IEnumerator Show(string text)
    {
        dialogIsShow = true;
        leaving = false;
        using (TouchLock.Hold(this))
        {
            // The camera comes to her first.
            yield return Wait.Seconds(Moves);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
            if (m_Talk_01.Content != text)
            {
                var bubble = m_TalkParent.Children[0];
                yield return bubble.ScaleTo(1, Moves).With(Ease.OutCubic);
                yield return GoesOn.After(ReadsFirst);
                m_Talk_01.Content = text;
                bubble.LocalScale = new(0.85f);
            }
        }
        // Her button can be tapped while it still grows.
        foreach (var part in m_TalkParent.Children) part.ScaleTo(1, Moves).With(Ease.OutCubic);
        yield return Wait.Seconds(Moves);
        if (m_CurDialogType == DanceDialogType.DanceDialogDanceResult) StartRoutine(CountDown());
    }

    IEnumerator CountDown()
    {
        foreach (var number in (string[])["3", "2", "1"])
        {
            m_Talk_02.Content = number;
            m_Talk_02.Object.LocalScale = new(3);
            m_Talk_02.Object.ScaleTo(1, 0.5f).With(Ease.OutBack);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_20);
            var second = GoesOn.After(1);
            yield return second;
            if (second.Tapped) break;
        }
        HideTalk();
    }

    // ------------------------------------------------------------------ going

    /// <summary>Does nothing when no judge speaks, or she is going already.</summary>
    public void HideTalk()
    {
        if (!dialogIsShow || leaving) return;
        leaving = true;
        StartRoutine(Hide());
    }

    IEnumerator Hide()
    {
        using (TouchLock.Hold(this))
        {
            foreach (var part in m_TalkParent.Children) part.ScaleTo(0, Moves).With(Ease.InCubic);
            yield return Wait.Seconds(Moves);
            silent?.Invoke();
            yield return Wait.Seconds(0.6f);
            // A listener may have her speak again at once, so this comes before the signal.
            dialogIsShow = false;
            talkDialogCloseSignal.Dispatch(m_CurDialogType);
        }
    }
}

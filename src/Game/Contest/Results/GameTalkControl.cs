namespace Game;

/// A judge comes up from below and says what is next. She goes when her button is tapped, or when she has counted down to the marks.
public sealed class GameTalkControl : GameView
{
    const string Ok = "Talk_ok";
    const float Hidden = -200, Moves = 0.5f;

    [Inject] GameTalkDialogCloseSignal talkDialogCloseSignal { get; set; } = null!;
    [Inject] VimoUIButtonClickSignal uiButtonClickSignal { get; set; } = null!;

    SceneObject m_People = null!, m_TalkParent = null!, m_BtnOkObj = null!, m_BtnCoolObj = null!;
    Text m_Talk_01 = null!, m_Talk_02 = null!;
    DanceDialogType m_CurDialogType;
    bool dialogIsShow, leaving;

    /// How high the judge stands.
    public float PosY = 160;

    public bool DialogIsShow => dialogIsShow;

    public static SceneObject Build()
    {
        var people = JudgePicture.Build(Judge.Warm, 680, 450).At(-330, Hidden);
        // She sits at the judges' table, as on the other side of the hall.
        people.Add(Kit.Picture("UI/panel_dark", 500, 170, 16).At(0, -182).Add(Kit.Icon("UI/star", 52).At(0, 42)));
        people.Active = false;
        var bubble = Kit.Bubble("", 640, 190, size: 37).At(170, 270);
        var count = Kit.Label("", Hue.Pink, 150, 260, 190).At(170, 84);
        SceneObject Button(string words) => Kit.GoButton(words, Ok, sign: "check").At(170, 150).Calls();
        SceneObject ok = Button("txt_ok"), cool = Button("txt_cool");
        var talk = new SceneObject("Talk", bubble, count, ok, cool) { LocalScale = Vector3.Zero };
        return Kit.Corner(0.5f, 0, people, talk).With<GameTalkControl>(control =>
        {
            control.m_People = people;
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

    public void ShowTalk(string text, DanceDialogType dialogType)
    {
        m_CurDialogType = dialogType;
        m_Talk_01.Content = text;
        m_Talk_02.Content = "";
        m_BtnOkObj.Active = dialogType == DanceDialogType.DanceDialogDanceVideo;
        m_BtnCoolObj.Active = dialogType == DanceDialogType.DanceDialogCommercialBreak;
        m_Talk_02.Object.Active = dialogType == DanceDialogType.DanceDialogDanceResult;
        StartRoutine(Show());
    }

    IEnumerator Show()
    {
        dialogIsShow = true;
        leaving = false;
        using (TouchLock.Hold(this))
        {
            m_People.Active = true;
            m_People.Get<JudgePicture>()!.Feel(m_CurDialogType == DanceDialogType.DanceDialogDanceResult ? Mood.Waiting : Mood.Mark);
            m_People.MoveY(PosY, Moves).With(Ease.OutCubic);
            yield return Wait.Seconds(Moves);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
            m_TalkParent.ScaleTo(1, Moves).With(Ease.OutBack);
            yield return Wait.Seconds(Moves);
            if (m_CurDialogType == DanceDialogType.DanceDialogDanceResult) StartRoutine(CountDown());
        }
    }

    IEnumerator CountDown()
    {
        foreach (var number in (string[])["3", "2", "1"])
        {
            m_Talk_02.Content = number;
            m_Talk_02.Object.LocalScale = new(3);
            m_Talk_02.Object.ScaleTo(1, 0.5f).With(Ease.OutBack);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_20);
            yield return Wait.Seconds(1);
        }
        HideTalk();
    }

    // ------------------------------------------------------------------ going

    /// Once is enough, and only when somebody is there.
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
            m_TalkParent.ScaleTo(0, Moves).With(Ease.InBack);
            yield return Wait.Seconds(Moves);
            m_People.MoveY(Hidden - 30, Moves).With(Ease.InCubic);
            yield return Wait.Seconds(0.6f);
            m_People.Active = false;
            talkDialogCloseSignal.Dispatch(m_CurDialogType);
        }
        dialogIsShow = false;
    }
}

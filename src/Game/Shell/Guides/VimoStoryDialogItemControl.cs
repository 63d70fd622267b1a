namespace Game;

/// <summary>Somebody who speaks: a head that slides in, and a bubble that grows out of it with each line.</summary>
public sealed class VimoStoryDialogItemControl : Component
{
    const float Seconds = 0.3f, Outside = 1000;

    public VimoStoryDialogDataModel Words { get; set; } = null!;

    SceneObject m_TextTransform = null!, m_Tip = null!, m_Button = null!, head = null!, back = null!, ring = null!, bubble = null!, plate = null!;
    Image m_HeadIcon = null!;
    Text m_text = null!, m_NameText = null!;
    bool open;
    float stood;

    public bool ClosedByButton { get; private set; }

    // ------------------------------------------------------------------ how they stand

    //                                                                                  the head      the bubble's tail        its size      letters
    [Template("StoryDialogLeft")]    static SceneObject Left()    => Build("left",      new(0, 0),    new(0, 0),      new(520, 150), 34);
    [Template("StoryDialogRight")]   static SceneObject Right()   => Build("right",     new(54, -68), new(-45, 17),   new(520, 150), 34);
    [Template("StoryDialogTop")]     static SceneObject Top()     => Build("left",      new(-260, 0), new(-140, 40),  new(520, 150), 34);
    [Template("StoryDialogBottom")]  static SceneObject Bottom()  => Build("left",      new(-260, 140), new(-140, 190), new(520, 150), 34);
    [Template("StoryDialogDJLeft")]  static SceneObject DJLeft()  => Build("left",      new(0, 0),    new(188, -49),  new(540, 140), 39);
    [Template("StoryDialogDJRight")] static SceneObject DJRight() => Build("right",     new(0, 0),    new(-179, -74), new(540, 140), 39);

    /// <summary>Above the head of somebody who stands there herself. Beside it there is room for a hand that points, which would else lie on
    /// the words.</summary>
    [Template("StoryDialogAbove")]   static SceneObject Above()   => Build("left",      new(0, 0),    new(0, 0),      new(300, 112), 30, tip: 80);

    static SceneObject Build(string tail, Vector2 head, Vector2 mouth, Vector2 size, float letters, float tip = 0) => new SceneObject("Speaker").With<VimoStoryDialogItemControl>(speaker =>
    {
        var side = tail == "left" ? 1 : -1;
        speaker.bubble = Kit.Bubble("", size.X, size.Y, tail, letters).At(side * (size.X / 2 - 8), size.Y / 2 + 25).Is(out speaker.m_text);
        speaker.bubble.Get<Image>()!.Touchable = true;
        speaker.bubble.Add(
            Kit.Picture("UI/panel_dark", 170, 44, 16).Add(Kit.Words("", 26, 150, 36, name => name.Color = Color.White).Is(out speaker.m_NameText))
                .At(-side * (size.X / 2 - 110), size.Y / 2 + 18).Is(out speaker.plate),
            Kit.GoButton("txt_go", "StoryButton", ButtonSize.Small, sign: "play").Calls(hops: false).At(side * (size.X / 2 - 140), -size.Y / 2 - 26).WhenClicked(speaker.OnButtonClick).Is(out speaker.m_Button),
            GuideHand.Build("Tip").At(tip, 12 - size.Y / 2).Is(out speaker.m_Tip));
        speaker.m_Tip.LocalScale = new(0.75f);
        // The tip points there already.
        speaker.m_Button.Get<Calling>()!.Points = false;
        // A thick finger that comes down beside it would else say no.
        speaker.m_Button.Add(new SceneObject("Beside").With<Image>(beside =>
        {
            beside.Alpha = 0;
            beside.Rectangle.Size = speaker.m_Button.Rectangle!.Size + new Vector2(2 * HitTest.Thick);
        }));
        speaker.bubble.Add<PointerTrigger>().On(PointerCall.Clicked, _ => speaker.Touch());

        speaker.Object.Add(
            new SceneObject("Head",
                Kit.Picture("UI/avatar_back_pink", 200, 200).Is(out speaker.back),
                Kit.Picture(VimoStoryDialogDB.Mentor).Is(out speaker.m_HeadIcon),
                Kit.Picture("UI/avatar_pink", 216, 216).Is(out speaker.ring)).At(head.X, head.Y).Is(out speaker.head),
            new SceneObject("Mouth", new SceneObject("Text", speaker.bubble).Is(out speaker.m_TextTransform)).At(mouth.X, mouth.Y));
    });

    // ------------------------------------------------------------------ speaking

    public IEnumerator Init()
    {
        head.Active = Words.headIconPath != "";
        if (head.Active) ShowHead();
        plate.Active = Words.name != "";
        m_NameText.Content = GameLocalization.Get(Words.name);
        m_Button.Active = Words.buttonEnable;
        bubble.Get<Image>()!.Touchable = Words.canClickDialogClose;
        m_Tip.Active = false;
        if (Words.buttonEnable) m_Tip.LocalPosition = m_Button.LocalPosition + new Vector3(50, -6, 0);
        m_TextTransform.LocalPosition = Words.TextRootPosition;
        m_TextTransform.LocalScale = Vector3.Zero;
        yield return InAnimation();
    }

    /// <summary>Shows the speaker's head. She herself looks as she does today. Photographs and portraits are round, the others are cut out.</summary>
    void ShowHead()
    {
        var photograph = Words.headIconPath == VimoRoot.GetInstance<GameGlobalData>().GetRoleName() && CharacterAvatar.SetAvatarImage(m_HeadIcon, 174);
        if (!photograph) m_HeadIcon.Sprite = Resources.Load<Sprite>(Words.headIconPath);
        back.Active = photograph;
        ring.Active = m_HeadIcon.Sprite is { } sprite && sprite.Size.X == sprite.Size.Y;
        if (!photograph) Kit.FitInto(m_HeadIcon, ring.Active ? 196 : 250);
    }

    float OutsideX => Words.itemRootPosition.X + (Words.itemRootPosition.X >= 0 ? Outside : -Outside);

    IEnumerator InAnimation()
    {
        Object.LocalPosition = Words.itemRootPosition with { X = OutsideX };
        yield return Object.MoveX(Words.itemRootPosition.X, Seconds).With(Ease.OutSine);
    }

    public IEnumerator OutAnimation()
    {
        yield return Object.MoveX(OutsideX, Seconds).With(Ease.InSine);
    }

    /// <summary>Says one line, and ends when a tap or time has closed it.</summary>
    public IEnumerator ControlShow(int line)
    {
        if (Destroyed || line >= Words.contentTexts.Length || GameLocalization.Get(Words.contentTexts[line]) is not { Length: > 0 } text) yield break;
        m_text.Content = text;
        VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
        yield return m_TextTransform.ScaleTo(1, Seconds).With(Ease.OutBack);
        // Who was quicker has answered already.
        open = !ClosedByButton;
        for (stood = 0; open && !Destroyed; stood += Clock.Delta)
        {
            if (Words.autoClose && stood >= Words.autoCloseTime) Close();
            // Where something else can be done meanwhile, the key is for that.
            if (Words.hasMask && !Words.buttonEnable && stood >= Words.firmTime && Input.Answers(Key.Enter)) OnMaskClick();
            m_Tip.Active = Words.tipEnable && stood >= Words.tipDelayTime;
            yield return null;
        }
        m_Tip.Active = false;
        yield return m_TextTransform.ScaleTo(0, Seconds);
        // Only the last line's answer counts.
        if (line + 1 < Words.contentTexts.Length) ClosedByButton = false;
    }

    // ------------------------------------------------------------------ going on

    /// <summary>Also while the bubble still comes, or goes already.</summary>
    public void OnButtonClick() => Close(true);

    public void OnMaskClick()
    {
        if (Words.canClickMaskClose) Touch();
    }

    /// <summary>The finger is answered at once; the bubble takes a moment to go.</summary>
    void Touch()
    {
        if (stood < Words.firmTime) return;
        if (open) VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
        Close();
    }

    public void Close(bool byButton = false)
    {
        open = false;
        ClosedByButton |= byButton;
    }
}

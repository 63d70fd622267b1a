namespace Game;

/// <summary>Her medal: it comes large, flies into a tray at the side, and waits there to be hung round her neck by hand.</summary>
public sealed class PrizePanelControl : GameView
{
    const float Outside = -280, Inside = 30, InTray = 0.3f, Slides = 0.3f;

    /// <summary>The medal's picture is this much larger than it was drawn.</summary>
    const float Large = 2.5f;

    SceneObject mainPanel = null!, medalPanel = null!, slot = null!, centerPoint = null!, moveParent = null!, handTarget = null!, words = null!;
    Image mask = null!, medalImage = null!;
    ShowDragMedalUIView medalDrag = null!;
    bool m_NeedGuide;
    Routine? handAnimCorou;

    /// <summary>Where the medal belongs, on the screen: it follows her.</summary>
    public Func<Vector3>? Neck;

    public static SceneObject Build() => new SceneObject("Prize").With<Rectangle>(part => part.Fill()).With<PrizePanelControl>(panel =>
    {
        var medal = new SceneObject("Medal", Kit.Picture("ico_champion_1").Is(out panel.medalImage)).With<Rectangle>(part => part.Size = new(420, 520))
            .With<Image>(touch => (touch.Alpha, touch.Reach) = (0, 180)).With<ShowDragMedalUIView>().Is(out panel.medalDrag);
        var tray = new SceneObject("Tray", Kit.Panel(Hue.Gold, 220, 260).At(44, 0), new SceneObject("Slot").At(64, 0).Is(out panel.slot)).Is(out panel.medalPanel);
        panel.Object.Add(new SceneObject("MedalPanel",
            new SceneObject("Mask").With<Rectangle>(part => part.Fill()).With<Image>(image =>
            {
                image.Sprite = Resources.Load<Sprite>("UI/white");
                image.Color = Color.Hex("#1B0B3F").WithAlpha(0.4f);
                image.Touchable = false;
            }).Is(out panel.mask),
            Kit.Corner(0, 0.5f, tray),
            Kit.Corner(0.5f, 1, Kit.Ribbon("txt_podium_medal", Hue.Violet, wide: true).At(0, -70).Is(out panel.words)),
            Kit.Picture("UI/tap_ring", 150, 150, margin: -12, more: ring => ring.Touchable = true).With<PointerTrigger>(ring => ring.On(PointerCall.Clicked, _ => panel.HangByItself()))
                .With<Calling>(ring => ring.Hops = ring.Points = false).Is(out panel.centerPoint),
            new SceneObject("Carrier").Is(out panel.moveParent),
            OffHerFace.Round(medal),
            GuideHand.Build("Hand", taps: false).Is(out panel.handTarget)).With<Rectangle>(part => part.Fill()).Is(out panel.mainPanel));
        panel.medalDrag.targetPoint = panel.centerPoint;
        panel.centerPoint.Name = "Neck";
        panel.centerPoint.Active = panel.handTarget.Active = false;
    });

    protected override void OnStart()
    {
        mainPanel.Active = false;
        medalDrag.OnPressCallBack = OnPress;
        medalDrag.OnTapped = HangByItself;
    }

    SceneObject Medal => medalDrag.Object;

    bool CanBeTouched
    {
        get => Medal.Get<Image>()!.Touchable;
        set => Medal.Get<Image>()!.Touchable = value;
    }

    /// <summary>The medal waits for her to hang it.</summary>
    public bool Waits => centerPoint.ActiveInScene && CanBeTouched;

    /// <summary>Brings the medal for her place. `Ondrag` is called once it hangs round her neck.</summary>
    public void ShowMedal(int rankNum, Action Ondrag)
    {
        mainPanel.Active = true;
        VimoAudio.PlaySound(VimoAudioID.Button_Click_15);
        VimoAudio.PlaySound("sound_effect/medal_comes");
        medalImage.Sprite = Resources.Load<Sprite>($"ico_champion_{rankNum}");
        medalImage.TakeNativeSize();
        medalImage.Object.LocalScale = new(Large);
        medalPanel.SetLocal_X(Outside);
        words.LocalScale = Vector3.Zero;
        m_NeedGuide = true;
        medalDrag.OnDrageToTarget = () =>
        {
            m_NeedGuide = false;
            StopGuide();
            // Before the film shows her from near: they would lie on her hair.
            words.ScaleTo(0, Slides / 2);
            medalPanel.MoveX(Outside, Slides);
            // Nothing bursts before her face.
            Joy.At(centerPoint, JoyStep.Touch);
            centerPoint.Active = false;
            Ondrag();
        };
        StartRoutine(Come());
    }

    IEnumerator Come()
    {
        CanBeTouched = false;
        Medal.LocalScale = new(5);
        // Below the winner's face, which would look out between its ribbons.
        Medal.LocalPosition = new(0, -85, 0);
        // So large it would hide her.
        medalImage.Alpha = 0;
        medalImage.FadeTo(1, 0.5f).With(Ease.InQuad);
        yield return Medal.ScaleTo(1, 0.6f).With(Ease.InOutQuad);
        Joy.At(Medal, JoyStep.NewLook);
        yield return GoesOn.After(1.2f);

        medalPanel.MoveX(Inside, Slides).With(Ease.OutBack);
        yield return Wait.Seconds(Slides);

        moveParent.Position = Medal.Position;
        Medal.SetParent(moveParent);
        moveParent.MoveToWorld(slot.Position, 0.8f).With(Ease.InOutCubic);
        Medal.ScaleTo(InTray, 0.8f);
        mask.FadeTo(0, 0.8f);
        words.LocalScale = Vector3.One;
        words.PopUp(0.4f);
        yield return Wait.Seconds(0.8f);

        centerPoint.Active = true;
        CanBeTouched = true;
        StartGuide();
    }

    protected override void OnLateUpdate()
    {
        if (!centerPoint.Active) return;
        // The tray moves with the window's edge.
        moveParent.Position = slot.Position;
        if (Neck == null) return;
        centerPoint.Position = Neck();
        centerPoint.LocalScale = new(1 + 0.07f * (float)Math.Sin(Clock.RealTime * 5));
    }

    // ------------------------------------------------------------------ the hand that shows how

    void OnPress(bool pressed)
    {
        StopGuide();
        if (!pressed && m_NeedGuide) StartGuide();
    }

    void StartGuide()
    {
        StopGuide();
        handAnimCorou = StartRoutine(Guide());
    }

    void StopGuide()
    {
        handAnimCorou?.Stop();
        handTarget.Active = false;
    }

    IEnumerator Guide()
    {
        yield return Wait.Seconds(2);
        while (true)
        {
            for (var sweep = 0; sweep < 3; sweep++)
            {
                handTarget.Position = slot.Position;
                yield return handTarget.Get<GuideHand>()!.Lead(() => centerPoint.Position, 0.8f, before: 0.3f, after: 0.2f);
                yield return Wait.Seconds(0.3f);
            }
            yield return Wait.Seconds(3);
        }
    }

    /// <summary>For whoever only taps it or its place, or can't drag: it flies to her by itself.</summary>
    public void HangByItself()
    {
        if (!m_NeedGuide || !CanBeTouched) return;
        CanBeTouched = false;
        StopGuide();
        Medal.FlyTo(centerPoint.Position, 0.5f, 1).Then(medalDrag.Arrive);
    }
}

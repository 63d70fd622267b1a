namespace Game;

/// <summary>Asks how hard the game shall be: one, two or three weights. The first choice is the largest button, and closing the popup means it, too.
/// This popup and the next one lie low, so that her face is seen above them.</summary>
public sealed class GymSelectGraderPopupView : VimoGenericPopupBase
{
    /// <summary>Where its middle is, so that the ribbon ends below her chin.</summary>
    public const float Low = -136;

    [Inject] GymData gymData { get; set; } = null!;

    [Template("GymSelectGradePopup")]
    static SceneObject Template() => Kit.Popup<GymSelectGraderPopupView>("GymSelectGradePopup", "txt_gym_choose", Hue.Sky, 880, 266, more: popup => popup.m_ScaleParent.At(0, Low)).Holding(
        Card(Hue.Green, 1, "txt_gym_easy", "EasyButton", 290, 164).At(-265, -31).Calls(),
        Card(Hue.Gold, 2, "txt_gym_medium", "MediumButton", 244, 142).At(24, -31),
        Card(Hue.Pink, 3, "txt_gym_hard", "HardButton", 244, 142).At(290, -31));

    static SceneObject Card(Hue hue, int weights, string text, string key, float width, float height)
    {
        var card = Kit.Button(hue, text, key, ButtonSize.Large, width);
        card.Rectangle!.Height = height;
        card.Children[0].At(0, 36 - height / 2);
        card.Children[0].Rectangle!.Size = new(width - 40, 60);
        card.Children[0].Get<Text>()!.Size = 40;
        return card.Add(Kit.Icon($"Gym/grade_{weights}", height).At(0, 24));
    }

    protected override void OnButtonClickWithButtonName(string key)
    {
        base.OnButtonClickWithButtonName(key);
        var grade = key switch { "EasyButton" => GYMGrade.Easy, "MediumButton" => GYMGrade.Normal, "HardButton" => GYMGrade.Hard, _ => GYMGrade.None };
        if (grade != GYMGrade.None) Choose(grade);
    }

    public override void CloseBtnClick()
    {
        if (!Leaving) Choose(GYMGrade.Easy);
    }

    void Choose(GYMGrade grade)
    {
        gymData.gymCrtGrade = grade;
        base.CloseBtnClick();
        gymData.gymSelectGrade.Dispatch();
    }
}

/// <summary>Explains the game without words to read: a circle, a ring, and a finger that comes down when the ring is gold.</summary>
public sealed class GymHowToPlayPopupView : VimoGenericPopupBase
{
    [Template("GymHowToPlayPopup")]
    static SceneObject Template() => Kit.Popup<GymHowToPlayPopupView>("GymHowToPlayPopup", "txt_gym_how", Hue.Sky, 660, 266, closes: false, popup =>
    {
        popup.m_PopupKey = "howtoplay";
        popup.m_ScaleParent.At(0, GymSelectGraderPopupView.Low);
    }).Holding(
        new SceneObject("Demo", new SceneObject("Smaller") { LocalScale = new(0.72f) }.With<Rectangle>().With<GymDemo>().Is(out GymDemo demo)).With<Rectangle>(part => part.Size = new(220, 190)).At(-160, -26),
        Kit.GoButton("txt_play", "GymDescCloseButton", sign: "play").At(140, -26).With<Calling>(way => way.Points = false).Is(out demo.Play));

    protected override void OnButtonClickWithButtonName(string key)
    {
        base.OnButtonClickWithButtonName(key);
        if (key == "GymDescCloseButton") CloseBtnClick();
    }
}

/// <summary>Shows again and again how a tap on the beat goes, and after three times where the game begins. Whoever taps the star herself gets her own
/// answer, and after three of them the game. The next star comes at once, for whoever taps when she has seen the hand tap.</summary>
public sealed class GymDemo : Component
{
    /// <summary>How fast its clip is, when the ring is about to close, for how long it waits then, and when it has closed.</summary>
    const float Speed = 0.75f, Open = 0.4f, Waits = 0.45f, Beat = 1;

    const float Before = 0.16f, Touching = 0.12f, Answer = 0.6f;
    const int Turns = 3;

    public SceneObject Play = null!;

    protected override void OnEnabled() => StartRoutine(Again());

    IEnumerator Again()
    {
        var answers = new SceneObject("Answers").With<Rectangle>();
        var hand = GuideHand.Build("Hand", taps: false);
        Object.Add(answers, hand);
        hand.At(8, -14);
        for (int shown = 0, tried = 0; tried < Turns;)
        {
            GymMark? own = null;
            GymCircle circle = null!;
            var thing = GymCircle.Build("Circle", "star", _ => own = DanceSceneButton.Judge(circle.RingScale).Mark);
            Object.Add(thing);
            thing.SiblingIndex = 0;
            circle = thing.Get<GymCircle>()!;
            var pressed = false;
            for (float time = 0; time < Beat + Waits && own == null; time += Clock.RealDelta * Speed)
            {
                circle.Show(Math.Max(time - Waits, Math.Min(time, Open)));
                if (shown == Turns && time > Open)
                {
                    shown = 0;
                    hand.Active = false;
                    PointingHand.PointAt(Play);
                    yield return Wait.Until(() => !GuideHand.AnyShown && Input.Touches.Count == 0);
                    hand.Active = true;
                }
                if (!pressed && time > Beat + Waits - Before * Speed)
                {
                    pressed = true;
                    StartRoutine(Tap(hand.Get<GuideHand>()!));
                }
                yield return null;
            }
            if (own == null) circle.Show(Beat);
            else VimoAudio.PlaySound(VimoAudioID.Button_Click_21);
            TapAnswer.ShowClickEffects(answers, circle, own ?? GymMark.Perfect);
            thing.Destroy();
            if (own == null) shown++;
            else tried++;
        }
        yield return Wait.RealSeconds(Answer);
        Object.GetAbove<GymHowToPlayPopupView>()!.CloseBtnClick();
    }

    static IEnumerator Tap(GuideHand hand)
    {
        yield return hand.Press();
        yield return Wait.RealSeconds(Touching);
        yield return hand.Lift();
    }
}

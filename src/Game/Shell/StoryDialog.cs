/*
 * Shows a speaker who slides in, says lines one after another in a bubble and slides out again.
 * ShowDialog builds the left or right template, runs Show as a coroutine to its end, destroys the
 * dialog and only then calls the follow-up action. Show and the input handlers share the open
 * flag: Show sets it when a line is ready and waits, and Close clears it after a tap, the back key
 * or a timeout.
 */
using Quorvel;

namespace Game;

/// What somebody says, line by line, and how the lines end.
public sealed class VimoStoryDialogDataModel
{
    public bool fromRight;
    public string headIconPath = "";
    /// <summary>
    /// Keys for GameLocalization, shown one at a time; each has to be closed before the next
    /// appears.
    /// </summary>
    public string[] contentTexts = [""];

    /// A button of its own; only it leads to what comes after the dialog.
    public bool buttonEnable;

    public bool autoClose;
    /// <summary>
    /// Seconds for each line, not for the whole dialog, counted once its bubble has grown. Without
    /// autoClose it has no effect.
    /// </summary>
    public float autoCloseTime = 8;
}

public static class VimoStoryDialogDB
{
    public static VimoStoryDialogDataModel GeneralLeft(string head, params string[] texts) => new() { headIconPath = head, contentTexts = texts };
    /// <summary>
    /// Unlike the left one, this goes on by itself: three lines take about 17.4 seconds untouched,
    /// 0.3 to slide in, three times 0.3 + 5 + 0.3, and 0.3 to slide out.
    /// </summary>
    public static VimoStoryDialogDataModel GeneralRight(string head, params string[] texts) => new() { headIconPath = head, contentTexts = texts, fromRight = true, autoClose = true, autoCloseTime = 5 };
}

/// Speeches in a story. They lie over everything but popups, and can be tapped while all else is locked.
public static class VimoStoryDialogManager
{
    /// Ends when the last line has gone, or with the scene. The action only follows the dialog's own button.
    public static IEnumerator ShowDialog(VimoStoryDialogDataModel model, Action? closed = null)
    {
        var dialog = VimoLoad.Instantiate<VimoStoryDialogItemControl>(model.fromRight ? "StoryDialogRight" : "StoryDialogLeft", stayOption: VimoLoad.TransStayOption.Local)!;
        yield return dialog.Show(model);
        // Each closed line overwrites this, so the way the last line was closed decides. It stays
        // false if there were no lines.
        var byButton = dialog.ClosedByButton;
        dialog.Object.Destroy();
        if (byButton) closed?.Invoke();
    }
}

public sealed class VimoStoryDialogItemControl : BackKeyView
{
    const float Seconds = 0.3f;

    public SceneObject m_Speaker = null!, m_Bubble = null!, m_Button = null!, m_Ring = null!;
    public Image m_HeadIcon = null!;
    public Text m_text = null!;

    /// <summary>
    /// True only while a line stands fully grown and waits; taps during the movements are ignored
    /// and can't skip a line unread.
    /// </summary>
    bool open;

    public bool ClosedByButton { get; private set; }

    [Template("StoryDialogLeft")]
    static SceneObject Left() => Build(-1);

    [Template("StoryDialogRight")]
    static SceneObject Right() => Build(1);

    /// <summary>
    /// The side is -1 for left and 1 for right. It mirrors the layout: on the left the speaker
    /// stands at -330 and the button at 130 in the bubble, away from the speaker.
    /// </summary>
    static SceneObject Build(int side)
    {
        var (head, ring) = (Kit.Picture("judge_02"), Kit.Picture("UI/avatar_pink", 216, 216));
        var button = Kit.GoButton("txt_go", "StoryButton", ButtonSize.Small, sign: "play");
        var bubble = Kit.Bubble("", 480, 150, side < 0 ? "left" : "right", 32);
        var words = bubble.GetBelow<Text>()!;
        bubble.Add(button.At(side * -130, -84));
        var speaker = new SceneObject("Speaker", head, ring).At(side * 330, 140);
        var ground = new SceneObject("Ground").With<Rectangle>(part => part.Fill()).With<Image>(image => image.Color = Color.Hex("#3A1A6B").WithAlpha(0.35f)).With<PointerTrigger>();
        var dialog = Canvas.Build("StoryDialog", 18, ground, Kit.Corner(0.5f, 0, speaker, bubble.At(side * -20, 250))).With<VimoStoryDialogItemControl>(control =>
        {
            control.m_Speaker = speaker;
            control.m_Bubble = bubble;
            control.m_Button = button;
            control.m_Ring = ring;
            control.m_HeadIcon = head.Get<Image>()!;
            control.m_text = words;
        });
        dialog.Get<Canvas>()!.AboveLock = true;
        var own = dialog.Get<VimoStoryDialogItemControl>()!;
        // The ground fills the screen, so a tap beside the button also goes on to the next line,
        // but doesn't count as the button.
        ground.Get<PointerTrigger>()!.On(PointerCall.Clicked, _ => own.Close(false));
        button.WhenClicked(() => own.Close(true));
        return dialog;
    }

    public override bool HandleBackButtonPress()
    {
        Close(false);
        return true;
    }

    void Close(bool byButton)
    {
        if (!open) return;
        (open, ClosedByButton) = (false, byButton);
    }

    public IEnumerator Show(VimoStoryDialogDataModel model)
    {
        // A square picture counts as a portrait and gets the ring, fitted to 196 inside its 216.
        // Any other, or none at all, goes without a ring and is fitted to 250.
        m_HeadIcon.Sprite = Resources.Load<Sprite>(model.headIconPath);
        // Portraits are round, the others are cut out.
        m_Ring.Active = m_HeadIcon.Sprite is { } sprite && sprite.Size.X == sprite.Size.Y;
        Kit.FitInto(m_HeadIcon, m_Ring.Active ? 196 : 250);
        m_Button.Active = model.buttonEnable;
        m_Bubble.LocalScale = Vector3.Zero;
        // The resting place is read before the speaker is moved away, as it is needed to slide
        // back in: from -1330 to -330 on the left.
        var (inside, outside) = (m_Speaker.LocalPosition.X, m_Speaker.LocalPosition.X + (model.fromRight ? 1000 : -1000));
        m_Speaker.SetLocal_X(outside);
        yield return m_Speaker.MoveX(inside, Seconds).With(Ease.OutSine);
        foreach (var line in model.contentTexts)
        {
            m_text.Content = GameLocalization.Get(line);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
            yield return m_Bubble.ScaleTo(1, Seconds).With(Ease.OutBack);
            open = true;
            for (var left = model.autoCloseTime; open; left -= Clock.Delta)
            {
                // Goes through Close like a tap, so a timeout also leaves ClosedByButton false.
                if (model.autoClose && left <= 0) Close(false);
                yield return null;
            }
            yield return m_Bubble.ScaleTo(0, Seconds);
        }
        yield return m_Speaker.MoveX(outside, Seconds).With(Ease.InSine);
    }
}

/*
 * Shows a line of the judge's as a dialog and reports through a signal once it is over.
 */
using Quorvel;

namespace Game;

/// The judge says what comes next.
public sealed class GameTalkControl : GameView
{
    [Inject] GameTalkDialogCloseSignal closeSignal { get; set; } = null!;

    public static SceneObject Build() => new SceneObject("Judge").With<Rectangle>(part => part.Fill()).With<GameTalkControl>();

    public void Say(string text, DanceDialogType about) => StartRoutine(Speak(text, about));

    IEnumerator Speak(string text, DanceDialogType about)
    {
        yield return VimoStoryDialogManager.ShowDialog(VimoStoryDialogDB.JudgeData(StoryPerfabType.Left, text));
        // Sent only after the dialog's routine has ended, with the caller's topic unchanged, so
        // listeners can tell which talk it was.
        closeSignal.Dispatch(about);
    }
}

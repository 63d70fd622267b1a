namespace Game;

/// An older way to show a note at the top of the window.
public sealed class VXLog : Component
{
    /// Shows a note. All notes stay equally long, whatever `duration` says.
    public static void ShowPopMsg(string message, float duration = 3) => VimoNative.ShowPrompt(message);
}

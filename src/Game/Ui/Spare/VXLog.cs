namespace Game;

/// <summary>An older way to show a note at the top of the window.</summary>
public sealed class VXLog : Component
{
    /// <summary>Shows a note. All notes stay equally long, whatever `duration` says.</summary>
    public static void ShowPopMsg(string message, float duration = 3) => VimoNative.ShowPrompt(message);
}

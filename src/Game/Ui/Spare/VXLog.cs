namespace Game;

public sealed class VXLog : Component
{
    /// All notes stay equally long.
    public static void ShowPopMsg(string message, float duration = 3) => VimoNative.ShowPrompt(message);
}

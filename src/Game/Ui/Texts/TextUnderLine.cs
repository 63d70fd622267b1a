namespace Game;

/// <summary>Underlines words. The line is as long as the words are in the language chosen.</summary>
public sealed class TextUnderLine : Component
{
    public Text originText = null!;

    protected override void OnLateUpdate() => Object.Rectangle!.Width = Math.Min(originText.PreferredWidth, originText.Rectangle.Width);
}

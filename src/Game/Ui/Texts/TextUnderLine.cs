namespace Game;

/// A line below words, as long as they are in whatever language.
public sealed class TextUnderLine : Component
{
    public Text originText = null!;

    protected override void OnLateUpdate() => Object.Rectangle!.Width = Math.Min(originText.PreferredWidth, originText.Rectangle.Width);
}

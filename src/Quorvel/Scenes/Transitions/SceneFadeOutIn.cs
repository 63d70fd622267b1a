namespace Quorvel;

/// <summary>The old scene fades into a colour, and the new one comes out of it.</summary>
public sealed class SceneFadeOutIn : SceneTransition
{
    public Color fadeColor = Color.Black;

    /// <summary>Without them the colour is there at once, and goes at once.</summary>
    public bool fadeIn = true, fadeOut = true;

    Image? sheet;

    protected override void OnStartTransitionOut()
    {
        sheet = Lay<Image>();
        Show();
    }

    protected override void OnStartTransitionIn() => Show();
    protected override void OnLateUpdate() => Show();

    void Show()
    {
        if (sheet == null) return;
        var whole = _stage == Stage.Out && !fadeOut || _stage == Stage.In && !fadeIn;
        sheet.Color = fadeColor.WithAlpha(whole ? 1 : Cover);
    }
}

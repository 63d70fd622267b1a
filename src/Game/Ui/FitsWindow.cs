namespace Game;

/// As large as it was made, or as much smaller as a narrow window wants it.
public sealed class FitsWindow : Component
{
    const float Beside = 24;

    /// Of everything in it.
    public float Width;

    protected override void OnEnabled() => Fit();
    protected override void OnLateUpdate() => Fit();

    void Fit()
    {
        if (Object.GetAbove<Canvas>() is { } canvas) Object.LocalScale = new(Math.Min(1, (canvas.Object.Rectangle!.Width - Beside) / Width));
    }
}

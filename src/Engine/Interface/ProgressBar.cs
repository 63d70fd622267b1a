namespace Engine;

/// A part of its rectangle's width, from the left. The bar keeps its borders and never gets shorter than they are.
public sealed class ProgressBar : Component
{
    public SceneObject Bar = null!;

    /// From 0 to 1.
    public float Value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            Show();
        }
    }

    protected override void OnWake() => Show();

    void Show()
    {
        if (Bar is null || Object is null) return;
        var bar = Bar.Rectangle ?? Bar.Add<Rectangle>();
        var border = Bar.Get<Image>()?.Sprite?.Border ?? default;
        Bar.Active = Value > 0;
        bar.AnchorMin = Vector2.Zero;
        bar.AnchorMax = new(Value, 1);
        bar.ExtraSize = bar.ExtraSize with { X = 0 };
        var least = border.X + border.Z;
        if (bar.Width < least) bar.Width = least;
        bar.AnchoredPosition = bar.AnchoredPosition with { X = bar.ExtraSize.X * bar.Pivot.X };
    }
}

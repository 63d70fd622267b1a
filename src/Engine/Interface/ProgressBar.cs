namespace Engine;

/// <summary>Shows how far something is by a bar that fills a part of its rectangle's width, from the left. The bar never gets shorter than its
/// borders; its height is its own.</summary>
public sealed class ProgressBar : Component
{
    public SceneObject Bar = null!;

    /// <summary>Free room at both ends.</summary>
    public float Margin;

    /// <summary>From 0 to 1.</summary>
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
        bar.Pivot = bar.Pivot with { X = 0 };
        bar.AnchorMin = bar.AnchorMin with { X = 0 };
        bar.AnchorMax = bar.AnchorMax with { X = Value };
        bar.ExtraSize = bar.ExtraSize with { X = -2 * Margin * Value };
        bar.Width = Math.Max(bar.Width, border.X + border.Z);
        bar.AnchoredPosition = bar.AnchoredPosition with { X = Margin };
    }
}

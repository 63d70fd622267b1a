namespace Game;

/// <summary>A bar that grows to its new value, with a light that rides on its end and a flash as long as it grows.</summary>
public sealed class VimoUIProgressView : GameView
{
    /// <summary>Its round end hides the light.</summary>
    const float ROUND_SIZE = 15;

    public ProgressBar progressBar = null!;
    public SceneObject light = null!;
    public Image imgEffect = null!;

    /// <summary>True for a bar that lies. Otherwise it stands, and grows upwards.</summary>
    public bool isUseHorizontal = true;

    float crt_pro;

    protected override void OnWake()
    {
        if (!isUseHorizontal) Object.LocalAngles = new(0, 0, 90);
        Reset();
        base.OnWake();
    }

    public float GetValue() => crt_pro;

    public void Reset()
    {
        crt_pro = 0;
        imgEffect.Alpha = 0;
        OnCallUpdate(0);
    }

    public void SetValue(float value, bool isAnimation)
    {
        value = Math.Clamp(value, 0, 1);
        if (value == crt_pro) return;
        crt_pro = value;
        Tweens.Cancel(this);
        imgEffect.Alpha = 0;
        if (!isAnimation)
        {
            OnCallUpdate(value);
            return;
        }
        var seconds = Math.Clamp((value - progressBar.Value) * 5, 0.3f, 1);
        Tweens.Value(this, progressBar.Value, value, seconds, OnCallUpdate);
        Tweens.Value(this, 0, 1, seconds / 2, alpha => imgEffect.Alpha = alpha).BackAndForth(2);
    }

    public void OnCallUpdate(float value)
    {
        progressBar.Value = value;
        var length = progressBar.Object.Rectangle!.Width;
        light.SetLocal_X((value - 0.5f) * length);
        light.Active = value * length > ROUND_SIZE && (1 - value) * length > ROUND_SIZE;
    }
}

public static partial class Kit
{
    /// <summary>A bar that shows how it grows.</summary>
    public static SceneObject GrowingBar(float width, Hue hue = Hue.Pink, bool standing = false) => Bar(width, hue).With<VimoUIProgressView>(growing =>
    {
        growing.isUseHorizontal = !standing;
        growing.Object.Is(out growing.progressBar).Add(
            Picture("UI/bar_flash").Is(out growing.light),
            Picture("UI/bar_light", width - 16, 26).Is(out growing.imgEffect));
    });
}

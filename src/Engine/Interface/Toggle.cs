namespace Engine;

/// <summary>On or off by a tap.</summary>
public sealed class Toggle : Component, IClickHandler
{
    bool on;

    public event Action<bool>? Changed;

    /// <summary>The object that is seen only while the toggle is on.</summary>
    public SceneObject? Mark;

    public bool Usable = true;

    public bool On { get => on; set => Set(value, tell: true); }

    /// <summary>The nearest group above allows one at a time.</summary>
    ToggleGroup? Group => Object.GetAbove<ToggleGroup>();

    public void Set(bool value, bool tell)
    {
        if (on == value) return;
        on = value;
        Show();
        if (on) Group?.SwitchOthersOff(this, tell);
        if (tell) Changed?.Invoke(on);
    }

    protected override void OnWake() => Show();

    void Show()
    {
        if (Mark != null) Mark.Active = on;
    }

    void IClickHandler.OnClicked(PointerEvent pointer)
    {
        if (Usable && !(on && Group is { AllowsNone: false })) On = !on;
    }
}

/// <summary>Of the toggles below it, only one is on.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>The one that is on can be tapped off.</summary>
    public bool AllowsNone;

    /// <summary>The one that is on.</summary>
    public Toggle? Chosen => Object.GetAll<Toggle>(inactive: true).Find(static toggle => toggle.On);

    internal void SwitchOthersOff(Toggle chosen, bool tell)
    {
        foreach (var other in Object.GetAll<Toggle>(inactive: true))
            if (!ReferenceEquals(other, chosen)) other.Set(false, tell);
    }
}

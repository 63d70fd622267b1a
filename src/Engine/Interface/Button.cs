namespace Engine;

/// <summary>Something to tap, as plain as it gets.</summary>
public sealed class Button : Component, IPressHandler, IClickHandler
{
    public event Action? Clicked;

    /// <summary>Not usable: it still stops the finger, but nothing happens.</summary>
    public bool Usable = true;

    /// <summary>What shows while a finger is on it, and while it can't be used. Without them the image keeps its sprite.</summary>
    public Sprite? PressedSprite, UnusableSprite;

    Sprite? usual;

    public bool Pressed { get; private set; }

    public void Click()
    {
        if (Usable) Clicked?.Invoke();
    }

    void IPressHandler.OnPressed(PointerEvent pointer) => Pressed = Usable;
    void IPressHandler.OnReleased(PointerEvent pointer) => Pressed = false;
    void IClickHandler.OnClicked(PointerEvent pointer) => Click();

    protected override void OnDisabled() => Pressed = false;

    protected override void OnLateUpdate()
    {
        if (PressedSprite is null && UnusableSprite is null || Get<Image>() is not { } image) return;
        var shown = !Usable ? UnusableSprite : Pressed ? PressedSprite : null;
        if (image.Sprite is not null && !ReferenceEquals(image.Sprite, PressedSprite) && !ReferenceEquals(image.Sprite, UnusableSprite)) usual = image.Sprite;
        image.Sprite = shown ?? usual;
    }
}

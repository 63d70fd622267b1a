namespace Game;

/// <summary>Buttons that shared code reacts to. All others have a key of their own.</summary>
public enum VimoUIButtonID
{
    None,
    Common_Back, Common_Ok, Common_Complete, Common_Return,
    ConsentForms_PrivacySettings = 7,
    Popup_Close = 100, Popup_Save,
    Pause_Popup_Close = 110, Pause_Play,
}

/// <summary>Tells one button from another: a number, or a key.</summary>
public readonly record struct VimoUIButtonIDProperty(VimoUIButtonID ID, string? Key = null)
{
    public static implicit operator VimoUIButtonIDProperty(VimoUIButtonID id) => new(id);
    public static implicit operator VimoUIButtonIDProperty(string key) => new(VimoUIButtonID.None, key);
}

/// <summary>Tells of every click in the whole game.</summary>
public sealed class VimoUIButtonClickSignal : Signal<VimoUINormalButton>;

/// <summary>Clicks all buttons of that name without a finger.</summary>
public sealed class VimoUIButtonTriggerClickSignal : Signal<VimoUIButtonIDProperty>;

/// <summary>Everything that can be tapped. It grows a little under the finger, makes its sound and tells the whole game.</summary>
public class VimoUINormalButton : GameView, IPressHandler, IClickHandler, IHoverHandler
{
    public enum AudioPlayType { PressDown, Click }

    protected const float PressSeconds = 0.15f;

    public VimoUIButtonIDProperty buttonId;

    /// <summary>How many times its size it grows to under the finger; null if it doesn't grow.</summary>
    public float? pressScale = 1.1f;

    /// <summary>What its image shows under the finger.</summary>
    public Sprite? pressSprite;
    public Image? m_MainImage;

    /// <summary>False for a button that moves under the finger but does nothing.</summary>
    public bool handleClick = true;

    /// <summary>A number of the game's sounds, or the sound's own name.</summary>
    public VimoAudioID clickAudio = VimoAudioID.Button_Click_01;
    public string clickSound = "";
    public AudioPlayType audioPlayType;

    public event Action<VimoUINormalButton>? OnClickEvent;

    Vector3 originalScale = Vector3.One;
    Sprite? originalSprite;
    Tween? press;
    readonly List<SceneObject> sunk = [];
    bool down;

    [Inject] protected VimoUIButtonClickSignal uiButtonClickSignal { get; set; } = null!;
    [Inject] VimoUIButtonTriggerClickSignal uiButtonTriggerClickSignal { get; set; } = null!;

    public bool UseButtonID => buttonId.Key == null;
    public VimoUIButtonID ButtonID { get => buttonId.ID; set => buttonId = value; }
    public string? ButtonKey { get => buttonId.Key; set => buttonId = value!; }

    public Image? MainImage => m_MainImage;
    public Camera? uiCamera => Object.GetAbove<Canvas>()?.Camera;

    /// <summary>False while touch is locked, unless the button's canvas lies above the lock.</summary>
    public virtual bool IsTouchEnabled => !TouchLock.Covers(Object);

    protected override void OnWake()
    {
        // A button that is still to pop up has no size yet, and grows to the usual one.
        if (Object.LocalScale != Vector3.Zero) originalScale = Object.LocalScale;
        m_MainImage ??= Object.GetBelow<Image>(inactive: true);
        originalSprite = m_MainImage?.Sprite;
        base.OnWake();
    }

    protected override void AddListeners() => uiButtonTriggerClickSignal.AddListener(OnTriggered);

    // ------------------------------------------------------------------ the finger

    void IPressHandler.OnPressed(PointerEvent pointer) => OnButtonPress(true);
    void IPressHandler.OnReleased(PointerEvent pointer) => OnButtonPress(false);
    void IClickHandler.OnClicked(PointerEvent pointer) => OnButtonClick();

    void IHoverHandler.OnHovered(PointerEvent pointer)
    {
        if (IsTouchEnabled && handleClick && MainImage is { } image) image.Wobble(strength: 0.7f);
    }

    /// <summary>A release always counts, so that no button stays pressed when touch is locked meanwhile.</summary>
    protected virtual void OnButtonPress(bool pressed)
    {
        if (pressed && !IsTouchEnabled) return;
        if (pressed && audioPlayType == AudioPlayType.PressDown) PlayTapSound();
        if (pressScale is { } factor)
        {
            press?.Cancel();
            press = Object.ScaleTo(originalScale * (pressed ? factor : 1), PressSeconds).InRealTime();
        }
        if (pressSprite != null) SwitchSpriteOnPress(pressed);
        Sink(pressed);
        if (down && !pressed && MainImage is { } image) image.Wobble().After(PressSeconds);
        down = pressed;
    }

    /// <summary>Moves the words and signs on a button down with its face when it is pressed, and up again.</summary>
    void Sink(bool pressed)
    {
        if (pressSprite == null || pressed == down) return;
        var by = new Vector3(0, 0.1f * (Object.Rectangle?.Height ?? 0), 0);
        if (pressed) sunk.AddRange(Object.Children);
        foreach (var thing in sunk) thing.LocalPosition += pressed ? -by : by;
        if (!pressed) sunk.Clear();
    }

    protected virtual void SwitchSpriteOnPress(bool pressed)
    {
        if (m_MainImage != null) m_MainImage.Sprite = pressed ? pressSprite : originalSprite;
    }

    public void PlayTapSound()
    {
        if (clickSound != "") VimoAudio.PlaySound(clickSound);
        else VimoAudio.PlaySound(clickAudio);
    }

    // ------------------------------------------------------------------ the click

    /// <summary>Does what a tap does.</summary>
    public void OnButtonClick()
    {
        if (IsTouchEnabled && handleClick) OnClick();
    }

    void OnTriggered(VimoUIButtonIDProperty id)
    {
        if (handleClick && id == buttonId) OnClick();
    }

    protected virtual void OnClick()
    {
        if (audioPlayType == AudioPlayType.Click) PlayTapSound();
        uiButtonClickSignal?.Dispatch(this);
        OnClickEvent?.Invoke(this);
    }
}

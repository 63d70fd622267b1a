/*
 * Builds three kinds of button on the hooks of VimoUINormalButton: one that pulses, ones that swap
 * a picture, and tabs. The pulse and the press both scale the same object, so a press stops the
 * pulse and a release starts it again. The picture is chosen anew on enabling and after a click,
 * from a state that the subclass supplies. Tabs share one static selection, which a click moves
 * from the old tab to the new.
 */
namespace Game;

/// <summary>Draws the eye by growing and shrinking.</summary>
public class VimoUITweenScaleButton : VimoUINormalButton
{
    const float BurstTime = 0.33f, Rest = 4;
    const int BurstRounds = 6;

    public bool TweenScaleEnable = true, startAutomatically = true, ignoreTimeScale = true;

    /// <summary>Pulses a few times, rests, and pulses again.</summary>
    public bool isIntervalScale = true;

    /// <summary>Seconds from small to large.</summary>
    public float pingpongTime = BurstTime;
    public VimoVector3Range scaleRange = new(Vector3.One, new(1.1f));

    Tween? pulse;

    public bool isTweenScaleing { get; private set; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (startAutomatically && TweenScaleEnable) PlayTweenScale();
    }

    protected override void OnDisabled() => StopTweenScale();

    public void PlayTweenScale() => PlayTweenScale(0);

    void PlayTweenScale(float after)
    {
        if (isTweenScaleing) return;
        // Also switches TweenScaleEnable on, so after a start from code, presses stop and restart
        // the pulse too.
        TweenScaleEnable = isTweenScaleing = true;
        Pulse(after);
    }

    void Pulse(float after)
    {
        pulse?.Cancel();
        // After a delay the size is left alone, since the release may still be shrinking the
        // button.
        if (after == 0) Object.LocalScale = scaleRange.From;
        // In interval mode pingpongTime is ignored and BurstTime counts.
        pulse = Object.ScaleTo(scaleRange.To, isIntervalScale ? BurstTime : pingpongTime).With(Ease.InOutQuad).After(after).BackAndForth(isIntervalScale ? BurstRounds : -1);
        if (ignoreTimeScale) pulse.InRealTime();
        // Calls Pulse directly, because isTweenScaleing stays true through the rest and
        // PlayTweenScale would return.
        if (isIntervalScale) pulse.Then(() => Pulse(Rest));
    }

    public void StopTweenScale()
    {
        if (!isTweenScaleing) return;
        isTweenScaleing = false;
        pulse?.Cancel();
        Object.LocalScale = scaleRange.From;
    }

    protected override void OnButtonPress(bool pressed)
    {
        base.OnButtonPress(pressed);
        if (!TweenScaleEnable) return;
        // The base takes PressSeconds, 0.15, to shrink the button back; the pulse waits as long,
        // or both would set the scale at once.
        if (pressed) StopTweenScale();
        else if (Running) PlayTweenScale(after: PressSeconds);
    }
}

/// <summary>Shows one picture while something is on, and another while it is off.</summary>
public abstract class TwoPictureButton : VimoUINormalButton
{
    public Image? m_IconImage;
    public Sprite? OnSprite, OffSprite;

    protected abstract bool On { get; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateSprite();
    }

    public void UpdateSprite()
    {
        if ((m_IconImage ?? Get<Image>()) is not { } icon) return;
        icon.Sprite = On ? OnSprite : OffSprite;
        icon.TakeNativeSize();
    }
}

/// <summary>Shows whether the scene's music plays. It switches nothing itself: the scene hears its click and does that.</summary>
public sealed class GameMusicPauseButton : TwoPictureButton
{
    public bool isOn;

    protected override bool On => isOn;

    protected override void OnClick()
    {
        // Flipped before the base sends the click, so that listeners read the new state.
        isOn = !isOn;
        UpdateSprite();
        base.OnClick();
    }
}

/// <summary>One of several tabs. Only one is selected in the whole game, and that one can't be pressed.</summary>
public class CategoryButtonBase : VimoUINormalButton
{
    static CategoryButtonBase? selected;

    public int Group;
    public bool defaultSelect;
    public SceneObject? normalState, selectState;

    public static CategoryButtonBase? curSelectButton => selected != null ? selected : null;

    /// <summary>
    /// Stops fingers only: a click triggered by signal skips this check and runs SelectAction
    /// again.
    /// </summary>
    public override bool IsTouchEnabled => this != selected && base.IsTouchEnabled;

    protected override void OnStart()
    {
        if (defaultSelect) Select();
    }

    protected override void OnClick()
    {
        // Listeners hear the click while curSelectButton is still the old tab.
        base.OnClick();
        if (selected != null) selected.SetSelect(false);
        Select();
    }

    void Select()
    {
        // Switches no other tab off; OnClick does that beforehand. SelectAction comes last, so it
        // finds this tab already selected.
        SetSelect(true);
        selected = this;
        SelectAction();
    }

    public virtual void SetSelect(bool select)
    {
        if (normalState != null) normalState.Active = !select;
        if (selectState != null) selectState.Active = select;
    }

    protected virtual void SelectAction() { }
}

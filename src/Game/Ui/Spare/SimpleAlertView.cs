/*
 * Builds a modal question with one or two buttons and reports the answer to a callback. Show opens
 * the popup, then fills in the texts and the callback. A tap on either button, or the back key
 * through IBackButtonOwner, ends in Press, which hides the panel and leaves the callback and the
 * closing to the end of that.
 */
namespace Game;

/// <summary>A short question inside the game with one answer or two.</summary>
public sealed class SimpleAlertView : Component, IBackButtonOwner
{
    const string Path = "native/SimpleAlertView";
    const float Width = 560, Height = 330;

    VimoTweenShowOrHide _entity = null!;
    Text _titleText = null!, _messageText = null!, _buttonText = null!, _otherButtonText = null!;
    SceneObject button = null!, otherButton = null!;
    Veil glass = null!;
    Action<string>? _onButtonClickEvent;

    [Template(Path)]
    static SceneObject Template() => new SceneObject("SimpleAlertView").With<Rectangle>(part => part.Fill()).With<AppModalView>().With<BackButtonListenHelper>().With<SimpleAlertView>(alert =>
        alert.Object.Add(Kit.Mask().Is(out alert.glass), Kit.Panel(Hue.Violet, Width, Height).Add(
                Kit.Words("", 42, Width - 80, 56).At(0, 104).Is(out alert._titleText),
                Kit.Lines("", 32, Width - 90, 120).At(0, 22).Is(out alert._messageText),
                Kit.GoButton("", "Button").At(124, -92).WhenClicked(alert.OnButtonClick).Is(out alert.button).Is(out alert._buttonText),
                Kit.SideButton("", "OtherButton").At(-124, -92).WhenClicked(alert.OnOtherButtonClick).Is(out alert.otherButton).Is(out alert._otherButtonText))
            .With<VimoTweenScale>(scale => (scale.scaleRange, scale.tweenEaseType) = (new(new(0.6f), Vector3.One), Ease.OutBack))
            .With<VimoTweenShowOrHide>(entity => (entity.showAutomatically, entity.showTime) = (true, 0.25f)).Is(out alert._entity)));

    /// <summary>Asks a question. The action hears the words on the button that was pressed.</summary>
    public static void Show(string title, string message, string button, string otherButton = "", Action<string>? buttonAction = null)
    {
        // ShowPopup may give nothing; then no question appears and buttonAction is never called.
        if (VimoMainController.ShowPopup<SimpleAlertView>(Path, IModalMaskType.NonMasked) is not { } alert) return;
        (alert._titleText.Content, alert._messageText.Content) = (title, message);
        (alert._buttonText.Content, alert._otherButtonText.Content) = (button, otherButton);
        alert._onButtonClickEvent = buttonAction;
        if (otherButton != "") return;
        // The switched-off button also tells TriggerCloseButton later that there is only one
        // answer to give.
        alert.otherButton.Active = false;
        // The only button moves from x 124 to the middle and keeps its height of -92.
        alert.button.At(0, alert.button.LocalPosition.Y);
    }

    protected override void OnStart() => Tweens.Value(glass, 0, 1, 0.2f, strength => glass.Strength = strength).InRealTime();

    /// <summary>
    /// The caption itself is the answer, so whoever compares it in the action must change along
    /// with the words passed to Show.
    /// </summary>
    public void OnButtonClick() => Press(_buttonText.Content);
    public void OnOtherButtonClick() => Press(_otherButtonText.Content);

    /// <summary>Only the first answer counts.</summary>
    void Press(string answer)
    {
        // Taps and the back key both come through here, so neither can answer while the panel
        // doesn't count as shown.
        if (!_entity.IsShowed) return;
        _entity.Hide(() =>
        {
            // The caller hears the answer before Close, so the modal is still open while the
            // action runs.
            _onButtonClickEvent?.Invoke(answer);
            Get<AppModalView>()!.Close();
        });
    }

    // The back key doesn't agree to anything that could be refused.
    bool IBackButtonOwner.IsShowed => _entity.IsShowed;
    bool IBackButtonOwner.IsBackButtonHeld => true;

    void IBackButtonOwner.TriggerCloseButton()
    {
        // With "Yes" and the other button "No", the back key answers "No"; with "OK" alone it
        // answers "OK".
        if (otherButton.Active) OnOtherButtonClick();
        else OnButtonClick();
    }
}

/*
 * Asks a question in a popup and hands the chosen answer back as text. The template builds the
 * panel once and ties its texts and buttons to the component; Show opens the popup and fills them
 * in. A click or the back key ends in Press, which hides the panel, then runs the caller's action,
 * then closes the modal view.
 */
namespace Game;

/// A short question inside the game with one answer or two.
public sealed class SimpleAlertView : Component, IBackButtonOwner
{
    const string Path = "native/SimpleAlertView";
    const float Width = 560, Height = 330;

    VimoTweenShowOrHide _entity = null!;
    Text _titleText = null!, _messageText = null!, _buttonText = null!, _otherButtonText = null!;
    SceneObject button = null!, otherButton = null!;
    /// <summary>
    /// Gets the button's words, not an index, so a caller compares with the very strings it passed
    /// to Show, and two equal labels can't be told apart.
    /// </summary>
    Action<string>? _onButtonClickEvent;

    [Template(Path)]
    static SceneObject Template()
    {
        var (title, message) = (Kit.Words("", 42, Width - 80, 56), Kit.Lines("", 32, Width - 90, 120));
        var (button, other) = (Kit.GoButton("", "Button"), Kit.SideButton("", "OtherButton"));
        var panel = Kit.Panel(Hue.Violet, Width, Height).Add(title.At(0, 104), message.At(0, 22), button.At(124, -92), other.At(-124, -92))
            .With<VimoTweenScale>(scale => (scale.scaleRange, scale.tweenEaseType) = (new(new(0.6f), Vector3.One), Ease.OutBack))
            .With<VimoTweenShowOrHide>(entity => (entity.showAutomatically, entity.showTime) = (true, 0.25f));
        return new SceneObject("SimpleAlertView", Kit.Mask(), panel).With<Rectangle>(part => part.Fill()).With<AppModalView>().With<BackButtonListenHelper>().With<SimpleAlertView>(alert =>
        {
            alert._entity = panel.Get<VimoTweenShowOrHide>()!;
            (alert._titleText, alert._messageText) = (title.Get<Text>()!, message.Get<Text>()!);
            (alert._buttonText, alert._otherButtonText) = (button.GetBelow<Text>()!, other.GetBelow<Text>()!);
            (alert.button, alert.otherButton) = (button.WhenClicked(alert.OnButtonClick), other.WhenClicked(alert.OnOtherButtonClick));
        });
    }

    /// The action hears the words on the button that was pressed.
    public static void Show(string title, string message, string button, string otherButton = "", Action<string>? buttonAction = null)
    {
        // If no popup comes up, Show ends here and buttonAction is never called.
        if (VimoMainController.ShowPopup<SimpleAlertView>(Path, IModalMaskType.NonMasked) is not { } alert) return;
        (alert._titleText.Content, alert._messageText.Content) = (title, message);
        (alert._buttonText.Content, alert._otherButtonText.Content) = (button, otherButton);
        alert._onButtonClickEvent = buttonAction;
        // An empty second label means a single answer: the other button goes, and the first moves
        // from x 124 to the middle, keeping its height of -92.
        if (otherButton != "") return;
        alert.otherButton.Active = false;
        alert.button.At(0, alert.button.LocalPosition.Y);
    }

    /// <summary>
    /// Runs in real time, so the mask also darkens while game time stands still.
    /// </summary>
    protected override void OnStart() => Tweens.Value(Object.Find("Mask")!, 0, 1, 0.2f, strength => Object.GetBelow<Veil>()!.Strength = strength).InRealTime();

    public void OnButtonClick() => Press(_buttonText.Content);
    public void OnOtherButtonClick() => Press(_otherButtonText.Content);

    /// Only the first answer counts.
    void Press(string answer)
    {
        if (!_entity.IsShowed) return;
        _entity.Hide(() =>
        {
            // Runs once the panel is hidden but before Close, so the popup still exists during the
            // action.
            _onButtonClickEvent?.Invoke(answer);
            Get<AppModalView>()!.Close();
        });
    }

    // The back key doesn't agree to anything that could be refused.
    bool IBackButtonOwner.IsShowed => _entity.IsShowed;
    bool IBackButtonOwner.IsBackButtonHeld => true;

    void IBackButtonOwner.TriggerCloseButton()
    {
        // With "Yes" and "No" the back key answers "No"; with "OK" alone it answers "OK".
        if (otherButton.Active) OnOtherButtonClick();
        else OnButtonClick();
    }
}

/*
 * Plays the general click sound and then dispatches the open-settings signal, leaving the opening
 * itself to whoever listens; taps and direct calls both run OnClick.
 */
namespace Game;

/// <summary>Asks for the settings when it is tapped.</summary>
public sealed class OpenSettingsButtonView : MainView, IClickHandler
{
    [Inject] RequestOpenSettingsSignal openSettingsSignal { get; set; } = null!;
    [Inject] SoundManager soundManager { get; set; } = null!;

    void IClickHandler.OnClicked(PointerEvent pointer) => OnClick();

    public void OnClick()
    {
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main);
        openSettingsSignal.Dispatch();
    }
}

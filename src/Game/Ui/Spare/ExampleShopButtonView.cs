/*
 * Plays the general click sound and then dispatches the open-shop signal, whether the tap comes
 * through IClickHandler or other code calls OnClick.
 */
namespace Game;

/// <summary>Asks for the shop when it is tapped.</summary>
public sealed class ExampleShopButtonView : MainView, IClickHandler
{
    [Inject] ExampleRequestOpenShopSignal openShopSignal { get; set; } = null!;
    [Inject] SoundManager soundManager { get; set; } = null!;

    void IClickHandler.OnClicked(PointerEvent pointer) => OnClick();

    public void OnClick()
    {
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main);
        openShopSignal.Dispatch();
    }
}

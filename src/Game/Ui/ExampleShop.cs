/*
 * A click on the button only plays a sound and dispatches a signal, while the command names the
 * popup by its path and the template under that path builds it.
 */
using Game;

namespace Quorvel;

/// <summary>
/// This path has to stay the same as the one in the template on `Popup`.
/// </summary>
public sealed class ExampleShopButtonCommand(IModalityManager modalityManager) : PopupCommand(modalityManager, "GamePopups/ExampleShopModal");

/// How a button asks for the shop.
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

static class ExampleShopModal
{
    /// Nothing is for sale yet.
    [Template("GamePopups/ExampleShopModal")]
    static SceneObject Popup() => Kit.Popup("ExampleShopModal", "txt_event_soon", Hue.Gold, 520, 330).Holding(
        Shelf("dress").At(-140, -12), Shelf("bottle").At(0, -12), Shelf("lipstick").At(140, -12));

    /// <summary>
    /// `thing` ends the picture's name, so "dress" loads "UI/emblem_dress". At 124 wide and 140
    /// apart, neighbouring tiles keep a gap of 16.
    /// </summary>
    static SceneObject Shelf(string thing) =>
        Kit.Picture("UI/cell", 124, 124, 16).Add(Kit.Icon($"UI/emblem_{thing}", 92), Kit.Icon("UI/coin", 52).At(46, -46));
}

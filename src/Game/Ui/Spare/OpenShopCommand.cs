/*
 * Opens the shop popup by handing its template path to PopupCommand.
 */
namespace Game;

public sealed class OpenShopCommand(IModalityManager modalityManager) : PopupCommand(modalityManager, Game.ShopPopup.Path);

/*
 * Binds the general popup command to the example shop's modal.
 */
namespace Game;

public sealed class ExampleShopButtonCommand(IModalityManager modalityManager) : PopupCommand(modalityManager, "GamePopups/ExampleShopModal");

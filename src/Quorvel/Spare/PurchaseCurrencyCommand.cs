/*
 * Adds the item's listed costs to the currency state by way of IncreaseCurrency; an empty cost
 * list ends it before anything is logged.
 */
namespace Quorvel;

/// <summary>Gives her what an item costs.</summary>
public sealed class PurchaseCurrencyCommand(ItemConfigData itemConfigData, CurrencyStateModel currencyStateModel) : Command
{
    public override void Execute()
    {
        if (itemConfigData.costs.Count == 0) return;
        Log.Info($"PurchaseCurrencyCommand of {itemConfigData.GetType().Name}");
        currencyStateModel.IncreaseCurrency(itemConfigData.costs);
    }
}

using System.Text.Json.Serialization;

namespace Game;

/// Remembers how much she has of each currency.
public sealed class VimoCurrencyStateModel : VimoNumericalStateModel<VimoCurrencyStateData, VimoCurrencyData>
{
    public int GetTotalIncome(string key) => GetData(key).TotalIncome;
    public int GetTotalSpending(string key) => GetData(key).TotalSpending;
}

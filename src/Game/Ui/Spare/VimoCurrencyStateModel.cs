using System.Text.Json.Serialization;

namespace Game;

public sealed class VimoCurrencyStateModel : VimoNumericalStateModel<VimoCurrencyStateData, VimoCurrencyData>
{
    public int GetTotalIncome(string key) => GetData(key).TotalIncome;
    public int GetTotalSpending(string key) => GetData(key).TotalSpending;
}

namespace Game;

/// <summary>Remembers how much she has of each currency.</summary>
public sealed class VimoCurrencyStateModel : VimoNumericalStateModel<VimoCurrencyStateData, VimoCurrencyData>
{
    public int GetTotalIncome(string key) => GetData(key).TotalIncome;
    public int GetTotalSpending(string key) => GetData(key).TotalSpending;
}

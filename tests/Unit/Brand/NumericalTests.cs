/*
 * Checks a bounded number that keeps totals of income and spending, and the tables that turn a
 * value into a level with its progress. The objects are built directly, so no running game is
 * needed.
 */
using Game;

namespace Tests.Brand;

public sealed class NumericalTests
{
    [Fact]
    public void A_number_stays_within_its_bounds_and_counts_what_really_came()
    {
        var coins = new VimoCurrencyData();
        Assert.False(coins.Increase(5));
        // 150 is cut to the upper bound of 100. Before this call an increase is refused.
        coins.Init(150, 0, 100);
        Assert.Equal(100, coins.Value);
        Assert.True(coins.Decrease(10));
        // From 90 only 10 of the 25 fit below 100, so income grows by 10. The next increase finds
        // no room and returns false.
        Assert.True(coins.Increase(25));
        Assert.False(coins.Increase(1));
        Assert.False(coins.Decrease(-3));
        Assert.Equal((100, 10, 10), (coins.Value, coins.TotalIncome, coins.TotalSpending));
        Assert.Equal(RecordJson.To(coins), RecordJson.To(RecordJson.Copy(coins)));

        coins.IsInfinity = true;
        Assert.True(coins.Decrease(7) && coins.Increase(3));
        // The totals go on counting: 10 + 3 came in and 10 + 7 went out.
        Assert.Equal((true, 13, 17), (coins.IsInfinity, coins.TotalIncome, coins.TotalSpending));
    }

    /// <summary>
    /// The last listed step repeats. From 100, listed reaches level 2 at 110, 3 at 130, 4 at 160, 5
    /// at 190 and 6 at 220, so 125 is 15 / 20 = 0.75 through level 2. Falling goes down from level
    /// 6 by the same steps.
    /// </summary>
    static readonly VimoNumericalLevelConfigData
        listed  = new VimoNumericalLevelNonFixedIntervalConfigData([10, 20, 30], 100, valueIsRising: true, 1, 6),
        falling = new VimoNumericalLevelNonFixedIntervalConfigData([10, 20, 30], 100, valueIsRising: false, 6, 1),
        even    = new VimoNumericalLevelFixedIntervalConfigData(50, 0, valueIsRising: true, 1, 4),
        single  = new VimoNumericalLevelFixedIntervalConfigData(50, 0, valueIsRising: true, 3, 3);

    [Theory]
    [InlineData("listed",  95,  1, 0)]
    [InlineData("listed",  125, 2, 0.75f)]
    [InlineData("listed",  160, 4, 0)]
    [InlineData("listed",  205, 5, 0.5f)]
    [InlineData("listed",  400, 6, 1)]
    [InlineData("falling", 101, 6, 0)]
    [InlineData("falling", 90,  5, 0)]
    [InlineData("falling", 75,  5, 0.75f)]
    [InlineData("falling", -90, 1, 1)]
    [InlineData("even",    75,  2, 0.5f)]
    [InlineData("even",    -75, 1, 0)]
    [InlineData("single",  999, 3, 1)]
    public void A_number_stands_for_a_level(string table, int value, int level, float progress)
    {
        var number = new VimoNumericalLevelData();
        number.Init(value, int.MinValue, int.MaxValue);
        number.LevelConfigData = table switch { "listed" => listed, "falling" => falling, "even" => even, _ => single };
        Assert.Equal((level, progress), (number.CurrLevel, number.CurrLevelProgress));
    }
}

/*
 * Checks how energy is spent, comes back with time and is given as a present, with a maximum of 10
 * and 300 seconds for each charge. A test sets the wall clock, calls Begin() to get past the first
 * charge, spends, moves the clock and looks again. Some cases cross a change to or from summer
 * time, so they fix the time zone first.
 */
namespace Tests.Data;

public sealed class EnergyTests() : EconomyTest(
    new GeneralParameterConfigData { id = "EnergySystemMaxCharge", type = "int", value = "10" },
    new GeneralParameterConfigData { id = "EnergySystemRechargeTime", type = "string", value = "300" })
{
    EnergySystemService Energy => Context.Get<EnergySystemService>();

    /// <summary>She has all of it, and the first charge, which only starts the clock, lies behind her.</summary>
    void Begin()
    {
        Energy.ConsumeEnergy(1);
        Energy.ChargeEnergy(1, allowOvercharge: false);
        // Still 9 of 10 after a charge of 1; the same call once more fills it up.
        Assert.Equal(9, Energy.EnergyAmount);
        Energy.ChargeEnergy(1, allowOvercharge: false);
        Assert.True(Energy.IsEnergyFull);
    }

    // A charge needs more than 300 seconds: at exactly 5:00 she still has 5 and the wait is 0:00,
    // and a second later she has 6. After 11 minutes two charges have come, 5 + 2 = 7, and the
    // wait starts again at 5:00. In March 01:55 to 03:06 is just 11 minutes, because an hour is
    // left out, so 1 + 2 = 3. A clock set back by 10 seconds lengthens the wait to 5:10; one set
    // back by months starts it afresh.
    [Theory]
    //          she spends       how many  and looks again   has   until the next
    [InlineData("01-05 12:00:00", 5,       "01-05 12:05:00", 5,    "0:00")]
    [InlineData("01-05 12:00:00", 5,       "01-05 12:05:01", 6,    "5:00")]
    [InlineData("01-05 12:00:00", 5,       "01-05 12:01:40", 5,    "3:20")]
    [InlineData("01-05 23:58:00", 5,       "01-06 00:09:00", 7,    "5:00")]
    [InlineData("01-05 12:00:00", 5,       "01-09 12:00:00", 10,   "5:00")]
    [InlineData("01-05 12:00:00", 11,      "01-05 12:04:00", 10,   "-")]
    // Summer time begins and ends.
    [InlineData("03-29 01:55:00", 9,       "03-29 03:06:00", 3,    "5:00")]
    [InlineData("10-25 01:30:00", 10,      "10-25 03:01:00", 10,   "5:00")]
    [InlineData("10-25 01:55:00", 9,       "10-25 03:06:00", 10,   "5:00")]
    // The clock was set back a little, or by months.
    [InlineData("01-05 12:00:00", 5,       "01-05 11:59:50", 5,    "5:10")]
    [InlineData("09-05 12:00:00", 5,       "01-05 12:00:00", 5,    "5:00")]
    public void Energy_comes_back_with_time(string spent, int amount, string later, int expected, string wait)
    {
        // The rows about summer time hold for this zone, so they mustn't depend on where the
        // computer stands.
        using var home = LivingIn("Europe/Berlin");
        It_is($"2026-{spent}");
        Begin();
        // She had all of it for a week: none of that time counts.
        It_is($"2026-{spent}");
        Energy.ConsumeEnergy(amount);
        It_is($"2026-{later}");
        // The dash marks the row where 11 of 10 is refused: she keeps all of it and there is no
        // wait to compare.
        if (wait != "-") Assert.Equal(wait, Energy.TimeLeftUntilNextCharge());
        Assert.Equal(expected, Energy.EnergyAmount);
    }

    [Fact]
    public void The_clock_that_runs_on_knows_summer_time()
    {
        using var home = LivingIn("Europe/Berlin");
        var clock = Context.Get<ServerTime>();
        // One minute after 01:59:30 the hour from 2 to 3 has been skipped, so the wall shows
        // 03:00:30, while universal time moves from 00:59:30 to 01:00:30.
        It_is("2026-03-29 01:59:30");
        clock.SkipTimeForDebug = TimeSpan.FromMinutes(1);
        Assert.Equal(new(2026, 3, 29, 3, 0, 30), clock.GetLocalTime());
        Assert.Equal("2026-03-29T01:00:30Z", clock.GetAsServerString());
        Assert.Equal(new(2026, 3, 29, 1, 0, 30), clock.GetUniversalTime());
    }

    // From 9 a charge of 5 stops at 10, unless overcharge is allowed: then 9 + 5 = 14 is kept, and
    // that counts as full too.
    [Fact]
    public void More_than_all_only_comes_as_a_present()
    {
        It_is("2026-01-05 12:00:00");
        Begin();
        Energy.ConsumeEnergy(1);
        Energy.ChargeEnergy(5, allowOvercharge: false);
        Assert.Equal(10, Energy.EnergyAmount);
        Energy.ConsumeEnergy(1);
        Energy.ChargeEnergy(5, allowOvercharge: true);
        Assert.Equal((14, true), (Energy.EnergyAmount, Energy.IsEnergyFull));
    }
}

/*
 * Checks TickerService while timers run on the game's clock. Both tests first store a
 * NetworkCheckUrl in the database and restart so that the game reads it, then set ServerTime to a
 * fixed moment, start timers and let seconds pass with Seconds.
 */
using Tests.Ui;

namespace Tests.Network;

public sealed class TickerTests : GameTest
{
    [Fact]
    public void A_countdown_ends_once_and_a_loop_begins_again()
    {
        // Online, timers go by the game's own clock, which runs as fast as the test.
        var online = new GeneralParameterConfigData { id = "NetworkCheckUrl", type = "string", value = Download.AlwaysThere };
        Assert.True(Get<IGameDB>().SaveConfig(online.GetTableName(), online.GetId(), RecordJson.To(online)));
        Restart();
        Seconds(6);
        var (ticker, over) = (Get<TickerService>(), new List<string>());
        Get<TimerLoopCompleteSignal>().AddListener(over.Add);
        Get<ServerTime>().Set("2027-01-01T12:00:00Z");

        ticker.StartTimer(125, "long", false);
        ticker.StartTimer(5, "short", false);
        ticker.StartTimer(3, "loop", true);
        // 125 seconds read 2:05. An unknown timer gives zeros, while energyTimer and rewardTimer
        // have texts of their own when they aren't running.
        string[] counters = [.. new[] { "long", "short", "none", "energyTimer", "rewardTimer" }.Select(ticker.TimerCounter)];
        Assert.Equal(["2:05", "0:05", "00:00", "Full", " "], counters);
        Seconds(12);
        Assert.Single(over, "short");
        // A loop of 3 seconds ends at 3, 6, 9 and 12; the last may fall just outside the 12
        // seconds.
        Assert.InRange(over.Count(id => id == "loop"), 3, 4);
        Assert.False(ticker.IsTimerRunning("short"));
        ticker.StopAllTimers();
        Assert.False(ticker.IsTimerRunning("any"));

        // 2880 minutes are exactly two days.
        ticker.StartTimer(2880 * 60, "days", false);
        Assert.Equal(("2D left", "Full"), (ticker.TimeInDays("days"), ticker.TimeInDays("energyTimer")));
    }

    /// <summary>The clock on the wall jumps by an hour; nobody's countdown does.</summary>
    [Theory]
    [InlineData("2027-03-28T00:59:58Z")]
    [InlineData("2027-10-31T00:59:58Z")]
    public void A_countdown_knows_nothing_of_summer_time(string night)
    {
        // Berlin changes its clocks at 01:00 UTC on both dates, two seconds after the time set
        // here.
        using var home = LivingIn("Europe/Berlin");
        var online = new GeneralParameterConfigData { id = "NetworkCheckUrl", type = "string", value = Download.AlwaysThere };
        Assert.True(Get<IGameDB>().SaveConfig(online.GetTableName(), online.GetId(), RecordJson.To(online)));
        Restart();
        Seconds(6);
        Get<ServerTime>().Set(night);
        Get<TickerService>().StartTimer(7200, "party", false);
        Seconds(5);
        // About 7195 of 7200 seconds are left. An hour's jump would show as some 3595 or 10795.
        Assert.InRange(int.Parse(Get<TickerService>().TimerCounterInSeconds("party")), 7193, 7196);
    }
}

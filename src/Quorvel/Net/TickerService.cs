using System.Diagnostics;
using System.Globalization;

namespace Quorvel;

/// <summary>Countdowns and stopwatches by their names. They end with the game; those for gifts and events are reckoned anew from what is
/// stored.</summary>
public sealed partial class TickerService(ServerTime serverTime, NetworkCheck networkCheck, IRoutineRunner routineRunner, TimerLoopCompleteSignal onTimerLoopCompleteSignal,
    RewardStateModel rewardState, RewardConfigModel rewardConfig, EventConfigModel events, ILogger logger)
{
    public const string EnergyTimerID = "energyTimer", RewardTimerID = "rewardTimer";
    const string Any = "any", Gifts = "gifts";

    sealed class TickerObject
    {
        public Routine? Routine;
        public float TimeLeft;
        public string TimerCounter = "";
    }

    readonly Dictionary<string, TickerObject> _runningTickers = [];

    [PostConstruct]
    public void Init()
    {
        if (RilkSettingsData.Instance.IsRewardSystemEnabled) StartRewardTimer();
    }

    // ------------------------------------------------------------------ countdowns

    /// <summary>A timer that runs under the same name ends.</summary>
    public void StartTimer(float from, string id, bool looping)
    {
        StopTimer(id);
        var ticker = _runningTickers[id] = new() { TimeLeft = from };
        ticker.Routine = routineRunner.StartCoroutine(Tick(ticker, from, id, looping));
    }

    IEnumerator Tick(TickerObject ticker, float from, string id, bool looping)
    {
        var (last, byServer) = Now();
        while (true)
        {
            var (now, isServers) = Now();
            // Between the server's clock and the computer's nothing can be measured: then a second counts. A clock that was set back gives no time.
            ticker.TimeLeft -= isServers == byServer ? Math.Max(0, (float)(now - last).TotalSeconds) : 1;
            (last, byServer) = (now, isServers);
            var isOver = ticker.TimeLeft <= 0;
            if (isOver && looping) ticker.TimeLeft = from;
            ticker.TimerCounter = Minutes(ticker.TimeLeft);
            if (isOver) onTimerLoopCompleteSignal.Dispatch(id);
            yield return Wait.Seconds(1);
            if (!isOver || looping) continue;
            // A listener that heard of the end may have started it again.
            if (_runningTickers.GetValueOrDefault(id) == ticker) _runningTickers.Remove(id);
            yield break;
        }
    }

    (DateTime, bool) Now() => networkCheck.HasInternetConnection() ? (serverTime.GetUniversalTime(), true) : (DateTime.UtcNow, false);

    static string Minutes(float timeLeft)
    {
        var seconds = (int)MathF.Ceiling(Math.Max(0, timeLeft));
        return $"{seconds / 60}:{seconds % 60:00}";
    }

    public void StopTimer(string id)
    {
        if (_runningTickers.Remove(id, out var ticker) && ticker.Routine != null) routineRunner.StopCoroutine(ticker.Routine);
    }

    // ------------------------------------------------------------------ gifts and events

    public void StartRewardTimer()
    {
        if (!RilkSettingsData.Instance.IsRewardSystemEnabled) return;
        Say("yellow", "RewardTimer", "Init");
        if (RewardTimerCooldown() is > 0 and var left) StartTimer(left, RewardTimerID, looping: false);
    }

    /// <summary>Seconds until the next gift.</summary>
    public float RewardTimerCooldown()
    {
        var delay = GetRewardDelayInSeconds();
        if (delay == 0) return 0;
        var passed = (float)rewardState.TimeSinceLastReward(Gifts).TotalSeconds;
        Say("yellow", "RewardTimer: Last rewarded date", rewardState.GetLastRewardedDate(Gifts));
        Say("yellow", "RewardTimer: Reward cooldown", delay);
        Say("yellow", "RewardTimer: Difference in time", passed);
        var left = passed > 0 && passed < delay ? delay - passed : 0;
        if (left > 0) Say("yellow", "RewardTimer: New time", left);
        else Say("yellow", "RewardTimer:", "Timer expired");
        return left;
    }

    /// <summary>Without gifts in the tables there is nothing to wait for.</summary>
    public float GetRewardDelayInSeconds()
    {
        if (rewardConfig.GetById(Gifts) is not { delays.Count: > 0 } gifts) return 0;
        var delay = gifts.delays[(rewardState.NextReward(Gifts)?.index ?? 0) % gifts.delays.Count];
        return gifts.delayType switch
        {
            DelayType.Hours => delay * 3600,
            DelayType.Days => delay * 86400,
            DelayType.Minutes => delay * 60,
            _ => 1
        };
    }

    void Say(string color, string what, object value) => logger.Log(what.Colored(color), string.Create(CultureInfo.InvariantCulture, $"{value}"));
}

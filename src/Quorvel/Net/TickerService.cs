using System.Diagnostics;
using System.Globalization;

namespace Quorvel;

/// <summary>Countdowns and stopwatches by their names. They end with the game; those for gifts and events are reckoned anew from what is
/// stored.</summary>
public sealed class TickerService(ServerTime serverTime, NetworkCheck networkCheck, IRoutineRunner routineRunner, TimerLoopCompleteSignal onTimerLoopCompleteSignal,
    RewardStateModel rewardState, RewardConfigModel rewardConfig, EventConfigModel events, ILogger logger)
{
    public const string EnergyTimerID = "energyTimer", RewardTimerID = "rewardTimer";
    const string Any = "any", Gifts = "gifts";
    const int HoursADay = 24;

    sealed class TickerObject
    {
        public Routine? Routine;
        public float TimeLeft;
        public string TimerCounter = "";
    }

    readonly Dictionary<string, TickerObject> _runningTickers = [];
    readonly Dictionary<string, Stopwatch> _runningStopwatches = [];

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

    public void StopAllTimers()
    {
        foreach (var id in _runningTickers.Keys.ToList()) StopTimer(id);
    }

    public bool IsTimerRunning(string id) => id == Any ? _runningTickers.Count > 0 : _runningTickers.ContainsKey(id);

    public string TimerCounter(string id) => _runningTickers.TryGetValue(id, out var ticker) ? ticker.TimerCounter : WhenNoneRuns(id, "00:00");
    public string TimerCounterInSeconds(string id) => _runningTickers.TryGetValue(id, out var ticker) ? $"{(int)ticker.TimeLeft}" : WhenNoneRuns(id, "0");

    static string WhenNoneRuns(string id, string otherwise) => id switch { RewardTimerID => " ", EnergyTimerID => "Full", _ => otherwise };

    /// <summary>Whole days as long as there are some.</summary>
    public string TimeInDays(string id)
    {
        var counter = TimerCounter(id);
        var hours = GetFloat(counter.Split(':')[0]) / 60;
        return hours < HoursADay ? counter : $"{(int)hours / HoursADay}D left";
    }

    public float GetFloat(string text) => float.TryParse(text, CultureInfo.CurrentCulture, out var number) ? number : 0;

    // ------------------------------------------------------------------ stopwatches

    public void StartStopwatch(string id) => _runningStopwatches[id] = Stopwatch.StartNew();
    public void StopStopwatch(string id) => _runningStopwatches.Remove(id);
    public string StopwatchCounter(string id) => _runningStopwatches.TryGetValue(id, out var watch) ? watch.Elapsed.TotalSeconds.ToString("0.0") : "-";
    public bool IsStopwatchRunning(string id) => id == Any ? _runningStopwatches.Count > 0 : _runningStopwatches.ContainsKey(id);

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

    public bool RewardTimerExpired() => RewardTimerCooldown() == 0;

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

    public void StartEventTimer(string eventId)
    {
        Say("blue", "EventTimer", "Start");
        if (EventTimerCooldown(eventId) is > 0 and var left) StartTimer(left, eventId, looping: false);
    }

    /// <summary>Seconds until the event is over.</summary>
    public float EventTimerCooldown(string eventId)
    {
        var end = serverTime.ToLocal(events.GetEventEndDate(eventId));
        var left = -(float)serverTime.Since(end).TotalSeconds;
        Say("blue", "EventTimer: End Event Date", end);
        Say("blue", "EventTimer: Difference in time", left);
        if (left > 0) Say("blue", "EventTimer: New time", left);
        else Say("blue", "EventTimer:", $"Event {eventId} expired!");
        return Math.Max(0, left);
    }

    void Say(string color, string what, object value) => logger.Log(what.Colored(color), string.Create(CultureInfo.InvariantCulture, $"{value}"));
}

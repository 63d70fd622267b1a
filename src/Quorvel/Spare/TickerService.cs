/*
 * Answers by id whether timers and stopwatches run and what they show, and starts an event's
 * countdown. Timers count down in _runningTickers, stopwatches count up in _runningStopwatches,
 * and the id Any asks whether there is an entry at all. An event's timer runs under the event's
 * own id, for the seconds that EventTimerCooldown returns.
 */
using System.Diagnostics;
using System.Globalization;

namespace Quorvel;

public sealed partial class TickerService
{
    const int HoursADay = 24;

    readonly Dictionary<string, Stopwatch> _runningStopwatches = [];

    public void StopAllTimers()
    {
        // The keys are copied first, so that stopping a timer may change the dictionary during the
        // loop.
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
        // The part before the first colon counts as minutes: "3000:00" makes 50 hours and so "2D
        // left", while "90:00" stays as it is. "Full" parses to 0 and is also returned unchanged.
        var hours = GetFloat(counter.Split(':')[0]) / 60;
        return hours < HoursADay ? counter : $"{(int)hours / HoursADay}D left";
    }

    public float GetFloat(string text) => float.TryParse(text, CultureInfo.CurrentCulture, out var number) ? number : 0;

    /// <summary>
    /// Starting an id again replaces its stopwatch, so it counts from zero.
    /// </summary>
    public void StartStopwatch(string id) => _runningStopwatches[id] = Stopwatch.StartNew();
    public void StopStopwatch(string id) => _runningStopwatches.Remove(id);
    public string StopwatchCounter(string id) => _runningStopwatches.TryGetValue(id, out var watch) ? watch.Elapsed.TotalSeconds.ToString("0.0") : "-";
    public bool IsStopwatchRunning(string id) => id == Any ? _runningStopwatches.Count > 0 : _runningStopwatches.ContainsKey(id);

    public bool RewardTimerExpired() => RewardTimerCooldown() == 0;

    public void StartEventTimer(string eventId)
    {
        Say("blue", "EventTimer", "Start");
        if (EventTimerCooldown(eventId) is > 0 and var left) StartTimer(left, eventId, looping: false);
    }

    /// <summary>Seconds until the event is over.</summary>
    public float EventTimerCooldown(string eventId)
    {
        var end = serverTime.ToLocal(events.GetEventEndDate(eventId));
        // Since is negative while the end lies ahead, so -90 becomes 90 seconds left.
        var left = -(float)serverTime.Since(end).TotalSeconds;
        Say("blue", "EventTimer: End Event Date", end);
        Say("blue", "EventTimer: Difference in time", left);
        if (left > 0) Say("blue", "EventTimer: New time", left);
        else Say("blue", "EventTimer:", $"Event {eventId} expired!");
        return Math.Max(0, left);
    }
}

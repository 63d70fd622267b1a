/*
 * Stores a countdown as an end time instead of a remainder, so nothing has to tick. StartTimer
 * sets that end from the interval, and IsTargetReached compares it with the clock at each read.
 * Reaching it changes no state: IsTiming stays true until FinishTimer is called, which also counts
 * the round.
 */
using System.Globalization;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>What those see who only look at a timer.</summary>
public interface IVimoTimerData
{
    bool IsTiming { get; }
    DateTime TargetTime { get; }
    TimeSpan IntervalTime { get; }
    bool IsTargetReached { get; }
    int FinishCount { get; }
    void ChangeInterval(TimeSpan newInterval, bool changeTarget);
    void ChangeNotificationText(string text);
}

/// <summary>Counts down by the player's own clock, also while the game is closed. Kept inside other records.</summary>
public sealed class VimoTimerData : IVimoTimerData
{
    public VimoTimerData() { }
    public VimoTimerData(TimeSpan interval, string notificationText)
    {
        IntervalTime = interval;
        NotificationText = notificationText;
    }

    public bool IsTiming { get; set; }
    public DateTime TargetTime { get; set; }
    public int FinishCount { get; set; }
    public string? NotificationText { get; set; }

    [JsonIgnore] public TimeSpan IntervalTime { get; private set; }

    /// <summary>The interval as a text, for the saved game.</summary>
    public string IntervalString
    {
        get => IntervalTime.ToString("c", CultureInfo.InvariantCulture);
        // Text that can't be parsed leaves the interval as it was; 90 minutes reads "01:30:00".
        set { if (TimeSpan.TryParse(value, CultureInfo.InvariantCulture, out var interval)) IntervalTime = interval; }
    }

    /// <summary>
    /// Also true for a timer that isn't running, even one never started.
    /// </summary>
    [JsonIgnore] public bool IsTargetReached => !IsTiming || DateTime.Now >= TargetTime;

    public bool StartTimer()
    {
        IsTiming = true;
        TargetTime = DateTime.Now + IntervalTime;
        return true;
    }

    public void FinishTimer()
    {
        IsTiming = false;
        TargetTime = DateTime.Now;
        FinishCount++;
    }

    public void ReachTargetNow() => TargetTime = DateTime.Now;
    public void ChangeTarget(DateTime target) => TargetTime = target;
    public void ChangeTarget(TimeSpan by) => TargetTime += by;
    public void ResetFinishCount() => FinishCount = 0;
    public void ChangeNotificationText(string text) => NotificationText = text;

    public void ChangeInterval(TimeSpan newInterval, bool changeTarget)
    {
        // Must come before the new interval is stored, since the shift needs the old one. Time
        // already spent still counts: with 4 of 10 minutes left, a change to 15 leaves 9.
        if (changeTarget && IsTiming) TargetTime += newInterval - IntervalTime;
        IntervalTime = newInterval;
    }
}

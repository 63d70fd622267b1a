using System.Globalization;

namespace Quorvel;

/// <summary>The clock of the game's time rules: the last time heard from the server and the seconds played since. It stands still
/// while the game is closed, so that changing the device's clock wins nothing. As long as no server has ever given the time,
/// the computer's clock does. All times are local ones in whole seconds.</summary>
public sealed class ServerTime(IRoutineRunner routineRunner)
{
    const string Tag = nameof(ServerTime), TimeDiff = "ServerTime_TimeDiff", Heard = "ServerTime_Heard";
    const int NewDayHour = 6;

    [Inject(Optional = true)] ISyncService? syncService { get; set; }
    [Inject] GamePausedSignal gamePausedSignal { get; set; } = null!;
    [Inject] GameQuitSignal gameQuitSignal { get; set; } = null!;

    DateTime _serverTime;
    TimeSpan _timeDiff;
    bool heard;
    Routine? _loopRoutine;

    /// <summary>Developers look into the future with it; forgotten when the game ends.</summary>
    public TimeSpan SkipTimeForDebug { get; set; }

    [PostConstruct]
    public void Init()
    {
        heard = QVPlayerPrefs.GetValue(Heard, false) && DateTime.TryParse(QVPlayerPrefs.GetValue(Tag, ""), CultureInfo.InvariantCulture, out _serverTime);
        if (heard) _timeDiff = TimeSpan.FromSeconds(QVPlayerPrefs.GetValue(TimeDiff, 0));
        else _serverTime = ToLocal(DateTime.Now);
        Log.Info($"{Tag}: Init - Set server time to: {_serverTime} Set time diff to: {_timeDiff.TotalSeconds}");
        ReCalculateTimeDiffFromServer();
        gamePausedSignal.AddListener(OnGamePausedOrQuit);
        gameQuitSignal.AddListener(OnGamePausedOrQuit);
    }

    public void OnGamePausedOrQuit()
    {
        var seconds = (int)_timeDiff.TotalSeconds;
        Log.Info($"{Tag}: OnGamePaused - Saving Server Time {_serverTime} ,time difference: {seconds}");
        QVPlayerPrefs.SetValue(Tag, _serverTime.ToString(CultureInfo.InvariantCulture));
        QVPlayerPrefs.SetValue(TimeDiff, seconds);
        QVPlayerPrefs.SetValue(Heard, heard);
        QVPlayerPrefs.Save();
    }

    /// <summary>The server's answer. What was counted before it is part of it.</summary>
    public void Set(string serverTime)
    {
        _serverTime = ToLocal(serverTime);
        (_timeDiff, heard) = (TimeSpan.Zero, true);
        ReCalculateTimeDiffFromServer();
        Log.Info($"ServerTime.Set: serverTime={_serverTime} timeDiff={_timeDiff}");
    }

    public void Refresh() => syncService?.GetServerTime();

    public void ReCalculateTimeDiffFromServer()
    {
        if (_loopRoutine != null) routineRunner.StopCoroutine(_loopRoutine);
        _loopRoutine = routineRunner.StartCoroutine(Count());
    }

    IEnumerator Count()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            _timeDiff += TimeSpan.FromSeconds(1);
            // A computer that slept meanwhile is ahead.
            if (!heard && DateTime.UtcNow - Universal(_serverTime) is var passed && passed > _timeDiff) _timeDiff = passed;
        }
    }

    // ------------------------------------------------------------------ now

    public DateTime GetLocalTime() => Later(_serverTime, _timeDiff + SkipTimeForDebug);

    /// <summary>Runs on evenly in the nights in which summer time begins and ends.</summary>
    public DateTime GetUniversalTime() => Universal(_serverTime) + _timeDiff + SkipTimeForDebug;

    /// <summary>What has really passed since an earlier time: summer time moves the clock by an hour in which no time has passed.</summary>
    public TimeSpan Since(DateTime earlier) => Universal(GetLocalTime()) - Universal(earlier);

    public string GetAsServerString() => ToServerString(GetLocalTime());
    public string GetTodayStart() => ToServerString(GetDateStart(GetLocalTime()));

    /// <summary>When she last turned away from the game.</summary>
    public DateTime GetPersistedServerTime() =>
        DateTime.TryParse(QVPlayerPrefs.GetValue(Tag, ""), CultureInfo.InvariantCulture, out var time) ? Later(time, TimeSpan.FromSeconds(QVPlayerPrefs.GetValue(TimeDiff, 0))) : default;

    /// <summary>Days begin at six in the morning. The first one after the stored day only counts from seven on.</summary>
    public bool IsNewDay(string storedDay)
    {
        var now = GetLocalTime();
        var days = (GetDateStart(now) - ToLocal(storedDay)).Days;
        return days > 1 || days == 1 && now.Hour > NewDayHour;
    }

    // ------------------------------------------------------------------ conversions

    public DateTime ToLocal(string time) => TruncateMillisecs(DateTime.Parse(time, CultureInfo.InvariantCulture));
    public DateTime ToLocal(DateTime time) => TruncateMillisecs(time);

    public string ToServerString(DateTime gameTime) => Universal(gameTime).ToString("O", CultureInfo.InvariantCulture).Replace(".0000000", "");

    public static DateTime Universal(DateTime local) => DateTime.SpecifyKind(local, DateTimeKind.Local).ToUniversalTime();
    DateTime Later(DateTime local, TimeSpan by) => TruncateMillisecs((Universal(local) + by).ToLocalTime());

    public DateTime GetDateStart(DateTime time) => time.Date.AddHours(NewDayHour);
    public DateTime TruncateTime(DateTime time) => time.Date.AddHours(12);
    public DateTime TruncateMillisecs(DateTime time) => new(time.Year, time.Month, time.Day, time.Hour, time.Minute, time.Second);
}

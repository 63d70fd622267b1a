namespace Game;

/// <summary>Remembers when she was here last, and has everything that goes by days and hours. Each unit is made when somebody first asks
/// for it.</summary>
public sealed class GameXKRControl : Component
{
    bool m_TimerIsRunning;

    public GameXKRTimerUnit TimerUnit => field ??= new(VimoRoot.GetInstance<GameXKRStateModel>(), VimoRoot.GetInstance<GameXKRTimerTargetReachedSignal>());
    public GameXKRDailyGiftUnit DailyGiftUnit => field ??= new(this);
    public GameXKRSummerBeachUnit SummerBeachUnit => field ??= new(this);

    public void StartupTimerLoop()
    {
        if (m_TimerIsRunning) return;
        m_TimerIsRunning = true;
        StartRoutine(TimerUnit.RunTimerLoop());
    }

    protected override void OnPause(bool paused)
    {
        if (paused) RecordActiveTime();
    }

    protected override void OnQuit() => RecordActiveTime();

    static void RecordActiveTime() => VimoRoot.GetInstance<GameXKRStateModel>().LastActiveTime = DateTime.Now;
}

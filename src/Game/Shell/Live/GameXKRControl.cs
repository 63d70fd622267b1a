namespace Game;

/// Remembers when she was here last, and keeps the timers that run on while the game is closed.
public sealed class GameXKRControl : Component
{
    bool m_TimerIsRunning;

    /// Made when somebody first asks for it.
    public GameXKRTimerUnit TimerUnit => field ??= new(VimoRoot.GetInstance<GameXKRStateModel>(), VimoRoot.GetInstance<GameXKRTimerTargetReachedSignal>());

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

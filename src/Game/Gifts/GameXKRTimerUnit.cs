/*
 * Keeps the contest timers in the saved record, under the names of their ids, and announces those
 * that have run out. The constructor fills the record once per save. After that, the public
 * methods look a timer up and change it there, and a loop that GameXKRControl starts checks them
 * once a second and dispatches the signal.
 */
namespace Game;

/// <summary>
/// The names are the keys in the record, so a renamed member no longer finds its saved timer.
/// </summary>
public enum GameXKRTimerID { None, ContestUnevenBars, ContestBalanceBeam, ContestValut }

/// <summary>A timer has run out. Each says so once for every start.</summary>
public sealed class GameXKRTimerTargetReachedSignal : Signal<GameXKRTimerID>;

/// <summary>Timers of half an hour, one for each apparatus but the floor, kept with the saved game and running on while it is closed. Nothing
/// starts them yet.</summary>
public sealed class GameXKRTimerUnit
{
    static readonly TimeSpan interval = TimeSpan.FromMinutes(30);

    static readonly (GameXKRTimerID Timer, string Notification)[] timers =
    [
        (GameXKRTimerID.ContestUnevenBars,  "txt_notification_contest_unevenbars"),
        (GameXKRTimerID.ContestBalanceBeam, "txt_notification_contest_balancebeam"),
        (GameXKRTimerID.ContestValut,       "txt_notification_contest_valut"),
    ];

    /// <summary>
    /// Only ids listed here are checked by TimerTick; a new timer needs a place here as well as in
    /// the table above.
    /// </summary>
    static readonly GameXKRTimerID[] m_TimerIds = [GameXKRTimerID.ContestBalanceBeam, GameXKRTimerID.ContestUnevenBars, GameXKRTimerID.ContestValut];

    readonly GameXKRStateModel state;
    readonly GameXKRTimerTargetReachedSignal reached;
    /// <summary>
    /// Kept in memory only, so it is empty again in every run.
    /// </summary>
    readonly HashSet<GameXKRTimerID> told = [];

    public GameXKRTimerUnit(GameXKRStateModel state, GameXKRTimerTargetReachedSignal reached)
    {
        (this.state, this.reached) = (state, reached);
        // A record that was filled before keeps its timers, so later changes to the table don't
        // reach it.
        if (!state.SetUnitInited(nameof(GameXKRTimerUnit))) return;
        state.TimerDic.Clear();
        foreach (var (timer, notification) in timers) state.TimerDic[timer.ToString()] = new(interval, notification);
        state.SaveState();
    }

    /// <summary>Null for a timer that isn't there.</summary>
    public IVimoTimerData? GetTimerData(GameXKRTimerID id) => GetTimerDataEntity(id);

    public VimoTimerData? GetTimerDataEntity(GameXKRTimerID id) => state.TimerDic.GetValueOrDefault(id.ToString());

    public bool StartTimer(GameXKRTimerID id, bool save)
    {
        if (GetTimerDataEntity(id) is not { } timer) return false;
        timer.StartTimer();
        // Otherwise a timer announced earlier in this run would stay silent after its new start.
        told.Remove(id);
        if (save) state.SaveState();
        return true;
    }

    /// <summary>
    /// A timer that is missing or not running gives null, and then Change neither alters nor saves
    /// anything.
    /// </summary>
    public void FinishTimer(GameXKRTimerID id, bool save) => Change(GetTimerDataEntity(id) is { IsTiming: true } timer ? timer.FinishTimer : null, save);
    public void ReachTargetNow(GameXKRTimerID id, bool save) => Change(GetTimerDataEntity(id) is { IsTiming: true } timer ? timer.ReachTargetNow : null, save);
    public void ResetTimerFinishCount(GameXKRTimerID id, bool save) => Change(GetTimerDataEntity(id) is { } timer ? timer.ResetFinishCount : null, save);
    public int GetTimerFinishCount(GameXKRTimerID id) => GetTimerDataEntity(id)?.FinishCount ?? 0;

    void Change(Action? change, bool save)
    {
        if (change == null) return;
        change();
        if (save) state.SaveState();
    }

    public IEnumerator RunTimerLoop()
    {
        while (true)
        {
            TimerTick();
            yield return Wait.Seconds(1);
        }
    }

    public void TimerTick()
    {
        foreach (var id in m_TimerIds)
            if (!told.Contains(id) && GetTimerDataEntity(id) is { IsTiming: true, IsTargetReached: true })
            {
                // Noted before the dispatch, so that a listener who restarts the timer at once
                // clears the note and the next end is announced too.
                told.Add(id);
                reached.Dispatch(id);
            }
    }
}

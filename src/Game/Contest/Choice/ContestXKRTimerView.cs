/*
 * Polls its timer on each update, hides its object when the timer is missing or reached, and
 * otherwise writes the time left. The clock icon turns by a tween chain that Rotate restarts
 * through Then.
 */
namespace Game;

/// <summary>How long an apparatus still rests. It goes when that time is over, and doesn't come back in this visit.</summary>
public sealed class ContestXKRTimerView : GameView
{
    public GameXKRTimerID m_TimeID;

    SceneObject m_TimeFrame = null!;
    Text m_TxtTime = null!;
    bool m_IsRotating;

    [Inject] GameXKRControl xkrControl { get; set; } = null!;

    public static SceneObject Build(GameXKRTimerID id) => new SceneObject("Timer").With<ContestXKRTimerView>(view =>
    {
        view.m_TimeID = id;
        view.Object.Add(
            Kit.Icon("UI/clock", 54).At(0, 14).Is(out view.m_TimeFrame),
            Kit.Label("", Hue.Violet, 20, 120, 28).At(0, -24).Is(out view.m_TxtTime));
    });

    /// <summary>
    /// From one hour on the seconds are left out: 1:05:30 reads "1h 05min", while 0:05:07 reads "5m
    /// 07sec".
    /// </summary>
    public static string Left(TimeSpan time) => time.Hours > 0 ? $"{time.Hours}h {time.Minutes:D2}min" : $"{time.Minutes}m {time.Seconds:D2}sec";

    protected override void OnEnabled()
    {
        base.OnEnabled();
        m_IsRotating = false;
    }

    protected override void OnDisabled()
    {
        // The chain would go on calling Rotate, so it is cancelled. With the flag cleared, the
        // next running update starts exactly one new chain.
        Tweens.Cancel(m_TimeFrame);
        m_IsRotating = false;
        base.OnDisabled();
    }

    protected override void OnUpdate()
    {
        if (xkrControl.TimerUnit.GetTimerData(m_TimeID) is not { IsTargetReached: false } timer)
        {
            Object.Active = false;
            return;
        }
        m_TxtTime.Content = Left(timer.TargetTime - DateTime.Now);
        if (!m_IsRotating) Rotate();
    }

    void Rotate()
    {
        m_IsRotating = true;
        m_TimeFrame.TurnTo(m_TimeFrame.LocalAngles - new Vector3(0, 0, 90), 0.5f).With(Ease.OutBack).After(0.3f).Then(Rotate);
    }
}

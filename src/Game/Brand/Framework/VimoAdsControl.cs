using Quorvel;

namespace Game;

/// Asks for videos on behalf of locked items, one at a time.
public sealed class VimoAdsControl : GameView
{
    IVimoLockableStateControl? waiting;
    int answeredAt = -1;

    /// Whoever stays away longer begins anew with what videos unlock.
    static readonly TimeSpan away = TimeSpan.FromMinutes(5);

    public DateTime m_LoseFocusTime = DateTime.UtcNow;

    [Inject] IRewardedAds rewardedAds { get; set; } = null!;
    [Inject] UpdateRvStatusSignal updateRvStatusSignal { get; set; } = null!;

    public bool RVReady => rewardedAds.IsAdReady();
    public bool IsRVRequesting => waiting != null || answeredAt == Clock.Frame;

    public bool RequesetRV(IVimoLockableStateControl control)
    {
        if (IsRVRequesting || !RVReady) return false;
        waiting = control;
        rewardedAds.ShowAd().Then(Answer).Catch(_ => Answer(false));
        return true;
    }

    /// A button that has gone meanwhile gets nothing.
    void Answer(bool seen)
    {
        var control = waiting;
        waiting = null;
        answeredAt = Clock.Frame;
        if (seen && control is not EngineObject { Destroyed: true }) control?.OnRvReleased();
        updateRvStatusSignal.Dispatch();
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused) m_LoseFocusTime = DateTime.UtcNow;
        else if (DateTime.UtcNow - m_LoseFocusTime > away) VimoRoot.GetInstance<VimoGlobalData>().ClearRvRelease();
    }

    /// Between two scenes. There is nothing to show yet.
    public IEnumerator ShowInterstitial(Action shown, Action done)
    {
        done();
        yield break;
    }
}

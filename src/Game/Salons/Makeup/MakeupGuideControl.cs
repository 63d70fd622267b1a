namespace Game;

/// <summary>Shows what can be done: rings where a tool belongs, and, when nobody does anything, a hand that brings one to her face.</summary>
public sealed class MakeupGuideControl : Component
{
    /// <summary>Seconds until the hand comes: to who can't know yet what to do, after a finger or another hand, to a tool that doesn't come to its
    /// place, and to who has asked.</summary>
    const float AtFirst = 1.5f, Later = PointingHand.Patience, LostWithTool = 1.2f, Asked = 0.6f;

    public MakeupPaintingTip Tip = null!;

    /// <summary>Lets the hand come and show something; null when there is nothing to show.</summary>
    public Func<SceneObject?> Shows = () => null;

    SceneObject? hand;
    float left = AtFirst, patience = AtFirst;
    bool toolIsOut;

    protected override void OnUpdate()
    {
        if (Input.Touches is [{ Phase: TouchPhase.Begun }, ..]) patience = Later;
        // A finger that holds a tool may need the hand, too. While the curtain opens she hasn't seen anything yet.
        if (GuideHand.AnyShown || TouchLock.Closed || Input.Touches.Count > 0 && !toolIsOut) left = patience;
        if ((left -= Clock.Delta) > 0) return;
        if (hand != null) hand.Destroy();
        hand = Shows();
        (left, patience) = (Later, Later);
    }

    /// <summary>Called when a tab is opened: the time until the hand comes begins anew.</summary>
    public void getMakeupCategoryButton() => left = patience;

    /// <summary>Lets the hand come soon after the finger that is there now: she has asked what to do.</summary>
    public void Explain() => patience = Asked;

    public void PlayPosGuide(VimoMakeupCategory category, int index = -1) => Tip.Play(MakeupData.SpotsOf(category, index));

    /// <summary>Lets the hand show the way if the tool doesn't come to its place.</summary>
    public void PlayFinger() => (toolIsOut, left) = (true, LostWithTool);

    public void StopFinger()
    {
        (toolIsOut, left) = (false, Later);
        if (hand != null) hand.Destroy();
    }

    public void Stop()
    {
        Tip.Stop();
        StopFinger();
    }
}

namespace Game;

/// <summary>Writes down when touch is locked and given back, and by whom.</summary>
public sealed class TestUnTouchDebug : Component
{
    bool isEnable = true;

    public TestUnTouchDebug() => Stage.ReadInput += Look;

    protected override void OnDestroyed() => Stage.ReadInput -= Look;

    // Also while its panel is closed.
    void Look()
    {
        if (isEnable == !TouchLock.Closed) return;
        isEnable = !isEnable;
        DebugLoadingView.SetText(isEnable ? "Touch is given back" : $"Touch is locked by {TouchLock.Owner}");
    }
}

namespace Quorvel;

/// Keeps a panel of the screen's size clear of what covers the screen's edges. A window has nothing there: in it the panel
/// simply reaches from edge to edge.
public sealed class SafeAreaFitter : Component
{
    [Flags] public enum FitMode { Left = 1, Right = 2, Top = 4, Bottom = 8 }

    public const FitMode FIT_MODE_ALL = FitMode.Left | FitMode.Right | FitMode.Top | FitMode.Bottom;

    /// The other sides stay where the panel has them.
    public FitMode _fitMode = FIT_MODE_ALL;

    protected override void OnStart() => FitSafeArea(new(Vector2.Zero, Window.Size));

    /// In pixels.
    public void FitSafeArea(Box safeArea)
    {
        if (Object.Rectangle is not { } panel) return;
        Vector2 low = safeArea.Min / Window.Size, high = safeArea.Max / Window.Size;
        panel.AnchorMin = new(Fits(FitMode.Left) ? low.X : panel.AnchorMin.X, Fits(FitMode.Bottom) ? low.Y : panel.AnchorMin.Y);
        panel.AnchorMax = new(Fits(FitMode.Right) ? high.X : panel.AnchorMax.X, Fits(FitMode.Top) ? high.Y : panel.AnchorMax.Y);
    }

    bool Fits(FitMode side) => (_fitMode & side) != 0;
}

namespace Game;

/// <summary>Keeps a panel of the screen's size clear of what covers the screen's edges. A window has nothing there: in it the panel
/// simply reaches from edge to edge.</summary>
public sealed class SafeAreaFitter : Component
{
    [Flags] public enum FitMode { Left = 1, Right = 2, Top = 4, Bottom = 8 }
    public const FitMode FIT_MODE_ALL = FitMode.Left | FitMode.Right | FitMode.Top | FitMode.Bottom;

    /// <summary>When it looks at the edges: once at one of these times, or all the time.</summary>
    [Flags] public enum RefreshFlag { Once = 0, Continuous = 1, OnAwake = 256, OnStart = 512, AfterStart = 1024, OnUpdate = 2048 }
    public enum RefreshMode { OnAwake = 256, OnStart = 512, AfterStart = 1024, OnUpdateOnce = 2048, OnUpdateContinuously = 2049 }

    public RefreshMode _refreshMode = RefreshMode.OnStart;

    /// <summary>The sides that are kept clear. The others stay where the panel has them.</summary>
    public FitMode _fitMode = FIT_MODE_ALL;

    /// <summary>The panel that is kept clear: its own one, unless it is told another.</summary>
    public Rectangle? _panel;

    FitMode _lastFitMode;
    Box _lastSafeArea;
    Vector2 _originalAnchorMin, _originalAnchorMax;

    public Rectangle? Panel => _panel ?? Object.Rectangle;
    public bool AlreadyRefreshed { get; private set; }
    public bool RefreshIsContinuous => MatchRefreshFlag(RefreshFlag.Continuous);
    public bool MatchFitMode(FitMode mode) => (_fitMode & mode) == mode;
    public bool MatchRefreshFlag(RefreshFlag flag) => ((RefreshFlag)_refreshMode & flag) == flag;
    public bool ShouldRefresh(RefreshFlag point) => MatchRefreshFlag(point) && (RefreshIsContinuous || !AlreadyRefreshed);

    protected override void OnWake() => Refresh(RefreshFlag.OnAwake);

    protected override void OnStart()
    {
        Refresh(RefreshFlag.OnStart);
        if (_refreshMode == RefreshMode.AfterStart) StartRoutine(RefreshLater());
    }

    IEnumerator RefreshLater()
    {
        yield return Wait.EndOfFrame;
        Refresh(RefreshFlag.AfterStart);
    }

    protected override void OnUpdate() => Refresh(RefreshFlag.OnUpdate);

    public void Refresh(RefreshFlag point)
    {
        if (ShouldRefresh(point)) AlreadyRefreshed |= RefreshSafeArea();
    }

    /// <summary>False when there is no panel.</summary>
    public bool RefreshSafeArea()
    {
        if (Panel == null) return false;
        var safeArea = SafeAreaBinding.SafeArea;
        if (!NeedFitSafeArea(safeArea)) return true;
        FitSafeArea(safeArea);
        (_lastSafeArea, _lastFitMode) = (safeArea, _fitMode);
        return true;
    }

    public bool NeedFitSafeArea(Box safeArea) => safeArea != _lastSafeArea || _fitMode != _lastFitMode;

    /// <summary>Fits the panel to this part of the window, in pixels.</summary>
    public void FitSafeArea(Box safeArea)
    {
        if (Panel is not { } panel) return;
        if (!AlreadyRefreshed) RecordOriginalAnchors();
        Vector2 low = safeArea.Min / Window.Size, high = safeArea.Max / Window.Size;
        panel.AnchorMin = new(MatchFitMode(FitMode.Left) ? low.X : _originalAnchorMin.X, MatchFitMode(FitMode.Bottom) ? low.Y : _originalAnchorMin.Y);
        panel.AnchorMax = new(MatchFitMode(FitMode.Right) ? high.X : _originalAnchorMax.X, MatchFitMode(FitMode.Top) ? high.Y : _originalAnchorMax.Y);
    }

    public void RecordOriginalAnchors() => (_originalAnchorMin, _originalAnchorMax) = (Panel!.AnchorMin, Panel.AnchorMax);
}

/// <summary>Lets a background on a SafeAreaFitter's panel reach the screen's own edges all the same.</summary>
public sealed class SafeAreaChildAntiFitter : Component
{
    public SafeAreaFitter.FitMode _antiFitMode = SafeAreaFitter.FIT_MODE_ALL;

    SafeAreaFitter? fitter;
    Vector2 _originalAnchorMin, _originalAnchorMax;

    public bool MatchAntiFitMode(SafeAreaFitter.FitMode mode) => (_antiFitMode & mode) == mode;
    public bool ShouldAntiFit(SafeAreaFitter.FitMode mode) => MatchAntiFitMode(mode) && fitter!.MatchFitMode(mode);

    protected override void OnStart()
    {
        if (Init()) StartRoutine(Follow());
    }

    public bool Init()
    {
        fitter = Object.GetAbove<SafeAreaFitter>();
        if (fitter == null || Object.Rectangle is not { } own) return false;
        (_originalAnchorMin, _originalAnchorMax) = (own.AnchorMin, own.AnchorMax);
        return true;
    }

    /// <summary>Waits until the panel has been fitted, which may come later, and then reaches for the screen's edges.</summary>
    IEnumerator Follow()
    {
        do
        {
            if (fitter!.AlreadyRefreshed) AntiFit();
            yield return Wait.EndOfFrame;
        }
        while (fitter.RefreshIsContinuous || !fitter.AlreadyRefreshed);
        AntiFit();
    }

    /// <summary>Stretches its object beyond the panel, to the screen's own edges.</summary>
    public void AntiFit()
    {
        var (own, panel) = (Object.Rectangle!, fitter!.Panel!);
        var size = panel.AnchorMax - panel.AnchorMin;
        Vector2 low = -panel.AnchorMin / size, high = (Vector2.One - panel.AnchorMax) / size + Vector2.One;
        own.AnchorMin = new(ShouldAntiFit(SafeAreaFitter.FitMode.Left) ? low.X : _originalAnchorMin.X, ShouldAntiFit(SafeAreaFitter.FitMode.Bottom) ? low.Y : _originalAnchorMin.Y);
        own.AnchorMax = new(ShouldAntiFit(SafeAreaFitter.FitMode.Right) ? high.X : _originalAnchorMax.X, ShouldAntiFit(SafeAreaFitter.FitMode.Top) ? high.Y : _originalAnchorMax.Y);
    }
}

/// <summary>The panel of a screen that is fitted by hand.</summary>
public sealed class SetCanvasBounds : Component
{
    public Rectangle? panel;

    public Box GetSafeArea() => SafeAreaBinding.SafeArea;

    public void ApplySafeArea(Box area)
    {
        if (panel == null) return;
        (panel.AnchorMin, panel.AnchorMax) = (area.Min / Window.Size, area.Max / Window.Size);
    }

    /// <summary>Its part of the screen's width.</summary>
    public float GetLandscapeRatio() => panel == null ? 1 : panel.AnchorMax.X - panel.AnchorMin.X;
}

/// <summary>Tells which part of the window is free. On a desktop nothing covers its edges.</summary>
public static class SafeAreaBinding
{
    /// <summary>The part of the window that nothing covers, in pixels.</summary>
    public static Box SafeArea => new(Vector2.Zero, Window.Size);

    /// <summary>Whether something covers an edge of the window.</summary>
    public static bool IsSafeAreaInserts => SafeArea != new Box(Vector2.Zero, Window.Size);
}

namespace Game;

/// <summary>Where popups are shown, over a mask.</summary>
public interface IModalsCanvas
{
    event Action MaskClickEvent;
    void ShowMask();
    void HideMask();
}

/// <summary>Shows one popup at a time. Those whose place was taken wait below it, the others in a queue.</summary>
public sealed class ModalityManager : MonoService, IModalityManager
{
    readonly List<IModalHandle> queue = [], sustained = [];
    IModalHandle? current;
    IModalsCanvas? canvas;
    SceneObject? parent;

    public bool IsModalPresent => current != null;
    public string ModalName => current?.Name ?? "";

    protected override IEnumerator InitService(IServiceResolver resolver)
    {
        parent = Object.GetAbove<GameApplication>()?.Object.GetBelow<Canvas>()?.Object;
        canvas = parent?.Get<IModalsCanvas>();
        if (parent is null) CoreLogger.LogError("ModalsService", "cannot find parent canvas in scene");
        if (canvas != null) canvas.MaskClickEvent += OnMaskClick;
        yield break;
    }

    public IModalHandle Add(IModalHandle handle, bool isOverriding, bool isStacking)
    {
        handle.CloseCompleteEvent += OnClosed;
        if (current != null && !isOverriding && !isStacking)
        {
            queue.Add(handle);
            return handle;
        }
        // Hiding a popup that is just leaving ends it at once, and its end may open another one: that one is covered, too.
        while (current is { } covered)
        {
            current = null;
            sustained.Add(covered);
            if (!(isOverriding && isStacking)) covered.MoveToBackground();
        }
        if (WantsMask(handle)) canvas?.ShowMask();
        Open(handle);
        return handle;
    }

    static bool WantsMask(IModalHandle handle) => handle.MaskType != IModalMaskType.NonMasked;

    void Open(IModalHandle handle)
    {
        current = handle;
        handle.Parent = parent;
        handle.Open();
    }

    void OnClosed(IModalHandle handle)
    {
        handle.CloseCompleteEvent -= OnClosed;
        handle.Destroy();
        if (handle != current)
        {
            if (!sustained.Remove(handle)) queue.Remove(handle);
            // The mask was perhaps only there for it.
            else if (!sustained.Exists(WantsMask) && (current == null || !WantsMask(current))) canvas?.HideMask();
            return;
        }
        current = null;
        var next = sustained.Count > 0 ? sustained[^1] : queue.Count > 0 ? queue[0] : null;
        // A popup without a mask leaves that of the one below it.
        if (next != null && (WantsMask(next) || sustained.Exists(WantsMask))) canvas?.ShowMask();
        else canvas?.HideMask();
        if (next == null) return;
        if (sustained.Remove(next))
        {
            current = next;
            next.RetunToForeground();
            return;
        }
        queue.Remove(next);
        Open(next);
    }

    void OnMaskClick()
    {
        if (current is { MaskType: IModalMaskType.CloseOnOutSideTap }) current.Close();
    }

    /// <summary>Popups that wait never show; covered ones go with the one on top. Each calls the listeners that wait for its end.</summary>
    public void CloseAllModals()
    {
        foreach (var hidden in (IModalHandle[])[.. queue, .. sustained]) Close(hidden);
        if (current != null) Close(current);
    }

    /// <summary>A popup whose farewell fails goes without it: else it would lie over every room to come.</summary>
    void Close(IModalHandle handle)
    {
        try { handle.Close(); }
        catch (Exception fault)
        {
            Log.Fault($"popup {handle.Name}, while it closes", fault);
            OnClosed(handle);
        }
    }
}

/// <summary>The canvas of the popups, and what lies behind them.</summary>
public sealed class ModalsCanvas : Component, IModalsCanvas
{
    const float Seconds = 0.25f;

    public SceneObject mask = null!;

    public event Action? MaskClickEvent;

    protected override void OnWake() => mask.Get<PointerTrigger>()?.On(PointerCall.Clicked, _ => MaskClickEvent?.Invoke());

    public void ShowMask()
    {
        mask.Active = true;
        Fade(1);
    }

    public void HideMask() => Fade(0)?.Then(() => mask.Active = false);

    /// <summary>Clears the view of the room while the last popup is still shrinking away. No finger reaches the room yet.</summary>
    public void LetGo(SceneObject leaving)
    {
        if (!mask.Active || Object.Children.Any(child => child != leaving && child.Get<AppModalView>() is { IsOpen: true })) return;
        Fade(0);
        if (mask.Get<Veil>() is { } veil) veil.Touchable = true;
    }

    /// <summary>Makes the veil come or go. One that goes stops no finger any more.</summary>
    Tween? Fade(float strength)
    {
        Tweens.Cancel(mask);
        if (mask.Get<Veil>() is not { } veil)
        {
            mask.Active = strength > 0;
            return null;
        }
        veil.Touchable = strength > 0;
        return Tweens.Value(mask, veil.Strength, strength, Seconds, now => veil.Strength = now).InRealTime();
    }
}

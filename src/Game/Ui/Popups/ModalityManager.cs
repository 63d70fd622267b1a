namespace Quorvel;

/// Where popups are shown, over a mask.
public interface IModalsCanvas
{
    event Action MaskClickEvent;
    void ShowMask();
    void HideMask();
}

/// Shows one popup at a time. Those whose place was taken wait below it, the others in a queue.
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
        if (current == null)
        {
            if (handle.MaskType != IModalMaskType.NonMasked) canvas?.ShowMask();
        }
        else if (isOverriding || isStacking)
        {
            // Hiding one that is just leaving ends it at once; then nobody is to take its place.
            var covered = current;
            current = null;
            sustained.Add(covered);
            if (!(isOverriding && isStacking)) covered.MoveToBackground();
        }
        else
        {
            queue.Add(handle);
            return handle;
        }
        Open(handle);
        return handle;
    }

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
            return;
        }
        current = null;
        if (sustained.Count > 0)
        {
            current = sustained[^1];
            sustained.RemoveAt(sustained.Count - 1);
            current.RetunToForeground();
        }
        else if (queue.Count > 0)
        {
            var next = queue[0];
            queue.RemoveAt(0);
            Open(next);
        }
        else canvas?.HideMask();
    }

    void OnMaskClick()
    {
        if (current is { MaskType: IModalMaskType.CloseOnOutSideTap }) current.Close();
    }

    /// Those that wait never show; those that are covered go with the one on top. Each tells who waits for its end.
    public void CloseAllModals()
    {
        foreach (var hidden in (IModalHandle[])[.. queue, .. sustained]) hidden.Close();
        current?.Close();
    }
}

/// The canvas of the popups, and what lies behind them.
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

    /// The room comes back together with the last popup's going, though no finger reaches it yet.
    public void LetGo(SceneObject leaving)
    {
        if (!mask.Active || Object.Children.Any(child => child != leaving && child.Get<AppModalView>() is { IsOpen: true })) return;
        Fade(0);
        if (mask.Get<Veil>() is { } veil) veil.Touchable = true;
    }

    /// The next one comes before the mask has gone.
    public void BringBack()
    {
        if (mask is { Active: true } && mask.Get<Veil>() is { Touchable: true }) Fade(1);
    }

    /// What is leaving stops no finger any more.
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

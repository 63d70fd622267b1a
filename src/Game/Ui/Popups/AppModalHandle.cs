namespace Game;

/// <summary>For a popup that is told something before it opens.</summary>
public interface IModalDataReceiver<in TData>
{
    void SetData(TData data);
}

/// <summary>One popup from its first request to its end: made from a template, or an object that is in the scene already and goes
/// back to its place.</summary>
public class AppModalHandle<TData> : IModalHandle
{
    readonly string prefabPath = "";
    readonly SceneObject? existing;
    SceneObject? originParent;
    bool over;

    public AppModalHandle(string path, TData? data = default, IModalMaskType maskType = IModalMaskType.Masked) =>
        (prefabPath, Data, MaskType) = (path, data, maskType);

    public AppModalHandle(SceneObject popup, TData? data = default, IModalMaskType maskType = IModalMaskType.Masked) =>
        (existing, Data, MaskType) = (popup, data, maskType);

    public event Action<IModalHandle> CloseCompleteEvent = delegate { };
    public event Action OpenHandlerEvent = delegate { };
    public event Action CloseHandlerEvent = delegate { };

    public IModalMaskType MaskType { get; set; }
    public SceneObject? Parent { get; set; }
    public TData? Data { get; set; }
    public AppModalView? AppModalView { get; private set; }
    public bool IsUsingExistingGameObject => existing is not null;

    /// <summary>True if the popup comes from the pool, which keeps it for the next time.</summary>
    public bool IsCached => existing is null && Pool?.IsInPool(prefabPath) == true;
    static ObjectPool? Pool => GameApplication.Exists ? GameApplication.Instance!.GetComponent<ObjectPool>() : null;
    public string Name => existing is not null ? existing.Name : prefabPath[(prefabPath.LastIndexOf('/') + 1)..];

    /// <summary>A popup that can't be opened counts as closed, or its mask would lie over the screen for ever.</summary>
    public void Open()
    {
        if (AppModalView is not null) return;
        over = false;
        try
        {
            AppModalView = CreateView();
            if (AppModalView?.Get<IModalDataReceiver<TData>>() is { } receiver) receiver.SetData(Data!);
        }
        catch (Exception fault)
        {
            Log.Fault($"popup {Name}, while it is made", fault);
            Destroy();
        }
        if (AppModalView is not { } view)
        {
            End();
            return;
        }
        view.CloseCompleteEvent += OnViewClosed;
        OpenHandlerEvent();
        view.Open();
    }

    AppModalView? CreateView()
    {
        var popup = existing;
        if (popup is not null)
        {
            originParent = popup.Parent;
            if (Parent != null) popup.SetParent(Parent, Placement.KeepLocal);
        }
        else if (IsCached) popup = Pool!.Allocate(prefabPath, Parent)!;
        else if (Resources.Load<Template>(prefabPath) is not { } template)
        {
            Log.Error($"{nameof(AppModalHandle)}: Open prefab {prefabPath} not found");
            return null;
        }
        else popup = template.Create(Parent);

        if (popup.Get<AppModalView>() is { } view) return view;
        Log.Error($"{nameof(AppModalHandle)}: Open {popup.Name} does not contain AppModalBase component");
        popup.Destroy();
        return null;
    }

    void OnViewClosed()
    {
        CloseHandlerEvent();
        End();
    }

    void End()
    {
        over = true;
        CloseCompleteEvent(this);
    }

    /// <summary>Closes the popup. One that still waits for its turn never opens, and whoever waits for its end is told.</summary>
    public void Close()
    {
        if (AppModalView is { } view) view.Close();
        else if (!over) End();
    }

    public void MoveToBackground() => AppModalView?.MoveToBackground();
    public void RetunToForeground() => AppModalView?.RetunToForeground();

    public void Destroy()
    {
        if (AppModalView is not { } view) return;
        view.CloseCompleteEvent -= OnViewClosed;
        if (originParent != null) view.Object.SetParent(originParent);
        // A popup that shrinks away can't be used again.
        else if (Pool is { } pool && view.Get<ILeavesSlowly>() == null) pool.Release(view.Object);
        else view.Object.Destroy();
        AppModalView = null;
    }
}

/// <summary>A popup that needs to be told nothing.</summary>
public sealed class AppModalHandle : AppModalHandle<object>
{
    public AppModalHandle(string path, IModalMaskType maskType = IModalMaskType.Masked) : base(path, null, maskType) { }
    public AppModalHandle(SceneObject popup, IModalMaskType maskType = IModalMaskType.Masked) : base(popup, null, maskType) { }
}

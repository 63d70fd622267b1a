namespace Quorvel;

/// <summary>A component that gets its marked members filled as it wakes, listens from then on, and leaves when it is destroyed. An heir
/// that overrides one of its steps calls the base first.</summary>
public abstract class GameView : Component, IView
{
    // Private members aren't copied, so that a copy of the view still registers itself.
    bool listens, registered;

    /// <summary>The signals that it listens to.</summary>
    internal HashSet<BaseSignal> Heard { get; } = [];

    public bool registeredWithContext { get => registered; set => registered = value; }

    /// <summary>A label for the log; the class name, unless it is set.</summary>
    public string Tag { get; set; } = "";

    protected virtual BaseContext? Home => VimoRoot.Context;

    protected override void OnWake() => RegisterView();

    protected override void OnEnabled()
    {
        if (!listens) StartRoutine(RegisterLater());
    }

    /// <summary>For views that wake before the game's services are there.</summary>
    IEnumerator RegisterLater()
    {
        yield return Wait.Until(() => Home != null);
        RegisterView();
    }

    void RegisterView()
    {
        if (!registeredWithContext) Home?.AddView(this);
        if (listens || !registeredWithContext) return;
        listens = true;
        OnRegister();
    }

    protected override void OnDestroyed()
    {
        if (listens) OnUnRegister();
    }

    protected virtual void OnRegister()
    {
        AddListeners();
        SetTag();
    }

    protected virtual void OnUnRegister()
    {
        RemoveListeners();
        foreach (var signal in Heard) signal.Forget(this);
        Home?.RemoveView(this);
    }

    protected virtual void SetTag() => Tag = GetType().Name;

    /// <summary>Runs inside the call that creates the view: what it uses is a marked member or set by the template.</summary>
    protected virtual void AddListeners() { }

    /// <summary>Only needed for what isn't a signal, and for handlers that aren't the view's own methods.</summary>
    protected virtual void RemoveListeners() { }
}

/// <summary>A view that belongs to the framework.</summary>
public abstract class MainView : GameView
{
    protected override BaseContext? Home => RedavazAdid.Current?.MainContext;
}

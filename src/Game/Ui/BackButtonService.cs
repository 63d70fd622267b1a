namespace Game;

/// <summary>Hears the back key and asks who wants it, the latest first.</summary>
public sealed class BackButtonService : MainView, IBackButtonService
{
    /// <summary>Seconds that popups take to go, and what was below them to be seen again.</summary>
    const double Comes = 0.5;

    /// <summary>Seconds for which the key must have rested before it ends the game: whoever presses it again and again closes what is open, and
    /// means no more.</summary>
    const double Rest = 5;

    readonly List<IBackButtonListener> listeners = [];

    readonly LastPress press = new();

    /// <summary>Whether it is down, when it last was, and whether it had rested before.</summary>
    bool down, rested = true;
    double last = Clock.RealTime;

    [Inject(Optional = true)] INuboCoreServices? nuboCoreServices { get; set; }

    public void AddListener(IBackButtonListener listener) => listeners.Add(listener);
    public void RemoveListener(IBackButtonListener listener) => listeners.Remove(listener);

    /// <summary>Leaves the game. Whoever has filled the screen with it expects the window back first.</summary>
    public void DefaultBackButtonAction()
    {
        if (!FullScreen.Leave() && rested) Stage.Quit();
    }

    public ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.FromEnumerableAction(EnumerableAction.NullAction);

    protected override void OnUpdate()
    {
        Feel();
        var first = First;
        press.Watch(first);
        // Whoever touches it has seen where the last press has led. Under the curtain there is nothing to see yet.
        if (first != null && Input.Touches.Count > 0) press.Forget();
        if (press.Surprises || !Input.AnswersRelease(Key.Back) || nuboCoreServices?.OnBackPressed() == true) return;
        Ask();
        if (first != null) press.Note(First, comes: Comes);
    }

    /// <summary>Each press counts, also those that nobody answers.</summary>
    void Feel()
    {
        if (Input.IsDown(Key.Back) && !down) rested = Clock.RealTime - last >= Rest;
        down = Input.IsDown(Key.Back);
        if (down) last = Clock.RealTime;
    }

    /// <summary>Who would be asked first, or nobody while touch is locked.</summary>
    IBackButtonListener? First
    {
        get
        {
            var first = listeners.FindLast(static one => one is not Component { Object.ActiveInScene: false });
            var covered = first is Component { Object: var thing } ? TouchLock.Covers(thing) : TouchLock.Closed;
            return covered ? null : first;
        }
    }

    // From the latest back: a listener may leave or bring others meanwhile, and newcomers aren't asked this time.
    void Ask()
    {
        for (var i = listeners.Count - 1; i >= 0; i--)
        {
            if (i >= listeners.Count) continue;
            if (listeners[i] is EngineObject { Destroyed: true }) listeners.RemoveAt(i);
            else if (listeners[i].HandleBackButtonPress()) return;
        }
    }
}

/// <summary>Something on the screen that has a button to close it.</summary>
public interface IBackButtonOwner
{
    bool IsShowed { get; }

    /// <summary>True when the listener wants the back key, even if there is nothing to close yet.</summary>
    bool IsBackButtonHeld { get; }
    void TriggerCloseButton();
}

/// <summary>Brings the back key to the owner on the same object.</summary>
public sealed class BackButtonListenHelper : GameView, IBackButtonListener
{
    public enum ListenStartPoint
    {
        OnRegister,
        OnStart,
        /// <summary>When its first frame has been drawn.</summary>
        AfterStart,
    }

    public ListenStartPoint StartPoint;

    bool listening;

    [Inject] public IBackButtonService BackButtonService { get; set; } = null!;

    public IBackButtonOwner? Owner => Get<IBackButtonOwner>();
    public bool IsBackButtonHeld => Owner is { IsBackButtonHeld: true };

    public void RegisterListener(ListenStartPoint startPoint)
    {
        if (listening || startPoint != StartPoint || !registeredWithContext) return;
        listening = true;
        SubscribeToBackButtonEvent();
    }

    public void UnRegisterListener()
    {
        if (!listening) return;
        listening = false;
        UnSubscribeFromBackButtonEvent();
    }

    public void SubscribeToBackButtonEvent() => BackButtonService.AddListener(this);
    public void UnSubscribeFromBackButtonEvent() => BackButtonService.RemoveListener(this);

    protected override void AddListeners() => RegisterListener(ListenStartPoint.OnRegister);
    protected override void RemoveListeners() => UnRegisterListener();

    protected override void OnStart()
    {
        RegisterListener(ListenStartPoint.OnStart);
        StartRoutine(AfterStart());
    }

    IEnumerator AfterStart()
    {
        yield return Wait.EndOfFrame;
        RegisterListener(ListenStartPoint.AfterStart);
    }

    public void TriggerCloseButton()
    {
        if (Owner is { IsShowed: true } owner) owner.TriggerCloseButton();
    }

    public bool HandleBackButtonPress()
    {
        var held = IsBackButtonHeld;
        if (held) TriggerCloseButton();
        return held;
    }
}

/*
 * Passes finger gestures on in two ways. The controller puts its recognisers on its own object and
 * sends what they see to injected signals, but only while its gate, EnableGesture, is open.
 * GameFingerGestureControl has no such gate: it calls the listeners given to it, makes a
 * recogniser when the first listener for a kind comes, and destroys it when the last one goes.
 */
namespace Game;

/// <summary>Tells the scene of fingers on it, as long as nothing else wants them. Who heard a gesture begin also hears its end.</summary>
public sealed class VimoFingerGestureController : GameView
{
    /// <summary>True to tell of every finger, whatever lies over the scene.</summary>
    public bool ForceEnable;

    bool enableGestures = true;
    readonly HashSet<BaseSignal> begun = [];

    [Inject] TapGestureSignal tapGestureSignal { get; set; } = null!;
    [Inject] DragGestureSignal dragGestureSignal { get; set; } = null!;
    [Inject] PinchGestureSignal pinchGestureSignal { get; set; } = null!;
    [Inject] SwipeGestureSignal swipeGestureSignal { get; set; } = null!;
    [Inject] TwoFingerDragGestureSignal twoFingerDragGestureSignal { get; set; } = null!;
    [Inject] TwistGestureSignal twistGestureSignal { get; set; } = null!;
    [Inject] DownEventSignal m_DownSingal { get; set; } = null!;
    [Inject] UpEventSignal m_UpSingal { get; set; } = null!;
    [Inject] EnableFingerGestureSignal enableGestureController { get; set; } = null!;
    [Inject] IModalityManager modalityManager { get; set; } = null!;

    public bool EnableGesture => ForceEnable || enableGestures && !modalityManager.IsModalPresent && !TouchLock.Closed;

    protected override void AddListeners()
    {
        enableGestureController.AddListener(Enable);
        Bring<TapRecogniser>(tapGestureSignal);
        Bring<SwipeRecogniser>(swipeGestureSignal);
        Bring<DragRecogniser>(dragGestureSignal);
        Bring<DragRecogniser>(twoFingerDragGestureSignal, drag => drag.Fingers = 2);
        Bring<PinchRecogniser>(pinchGestureSignal);
        Bring<TwistRecogniser>(twistGestureSignal);
        Bring<FingerDown>(m_DownSingal, end: m_UpSingal);
        Bring<FingerUp>(m_UpSingal);
    }

    void Enable(bool on) => enableGestures = on;

    void Bring<T>(Signal<Gesture> signal, Action<T>? fields = null, BaseSignal? end = null) where T : Recogniser, new() => Object.Add(fields).Seen += gesture =>
    {
        // An end gets through a closed gate if its begin was told: when a popup opens in the
        // middle of a drag, the moves stop, but the end still arrives and nobody is left dragging.
        // Remove stands behind the phase check, so that a move can't use up the mark.
        var ends = gesture.Phase == GesturePhase.Ended && begun.Remove(signal);
        if (!ends && !EnableGesture) return;
        // A finger coming down leaves its mark under the up signal, as another recogniser reports
        // the lifting. Without that, a popup opened by the touch would swallow the up.
        if (gesture.Phase != GesturePhase.Ended) begun.Add(end ?? signal);
        signal.Dispatch(gesture);
    };
}

/// <summary>Gestures for those who ask an object for them. Each kind is only watched as long as somebody listens.</summary>
public sealed class GameFingerGestureControl : Component
{
    /// <summary>
    /// The finger count is part of the key, so drags with one and with two fingers have separate
    /// recognisers and listeners.
    /// </summary>
    readonly Dictionary<(Type, int Fingers), (Recogniser Recogniser, List<Action<Gesture>> Listeners)> kinds = [];

    public void AddTapListener(Action<Gesture> listener) => Add<TapRecogniser>(listener);
    public void RemoveTapListener(Action<Gesture> listener) => Remove<TapRecogniser>(listener);
    public void AddDragListener(Action<Gesture> listener) => Add<DragRecogniser>(listener);
    public void RemoveDragListener(Action<Gesture> listener) => Remove<DragRecogniser>(listener);
    public void AddTwoFingerDragListener(Action<Gesture> listener) => Add<DragRecogniser>(listener, 2);
    public void RemoveTwoFingerDragListener(Action<Gesture> listener) => Remove<DragRecogniser>(listener, 2);
    public void AddPinchListener(Action<Gesture> listener) => Add<PinchRecogniser>(listener);
    public void RemovePinchListener(Action<Gesture> listener) => Remove<PinchRecogniser>(listener);
    public void AddSwipeListener(Action<Gesture> listener) => Add<SwipeRecogniser>(listener);
    public void RemoveSwipeListener(Action<Gesture> listener) => Remove<SwipeRecogniser>(listener);
    public void AddDownListener(Action<Gesture> listener) => Add<FingerDown>(listener);
    public void RemoveDownListener(Action<Gesture> listener) => Remove<FingerDown>(listener);
    public void AddUpListener(Action<Gesture> listener) => Add<FingerUp>(listener);
    public void RemoveUpListener(Action<Gesture> listener) => Remove<FingerUp>(listener);

    void Add<T>(Action<Gesture> listener, int fingers = 1) where T : Recogniser, new()
    {
        if (!kinds.TryGetValue((typeof(T), fingers), out var kind))
        {
            kind = (Object.Add<T>(made => { if (made is DragRecogniser drag) drag.Fingers = fingers; }), []);
            // Goes through a copy, since a listener may add or remove listeners while it is
            // called, which would break a loop over the list itself. One removed meanwhile is
            // still called this once.
            kind.Recogniser.Seen += gesture => { foreach (var each in kind.Listeners.ToArray()) each(gesture); };
            kinds[(typeof(T), fingers)] = kind;
        }
        kind.Listeners.Add(listener);
    }

    void Remove<T>(Action<Gesture> listener, int fingers = 1) where T : Recogniser
    {
        // A listener added twice must be removed twice. Once the last is gone, the entry must go
        // along with the recogniser, or a later Add would hang its listener on a destroyed one.
        if (!kinds.TryGetValue((typeof(T), fingers), out var kind) || !kind.Listeners.Remove(listener) || kind.Listeners.Count > 0) return;
        kind.Recogniser.Destroy();
        kinds.Remove((typeof(T), fingers));
    }
}

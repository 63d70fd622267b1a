namespace Quorvel;

/// <summary>Covers a change of scene. It closes over the old scene while that one takes its leave, outlives it, and opens over the new
/// one. All its times are game time.</summary>
public class SceneTransition : SceneExit
{
    public enum Stage { Inactive, Out, Limbo, In, Done }

    /// <summary>Seconds.</summary>
    public float transitionOutMinimalDuration, transitionInMinimalDuration = 3;
    public string transitionName = "";

    /// <summary>How it closes and opens.</summary>
    public ICurve curve = new PlexoCurve(Ease.Linear);

    protected Stage _stage;
    protected float _transitionStartTime, _now;
    bool _outDone, _inDone;
    float _progress;
    Routine? leaving;

    public event Action<SceneTransition>? StartTransitionOut, EndTransitionOut, StartTransitionIn, EndTransitionIn;

    /// <summary>How much of the screen it covers, from 0 to 1.</summary>
    protected float Cover => curve.Get(_progress);

    protected virtual void OnStartTransitionOut() { }
    protected virtual void OnEndTransitionOut() { }
    protected virtual void OnStartTransitionIn() { }
    protected virtual void OnEndTransitionIn() { }

    protected override void OnWake()
    {
        if (transitionName == "") transitionName = GetType().Name;
    }

    static void Tell(string line) => CoreLogger.LogInfo(LoggerModules.SceneManager, line);

    // ------------------------------------------------------------------ over the old scene

    protected override void OnActivate()
    {
        Debugger.Assert(_stage == Stage.Inactive, "Activated twice!");
        _now = Clock.Time;
        CoreLogger.LogDebug(LoggerModules.SceneManager, $"{Object.Name} activated!");
        // Below an object of the old scene, the curtain would go with it.
        Object.SetParent(null);
        Object.KeepAcrossScenes();
        _stage = Stage.Out;
        leaving = StartRoutine(TransitionOut());
    }

    IEnumerator TransitionOut()
    {
        Tell("starting transition out...");
        StartTransitionOut?.Invoke(this);
        OnStartTransitionOut();
        _transitionStartTime = Clock.Time;
        for (var elapsed = 0f; elapsed < transitionOutMinimalDuration; elapsed = _now - _transitionStartTime)
        {
            _progress = elapsed / transitionOutMinimalDuration;
            yield return null;
            _now = Clock.Time;
        }
        if (transitionOutMinimalDuration > 0) _progress = 1;
        _stage = Stage.Limbo;
        Tell("ending transition out...");
        EndTransitionOut?.Invoke(this);
        OnEndTransitionOut();
        Tell("transition out ended");
        _outDone = true;
        // Its last moment is still shown. A curtain that only opens doesn't delay the new scene.
        if (transitionOutMinimalDuration > 0) yield return null;
        _done = true;
    }

    /// <summary>Over when it has closed.</summary>
    public Func<IEnumerator> WaitForFadeout => () => EnumerableAction.WaitForPredicate(() => _outDone, -1);

    // ------------------------------------------------------------------ over the new one

    protected override void OnSceneLoaded(Scene scene) => OnLevelLoaded();

    /// <summary>The new scene is there, whether or not it has closed by now. Later scenes are no longer its business.</summary>
    public void OnLevelLoaded()
    {
        if (_stage is not (Stage.Out or Stage.Limbo)) return;
        Tell("Received Level Loaded event - stopping fade out if still running");
        StopRoutine(leaving);
        _outDone = _done = true;
        _stage = Stage.In;
        StartRoutine(TransitionIn());
    }

    IEnumerator TransitionIn()
    {
        Tell("staring transition in...");
        _transitionStartTime = Clock.Time;
        StartTransitionIn?.Invoke(this);
        OnStartTransitionIn();
        Tell("transition in started");
        for (var elapsed = 0f; elapsed < transitionInMinimalDuration; elapsed = _now - _transitionStartTime)
        {
            _progress = 1 - elapsed / transitionInMinimalDuration;
            yield return null;
            _now = Clock.Time;
        }
        _progress = 0;
        _stage = Stage.Done;
        Tell("ending transition in...");
        EndTransitionIn?.Invoke(this);
        OnEndTransitionIn();
        Tell("transition in ended");
        _inDone = true;
        yield return null;
        Object.Destroy();
    }

    public Func<IEnumerator> WaitForFadein => () => EnumerableAction.WaitForPredicate(() => _inDone, -1);

    // ------------------------------------------------------------------ what lies over the screen

    /// <summary>Over all that the game shows, also over its popups.</summary>
    const float Depth = 95;

    /// <summary>A part that fills the screen, for the transition alone.</summary>
    protected T Lay<T>() where T : Graphic, new()
    {
        var sheet = new SceneObject("Sheet").With<Rectangle>(place => place.Fill()).With<T>(part => part.Touchable = false);
        Canvas.Build("Transition", Depth, sheet).Enter(Object);
        return sheet.Get<T>()!;
    }
}

/// <summary>Answers for a part of the way, from 0 to 1, how far something has come.</summary>
public interface ICurve
{
    float Get(float ratio);
}

/// <summary>The engine's own curves.</summary>
public sealed class PlexoCurve(Ease ease) : ICurve
{
    public float Get(float ratio) => ease.At(ratio);
}

using System.Reflection;

namespace Engine;

/// <summary>A part of a scene object. In this order: fields, wake (inside the call that creates it), enabled, start (before
/// its first update, never inside the creating call), update and late update each frame, disabled, destroyed.
/// Late updates are made in space first and then in the interface, which may follow what is seen below it.</summary>
public abstract class Component : EngineObject
{
    bool enabled = true, woken, running, started;
    internal readonly Hooks Hooked;
    internal bool Listed;

    protected Component() => Hooked = Hooks.Of(GetType());

    public SceneObject Object { get; private set; } = null!;
    public bool Running => running && !Destroyed;

    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            if (woken) ObjectSwitched(Object.ActiveInScene);
        }
    }

    protected virtual void OnWake() { }
    protected virtual void OnEnabled() { }
    protected virtual void OnStart() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnLateUpdate() { }

    /// <summary>Where this is true its late update comes when all that is in space has moved, the cameras too.</summary>
    protected internal virtual bool FollowsTheEye => Object.Rectangle != null;

    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    /// <summary>True when the player turns to something else, false when she comes back.</summary>
    protected virtual void OnPause(bool paused) { }
    protected virtual void OnFocus(bool focused) { }
    protected virtual void OnQuit() { }
    protected virtual void OnSceneLoaded(Scene scene) { }

    // ------------------------------------------------------------------ routines

    /// <summary>Routines end when their component's object is switched off. Where this is true they rest instead, and go on when it is on
    /// again.</summary>
    protected virtual bool RoutinesRest => false;
    internal bool Rests => RoutinesRest && !Object.ActiveInScene;

    /// <summary>Runs the first step at once. The routine ends with this component or when its object is switched off.</summary>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);
    public void StopRoutine(Routine? routine) => routine?.Stop();
    public void StopAllRoutines() => Routines.StopAllOf(this);

    // ------------------------------------------------------------------ short ways to the object

    public T? Get<T>() where T : class => Object.Get<T>();
    public SceneObject? Find(string name) => Object.Find(name);

    public override void Destroy()
    {
        if (Destroyed) return;
        MarkDestroyed();
        Stage.Bury(this);
    }

    // ------------------------------------------------------------------ called by the stage

    internal void Bind(SceneObject to)
    {
        if (Object is not null) throw new InvalidOperationException($"{GetType().Name} already belongs to {Object.Name}.");
        Object = to;
        if (Name == "") Name = to.Name;
    }

    internal void WakeOnce()
    {
        if (woken || Destroyed) return;
        woken = true;
        Stage.Try(this, static part => part.OnWake(), nameof(OnWake));
    }

    internal void ObjectSwitched(bool on)
    {
        on = on && enabled && woken && !Destroyed;
        if (on == running) return;
        running = on;
        if (on)
        {
            Stage.Enlist(this);
            Stage.Try(this, static part => part.OnEnabled(), nameof(OnEnabled));
        }
        else
        {
            if (!Object.ActiveInScene && !RoutinesRest) Routines.StopAllOf(this);
            Stage.Try(this, static part => part.OnDisabled(), nameof(OnDisabled));
        }
    }

    internal void StartOnce()
    {
        if (started || !Running) return;
        started = true;
        Stage.Try(this, static part => part.OnStart(), nameof(OnStart));
    }

    internal void Update()
    {
        if (started && Running) Stage.Try(this, static part => part.OnUpdate(), nameof(OnUpdate));
    }

    internal void LateUpdate()
    {
        if (started && Running) Stage.Try(this, static part => part.OnLateUpdate(), nameof(OnLateUpdate));
    }

    internal void HearPause(bool paused) => Stage.Try(this, part => part.OnPause(paused), nameof(OnPause));
    internal void HearFocus(bool focused) => Stage.Try(this, part => part.OnFocus(focused), nameof(OnFocus));
    internal void HearQuit() => Stage.Try(this, static part => part.OnQuit(), nameof(OnQuit));
    internal void HearSceneLoaded(Scene scene) => Stage.Try(this, part => part.OnSceneLoaded(scene), nameof(OnSceneLoaded));

    internal void MarkDestroyed() => Destroyed = true;

    internal void Farewell()
    {
        Routines.StopAllOf(this);
        if (running)
        {
            running = false;
            Stage.Try(this, static part => part.OnDisabled(), nameof(OnDisabled));
        }
        if (woken) Stage.Try(this, static part => part.OnDestroyed(), nameof(OnDestroyed));
        woken = false;
    }

    /// <summary>Which of the calls of each frame a class of components overrides: only these are made.</summary>
    internal sealed record Hooks(bool Update, bool LateUpdate)
    {
        static readonly Dictionary<Type, Hooks> known = [];

        public static Hooks Of(Type type)
        {
            lock (known)
            {
                if (!known.TryGetValue(type, out var hooks))
                    known[type] = hooks = new(Has(type, nameof(OnUpdate)), Has(type, nameof(OnLateUpdate)));
                return hooks;
            }
        }

        static bool Has(Type type, string name) =>
            type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
    }
}

using System.Buffers;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Keeps everything going, one frame after the other, with or without a window.</summary>
public static class Stage
{
    static readonly List<Component> fresh = [], updating = [], lateInSpace = [], lateInInterface = [];
    static readonly List<EngineObject> buried = [];
    static readonly List<(double Due, EngineObject? Owner, Action Action)> later = [];

    /// <summary>What the engine's own parts do in a frame, between the game's calls. Each part adds itself once.</summary>
    public static event Action? ReadInput, MoveTweens, PoseAnimations, LayOut, Draw, Listen;

    /// <summary>A frame is over: listeners begin to store what was won in it, and don't wait for the disk. With true the game is over:
    /// they return only when everything is stored.</summary>
    public static event Action<bool>? Store;

    /// <summary>The stage has been emptied; the engine's own parts forget what they held.</summary>
    public static event Action? Emptied;

    public static bool QuitWanted { get; private set; }
    public static void Quit() => QuitWanted = true;

    /// <summary>The whole order of a frame.</summary>
    public static void Step(float seconds = 1f / Clock.FramesPerSecond)
    {
        Clock.Advance(seconds);
        AskAll(ReadInput, nameof(ReadInput));
        StartFresh();
        for (var i = 0; i < updating.Count; i++) updating[i].Update();
        Routines.Run(endOfFrame: false);
        RunLater();
        // Whatever has been built meanwhile is never seen half finished.
        StartFresh();
        AskAll(MoveTweens, nameof(MoveTweens));
        StartFresh();
        AskAll(PoseAnimations, nameof(PoseAnimations));
        // The interface may follow something in space, so cameras and all that they see have moved before it.
        for (var i = 0; i < lateInSpace.Count; i++) lateInSpace[i].LateUpdate();
        for (var i = 0; i < lateInInterface.Count; i++) lateInInterface[i].LateUpdate();
        AskAll(LayOut, nameof(LayOut));
        AskAll(Draw, nameof(Draw));
        AskAll(Listen, nameof(Listen));
        Routines.Run(endOfFrame: true);
        RemoveBuried();
        SweepIdle();
        Remember();
        Scenes.ChangeIfWanted();
    }

    static void AskAll(Action? parts, string what)
    {
        foreach (var part in Delegate.EnumerateInvocationList(parts)) Try(part, static part => part(), what);
    }

    static void StoreAll(bool lastTime)
    {
        foreach (var keeper in Delegate.EnumerateInvocationList(Store))
            Try(keeper, lastTime ? static keeper => keeper(true) : static keeper => keeper(false), nameof(Store));
    }

    /// <summary>Stores what has changed, also while the stage stands still.</summary>
    internal static void Remember()
    {
        StoreAll(lastTime: false);
        Preferences.StoreNowAndThen();
    }

    /// <summary>Runs an action after so many seconds of game time, unless the owner is gone by then.</summary>
    public static void After(float seconds, EngineObject? owner, Action action) => later.Add((Clock.Time + seconds, owner, action));

    static void RunLater()
    {
        for (var i = 0; i < later.Count; i++)
        {
            var (due, owner, action) = later[i];
            if (owner is { Destroyed: true }) later.RemoveAt(i--);
            else if (Clock.Time >= due - 1e-4)
            {
                later.RemoveAt(i--);
                Protect(action, "a delayed call");
            }
        }
    }

    /// <summary>Runs an action; an exception in it is logged and disturbs nothing else.</summary>
    public static void Protect(Action action, string what)
    {
        try { action(); }
        catch (Exception fault) { Log.Fault(what, fault); }
    }

    static readonly ConditionalWeakTable<object, HashSet<string>> told = [];

    /// <summary>An exception in one component must not stop the others, or the game.</summary>
    internal static void Try<T>(T thing, Action<T> turn, string what) where T : class
    {
        try { turn(thing); }
        catch (Exception fault) { Blame(thing, what, fault); }
    }

    /// <summary>Goes through a copy: components may be added or removed meanwhile, and each of the others still gets its turn.</summary>
    internal static void TryAll<T>(List<T> all, Action<T> turn, string what) where T : Component
    {
        var count = all.Count;
        var round = ArrayPool<T>.Shared.Rent(count);
        all.CopyTo(round);
        for (var i = 0; i < count; i++)
            if (round[i].Running) Try(round[i], turn, what);
        ArrayPool<T>.Shared.Return(round, clearArray: true);
    }

    /// <summary>Names a fault once for each thing: thirty times a second would fill the disk.</summary>
    internal static void Blame(object thing, string what, Exception fault)
    {
        if (told.GetOrCreateValue(thing).Add($"{fault.GetType()}{fault.StackTrace}")) Log.Fault(thing is EngineObject named ? $"{named}, {what}" : what, fault);
    }

    static void StartFresh()
    {
        for (var i = 0; i < fresh.Count; i++) fresh[i].StartOnce();
        fresh.Clear();
    }

    internal static void Enlist(Component part)
    {
        fresh.Add(part);
        if (part.Listed) return;
        part.Listed = true;
        if (part.Hooked.Update) updating.Add(part);
        if (part.Hooked.LateUpdate) (part.FollowsTheEye ? lateInInterface : lateInSpace).Add(part);
    }

    // A component that stops in the middle of a round stays in the lists until the frame is over.
    static void SweepIdle()
    {
        foreach (var list in (ReadOnlySpan<List<Component>>)[updating, lateInSpace, lateInInterface])
            list.RemoveAll(static part => !(part.Listed = part.Running));
    }

    internal static void Bury(EngineObject thing) => buried.Add(thing);

    internal static void RemoveBuried()
    {
        for (var i = 0; i < buried.Count; i++)
            if (buried[i] is SceneObject whole) whole.Remove();
            else if (buried[i] is Component part)
            {
                part.Farewell();
                part.Object.Drop(part);
            }
        buried.Clear();
    }

    // ------------------------------------------------------------------ news for all components

    static List<Component> Everybody() => Scenes.FindParts<Component>();

    public static bool Paused { get; private set; }

    /// <summary>Tells all components that the player has left the game, or is back. Never a "back" without a "left" before it.</summary>
    public static void TellPause(bool paused)
    {
        if (Paused == paused) return;
        Paused = paused;
        foreach (var part in Everybody()) part.HearPause(paused);
    }

    public static void TellFocus(bool focused)
    {
        foreach (var part in Everybody()) part.HearFocus(focused);
    }

    /// <summary>True as soon as the game quits: nothing new is worth making.</summary>
    public static bool Ending { get; private set; }

    /// <summary>Tells all components that the game ends, before anything is destroyed.</summary>
    public static void TellQuit()
    {
        Ending = true;
        foreach (var part in Everybody()) part.HearQuit();
        StoreAll(lastTime: true);
        Preferences.SaveAtLast();
    }

    internal static void TellSceneLoaded(Scene scene)
    {
        foreach (var part in Everybody()) part.HearSceneLoaded(scene);
    }

    /// <summary>An empty stage again, for the next test or the next run in the same process.</summary>
    public static void Reset()
    {
        Scenes.Reset();
        Preferences.Reset();
        Routines.Reset();
        Clock.Reset();
        fresh.Clear();
        updating.Clear();
        lateInSpace.Clear();
        lateInInterface.Clear();
        buried.Clear();
        later.Clear();
        QuitWanted = false;
        Paused = false;
        Ending = false;
        Emptied?.Invoke();
    }
}

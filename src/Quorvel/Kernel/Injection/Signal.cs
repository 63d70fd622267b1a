namespace Quorvel;

/// <summary>Calls its listeners in the order in which they were added, each once. A listener may add, remove and dispatch; one that
/// fails or belongs to a destroyed object doesn't keep the others from hearing. Commands bound to the signal run first.</summary>
public abstract class BaseSignal
{
    internal CommandBinding? Commands;

    /// <summary>Removes all handlers that belong to this listener.</summary>
    internal abstract void Forget(object listener);
}

public abstract class BaseSignal<THandler> : BaseSignal where THandler : Delegate
{
    // Replaced, never changed, so that a dispatch can go through the old list in peace.
    THandler[] handlers = [];
    readonly List<THandler> onlyOnce = [];

    /// <summary>True when it has a listener or runs a command.</summary>
    public bool IsHeard => handlers.Length > 0 || Commands != null;

    /// <summary>A view need not remove what it has added: it has stopped listening once it is destroyed.</summary>
    public void AddListener(THandler handler)
    {
        if (handlers.Contains(handler)) return;
        handlers = [.. handlers, handler];
        (handler.Target as GameView)?.Heard.Add(this);
    }

    public void AddOnce(THandler handler)
    {
        if (handlers.Contains(handler)) return;
        AddListener(handler);
        onlyOnce.Add(handler);
    }

    public void RemoveListener(THandler handler)
    {
        handlers = Array.FindAll(handlers, other => !other.Equals(handler));
        onlyOnce.Remove(handler);
    }

    internal override void Forget(object listener)
    {
        handlers = Array.FindAll(handlers, handler => handler.Target != listener);
        onlyOnce.RemoveAll(handler => handler.Target == listener);
    }

    protected Round Listeners => new(this);
    protected void Report(Exception fault) => Log.Fault(GetType().Name, fault);

    protected ref struct Round(BaseSignal<THandler> signal)
    {
        readonly THandler[] all = signal.handlers;
        int next;

        public THandler Current { get; private set; } = null!;
        public readonly Round GetEnumerator() => this;

        public bool MoveNext()
        {
            while (next < all.Length)
            {
                Current = all[next++];
                if (Current.Target is EngineObject { Destroyed: true }) continue;
                if (signal.handlers != all && !signal.handlers.Contains(Current)) continue;
                if (signal.onlyOnce.Count > 0 && signal.onlyOnce.Contains(Current)) signal.RemoveListener(Current);
                return true;
            }
            return false;
        }
    }
}

public class Signal : BaseSignal<Action>
{
    public void Dispatch()
    {
        Commands?.Run();
        foreach (var listener in Listeners)
            try { listener(); }
            catch (Exception fault) { Report(fault); }
    }
}

public class Signal<T> : BaseSignal<Action<T>>
{
    public void Dispatch(T value)
    {
        Commands?.Run((typeof(T), value));
        foreach (var listener in Listeners)
            try { listener(value); }
            catch (Exception fault) { Report(fault); }
    }
}

public class Signal<T1, T2> : BaseSignal<Action<T1, T2>>
{
    public void Dispatch(T1 first, T2 second)
    {
        Commands?.Run((typeof(T1), first), (typeof(T2), second));
        foreach (var listener in Listeners)
            try { listener(first, second); }
            catch (Exception fault) { Report(fault); }
    }
}

public class Signal<T1, T2, T3> : BaseSignal<Action<T1, T2, T3>>
{
    public void Dispatch(T1 first, T2 second, T3 third)
    {
        Commands?.Run((typeof(T1), first), (typeof(T2), second), (typeof(T3), third));
        foreach (var listener in Listeners)
            try { listener(first, second, third); }
            catch (Exception fault) { Report(fault); }
    }
}

namespace Quorvel;

/// Refers to an object without keeping it alive. A destroyed object of the stage counts as gone.
public sealed class WeakReference<T>(T? referent) where T : class
{
    readonly System.WeakReference<T> reference = new(referent!);

    public T? Target
    {
        get => reference.TryGetTarget(out var target) && target is not EngineObject { Destroyed: true } ? target : null;
        set => reference.SetTarget(value!);
    }

    public bool IsAlive => Target != null;
}

/// An event that doesn't keep its listeners alive.
public sealed class WeakDelegateEvent
{
    readonly List<WeakReference<Action>> callbacks = [];

    public void Add(Action callback) => callbacks.Add(new(callback));
    public void Remove(Action callback) => callbacks.RemoveAll(entry => ReferenceEquals(entry.Target, callback));

    public void Invoke()
    {
        callbacks.RemoveAll(entry => !entry.IsAlive);
        foreach (var entry in callbacks.ToArray()) entry.Target?.Invoke();
    }
}

public interface IRetainer<in TObject>
{
    void Retain(TObject thing);
}

/// Keeps objects alive for as long as it lives itself.
public sealed class Retainer<TObject> : IRetainer<TObject>
{
    readonly List<TObject> objects = [];

    public void Retain(TObject thing)
    {
        if (!objects.Contains(thing)) objects.Add(thing);
    }
}

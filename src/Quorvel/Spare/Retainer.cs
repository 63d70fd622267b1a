namespace Quorvel;

/// <summary>Refers to an object without keeping it alive. A destroyed object of the stage counts as gone.</summary>
public sealed class WeakReference<T>(T? referent, bool trackResurrection = false) : WeakReference(referent, trackResurrection) where T : class
{
    public new T? Target
    {
        get => base.Target is T target and not EngineObject { Destroyed: true } ? target : null;
        set => base.Target = value;
    }

    public override bool IsAlive => Target != null;
}

/// <summary>An event that doesn't keep its listeners alive.</summary>
public sealed class WeakDelegateEvent<TDelegate> where TDelegate : Delegate
{
    readonly IList<WeakReference<TDelegate>> callbacks = [];

    public void Add(TDelegate callback) => callbacks.Add(new(callback));
    public void Remove(TDelegate callback) => callbacks.RemoveAll(entry => ReferenceEquals(entry.Target, callback));

    public void Invoke()
    {
        callbacks.RemoveAll(entry => !entry.IsAlive);
        foreach (var entry in callbacks.ToArray())
        {
            if (entry.Target is not { } callback) continue;
            CoreLogger.LogInfo($"calling delegate {callback}");
            callback.DynamicInvoke();
        }
    }
}

public interface IRetainer<in TObject>
{
    void Retain(TObject thing);
}

/// <summary>Keeps objects alive for as long as it lives itself.</summary>
public sealed class Retainer<TObject> : IRetainer<TObject>
{
    readonly List<TObject> objects = [];

    public void Retain(TObject thing)
    {
        if (!objects.Contains(thing)) objects.Add(thing);
    }
}

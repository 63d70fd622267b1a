namespace Quorvel;

/// <summary>Loads over several frames: a routine yields it, and then looks at what came of it.</summary>
public abstract class LoadRequest : IEnumerator
{
    Action<LoadRequest>? onCompleted;

    public bool IsDone { get; private set; }
    public string Error { get; protected set; } = "";
    public bool HasError => Error != "";

    /// <summary>From 0 to 1.</summary>
    public float Progress => IsDone ? 1 : RequestProgress;

    /// <summary>A listener that comes too late is called at once.</summary>
    public event Action<LoadRequest> OnCompleted
    {
        add { if (IsDone) value(this); else onCompleted += value; }
        remove => onCompleted -= value;
    }

    protected abstract float RequestProgress { get; }

    /// <summary>A step; true when nothing is left to do.</summary>
    protected abstract bool LoadTick();

    /// <summary>Whether it went well.</summary>
    protected abstract bool LoadFinish();
    public virtual void Abort() { }

    public bool MoveNext()
    {
        if (IsDone) return false;
        if (!LoadTick()) return true;
        IsDone = true;
        if (!LoadFinish() && !HasError) Error = "load finish [failed].";
        ResourceDebug.Log($"{GetType().Name}->MoveNext: load finish: error [{Error}]");
        onCompleted?.Invoke(this);
        return false;
    }

    public object? Current => null;
    public void Reset() { }
}

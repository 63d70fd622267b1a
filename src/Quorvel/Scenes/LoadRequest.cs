namespace Quorvel;

/// Loads over several frames: a routine yields it, and then looks at what came of it.
public abstract class LoadRequest : IEnumerator
{
    Action<LoadRequest>? onCompleted;

    public bool IsDone { get; private set; }
    public string Error { get; protected set; } = "";
    public bool HasError => Error != "";

    /// From 0 to 1.
    public float Progress => IsDone ? 1 : RequestProgress;

    /// A listener that comes too late is called at once.
    public event Action<LoadRequest> OnCompleted
    {
        add { if (IsDone) value(this); else onCompleted += value; }
        remove => onCompleted -= value;
    }

    protected abstract float RequestProgress { get; }

    /// A step; true when nothing is left to do.
    protected abstract bool LoadTick();

    /// Whether it went well.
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

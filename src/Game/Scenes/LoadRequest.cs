namespace Game;

/// Loads over several frames: a routine yields it, and then looks at what came of it.
public abstract class LoadRequest : IEnumerator
{
    Action<LoadRequest>? onCompleted;

    public bool IsDone { get; private set; }
    public string Error { get; protected set; } = "";
    public bool HasError => Error != "";

    /// From 0 to 1.
    public float Progress => IsDone ? 1 : RequestProgress;

    /// Who comes too late is told at once.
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
        onCompleted?.Invoke(this);
        return false;
    }

    public object? Current => null;
    public void Reset() { }
}

/// One thing that the game ships.
public sealed class ResourceLoadRequest(string path, Type type) : LoadRequest
{
    public object? Asset { get; private set; }
    protected override float RequestProgress => 0;
    protected override bool LoadTick() => true;
    protected override bool LoadFinish() => (Asset = Resources.Load(path, type)) != null;
}

/// One after the other; a provider is asked only when those before have finished. Who has nothing to load answers null.
public sealed class GroupLoadRequest<T> : LoadRequest
{
    readonly IReadOnlyList<T> providers;
    readonly Func<T, LoadRequest?> provide;
    int index = -1;
    LoadRequest? current;

    public GroupLoadRequest(IReadOnlyList<T> providers, Func<T, LoadRequest?> provide)
    {
        (this.providers, this.provide) = (providers, provide);
        Next();
    }

    void Next()
    {
        current = null;
        while (current == null && ++index < providers.Count) current = provide(providers[index]);
    }

    protected override float RequestProgress => current == null ? 1 : (current.Progress + index) / providers.Count;

    protected override bool LoadTick()
    {
        if (current == null) return true;
        if (current.MoveNext()) return false;
        if (current.HasError) Error += $"{index}: error [{current.Error}].\n";
        Next();
        return false;
    }

    /// One that fails doesn't spoil the others.
    protected override bool LoadFinish() => true;

    public override void Abort()
    {
        current?.Abort();
        current = null;
    }
}

namespace Engine;

/// <summary>What lies on the graphics card for a picture or a mesh. Its owner touches it whenever it is drawn; what isn't drawn any more
/// is freed, and sent again should it come back.</summary>
abstract class Upload
{
    readonly WeakReference? owner;

    const int FramesToKeep = 40 * Clock.FramesPerSecond;

    static readonly List<Upload> all = [];
    static int sweepAt;
    int lastUsed = Clock.Frame;

    protected Upload(EngineObject? owner = null)
    {
        if (owner is not null) this.owner = new(owner);
        all.Add(this);
    }

    public bool Freed { get; private set; }
    public void Touch() => lastUsed = Clock.Frame;
    protected abstract void Free();

    /// <summary>Whether it stays on the card. It can be sent again, so it is kept for a while only, and not at all once its owner is gone.</summary>
    protected virtual bool Wanted => owner is not { Target: null or EngineObject { Destroyed: true } } && !Unused(FramesToKeep);

    /// <summary>For more than so many frames.</summary>
    protected bool Unused(int frames) => Math.Abs(Clock.Frame - lastUsed) > frames;

    public void Drop()
    {
        if (Freed) return;
        Freed = true;
        Free();
    }

    internal static void Sweep()
    {
        if (Clock.Frame < sweepAt && sweepAt - Clock.Frame <= 100) return;
        SweepAll();
    }

    internal static void SweepAll()
    {
        sweepAt = Clock.Frame + 100;
        foreach (var upload in all)
            if (!upload.Wanted) upload.Drop();
        all.RemoveAll(static upload => upload.Freed);
    }

    internal static void DropAll()
    {
        foreach (var upload in all) upload.Drop();
        all.Clear();
    }
}

namespace Engine;

/// <summary>Something that several want at the same time, each for itself: it lasts until the last of them gives it back or is gone.
/// Inside a routine write "using var hold = ...", then a stopped routine gives it back too.</summary>
sealed class Holds
{
    readonly List<Held> all = [];

    public Holds() => Stage.Emptied += all.Clear;

    public IDisposable Add(EngineObject owner)
    {
        var hold = new Held(owner, all);
        all.Add(hold);
        return hold;
    }

    public void Release(EngineObject owner) => all.RemoveAll(hold => ReferenceEquals(hold.Owner, owner));
    public void ReleaseAll() => all.Clear();

    /// <summary>The latest owner that still exists.</summary>
    public EngineObject? Owner => Latest(unseen: true);

    /// <summary>The last one to hold it. Owners that are switched off count only with "unseen".</summary>
    public EngineObject? Latest(bool unseen)
    {
        for (var i = all.Count - 1; i >= 0; i--)
            if (all[i].Owner.Destroyed) all.RemoveAt(i);
            else if (unseen || all[i].Owner is not (Component { Object.ActiveInScene: false } or SceneObject { ActiveInScene: false })) return all[i].Owner;
        return null;
    }

    sealed class Held(EngineObject owner, List<Held> all) : IDisposable
    {
        public EngineObject Owner => owner;
        public void Dispose() => all.Remove(this);
    }
}

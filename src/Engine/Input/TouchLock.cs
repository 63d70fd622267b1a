namespace Engine;

/// While somebody holds it, fingers reach no canvas but those above the lock. What was pressed before goes on.
/// It opens by itself when its last owner is gone; inside a routine write "using var hold = TouchLock.Hold(this);",
/// then it also opens when the routine is stopped.
public static class TouchLock
{
    static readonly List<Held> holds = [];

    static TouchLock() => Stage.Emptied += holds.Clear;

    public static IDisposable Hold(EngineObject owner)
    {
        var hold = new Held(owner);
        holds.Add(hold);
        return hold;
    }

    /// Gives back all that this owner holds.
    public static void Release(EngineObject owner) => holds.RemoveAll(hold => ReferenceEquals(hold.Owner, owner));

    public static bool Closed => Owner != null;

    /// One of those who hold it.
    public static EngineObject? Owner
    {
        get
        {
            for (var i = holds.Count - 1; i >= 0; i--)
                if (holds[i].Owner.Destroyed) holds.RemoveAt(i);
                else return holds[i].Owner;
            return null;
        }
    }

    sealed class Held(EngineObject owner) : IDisposable
    {
        public EngineObject Owner => owner;
        public void Dispose() => holds.Remove(this);
    }
}

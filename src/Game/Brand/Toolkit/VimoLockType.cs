namespace Game;

/// How an item is locked.
public enum VimoLockType
{
    Non = 0,
    /// Until a video has been watched.
    RV = 1,
    Gold = 3,
    Level = 4
}

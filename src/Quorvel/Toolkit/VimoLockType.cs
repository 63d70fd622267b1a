namespace Quorvel;

/// How an item is locked.
/// Saved films keep these numbers; what is new comes last.
public enum VimoLockType
{
    Non = 0,
    /// Locked until a video has been watched.
    RV = 1,
    /// Open to every player, and worth more in a show.
    Premium = 2,
    Gold = 3,
    Level = 4
}

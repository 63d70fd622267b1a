namespace Quorvel;

/// <summary>How an item is locked.
/// Saved films keep these numbers; what is new comes last.</summary>
public enum VimoLockType
{
    Non = 0,
    /// <summary>Wrapped like a present until it is opened on the little stage.</summary>
    RV = 1,
    /// <summary>Open to every player, and worth more in a show.</summary>
    Premium = 2,
    Gold = 3,
    Level = 4
}

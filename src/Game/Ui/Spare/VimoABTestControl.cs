namespace Game;

/// Nothing is tried out on players.
public sealed class VimoABTestControl : Component;

namespace Game;

/// <summary>Would show different players different versions of the game. It does nothing: nothing is tried out on players.</summary>
public sealed class VimoABTestControl : Component;

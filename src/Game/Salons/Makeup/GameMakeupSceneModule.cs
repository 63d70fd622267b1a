namespace Game;

/// <summary>The make-up room.</summary>
public sealed class GameMakeupSceneModule : VimoMakeupSceneModule;

namespace Game;

/// <summary>Brings the signals that tell what a tool does to her face. They live as long as the make-up room.</summary>
public sealed class GameMakeupSceneModule : VimoMakeupSceneModule;

namespace Game;

/// Brings the signals that tell what a tool does to her face. They live as long as the make-up room.
public sealed class GameMakeupSceneModule : VimoMakeupSceneModule;

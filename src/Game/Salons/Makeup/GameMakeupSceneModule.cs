namespace Game;

/// What the finger's tool does to her face is told by signals that live as long as the make-up room.
public sealed class GameMakeupSceneModule : VimoMakeupSceneModule;

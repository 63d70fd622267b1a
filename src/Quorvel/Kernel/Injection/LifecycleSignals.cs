namespace Quorvel;

// From the start to the end.
public sealed class StartSignal : Signal;
public sealed class OnDestroySignal : Signal;
public sealed class InitDoneSignal : Signal;

// Scenes, by their names.
public sealed class StartSceneSignal : Signal<string>;
public sealed class SceneLoadedSignal : Signal<string>;
public sealed class FirstSceneLoadedSignal : Signal<string>;
public sealed class SceneRequestedSignal : Signal<string>;
public sealed class SceneLoadStartedSignal : Signal<string>;
public sealed class SceneTransitionOutStartedSignal : Signal<string>;
public sealed class SceneTransitionOutEndedSignal : Signal<string>;
public sealed class SceneTransitionInStartedSignal : Signal<string>;
public sealed class SceneTransitionInEndedSignal : Signal<string>;

// The player leaves the game's window, and comes back.
public sealed class GamePausedSignal : Signal;
public sealed class GameQuitSignal : Signal;

/// <summary>Sent when she comes back to the game. Carries the seconds that she was away.</summary>
public sealed class GameResumedSignal : Signal<float>;
public sealed class OnApplicationPauseSignal : Signal<bool>;
public sealed class FocusGainedSignal : Signal;
public sealed class FocusLostSignal : Signal;
public sealed class VibrationSignal : Signal;

// Playing with others, and what only grown-ups may do.
public sealed class RequestMultiplayerMatchSignal : Signal;
public sealed class RequestMultiplayerQuickMatchSignal : Signal;
public sealed class RequestMultiplayerInviteSignal : Signal;
public sealed class RequestMultiplayerWaitingRoomSignal : Signal;
public sealed class ParentalGateClosedSignal : Signal;

// Downloads.
public sealed class DownloadStartedSignal : Signal<string>;
public sealed class DownloadFinishedSignal : Signal<string>;
public sealed class DownloadAbortedSignal : Signal<string>;

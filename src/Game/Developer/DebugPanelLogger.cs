namespace Quorvel;

/// Hands the game's log on to the screen. Everything else that listens to it goes on as before.
public sealed class DebugPanelLogger
{
    public DebugPanelLogger() => Log.Written += LogFormat;

    public event Action<LogKind, string> OnLogEvent = delegate { };

    void LogFormat(LogKind kind, string message) => OnLogEvent(kind, message);
}

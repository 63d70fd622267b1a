namespace Quorvel;

/// <summary>The engine's log, for those who get it injected.</summary>
public interface ILogger
{
    void Log(string tag, string message);
    void LogError(string tag, string message);
}

public sealed class EngineLogger : ILogger
{
    public void Log(string tag, string message) => Engine.Log.Info($"{tag}: {message}");
    public void LogError(string tag, string message) => Engine.Log.Error($"{tag}: {message}");
}

namespace Quorvel;

/// <summary>What loading has to say about each of its steps. Far too much for every day, so it is off.</summary>
public static class ResourceDebug
{
    public static void Log(string line)
    {
        if (VimoDebugSettingsData.Instance.IsResourceLogEnabled) Engine.Log.Error(line);
    }
}

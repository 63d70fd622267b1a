using System.Text.Json;

namespace Quorvel;

/// <summary>Reads a server's answer as the record that is expected. Half an answer, or something else, counts as none.</summary>
static class Answer
{
    public static T? Read<T>(string text) where T : class
    {
        try { return RecordJson.From<T>(text); }
        catch (Exception fault) when (fault is JsonException or NotSupportedException)
        {
            Log.Warning($"The server's answer is no {typeof(T).Name}: {fault.Message}");
            return null;
        }
    }
}

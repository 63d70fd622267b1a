using System.Text.Json;

namespace Quorvel;

/// <summary>What the publisher has earned with something that it showed.</summary>
public class QVPILRDData
{
    public double revenue;
    public string currency = "", precision = "", responseId = "", network = "", adUnitID = "";
}

/// <summary>All that a message of the publisher may hold.</summary>
public sealed class PublisherMessage : QVPILRDData
{
    public bool loaded, shouldReward, result;
    public string error = "", location = "";

    public static PublisherMessage Read(string text) => Read<PublisherMessage>(text);

    /// <summary>A text that can't be read says nothing, but the message has come all the same.</summary>
    public static T Read<T>(string text) where T : new()
    {
        if (text == "") return new();
        try { return RecordJson.From<T>(text); }
        catch (JsonException fault)
        {
            Log.Error($"A message of the publisher can't be read: {fault.Message}");
            return new();
        }
    }
}

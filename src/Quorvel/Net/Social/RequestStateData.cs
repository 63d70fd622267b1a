using System.Globalization;

namespace Quorvel;

/// <summary>"failed" is the answer for a request that doesn't exist.
/// Saved games keep these numbers; what is new comes last.</summary>
public enum RequestType { invite = 0, gift = 1, askFor = 2, failed = 3 }

/// <summary>Saved games keep these numbers; what is new comes last.</summary>
public enum RequestStatus { Sent = 0, Received = 1, Claimed = 2, Expired = 3 }

/// <summary>What one friend asks of another, or gives.</summary>
public sealed class RequestStateData : ISharedData
{
    public string id = "", sender = "", receiver = "", requestNetworkId = "";
    public RequestType type;
    public RequestStatus status;
    public List<GenericPropertyData> data = [];
    public string createDate = "";
    public string GetTableName() => "request_state";
    public string GetId() => id;
    public string ToLogString() => $"[RequestStateData: id={id}, sender={sender}, receiver={receiver}, requestNetworkId={requestNetworkId}, type={type}, status={status}, createDate={createDate}]";

    /// <summary>By the game's clock; null when the text is no time.</summary>
    internal DateTime? Created => DateTime.TryParse(createDate, CultureInfo.InvariantCulture, out var time) ? time : null;

    /// <summary>Neither answered nor too old.</summary>
    internal bool IsOpen => status is RequestStatus.Sent or RequestStatus.Received;
}

namespace Quorvel;

/// The last one answers for a request that there isn't.
public enum RequestType { invite, gift, askFor, failed }
public enum RequestStatus { Sent, Received, Claimed, Expired }

/// What one friend asks of another, or gives.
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

    /// Neither answered nor too old.
    internal bool IsOpen => status is RequestStatus.Sent or RequestStatus.Received;
}

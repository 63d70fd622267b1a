/*
 * Describes a request or gift between two friends, with its kind and state, as shared data that
 * names its own table and is identified by id.
 */
namespace Quorvel;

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
}

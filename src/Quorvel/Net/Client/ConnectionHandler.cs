using System.Net;
using System.Text;

namespace Quorvel;

/// <summary>Speaks with the game server: knows the address of every request, sends it up to three times and tells how it went.
/// What an answer says is the caller's business.</summary>
public partial class ConnectionHandler
{
    /// <summary>How a request went. The numbers are those of the web where it has some.</summary>
    public enum RequestResult
    {
        NoInternet = 0, OkWithErrorInside = 1, CantReachServer = 2, ClientUpdateRequired = 17,
        Continue = 100, Ok = 200, MovedPermanently = 301, BadRequest = 400, UnAuthorized = 401, NotFound = 404, InternalServerError = 500
    }

    /// <summary>One request: what the log calls it, its address below the server's, and what is posted.</summary>
    protected sealed record Request(string Name, string Path, byte[]? Body = null)
    {
        /// <summary>What the log shows of the body. Personal data stays out of it.</summary>
        public string LoggedBody { get; init; } = "";

        /// <summary>Goes into a header, and never into the log.</summary>
        internal string Secret { get; init; } = "";

        /// <summary>Her painted pictures may come with the answer.</summary>
        internal bool BringsPictures { get; init; }
    }

    const string Section = "connection";
    const int StillWell = 100;

    static readonly string tag = nameof(ConnectionHandler).Colored(Colors.green).Bold();

    /// <summary>A request that must be a post but has nothing to say.</summary>
    protected static readonly byte[] Space = " "u8.ToArray();

    [Inject(Optional = true)] protected IGameDB? gameDB;

    protected string serverUrl = "";
    protected readonly OrderedDictionary<string, string> headers = [];

    /// <summary>Her login is under way. Until its answer says who she is, nobody would know her: all other questions wait for it.</summary>
    static bool logsIn;

    public int MaxRequestRetries = 3;
    public float RequestFailWaitTime = 0.5f;

    /// <summary>Where the game server is; empty when none is set.</summary>
    public static string Address => GameApplication.GetConfiguration(Section) is var settings && settings.ContainsKey("server") ? settings["server"] : "";

    /// <summary>The server's address as people name it.</summary>
    public static string Place => PlaceIn(Address);

    public static string PlaceIn(string address) => Uri.TryCreate(address, UriKind.Absolute, out var place) ? place.Authority : "";

    /// <summary>Without an address, or a grown-up's yes, nothing is sent, and no caller waits.</summary>
    public bool HasServer => serverUrl != "" && QVPPrivacySettings.ServerAllowed;

    [PostConstruct]
    public void Init() => Init(gameDB);

    /// <summary>Without a saved game there is no token either.</summary>
    public void Init(IGameDB? store)
    {
        gameDB = store;
        var settings = GameApplication.GetConfiguration(Section);
        serverUrl = Address;
        headers.Clear();
        headers["token"] = "";
        headers["clientVersion"] = Setting("clientVersion", "1.0");
        headers["clientConfigVersion"] = Setting("clientConfigVersion", "1.0");
        headers["Content-Length"] = "1";

        string Setting(string key, string otherwise) => settings.ContainsKey(key) ? settings[key] : otherwise;
    }

    // ------------------------------------------------------------------ sending

    /// <summary>Three times at most. Answers in any case, and once.</summary>
    protected IEnumerator Send(string kind, Request request, Action<RequestResult, string> callback)
    {
        if (request.Secret == "")
        {
            while (logsIn) yield return null;
            yield return SendNow(kind, request, callback);
            yield break;
        }
        logsIn = true;
        try { yield return SendNow(kind, request, callback); }
        finally { logsIn = false; }
    }

    IEnumerator SendNow(string kind, Request request, Action<RequestResult, string> callback)
    {
        var (result, text) = (RequestResult.CantReachServer, "");
        if (HasServer && !Download.IsSafe(serverUrl))
        {
            Log.Error($"{tag}: {serverUrl} isn't asked: only https keeps to itself what is sent.");
            callback(result, text);
            yield break;
        }
        for (var attempt = 1; HasServer; attempt++)
        {
            SetHeaders(request.Body?.Length ?? 0);
            LogRequest(request);
            var download = new Download(serverUrl + request.Path, request.Body, request.Secret == "" ? headers : headers.Append(new("secret", request.Secret)),
                request.BringsPictures ? Download.MostBytes : Download.MostWords);
            yield return download;
            yield return EvaluateRequestStatus(download, (how, answer) => (result, text) = (how, answer));
            if (result is not (RequestResult.NoInternet or RequestResult.CantReachServer or RequestResult.InternalServerError)) break;
            if (attempt >= MaxRequestRetries)
            {
                Log.Info($"{tag}: Failed to perform request {attempt} times. Canceling request.");
                break;
            }
            yield return Wait.RealSeconds(RequestFailWaitTime);
            Log.Info($"{tag}: Request [{kind}] failed with result [{result}] retrying #{attempt}");
        }
        callback(result, text);
    }

    protected void SetHeaders(int bodyLength)
    {
        if (gameDB != null) headers["token"] = gameDB.LoadSyncInfo("token");
        headers["Content-Length"] = $"{bodyLength}";
        headers["Content-Type"] = "application/json";
    }

    protected void LogRequest(Request request)
    {
        var shown = headers.Select(header => $"\"{header.Key}\"=\"{(header.Key == "token" && header.Value != "" ? "..." : header.Value)}\" ");
        Log.Info($"{tag}: SERVER REQUEST: {request.Name}{(request.Body == null ? " (GET) " : " (POST) ")}info: \nUrl={serverUrl}{WithoutSecrets(request.Path)}"
            + $"\nHeaders: {string.Concat(shown)}\nBody: {(request.Body == null ? "none" : request.LoggedBody)}");
    }

    // ------------------------------------------------------------------ the answer

    protected IEnumerator EvaluateRequestStatus(Download download, Action<RequestResult, string> callback)
    {
        if (download.Status is 0 or >= 400)
        {
            var internetAvailable = true;
            if (download.Bytes.Length == 0) yield return CheckInternetConnection(reached => internetAvailable = reached);
            callback(download.Bytes.Length > 0 ? RequestResult.InternalServerError : internetAvailable ? RequestResult.CantReachServer : RequestResult.NoInternet, download.Error);
            yield break;
        }
        var text = Encoding.UTF8.GetString(download.Bytes);
        callback(Judge(download, text), text);
    }

    static RequestResult Judge(Download download, string text)
    {
        if (text.Contains("{\"error\":{")) return RequestResult.OkWithErrorInside;
        if (download.Headers.TryGetValue("QVSTATUS", out var word))
            return !int.TryParse(word, out var status) ? RequestResult.InternalServerError : status == StillWell ? RequestResult.Ok : (RequestResult)status;
        if (download.Status is >= 200 and < 300) return RequestResult.Ok;
        if (download.Status == (int)RequestResult.MovedPermanently) return RequestResult.MovedPermanently;
        Log.Info($"{tag}: Got response status: \"{download.Status}\" (handling as internal server error)");
        return RequestResult.InternalServerError;
    }

    /// <summary>Is it the server that is missing, or everything?</summary>
    static IEnumerator CheckInternetConnection(Action<bool> callback)
    {
        var reached = false;
        yield return NetworkCheck.Ask(answer => reached = answer);
        Log.Info($"{tag}: Check internet connection result = {reached}");
        callback(reached);
    }

    // ------------------------------------------------------------------ addresses

    /// <summary>An address made of these parts. Each stays one part, whatever is in it.</summary>
    protected static string Path(params ReadOnlySpan<string> parts)
    {
        var path = new StringBuilder();
        foreach (var part in parts) path.Append(path.Length > 0 ? "/" : "").Append(part.Trim('.') == "" ? "" : Uri.EscapeDataString(part));
        return path.ToString();
    }

    protected static string Query(params ReadOnlySpan<(string Key, string? Value)> pairs)
    {
        var query = new StringBuilder();
        foreach (var (key, value) in pairs) query.Append(query.Length == 0 ? "?" : "&").Append(key).Append('=').Append(WebUtility.UrlEncode(value ?? ""));
        return query.ToString();
    }

    /// <summary>These tell who she is or open her accounts, so they are never logged.</summary>
    static readonly string[] secrets = ["socialToken", "registerToken", "playerName", "playerEmail", "playerImage", "id"];

    static string WithoutSecrets(string path)
    {
        if (path.IndexOf('?') is not (> 0 and var start)) return path;
        return path[..(start + 1)] + string.Join('&', path[(start + 1)..].Split('&').Select(pair => secrets.Contains(pair.Split('=')[0]) ? pair.Split('=')[0] + "=..." : pair));
    }
}

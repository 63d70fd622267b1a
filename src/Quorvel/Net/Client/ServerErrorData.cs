namespace Quorvel;

/// <summary>What the server complains about, in the "error" of its answer.</summary>
public sealed class ServerErrorData
{
    public const int UpdateNeeded = 17, TokenExpired = 401, ServerError = 500;

    public string message = "", type = "";
    public int code;
    public string title = "", when = "";

    public override string ToString() => $"ServerErrorData: message={message} type={type} code={code} title={title} when={when}";

    /// <summary>An answer that can't be read has no code.</summary>
    public static ServerErrorData In(string text) => Answer.Read<ErrorAnswer>(text)?.error ?? new();

    sealed class ErrorAnswer { public ServerErrorData error = new(); }
}

/// <summary>A row that the server keeps as one encoded value.</summary>
public sealed class Base64Data
{
    public string data = "";
}

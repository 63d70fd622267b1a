/*
 * Puts itself in front of the current log provider and copies each line to a TCP listener. OnWake
 * remembers the earlier provider in usual, takes its place and connects. From then on each Log
 * property hands out a delegate made by Way, which sends the line and, with passthrough on, also
 * calls the earlier provider. Without a socket, Send does nothing, so a lost connection costs only
 * the remote copy. OnDestroyed closes the connection and gives the place back.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Quorvel;

/// <summary>Shows the framework's log to a developer at another place, line by line over TCP. Never part of a release: the listener at
/// the other end isn't asked for a password.</summary>
public sealed class ServerLoggerProvider : Component, ILoggerProvider
{
    const string IP_KEY = "ServerLoggerProvider_IP_KEY", PORT_KEY = "ServerLoggerProvider_PORT_KEY";

    public ServerAddress defaultServer = new("127.0.0.1", 28777);

    /// <summary>Lines also go where they went before.</summary>
    public bool passthrough = true;

    /// <summary>Milliseconds for which one line, or the connection, may hold up the game.</summary>
    public int sendTimeout = 1000;

    ILoggerProvider usual = null!;
    /// <summary>
    /// Null whenever there is no connection; Connect sets it only once the listener has answered.
    /// </summary>
    Socket? socket;

    public Action<string, string> LogTrace => Way("trace", usual.LogTrace);
    public Action<string, string> LogInfo => Way("info", usual.LogInfo);
    public Action<string, string> LogDebug => Way("debug", usual.LogDebug);
    public Action<string, string> LogNotice => Way("notice", usual.LogNotice);
    public Action<string, string> LogWarning => Way("warning", usual.LogWarning);
    public Action<string, string> LogError => Way("error", usual.LogError);
    public Action<string, string> LogCritical => Way("critical", usual.LogCritical);

    protected override void OnWake()
    {
        Object.KeepAcrossScenes();
        LoggerModules.Register();
        // Must be read before the next line replaces it, or this provider would pass its lines on
        // to itself. Connect comes last because the lines that it logs need usual.
        usual = CoreLogger.Provider;
        CoreLogger.Provider = this;
        Connect();
    }

    protected override void OnQuit() => Disconnect();

    protected override void OnDestroyed()
    {
        Disconnect();
        // If another provider has taken the place since, it stays.
        if (ReferenceEquals(CoreLogger.Provider, this)) CoreLogger.Provider = usual;
    }

    // ------------------------------------------------------------------ where to

    public bool HasSavedServerAddress() => Preferences.GetText(IP_KEY) != "" && Preferences.GetInt(PORT_KEY) != 0;

    /// <summary>Takes effect with the next connection.</summary>
    public void SetServerAddress(string ip, int port)
    {
        Preferences.Set(IP_KEY, ip);
        Preferences.Set(PORT_KEY, port);
    }

    public ServerAddress GetServerAddress()
    {
        // A saved address wins over the configuration, and that over defaultServer. A saved port
        // of 0 counts as not saved.
        if (HasSavedServerAddress()) return new(Preferences.GetText(IP_KEY), Preferences.GetInt(PORT_KEY));
        var configured = GameApplication.GetConfiguration("serverLogger");
        return configured.IsNull ? defaultServer : new(configured["ip"], configured["port"]);
    }

    // ------------------------------------------------------------------ the connection

    public bool IsConnected => socket is { Connected: true };

    public void Connect()
    {
        // Closes the old connection before a new one is tried. Until the new one stands, socket is
        // null and log lines take only the usual way.
        Disconnect();
        CoreLogger.LogDebug(nameof(ServerLoggerProvider), "creating socket...");
        Socket next;
        try
        {
            // A sendTimeout below -1 is refused with an ArgumentException, which is why that is
            // caught beside SocketException.
            next = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { SendTimeout = sendTimeout };
        }
        catch (Exception fault) when (fault is SocketException or ArgumentException)
        {
            CoreLogger.LogWarning(nameof(ServerLoggerProvider), $"failed to create socket: {fault.Message}, stack: {fault.StackTrace} - reverting to previous logger");
            return;
        }
        CoreLogger.LogInfo(nameof(ServerLoggerProvider), "socket created");
        var address = GetServerAddress();
        CoreLogger.LogInfo(nameof(ServerLoggerProvider), $"server is in {address}");
        try
        {
            // Waits in the calling thread for at most sendTimeout milliseconds. The address must
            // be numeric: a host name makes Parse throw FormatException, and a port above 65535 an
            // ArgumentException. A refused connection arrives wrapped in an AggregateException, so
            // the warning below prefers the inner message.
            if (!next.ConnectAsync(new IPEndPoint(IPAddress.Parse(address.ip), address.port)).Wait(sendTimeout)) throw new TimeoutException("no answer");
        }
        catch (Exception fault) when (fault is AggregateException or TimeoutException or FormatException or ArgumentException)
        {
            next.Dispose();
            CoreLogger.LogWarning(nameof(ServerLoggerProvider), $"failed to connect to socket: {(fault.InnerException ?? fault).Message}");
            return;
        }
        socket = next;
        foreach (var module in CoreLogger.Modules)
        {
            Send($"+node|{module}|QuorvelLog");
            // Send reports no failure itself but drops the socket, so this check is how a broken
            // connection is noticed. The warning then goes straight to the earlier provider.
            if (IsConnected) continue;
            usual.LogWarning(nameof(ServerLoggerProvider), $"failed to send registraion of module {module}");
            return;
        }
        LogDebug(nameof(ServerLoggerProvider), "provider set");
    }

    void Disconnect()
    {
        socket?.Dispose();
        socket = null;
    }

    Action<string, string> Way(string severity, Action<string, string> usualWay)
    {
        // Read when the delegate is fetched, so one that a caller keeps doesn't notice a later
        // change of passthrough. The socket, in contrast, is looked up for each line.
        var alsoThere = passthrough;
        return (module, message) =>
        {
            Send($"+log|QuorvelLog|{module}|{severity}|{Clock.Time}:{message}");
            if (alsoThere) usualWay(module, message);
        };
    }

    /// <summary>One line, whatever is in it: a message must not be able to pretend to be another one.</summary>
    void Send(string line)
    {
        if (socket == null) return;
        try
        {
            // Line breaks inside the text become spaces before the one that ends the line is
            // added: "a\nb" is sent as "a b" and a line end. Characters outside ASCII arrive as
            // question marks.
            socket.Send(Encoding.ASCII.GetBytes(line.ReplaceLineEndings(" ") + "\r\n"));
        }
        catch (SocketException fault)
        {
            // A listener that hangs would hold up every further line.
            Disconnect();
            // Logged after the socket is gone, so if this line came back to Send it would return
            // at once instead of failing again.
            Log.Info($"ServerLoggerProvider: socket.Send fail {(passthrough ? 1 : 2)} {fault.Message}");
        }
    }
}

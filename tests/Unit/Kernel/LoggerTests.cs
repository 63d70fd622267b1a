/*
 * Checks which log calls get through and what a ServerLoggerProvider sends over a socket. The test
 * class is itself the provider: its constructor puts it into CoreLogger, a call that gets through
 * becomes an entry in Notes, and Dispose puts the former provider back. Two tests look at
 * thresholds and names, and two put the remote provider on a scene object, once with a TcpListener
 * to read from and once with nobody there.
 */
using System.Net;
using System.Net.Sockets;
using Tests.Engine;

namespace Tests.Kernel;

public sealed class LoggerTests : StageTest, ILoggerProvider
{
    /// <summary>
    /// The severity comes first, so the first letter of a note tells which call got through.
    /// </summary>
    Action<string, string> Way(string severity) => (module, message) => Notes.Add($"{severity}:{module}:{message}");

    public Action<string, string> LogTrace => Way("t");
    public Action<string, string> LogInfo => Way("i");
    public Action<string, string> LogDebug => Way("d");
    public Action<string, string> LogNotice => Way("n");
    public Action<string, string> LogWarning => Way("w");
    public Action<string, string> LogError => Way("e");
    public Action<string, string> LogCritical => Way("c");

    /// <summary>
    /// Field initializers run before the constructor's body, so this still holds the former
    /// provider.
    /// </summary>
    readonly ILoggerProvider usual = CoreLogger.Provider;

    public LoggerTests() => CoreLogger.Provider = this;

    public override void Dispose()
    {
        CoreLogger.Provider = usual;
        base.Dispose();
    }

    /// <summary>
    /// Traces pass in all four rows. With Enabled false, info and debug are missing even at
    /// threshold 0; Severity.Debug drops info, which ranks below it.
    /// </summary>
    [Theory]
    [InlineData(0, false, "t n w e c")]
    [InlineData(0, true, "t i d n w e c")]
    [InlineData(Severity.Debug, true, "t d n w e c")]
    [InlineData(Severity.Critical, true, "t c")]
    public void A_line_passes_by_its_modules_threshold(int threshold, bool enabled, string passed)
    {
        var module = CoreLogger.RegisterModule("LoggerTests");
        Assert.Equal(module, CoreLogger.RegisterModule("LoggerTests", 1));
        CoreLogger.SetThreshold(module, threshold);
        CoreLogger.Enabled = enabled;
        Notes.Clear();
        CoreLogger.LogTrace(module, "");
        CoreLogger.LogInfo(module, "");
        CoreLogger.LogDebug("LoggerTests", "");
        CoreLogger.LogNotice(module, "");
        CoreLogger.LogWarning(module, "");
        CoreLogger.LogError("LoggerTests", "");
        CoreLogger.LogCritical(module, "");
        Assert.Equal(passed, string.Join(" ", Notes.Select(note => note[..1])));
    }

    [Fact]
    public void Unknown_modules_keep_their_name_and_use_the_default_threshold()
    {
        CoreLogger.LogWarning("nobody", "x");
        // Log hands a critical line to LogError, hence the e in the expected text.
        CoreLogger.Log(Severity.Critical, "nobody", "y");
        CoreLogger.Log(Severity.Notice, "nobody", "never");
        Assert.Equal("w:nobody:x e:nobody:y", Heard());
        Assert.DoesNotContain("nobody", CoreLogger.Modules);
        // Case matters: "warning" isn't recognised and becomes Trace.
        Assert.Equal((Severity.Trace, Severity.Warning), (Severity.ParseSeverity("warning"), Severity.ParseSeverity("Warning")));
        Assert.Equal("text", Assert.Throws<InvalidOperationException>(() => Debugger.Assert(false, "text")).Message);
        Assert.Equal("e:Default:text", Heard());
    }

    // ------------------------------------------------------------------ to somebody far away

    static SceneObject Remote(int port) =>
        new SceneObject("remote").With<ServerLoggerProvider>(remote => (remote.defaultServer, remote.sendTimeout) = (new("127.0.0.1", port), 30_000)).Enter();

    [Fact]
    public void A_listener_far_away_gets_one_line_for_each_message()
    {
        // Port 0 lets the system pick a free port, which is then read from LocalEndpoint.
        var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var remote = Remote(((IPEndPoint)listener.LocalEndpoint).Port);
        using var reader = new StreamReader(listener.AcceptTcpClient().GetStream());
        foreach (var module in CoreLogger.Modules) Assert.Equal($"+node|{module}|QuorvelLog", reader.ReadLine());
        Assert.Equal("+log|QuorvelLog|ServerLoggerProvider|debug|0:provider set", reader.ReadLine());
        Notes.Clear();

        CoreLogger.LogWarning("Tasks", "two\r\n+log|QuorvelLog|Tasks|error|0:lines é");
        // The line break has become a space and é a question mark, so one message can't pass for
        // two.
        Assert.Equal("+log|QuorvelLog|Tasks|warning|0:two +log|QuorvelLog|Tasks|error|0:lines ?", reader.ReadLine());
        Assert.Single(Notes);
        remote.Destroy();
        Steps(1);
        // Null means the end of the stream: destroying the object has closed the connection.
        Assert.Null(reader.ReadLine());
        listener.Stop();
    }

    [Fact]
    public void Without_a_listener_the_log_goes_its_usual_way()
    {
        Remote(1);
        Assert.StartsWith("w:ServerLoggerProvider:failed to connect to socket: ", Assert.Single(Notes));
        CoreLogger.LogError("Tasks", "x");
        Assert.Equal("e:Tasks:x", Notes[1]);
    }
}

/*
 * Checks what rows in the saved game's tables change about bindings and the network check, and how
 * a download ends. StartWith needs two starts: the first opens the database to save the row, the
 * second reads it. The network tests talk to a listener on the same machine, so a test plays the
 * other side itself. Stage work goes on only with steps, while a Download finishes without them.
 */
using System.Net;
using System.Net.Sockets;
using System.Threading;
using Tests.Engine;

namespace Tests.Kernel;

/// <summary>What the tables of the saved game decide about the start.</summary>
public sealed class ConfiguredTests : StageTest
{
    /// <summary>
    /// Begins from a reset stage and returns the main context once CoverPage is reached. Contexts
    /// from an earlier call belong to the start before.
    /// </summary>
    static MainContext Start()
    {
        Stage.Reset();
        Game.Program.Prepare();
        RunUntil("CoverPage");
        return GameApplication.Instance!.ModuleContainer.Get<RedavazAdid>()!.MainContext!;
    }

    static MainContext StartWith(IConfigData row)
    {
        // The row is stored under its own table name and id, and must outlast the stage reset of
        // the second start.
        Assert.True(Start().Get<IGameDB>().SaveConfig(row.GetTableName(), row.GetId(), RecordJson.To(row)));
        return Start();
    }

    /// <summary>
    /// Of eight rows, six are refused and noted: two for the crash tools, one for the database, two
    /// with empty names and the null one. The crash tools therefore stay as they were, and only the
    /// last two rows take effect.
    /// </summary>
    [Fact]
    public void The_table_binds_only_who_serves_one_of_the_known_interfaces()
    {
        static BindingData Row(string bind, string to, params List<string> options) => new() { Bind = bind, To = to, Options = options };
        NotesLog = true;
        var main = StartWith(new RILKConfigData
        {
            id = "Bindings",
            bindings =
            [
                Row("Quorvel.ICrashTools", "Quorvel.EngineLogger"), Row("Quorvel.ICrashTools", "System.Diagnostics.Process"),
                Row("Quorvel.IGameDB", "Quorvel.NullNuboCrashTools"), Row("", ""), Row("Quorvel.ICrashTools", ""), null!,
                Row("Quorvel.IAppInfo", "Quorvel.AppInfoService"), Row("Quorvel.IShareService", "Quorvel.NullShareServiceProvider", "ToSingleton", "CrossContext"),
            ],
        });
        Assert.Equal(6, Notes.Count(note => note.StartsWith("BindingLoading - did not load binding: ")));
        Assert.IsType<NullNuboCrashTools>(main.Get<ICrashTools>());
        Assert.IsType<AppInfoService>(main.Get<IAppInfo>());
        // Without options a binding makes a new object each time; "ToSingleton" in the next row
        // keeps one.
        Assert.NotSame(main.Get<IAppInfo>(), main.Get<IAppInfo>());
        Assert.Same(main.Get<IShareService>(), main.Get<IShareService>());
        Assert.Empty(Errors);
    }

    // ------------------------------------------------------------------ the internet

    [Theory]
    [InlineData("http://127.0.0.1:9/", false)]
    [InlineData(Download.AlwaysThere, true)]
    public void The_game_is_online_when_its_parameter_says_so(string address, bool online)
    {
        StartWith(new GeneralParameterConfigData { id = "NetworkCheckUrl", type = "string", value = address });
        // Starts once more by hand, because StartWith returns only at CoverPage. The listener has
        // to be in place as soon as the contexts exist, or the first change could be missed.
        Stage.Reset();
        Game.Program.Prepare();
        while (RedavazAdid.Current == null) Steps(1);
        var main = RedavazAdid.Current.MainContext!;
        var changes = 0;
        // Going online adds 1 and going offline 100, so a total of 1 means a single change to
        // online and nothing else.
        main.Get<NetworkConnectionChangedSignal>().AddListener(now => changes += now ? 1 : 100);
        Steps(400);
        var check = main.Get<NetworkCheck>();
        Assert.Equal(online, check.HasInternetConnection());
        Assert.Equal(online ? 1 : 0, changes);
        Assert.Empty(Errors);

        // Outside development the fake is refused with an error and the answer stays the same.
        // With development on, the same call works.
        check.SetFakeNoConnection(true);
        Assert.Equal(online, check.HasInternetConnection());
        Assert.Single(Errors);
        ApplicationInfo.IsDevelopment = true;
        check.SetFakeNoConnection(true);
        Assert.False(check.HasInternetConnection());
    }

    /// <summary>
    /// A server that answers 404 was reached, yet it does not count as a connection.
    /// </summary>
    [Theory]
    [InlineData("200 OK", true)]
    [InlineData("404 Not Found", false)]
    public void Who_asks_once_takes_no_complaint_for_an_answer(string status, bool isThere)
    {
        // Port 0 lets the system choose a free one, which is then read back for the address.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        NetworkCheck.NetworkCheckUrl = $"http://{listener.LocalEndpoint}/";
        bool? answer = null;
        // Only the runner is given, as this one question does without the other services.
        new NetworkCheck(null!, new Runner(), null!, null!, null!, null!).CheckInternetConnectionAsync(there => answer = there);
        // Accepting blocks this thread, so the request has to go out without any further step.
        using (var other = listener.AcceptTcpClient()) other.GetStream().Write(System.Text.Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: 2\r\n\r\nhm"));
        // Takes a step with each try, because the answer is passed on by stage work; it gives up
        // after 30 seconds.
        Assert.True(SpinWait.SpinUntil(() => { Steps(1); return answer != null; }, 30_000));
        Assert.Equal(isThere, answer);
    }

    [Fact]
    public void A_download_ends_whatever_the_other_side_does()
    {
        var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var address = $"http://{listener.LocalEndpoint}/";
        var answered = new Download(address);
        using (var other = listener.AcceptTcpClient()) other.GetStream().Write("HTTP/1.1 404 Not Found\r\nContent-Length: 2\r\n\r\nno"u8);
        Assert.True(SpinWait.SpinUntil(() => answered.Over, 30_000));
        // An error status keeps both the body and the error text.
        Assert.Equal(("no", "404 Not Found"), (System.Text.Encoding.ASCII.GetString(answered.Bytes), answered.Error));
        // From here on nobody listens at the address, so it serves as the first of the failing
        // ones below. Each must end with an error and no bytes instead of throwing.
        listener.Stop();

        foreach (var nowhere in new[] { address, "", "nonsense" })
        {
            var failed = new Download(nowhere);
            Assert.True(SpinWait.SpinUntil(() => failed.Over, 30_000));
            Assert.Empty(failed.Bytes);
            Assert.NotEmpty(failed.Error);
        }
    }
}

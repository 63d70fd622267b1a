/*
 * Talks to a running GameServer over HTTP and checks its status codes, its words and the states it
 * keeps. xUnit makes a new instance for each case, so each has its own server, client and player.
 * The constructor starts the server and logs in; Login sets the token and the player that Upload
 * then relies on.
 */
using System.Net.Http;
using System.Text.Json.Nodes;
using Robot;

namespace Tests.Robot;

/// <summary>The developers' server: whoever sends nonsense is told so, and everybody plays on.</summary>
public sealed class GameServerTests : IDisposable
{
    readonly GameServer server = new();
    readonly HttpClient client = new();
    ServerPlayers.Player her = null!;

    public GameServerTests()
    {
        server.MoveIn();
        // Nobody's number, written strangely: the next one must still come in.
        Login("007");
        // This login replaces the token and player of the one before, so the tests upload as this
        // player.
        Login("0");
    }

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// The old token is removed first because Add would put a second value beside it. The player is
    /// taken from the server's own list, which lets tests look at her States directly.
    /// </summary>
    void Login(string id)
    {
        var answer = JsonNode.Parse(Post($"players/login?playerId={id}", "").Said)!;
        client.DefaultRequestHeaders.Remove("token");
        client.DefaultRequestHeaders.Add("token", $"{answer["token"]}");
        her = server.Players.Find($"{answer["playerId"]}")!;
    }

    (int Status, string Said) Post(string path, string body)
    {
        using var answer = client.PostAsync(server.Address + path, new StringContent(body)).Result;
        return ((int)answer.StatusCode, answer.Content.ReadAsStringAsync().Result);
    }

    (int Status, string Said) Upload(string body)
    {
        // Read anew for each upload, so a second one in the same test sends her.Last as it is by
        // then.
        var seen = ServerPlayers.Text(her.Last);
        return Post($"players/{her.Id}?lastStateUpdate={seen}&lastSharedUpdate={seen}", body);
    }

    /// <summary>
    /// The last body has a good settingsState beside a bad list, so the zero states expected show
    /// that an upload is refused as a whole.
    /// </summary>
    [Theory]
    [InlineData("null")]
    [InlineData("""{"playerData":{"GameRoleState":null}}""")]
    [InlineData("""{"playerData":{"settingsState":{},"settingsState":{}}}""")]
    [InlineData("""{"playerData":{"settingsState":{}},"listStateData":{"event_state":[{}]}}""")]
    public void Nonsense_is_refused_in_words_and_nothing_of_it_kept(string body)
    {
        var (status, said) = Upload(body);
        Assert.Equal((400, 0), (status, her.States.Count));
        Assert.NotEqual("", said);
    }

    [Fact]
    public void A_fault_of_the_servers_own_is_called_so_and_told()
    {
        var (before, told) = (Console.Error, new StringWriter());
        Console.SetError(told);
        server.Players.Changed += _ => throw new InvalidOperationException("The disk is full.");
        var answer = Upload("""{"playerData":{"settingsState":{}}}""");
        // Console.Error belongs to the whole process, so it is put back before any assertion can
        // throw.
        Console.SetError(before);
        Assert.Equal((500, "The disk is full."), answer);
        Assert.Contains("The disk is full.", told.ToString());
    }

    [Fact]
    public void A_record_that_cant_be_read_stops_no_upload()
    {
        Assert.Equal(200, Upload("""{"playerData":{"GameRoleState":{"roleDB":"none"},"teamState":{"teamInfo":5}}}""").Status);
        Assert.Equal(200, Upload("""{"playerData":{"GameRecordState":{"showCompleteTimes":3}}}""").Status);
        // Two states from the first upload and one from the second.
        Assert.Equal(3, her.States.Count);
    }
}

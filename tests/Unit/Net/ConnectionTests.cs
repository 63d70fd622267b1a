/*
 * Checks what a ConnectionHandler sends to a server and what it makes of the answers. Ask starts a
 * request as a routine and waits until its callback has come; Server.Troubles decides the answer,
 * and Server.Heard keeps the paths that arrived. The other tests look at the log, at addresses
 * that must not be used, and at the names under which tables are uploaded.
 */
using Robot;
using RequestResult = Quorvel.ConnectionHandler.RequestResult;
using RequestType = Quorvel.ConnectionHandler.RequestType;

namespace Tests.Network;

public sealed class ConnectionTests : ServerTest
{
    readonly ConnectionHandler connection = new();

    public ConnectionTests() => connection.Init(Store);

    (RequestResult Result, string Text) Ask(RequestType kind, string data = "", SocialConnectData? account = null, string table = "")
    {
        (RequestResult, string)? answer = null;
        Routines.Start(null, connection.SendRequest(kind, (result, text) => answer = (result, text), data, account, table));
        Until(() => answer != null);
        return answer!.Value;
    }

    static readonly GameServer.Trouble page = new() { Says = "<html>Welcome</html>" };

    /// <summary>
    /// An error inside a good answer is told at once, since the server did reply. The 404 and the
    /// 500 are tried three times in all before the caller hears of them.
    /// </summary>
    [Theory]
    [InlineData(null, "fine", RequestResult.Ok, 1)]
    [InlineData(201, "", RequestResult.Ok, 1)]
    [InlineData(null, """{"error":{"code":401}}""", RequestResult.OkWithErrorInside, 1)]
    [InlineData(301, "", RequestResult.MovedPermanently, 1)]
    [InlineData(404, "no", RequestResult.InternalServerError, 3)]
    [InlineData(500, "", RequestResult.CantReachServer, 3)]
    public void Every_answer_is_told_and_only_failures_are_asked_again(int? status, string says, RequestResult expected, int times)
    {
        // Shortens the pause between the tries.
        connection.RequestFailWaitTime = 0.1f;
        Server.Troubles = _ => new() { Status = status, Says = says };
        var (result, text) = Ask(RequestType.GetVersion);
        Assert.Equal((expected, times), (result, Server.Heard.Count));
        if (times == 1) Assert.Equal(says, text);
    }

    [Fact]
    public void What_comes_from_outside_stays_one_part_of_the_address_and_out_of_the_log()
    {
        Server.Troubles = _ => page;
        Ask(RequestType.GetAvatar, "../login?playerId=7&x=/y");
        Ask(RequestType.GetAvatar, "..");
        Ask(RequestType.UploadConfig, "[]", table: "Text/../Item");
        // The slashes arrive as %2F and are turned back just for reading. Sent bare, "../" would
        // have led to another address; ".." alone leaves an empty part.
        Assert.Equal(["GET players/../login?playerId=7&x=/y/avatar", "GET players//avatar", "POST admin/gamedata/Text/../Item"], Server.Heard.Select(path => path.Replace("%2F", "/")));

        // With a token in the store, the log below can be searched for it.
        Store.SaveSyncInfo("token", "very-secret");
        Notes.Clear();
        Ask(RequestType.ConnectToSocialNetwork, account: new() { email = "mia@home.invalid", userToken = "open-sesame", userName = "Mia Meyer", userId = "4711" });
        var log = string.Concat(Notes);
        Assert.Contains("ConnectToNetworkRequest (GET)", log);
        foreach (var secret in new[] { "very-secret", "mia", "sesame", "Meyer", "4711" }) Assert.DoesNotContain(secret, log);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Nothing_goes_out_unprotected_or_without_a_server()
    {
        foreach (var server in new[] { "", "http://example.invalid/", "file:///etc/", "nonsense" })
        {
            Game.Program.Connect(server);
            Stage.Reset();
            // Permission belongs to one server: the yes given in the round before must not hold
            // for the next address.
            Assert.False(QVPPrivacySettings.ServerAllowed, "The yes was said to another server.");
            QVPPrivacySettings.ServerAllowed = true;
            connection.Init(Store);
            var over = false;
            Routines.Start(null, connection.SendRequest(RequestType.GetVersion, (result, _) => over = result == RequestResult.CantReachServer));
            // Answered within the start of the routine, without waiting.
            Assert.True(over);
        }
        Assert.Equal(3, Errors.Count);

        Game.Program.Connect("");
        Stage.Reset();
        // The last yes was for "nonsense". Forgetting the user while no server is named has to
        // drop that one too.
        QVPPrivacySettings.ForgetUser();
        Game.Program.Connect("nonsense");
        Stage.Reset();
        Assert.False(QVPPrivacySettings.ServerAllowed, "A yes was kept because its server wasn't named on that day.");
    }

    sealed class Secret : IConfigData
    {
        public string id = "x";
        public string GetTableName() => "item_group_config";
        public string GetId() => id;
        /// <summary>
        /// A blob's row goes out packed into "data", with the id beside it.
        /// </summary>
        public bool IsBlob() => true;
    }

    [Fact]
    public void Tables_of_the_game_are_uploaded_under_the_servers_names()
    {
        Assert.True(UploadConfig.Upload(connection, new TextConfigData { id = "hello", value = "Grüße" }));
        Assert.True(UploadConfig.Upload(connection, new Secret()));
        Assert.Contains("Grüße", RecordJson.From<TextConfigData>(Assert.Single(Server.Uploaded["Text"])).value);
        Assert.Equal("""{"data":"eyJpZCI6IngifQ==","id":"x"}""", Assert.Single(Server.Uploaded["ItemGroup"]).Replace("\\u003D", "="));
    }
}

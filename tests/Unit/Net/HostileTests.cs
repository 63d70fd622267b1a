namespace Tests.Network;

/// <summary>Whoever answers in the server's place, or sits in it, changes nothing outside the field in which he writes.</summary>
public sealed class HostileTests : ServerTest
{
    readonly SyncTalk talk;

    public HostileTests()
    {
        talk = new(Store, new());
        Store.UpdateState("GameRecordState", """{"showCompleteTimes":3,"countryName":"Sweden","intKeyValueDic":{"GameAgeGateAgeKey":9}}""");
        Assert.True(talk.TakeLogin("""{"playerId":1001,"token":"t","tellsNews":true}""", out _));
        Assert.NotNull(talk.TakeDownload(Answer("{}")));
    }

    static string Answer(string states) => $$"""{"lastStateUpdate":"2027-01-01T12:00:00Z","playerData":{{states}}}""";

    /// <summary>All that is remembered, and every file but her preferences, which are written at their own time.</summary>
    string Everything()
    {
        var all = new List<string>();
        // How far the clocks are from each other is the server's to say.
        Store.Exchange(book => all.AddRange(book.Records.Concat(book.Info.Where(entry => entry.Key != "clockOffset")).Select(entry => $"{entry.Key}={entry.Value}")));
        all.AddRange(Store.LoadConfig<TextConfigData>().Select(row => RecordJson.To(row)));
        all.AddRange(Store.LoadConfig<GeneralParameterConfigData>().Select(row => RecordJson.To(row)));
        all.AddRange(Directory.GetFiles(Folder, "*", SearchOption.AllDirectories).Where(file => !file.Contains("/DB/") && !file.Contains("preferences.json")));
        return string.Join('\n', all.Order());
    }

    [Theory]
    // No answers at all.
    [InlineData("", false)]
    [InlineData("<html>Welcome to the hotel</html>", false)]
    [InlineData("[1,2]", false)]
    [InlineData("""{"ok":true}""", false)]
    [InlineData("""{"lastStateUpdate":"2027-01-01T12:00:00Z","playerData":{"GameRecordState":{"showComp""", false)]
    [InlineData("""{"lastStateUpdate":"2027-01-01T12:00:00Z","playerData":{},"playerData":{"GameRecordState":{"currentStar":9}}}""", false)]
    [InlineData("""{"lastStateUpdate":"2027-01-01T12:00:00Z","playerData":[[[[]]]]}""", false)]
    // Answers with something in them that isn't theirs.
    [InlineData("""{"GameRecordState":{"showCompleteTimes":"lots","countryName":{"x":1}}}""", true)]
    [InlineData("""{"GameRecordState":{"data":"bm9uc2Vuc2U="}}""", true)]
    [InlineData("""{}, "sharedData":{"state":[{"id":"GameRecordState"}],"sync_info":[{"id":"token"}],"level_state; DROP TABLE state":[{"id":"1"}]}""", true)]
    [InlineData("""{}, "gameData":{"sqlite_master":[{"id":"x"}],"state":[{"id":"x"}],"text_config":[{"id":"x","value":{"a":1}}]}""", true)]
    // How old she is stays here, and strangers aren't asked whether there is a network: they would see which family plays.
    [InlineData("""{"GameRecordState":{"intKeyValueDic":{"GameAgeGateAgeKey":99}}}""", true)]
    [InlineData("""{}, "gameData":{"general_parameter_config":[{"id":"NetworkCheckUrl","type":"string","value":"https://example.com/"}]}""", true)]
    [InlineData("""{}, "token":"mine","playerId":"7","maxProgress":"-5","createdDate":"' OR 1=1","serverTime":"9999-12-31" """, true)]
    [InlineData("""{"picture_role_makeup_Ava":{"files":{"../../role_makeup_Ava_01":"iVBORw0KGgo="},"preference":"x"}}""", true)]
    [InlineData("""{"picture_hairsalon_hair_Ava":{"files":{"hairsalon_hair_Ava":"iVBORw0KGgoAAAANSUhEUgAA6mAAAOpgCAYAAAAAAAAAAAAAAAAAAAA="}}}""", true)]
    // A picture without pixels would take the place of a whole one.
    [InlineData("""{"picture_hairsalon_hair_Ava":{"files":{"hairsalon_hair_Ava":"iVBORw0KGgoAAAANSUhEUgAAAAQAAAAECAYAAACp8Z5+"}}}""", true)]
    [InlineData("""{"picture_preferences":{"files":{"preferences":"iVBORw0KGgo="}}}""", true)]
    public void It_changes_nothing(string said, bool isAnswer)
    {
        var before = Everything();
        var answer = isAnswer ? Answer(said) : said;
        foreach (var take in new Func<string, SyncTalk.News?>[] { talk.TakeDownload, talk.TakeAnswer }) Assert.Equal(isAnswer, take(answer) != null);
        Assert.Equal(before, Everything());
        Assert.Empty(Errors);
    }

    /// <summary>What it says of uploads and times may be anything; the talk goes on at once.</summary>
    [Theory]
    [InlineData("""{"uploads":5,"times":"soon"}""")]
    [InlineData("""{"uploads":[1],"times":[[]]}""")]
    [InlineData("""{"uploads":{"x":{}},"times":{"GameRecordState.countryName":{}}}""")]
    [InlineData("""{"data":"bm9uc2Vuc2U="}""")]
    public void Strange_notes_about_uploads_stop_nothing(string notes)
    {
        Assert.NotNull(talk.TakeAnswer(Answer($$"""{"uploadState":{{notes}}}""")));
        Store.UpdateState("GameRecordState", """{"showCompleteTimes":4,"countryName":"Norway"}""");
        Assert.Contains("Norway", talk.NextUpload());
        Assert.NotNull(talk.TakeAnswer(Answer("""{"GameRecordState":{"showCompleteTimes":3,"countryName":"Japan"}}""")));
        Assert.Contains("\"showCompleteTimes\":7", talk.NextUpload());
        Assert.Empty(Errors);
    }

    /// <summary>Neither a hundred thousand friends nor a country with a name of millions of letters.</summary>
    [Fact]
    public void Nobody_makes_her_saved_game_huge()
    {
        var friends = string.Join(',', Enumerable.Range(1, 100_000).Select(id => $$"""{"id":"{{id}}","name":"Mia"}"""));
        Assert.NotNull(talk.TakeDownload(Answer($$$"""{"GameRecordState":{"countryName":"{{{new string('a', 17 << 20)}}}"}}, "sharedData":{"relationship_state":[{{{friends}}}]}""")));
        var letters = 0L;
        Store.Exchange(book => letters = book.Records.Sum(record => record.Value.Length));
        Assert.InRange(letters, 20_000, 10_000_000);
    }

    [Fact]
    public void Nobody_fills_the_memory_with_an_answer()
    {
        var connection = new ConnectionHandler { MaxRequestRetries = 1 };
        connection.Init(Store);
        Server.Troubles = _ => new() { Says = new string(' ', 80 << 20) };
        var result = ConnectionHandler.RequestResult.Ok;
        Routines.Start(null, connection.SendRequest(ConnectionHandler.RequestType.GetVersion, (how, _) => result = how));
        Until(() => result != ConnectionHandler.RequestResult.Ok);
        Assert.Equal(ConnectionHandler.RequestResult.CantReachServer, result);
    }
}

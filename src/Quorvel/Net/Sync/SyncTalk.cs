using System.Globalization;
using System.Text.Json.Nodes;

namespace Quorvel;

/// <summary>One saved game's side of the talk with the server: what it says next, and what an answer changes. Knows no net.
/// Nothing is replaced: what was won here and elsewhere since both agreed last adds up.</summary>
public sealed class SyncTalk(ISyncStore store, TravellingPictures? pictures = null)
{
    /// <summary>What an answer has changed in the saved game, for the models that have read it already.</summary>
    public sealed class News
    {
        public List<string> States = [], Tables = [], Configs = [];
        public string ServerTime = "";

        /// <summary>The server has taken what was sent, or had nothing to take.</summary>
        public bool Taken;
    }

    /// <summary>Travels among the records: the name of each computer's last upload, and when each member was changed last.</summary>
    const string UploadState = "uploadState";

    /// <summary>More than any table of hers has rows, or a record letters. What goes beyond would stop the picture for seconds, or make her saved
    /// game huge for ever.</summary>
    const int MostRows = 20_000, MostLetters = 16 << 20;

    // Notes in the saved game.
    const string Computer = "computer", Upload = "upload", Noted = "noted", Offset = "clockOffset", TellsNews = "tellsNews", Seen = "lastStateUpdate", SeenShared = "lastSharedStateUpdate";

    /// <summary>As the server names the rows of tables: in a download, and in an upload and its answer.</summary>
    static readonly string[] tableMembers = ["sharedData", "listStateData"];

    public Func<DateTime> Now = () => DateTime.UtcNow;

    // ------------------------------------------------------------------ login

    /// <summary>False when the answer names no player.</summary>
    public bool TakeLogin(string text, out string playerId)
    {
        var answer = SyncJson.Read(text);
        var id = playerId = answer?["playerId"]?.ToString() ?? "";
        if (!long.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var number) || number == 0) return false;
        return store.Exchange(book =>
        {
            // Another number than before: what was agreed on was agreed on as somebody else.
            if (Info(book, "playerId") is { Length: > 0 } before && before != id) Forget(book);
            book.Info["playerId"] = id;
            book.Info["token"] = answer!["token"]?.ToString() ?? "";
            book.Info[TellsNews] = answer[TellsNews]?.ToString() ?? "";
            if (Info(book, Computer) == "") book.Info[Computer] = NewName();
        });
    }

    static string Info(SyncBook book, string key) => book.Info.GetValueOrDefault(key, "");
    static string NewName() => Guid.NewGuid().ToString("N")[..12];

    /// <summary>Forgets what both sides agreed on: everything is sent and told again, and of two sums the larger counts. The times of
    /// changes stay.</summary>
    static void Forget(SyncBook book)
    {
        foreach (var name in book.Agreed.Keys.Union(book.Records.Keys).Where(name => name != UploadState).ToList()) book.Agreed[name] = "";
        book.Info[Seen] = book.Info[SeenShared] = book.Info[Upload] = "";
    }

    // ------------------------------------------------------------------ speaking

    /// <summary>An upload without anything in it: the question whether there is something new.</summary>
    public const string NothingNew = """{"playerData":{}}""";

    /// <summary>The next upload. An upload that was never answered stays the same, or one couldn't tell whether it has arrived. It
    /// may be sent as soon as the saved game is on the disk. Null when the saved game can't tell.</summary>
    public string? NextUpload()
    {
        JsonObject? upload = null;
        var done = store.Exchange(book =>
        {
            NoteTimes(book);
            upload = SyncJson.Read(Info(book, Upload));
            if (upload != null) return;
            upload = Changes(book);
            if (upload.Count == 1 && upload["playerData"]!.AsObject().Count == 0) return;
            if (Info(book, TellsNews) != "") upload["playerData"]![UploadState] = Signed(book);
            book.Info[Upload] = upload.ToJsonString();
        });
        if (!done || pictures?.Fill(upload!["playerData"]!.AsObject()) == false) return null;
        return upload!.ToJsonString();
    }

    JsonObject Changes(SyncBook book)
    {
        var (states, tables) = (new JsonObject(), new JsonObject());
        foreach (var (name, text) in book.Records)
        {
            if (!IsChanged(book, name, text) || MergeRules.Travelling(name, text) is not { } record) continue;
            foreach (var picture in pictures?.Shared(book.Agreed, text, Agreed(book, name)) ?? []) states[picture] = TravellingPictures.Place(book.Agreed[picture]);
            if (name.Split('/') is not [var table, _]) states[name] = record;
            else if (tables[table] is JsonArray rows) rows.Add(record);
            else tables[table] = new JsonArray(record);
        }
        foreach (var (name, hash) in pictures?.Changed(book.Agreed) ?? []) states[name] = TravellingPictures.Place(hash);
        var changes = new JsonObject { ["playerData"] = states };
        if (tables.Count > 0) changes["listStateData"] = tables;
        return changes;
    }

    static bool IsChanged(SyncBook book, string name, string text) =>
        text != "{}" && Agreed(book, name) is var agreed && agreed != text && (agreed == "" || !Merge.Same(SyncJson.Read(agreed), MergeRules.Travelling(name, text)));

    /// <summary>The text of a record on which both sides agreed last. One that was never sent is compared with a new player's.</summary>
    static string Agreed(SyncBook book, string name) => book.Agreed.TryGetValue(name, out var text) ? text : RecordTypes.Fresh(name);

    JsonObject Signed(SyncBook book)
    {
        var state = Told(book);
        var (uploads, times) = (Part(state, "uploads"), Part(state, "times"));
        uploads[Info(book, Computer)] = NewName();
        foreach (var (member, note) in Notes(book)) times[member] = (long)note![1]!;
        return state;
    }

    /// <summary>What the server said last about uploads and times.</summary>
    static JsonObject Told(SyncBook book) => SyncJson.Read(book.Agreed.GetValueOrDefault(UploadState, "")) ?? [];

    static JsonObject Part(JsonObject state, string name) => state[name] as JsonObject ?? (JsonObject)(state[name] = new JsonObject());

    // ------------------------------------------------------------------ when things were changed

    static JsonObject Notes(SyncBook book) => SyncJson.Read(Info(book, Noted)) ?? [];

    /// <summary>For each member that isn't as it was agreed: what it is, in short, and since when, in the server's time.</summary>
    void NoteTimes(SyncBook book)
    {
        var (before, notes, times) = (Notes(book), new JsonObject(), Part(Told(book), "times"));
        foreach (var (name, text) in book.Records)
        {
            if (!IsChanged(book, name, text) || MergeRules.Travelling(name, text) is not { } here) continue;
            var time = book.Saved.GetValueOrDefault(name) is > 0 and var saved ? saved : Milliseconds(Now());
            var agreed = SyncJson.Read(Agreed(book, name)) ?? [];
            new Merge { Noted = (member, value) => Note(member, Short(value?.ToJsonString() ?? ""), time) }.Records(name, agreed, here, agreed);
        }
        foreach (var (name, hash) in pictures?.Changed(book.Agreed) ?? []) Note(name, hash, pictures!.TimeOf(name));
        if (notes.Count + before.Count > 0) book.Info[Noted] = notes.ToJsonString();

        void Note(string member, string value, long time)
        {
            var isForgotten = book.Agreed.GetValueOrDefault(member.Split('.')[0]) == "";
            if (before[member] is JsonArray old && (string?)old[0] == value) notes[member] = old.DeepClone();
            // What was agreed on and forgotten still has the time that it had.
            else if (isForgotten && Time(times[member]) is > 0 and var told) notes[member] = new JsonArray(value, told);
            else notes[member] = new JsonArray(value, time + ClockOffset(book));
        }
    }

    static long Milliseconds(DateTime time) => new DateTimeOffset(time).ToUnixTimeMilliseconds();
    static long ClockOffset(SyncBook book) => long.TryParse(Info(book, Offset), NumberStyles.Integer, CultureInfo.InvariantCulture, out var offset) ? offset : 0;

    static string Short(string text) => text.Length <= 24 ? text : Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(text)))[..24];

    // ------------------------------------------------------------------ hearing

    public News? TakeDownload(string text) => Take(text, isUpload: false);

    /// <summary>Takes the answer to an upload. If there are records in it, the upload wasn't taken, and these are new.</summary>
    public News? TakeAnswer(string text) => Take(text, isUpload: true);

    /// <summary>Null when the answer can't be read; then nothing has changed.</summary>
    News? Take(string text, bool isUpload)
    {
        if (SyncJson.Read(text) is not { } answer) return null;
        var news = new News { ServerTime = answer["serverTime"]?.ToString() ?? answer["lastConfigUpdate"]?.ToString() ?? "" };
        var isOurs = false;
        var done = store.Exchange(book =>
        {
            isOurs = IsFromServer(book, answer);
            if (isOurs) Take(book, answer, isUpload, news);
        });
        return done && isOurs ? news : null;
    }

    /// <summary>An "all is well" from another web page or proxy must not count as "taken".</summary>
    static bool IsFromServer(SyncBook book, JsonObject answer) => Info(book, TellsNews) != ""
        ? answer["playerData"] is JsonObject && SyncClock.TryRead(answer[Seen]?.ToString(), out _)
        : answerMembers.Any(answer.ContainsKey);

    static readonly string[] answerMembers = [Seen, SeenShared, "lastConfigUpdate", "serverTime", "playerData", "gameData", .. tableMembers];

    void Take(SyncBook book, JsonObject answer, bool isUpload, News news)
    {
        NoteTimes(book);
        if (SyncClock.TryRead(answer["serverTime"]?.ToString(), out var serverTime)) book.Info[Offset] = $"{Milliseconds(serverTime) - Milliseconds(Now())}";

        var records = Records(answer);
        var tellsNews = Info(book, TellsNews) != "";
        records.Remove(UploadState, out var told);
        var state = told ?? Told(book);

        var isNew = Info(book, Seen) == "" && !book.Agreed.ContainsValue("") && !book.Agreed.ContainsKey(UploadState);
        var (lost, hasGoneBack) = (answer["runFullSync"]?.ToString() == "true", told != null && HasGoneBack(book, told));
        if (lost || hasGoneBack) Forget(book);
        foreach (var name in book.Records.Keys) book.Agreed.TryAdd(name, RecordTypes.Fresh(name));

        // Has the last upload arrived? Only the server can say. It refuses uploads from a computer that doesn't know its news, so one
        // that it hasn't taken by now is made anew.
        if (SyncJson.Read(Info(book, Upload)) is { } upload)
        {
            var hasNews = told != null || records.Count > 0;
            var isKnownThere = NameIn(upload, book) is { } name && LastUpload(state, book) == name;
            news.Taken = isUpload && !lost && !(hasNews && tellsNews);
            if (news.Taken || isKnownThere) Agree(book, upload);
            else if (hasNews) book.Info[Upload] = "";
        }
        else news.Taken = isUpload;

        var (notes, oldTimes, times) = (Notes(book), Part(Told(book), "times"), Part(state, "times"));
        var merge = new Merge
        {
            ServerFirst = isNew,
            ChangedHere = member => Time(notes[member] is JsonArray note ? note[1] : oldTimes[member]),
            ChangedThere = member => Time(times[member]),
        };
        if (told != null) book.Agreed[UploadState] = told.ToJsonString();
        // Records first: they tell which pictures her films need.
        foreach (var (name, record) in records.OrderBy(one => TravellingPictures.IsOne(one.Key)))
            if (TravellingPictures.IsOne(name)) TakePicture(book, merge, name, record);
            else TakeRecord(book, merge, name, record, news);

        if (answer["gameData"] is JsonObject configs) TakeConfigs(book, configs, news);
        // A server that was put back to an older copy has to tell everything again, so nothing counts as seen.
        TakeInfo(book, answer, seesAll: !hasGoneBack && (!isUpload || tellsNews));
    }

    /// <summary>Put back to an older copy, a server knows an earlier upload of this computer instead of the last one, or none.</summary>
    static bool HasGoneBack(SyncBook book, JsonObject told)
    {
        if (told["uploads"] is not JsonObject || LastUpload(Told(book), book) is not { } last) return false;
        var known = LastUpload(told, book);
        return known == null || known != last && known != NameIn(SyncJson.Read(Info(book, Upload)), book);
    }

    /// <summary>The name of this computer's last upload, as far as that state knows it.</summary>
    static string? LastUpload(JsonObject state, SyncBook book) => (state["uploads"] as JsonObject)?[Info(book, Computer)]?.ToString();
    static string? NameIn(JsonObject? upload, SyncBook book) => upload?["playerData"]?[UploadState] is JsonObject state ? LastUpload(state, book) : null;

    static long Time(JsonNode? node) => node is JsonValue value && value.TryGetValue<long>(out var time) ? time : 0;

    void TakeRecord(SyncBook book, Merge merge, string name, JsonObject record, News news)
    {
        var theirs = MergeRules.Travelling(name, RecordTypes.Readable(name, record));
        if (theirs.Count == 0) return;
        var (text, before) = (theirs.ToJsonString(), book.Records.GetValueOrDefault(name));
        if (text.Length > MostLetters) return;
        var here = SyncJson.Read(before ?? "{}") ?? [];
        var agreed = Agreed(book, name);
        // Deleted here; it comes back only if the other computer has changed it since.
        if (before == null && name.Contains('/') && agreed is not ("" or "{}") && Merge.Same(SyncJson.Read(agreed), theirs)) return;
        var merged = merge.Records(name, SyncJson.Read(agreed), here, theirs);
        book.Agreed[name] = text;
        if (Merge.Same(merged, theirs)) book.Records[name] = text;
        else if (!Merge.Same(merged, here)) book.Records[name] = merged.ToJsonString();
        if (before != null && Merge.Same(merged, here)) return;
        if (name.Split('/') is [var table, _]) news.Tables.Add(table);
        else news.States.Add(name);
    }

    void TakePicture(SyncBook book, Merge merge, string name, JsonObject pack)
    {
        if (pictures == null) return;
        var (agreed, theirs) = (book.Agreed.GetValueOrDefault(name, ""), TravellingPictures.Hash(pack));
        var here = pictures.HashOf(name, agreed);
        var isNewerHere = !merge.ServerFirst && merge.ChangedHere(name) > merge.ChangedThere(name);
        var keepsHers = here != agreed && (theirs == agreed || isNewerHere) && !pictures.IsMissed(name, book.Records.Values);
        if (here == theirs || keepsHers || pictures.Unpack(name, pack)) book.Agreed[name] = theirs;
    }

    /// <summary>What was sent is what both have now, whatever was changed here since.</summary>
    static void Agree(SyncBook book, JsonObject upload)
    {
        foreach (var (name, record) in Records(upload))
        {
            var text = record.ToJsonString();
            var own = book.Records.GetValueOrDefault(name, "");
            book.Agreed[name] = TravellingPictures.IsOne(name) ? TravellingPictures.HashIn(record) : Merge.Same(SyncJson.Read(own), record) ? own : text;
        }
        book.Info[Upload] = "";
    }

    /// <summary>States by their names, rows as "table/id". Tables that the game doesn't have are passed over.</summary>
    static Dictionary<string, JsonObject> Records(JsonObject answer)
    {
        var records = new Dictionary<string, JsonObject>();
        foreach (var (name, state) in answer["playerData"] as JsonObject ?? [])
            if (!name.Contains('/') && Content(state) is { Count: > 0 } record) records[name] = record;
        foreach (var member in tableMembers)
            foreach (var (table, rows) in answer[member] as JsonObject ?? [])
                foreach (var row in Schema.Shared.Contains(table) && rows is JsonArray all ? all.Take(MostRows) : [])
                    if (row?["id"]?.ToString() is { Length: > 0 } id && Content(row) is { } record) records[$"{table}/{id}"] = record;
        return records;
    }

    /// <summary>A record out of the server's answer, which may hold it as one encoded value. Null when it can't be read.</summary>
    static JsonObject? Content(JsonNode? node)
    {
        if (node is not JsonObject record) return null;
        if (record.Count >= 4 || record["data"] is not JsonValue data || !data.TryGetValue<string>(out var text)) return record;
        var bytes = new byte[text.Length];
        return Convert.TryFromBase64String(text, bytes, out var length) ? SyncJson.Read(System.Text.Encoding.UTF8.GetString(bytes, 0, length)) : null;
    }

    /// <summary>All but the address that is asked whether there is a network: strangers could see there which family plays.</summary>
    static void TakeConfigs(SyncBook book, JsonObject configs, News news)
    {
        foreach (var (table, rows) in configs)
            foreach (var row in rows as JsonArray ?? [])
                if (row is JsonObject && row["id"]?.ToString() is { Length: > 0 } id && id != NetworkCheck.Parameter && Content(row) is { } record && RecordTypes.IsReadable(table, record))
                {
                    book.Configs.Add((table, id, record.ToJsonString()));
                    news.Configs.Add(table);
                }
    }

    static void TakeInfo(SyncBook book, JsonObject answer, bool seesAll)
    {
        string[] times = seesAll ? ["lastConfigUpdate", "createdDate", Seen, SeenShared] : ["lastConfigUpdate", "createdDate"];
        foreach (var key in times)
            if (SyncClock.TryRead(answer[key]?.ToString(), out _)) book.Info[key] = answer[key]!.ToString();
        var progress = Number(answer["maxProgress"]?.ToString());
        if (progress > Number(Info(book, "maxProgress"))) book.Info["maxProgress"] = $"{progress}";
    }

    static int Number(string? text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
}

/// <summary>Times from outside. What can't be one is none.</summary>
public static class SyncClock
{
    public static bool TryRead(string? text, out DateTime time) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal, out time) && time.Year is >= 2015 and < 2200;
}

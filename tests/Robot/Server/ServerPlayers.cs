using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Robot;

/// <summary>What the game server knows of its players. Takes an upload only from somebody who has seen the newest; everybody else is
/// told what is new.</summary>
public sealed class ServerPlayers
{
    /// <summary>Each taken upload gets a later time than the one before, whatever the clock says.</summary>
    const string TimeForm = "yyyy-MM-ddTHH:mm:ss.fffZ";

    /// <summary>Stands for a computer that has seen nothing yet.</summary>
    static readonly DateTime never = new(2015, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    public sealed class Player
    {
        public string Id = "";
        public DateTime Made, Last;
        public int MaxProgress;
        public HashSet<string> Tokens = [], Secrets = [];
        public Dictionary<string, Row> States = [];
        public Dictionary<string, Dictionary<string, Row>> Shared = [];

        internal Player Copy() => new()
        {
            Id = Id, Made = Made, Last = Last, MaxProgress = MaxProgress, Tokens = [.. Tokens], Secrets = [.. Secrets], States = new(States),
            Shared = Shared.ToDictionary(table => table.Key, table => new Dictionary<string, Row>(table.Value)),
        };

        internal Dictionary<string, Row> Table(string name) => Shared.TryGetValue(name, out var table) ? table : Shared[name] = [];
    }

    public sealed record Row(string Json, DateTime Changed);

    readonly System.Threading.Lock all = new();
    readonly Dictionary<string, Player> players = [];

    /// <summary>The number that was given last.</summary>
    public int LastId = 1000;

    /// <summary>For tests that live through weeks.</summary>
    public Func<DateTime> Now = () => DateTime.UtcNow;

    public static string Text(DateTime time) => time.ToString(TimeForm, CultureInfo.InvariantCulture);

    public Player? Find(string id)
    {
        lock (all) return players.GetValueOrDefault(id);
    }

    public Player? WithToken(string token)
    {
        lock (all) return players.Values.FirstOrDefault(player => player.Tokens.Contains(token));
    }

    /// <summary>Everything is gone, as after a fire.</summary>
    public void Forget()
    {
        lock (all) players.Clear();
    }

    /// <summary>Copies all that is known now. What is returned puts the copy back, as after a broken disk.</summary>
    public Action Keep()
    {
        lock (all)
        {
            var kept = players.Values.Select(player => player.Copy()).ToList();
            return () =>
            {
                lock (all)
                {
                    players.Clear();
                    foreach (var player in kept) players[player.Id] = player.Copy();
                }
            };
        }
    }

    // ------------------------------------------------------------------ login

    /// <summary>An unknown number is taken up again: the server may have lost it. Null when it is somebody else's: the secret that came
    /// with a number first has to come with it each time.</summary>
    public JsonObject? Login(string id, string secret = "")
    {
        lock (all)
        {
            id = long.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number > 0 ? $"{number}" : $"{++LastId}";
            if (!players.TryGetValue(id, out var player)) players[id] = player = Begin(id);
            if (player.Secrets.Count == 0 && secret != "") player.Secrets.Add(secret);
            if (player.Secrets.Count > 0 && !player.Secrets.Contains(secret)) return null;
            var token = Guid.NewGuid().ToString("N");
            player.Tokens.Add(token);
            return new() { ["playerId"] = long.Parse(id, CultureInfo.InvariantCulture), ["token"] = token, ["tellsNews"] = true };
        }
    }

    /// <summary>She has shown that an account is hers, so she may log in as its owner.</summary>
    public void LetIn(string id, string owner)
    {
        lock (all)
            if (players.TryGetValue(owner, out var other) && other.Secrets.Count > 0) other.Secrets.UnionWith(players[id].Secrets);
    }

    Player Begin(string id)
    {
        var player = new Player { Id = id };
        Tick(player);
        player.Made = player.Last;
        return player;
    }

    // ------------------------------------------------------------------ download and upload

    public JsonObject Download(string id, string seen, string seenShared, int maxProgress = 0)
    {
        lock (all)
        {
            var player = players[id];
            var answer = Answer(player, maxProgress);
            answer["createdDate"] = Text(player.Made);
            answer["gameData"] = JsonNode.Parse(GameData.ToJsonString());
            answer["playerData"] = News(player.States, Time(seen));
            answer["sharedData"] = NewsOfTables(player, Time(seenShared));
            if (Time(seen) > never && IsLost(player, seen)) answer["runFullSync"] = true;
            return answer;
        }
    }

    /// <summary>Configuration tables that everybody gets.</summary>
    public JsonObject GameData { get; } = [];

    /// <summary>The answer's "playerData" and "listStateData" are empty when the upload was taken.</summary>
    public JsonObject Upload(string id, string seen, string seenShared, string body, int maxProgress = 0)
    {
        var (sentStates, sentRows) = Read(body);
        lock (all)
        {
            var player = players[id];
            var states = News(player.States, Time(seen));
            var tables = NewsOfTables(player, Time(seenShared));
            var isLost = IsLost(player, seen);
            if (states.Count + tables.Count == 0 && !isLost) Take(player, sentStates, sentRows);
            var answer = Answer(player, maxProgress);
            answer["playerData"] = states;
            answer["listStateData"] = tables;
            if (isLost) answer["runFullSync"] = true;
            return answer;
        }
    }

    /// <summary>True when she has seen what this server doesn't know: before it lost everything, or after the copy was made that it uses
    /// now.</summary>
    static bool IsLost(Player player, string seen) => Time(seen) < player.Made || Time(seen) > player.Last;

    /// <summary>An upload in which something can't be a record is nonsense as a whole.</summary>
    static (List<(string Name, JsonObject Record)> States, List<(string Table, string Id, JsonObject Record)> Rows) Read(string body)
    {
        try
        {
            var sent = JsonNode.Parse(body, documentOptions: new() { AllowDuplicateProperties = false })!;
            return ([.. (sent["playerData"] as JsonObject ?? []).Select(state => (state.Key, state.Value!.AsObject()))],
                [.. (sent["listStateData"] as JsonObject ?? []).SelectMany(table => table.Value!.AsArray().Select(row => (table.Key, row!["id"]!.GetValue<string>(), row.AsObject())))]);
        }
        catch (Exception fault) when (fault is NullReferenceException or InvalidOperationException) { throw new JsonException("Something is missing, or isn't what it should be.", fault); }
    }

    void Take(Player player, List<(string Name, JsonObject Record)> states, List<(string Table, string Id, JsonObject Record)> rows)
    {
        if (states.Count + rows.Count == 0) return;
        Tick(player);
        foreach (var (name, record) in states) player.States[name] = new(record.ToJsonString(), player.Last);
        if (states.Count > 0) Changed?.Invoke(player);
        foreach (var (table, id, record) in rows)
        {
            player.Table(table)[id] = new(record.ToJsonString(), player.Last);
            Told?.Invoke(player.Id, table, record);
        }
    }

    /// <summary>Tells who has sent a row of which table. GameServer passes on what concerns other players.</summary>
    public event Action<string, string, JsonObject>? Told;

    /// <summary>Tells who has sent something new about herself.</summary>
    public event Action<Player>? Changed;

    /// <summary>Adds a row for her that somebody else has made, a friend's gift perhaps. All her computers will hear of it.</summary>
    public void Give(string playerId, string table, string id, JsonObject row)
    {
        lock (all)
        {
            var player = players[playerId];
            Tick(player);
            player.Table(table)[id] = new(row.ToJsonString(), player.Last);
        }
    }

    void Tick(Player player)
    {
        var next = player.Last.AddMilliseconds(1);
        player.Last = Now() is var now && now > next ? new(now.Ticks - now.Ticks % TimeSpan.TicksPerMillisecond, DateTimeKind.Utc) : next;
    }

    JsonObject Answer(Player player, int maxProgress)
    {
        player.MaxProgress = Math.Max(player.MaxProgress, maxProgress);
        return new()
        {
            ["lastStateUpdate"] = Text(player.Last),
            ["lastSharedStateUpdate"] = Text(player.Last),
            ["serverTime"] = Text(Now()),
            ["maxProgress"] = player.MaxProgress,
        };
    }

    static DateTime Time(string seen) =>
        DateTime.TryParse(seen, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal, out var time) ? time : never;

    static JsonObject News(Dictionary<string, Row> rows, DateTime seen) =>
        new(rows.Where(row => row.Value.Changed > seen).Select(row => KeyValuePair.Create(row.Key, JsonNode.Parse(row.Value.Json))));

    static JsonObject NewsOfTables(Player player, DateTime seen) => new(player.Shared
        .Select(table => KeyValuePair.Create<string, JsonNode?>(table.Key, new JsonArray([.. table.Value.Values.Where(row => row.Changed > seen).Select(row => JsonNode.Parse(row.Json))])))
        .Where(table => table.Value!.AsArray().Count > 0));
}

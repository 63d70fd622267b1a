/*
 * Keeps a score board for each competition and serves it to the game. Hold announces a competition
 * in the game data and seats its rivals; a player gets her line by joining, or through Count when
 * she uploads an event_state. Both leaderboard routes read through Ranked. The dictionary is
 * concurrent but the lists in it are not, so requests lock the list they work on.
 */
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Robot;

// Competitions: who takes part, and how they stand.
public sealed partial class GameServer
{
    /// <summary>By competition; all play in one group.</summary>
    readonly System.Collections.Concurrent.ConcurrentDictionary<string, List<LeaderboardPlayerData>> boards = new();

    /// <summary>All clients hear of it with their next download.</summary>
    public void Hold(EventConfigData party, params ReadOnlySpan<(string Name, int Score)> rivals)
    {
        var table = Players.GameData["event_config"] as JsonArray ?? [];
        // A JSON node has one parent at most: only an array made just now has none and still has
        // to be hung into the game data.
        if (table.Parent == null) Players.GameData["event_config"] = table;
        table.Add(JsonNode.Parse(RecordJson.To(party)));
        var id = 0;
        foreach (var (name, score) in rivals) Board(party.id).Add(new() { playerId = ++id, playerName = name, score = score });
    }

    List<LeaderboardPlayerData> Board(string party) => boards.GetOrAdd(party, _ => []);

    /// <summary>Who isn't on the board joined before this server lost it.</summary>
    void Count(string player, EventStateData entry)
    {
        var board = Board(entry.id);
        lock (board)
        {
            if (board.Find(line => $"{line.playerId}" == player) is not { } own) board.Add(own = new() { playerId = long.Parse(player), playerName = entry.playerName });
            // An upload can only raise the score: with 408 on the board, 397 changes nothing.
            own.score = Math.Max(own.score, entry.score);
        }
    }

    List<LeaderboardPlayerData> Ranked(string party)
    {
        var board = Board(party);
        lock (board)
        {
            board.Sort((one, other) => other.score.CompareTo(one.score));
            // Ranks follow the position, so equal scores still get different ranks.
            for (var i = 0; i < board.Count; i++) board[i].rank = i + 1;
            // The answer is written after the lock is released, when Count may already be changing
            // the lines; hence copies.
            return [.. board.Select(line => RecordJson.Copy(line))];
        }
    }

    partial void MapEvents()
    {
        web.MapPost("/events/{party}/players/{id}", (HttpRequest request, string party, string id) => ForPlayer(request, id, () =>
        {
            var board = Board(party);
            var name = request.Query["playerName"].ToString();
            // Joining again adds no second line.
            lock (board)
                if (!board.Exists(line => $"{line.playerId}" == id)) board.Add(new() { playerId = long.Parse(id), playerName = name });
            var entry = new EventStateData { id = party, playerName = name, bucket = 1 };
            Give(id, entry);
            return Results.Text(RecordJson.To(entry), "application/json");
        }));
        web.MapGet("/events/{party}/bucket/{bucket}/leaderboard/top", (string party) =>
            Results.Text(RecordJson.To(new Dictionary<string, object> { ["topLeaderboard"] = Ranked(party).Take(10).ToList() }), "application/json"));
        web.MapGet("/events/{party}/bucket/{bucket}/leaderboard/neighbors", (HttpRequest request, string party) =>
        {
            var board = Ranked(party);
            var player = Players.WithToken(request.Headers["token"]!)?.Id;
            // FindIndex gives -1 for whoever isn't on the board; she is answered as if she were
            // first.
            var place = Math.Max(0, board.FindIndex(line => $"{line.playerId}" == player));
            // Up to two lines above her and the rest below: index 5 skips 3 and shows ranks 4 to
            // 8, index 0 shows ranks 1 to 5.
            return Results.Text(RecordJson.To(new Dictionary<string, object> { ["rank"] = place + 1, ["neighborsLeaderboard"] = board.Skip(Math.Max(0, place - 2)).Take(5).ToList() }), "application/json");
        });
    }
}

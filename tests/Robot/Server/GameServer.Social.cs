using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Robot;

// Accounts, friends, and what they send each other.
public sealed partial class GameServer
{
    /// <summary>By network and id, whose game an account belongs to.</summary>
    public System.Collections.Concurrent.ConcurrentDictionary<string, string> Accounts { get; } = new();

    /// <summary>What friends see of a player, by her id.</summary>
    public System.Collections.Concurrent.ConcurrentDictionary<string, RelationshipStateData> Profiles { get; } = new();

    /// <summary>Scores by level, then by player.</summary>
    public System.Collections.Concurrent.ConcurrentDictionary<string, Dictionary<string, int>> Scores { get; } = new();

    partial void MapSocial()
    {
        Players.Told += PassOn;
        web.MapMethods("/players/{id}/socialstate", ["GET", "POST"], (HttpRequest request, string id) => ForPlayer(request, id, () =>
        {
            var owner = Accounts.GetOrAdd($"{request.Query["type"]} {request.Query["id"]}", id);
            Players.LetIn(id, owner);
            return Json(new() { ["playerId"] = owner, ["socialState"] = new JsonObject() });
        }));
        web.MapPost("/players/{id}/refreshRelationships", (HttpRequest request, string id) => ForPlayer(request, id, () =>
        {
            foreach (var friend in Profiles.Values.Where(friend => friend.id != id)) Give(id, friend);
            return Json([]);
        }));
        web.MapGet("/players/{id}/realtionshipsScore/{level}", (HttpRequest request, string id, string level) => ForPlayer(request, id, () =>
            Results.Text(RecordJson.To(Scores.TryGetValue(level, out var scores)
                ? new List<RelationshipScoreStateData> { new() { id = level, scores = [.. scores.Where(score => score.Key != id).Select(score => new ScoreData(score.Key, score.Value))] } }
                : []), "application/json")));
        web.MapGet("/pictures/{name}", (string name) => Pictures.TryGetValue(name, out var picture) ? Results.Bytes(picture, "image/png") : Results.NotFound());
    }

    /// <summary>By name; friends' faces, and what parties show.</summary>
    public System.Collections.Concurrent.ConcurrentDictionary<string, byte[]> Pictures { get; } = new();

    public string AddressOf(string picture) => $"{Address}pictures/{picture}";

    /// <summary>Her friends hear of her with their next download.</summary>
    public void Befriend(string playerId, RelationshipStateData friend)
    {
        Profiles[friend.id] = friend;
        Give(playerId, friend);
    }

    /// <summary>Adds a row for her that somebody else has made. She hears of it with her next download.</summary>
    public void Give(string playerId, ISharedData row) => Players.Give(playerId, row.GetTableName(), row.GetId(), JsonNode.Parse(RecordJson.To(row))!.AsObject());

    /// <summary>A request goes to whom it is meant for, and the answer back. Nobody can write for somebody else.</summary>
    void PassOn(string from, string table, JsonObject row)
    {
        if (table == "event_state") Count(from, Read<EventStateData>(row.ToJsonString()));
        if (table != "request_state") return;
        var request = Read<RequestStateData>(row.ToJsonString());
        var other = request.sender == from ? request.receiver : request.receiver == from ? request.sender : "";
        if (other != from && Players.Find(other) != null) Players.Give(other, table, request.id, row);
    }
}

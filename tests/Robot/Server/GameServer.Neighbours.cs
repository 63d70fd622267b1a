using System.Text.Json.Nodes;
using Game;

namespace Robot;

// Company for developers who play with this server: all players are friends, a party is on, and there are teams.
public sealed partial class GameServer
{
    bool inhabited;

    public void MoveIn()
    {
        inhabited = true;
        Players.Changed += Tell;
        Hold(new() { id = "leap", name = "Leap!", startTime = DateTime.Now.AddDays(-1), endTime = DateTime.Now.AddDays(6) }, ("Yuki", 408), ("Mia", 397), ("Noor", 64));
        Found(new() { id = "17", teamInfo = new() { id = "17", name = "Green Rabbits", countryId = Country } }, ("Zoe", 62), ("Amara", 38));
        Found(new() { id = "18", teamInfo = new() { id = "18", name = "Panda Power", countryId = Country } }, ("Kim", 12));
    }

    /// <summary>Who logs in for the first time gets to know the others, and they her.</summary>
    JsonObject Introduce(JsonObject login)
    {
        var id = $"{login["playerId"]}";
        var she = new RelationshipStateData { id = id, name = $"Player {id}" };
        if (!inhabited || !Profiles.TryAdd(id, she)) return login;
        foreach (var other in Profiles.Values.Where(other => other.id != id))
        {
            Give(id, other);
            Give(other.id, she);
        }
        return login;
    }

    /// <summary>Her friends hear what she is called in her game, which girl she is, and her best score.</summary>
    void Tell(ServerPlayers.Player player)
    {
        if (!Profiles.TryGetValue(player.Id, out var she)) return;
        T? Sent<T>() where T : class, IStateData, new() => player.States.TryGetValue(new T().GetStateName(), out var row) ? Read<T>(row.Json) : null;
        var girl = Sent<GameRoleStateData>()?.curRoleId is { Length: > 0 } chosen ? chosen : null;
        // A girl without a name of her own is called "You".
        var name = Sent<GameRoleStateData>()?.roleDB.Find(role => $"{role.roleID}" == girl)?.name is { } called and not "You" ? called : girl ?? she.name;
        var best = Sent<ProgressStateData>()?.topScore ?? 0;
        if ((name, girl, best) == (she.name, she.image?.value, she.progress.topScore)) return;
        (she.name, she.image, she.progress.topScore) = (name, new("", AssetType.Image, girl), best);
        foreach (var other in Profiles.Keys.Where(other => other != player.Id)) Give(other, she);
    }
}

/*
 * Keeps the teams and their members in memory and answers the game's requests about them. Found
 * enters a team in both Teams and members, and the routes rely on the two matching by team id. The
 * lock on Teams guards both collections: the routes run inside AsPlayer, which holds it until the
 * answer is turned into text. A route that returns null is answered with error 404.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Robot;

// Teams, and who plays in them.
public sealed partial class GameServer
{
    public List<TeamData> Teams { get; } = [];
    readonly Dictionary<string, List<TeamStateData>> members = [];

    public void Found(TeamData team, params ReadOnlySpan<(string Name, int Score)> players)
    {
        lock (Teams)
        {
            Teams.Add(team);
            // Numbers start at 1 again in each team, so founding members of two teams can share an
            // id.
            var id = 0;
            members[team.id] = [.. players.ToArray().Select(player => new TeamStateData { id = ++id, teamInfo = team.teamInfo, playerName = player.Name, score = player.Score })];
            // The sum replaces whatever score came with the team: 62 and 38 make 100, and a team
            // without players starts at 0.
            team.score = members[team.id].Sum(member => member.score);
        }
    }

    /// <summary>Who says that she plays in a team, but isn't known in any, joined before this server lost them.</summary>
    void TakeBack(ServerPlayers.Player player)
    {
        if (!player.States.TryGetValue(new TeamStateData().GetStateName(), out var row)) return;
        var own = Read<TeamStateData>(row.Json);
        // The number she logged in with counts, not the one in her record.
        own.id = long.Parse(player.Id);
        // She is added only if her team exists here and no team has her yet, so repeated uploads
        // don't double her.
        lock (Teams)
            if (members.TryGetValue(own.teamInfo.id, out var others) && !members.Values.Any(all => all.Exists(member => member.id == own.id))) others.Add(own);
    }

    partial void MapTeams()
    {
        Players.Changed += TakeBack;
        web.MapPost("/teams", (HttpRequest request) => AsPlayer(request, _ =>
        {
            var team = RecordJson.From<TeamData>(Body(request).Result);
            // AsPlayer already holds the lock that Found takes; the same thread may take it again.
            Found(team);
            return team;
        }));
        // Matches the beginning of the name in any case: "green" finds Green Rabbits. Without a
        // query all teams are listed.
        web.MapGet("/teams", (HttpRequest request) => AsPlayer(request, _ =>
            Teams.Where(team => team.teamInfo.name.StartsWith(request.Query["query"].ToString(), StringComparison.CurrentCultureIgnoreCase)).ToList()));
        web.MapGet("/teams/leaderboard", (HttpRequest request) => AsPlayer(request, _ => Teams.OrderByDescending(team => team.score).ToList()));
        web.MapGet("/teams/{id}", (HttpRequest request, string id) => AsPlayer(request, _ => Teams.Find(team => team.id == id)));
        web.MapGet("/teams/{id}/leaderboard", (HttpRequest request, string id) => AsPlayer(request, _ => members.GetValueOrDefault(id)?.OrderByDescending(member => member.score).ToList()));
        // The teams are those of the country asked for, but the players only those of this team;
        // both go out as ids, best first.
        web.MapGet("/teams/{id}/top", (HttpRequest request, string id) => AsPlayer(request, _ => members.GetValueOrDefault(id) is not { } players ? null : new TopData
        {
            topTeams = [.. Teams.Where(team => team.teamInfo.countryId == request.Query["country"]).OrderByDescending(team => team.score).Select(team => team.id)],
            topPlayers = [.. players.OrderByDescending(member => member.score).Select(member => $"{member.id}")],
        }));
        web.MapPost("/teams/{id}/players", (HttpRequest request, string id) => AsPlayer(request, player =>
        {
            // The id "0" stands for no particular team and takes the first one.
            if ((id == "0" ? Teams.FirstOrDefault() : Teams.Find(team => team.id == id)) is not { } team) return null;
            // Leaving all teams first keeps her in one at a time, also when she joins the same
            // team again.
            foreach (var others in members.Values) others.RemoveAll(member => $"{member.id}" == player);
            var own = new TeamStateData { id = long.Parse(player), teamInfo = team.teamInfo, playerName = request.Query["playerName"]!, playerImage = request.Query["playerImage"]! };
            members[team.id].Add(own);
            return own;
        }));
        web.MapPost("/teams/{id}/score", (HttpRequest request, string id) => AsPlayer(request, player =>
        {
            // Only a member can add to the score of a team.
            if (members.GetValueOrDefault(id)?.Find(member => $"{member.id}" == player) is not { } own) return null;
            // Points are added to her score and the team's alike, to keep them in step; a missing
            // or unreadable number adds 0.
            own.score += Number(request, "score");
            var team = Teams.Find(team => team.id == id)!;
            team.score += Number(request, "score");
            return new TeamScore { score = team.score };
        }));
    }

    /// <summary>Teams are open to everybody who has logged in; who that is says her token. Null: there is no such team.</summary>
    IResult AsPlayer(HttpRequest request, Func<string, object?> work)
    {
        // Error writes the code into the JSON body; the HTTP status itself stays 200.
        if (Players.WithToken(request.Headers["token"]!) is not { } player) return Error(401, "The token has expired");
        lock (Teams) return work(player.Id) is { } answer ? Results.Text(RecordJson.To(answer), "application/json") : Error(404, "There is no such team");
    }
}

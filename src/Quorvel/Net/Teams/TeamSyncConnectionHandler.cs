/*
 * Builds the request for each kind of team question and sends it through the inherited Send, which
 * reports to the callback. SendRequest takes the arguments of all kinds together, and Build uses
 * those that its kind needs.
 */
using System.Text;

namespace Quorvel;

/// <summary>The requests about teams.</summary>
public sealed class TeamSyncConnectionHandler(TeamStateModel teamState, SocialStateModel socialState) : ConnectionHandler
{
    public enum TeamRequestType { AddTeam = 1, JoinTeam, GetTeamsByName, GetTeamLeaderboard, GetPlayersLeaderboard, GetTop, GetTeam, UpdateScore }

    const string Teams = "teams";

    /// <summary>
    /// Without a team an empty TeamData is used, so the kinds that put team.id into their path need
    /// one from the caller.
    /// </summary>
    public IEnumerator SendRequest(TeamRequestType kind, Action<RequestResult, string> callback, int score = 0, TeamData? team = null, string name = "", bool flag = false) =>
        Send(kind.ToString(), Build(kind, score, team ?? new(), name, flag), callback);

    /// <summary>
    /// A score goes to the team in teamState, not to the one passed in. The last arm takes
    /// UpdateScore and any kind without an arm of its own, so a new kind must get its arm above it
    /// or it would send a score.
    /// </summary>
    Request Build(TeamRequestType kind, int score, TeamData team, string name, bool flag) => kind switch
    {
        TeamRequestType.AddTeam               => new("AddTeamRequest", Teams + AsHer(), Encoding.UTF8.GetBytes(RecordJson.To(team))),
        TeamRequestType.JoinTeam              => new("JoinTeamRequest", Path(Teams, team.id, "players") + AsHer(), Space),
        TeamRequestType.GetTeamsByName        => new("GetTeamsByNameRequest", Teams + Query(("query", name))),
        TeamRequestType.GetTeamLeaderboard    => new("GetTopTeamsRequest", Path(Teams, "leaderboard") + Query(("rankChange", flag.ToString()))),
        TeamRequestType.GetPlayersLeaderboard => new("GetTopPlayersRequest", Path(Teams, team.id, "leaderboard")),
        TeamRequestType.GetTop                => new("GetTopRequest", Path(Teams, team.id, "top") + Query(("country", team.teamInfo.countryId))),
        TeamRequestType.GetTeam               => new("GetTeamRequest", Path(Teams, team.id)),
        _                                     => new("UpdateScoreRequest", Path(Teams, teamState.GetTeamId(), "score") + Query(("score", $"{score}")), Space),
    };

    string AsHer() => Query(("playerName", socialState.GetPlayerName()), ("playerImage", socialState.GetProfileImage().value));
}

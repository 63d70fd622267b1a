/*
 * Asks the game server about teams and hands each answer back as a promise. The public methods
 * choose a request kind and go through Ask, which runs the request as a coroutine, reads the text
 * and rejects what failed or doesn't fit. Joining stores the new membership in TeamStateModel,
 * while scores are stored and announced before the caller's promise resolves. The time of the
 * daily reset is read from the parameters in Init, and until then midnight holds.
 */
using System.Globalization;

namespace Quorvel;

using Kind = TeamSyncConnectionHandler.TeamRequestType;

public interface ITeamSyncService
{
    Promise<List<TeamData>> GetTeamsByName(string namePrefix);
    Promise<List<TeamData>> GetTopTeams(bool calculateRankChanges);
    Promise<List<TeamStateData>> GetTeamTopPlayers();

    /// <summary>Never answers: how places have changed stands with the teams themselves.</summary>
    Promise<RankChange> CheckRankChanges();

    Promise<TopData> RefreshTopIds();
    Promise<TeamStateData> JoinTeam(string teamId);
    Promise<TeamData> GetTeamData(string teamId);

    /// <summary>Answers the team's new score.</summary>
    Promise<int> UpdateTeamScore(int score);

    TimeSpan TimeUntilNextTeamScoreReset();
}

/// <summary>Teams at the game server. The caller hears of failures through the promise.</summary>
public sealed class TeamSyncService(TeamStateModel teamState, TeamSyncConnectionHandler connection, IRoutineRunner routineRunner, RegionalService regional, ServerTime serverTime,
    GeneralParameterConfigModel parameters, ILogger logger) : ITeamSyncService
{
    const string LastScore = "TeamScore", ResetTime = "TeamsResetTime", Midnight = "00:00:00", AnyTeam = "0",
        NoTeam = "Error : Attempted to update team score before a team was joined";

    static readonly string tag = nameof(TeamSyncService).Colored(Colors.teal).Bold();

    [Inject] TeamScoreUpdatedSignal teamScoreUpdatedSignal { get; set; } = null!;

    string resetTime = Midnight;

    /// <summary>
    /// The row has the id that Init looks up and the same midnight as its fallback, so the two
    /// should be changed together.
    /// </summary>
    [ShippedRows]
    static IEnumerable<IConfigData> Rows() =>
        [new GeneralParameterConfigData { id = ResetTime, type = "string", value = Midnight, description = "When the teams' scores begin again, every day in universal time." }];

    [PostConstruct]
    public void Init() => resetTime = parameters.GetString(ResetTime, Midnight);

    // ------------------------------------------------------------------ looking

    public Promise<List<TeamData>> GetTeamsByName(string namePrefix) => Ask<List<TeamData>>(nameof(GetTeamsByName), Kind.GetTeamsByName, prefix: namePrefix);

    /// <summary>
    /// The country is looked up first, and if that fails the promise is rejected before the
    /// leaderboard is asked for.
    /// </summary>
    public Promise<List<TeamData>> GetTopTeams(bool calculateRankChanges) =>
        WithCountry(team => Ask<List<TeamData>>(nameof(GetTopTeams), Kind.GetTeamLeaderboard, team, flag: calculateRankChanges));

    public Promise<List<TeamStateData>> GetTeamTopPlayers() => Ask<List<TeamStateData>>("GetTopPlayers", Kind.GetPlayersLeaderboard, new() { id = teamState.GetTeamId() });

    public Promise<RankChange> CheckRankChanges() => new();

    public Promise<TopData> RefreshTopIds() =>
        teamState.PlayerHasATeam ? WithCountry(team => Ask<TopData>(nameof(RefreshTopIds), Kind.GetTop, team)) : Refused<TopData>(NoTeam);

    /// <summary>
    /// An answer for another team id counts as a failure. On any failure the message of the
    /// exception is no error text but the score stored last, such as "120", or "0" when none was
    /// stored, so a caller can parse it.
    /// </summary>
    public Promise<TeamData> GetTeamData(string teamId)
    {
        var promise = new Promise<TeamData>();
        Ask<TeamData>(nameof(GetTeamData), Kind.GetTeam, new() { id = teamId }, fits: team => team.id == teamId)
            .Then(team =>
            {
                NotifyTeamScoreIsUpdated(team.score);
                promise.Resolve(team);
            })
            // A screen that only wants the score can still show the last one.
            .Catch(_ => promise.Reject(new InvalidOperationException(QVPlayerPrefs.GetValue(LastScore, 0).ToString(CultureInfo.InvariantCulture))));
        return promise;
    }

    // ------------------------------------------------------------------ taking part

    /// <summary>Without an id the server chooses.</summary>
    public Promise<TeamStateData> JoinTeam(string teamId)
    {
        var wanted = string.IsNullOrEmpty(teamId) ? AnyTeam : teamId;
        var promise = new Promise<TeamStateData>();
        // Since && binds before ||, a wanted "0" accepts any team id that isn't empty, while a
        // wanted "17" accepts only "17". An answer without a team is refused in both cases, and
        // her state stays as it was.
        Ask<TeamStateData>(nameof(JoinTeam), Kind.JoinTeam, new() { id = wanted }, fits: own => own.teamInfo.id != "" && wanted is AnyTeam || own.teamInfo.id == wanted)
            .Then(own =>
            {
                // The state is set before the promise resolves, so a caller's Then already finds
                // her new team in the model.
                teamState.SetState(own);
                promise.Resolve(own);
            })
            .Catch(promise.Reject);
        return promise;
    }

    /// <summary>
    /// StarsForTeam puts its stars back when this promise is rejected, so a failure has to reach
    /// the caller as a rejection or they would be lost.
    /// </summary>
    public Promise<int> UpdateTeamScore(int score)
    {
        if (!teamState.PlayerHasATeam) return Refused<int>(NoTeam);
        var promise = new Promise<int>();
        // TeamScore starts at -1, so an answer that names no score keeps that value and is
        // refused, while 0 is a proper score.
        Ask<TeamScore>(nameof(UpdateTeamScore), Kind.UpdateScore, score: score, fits: answer => answer.score >= 0)
            .Then(answer =>
            {
                NotifyTeamScoreIsUpdated(answer.score);
                promise.Resolve(answer.score);
            })
            .Catch(promise.Reject);
        return promise;
    }

    /// <summary>
    /// The score is stored before the signal goes out, so a listener that reads the preference
    /// finds the new one.
    /// </summary>
    void NotifyTeamScoreIsUpdated(int score)
    {
        QVPlayerPrefs.SetValue(LastScore, score);
        teamScoreUpdatedSignal.Dispatch(score);
    }

    public TimeSpan TimeUntilNextTeamScoreReset()
    {
        // A text that can't be parsed leaves reset at zero, which is midnight. With a reset at
        // 20:00, 15:00 gives 5 hours, and 21:00 gives -1 hour plus a day, so 23 hours. Exactly at
        // the reset the result is zero, not a whole day. StarsForTeam adds this span to the local
        // time to mark the day for which its stars are kept.
        _ = TimeSpan.TryParse(resetTime, CultureInfo.InvariantCulture, out var reset);
        var passed = ServerTime.Universal(serverTime.GetLocalTime()).TimeOfDay;
        return reset - passed + (passed > reset ? TimeSpan.FromDays(1) : TimeSpan.Zero);
    }

    // ------------------------------------------------------------------ asking the server

    /// <summary>Her own team, which may have a country already.</summary>
    TeamData CreateTeamData(string countryCode)
    {
        var own = teamState.GetTeamCountry();
        return new() { id = teamState.GetTeamId(), teamInfo = new() { countryId = own != "" ? own : countryCode } };
    }

    /// <summary>Asks with her team and the country for which it plays. As long as it has none, that is the one in which she is.</summary>
    Promise<T> WithCountry<T>(Func<TeamData, Promise<T>> ask)
    {
        // The outer promise is returned at once and takes over the result of the inner one. Both
        // Catch calls are needed: one passes on a failed request, the other a failed country
        // lookup, after which ask is never called.
        var promise = new Promise<T>();
        regional.GetCountryCode()
            .Then(code =>
            {
                logger.Log(tag, $"CountryCode :{code}");
                ask(CreateTeamData(code)).Then(promise.Resolve).Catch(promise.Reject);
            })
            .Catch(promise.Reject);
        return promise;
    }

    /// <summary>
    /// For questions that make no sense without a team: nothing is sent, and the caller handles it
    /// like any other failure.
    /// </summary>
    static Promise<T> Refused<T>(string why)
    {
        var promise = new Promise<T>();
        promise.Reject(new InvalidOperationException(why));
        return promise;
    }

    /// <summary>Names stand in the answers: the log only hears how it went. What doesn't fit the question is no answer.</summary>
    Promise<T> Ask<T>(string name, Kind kind, TeamData? team = null, int score = 0, string prefix = "", bool flag = false, Func<T, bool>? fits = null) where T : class
    {
        var promise = new Promise<T>();
        routineRunner.StartCoroutine(connection.SendRequest(kind, (result, text) =>
        {
            logger.Log(tag, $"Handle{name}Response (result={result})");
            // When the request fails, its text becomes the message of the exception. When it
            // succeeds, text that gives no T, or a T that fits turns down, is rejected as
            // InvalidDataException, so Then handlers get only an answer that passed the check.
            if (result != ConnectionHandler.RequestResult.Ok) promise.Reject(new InvalidOperationException(text));
            else if (Answer.Read<T>(text) is { } answer && (fits == null || fits(answer))) promise.Resolve(answer);
            else promise.Reject(new InvalidDataException($"The answer to {name} can't be read"));
        }, score, team, prefix, flag));
        return promise;
    }
}

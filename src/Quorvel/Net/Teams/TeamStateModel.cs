/*
 * Keeps her membership as one TeamStateData record, in which an empty team id means that she has
 * no team. SetState replaces the whole record, and a finished sync also raises the update signal.
 * SetPlayerName and SetScore change one field and save without dispatching that signal themselves.
 */
namespace Quorvel;

/// <summary>Her part in her team; also how the others of the team are listed.</summary>
public sealed class TeamStateData : IStateData
{
    public TeamInfo teamInfo = new();
    public long id;
    public int score, fansCount;
    public string playerName = "", playerImage = "";
    public string GetStateName() => "teamState";
    public string ToLogString() => $"TeamStateData: Id:{id}, Team:{teamInfo.id}, Score:{score}, FansCount:{fansCount}";
}

public sealed class TeamStateModel : StateModel<TeamStateData>
{
    [Inject] TeamStateUpdatedSignal teamStateUpdatedSignal { get; set; } = null!;

    public bool PlayerHasATeam => _data.teamInfo.id != "";
    public string GetTeamId() => _data.teamInfo.id;
    public string GetTeamCountry() => _data.teamInfo.countryId;
    public string GetTeamName() => _data.teamInfo.name;
    public int GetScore() => _data.score;
    public string GetPlayerName() => _data.playerName;

    public bool SetPlayerName(string name)
    {
        _data.playerName = name;
        return Save();
    }

    /// <summary>Only a better score counts.</summary>
    public void SetScore(int score)
    {
        // With 50 stored, 50 or 40 is dropped without a save and 51 is kept. A lower score comes
        // in through SetState, which doesn't compare.
        if (score <= _data.score) return;
        _data.score = score;
        Save();
    }

    public void SetState(TeamStateData state)
    {
        _data = state;
        Save();
        teamStateUpdatedSignal.Dispatch();
    }

    protected override void PerformAfterSync() => teamStateUpdatedSignal.Dispatch();
}

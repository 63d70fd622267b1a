namespace Quorvel;

/// <summary>Brings her stars to her team. Those that found no way there are kept, and go with the next ones or when she looks at her team, but only
/// on the same day: then the teams' scores begin again.</summary>
public sealed class StarsForTeam(ITeamSyncService teams, TeamStateModel teamState, ServerTime time)
{
    const string Kept = "StarsForTeam", KeptFor = "StarsForTeamUntil";

    string EndOfDay => time.ToServerString(time.GetLocalTime() + teams.TimeUntilNextTeamScoreReset());

    int Waiting
    {
        get => QVPlayerPrefs.GetValue(KeptFor, "") == EndOfDay ? QVPlayerPrefs.GetValue(Kept, 0) : 0;
        set
        {
            QVPlayerPrefs.SetValue(Kept, value);
            QVPlayerPrefs.SetValue(KeptFor, EndOfDay);
        }
    }

    /// <summary>Answers the team's new score. Never answers when there is nothing to bring.</summary>
    public Promise<int> Send(int won = 0)
    {
        var stars = Waiting + won;
        if (stars == 0 || !teamState.PlayerHasATeam) return new();
        Waiting = 0;
        return teams.UpdateTeamScore(stars).Catch(_ => Waiting += stars);
    }
}

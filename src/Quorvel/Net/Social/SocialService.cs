/*
 * Passes sign-in, achievements and leaderboards on to QVPSocial and turns its callbacks into
 * events. Init starts a sign-in, and its outcome reaches SocialServiceEvents through
 * onAuthenticateEvent.
 */
namespace Quorvel;

/// <summary>Achievements and leaderboards, as the publisher's part of this computer keeps them.</summary>
public sealed class SocialService : ISocialService
{
    /// <summary>
    /// The empty handlers keep both events from being null, so they can be raised without a check.
    /// </summary>
    public event Action<bool> onAuthenticateEvent = delegate { };
    public event Action onSignOutEvent = delegate { };

    public bool IsAuthenticated => QVPSocial.IsSignedIn;

    public string SocialId
    {
        get
        {
            Log.Info("SocialService::SocialId: QVP doesn't support socialId");
            return "";
        }
    }

    public void Init() => Authenticate();

    /// <summary>
    /// Listeners hear of a failed sign-in too, with false.
    /// </summary>
    public void Authenticate() => QVPSocial.SignIn(force: false, success =>
    {
        Log.Info($"SocialService:: Init:: SignIn:: success = {success}");
        onAuthenticateEvent(success);
    });

    public void SignOut() => QVPSocial.SignOut(() => onSignOutEvent());

    public void ReportProgress(string achievementID, double progress) => QVPSocial.ReportProgress(achievementID, progress);
    public void ResetAllAchievements() => QVPSocial.ResetAllAchievements();

    public void SetPlayerScore(string leaderboardId, long score)
    {
        Log.Info($"SocialService::SetPlayerScore: leaderboardId = {leaderboardId}, score = {score}");
        // QVPSocial takes the score first, the other way round from this method.
        QVPSocial.SetPlayerScore(score, leaderboardId);
    }

    public void ShowLeaderboard() => QVPSocial.ShowLeaderboard();
    public void ShowAchievements() => QVPSocial.ShowAchievements();
}

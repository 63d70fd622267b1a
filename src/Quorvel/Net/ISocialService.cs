namespace Quorvel;

/// <summary>Achievements and leaderboards of the platform.</summary>
public interface ISocialService
{
    /// <summary>
    /// The flag reaches listeners through this event, since Authenticate itself returns nothing.
    /// </summary>
    event Action<bool> onAuthenticateEvent;
    event Action onSignOutEvent;
    void SignOut();
    void Init();
    void Authenticate();
    void ReportProgress(string achievementID, double progress);
    void ResetAllAchievements();
    void SetPlayerScore(string leaderboardId, long score);
    void ShowLeaderboard();
    void ShowAchievements();
    bool IsAuthenticated { get; }
    string SocialId { get; }
}

/// <summary>
/// Authenticate changes nothing here: IsAuthenticated stays false afterwards.
/// </summary>
public sealed class NullSocialProvider : NullService, ISocialService
{
    /// <summary>
    /// Empty accessors drop the listener, so it is never called. Code that waits for this event
    /// after Authenticate would wait for good.
    /// </summary>
    public event Action<bool> onAuthenticateEvent { add { } remove { } }
    public event Action onSignOutEvent { add { } remove { } }
    public void Init() => Note("init called");
    public void Authenticate() => Note("authenticate user called");
    public void SignOut() => Note("sign out");
    public void ReportProgress(string achievementID, double progress) => Note($"reporting achievement {achievementID}: {progress}");
    public void ResetAllAchievements() => Note("resetting achievements");
    public void SetPlayerScore(string leaderboardId, long score) => Note($"reporting for leaderboard {leaderboardId}: {score}");
    public void ShowLeaderboard() => Note("Leaderboard showing");
    public void ShowAchievements() => Note("Achievements showing");
    public bool IsAuthenticated => false;
    /// <summary>
    /// Empty rather than null, as the interface promises a text.
    /// </summary>
    public string SocialId => "";

    static void Note(string what) => CoreLogger.LogDebug(nameof(NullSocialProvider), what);
}

/// <summary>A network in which she may have an account with friends.</summary>
public interface ISocialNetworkService
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }
    /// <summary>
    /// The account's details may be null, so callers have to check them before use.
    /// </summary>
    string? UserId { get; }
    string? AppId { get; }
    string? UserToken { get; }
    string? UserName { get; }
    string? Email { get; }
    string? PhotoUrl { get; }
    void Init();
    void Login();
    void Logout();
    void GetFriendList();
    void Publish();
    void RequestPhoto(string id, int width, int height);
    void FacebookNotificationRequest(string message, string title, string data, List<string> recipients);
    void GetPermissions();
    void InviteFriends();
}

/// <summary>
/// Login leaves IsLoggedIn false, and the account details are null throughout. No call leads to a
/// signal or an event.
/// </summary>
public sealed class NullSocialNetworkProvider : ISocialNetworkService
{
    /// <summary>
    /// Stays false even after Init, so a loop that waits for it wouldn't end.
    /// </summary>
    public bool IsInitialized => false;
    public bool IsLoggedIn => false;
    public string? UserId => null;
    public string? AppId => null;
    public string? UserToken => null;
    public string? UserName => null;
    public string? Email => null;
    public string? PhotoUrl => null;
    public void Init() => Note(nameof(Init));
    public void Login() => Note(nameof(Login));
    public void Logout() => Note(nameof(Logout));
    public void GetFriendList() => Note(nameof(GetFriendList));
    public void Publish() => Note(nameof(Publish));
    public void RequestPhoto(string id, int width, int height) => Note(nameof(RequestPhoto));
    /// <summary>
    /// Logged as RecommendToFriends, not under the method's name; search the log for that.
    /// </summary>
    public void FacebookNotificationRequest(string message, string title, string data, List<string> recipients) => Note("RecommendToFriends");
    public void GetPermissions() => Note(nameof(GetPermissions));
    public void InviteFriends() => Note(nameof(InviteFriends));

    static void Note(string what) => CoreLogger.LogDebug(nameof(NullSocialNetworkProvider), what);
}

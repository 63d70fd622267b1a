using System.Text.Json;

namespace Quorvel;

/// <summary>Achievements and scores of this computer: counted here, shown here, never sent.</summary>
public static class QVPSocial
{
    const string Kept = "QVPSocial";

    sealed class Book
    {
        public bool signedIn;

        /// <summary>How far each achievement is; 100 is all of it.</summary>
        public Dictionary<string, double> achievements = [];

        /// <summary>The best of each leaderboard.</summary>
        public Dictionary<string, long> scores = [];
    }

    /// <summary>An achievement is whole for the first time.</summary>
    public static event Action<string> Achieved = delegate { };

    static QVPSocial() => Stage.Emptied += () => Achieved = delegate { };

    // ------------------------------------------------------------------ who plays

    public static bool IsSignedIn => Read().signedIn;

    public static void SignIn(bool force, Action<bool> answered)
    {
        Change(book => book.signedIn = true);
        answered(true);
    }

    public static void SignOut(Action done)
    {
        Change(book => book.signedIn = false);
        done();
    }

    // ------------------------------------------------------------------ what she has reached

    public static double ProgressOf(string achievementId) => Read().achievements.GetValueOrDefault(achievementId);
    public static long ScoreOf(string leaderboardId) => Read().scores.GetValueOrDefault(leaderboardId);

    public static void ReportProgress(string achievementId, double progress)
    {
        var before = ProgressOf(achievementId);
        if (!(progress > before)) return;
        Change(book => book.achievements[achievementId] = progress);
        if (before < 100 && progress >= 100) Achieved(achievementId);
    }

    /// <summary>Only the best score counts.</summary>
    public static void SetPlayerScore(long score, string leaderboardId)
    {
        if (score > ScoreOf(leaderboardId)) Change(book => book.scores[leaderboardId] = score);
    }

    public static void ResetAllAchievements() => Change(book => book.achievements.Clear());

    /// <summary>Leaderboards and achievements stand on one page.</summary>
    public static void ShowLeaderboard(string leaderboardId = "") => QVPScreens.Open(QVPScreens.Achievements);
    public static void ShowAchievements() => QVPScreens.Open(QVPScreens.Achievements);

    // ------------------------------------------------------------------ where it stands

    static Book Read()
    {
        var text = Preferences.GetText(Kept);
        if (text == "") return new();
        try { return RecordJson.From<Book>(text); }
        catch (JsonException) { return RecordJson.Rescue<Book>(text); }
    }

    static void Change(Action<Book> how)
    {
        var book = Read();
        how(book);
        QVPlayerPrefs.SetValue(Kept, RecordJson.To(book));
    }
}

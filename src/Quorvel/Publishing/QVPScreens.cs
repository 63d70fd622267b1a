namespace Quorvel;

/// <summary>On a telephone the publisher shows screens of its own. Here the game has popups for them, and says how they are opened.</summary>
public static class QVPScreens
{
    public const string Review = "GameRateUsPopup", Privacy = "ConsentForms_PrivacySettings", Achievements = "AchievementsPopup";

    public static Action<string> Open = Nowhere;

    static QVPScreens() => Stage.Emptied += () => Open = Nowhere;

    static void Nowhere(string screen) => Log.Info($"{screen} can't be shown yet.");
}

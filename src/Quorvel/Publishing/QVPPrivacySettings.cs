namespace Quorvel;

/// What grown-ups have allowed. It is kept on this computer and never sent.
public static class QVPPrivacySettings
{
    public enum ConsentType
    {
        UA,
        /// Said no.
        NPA,
        /// Said yes.
        PA,
        NE,
        /// Never asked.
        UNKNOWN,
    }

    public enum AudienceMode { NON_CHILDREN, CHILDREN, MIXED_NON_CHILDREN, MIXED_CHILDREN, MIXED_UNKNOWN }

    /// Whether the player's family has to be asked.
    public enum ConsentFormType { NONE, ANY, NO_PURCHASE }

    const string Kept = "QVPConsent", ServerKept = "GameServerAllowed";

    public static event Action<ConsentFormType> OnRemoteConsentModeReadyEvent = delegate { };
    public static event Action OnForgetMeEvent = delegate { };
    public static event Action OnServerAnswered = delegate { };

    static QVPPrivacySettings() => Stage.Emptied += () =>
    {
        OnRemoteConsentModeReadyEvent = delegate { };
        OnForgetMeEvent = delegate { };
        OnServerAnswered = delegate { };
    };

    /// No question at the start: it waits in the settings.
    public static void OnRemoteConsentModeReady() => OnRemoteConsentModeReadyEvent(ConsentFormType.NONE);

    public static bool ShouldShowAgeGate() => false;

    public static ConsentType CustomConsentGetConsent() =>
        Enum.TryParse<ConsentType>(Preferences.GetText(Kept), ignoreCase: true, out var consent) && Enum.IsDefined(consent) ? consent : ConsentType.UNKNOWN;

    public static void CustomConsentSetConsent(ConsentType consent) => QVPlayerPrefs.SetValue(Kept, consent.ToString());

    /// Postcards come between rooms, and what is wrapped is tried on first, as long as the grown-ups haven't said no.
    public static bool CardsWelcome => CustomConsentGetConsent() != ConsentType.NPA;

    /// True when a grown-up has said yes or no.
    public static bool Answered => CustomConsentGetConsent() is ConsentType.PA or ConsentType.NPA;

    /// May the game server hear of her? Only after a yes to just this question, and no longer than it holds.
    public static bool ServerAllowed
    {
        get => QVPlayerPrefs.GetValue(ServerKept, false);
        set
        {
            if (value == ServerAllowed) return;
            if (value) QVPlayerPrefs.SetValue(ServerKept, true);
            else QVPlayerPrefs.DeleteKey(ServerKept);
            QVPlayerPrefs.Save();
            OnServerAnswered();
        }
    }

    /// Sends an event, so that code which keeps a part of the answers deletes it too.
    public static void ForgetUser()
    {
        QVPlayerPrefs.DeleteKey(Kept);
        ServerAllowed = false;
        OnForgetMeEvent();
    }

    /// The game keeps the number itself. Here it stands in no log either.
    public static void SetAge(int age) => Log.Info(age >= 0 ? "An age was given." : "The age was taken back.");

    public static void ShowPrivacySettings() => QVPScreens.Open(QVPScreens.Privacy);
}

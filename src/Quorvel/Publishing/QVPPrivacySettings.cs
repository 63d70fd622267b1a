namespace Quorvel;

/// <summary>What grown-ups have allowed. It is kept on this computer and never sent.</summary>
public static class QVPPrivacySettings
{
    public enum ConsentType
    {
        UA,
        /// <summary>Said no.</summary>
        NPA,
        /// <summary>Said yes.</summary>
        PA,
        NE,
        /// <summary>Never asked.</summary>
        UNKNOWN,
    }

    public enum AudienceMode { NON_CHILDREN, CHILDREN, MIXED_NON_CHILDREN, MIXED_CHILDREN, MIXED_UNKNOWN }

    /// <summary>Whether the player's family has to be asked.</summary>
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

    /// <summary>No question at the start: it waits in the settings.</summary>
    public static void OnRemoteConsentModeReady() => OnRemoteConsentModeReadyEvent(ConsentFormType.NONE);

    public static bool ShouldShowAgeGate() => false;

    public static ConsentType CustomConsentGetConsent() =>
        Enum.TryParse<ConsentType>(Preferences.GetText(Kept), ignoreCase: true, out var consent) && Enum.IsDefined(consent) ? consent : ConsentType.UNKNOWN;

    public static void CustomConsentSetConsent(ConsentType consent) => QVPlayerPrefs.SetValue(Kept, consent.ToString());

    /// <summary>Postcards come between rooms, and what is wrapped is tried on first, as long as the grown-ups haven't said no.</summary>
    public static bool CardsWelcome => CustomConsentGetConsent() != ConsentType.NPA;

    /// <summary>True when a grown-up has said yes or no.</summary>
    public static bool Answered => CustomConsentGetConsent() is ConsentType.PA or ConsentType.NPA;

    /// <summary>The question names the server's address, so a yes is kept with it.</summary>
    static string Server => new ConfigurationService().GetServerUrl();

    /// <summary>The server to which a grown-up has said yes, also when the game has another one today, or none.</summary>
    static string Allowed => QVPlayerPrefs.GetValue(ServerKept, "");

    /// <summary>May the game server hear of her? Only after a yes to just this question and this server, and no longer than it holds.</summary>
    public static bool ServerAllowed
    {
        get => Server is { Length: > 0 } server && Allowed == server;
        set
        {
            var allowed = value ? Server : "";
            if (allowed == Allowed) return;
            if (value) QVPlayerPrefs.SetValue(ServerKept, allowed);
            else QVPlayerPrefs.DeleteKey(ServerKept);
            QVPlayerPrefs.Save();
            OnServerAnswered();
        }
    }

    /// <summary>Sends an event, so that code which keeps a part of the answers deletes it too.</summary>
    public static void ForgetUser()
    {
        QVPlayerPrefs.DeleteKey(Kept);
        ServerAllowed = false;
        OnForgetMeEvent();
    }

    /// <summary>The game keeps the number itself. Here it stands in no log either.</summary>
    public static void SetAge(int age) => Log.Info(age >= 0 ? "An age was given." : "The age was taken back.");

    public static void ShowPrivacySettings() => QVPScreens.Open(QVPScreens.Privacy);
}

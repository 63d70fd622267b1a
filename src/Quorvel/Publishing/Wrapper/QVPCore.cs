namespace Quorvel;

/// <summary>The game's door to its publisher. As long as no publisher's kit is set, nothing is ever ready.</summary>
public static class QVPCore
{
    static bool initialized;

    /// <summary>Set it before anything is asked for.</summary>
    public static IPublisherKit? Kit { get; set; }
    public static QVPIncludedServices Included { get; private set; } = new();

    /// <summary>True when something loud is shown, false when the last such thing has gone.</summary>
    public static event Action<bool> PauseGameMusicEvent = delegate { };
    public static event Action<bool> OnConnectivityChangedEvent = delegate { }, OnShouldAskForIDFA = delegate { };
    public static event Action OnNewQVPSessionEvent = delegate { }, OnPopupShownEvent = delegate { }, OnPopupClosedEvent = delegate { };
    public static event Action<Dictionary<string, object?>> OnRemoteConfigUpdateEvent = delegate { };

    static QVPCore() => Stage.Emptied += () =>
    {
        (initialized, Kit, Included) = (false, null, new());
        HandleAndroidBackPressed = () => false;
        PauseGameMusicEvent = OnConnectivityChangedEvent = OnShouldAskForIDFA = delegate { };
        OnNewQVPSessionEvent = OnPopupShownEvent = OnPopupClosedEvent = delegate { };
        OnRemoteConfigUpdateEvent = delegate { };
    };

    /// <summary>Once in a run. On a desktop it is never called.</summary>
    public static void Setup()
    {
        if (initialized)
        {
            Log.Warning("QVPCore::Setup:: was called already in this lifecycle.");
            return;
        }
        initialized = true;
        Log.Info("QVPCore::Setup");
        var included = Resources.Load<TextAsset>("qvpIncludedServices") ?? Resources.Load<TextAsset>("qvpIncludedServices_gp");
        if (included != null) Included = PublisherMessage.Read<QVPIncludedServices>(included.Text);
        if (Kit == null) Log.Error("QVPCore::AndroidImpl:Setup could not get instance of QVPPlexoMainActivity.");
        else Stage.Protect(Kit.Setup, nameof(Setup));
        OnShouldAskForIDFA(false);
    }

    /// <summary>True when the back key was meant for the question how she likes the game, or for something of the publisher. Both are always
    /// asked.</summary>
    public static bool OnBackPressed()
    {
        var taken = HandleAndroidBackPressed();
        return Kit?.OnBackPressed() == true || taken;
    }

    /// <summary>A question in the publisher's name takes the back key before the game does.</summary>
    public static Func<bool> HandleAndroidBackPressed { get; set; } = () => false;

    // ------------------------------------------------------------------ messages

    internal static void PauseGameMusic(bool pause) => PauseGameMusicEvent(pause);

    internal static void OnNewQVPSession(string _)
    {
        Log.Info("CoreDelegate:: OnNewQVPSession");
        OnNewQVPSessionEvent();
    }

    internal static void OnRemoteConfigUpdate(string message)
    {
        Log.Info("CoreDelegate::OnRemoteConfigUpdate:message=" + message);
        if (message != "") OnRemoteConfigUpdateEvent(PublisherMessage.Read<Dictionary<string, object?>>(message));
    }

    internal static void OnPopupShown(string _)
    {
        Log.Info("CoreDelegate::onPopupShown:");
        OnPopupShownEvent();
    }

    internal static void OnPopupClosed(string _)
    {
        Log.Info("CoreDelegate::OnPopupClosed:");
        OnPopupClosedEvent();
    }

    internal static void OnConnectivityStatusChanged(string message)
    {
        Log.Info("CoreDelegate::onConnectivityStatusChanged: message=" + message);
        OnConnectivityChangedEvent(message == "true");
    }
}

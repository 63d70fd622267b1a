namespace Game;

/// <summary>Would plan reminders that call her back while the game is closed. This game has none, so it does nothing.</summary>
public class RequestGeneralLocalNotificationCommand : Command
{
    public bool IsTestMode { get; set; }
    public override void Execute() { }
}

public sealed class GameXKRNotificationCommand : RequestGeneralLocalNotificationCommand;

/// <summary>Asks the player for what the device may refuse: says what it is for, and after a refusal leads to the device's settings. Opens the
/// pages for grown-ups.</summary>
public sealed partial class VimoPluginManager : GameView
{
    public const string PERMISSION_CAMERA = "android.permission.CAMERA", PERMISSION_READ_EXTERNAL_STORAGE = "android.permission.READ_EXTERNAL_STORAGE",
        PERMISSION_WRITE_EXTERNAL_STORAGE = "android.permission.WRITE_EXTERNAL_STORAGE";

    /// <summary>Under this name the bits of all that was once refused are kept.</summary>
    public const string PermissionRequestFlag = "PermissionRequestFlag";

    static readonly Dictionary<string, int> mPermissionFlagsMapping = new()
    {
        [PERMISSION_CAMERA]                 = 1,
        [PERMISSION_READ_EXTERNAL_STORAGE]  = 2,
        [PERMISSION_WRITE_EXTERNAL_STORAGE] = 2,
    };

    /// <summary>Where these pages lie. Whoever publishes the game writes them.</summary>
    public static string m_PrivacyPolicyURL = "", m_TermsOfUseURL = "";

    [Inject] IDeviceAuthorization device { get; set; } = null!;
    [Inject] RequestGeneralLocalNotificationSignal requestGeneralLocalNotificationSignal { get; set; } = null!;

    public static void ShowURL(string address) => WebPage.Open(address);
    public void showPrivacyPolicy() => ShowURL(m_PrivacyPolicyURL);
    public void showTermsOfUse() => ShowURL(m_TermsOfUseURL);

    // ------------------------------------------------------------------ reminders

    public void RegisterNotifications() { }
    public void ClearLocalNotifications() { }

    protected override void OnPause(bool paused)
    {
        if (paused) requestGeneralLocalNotificationSignal.Dispatch();
    }

    protected override void OnQuit() => requestGeneralLocalNotificationSignal.Dispatch();

    // ------------------------------------------------------------------ what the device may refuse

    public IEnumerator RequestPermission(string pPermission, string pRequestRationale, Action<bool>? pEndAction)
    {
        var granted = false;
        if (mPermissionFlagsMapping.TryGetValue(pPermission, out var bit))
        {
            granted = device.CheckSelfPermission(pPermission);
            if (!granted)
            {
                var ask = true;
                if (device.ShouldShowRequestPermissionRationale(pPermission))
                    yield return ShowAlert(pRequestRationale, "txt_prompt_button_ok", null, _ => { });
                else if ((QVPlayerPrefs.GetValue(PermissionRequestFlag, 0) & bit) != 0)
                {
                    yield return ShowAlert(pRequestRationale, "txt_permission_open_settings", "txt_prompt_button_cancel", first => ask = first);
                    if (ask) device.OpenAppSettings();
                }
                if (ask) yield return Request(pPermission, bit, answer => granted = answer);
            }
        }
        pEndAction?.Invoke(granted);
    }

    IEnumerator Request(string permission, int bit, Action<bool> end)
    {
        bool? answer = null;
        device.RequestPermission(permission, given => answer = given);
        while (answer == null) yield return Wait.EndOfFrame;
        if (answer == false)
        {
            QVPlayerPrefs.SetValue(PermissionRequestFlag, QVPlayerPrefs.GetValue(PermissionRequestFlag, 0) | bit);
            QVPlayerPrefs.Save();
        }
        end(answer == true);
    }

    /// <summary>Shows a question, and calls `end` with true if the first button was chosen.</summary>
    static IEnumerator ShowAlert(string message, string button, string? other, Action<bool> end) => VimoNative.ShowAlertView(
        GameLocalization.Get("txt_prompt_title_info"), message,
        GameLocalization.Get(button), () => end(true),
        other == null ? null : GameLocalization.Get(other), () => end(false));
}

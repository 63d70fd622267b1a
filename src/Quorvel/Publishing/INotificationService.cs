/*
 * Describes reminders that are posted at once, scheduled or repeated, with an id by which each can
 * later be cancelled or hidden. The null version does none of it: it logs the calls and remembers
 * only whether notifications are enabled.
 */
namespace Quorvel;

/// <summary>
/// Texts start empty and userData starts as an empty dictionary, so a new object can be read and
/// filled without null checks.
/// </summary>
public sealed class NotificationData
{
    public string title = "";
    public string text = "";
    public int id;
    public Dictionary<string, string> userData = [];
}

/// <summary>Reminders that the device shows while the game is closed.</summary>
public interface INotificationService
{
    bool IsInitialised { get; }
    bool Initialize();
    void PostNotification(string title, string text, int id, string notificationProfile);
    void ScheduleNotification(DateTime triggerDateTime, string title, string text, int id, string notificationProfile);
    void ScheduleNotificationRepeating(DateTime firstTriggerDateTime, int intervalSeconds, string title, string text, int id, string notificationProfile);
    bool NotificationsEnabled();
    void SetNotificationsEnabled(bool enabled);
    void CancelNotification(int id);
    void HideNotification(int id);
    void CancelAllNotifications();
    void HideAllNotifications();
    int GetBadge();
    void SetBadge(int badgeNumber);
}

public sealed class NullNotificationService : INotificationService
{
    /// <summary>
    /// Held in memory only, so a new instance starts at true again whatever was set before.
    /// </summary>
    bool enabled = true;

    /// <summary>
    /// True even before Initialize is called, so a caller that checks it first may skip that call
    /// without harm.
    /// </summary>
    public bool IsInitialised => true;

    public bool Initialize()
    {
        Log.Info("Init Notification Service");
        return true;
    }

    /// <summary>
    /// Doesn't look at enabled: the line is logged even after SetNotificationsEnabled(false).
    /// </summary>
    public void PostNotification(string title, string text, int id, string notificationProfile) => Log.Info("post Notification");
    public void ScheduleNotification(DateTime triggerDateTime, string title, string text, int id, string notificationProfile) => Log.Info("schedule Notification");
    public void ScheduleNotificationRepeating(DateTime firstTriggerDateTime, int intervalSeconds, string title, string text, int id, string notificationProfile) =>
        Log.Info("schedule repeating Notification");
    public bool NotificationsEnabled() => enabled;
    /// <summary>
    /// The parameter hides the field of the same name; without "this." it would be assigned to
    /// itself and the setting lost.
    /// </summary>
    public void SetNotificationsEnabled(bool enabled) => this.enabled = enabled;
    public void CancelNotification(int id) => Log.Info($"cancel Notification id: {id}");
    public void HideNotification(int id) => Log.Info($"hide Notification id: {id}");
    public void CancelAllNotifications() => Log.Info("cancel all Notifications");
    public void HideAllNotifications() => Log.Info("hide all Notifications");
    /// <summary>
    /// Not tied to SetBadge, which drops its number: after SetBadge(5) this still gives 0.
    /// </summary>
    public int GetBadge() => 0;
    public void SetBadge(int badgeNumber) { }
}

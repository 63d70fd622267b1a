namespace Quorvel;

public interface ILocalGameNotifiation
{
    string Title { get; }
    string Body { get; }
    string Image { get; }
    DateTime Time { get; }
}

public sealed class LocalGameNotification(string title, string body, string image, DateTime time) : ILocalGameNotifiation
{
    public string Title => title;
    public string Body => body;
    public string Image => image;
    public DateTime Time => time;
}

public interface ILocalNotificationServices : IService
{
    ILocalGameNotifiation Schedule(string title, string body, string image, DateTime time);

    /// <summary>Everything scheduled so far, also what is added later.</summary>
    IEnumerable<ILocalGameNotifiation> Pending { get; }
}

/// <summary>Only remembers what it was asked for; a desktop has no place for the game's notifications.</summary>
public sealed class NullNotifications : NullService, ILocalNotificationServices
{
    readonly List<LocalGameNotification> pending = [];

    public IEnumerable<ILocalGameNotifiation> Pending => pending;

    public ILocalGameNotifiation Schedule(string title, string body, string image, DateTime time)
    {
        var made = new LocalGameNotification(title, body, image, time);
        pending.Add(made);
        return made;
    }
}

/// <summary>Only remembers what it was asked for, as a component below the application object.</summary>
public sealed class PlexoNotifications : MonoService, ILocalNotificationServices
{
    readonly NullNotifications notifications = new();

    public ILocalGameNotifiation Schedule(string title, string body, string image, DateTime time) => notifications.Schedule(title, body, image, time);
    public IEnumerable<ILocalGameNotifiation> Pending => notifications.Pending;
}

namespace Quorvel;

/// <summary>What the game knows about itself.</summary>
public static class ApplicationInfo
{
    public const string Identifier = "starleap";

    public static string Version { get; } = typeof(ApplicationInfo).Assembly.GetName().Version!.ToString(3);

    /// <summary>Shows what players have no use for. `./play --developer` sets it.</summary>
    public static bool IsDevelopment { get; set; }

    public static string Platform => OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "MacOS" : "Linux";
}

public static class ApplicationExtensions
{
    public static bool IsStandalone(string platform) => platform is "Windows" or "MacOS" or "Linux";
}

public static class RuntimePlatformExtensions
{
    /// <summary>True for programs in which a game is built and tried out. This game isn't built in one, so it never runs there.</summary>
    public static bool IsEditor(string platform) => platform is "WindowsEditor" or "MacOSEditor";
}

public interface IAppInfo
{
    string ApplicationId { get; }
    string BundleIdentifier { get; }
    string BundleVersion { get; }
}

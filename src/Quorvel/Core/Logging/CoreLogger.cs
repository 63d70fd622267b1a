/*
 * Takes log lines by module and severity, filters them and hands them to a provider. The overloads
 * with a module number, or with none, find the name and call those with a name, which end in
 * Write. The module list and the dictionary hold the same Module objects: the list serves lookup
 * by number, the dictionary the filter. The static constructor sets PlexoLoggerProvider, which
 * passes the lines on to the engine. LoggerModules registers a fixed set of names when it is first
 * used.
 */
namespace Quorvel;

/// <summary>The weight of a line. Info lies below Debug.</summary>
public static class Severity
{
    /// <summary>
    /// Write turns these into positions in the array of ways, so they must stay steps of 100
    /// without a gap.
    /// </summary>
    public const int Trace = 100, Info = 200, Debug = 300, Notice = 400, Warning = 500, Error = 600, Critical = 700;

    /// <summary>Trace for everything unknown.</summary>
    public static int ParseSeverity(string? name) => name switch
    {
        nameof(Info) => Info,
        nameof(Debug) => Debug,
        nameof(Notice) => Notice,
        nameof(Warning) => Warning,
        nameof(Error) => Error,
        nameof(Critical) => Critical,
        _ => Trace,
    };
}

/// <summary>Where the lines go: one way out, taking module and message, for each severity.</summary>
public interface ILoggerProvider
{
    Action<string, string> LogTrace { get; }
    Action<string, string> LogInfo { get; }
    Action<string, string> LogDebug { get; }
    Action<string, string> LogNotice { get; }
    Action<string, string> LogWarning { get; }
    Action<string, string> LogError { get; }
    Action<string, string> LogCritical { get; }
}

/// <summary>The log of the framework, kept apart by modules. A line passes when its module lets its severity through; info and
/// debug lines also need the switch, trace lines need nothing.</summary>
public static partial class CoreLogger
{
    /// <summary>
    /// The default module counts too, which leaves room for 99 others.
    /// </summary>
    public const int MaxModules = 100;
    public const string DefaultModuleName = "Default";

    /// <summary>
    /// Shared by the list and the dictionary, so a threshold set through one is seen through the
    /// other.
    /// </summary>
    sealed class Module(string name, int threshold)
    {
        public readonly string Name = name;
        public int Threshold = threshold;
    }

    /// <summary>
    /// Static fields are set in the order in which they stand, so this one must come before the two
    /// that use it. Threshold 0 lets all severities through.
    /// </summary>
    static readonly Module defaultModule = new(DefaultModuleName, 0);
    static readonly List<Module> modules = [defaultModule];
    static readonly DefaultingDictionary<string, Module> byName = new(defaultModule) { [DefaultModuleName] = defaultModule };
    static Action<string, string>[] ways = [];

    /// <summary>
    /// Runs after the field initialisers and before the first use from outside, so the empty array
    /// of ways is filled before a line can reach it.
    /// </summary>
    static CoreLogger() => Provider = new PlexoLoggerProvider();

    /// <summary>
    /// False at the start, so info and debug lines are dropped until it is set.
    /// </summary>
    public static bool Enabled { get; set; }

    /// <summary>
    /// Read from the live list while it is walked; registering a new module inside such a loop
    /// makes it throw.
    /// </summary>
    public static IEnumerable<string> Modules => modules.Select(module => module.Name);

    public static ILoggerProvider Provider
    {
        get;
        set
        {
            if (ReferenceEquals(field, value)) return;
            field = value;
            // The order must follow the severities, Trace first and Critical last, because Write
            // picks by position. The delegates are fetched once here, so a provider that later
            // swaps its own isn't noticed.
            ways = [value.LogTrace, value.LogInfo, value.LogDebug, value.LogNotice, value.LogWarning, value.LogError, value.LogCritical];
        }
    }

    // ------------------------------------------------------------------ modules

    /// <summary>The module's number. A new module starts with the threshold of the default one.</summary>
    public static int RegisterModule(string name)
    {
        // Registering a name twice is harmless and gives the same number. The number is the
        // position in the list, so entries must not be removed or reordered.
        var number = modules.FindIndex(module => module.Name == name);
        if (number >= 0) return number;
        if (modules.Count == MaxModules)
        {
            LogWarning("Logger", $"unable to register module {name} - too many modules already!");
            // The number of the default module: lines logged with it go out under that name.
            return 0;
        }
        // Logged before the module is added, while the count is still the number that it will get.
        LogDebug("Logger", $"module {name} registered as {modules.Count}");
        // The threshold is copied, so a later change to the default module doesn't reach this one.
        modules.Add(byName[name] = new(name, defaultModule.Threshold));
        return modules.Count - 1;
    }

    /// <summary>
    /// Registers a name that isn't known yet, so a threshold can be set before the module registers
    /// itself; that later call finds the entry and keeps the threshold.
    /// </summary>
    public static void SetThreshold(string module, int threshold) => modules[RegisterModule(module)].Threshold = threshold;

    // ------------------------------------------------------------------ lines

    public static void LogTrace(string module, string message) => Write(Severity.Trace, module, message);
    public static void LogInfo(string module, string message) => Write(Severity.Info, module, message);
    public static void LogDebug(string module, string message) => Write(Severity.Debug, module, message);
    public static void LogNotice(string module, string message) => Write(Severity.Notice, module, message);
    public static void LogWarning(string module, string message) => Write(Severity.Warning, module, message);
    public static void LogError(string module, string message) => Write(Severity.Error, module, message);
    public static void LogCritical(string module, string message) => Write(Severity.Critical, module, message);

    /// <summary>
    /// The number must come from RegisterModule; one outside the list throws an
    /// ArgumentOutOfRangeException, even for a line that the filter would drop.
    /// </summary>
    public static void LogTrace(int module, string message) => LogTrace(modules[module].Name, message);
    public static void LogInfo(int module, string message) => LogInfo(modules[module].Name, message);
    public static void LogDebug(int module, string message) => LogDebug(modules[module].Name, message);
    public static void LogNotice(int module, string message) => LogNotice(modules[module].Name, message);
    public static void LogWarning(int module, string message) => LogWarning(modules[module].Name, message);
    public static void LogError(int module, string message) => LogError(modules[module].Name, message);
    public static void LogCritical(int module, string message) => LogCritical(modules[module].Name, message);

    public static void LogTrace(string message) => LogTrace(DefaultModuleName, message);
    public static void LogInfo(string message) => LogInfo(DefaultModuleName, message);
    public static void LogDebug(string message) => LogDebug(DefaultModuleName, message);
    public static void LogNotice(string message) => LogNotice(DefaultModuleName, message);
    public static void LogWarning(string message) => LogWarning(DefaultModuleName, message);
    public static void LogError(string message) => LogError(DefaultModuleName, message);
    public static void LogCritical(string message) => LogCritical(DefaultModuleName, message);

    static void Write(int severity, string module, string message)
    {
        // The && binds tighter than the ||, so trace skips both tests. With a threshold of 400,
        // Notice (400) passes and Debug (300) doesn't, even when Enabled is set; with a threshold
        // of 0, Debug depends on Enabled alone.
        var passes = severity == Severity.Trace || byName[module].Threshold <= severity && (Enabled || severity is not (Severity.Info or Severity.Debug));
        // Trace is 100 / 100 - 1 = 0, the first way; Critical is 700 / 100 - 1 = 6, the last.
        if (passes) ways[severity / 100 - 1](module, message);
    }
}

/// <summary>Writes the framework's lines into the log of the engine.</summary>
public sealed class PlexoLoggerProvider : ILoggerProvider
{
    /// <summary>
    /// Seven severities share three engine calls: Trace to Notice go out as Info, Critical as
    /// Error. The name put into the line is what still tells them apart.
    /// </summary>
    public Action<string, string> LogTrace { get; } = (module, message) => Log.Info(Line("Trace", module, message));
    public Action<string, string> LogInfo { get; } = (module, message) => Log.Info(Line("Info", module, message));
    public Action<string, string> LogDebug { get; } = (module, message) => Log.Info(Line("Debug", module, message));
    public Action<string, string> LogNotice { get; } = (module, message) => Log.Info(Line("Notice", module, message));
    public Action<string, string> LogWarning { get; } = (module, message) => Log.Warning(Line("Warning", module, message));
    public Action<string, string> LogError { get; } = (module, message) => Log.Error(Line("Error", module, message));
    public Action<string, string> LogCritical { get; } = (module, message) => Log.Error(Line("Critical", module, message));

    static string Line(string severity, string module, string message) => $"{Clock.Time}:{severity}:                  {module}:{message}";
}

/// <summary>The numbers of the kernel's own modules.</summary>
public static class LoggerModules
{
    /// <summary>
    /// Registered in the order in which the fields stand, so the numbers depend on it and on what
    /// was registered earlier. Use the fields and not fixed numbers.
    /// </summary>
    public static readonly int SceneManager = CoreLogger.RegisterModule(nameof(SceneManager));
    public static readonly int SocialServices = CoreLogger.RegisterModule(nameof(SocialServices));
    public static readonly int AssetManager = CoreLogger.RegisterModule(nameof(AssetManager));
    public static readonly int GameApplication = CoreLogger.RegisterModule(nameof(GameApplication));
    public static readonly int Tasks = CoreLogger.RegisterModule(nameof(Tasks));
    public static readonly int InputSystem = CoreLogger.RegisterModule(nameof(InputSystem));

    // With a constructor of its own the class is set up by the first call, not at some later time.
    static LoggerModules() { }

    /// <summary>Makes sure that they are known.</summary>
    public static void Register() { }
}

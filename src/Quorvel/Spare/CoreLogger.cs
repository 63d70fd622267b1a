/*
 * Registers modules with a threshold, reads and changes thresholds by module or for the default
 * one, and sorts lines into three severities. The Log overload that takes a module's number looks
 * up its name first.
 */
namespace Quorvel;

public static partial class CoreLogger
{
    public static int RegisterModule(string name, int threshold)
    {
        // Asked before registering, so that a name already known keeps its present threshold. The
        // given one counts only for a new name that got a number above 0.
        var known = byName.ContainsKey(name);
        var number = RegisterModule(name);
        if (!known && number > 0) modules[number].Threshold = threshold;
        return number;
    }

    public static int GetThreshold(int module) => modules[module].Threshold;
    public static int GetThreshold(string module) => byName[module].Threshold;

    public static void SetThreshold(int threshold) => defaultModule.Threshold = threshold;
    public static void SetThreshold(int module, int threshold) => modules[module].Threshold = threshold;

    /// <summary>Writes every line as an error, a warning or a debug line.</summary>
    public static void Log(int severity, string module, string message) =>
        Write(severity >= Severity.Error ? Severity.Error : severity >= Severity.Warning ? Severity.Warning : Severity.Debug, module, message);

    public static void Log(int severity, int module, string message) => Log(severity, modules[module].Name, message);
    public static void Log(string module, Exception fault) => LogError(module, fault.Message);
}

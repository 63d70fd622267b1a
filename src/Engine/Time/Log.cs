namespace Engine;

public enum LogKind { Info, Warning, Error, Fault }

/// <summary>One line for everything worth knowing. The robot player and the tests listen for errors.</summary>
public static class Log
{
    /// <summary>Called for every line, in order; a listener may not throw.</summary>
    public static event Action<LogKind, string>? Written;

    /// <summary>What is printed; listeners hear everything.</summary>
    public static LogKind Threshold { get; set; } = LogKind.Warning;

    public static void Info(string text) => Write(LogKind.Info, text);
    public static void Warning(string text) => Write(LogKind.Warning, text);
    public static void Error(string text) => Write(LogKind.Error, text);
    public static void Fault(string where, Exception fault) => Write(LogKind.Fault, $"{where}: {fault}");

    static void Write(LogKind kind, string text)
    {
        if (kind >= Threshold)
            Print(kind >= LogKind.Error ? Console.Error : Console.Out, $"{Clock.RealTime,8:0.00} {kind.ToString().ToLowerInvariant(),-7} {text}");
        Written?.Invoke(kind, text);
    }

    /// <summary>Some desktops keep what a program prints in a file: a full disk must not end the game.</summary>
    public static void Print(TextWriter to, string text)
    {
        try { to.WriteLine(text); }
        catch (IOException) { }
    }
}

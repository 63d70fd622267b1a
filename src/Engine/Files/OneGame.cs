using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One game at a time for one data folder: two would wipe out each other's progress. A second start only brings the first
/// game's window to the front. A game that is killed leaves nothing behind that could keep the next one out.</summary>
public static class OneGame
{
    static FileStream? held;
    static long nextLook;

    public static bool IsOurs => held != null;

    static string Place => Path.Combine(Files.Data, "playing");
    static string Call => Path.Combine(Files.Data, "come here");

    /// <summary>False when another game has the folder. A folder that can't be written counts as free.</summary>
    public static bool Begin()
    {
        try
        {
            Directory.CreateDirectory(Files.Data);
            held = new(Place, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            File.Delete(Call);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // These numbers mean "held by another program" on Linux, macOS and Windows.
            return fault.HResult is not (11 or 35 or unchecked((int)0x80070020));
        }
    }

    public static void End()
    {
        held?.Dispose();
        held = null;
    }

    /// <summary>Asks the game that runs to come to the front. False when it doesn't answer. It may still be starting, which takes its
    /// time on an old laptop; or it is just leaving, and then the folder is ours.</summary>
    public static bool CallOther()
    {
        // Windows lets a program come forward only if the one that the player has just started agrees.
        if (OperatingSystem.IsWindows()) AllowSetForegroundWindow(-1);
        try
        {
            File.WriteAllText(Call, "");
            for (var i = 0; i < 300 && File.Exists(Call) && !Begin(); i++) System.Threading.Thread.Sleep(50);
            return !File.Exists(Call);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { return false; }
    }

    /// <summary>True when a second game has been started since the last question.</summary>
    internal static bool IsCalled()
    {
        if (held == null || Environment.TickCount64 < nextLook) return false;
        nextLook = Environment.TickCount64 + 500;
        if (!File.Exists(Call)) return false;
        try { File.Delete(Call); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { return false; }
        return true;
    }

    [DllImport("user32.dll")] static extern int AllowSetForegroundWindow(int process);
}

using System.Runtime.InteropServices;

namespace Game;

/// The languages in which the computer speaks to the family, the preferred one first, like "de_DE.UTF-8" or "zh-Hans-CN".
static unsafe class ComputerLanguage
{
    const uint ByName = 8, Utf8 = 0x08000100;

    public static IReadOnlyList<string> GetCurrentLanguage()
    {
        try
        {
            if (OperatingSystem.IsWindows()) return AskWindows();
            if (OperatingSystem.IsMacOS()) return AskMac();
        }
        catch (Exception fault) when (fault is DllNotFoundException or EntryPointNotFoundException) { Log.Warning($"The computer's language isn't known: {fault.Message}"); }
        return Read(Environment.GetEnvironmentVariable);
    }

    /// From the environment, where the system has no list: LANGUAGE may hold several languages, the other variables one each.
    public static IReadOnlyList<string> Read(Func<string, string?> variable) =>
        [.. new[] { "LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG" }.SelectMany(name => (variable(name) ?? "").Split(':', StringSplitOptions.RemoveEmptyEntries))];

    /// The languages of its menus: the formats for dates and numbers may be another country's.
    static string[] AskWindows()
    {
        uint count, length = 512;
        var names = stackalloc char[(int)length];
        // A zero stands behind each.
        return GetUserPreferredUILanguages(ByName, &count, names, &length) != 0 ? new string(names, 0, (int)length).Split('\0', StringSplitOptions.RemoveEmptyEntries) : [];
    }

    /// What the parents have chosen for this game alone stands before all others.
    static List<string> AskMac()
    {
        var found = new List<string>();
        var languages = CFLocaleCopyPreferredLanguages();
        if (languages == 0) return found;
        var name = stackalloc byte[64];
        for (nint i = 0; i < CFArrayGetCount(languages); i++)
            if (CFStringGetCString(CFArrayGetValueAtIndex(languages, i), name, 64, Utf8) != 0) found.Add(Marshal.PtrToStringUTF8((nint)name)!);
        CFRelease(languages);
        return found;
    }

    const string Foundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";

    [DllImport("kernel32.dll")] static extern int GetUserPreferredUILanguages(uint flags, uint* count, char* names, uint* length);
    [DllImport(Foundation)] static extern nint CFLocaleCopyPreferredLanguages();
    [DllImport(Foundation)] static extern nint CFArrayGetCount(nint array);
    [DllImport(Foundation)] static extern nint CFArrayGetValueAtIndex(nint array, nint index);
    [DllImport(Foundation)] static extern byte CFStringGetCString(nint text, byte* bytes, nint size, uint encoding);
    [DllImport(Foundation)] static extern void CFRelease(nint thing);
}

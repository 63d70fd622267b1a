using System.Runtime.InteropServices;

namespace Game;

/// The language in which the computer speaks to the family, like "de_DE.UTF-8" or "zh-Hans-CN".
static unsafe class ComputerLanguage
{
    const uint ByName = 8, Utf8 = 0x08000100;

    public static string Ask()
    {
        try
        {
            if (OperatingSystem.IsWindows()) return AskWindows();
            if (OperatingSystem.IsMacOS()) return AskMac();
        }
        catch (Exception fault) when (fault is DllNotFoundException or EntryPointNotFoundException) { Log.Warning($"The computer's language isn't known: {fault.Message}"); }
        return new[] { "LC_ALL", "LC_MESSAGES", "LANG" }.Select(Environment.GetEnvironmentVariable).FirstOrDefault(value => !string.IsNullOrEmpty(value)) ?? "";
    }

    /// Of its menus: the formats for dates and numbers may be another country's.
    static string AskWindows()
    {
        uint count, length = 512;
        var names = stackalloc char[(int)length];
        // The first of several; a zero stands behind each.
        return GetUserPreferredUILanguages(ByName, &count, names, &length) != 0 ? new string(names) : "";
    }

    static string AskMac()
    {
        var languages = CFLocaleCopyPreferredLanguages();
        if (languages == 0) return "";
        var name = stackalloc byte[64];
        var found = CFArrayGetCount(languages) > 0 && CFStringGetCString(CFArrayGetValueAtIndex(languages, 0), name, 64, Utf8) != 0;
        CFRelease(languages);
        return found ? Marshal.PtrToStringUTF8((nint)name)! : "";
    }

    const string Foundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";

    [DllImport("kernel32.dll")] static extern int GetUserPreferredUILanguages(uint flags, uint* count, char* names, uint* length);
    [DllImport(Foundation)] static extern nint CFLocaleCopyPreferredLanguages();
    [DllImport(Foundation)] static extern nint CFArrayGetCount(nint array);
    [DllImport(Foundation)] static extern nint CFArrayGetValueAtIndex(nint array, nint index);
    [DllImport(Foundation)] static extern byte CFStringGetCString(nint text, byte* bytes, nint size, uint encoding);
    [DllImport(Foundation)] static extern void CFRelease(nint thing);
}

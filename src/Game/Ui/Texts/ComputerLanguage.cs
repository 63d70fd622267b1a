using System.Runtime.InteropServices;

namespace Game;

/// <summary>What the computer says of the family: which languages they speak, and where they live.</summary>
static unsafe class ComputerLanguage
{
    const uint ByName = 8, Utf8 = 0x08000100;

    /// <summary>The languages that the family speaks, the preferred one first, like "de_DE.UTF-8" or "zh-Hans-CN".</summary>
    public static IReadOnlyList<string> GetCurrentLanguage() => Ask(AskWindows, AskMac) ?? Read(Environment.GetEnvironmentVariable);

    /// <summary>Where the family lives, as a language that is spoken there, like "uk_UA.UTF-8": the menus may speak that of another
    /// country.</summary>
    public static IReadOnlyList<string> GetHome() => Ask(AskWindowsForHome, AskMacForHome) ?? ReadHome(Environment.GetEnvironmentVariable);

    static IReadOnlyList<string>? Ask(Func<IReadOnlyList<string>> windows, Func<IReadOnlyList<string>> mac)
    {
        try
        {
            if (OperatingSystem.IsWindows()) return windows();
            if (OperatingSystem.IsMacOS()) return mac();
        }
        catch (Exception fault) when (fault is DllNotFoundException or EntryPointNotFoundException) { Log.Warning($"The computer doesn't tell its language or its home: {fault.Message}"); }
        return null;
    }

    /// <summary>Reads the family's languages from the environment, where the system has no list: LANGUAGE may hold several, the other variables one
    /// each.</summary>
    public static IReadOnlyList<string> Read(Func<string, string?> variable) =>
        [.. new[] { "LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG" }.SelectMany(name => (variable(name) ?? "").Split(':', StringSplitOptions.RemoveEmptyEntries))];

    /// <summary>Reads where the family lives: how addresses, money and dates are written tells it. LANG stands for those that aren't set.</summary>
    public static IReadOnlyList<string> ReadHome(Func<string, string?> variable) =>
        [.. new[] { "LC_ALL", "LC_ADDRESS", "LC_MONETARY", "LC_TIME", "LANG" }.Select(variable).OfType<string>()];

    /// <summary>The languages of its menus: the formats for dates and numbers may be another country's.</summary>
    static string[] AskWindows()
    {
        uint count, length = 512;
        var names = stackalloc char[(int)length];
        // A zero stands behind each.
        return GetUserPreferredUILanguages(ByName, &count, names, &length) != 0 ? new string(names, 0, (int)length).Split('\0', StringSplitOptions.RemoveEmptyEntries) : [];
    }

    /// <summary>Asks Windows for the country: two letters, or a number for a part of the world.</summary>
    static string[] AskWindowsForHome()
    {
        const int length = 16;
        var name = stackalloc char[length];
        return GetUserDefaultGeoName(name, length) > 0 ? ["und-" + new string(name)] : [];
    }

    /// <summary>What the parents have chosen for this game alone stands before all others.</summary>
    static List<string> AskMac()
    {
        var found = new List<string>();
        var languages = CFLocaleCopyPreferredLanguages();
        if (languages == 0) return found;
        for (nint i = 0; i < CFArrayGetCount(languages); i++) found.AddRange(Letters(CFArrayGetValueAtIndex(languages, i)));
        CFRelease(languages);
        return found;
    }

    static string[] AskMacForHome()
    {
        var locale = CFLocaleCopyCurrent();
        if (locale == 0) return [];
        var name = Letters(CFLocaleGetIdentifier(locale));
        CFRelease(locale);
        return name;
    }

    /// <summary>Reads a text of the Mac's. None if it is too long.</summary>
    static string[] Letters(nint text)
    {
        const int length = 256;
        var bytes = stackalloc byte[length];
        return text != 0 && CFStringGetCString(text, bytes, length, Utf8) != 0 ? [Marshal.PtrToStringUTF8((nint)bytes)!] : [];
    }

    const string Foundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";

    [DllImport("kernel32.dll")] static extern int GetUserPreferredUILanguages(uint flags, uint* count, char* names, uint* length);
    [DllImport("kernel32.dll")] static extern int GetUserDefaultGeoName(char* name, int length);
    [DllImport(Foundation)] static extern nint CFLocaleCopyPreferredLanguages();
    [DllImport(Foundation)] static extern nint CFLocaleCopyCurrent();
    [DllImport(Foundation)] static extern nint CFLocaleGetIdentifier(nint locale);
    [DllImport(Foundation)] static extern nint CFArrayGetCount(nint array);
    [DllImport(Foundation)] static extern nint CFArrayGetValueAtIndex(nint array, nint index);
    [DllImport(Foundation)] static extern byte CFStringGetCString(nint text, byte* bytes, nint size, uint encoding);
    [DllImport(Foundation)] static extern void CFRelease(nint thing);
}

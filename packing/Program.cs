/*
 * Runs the packing from the command line: it turns words into kinds of computers and has
 * Package.Make build each, or hands a finished Mac program to SealCheck. Nothing is packed until
 * all words are known. The exit code is 0 when all went well, 1 when packing or a check failed,
 * and 2 for an unknown word.
 */
namespace Packages;

/// <summary>A kind of computer: what ./package calls it, what .NET does, what a parent does, and where the game keeps what it remembers
/// there.</summary>
sealed record Kind(string Word, string Runtime, string Name, string Kept)
{
    public static readonly Kind[] All =
    [
        new("windows",   "win-x64",   "Windows",             @"%LOCALAPPDATA%\Starleap"),
        new("mac",       "osx-arm64", "Mac with Apple chip", "~/Library/Application Support/Starleap"),
        new("mac-intel", "osx-x64",   "Mac with Intel chip", "~/Library/Application Support/Starleap"),
        new("linux",     "linux-x64", "Linux",               "~/.local/share/Starleap"),
    ];

    public bool IsMac => Runtime.StartsWith("osx", StringComparison.Ordinal);
}

static class Program
{
    static int Main(string[] words)
    {
        // Only with exactly one path after it; otherwise "check" falls through and counts as an
        // unknown computer.
        if (words is ["check", var app]) return Check(app);
        var unknown = words.Where(word => !Array.Exists(Kind.All, kind => kind.Word == word)).ToList();
        if (unknown.Count > 0)
        {
            Console.Error.WriteLine($"There is no game for {string.Join(" or ", unknown)}. Say {string.Join(", ", Kind.All.Select(kind => kind.Word))}; 'check Starleap.app' looks at a finished one for the Mac.");
            return 2;
        }
        // Goes through All and not through the words, so a word said twice packs once, and no
        // words mean all kinds.
        foreach (var kind in Kind.All.Where(kind => words.Length == 0 || words.Contains(kind.Word)))
        {
            if (OperatingSystem.IsWindows() && kind.Word != "windows")
            {
                Console.Error.WriteLine($"The game for {kind.Name} can only be packed on Linux or a Mac: Windows can't note that a program may be started.");
                // Who asked for this kind gets a failure; who asked for none in particular gets
                // those that Windows can pack.
                if (words.Length > 0) return 1;
                continue;
            }
            Console.Error.WriteLine($"Packing for {kind.Name} ...");
            if (!Package.Make(kind)) return 1;
        }
        return 0;
    }

    static int Check(string app)
    {
        var faults = SealCheck.FindFaults(app);
        // Prints 20 at most, but the count below is of all.
        foreach (var fault in faults.Take(20)) Console.Error.WriteLine(fault);
        Console.WriteLine(faults.Count == 0 ? $"{app} is whole: every checksum is right." : $"{faults.Count} faults: a Mac would call it damaged.");
        return faults.Count == 0 ? 0 : 1;
    }
}

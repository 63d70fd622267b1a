using System.Diagnostics;

namespace Studio;

/// <summary>Programs that only some jobs work with. They are installed, or asked for, when the first job really needs them.</summary>
static class Needed
{
    static readonly HashSet<string> there = [];

    public static void For(string what)
    {
        // Several jobs run at once, but only one may install.
        lock (there)
        {
            if (there.Contains(what)) return;
            using var tools = Process.Start("bash", [Path.Combine(Output.Home, "tests", "tools"), what]);
            tools.WaitForExit();
            if (tools.ExitCode != 0) throw new InvalidOperationException($"The tools for {what} are missing.");
            there.Add(what);
        }
    }
}

using System.Text.RegularExpressions;

namespace Robot;

/// <summary>What the publisher would have heard in a story, each event once: its name and its parameters, between tabs.</summary>
sealed partial class News
{
    const string Mark = "Analytics: ";

    readonly SortedSet<string> told = new(StringComparer.Ordinal);

    public News() => Log.Written += (_, line) =>
    {
        if (!line.StartsWith(Mark, StringComparison.Ordinal)) return;
        var rest = line[Mark.Length..];
        // "event", "begins" or "ends" comes first.
        told.Add(Parameter().Replace(rest[(rest.IndexOf(' ') + 1)..], "\t$1="));
    };

    public void Print()
    {
        foreach (var line in told) Console.WriteLine($"told\t{line}");
    }

    [GeneratedRegex(@" (\w+)=")]
    private static partial Regex Parameter();
}

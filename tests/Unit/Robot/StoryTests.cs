using System.Diagnostics;
using System.Threading.Tasks;
using Robot;

namespace Tests.Robot;

/// <summary>The tests that count most: when these are green, the game can be played.</summary>
[Collection("Stories")]
public sealed class StoryTests
{
    static readonly string robot = Path.Combine(AppContext.BaseDirectory, "Robot.dll");

    /// <summary>Of this computer. Tests that run beside the stories let it travel for a while, and no game may begin on such a journey.</summary>
    static readonly string? timeZone = Environment.GetEnvironmentVariable("TZ");

    /// <summary>Each is a game of its own, so as many are played at the same time as the computer can bear.</summary>
    static readonly Lazy<Dictionary<string, Task<(int Code, string Text)>>> games = new(() => Names().ToDictionary(name => name, name => Crowd.Run(() => Run("robot", name, "--told", "--modest"))));

    static string[] Names() => Run("robot").Text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    public static TheoryData<string> Stories() => [.. Names()];

    /// <summary>And no picture on the way hurts a girl.</summary>
    [Theory]
    [MemberData(nameof(Stories))]
    public async Task The_robot_reaches_the_end_of(string story)
    {
        var (code, text) = await games.Value[story];
        Assert.True(code == 0, text);
    }

    /// <summary>All stories together send every event that the publisher knows, and no other.</summary>
    [Fact]
    public async Task The_publisher_hears_what_he_knows()
    {
        const string mark = "told\t";
        var texts = await Task.WhenAll(games.Value.Values);
        var wrong = Catalogue.Compare(texts.SelectMany(game => game.Text.Split('\n')).Where(line => line.StartsWith(mark, StringComparison.Ordinal)).Select(line => line[mark.Length..].TrimEnd('\r')));
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    [Fact]
    public void Nothing_is_missing_in_any_template_or_scene()
    {
        var (code, text) = Run("check");
        Assert.True(code == 0, text);
    }

    static (int Code, string Text) Run(params string[] words)
    {
        var start = new ProcessStartInfo("dotnet", [robot, .. words]) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["TZ"] = timeZone;
        using var process = Process.Start(start)!;
        var errors = process.StandardError.ReadToEndAsync();
        var text = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return (process.ExitCode, text + errors.Result);
    }
}

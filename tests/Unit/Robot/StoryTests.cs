using System.Diagnostics;

namespace Tests.Robot;

/// The tests that count most: when these are green, the game can be played.
public sealed class StoryTests
{
    static readonly string robot = Path.Combine(AppContext.BaseDirectory, "Robot.dll");

    public static TheoryData<string> Stories() => [.. Run("robot").Text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)];

    [Theory]
    [MemberData(nameof(Stories))]
    public void The_robot_reaches_the_end_of(string story)
    {
        var (code, text) = Run("robot", story);
        Assert.True(code == 0, text);
    }

    static (int Code, string Text) Run(params string[] words)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [robot, .. words]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        var errors = process.StandardError.ReadToEndAsync();
        var text = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return (process.ExitCode, text + errors.Result);
    }
}

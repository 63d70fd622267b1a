/*
 * Checks that only one process at a time holds the game's folder. Each rival is a real process
 * that prints whether it got the folder and then stays until its input is closed, so Begin waits
 * for that line and End closes the input.
 */
using System.Diagnostics;
using System.Threading.Tasks;

namespace Tests.Engine;

public sealed class OneGameTests : StageTest
{
    [Fact]
    public void Only_one_game_has_the_folder_and_a_killed_one_gives_it_back()
    {
        using var first = Begin(true);
        using (var second = Begin(false)) End(second);
        first.Kill();
        first.WaitForExit();
        using var third = Begin(true);
        End(third);
        using var fourth = Begin(true);
        End(fourth);
    }

    [Fact]
    public async Task Who_comes_while_the_other_is_leaving_gets_the_folder()
    {
        using var first = Begin(true);
        Assert.False(OneGame.Begin());
        // Runs beside the test, because the call has to be under way while the first game leaves.
        var answer = Task.Run(OneGame.CallOther);
        End(first);
        Assert.True(await answer && OneGame.IsOurs);
        OneGame.End();
    }

    Process Begin(bool alone)
    {
        var game = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Robot.dll"), "alone", Files.Data]) { RedirectStandardOutput = true, RedirectStandardInput = true })!;
        Assert.Equal(alone.ToString(), game.StandardOutput.ReadLine());
        return game;
    }

    static void End(Process game)
    {
        game.StandardInput.Close();
        game.WaitForExit();
    }
}

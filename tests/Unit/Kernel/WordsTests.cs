/*
 * Runs the game's entry point with the word macOS may add and an unknown one, and expects the
 * complaint to name the latter.
 */
using Tests.Engine;

namespace Tests.Kernel;

/// <summary>What may stand behind the program's name.</summary>
public sealed class WordsTests : StageTest
{
    [Fact]
    public void The_word_that_a_Mac_adds_is_overlooked()
    {
        var before = Console.Error;
        using var said = new StringWriter();
        Console.SetError(said);
        try { Assert.Equal(2, Game.Program.Main(["-psn_0_12345", "--nonsense"])); }
        finally { Console.SetError(before); }
        Assert.StartsWith("Unknown word \"--nonsense\"", said.ToString());
    }
}

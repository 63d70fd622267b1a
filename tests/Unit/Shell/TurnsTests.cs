/*
 * Draws from Turns.Next under a key and checks that a round is finished before anything in it
 * comes again.
 */
using Game;
using Tests.Ui;

namespace Tests.Shell;

public sealed class TurnsTests : GameTest
{
    [Fact]
    public void Nothing_comes_again_before_all_has_come_also_when_a_new_version_has_fewer()
    {
        string Next(params string[] all) => Turns.Next("Lines", all);
        Assert.Equal(["a", "b", "c", "a", "b"], Enumerable.Range(0, 5).Select(_ => Next("a", "b", "c")));
        // Another key in between must not move the turn of "Lines".
        Assert.Equal("x", Turns.Next("Others", "x", "y"));
        // The draws before ended on a, b with c still to come. Without c that round is complete,
        // so a comes first again.
        Assert.Equal(["a", "b", "a"], Enumerable.Range(0, 3).Select(_ => Next("a", "b")));
    }
}

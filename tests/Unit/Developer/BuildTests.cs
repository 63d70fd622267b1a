/*
 * Taps the same three corners and the middle twice in a running game, and looks after each round
 * whether an active BuildSign is among the scene roots.
 */
using Tests.Ui;

namespace Tests.Developer;

public sealed class BuildTests : GameTest
{
    /// <summary>On a player's computer, in any scene.</summary>
    [Fact]
    public void Four_taps_show_which_build_it_is_and_four_hide_it()
    {
        foreach (var shown in (bool[])[true, false])
        {
            foreach (var place in (Vector2[])[new(0.95f, 0.95f), new(0.05f, 0.05f), new(0.05f, 0.95f), new(0.5f, 0.5f)])
            {
                // Steps follow both press and release, so each tap is over before the next.
                Input.Press(place * Window.Size);
                Steps(2);
                Input.Release();
                Steps(2);
            }
            Assert.Equal(shown, Scenes.AllRoots().Any(root => root.Name == "BuildSign" && root.Active));
        }
    }
}

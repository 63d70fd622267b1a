using Game;
using Tests.Ui;

namespace Tests.Developer;

public sealed class DebugPanelTests : GameTest
{
    /// <summary>The second one would take the place of the tester's own game, which the first has put aside.</summary>
    [Fact]
    public void Switch_begins_one_new_game()
    {
        var panel = DebugPanel.Build();
        Ui.Add(panel);
        Steps(2);
        var player = panel.GetBelow<InputField>()!;
        Tap(player.Object);
        player.Value = "0";
        NotesLog = true;
        Tap(Scenes.Find("Switch")!);
        Assert.Single(Notes, line => line.Contains("SwitchUser"));
    }
}

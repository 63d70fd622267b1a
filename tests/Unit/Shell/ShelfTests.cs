/*
 * Builds small shelves and checks where a waiting tool hangs and which thing the hand points at
 * next. Opened is set before ShowFirst, because that callback fills the tab when it opens.
 */
using Game;
using Tests.Ui;

namespace Tests.Shell;

/// <summary>Things and tabs that a finger finds on a shelf.</summary>
public sealed class ShelfTests : GameTest
{
    /// <summary>In a narrow window its tabs stand where a tool would wait: who taps the tool must not open one.</summary>
    [Theory]
    [InlineData(-100)]
    [InlineData(-300)]
    public void A_waiting_tool_lies_over_nothing_else(float work)
    {
        var place = Window.Size / 2 + new Vector2(work, -60) * Canvas.PixelsPerUnit;
        Shelf.Build(Hue.Pink, [("a", "UI/star", "UI/star"), ("b", "UI/star", "UI/star")]).At(200, 0).Enter(Ui);
        var shelf = Ui.Find("Shelf")!.Get<Shelf>()!;
        // Stays keeps the tool out after the tap, and Wanted tells it the place on the screen
        // where it is needed.
        shelf.Opened = _ => shelf.Lay(Kit.Item<HandTool>("UI/coin", more: tool => (tool.Stays, tool.Wanted) = (true, _ => place)));
        shelf.ShowFirst();
        Seconds(1);
        Input.Tap(HitTest.PlaceOf(Ui.Find("coin")!)!.Value);
        Seconds(0.9f);
        var tool = HandTool.AtWork!;
        Assert.True(tool.Hangs);
        // Nothing that takes a touch may lie under the tool's middle. Its point still hangs close
        // to its work, 160 to 190 units away once pixels are divided by PixelsPerUnit.
        Assert.Null(HitTest.At(tool.MiddleOnScreen));
        Assert.InRange(Vector2.Distance(tool.PointOnScreen, place) / Canvas.PixelsPerUnit, 160, 190);
    }

    [Fact]
    public void After_each_show_a_hand_points_at_another_thing_unless_one_is_new()
    {
        Shelf.Build(Hue.Pink, [("a", "UI/star", "UI/star")]).Enter(Ui);
        var shelf = Ui.Find("Shelf")!.Get<Shelf>()!;
        shelf.Opened = _ =>
        {
            for (var i = 0; i < 3; i++) shelf.Put(ShelfThing.Build($"{i}", Resources.Load<Sprite>("UI/star"), i, _ => { }));
        };
        shelf.ShowFirst();
        Seconds(1);
        // The number of completed shows picks the thing in turn: with three things, show 3 is back
        // at "0". The new thing "1" takes precedence over that.
        string Next(int shows)
        {
            Get<GameRecordStateModel>().ShowCompleteTimes = shows;
            return shelf.Next!.Name;
        }
        Assert.Equal(["0", "1", "2", "0"], [Next(0), Next(1), Next(2), Next(3)]);
        shelf.Things.ElementAt(1).IsNew = true;
        Assert.Equal("1", Next(3));
    }
}

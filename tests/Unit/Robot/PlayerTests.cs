/*
 * Fills a list with twelve items, lying or standing, and checks that the place returned by
 * Player.Reach really hits the item that was asked for.
 */
using Game;
using Robot;
using Tests.Ui;

namespace Tests.Robot;

/// <summary>The robot player can only play what it reaches.</summary>
public sealed class PlayerTests : GameTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_scrolls_to_what_a_list_hides_and_back(bool horizontal)
    {
        var list = horizontal ? Kit.ItemList(350, 130, horizontal: true) : Kit.ItemList(130, 350);
        foreach (var letter in "abcdefghijkl")
        {
            var item = Kit.Item("UI/star", horizontal);
            item.Name = letter.ToString();
            list.Holding(item);
        }
        list.Enter(Ui);
        var player = new Player();
        // The last item, then the first, then one from the middle: each search starts where the
        // one before left the list, so it has to scroll both ways.
        foreach (var name in (string[])["l", "a", "g"])
        {
            var place = player.Reach(name, within: 10);
            Assert.Equal(name, HitTest.At(place)!.Object.Name);
        }
    }
}

/*
 * Checks the random helpers by rules that hold for any draw: ids come in full rounds without a
 * repeat, weights of zero are passed over, and one seed brings the same numbers back.
 */
using Game;
using Tests.Engine;

namespace Tests.Toolkit;

public sealed class ChanceTests : StageTest
{
    [Fact]
    public void Random_ids_leave_nobody_out_and_never_repeat()
    {
        var ids = new VimoRandomIdGenerator(5);
        int[] drawn = [.. Enumerable.Range(0, 9).Select(_ => ids.RandomId)];
        Assert.Equal([0, 1, 2, 3, 4], drawn[..5].Order());
        // Except also removes duplicates, so a count of 4 means four different ids, none of them
        // the last one of the round before.
        Assert.Equal(4, drawn[5..].Except([drawn[4]]).Count());
        // With nothing to draw from the id is -1, and drawing doesn't lower Count.
        Assert.Equal((-1, 0, 0), (new VimoRandomIdGenerator(0).RandomId, new VimoRandomIdGenerator(1).RandomId, ids.Count - 5));
        var two = new VimoRandomIdGenerator(2);
        int[] turns = [.. Enumerable.Range(0, 6).Select(_ => two.RandomId)];
        Assert.All(turns.Zip(turns.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void Weights_decide_how_often()
    {
        for (var i = 0; i < 50; i++) Assert.Equal(1, VXRandom.RandomByWeight([0, 5, 0]));
        Assert.Equal((0, 0), (VXRandom.RandomByWeight([]), VXRandom.RandomByWeight([0, 0])));
    }

    [Fact]
    public void A_game_that_was_asked_for_can_be_played_again()
    {
        int[] Draw()
        {
            Chance.Seed(5);
            // One seed has to govern both classes, for whole numbers and fractions.
            return [VXRandom.Range(0, 1 << 20), Chance.Index(1 << 20), (int)VXRandom.Range(0, 1e6f)];
        }
        Assert.Equal(Draw(), Draw());
    }
}

using Game;
using Tests.Ui;

namespace Tests.Shell;

/// What special weeks and daily gifts leave in her record.
public sealed class LiveRecordTests : GameTest
{
    static GameXKRStateModel Live => Get<GameXKRStateModel>();

    [Fact]
    public void Prizes_are_hidden_then_new_then_hers()
    {
        Assert.Equal(8, BeachPrizes.All.Length);
        Assert.All(BeachPrizes.All, prize => Assert.False(Live.CanShowItem(prize.Item)));
        Live.OwnPrize("skirts_011_001");
        Live.OwnGift(VimoSceneID.Dressup, "dress_001_001");
        Restart();
        Assert.True(Live.CanShowItem("skirts_011_001") && Live.CanShowItem("dress_001_001") && Live.IsItemNewOwned(VimoSceneID.Dressup, "skirts_011_001"));
        Assert.Equal((true, false), (Live.IsItemNewOwned(VimoSceneID.Dressup, "dress_001_001"), Live.IsItemNewOwned(VimoSceneID.Makeup, "dress_001_001")));
        Live.MarkItemUsed(VimoSceneID.Dressup, "skirts_011_001");
        Live.MarkItemUsed(VimoSceneID.Dressup, "dress_001_001");
        // Won once more, it doesn't become new again.
        Live.OwnPrize("skirts_011_001");
        Restart();
        Assert.Equal((true, false, false), (Live.CanShowItem("skirts_011_001"), Live.IsItemNewOwned(VimoSceneID.Dressup, "skirts_011_001"), Live.IsItemNewOwned(VimoSceneID.Dressup, "dress_001_001")));
        Assert.True(Live.IsGift(VimoSceneID.Dressup, "dress_001_001"));
    }

    [Fact]
    public void The_first_run_is_told_from_later_ones_and_a_pause_has_its_time()
    {
        Assert.Equal((true, DateTime.MinValue), (Live.IsNewInstalled, Live.LastActiveTime));
        var before = DateTime.Now;
        Stage.TellPause(true);
        Stage.TellPause(false);
        Restart();
        Assert.False(Live.IsNewInstalled);
        Assert.InRange(Live.LastActiveTime, before.AddSeconds(-1), DateTime.Now);
    }
}

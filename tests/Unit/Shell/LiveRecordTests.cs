/*
 * Checks what the live record keeps of prizes, gifts, pauses, beach days and timers, mostly by
 * changing it, calling Restart and reading it again. Live asks for the model at each use, so it is
 * never held across a Restart. The last test needs no record and only checks how remaining time is
 * written.
 */
using Game;
using Tests.Ui;

namespace Tests.Shell;

/// <summary>What special weeks and daily gifts leave in her record.</summary>
public sealed class LiveRecordTests : GameTest
{
    static GameXKRStateModel Live => Get<GameXKRStateModel>();

    [Fact]
    public void Prizes_are_hidden_then_new_then_hers()
    {
        var prizes = XKRSummerBeachConfigData.Shipped.SummerBeachBoune.FindAll(day => day.Bounes.IsItem).ConvertAll(day => day.Bounes.BouneName);
        Assert.Equal(8, prizes.Count);
        Assert.All(prizes, prize => Assert.False(Live.CanShowItem(prize)));
        // The gift unit takes the id with its scene in front, OwnPrize the bare one. Live is asked
        // with the bare id for both, and with the scene apart where newness is concerned.
        Get<GameXKRControl>().DailyGiftUnit.MarkItemAsOwned("Dressup_dress_001_001", owned: true);
        Live.OwnPrize("skirts_011_001");
        Restart();
        Assert.True(Live.CanShowItem("skirts_011_001") && Live.CanShowItem("dress_001_001") && Live.IsItemNewOwned(VimoSceneID.Dressup, "skirts_011_001"));
        // The same id is new in Dressup but not in Makeup, so a gift's newness belongs to its
        // scene as well as its id.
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
        // Going into the pause and coming back is what leaves a time in the record. Until then
        // LastActiveTime is DateTime.MinValue.
        Stage.TellPause(true);
        Stage.TellPause(false);
        Restart();
        Assert.False(Live.IsNewInstalled);
        // The second of slack lets the stored time be a little coarser than the clock.
        Assert.InRange(Live.LastActiveTime, before.AddSeconds(-1), DateTime.Now);
    }

    [Fact]
    public void A_beach_with_fewer_days_than_none_begins_with_the_first()
    {
        // A negative count is put straight into the saved record, as no reward would leave it. The
        // popup must still build and run its first steps without an error.
        Live.SummerBeachRecordData.RewardPassedDays = -1;
        Live.SaveState();
        Restart();
        Ui.Add(GameSummerBeachRewardPopup.Build());
        Ui.GetBelow<GameSummerBeachRewardPopup>(inactive: true)!.Init(showReward: false);
        Steps(2);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_timer_tells_once_for_every_start_that_it_has_run_out()
    {
        const GameXKRTimerID vault = GameXKRTimerID.ContestValut;
        var (timers, told) = (Get<GameXKRControl>().TimerUnit, new List<GameXKRTimerID>());
        Get<GameXKRTimerTargetReachedSignal>().AddListener(told.Add);
        // This timer was never started: finishing it marks the target as reached, but neither
        // raises the count nor sends the signal.
        timers.FinishTimer(vault, save: true);
        timers.TimerTick();
        Assert.Equal((true, 0, null), (timers.GetTimerData(vault)!.IsTargetReached, timers.GetTimerFinishCount(vault), timers.GetTimerData(GameXKRTimerID.None)));
        Assert.Empty(told);

        for (var start = 1; start <= 2; start++)
        {
            timers.StartTimer(vault, save: true);
            timers.TimerTick();
            Assert.Equal(start - 1, told.Count);
            // Moves the target half an hour into the past, so the next tick finds it reached
            // without any waiting. The second tick must stay silent, so told grows by one for each
            // start.
            timers.GetTimerDataEntity(vault)!.ChangeTarget(TimeSpan.FromMinutes(-30));
            timers.TimerTick();
            timers.TimerTick();
            Assert.Equal(start, told.Count);
        }
        timers.FinishTimer(vault, save: true);
        Restart();
        // The count was 0 after the finish without a start. After a finish that followed a start
        // it is 1, and it outlives the restart.
        Assert.Equal(1, Get<GameXKRControl>().TimerUnit.GetTimerFinishCount(vault));
    }

    /// <summary>
    /// With an hour or more left the seconds are dropped, otherwise minutes and seconds are shown.
    /// The smaller part has two digits: 1:05:30 gives "1h 05min".
    /// </summary>
    [Theory]
    [InlineData(0, 4, 7, "4m 07sec")]
    [InlineData(1, 5, 30, "1h 05min")]
    [InlineData(0, 59, 59, "59m 59sec")]
    public void What_is_left_is_told_in_two_steps(int hours, int minutes, int seconds, string text) =>
        Assert.Equal(text, ContestXKRTimerView.Left(new(hours, minutes, seconds)));
}

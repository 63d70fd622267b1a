/*
 * Plays the daily gift and the summer beach through many days by moving LiveCalendar.DaysAhead,
 * and calls Restart to see what the saved records keep. A day runs in a fixed order: check that a
 * reward is due, take it, check that nothing more is due, then move the calendar. DaysAhead is
 * static, so both the constructor and Dispose set it to zero. Beach and Gifts ask for their unit
 * at each use, so no test carries one across a Restart. The remaining tests cover the stored
 * date's time zone and the beach popup's layout.
 */
using Game;
using Tests.Ui;

namespace Tests.Shell;

/// <summary>The gift of the day and the summer on the beach, day after day, by a calendar whose pages the test turns.</summary>
public sealed class LiveDaysTests : GameTest
{
    static GameXKRSummerBeachUnit Beach => Get<GameXKRControl>().SummerBeachUnit;
    static GameXKRDailyGiftUnit Gifts => Get<GameXKRControl>().DailyGiftUnit;

    public LiveDaysTests() => LiveCalendar.DaysAhead = 0;

    public override void Dispose()
    {
        LiveCalendar.DaysAhead = 0;
        base.Dispose();
    }

    [Fact]
    public void Eight_weeks_on_the_beach_bring_something_every_day_and_the_best_at_the_end_of_each()
    {
        var (fans, prizes) = (0, new List<string>());
        for (var day = 0; day < 56; day++)
        {
            Assert.Equal((true, true, false), (Beach.ShouldReward, Beach.ShouldSummerBeachEventPopup, Beach.SummerBeachFinished));
            // Day 30, for example, is week 4, weekday 2, with contest type 4 % 4 = 0: four types
            // come round twice in the eight weeks.
            Assert.Equal((day / 7, day % 7, (ContestType)(day / 7 % 4)), (Beach.CurWeek, Beach.CurWeekDay, Beach.CurSummerBeach));
            // False before the reward and true after it, further down: it tells whether this
            // weekday's reward has been taken, not whether the day has one.
            Assert.False(Beach.IsRewardWeekDay(day % 7));
            Beach.ChangeStatusSummerBeachEventShowed();
            var today = Beach.GetCurWeekItemData(day % 7)!;
            if (today.IsItem)
            {
                // A thing comes only on the seventh day of a week, and it must stay hidden until
                // AfterRewardPassedDay has been called with its name.
                Assert.Equal((6, false), (day % 7, Beach.CanShowItem(today.BouneName)));
                Assert.True(Resources.Exists<Sprite>(today.IconPath), today.BouneName);
                prizes.Add(today.BouneName);
            }
            else fans += today.Count;
            Beach.AfterRewardPassedDay(today.IsItem ? today.BouneName : "");
            // Searches all 56 entries, so a reward that also marked another day as won today would
            // fail here.
            Assert.Equal([today], Enumerable.Range(0, 56).Select(Beach.GetItemData).Where(reward => Beach.HasWonToday(reward!)));

            // A second contest on the same day brings nothing, and she is still in the same week.
            if (day % 10 == 0) Restart();
            // On days 0, 10, 20 and so on this reads the state after a restart, on the others the
            // state in memory. Both must give the same answer, and the week and weekday must not
            // move on before the calendar does.
            Assert.Equal((false, false, day / 7, day % 7, true), (Beach.ShouldReward, Beach.ShouldSummerBeachEventPopup, Beach.CurWeek, Beach.CurWeekDay, Beach.IsRewardWeekDay(day % 7)));
            // Who stays away for some days misses nothing.
            LiveCalendar.DaysAhead += day % 5 == 0 ? 3 : 1;
        }
        // Eight of the 56 days bring a thing. The other 48 bring the fans, 450 a day on average.
        Assert.Equal((21600, 8), (fans, prizes.Distinct().Count()));
        Assert.Equal((false, false, true), (Beach.ShouldReward, Beach.ShouldSummerBeachEventPopup, Beach.SummerBeachFinished));
        Assert.All(prizes, prize => Assert.Equal((true, true), (Beach.CanShowItem(prize), Beach.IsItemNewOwned(prize))));
        Beach.MarkItemUsed(prizes[0]);
        // Winning a used prize a second time must leave it owned without making it new again.
        Beach.AfterRewardPassedDay(prizes[0]);
        Assert.Equal((true, false), (Beach.CanShowItem(prizes[0]), Beach.IsItemNewOwned(prizes[0])));

        // SaveDay counts from one: day 8 has index 7, which is week 1, weekday 0. It also opens
        // the reward and the popup again, although the calendar hasn't moved.
        Beach.SaveDay(8);
        Assert.Equal((true, true, 1, 0), (Beach.ShouldReward, Beach.ShouldSummerBeachEventPopup, Beach.CurWeek, Beach.CurWeekDay));
    }

    /// <summary>The game ended between her show and the calendar.</summary>
    [Fact]
    public void What_she_has_danced_for_is_hers_once_and_its_day_alone_is_over()
    {
        Beach.Owe();
        Restart();
        LiveCalendar.DaysAhead++;
        // The first visit finds the reward still owed and keeps it, which moves the beach from day
        // 0 to day 1. The second must find nothing owed and the same day 1, or one show would have
        // paid twice.
        for (var visit = 0; visit < 2; visit++)
        {
            Assert.Equal((visit, visit == 0), (Beach.GetCurDay, Beach.IsOwed));
            if (Beach.IsOwed) GameSummerBeachRewardPopup.Keep();
            Restart();
        }
        // Keep was called on this very calendar day, yet today's own reward is still open: the
        // owed one must not use it up.
        Assert.Equal((1, true), (Beach.GetCurDay, Beach.ShouldReward));
    }

    [Fact]
    public void Every_gift_is_a_thing_that_was_locked_and_comes_on_a_day_of_its_own()
    {
        Assert.False(Gifts.ShouldReward);
        // The first one doesn't wait for the next day, only for the next visit.
        Restart();
        var given = new HashSet<string>();
        // The ids every main girl starts with, gathered in one set. A gift found among them would
        // be nothing new to her.
        var born = GameGlobalData.MainRoleNames.SelectMany(girl => Get<VimoAssetControl>().ConfigHolder!.GetRoleHolder(girl.ToString())!.basicItemIds).ToHashSet();
        // Gift days count from one, and GetItemData ends the loop by returning null after the last
        // one.
        for (var day = 1; Gifts.GetItemData(day) is { } gift; day++)
        {
            Assert.True(Gifts.ShouldReward, $"day {day}");
            var id = GameXKRDailyGiftUnit.GetItemId(gift);
            // Add returns false for an id that is already in the set, so a gift given twice fails
            // here.
            Assert.True(given.Add(id) && id != "", gift.ToString());
            Assert.True(IsLockedByItsPlace(gift), $"{gift} is free anyway.");
            // The starting ids carry no scene name, so it is cut off up to the first underscore:
            // "Dressup_dress_001_001" becomes "dress_001_001". A hair cut is looked up by its
            // number instead, moved on by FirstCut because the gift's index starts at zero.
            var worn = gift.Category == nameof(HairsalonCategory.HairDress) ? HairSalonData.CutId(gift.Index + HairSalonData.FirstCut) : id[(id.IndexOf('_') + 1)..];
            Assert.False(born.Contains(worn), $"A girl was born with {worn}.");
            var pictures = new[] { Kit.Icon("UI/star", 100), Kit.Icon("UI/star", 100), Kit.Icon("UI/star", 100) };
            Gifts.FillItemIcon(gift, [.. pictures.Select(picture => picture.Get<Image>()!)]);
            // All three pictures begin as a star. The first must have got another sprite and the
            // third must have been switched off, so a gift that FillItemIcon leaves untouched
            // fails.
            Assert.True(pictures[0].Get<Image>()!.Sprite is { Name: not "star" } && !pictures[2].Active, gift.ToString());
            Assert.False(Gifts.IsItemOwned(id));
            Gifts.MarkItemAsRewarded(gift);
            // Taking the gift closes the day at once. ShouldReward turns true again only when the
            // calendar moves on, as the next round checks.
            Assert.Equal((true, true, false), (Gifts.IsItemOwned(id), Gifts.IsItemNewOwned(id), Gifts.ShouldReward));
            LiveCalendar.DaysAhead++;
        }
        Assert.Equal((28, false), (given.Count, Gifts.ShouldReward));
        // She comes home on a day after the last one.
        Gifts.UpdateRewardPassedDate();
        // The 28th gift was taken the day before. Renewing the date without a new gift must not
        // make it look like today's.
        Assert.False(Gifts.HasGotToday(Gifts.GetItemData(28)!));
        Gifts.MarkItemUsed(given.First());
        Restart();
        Assert.Equal((true, false), (Gifts.IsItemOwned(given.First()), Gifts.IsItemNewOwned(given.First())));
        Gifts.UpdateRewardPassedDays(-5);
        // The count is held between 0 and 28, and ownership follows from it: -5 becomes 0 and
        // takes every gift back, while 31 becomes 28 and gives them all.
        Assert.Equal((0, 0), (Gifts.RewardPassedDays, given.Count(Gifts.IsItemOwned)));
        Gifts.UpdateRewardPassedDays(31);
        Assert.Equal((28, 28), (Gifts.RewardPassedDays, given.Count(Gifts.IsItemOwned)));
    }

    /// <summary>Some switch the computer off in the middle of their joy.</summary>
    [Fact]
    public void A_gift_is_hers_at_once()
    {
        var gift = Gifts.GetItemData(1);
        Gifts.MarkItemAsRewarded(gift);
        // Nothing is saved by hand between taking the gift and the restart, so MarkItemAsRewarded
        // has to store it itself.
        Restart();
        Assert.True(Gifts.IsItemOwned(GameXKRDailyGiftUnit.GetItemId(gift)), "Today's gift is gone after a restart.");
    }

    /// <summary>In a tab that is open to everybody.</summary>
    static bool IsLockedByItsPlace(XKRDailyGiftItemData gift)
    {
        // Both numbers are positions: the first picks the category within the gift's scene, the
        // second the thing within that category. What they index depends on the scene, so each
        // case looks them up in its own list.
        var (id, place) = (gift.InCategoryData!.Id, gift.Index);
        switch (gift.InStyleData!.Id)
        {
            case VimoSceneID.Dressup:
                // The lock alone isn't enough here: the tab must also not be wrapped, or she
                // couldn't reach the thing at all.
                return !VimoDressupData.Tabs.First(tab => tab.CategoryID == VimoDressupUIControl.GetCategoryList()[id]).IsWrapped && VimoDressupData.CorrectItemLockType("", place, false, GameRoleID.Ava) == VimoLockType.RV;
            case VimoSceneID.Makeup:
                return MakeupData.LockOf(Get<IVimoMakeupData>().GetCategoryList()[id].Category, place, given: false) == VimoLockType.RV;
            case VimoSceneID.Hairsalon:
                // Colours are counted from 1 and cuts from FirstCut, while the gift's place starts
                // at 0, so each needs its own shift.
                return (id == (int)HairsalonCategory.HairColor ? HairSalonData.LockOfColor(place + 1) : HairSalonData.LockOfCut(place + HairSalonData.FirstCut)) == VimoLockType.RV;
            default:
                var tab = NailCategoryExtensions.GetCategoryList()[id];
                return new NailItemData(tab, tab.GetNumbers()[place], place + 1).LockType == VimoLockType.RV;
        }
    }

    /// <summary>Whoever flies to the other side of the world has had her gift all the same.</summary>
    [Theory]
    [InlineData("Asia/Tokyo", "America/Los_Angeles")]
    [InlineData("America/Los_Angeles", "Asia/Tokyo")]
    public void A_day_is_the_same_day_everywhere(string from, string to)
    {
        string kept;
        var day = new DateTime(2026, 12, 24);
        // Midnight in Tokyo is seven in the morning of the day before in Los Angeles. Were the
        // date stored as a moment, reading it there would give the 23rd, so the day itself has to
        // be kept.
        using (LivingIn(from)) kept = Quorvel.RecordJson.To(new XKRDailyGiftRecordData { RewardPassedDate = DateTime.SpecifyKind(day, DateTimeKind.Local) });
        using (LivingIn(to)) Assert.Equal(day, Quorvel.RecordJson.From<XKRDailyGiftRecordData>(kept).RewardPassedDate);
        // A record of an earlier version holds a moment.
        using (LivingIn(from)) Assert.Equal(day, Quorvel.RecordJson.From<XKRDailyGiftRecordData>(
            $$"""{"RewardPassedDate":"{{DateTime.SpecifyKind(day, DateTimeKind.Local).ToUniversalTime():O}}"}""").RewardPassedDate);
    }

    /// <summary>A window that fills half of the screen is higher than wide.</summary>
    [Fact]
    public void On_the_beach_she_is_seen_at_once_whatever_the_windows_shape()
    {
        var usual = Window.Size;
        try
        {
            Window.Size = new(960, 1080);
            Steps(1);
            Ui.Add(GameSummerBeachRewardPopup.Build());
            Ui.GetBelow<GameSummerBeachRewardPopup>(inactive: true)!.Init(showReward: false);
            // The second height changes the window while the popup is open, so the strip has to be
            // fitted again and not only when it is built.
            foreach (var height in (int[])[1080, 1500])
            {
                Window.Size = new(960, height);
                Steps(2);
                var walk = Ui.GetBelow<BeachWalk>()!;
                var strip = walk.Get<ScrollView>()!.Content;
                var half = Ui.Rectangle!.Width / 2;
                // Half the width to each side of the middle is what can be seen. The girl and the
                // item of day 0 must both be inside without any scrolling.
                Assert.InRange(Ui.ToLocal(walk.Girl.Object.Position).X, -half, half);
                Assert.InRange(Ui.ToLocal(walk.Items.First(item => item.Day == 0).Object.Position).X, -half, half);
                Assert.Equal(Ui.Rectangle.Height, strip.Rectangle!.Height * strip.LocalScale.Y, 1f);
            }
        }
        finally { Window.Size = usual; }
    }

    /// <summary>Whoever looks into the future and comes back waits a day, not until the future is here.</summary>
    [Fact]
    public void After_the_clock_was_set_back_she_waits_a_day_at_most()
    {
        // Everything is taken 40 days ahead, so the stored dates lie in the future once the
        // calendar is back at 0.
        LiveCalendar.DaysAhead = 40;
        Gifts.MarkItemAsRewarded(Gifts.GetItemData(1));
        Beach.AfterRewardPassedDay("");
        Beach.ChangeStatusSummerBeachEventShowed();
        LiveCalendar.DaysAhead = 0;
        Restart();
        Assert.Equal((false, false, false), (Gifts.ShouldReward, Beach.ShouldReward, Beach.ShouldSummerBeachEventPopup));
        LiveCalendar.DaysAhead = 1;
        // One day on, all three are open again. Waiting until the stored date had passed would
        // have kept them shut for some 40 days.
        Assert.Equal((true, true, true), (Gifts.ShouldReward, Beach.ShouldReward, Beach.ShouldSummerBeachEventPopup));
    }
}

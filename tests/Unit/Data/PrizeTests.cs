/*
 * Checks when a prize may be taken, which one comes next and what it pays. The configuration
 * handed to EconomyTest holds four sets of prizes built alike by Round, one weighted draw and two
 * boxes, and the tests refer to them by id. Prizes are taken through RewardService or, for boxes,
 * by dispatching signals. The outcome is read from the answer, from SoftHeld or from the state
 * that a new start loads.
 */
namespace Tests.Data;

public sealed class PrizeTests() : EconomyTest(
[
    .. Round("calendar", RewardType.Advent, DelayType.Days, 1),
    .. Round("streak", RewardType.Consecutive, DelayType.Days, 1),
    .. Round("round", RewardType.NonConsecutive, DelayType.Hours, 20),
    .. Round("box", RewardType.MysteryBox, DelayType.None, 0),
    new RewardItemConfigData { id = "worn out", rewardConfigId = "luck", weight = 0, rewards = [Soft(1)] },
    new RewardItemConfigData { id = "shiny", rewardConfigId = "luck", weight = 1, index = 1, rewards = [Soft(5)], allowRVFactor = true, allowSocialFactor = true },
    new RewardConfigData { id = "luck", rewardType = RewardType.Random, delayType = DelayType.None, rvFactor = 1.5f, socialFactor = 10 },
    new RewardConfigData { id = "never", rewardType = RewardType.Random },
    new ItemConfigData { id = "present", itemType = ItemType.Reward, itemTypeKey = "box" },
    new ItemConfigData { id = "empty present", itemType = ItemType.Reward, itemTypeKey = "never" },
])
{
    /// <summary>Three prizes of 1, 2 and 3.</summary>
    static IEnumerable<IConfigData> Round(string id, RewardType type, DelayType unit, int delay) =>
    [
        new RewardConfigData { id = id, rewardType = type, delayType = unit, delays = [delay] },
        .. Enumerable.Range(1, 3).Select(i => new RewardItemConfigData { id = $"{id} {i}", rewardConfigId = id, index = i, weight = 1, rewards = [Soft(i)] }),
    ];

    RewardService Prizes => Context.Get<RewardService>();

    // Days go by the local calendar: the streak gives its second prize at 16:30 although the first
    // was taken at 17:00 the day before. Hours go by the time really passed: from 10:00 to 6:30
    // over the night in March is 19 and a half hours, from 10:00 to 5:00 over the one in October
    // already 20. A missed day begins the streak again, which its last entry shows, where a 2
    // would have followed otherwise.
    [Theory]
    // A dash where it isn't time yet.
    [InlineData("round",    "01-05 10:00, 01-06 05:59, 01-06 06:00, 01-07 02:00, 01-07 22:00",              "1 - 2 3 1")]
    [InlineData("streak",   "01-05 17:00, 01-05 23:59, 01-06 16:30, 01-07 00:01, 01-09 00:01, 01-11 08:00", "1 - 2 3 1 1")]
    [InlineData("calendar", "01-05 10:00, 01-06 10:00, 01-09 09:00, 01-10 10:00",                           "1 2 1 2")]
    // The night of the 29th of March has no hour from two to three, that of the 25th of October has it twice.
    [InlineData("streak",   "03-28 10:00, 03-29 10:00, 03-30 10:00",                                        "1 2 3")]
    [InlineData("streak",   "10-24 10:00, 10-25 10:00, 10-26 10:00",                                        "1 2 3")]
    [InlineData("round",    "03-28 10:00, 03-29 06:30, 03-29 07:00",                                        "1 - 2")]
    [InlineData("round",    "10-24 10:00, 10-25 05:00",                                                     "1 2")]
    // Somebody sets the clock back: she waits once more, and then it goes on.
    [InlineData("streak",   "12-24 10:00, 01-05 10:00, 01-05 23:00, 01-06 09:00",                           "1 - - 2")]
    public void Prizes_come_when_it_is_time(string prizes, string times, string expected)
    {
        using var home = LivingIn("Europe/Berlin");
        foreach (var time in times.Split(", "))
        {
            It_is($"2026-{time}:00");
            // The pattern matches a list of exactly one prize; null, an empty list or two prizes
            // would be noted as a dash.
            Notes.Add(Prizes.CollectReward(prizes) is [var prize] ? $"{prize.value}" : "-");
        }
        Assert.Equal(expected, Heard());
    }

    [Fact]
    public void What_was_taken_is_known_after_a_restart()
    {
        It_is("2026-01-05 10:00:00");
        Prizes.CollectReward("round");
        // Read from the store of a new start and not from the service, so the prize taken must
        // have reached the saved game.
        Assert.Equal("round 1", Start().LoadState<RewardStateData>()!.rewards.Single().rewardItemConfigId);
        Assert.Equal(1, SoftHeld);
    }

    // Shiny with its 5 wins each draw, because the other item weighs 0. The first draw uses up the
    // film's factor, 5 × 1.5 = 7.5, paid as 8; the next two take the social one, 5 × 10 = 50,
    // which isn't used up.
    [Fact]
    public void Luck_draws_by_weight_and_a_film_makes_one_prize_greater()
    {
        Prizes.ActivateRVFactor("luck");
        Prizes.ActivateSocialFactor("luck");
        // Half a coin goes to the even number; and only one of the two counts at a time.
        foreach (var expected in (int[])[8, 50, 50]) Assert.Equal(expected, Prizes.CollectRandomReward("luck").Single().value);
        // With nothing but the weightless item named, the answer is a prize with an empty id. It
        // pays nothing: 8 + 50 + 50 = 108.
        Assert.Equal("", Prizes.CollectRandomReward("luck", ["worn out"], checkIfEligible: true).rewardItemId);
        Assert.Equal(108, SoftHeld);
    }

    [Fact]
    public void A_box_is_used_up_by_its_prize()
    {
        MysteryBoxData? opened = null;
        Context.Get<MysteryBoxOpenedSignal>().AddListener(box => opened = box);
        var (present, empty) = (Context.Get<ItemConfigModel>().GetItem("present")!, Context.Get<ItemConfigModel>().GetItem("empty present")!);
        Context.Get<OpenMysteryBoxSignal>().Dispatch(present);
        // Without a box in the inventory the signal must open nothing.
        Assert.Null(opened);

        Inventory.IncreaseQuantity("present", 1);
        Inventory.IncreaseQuantity("empty present", 1);
        Context.Get<OpenMysteryBoxSignal>().Dispatch(present);
        // Which of the three prizes comes is left to chance, so the checks reckon with what was
        // won: after a 2 she holds 2, and 4 once it is doubled.
        var won = opened!.rewards.Single().value;
        Assert.Equal((0, won), (Inventory.GetQuantity("present"), SoftHeld));
        Context.Get<DoubleUpMysteryBoxSignal>().Dispatch(opened);
        Assert.Equal(2 * won, SoftHeld);
    }
}

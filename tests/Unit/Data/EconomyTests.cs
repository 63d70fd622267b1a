/*
 * Checks what a player's money, items and counters do when they grow, shrink or are asked for. The
 * rows passed to the base class are the catalogue: one plain item, one item that stands for
 * currency, and three ranks. Listeners write what they hear into Notes, and Heard() joins it, so
 * the order of signals is checked along with the results.
 */
namespace Tests.Data;

public sealed class EconomyTests() : EconomyTest(
    new ItemConfigData { id = "hat", category = "hats", index = 3 },
    new ItemConfigData { id = "gems", itemType = ItemType.Currency, itemTypeKey = "hard", quantity = 100 },
    new RankConfigData { id = "1", index = 1, xp = 0 },
    new RankConfigData { id = "2", index = 2, xp = 100 },
    new RankConfigData { id = "3", index = 3, xp = 250 })
{
    // The increase is told before the balance changes ("+50 on 0") and the update after it
    // ("=50"). The first refusal, with nothing held, is heard as "none"; asking for 60 of 50, or
    // for a negative amount, returns false and adds nothing to the expected text.
    [Fact]
    public void Money_is_counted_told_and_kept()
    {
        Context.Get<CurrencyIncreasingSignal>().AddListener(amount => Notes.Add($"+{amount.value} on {Currencies.GetCurrencyAmount(CurrenciesType.soft)}"));
        Context.Get<CurrencyDecreasingSignal>().AddListener(amount => Notes.Add($"-{amount.value}"));
        Context.Get<UpdateCurrencySignal>().AddListener(_ => Notes.Add($"={Currencies.GetCurrencyAmount(CurrenciesType.soft)}"));
        Context.Get<InsufficientCurrencySignal>().AddListener(_ => Notes.Add("none"));

        Assert.False(Currencies.DecreaseCurrency(Soft(1)));
        Assert.True(Currencies.IncreaseCurrency(Soft(50)));
        Assert.False(Currencies.DecreaseCurrency(Soft(60)));
        Assert.False(Currencies.DecreaseCurrency(Soft(-5)));
        Assert.True(Currencies.DecreaseCurrency(Soft(20)));
        Assert.Equal("none +50 on 0 =50 -20 =30", Heard());
        // Read through another Start(), so the 30 must have reached the store and not just the
        // model.
        Assert.Equal(30, Start().LoadState<CurrencyStateData>()!.currencies[0].value);
    }

    // Holding 50 covers either 30 alone but not their sum, so the amounts must be added up by
    // currency before they are compared. Exactly 60 is enough.
    [Theory]
    [InlineData(50, 30, 30, false)]
    [InlineData(60, 30, 30, true)]
    public void A_price_that_names_a_currency_twice_costs_both(int held, int first, int second, bool enough)
    {
        Currencies.IncreaseCurrency(Soft(held));
        Assert.Equal(enough, Currencies.SufficientCurrency([Soft(first), Soft(second)]));
    }

    // A refused decrease takes nothing: 3 of 2 hats fails, and the 2 are still there to be taken
    // afterwards. At a quantity of 0 the hat still counts as an item she has and stays in use.
    [Fact]
    public void Only_what_exists_can_be_owned_and_only_what_is_owned_can_be_taken()
    {
        Assert.True(Inventory.IncreaseQuantity("hat", 2));
        Assert.False(Inventory.IncreaseQuantity("moon", 1));
        Assert.False(Inventory.DecreaseQuantity("hat", 3));
        Assert.False(Inventory.DecreaseQuantity("moon", 1));
        Assert.True(Inventory.SetItemInUse("hat"));
        Assert.True(Inventory.DecreaseQuantity("hat", 2));
        Assert.Equal((true, 0, "hats"), (Inventory.HasItem("hat"), Inventory.GetQuantity("hat"), Inventory.GetItemsInUse().Single().category));
        Assert.Single(Errors);
    }

    // The unknown "moon" costs one logged error and doesn't stop the elements after it. "gems" is
    // a currency item, so it pays its configured 100 into hard; the 3 asked for doesn't multiply
    // that.
    [Fact]
    public void A_prize_arrives_whole()
    {
        Context.Get<CollectGameElementsSignal>().Dispatch([
            Soft(5), GameElementData.CreateItem("moon", 1), GameElementData.CreateItem("gems", 3), GameElementData.CreateItem("hat", 2), GameElementData.CreateState("stars", 2)]);
        Assert.Equal((5, 100, 2, 2), (Currencies.GetCurrencyAmount(CurrenciesType.soft), Currencies.GetCurrencyAmount(CurrenciesType.hard),
            Inventory.GetQuantity("hat"), Career.GetProgressValue("stars")));
        Assert.Single(Errors);
    }

    [Fact]
    public void What_is_missing_is_told_in_order()
    {
        var missing = new List<GameElementData>();
        Context.Get<RestrictionsNotMetSignal>().AddListener(missing.AddRange);
        var verifier = Context.Get<RestrictionVerifier>();
        Career.ReportScore(500, notifyOnTopScore: false);
        // A score of 500 meets a demand for 500 but not for 501. A counter that was never set is
        // missing even when 0 is wanted.
        GameElementData[] wanted = [Soft(10), GameElementData.CreateState("topScore", 500), GameElementData.CreateItem("hat", 1), GameElementData.CreateState("topScore", 501), GameElementData.CreateState("never", 0)];
        Assert.False(verifier.VerifyRestrictions(wanted));
        Assert.Equal([wanted[0], wanted[2], wanted[3], wanted[4]], missing);
        Assert.True(verifier.VerifyRestrictions([]));
    }

    // A total of 100 announces rank 1, and 260 goes past the 250 of rank 3, so rank 2 is skipped
    // without a signal. Losing 200 takes no rank away, and level 2 reported after level 3 isn't
    // told as a first win.
    [Fact]
    public void Ranks_come_with_experience_and_stay()
    {
        Context.Get<RankUpSignal>().AddListener(rank => Notes.Add($"rank {rank}"));
        Context.Get<FirstWinInLevelSignal>().AddListener(level => Notes.Add($"level {level}"));
        Career.IncreaseXp(100);
        Career.IncreaseXp(160);
        Career.IncreaseXp(-200);
        Career.ReportLevel(3);
        Career.ReportLevel(2);
        Assert.Equal("rank 1 rank 3 level 3", Heard());
        Assert.Equal(3, Career.GetRank());
    }

    // The counter was made as a State and stays one, although SetProgress is given Item. Resetting
    // an unknown name returns false and doesn't create it.
    [Fact]
    public void A_counter_is_set_and_reset_under_its_name()
    {
        Career.IncreaseProgress("stars", 4);
        Assert.True(Career.SetProgress("stars", 2, GameElementType.Item));
        Assert.Equal((2, GameElementType.State), (Career.GetProgress("stars")!.value, Career.GetProgress("stars")!.type));
        Assert.True(Career.ResetProgress("stars", 0));
        Assert.False(Career.ResetProgress("moons", 0));
        Assert.Equal((0, null), (Career.GetProgressValue("stars"), Career.GetProgress("moons")));
    }
}

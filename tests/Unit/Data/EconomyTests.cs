using Quorvel;

namespace Tests.Data;

public sealed class EconomyTests : StoreTest
{
    readonly Container context = new();
    readonly CurrencyStateModel currencies;
    readonly InventoryStateModel inventory;
    readonly ProgressStateModel progress;

    public EconomyTests()
    {
        var store = Start();
        foreach (var item in new ItemConfigData[]
                 {
                     new() { id = "hat", category = "hats", index = 3 },
                     new() { id = "gems", itemType = ItemType.Currency, itemTypeKey = "hard", quantity = 100 }
                 })
            store.SaveConfig("item_config", item.id, RecordJson.To(item));
        foreach (var (index, xp) in new[] { (1, 0), (2, 100), (3, 250) })
            store.SaveConfig("rank_config", $"{index}", RecordJson.To(new RankConfigData { id = $"{index}", index = index, xp = xp }));
        context.Bind<IGameDB>().ToValue(store);
        context.Bind<ILogger>().To<EngineLogger>();
        context.Bind<ItemConfigModel>();
        context.Bind<RankConfigModel>();
        context.Bind<CurrencyStateModel>();
        context.Bind<InventoryStateModel>();
        context.Bind<ProgressStateModel>();
        context.Bind<RestrictionVerifier>();
        context.On<CollectGameElementsSignal>().To<CollectGameElementsCommand>();
        (currencies, inventory, progress) = (context.Get<CurrencyStateModel>(), context.Get<InventoryStateModel>(), context.Get<ProgressStateModel>());
    }

    static GameElementData Soft(int value) => GameElementData.CreateCurrency(CurrenciesType.soft, value);

    [Fact]
    public void Money_is_counted_told_and_kept()
    {
        context.Get<CurrencyIncreasingSignal>().AddListener(amount => Notes.Add($"+{amount.value} on {currencies.GetCurrencyAmount(CurrenciesType.soft)}"));
        context.Get<CurrencyDecreasingSignal>().AddListener(amount => Notes.Add($"-{amount.value}"));
        context.Get<UpdateCurrencySignal>().AddListener(_ => Notes.Add($"={currencies.GetCurrencyAmount(CurrenciesType.soft)}"));
        context.Get<InsufficientCurrencySignal>().AddListener(_ => Notes.Add("none"));

        Assert.False(currencies.DecreaseCurrency(Soft(1)));
        Assert.True(currencies.IncreaseCurrency(Soft(50)));
        Assert.False(currencies.DecreaseCurrency(Soft(60)));
        Assert.False(currencies.DecreaseCurrency(Soft(-5)));
        Assert.True(currencies.DecreaseCurrency(Soft(20)));
        Assert.Equal("none +50 on 0 =50 -20 =30", Heard());
        Assert.Equal(30, Start().LoadState<CurrencyStateData>()!.currencies[0].value);
    }

    [Theory]
    [InlineData(50, 30, 30, false)]
    [InlineData(60, 30, 30, true)]
    public void A_price_that_names_a_currency_twice_costs_both(int held, int first, int second, bool enough)
    {
        currencies.IncreaseCurrency(Soft(held));
        Assert.Equal(enough, currencies.SufficientCurrency([Soft(first), Soft(second)]));
    }

    [Fact]
    public void Only_what_exists_can_be_owned_and_only_what_is_owned_can_be_taken()
    {
        Assert.True(inventory.IncreaseQuantity("hat", 2));
        Assert.False(inventory.IncreaseQuantity("moon", 1));
        Assert.False(inventory.DecreaseQuantity("hat", 3));
        Assert.False(inventory.DecreaseQuantity("moon", 1));
        Assert.True(inventory.SetItemInUse("hat"));
        Assert.True(inventory.DecreaseQuantity("hat", 2));
        Assert.Equal((true, 0, "hats"), (inventory.HasItem("hat"), inventory.GetQuantity("hat"), inventory.GetItemsInUse().Single().category));
        Assert.Single(Errors);
    }

    [Fact]
    public void A_prize_arrives_whole()
    {
        context.Get<CollectGameElementsSignal>().Dispatch([
            Soft(5), GameElementData.CreateItem("moon", 1), GameElementData.CreateItem("gems", 3), GameElementData.CreateItem("hat", 2), GameElementData.CreateState("stars", 2)]);
        Assert.Equal((5, 100, 2, 2), (currencies.GetCurrencyAmount(CurrenciesType.soft), currencies.GetCurrencyAmount(CurrenciesType.hard),
            inventory.GetQuantity("hat"), progress.GetProgressValue("stars")));
        Assert.Single(Errors);
    }

    [Fact]
    public void What_is_missing_is_told_in_order()
    {
        var missing = new List<GameElementData>();
        context.Get<RestrictionsNotMetSignal>().AddListener(missing.AddRange);
        var verifier = context.Get<RestrictionVerifier>();
        progress.ReportScore(500, notifyOnTopScore: false);
        GameElementData[] wanted = [Soft(10), GameElementData.CreateState("topScore", 500), GameElementData.CreateItem("hat", 1), GameElementData.CreateState("topScore", 501), GameElementData.CreateState("never", 0)];
        Assert.False(verifier.VerifyRestrictions(wanted));
        Assert.Equal([wanted[0], wanted[2], wanted[3], wanted[4]], missing);
        Assert.True(verifier.VerifyRestrictions([]));
    }

    [Fact]
    public void Ranks_come_with_experience_and_stay()
    {
        context.Get<RankUpSignal>().AddListener(rank => Notes.Add($"rank {rank}"));
        context.Get<FirstWinInLevelSignal>().AddListener(level => Notes.Add($"level {level}"));
        progress.IncreaseXp(100);
        progress.IncreaseXp(160);
        progress.IncreaseXp(-200);
        progress.ReportLevel(3);
        progress.ReportLevel(2);
        Assert.Equal("rank 1 rank 3 level 3", Heard());
        Assert.Equal(3, progress.data.rankIndex);
    }
}

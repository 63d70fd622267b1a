/*
 * Checks what a purchase costs, what it brings and when it is refused without taking anything. The
 * items and groups handed to EconomyTest each stand for one kind of price or bundle, and the tests
 * name them by id. A test first fills the purse, then buys through StoreManager, whose promise
 * Code turns into a plain result, and compares purse and inventory afterwards. The last test goes
 * the other way and has a price paid out by a signal.
 */
namespace Tests.Data;

public sealed class ShopTests() : EconomyTest(
    new ItemConfigData { id = "hat", costs = [Soft(50)], restrictions = [GameElementData.CreateState("stars", 3)] },
    new ItemConfigData { id = "bow", costs = [Soft(50)], alternativeCosts = [Hard(1)] },
    new ItemConfigData { id = "ring", alternativeCosts = [Hard(1)] },
    new ItemConfigData { id = "twice", costs = [Soft(30), Soft(30)] },
    new ItemConfigData { id = "gems", costs = [Soft(60)], itemType = ItemType.Currency, itemTypeKey = "hard", quantity = 100 },
    new ItemConfigData { id = "swap", costs = [Soft(10), new(GameElementType.Item, "hat", 1)] },
    new ItemConfigData { id = "gift" },
    new ItemConfigData { id = "price", costs = [Soft(30)], itemType = ItemType.PackCost },
    new ItemConfigData { id = "step1", costs = [Soft(10)] },
    new ItemConfigData { id = "step2", costs = [Soft(20)] },
    new ItemGroupConfigData { id = "pack", items = ["price", "gift", "ring"] },
    new ItemGroupConfigData { id = "one", items = ["step1"] },
    new ItemGroupConfigData { id = "torn", items = ["price", "moon"] },
    new ItemGroupConfigData { id = "unpriced", items = ["gift", "ring"] },
    new ItemGroupConfigData { id = "empty" },
    new ItemGroupConfigData { id = "chain", type = ItemGroupConfigType.Upgrades, items = ["step1", "step2"] })
{
    StoreManager Shop => Context.Get<StoreManager>();

    // The promise must already be settled when it is returned: the callback then runs within Then.
    // Were it still open, code would stay null and Value would throw, which fails the test.
    static BuyItemResultCode Code(Promise<BuyItemResult> answer)
    {
        BuyItemResultCode? code = null;
        answer.Then(result => code = result.resultCode);
        return code!.Value;
    }

    // AutoDetect asks the ordinary price where there is one: the bow fails with 10 soft coins
    // although the 5 hard ones would cover its alternative, while the ring, with only an
    // alternative price, is paid in hard coins. Equal currencies are added up, so 50 covers each
    // 30 of "twice" but not the 60 together. No price, an unknown id or a price that includes an
    // item is an error, and the purse stays as it was.
    [Theory]
    //          what     soft hard stars  comes out                               soft left, hard left
    [InlineData("hat",   100, 0,   2,     BuyItemResultCode.RestrictionsNotMet,   100,       0)]
    [InlineData("hat",   100, 0,   3,     BuyItemResultCode.Success,              50,        0)]
    [InlineData("hat",   49,  0,   3,     BuyItemResultCode.InsufficientCurrency, 49,        0)]
    [InlineData("bow",   10,  5,   0,     BuyItemResultCode.InsufficientCurrency, 10,        5)]
    [InlineData("ring",  0,   5,   0,     BuyItemResultCode.Success,              0,         4)]
    [InlineData("twice", 50,  0,   0,     BuyItemResultCode.InsufficientCurrency, 50,        0)]
    [InlineData("gems",  60,  0,   0,     BuyItemResultCode.Success,              0,         100)]
    [InlineData("gift",  60,  0,   0,     BuyItemResultCode.Error,                60,        0)]
    [InlineData("moon",  60,  0,   0,     BuyItemResultCode.Error,                60,        0)]
    [InlineData("swap",  60,  0,   0,     BuyItemResultCode.Error,                60,        0)]
    public void Who_buys_pays_the_price_and_nobody_else(string item, int soft, int hard, int stars, BuyItemResultCode code, int softLeft, int hardLeft)
    {
        Currencies.IncreaseCurrency([Soft(soft), Hard(hard)]);
        Career.IncreaseProgress("stars", stars);
        Assert.Equal(code, Code(Shop.BuyItem(item, CurrencyType.AutoDetect)));
        Assert.Equal((softLeft, hardLeft), (SoftHeld, Currencies.GetCurrencyAmount(CurrenciesType.hard)));
        // Bought currency goes into the purse and not into the inventory, hence the exception for
        // the gems.
        Assert.Equal(code == BuyItemResultCode.Success && item != "gems", Inventory.HasItem(item));
    }

    // The item of type PackCost is the price of the pack, 100 - 30 = 70, and doesn't land in the
    // inventory itself. The ring comes along without its own hard coin. A group of one item needs
    // no such price and costs what its item costs, 100 - 10 = 90. Several items without one, or a
    // single unknown id among them, spoil the whole purchase.
    [Theory]
    [InlineData("pack",     BuyItemResultCode.Success, 70,  "gift 1, ring 1")]
    [InlineData("one",      BuyItemResultCode.Success, 90,  "step1 1")]
    [InlineData("torn",     BuyItemResultCode.Error,   100, "")]
    [InlineData("unpriced", BuyItemResultCode.Error,   100, "")]
    [InlineData("empty",    BuyItemResultCode.Error,   100, "")]
    [InlineData("nothing",  BuyItemResultCode.Error,   100, "")]
    public void A_pack_comes_whole_or_not_at_all(string group, BuyItemResultCode code, int left, string owned)
    {
        Currencies.IncreaseCurrency(Soft(100));
        Assert.Equal(code, Code(Shop.BuyItemGroup(group)));
        Assert.Equal((left, owned), (SoftHeld, string.Join(", ", Inventory.data.items.Select(item => $"{item.itemConfigId} {item.quantity}"))));
    }

    // Each purchase of the group buys the next step only. Of 25 coins the first takes 10, the
    // remaining 15 are too few for the 20 of the second, and 5 more make it exactly. Then only the
    // last step is in use, and a chain climbed to its end gives an error.
    [Fact]
    public void A_chain_is_climbed_step_by_step()
    {
        Currencies.IncreaseCurrency(Soft(25));
        Assert.Equal(BuyItemResultCode.Success, Code(Shop.BuyItemGroup("chain")));
        Assert.Equal(BuyItemResultCode.InsufficientCurrency, Code(Shop.BuyItemGroup("chain")));
        Assert.Equal("step1", Context.Get<ItemGroupConfigModel>().GetUsedItemId("chain"));
        Currencies.IncreaseCurrency(Soft(5));
        Assert.Equal(BuyItemResultCode.Success, Code(Shop.BuyItemGroup("chain")));
        Assert.Equal(["step2"], Inventory.GetItemsInUse().Select(item => item.itemConfigId));
        Assert.Equal(BuyItemResultCode.Error, Code(Shop.BuyItemGroup("chain")));
    }

    // With an empty purse the gift doesn't count, since it has no price. One hard coin meets the
    // alternative prices of bow and ring alone; when both are owned, whatever else has a price
    // needs soft coins.
    [Fact]
    public void Something_can_be_bought_as_long_as_it_is_not_hers_and_either_price_is_there()
    {
        Assert.False(Shop.AnyItemAvailableToBuy(CurrencyType.AutoDetect));
        Currencies.IncreaseCurrency(Hard(1));
        Assert.True(Shop.AnyItemAvailableToBuy(CurrencyType.AutoDetect));
        Inventory.IncreaseQuantity("bow", 1);
        Inventory.IncreaseQuantity("ring", 1);
        Assert.False(Shop.AnyItemAvailableToBuy(CurrencyType.AutoDetect));
    }

    // Dispatching the signal pays the item's costs into the purse: 60 for the gems, nothing for
    // the gift, which has none.
    [Theory]
    [InlineData("gems", 60)]
    [InlineData("gift", 0)]
    public void A_price_can_be_given_instead_of_asked(string item, int given)
    {
        // The test binds the command to the signal itself, and must do so before it dispatches.
        Context.On<RewardItemBoughtSignal>().To<PurchaseCurrencyCommand>();
        Context.Get<RewardItemBoughtSignal>().Dispatch(Context.Get<ItemConfigModel>().GetItem(item)!);
        Assert.Equal(given, SoftHeld);
    }
}

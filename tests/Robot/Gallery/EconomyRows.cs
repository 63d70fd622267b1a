/*
 * Supplies the config rows that the economy room saves into the game's store: parameters,
 * categories, items, groups, rewards and ranks. Small helpers fill the fields that rows of one
 * kind have in common, and All puts them in one sequence. Rows refer to one another by plain
 * strings: a group lists item ids, a prize names its reward, and the lucky box names the reward it
 * holds. A changed id must therefore be changed wherever it is mentioned.
 */
namespace Robot;

/// <summary>What can be bought, won and waited for on the page of the economy. The game itself ships with these tables empty.</summary>
static class EconomyRows
{
    /// <summary>
    /// Gifts and Boxes are ids of rewards, while LuckyBox is the id of an item whose itemTypeKey is
    /// Boxes. The room collects by Gifts and counts and opens by LuckyBox.
    /// </summary>
    public const string Gifts = "gifts", Boxes = "lucky_boxes", LuckyBox = "lucky_box";

    static GameElementData Soft(int value) => GameElementData.CreateCurrency(CurrenciesType.soft, value);
    static GameElementData Hard(int value) => GameElementData.CreateCurrency(CurrenciesType.hard, value);

    /// <summary>
    /// The room's Show loads the sprite from an item's first asset, so an item that can be won
    /// needs at least one picture.
    /// </summary>
    static AssetData Picture(string path) => new("picture", AssetType.Image, path);

    /// <summary>
    /// The id is also the name of the icon. The price and whatever is in more are listed together
    /// as costs: the skirt has 40 soft and 5 hard. Rank 0 means no restriction at all, not a
    /// restriction to rank 0.
    /// </summary>
    static ItemConfigData Dress(int index, string id, GameElementData price, int rank = 0, params List<GameElementData> more) => new()
    {
        id = id,
        category = "clothes",
        index = index,
        costs = [price, .. more],
        restrictions = rank == 0 ? [] : [GameElementData.CreateState("rank", rank)],
        assets = [Picture($"Wardrobe/Icons/{id}")],
    };

    /// <summary>
    /// Here coin is the key of the currency handed out, and price is what is paid: coins_100 gives
    /// 100 soft for 6 hard.
    /// </summary>
    static ItemConfigData Pack(int index, string id, string coin, string picture, int quantity, GameElementData price) => new()
    {
        id = id,
        category = "treasures",
        index = index,
        itemType = ItemType.Currency,
        itemTypeKey = coin,
        quantity = quantity,
        costs = [price],
        assets = [Picture(picture)],
    };

    /// <summary>
    /// Has no index of its own, since its place comes from the order of items in the group.
    /// </summary>
    static ItemConfigData Step(string id, string picture, int price) => new() { id = id, category = "treasures", costs = [Soft(price)], assets = [Picture(picture)] };

    /// <summary>
    /// The id joins reward and index, as in "gifts_1". An index used twice within one reward would
    /// give two rows the same id.
    /// </summary>
    static RewardItemConfigData Prize(string config, int index, float weight, GameElementData what) => new()
    {
        id = $"{config}_{index}",
        rewardConfigId = config,
        index = index,
        weight = weight,
        rewards = [what],
    };

    /// <summary>
    /// Builds new rows on each reading, and Build reads it twice, so a change made to a row from
    /// one reading is not in the next. Xp in the ranks is a total and must rise, because the room
    /// subtracts neighbours: rank_1 begins at 0 and rank_6 at 260.
    /// </summary>
    public static IEnumerable<IConfigData> All =>
    [
        new GeneralParameterConfigData { id = "EnergySystemMaxCharge", type = "int", value = "10" },
        new GeneralParameterConfigData { id = "EnergySystemRechargeTime", type = "string", value = "300" },

        new CategoryConfigData { id = "clothes",   index = 1, assets = [Picture("UI/emblem_dress")] },
        new CategoryConfigData { id = "treasures", index = 2, assets = [Picture("UI/coins")] },

        Dress(1, "leotards_024_001",   Soft(60)),
        Dress(2, "leotards_016_001",   Soft(90)),
        Dress(3, "leotards_007_001",   Hard(5)),
        Dress(4, "leotards_008_001",   Soft(120), rank: 3),
        Dress(5, "skirts_011_001",     Soft(40), more: [Hard(5)]),
        Dress(6, "jacket_011_001",     Soft(150), rank: 5),

        // A hat and glasses for one price.
        new ItemConfigData { id = "beach_price", itemType = ItemType.PackCost, costs = [Hard(8)], assets = [Picture("Wardrobe/Icons/accessories_011_001")] },
        new ItemConfigData { id = "accessories_011_001", category = "clothes", assets = [Picture("Wardrobe/Icons/accessories_011_001")] },
        new ItemConfigData { id = "tight_011_001", category = "clothes", assets = [Picture("Wardrobe/Icons/tight_011_001")] },
        new ItemGroupConfigData { id = "beach", category = "clothes", index = 1, items = ["beach_price", "accessories_011_001", "tight_011_001"] },

        // Each trophy only after the one before.
        Step("trophy_bronze", "UI/trophy_bronze", 30),
        Step("trophy_silver", "UI/trophy_silver", 80),
        Step("trophy_gold",   "UI/trophy_gold",   200),
        new ItemGroupConfigData { id = "trophies", category = "treasures", index = 2, type = ItemGroupConfigType.Upgrades, items = ["trophy_bronze", "trophy_silver", "trophy_gold"] },
        new ItemConfigData { id = LuckyBox, category = "treasures", index = 7, itemType = ItemType.Reward, itemTypeKey = Boxes, costs = [Soft(25)], assets = [Picture("DailySignIn/icon/003")] },

        Pack(8,  "gems_5",    "hard",   "UI/gem",    5,  Soft(80)),
        Pack(9,  "coins_100", "soft",   "UI/coins",  100, Hard(6)),
        Pack(10, "energy_5",  "energy", "UI/energy", 5,  Hard(2)),

        new RewardConfigData { id = Gifts, rewardType = RewardType.Consecutive, delayType = DelayType.Days, delays = [1] },
        Prize(Gifts, 1, 1, Soft(20)),
        Prize(Gifts, 2, 1, Hard(3)),
        Prize(Gifts, 3, 1, Soft(50)),
        Prize(Gifts, 4, 1, GameElementData.CreateItem(LuckyBox, 2)),

        new RewardConfigData { id = Boxes, rewardType = RewardType.MysteryBox, delayType = DelayType.None },
        Prize(Boxes, 1, 5, Soft(30)),
        Prize(Boxes, 2, 3, Hard(4)),
        Prize(Boxes, 3, 1, GameElementData.CreateItem("skirts_011_001", 1)),

        .. new[] { 0, 20, 50, 100, 170, 260 }.Select((xp, i) => new RankConfigData { id = $"rank_{i + 1}", index = i + 1, xp = xp }),
    ];
}

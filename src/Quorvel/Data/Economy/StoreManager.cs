/*
 * Takes payment for single items, packs and upgrade steps, and hands out what was bought. BuyItem
 * and BuyItemGroup work out a result code at once, and Answer wraps it in a promise. Each purchase
 * runs through BuyItemWithVC, which picks the price list, and BuyItemByCostArray, which checks
 * restrictions, price and balance before it touches the currency. Packs and upgrades go on to
 * their own further steps only after Success. AnyItemAvailableToBuy stands apart: it looks through
 * the catalogue and changes nothing.
 */
namespace Quorvel;

public enum BuyItemResultCode { Success = 0, RestrictionsNotMet = 1, InsufficientCurrency = 2, Error = 4 }

public sealed class BuyItemResult
{
    public BuyItemResultCode resultCode;

    /// <summary>
    /// Leaves resultCode at its default of 0, which is Success.
    /// </summary>
    public BuyItemResult() { }
    public BuyItemResult(BuyItemResultCode code) => resultCode = code;
}

/// <summary>How she pays: as the price says, or only with what she has earned in the game.</summary>
public enum CurrencyType { AutoDetect, VirtualCurrency }

public interface IStoreManager
{
    Promise<BuyItemResult> BuyItem(string itemId, CurrencyType currencyType);
    Promise<BuyItemResult> BuyItemGroup(string itemGroupId);
    bool AnyItemAvailableToBuy(CurrencyType currencyType);
}

/// <summary>Sells what the catalogue has. All is done when a call comes back, and who doesn't get anything pays nothing.</summary>
public sealed class StoreManager(ItemConfigModel catalogue, ItemGroupConfigModel groups, InventoryStateModel inventory, CurrencyStateModel currencies, RestrictionVerifier restrictions) : IStoreManager
{
    const string Tag = nameof(StoreManager);

    [Inject] CollectGameElementsSignal collectGameElementsSignal { get; set; } = null!;
    [Inject] RewardItemBoughtSignal rewardItemBoughtSignal { get; set; } = null!;
    [Inject] ILogger logger { get; set; } = null!;

    public Promise<BuyItemResult> BuyItem(string itemId, CurrencyType currencyType) => Answer(BuyItemWithVC(itemId, currencyType));

    public Promise<BuyItemResult> BuyItemGroup(string itemGroupId)
    {
        // Upgrades are sold step by step, every other group type as a pack. An unknown id falls
        // through to Error.
        if (groups.GetGroup(itemGroupId) is { } group) return Answer(group.type == ItemGroupConfigType.Upgrades ? BuyUpgrade(group) : BuyItemPack(group));
        return Answer(Broken($"Attempted to buy a non existing group with id {itemGroupId}"));
    }

    /// <summary>
    /// The promise is already resolved when the caller gets it. Refusals resolve it too, so callers
    /// must read resultCode to tell them from a sale.
    /// </summary>
    static Promise<BuyItemResult> Answer(BuyItemResultCode code)
    {
        var promise = new Promise<BuyItemResult>();
        promise.Resolve(new(code));
        return promise;
    }

    /// <summary>
    /// Logs the reason and gives back Error, so that a failed check can leave with a single return.
    /// </summary>
    BuyItemResultCode Broken(string why)
    {
        logger.LogError(Tag, why);
        return BuyItemResultCode.Error;
    }

    // ------------------------------------------------------------------ one thing

    BuyItemResultCode BuyItemWithVC(string itemId, CurrencyType currencyType = CurrencyType.AutoDetect)
    {
        if (catalogue.GetItem(itemId) is not { } item) return BuyItemResultCode.Error;
        // The other price is for items without a first one, not for players who can't pay the first.
        if (catalogue.HasAnyCosts(item)) return BuyItemByCostArray(item, item.costs.Count > 0 ? item.costs : item.alternativeCosts);
        // Under VirtualCurrency a missing price gives the same Error, just without this log entry.
        if (currencyType == CurrencyType.AutoDetect) Log.Error("Attempted to purchase an item with no defined costs");
        return BuyItemResultCode.Error;
    }

    BuyItemResultCode BuyItemByCostArray(ItemConfigData item, List<GameElementData> costs)
    {
        // Checked first, so a player who fails both this and the balance is told
        // RestrictionsNotMet.
        if (!restrictions.VerifyRestrictions(item.restrictions))
        {
            Log.Info($"StoreManager.BuyItemByCostArray - Restrictions not met for item - {item.id}");
            return BuyItemResultCode.RestrictionsNotMet;
        }
        // A wrong table must not give things away.
        if (costs.Exists(cost => cost.type != GameElementType.Currency || cost.value < 0)) return Broken($"{item.id} has a price that nobody can pay");
        if (!currencies.SufficientCurrency(costs))
        {
            Log.Info($"StoreManager.BuyItemByCostArray - Insufficient currency for item - {item.id}");
            return BuyItemResultCode.InsufficientCurrency;
        }
        // Payment follows the last check that can refuse. A new check belongs above this line, or
        // she could pay and get nothing.
        currencies.DecreaseCurrency(costs);
        Collect(item);
        if (item.itemType == ItemType.Reward) rewardItemBoughtSignal.Dispatch(item);
        return BuyItemResultCode.Success;
    }

    void Collect(ItemConfigData item) => collectGameElementsSignal.Dispatch([catalogue.ToGameElement(item)]);

    // ------------------------------------------------------------------ several

    /// <summary>Several things have one price, which an item of its own carries.</summary>
    BuyItemResultCode BuyItemPack(ItemGroupConfigData group)
    {
        if (group.items.Count == 0) return Broken("BuyItemPack - Group contains no items");
        // A single entry is sold at its own price and needs no pack cost item.
        if (group.items is [var only]) return BuyItemWithVC(only);
        var items = group.items.ConvertAll(catalogue.GetItem);
        // Looked up before paying, since an unknown id found later would leave her charged for a
        // pack that can't be handed out in full.
        if (items.Contains(null)) return Broken($"BuyItemPack - Group contains an item that doesn't exist: {group.id}");
        if (groups.GetPackCost(group.id) is not { } price) return Broken("Cannot find Pack cost - item groups with more than one item require a pack cost item");

        // Charges the costs of the price item once for the whole pack; its restrictions are the
        // ones that are verified.
        var code = BuyItemWithVC(price.id);
        // With the items A, B and one of type PackCost, the loop collects A and B. The price item
        // has already gone through Collect inside BuyItemWithVC, so entries of its type are passed
        // over.
        if (code != BuyItemResultCode.Success) logger.Log(Tag, $"BuyItemPack - Will not collect game elements since buy attempt failed. Result code: {code}");
        else foreach (var item in items)
            if (item!.itemType != ItemType.PackCost) Collect(item);
        return code;
    }

    /// <summary>The first step of a chain, or the one after that which she uses.</summary>
    BuyItemResultCode BuyUpgrade(ItemGroupConfigData group)
    {
        var used = groups.GetUsedItemId(group);
        // An empty id means that no step is in use yet. An empty group then gives null, which
        // becomes Error before anything is paid.
        var next = used == "" ? group.items.FirstOrDefault() : groups.GetNextUpgradeItemId(used, group.id);
        if (next == null) return Broken($"Cannot upgrade item since - no upgrade available for item in group {group.id}");

        var code = BuyItemWithVC(next);
        if (code != BuyItemResultCode.Success)
        {
            logger.Log(Tag, $"BuyUpgrade - Will not collect item since buy attempt failed. Result code: {code}");
            return code;
        }
        // The purchase has already dispatched the new item for collection. Now the old step is
        // released and the new one marked; at the first step there is none to release.
        if (used != "") inventory.SetItemUnUsed(used);
        inventory.SetItemInUse(next);
        return code;
    }

    // ------------------------------------------------------------------ looking

    /// <summary>Whether there is something that she doesn't own yet and can pay.</summary>
    public bool AnyItemAvailableToBuy(CurrencyType currencyType) => catalogue.GetAllItems().Exists(item =>
        !inventory.HasItem(item.id) && IsPricedIn(item, currencyType) && HasSufficientCurrencyForItem(item));

    /// <summary>
    /// The key of each cost, in both price lists, must equal the enum member's name, so renaming
    /// VirtualCurrency would change what matches. An item without costs passes here and is turned
    /// down by HasSufficientCurrencyForItem.
    /// </summary>
    static bool IsPricedIn(ItemConfigData item, CurrencyType currencyType) =>
        currencyType == CurrencyType.AutoDetect || item.costs.Concat(item.alternativeCosts).All(cost => cost.key == currencyType.ToString());

    /// <summary>
    /// An empty list doesn't count as a price of nothing: without the Count checks, items with no
    /// price could look affordable.
    /// </summary>
    bool HasSufficientCurrencyForItem(ItemConfigData item) =>
        item.costs.Count > 0 && currencies.SufficientCurrency(item.costs) || item.alternativeCosts.Count > 0 && currencies.SufficientCurrency(item.alternativeCosts);
}

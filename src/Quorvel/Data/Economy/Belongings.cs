/*
 * Keeps what the player owns: amounts of currencies and items of the catalogue. Each model looks
 * its records up by key in _data, and a change is followed by Save, whose result is returned.
 * Currency changes also send one signal before and one after. Both Find methods give the live
 * record, while the getters for a single record hand out a clone. InventoryStateModel asks the
 * catalogue only about items that aren't on its list yet.
 */
namespace Quorvel;

/// <summary>The names are the keys under which the currencies are kept.</summary>
public enum CurrenciesType { energy, hard, soft }

public sealed class CurrencyStateData : IStateData
{
    public List<GameElementData> currencies = [];
    public string GetStateName() => "currencyState";
    public string ToLogString() => $"CurrencyStateData: Currencies:{currencies.ArrayString()}";
}

/// <summary>How much she has of each currency.</summary>
public sealed class CurrencyStateModel : StateModel<CurrencyStateData>
{
    /// <summary>
    /// The signals are null until injection has filled them, so no balance may be changed before
    /// that.
    /// </summary>
    [Inject] CurrencyIncreasingSignal currencyIncreasingSignal { get; set; } = null!;
    [Inject] CurrencyDecreasingSignal currencyDecreasingSignal { get; set; } = null!;
    [Inject] UpdateCurrencySignal updateCurrencySignal { get; set; } = null!;
    [Inject] InsufficientCurrencySignal insufficientCurrencySignal { get; set; } = null!;

    /// <summary>
    /// The record itself, not a copy: changing it changes the state. Null for a currency that has
    /// no record.
    /// </summary>
    GameElementData? Find(string key) => _data.currencies.Find(held => held.key == key);

    public GameElementData? GetCurrency(Enum currency) => Find(currency.ToString())?.Clone();
    /// <summary>
    /// The enum's name is the key, so CurrenciesType.hard looks up "hard"; no record counts as 0.
    /// </summary>
    public int GetCurrencyAmount(Enum currency) => Find(currency.ToString())?.value ?? 0;
    public int GetIndex(string key) => _data.currencies.GetIndex(key);

    public bool IncreaseCurrency(Enum currency, int value) => IncreaseCurrency(GameElementData.CreateCurrency(currency, value));

    public bool IncreaseCurrency(GameElementData amount)
    {
        // Sent while the old amount still stands, so a listener can see the balance before the
        // change.
        currencyIncreasingSignal.Dispatch(amount);
        _data.currencies.Increase(amount);
        updateCurrencySignal.Dispatch(_data);
        // False means that the save failed; the amount in memory has been added all the same.
        return Save();
    }

    /// <summary>
    /// ConvertAll goes through the whole list before the results are checked, so a failed save
    /// doesn't keep later amounts from being added.
    /// </summary>
    public bool IncreaseCurrency(IEnumerable<GameElementData> amounts) => amounts.ToList().ConvertAll(IncreaseCurrency).TrueForAll(saved => saved);

    public bool DecreaseCurrency(Enum currency, int value) => DecreaseCurrency(GameElementData.CreateCurrency(currency, value));

    /// <summary>False when she hasn't that much; then nothing is taken.</summary>
    public bool DecreaseCurrency(GameElementData amount)
    {
        // A negative amount would add instead of take, so it is refused, like another element type
        // or too small a balance. Holding 5, a price of 5 passes and 6 doesn't.
        if (amount.type != GameElementType.Currency || amount.value < 0 || !SufficientCurrency(amount)) return false;
        currencyDecreasingSignal.Dispatch(amount);
        // SufficientCurrency is true only if this record exists, hence no null check.
        var held = Find(amount.key)!;
        held -= amount;
        updateCurrencySignal.Dispatch(_data);
        return Save();
    }

    /// <summary>Takes each amount that she has; false when she had too little of one.</summary>
    public bool DecreaseCurrency(IEnumerable<GameElementData> amounts) => amounts.ToList().ConvertAll(DecreaseCurrency).TrueForAll(taken => taken);

    public bool SufficientCurrency(Enum currency, int value) => SufficientCurrency(GameElementData.CreateCurrency(currency, value));

    public bool SufficientCurrency(GameElementData amount)
    {
        if (Find(amount.key) is { } held) return held.value >= amount.value;
        insufficientCurrencySignal.Dispatch(_data);
        return false;
    }

    /// <summary>Whether she has all of these amounts. A price may name a currency twice.</summary>
    public bool SufficientCurrency(IEnumerable<GameElementData> amounts) =>
        amounts.GroupBy(amount => amount.key).All(same => SufficientCurrency(new GameElementData(GameElementType.Currency, same.Key, same.Sum(amount => amount.value))));

    /// <summary>
    /// Here a currency without a record counts as 0 and no signal is sent, so a restriction of 0 is
    /// met.
    /// </summary>
    public bool VerifyRestriction(GameElementData restriction) => (Find(restriction.key)?.value ?? 0) >= restriction.value;
}

/// <summary>Something of the catalogue that she owns.</summary>
public sealed class ItemData
{
    /// <summary>
    /// The key of the record; SetQuantity adds one only if Find has no match, which keeps it
    /// unique.
    /// </summary>
    public string itemConfigId = "";
    public int quantity;
    public string category = "";
    public bool inUse;
    public List<GenericPropertyData> properties = [];
    public override string ToString() => $"[ItemData: ItemConfigId={itemConfigId}, Quantity={quantity}, Catergory={category}, InUse={inUse}, Properties={properties}]";
}

public sealed class InventoryStateData : IStateData
{
    public List<ItemData> items = [];
    public string GetStateName() => "inventoryState";
    public string ToLogString() => "InventoryStateData: " + string.Concat(items.Select(item => $"{item}\n"));
}

/// <summary>What she owns. An item stays on the list when its last piece is gone.</summary>
public sealed class InventoryStateModel(ItemConfigModel catalogue) : StateModel<InventoryStateData>
{
    ItemData? Find(string itemId) => _data.items.Find(item => item.itemConfigId == itemId);

    public int ItemsCount => _data.items.Count;
    public ItemData? GetItem(string itemId) => Find(itemId)?.Clone();
    /// <summary>
    /// True even at quantity 0, since the record stays; GetQuantity tells whether any are left.
    /// </summary>
    public bool HasItem(string itemId) => Find(itemId) != null;
    public int GetQuantity(string itemId) => Find(itemId)?.quantity ?? 0;
    /// <summary>
    /// The list is new but the items in it are the live records, so a change to one alters the
    /// state without saving it.
    /// </summary>
    public List<ItemData> GetItemsByCategory(Enum category) => _data.items.FindAll(item => item.category == category.ToString());

    public bool IncreaseQuantity(GameElementData amount) => IncreaseQuantity(amount.key, amount.value);
    /// <summary>
    /// Owning 3 and adding 2 sets 5; an item that isn't on the list starts at 0.
    /// </summary>
    public bool IncreaseQuantity(string itemId, int amount) => SetQuantity(itemId, GetQuantity(itemId) + amount);

    /// <summary>An item that she has never had comes onto the list, if the catalogue knows it.</summary>
    public bool SetQuantity(string itemId, int amount)
    {
        if (Find(itemId) is { } owned) owned.quantity = amount;
        else if (catalogue.GetItem(itemId) is { } item) _data.items.Add(new() { itemConfigId = itemId, quantity = amount, category = item.category });
        else
        {
            Log.Error("Attempted to access non existing item config");
            return false;
        }
        return Save();
    }

    /// <summary>False when she hasn't that many; then nothing is taken.</summary>
    public bool DecreaseQuantity(string itemId, int amount)
    {
        if (Find(itemId) is not { } owned) return false;
        // Taking all is allowed: 3 from 3 leaves a record with 0.
        if (owned.quantity < amount)
        {
            Log.Warning($"Tried to decrease {itemId} by {amount} when only {owned.quantity} are available");
            return false;
        }
        owned.quantity -= amount;
        return Save();
    }

    public bool ItemInUse(string itemId) => Find(itemId)?.inUse == true;
    public List<ItemData> GetItemsInUse() => _data.items.FindAll(item => item.inUse);
    public bool SetItemInUse(string itemId) => Use(itemId, true);
    public bool SetItemUnUsed(string itemId) => Use(itemId, false);

    public bool SetAllItemsUnUsed()
    {
        foreach (var item in _data.items) item.inUse = false;
        // One save for the whole list.
        return Save();
    }

    /// <summary>
    /// Other items keep their flag, so switching means clearing the old item as well.
    /// </summary>
    bool Use(string itemId, bool inUse)
    {
        if (Find(itemId) is not { } owned) return false;
        owned.inUse = inUse;
        return Save();
    }

    /// <summary>
    /// Restrictions of other types are never met here; an item not on the list counts as 0.
    /// </summary>
    public bool VerifyRestriction(GameElementData restriction) => restriction.type == GameElementType.Item && GetQuantity(restriction.key) >= restriction.value;
}

public sealed class UpdateItemsSignal : Signal;
public sealed class UpdateCurrencySignal : Signal<CurrencyStateData>;
public sealed class InsufficientCurrencySignal : Signal<CurrencyStateData>;

/// <summary>Sent before something is added or taken.</summary>
public sealed class CurrencyIncreasingSignal : Signal<GameElementData>;
public sealed class CurrencyDecreasingSignal : Signal<GameElementData>;

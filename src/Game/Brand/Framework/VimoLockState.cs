namespace Game;

/// <summary>How one item is locked.</summary>
public sealed class VimoLockableItemData
{
    public string itemId = "";
    public int price, level;
    public VimoLockType lockType;

    /// <summary>True if what she unwraps is open for this run only. Otherwise an item with a price stays hers.</summary>
    public bool tempUnlockAsPurchased = true;
    public string flurryKey = "";

    /// <summary>The lock of something in the room where she is.</summary>
    public static VimoLockableItemData Here(string id, VimoLockType how, string? toldAs = null) => new()
    {
        itemId = id,
        lockType = how,
        flurryKey = toldAs ?? $"{GameFlurry.CurrentScene}_{id}",
    };
}

/// <summary>What she owns of a kind of things. Each kind has a record of its own.</summary>
public abstract class VimoLockableStateData : IStateData
{
    public List<string> purchasedItemIds = [];

    public abstract string GetStateName();
}

/// <summary>Remembers which items are unlocked for this run, and which are owned for good.</summary>
public interface IVimoLockStateModel
{
    /// <summary>Unlocks an item for this run of the game.</summary>
    void TempUnlockItem(string id);
    bool IsTempUnlocked(string id);
    void ClearTempUnlockFlags();
    void PurchaseItem(string id);
    bool IsItemPurchased(string id);
}

/// <summary>Remembers what she owns of a kind of things. What was unlocked for this run stays so when the record comes anew from elsewhere.</summary>
public abstract class VimoLockableStateModel<T> : StateModel<T>, IVimoLockStateModel where T : VimoLockableStateData, new()
{
    readonly HashSet<string> unlocked = [];

    public void TempUnlockItem(string id) => unlocked.Add(id);
    public void RemoveTempUnlockedItem(string id) => unlocked.Remove(id);
    public bool IsTempUnlocked(string id) => unlocked.Contains(id);
    public void ClearTempUnlockFlags() => unlocked.Clear();

    public bool IsItemPurchased(string id) => _data.purchasedItemIds.Contains(id);
    public void PurchaseItem(string id) => PurchaseItem(id, true);

    public void PurchaseItem(string id, bool save)
    {
        if (IsItemPurchased(id)) return;
        _data.purchasedItemIds.Add(id);
        if (save) Save();
    }

    public void PurchaseItems(IEnumerable<string> ids, bool save)
    {
        foreach (var id in ids) PurchaseItem(id, false);
        if (save) Save();
    }

    /// <summary>Takes an item from what she owns. That is only saved with the next save.</summary>
    public void RemovePurchaseItem(string id) => _data.purchasedItemIds.Remove(id);
}

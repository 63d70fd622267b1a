using Quorvel;

namespace Game;

/// Things that were given to her: true as long as she hasn't used them.
public sealed class XKRDailyGiftRecordData
{
    public Dictionary<string, bool> OwnedItems = [];
}

public sealed class XKRSummerBeachRecordData
{
    public Dictionary<string, bool> OwnedItems = [];
}

/// What special weeks and daily gifts have brought her. The names are those of the saved game.
public sealed class GameXKRStateData : IStateData
{
    public XKRDailyGiftRecordData DailyGiftRecordData = new();
    public XKRSummerBeachRecordData SummerBeachRecordData = new();

    public string GetStateName() => "gameXKRState";
}

/// Tells every salon what has been won, what is still new, and what nobody sees before it is won.
public sealed class GameXKRStateModel : StateModel<GameXKRStateData>
{
    [Inject] VimoDressStateModel dressStateModel { get; set; } = null!;

    Dictionary<string, bool> Gifts => _data.DailyGiftRecordData.OwnedItems;
    Dictionary<string, bool> Prizes => _data.SummerBeachRecordData.OwnedItems;

    /// Each salon keeps its gifts under its own name.
    static string GiftId(VimoSceneID salon, string item) => $"{salon}_{item}";

    /// A prize of the beach stays hidden until it is hers.
    public bool CanShowItem(string item) => !BeachPrizes.Contains(item) || Prizes.ContainsKey(item);

    public bool IsGift(VimoSceneID salon, string item) => Gifts.ContainsKey(GiftId(salon, item));
    public bool IsItemNewOwned(VimoSceneID salon, string item) => Gifts.GetValueOrDefault(GiftId(salon, item)) || Prizes.GetValueOrDefault(item);

    public void OwnPrize(string item)
    {
        if (Prizes.TryAdd(item, true)) Save();
    }

    public void OwnGift(VimoSceneID salon, string item)
    {
        if (salon == VimoSceneID.Dressup) dressStateModel.PurchaseItem(item);
        if (Gifts.TryAdd(GiftId(salon, item), true)) Save();
    }

    public void MarkItemUsed(VimoSceneID salon, string item)
    {
        if (!IsItemNewOwned(salon, item)) return;
        if (Gifts.ContainsKey(GiftId(salon, item))) Gifts[GiftId(salon, item)] = false;
        if (Prizes.ContainsKey(item)) Prizes[item] = false;
        Save();
    }
}

using System.Text.Json.Serialization;

namespace Game;

/// <summary>What the record knows of the daily gifts. In OwnedItems stands what she was given, with true as long as she hasn't used it.</summary>
public sealed class XKRDailyGiftRecordData
{
    /// <summary>The day of the last gift, and how many she has had.</summary>
    [JsonConverter(typeof(RecordJson.Day))] public DateTime RewardPassedDate;
    public int RewardPassedDays;
    public Dictionary<string, bool> OwnedItems = [];
}

/// <summary>What the record knows of the summer on the beach. In OwnedItems stands what she has won, with true as long as she hasn't used
/// it.</summary>
public sealed class XKRSummerBeachRecordData
{
    public bool HaveSummerBeachEvent = true;

    /// <summary>The day of the last prize, and how many she has had.</summary>
    [JsonConverter(typeof(RecordJson.Day))] public DateTime RewardPassedDate;
    public int RewardPassedDays;
    [JsonConverter(typeof(RecordJson.Day))] public DateTime LastShowEventDate;
    public Dictionary<string, bool> OwnedItems = [];

    /// <summary>The day on which she has danced for a prize that she hasn't got yet.</summary>
    [JsonConverter(typeof(RecordJson.Day))] public DateTime OwedDate;
}

/// <summary>What special weeks and daily gifts have brought her. The names are those of the saved game.</summary>
public sealed class GameXKRStateData : IStateData
{
    /// <summary>The version of this record. It is 0 until the game has loaded the record for the first time.</summary>
    public int recordVersion;

    /// <summary>The units that have written their part of it already.</summary>
    public Dictionary<string, bool> unitInitDic = [];
    public Dictionary<string, VimoTimerData> timerDic = [];
    public DateTime lastActiveTime;
    public Dictionary<string, int> sceneFinishCountDic = [];
    public XKRDailyGiftRecordData DailyGiftRecordData = new();
    public XKRSummerBeachRecordData SummerBeachRecordData = new();

    public string GetStateName() => "gameXKRState";
}

/// <summary>Tells every salon what has been won, what is still new, and what nobody sees before it is won.</summary>
public sealed class GameXKRStateModel : StateModel<GameXKRStateData>, IGivenThings
{
    public const int VERSION = 1;

    [Inject] VimoDressStateModel dressStateModel { get; set; } = null!;

    /// <summary>The record's version as it was when this run loaded it. 0 means that the game is new on this computer.</summary>
    public int m_RecordedVersion { get; private set; }

    public bool IsNewInstalled => m_RecordedVersion <= 0;

    /// <summary>When the game was last paused or left.</summary>
    public DateTime LastActiveTime
    {
        get => _data.lastActiveTime;
        set
        {
            _data.lastActiveTime = value;
            Save();
        }
    }

    public Dictionary<string, VimoTimerData> TimerDic => _data.timerDic;
    public Dictionary<string, int> SceneFinishCountDic => _data.sceneFinishCountDic;
    public XKRDailyGiftRecordData DailyGiftRecordData => _data.DailyGiftRecordData;
    public XKRSummerBeachRecordData SummerBeachRecordData => _data.SummerBeachRecordData;
    public void SaveState() => Save();

    /// <summary>True the first time for each unit, which then has to write its part of the record. Saves nothing.</summary>
    public bool SetUnitInited(string unit) => _data.unitInitDic.TryAdd(unit, true);

    protected override bool ValidateInit()
    {
        (m_RecordedVersion, _data.recordVersion) = (_data.recordVersion, VERSION);
        // A record from outside may say anything; nobody has had fewer gifts than none.
        DailyGiftRecordData.RewardPassedDays = Math.Max(0, DailyGiftRecordData.RewardPassedDays);
        SummerBeachRecordData.RewardPassedDays = Math.Max(0, SummerBeachRecordData.RewardPassedDays);
        Save();
        return base.ValidateInit();
    }

    Dictionary<string, bool> Gifts => _data.DailyGiftRecordData.OwnedItems;
    Dictionary<string, bool> Prizes => _data.SummerBeachRecordData.OwnedItems;

    /// <summary>Each salon keeps its gifts under its own name.</summary>
    public static string GiftId(VimoSceneID salon, string item) => $"{salon}_{item}";

    /// <summary>A prize of the beach stays hidden until it is hers.</summary>
    public bool CanShowItem(string item) => !XKRSummerBeachConfigData.Shipped.IsPrize(item) || Prizes.ContainsKey(item);

    public bool IsGift(VimoSceneID salon, string item) => Gifts.ContainsKey(GiftId(salon, item));
    public bool IsItemNewOwned(VimoSceneID salon, string item) => Gifts.GetValueOrDefault(GiftId(salon, item)) || Prizes.GetValueOrDefault(item);

    // ------------------------------------------------------------------ where it lies

    /// <summary>Whether a tab of a salon holds something that she was given or has won. Tabs are called as in the table of gifts.</summary>
    public bool IsAnythingIn(VimoSceneID salon, string tab, bool onlyNew) =>
        Gifts.Any(gift => (gift.Value || !onlyNew) && IsGiftIn(salon, tab, gift.Key)) || Prizes.Any(prize => (prize.Value || !onlyNew) && IsPrizeIn(salon, tab, prize.Key));

    static bool IsGiftIn(VimoSceneID salon, string tab, string gift) => salon == VimoSceneID.Dressup
        ? gift.StartsWith($"{salon}_", StringComparison.Ordinal) && KindOfDress(gift[$"{salon}_".Length..]) == tab
        : gift.StartsWith($"{salon}_{tab}_", StringComparison.Ordinal);

    static bool IsPrizeIn(VimoSceneID salon, string tab, string prize) => XKRSummerBeachConfigData.SalonOf(prize) == salon && salon switch
    {
        VimoSceneID.Makeup => tab == nameof(VimoMakeupCategory.Painting),
        // A colour can be brushed on, or all her hair is tinted with it.
        VimoSceneID.Hairsalon => prize.StartsWith("hair_color_", StringComparison.Ordinal) == (tab != nameof(HairsalonCategory.HairDress)),
        _ => KindOfDress(prize) == tab,
    };

    static string? KindOfDress(string item) => VimoRoot.GetInstance<VimoAssetControl>().ConfigHolder?.ItemHolderDic.GetValueOrDefault(item)?.Category?.id;

    // ------------------------------------------------------------------ hers

    /// <summary>She has used one of the new things.</summary>
    public event Action Used = delegate { };

    /// <summary>A prize is never wrapped, like a gift.</summary>
    public void OwnPrize(string item)
    {
        dressStateModel.PurchaseItem(item);
        if (Prizes.TryAdd(item, true)) Save();
    }

    public void MarkItemUsed(VimoSceneID salon, string item)
    {
        if (!IsItemNewOwned(salon, item)) return;
        if (Gifts.ContainsKey(GiftId(salon, item))) Gifts[GiftId(salon, item)] = false;
        if (Prizes.ContainsKey(item)) Prizes[item] = false;
        Save();
        Used();
    }
}

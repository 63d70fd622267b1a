/*
 * Describes prizes and remembers those that were taken. RewardConfigData and RewardItemConfigData
 * are rows of config tables, loaded by their models through ConfigModel; RewardStateData is the
 * player's own record, kept by RewardStateModel. They refer to each other by id: an item carries a
 * rewardConfigId, and a RewardItemData notes both ids with a date as text. The signals ask for a
 * box with its ItemConfigData and report its contents as MysteryBoxData.
 */
namespace Quorvel;

public enum RewardType { Advent, Consecutive, NonConsecutive, Random, MysteryBox }
/// <summary>
/// None is last, so a config that is never given a delayType stands at Hours.
/// </summary>
public enum DelayType { Hours, Days, Minutes, None }

/// How often and by which rule prizes are handed out.
public sealed class RewardConfigData : IConfigData
{
    public string id = "";
    public RewardType rewardType;
    public DelayType delayType;
    public List<int> delays = [];
    public float socialFactor, rvFactor;
    public bool doubleFactor, permanentSocialFactor;
    public List<GameElementData> restrictions = [];
    /// <summary>
    /// Has to be one of Schema.Configs, or GameDB.LoadConfig throws; it then reads the column
    /// reward_config_data.
    /// </summary>
    public string GetTableName() => "reward_config";
    public string GetId() => id;

    public string ToLogString() => $"[RewardConfigData: id={id}, rewardType={rewardType}, delayType={delayType}, delays={delays}, socialFactor={socialFactor}, "
        + $"rvFactor={rvFactor}, doubleFactor={doubleFactor}, permanentSocialFactor={permanentSocialFactor}, restrictions={restrictions}]";
}

public sealed class RewardItemConfigData : IConfigData
{
    public string id = "";
    public float weight, rangeMultiplayer = 1;
    public List<GameElementData> rewards = [], restrictions = [];
    public bool allowSocialFactor, allowRVFactor;
    public string rewardConfigId = "";
    public int index;
    public string GetTableName() => "reward_item_config";
    public string GetId() => id;
    public string ToLogString() => nameof(RewardItemConfigData);
}

/// A prize she has taken.
public sealed class RewardItemData
{
    public string rewardItemConfigId = "", rewardConfigId = "", rewardDate = "";
}

public sealed class RewardStateData : IStateData
{
    public List<RewardItemData> rewards = [];
    public string GetStateName() => "rewardState";
    public string ToLogString() => $"[RewardStateData: rewards={rewards}]";
}

/// What was in the box.
public sealed class MysteryBoxData
{
    public List<GameElementData> rewards = [];
    public string rewardItemId = "";
}

public sealed class RewardConfigModel : ConfigModel<RewardConfigData>;
public sealed class RewardItemConfigModel : ConfigModel<RewardItemConfigData>;
public sealed class RewardStateModel : StateModel<RewardStateData>;

public sealed class OpenMysteryBoxSignal : Signal<ItemConfigData>;
public sealed class MysteryBoxOpenedSignal : Signal<MysteryBoxData>;
public sealed class DoubleUpMysteryBoxSignal : Signal<MysteryBoxData>;

namespace Quorvel;

public enum RewardType { Advent, Consecutive, NonConsecutive, Random, MysteryBox }
public enum DelayType { Hours, Days, Minutes, None }

/// <summary>How often and by which rule prizes are handed out.</summary>
public sealed class RewardConfigData : IConfigData
{
    public string id = "";
    public RewardType rewardType;
    public DelayType delayType;
    public List<int> delays = [];
    public float socialFactor, rvFactor;
    public bool doubleFactor, permanentSocialFactor;
    public List<GameElementData> restrictions = [];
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

/// <summary>A prize she has taken.</summary>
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

/// <summary>What a draw has brought; empty when nothing came of it.</summary>
public class RewardData
{
    public List<GameElementData> rewards = [];
    public string rewardItemId = "";
}

/// <summary>What was in a mystery box.</summary>
public sealed class MysteryBoxData : RewardData;

public sealed class RewardConfigModel : ConfigModel<RewardConfigData>
{
    public RewardConfigData? GetById(string rewardConfigId) => _configs.Find(config => config.id == rewardConfigId)?.Clone();
    public RewardType GetRewardType(string rewardConfigId) => GetById(rewardConfigId)?.rewardType ?? RewardType.Advent;
    public List<GameElementData> GetRestrictions(string rewardConfigId) => GetConfig(rewardConfigId).restrictions;
    public List<int> GetDelays(string rewardConfigId) => GetConfig(rewardConfigId).delays;
    public DelayType GetDelayType(string rewardConfigId) => GetConfig(rewardConfigId).delayType;
}

public sealed class RewardItemConfigModel : ConfigModel<RewardItemConfigData>
{
    public RewardItemConfigData? GetItemById(string itemId) => _configs.Find(item => item.id == itemId)?.Clone();
    public List<GameElementData> GetRewardsForItem(string itemId) => GetItemById(itemId)?.rewards ?? [];
    public List<RewardItemConfigData> GetRewards(string rewardConfigId) => [.. _configs.Where(item => item.rewardConfigId == rewardConfigId).OrderBy(item => item.index).Select(item => item.Clone())];
    public int GetRewardsLength(string rewardConfigId) => _configs.Count(item => item.rewardConfigId == rewardConfigId);
}

/// <summary>Remembers which prizes she has taken in the round that she is in, and knows the next one.</summary>
public sealed class RewardStateModel(RewardConfigModel configs, RewardItemConfigModel items, ServerTime serverTime) : StateModel<RewardStateData>
{
    /// <summary>So long ago that a player who has never taken anything needn't wait.</summary>
    const string Never = "2015-01-01T00:00:00Z";

    public RewardStateData GetData() => GetState();

    /// <summary>Prizes that have left the tables meanwhile are left out.</summary>
    IEnumerable<(RewardItemData Taken, RewardItemConfigData Item)> History(string rewardConfigId)
    {
        var known = items.GetRewards(rewardConfigId);
        foreach (var taken in _data.rewards)
            if (taken.rewardConfigId == rewardConfigId && known.Find(item => item.id == taken.rewardItemConfigId) is { } item) yield return (taken, item);
    }

    public List<RewardItemData> GetRewardHistory(string rewardConfigId) => [.. History(rewardConfigId).Select(entry => entry.Taken.Clone())];
    public List<RewardItemConfigData> GetRewardItemHistory(string rewardConfigId) => [.. History(rewardConfigId).Select(entry => entry.Item)];
    public List<int> GetRewardIndexHistory(string rewardConfigId) => [.. History(rewardConfigId).Select(entry => entry.Item.index)];
    public int GetLastRewardIndex(string rewardConfigId) => GetLastReward(rewardConfigId)?.index ?? 0;
    public RewardItemConfigData? GetLastReward(string rewardConfigId) => History(rewardConfigId).LastOrDefault().Item;

    public string GetLastRewardedDate(string rewardConfigId)
    {
        if (History(rewardConfigId).LastOrDefault().Taken is not { } last) return Never;
        if (serverTime.Since(serverTime.ToLocal(last.rewardDate)) < TimeSpan.Zero)
        {
            // The clock has been set back. Counted from now she waits once more, but not for years.
            last.rewardDate = serverTime.GetAsServerString();
            Save();
        }
        return last.rewardDate;
    }

    /// <summary>Days count by the hour on the wall, so that summer time changes nothing for her; all else by what has really passed.</summary>
    public TimeSpan TimeSinceLastReward(string rewardConfigId)
    {
        var last = serverTime.ToLocal(GetLastRewardedDate(rewardConfigId));
        return configs.GetDelayType(rewardConfigId) == DelayType.Days ? serverTime.GetLocalTime() - last : serverTime.Since(last);
    }

    /// <summary>Null when there is nothing to be had at all.</summary>
    public RewardItemConfigData? NextReward(string rewardConfigId)
    {
        var all = items.GetRewards(rewardConfigId);
        if (all.Count == 0) return null;
        var (last, skip) = (GetLastReward(rewardConfigId), RewardSkip(rewardConfigId));
        var next = last == null ? 0 : all.FindIndex(item => item.id == last.id) + skip;
        if (next < all.Count) return all[next];
        // A calendar begins again at its first door, however long she was away.
        return configs.GetRewardType(rewardConfigId) == RewardType.Advent ? all[0] : all[next % all.Count];
    }

    /// <summary>How many steps after the last prize the next one lies. In a calendar the doors of the days that she has missed stay shut.</summary>
    int RewardSkip(string rewardConfigId)
    {
        var config = configs.GetById(rewardConfigId);
        if (config is { rewardType: not RewardType.Advent }) return 1;
        if (config?.delays is not [var delay])
        {
            Log.Error($"RewardConfigId {rewardConfigId} is Advent but has more than one delay or none at all, set to only have one delay value");
            return 0;
        }
        if (delay == 0) return 1;
        var byDays = config.delayType == DelayType.Days;
        var now = serverTime.GetLocalTime();
        var passed = (byDays ? serverTime.GetDateStart(now) : now) - serverTime.ToLocal(GetLastRewardedDate(rewardConfigId));
        return Math.Max(1, (int)(passed.Ticks / (byDays ? TimeSpan.FromDays(delay) : TimeSpan.FromHours(delay)).Ticks));
    }

    /// <summary>A prize that is taken a second time begins a new round.</summary>
    public bool ClaimReward(string rewardConfigId, string rewardItemConfigId)
    {
        if (_data.rewards.Exists(taken => taken.rewardConfigId == rewardConfigId && taken.rewardItemConfigId == rewardItemConfigId)) ResetRewards(rewardConfigId);
        _data.rewards.Add(new()
        {
            rewardConfigId = rewardConfigId,
            rewardItemConfigId = rewardItemConfigId,
            rewardDate = serverTime.GetAsServerString(),
        });
        return Save();
    }

    /// <summary>Not stored at once, but together with the next prize that she takes.</summary>
    public void ResetRewards(string rewardConfigId) => _data.rewards.RemoveAll(taken => taken.rewardConfigId == rewardConfigId);
}

public sealed class OpenMysteryBoxSignal : Signal<ItemConfigData>;
public sealed class MysteryBoxOpenedSignal : Signal<MysteryBoxData>;
public sealed class DoubleUpMysteryBoxSignal : Signal<MysteryBoxData>;

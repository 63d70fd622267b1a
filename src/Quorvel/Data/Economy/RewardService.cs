/*
 * Decides whether a prize is due, picks it, raises its amounts and sends it out. Prizes in order
 * go through CollectReward, prizes by chance through CollectRandomReward; both end in Give, which
 * works out the amounts, sends the collect signal and records the claim in the state. The factors
 * are switched on beforehand and live only in memory. The two commands below open a mystery box by
 * way of the service, and hand out the contents of one a second time.
 */
namespace Quorvel;

/// <summary>Hands out prizes: by the day, in a round, or by chance.</summary>
public sealed class RewardService(RewardConfigModel configs, RewardItemConfigModel items, RewardStateModel state, RestrictionVerifier restrictions, ServerTime serverTime)
{
    [Inject] CollectGameElementsSignal collectGameElementsSignal { get; set; } = null!;

    /// <summary>
    /// Ids of reward configs, each good for one prize. Activating the same one twice before a prize
    /// counts once.
    /// </summary>
    readonly HashSet<string> rvFactors = [];
    /// <summary>
    /// One flag for all rewards; nothing here switches it off again.
    /// </summary>
    bool socialFactor;

    public List<RewardItemConfigData> RewardsList(string rewardConfigId) => items.GetRewards(rewardConfigId);
    public void ResetState(string rewardConfigId) => state.ResetRewards(rewardConfigId);

    /// <summary>From now on all prizes that allow it are worth more, until the game ends.</summary>
    public void ActivateSocialFactor(string rewardConfigId) => socialFactor = true;

    /// <summary>For something that she has unwrapped: the next prize of this kind is worth more, if it allows that.</summary>
    public void ActivateRVFactor(string rewardConfigId) => rvFactors.Add(rewardConfigId);

    // ------------------------------------------------------------------ whether it is time

    public bool EligbleForReward(string rewardConfigId) => VerifyDelayPassed(rewardConfigId) && restrictions.VerifyRestrictions(configs.GetRestrictions(rewardConfigId));

    /// <summary>
    /// Without a next reward the answer is no, without configured delays it is yes. The guarded
    /// Days case must stay above the plain one. With a delay of 1, a consecutive prize taken at
    /// 23:00 is ready after midnight, while any other waits the full 24 hours.
    /// </summary>
    bool VerifyDelayPassed(string rewardConfigId)
    {
        if (state.NextReward(rewardConfigId) is not { } next) return false;
        if (DelayBefore(next) is not { } delay) return true;
        var passed = state.TimeSinceLastReward(rewardConfigId);
        return configs.GetDelayType(rewardConfigId) switch
        {
            // By the day, not by 24 hours: a girl who comes every day may come a little earlier than yesterday.
            DelayType.Days when configs.GetRewardType(rewardConfigId) == RewardType.Consecutive => DaysSinceLastReward(rewardConfigId) >= delay,
            DelayType.Minutes => passed >= TimeSpan.FromMinutes(delay),
            DelayType.Hours => passed >= TimeSpan.FromHours(delay),
            DelayType.Days => passed >= TimeSpan.FromDays(delay),
            DelayType.None => true,
            _ => false,
        };
    }

    /// <summary>Days in a row are over when a whole one was missed.</summary>
    bool TimeForConsecutiveRewardPassed(string rewardConfigId) =>
        configs.GetRewardType(rewardConfigId) == RewardType.Consecutive && state.NextReward(rewardConfigId) is { } next && DelayBefore(next) is { } days
        && DaysSinceLastReward(rewardConfigId) > days;

    /// <summary>By the calendar.</summary>
    int DaysSinceLastReward(string rewardConfigId) => (serverTime.GetLocalTime().Date - serverTime.ToLocal(state.GetLastRewardedDate(rewardConfigId)).Date).Days;

    /// <summary>
    /// With a delay of 1 and a prize taken on Monday, Tuesday continues the row; on Wednesday 2
    /// days are more than 1, and the rewards are reset.
    /// </summary>
    public void UpdateConsecutiveStatus(string rewardConfigId)
    {
        if (TimeForConsecutiveRewardPassed(rewardConfigId)) state.ResetRewards(rewardConfigId);
    }

    /// <summary>
    /// The delays repeat when there are fewer of them than prizes: with three delays, the prize at
    /// index 4 uses the one at index 1. An empty list gives null, which means no wait.
    /// </summary>
    int? DelayBefore(RewardItemConfigData next) => configs.GetDelays(next.rewardConfigId) is [_, ..] delays ? delays[next.index % delays.Count] : null;

    // ------------------------------------------------------------------ in order

    /// <summary>Empty when it isn't time yet.</summary>
    public List<GameElementData> CollectReward(string rewardConfigId)
    {
        // The delay is checked before the restrictions, so the signal about missing things isn't
        // sent while she still has to wait.
        if (!EligbleForReward(rewardConfigId)) return [];
        UpdateConsecutiveStatus(rewardConfigId);
        // Asked again after the update, because a reset can change which prize is next.
        return Give(state.NextReward(rewardConfigId)!).rewards;
    }

    // ------------------------------------------------------------------ by chance

    public List<GameElementData> CollectRandomReward(string rewardConfigId) => CollectRandomReward(rewardConfigId, All(rewardConfigId), checkIfEligible: true).rewards;
    /// <summary>
    /// Skips both the delay and the restrictions, but the claim is still recorded.
    /// </summary>
    public List<GameElementData> CollectImmediateRandomReward(string rewardConfigId) => CollectRandomReward(rewardConfigId, All(rewardConfigId), checkIfEligible: false).rewards;

    /// <summary>First so many are picked, each as likely as the others; then one of them by its weight.</summary>
    public RewardData CollectRandomReward(string rewardConfigId, int subsetSize)
    {
        // Works on a copy of the ids. A subset size at or above their number removes none.
        var picked = All(rewardConfigId).ToList();
        while (picked.Count > subsetSize) picked.RemoveAt(Chance.Index(picked.Count));
        return CollectRandomReward(rewardConfigId, picked, checkIfEligible: true);
    }

    /// <summary>A prize that is named twice is twice as likely.</summary>
    public RewardData CollectRandomReward(string rewardConfigId, IEnumerable<string> subset, bool checkIfEligible)
    {
        if (checkIfEligible && !EligbleForReward(rewardConfigId)) return new();
        var named = subset.ToLookup(id => id);
        // Ids that don't belong to this reward drop out here. Weights of 0 must go, because a draw
        // of exactly 0 would otherwise pick such an item if it came first.
        var candidates = items.GetRewards(rewardConfigId).SelectMany(item => named[item.id].Select(_ => item)).Where(item => item.weight > 0).ToList();
        if (candidates.Count == 0) return new();
        // With weights 1 and 3 and a chance value of 0.5, the draw is 2. Taking off 1 leaves 1,
        // taking off 3 goes below zero, so the second item wins.
        var drawn = Chance.Value * candidates.Sum(item => item.weight);
        foreach (var item in candidates)
            if ((drawn -= item.weight) <= 0) return Give(item);
        // Catches a remainder that rounding has left just above zero after the last item.
        return Give(candidates[^1]);
    }

    IEnumerable<string> All(string rewardConfigId) => items.GetRewards(rewardConfigId).Select(item => item.id);

    // ------------------------------------------------------------------ giving

    RewardData Give(RewardItemConfigData item)
    {
        var rewards = ClaimItemConfigId(item.id);
        state.ClaimReward(item.rewardConfigId, item.id);
        return new() { rewards = rewards, rewardItemId = item.id };
    }

    List<GameElementData> ClaimItemConfigId(string itemId)
    {
        // The loop below writes the raised amounts into this item's own rewards, and the same list
        // goes out with the signal and back to the caller.
        var item = items.GetItemById(itemId)!;
        var config = configs.GetConfig(item.rewardConfigId);
        // Remove stands first so that the factor is used up even by an item that doesn't allow it.
        var watched = rvFactors.Remove(config.id) && item.allowRVFactor;
        // After the first factor, the social one applies only if the config allows both. An amount
        // of 10 with factors 2 and 1.5 becomes 30 with doubleFactor and 20 without.
        var social = item.allowSocialFactor && socialFactor && (!watched || config.doubleFactor);
        foreach (var amount in item.rewards)
        {
            if (watched) Multiply(amount, config.rvFactor);
            if (social) Multiply(amount, config.socialFactor);
            if (item.rangeMultiplayer <= 1) continue;
            // Drawn anew for each amount, so two amounts of one prize can grow differently.
            var luck = Chance.Range(1, item.rangeMultiplayer);
            Log.Info($"RewardService - Applying random range multiplier : {luck}");
            Multiply(amount, luck);
        }
        // Nothing in this service adds to her currencies or items; that is left to whoever hears
        // this signal.
        collectGameElementsSignal.Dispatch(item.rewards);
        return item.rewards;
    }

    /// <summary>
    /// Rounds to a whole number after each factor, and halves go to the even neighbour: 3 times 1.5
    /// is 4.5 and becomes 4.
    /// </summary>
    static void Multiply(GameElementData amount, float factor) => amount.value = (int)MathF.Round(factor * amount.value);
}

/// <summary>Opens a box that she owns. It is used up only by a prize.</summary>
public sealed class CollectMysteryBoxCommand(ItemConfigData mysteryBoxItem, RewardConfigModel configs, RewardService rewards, InventoryStateModel inventory, MysteryBoxOpenedSignal mysteryBoxOpenedSignal) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, "Execute");
        if (SetupAndValidateRewardData() is not { } config) return;
        var drawn = rewards.CollectRandomReward(config.id, rewards.RewardsList(config.id).Select(item => item.id), checkIfEligible: true);
        // Comes after the draw, so a box stays hers when it wasn't time yet or no prize could be
        // drawn. The signal below is sent in either case, then without rewards.
        if (drawn.rewardItemId != "") inventory.DecreaseQuantity(mysteryBoxItem.id, 1);
        mysteryBoxOpenedSignal.Dispatch(new() { rewards = drawn.rewards, rewardItemId = drawn.rewardItemId });
    }

    /// <summary>
    /// Gives the config only when all checks pass; otherwise it logs the first that fails and gives
    /// null. The check for a missing config has to come before the one that reads its type.
    /// </summary>
    RewardConfigData? SetupAndValidateRewardData()
    {
        var config = configs.GetById(mysteryBoxItem.itemTypeKey);
        if (mysteryBoxItem.itemType != ItemType.Reward) logger.LogError(Tag, $"CollectMysteryBox - input item is not of reward type : {mysteryBoxItem.id}");
        else if (config == null) logger.LogError(Tag, $"Cannot find reward with id : {mysteryBoxItem.itemTypeKey}");
        else if (config.rewardType != RewardType.MysteryBox) logger.LogError(Tag, $"Attempted to collect mystery box using a reward of a different type. Reward Id: {config.id}");
        else if (inventory.GetQuantity(mysteryBoxItem.id) < 1) logger.LogError(Tag, $"There is no box to open : {mysteryBoxItem.id}");
        else return config;
        return null;
    }
}

/// <summary>Gives her what was in a mystery box a second time.</summary>
public sealed class DoubleUpMysteryBoxCommand(MysteryBoxData mbData, CollectGameElementsSignal collectGameElementsSignal) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, "Doubling up mystery box prizes");
        // Sends the amounts as they stand in the box data: no new draw, no further factor and no
        // second claim.
        collectGameElementsSignal.Dispatch(mbData.rewards);
    }
}

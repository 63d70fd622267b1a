namespace Game;

/// <summary>Eight weeks on the beach. They count the days on which she was there and danced, so that nobody can miss one.</summary>
public sealed class GameXKRSummerBeachUnit(GameXKRControl owner) : GameXKRControlUnitBase(owner)
{
    const int Week = XKRSummerBeachConfigData.DaysOfWeek;

    readonly Dictionary<int, XKRSummerBeachBounesItemData> rewards = [];

    protected override void InitConfig()
    {
        foreach (var day in XKRSummerBeachConfigData.Shipped.SummerBeachBoune)
            if (!rewards.TryAdd((day.Week - 1) * Week + day.Day - 1, day.Bounes)) Log.Error($"Day {day.Day} of week {day.Week} on the beach stands twice in the table.");
    }

    protected override void InitState()
    {
        Record.HaveSummerBeachEvent = true;
        Record.RewardPassedDays = 0;
        Record.RewardPassedDate = LiveCalendar.Today;
        Record.LastShowEventDate = default;
    }

    static XKRSummerBeachRecordData Record => XKRStateModel.SummerBeachRecordData;

    /// <summary>The record, put right if the clock was set back.</summary>
    static XKRSummerBeachRecordData Now
    {
        get
        {
            // All of them, so no short cut.
            if (LiveCalendar.PutRight(ref Record.RewardPassedDate) | LiveCalendar.PutRight(ref Record.LastShowEventDate) | LiveCalendar.PutRight(ref Record.OwedDate)) XKRStateModel.SaveState();
            return Record;
        }
    }

    // ------------------------------------------------------------------ where she is

    public int GetCurDay => Record.RewardPassedDays;

    /// <summary>The day of the next reward; after today's it is still that one.</summary>
    static int Day => Now.RewardPassedDays - (Record.RewardPassedDays > 0 && Record.RewardPassedDate == LiveCalendar.Today ? 1 : 0);

    public int CurWeek => Day / Week;
    public int CurWeekDay => Day % Week;

    /// <summary>The apparatus of this week.</summary>
    public ContestType CurSummerBeach => (ContestType)(CurWeek % 4);

    public bool SummerBeachFinished => CurWeek >= XKRSummerBeachConfigData.Weeks;

    bool IsOn => Record.HaveSummerBeachEvent && !SummerBeachFinished;

    /// <summary>What a day of this week brings; the first day is 0. Null for a day that the calendar doesn't have.</summary>
    public XKRSummerBeachBounesItemData? GetCurWeekItemData(int weekDay) => GetItemData(CurWeek * Week + weekDay);

    /// <summary>What a day of the whole summer brings; the first day is 0.</summary>
    public XKRSummerBeachBounesItemData? GetItemData(int day) => rewards.GetValueOrDefault(day);

    public bool IsRewardWeekDay(int weekDay) => CurWeek * Week + weekDay < GetCurDay;

    // ------------------------------------------------------------------ what is due

    /// <summary>Whether a reward is due. There is one a day, and the very first comes at once.</summary>
    public bool ShouldReward => IsOn && GetCurDay < rewards.Count && (GetCurDay == 0 || Now.RewardPassedDate < LiveCalendar.Today);

    /// <summary>She has danced for the reward of that day. Until she gets it, the record owes it to her.</summary>
    public bool IsOwed => Record.OwedDate != default;

    public void Owe()
    {
        if (!ShouldReward) return;
        Record.OwedDate = LiveCalendar.Today;
        XKRStateModel.SaveState();
    }

    public bool ShouldSummerBeachEventPopup => IsOn && rewards.Count > 0 && Now.LastShowEventDate < LiveCalendar.Today;

    public void ChangeStatusSummerBeachEventShowed()
    {
        Record.LastShowEventDate = LiveCalendar.Today;
        XKRStateModel.SaveState();
    }

    /// <summary>Called when she gets the reward of the day, with the name of what she has won, or with none for fans.</summary>
    public void AfterRewardPassedDay(string itemKey)
    {
        // Whoever gets it a day late can win that day's as well.
        Record.RewardPassedDate = IsOwed ? Now.OwedDate : LiveCalendar.Today;
        Record.OwedDate = default;
        Record.RewardPassedDays++;
        if (itemKey != "") XKRStateModel.OwnPrize(itemKey);
        XKRStateModel.SaveState();
    }

    /// <summary>For developers: the next contest brings what that day has.</summary>
    public void SaveDay(int day)
    {
        Record.RewardPassedDays = Math.Max(day - 1, 0);
        Record.RewardPassedDate = Record.LastShowEventDate = LiveCalendar.Today.AddDays(-1);
        XKRStateModel.SaveState();
    }

    // ------------------------------------------------------------------ what she has won

    /// <summary>The last thing won for a salon that she hasn't used yet.</summary>
    public XKRSummerBeachBounesItemData? NewestFor(VimoSceneID salon) =>
        rewards.OrderByDescending(day => day.Key).Select(day => day.Value)
            .FirstOrDefault(reward => reward.IsItem && XKRSummerBeachConfigData.SalonOf(reward.BouneName) == salon && IsItemNewOwned(reward.BouneName));

    public bool HasWonToday(XKRSummerBeachBounesItemData reward) => Now.RewardPassedDate == LiveCalendar.Today && GetItemData(GetCurDay - 1) == reward;

    public bool IsItemNewOwned(string itemId) => Record.OwnedItems.GetValueOrDefault(itemId);

    /// <summary>What can be won here stays hidden until it is hers.</summary>
    public bool CanShowItem(string? itemKey) => itemKey == null || XKRStateModel.CanShowItem(itemKey);

    public void MarkItemUsed(string? itemKey)
    {
        if (itemKey == null || !IsItemNewOwned(itemKey)) return;
        Record.OwnedItems[itemKey] = false;
        XKRStateModel.SaveState();
    }
}

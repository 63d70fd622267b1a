using System.Globalization;

namespace Game;

/// <summary>Sets which presents she has had, and when she got the last one.</summary>
public sealed class DebugDailyGift : Component
{
    InputField daysField = null!;
    Text dateText = null!;
    Image icon = null!;
    SceneObject later = null!;

    static GameXKRDailyGiftUnit Unit => VimoRoot.GetInstance<GameXKRControl>().DailyGiftUnit;

    public static SceneObject Build() => new SceneObject(nameof(DebugDailyGift)).With<DebugDailyGift>(view =>
    {
        view.Object.Add(
            GameDebugCanvas.Line("Presents", 120).At(-140, 28),
            Kit.Field("days", 110, 3).At(-20, 28).Is(out view.daysField),
            Kit.Icon("UI/star", 60).At(80, 28).Is(out view.icon),
            GameDebugCanvas.Line("", 160).At(-125, -28).Is(out view.dateText),
            GameDebugCanvas.Do("- day", 90, () => view.Move(-1)).At(0, -28),
            GameDebugCanvas.Do("+ day", 90, () => view.Move(1)).At(100, -28).Is(out view.later),
            GameDebugCanvas.Do("Give", 80, view.RewardItem).At(160, 28));
        view.daysField.Ended += view.UpdateRewardedDays;
    });

    protected override void OnEnabled()
    {
        if (VimoRoot.Context != null) Refresh();
    }

    void Refresh()
    {
        daysField.Value = Unit.RewardPassedDays.ToString(CultureInfo.InvariantCulture);
        // There is one a day at most, and the last one can't lie in the future.
        var isToday = Unit.RewardPassedDate >= LiveCalendar.Today;
        dateText.Content = isToday ? "Last: today" : $"Last: {Unit.RewardPassedDate.ToString("d", CultureInfo.InvariantCulture)}";
        later.Active = !isToday;
        if (Unit.GetItemData(Unit.RewardPassedDays + 1) is { } next) Unit.FillItemIcon(next, icon);
    }

    void UpdateRewardedDays(string text)
    {
        if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var days)) Unit.UpdateRewardPassedDays(days);
        Refresh();
    }

    void Move(int days)
    {
        Unit.UpdateRewardPassedDate(Unit.RewardPassedDate.AddDays(days));
        Refresh();
    }

    /// <summary>Gives her the next present at once.</summary>
    void RewardItem()
    {
        Unit.MarkItemAsRewarded(Unit.GetItemData(Unit.RewardPassedDays + 1));
        Refresh();
    }
}

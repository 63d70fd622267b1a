namespace Game;

public enum RewardWeekDays { WeekDays_1, WeekDays_2, WeekDays_3, WeekDays_4, WeekDays_5, WeekDays_6, WeekDays_7 }

/// <summary>A stone on the way through the summer: a heart stands on it, and beside it somebody waits to become a fan. Or a thing lies in a
/// shell.</summary>
public sealed class GameSummerBeachRewardItem : Component
{
    const float FanHigh = 118, TodaysFanHigh = 156;

    public int Day;
    public Image m_RewardIcon = null!;
    public Text m_RewardCount = null!;
    public SceneObject m_RewardedObj = null!, m_CurWeekDayObj = null!, m_FlyObj = null!;
    public DailySingInUIRotate m_Rotate = null!;

    SceneObject stone = null!, goal = null!;

    public RewardWeekDays m_WeekDay => (RewardWeekDays)(Day % XKRSummerBeachConfigData.DaysOfWeek);
    public XKRSummerBeachBounesItemData? ItemData { get; private set; }
    public BeachFan? Fan { get; private set; }

    public static SceneObject Build(int day) => new SceneObject($"Day {day + 1}").With<GameSummerBeachRewardItem>(item => item.Day = day);

    /// <summary>Builds the stone as things stand today.</summary>
    public void InitReward(GameXKRSummerBeachUnit unit)
    {
        ItemData = unit.GetItemData(Day);
        if (ItemData == null) return;
        var (given, thing) = (Day < unit.GetCurDay, ItemData.IsItem);

        var rays = Kit.Picture("UI/rays", 190, 190, more: image => image.Color = Color.White.WithAlpha(given ? 0 : 0.45f)).At(0, 44);
        rays.With<DailySingInUIRotate>(turning => turning.firImg = rays.Get<Image>()!);
        m_Rotate = rays.Get<DailySingInUIRotate>()!;
        m_Rotate.CanRotation = !given;
        stone = Kit.Picture(thing ? given ? "Seaside/shell_open" : "Seaside/shell" : given ? "Seaside/stone_won" : "Seaside/stone_next");
        m_CurWeekDayObj = Kit.Picture("Seaside/stone_today");
        m_CurWeekDayObj.Active = false;
        m_RewardedObj = thing ? Kit.Icon("UI/badge_check", 40).At(-42, -26) : Kit.Icon("UI/star", 46).At(0, 8);
        m_RewardedObj.Active = given;
        m_FlyObj = thing ? BuildThing(ItemData, out m_RewardIcon) : BuildHeart(ItemData.Count);
        Object.Add(rays, stone, m_CurWeekDayObj, m_RewardedObj, goal = new SceneObject("Goal"));
        if (given) return;
        if (thing) goal.Add(Kit.Picture("Seaside/bubble").At(0, 96));
        else
        {
            goal.At(-60, 14).Add(BeachFan.Build(Day, FanHigh, BeachFan.Mood.Waits));
            Fan = goal.Children[0].Get<BeachFan>();
        }
        Object.Add(m_FlyObj);
    }

    public static SceneObject BuildThing(XKRSummerBeachBounesItemData prize, out Image icon)
    {
        var picture = Kit.Icon(prize.IconPath, 96);
        icon = picture.Get<Image>()!;
        GiftOnHer.Show(icon, prize);
        return new SceneObject("Fly", picture).WithLight(110).At(0, 96);
    }

    SceneObject BuildHeart(int fans)
    {
        var count = Kit.Label($"+{fans}", Hue.Pink, 27, 90, 34).At(0, 3);
        m_RewardCount = count.Get<Text>()!;
        return new SceneObject("Fly", Kit.Icon("UI/heart", 92), count).WithLight(80).At(4, 34);
    }

    /// <summary>Marks the stone of the day: it is golden, and who waits there is larger than the others and the only one who waves.</summary>
    public void SetCurWeekDay()
    {
        m_CurWeekDayObj.Active = !ItemData!.IsItem;
        if (!ItemData.IsItem) stone.Active = false;
        if (Fan == null) return;
        goal.LocalScale = new(TodaysFanHigh / FanHigh);
        Fan.Does = BeachFan.Mood.Waves;
    }

    /// <summary>Shows that the stone is hers, now that she has set her foot on it.</summary>
    public void Win()
    {
        m_CurWeekDayObj.Active = goal.Active = false;
        stone.Active = true;
        VimoSprite.SetSprite(stone.Get<Image>()!, ItemData!.IsItem ? "Seaside/shell_open" : "Seaside/stone_won", nativeSize: true);
        m_RewardedObj.Active = true;
        m_RewardedObj.PopUp(0.3f);
        m_Rotate.CanRotation = false;
        m_Rotate.firImg.FadeTo(0, 0.2f);
        stone.Get<Image>()!.Wobble(0.44f, 2);
        Joy.At(stone, JoyStep.Chosen);
    }
}

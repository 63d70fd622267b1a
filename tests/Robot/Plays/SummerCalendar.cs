using Game;

namespace Robot;

/// A postcard invites her to the beach; there she sees how far she has come in the summer, and gets what the day has for her.
static class SummerCalendar
{
    static GameXKRSummerBeachUnit Summer => VimoRoot.GetInstance<GameXKRControl>().SummerBeachUnit;
    static GameSummerBeachRewardPopup Calendar => Scenes.AllRoots().Select(root => root.GetBelow<GameSummerBeachRewardPopup>(inactive: true)).First(popup => popup != null)!;

    [Story("summer calendar", After = "first start")]
    static void Days(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        VimoRoot.GetInstance<GameGlobalData>().FlowStep = 3;
        // Tomorrow the next card comes.
        LiveCalendar.DaysAhead = 1;
        player.Tap("tomap");
        player.WaitForScene("Map");
        player.See("Map_SummerEvent");
        player.Wait(0.7f);
        player.Photograph("a shell is washed up");
        player.Reach("EnterCompetition");
        player.Wait(1);
        player.Photograph("a postcard from the sea");
        player.Tap("EnterCompetition");
        player.WaitForScene("SummerBeach");
        // She was told what there is this week, and goes on at once.
        player.Reach("GotoSelectMove");
        player.Tap("Common_Back");
        player.WaitForScene("Map");

        player.Tap("SummerBeach");
        player.WaitForScene("SummerBeach");
        player.Reach("SummerNext");
        player.Wait(1);
        player.Photograph("the first day");
        player.Tap("SummerNext");
        player.Reach("GotoSelectMove");
        foreach (var day in (int[])[1, 7, 28, 56]) GetReward(player, day);

        Summer.ChangeStatusSummerBeachEventShowed();
        player.Tap("Common_Back");
        player.WaitForScene("Map");
        player.See("News Hairsalon");
        player.Reach("Contest");
        player.Wait(1);
        player.Photograph("what she has won waits in the houses");
    }

    /// As after a contest on that day.
    static void GetReward(Player player, int day)
    {
        var record = VimoRoot.GetInstance<GameRecordStateModel>();
        Summer.SaveDay(day);
        var (fans, today, given) = (record.CharacterFans, Summer.GetItemData(day - 1)!, false);
        Calendar.onRewarded = () => given = true;
        Calendar.Init(true);
        if (Summer.GetCurDay != day) throw new StuckException($"What day {day} brings isn't kept before it flies.");
        player.Wait(0.8f);
        player.Photograph($"day {day}");
        player.Wait(1.4f);
        player.Photograph($"day {day} held up");
        player.WaitUntil("she has got it", () => given, within: 8);
        player.Wait(0.8f);
        player.Photograph($"day {day} done");
        if (today.IsItem ? !Summer.IsItemNewOwned(today.BouneName) : record.CharacterFans != fans + today.Count) throw new StuckException($"Day {day} brought nothing.");

        // A second contest on the same day ends at once.
        given = false;
        Calendar.Init(true);
        if (!given) throw new StuckException("With nothing to give, the visit doesn't end.");
        Calendar.Object.Active = false;
    }

    /// Another time she finds it in the tab that only a video opened before, and wears it.
    [Story("what the summer brought", After = "summer calendar")]
    static void Wears(Player player)
    {
        player.GoFromTheTown("Dressup", "Dressup");
        player.Tap("bottom");
        player.Wait(1);
        player.Photograph("her skirt from the beach");
        var skirt = player.See("skirts_011_001").Get<ShelfThing>()!;
        if (!skirt.IsNew) throw new StuckException("The skirt isn't new.");
        player.Tap("skirts_011_001");
        player.Wait(1);
        player.Photograph("she wears it");
        if (skirt.IsNew || player.See("bottom").IsNew()) throw new StuckException("She wears the skirt, and it is still new.");
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }
}

using Game;

namespace Robot;

/// A day on the beach: this week's apparatus, summer clothes, a show by lanterns, the reward, and home.
static class SummerBeach
{
    [Story("summer beach", After = "first start")]
    static void Day(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        var record = VimoRoot.GetInstance<GameRecordStateModel>();
        record.ShowCompleteTimes = 1;
        var wardrobe = VimoRoot.GetInstance<VimoDressStateModel>();
        var summer = VimoRoot.GetInstance<GameXKRControl>().SummerBeachUnit;

        player.GoFromTheTown("SummerBeach", "SummerBeach");
        var girl = VimoRoot.GetInstance<VimoRoleControl>().CurRole!;
        var worn = string.Join(' ', wardrobe.GetRoleDressItems(girl.DressRecordKey) ?? []);
        player.Reach("SummerNext", within: 10);
        player.Wait(2);
        player.Photograph("the summer's calendar");
        player.Tap("SummerNext");
        player.Wait(1.5f);
        player.Photograph("the beach");
        player.Reach("GotoSelectMove");
        player.Exchange("Floor", 2);
        player.Tap("GotoSelectMove");
        player.Wait(2);
        player.Photograph("choose your moves");
        foreach (var move in (int[])[0, 1, 2]) player.Tap("skillItem_" + move);
        player.Wait(0.5f);
        player.Perform();
        player.SeeTheEnd();

        player.Wait(1);
        if (summer.GetCurDay != 1 || summer.ShouldReward) throw new StuckException($"After her first day on the beach {summer.GetCurDay} rewards were given.");
        if (string.Join(' ', wardrobe.GetRoleDressItems(girl.DressRecordKey) ?? []) is var after && after != worn) throw new StuckException($"She came in {worn} and went in {after}.");
    }
}

using Game;

namespace Robot;

/// <summary>Whoever does what a hand shows gets everywhere: she needn't read, and needn't know what to do.</summary>
static class ShownTheWay
{
    static bool IsInTheTown => Scenes.Active.Name == "Map" && !Scenes.Loading;

    [Story("shown the way", Hand = Hand.Calm)]
    static void FirstDay(Player player)
    {
        player.Surprises = true;
        player.WaitForScene("CoverPage", within: 10);
        var child = new Shown(player);
        child.Until("the town is hers", () => VimoRoot.GetInstance<GameGlobalData>().FirstTimeFlowFinished && IsInTheTown);
    }

    /// <summary>HOUSE=Makeup before the command: into that house, VISITS=2 times, until she has come out with her star.</summary>
    [Story("shown in a house", After = "first start", Hand = Hand.Calm)]
    static void InAHouse(Player player)
    {
        player.GoToTheTown();
        VimoRoot.GetInstance<GameRecordStateModel>().ShowCompleteTimes = 1;
        var child = new Shown(player);
        for (var visit = 0; visit < int.Parse(Environment.GetEnvironmentVariable("VISITS") ?? "1"); visit++)
        {
            player.Tap(Environment.GetEnvironmentVariable("HOUSE") ?? "Dressup");
            player.WaitUntil("she is in there", () => !IsInTheTown);
            var (begun, most) = (Clock.RealTime, 0);
            player.Stepped += () => most = Math.Max(most, VimoRoot.GetInstance<GameGlobalData>().m_SceneScore);
            child.Until("she is back in the town", () => IsInTheTown);
            player.Say($"has been there for {Clock.RealTime - begun:0} seconds, {most} points");
        }
    }

    /// <summary>On a new day she gets a present, is led to the house where it lies, uses it there, and comes out with her third star: then her next
    /// show calls. DAY=5 before the command: the fifth present.</summary>
    [Story("shown her present", Hand = Hand.Calm)]
    static void Present(Player player)
    {
        player.Surprises = true;
        player.WaitForScene("CoverPage", within: 10);
        Town.IsOnHerOwn();
        var record = VimoRoot.GetInstance<GameRecordStateModel>();
        record.SetFirstEnteredScene(VimoSceneID.Makeup, false);
        record.currentStar = 2;
        DailyGift.ComesTomorrow(int.Parse(Told.Of("DAY") ?? "1"));
        var child = new Shown(player);
        child.Until("a house calls her", () => PointedAt() != null);
        Player.Expect(PointedAt() == NewsIn(), $"Her present lies in {NewsIn()}, and the hand points at {PointedAt()}.");
        child.Until("she is in there", () => !IsInTheTown);
        child.Until("she is back in the town", () => IsInTheTown);
        player.Reach("Contest");
        Player.Expect(NewsIn() == null, $"Her present still waits in {NewsIn()}.");
        child.Until("she goes on", () => !IsInTheTown);
        player.WaitForScene("Contest");
    }

    /// <summary>The house at which a bubble shows something new, and the one at which a hand points.</summary>
    static string? NewsIn() => Scenes.FindParts<MapHouseButton>().Find(house => Player.Find($"News {house.m_SceneID}").Any())?.Object.Name;
    static string? PointedAt() => Scenes.FindParts<MapHouseButton>().Find(house => house.Hand != null)?.Object.Name;
}

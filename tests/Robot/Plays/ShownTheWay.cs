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
}

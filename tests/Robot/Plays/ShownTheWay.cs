using Game;

namespace Robot;

/// <summary>Whoever does what a hand shows gets everywhere: she needn't read, and needn't know what to do.</summary>
static class ShownTheWay
{
    static bool IsInTheTown => Scenes.Active.Name == "Map" && !Scenes.Loading && !VimoSceneSwitchControl.UnderWay;

    /// <summary>From the very first start through her whole first day, into every house. When nothing calls her in the town, she goes into the next one
    /// that she hasn't seen.</summary>
    [Story("shown the way", Hand = Hand.Calm)]
    static void FirstDay(Player player)
    {
        player.Surprises = true;
        player.WaitForScene("CoverPage", within: 10);
        var child = new Shown(player) { Likes = thing => thing.Name == Start.HerCard || !thing.Name.StartsWith("character", StringComparison.Ordinal) };
        child.Until("the town is hers", () => VimoRoot.GetInstance<GameGlobalData>().FirstTimeFlowFinished && IsInTheTown);
        var seen = new HashSet<string>();
        while (Scenes.FindParts<MapHouseButton>().Find(house => house.IsBuilt && !seen.Contains(house.Object.Name)) is { } next)
        {
            child.Until("she goes into a house", () => !IsInTheTown, () => player.GoesInto(next.Object.Name));
            seen.Add(child.ComesBackWithHerStar(player));
        }
    }

    /// <summary>Unless something lies over the town.</summary>
    static bool GoesInto(this Player player, string house)
    {
        if (!Player.Clickable().Any(thing => thing.Get<MapHouseButton>() != null)) return false;
        player.Tap(house);
        return true;
    }

    /// <summary>Answers in which house she was.</summary>
    static string ComesBackWithHerStar(this Shown child, Player player)
    {
        player.WaitUntil("she is in there", () => !Scenes.Loading && !VimoSceneSwitchControl.UnderWay);
        var her = VimoRoot.GetInstance<GameGlobalData>();
        var (house, begun, most, wins) = ($"{her.CurSceneID}", Clock.RealTime, 0, Scenes.FindPart<GoldScoreBarView>() != null);
        child.Until("she is back in the town", () =>
        {
            most = Math.Max(most, her.m_SceneScore);
            return IsInTheTown;
        });
        Player.Expect(!wins || most >= 100, $"She comes back from {house} with {most} points.");
        player.Say($"was in {house} for {Clock.RealTime - begun:0} seconds");
        return house;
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

using Game;

namespace Robot;

/// <summary>Whoever does what a hand shows gets everywhere: she needn't read, and needn't know what to do.</summary>
static class ShownTheWay
{
    static readonly GameRecordStateModel record = VimoRoot.GetInstance<GameRecordStateModel>();

    [Story("shown the way", Hand = Hand.Calm)]
    static void FirstDay(Player player)
    {
        player.Surprises = true;
        player.WaitForScene("CoverPage", within: 10);
        var child = new Shown(player);
        child.Until("the town is hers", () => VimoRoot.GetInstance<GameGlobalData>().FirstTimeFlowFinished && IsInTheTown);
        var visited = new HashSet<string>();
        child.Until("she has been in every house", () => IsInTheTown && Next() == null, () =>
        {
            if (!IsInTheTown) visited.Add(Scenes.Active.Name);
            return false;
        });

        MapHouseButton? Next() => Scenes.FindParts<MapHouseButton>().Find(house => !visited.Contains(house.Object.Name));
    }

    static bool IsInTheTown => Scenes.Active.Name == "Map" && !Scenes.Loading;
}

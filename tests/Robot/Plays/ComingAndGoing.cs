/*
 * Goes four times through five rooms, with the town after each, and counts what lives on in the
 * kept scene. It also listens from the start for how often a first scene is announced.
 */
namespace Robot;

/// <summary>In and out of the same rooms: each is announced, and none leaves anything behind.</summary>
static class ComingAndGoing
{
    static readonly Game.VimoSceneID[] rooms = [Game.VimoSceneID.Gym, Game.VimoSceneID.Dressup, Game.VimoSceneID.Hairsalon, Game.VimoSceneID.Makeup, Game.VimoSceneID.Spa];

    [Story("coming and going", After = "first start")]
    static void Play(Player player)
    {
        var first = new List<string>();
        player.WaitUntil("the game has its signals", () => Quorvel.VimoRoot.Context != null, within: 5);
        // Added before the cover page is awaited, so its announcement isn't missed. It stays on
        // through all the rounds, and a later one would be noted too.
        Quorvel.VimoRoot.GetInstance<FirstSceneLoadedSignal>().AddListener(first.Add);
        player.WaitForScene("CoverPage", within: 10);
        for (var i = 0; i < 4; i++)
        {
            player.Photograph("the title comes out of the dark");
            player.Wait(0.1f);
        }
        player.GoToTheTown();
        var held = new List<int>();
        for (var round = 0; round < 4; round++)
        {
            foreach (var room in rooms)
            {
                Enter(player, room);
                Enter(player, Game.VimoSceneID.Map);
            }
            held.Add(Scenes.Kept.Objects.Sum(root => root.Subtree().Count()));
            player.Say($"after round {round + 1}: {held[^1]} things live on, {Resources.Count} resources are held");
        }
        if (first is not ["CoverPage"]) throw new StuckException($"The first scene was announced {first.Count} times.");
        // Compared with the second round, not the first, so that what is made once on early visits
        // may stay. Counts of 40, 44, 44, 44 pass; a last count of 45 fails.
        if (held[^1] > held[1]) throw new StuckException("What lives on grows with each visit.");
    }

    /// <summary>
    /// Waits for a running change to end before it asks for the next.
    /// </summary>
    static void Enter(Player player, Game.VimoSceneID room)
    {
        player.WaitUntil("the way is free", () => !Game.VimoSceneSwitchControl.UnderWay);
        Game.VimoMainController.EnterScene(room);
        var name = Game.VimoMainController.Instance.StartModule.GetSceneModuleData(room)!.sceneName;
        player.WaitUntil($"the scene is {name}", () => Scenes.Active.Name == name && !TouchLock.Closed);
        player.WaitUntil("the framework has heard of it", () => Quorvel.VimoRoot.GetInstance<GameStateModel>().CurrentSceneName == name, within: 2);
    }
}

using Game;

namespace Robot;

/// A child who can't read waits in each room: before long a hand shows her what can be done there.
static class Waiting
{
    const float Patience = 10;

    static readonly VimoSceneID[] rooms =
        [VimoSceneID.Dressup, VimoSceneID.Makeup, VimoSceneID.Hairsalon, VimoSceneID.NailSalon, VimoSceneID.CoverShoot, VimoSceneID.Spa, VimoSceneID.Clinic, VimoSceneID.Gym];

    [Story("a child who waits", After = "first start")]
    static void Play(Player player)
    {
        player.GoToTheTown();
        var without = new List<string>();
        foreach (var room in rooms)
        {
            player.WaitUntil("the way is free", () => !VimoSceneSwitchControl.UnderWay);
            VimoMainController.EnterScene(room);
            player.WaitUntil($"she is in {room}", () => VimoRoot.GetInstance<GameGlobalData>().CurSceneID == room && !VimoSceneSwitchControl.UnderWay);
            var since = Clock.RealTime;
            while (!HandIsSeen() && Clock.RealTime - since < Patience) player.Step();
            if (HandIsSeen()) player.Say($"{room}: a hand after {Clock.RealTime - since:0.0} seconds");
            else without.Add(room.ToString());
            player.Wait(0.6f);
            player.Photograph($"{room} shows what to do");
        }
        if (without.Count > 0) throw new StuckException($"No hand shows what can be done in {string.Join(", ", without)}.");
    }

    static bool HandIsSeen()
    {
        var hand = Resources.Load<Sprite>("UI/hand");
        return Scenes.FindParts<Image>().Any(image => image.Sprite == hand && image.Alpha > 0 && image.Object.WorldScale.Y > 0.001f && HitTest.PlaceOf(image.Object) != null);
    }
}

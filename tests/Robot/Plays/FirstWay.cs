using Game;

namespace Robot;

/// <summary>A new girl goes wherever she is led: dressing room, first show, the board, and then the town is hers.</summary>
static class FirstWay
{
    /// <summary>What leads on, nearest first. Where nothing does, she tries things on.</summary>
    public static readonly string[] Leads =
        ["Popup_Save", "Popup_Close", "CloseRank", "Ground", "GuideButton", "tomap", "Next", "Floor", "GotoSelectMove", "ToDance", "skillItem_0", "DanceVote02", "Talk_ok", "BtnContestShareClose"];

    [Story("first way", After = "first start")]
    static void Led(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        DailyGift.ComeAgain(player);
        var her = VimoRoot.GetInstance<GameGlobalData>();
        for (var second = 0; !her.FirstTimeFlowFinished; second++)
        {
            if (second > 900) throw new StuckException($"After a quarter of an hour she is still being led. There is: {Player.Offers()}.");
            player.Wait(1);
            if (Player.Find("ShapingNamePopup").Any()) player.Type("Mia");
            if (Player.Find("Neck").Any() && Player.Clickable().Any(thing => thing.Name == "Medal")) player.Drag("Prize/Medal", "Neck");
            if (player.TapFirst(Leads)) continue;
            var shelf = Player.Clickable().Where(thing => thing.Get<ShelfThing>() is { Chosen: false }).ToList();
            if (shelf.Count > 0) player.TapAt(HitTest.PlaceOf(shelf[Chance.Index(shelf.Count)])!.Value);
        }
        if (Scenes.Active.Name != "Map" || her.recordStateModel.ShowCompleteTimes != 1) throw new StuckException($"Her first way ends in {Scenes.Active.Name} after {her.recordStateModel.ShowCompleteTimes} shows.");
        player.Say("may go wherever she likes");
    }
}

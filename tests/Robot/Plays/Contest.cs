namespace Robot;

/// From the town through a whole contest and back.
static class Contests
{
    [Story("floor contest", After = "first start")]
    static void Floor(Player player)
    {
        player.GoFromTheTown("Contest", "Contest");
        player.Choose("Floor");
        player.Tap("btn_dance_001");
        player.Tap("btn_dance_002");
        player.Tap("btn_dance_003");
        player.Wait(0.5f);
        player.Photograph("chosen moves");
        player.Perform();
        player.SeeTheEnd();
        player.SeeHerPlace();
    }

    [Story("vault contest", After = "first start")]
    static void Vault(Player player)
    {
        player.GoFromTheTown("Contest", "Contest");
        player.Choose("Vault");
        player.Tap("btn_vault_03");
        player.Wait(0.5f);
        player.Perform();
        player.SeeTheEnd();
        player.SeeHerPlace();
    }

    static void Choose(this Player player, string apparatus)
    {
        player.Reach(apparatus);
        player.Wait(1);
        player.Photograph("four apparatus");
        player.Tap(apparatus);
        player.Wait(2);
        player.Photograph("her hall");
        player.Tap("GotoSelectMove");
        player.Wait(2);
        player.Photograph("choose your moves");
    }

    /// The whole show. Once she holds it, and goes on.
    static void Perform(this Player player)
    {
        player.Tap("ToDance");
        player.Wait(9);
        player.PressBack();
        player.Wait(1);
        player.Photograph("pause");
        player.Tap("PausePopup/Popup_Close");
        player.Wait(1);
        for (var i = 0; i < 60 && !Player.Clickable().Any(thing => thing.Name == "Popup_Close"); i++)
        {
            player.Wait(1.5f);
            player.Photograph("show");
        }
    }

    /// Her film, the judges, a rival, the marks and the medal.
    static void SeeTheEnd(this Player player)
    {
        foreach (var card in (string[])["SaveVideo", "FinalScore", "SharePopup"])
        {
            for (var second = 0; second < 60 && !Player.Clickable().Any(thing => thing.Name == "Popup_Close"); second++)
            {
                player.Wait(1);
                if (Player.Clickable().Any(thing => thing.Name == "Ground")) player.Tap("Ground");
            }
            player.Wait(1);
            player.Photograph(card);
            player.Tap("Popup_Close");
            player.Wait(1);
        }
        player.WaitForScene("Map");
    }

    /// The town shows her climb, and asks for her name after the first show.
    static void SeeHerPlace(this Player player)
    {
        player.Wait(3);
        player.Photograph("her new place");
        player.See("GameLevelUp", within: 20);
        player.Wait(1);
        player.Tap("Popup_Close");
        LeaderboardsStory.Listen(player, 2);
        player.See("ShapingNamePopup");
        player.Wait(0.6f);
        player.Type("Mia");
        player.Tap("Popup_Save");
        LeaderboardsStory.Listen(player, 1);
        player.Reach("CloseRank");
        player.Tap("CloseRank");
        player.Reach("Contest");
        player.Photograph("the town again");
    }
}

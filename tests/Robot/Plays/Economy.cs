/*
 * Plays the economy room and compares what she holds with numbers worked out beforehand. Enter
 * opens the room for both stories. The first spends energy, lets time pass with the room's own
 * buttons, takes presents and shops; the second starts from what that left and finds her purchase
 * again. The amounts build on each other, so a changed price or step shifts the checks after it.
 */
namespace Robot;

static class EconomyStory
{
    static int Held(CurrenciesType coin) => VimoRoot.GetInstance<CurrencyStateModel>().GetCurrencyAmount(coin);

    static void Enter(Player player)
    {
        // The templates of this assembly are registered before the scene is loaded, so that it can
        // use them.
        Templates.RegisterAll(typeof(Player).Assembly);
        Scenes.Load("gallery/economy");
        player.WaitForScene("economy/room");
        player.Wait(1);
    }

    /// <summary>Spends all her energy, waits for more, takes presents and shops.</summary>
    [Story("economy", Hand = Hand.Calm)]
    static void Play(Player player)
    {
        Enter(player);
        player.Photograph("room");
        for (var i = 0; i < 6; i++)
        {
            player.Tap("Train");
            // The first wait is short, to catch her while she trains.
            player.Wait(i == 0 ? 0.4f : 1);
            if (i == 0) player.Photograph("trained");
        }
        player.Photograph("no energy left");
        // Six taps meet energy for five, so the last one brings nothing, and 150 coins are five
        // times 30.
        Player.Expect((Held(CurrenciesType.energy), Held(CurrenciesType.soft)) == (0, 150), "Five trainings are to be had, and each is paid.");
        player.Tap("+5 min");
        player.Wait(1.5f);
        Player.Expect(Held(CurrenciesType.energy) == 0, "The first wait only starts the clock.");
        player.Tap("+5 min");
        player.Tap("+5 min");
        player.Wait(1.5f);
        // Fifteen minutes have passed, but the first five gave nothing, so the other two steps
        // bring one piece each.
        Player.Expect(Held(CurrenciesType.energy) == 2, "Ten minutes bring two pieces of energy.");

        player.Tap("Gift");
        player.Wait(1);
        player.Photograph("present");
        player.Tap("Reward/Mask");
        player.Wait(3);
        player.Photograph("its prize");
        player.Tap("RewardNext");
        player.Wait(1.5f);
        // 150 coins are from her training and 20 from the present.
        Player.Expect(Held(CurrenciesType.soft) == 170, "Her first present holds 20 coins.");
        // No day has passed since the last present, so this tap comes too soon; after "+1 d" below
        // it is tried again.
        player.Tap("Gift");
        player.Wait(0.4f);
        player.Photograph("not yet");

        player.Tap("Shop");
        player.Wait(1);
        player.Photograph("shop");
        player.Tap("leotards_024_001");
        player.Wait(0.25f);
        player.Photograph("bought");
        player.Wait(1);
        player.Tap("leotards_016_001");
        player.Wait(1);
        player.Tap("jacket_011_001");
        player.Wait(0.4f);
        player.Photograph("too early");
        player.Wait(1);
        player.Tap("beach");
        player.Wait(1);
        player.Tap("ShopModal/treasures");
        player.Wait(0.8f);
        player.Photograph("treasures");
        player.Tap("energy_5");
        player.Wait(1);
        player.Tap("ShopModal/Popup_Close");
        player.Wait(2);
        player.Photograph("dressed");

        player.Tap("+1 d");
        player.Wait(1.2f);
        player.Photograph("tomorrow");
        player.Tap("Gift");
        player.Wait(6);
        player.Tap("RewardNext", within: 8);
        player.Wait(1.5f);
    }

    /// <summary>What she has is there again.</summary>
    [Story("economy again", After = "economy", Hand = Hand.Calm)]
    static void Return(Player player)
    {
        Enter(player);
        player.Photograph("room");
        // It was bought in the story before, so this shows that the inventory was kept and read
        // again.
        Player.Expect(VimoRoot.GetInstance<InventoryStateModel>().HasItem("leotards_024_001"), "What she bought is hers.");
        player.Tap("Shop");
        player.Wait(1);
        player.Photograph("shop");
        player.Tap("ShopModal/Popup_Close");
        player.Wait(1);
    }
}

/*
 * Plays the daily presents: they come down in the town, fly to a house and stay marked as new
 * there until she uses them. The game's record counts the gifts she has had, and the public
 * methods set that count so that other stories can begin in a known state. The stories here move
 * the day or the hour in LiveCalendar, enter the town, and compare the count, the marks and the
 * town itself with what should have happened.
 */
using Game;

namespace Robot;

/// <summary>Each day a present comes down into the town, and its thing flies to the house where it belongs.</summary>
static class DailyGift
{
    static GameXKRControl Live => VimoRoot.GetInstance<GameXKRControl>();
    static GameXKRDailyGiftUnit Gifts => Live.DailyGiftUnit;

    /// <summary>
    /// Stands in the count for having had all gifts. ComeAgain knows it by this exact value.
    /// </summary>
    const int All = 1000;
    static XKRDailyGiftRecordData Record => VimoRoot.GetInstance<GameXKRStateModel>().DailyGiftRecordData;

    /// <summary>For stories about other things.</summary>
    public static void HadEverything()
    {
        Gifts.UpdateRewardPassedDate();
        Record.RewardPassedDays = All;
        Live.SummerBeachUnit.ChangeStatusSummerBeachEventShowed();
    }

    /// <summary>From tomorrow on they come to her as to everybody.</summary>
    public static void ComeAgain(Player player)
    {
        player.Surprises = true;
        // The count starts over only from the value that HadEverything sets: 1000 becomes 0, but 3
        // stays 3.
        if (Gifts.RewardPassedDays == All) Record.RewardPassedDays = 0;
    }

    /// <summary>The first gift came this morning, and she hasn't used it.</summary>
    public static void HadTheFirst()
    {
        // Nothing is marked as used here, unlike in ComesTomorrow, so the thing is still new.
        Record.RewardPassedDays = 0;
        Gifts.UpdateRewardPassedDays(1);
    }

    /// <summary>She has had those before it, and has used them all.</summary>
    public static void ComesTomorrow(int gift)
    {
        Record.RewardPassedDays = 0;
        // For gift 3 the first two are handed out now, and the day added below makes the third one
        // due.
        Gifts.UpdateRewardPassedDays(gift - 1);
        // The keys are copied first, so that marking may change the record during the loop.
        foreach (var had in Record.OwnedItems.Keys.ToList()) Gifts.MarkItemUsed(had);
        LiveCalendar.DaysAhead++;
        Live.SummerBeachUnit.ChangeStatusSummerBeachEventShowed();
    }

    static void GoToTheTown(Player player)
    {
        player.Surprises = true;
        player.WaitForScene("CoverPage", within: 10);
        ComeAgain(player);
        VimoRoot.GetInstance<GameGlobalData>().FlowStep = 3;
        Live.SummerBeachUnit.ChangeStatusSummerBeachEventShowed();
        player.Tap("tomap");
        player.WaitForScene("Map");
    }

    [Story("daily gift", After = "first start")]
    static void Gift(Player player)
    {
        GoToTheTown(player);
        player.Wait(1.2f);
        player.Photograph("a present comes down");
        player.Wait(1.3f);
        player.Photograph("it has landed");
        player.Wait(0.6f);
        player.Photograph("it opens");
        player.Reach("Gift 1");
        player.Wait(0.6f);
        player.Photograph("seven days");
        player.Tap("Gift 1");
        // Counted at the tap, while the thing has yet to fly, so the gift doesn't depend on the
        // flight coming to its end.
        if (Gifts.RewardPassedDays != 1) throw new StuckException("The gift isn't kept before it flies.");
        player.Wait(1.4f);
        player.Photograph("held up");
        player.Wait(1.1f);
        player.Photograph("on its way");
        player.See("News Dressup");
        player.Wait(0.8f);
        player.Photograph("something new is in there");
        Town.ExpectHand(player, "Dressup");
        player.Photograph("a hand points there");

        player.Tap("News Dressup");
        player.WaitForScene("Dressup");
        player.Tap("sock");
        player.Wait(1);
        player.Photograph("marked new");
        var slippers = player.See("shoes_003_001").Get<ShelfThing>()!;
        if (!slippers.IsNew) throw new StuckException("The slippers aren't marked as new.");
        player.Tap("shoes_003_001");
        player.Wait(0.8f);
        if (slippers.IsNew) throw new StuckException("She wears the slippers, and they are still new.");
        player.Tap("Common_Back");
        player.WaitForScene("Map");
        player.Reach("Dressup");
        if (Player.Find("News Dressup").Any()) throw new StuckException("The bubble is still there, though she has used the gift.");

        // Tomorrow and the days after it; a box ends the week.
        for (var day = 2; day <= 8; day++)
        {
            player.PressBack();
            player.WaitForScene("CoverPage");
            LiveCalendar.DaysAhead++;
            Live.SummerBeachUnit.ChangeStatusSummerBeachEventShowed();
            player.Tap("tomap");
            player.WaitForScene("Map");
            // Seven gifts go round: day 7 is Gift 7, and day 8 is Gift 1 again.
            player.Reach($"Gift {(day - 1) % 7 + 1}");
            player.Wait(0.6f);
            player.Photograph($"day {day}");
            // Three ways to take a gift are tried in turn: the back key on days 3 and 6, TakeGift
            // on 4 and 7, the gift itself on 2, 5 and 8. The count of 8 after the loop shows that
            // each of them works.
            if (day % 3 == 0) player.PressBack();
            else player.Tap(day % 3 == 1 ? "TakeGift" : $"Gift {(day - 1) % 7 + 1}");
            player.Wait(1.4f);
            if (day == 7) player.Photograph("the box is held up");
            player.Reach("Contest");
            player.Wait(1);
            player.Photograph($"after day {day}");
        }
        if (Gifts.RewardPassedDays != 8) throw new StuckException($"She has had {Gifts.RewardPassedDays} gifts in eight days.");
    }

    /// <summary>In the morning the town is entered anew, once; but not while she does anything there.</summary>
    [Story("good morning", After = "first start")]
    static void Morning(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        VimoRoot.GetInstance<GameRecordStateModel>().ShowCompleteTimes = 1;
        LiveCalendar.Hour = 21;
        GoToTheTown(player);
        player.Tap("Gift 1");
        player.Reach("Contest");
        player.Wait(2);
        player.Photograph("in the evening");
        var town = Scenes.FindPart<GameMapSceneManager>();

        LiveCalendar.DaysAhead++;
        Live.SummerBeachUnit.ChangeStatusSummerBeachEventShowed();
        // The date has changed but the hour is still 21, so nothing may happen yet.
        Stays("in the night", 20);
        player.Tap("Settings");
        // Now it is morning, but the open settings must hold the town back.
        LiveCalendar.Hour = 9;
        Stays("behind the settings", 20);
        player.Tap("Popup_Close");
        player.Drag(Window.Size * new Vector2(0.6f, 0.3f), Window.Size * new Vector2(0.4f, 0.3f), 8);
        Stays("under her finger", 3);
        // She does nothing any more, so the town has to be entered by itself for the second gift
        // to come.
        player.Reach("Gift 2", within: 20);
        player.Wait(1);
        player.Photograph("in the morning");
        player.PressBack();
        player.Reach("Contest");
        player.Wait(2);
        player.Photograph("by day");
        // The town is another one now. Stays reads this variable at each call, so it must be set
        // anew before the last check.
        town = Scenes.FindPart<GameMapSceneManager>();
        Stays("after its gift", 60);

        void Stays(string when, float seconds)
        {
            player.Wait(seconds);
            // A town that is gone and a change of scenes that has just begun both count as
            // entering anew.
            if (town == null || VimoSceneSwitchControl.UnderWay) throw new StuckException($"The town is entered anew {when}.");
        }
    }

    /// <summary>Make-up and things for her nails are marked until she takes them.</summary>
    [Story("gifts in the salons", After = "first start")]
    static void InTheSalons(Player player)
    {
        player.GoToTheTown();
        // Starting from none, seven gifts are handed out and none is used, so the things tried
        // below have to be new.
        Record.RewardPassedDays = 0;
        Gifts.UpdateRewardPassedDays(7);
        Use(player, "Makeup", "Makeup", "Cheek", "Cheek_002");
        Use(player, "NailSalon", "Nail", "nailsalon_sticker", "nailsalon_Sticker_002");
    }

    /// <summary>
    /// Begins and ends in the town, so calls can follow one another. The name to tap and the scene
    /// that opens are given apart because they can differ, as NailSalon and Nail do.
    /// </summary>
    static void Use(Player player, string house, string scene, string tab, string thing)
    {
        player.Tap(house);
        player.WaitForScene(scene);
        player.Wait(2);
        player.Tap(tab);
        player.Wait(1);
        player.Photograph($"new in {house}");
        var gift = player.See(thing);
        // A thing without a GameButtonStateControl passes the second test; one that has it and
        // isn't purchased counts as locked.
        if (!gift.IsNew() || gift.Get<GameButtonStateControl>() is { IsPurchased: false }) throw new StuckException($"{thing} isn't new, or it is locked.");
        player.Drag(player.Reach(thing), Window.Size * new Vector2(0.36f, 0.5f), 1);
        player.Wait(0.5f);
        if (gift.IsNew() || player.See(tab).IsNew()) throw new StuckException($"{thing} is still new, though she has used it.");
        player.Photograph($"used in {house}");
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }

    /// <summary>The computer was in the future, and then it wasn't.</summary>
    [Story("gift after the clock was set back", After = "daily gift")]
    static void SetBack(Player player)
    {
        GoToTheTown(player);
        player.Reach("Contest");
        player.PressBack();
        // The story before this one ended seven days ahead with eight gifts had. One day ahead is
        // earlier than that, and yet the ninth gift must come, which is (9 - 1) % 7 + 1 = Gift 2.
        LiveCalendar.DaysAhead = 1;
        GoToTheTown(player);
        player.Tap("Gift 2");
        player.Reach("Contest");
    }
}

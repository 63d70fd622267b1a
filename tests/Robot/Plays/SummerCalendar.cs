/*
 * Follows the invitation to the beach, then has the calendar pay out chosen days and checks what
 * the record holds afterwards. Days walks the way there and calls GetReward for each chosen day,
 * which sets the day, runs the popup twice and hides it. Wears doesn't count on those payments: it
 * hands her the item prizes from the shipped table itself, then tries some in the dressing room,
 * the hair salon and the make-up house, where a prize must stop being new once it is used.
 */
using Game;

namespace Robot;

/// <summary>A postcard invites her to the beach; there she sees how far she has come in the summer, and gets what the day has for her.</summary>
static class SummerCalendar
{
    static GameXKRSummerBeachUnit Summer => VimoRoot.GetInstance<GameXKRControl>().SummerBeachUnit;
    /// <summary>
    /// Inactive objects are searched too, because GetReward hides the popup when it is done and has
    /// to find it again for the next day. Where no root holds one, First throws.
    /// </summary>
    static GameSummerBeachRewardPopup Calendar => Scenes.AllRoots().Select(root => root.GetBelow<GameSummerBeachRewardPopup>(inactive: true)).First(popup => popup != null)!;

    [Story("summer calendar", After = "first start")]
    static void Days(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        VimoRoot.GetInstance<GameGlobalData>().FlowStep = 3;
        // Tomorrow the next card comes.
        LiveCalendar.DaysAhead = 1;
        player.Tap("tomap");
        player.WaitForScene("Map");
        player.See("Map_SummerEvent");
        player.Wait(0.7f);
        player.Photograph("a shell is washed up");
        player.Reach("EnterCompetition");
        player.Wait(1);
        player.Photograph("a postcard from the sea");
        player.Tap("EnterCompetition");
        player.WaitForScene("SummerBeach");
        // She was told what there is this week, and goes on at once.
        player.Reach("GotoSelectMove");
        // She leaves without a show, so that the second visit still finds the first day's
        // calendar.
        player.Tap("Common_Back");
        player.WaitForScene("Map");

        player.Tap("SummerBeach");
        player.WaitForScene("SummerBeach");
        player.Reach("SummerNext");
        player.Wait(1);
        player.Photograph("the first day");
        // The place has to be taken before the tap, while the button is still there to be
        // measured. Afterwards the same spot is tested as if a second tap landed on it; nothing
        // lying there is fine as well.
        var finger = HitTest.PlaceOf(player.See("SummerNext"))!.Value;
        player.Tap("SummerNext");
        player.Reach("GotoSelectMove");
        Player.Expect(HitTest.At(finger)?.Object.Name != "GotoSelectMove", "A tap too many skips her hall and her tune.");
        foreach (var day in (int[])[1, 7, 28, 56]) GetReward(player, day);

        // Marks the card as shown before she goes back, so that it doesn't come up over the map,
        // where the houses are to be looked at.
        Summer.ChangeStatusSummerBeachEventShowed();
        player.Tap("Common_Back");
        player.WaitForScene("Map");
        player.See("News Hairsalon");
        player.Reach("Contest");
        player.Wait(1);
        player.Photograph("what she has won waits in the houses");
    }

    /// <summary>As after a contest on that day.</summary>
    static void GetReward(Player player, int day)
    {
        var record = VimoRoot.GetInstance<GameRecordStateModel>();
        Summer.SaveDay(day);
        // Days count from 1 and the table from 0, so day 28 is read at 27. The fans are noted
        // before the popup runs, for they are compared with the new number below.
        var (fans, today, given) = (record.CharacterFans, Summer.GetItemData(day - 1)!, false);
        // Set before Init, because Init may call it before it returns, as the second run below
        // expects.
        Calendar.onRewarded = () => given = true;
        Calendar.Init(true);
        // Checked without any waiting: the reward must be stored when Init returns, so that
        // leaving during the animation can't lose it.
        if (Summer.GetCurDay != day) throw new StuckException($"What day {day} brings isn't kept before it flies.");
        player.Wait(0.8f);
        player.Photograph($"day {day}");
        player.Wait(1.4f);
        player.Photograph($"day {day} held up");
        player.WaitUntil("she has got it", () => given, within: 8);
        player.Wait(0.8f);
        player.Photograph($"day {day} done");
        // An item must be owned and marked as new. Anything else is fans, and they must match
        // exactly: 530 and a Count of 100 make 630.
        if (today.IsItem ? !Summer.IsItemNewOwned(today.BouneName) : record.CharacterFans != fans + today.Count) throw new StuckException($"Day {day} brought nothing.");

        // A second contest on the same day ends at once.
        given = false;
        // onRewarded is still the one set above, and no time passes before the check, so with
        // nothing to give Init has to call it directly.
        Calendar.Init(true);
        if (!given) throw new StuckException("With nothing to give, the visit doesn't end.");
        Calendar.Object.Active = false;
    }

    static readonly string[] clothes = ["skirts_011_001", "accessories_011_001", "tight_011_001", "jacket_011_001", "leotards_024_001"];

    /// <summary>Another time she finds each prize in the tab that only a video opened before, and wears it.</summary>
    [Story("what the summer brought", After = "summer calendar")]
    static void Wears(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        var hers = VimoRoot.GetInstance<GameXKRStateModel>();
        // Days that bring fans are passed over, since only items can be found in a tab.
        foreach (var day in XKRSummerBeachConfigData.Shipped.SummerBeachBoune)
            if (day.Bounes.IsItem) hers.OwnPrize(day.Bounes.BouneName);
        player.GoFromTheTown("Dressup", "Dressup");
        foreach (var prize in clothes)
        {
            // The tab's name comes from the item's own category, so the story finds the prize even
            // if it is moved to another tab.
            var tab = VimoRoot.GetInstance<VimoAssetControl>().ConfigHolder!.ItemHolderDic[prize].Category!.id;
            player.Tap(tab);
            player.Wait(1);
            player.Photograph(prize + " from the beach");
            // The same shelf thing is kept and asked again after she wears the prize, so its mark
            // has to go out while the shelf stays open.
            var thing = player.See(prize).Get<ShelfThing>()!;
            if (!thing.IsNew) throw new StuckException($"{prize} isn't new.");
            player.Tap(prize);
            player.WaitUntil($"she wears {prize}", () => Her.Dress.ItemIsDressed(prize), within: 3);
            player.Wait(1);
            player.Photograph($"she wears {prize}");
            if (thing.IsNew) throw new StuckException($"She wears {prize}, and it is still new.");
        }
        if (player.See("bottom").IsNew()) throw new StuckException("Skirt and tights have been worn, and their tab is still new.");
        player.Tap("Common_Back");
        player.WaitForScene("Map");

        player.Tap("Hairsalon");
        player.WaitForScene("HairSalon");
        player.Wait(2.5f);
        Hairdressing.Wash(player);
        player.Tap("hairsalon_shape_002");
        player.WaitUntil("she has the cut from the beach", () => Her.Dress.ItemIsDressed(HairSalonData.CutId(2)), within: 5);
        player.Wait(1.5f);
        player.Photograph("the cut from the beach");
        player.OpenTab("HairColorAuto", "Hair salon_button_color_auto_022");
        player.Tap("Hair salon_button_color_auto_022");
        player.Wait(2);
        player.Photograph("the colour from the beach");
        // The record has its own names for what was tapped: the button ending in color_auto_022 is
        // hair_color_022 there, and the cut hairsalon_shape_002 is hair_002. Both must have lost
        // their mark.
        if (hers.IsItemNewOwned(VimoSceneID.Hairsalon, "hair_color_022") || hers.IsItemNewOwned(VimoSceneID.Hairsalon, "hair_002")) throw new StuckException("Her hair is done, and cut or colour are still new.");
        player.Tap("Common_Back");
        player.WaitForScene("Map");

        player.Tap("Makeup");
        player.WaitForScene("Makeup");
        player.Wait(2);
        // The tab bears the name of the enum's member, so renaming one without the other would
        // leave nothing to tap.
        player.Tap(nameof(VimoMakeupCategory.Painting));
        player.See("Painting_011");
        player.Wait(1);
        // Painting_011 is asked for by 10, one less than its name says, whereas the cut 002 above
        // is asked for by 2.
        MakeupStory.Paint(player, "Painting_011", MakeupData.SpotsOf(VimoMakeupCategory.Painting, 10), rows: 9);
        player.Photograph("the picture from the beach on her face");
        // The record writes the name with a small p, the shelf with a capital one.
        if (hers.IsItemNewOwned(VimoSceneID.Makeup, "painting_011")) throw new StuckException("It is on her face, and still new.");
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }

    static VimoRoleEntity Her => VimoRoot.GetInstance<VimoRoleControl>().CurRole!;
}

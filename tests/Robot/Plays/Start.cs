/*
 * Plays the way from the title into the town and through the dressing room, the creator and her
 * profile, and holds the steps that other plays begin with. The story "first start" chooses a girl
 * and a country and sees the morning; the stories that name it in After build on what it leaves
 * behind. Those begin at the title again, mostly through GoToTheTown, which sets the step of the
 * introduction before it taps. Pictures are taken along the way, and a story fails when an awaited
 * thing doesn't come or an expectation doesn't hold.
 */
namespace Robot;

/// <summary>From the title into the town, and through all houses that are open.</summary>
static class Start
{
    /// <summary>The card on which the girl stands who is to be hers.</summary>
    public static string HerCard => $"character{1 + Array.IndexOf(Game.GameGlobalData.MainRoleNames, Told.Of("GIRL").ToEnum(out Game.GameRoleID girl) ? girl : Game.GameRoleID.Judi)}";

    /// <summary>
    /// Other stories refer to this one by its name in After, so a change of the name has to be made
    /// there too.
    /// </summary>
    [Story("first start")]
    static void First(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        // Whatever she meets later, the graphics card can draw it.
        if (Window.IsOpen) EveryShader.Build();
        player.Wait(1.5f);
        player.Photograph("cover");
        player.Tap("tomap");
        player.WaitForScene("Intro");
        player.Reach(HerCard);
        player.Photograph("four girls");
        player.Wait(2.5f);
        player.Photograph("four girls later");
        player.Tap(HerCard);
        // Three pictures, 0.7 seconds apart, because what follows her choice is a movement that
        // one picture wouldn't show.
        for (var i = 0; i < 3; i++)
        {
            player.Wait(0.7f);
            player.Photograph("chosen");
        }
        player.Reach("SelectOk");
        player.Wait(1.5f);
        player.Photograph("her country");
        player.TapAnotherCountry();
        player.Wait(0.7f);
        player.Photograph("another country");
        player.Tap("SelectOk");
        player.Morning();
        player.WaitForScene("Map");
        player.Wait(2);
        player.Photograph("map");
    }

    /// <summary>Whenever the key is pressed while she chooses: the morning comes, once.</summary>
    [Story("impatient with the choices")]
    static void ImpatientChoices(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        var record = Quorvel.VimoRoot.GetInstance<Game.GameRecordStateModel>();
        foreach (var moment in (float[])[1, 2.6f, 2.9f, 3, 3.2f, 4])
        {
            // Both are set again in each round, since a choice made in the round before would
            // otherwise count and Intro wouldn't ask.
            record.firstChooseCharater = record.FirstChooseCountry = true;
            player.Say($"presses back {moment} seconds after her choice");
            Game.VimoMainController.EnterScene(Game.VimoSceneID.Intro);
            player.WaitForScene("Intro");
            player.Reach(HerCard);
            // The headline is none of the girls behind it.
            player.TapAt(HitTest.PlaceOf(Scenes.FindPart<Game.RoleSelectedPopup>()!.ribbon)!.Value);
            player.Tap(HerCard);
            player.Wait(moment);
            // Back is pressed while the choice is still being played. The five seconds after it
            // give a second popup time to appear, if there is one.
            player.PressBack();
            player.Wait(5);
            var popups = Scenes.FindParts<Game.VimoGenericPopupBase>().Count;
            Player.Expect(popups <= 1, $"{popups} popups lie over each other.");
            // Depending on the moment, the choice of a country is still open or has been passed
            // over. Only an open one has to be confirmed.
            if (popups == 1) player.Tap("SelectOk");
            // Exactly one: none would mean that the morning never came, and two that it was begun
            // twice.
            player.WaitUntil("she dances", () => Scenes.FindParts<Game.FootSoundControl>().Count == 1, within: 5);
            player.Wait(1);
            Player.Expect(!Game.VimoMainController.isPopupShowing, "A popup lies over her morning.");
        }
    }

    /// <summary>The list stands at the country of this computer, or at the one chosen before.</summary>
    static void TapAnotherCountry(this Player player)
    {
        player.Reach("SelectOk");
        // Time for the list to come to rest at its country; before that, the first one that can be
        // tapped might be gone when the finger comes.
        player.Wait(1.5f);
        // Countries are told by their names of two letters. Nothing else that can be tapped may
        // have such a short name while the list is open, and First throws if there is none at all.
        player.Tap(Player.Clickable().First(thing => thing.Name.Length == 2).Name);
    }

    /// <summary>She dances, the coach comes, and they talk.</summary>
    static void Morning(this Player player)
    {
        // Eight pictures in twelve seconds, while she dances and before anybody speaks.
        for (var i = 0; i < 8; i++)
        {
            player.Wait(1.5f);
            player.Photograph("the gym");
        }
        // Four lines are spoken, and each waits for a tap. With more or fewer lines in the story
        // this number has to change, or the wait for the town or for the dialog fails.
        for (var line = 0; line < 4; line++)
        {
            player.See("StoryDialog", within: 10);
            player.Wait(1.2f);
            player.Photograph("they talk");
            player.Tap("Ground");
            // Lets the line go, so that See in the next round doesn't find the one that was just
            // tapped away.
            player.Wait(0.7f);
        }
    }

    /// <summary>From her card she gets another name and another country, and sees once more how it began.</summary>
    [Story("profile", After = "first start")]
    static void Profile(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        player.Wait(1.5f);
        player.Photograph("her title");
        // Must come before the tap, as in GoToTheTown, but here the title's other button is used,
        // which plays the beginning again.
        Quorvel.VimoRoot.GetInstance<Game.GameGlobalData>().FlowStep = 3;
        player.Tap("Intro");
        player.WaitForScene("Intro");
        player.Morning();
        player.WaitForScene("Map");
        player.Tap("Avatar");
        player.Reach("ChangeCountry");
        player.Wait(0.5f);
        player.Photograph("profile");
        player.Tap("button_gold_large");
        player.Tap("ChangeCountry");
        player.TapAnotherCountry();
        player.Wait(0.8f);
        player.Photograph("another flag");
        player.Tap("SelectOk");
        player.Tap("ChangeName");
        player.Reach("ShapingNamePopup");
        // Typed into the popup that was awaited just before; without that wait the letters could
        // come before there is a field for them.
        player.Type("Mia");
        player.Tap("Popup_Save");
        player.Reach("ChangeName");
        player.Wait(0.5f);
        player.Photograph("changed");
        // Named together with its popup, since Popup_Close alone doesn't say whose button is
        // meant.
        player.Tap("ProfilePopup/Popup_Close");
        // Something in the town can be reached again, so no popup lies over it any more.
        player.Reach("Contest");
    }

    /// <summary>From the title through the door of a house.</summary>
    public static void GoFromTheTown(this Player player, string door, string scene)
    {
        // Begins at the title, so it can only be the first step of a story. The door is what is
        // tapped, the scene what is waited for.
        player.GoToTheTown();
        player.Tap(door);
        player.WaitForScene(scene);
    }

    /// <summary>A tap on her head makes her laugh, whatever the room.</summary>
    public static void Tickle(this Player player)
    {
        var her = Scenes.FindParts<Game.Ticklish>().First();
        // A finger that slips rubs her, and then it has a tool.
        player.TapCalmly(Camera.Main!.ToScreen(her.Middle).AsVector2());
        // Soon enough to catch her laughing. The picture comes before the check, so there is one
        // to look at when she doesn't laugh.
        player.Wait(0.35f);
        player.Photograph("tickled");
        if (!her.Laughs) throw new StuckException("She doesn't laugh when she is tickled.");
        player.Wait(1.2f);
    }

    /// <summary>On her own: nobody leads her any more.</summary>
    public static void GoToTheTown(this Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        // Set before the tap, because the way into the town depends on it.
        Quorvel.VimoRoot.GetInstance<Game.GameGlobalData>().FlowStep = 3;
        player.Tap("tomap");
        player.WaitForScene("Map");
    }

    /// <summary>Right onto her head.</summary>
    public static void DragOntoHer(this Player player, string thing)
    {
        // Her head is measured once, before the thing is reached, so she and the camera have to
        // stand still until the pull is over.
        var head = Quorvel.VimoRoot.GetInstance<Game.VimoRoleControl>().CurRole!.Head;
        var place = Camera.Main!.ToScreen(head.Position);
        player.Say($"drags {thing} onto her head");
        player.Drag(player.Reach(thing), place.AsVector2());
    }

    /// <summary>
    /// The thing must belong to the tab: seeing it proves that the tab has changed, and the short
    /// wait lets its content come to rest before it is touched.
    /// </summary>
    public static void OpenTab(this Player player, string tab, string thing)
    {
        player.Tap(tab);
        player.See(thing);
        player.Wait(0.8f);
    }

    [Story("dress-up", After = "first start")]
    static void Dressing(Player player)
    {
        player.GoFromTheTown("Dressup", "Dressup");
        player.Wait(2.5f);
        player.Photograph("dressing room");
        player.Tickle();
        player.Tap("dress_001_001");
        player.Wait(0.5f);
        player.Photograph("a dress glitters");
        player.Tap("top");
        player.Wait(1);
        // The dress was put on by a tap, the jacket by pulling it onto her: both ways have to
        // work.
        player.DragOntoHer("jacket_001_001");
        player.Wait(1.2f);
        player.Photograph("a jacket pulled on");
        player.OpenTab("bottom", "skirts_001_001");
        player.Tap("skirts_001_001");
        player.Wait(0.5f);
        player.Photograph("skirts");
        player.Wait(1);
        player.Photograph("coins hop up");
        player.Tap("sock");
        player.Wait(0.8f);
        player.Photograph("feet");
        player.OpenTab("accessories", "accessories_001_001");
        player.Photograph("extras");
        // The popup is the sign that the bar is full. The three pictures after it come 0.6, 1.9
        // and 3.5 seconds later and follow the star on its way, so other waits would miss their
        // moment.
        player.WaitUntil("the bar is full", () => Game.VimoMainController.isPopupShowing, within: 12);
        player.Wait(0.6f);
        player.Photograph("her star falls");
        player.Wait(1.3f);
        player.Photograph("it flies to the others");
        player.Wait(1.6f);
        player.Photograph("and what she can do rises");
        player.Tap("Next");
        player.WaitForScene("Map");
    }

    /// <summary>What she has won hangs there and is new until she wears it; two fingers bring it nearer.</summary>
    [Story("new clothes", After = "first start")]
    static void NewClothes(Player player)
    {
        player.GoToTheTown();
        // Three ways to own something: bought, given and won. All of it happens before the door is
        // tapped, so the dressing room finds it when it opens.
        Quorvel.VimoRoot.GetInstance<Game.VimoDressStateModel>().PurchaseItem("dress_001_001");
        // The gift is known by the room and the dress together, joined by an underscore, not by
        // the name of the dress alone.
        Quorvel.VimoRoot.GetInstance<Game.GameXKRControl>().DailyGiftUnit.MarkItemAsOwned("Dressup_dress_001_001", owned: true);
        Quorvel.VimoRoot.GetInstance<Game.GameXKRStateModel>().OwnPrize("leotards_024_001");
        player.Tap("Dressup");
        player.WaitForScene("Dressup");
        player.Reach("leotards_024_001");
        player.Wait(0.5f);
        player.Photograph("a prize and a gift are new");
        player.Tap("leotards_024_001");
        player.Wait(2.5f);
        player.Photograph("she wears her prize");
        // A point on her, left of the middle of the window. Both fingers spread around it, from 80
        // to 330, about four times as far, and the pulls start there too.
        var her = Window.Size * new Vector2(0.35f, 0.5f);
        player.Pinch(her, from: 80, to: 330);
        Look("nearer", head: true);
        player.Drag(her, her - new Vector2(0, 200));
        Look("her face", head: true);
        player.Drag(her, her + new Vector2(0, 330));
        Look("her feet", head: false);
        // Closing the fingers to about three quarters must bring her face back after the pull to
        // her feet.
        player.Pinch(her, from: 330, to: 250);
        Look("and her face again", head: true);
        player.Drag(her, her + new Vector2(220, 0));
        player.Wait(1);
        player.Photograph("from the side");
        player.Tap("Common_Back");
        player.WaitForScene("Map");

        // Where her head isn't, only her legs may be.
        void Look(string what, bool head)
        {
            player.Wait(1);
            player.Photograph(what);
            // With the head expected, only the head is asked for. For her feet, head and hips both
            // have to be out of the window, so a picture of her middle doesn't pass.
            Player.Expect(IsSeen("Bip001 Head") == head && (head || !IsSeen("Bip001 Pelvis")), $"That isn't {what}.");
        }

        // Seen means that the joint's place falls inside the window; whether something covers it
        // isn't asked.
        static bool IsSeen(string joint) => new Box(default, Window.Size).Contains(Camera.Main!.ToScreen(
            Quorvel.VimoRoot.GetInstance<Game.VimoRoleControl>().CurRole!.Dress.GetBone(joint)!.Position).AsVector2());
    }

    [Story("creator", After = "first start")]
    static void Creating(Player player)
    {
        player.GoToTheTown();
        // Worn before she enters the creator, so that it can be checked later that the choice of
        // girls shows her in these and not in what she had at first.
        string[] worn = ["hair_008_001", "dress_001_001"];
        Quorvel.VimoRoot.GetInstance<Game.VimoRoleControl>().CurRole!.Dress.AddDressItem(worn);
        player.Tap("Avatar");
        player.Tap("EnterShaping");
        player.WaitForScene("Shaping");
        player.Wait(2.5f);
        player.Photograph("her face");
        player.Tickle();
        foreach (var (tab, choice) in (ReadOnlySpan<(string, int)>)[("Eyebrow", 5), ("Eyecolor", 2), ("Eye", 5), ("Face", 2), ("Mouth", 5), ("Nose", 5), ("Skin", 4)])
        {
            // The eyebrows are open from the start. The choices are named by tab and three digits,
            // so 5 gives Eyebrow_005.
            if (tab != "Eyebrow") player.Tap(tab);
            player.Wait(0.6f);
            player.Tap($"{tab}_{choice:D3}");
            player.Wait(0.8f);
            player.Photograph(tab);
        }
        var data = Quorvel.VimoRoot.GetInstance<Game.GameGlobalData>();
        data.curRoleInfos.name = "Mia";
        // Her girl as text, after the changes to her face and her name. The last check compares
        // with it, so nothing may be changed on purpose from here on.
        var made = Quorvel.RecordJson.To(data.curRoleInfos);
        var girls = Game.GameGlobalData.MainRoleNames;
        var own = Array.IndexOf(girls, data.GetRoleId);
        // First the girl after her own, going round to the first one after the last, and then back
        // to her own. It has to end with her own, or the comparison below would fail.
        foreach (var place in (ReadOnlySpan<int>)[(own + 1) % girls.Length, own])
        {
            // Cards are counted from 1 and the list from 0: the girl at place 0 stands on
            // character1, as in HerCard.
            var (door, who) = ($"character{place + 1}", girls[place]);
            // Whoever hammers the button means none of the girls who come below her finger.
            var button = player.Reach("selectRole");
            for (var i = 0; i < 3; i++)
            {
                player.TapCalmly(button);
                player.Wait(0.5f);
            }
            player.Reach(door);
            player.Wait(1);
            Player.Expect(Scenes.FindPart<Game.RoleSelectedPopup>()!.names[own].Get<Text>()!.Content == "Mia" && worn.All(data.AllSelectCharacters![own].Dress.ItemIsDressed), "Her own girl stands there as she was on the first day.");
            player.Photograph($"will she be {who}");
            player.Tap(door);
            player.Reach("Eyebrow_003");
            player.Wait(1.5f);
            player.Photograph($"she is {who}");
            // The girl in the room is asked too, not just the choice: a tap that reached another
            // card would show here.
            if (Quorvel.VimoRoot.GetInstance<Game.VimoRoleControl>().CurRole!.Object.Name != who.ToString()) throw new StuckException($"She isn't {who}.");
        }
        if (Quorvel.RecordJson.To(data.curRoleInfos) != made) throw new StuckException("She isn't the girl whom the player has made.");
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }
}

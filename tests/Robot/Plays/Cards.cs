/*
 * Walks through the running game from room to room and checks two things: when a postcard comes
 * between rooms, and what a wrapped thing does when its video is left early, watched to the end or
 * no longer asked for. Enter makes each walk and answers whether a card was seen, and Play turns
 * most of those answers into expectations. The steps build on each other, since shows, cards and
 * things tried on carry over, so one that is moved or left out changes what later ones find.
 */
using Game;

namespace Robot;

/// <summary>A postcard between two rooms, and things that are tried on before they are hers.</summary>
static class CardStories
{
    /// <summary>
    /// Counts from zero, so 2 is the third thing on the shelf. It keeps the name and not the
    /// object, which still finds the thing after the room has been left and entered again.
    /// </summary>
    static string TileOf(int place) => Player.Find("Shelf").First().Get<Shelf>()!.Things.ElementAt(place).Object.Name;
    static bool Wears(string item) => VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Dress.ItemIsDressed(item);

    /// <summary>Whether something of the publisher's came on the way.</summary>
    static bool Enter(this Player player, string door, string scene, bool photographs = false)
    {
        player.Tap(door);
        var (came, shots) = (false, 0);
        // The condition runs once a frame, so it also watches for the card; once seen, it counts
        // even if it has gone before she arrives. Pictures fall on the 4th, 16th and 28th frame
        // with a card.
        player.WaitUntil($"she is in {scene}", () =>
        {
            var there = Player.Find(nameof(Postcard)).Any();
            came |= there;
            if (there && photographs && ++shots % 12 == 4) player.Photograph("a postcard");
            return Scenes.Active.Name == scene && !VimoSceneSwitchControl.UnderWay;
        });
        player.WaitUntil("touch and time are back", () => !TouchLock.Closed && !Standstill.On && Clock.Scale == 1);
        return came;
    }

    /// <summary>Says that it shows something, and never says a word again.</summary>
    sealed class Silent : IPublisherKit
    {
        /// <summary>
        /// Show answers true and does nothing else, so nobody is told of an end.
        /// </summary>
        public float LongestShow => 8;
        public void Setup() { }
        public bool IsReady(PublisherUnit unit, string location) => true;
        public bool Show(PublisherUnit unit, string location) => true;
        public bool OnBackPressed() => false;
        public void AddBreadCrumb(string crumb) { }
    }

    [Story("cards", After = "floor contest")]
    static void Play(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        // The walk itself happens inside the expectation; without that line she would still be on
        // the cover.
        Player.Expect(!player.Enter("tomap", "Map"), "A card came before she could play.");
        player.Wait(1);
        Player.Expect(!player.Enter("Dressup", "Dressup"), "The card that came before the game was started has come again.");
        player.Wait(1);
        player.Enter("Common_Back", "Map");
        player.Wait(1);
        VimoRoot.GetInstance<GameRecordStateModel>().ShowCompleteTimes++;
        Player.Expect(player.Enter("Dressup", "Dressup", photographs: true), "No card came between two rooms.");
        player.Wait(1);

        // Closed early it stays wrapped; watched to the end it is hers until she has been away.
        var (dress, next) = (TileOf(2), TileOf(5));
        player.Photograph("wrapped things");
        player.Tap(dress);
        player.Tap("LeaveVideo");
        player.Wait(1);
        Player.Expect(!Wears(dress), "She got what she didn't want to see.");
        player.Tap(dress);
        // Sixteen waits of a quarter second make 4 seconds of film, and the wait below allows 8
        // more.
        for (var i = 0; i < 16; i++)
        {
            player.Photograph("she tries it on");
            player.Wait(0.25f);
        }
        player.WaitUntil("she wears it", () => Wears(dress), within: 8);
        for (var i = 0; i < 6; i++)
        {
            player.Photograph("the stage becomes the room");
            player.Wait(0.1f);
        }
        player.Wait(1);
        player.Photograph("and it is hers");
        // Six minutes away without waiting for them: the moment of leaving is moved back after the
        // loss of focus is told and before the return.
        Stage.TellFocus(false);
        VimoMainController.AdsControl.m_LoseFocusTime -= TimeSpan.FromMinutes(6);
        Stage.TellFocus(true);
        player.Wait(0.5f);
        player.Photograph("wrapped again");
        player.Tap("bottom");
        player.Wait(0.7f);
        player.Photograph("a tab is opened");
        player.Wait(2);
        player.Photograph("beside her");
        // Only has to become touchable within 30 seconds; it isn't tapped.
        player.Reach("skirts_001_001");

        Player.Expect(!player.Enter("Common_Back", "Map"), "The same show came twice.");
        player.Enter("Makeup", "Makeup");
        player.Wait(1);
        var tool = Scenes.FindParts<GameButtonStateControl>().First(control => control.CurLabelState == VimoLockableStateControl.LabelState.GetFree && control.Get<HandTool>() != null);
        player.Tap(tool.Object.Name);
        player.Wait(2);
        player.Photograph("a tool of the make-up room");
        player.WaitUntil("it is hers", () => tool.IsPurchased, within: 5);
        player.Wait(1);
        player.Photograph("unwrapped");
        player.Enter("Common_Back", "Map");
        // A grown-up doesn't want cards.
        player.Tap("Settings");
        player.Tap("GrownUps");
        player.Tap("AskCards");
        player.Tap("ConsentDecline");
        player.Wait(1);
        player.PressBack();
        player.Wait(1);
        player.PressBack();
        player.Wait(1);
        player.Enter("Dressup", "Dressup");
        player.Wait(1);
        player.Tap(next);
        // One second is the test here: a video would take longer.
        player.WaitUntil("it is hers at once", () => Wears(next), within: 1);

        var own = QVPCore.Kit;
        QVPCore.Kit = new Silent();
        // The answer isn't needed: Enter throws if she doesn't arrive, though the kit never
        // reports back.
        player.Enter("Common_Back", "Map");
        QVPCore.Kit = own;
    }
}

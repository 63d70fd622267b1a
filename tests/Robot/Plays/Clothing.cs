/*
 * Dresses her in the dress-up room and checks what each new piece pushes off and what comes back
 * when it is taken off. The stories enter through Open, tap or drag things from the shelf, and ask
 * her Dress for the result, mostly through Wears. Wears only proves that something is on, so what
 * has to be off is checked on its own. The story of yesterday's clothes starts from what the
 * unwrapping story leaves on her: leotards_003_001 and skirts_001_001.
 */
using Game;

namespace Robot;

/// <summary>What makes room for what, seen on her.</summary>
static class Clothing
{
    static VimoRoleDress Dress => VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Dress;

    /// <summary>
    /// All the ids must be on at the same time, within two seconds. Anything else she wears is
    /// ignored. Dress is fetched anew at each look.
    /// </summary>
    static void Wears(Player player, params string[] ids) =>
        player.WaitUntil($"she wears {string.Join(" and ", ids)}", () => Array.TrueForAll(ids, Dress.ItemIsDressed), within: 2);

    static void Open(Player player)
    {
        player.GoFromTheTown("Dressup", "Dressup");
        player.Wait(1);
    }

    /// <summary>Her finger never rests for as long as her star would like.</summary>
    [Story("dressed without a pause", After = "first start")]
    static void WithoutPause(Player player)
    {
        Open(player);
        // Forty seconds of real time are the limit for the star; without it the loop would go on
        // for as long as no star came.
        var until = Clock.RealTime + 40;
        for (var i = 0; Scenes.FindPart<GameFinishedStarView>() == null; i++)
        {
            Player.Expect(Clock.RealTime < until, "Her star doesn't come.");
            var shelf = Player.Clickable().Where(thing => thing.Get<ShelfThing>() is { Chosen: false }).ToList();
            // The shelf is read anew each round without what is already chosen, so its length
            // changes. The remainder keeps the index inside: round 7 with five things takes number
            // 2.
            if (shelf.Count > 0) player.TapAt(HitTest.PlaceOf(shelf[i % shelf.Count])!.Value);
            player.Wait(0.03f);
        }
        player.Photograph("her star after all");
    }

    // A dress that is let go half way to the corner is near enough to her.
    [Story("clothes make room", After = "first start", Hand = Hand.Twice)]
    static void MakeRoom(Player player)
    {
        Open(player);
        player.Tap("top");
        player.Wait(0.8f);
        player.DragOntoHer("jacket_001_001");
        player.Wait(1);
        player.OpenTab("bottom", "skirts_001_001");
        player.DragOntoHer("skirts_001_001");
        player.Wait(1);
        Wears(player, "jacket_001_001", "skirts_001_001");
        player.Photograph("jacket and skirt");

        player.Tap("dress");
        player.Wait(0.8f);
        // Farther away than her arms reach.
        player.Drag(player.Reach("dress_001_001"), Window.Size * new Vector2(0.04f, 0.92f));
        player.Wait(1);
        // Wears would pass at once while the old clothes are still on. The wait before it gives a
        // wrongly accepted dress the time to show.
        Wears(player, "jacket_001_001", "skirts_001_001");
        player.Photograph("a dress dropped beside her");
        player.DragOntoHer("dress_001_001");
        player.Wait(0.5f);
        player.Photograph("a golden line between old and new");
        Wears(player, "dress_001_001");
        if (Dress.ItemIsDressed("jacket_001_001") || Dress.ItemIsDressed("skirts_001_001")) throw new StuckException("The jacket or the skirt is still on under the dress.");
        player.Wait(1);
        player.Photograph("the dress takes their place");
        // A tap on what she already wears takes it off, and the two pieces that the dress had
        // pushed away must return by themselves.
        player.Tap("dress_001_001");
        Wears(player, "jacket_001_001", "skirts_001_001");
        player.Wait(1);
        player.Photograph("and they are back");
        player.Tap("leotards_007_001");
        player.Wait(0.2f);
        // Her star may come in the very moment of a tap.
        if (!Dress.ItemIsDressed("leotards_007_001")) player.Tap("leotards_007_001");
        Wears(player, "leotards_007_001", "skirts_001_001");
        Player.Expect(!Dress.ItemIsDressed("jacket_001_001"), "The jacket hides her new leotard.");
        player.Wait(1);
        player.Photograph("a leotard is seen");
        player.Tap("leotards_007_001");
        Wears(player, "jacket_001_001", "skirts_001_001");
        player.Wait(1);
        player.Photograph("and her jacket is back");
        // What she has put on again herself comes off by one tap.
        player.Tap("leotards_007_001");
        Wears(player, "leotards_007_001");
        player.OpenTab("top", "jacket_001_001");
        player.Tap("jacket_001_001");
        Wears(player, "jacket_001_001");
        player.Wait(0.9f);
        player.Tap("jacket_001_001");
        player.Wait(0.2f);
        Player.Expect(!Dress.ItemIsDressed("jacket_001_001"), "Her jacket can't be taken off.");
        player.Tap("sock");
        player.Wait(0.8f);
        // The last value tells whether the boots have to go when the socks are put on. With
        // socks_002_001 they stay, with socks_001_001 they must come off; the comparison with
        // hidden below covers both cases.
        foreach (var (below, over, hidden) in ((string, string, bool)[])[("socks_002_001", "shoes_005_001", false), ("socks_001_001", "shoes_005_001", true)])
        {
            // Puts the boots back on if the round before has pushed them off.
            if (!Dress.ItemIsDressed(over)) player.Tap(over);
            Wears(player, over);
            player.Tap(below);
            Wears(player, below);
            player.Wait(1);
            player.Photograph($"{below} and boots");
            Player.Expect(Dress.ItemIsDressed(over) != hidden, $"{below} can't be seen, or the boots are gone without need.");
        }
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }

    /// <summary>
    /// Only a locked button counts as wrapped; a thing without a GameButtonStateControl is open.
    /// The name has to exist in the scene.
    /// </summary>
    static bool IsOpen(string name) => Scenes.Find(name)!.Get<GameButtonStateControl>() is not { IsLocked: true };

    /// <summary>A little show unwraps a leotard and a whole tab.</summary>
    [Story("clothes unwrapped", After = "first start")]
    static void Unwrap(Player player)
    {
        Open(player);
        Player.Expect(!IsOpen("leotards_003_001") && !IsOpen("bottom"), "Nothing is wrapped.");
        player.Photograph("some are wrapped");
        player.OpenTab("top", "jacket_001_001");
        player.Tap("jacket_001_001");
        Wears(player, "jacket_001_001");
        player.OpenTab("dress", "leotards_003_001");
        player.Tap("leotards_003_001");
        player.Wait(1.5f);
        player.Photograph("she shows herself in it");
        // The girl on the little stage has a Dress of her own, apart from that of the current
        // role, so she is asked directly.
        Player.Expect(!Scenes.FindPart<HerPicture>()!.Girl.Dress.ItemIsDressed("jacket_001_001"), "On the little stage her jacket hides what was wrapped.");
        // Waits out the whole little show and one second more before looking at what she herself
        // wears.
        player.Wait(LittleStage.Seconds + 1);
        Wears(player, "leotards_003_001");
        player.OpenTab("bottom", "skirts_001_001");
        player.Tap("skirts_001_001");
        Wears(player, "leotards_003_001", "skirts_001_001");
        player.Wait(1);
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }

    /// <summary>The next day what she wears is open, also when she has been away or tries on something else.</summary>
    [Story("yesterday's clothes", After = "clothes unwrapped")]
    static void Yesterdays(Player player)
    {
        Open(player);
        // The text names what was found, not what was wanted: it appears only when the two differ,
        // so an expected true reads as wrapped.
        void Expect(string name, bool open) => Player.Expect(IsOpen(name) == open, $"{name} is {(open ? "wrapped" : "open")}.");
        Expect("leotards_003_001", true);
        Expect("leotards_006_001", false);
        player.Photograph("what she wears isn't wrapped");
        VimoRoot.GetInstance<VimoGlobalData>().ClearRvRelease();
        // Still open after the call above, because she is wearing it.
        Expect("leotards_003_001", true);
        // This tab was wrapped when the unwrapping story began. It has to open by a plain tap now,
        // since she has its skirt on.
        player.Tap("bottom");
        player.Wait(0.8f);
        player.Photograph("nor is its tab");
        player.Tap("skirts_001_001");
        player.WaitUntil("the skirt is off", () => !Dress.ItemIsDressed("skirts_001_001"), within: 2);
        player.Tap("dress");
        player.Wait(0.8f);
        player.Tap("leotards_007_001");
        Wears(player, "leotards_007_001");
        player.Wait(1);
        player.Photograph("tried on");
        // She has had another leotard on in between, and one tap must still bring this one back.
        player.Tap("leotards_003_001");
        Wears(player, "leotards_003_001");
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }
}

/*
 * Plays the make-up room and checks, by counting painted points, that her face is kept. Paint does
 * the work: it grasps a tool, finds how far its tip lies from the pointer, and rubs over the spots
 * in rows. Make paints with one tool after another and waits for the save before she leaves; Keep
 * goes on from that saved face after a new start, so the two belong together in this order. Follow
 * lets the shown hand choose the tools, and Never demands a save although the painting hardly
 * pauses.
 */
using Game;

namespace Robot;

/// <summary>Her face is painted with every kind of tool, and she still wears it when the game starts again.</summary>
static class MakeupStory
{
    static VimoRoleEntity Her => VimoRoot.GetInstance<VimoRoleControl>().CurRole!;

    /// <summary>One tool of each tab.</summary>
    static readonly (VimoMakeupCategory Tab, int Number)[] worn =
    [
        (VimoMakeupCategory.Grease,    4),
        (VimoMakeupCategory.Cheek,     1),
        (VimoMakeupCategory.Lipstick,  1),
        (VimoMakeupCategory.Lipgloss,  3),
        (VimoMakeupCategory.Eyeline,   3),
        (VimoMakeupCategory.Eyeshadow, 4),
        (VimoMakeupCategory.Eyelash,   3),
        (VimoMakeupCategory.Painting,  1),
    ];

    /// <summary>
    /// aside and up run from -1 to 1, from edge to edge of the spot, since half its size is taken:
    /// with Wide 40, an aside of 0.9 lies 18 from the middle.
    /// </summary>
    static Vector2 On(FaceSpot spot, float aside = 0, float up = 0) =>
        Camera.Main!.ToScreen(MakeupPaintingTip.PlaceOf(Her, spot.Middle + new Vector2(spot.Wide * aside, spot.High * up) / 2)).AsVector2();

    /// <summary>Pulls a tool out and rubs to and fro with its tip until the spots are covered.</summary>
    internal static void Paint(Player player, string tool, FaceSpot[] spots, int rows = 5, string? picture = null, bool wait = true)
    {
        player.Say($"paints with {tool}");
        var at = player.Grasp(tool);
        Move(at + new Vector2(-60, 0));
        player.Wait(0.5f);
        var hand = Player.Find(tool).First().Get<FaceTool>()!;
        // The way from the tool's tip to the pointer. Added to each place below, it lets the tip
        // and not the pointer meet the spot: pointer at 500 and tip at 470 give 30, so a goal of
        // 300 puts the pointer at 330.
        var beside = at + new Vector2(-60, 0) - hand.PointOnScreen;
        foreach (var spot in spots.SelectMany(spot => spot.Both))
            for (var row = 0; row < rows; row++)
            {
                // Rows run from 0.8 down to -0.8; five rows give 0.8, 0.4, 0, -0.4, -0.8. Math.Max
                // keeps a single row from dividing by zero.
                var up = 0.8f - 1.6f * row / Math.Max(1, rows - 1);
                // Seven places from 0.9 to -0.9, and the other way in odd rows, so that the tip
                // goes on from the side where it ended.
                for (var step = 0; step <= 6; step++) Move(On(spot, (row % 2 == 0 ? 1 : -1) * (0.9f - 0.3f * step), up) + beside);
                if (picture != null && row == rows / 2) player.Photograph(picture);
                // Cleared after the middle row of the first spot, so that later spots take no
                // second picture.
                picture = row == rows / 2 ? null : picture;
            }
        Input.Release();
        if (wait) player.Wait(0.8f);

        void Move(Vector2 place)
        {
            // A frame after each move lets the game see every place on the way, not just the last
            // one.
            Input.Move(place);
            player.Step();
        }
    }

    /// <summary>How many points of a sheet on her head have paint.</summary>
    static int Covered(string sheet) => Her.Body.GetRenderer(VimoRoleRendererID.Head)!.Material!.GetTexture(sheet) is Picture paint ? paint.Pixels.Count(pixel => pixel >> 24 > 40) : 0;

    static (int, int) Face => (Covered("_LayerTex1"), Covered("_LayerTex2"));

    [Story("make-up", After = "first start")]
    static void Make(Player player)
    {
        player.GoFromTheTown("Makeup", "Makeup");
        player.Wait(2.5f);
        player.Photograph("make-up room");
        player.Tickle();
        player.Wait(1.5f);
        player.Photograph("a hand shows the way");
        foreach (var (tab, number) in worn)
        {
            if (tab != VimoMakeupCategory.Grease) player.Tap(tab.ToString());
            // The name counts from 1 and has three digits, while SpotsOf below is given a number
            // from 0: Grease_004 goes with 3.
            var tool = $"{tab}_{number:D3}";
            player.See(tool);
            player.Wait(1);
            player.Photograph($"{tab} on the shelf");
            Paint(player, tool, MakeupData.SpotsOf(tab, number - 1), rows: tab == VimoMakeupCategory.Painting ? 9 : 6, picture: $"{tab} half done");
            player.Photograph($"{tab} done");
        }
        var (face, eyes) = Face;
        Player.Expect(face > 20000 && eyes > 20000, $"There is hardly any paint on her face: {face} and {eyes}.");
        player.Reach("Next");
        player.Photograph("her star is won");
        // The save has to come while she is still in the room; one made only on leaving would be
        // too late.
        player.WaitUntil("her face is kept before she leaves", () => Preferences.Has(MakeupRoleControl.GetSaveKeyByRole(Her)), within: 90);
        player.Tap("Next");
        player.WaitForScene("Map");
        Player.Expect(Face == (face, eyes), "In the town she wears something else.");
        player.Wait(2);
        player.Photograph("in the town");
    }

    /// <summary>The game has been started again. Looking in changes nothing, and a sponge takes off only its own.</summary>
    [Story("make-up kept", After = "make-up")]
    static void Keep(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        player.Reach("tomap");
        Player.Expect(Face is { Item1: > 20000, Item2: > 20000 }, $"At the title her make-up is gone: {Face}.");
        player.GoFromTheTown("Makeup", "Makeup");
        var before = Face;
        Player.Expect(before is { Item1: > 20000, Item2: > 20000 }, $"Her make-up is gone after a new start: {before}.");
        player.Wait(2);
        player.Photograph("all still on her");
        player.Tap("Common_Back");
        player.WaitForScene("Map");
        Player.Expect(Face == before, "Looking into the make-up room has changed her face.");
        player.Wait(3);
        player.Tap("Makeup");
        player.WaitForScene("Makeup");
        Player.Expect(Face == before, "Coming back has changed her face.");
        player.Wait(2);
        Wipe(player, VimoMakeupCategory.Painting);
        // Some paint on that sheet must stay, but less than half: of 30000 points before, between
        // 501 and 14999 may be left.
        Player.Expect(Covered("_LayerTex1") is var left && left > 500 && left < before.Item1 / 2, "The sponge doesn't take off the butterfly alone.");
        Wipe(player, VimoMakeupCategory.Eyelash);
        player.Wait(1);
        player.Photograph("flag and lips are still there");
        player.Tap("Lipstick");
        player.Wait(1);
        Paint(player, "Lipstick_002", MakeupData.SpotsOf(VimoMakeupCategory.Lipstick));
        Player.Expect(Scenes.FindPart<LittleStage>()!.Object.Find("Thing") != null, "She claps, and nothing lies beside her.");
        player.Wait(LittleStage.Seconds + 2.5f);
        Paint(player, "Lipstick_002", MakeupData.SpotsOf(VimoMakeupCategory.Lipstick));
        // With the releases cleared, the lipstick has to stay unwrapped because she wears it.
        VimoRoot.GetInstance<VimoGlobalData>().ClearRvRelease();
        Player.Expect(player.See("Lipstick_002").Get<GameButtonStateControl>()!.IsPurchased, "She wears the lipstick, and it is wrapped again.");
        var after = Face;
        player.Tap("Common_Back");
        player.WaitForScene("Map");
        player.Tap("Contest");
        player.WaitForScene("Contest");
        Player.Expect(Face == after, "In the contest she wears something else.");
        player.Wait(3);
        player.Photograph("in the contest");
    }

    /// <summary>Who can't read waits for the hand and does what it shows, until her star is won.</summary>
    [Story("a hand until her star", After = "first start")]
    static void Follow(Player player)
    {
        player.GoFromTheTown("Makeup", "Makeup");
        player.Wait(1);
        var shown = new List<string>();
        while (true)
        {
            FaceTool? next = null;
            // The hand is asked first, so a paint that it still shows goes before her star. Only
            // when Next is there and no tool is under the hand does next stay null, which ends the
            // loop.
            player.WaitUntil("a hand shows another paint, or her star is won", () => (next = UnderTheHand()) != null || Player.Find("Next").Any(), within: 15);
            if (next == null) break;
            var tool = next.Object.Name;
            Player.Expect(next.Object.Get<GameButtonStateControl>()!.IsPurchased, $"The hand shows {tool}, which is wrapped.");
            Player.Expect(!shown.Contains(tool), $"The hand shows {tool} again.");
            shown.Add(tool);
            Paint(player, tool, MakeupData.SpotsOf(next.CurCategory));
        }
        Player.Expect(shown.Count > 2, $"Her star is won after {shown.Count} paints.");
    }

    /// <summary>
    /// Goes by what is seen: the hand's place is carried to the screen by its canvas's camera, and
    /// the tool is the one that holds whatever is hit there. Without a hand, or with no tool under
    /// it, the answer is null.
    /// </summary>
    static FaceTool? UnderTheHand() =>
        Player.Find("Drag/Hand").FirstOrDefault() is { } hand ? HitTest.At(hand.GetAbove<Canvas>()!.Camera.ToScreen(hand.Position).AsVector2())?.Object.GetAbove<FaceTool>() : null;

    /// <summary>The game may end while she paints and paints.</summary>
    [Story("a brush that never rests", After = "first start")]
    static void Never(Player player)
    {
        player.GoFromTheTown("Makeup", "Makeup");
        player.Wait(2.5f);
        for (var begun = Clock.RealTime; !MakeupRoleControl.IsSavedMakeup(Her);)
        {
            // Without the pause after letting go, painting follows painting, and the save has to
            // come within 25 seconds all the same.
            Paint(player, "Grease_001", MakeupData.SpotsOf(VimoMakeupCategory.Grease, 0), wait: false);
            Player.Expect(Clock.RealTime - begun < 25, "Nothing of what she paints is kept.");
        }
    }

    static void Wipe(Player player, VimoMakeupCategory tab)
    {
        player.Tap(tab.ToString());
        player.Wait(4);
        Paint(player, "Sponge", MakeupData.SpotsOf(tab), rows: 3, picture: $"sponge on {tab}");
    }
}

/*
 * Plays the hair salon with a finger whose places are worked out from the girl's head as the
 * camera sees it. Seen gives those places, Rub and Wash use the three tools with them, and Stroke
 * pulls a brush down her hair. A visit washes first and then takes cuts and colours from the
 * shelf; Wears afterwards checks cut and paint in one scene after another. "hair salon again"
 * therefore needs the hair that "hair salon" has left, while the other stories break off or fidget
 * to see that she still gets home.
 */
using Game;

namespace Robot;

/// <summary>At the hairdresser's: from the first drop of shampoo to the star, and home with everything on her.</summary>
static class Hairdressing
{
    /// <summary>
    /// Asked anew each time, so it follows whichever girl is current; there has to be one.
    /// </summary>
    static VimoRoleEntity Girl => VimoRoot.GetInstance<VimoRoleControl>().CurRole!;

    /// <summary>
    /// Both numbers are distances in the world from the middle of her head, turned into a place on
    /// the screen: a positive height lies above it, and -0.10 a little below. As it is worked out
    /// at each call, the finger follows her when she moves.
    /// </summary>
    static Vector2 Seen(float aside, float high) =>
        Camera.Main!.ToScreen(Girl.Head.Position + new Vector3(-aside, high, 0)).AsVector2();

    /// <summary>To and fro over her head, as long as the tool is there.</summary>
    internal static void Rub(Player player, string tool, float high, string half)
    {
        // Kept apart from the wait and the picture, so that CalledHome can press the back key in
        // the very moment the tool is done.
        RubUntilDone(player, tool, high, half);
        player.Wait(0.3f);
        player.Photograph(tool + " is done");
    }

    static void RubUntilDone(Player player, string tool, float high, string half)
    {
        player.Say($"rubs with {tool}");
        player.Grasp(tool);
        // The finger swings 0.15 to either side of her head and is back after about 126 frames, as
        // 0.05 a frame has to add up to a full turn of 6.28. The 35 points of offset are meant for
        // a height of 768 and grow with the window.
        for (var frame = 0; ; frame++)
        {
            // The tool works above the finger.
            Input.Move(Seen(0.15f * MathF.Sin(frame * 0.05f), high) - new Vector2(0, 35) * Window.Size.Y / 768);
            player.Step();
            if (frame == 78) player.Photograph(half);
            // A tool that has vanished and one that is no longer in use both end the rubbing. The
            // first 21 frames don't count, because a tool just grasped may not be in use yet.
            if (Player.Find(tool).FirstOrDefault()?.Get<HandTool>() is not { InUse: true } && frame > 20) break;
            Player.Expect(frame < 15 * Clock.FramesPerSecond, $"She rubs and rubs with {tool}, and it doesn't end.");
        }
        Input.Release();
    }

    internal static void Wash(Player player)
    {
        // Each call returns only when its tool is done, so the next one can be grasped. The
        // heights differ with the tool, and the shower is held highest.
        Rub(player, "shampoo", 0.27f, "foam");
        Rub(player, "shower", 0.42f, "water");
        Rub(player, "dryer", 0.22f, "wind");
    }

    /// <summary>Down her hair. A brush that comes from the shelf paints beside the finger.</summary>
    static void Stroke(Player player, Vector2 start, float aside)
    {
        // A start more than 100 pixels from the top of the stroke means that the brush is pulled
        // off the shelf. With Seen(-0.06f, 0.24f) and -0.06f the distance is 0, so the brush is in
        // her hand and needs no offset.
        var pulled = Vector2.Distance(start, Seen(aside, 0.24f)) > 100;
        var hand = pulled ? new Vector2(42, -48) * Window.Size.Y / 768 : default;
        Input.Press(start);
        player.Step();
        // The first ten steps glide from the start to the top of her hair, the other thirty go
        // down from 0.26 to -0.10; at step 25 half of that is done and the height is 0.08.
        for (var step = 0; step <= 40; step++)
        {
            var there = Seen(aside, float.Lerp(0.26f, -0.10f, Math.Max(step - 10, 0) / 30f)) + hand;
            Input.Move(step < 10 ? Vector2.Lerp(start, there, step / 10f) : there);
            player.Step();
            if (step == 26) player.Photograph(pulled ? "a brush from the shelf" : "a brush in the hand");
        }
        Input.Release();
        player.Wait(0.5f);
    }

    [Story("hair salon", After = "first start")]
    static void Visit(Player player)
    {
        player.GoToTheTown();
        // Put on here so that there is a hat to take off in the chair and to give back in the
        // town.
        Girl.Dress.AddDressItem("accessories_001_001");
        // Looks for a hat that is active, since one that is merely hidden may still be among her
        // things.
        bool HasHatOn() => Girl.Dress.GetDressItemsByCoverLayer(VimoDressCoverLayer.Head_Hat).Exists(hat => hat.IsActive);
        Player.Expect(HasHatOn(), "That isn't a hat.");
        player.Tap("Hairsalon");
        player.WaitForScene("HairSalon");
        player.Wait(2.5f);
        player.Photograph("in the chair");
        Player.Expect(!HasHatOn(), "Her hat would be shampooed.");
        player.Tickle();
        Wash(player);

        player.Reach("hairsalon_shape_005");
        player.Wait(1.5f);
        player.Photograph("haircuts");
        player.Tap("hairsalon_shape_005");
        player.Wait(0.6f);
        player.Photograph("the golden line");
        player.Wait(1.5f);
        player.Photograph("a new haircut");

        player.Tap("HairColor");
        player.Reach("hairsalon_color_003");
        player.Wait(1.2f);
        player.Tap("hairsalon_color_003");
        player.Wait(0.5f);
        player.Photograph("a brush");
        // The tapped colour is already in her hand, so the stroke starts on her hair. The three
        // strokes run side by side, at -0.06, 0.01 and 0.08.
        Stroke(player, Seen(-0.06f, 0.24f), -0.06f);
        player.Tap("hairsalon_color_012");
        Stroke(player, Seen(0.01f, 0.24f), 0.01f);
        // Or the brush itself is pulled out.
        Stroke(player, player.Reach("hairsalon_color_010"), 0.08f);
        player.Photograph("strokes");
        player.Wait(1);

        // Her star may be just coming, and then nothing can be tapped.
        player.Wait(0.5f);
        // The half second before gives a star that is on its way time to show; without it this
        // could hold too early, and the star would swallow the next tap.
        player.WaitUntil("her star has been seen", () => !GameFinishedStarView.Shows && !TouchLock.Closed);
        var data = VimoRoot.GetInstance<GameGlobalData>();
        // Noted before the tab is opened, because opening it is what has to add one.
        var videos = data.m_styleRvUseCount;
        player.OpenTab("HairColorAuto", "Hair salon_button_color_auto_017");
        if (data.m_styleRvUseCount != videos + 1) throw new StuckException("Her next show doesn't know of the tints.");
        player.Photograph("tints");
        player.Tap("Hair salon_button_color_auto_017");
        player.Wait(0.6f);
        player.Photograph("another colour runs down");
        player.Wait(1.5f);
        player.Photograph("all of it");
        player.Tap("HairColor");
        player.Wait(1.2f);
        player.Tap("hairsalon_color_003");
        player.Drag(Seen(0, 0.22f), Seen(0, -0.10f), 1);
        player.Wait(1);
        player.Photograph("and a strand");

        // The key belongs to this girl. Waiting for it here shows that her hair is saved in the
        // salon already and not only on the way out.
        player.WaitUntil("her hair is kept before she leaves", () => Preferences.Has(HairSalonRoleControl.GetSaveKeyByRole(Girl)), within: 90);
        player.Tap("Next", within: 40);
        player.WaitForScene("Map");
        player.Wait(2);
        player.Photograph("in the town");
        Wears(player);
        Player.Expect(HasHatOn(), "She has left her hat at the hairdresser's.");
    }

    static void Wears(Player player)
    {
        // Gives the dress up to five seconds to be put on after a change of scene; the other Wears
        // judges at once. Cut 5 is the one tapped as hairsalon_shape_005.
        player.WaitUntil("she wears the new haircut", () => Girl.Dress.ItemIsDressed(HairSalonData.CutId(5)), within: 5);
        Wears(Girl);
    }

    /// <summary>
    /// For a girl who isn't the current one, such as the patient in the clinic.
    /// </summary>
    static void Wears(VimoRoleEntity girl)
    {
        if (!girl.Dress.ItemIsDressed(HairSalonData.CutId(5))) throw new StuckException("She has another haircut.");
        if (!HairSalonRoleControl.IsPainted(girl)) throw new StuckException("The colours in her hair are gone.");
    }

    [Story("hair salon again", After = "hair salon")]
    static void Again(Player player)
    {
        player.GoToTheTown();
        player.Wait(2);
        player.Photograph("after a restart");
        Wears(player);
        player.Tap("Dressup");
        player.WaitForScene("Dressup");
        player.Wait(1.5f);
        player.Photograph("in the dressing room");
        Wears(player);
        player.Tap("Common_Back");
        player.WaitForScene("Map");

        player.Tap("Clinic");
        player.WaitForScene("Clinic");
        player.Wait(1.5f);
        player.Photograph("ill in bed");
        // In the clinic another figure lies in bed, so that one is looked at and not Girl.
        Wears(Scenes.FindParts<ClinicSceneManager>().First().clinicModel);
        player.Tap("Common_Back");
        player.WaitForScene("Map");

        // Whoever goes home half washed has lost nothing.
        player.Tap("Hairsalon");
        player.WaitForScene("HairSalon");
        player.Wait(2);
        // She goes without having taken up a tool; the cut and the paint she came with have to be
        // on her again in the town.
        player.Tap("Common_Back");
        player.WaitForScene("Map");
        player.Wait(1);
        Wears(player);

        // Who goes straight to the colours paints on what she came with.
        player.Tap("Hairsalon");
        player.WaitForScene("HairSalon");
        player.Wait(2);
        Wash(player);
        player.Tap("HairColor");
        player.Reach("hairsalon_color_001");
        player.Wait(1.5f);
        player.Photograph("her own hair again");
        player.Tap("hairsalon_color_001");
        Stroke(player, Seen(0.05f, 0.24f), 0.05f);
        // She has chosen no new cut and leaves by the back button instead of Next, and still the
        // old cut and her paint must come home with her.
        player.Tap("Common_Back");
        player.WaitForScene("Map");
        player.Wait(1);
        Wears(player);

        player.GoToTheContest();
        player.Wait(3);
        player.Photograph("at the contest");
        Wears(player);
        player.GoHome();
    }

    /// <summary>The back key is heard at once: as a tool flies home, as her hair is cut, as a brush is let go.</summary>
    [Story("called home from the hairdresser's", After = "first start")]
    static void CalledHome(Player player)
    {
        player.GoToTheTown();
        foreach (var moment in (Action[])
        [
            () => RubUntilDone(player, "shampoo", 0.27f, "foam"),
            () =>
            {
                // The shampoo is finished with its wait, so that the shower can be grasped; only
                // the last tool of each moment is left without one.
                Rub(player, "shampoo", 0.27f, "foam");
                RubUntilDone(player, "shower", 0.42f, "water");
            },
            () =>
            {
                Wash(player);
                player.Tap("hairsalon_shape_005");
            },
            () =>
            {
                Wash(player);
                player.Tap("HairColor");
                player.Drag(player.Reach("hairsalon_color_010"), Seen(0, 0.2f));
            },
        ])
        {
            player.Tap("Hairsalon");
            player.WaitForScene("HairSalon");
            player.Wait(2);
            moment();
            player.PressBack();
            // No wait lies between the key and this look, so a switch that begins only after the
            // tool or the brush has come to rest fails here.
            Player.Expect(VimoSceneSwitchControl.UnderWay, "The back key does nothing.");
            player.WaitForScene("Map");
        }
    }

    /// <summary>Taps and pulls everywhere, with one finger and with two, and the game is paused in between.</summary>
    static void Fidget(Player player, Random finger, int times)
    {
        // But not on the button that leads out.
        Vector2 Anywhere() => new Vector2(0.02f + 0.96f * finger.NextSingle(), 0.12f + 0.72f * finger.NextSingle()) * Window.Size;
        // The right edge, from 0.70 to 0.98 of the width, where the cuts and colours hang.
        Vector2 OnShelf() => new Vector2(0.70f + 0.28f * finger.NextSingle(), 0.15f + 0.8f * finger.NextSingle()) * Window.Size;
        // Ends early when some tap has led out of the salon, as the places make sense only there.
        for (var i = 0; i < times && Scenes.Active.Name == "HairSalon"; i++)
        {
            // Of eight equal chances, two tap the shelf, and 6 and 7 both fall to the last case
            // and pull something from the shelf to her head; the others have one each.
            switch (finger.Next(8))
            {
                case 0:
                    Stage.TellPause(true);
                    player.Wait(0.2f);
                    Stage.TellPause(false);
                    break;
                case 1:
                    player.Pinch(Anywhere(), 60, 200, 0.3f);
                    break;
                case 2:
                    player.Drag(Seen(0, 0.2f), Anywhere(), 0.4f);
                    break;
                case 3 or 4:
                    player.TapAt(OnShelf());
                    break;
                case 5:
                    // Two fingers at once: the second goes down a frame after the first, both
                    // wander for 0.6 seconds, and the second is lifted first.
                    Input.Press(OnShelf());
                    player.Step();
                    Input.Press(OnShelf(), 1);
                    for (var move = 0; move < 4; move++)
                    {
                        Input.Move(Anywhere());
                        Input.Move(Anywhere(), 1);
                        player.Wait(0.15f);
                    }
                    Input.Release(1);
                    Input.Release();
                    break;
                default:
                    player.Drag(OnShelf(), Seen(0.1f * finger.NextSingle(), 0.1f), 0.4f);
                    break;
            }
            player.Wait(0.6f * finger.NextSingle());
        }
    }

    [Story("a restless hair salon", After = "first start")]
    static void Restless(Player player)
    {
        player.GoFromTheTown("Hairsalon", "HairSalon");
        var finger = new Random(7);
        Fidget(player, finger, 60);
        // The fidgeting may have finished some tools already. One is used when it is there, or
        // when the haircuts aren't out yet and it must still come; when it is gone and the
        // haircuts hang there, it is passed over.
        foreach (var (tool, high) in ((string, float)[])[("shampoo", 0.27f), ("shower", 0.42f), ("dryer", 0.22f)])
            if (Player.Find(tool).Any() || !Player.Find("hairsalon_shape_005").Any()) Rub(player, tool, high, "half way");
        player.Reach("HairDress");
        Fidget(player, finger, 300);
        player.Wait(4);
        player.Photograph("what came of it");
        player.Tap("Common_Back");
        player.WaitForScene("Map");
        player.Wait(1);
        // Matches just one piece of hair that is also active; none, two, or a single hidden one
        // all fail.
        if (Girl.Dress.GetDressItemsByCategory("hair") is not [{ IsActive: true }]) throw new StuckException("She has no hair, or two kinds of it.");
    }
}

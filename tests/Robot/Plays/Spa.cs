/*
 * Plays visits to the spa with a simulated finger and checks what the spa has recorded afterwards;
 * each story enters from the title through GoFromTheTown. Use handles a tool from the tray: it
 * takes it, steers its point over the given places, lets go and waits until the spa is free again,
 * while TakeShower and Rinse do the same for the shower. Places are given in coordinates of her
 * head's picture, and Seen turns them into screen points anew in each frame, so they follow her
 * when she moves. One finger is shared by all of this, so whoever presses it must release it
 * before the next tool is taken.
 */
using Game;

namespace Robot;

/// <summary>A visit to the spa: from the town through all eight treatments to her star and back.</summary>
static class Spa
{
    /// <summary>
    /// Read anew at each use, so after the spa has been left and entered again it answers for the
    /// new visit.
    /// </summary>
    static SpaData Data => SpaData.Instance;
    static SpaCharacterControl Her => Data.m_CharacterControl;

    /// <summary>Where a place of her head's picture is on the screen.</summary>
    static Vector2 Seen(Vector2 uv) => Camera.Main!.ToScreen(Her.PlaceOf(uv).Now).AsVector2();

    /// <summary>Pulls a tool out and leads its point from place to place, until it has done its work or all have been seen.</summary>
    static void Use(Player player, string name, IEnumerable<Vector2> places, float rest = 0, string? picture = null)
    {
        player.Say($"takes {name}");
        // Reach answers where the tool lies on the screen. From here on finger is the place of the
        // fingertip, and each move adds to it.
        var finger = player.Reach(name);
        var tool = player.See(name).Get<SpaDragButton>()!;
        // Let go half way, what is left with her has landed already.
        if (tool is SpaLandingButton) Input.Press(finger);
        else finger = player.Grasp(name);
        // A first small pull, since a press alone doesn't yet put the tool to work. If it isn't in
        // use within a second after this, the story fails here and not later at some place on her
        // face.
        Input.Move(finger += new Vector2(-20, 20));
        player.Step();
        player.WaitUntil($"{name} is in her hand", () => tool.InUse, within: 1);
        var number = 0;
        foreach (var place in places)
        {
            // At most 90 frames for a place, so one that can't be reached doesn't hold up the
            // story. Once the tool is no longer in use, the remaining places pass by without a
            // move.
            for (var frames = 0; frames < 90 && tool.InUse; frames++)
            {
                // What counts is the way from the tool's point, not from the finger: the finger
                // moves by the same difference, so nobody needs to know how far the point is from
                // the fingertip.
                var way = Seen(place) - tool.PointOnScreen;
                if (way.Length() < 4) break;
                // No more than 36 pixels a frame on each axis, so the tool strokes and doesn't
                // jump. A place 100 to the right and 10 down takes steps of (36, 10), (36, 0) and
                // (28, 0), if the tool follows at once.
                Input.Move(finger += Vector2.Clamp(way, new(-36), new(36)));
                player.Step();
            }
            // The picture is taken at the third place. With one or two places it never comes to
            // that, and only a rest can give a picture.
            if (number++ == 2 && picture != null) player.Photograph(picture);
        }
        // For tools that work while they are held still. A rest of 4 gives 120 frames, with the
        // picture when 72 of them are left, so after 48; a rest of 0 skips the loop.
        for (var frames = rest * 30; frames > 0 && tool.InUse; frames--)
        {
            if (picture != null && (int)frames == (int)(rest * 18)) player.Photograph(picture);
            player.Step();
        }
        Input.Release();
        player.Step();
        player.Step();
        // With nothing left to do it goes home in a moment.
        player.WaitUntil($"{name} has given back her eyes and her freedom to turn", () => (Data.canDrag || Data.isPasteMask) && Her.IsEyeOpen != Data.isPasteMask, within: 0.5f);
    }

    /// <summary>To and fro over all of her face, as a child rubs.</summary>
    static IEnumerable<Vector2> WholeFace()
    {
        // Seven rows of a height and half a width around the middle at 0.557, with three places
        // each, so 21 in all. The first row gives x = 0.437, 0.557 and 0.677 at a height of 0.585.
        foreach (var (y, half) in ((float, float)[])[(0.585f, 0.12f), (0.55f, 0.16f), (0.46f, 0.05f), (0.37f, 0.05f), (0.315f, 0.21f), (0.28f, 0.22f), (0.21f, 0.12f)])
        {
            yield return new(0.557f - half, y);
            yield return new(0.557f, y);
            yield return new(0.557f + half, y);
        }
    }

    /// <summary>
    /// Presses the shower and leaves the finger down: the caller goes on from the place it gets
    /// back, and has to release.
    /// </summary>
    static Vector2 TakeShower(Player player, out GameSpaNozzleItemView shower)
    {
        // The lambda below can't capture an out parameter, hence the second, local name.
        var nozzle = shower = player.See("Nozzle").Get<GameSpaNozzleItemView>()!;
        // Being shown isn't enough: a press before the collider is enabled would go past the
        // shower.
        player.WaitUntil("the shower is there", () => nozzle.Shown && nozzle.Get<SphereCollider>()!.Enabled);
        var finger = Camera.Main!.ToScreen(nozzle.Object.Position).AsVector2();
        player.Say("takes the shower");
        Input.Press(finger);
        player.Step();
        return finger;
    }

    /// <summary>
    /// Washes off what is on her, foam or cream. It goes over her face twice, 42 places, and stops
    /// steering as soon as no more than one entry is left in m_NozzlePos.
    /// </summary>
    static void Rinse(Player player)
    {
        var finger = TakeShower(player, out var nozzle);
        var number = 0;
        foreach (var place in WholeFace().Concat(WholeFace()))
        {
            for (var frames = 0; frames < 40 && Data.m_NozzlePos.Count > 1; frames++)
            {
                var way = Seen(place) - nozzle.waterShowerhead.Goal;
                if (way.Length() < 4) break;
                Input.Move(finger += Vector2.Clamp(way, new(-24), new(24)));
                player.Step();
            }
            if (number++ == 8) player.Photograph("the shower");
        }
        // The finger stays down and trembles by 9 pixels, six times each way, so it ends where it
        // began. That gives the shower twelve more frames of movement after the steering has
        // stopped.
        for (var i = 0; i < 12; i++)
        {
            Input.Move(finger += new Vector2(i % 2 == 0 ? 9 : -9, 0));
            player.Step();
        }
        Input.Release();
        player.Step();
    }

    /// <summary>It has just come off her nose.</summary>
    internal static void PullStripOff(Player player)
    {
        // With a capital it is the button of the treatment, in small letters the tool on the tray.
        // Confusing the two opens a treatment instead of taking a tool, or the other way round.
        player.Tap("Nosestrip");
        Use(player, "nosestrip", [new(0.60f, 0.36f)]);
        // The strip has to dry before it can come off. Visit waits just as long, 0.9 and 1.5
        // seconds with a picture between them.
        player.Wait(2.4f);
        player.Tap("spa_nosestrip_xz");
    }

    /// <summary>Between two strokes the sponge waits beside her face, also when only her other cheek is missing.</summary>
    [Story("a sponge that waits", After = "first start")]
    static void Between(Player player)
    {
        player.GoFromTheTown("Spa", "Spa");
        var places = WholeFace().ToArray();
        // Two strokes, the second one beginning where the first let the sponge go: the middle of
        // the top row, and then its end on the side of the larger x.
        player.Drag(player.Reach("cleanser"), Seen(places[1]), 1);
        player.Drag(Seen(places[1]), Seen(places[2]), 1);
        // Takes away what is left to paint beyond x = 0.42, so that only places on the one side of
        // her face remain.
        Data.m_PaintPosList.RemoveAll(place => place.X > 0.42f);
        player.Wait(3.5f);
        player.Photograph("it waits");
        Player.Expect(HandTool.AtWork is { Hangs: true }, "It doesn't wait.");
        var canvas = HandTool.AtWork!.Object.GetAbove<Canvas>()!;
        var (face, place) = (HerFace.On(canvas), canvas.Object.ToLocal(HandTool.AtWork.m_DragTrans.Position));
        // Further from the middle of her face than half its width. A face without any size would
        // let nearly every distance pass, so it is ruled out first.
        Player.Expect(!face.Empty && Vector2.Distance(face.Center, place.AsVector2()) > face.Size.X / 2, "It rests on her face.");
    }

    /// <summary>
    /// The whole list in its own order. No treatment is chosen by its button here: each Reach waits
    /// for the tool that the treatment before has brought onto the tray, so this also proves that
    /// one leads to the next.
    /// </summary>
    [Story("spa", After = "first start")]
    static void Visit(Player player)
    {
        player.GoFromTheTown("Spa", "Spa");
        player.Wait(1.5f);
        player.Photograph("tired");
        player.Tickle();

        Use(player, "cleanser", WholeFace(), picture: "foam");
        player.Wait(1);
        player.Photograph("all foam");
        Rinse(player);
        player.Wait(0.8f);
        player.Photograph("a star for the sponge");

        player.Reach("mask");
        player.Wait(0.6f);
        player.Photograph("washed");
        Use(player, "mask", WholeFace(), picture: "cream");
        // One slice for each eye. While they lie there her eyes stay shut, and Use accepts that as
        // long as isPasteMask is set.
        Use(player, "cucumber1", [new(0.40f, 0.45f)]);
        Use(player, "cucumber2", [new(0.70f, 0.45f)]);
        player.Wait(1.2f);
        player.Photograph("cucumber");
        // Two slices were laid on, so it takes two taps, with time between them for her to eat the
        // first.
        player.Tap("cucumber");
        player.Wait(0.8f);
        player.Tap("cucumber");
        player.Wait(0.7f);
        player.Photograph("she tastes it");
        Rinse(player);

        Use(player, "swab", SpaData.m_PimplePos, picture: "gel");
        Player.Expect(!Her.finishList.Contains(SpaCategory.Pimple), "Her pimples have nothing but gel, and they count as treated.");
        Use(player, "pimple", SpaData.m_PimplePos, picture: "stars");
        player.Wait(0.3f);
        player.Photograph("the stars fly");

        Use(player, "nosestrip", [new(0.60f, 0.36f)]);
        player.Wait(0.9f);
        player.Photograph("it dries");
        player.Wait(1.5f);
        var strip = player.Reach("spa_nosestrip_xz");
        // Pulled off by hand here, where PullStripOff only taps. Each move is reckoned from the
        // start, so after twelve steps the finger is (216, 72) away from it, and the picture shows
        // the strip before it is let go.
        Input.Press(strip);
        player.Step();
        for (var i = 1; i <= 12; i++)
        {
            Input.Move(strip + new Vector2(18, 6) * i);
            player.Step();
        }
        player.Photograph("pulled");
        Input.Release();
        player.Wait(0.25f);
        player.Photograph("off");

        // A single place, and then the steam is held there: the picture comes from the rest.
        Use(player, "steam", [new(0.557f, 0.30f)], rest: 4, picture: "steam");
        Use(player, "pouch", Data.m_PouchData.m_PosData, picture: "a cold stone");
        Use(player, "concealer", Data.m_ConcealerData.m_PosData, picture: "powder");
        Use(player, "perfume", [new(0.70f, 0.25f)], rest: 4, picture: "scent");
        player.Wait(1.2f);
        player.Photograph("rosy");
        // Asks the saved progress and not the screen, so the star must have been written down for
        // this house.
        player.WaitUntil("her star is won", () => VimoRoot.GetInstance<ProgressData>().mStarSceneIDs.Contains(VimoSceneID.Spa), within: 20);
        player.Wait(5);
        player.Photograph("done");
        // She thinks of a house where she hasn't been.
        player.Tap("BubbleButton");
        player.WaitForScene("Makeup");
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }

    /// <summary>Her last treatment isn't the last of the list: the next friend already lies on the tray when her star comes.</summary>
    [Story("spa in another order", After = "first start")]
    static void AnotherOrder(Player player)
    {
        player.GoFromTheTown("Spa", "Spa");
        player.Wait(1);
        var done = VimoRoot.GetInstance<SpaNextSignal>();
        player.Tap("Perfume");
        player.Wait(1);
        // Reports the perfume as finished without using it. It is the last of the list, so the spa
        // has to turn back to the cleanser, the first one that is still open.
        done.Dispatch(SpaCategory.Perfume);
        player.Reach("cleanser");
        // Two treatments need two tools each, here the second one first.
        player.Tap("Pimple");
        Use(player, "pimple", SpaData.m_PimplePos);
        Player.Expect(!Her.finishList.Contains(SpaCategory.Pimple), "Her pimples have no gel, and they count as treated.");
        Use(player, "swab", SpaData.m_PimplePos);
        Player.Expect(Her.finishList.Contains(SpaCategory.Pimple), "Her pimples are treated, and it doesn't count.");
        player.Tap("Mask");
        Use(player, "cucumber1", [new(0.40f, 0.45f)]);
        Use(player, "cucumber2", [new(0.70f, 0.45f)]);
        player.Wait(1.2f);
        // The tray for the slices may come only when cream and cucumber are both on, whichever was
        // first. It mustn't be there yet, and must come after the mask.
        Player.Expect(!Scenes.FindParts<SpaTrayView>().Any(), "She has cucumber but no cream on, and it is taken off.");
        Use(player, "mask", WholeFace());
        player.WaitUntil("the cucumber can be taken off", () => Scenes.FindParts<SpaTrayView>().Any(), within: 3);
        // Reports the rest as finished, also what has been reported before, so a second report
        // must do no harm. Steam is left out, because the last treatment is to be a real one.
        foreach (var step in SpaCategoryExtensions.All)
            if (step != SpaCategory.Steam) done.Dispatch(step);
        // What is left comes by itself.
        Use(player, "steam", [new(0.557f, 0.30f)], rest: 4);
        player.WaitUntil("her star comes", () => GameFinishedStarView.Shows, within: 20);
        // Quick hands have just finished one more.
        done.Dispatch(SpaCategory.Pouch);
        player.Wait(2.5f);
        player.Photograph("her star");
        // The towel belongs to being treated. It is gone while she has her star, and the next
        // treatment below has to put it on again.
        Player.Expect(!Her.Character.Dress.GetAllDressIds().Contains("towel_001"), "She has her star in the towel.");
        player.WaitUntil("it has gone", () => !GameFinishedStarView.Shows, within: 20);
        Use(player, "concealer", Data.m_ConcealerData.m_PosData, picture: "treated again");
        Player.Expect(Her.Character.Dress.GetAllDressIds().Contains("towel_001"), "She is treated in her own hair and clothes.");
    }

    /// <summary>Each treatment is left in the middle, the finger still down. Whatever it has taken is there again.</summary>
    [Story("spa in a hurry", After = "first start")]
    static void Hurry(Player player)
    {
        player.GoFromTheTown("Spa", "Spa");
        // A tap instead of a pull: the spa answers by showing how the tool is used. The three
        // seconds after the picture let that pass before the first tool is taken.
        player.Tap("cleanser");
        player.Wait(1.6f);
        player.Photograph("a ghost shows how");
        player.Wait(3);
        // Mask stands here twice, since cream and cucumber are two tools of one treatment, and
        // either may be in her hand when it is left.
        foreach (var (step, tool) in (ReadOnlySpan<(SpaCategory, string)>)
                 [
                     (SpaCategory.Cleanser, "cleanser"), (SpaCategory.Mask, "mask"), (SpaCategory.Pimple, "swab"), (SpaCategory.Nosestrip, "nosestrip"), (SpaCategory.Steam, "steam"),
                     (SpaCategory.Pouch, "pouch"), (SpaCategory.Concealer, "concealer"), (SpaCategory.Perfume, "perfume"), (SpaCategory.Mask, "cucumber1"),
                 ])
        {
            // The cleanser is open when she comes in. The others have to be chosen, because each
            // round ends in a different treatment from its own.
            if (step != SpaCategory.Cleanser) player.Tap(step.ToString());
            var finger = player.Reach(tool);
            Input.Press(finger);
            for (var i = 0; i < 20; i++)
            {
                // Goes a quarter of the remaining way in each frame. After 20 frames about 0.3
                // percent is left, 2 pixels of 600.
                Input.Move(finger = Vector2.Lerp(finger, Seen(new(0.6f, 0.3f)), 0.25f));
                player.Step();
            }
            if (!TouchLock.Closed || Data.canDrag) throw new StuckException($"{tool} isn't at work.");
            var other = step == SpaCategory.Steam ? SpaCategory.Cleanser : SpaCategory.Steam;
            player.Say($"leaves {step} for {other}");
            // The finger still holds the tool, so it can't tap: the button's own handler is called
            // instead. Releasing first would end the treatment in the ordinary way and test
            // nothing.
            player.See("Steps").Get<SpaCategoryControl>()!.OnCategoryClick(player.See(other.ToString()).Get<SpaCategoryButton>()!);
            player.Wait(0.3f);
            if (step == SpaCategory.Cleanser) player.Photograph("wiped off");
            player.Wait(1);
            Input.Release();
            player.Step();
            // Touch is open again, tools can be dragged, her eyes are open and nothing lies on
            // her. A change that forgets one of these would block the next treatment.
            if (TouchLock.Closed || !Data.canDrag || Data.isPasteMask || !Her.IsEyeOpen || Her.HasSomethingOn) throw new StuckException($"Something of {step} is left over.");
        }
        // She goes home with the shower in her hand.
        player.Tap("Cleanser");
        Use(player, "cleanser", WholeFace());
        Input.Move(TakeShower(player, out _) + new Vector2(40, 0));
        player.Step();
        player.PressBack();
        player.WaitForScene("Map");
        // Let go only in the town: the shower that was held has gone together with its scene.
        Input.Release();
        player.Tap("Spa");
        player.WaitForScene("Spa");
        player.Reach("cleanser");
        if (Her.finishList.Count > 0) throw new StuckException("She isn't tired any more.");
    }

    /// <summary>One treatment is chosen while another is just coming to its end.</summary>
    [Story("spa there and back", After = "first start")]
    static void ThereAndBack(Player player)
    {
        player.GoFromTheTown("Spa", "Spa");
        Use(player, "cleanser", WholeFace());
        // The foam is complete and the shower has come, but she isn't rinsed. Leaving now and
        // coming back must bring the sponge again.
        var nozzle = player.See("Nozzle").Get<GameSpaNozzleItemView>()!;
        player.WaitUntil("the shower is there", () => nozzle.Shown && nozzle.Get<SphereCollider>()!.Enabled);
        player.Tap("Mask");
        player.Tap("Cleanser");
        player.Reach("cleanser", within: 5);

        player.Tap("Mask");
        Use(player, "mask", WholeFace());
        Use(player, "cucumber1", [new(0.40f, 0.45f)]);
        Use(player, "cucumber2", [new(0.70f, 0.45f)]);
        player.Tap("cucumber");
        player.Wait(0.8f);
        player.Tap("cucumber");
        // Too short for her to finish the second slice, so the change to the steam catches her
        // with her mouth open.
        player.Wait(0.3f);
        player.Tap("Steam");
        player.Wait(2);
        var head = Her.Character.Body.GetRenderer(VimoRoleRendererID.Head)!;
        if (head.GetShape(head.Mesh!.Shape("open")) > 30) throw new StuckException("Her mouth stays open for a cucumber that has gone.");

        // What has helped counts, also when she doesn't wait until the strip lies on its tray.
        PullStripOff(player);
        player.Wait(0.3f);
        player.Tap("Pouch");
        player.Reach("pouch");
        if (!Her.finishList.Contains(SpaCategory.Nosestrip)) throw new StuckException("The strip came off her nose, and it doesn't count.");
    }

    /// <summary>She pulls and taps wherever she likes, for minutes. Afterwards every treatment can still be begun.</summary>
    [Story("a restless spa", After = "first start")]
    static void Restless(Player player)
    {
        player.GoFromTheTown("Spa", "Spa");
        // A fixed seed: the same taps and pulls are chosen in each run, so a failure can be looked
        // for again.
        var finger = new Random(5);
        for (var i = 0; i < 500; i++)
        {
            // All but the way out; most of it on her face and the tray.
            Vector2 Anywhere() => new Vector2(0.02f + 0.96f * finger.NextSingle(), 0.84f * finger.NextSingle()) * Window.Size;
            Vector2 OnHer() => new Vector2(0.38f + 0.24f * finger.NextSingle(), 0.25f + 0.5f * finger.NextSingle()) * Window.Size;
            // A tap may have led her out of the spa. GoBackIn expects that she is in the town or
            // on her way there.
            if (Scenes.Active.Name != "Spa") player.GoBackIn();
            switch (finger.Next(6))
            {
                case 0: player.TapAt(Anywhere()); break;
                case 1: player.Drag(Anywhere(), OnHer(), 0.4f); break;
                // Four of the six numbers end here, so two thirds of the rounds pull a tool that
                // lies on the tray, picked at random. With no tool there, or none that can be
                // touched, the round only waits.
                default:
                    var tool = Player.Find("Plant").SelectMany(plant => plant.GetAll<SpaDragButton>()).OrderBy(_ => finger.Next()).FirstOrDefault();
                    if (tool != null && HitTest.PlaceOf(tool.Object) is { } place) player.Drag(place, OnHer(), 0.3f + finger.NextSingle());
                    break;
            }
            player.Wait(finger.NextSingle());
        }
        if (Scenes.Active.Name != "Spa") player.GoBackIn();
        player.Wait(4);
        player.Say($"has finished {(Her.finishList.Count == 0 ? "nothing" : string.Join(", ", Her.finishList))}");
        foreach (var (step, tool) in (ReadOnlySpan<(string, string)>)[("Cleanser", "cleanser"), ("Mask", "mask"), ("Steam", "steam"), ("Nosestrip", "nosestrip"), ("Perfume", "perfume"), ("Pouch", "pouch")])
        {
            // Another treatment in between, so each of these is really opened anew, even if it was
            // the one she had stopped at.
            player.Tap("Concealer");
            player.Wait(1);
            player.Tap(step);
            player.Reach(tool);
        }
        if (TouchLock.Closed || !Data.canDrag || !Her.IsEyeOpen) throw new StuckException("Something is left over.");
    }

    /// <summary>
    /// From the town into the spa again, with a second for it to settle before the next touch.
    /// </summary>
    static void GoBackIn(this Player player)
    {
        player.WaitForScene("Map");
        player.Tap("Spa");
        player.WaitForScene("Spa");
        player.Wait(1);
    }
}

/*
 * Plays all the rooms with taps and short, inexact strokes, and checks that this is enough to win.
 * EveryRoom goes from house to house and hands each room to its own method, then waits for the
 * room's count of visits to rise. Most of the touching is done by Rub, which strokes round a place
 * that is worked out anew for every move, until a condition holds or its strokes run out. Rub
 * doesn't complain when they run out, so the rooms check the result afterwards. QuickTaps is a
 * play of its own for the nail salon.
 */
using Game;

namespace Robot;

/// <summary>As a child of five plays who can only point and click: she taps things, dabs, rubs for half a second and lets go, and lands beside
/// what she means. All of it counts, and is enough for each room's star.</summary>
static class ShortStrokes
{
    /// <summary>Pixels that a small finger gets on a trackpad before it has to let go.</summary>
    const float Longest = 150;

    /// <summary>
    /// The fixed seed makes the strokes come out alike in each run. All rooms draw from it in turn,
    /// so a change in one room shifts the strokes of those after it.
    /// </summary>
    static readonly Random finger = new(5);

    /// <summary>In such a window she is large in the spa, so that it takes more strokes, and small at her mirror.</summary>
    static bool IsHigh => Window.Size.Y > Window.Size.X;

    [Story("short strokes", After = "first start")]
    static void EveryRoom(Player player)
    {
        player.GoToTheTown();
        // Rub drives Input by itself and keeps to the same length on its own.
        player.LongestPull = Longest;
        foreach (var (room, play) in (ReadOnlySpan<(VimoSceneID, Action<Player>)>)
        [
            (VimoSceneID.Dressup,   Clothes),
            (VimoSceneID.Makeup,    MakeUp),
            (VimoSceneID.Hairsalon, Hair),
            (VimoSceneID.Spa,       Spa),
            (VimoSceneID.Clinic,    Doctor),
            (VimoSceneID.Gym,       Gym),
            (VimoSceneID.NailSalon, Nails),
        ])
        {
            // Taken before she goes in, because a room may have been won before: the count has to
            // grow, not just be above zero.
            var before = Won.In(room).Visits;
            player.GoInto(room);
            play(player);
            player.WaitUntil($"her star is won: {room}", () => Won.In(room).Visits > before);
            player.Tap("Next", within: 60);
            player.WaitForScene("Map");
        }
        // Not in the table above, since its play isn't measured by the count of visits here.
        player.GoInto(VimoSceneID.CoverShoot);
        CoverPhoto.ByTaps(player);
    }

    /// <summary>Pulls the town to and fro in pieces until the house can be tapped.</summary>
    static void GoInto(this Player player, VimoSceneID room)
    {
        player.WaitUntil("the houses can be touched", () => Player.Clickable().Any(thing => thing.Get<MapHouseButton>() != null));
        var middle = Window.Size * new Vector2(0.5f, 0.3f);
        // Ten pulls one way, then ten the other, and none once the house is clickable. At 130 each
        // pull stays under Longest. The house must bear the name of its VimoSceneID value.
        for (var pieces = 0; pieces < 20 && !Player.Clickable().Any(house => house.Name == room.ToString()); pieces++)
        {
            player.Drag(middle, middle - new Vector2(pieces < 10 ? 130 : -130, 0));
            player.Wait(0.9f);
        }
        player.Tap(room.ToString());
        // The new room's ID alone isn't enough, as the switch may still be under way.
        player.WaitUntil($"she is in {room}", () => VimoRoot.GetInstance<GameGlobalData>().CurSceneID == room && !VimoSceneSwitchControl.UnderWay);
        player.Wait(2.5f);
    }

    static void Clothes(Player player)
    {
        // It gets halfway, flies home, and nothing is lost.
        var dress = player.Reach("dress_001_001");
        player.Drag(dress, dress - new Vector2(130, 0));
        player.Wait(1);
        // An empty tab means that the thing can be tapped without opening one.
        foreach (var (tab, thing) in (ReadOnlySpan<(string, string)>)[("", "dress_001_001"), ("top", "jacket_001_001"), ("bottom", "skirts_001_001"), ("accessories", "accessories_001_001")])
        {
            if (tab != "") player.OpenTab(tab, thing);
            player.Tap(thing);
            player.Wait(1);
        }
    }

    /// <summary>Where a place on somebody is seen.</summary>
    static Vector2 Seen(Vector3 place) => Camera.Main!.ToScreen(place).AsVector2();

    /// <summary>Some strokes round a place that may move, each half a second long at most, with up to a second between them.</summary>
    static void Rub(Player player, int strokes, Func<Vector2> place, Func<bool>? done = null, float beside = 24)
    {
        // Up to beside to each side, in canvas units: with 24 and 1.5 pixels per unit that is up
        // to 36 pixels. The place is asked for again each time, so the finger follows her when she
        // moves.
        Vector2 Somewhere() => place() + new Vector2(finger.NextSingle() - 0.5f, finger.NextSingle() - 0.5f) * 2 * beside * Canvas.PixelsPerUnit;
        // Without a condition all strokes are made. The condition is looked at between strokes, so
        // one that has begun is finished.
        for (var stroke = 0; stroke < strokes && done?.Invoke() != true; stroke++)
        {
            Input.Press(Somewhere());
            player.Step();
            var left = Longest - 1;
            // Nought to three ways per stroke; nought is a plain dab.
            for (var way = finger.Next(4); way > 0 && left > 0; way--)
            {
                var (from, to) = (Input.Position, Somewhere());
                var length = Vector2.Distance(from, to);
                // The last way is cut to what is left: with 49 left and 98 to go, it stops
                // halfway. The subtraction below then falls under zero and ends the stroke.
                if (length > left) to = Vector2.Lerp(from, to, left / length);
                left -= length;
                // Moved in four parts with a step after each, so that the game sees the finger on
                // its way and not just at the end.
                for (var i = 1; i <= 4; i++)
                {
                    Input.Move(Vector2.Lerp(from, to, i / 4f));
                    player.Step();
                }
            }
            Input.Release();
            player.Wait(0.1f + 0.9f * finger.NextSingle());
        }
    }

    static void MakeUp(Player player)
    {
        var her = VimoRoot.GetInstance<VimoRoleControl>().CurRole!;
        var turned = her.Object.Parent!;
        // Worked out at each call, so strokes stay on the spot while her head turns.
        Vector2 On(FaceSpot spot) => Seen(MakeupPaintingTip.PlaceOf(her, spot.Middle));
        var cheek = MakeupData.SpotsOf(VimoMakeupCategory.Cheek)[0];

        Rub(player, 18, () => On(cheek), beside: 90);
        player.Photograph("rubbed without a tool");
        // The remainder brings any angle to its nearest turn, so 350 degrees counts as 10 to the
        // other side. Bare strokes may turn her, but by less than MostTurned.
        Player.Expect(MathF.Abs(MathF.IEEERemainder(turned.LocalAngles.Y, 360)) < MakeupData.MostTurned, "She has turned away.");
        player.Wait(1.6f);
        player.Photograph("she looks again");
        Player.Expect(MathF.Abs(MathF.IEEERemainder(turned.LocalAngles.Y, 360)) < 1, "She doesn't look at us again.");

        player.Tap("Lipstick");
        player.See("Lipstick_001");
        player.Wait(1);
        player.Tap("Lipstick_001");
        player.Wait(0.9f);
        player.Photograph("a tapped lipstick waits");
        player.Wait(0.9f);
        player.Photograph("a hand shows where");
        var control = Scenes.FindParts<MakeupNewControl>().First();
        // Aimed 40 pixels to the side of her lips, with the usual scatter on top.
        Rub(player, 6, () => On(MakeupData.SpotsOf(VimoMakeupCategory.Lipstick)[0]) + new Vector2(40, -10));
        player.Photograph("rubbed beside her lips");
        // Exactly one entry also shows that rubbing her cheek without a tool has left nothing in
        // the history.
        Player.Expect(control.MakeupHistory.Count == 1, "Strokes beside her lips leave nothing.");
        player.Wait(1);
        player.Photograph("glad of it");
        // The lipstick must be put away first, or the next check would see this one still at work
        // and not one called by a bare finger.
        player.WaitUntil("it is home again", () => HandTool.AtWork == null, within: 15);
        // On finished lips a bare finger paints nothing. What is only half done calls the brush.
        var lips = MakeupData.SpotsOf(VimoMakeupCategory.Lipstick)[0];
        Rub(player, 3, () => On(lips));
        Player.Expect(HandTool.AtWork == null, "Her lips are done, and the lipstick comes all the same.");
        player.Tap("Lipstick_003");
        player.Wait(1.2f);
        Input.Press(On(lips) - new Vector2(60, 0));
        for (var i = 0; i < 30; i++)
        {
            player.Step();
            // Swings between 60 and 10 pixels left of the middle and starts where the finger was
            // pressed. It doesn't cross the middle, so the other half stays bare.
            Input.Move(On(lips) - new Vector2(35 + 25 * MathF.Cos(i * 0.25f), 0));
        }
        Input.Release();
        player.Photograph("half her lips");
        player.WaitUntil("the other one is home, too", () => HandTool.AtWork == null, within: 15);
        Rub(player, 3, () => On(lips));
        // Half of a small mouth is nearly all of it.
        Player.Expect(IsHigh && control.IsDone || HandTool.AtWork is { Object.Name: "Lipstick_003" }, "Who rubs half-painted lips gets no lipstick.");
        player.Photograph("called by rubbing");
        player.Tap("Cheek");
        player.Wait(1);
        player.Photograph("another tab");
        // One tap on one cheek, and both are red.
        player.Tap("Cheek_001");
        player.Wait(1.2f);
        player.TapAt(On(cheek));
        player.Wait(1);
        player.Photograph("one tap");
        var layer = control.MakeupData.GetCategoryData(VimoMakeupCategory.Cheek)!.PaintLayer;
        // Her paint is a layer of its own on the head's material, so its pixels can be read
        // without the skin under it.
        var sheet = (Picture)her.Body.GetRenderer(VimoRoleRendererID.Head)!.Material!.GetTexture(control.MakeupData.GetMaterialProperty(layer))!;
        // Her lips lie between them.
        bool IsRed(float from, float to) => Enumerable.Range(0, sheet.Pixels.Length).Any(i => sheet.Pixels[i] >> 24 > 60 && i % sheet.Width / (float)sheet.Width is var u && u > from && u < to);
        // Each range is a band of the sheet's width, one per cheek: in a sheet 1000 wide, column
        // 300 lies at 0.3 and belongs to the first. One pixel whose top eight bits exceed 60 is
        // enough; the hue isn't tested.
        Player.Expect(IsRed(0.25f, 0.42f) && IsRed(0.70f, 0.87f), "A tap on one cheek leaves the other pale.");
        foreach (var tab in (ReadOnlySpan<VimoMakeupCategory>)[VimoMakeupCategory.Eyeshadow, VimoMakeupCategory.Eyelash, VimoMakeupCategory.Painting])
        {
            player.OpenTab(tab.ToString(), $"{tab}_001");
            player.Tap($"{tab}_001");
            player.Wait(1);
            // Each spot comes with both its places, and each place gets eight strokes of its own.
            foreach (var spot in MakeupData.SpotsOf(tab, 0).SelectMany(spot => spot.Both)) Rub(player, 8, () => On(spot));
            player.Photograph(tab.ToString());
            Player.Expect(control.MakeupHistory.Contains($"{tab}_0"), $"{tab} doesn't count.");
        }
    }

    static void Spa(Player player)
    {
        var her = SpaData.Instance.m_CharacterControl;
        // A point a little above and before the head bone, in the bone's own space, so it goes
        // along with her head.
        Vector2 Face() => Seen(her.HeadBone.ToWorld(new(0, 0.1f, 0.1f)));
        player.Tap("cleanser");
        player.Wait(1);
        player.Photograph("a tapped sponge waits");
        player.Wait(1);
        player.Photograph("a ghost shows how");
        // She rubs cheeks and nose, never along the towel.
        Rub(player, 8, Face, beside: 70);
        player.Photograph("foam by short strokes");
        var nozzle = player.See("Nozzle").Get<GameSpaNozzleItemView>()!;
        // What is still bare twinkles.
        var sponge = player.See("cleanser").Get<SpaDragButton>()!;
        // Aims at what the sponge has still missed and stops when it is put away. With the eight
        // strokes above that makes thirty at most.
        Rub(player, 22, () => her.Seen(sponge.FirstMissing), () => HandTool.AtWork == null);
        player.WaitUntil("thirty strokes have foamed her face", () => nozzle.Shown, within: 5);
        player.Wait(1);
        Rub(player, 4, Face, beside: 90);
        player.Photograph("every finger is the shower");
        Rub(player, 40, Face, () => her.finishList.Count > 0, beside: 90);
        player.Wait(2);
        Player.Expect(her.finishList.Count > 0, "Forty strokes don't rinse her face.");

        player.Reach("mask");
        // The list holds the places that still lack cream, so an empty one means a finished face.
        Rub(player, 60, Face, () => SpaData.Instance.m_PaintPosList.Count == 0, beside: 70);
        // Her face is larger in such a window, and loose strokes may leave gaps. These go for the
        // first place still missing.
        if (IsHigh) Rub(player, 20, () => her.Seen(SpaData.Instance.m_PaintPosList[0]), () => SpaData.Instance.m_PaintPosList.Count == 0);
        Player.Expect(SpaData.Instance.m_PaintPosList.Count == 0, "Sixty strokes don't cream her face.");
        player.Wait(0.6f);
        player.Tap("cucumber1");
        player.Wait(1);
        player.Tap("cucumber2");
        player.Wait(1.2f);
        player.Photograph("cucumber by two taps");
        Player.Expect(SpaData.Instance.InCucumberFinished, "A tap brings no cucumber.");

        player.Tap("cucumber");
        player.Wait(0.8f);
        player.Tap("cucumber");
        player.WaitUntil("the shower comes", () => nozzle.Shown);
        player.Wait(1);
        // A finger that never moves gets water, too, from the shower itself or where it taps her.
        player.TapAt(Seen(nozzle.Object.Position));
        player.Wait(0.5f);
        player.Photograph("a tapped shower");
        // The list shrinks as water reaches her, so one place fewer than the whole face proves
        // that the tap has worked.
        Player.Expect(SpaData.Instance.m_NozzlePos.Count < SpaData.wholeFace.Length, "A tap on the shower brings no water.");
        // Counts taps, not strokes, and stops as soon as the mask is off. The wait below leaves
        // time for the last drops.
        for (var taps = 0; taps < (IsHigh ? 60 : 30) && !her.finishList.Contains(SpaCategory.Mask); taps++) player.TapAt(Face() + new Vector2(finger.Next(-70, 70), finger.Next(-70, 70)));
        player.WaitUntil("thirty taps have rinsed her face", () => her.finishList.Contains(SpaCategory.Mask), within: 3);

        player.Tap("Pouch");
        player.Reach("pouch");
        Rub(player, 60, Face, () => her.finishList.Contains(SpaCategory.Pouch), beside: 70);
        Player.Expect(her.finishList.Contains(SpaCategory.Pouch), "Sixty strokes with the cold stone don't help her eyes.");
        // What is left comes by itself.
        foreach (var name in (ReadOnlySpan<string>)["concealer", "perfume", "swab", "pimple", "nosestrip", "steam"])
        {
            var tool = player.See(name).Get<SpaDragButton>()!;
            player.Tap(name);
            player.Wait(1);
            // Each tool tells what it has still missed, and is put away once nothing is left. That
            // is why an empty hand counts as done.
            Rub(player, 30, () => her.Seen(tool.FirstMissing), () => HandTool.AtWork == null);
            Player.Expect(HandTool.AtWork == null, $"Thirty strokes aren't enough for {name}.");
            player.Photograph(name);
            // The strip needs a second tap once it has had its time; the other tools are finished
            // here.
            if (name != "nosestrip") continue;
            player.Wait(2.4f);
            player.Tap("spa_nosestrip_xz");
        }
    }

    static void Doctor(Player player)
    {
        var visit = VimoRoot.GetInstance<VimoClinicData>();
        // The first spot of this tool that is still there. When none is left the finger's own
        // place is given, so a stroke just goes on where it is.
        Vector2 Sore(GameClinicItemId tool) => Scenes.FindParts<ClinicSickItemView>().Find(spot => spot.itemId == tool && !spot.Destroyed)?.OnScreen ?? Input.Position;
        var spray = player.Reach("Spray");
        player.Tap("Cotton");
        player.Wait(1);
        // The cotton is still dabbing when she pulls out the spray.
        player.TapAt(Window.Size * new Vector2(0.25f, 0.3f));
        // Pulled from the place noted before the cotton was tapped, and so soon after the dab that
        // the cotton is still at work.
        player.Drag(spray, spray - new Vector2(130, 0), 0.3f);
        Player.Expect(HandTool.AtWork is { Object.Name: "Spray" }, "The spray can't be taken right after a tap with the cotton.");
        player.Wait(1);
        player.Photograph("the spray waits");
        Player.Expect(Scenes.FindParts<ClinicSceneManager>().First().clinicModel.Animation.m_AniData is ClinicAnimationData { m_PoseEnable: false }, "She doesn't keep still for the second tool.");
        // Fifty pixels beside the bruise, with the usual scatter, to show that a near miss helps
        // as well.
        Rub(player, 25, () => Sore(GameClinicItemId.Spray) + new Vector2(50, 0), () => visit.GetClinicItemState(GameClinicItemId.Spray));
        Player.Expect(visit.GetClinicItemState(GameClinicItemId.Spray), "Touches beside a bruise don't help it.");
        player.Wait(1);
        // Its ouchie is rubbed, and the cotton comes.
        Rub(player, 25, () => Sore(GameClinicItemId.Cotton), () => visit.GetClinicItemState(GameClinicItemId.Cotton));
        Player.Expect(visit.GetClinicItemState(GameClinicItemId.Cotton), "Who rubs a scratch gets no cotton.");
        player.Photograph("two tools are done");
        // The second four come by themselves.
        foreach (var tool in (GameClinicItemId[])[GameClinicItemId.IceBag, GameClinicItemId.Perspective, GameClinicItemId.Injector, GameClinicItemId.Pill, GameClinicItemId.Thermometer, GameClinicItemId.Stethoscope])
        {
            player.Wait(1);
            player.Tap(tool.ToString());
            // The strokes end when the tool can't be dragged any more. Its tick may come later, so
            // it is waited for separately below.
            Rub(player, 10, () => Sore(tool), () => !visit.GetTreatItem(tool)!.Get<ClinicItemView>()!.CanDraged);
            // This tool brings up the bones, and they must be in place before its tick can come.
            if (tool == GameClinicItemId.Perspective) Bones(player);
            // The touch lock must be open, too, or the tap for the next tool could be lost.
            player.WaitUntil($"{tool} has its tick", () => visit.GetClinicItemState(tool) && !TouchLock.Closed, within: 12);
        }
    }

    /// <summary>A bone that is pulled only halfway goes back; tapped, each one comes to its place.</summary>
    static void Bones(Player player)
    {
        var bone = player.Reach("Piece 1");
        player.Drag(bone, bone - new Vector2(130, 0));
        // Time for the half-pulled bone to go back, before the same one is tapped as the first of
        // five.
        player.Wait(0.9f);
        for (var piece = 1; piece <= 5; piece++)
        {
            player.Tap($"Piece {piece}");
            if (piece == 3) player.Photograph("a bone on its way");
        }
    }

    static void Hair(Player player)
    {
        var head = VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Head;
        Vector2 Crown() => Seen(head.ToWorld(new(0, 0.2f, 0)));
        player.Tap("shampoo");
        player.Wait(1);
        player.Photograph("tapped shampoo waits");
        Rub(player, 5, Crown, beside: 110);
        player.Photograph("foam grows");
        // Up to three rounds, one for each of shampoo, shower and dryer, whichever is there. If
        // none is there at the start, both names are empty and the loop ends at once.
        for (var (i, last) = (0, ""); i < 3; i++)
        {
            var tool = Player.Find("shampoo").Concat(Player.Find("shower")).Concat(Player.Find("dryer")).FirstOrDefault()?.Name ?? "";
            if (tool == last) break;
            last = tool;
            player.Say($"rubs with {tool}");
            // A tool is done when it can't be found any more, so its name must be the one found in
            // this round.
            Rub(player, 80, Crown, () => !Player.Find(tool).Any(), beside: 110);
            Player.Expect(!Player.Find(tool).Any(), $"Eighty strokes aren't enough for {tool}.");
            player.Wait(1.5f);
        }
        player.Tap("hairsalon_shape_005", within: 5);
        player.Wait(2);
        player.OpenTab("HairColor", "hairsalon_color_003");
        player.Tap("hairsalon_color_003");
        player.Wait(1);
        // Colours copies the pixels, so this stays as it was while the tap paints the hair.
        var before = Colours();
        player.TapAt(Crown());
        Player.Expect(!Colours().SequenceEqual(before), "A tap on her hair leaves no colour.");
        player.Photograph("a tap on her hair");
        foreach (var colour in (ReadOnlySpan<string>)["hairsalon_color_003", "hairsalon_color_012"])
        {
            player.Tap(colour);
            player.Wait(1);
            // Lower than the crown and with a wide scatter, so the strokes reach the strands as
            // well.
            Rub(player, 10, () => Seen(head.ToWorld(new(0, 0.05f, 0))), beside: 130);
            player.Photograph("strands");
        }

        static uint[] Colours() => [.. ((Picture)VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Dress.GetDressItemsByCategory("hair")[0].ItemRenderers[0].Material!.MainTexture!).Pixels];
    }

    static void Gym(Player player)
    {
        player.Tap("EasyButton");
        player.Tap("GymDescCloseButton");
        // The full name is needed because Gym alone means this method here. The same goes for
        // Robot.Nails below.
        Robot.Gym.TrainFrom(player, 0);
    }

    static void Nails(Player player)
    {
        foreach (var (tab, number) in (ReadOnlySpan<(NailCategory, string)>)[(NailCategory.Shape, "003"), (NailCategory.Polish, "004"), (NailCategory.Pattern, "001"), (NailCategory.Rhinestone, "001"), (NailCategory.Ring, "001")])
        {
            var thing = $"nailsalon_{tab}_{number}";
            if (tab != NailCategory.Shape) player.OpenTab(tab.GetName(), thing);
            // This finger is the number of a nail and hides the random source of the same name.
            // Rub still draws from that one.
            foreach (var finger in (ReadOnlySpan<int>)[2, 3])
            {
                player.Tap(thing);
                player.Wait(0.9f);
                // Polish has to be spread, so it is rubbed on; the others are set by one tap on
                // the nail.
                if (tab == NailCategory.Polish) Rub(player, 5, () => Robot.Nails.Seen(finger));
                else player.TapNail(finger);
                player.Wait(0.9f);
                // Tapped on her nail, the ring slides down her finger.
                if (tab == NailCategory.Ring) Robot.Nails.Wears(tab, finger, 1);
            }
            // Clear is tried with rings: tapped on nail 3 it takes that one away, and the ring on
            // finger 2 must stay.
            if (tab == NailCategory.Ring)
            {
                player.Tap("Clear");
                player.Wait(0.9f);
                player.TapNail(3);
                player.Wait(0.9f);
                Robot.Nails.Wears(tab, 3, 0);
                Robot.Nails.Wears(tab, 2, 1);
            }
            player.Photograph(tab.ToString());
        }
    }

    /// <summary>A quick child taps one nail after the other, three a second, and each of them is painted whole.</summary>
    [Story("quick taps", After = "first start")]
    static void QuickTaps(Player player)
    {
        player.GoToTheTown();
        player.GoInto(VimoSceneID.NailSalon);
        player.OpenTab(NailCategory.Polish.GetName(), "nailsalon_Polish_004");
        player.Tap("nailsalon_Polish_004");
        player.Wait(0.9f);
        // One bare nail stands for all five in the comparison below.
        var bare = Robot.Nails.Edge(1);
        for (var finger = 1; finger <= 5; finger++)
        {
            // Down for 0.1 and up for 0.2 seconds, which makes about three nails a second. The
            // brush may still be busy with one when the next is touched.
            Input.Press(Robot.Nails.Seen(finger));
            player.Wait(0.1f);
            Input.Release();
            player.Wait(0.2f);
        }
        player.Wait(0.9f);
        player.Photograph("five quick taps");
        // The edge is compared because a mere dab in the middle wouldn't change it.
        for (var finger = 1; finger <= 5; finger++) Player.Expect(Robot.Nails.Edge(finger) != bare, $"Nail {finger} has only a dab.");

        // With another colour on one nail she touches the next, which is done.
        player.Tap("nailsalon_Polish_006");
        player.Wait(0.9f);
        player.TapNail(5);
        // With the brush still in her hand the next touch would paint. It has to be the bare
        // finger that meets the finished nail.
        player.WaitUntil("the brush is back on the shelf", () => HandTool.AtWork == null, within: 15);
        var done = Robot.Nails.Edge(4);
        Input.Press(Robot.Nails.Seen(4));
        // Held longer than a quick tap, so there is time for a brush to come if the game were to
        // call one.
        player.Wait(0.6f);
        Input.Release();
        player.Wait(0.9f);
        Player.Expect(Robot.Nails.Edge(4) == done, "A finger on a painted nail paints it over.");
    }
}

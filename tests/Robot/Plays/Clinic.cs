/*
 * Plays the clinic from the outside and reads her progress back from VimoClinicData. Treat is the
 * shared path: Take grasps a tool and draws it from the shelf, CarryTo steers it until one of its
 * spots is used up, then the finger is lifted and the tick awaited. The finger stays pressed
 * between these calls, so Take has to come first and Input.Release last. The broken bone leads on
 * into PutTogether, which on its first run closes the puzzle and calls Treat again. What must not
 * happen ends in a StuckException.
 */
using Game;

namespace Robot;

/// <summary>She has a fever, four ouchies and a broken bone, and goes home well.</summary>
static class Clinic
{
    /// <summary>
    /// Asked of the root at each use and never kept, so a story that leaves the clinic and comes
    /// back reads the instance the root holds by then.
    /// </summary>
    static VimoClinicData Visit => VimoRoot.GetInstance<VimoClinicData>();

    [Story("clinic", After = "first start")]
    static void Play(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        // Set before the way through the town, so that town and clinic are entered with four shows
        // on her record.
        VimoRoot.GetInstance<GameRecordStateModel>().ShowCompleteTimes = 4;
        player.GoFromTheTown("Clinic", "Clinic");
        player.Reach("Spray");
        player.Wait(1);
        player.Photograph("ill in bed");
        player.Tickle();

        player.Treat(GameClinicItemId.Spray, spots: 2);
        player.Treat(GameClinicItemId.Cotton, spots: 2);
        player.Treat(GameClinicItemId.IceBag);
        player.Treat(GameClinicItemId.Perspective);
        // No arrow is tapped here, unlike in the other stories, which tap downArrow to get at the
        // injector. An upArrow together with an open TouchLock tells that the second page has come
        // and can be used.
        player.WaitUntil("the other page comes by itself", () => !TouchLock.Closed && Player.Find("upArrow").Any(), within: 5);
        player.Treat(GameClinicItemId.Injector);
        player.Treat(GameClinicItemId.Pill);
        player.Treat(GameClinicItemId.Thermometer);
        player.Treat(GameClinicItemId.Stethoscope);
        player.Wait(1.2f);
        player.Photograph("well again");
        player.Wait(1.6f);
        player.Photograph("happy");

        var next = player.Reach("Next", within: 60);
        player.Wait(1);
        player.Photograph("the way on");
        // Read before Next is tapped, while she is still in the clinic. Both flags must be true; a
        // missing instance fails the pattern as well.
        if (VimoRoot.GetInstance<GameGlobalData>() is not { fitnessUse: true, m_fitnessIAPUse: true }) throw new StuckException("Her next show doesn't know that she is fit.");
        player.TapAt(next);
        player.WaitForScene("Map");
        if (!VimoRoot.GetInstance<GameGlobalData>().m_FirstScore) throw new StuckException("Her first whole visit doesn't help her in the next show.");
    }

    /// <summary>A movement that never ends keeps no tool from her.</summary>
    [Story("clinic without an answer", After = "first start")]
    static void Unanswered(Player player)
    {
        player.GoFromTheTown("Clinic", "Clinic");
        player.Tap("downArrow");
        player.Take(GameClinicItemId.Injector);
        player.CarryTo(GameClinicItemId.Injector);
        // CarryTo has just used up the spot, so her answer to the injector has begun. Stopping the
        // animation here keeps that movement from reaching its end.
        Scenes.FindParts<ClinicSceneManager>().First().clinicModel.Animation.Stop();
        Input.Release();
        player.Wait(4);
        // A tick that is there after four seconds would mean that the stop had no effect, and the
        // next wait would pass for the wrong reason. The tick has to come in the four seconds
        // after this check.
        if (Visit.GetClinicItemState(GameClinicItemId.Injector)) throw new StuckException("Nothing has stopped her: this proves nothing.");
        player.WaitUntil("the injector has its tick all the same", () => Visit.GetClinicItemState(GameClinicItemId.Injector), within: 4);

        // She leaves with the spoon in her mouth, and comes again.
        player.Take(GameClinicItemId.Pill);
        player.CarryTo(GameClinicItemId.Pill);
        Input.Release();
        player.Tap("Common_Back");
        player.WaitForScene("Map");
        player.Tap("Clinic");
        player.WaitForScene("Clinic");
        // Coming in again must start a new count, even though the pill was still at work when she
        // left.
        if (Visit.completeCount > 0) throw new StuckException("Her last visit isn't over.");
        player.Treat(GameClinicItemId.IceBag);
    }

    /// <summary>Tools are torn from the shelf, two at a time, and dropped anywhere; in the end each of them still helps.</summary>
    [Story("a restless patient", After = "first start")]
    static void Fidget(Player player)
    {
        player.GoFromTheTown("Clinic", "Clinic");
        // The fixed seed gives the same row of numbers in each run. The branches draw different
        // amounts of them, so the moves repeat only as long as the game answers alike.
        var finger = new Random(5);
        for (var i = 0; i < 160; i++)
        {
            // PlaceOf gives null for a tool that can't be touched at the moment. OfType drops
            // those, so each entry is a place that a finger can press.
            var tools = Visit.treatItemsDic.Values.Select(HitTest.PlaceOf).OfType<Vector2>().ToList();
            if (Player.Find("CloseBones").Any() && finger.Next(3) == 0) player.PressBack("CloseBones");
            else if (tools.Count > 1 && finger.Next(4) > 0)
            {
                Input.Press(tools[finger.Next(tools.Count)]);
                player.Step();
                var second = finger.Next(3) == 0;
                // The second finger, number 1, may land on the same tool as the first. It is
                // lifted before the first one, and both are up again at the end of the round.
                if (second) Input.Press(tools[finger.Next(tools.Count)], 1);
                for (var moves = finger.Next(1, 6); moves > 0; moves--)
                {
                    Input.Move(Anywhere());
                    if (second) Input.Move(Anywhere(), 1);
                    player.Wait(0.2f * finger.NextSingle());
                }
                if (second) Input.Release(1);
                Input.Release();
            }
            else if (Anywhere() is var place && !LeadsOut(place)) player.TapAt(place);
            player.Wait(finger.NextSingle());
        }
        player.Wait(8);
        if (Player.Find("CloseBones").Any()) player.PressBack();
        player.Wait(1);
        // Copied into a list first, because Treat changes these states while the loop runs.
        foreach (var tool in Visit.mItemIsCompleted.Where(tool => !tool.Value).Select(tool => tool.Key).ToList())
        {
            // A tool without a place lies on the other page. Of the two arrows, the one that can
            // be touched leads there.
            if (HitTest.PlaceOf(Visit.GetTreatItem(tool)!) is null) player.Tap(Player.Find("upArrow").Any(arrow => HitTest.PlaceOf(arrow) != null) ? "upArrow" : "downArrow");
            // Two spots for the same tool give 2; one or none gives 1. The bone is left out of the
            // count, so it is treated once, through the puzzle.
            player.Treat(tool, Scenes.FindParts<ClinicSickItemView>().Count(spot => spot.itemId == tool && tool != GameClinicItemId.Perspective) is > 1 and var spots ? spots : 1);
        }
        player.Reach("Next", within: 60);

        Vector2 Anywhere() => new Vector2(finger.NextSingle(), finger.NextSingle()) * Window.Size;

        static bool LeadsOut(Vector2 place) => OnScreen.Under(place).Any(thing => thing.Name is "Common_Back" or "Next");
    }

    /// <summary>Seven tools have helped, and the eighth has just reached its spot.</summary>
    internal static void TreatLastSpot(Player player)
    {
        // Writes the ticks straight into the data, without any treatment. The method returns right
        // after the finger is lifted and doesn't wait for the last tick, so the caller can act in
        // that very moment.
        foreach (var tool in Visit.mItemIsCompleted.Keys.Where(tool => tool != GameClinicItemId.Injector).ToList()) Visit.SetClinicItemState(tool, true);
        player.Tap("downArrow");
        player.Take(GameClinicItemId.Injector);
        player.CarryTo(GameClinicItemId.Injector);
        Input.Release();
    }

    /// <summary>Takes a tool to where it helps, and waits until it has its tick.</summary>
    static void Treat(this Player player, GameClinicItemId tool, int spots = 1)
    {
        player.Take(tool);
        // The finger isn't lifted between two spots: the same grasp carries the tool from one to
        // the next.
        for (var spot = 0; spot < spots; spot++)
        {
            player.CarryTo(tool);
            player.Wait(0.3f);
            player.Photograph($"{tool} helps");
        }
        Input.Release();
        if (tool == GameClinicItemId.Perspective) player.PutTogether();
        else if (spots == 1)
        {
            player.Wait(1.3f);
            player.Photograph($"{tool} a little later");
        }
        // After the detour in PutTogether the inner Treat has already waited for this tick. The
        // lock is checked too, so that the next tool isn't grasped while touches are shut out.
        player.WaitUntil($"{tool} has its tick", () => Visit.GetClinicItemState(tool) && !TouchLock.Closed, within: 12);
        player.Wait(0.8f);
    }

    static void Take(this Player player, GameClinicItemId tool)
    {
        player.Say($"treats her with {tool}");
        var start = player.Grasp(tool.ToString());
        player.Wait(0.2f);
        // Eight steps of 12 draw the tool 96 to the side, one frame each, so the game sees a drag
        // and not a jump.
        for (var i = 1; i <= 8; i++)
        {
            Input.Move(start - new Vector2(12 * i, 0));
            player.Step();
        }
        player.Wait(0.9f);
        player.Photograph(tool + " in the hand");
    }

    /// <summary>Its point, not the finger, has to come there; and she moves.</summary>
    static void CarryTo(this Player player, GameClinicItemId tool)
    {
        var item = Visit.GetTreatItem(tool)!.Get<ClinicItemView>()!;
        var left = Spots().Count;
        // Ends when a spot is used up, when the tool can't be dragged any more, or after five
        // seconds' worth of frames. The spots are looked up anew in each frame because they move
        // with her.
        for (var frames = 5 * Clock.FramesPerSecond; frames > 0 && item.CanDraged && Spots() is [var spot, ..] all && all.Count == left; frames--)
        {
            var way = item.uiCamera!.ToScreen(spot.Object.Position).AsVector2() - item.PointOnScreen;
            // Moves the finger by a quarter of what the tool's point still lacks. If the tool
            // follows the finger, a gap of 100 shrinks to 75, then to about 56, whatever the
            // distance between finger and point.
            Input.Move(Input.Position + way * 0.25f);
            player.Step();
        }
        // A tool that can no longer be dragged counts as having arrived, even if its spot is still
        // there.
        if (item.CanDraged && Spots().Count == left) throw new StuckException($"{tool} doesn't help.");

        List<ClinicSickItemView> Spots() => [.. Scenes.FindParts<ClinicSickItemView>().Where(spot => spot.itemId == tool && !spot.Destroyed)];
    }

    /// <summary>A bone where it doesn't belong goes back, and so does she; the next time all find their places.</summary>
    static void PutTogether(this Player player)
    {
        player.Reach("Piece 1");
        player.Wait(0.6f);
        player.Photograph("a broken bone");
        if (!closedOnce)
        {
            // Set before the nested Treat below, which comes back into this method; otherwise the
            // detour would call itself without end.
            closedOnce = true;
            player.Drag("Piece 1", "Piece 2");
            player.Reach("Piece 1");
            player.PressBack();
            player.WaitUntil("the tools can be taken again", () => !Player.Find("Piece 1").Any() && !TouchLock.Closed, within: 5);
            player.Wait(1);
            player.Tap(nameof(GameClinicItemId.Perspective));
            player.WaitUntil("the machine comes again for a tap", () => HandTool.AtWork != null, within: 2);
            player.WaitUntil("and goes home", () => HandTool.AtWork == null, within: 15);
            player.Wait(1);
            player.Treat(GameClinicItemId.Perspective);
            // The nested Treat has already filled the slots and waited for the tick, so nothing is
            // left to do here.
            return;
        }
        for (var piece = 1; piece <= 5; piece++)
        {
            player.Drag($"Piece {piece}", $"Slot {piece}");
            player.Wait(0.2f);
            if (piece == 3) player.Photograph("half of it is whole");
        }
        player.Photograph("a whole bone");
    }

    static bool closedOnce;
}

/*
 * Leads her through contests on the four apparatus, whole or broken off. A whole one runs through
 * Choose for apparatus and hall, taps on her moves, Perform for the show with its effects, and
 * SeeTheEnd for film, marks, medal and the way home. Stories that need more than the floor begin
 * with GoToHerSecondContest, which sets the count of shows to one. The others leave by the back
 * key or the pause popup, and compare the GameRecordStateModel before and after to see whether the
 * show has counted.
 */
using Game;

namespace Robot;

/// <summary>From the town through a whole contest and back.</summary>
static class Contests
{
    [Story("floor contest", After = "first start")]
    static void Floor(Player player)
    {
        player.GoFromTheTown("Contest", "Contest");
        player.Choose("Floor", ("Music", 3), ("Wall", 2), ("Floor", 3));
        player.PutTogether();
        player.Perform();
        player.SeeTheEnd();
        player.SeeHerPlace();
    }

    /// <summary>Out of the middle of her show she goes home, and may begin anew.</summary>
    [Story("leaving a show", After = "first start")]
    static void Leave(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        var record = VimoRoot.GetInstance<GameRecordStateModel>();
        (record.currentStar, record.FitnessUse) = (3, true);
        player.GoFromTheTown("Contest", "Contest");
        for (var visit = 0; visit < 2; visit++)
        {
            player.Choose("Floor");
            foreach (var move in (string[])["skillItem_0", "skillItem_10", "skillItem_4"]) player.Tap(move);
            player.Tap("ToDance");
            // While her star flies, at the entrance, and the second time among her moves.
            player.Wait(1.5f);
            player.PressBack();
            // Eight seconds on the first visit, 33 on the second, so that she is called away at
            // two different stages of the show.
            player.Wait(8 + 25 * visit);
            player.PressBack();
            player.Tap("PausePopup/homeBtn");
            player.WaitForScene("Map");
            Player.Expect(record is { currentStar: 3, FitnessUse: true }, "She has paid for a show that she hasn't shown.");
            player.Tap("Contest");
            player.WaitForScene("Contest");
        }
    }

    /// <summary>She is called home while she flies over the table. Behind the curtain she can't land any more.</summary>
    [Story("home in the middle of her vault", After = "first start")]
    static void Fly(Player player)
    {
        player.GoToHerSecondContest();
        var record = VimoRoot.GetInstance<GameRecordStateModel>();
        player.Choose("Vault");
        player.Tap("skillItem_0");
        player.Tap("ToDance");
        var her = VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Animation.Player;
        player.WaitUntil("she runs", () => her.State == "vaulting_run", within: 60);
        // The run is ruled out because its own progress passes 0.9 too. What is wanted is the last
        // tenth of a movement that comes after it.
        player.WaitUntil("she will soon land", () => her.State != "vaulting_run" && her.Progress > 0.9f);
        player.PressBack();
        player.Tap("PausePopup/homeBtn");
        player.WaitForScene("Map");
        // The count was set to one on the way in, so one means that this vault hasn't been added.
        Player.Expect(record.ShowCompleteTimes == 1 && Films == 0, "Her vault has counted, though she left before she landed.");
    }

    static int Films => VimoRoot.GetInstance<GameVideoRecordModel>().MyRecordVideoList.Count;

    /// <summary>All her moves have been seen: her show counts, though she still bows, or the vault is shown from another side.</summary>
    [Story("home while she bows", After = "first start")]
    static void Bow(Player player)
    {
        player.GoToHerSecondContest();
        var record = VimoRoot.GetInstance<GameRecordStateModel>();
        // Apparatus, the moves to tap, and how the name of the animation begins that follows once
        // those moves are over.
        foreach (var (apparatus, moves, shown) in ((string, int[], string)[])[("Floor", [0, 1, 2], "dance_show"), ("Vault", [0], "vaulting_land")])
        {
            // Taken anew for each apparatus, since the first show has already raised all three.
            var (shows, fans, films) = (record.ShowCompleteTimes, record.CharacterFans, Films);
            player.Choose(apparatus);
            foreach (var move in moves) player.Tap("skillItem_" + move);
            player.Tap("ToDance");
            player.Reach("dance_BodyEffect", within: 60);
            player.WaitUntil("all has been seen", () => VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Animation.Player.State.StartsWith(shown, StringComparison.Ordinal), within: 120);
            player.Wait(4);
            player.PressBack();
            player.Tap("PausePopup/homeBtn");
            player.WaitForScene("Map");
            // One show more and no second one, though she left before the end; the fans only have
            // to grow.
            Player.Expect(record.ShowCompleteTimes == shows + 1 && record.CharacterFans > fans, $"Her show on {apparatus} is lost.");
            Player.Expect(Films == films + 1, $"Her show on {apparatus} has left {Films - films} films.");
            player.See("CloseRank", within: 60);
            player.Photograph("she climbs all the same");
            // Goes straight into the contest for the next apparatus, without a tap in the town.
            VimoMainController.EnterScene(VimoSceneID.Contest);
            player.WaitForScene("Contest");
        }
    }

    /// <summary>She lands on her bottom. Nobody cheers before she gets up, and the judge has a word for it.</summary>
    [Story("a fall on the vault", After = "first start")]
    static void Fall(Player player)
    {
        player.GoToHerSecondContest();
        player.Choose("Vault");
        player.Tap("skillItem_0");
        player.Tap("ToDance");
        player.See("CountDown", within: 60);
        // Makes her fall: the entry is overwritten once the count-down is there, before she lands,
        // and the name is then looked for in her animation's state.
        VimoRoot.GetInstance<ContestData>().videoParamsDict[ContestVideDefine.ANIMTION_LANDING] = "tumble";
        var her = VimoRoot.GetInstance<VimoRoleControl>().CurRole!;
        // Measured from her own position and not from the ground of the hall, so it tells sitting
        // from standing wherever she is.
        float Hips() => her.Bone("Pelvis").Position.Y - her.Object.Position.Y;
        bool Cheers() => Scenes.FindPart<Game.Places.Audience>()!.Excitement == 1;
        player.WaitUntil("she sits on the mat", () => her.Animation.Player.State.Contains("tumble", StringComparison.Ordinal) && Hips() < 0.25f, within: 60);
        Player.Expect(!Cheers(), "The hall cheers because she has fallen.");
        player.Photograph("she has fallen");
        // She sits below 0.25 and gets up above 0.28. The gap keeps a small tremble around one
        // limit from passing as getting up.
        player.WaitUntil("she gets up", () => Hips() > 0.28f, within: 5);
        // The hall must still be quiet at the moment she rises, and has one and a half seconds
        // from then on to begin.
        Player.Expect(!Cheers(), "The hall has cheered too early.");
        player.WaitUntil("the hall cheers", Cheers, within: 1.5f);
        player.Photograph("up again");
        // Compared with the localized text, so the check holds in whatever language the game runs.
        // The bubble is looked up anew at each look, as its words may change.
        player.WaitUntil("the judge has a word for it", () => player.See("Said").GetBelow<Text>()!.Content == GameLocalization.Get("txt_judge_fall"), within: 90);
        player.Wait(1.5f);
        player.Photograph("a word for it");
        player.Tap("Talk_ok");
        player.Tap("DanceVote03");
        // Below the rival's card: who has given her stars needn't wait for the film's end.
        player.Tap("Panel/Popup_Close");
        player.See("FinalScore", within: 60);
        for (var moment = 0; moment < 11; moment++)
        {
            player.Wait(1);
            player.Photograph("her marks all the same");
        }
    }

    [Story("vault contest", After = "first start")]
    static void Vault(Player player)
    {
        player.GoToHerSecondContest();
        player.Choose("Vault");
        player.Tap("skillItem_0");
        player.Wait(0.5f);
        player.Perform();
        player.SeeTheEnd(tapsMedal: true);
    }

    [Story("bars contest", After = "first start")]
    static void Bars(Player player) => player.ShowTwoMoves("UnevenBars", "skillItem_4", "skillItem_6");

    [Story("beam contest", After = "first start")]
    static void Beam(Player player) => player.ShowTwoMoves("BalanceBeam", "skillItem_1", "skillItem_7");

    /// <summary>
    /// Taps the two moves into her places, has her try them to the end, and only then starts the
    /// show.
    /// </summary>
    static void ShowTwoMoves(this Player player, string apparatus, string first, string second)
    {
        player.GoToHerSecondContest();
        player.Choose(apparatus);
        player.Tap(first);
        player.Tap(second);
        player.Wait(0.5f);
        player.TryItAll();
        // She gets on the beam at once.
        player.Perform(countsDown: apparatus != "BalanceBeam");
        player.SeeTheEnd();
    }

    /// <summary>She shows each of her moves from its beginning to its end.</summary>
    static void TryItAll(this Player player)
    {
        var contest = VimoRoot.GetInstance<ContestData>();
        var her = VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Animation.Player;
        // The clip names of the filled places only, read before the trial starts. They are what
        // her animation's state is compared with below.
        string[] moves = [.. player.See("DanceSelect").GetAll<GameDanceSelectSkillItemButton>().Where(place => place.IsFill).Select(place => contest.ClipOf(place.SkillData!)!.AnimName)];
        var seconds = new Dictionary<string, double>();
        player.Tap("ShowCurSkill");
        var looked = Clock.Time;
        player.WaitUntil("she has tried it all", () =>
        {
            // The time since the last look is added to the state seen now, so each clip gathers
            // its own sum, also if it is interrupted and comes again.
            seconds[her.State] = seconds.GetValueOrDefault(her.State) + Clock.Time - looked;
            looked = Clock.Time;
            // Two tenths are allowed to be missing, as looks come only now and then and a clip
            // needn't be seen to its very end: one of 3 seconds needs 2.8.
            return moves.All(move => seconds.GetValueOrDefault(move) >= her.Length(move) - 0.2);
        }, within: 60);
    }

    /// <summary>Whoever can't drag a medal, or knows no other key, gets home all the same.</summary>
    [Story("judged by the back key", After = "first start")]
    static void BackKey(Player player)
    {
        player.GoToHerSecondContest();
        player.Choose("Vault");
        player.Tap("skillItem_0");
        player.Wait(0.5f);
        player.Perform();
        player.PressBackUntilHome();
    }

    /// <summary>On her second visit every apparatus is open, and the hall becomes hers piece by piece.</summary>
    [Story("her hall", After = "first start")]
    static void Hall(Player player)
    {
        player.GoToHerSecondContest();
        player.Reach("Vault");
        player.Wait(2);
        player.Photograph("four apparatus");
        player.Tap("Vault");
        player.Wait(0.5f);
        player.Photograph("chosen");
        player.Reach("GotoSelectMove");
        player.Wait(1);
        player.Photograph("her hall");
        // Exchange taps even numbers and drags odd ones, so here only the decoration is pulled
        // into the hall.
        foreach (var (kind, number) in ((string, int)[])[("Music", 2), ("Floor", 2), ("Wall", 4), ("Decorate", 3), ("Roof", 4)]) player.Exchange(kind, number);
        // The stage data must hold exactly these five in this order: floor, decoration, wall, roof
        // and music, whatever the order in which they were tapped.
        player.WaitUntil("the hall is remembered and counts for her dance", () =>
            Quorvel.VimoRoot.GetInstance<Game.GameGlobalData>() is { m_floorRvUseCount: 2, m_floorIAPUse: true } &&
            Quorvel.VimoRoot.GetInstance<Game.ContestData>().m_CurDanceStageData is ["Contest_Scene/gym_stage_002", "Contest_Scene/gym_ornament_003", "Contest_Scene/gym_wall_004", "Contest_Scene/gym_roof_004", "Contest_Scene/audio_002"], within: 1);
        // Quick fingers tap the next lamps while these are still being hung.
        var next = player.Reach("_Roof_003");
        player.Tap("_Roof_002");
        player.Wait(0.3f);
        // The place was found before the first lamp was tapped, so the second tap comes 0.3
        // seconds later without a new search.
        player.TapCalmly(next);
        player.WaitUntil("the lamps that she has tapped last hang there", () => Quorvel.VimoRoot.GetInstance<Game.ContestData>().m_CurDanceStageData.Contains("Contest_Scene/gym_roof_003"), within: 1);
        player.Tap("GotoSelectMove");
        // Too early: her moves are still on their way.
        player.PressBack();
        player.Tap("ToDesiginState");
        player.Reach("_Music_002");
        player.Wait(1);
        player.Photograph("back in the hall");
        player.PressBack();
        player.WaitForScene("Map");
    }

    /// <summary>From her second show on there is a place more than she needs, for a move that isn't in the routine yet.</summary>
    [Story("bonus move", After = "first start")]
    static void Bonus(Player player)
    {
        player.GoToHerSecondContest();
        player.Choose("Floor");
        foreach (var move in (int[])[0, 1, 2]) player.Tap("skillItem_" + move);
        player.Reach("ToDance");
        // Her finger slips, and then she pulls the move out all the same.
        var second = player.Reach("Slot_1");
        // First a slip of 20, then a pull of 300, both from the same place. The short one mustn't
        // keep the long one from emptying the slot, so 0 1 2 - becomes 0 - 2 -.
        foreach (var way in (int[])[20, 300])
        {
            player.Drag(second, second + new Vector2(0, way));
            player.Wait(0.5f);
        }
        player.ExpectPlaces("0 - 2 -");
        player.Tap("skillItem_1");
        // Move 1 has just gone back into the gap. Move 0 is already in the routine, so tapping it
        // mustn't fill the fourth place.
        player.Tap("skillItem_0");
        player.ExpectPlaces("0 1 2 -");
        // The fourth place is empty, and a tap on it has to bring the lesson.
        player.Tap("Slot_3");
        player.Wait(1);
        Player.Expect(Player.Find("Lesson").Any(), "No hand shows what belongs to the star.");
        player.Photograph("what the star is for");
        player.Tap("skillItem_7");
        player.Wait(0.5f);
        player.ExpectPlaces("0 1 2 7");
        player.Photograph("bonus move");
        // No place is free any more, and she dances what is tapped all the same.
        var preview = Scenes.FindPart<ContestPreviewControl>()!;
        // The film of the move before has to end first; otherwise the wait after the next tap
        // could take it for the new one.
        player.WaitUntil("she has shown it", () => !preview.Filming);
        player.Tap("skillItem_5");
        player.WaitUntil("she shows another move", () => preview.Filming, within: 1);
        player.ExpectPlaces("0 1 2 7");
        // Back to the hall and forth again: the routine has to survive the change of pages.
        player.PressBack();
        player.Reach("GotoSelectMove");
        player.Tap("GotoSelectMove");
        player.Reach("skillItem_5");
        player.ExpectPlaces("0 1 2 7");
        player.Photograph("all is still there");
        // The first press leads from the moves to the hall, the second from the hall to the town.
        player.PressBack();
        player.Reach("GotoSelectMove");
        player.PressBack();
        player.WaitForScene("Map");
    }

    /// <summary>The first one is on the floor for everybody.</summary>
    static void GoToHerSecondContest(this Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        // Set after the cover page has come and before the town is entered, so the contest opens
        // with one show behind her.
        Quorvel.VimoRoot.GetInstance<Game.GameRecordStateModel>().ShowCompleteTimes = 1;
        player.GoFromTheTown("Contest", "Contest");
    }

    /// <summary>Taps one thing for her hall, and pulls the next one into it.</summary>
    internal static void Exchange(this Player player, string kind, int number)
    {
        // Music gets no tap on its tab, so it has to come before any other kind has been opened.
        if (kind != "Music") player.Tap("dance_" + kind);
        // Three digits: Music and 2 give _Music_002.
        var thing = $"_{kind}_{number:D3}";
        player.Reach(thing);
        player.Wait(0.8f);
        player.Photograph(kind + " before");
        if (number % 2 == 0) player.Tap(thing);
        else player.Drag(player.Reach(thing), Window.Size / 2);
        player.Wait(0.5f);
        player.Photograph(kind + " changes");
        player.Wait(0.8f);
        player.Photograph(kind + " after");
    }

    /// <summary>
    /// Without any pairs the hall stays as it is. Ends on the page of moves, after time for it to
    /// come in, so the callers can tap at once.
    /// </summary>
    internal static void Choose(this Player player, string apparatus, params ReadOnlySpan<(string Kind, int Number)> forHerHall)
    {
        player.Reach(apparatus);
        player.Wait(1);
        player.Photograph("four apparatus");
        player.Tap(apparatus);
        player.Wait(2);
        player.Photograph("her hall");
        foreach (var (kind, number) in forHerHall) player.Exchange(kind, number);
        player.Tap("GotoSelectMove");
        player.Wait(2);
        player.Photograph("choose your moves");
    }

    /// <summary>A move is tapped, one is carried to a place, one is changed for another, one is pulled out again; then she tries it all.</summary>
    static void PutTogether(this Player player)
    {
        player.Reach("skillItem_0");
        player.Wait(0.5f);
        player.Photograph("all moves");
        player.Tap("skillItem_0");
        for (var i = 0; i < 6; i++)
        {
            player.Wait(1.4f);
            player.Photograph("she shows it");
        }
        // The slot is free, so the places go from 0 - - to 0 - 2. The next carry drops move 6 on
        // the same slot and replaces move 2.
        player.Carry("skillItem_2", "Slot_2");
        player.Wait(1);
        player.Carry("skillItem_6", "Slot_2");
        player.Wait(1);
        player.ExpectPlaces("0 - 6");
        // Dragging a move from its place back to the shelf takes it out, which leaves - - 6.
        player.Drag(player.Reach("Slot_0"), player.Reach("skillItem_5"));
        player.Wait(1);
        player.ExpectPlaces("- - 6");
        // A tapped move takes the first free place: 3 and 10 make 3 10 6, Delete leaves 3 - 6, and
        // move 4 fills the gap to 3 4 6.
        player.Tap("skillItem_3");
        player.Tap("skillItem_10");
        player.Wait(1);
        player.Tap("Slot_1/Delete");
        player.Tap("skillItem_4");
        player.Wait(0.5f);
        player.ExpectPlaces("3 4 6");
        player.Photograph("chosen moves");
        player.Tap("ShowCurSkill");
        // Until she has sat down in her second move.
        player.Wait(11);
        player.Photograph("she tries the routine");
    }

    /// <summary>
    /// Writes the places in their order, a number for each move and a dash for an empty one, so
    /// that gaps are compared as well.
    /// </summary>
    static void ExpectPlaces(this Player player, string expected)
    {
        var places = player.See("DanceSelect").GetAll<GameDanceSelectSkillItemButton>().Select(place => place.IsFill ? place.SkillData!.m_Index.ToString() : "-");
        if (string.Join(' ', places) is var moves && moves != expected) throw new StuckException($"The places hold {moves} instead of {expected}.");
    }

    static void Carry(this Player player, string move, string place)
    {
        player.Say($"carries {move} to {place}");
        // Grasp presses the finger down and gives back where; the goal is read once, so the place
        // mustn't move during the carry.
        var (start, goal) = (player.Grasp(move), HitTest.PlaceOf(player.See(place))!.Value);
        player.Wait(0.1f);
        // Fifteen even steps, one per frame, that end exactly on the goal. The picture is taken at
        // the ninth, at 60 per cent of the way.
        for (var i = 1; i <= 15; i++)
        {
            Input.Move(Vector2.Lerp(start, goal, i / 15f));
            player.Step();
            if (i == 9) player.Photograph("carried move");
        }
        Input.Release();
        player.Wait(0.1f);
    }

    /// <summary>Each kind of effect, one after the other; her film keeps them with their time.</summary>
    static void AddEffects(this Player player)
    {
        var tapped = new List<(ContestCategory Kind, int Number, double Time)>();
        foreach (var (kind, number) in ((ContestCategory, int)[])
                 [
                     (ContestCategory.BodyEffect, 2), (ContestCategory.SceneLight, 2), (ContestCategory.SceneEffect, 1),
                     (ContestCategory.SceneEffect, 3), (ContestCategory.Interactive, 1), (ContestCategory.BodyEffect, 1),
                 ])
        {
            // Over the vault there are no footprints.
            if (!Player.Find(kind.GetName()).Any()) continue;
            var button = $"{kind}_{number:D3}";
            // The tab is tapped only if its button isn't there yet; the second scene effect can
            // follow the first on the same open tab.
            if (!Player.Find(button).Any()) player.Tap(kind.GetName());
            player.Tap(button);
            // The time is noted right after the tap, since it is compared below with what the film
            // has kept.
            tapped.Add((kind, number, Clock.Time));
            player.Wait(1.2f);
            player.Photograph("effect " + button);
        }
        // A hand that taps twice brings each of them twice.
        var kept = VimoRoot.GetInstance<ContestData>().CurPlayerEffectData!.DistinctBy(effect => (effect.m_EffectCategory, effect.m_Index)).ToList();
        for (var i = 0; i < tapped.Count; i++)
        {
            // The film counts 30 to the second. Both times are taken from the first effect, so it
            // doesn't matter when either clock started: 90 and 135 in the film make 1.5 seconds,
            // and taps 1.52 seconds apart give -0.02, which passes.
            var late = (kept[i].m_Time - kept[0].m_Time) / 30f - (tapped[i].Time - tapped[0].Time);
            if ((kept[i].m_EffectCategory, kept[i].m_Index) != (tapped[i].Kind, tapped[i].Number) || Math.Abs(late) > 0.1f)
                throw new StuckException($"Her film keeps {kept[i].m_EffectCategory} {kept[i].m_Index} {late:0.0} seconds late instead of {tapped[i]}.");
        }
    }

    /// <summary>The whole show. Once she holds it, and goes on.</summary>
    internal static void Perform(this Player player, bool countsDown = true)
    {
        player.Tap("ToDance");
        // Her star has been shown, and she comes in.
        player.Wait(4.2f);
        player.PressBack();
        player.Wait(1);
        player.Photograph("pause");
        player.Tap("PausePopup/Popup_Close");
        if (countsDown)
        {
            player.See("CountDown", within: 60);
            player.Wait(0.4f);
            player.Photograph("count-down");
        }
        player.Reach("dance_BodyEffect", within: 60);
        player.AddEffects();
        // Takes a picture each 1.2 seconds until SaveVideo is there, at most 90 times, or about
        // 108 seconds. Running out isn't an error here; the caller goes on to what follows.
        for (var i = 0; i < 90 && !Player.Find("SaveVideo").Any(); i++)
        {
            player.Wait(1.2f);
            player.Photograph("show");
        }
    }

    /// <summary>Her film, her coach, a rival, the marks, the medal that she hangs herself, and her picture.</summary>
    internal static void SeeTheEnd(this Player player, bool tapsMedal = false)
    {
        player.SeeFilms();

        player.See("FinalScore", within: 60);
        foreach (var moment in (string[])["bars fill", "first mark", "second mark", "third mark", "both jump", "all marks"])
        {
            player.Wait(1.2f);
            player.Photograph(moment);
        }
        player.Tap("FinalScore/Popup_Close");

        player.Wait(2);
        player.Photograph("her place on the podium");
        player.Reach("Prize/Medal", within: 20);
        player.Wait(1);
        player.Photograph("her medal waits");
        // Read while the medal still waits, before it is hung.
        ExpectPoints();
        if (tapsMedal) player.Tap("Prize/Medal");
        else player.Drag("Prize/Medal", "Neck");
        for (var moment = 0; moment < 8; moment++)
        {
            player.Wait(0.55f);
            player.Photograph("the medal");
        }
        player.Tap("BtnContestShare");
        player.Wait(0.6f);
        player.Photograph("her picture");
        player.Tap("BtnContestShareClose");
        if (Scenes.Active.Name == "SummerBeach") player.See("SummerBeachRewards", within: 10);
        // Ends as soon as the scene changes, at the latest after eight pictures in about seven
        // seconds. In any other scene the loop doesn't run at all.
        for (var moment = 0; moment < 8 && Scenes.Active.Name == "SummerBeach"; moment++)
        {
            player.Wait(0.9f);
            player.Photograph("the reward of the day");
        }
        // The show has been counted by now. A second contest makes it 2 and the question about the
        // game is answered; after a first show it is passed over.
        if (VimoRoot.GetInstance<GameRecordStateModel>().ShowCompleteTimes > 1) player.JudgeTheGame();
        player.WaitForScene("Map");
    }

    /// <summary>Each medal counts for its country, also that of a rival.</summary>
    static void ExpectPoints()
    {
        // Texts that aren't shown yet are read as well. They are sorted, so it doesn't matter who
        // stands where, but a point given twice would make the row longer and fail.
        var won = string.Join(' ', Scenes.FindParts<GameFollowName>().SelectMany(tag => tag.Object.GetAll<Text>(inactive: true)).Select(text => text.Content).Where(text => text.StartsWith('+')).Order());
        Player.Expect(won == "+1 +2 +3", $"The three on the podium win {won} for their countries instead of +1 +2 +3.");
    }

    /// <summary>The town shows her climb, and asks for her name after the first show.</summary>
    static void SeeHerPlace(this Player player)
    {
        player.Wait(3);
        player.Photograph("her new place");
        player.See("GameLevelUp", within: 20);
        player.Wait(1);
        player.Tap("Popup_Close");
        // The level popup is closed first, and the one that asks for her name is awaited after
        // this.
        LeaderboardsStory.Listen(player, 2);
        player.See("ShapingNamePopup");
        player.Wait(0.6f);
        player.Type("Mia");
        player.Tap("Popup_Save");
        LeaderboardsStory.Listen(player, 1);
        // Only now, with her name saved, is the ranking closed, and the town is free again when
        // Contest can be reached.
        player.Reach("CloseRank");
        player.Tap("CloseRank");
        player.Reach("Contest");
        player.Photograph("the town again");
    }
}

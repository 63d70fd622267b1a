/*
 * Plays the gym by watching GymData and letting a Trainee do the tapping. The private Train is the
 * loop underneath: look, step one frame, and stop when the wanted gold is reached or the time is
 * used up. The stories around it check what the gym leaves for the next show, the falls, the
 * pauses and the ways out, with Clock.Scale as the sign: 0 while paused, 1 when time runs. "gym
 * left and paused" must follow "gym", because it reads what that visit has stored.
 */
using Game;

namespace Robot;

/// <summary>From the town into the gym, through all five exercises to her star, and back.</summary>
static class Gym
{
    /// <summary>
    /// Looked up at each use and not kept in a field, so the stories read whatever the root holds
    /// at that moment.
    /// </summary>
    static GymData Data => VimoRoot.GetInstance<GymData>();
    static GameGlobalData Her => VimoRoot.GetInstance<GameGlobalData>();

    [Story("gym", After = "first start")]
    static void Train(Player player)
    {
        player.GoToTheTown();
        // Whoever has given some shows gets more from her first whole visit.
        Her.recordStateModel.ShowCompleteTimes = 4;
        // The count above is written straight into the model, so the label is told the same 4 by
        // hand.
        VimoRoot.GetInstance<ContestEventTipsControl>().UpdateLabel(4);
        player.Tap("Gym");
        player.WaitForScene("Gym");
        player.Wait(1.9f);
        player.Photograph("she waves");
        player.Reach("EasyButton");
        player.Wait(0.5f);
        player.Photograph("three grades");
        player.Tap("EasyButton");
        player.Reach("GymDescCloseButton");
        player.Wait(1.3f);
        player.Photograph("how it goes");
        player.Tap("Circle/Button");
        player.Photograph("her own try");
        player.Tap("GymDescCloseButton");
        player.Wait(0.9f);
        player.Photograph("three");

        // Nobody taps: three misses, and she sits on the floor.
        player.WaitUntil("she tumbles", () => Doing("gym_dumbbell_failed"), within: 20);
        // The three pictures belong to one fall, at 0.7, 1.25 and 1.7 seconds after it begins; a
        // longer wait in one of them shifts the later ones.
        player.Wait(0.7f);
        player.Photograph("too heavy");
        player.Wait(0.55f);
        player.Photograph("plop");
        player.Wait(0.45f);
        player.Photograph("she laughs");
        player.WaitUntil("prompts come again", () => Data.isCanCreateGymBtn, within: 4);
        player.Wait(0.6f);
        player.Photograph("she gets up");

        var trainee = new Trainee(Trainee.Ten, 3);
        var seen = new HashSet<string>();
        // Some gold has to be there before the pause, so that the comparison below has a score to
        // hold on to.
        Train(player, trainee, () => Data.goldScore >= 9);
        var (hits, gold) = (Data.CombooNum, Data.goldScore);
        player.Tap("GymBtnPause");
        player.Wait(1.5f);
        player.Photograph("paused");
        // player.Wait goes on while the game's time stands still, so 1.5 seconds have passed here
        // in which gold could have come in.
        if (Clock.Scale != 0 || Data.goldScore != gold) throw new StuckException("The pause holds nothing.");
        player.Tap("GymBtnPlay");
        // An exercise ends at each multiple of 20 gold. The first picture is taken six before the
        // mark, in the middle of the movement, and the second just after it: for lifting at 14 and
        // at 20. The nine gold from before the pause still lie below the first of these.
        foreach (var (until, what) in (ReadOnlySpan<(int, string)>)[(20, "lifting"), (40, "turning"), (60, "walkovers"), (80, "jumping"), (100, "on one leg")])
        {
            Train(player, trainee, () => Data.goldScore >= until - 6);
            player.Photograph(what);
            Train(player, trainee, () => Data.goldScore >= until);
            player.Wait(0.25f);
            player.Photograph(what + " is done");
        }

        player.WaitUntil("the bar is full", () => VimoMainController.isPopupShowing, within: 12);
        player.Wait(0.8f);
        player.Photograph("her star");
        player.Reach("Next");
        player.Wait(0.6f);
        player.Photograph("the way on");
        // Checked before she leaves, while m_FirstScore is checked only back in the town. That one
        // also needs the four shows set at the start.
        if (!Her.fitnessUse || Her.GetScore(ScoreType.Fiteness) <= 30) throw new StuckException("The next show doesn't know that she has trained.");
        player.Tap("Next");
        player.WaitForScene("Map");
        if (!Her.m_FirstScore) throw new StuckException("Her first whole visit doesn't help her in the next show.");
        player.Wait(1.5f);
        player.Photograph("home");
    }

    /// <summary>She falls in each exercise, gets up again and goes on.</summary>
    [Story("five falls", After = "first start")]
    static void Fall(Player player)
    {
        player.GoToTheTown();
        player.Tap("Gym");
        player.WaitForScene("Gym");
        player.Tap("EasyButton");
        player.Tap("GymDescCloseButton");
        // The first word makes the name of the movement, as "dumbbell" gives gym_dumbbell_failed;
        // the number is the gold at which that exercise ends.
        foreach (var (fall, until) in (ReadOnlySpan<(string, int)>)[("dumbbell", 20), ("rotate", 40), ("turn_after", 60), ("jump", 80), ("balance", 100)])
        {
            player.WaitUntil($"she falls: {fall}", () => Doing($"gym_{fall}_failed"), within: 40);
            player.Wait(1.5f);
            player.Photograph(fall);
            player.WaitUntil("prompts come again", () => Data.isCanCreateGymBtn, within: 10);
            // Skips most of the exercise: from 17 she trains only up to 20, and then the next one
            // begins, in which she can fall again.
            Data.goldScore = until - 3;
            Train(player, new(Trainee.Adult, 1), () => Data.goldScore >= until);
        }
    }

    [Story("gym left and paused", After = "gym")]
    static void Leave(Player player)
    {
        player.GoToTheTown();
        // Both values come from the story "gym", which ended one visit; read after a new start,
        // they show that the visit was saved.
        if (!Her.recordStateModel.GetBool("isNotFirstGym") || Her.recordStateModel.GetInt("Gym") != 1) throw new StuckException("The game has forgotten that she has trained.");
        // Closed by the back key the choice is the easy one; then the key pauses and goes on.
        player.Tap("Gym");
        player.WaitForScene("Gym");
        // Looking away before it begins is no pause.
        Stage.TellPause(true);
        Stage.TellPause(false);
        player.Reach("EasyButton");
        player.Wait(0.6f);
        player.PressBack();
        player.Tap("GymDescCloseButton");
        if (Data.gymCrtGrade != GYMGrade.Easy) throw new StuckException("Without a choice it isn't the easy one.");
        player.Reach("GymBtnPause");
        player.Wait(5);
        player.PressBack();
        if (Clock.Scale != 0) throw new StuckException("The back key doesn't pause.");
        player.PressBack();
        if (Clock.Scale != 1) throw new StuckException("The back key doesn't go on.");
        Stage.TellPause(true);
        Stage.TellPause(false);
        player.Wait(1);
        // Coming back doesn't set time going by itself. The second before this look would let a
        // game that runs on by mistake show itself.
        if (Clock.Scale != 0) throw new StuckException("Whoever comes back finds the game running without her.");
        // Named with its panel, because a button of the same name is there while she still chooses
        // a grade, and that one is used further down.
        player.Tap("PausePanel/GymBtnHome");
        player.WaitForScene("Map");
        // She leaves out of the pause, where the scale is 0; if that went along with her, nothing
        // in the town would move.
        if (Clock.Scale != 1) throw new StuckException("The town stands still.");
        // And while she still chooses.
        player.Tap("Gym");
        player.WaitForScene("Gym");
        player.Reach("EasyButton");
        player.Tap("GymBtnHome");
        player.WaitForScene("Map");
        player.Wait(2);
        player.Reach("Gym");
    }

    /// <summary>Whoever needs two and a half seconds for a circle wins her star, too, before it gets long, whichever girl she is.</summary>
    [Story("slow hands in the gym", After = "first start")]
    static void TrainSlowly(Player player)
    {
        player.GoToTheTown();
        foreach (var (girl, grade, minutes) in (ReadOnlySpan<(GameRoleID, string, float)>)[(GameRoleID.Ava, "Easy", 4), (GameRoleID.Mary, "Medium", 5), (GameRoleID.Cate, "Hard", 8)])
        {
            Her.ChooseRole(girl);
            player.Tap("Gym");
            player.WaitForScene("Gym");
            player.Tap(grade + "Button");
            player.Tap("GymDescCloseButton");
            var begun = Clock.RealTime;
            // The minutes become the limit in seconds, so Easy gets 240 and Hard 480 in place of
            // the usual 90.
            Train(player, new(Trainee.Slow, 3), () => Data.goldScore >= 100, minutes * 60);
            player.Say($"{grade}: after {Clock.RealTime - begun:0} seconds");
            player.Tap("Next");
            player.WaitForScene("Map");
        }
    }

    /// <summary>Somebody calls her away. When she comes back, her first tap goes on with the game.</summary>
    [Story("called away from the gym", After = "first start")]
    static void ComeBack(Player player)
    {
        player.GoToTheTown();
        player.Tap("Gym");
        player.WaitForScene("Gym");
        player.Tap("EasyButton");
        player.Tap("GymDescCloseButton");
        // Nobody touches anything here, so the game has to stop by itself within 32 seconds.
        player.WaitUntil("the game waits for her", () => Clock.Scale == 0, within: 32);
        player.Wait(60);
        player.Photograph("it waits");
        player.TapAt(Window.Size * new Vector2(0.9f, 0.5f));
        // Shorter than those 32 seconds, so the game must still be running when it is looked at.
        player.Wait(20);
        if (Clock.Scale != 1) throw new StuckException("Her tap doesn't go on with the game.");
        // A mouse that only moves is somebody, too.
        for (var second = 0; second < 40; second++)
        {
            // The pointer hops between 0.50 and 0.51 of the width once a second. Forty seconds of
            // it are longer than an untouched game runs, so only the moving can have kept it
            // awake.
            Input.Move(Window.Size * new Vector2(0.5f + second % 2 * 0.01f, 0.5f));
            player.Wait(1);
        }
        if (Clock.Scale != 1) throw new StuckException("The game pauses though somebody is there.");
        player.WaitUntil("it waits once more", () => Clock.Scale == 0, within: 32);
        player.Tap("PausePanel/GymBtnHome");
        player.WaitForScene("Map");
        if (Clock.Scale != 1) throw new StuckException("The town stands still.");
    }

    /// <summary>Whatever is tapped, paused and left: there is always a way back to the town, and time runs there.</summary>
    [Story("a restless gymnast", After = "first start")]
    static void Restless(Player player)
    {
        player.GoToTheTown();
        // A fixed seed gives the same taps in each run, so a failure can be played again.
        var finger = new Random(23);
        foreach (var grade in (string[])["EasyButton", "MediumButton", "HardButton"])
        {
            player.Tap("Gym");
            player.WaitForScene("Gym");
            player.Tap(grade);
            player.Tap("GymDescCloseButton");
            player.Fidget(finger, "Gym");
            // Fidget can stop anywhere: in play, paused or already out. Home is taken when it can
            // be tapped; otherwise the pause is opened, whose panel offers it a round later. After
            // 60 rounds the loop gives up, and the wait for the town tells of it.
            for (var tries = 0; Scenes.Active.Name == "Gym" && tries < 60; tries++)
            {
                if (Player.Clickable().Any(thing => thing.Name == "GymBtnHome")) player.Tap("GymBtnHome");
                else if (Player.Clickable().Any(thing => thing.Name == "GymBtnPause")) player.Tap("GymBtnPause");
                player.Wait(1);
            }
            player.WaitForScene("Map");
            if (Clock.Scale != 1) throw new StuckException("The town stands still.");
        }
    }

    /// <summary>
    /// Before there is a character the state is null and this is false, so a wait simply goes on.
    /// </summary>
    static bool Doing(string movement) => Data.m_CharacterControl?.Moves.State == movement;

    /// <summary>She has so much gold, and trains for the rest of it.</summary>
    public static void TrainFrom(Player player, int gold)
    {
        // The exercise has to be under way already, as Train only answers prompts. The signal
        // tells its listeners of gold that hasn't been earned by taps.
        Data.goldScore = gold;
        Data.gymGenerateStarSignal.Dispatch(gold, default);
        Train(player, new(Trainee.Adult, 1), () => Data.goldScore >= 100);
    }

    static void Train(Player player, Trainee trainee, Func<bool> enough, float seconds = 90)
    {
        // The limit is counted in frames of the game, so a slow computer doesn't use it up sooner.
        // When there is enough gold from the start, no frame is played.
        for (var frames = seconds * Clock.FramesPerSecond; !enough(); player.Step())
        {
            trainee.Look();
            if (frames-- <= 0) throw new StuckException($"She has {Data.goldScore} gold and gets no more; she does {Data.m_CharacterControl?.Moves.State}.");
        }
        // Lets go at the end, so that no finger of the trainee is still down when the story taps
        // the next button.
        trainee.Lift();
    }
}

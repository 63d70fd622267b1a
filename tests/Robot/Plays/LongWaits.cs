/*
 * Measures by Clock.RealTime how long a player waits at each stage of four contests, and prints
 * the figures as a table. ShowFour plays each row of shows from the town to the medal and back,
 * for a patient child and for one who taps. Until does the timing: it steps the game until a
 * condition holds and hands the moment on through since, so that the stages follow each other
 * without a gap.
 */
using Game;

namespace Robot;

/// <summary>How long a child waits, in the game's own seconds: one who looks at everything, and one who taps on. It is only told, not
/// judged.</summary>
static class LongWaits
{
    /// <summary>So often a child taps who has seen it before.</summary>
    const float Impatience = 0.5f;

    [Story("she looks at everything", After = "first start")]
    static void Patient(Player player) => player.ShowFour(taps: false);

    [Story("she taps on", After = "first start")]
    static void Impatient(Player player) => player.ShowFour(taps: true);

    /// <summary>From the title to the first thing that she puts on.</summary>
    [Story("her first dress")]
    static void FirstDress(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        var since = Clock.RealTime;
        player.Until(taps: true, () => Player.Clickable().Any(thing => thing.Get<ShelfThing>() != null), ref since);
    }

    static readonly (string Apparatus, string[] Moves)[] shows =
    [
        ("Floor",       ["skillItem_0", "skillItem_10", "skillItem_4"]),
        ("Vault",       ["skillItem_0", "skillItem_1"]),
        ("UnevenBars",  ["skillItem_4", "skillItem_6"]),
        ("BalanceBeam", ["skillItem_1", "skillItem_7"]),
    ];

    static void ShowFour(this Player player, bool taps)
    {
        player.GoToTheTown();
        // Set by hand before the first show, so that it starts from a known count whatever was
        // played before.
        VimoRoot.GetInstance<GameRecordStateModel>().ShowCompleteTimes = 1;
        var table = new List<string>();
        foreach (var (apparatus, moves) in shows)
        {
            player.GoToTheContest();
            player.Tap(apparatus);
            player.Tap("GotoSelectMove");
            foreach (var move in moves) player.Tap(move);
            player.Wait(0.5f);
            player.Tap("ToDance");
            // Starts after the tap, so choosing the moves isn't counted. Each Until below moves it
            // on.
            var since = Clock.RealTime;
            var star = player.Until(taps, () => Scenes.FindPart<GameFinishedStarView>() == null, ref since);
            var go = player.Until(taps, () => Player.Find("dance_BodyEffect").Any(thing => HitTest.PlaceOf(thing) != null) || Player.Find("CountDown").Any(sign => sign.Get<Image>()!.Sprite?.Name == "tip_go"), ref since);
            var show = player.Until(taps, () => Player.Find("SaveVideo").Any(), ref since);
            var medal = player.Until(taps, () => Player.Clickable().Any(thing => thing.Name == "Medal"), ref since);
            // This tap isn't timed apart; what it takes falls into town, because since still holds
            // the moment of the medal.
            player.Tap("Prize/Medal");
            var town = player.Until(taps, () => Scenes.Active.Name == "Map" && !Scenes.Loading, ref since);
            var free = player.Until(taps, () => Player.Clickable().Any(thing => thing.Name is "Contest" or "StoryButton"), ref since);
            table.Add($"{apparatus,-12} star {star,5:0.0}   GO! {go,5:0.0}   show {show,5:0.0}   medal {medal,5:0.0}   town {town,5:0.0}   free {free,5:0.0}");
            player.Say(table[^1]);
        }
        foreach (var line in table) Console.WriteLine(line);
    }

    /// <summary>The seconds until then. She taps what leads on, and between it beside all buttons, if she is one who does.</summary>
    static double Until(this Player player, bool taps, Func<bool> reached, ref double since)
    {
        // begun is the end of the last stage, not the moment of this call: with since at 10 and
        // the goal reached at 13.5, it returns 3.5 and the next stage counts from 13.5. The limit
        // of 200 seconds runs from begun too.
        var (begun, tapped) = (since, Clock.RealTime);
        while (!reached())
        {
            if (Clock.RealTime - begun > 200) throw new StuckException($"After 200 seconds she still waits. There is: {Player.Offers()}.");
            player.Step();
            // Both children tap the buttons that lead on, the patient one at most once a second,
            // the other at most each half second.
            if (Clock.RealTime - tapped < (taps ? Impatience : 1)) continue;
            tapped = Clock.RealTime;
            if (player.TapFirst("tomap", Start.HerCard, "SelectOk", "GuideButton", "Talk_ok", "DanceVote02", "FinalScore/Popup_Close", "BtnContestShareClose", "Later", "Popup_Close", "CloseRank", "Ground")) continue;
            // Only where nothing would be hit, so that her idle tap can't choose anything.
            if (taps && HitTest.At(Window.Size * new Vector2(0.5f, 0.45f)) == null) player.TapAt(Window.Size * new Vector2(0.5f, 0.45f));
        }
        since = Clock.RealTime;
        player.Say($"has waited {since - begun:0.0} seconds");
        return since - begun;
    }
}

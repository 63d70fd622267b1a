/*
 * Disturbs a contest at each of its steps and checks that the game still finds its way home and
 * back. Everywhere drives the round: GoCalmlyTo plays on to a step, Fidget makes the mess, GoHome
 * leaves and GoToTheContest returns for the next step. The helpers look at the active scene again
 * in each round and give up after a fixed number, so a stuck game ends the play.
 */
using Game;

namespace Robot;

/// <summary>A child who can't keep still: in each step of a contest she taps everywhere, presses back and looks away.</summary>
static class Restless
{
    /// <summary>
    /// Counted as two fidgets a second: 0.7 times 120 gives 84 rounds, each with half a second of
    /// rest after it.
    /// </summary>
    const float Minutes = 0.7f;

    [Story("a restless contest", After = "first start")]
    static void Everywhere(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        var record = VimoRoot.GetInstance<GameRecordStateModel>();
        record.ShowCompleteTimes = 4;
        player.GoFromTheTown("Contest", "Contest");
        // The fixed seed repeats the same choices in each run. One source serves all steps, so
        // they don't all get the same taps.
        var finger = new Random(11);
        foreach (var step in (ContestStep[])
                 [
                     ContestStep.SelectType, ContestStep.DesignStage, ContestStep.DesignDance, ContestStep.PlayDance,
                     ContestStep.SaveVideo, ContestStep.ViewVideo, ContestStep.ShowFinalScore, ContestStep.GetPride,
                 ])
        {
            var shows = record.ShowCompleteTimes;
            player.GoCalmlyTo(step);
            player.Fidget(finger);
            player.GoHome();
            // From SaveVideo on the show has been danced and must count: with 4 before, at least 5
            // are needed at home. Earlier steps may be left without a count. The comparison relies
            // on the order of the ContestStep values.
            if (step >= ContestStep.SaveVideo && record.ShowCompleteTimes <= shows) throw new StuckException($"The show before {step} is lost.");
            player.GoToTheContest();
        }
    }

    internal static void GoCalmlyTo(this Player player, ContestStep step)
    {
        // The step is checked before anything is tapped, so that a tap can't carry her past it.
        for (var second = 0; second < 240; second++)
        {
            if (Scenes.Active.Name == "Contest" && VimoRoot.GetInstance<ContestData>().CurDanceStep == step) return;
            player.Wait(1);
            player.TapFirst("Vault", "GotoSelectMove", "ToDance", "skillItem_0", "Talk_ok", "DanceVote02", "FinalScore/Popup_Close");
        }
        throw new StuckException($"The contest doesn't come to {step}.");
    }

    public static void Fidget(this Player player, Random finger, string scene = "Contest")
    {
        for (var i = 0; i < Minutes * 120 && Scenes.Active.Name == scene; i++)
        {
            // Of twelve equal chances one is the back key, one a pause, one a pull, and the other
            // nine are taps.
            switch (finger.Next(12))
            {
                case 0:
                    player.PressBack();
                    break;
                case 1:
                    Stage.TellPause(true);
                    player.Wait(0.3f);
                    Stage.TellPause(false);
                    break;
                case 2:
                    player.Drag(Anywhere(), Anywhere(), 0.3f);
                    break;
                default:
                    player.TapAt(Anywhere());
                    break;
            }
            player.Wait(0.5f);
        }

        Vector2 Anywhere() => new Vector2(finger.NextSingle(), finger.NextSingle()) * Window.Size;
    }

    public static void GoHome(this Player player)
    {
        for (var second = 0; second < 200 && Scenes.Active.Name != "Map"; second++)
        {
            player.Wait(1);
            // The scene may have changed during that second, so it is looked at again before back
            // is pressed. The pause menu's home button goes first, as back might only close the
            // menu.
            if (Scenes.Active.Name != "Map" && !player.TapFirst("PausePopup/homeBtn")) player.PressBack();
        }
        player.WaitForScene("Map");
    }

    /// <summary>After a show the key alone leads home, whatever comes.</summary>
    public static void PressBackUntilHome(this Player player)
    {
        for (var second = 0; second < 150 && Scenes.Active.Name != "Map"; second++)
        {
            player.Wait(1);
            if (Scenes.Active.Name != "Map") player.PressBack();
        }
        player.WaitForScene("Map");
    }

    /// <summary>Past everything that the town has to say, and back from the gym if it sends her there.</summary>
    public static void GoToTheContest(this Player player)
    {
        for (var i = 0; i < 200 && Scenes.Active.Name != "Contest"; i++)
        {
            player.Wait(0.5f);
            // Typed before the taps below, where Popup_Save comes first and would otherwise save
            // an empty name.
            if (Player.Find("ShapingNamePopup").Any()) player.Type("Mia");
            // In a narrow window the arena lies beyond its edge.
            Player.Scroll("Contest");
            // The order matters: popups and the gym's way out come before the arena, which they
            // may cover.
            player.TapFirst("Popup_Save", "GymBtnHome", "Popup_Close", "CloseRank", "Ground", "GuideButton", "Contest");
        }
        player.WaitForScene("Contest");
    }

    /// <summary>
    /// Taps at most one thing and doesn't wait. For each name it takes the first clickable thing,
    /// and if that can't be touched it goes on to the next name. False means that nothing was
    /// tapped.
    /// </summary>
    public static bool TapFirst(this Player player, params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            if (Player.Find(name).FirstOrDefault(thing => Player.Clickable().Contains(thing)) is { } thing && Player.CanTouch(thing, out var place))
            {
                player.TapAt(place);
                return true;
            }
        return false;
    }
}

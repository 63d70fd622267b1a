/*
 * Plays the leaderboards twice: once in a gallery scene, where her climb, the dialogs and the
 * three boards come in a fixed order, and once from the town's map. Listen taps the story dialogs
 * of the first play away, a given number of lines at a time; these counts have to fit the scene,
 * or the next step meets a dialog that is still open. The first play ends in Dressup, the second
 * in Shaping.
 */
using Game;

namespace Robot;

static class LeaderboardsStory
{
    /// <summary>Up past the others to a new gym level, through all three boards, in and out of the sections.</summary>
    [Story("leaderboards")]
    static void Play(Player player)
    {
        Templates.RegisterAll(typeof(Player).Assembly);
        Scenes.Load("gallery/leaderboards");
        player.WaitForScene("leaderboards/town");
        player.Wait(0.9f);
        player.Photograph("where she was");
        // Five pictures, 0.3 seconds apart, follow one climb; the level-up is awaited only after
        // them.
        for (var i = 0; i < 5; i++)
        {
            player.Wait(0.3f);
            player.Photograph("climbing");
        }
        player.See("GameLevelUp");
        player.Wait(0.8f);
        player.Photograph("a new gym level");
        player.Tap("Popup_Close");
        player.See("StoryDialog");
        player.Wait(0.8f);
        player.Photograph("the mentor");
        Listen(player, 2);
        player.See("ShapingNamePopup");
        player.Wait(0.6f);
        player.Photograph("no name yet");
        player.Type("Mia");
        player.Photograph("her name");
        player.Tap("Popup_Save");
        Listen(player, 1);

        player.Wait(2.6f);
        player.Photograph("countries climb");
        player.Reach("Gymnast");
        player.Photograph("countries");
        player.Tap("Gymnast");
        player.Wait(1);
        player.Photograph("gymnasts");
        player.Tap("Rename");
        player.Tap("Popup_Close");
        // Three pulls of 360 along y. The places are fixed and not shares of the window's size, so
        // they need a window that holds (640, 520).
        for (var pull = 0; pull < 3; pull++) player.Drag(new Vector2(640, 160), new Vector2(640, 520));
        player.Wait(1);
        player.Photograph("pulled up");
        player.Tap("Segment_Advanced");
        player.Wait(0.8f);
        player.Photograph("closed sections");
        player.Tap("Segment_Champ");
        // Caught early, while the section is still opening; the picture half a second later shows
        // it open.
        player.Wait(0.2f);
        player.Photograph("a section opens");
        player.Wait(0.5f);
        player.Photograph("champions");

        player.Tap("Popular");
        player.Wait(2);
        player.Photograph("fans");
        player.Reach("Country");
        player.PressBack();
        player.Wait(1);

        player.Tap("Far");
        player.Wait(5);
        player.Photograph("a long climb");
        player.Tap("Popup_Close");
        Listen(player, 1);
        player.Wait(1.4f);
        player.Photograph("she answers");
        Listen(player, 3);
        player.Tap("CloseRank");
        player.Wait(1);
        player.Tap("Fall");
        player.Wait(1.5f);
        player.Photograph("falling");
        Listen(player, 1);
        // In this round the button is only photographed. The board is closed and she falls again,
        // and the second round ends with the tap that leads to Dressup.
        player.Reach("StoryButton");
        player.Photograph("to the photo studio");
        Listen(player, 1);
        player.Tap("CloseRank");
        player.Wait(1);
        player.Tap("Fall");
        Listen(player, 1);
        player.Reach("StoryButton");
        player.Photograph("to the dressing room");
        player.Tap("StoryButton");
        player.WaitForScene("Dressup");
    }

    public static void Listen(Player player, int lines)
    {
        for (var i = 0; i < lines; i++)
        {
            player.See("StoryDialog");
            player.Wait(1.4f);
            player.Tap("StoryDialog/Ground");
        }
    }

    [Story("leaderboards from the map", After = "first start")]
    static void FromTheMap(Player player)
    {
        player.GoToTheTown();
        player.Tap("rankbutton");
        player.Reach("CloseRank");
        player.Photograph("gymnasts");
        player.Tap("NextRival");
        player.Wait(0.6f);
        player.Photograph("whom she can catch");
        var board = Scenes.FindPart<RankPopupControl>()!.list;
        // A line numbered 119 in the list isn't enough: it must also have a View. OfType passes
        // over lines of other kinds.
        Player.Expect(board.Lines.OfType<RankLine>().Any(line => line.Number == 119 && line.View != null), "The card doesn't lead to the girl that it names.");
        player.Tap("Popular");
        player.Wait(0.3f);
        player.Photograph("fans");
        player.Tap("Country");
        player.Wait(0.3f);
        player.Photograph("countries");
        player.Reach("CloseRank");
        player.PressBack();
        player.Wait(1);
        player.Photograph("map again");
        // Opened again because the back press closed it the first time; now its own button has to
        // do so.
        player.Tap("rankbutton");
        player.Tap("CloseRank");
        player.Wait(1);
        player.Tap("Avatar");
        player.Tap("EnterShaping");
        player.WaitForScene("Shaping");
    }
}

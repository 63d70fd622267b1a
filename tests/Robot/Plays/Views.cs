/*
 * Walks the gallery scene tab by tab, tapping things by name and photographing each stop. It
 * compares nothing itself: the pictures are its result, and the waits before them decide which
 * stage of a movement they catch.
 */
namespace Robot;

static class ViewsStory
{
    /// <summary>Through the pages of the interface's small helpers.</summary>
    [Story("views")]
    static void Play(Player player)
    {
        Templates.RegisterAll(typeof(Player).Assembly);
        Scenes.Load("gallery/views");
        player.WaitForScene("views/room");
        player.Wait(1.5f);
        player.Photograph("moving");

        player.Tap("Tab 2");
        player.Wait(0.4f);
        player.Tap("Switches/vibration");
        player.Wait(0.4f);
        player.Photograph("switches");

        player.Tap("Tab 3");
        player.Wait(0.4f);
        player.Tap("Note");
        player.Wait(0.6f);
        player.Photograph("inner panel");
        player.Tap("Note");
        player.Wait(0.5f);
        player.Tap("Alert");
        player.Wait(0.6f);
        player.Photograph("alert");
        // The alert is left by the back key, not by a button of its own, so the next picture shows
        // what that key brings about.
        player.PressBack();
        player.Wait(0.8f);
        player.Photograph("answered");
        player.Tap("Drawer");
        player.Wait(1);
        player.Photograph("drawer");
        player.Tap("CloseDrawer");
        player.Wait(1);

        player.Tap("Tab 4");
        player.Wait(0.4f);
        player.Photograph("name");
    }
}

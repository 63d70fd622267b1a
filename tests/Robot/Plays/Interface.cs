/*
 * Walks once through the gallery's interface scene and photographs each stop: popups, dialog,
 * settings, shop, video, a dragged emblem, then the curtain to the garden and back. The steps form
 * one chain, since what one tap opens is closed before the next button is tapped. It compares
 * nothing itself; its yield is the pictures, and the pauses decide what they catch.
 */
namespace Robot;

static class InterfaceStory
{
    /// <summary>Through everything that the gallery's interface room offers.</summary>
    [Story("interface")]
    static void Play(Player player)
    {
        Templates.RegisterAll(typeof(Player).Assembly);
        Scenes.Load("gallery/interface");
        player.WaitForScene("interface/room");
        player.Wait(0.5f);
        player.Photograph("room");

        player.Tap("Popups");
        player.Wait(0.6f);
        player.Photograph("popup");
        player.Tap("First/Second");
        player.Wait(0.6f);
        player.Photograph("second popup");
        player.PressBack();
        player.Wait(1);
        // The back press is spent on the second popup, so the first is still open and is closed by
        // its own button.
        player.Tap("First/Popup_Close");
        player.Wait(1);

        player.Tap("Dialog");
        player.Wait(0.6f);
        player.Photograph("dialog");
        player.PressBack();
        player.Wait(0.8f);

        player.Tap("Settings");
        player.Wait(0.6f);
        player.Tap("SettingsModal/music");
        player.Photograph("settings");
        player.Tap("Popup_Close");
        player.Wait(0.8f);

        player.Tap("round_gift");
        player.Wait(0.6f);
        player.Photograph("shop");
        player.Tap("ShopModal/Popup_Close");
        player.Wait(0.8f);

        player.Tap("emblem_camera");
        player.Wait(1.5f);
        player.Photograph("video");
        player.Wait(2);
        player.Photograph("unlocked");

        player.Drag("emblem_bottle", "Popups");
        player.Wait(0.3f);
        player.Photograph("pulled out");

        player.Tap("Next");
        // Short enough to catch the curtain on its way; a second later it is photographed again,
        // before the garden is awaited.
        player.Wait(0.3f);
        player.Photograph("curtain closes");
        player.Wait(1);
        player.Photograph("curtain");
        player.WaitForScene("interface/garden");
        player.Wait(2.2f);
        player.Photograph("garden");
        player.Tap("Common_Back");
        player.WaitForScene("interface/room");
    }
}

using Game;

namespace Robot;

/// What makes room for what, seen on her.
static class Clothing
{
    static VimoRoleDress Dress => VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Dress;

    static void Wears(Player player, params string[] ids) =>
        player.WaitUntil($"she wears {string.Join(" and ", ids)}", () => Array.TrueForAll(ids, Dress.ItemIsDressed), within: 2);

    static void Open(Player player)
    {
        player.GoFromTheTown("Dressup", "Dressup");
        player.Wait(1);
    }

    [Story("clothes make room", After = "first start")]
    static void MakeRoom(Player player)
    {
        Open(player);
        player.Tap("top");
        player.Wait(0.8f);
        player.DragOntoHer("jacket_001_001");
        player.Wait(1);
        player.OpenTab("bottom", "skirts_001_001");
        player.DragOntoHer("skirts_001_001");
        player.Wait(1);
        Wears(player, "jacket_001_001", "skirts_001_001");
        player.Photograph("jacket and skirt");

        player.Tap("dress");
        player.Wait(0.8f);
        // Farther away than her arms reach.
        player.Drag(player.Reach("dress_001_001"), Window.Size * new Vector2(0.04f, 0.92f));
        player.Wait(1);
        Wears(player, "jacket_001_001", "skirts_001_001");
        player.Photograph("a dress dropped beside her");
        player.DragOntoHer("dress_001_001");
        player.Wait(0.5f);
        player.Photograph("a golden line between old and new");
        Wears(player, "dress_001_001");
        if (Dress.ItemIsDressed("jacket_001_001") || Dress.ItemIsDressed("skirts_001_001")) throw new StuckException("The jacket or the skirt is still on under the dress.");
        player.Wait(1);
        player.Photograph("the dress takes their place");
        player.Tap("dress_001_001");
        Wears(player, "jacket_001_001", "skirts_001_001");
        player.Wait(1);
        player.Photograph("and they are back");
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }
}

using Game;

namespace Robot;

/// Her nails are done, from the first polish to the star.
static class Nails
{
    static VXNailControl Hand => Player.Find("nail_root").First().Get<VXNailControl>()!;

    /// Right onto a nail, a finger's ring or the wrist.
    static void DragOnto(this Player player, string thing, NailCategory place, int index)
    {
        var start = player.Reach(thing);
        player.Say($"drags {thing} onto {place} {index}");
        var goal = Camera.Main!.ToScreen(Hand.ColliderControl.GetColliderTag(place, index)!.Object.Position);
        player.Drag(start, new Vector2(goal.X, goal.Y) + new Vector2(18, -22) * Window.Size.Y / Canvas.UsualHeight, 0.9f);
        player.Wait(0.8f);
    }

    static void Open(this Player player, NailCategory category)
    {
        player.Tap(category.GetName());
        player.Reach("Clear");
        player.Wait(0.8f);
    }

    /// Her house stands at the right edge of the town.
    static void EnterFromTheEast(this Player player)
    {
        player.Reach("Dressup");
        player.Drag(Window.Size * new Vector2(0.62f, 0.30f), Window.Size * new Vector2(0.1f, 0.30f));
        player.Tap("NailSalon");
        player.WaitForScene("Nail");
    }

    static void Expect(bool right, string otherwise)
    {
        if (!right) throw new StuckException(otherwise);
    }

    [Story("nail salon", After = "first start")]
    static void Salon(Player player)
    {
        player.GoToTheTown();
        player.EnterFromTheEast();
        player.Wait(2.5f);
        player.Photograph("her hand");
        player.DragOnto("nailsalon_Shape_003", NailCategory.Shape, 3);
        player.Photograph("a longer nail");
        Expect(Hand.GetItem(NailCategory.Shape, 3)?.texture_index == 4, "The nail has kept its shape.");
    }
}

/*
 * Plays a whole visit to the nail salon and the start of the next one, and checks on the way what
 * her hand wears. DragOnto carries a tool from the shelf so that its tip lands on a nail, a finger
 * or the wrist; Wears then reads the number that the nail control holds there, and Paint reads the
 * colour from the polish's texture. Salon is one long chain in which later checks rest on earlier
 * drags, so a drag that is moved or left out changes what follows.
 */
using Game;

namespace Robot;

/// <summary>Her nails are done, from the first polish to the star.</summary>
static class Nails
{
    static DoneHands? HerDone => VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Object.Get<DoneHands>();
    /// <summary>
    /// Looked up anew at each use. First throws where there is no nail_root, so this can be asked
    /// only while her hand is on the table.
    /// </summary>
    static VXNailControl Hand => Player.Find("nail_root").First().Get<VXNailControl>()!;

    /// <summary>Out of the shelf, then onto a nail, a finger's ring or the wrist; a brush rubs there.
    /// A ring can be let go further up on its finger, up to 1, its nail.</summary>
    static void DragOnto(this Player player, string thing, NailCategory place, int index, string? photograph = null, float up = 0)
    {
        player.Say($"drags {thing} onto {place} {index}");
        var start = player.Grasp(thing);
        var tool = Player.Find(thing).First().Get<HandTool>()!;
        // First out to the left, by 22% of the window's width, before the tool goes to its goal.
        Move(start, start - new Vector2(0.22f, 0) * Window.Size, 8);
        player.Wait(0.5f);
        // At up 0 this is the place itself, at 1 the nail. The nail is looked up even at 0, so
        // index has to belong to a nail as well.
        var seen = Camera.Main!.ToScreen(Vector3.Lerp(Place(place), Place(NailCategory.Shape), up));
        var (scale, from) = (Canvas.PixelsPerUnit, Input.Position);
        // The tool's point and not the pointer has to land there, so its offset is taken off,
        // turned from canvas units into pixels: a Point of 30 with InHand 1.5 and scale 2 is 90.
        var goal = seen.AsVector2() - tool.Point * tool.InHand * scale;
        Move(from, goal, 12);
        // Five strokes side by side, 14 units apart, from -28 to 28, each from 40 on one side of
        // the goal to 50 on the other. Whatever goes onto a nail gets them, shapes and the sponge
        // too.
        if (place == NailCategory.Shape)
            for (var stroke = -2; stroke <= 2; stroke++) Move(goal + new Vector2(stroke * 14, -40) * scale, goal + new Vector2(stroke * 14, 50) * scale, 8);
        if (photograph != null) player.Photograph(photograph);
        Input.Release();
        player.Wait(0.9f);

        Vector3 Place(NailCategory of) => Hand.ColliderControl.GetColliderTag(of, index)!.Object.Position;

        void Move(Vector2 here, Vector2 there, int frames)
        {
            // Starts at 1 because the pointer is already near here; the last step lands exactly on
            // there.
            for (var i = 1; i <= frames; i++)
            {
                Input.Move(Vector2.Lerp(here, there, i / (float)frames));
                player.Step();
            }
        }
    }

    static void Open(this Player player, NailCategory category)
    {
        player.Tap(category.GetName());
        player.Reach("Clear");
        player.Wait(0.8f);
    }

    /// <summary>Her house stands at the right edge of the town.</summary>
    static void EnterFromTheEast(this Player player)
    {
        // After her first visit the town shows it.
        player.WaitUntil("the houses can be touched", () => Player.Clickable().Any(thing => thing.Get<MapHouseButton>() != null));
        if (!Player.Clickable().Any(house => house.Name == "NailSalon"))
        {
            player.Reach("Dressup");
            // Pulls the town to the left by about half the window's width, so that its right edge
            // comes into view.
            player.Drag(Window.Size * new Vector2(0.62f, 0.30f), Window.Size * new Vector2(0.1f, 0.30f));
        }
        player.Tap("NailSalon");
        player.WaitForScene("Nail");
    }

    /// <summary>
    /// An empty place counts as 0, so a number of 0 asks for nothing to be there.
    /// </summary>
    internal static void Wears(NailCategory category, int index, int number) =>
        Player.Expect((Hand.GetItem(category, index)?.texture_index ?? 0) == number, $"{category} {index} is {Hand.GetItem(category, index)?.texture_index ?? 0}, not {number}.");

    /// <summary>What is seen in the middle of a nail's polish.</summary>
    static uint Paint(int finger) => (Picture)Hand.GetItem(NailCategory.Shape, finger)!.Nail!.Materials[0].MainTexture! is var sheet ? sheet[sheet.Width / 2, sheet.Height / 3] : 0;

    /// <summary>What is seen at the edge of a nail's polish, where no dab reaches.</summary>
    internal static uint Edge(int finger) => ((Picture)Hand.GetItem(NailCategory.Shape, finger)!.Nail!.Materials[0].MainTexture!)[2, 2];

    /// <summary>
    /// Robot.Hand is written out because Hand alone means the property above.
    /// </summary>
    [Story("nail salon", After = "first start", Hand = Robot.Hand.Twice)]
    static void Salon(Player player)
    {
        player.GoToTheTown();
        player.EnterFromTheEast();
        player.Wait(2.5f);
        player.Photograph("her hand");
        player.Tap("nailsalon_Shape_003");
        player.Wait(0.8f);
        player.Photograph("a tapped shape waits before her hand");
        player.TapNail(3);
        player.Wait(0.9f);
        // For shapes the number is one more than in the tile's name, as a plain nail has 1:
        // nailsalon_Shape_003 gives 4, and nailsalon_Shape_002 below gives 3.
        Wears(NailCategory.Shape, 3, 4);
        player.Photograph("a longer nail");

        // The first time it only brings a video; then it counts as used, once.
        var used = VimoRoot.GetInstance<GameGlobalData>().m_styleRvUseCount;
        player.DragOnto("nailsalon_Shape_002", NailCategory.Shape, 2);
        var tile = Player.Find("nailsalon_Shape_002").First().Get<NailItemButton>()!;
        Player.Expect(Scenes.FindPart<LittleStage>()!.Object.Find("Thing")!.Get<Image>()!.Sprite == Resources.Load<Sprite>(tile.Data.GetIconPath()), "Something else is unwrapped.");
        player.Wait(LittleStage.Seconds + 2.5f);
        Wears(NailCategory.Shape, 2, 1);
        player.DragOnto("nailsalon_Shape_002", NailCategory.Shape, 2);
        Wears(NailCategory.Shape, 2, 3);
        Player.Expect(VimoRoot.GetInstance<GameGlobalData>().m_styleRvUseCount == used + 1, "It counts more than once.");

        // Read only now, with the longer shape already on, so that the sponge's work at the end is
        // compared with the same nail.
        var bare = Paint(3);
        player.Open(NailCategory.Polish);
        player.DragOnto("nailsalon_Polish_004", NailCategory.Shape, 3, "a brush in her hand");
        player.DragOnto("nailsalon_Polish_008", NailCategory.Shape, 5);
        // Nail 2 has had no polish, so nail 3 must differ both from its own earlier colour and
        // from that one.
        Player.Expect(Paint(3) != bare && Paint(2) != Paint(3), "There is no polish on the nail.");
        player.Photograph("polish");
        player.LeaveTheStar();

        player.Open(NailCategory.Sticker);
        player.DragOnto("nailsalon_Sticker_003", NailCategory.Shape, 4);
        // This sticker is wrapped too: the first drag brings the little stage, and only the second
        // one, after it has played, puts the sticker on.
        player.DragOnto("nailsalon_Sticker_002", NailCategory.Shape, 1);
        player.Wait(LittleStage.Seconds + 2.5f);
        player.DragOnto("nailsalon_Sticker_002", NailCategory.Shape, 1);
        VimoRoot.GetInstance<VimoGlobalData>().ClearRvRelease();
        Player.Expect(player.See("nailsalon_Sticker_002").Get<GameButtonStateControl>()!.IsPurchased, "She has it on her nail, and it is wrapped again.");
        player.Open(NailCategory.Pattern);
        player.DragOnto("nailsalon_Pattern_002", NailCategory.Pattern, 3);
        player.Photograph("a pattern");
        player.Open(NailCategory.Rhinestone);
        player.DragOnto("nailsalon_Rhinestone_001", NailCategory.Rhinestone, 3);
        // The stones take the pattern's place on the nail, so the pattern has to read 0 now.
        Wears(NailCategory.Pattern, 3, 0);
        Wears(NailCategory.Rhinestone, 3, 1);
        player.Photograph("stones in its place");

        player.Open(NailCategory.Ring);
        player.DragOnto("nailsalon_Ring_001", NailCategory.Ring, 4);
        // It has only passed her middle finger.
        Wears(NailCategory.Ring, 3, 0);
        player.DragOnto("nailsalon_Ring_007", NailCategory.Ring, 2);
        // This ring was let go at finger 2, yet it is held at index 9 under number 1; neither
        // follows from the tile's name.
        Wears(NailCategory.Ring, 9, 1);
        player.Photograph("two rings");
        // Let go on the middle of a finger, it slides down to its place.
        foreach (var finger in (ReadOnlySpan<int>)[1, 3, 5])
        {
            // Lets go 60% of the way from the ring's place to the nail. Fingers 2 and 4 have their
            // rings already, so these three complete the hand.
            player.DragOnto("nailsalon_Ring_003", NailCategory.Ring, finger, up: 0.6f);
            Wears(NailCategory.Ring, finger, 3);
        }
        player.Photograph("a ring on each finger");
        player.Open(NailCategory.Bracelets);
        player.Wait(1.5f);
        player.DragOnto("nailsalon_Bracelets_001", NailCategory.Bracelets, 1);
        Wears(NailCategory.Bracelets, 1, 1);
        player.Photograph("a bracelet");

        player.Open(NailCategory.Rhinestone);
        player.Wait(1.5f);
        player.Tap("StateButton");
        player.Open(NailCategory.Ring);
        player.Wait(1.5f);
        player.TapNail(3);
        player.Open(NailCategory.Rhinestone);
        player.Wait(1);
        // Finger is taken here to mean that no single finger is in view. The button was tapped,
        // but the tab was left before a nail was chosen, and the tap on a nail among the rings
        // mustn't count as that choice.
        Player.Expect(Player.Find("StateButton").First().Get<NailStateButton>()!.State == NailButtonState.Finger, "She looks at a finger that nobody asked for.");
        // As long as something waits for a nail, a tap there is meant for that.
        player.Tap("StateButton");
        player.Tap("nailsalon_Rhinestone_004");
        player.TapNail(2);
        player.Wait(1);
        Wears(NailCategory.Rhinestone, 2, 4);
        Player.Expect(Player.Find("StateButton").First().Get<NailStateButton>()!.State == NailButtonState.Finger, "The stones are on her nail, and she looks at it from close by.");
        player.Tap("StateButton");
        player.Wait(1);
        player.Photograph("which nail");
        player.TapNail(3);
        player.Wait(4);
        player.Photograph("one finger from close by");
        player.Open(NailCategory.Sticker);
        player.DragOnto("nailsalon_Sticker_001", NailCategory.Shape, 3);
        player.Photograph("little hearts from close by");
        player.Tap("StateButton");
        player.Wait(1.5f);
        player.DragOnto("Clear", NailCategory.Shape, 3);
        // Sticker and polish both have to go, since the colour must be exactly the one read before
        // the first brush.
        Player.Expect(Paint(3) == bare, "The sponge leaves paint on the nail.");
        player.Photograph("wiped off");

        player.Tap("Next");
        player.Wait(1.1f);
        player.Photograph("she shows them");
        player.Wait(1);
        player.Photograph("and waves");
        player.WaitForScene("Map");
        player.Wait(2);
        player.Photograph("back in the town");
        Player.Expect(HerDone != null, "What she has shown us is gone.");
        player.EnterFromTheEast();
        player.Wait(2);
        // The new visit starts over: 1 is the plain nail, and 0 means that there is no ring.
        Wears(NailCategory.Shape, 3, 1);
        Wears(NailCategory.Ring, 4, 0);
        Player.Expect(HerDone == null, "Her next visit doesn't begin with plain nails.");
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }

    internal static void ShapeOne(Player player) => player.DragOnto("nailsalon_Shape_003", NailCategory.Shape, 3);

    /// <summary>
    /// Worked out at each call from where the nail is now, so a place that was asked for earlier is
    /// stale once the hand or the camera has moved.
    /// </summary>
    internal static Vector2 Seen(int nail) =>
        Camera.Main!.ToScreen(Hand.ColliderControl.GetColliderTag(NailCategory.Shape, nail)!.Object.Position).AsVector2();

    internal static void TapNail(this Player player, int finger) => player.TapAt(Seen(finger));

    /// <summary>How a finger is bent that no play moves.</summary>
    static Quaternion Bent => VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Bone("L Finger21").LocalRotation;

    /// <summary>It comes when a hundred points are won. She takes it herself, and then her hand lies on the table as before.</summary>
    static void LeaveTheStar(this Player player)
    {
        // Has to be read before the star is awaited, as it is the measure for how her hand lies
        // afterwards.
        var before = Bent;
        player.See("Image_Star");
        player.Wait(1);
        player.Photograph("her star");
        player.WaitUntil("the way on is there", () => Player.Find("Next").Any(), within: 12);
        player.Wait(1);
        // The absolute value is taken because a quaternion and its negative are the same turn. A
        // limit of 0.999 lets the finger differ by about 5 degrees.
        Player.Expect(MathF.Abs(Quaternion.Dot(before, Bent)) > 0.999f, "Her hand doesn't lie as it did before her star.");
    }
}

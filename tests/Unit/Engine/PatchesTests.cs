/*
 * Checks which places of the screen are drawn again after a change. The quads painted before and
 * after an action are compared, and the differences go into a Patches, whose boxes are read back
 * as text. A second test feeds random boxes straight to Patches, without a canvas.
 */
namespace Tests.Engine;

/// <summary>Only what has changed is drawn anew, but all of that.</summary>
public sealed class PatchesTests : InterfaceTest
{
    /// <summary>
    /// Needs a canvas that has already been entered, since it takes the camera of the first one.
    /// Sorting the texts makes the result independent of the order of the boxes, and no change
    /// gives an empty text.
    /// </summary>
    static string Changes(Action happens)
    {
        var camera = Canvas.All[0].Camera;
        Quads before = new(), now = new();
        // Twice, since what has only just come to rest moves onto whole pixels.
        for (var i = 0; i < 2; i++) InterfacePainter.Paint(camera, before);
        happens();
        for (var i = 0; i < 2; i++) InterfacePainter.Paint(camera, now);
        var changed = new Patches();
        changed.Start(new(1024, 768));
        now.AddChanges(before, changed);
        return string.Join(" ", changed.Boxes.Select(box => $"{box.Min.X},{box.Min.Y}-{box.Max.X},{box.Max.Y}").Order());
    }

    [Fact]
    public void Old_and_new_places_of_what_has_changed_are_drawn_anew()
    {
        var picture = new Picture(2, 2);
        SceneObject a = Area("a", 10, 10, -100), b = Area("b", 10, 10, 0), c = Area("c", 10, 10, 100);
        c.Get<Image>()!.Sprite = new(picture, new(2), default);
        var screen = Canvas.Build("UI", 10, a, b, c).Enter();

        Assert.Equal("", Changes(() => { }));
        // The middle of the screen is 512,384, so an area ten wide at -100 covers 407 to 417. At
        // -50 it covers 457 to 467, and both places are reported.
        Assert.Equal("407,379-417,389 457,379-467,389", Changes(() => a.LocalPosition = new(-50, 0, 0)));
        Assert.Equal("507,379-517,389", Changes(() => b.Get<Image>()!.Alpha = 0.5f));
        Assert.Equal("607,379-617,389", Changes(picture.Apply));
        // The others only move up in the list.
        Assert.Equal("457,379-467,389", Changes(() => a.Active = false));
        Assert.Equal("712,379-722,389", Changes(() => screen.Add(Area("d", 10, 10, 205))));
    }

    [Fact]
    public void Patches_never_overlap_and_cover_all_places()
    {
        var (dice, patches, places) = (new Random(5), new Patches(), new List<Box>());
        patches.Start(new(1000, 1000));
        for (var i = 0; i < 40; i++)
        {
            var corner = new Vector2(dice.Next(950), dice.Next(950)) + new Vector2(0.3f);
            places.Add(new(corner, corner + new Vector2(20, 10)));
            patches.Add(places[^1]);
            Assert.InRange(patches.Boxes.Count, 1, 8);
            // Each place must lie whole within a single patch; being shared out between two would
            // not do.
            Assert.All(places, place => Assert.Contains(patches.Boxes, box => box.And(place) == place));
            Assert.All(patches.Boxes, box => Assert.Single(patches.Boxes, other => !other.And(box).Empty));
        }
    }
}

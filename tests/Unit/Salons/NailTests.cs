/*
 * Checks the nail salon from its catalogue to what stays on the hands after the visit. The
 * constructor gives a new girl a working hand and hangs a VXNailControl under her, and the tests
 * then set, paint and remove things through that control by finger number. Results are read from
 * the control's items, from the material layers of a nail and from the bones and objects of the
 * girl. Leaving the salon follows a fixed order: keep what was done, destroy the control, resume
 * her dress, then let a step pass.
 */
using Game;
using Tests.Ui;
using static Game.NailCategory;

namespace Tests.Salons;

public sealed class NailTests : GameTest
{
    readonly VimoRoleEntity girl;
    readonly NailRoleEntity hand;
    readonly VXNailControl nails;

    /// <summary>
    /// xUnit makes a new instance for each test case, so no test sees the nails of another. The
    /// control has to be under the girl before InitCharacter is called.
    /// </summary>
    public NailTests()
    {
        girl = NewGirl();
        hand = NailRoleEntity.AddHand(girl, skin: 0)!;
        nails = new SceneObject("nail_root").Enter(girl.Object).Add<VXNailControl>();
        nails.InitCharacter(girl);
        Steps(1);
    }

    /// <summary>
    /// Gives 0 both for a place without an item and for an item whose texture_index is 0, so 0
    /// reads as nothing worn.
    /// </summary>
    int On(NailCategory category, int index) => nails.GetItem(category, index)?.texture_index ?? 0;
    /// <summary>
    /// The layers lie in the order polish, pattern, stones, and a nail keeps them in the item of
    /// its Shape category.
    /// </summary>
    IReadOnlyList<Material> Layers(int finger) => nails.GetItem(Shape, finger)!.Nail!.Materials;
    /// <summary>
    /// A layer that isn't worn stays in the list and is hidden by an alpha of 0.
    /// </summary>
    static bool Seen(Material layer) => layer.Color.A > 0;

    [Theory]
    [InlineData(Shape,      5,  "nailsalon_shape",       "nail/shape/nail_c_04")]
    [InlineData(Polish,     11, "nailsalon_nailcolor",   null)]
    [InlineData(Sticker,    12, "nailsalon_sticker",     null)]
    [InlineData(Pattern,    16, "nailsalon_pattern",     null)]
    [InlineData(Rhinestone, 12, "nailsalon_rhinestones", null)]
    [InlineData(Ring,       12, "nailsalon_ring",        "nail/ring/models/ring_003")]
    [InlineData(Bracelets,  12, "nailsalon_accessories", "nail/bracelets/models/bracelets_003")]
    public void All_that_lies_on_a_tab_can_be_shown_and_worn(NailCategory category, int count, string tab, string? third)
    {
        Assert.Equal(tab, category.GetName());
        // The differing arguments show which one counts: a shape takes its path from the first and
        // gives nail_c_04, a ring from the second and gives ring_003. Categories without a model
        // give null.
        Assert.Equal(third, category.GetModelPath(4, 3));
        var numbers = category.GetNumbers();
        Assert.Equal(count, numbers.Length);
        foreach (var number in numbers)
        {
            Assert.True(Resources.Exists<Sprite>(category.GetItemSpritePath(number)), $"{category} {number} has no picture");
            // Things without a model are only a texture laid on the nail, so for them the texture
            // must exist instead.
            if (category.GetModelPath(1, number) is { } model) Assert.True(Resources.Exists<Model>(model), model);
            else Assert.True(Resources.Exists<Picture>(category.GetTexturePath(number)), category.GetTexturePath(number));
        }
    }

    [Fact]
    public void Every_third_thing_takes_a_video_unless_its_tab_does()
    {
        // The places that cost a video leave a remainder of 2 when divided by 3: 2, 5, 8 and 11.
        Assert.Equal([2, 5, 8, 11], Enumerable.Range(1, 12).Where(place => new NailItemData(Ring, place, place).LockType == VimoLockType.RV));
        Assert.All(Enumerable.Range(1, 12), place => Assert.Equal(VimoLockType.Non, new NailItemData(Polish, place, place).LockType));
        // Place 2 and number 1 differ on purpose: the key is built from the number, padded to
        // three digits.
        Assert.Equal("nailsalon_Polish_001", new NailItemData(Polish, 2, 1).key);
    }

    [Fact]
    public void A_nail_carries_a_pattern_or_stones_and_keeps_both_its_polish_and_them_in_another_shape()
    {
        // The collider's own index is set by hand to the stones just put on. SetPattern has to
        // bring it back to 0 along with the stones.
        var target = nails.ColliderControl.GetColliderTag(Rhinestone, 3)!;
        nails.SetRhinestone(3, 5);
        target.texture_index = 5;
        Assert.Equal([true, false, true], Layers(3).Select(Seen));

        nails.SetPattern(3, 2);
        // The same stones can be put on again.
        Assert.Equal((2, 0, 0), (On(Pattern, 3), On(Rhinestone, 3), target.texture_index));
        Assert.Equal([true, true, false], Layers(3).Select(Seen));

        // Held to show that a new shape takes over the very same polish material and not a similar
        // one.
        var polish = Layers(3)[0];
        nails.SetShape(3, 4);
        Assert.Equal(4, On(Shape, 3));
        Assert.Same(polish, Layers(3)[0]);
        Assert.Equal([true, true, false], Layers(3).Select(Seen));

        nails.RemovePattern(3);
        Assert.Equal([true, false, false], Layers(3).Select(Seen));
    }

    [Fact]
    public void Paint_lies_where_the_nail_is_touched_and_comes_off_again()
    {
        // The eye stands only 0.2 above the nail, so the near plane is set close enough to keep
        // the nail in view.
        var eye = new SceneObject("Eye") { Tag = Camera.MainTag }.With<Camera>(camera => camera.Near = 0.01f);
        eye.Enter();
        var nail = nails.GetItem(Shape, 3)!;
        var place = girl.Dress.GetBone("nail_03")!;
        eye.LocalPosition = place.Position + place.Up * 0.2f;
        eye.LookAt(place.Position);
        var middle = Camera.Main!.ToScreen(place.Position).AsVector2();
        Picture Sheet() => (Picture)Layers(3)[0].MainTexture!;
        var bare = Sheet().Pixels.ToArray();

        // The first point lies a whole window width beside the nail, so the callback must not run.
        nails.Paint(middle + new Vector2(Window.Size.X, 0), middle, () => Assert.Fail("Beside the nail there is nothing to paint."));
        nails.PaintEnd();
        var painted = 0;
        // Closed on a bare nail, the tap changes even the corner pixel. Open, it leaves the corner
        // alone, and closed again it does so too, because the nail already carries a drawing.
        foreach (var (state, whole) in ((NailHandState, bool)[])[(NailHandState.Close, true), (NailHandState.Open, false), (NailHandState.Close, false)])
        {
            // Takes patterns 3, 4 and 5 in turn, as painted grows by one each round.
            nails.SetPaintPattern(Polish, 3 + painted);
            nails.SetHandState(state);
            var before = Sheet().Pixels.ToArray();
            nails.Paint(middle, middle, () => painted++);
            nails.PaintEnd();
            Assert.NotEqual(before, Sheet().Pixels);
            // A mere tap is enough for a nail, and from close by for a dot. What was drawn there isn't painted over.
            Assert.Equal(whole, before[0] != Sheet().Pixels[0]);
        }
        Assert.Equal(3, painted);
        Assert.True(nail.IsPatterned);

        // The second call finds nothing left to wipe, so finger 3 is reported once.
        List<int> wiped = [];
        nails.RemovePolish(middle, wiped.Add);
        nails.RemovePolish(middle, wiped.Add);
        Assert.Equal([3], wiped);
        Assert.Equal(bare, Sheet().Pixels);
    }

    [Fact]
    public void A_ring_has_two_halves_and_nothing_stays_on_her_afterwards()
    {
        // Read while the salon's hand is on her; after ResumeSomeDress the bone must have left
        // this position.
        var sculpted = girl.Dress.GetBone("nail_02")!.LocalPosition;
        nails.SetRing(2, 7);
        // One call fills two places: the item at 2 hangs under ring_007 and the one at 7 under
        // ring_002. RemoveRing(2) empties both.
        Assert.Equal(("ring_007", "ring_002"), (nails.GetItem(Ring, 2)!.Object.Parent!.Name, nails.GetItem(Ring, 7)!.Object.Parent!.Name));
        nails.RemoveRing(2);
        Assert.Equal((0, 0), (On(Ring, 2), On(Ring, 7)));

        nails.SetRing(2, 7);
        nails.SetRhinestone(3, 5);
        nails.Object.Destroy();
        hand.ResumeSomeDress();
        Steps(1);
        Assert.NotEqual(sculpted, girl.Dress.GetBone("nail_02")!.LocalPosition);
        Assert.Null(girl.Object.Find("ring_007"));
        Assert.Null(girl.Dress.GetBone("nail_03")!.Find("Flashes"));
        Assert.All(girl.Dress.GetAllDressItems(), worn => Assert.True(worn.IsActive));
    }

    /// <summary>On her double, too. The nails that nobody has touched are her own again.</summary>
    [Fact]
    public void What_has_been_done_stays_on_her_hands_until_it_is_taken_off()
    {
        nails.SetShape(3, 4);
        nails.SetPattern(5, 2);
        nails.SetRing(2, 7);
        nails.SetAccessory(1, 3);
        // Done reads the nails from the control, so this comes before the control is destroyed.
        DoneHands.PutOn(girl, hand.Done(nails));
        nails.Object.Destroy();
        hand.ResumeSomeDress();
        var twin = NewGirl("Mary");
        DoneHands.Copy(girl, twin);
        Steps(1);
        foreach (var her in (VimoRoleEntity[])[girl, twin])
        {
            int On(string side) => her.Bone($"{side} Forearm").Subtree().Count(thing => thing.Name == "Done");
            Assert.Equal((5, 2), (On("L"), On("R")));
            // The girl comes first in the loop, so the twin's count a round later shows that her
            // copies outlive the taking off.
            DoneHands.TakeOff(her);
            Steps(1);
            Assert.Equal((0, 0), (On("L"), On("R")));
        }
    }
}

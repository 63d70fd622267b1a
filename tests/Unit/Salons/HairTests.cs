/*
 * Checks painted, dyed and cut hair by comparing the pixels and properties of the material on a
 * girl's hair renderer. Paint goes on through a HairPaintColorControl made for one renderer, is
 * stored with HairSalonRoleControl.SaveHair and comes back through DealRoleHair, or through
 * DealFilmedHair for a performer in a film. The material property "_Hue" serves as the mark of
 * hair dyed as a whole, so its absence shows that paint has taken the place of dye. The last tests
 * cover the golden line, the haircuts on the shelf and the brush strokes of a finger.
 */
using Game;
using Tests.Ui;

namespace Tests.Salons;

public sealed class HairTests : GameTest
{
    /// <summary>
    /// Each read asks the control for the girl again, so a test keeps her in a local and reads this
    /// anew after Restart.
    /// </summary>
    static VimoRoleEntity Girl => Get<VimoRoleControl>().GetOrCreateMainRole("Ava", "Ava", recordDress: true)!;
    /// <summary>
    /// Looks the material up afresh on each call, because a new haircut brings another item and
    /// renderer.
    /// </summary>
    static Material Hair(VimoRoleEntity girl) => girl.Dress.GetDressItemsByCategory("hair")[0].ItemRenderers[0].Material!;

    [Fact]
    public void Paint_stays_on_the_haircut_it_was_painted_on()
    {
        var girl = Girl;
        girl.Dress.AddDressItem("hair_005_001");
        var brush = new HairPaintColorControl(girl.Dress.GetDressItemsByCategory("hair")[0].ItemRenderers[0], girl);
        brush.SetPaintData(HairColorData.GetPaintData(14)!);
        brush.PaintDirectly();
        // ToArray copies the pixels, so the expected value stays fixed whatever happens to the
        // picture later.
        var painted = ((Picture)Hair(girl).MainTexture!).Pixels.ToArray();
        HairSalonRoleControl.SaveHair(girl);

        Restart();
        girl = Girl;
        // Whoever is dyed as a whole first must not be so on top of the paint.
        HairColorData.SetHairMaterial(girl, 6);
        HairSalonRoleControl.DealRoleHair(girl);
        // Dyeing once more after the paint is back must change nothing: the pixels stay as painted
        // and no "_Hue" appears.
        HairColorData.SetHairMaterial(girl, 6);
        Assert.Equal(painted, ((Picture)Hair(girl).MainTexture!).Pixels);
        Assert.False(Hair(girl).Has("_Hue"));

        // Paint belongs to one haircut. With hair_003_001 on she counts as unpainted, and going
        // back to hair_005_001 finds the stored paint again.
        girl.Dress.AddDressItem("hair_003_001");
        HairSalonRoleControl.DealRoleHair(girl);
        Assert.False(HairSalonRoleControl.IsPainted(girl));
        girl.Dress.AddDressItem("hair_005_001");
        HairSalonRoleControl.DealRoleHair(girl);
        Assert.True(HairSalonRoleControl.IsPainted(girl));
    }

    /// <summary>Other paint or another haircut later changes nothing in it.</summary>
    [Fact]
    public void A_film_shows_the_hair_of_that_day()
    {
        var girl = Girl;
        girl.Dress.AddDressItem("hair_005_001");
        // Paints, saves and finishes as one visit to the salon, so a second call replaces the
        // paint she wears.
        void Paint(int color)
        {
            var brush = new HairPaintColorControl(girl.Dress.GetDressItemsByCategory("hair")[0].ItemRenderers[0], girl);
            brush.SetPaintData(HairColorData.GetPaintData(color)!);
            brush.PaintDirectly();
            HairSalonRoleControl.SaveHair(girl);
            HairSalonRoleControl.Finish(girl);
        }
        // Dyes the performer as a whole before dealing the filmed hair. If "_Hue" is still there
        // afterwards, the recording held no paint for this haircut.
        VimoRoleEntity Filmed(List<string> face)
        {
            var performer = Get<VimoRoleControl>().CreateTempRole("Ava", "Filmed", null, recordDress: false)!;
            performer.Dress.AddDressItem("hair_005_001");
            HairColorData.SetHairMaterial(performer, 6);
            HairSalonRoleControl.DealFilmedHair(performer, face);
            return performer;
        }

        var plain = MakeupRoleControl.SaveRoleMakeupForVideo(girl);
        HairSalonRoleControl.SaveRoleHairForVideo(girl, plain);
        Paint(14);
        var that = ((Picture)Hair(girl).MainTexture!).Pixels.ToArray();
        // Recorded between the two visits: the film must show paint 14, although she wears paint 9
        // by the time it is played.
        var film = MakeupRoleControl.SaveRoleMakeupForVideo(girl);
        HairSalonRoleControl.SaveRoleHairForVideo(girl, film);
        Paint(9);

        Assert.Equal(that, ((Picture)Hair(Filmed(film)).MainTexture!).Pixels);
        Assert.False(Hair(Filmed(film)).Has("_Hue"));
        Assert.True(Hair(Filmed(plain)).Has("_Hue"));
        // An empty recording is treated like one made before any painting, and the performer keeps
        // her dye.
        Assert.True(Hair(Filmed([])).Has("_Hue"));
    }

    [Fact]
    public void Strokes_keep_their_colour_when_another_one_is_chosen()
    {
        var girl = Girl;
        var hair = girl.Dress.GetDressItemsByCategory("hair")[0].ItemRenderers[0];
        var brush = new HairPaintColorControl(hair, girl);
        brush.SetPaintData(HairColorData.GetPaintData(9)!);
        brush.PaintDirectly();
        var blue = ((Picture)Hair(girl).MainTexture!).Pixels.ToArray();
        // Only the choice changes here and nothing is painted after it, so the pixels must equal
        // the copy taken before.
        brush.SetPaintData(HairColorData.GetPaintData(2)!);
        Assert.Equal(blue, ((Picture)Hair(girl).MainTexture!).Pixels);
    }

    /// <summary>Dry, wet and cut. Some girls are born with the first colour, some with none.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void Undyed_hair_keeps_its_colour_in_the_chair(int dye)
    {
        var girl = Girl;
        girl.Dress.AddDressItem("hair_006_001");
        var own = ((Picture)Hair(girl).MainTexture!).Pixels;
        var salon = new SalonHair(girl, dye);
        Assert.Equal(own, ((Picture)salon.HairRenderer.Material!.MainTexture!).Pixels);
        salon.AddMoveHair();
        Assert.Equal(own, ((Picture)salon.HairRenderer.Material!.MainTexture!).Pixels);
        salon.RemoveMoveHair();
        // Cut 5 is dressed as hair_005_001. Its pixels are compared with those read from
        // hair_006_001 at the start, so the colour has to be the same across both cuts.
        salon.SetHair(5);
        Assert.True(girl.Dress.ItemIsDressed("hair_005_001"));
        Assert.Equal(own, ((Picture)Hair(girl).MainTexture!).Pixels);
    }

    [Fact]
    public void While_her_hair_is_cut_the_golden_line_burns_on_hair_alone()
    {
        var girl = Girl;
        // The haircut changes inside the callback, while the line is running, and two steps later
        // it must still be burning.
        GoldenLine.Draw(girl, null, () => girl.Dress.AddDressItem("hair_005_001"), falls: true);
        Steps(2);
        var burning = girl.Dress.RootBone!.GetAll<SkinnedRenderer>().SelectMany(one => one.SharedMaterials).Where(material => material.GetNumber("_Grown") > 0).ToList();
        // Without this check the next one would pass on an empty list.
        Assert.NotEmpty(burning);
        Assert.DoesNotContain(burning, material => material.Kind is "skin" or "satin");
    }

    [Theory]
    [InlineData("Ava")]
    [InlineData("Mary")]
    [InlineData("Judi")]
    [InlineData("Cate")]
    public void Each_girl_finds_her_own_haircut_on_the_shelf(string name)
    {
        var girl = Get<VimoRoleControl>().GetOrCreateMainRole(name, name, recordDress: true)!;
        // Single throws unless exactly one cut on her list is the one she wears.
        var (own, how) = HairSalonData.CutsFor(girl).Single(it => girl.Dress.ItemIsDressed(HairSalonData.CutId(it.Cut)));
        Assert.Equal(VimoLockType.Non, how);
        Assert.NotNull(Resources.Load<Sprite>($"item/hair_{own:D3}"));
    }

    sealed class Strokes : IFingerWork
    {
        public int Begun;
        /// <summary>
        /// Counts the call and returns true, since the count is at least 1 by then, so the stroke
        /// is accepted.
        /// </summary>
        public bool Begin(Vector2 place) => ++Begun > 0;
        public void Go(Vector2 place) { }
        public void End() { }
    }

    /// <summary>A tap, a stroke so short and quick that it might be one, and a long stroke.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(24)]
    [InlineData(200)]
    public void A_finger_with_a_brush_paints_one_stroke(float pixels)
    {
        var strokes = new Strokes();
        new SceneObject("Hand").With<Rectangle>(part => part.Fill()).With<Image>().With<TurningHand>(hand => (hand.Girl, hand.Work) = (Ui, strokes)).Enter(Ui);
        Steps(2);
        Input.Press(Window.Size / 2);
        Steps(1);
        Input.Move(Window.Size / 2 + new Vector2(0, pixels));
        Steps(2);
        // The steps after the release give a tap that is recognised only then the time to begin
        // its stroke, so a second beginning would be counted too.
        Input.Release();
        Steps(2);
        Assert.Equal(1, strokes.Begun);
    }
}

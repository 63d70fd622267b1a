using Game;
using Tests.Ui;

namespace Tests.Salons;

public sealed class HairTests : GameTest
{
    static VimoRoleEntity Girl => Get<VimoRoleControl>().GetOrCreateMainRole("Ava", "Ava", recordDress: true)!;
    static Material Hair(VimoRoleEntity girl) => girl.Dress.GetDressItemsByCategory("hair")[0].ItemRenderers[0].Material!;

    [Fact]
    public void Paint_stays_on_the_haircut_it_was_painted_on()
    {
        var girl = Girl;
        girl.Dress.AddDressItem("hair_005_001");
        var brush = new HairPaintColorControl(girl.Dress.GetDressItemsByCategory("hair")[0].ItemRenderers[0], girl);
        brush.SetPaintData(HairColorData.GetPaintData(14)!);
        brush.PaintDirectly();
        var painted = ((Picture)Hair(girl).MainTexture!).Pixels.ToArray();
        HairSalonRoleControl.SaveHair(girl);

        Restart();
        girl = Girl;
        // Whoever is dyed as a whole first must not be so on top of the paint.
        HairColorData.SetHairMaterial(girl, 6);
        HairSalonRoleControl.DealRoleHair(girl);
        HairColorData.SetHairMaterial(girl, 6);
        Assert.Equal(painted, ((Picture)Hair(girl).MainTexture!).Pixels);
        Assert.False(Hair(girl).Has("_Hue"));

        girl.Dress.AddDressItem("hair_003_001");
        HairSalonRoleControl.DealRoleHair(girl);
        Assert.False(HairSalonRoleControl.IsPainted(girl));
        girl.Dress.AddDressItem("hair_005_001");
        HairSalonRoleControl.DealRoleHair(girl);
        Assert.True(HairSalonRoleControl.IsPainted(girl));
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
        brush.SetPaintData(HairColorData.GetPaintData(2)!);
        Assert.Equal(blue, ((Picture)Hair(girl).MainTexture!).Pixels);
    }
}

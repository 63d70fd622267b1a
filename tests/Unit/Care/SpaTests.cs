/*
 * Checks three rules of the spa on plain numbers: how far a list scrolls, which place a touch
 * reaches, and which eye a slice of cucumber goes to.
 */
using Game;

namespace Tests.Care;

public sealed class SpaTests
{
    /// <summary>The list moves just so far that the chosen one is in view.</summary>
    [Theory]
    [InlineData(0,    -800, 169)]
    [InlineData(100,  -691, 160)]
    [InlineData(120,  20,   0)]
    [InlineData(50,   -690, 50)]
    [InlineData(50,   0,    50)]
    public void The_list_follows_the_chosen_one(float grid, float button, float to) => Assert.Equal(to, SpaCategoryControl.Scrolled(grid, button), 2f);

    [Fact]
    public void A_touch_between_two_places_reaches_only_the_first()
    {
        List<Vector2> places = [new(0.5f), new(0.55f, 0.5f), new(0.9f)];
        // The touch lies 0.025 from both of the first two places, so the tie must go to the one
        // that stands first.
        Assert.True(SpaData.Reach(places, new(0.525f, 0.5f), 0.0036f));
        Assert.Equal([new(0.55f, 0.5f), new(0.9f)], places);
        Assert.False(SpaData.Reach(places, new(0.7f), 0.0036f));
    }

    [Fact]
    public void Slices_take_the_eye_that_is_nearer_and_free()
    {
        var data = new SpaData();
        data.InitMaskData();
        Assert.False(data.InCucumberState);
        Assert.Equal(-363, data.GetCucumberNearPos(new(-340, 300, 0)).X);
        // The first call took -363, only 23 away; the same question now gets -166, 174 away.
        Assert.Equal(-166, data.GetCucumberNearPos(new(-340, 300, 0)).X);
        Assert.True(data.InCucumberFinished);
    }
}

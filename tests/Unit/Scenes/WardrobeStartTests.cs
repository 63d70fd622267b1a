/*
 * Checks that the dress configuration isn't loaded at the start and that LoadDressConfig reads it
 * within the call, without errors.
 */
using Tests.Ui;

namespace Tests.Loading;

public sealed class WardrobeStartTests : GameTest
{
    [Fact]
    public void The_wardrobe_can_be_read_before_it_is_worn()
    {
        Assert.False(GameAssetHelperSample.Instance.IsDressConfigLoaded);
        GameAssetHelperSample.Instance.LoadDressConfig();
        Assert.True(GameAssetHelperSample.Instance.IsDressConfigLoaded);
        Assert.Empty(Errors);
    }
}

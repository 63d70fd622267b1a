/*
 * Puts a first garment on a new girl through AddDressItem and a second through PutOn, then checks
 * that the second is worn and whether the first is still there. Each row holds the worn item, the
 * new one and the expected fate of the first.
 */
using Game;
using Tests.Ui;

namespace Tests.Shell;

public sealed class LayersTests : GameTest
{
    /// <summary>Or she would seem to have put on nothing.</summary>
    [Theory]
    [InlineData("jacket_001_001", "accessories_006_001", false)] // wristbands
    [InlineData("tshirt_002_001", "accessories_006_001", false)]
    [InlineData("tshirt_001_001", "accessories_006_001", true)] // has short sleeves
    [InlineData("tshirt_001_001", "leotards_001_001", false)]
    [InlineData("shoes_006_001", "socks_001_001", false)]
    [InlineData("shoes_002_001", "socks_002_001", true)]
    public void What_would_hide_a_new_thing_comes_off(string worn, string id, bool stays)
    {
        var dress = NewGirl().Dress;
        dress.AddDressItem(worn);
        dress.PutOn(id);
        Assert.True(dress.ItemIsDressed(id));
        Assert.Equal(stays, dress.ItemIsDressed(worn));
    }
}

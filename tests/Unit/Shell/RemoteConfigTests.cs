/*
 * Replaces RemoteConfigHelper.Source by a function that returns the row's text for any key, then
 * reads it as int, bool and float. The defaults 7, true and 8 show which readings failed: "1.5" is
 * no int and gives 7, but is read as the float 1.5.
 */
using Tests.Ui;

namespace Tests.Shell;

public sealed class RemoteConfigTests : GameTest
{
    [Theory]
    //            text     int  bool   float
    [InlineData("1",     1,   true,  1)]
    [InlineData("0",     0,   false, 0)]
    [InlineData("TRUE",  1,   true,  8)]
    [InlineData("false", 0,   false, 8)]
    [InlineData("12",    12,  true,  12)]
    [InlineData("1.5",   7,   true,  1.5)]
    [InlineData("yes",   7,   true,  8)]
    [InlineData("",      7,   true,  8)]
    public void What_cannot_be_read_is_as_the_game_wants_it(string text, int number, bool yes, float part)
    {
        Assert.True(RemoteConfigHelper.IsRemoteReady);
        // Source is static, so it is put back even if the assertion fails.
        var before = RemoteConfigHelper.Source;
        RemoteConfigHelper.Source = _ => text;
        try { Assert.Equal((number, yes, part), (RemoteConfigHelper.GetInt("", 7), RemoteConfigHelper.GetBool("", true), RemoteConfigHelper.GetFloat("", 8))); }
        finally { RemoteConfigHelper.Source = before; }
    }
}

/*
 * Lifts one toe bone of a bare figure in single steps, then drops it to the ground, and checks
 * which clip FootSoundControl has put into its SoundSource. Nothing may be heard on the way up.
 */
using Game;
using Tests.Ui;

namespace Tests.Contest;

public sealed class FootSoundTests : GameTest
{
    /// <summary>How high a foot goes, over a floor or a beam, and what is heard when it comes down again.</summary>
    [Theory]
    [InlineData(0,      0.03f, null)]
    [InlineData(0,      0.3f,  "contest_17_small_jump")]
    [InlineData(0,      1,     "contest_16_medium_jump")]
    [InlineData(0,      2,     "contest_15_big_jump")]
    [InlineData(0.932f, 0.9f,  null)]
    [InlineData(0.932f, 1.3f,  "contest_17_small_jump")]
    public void The_higher_she_jumps_the_louder_she_lands(float ground, float height, string? sound)
    {
        // The toe joint sits this far above whatever the foot stands on, so contact is at ground +
        // 0.02.
        const float sole = 0.02f;
        SceneObject left = new("Bip001 L Toe0"), right = new("Bip001 R Toe0");
        var girl = new SceneObject("girl", left, right).Enter();
        var feet = VimoLoad.Instantiate<FootSoundControl>("DanceEffect/jumpSoundControl")!;
        feet.m_GroundPosY = ground;
        feet.Follower = girl;
        string? Heard() => feet.Object.Get<SoundSource>()?.Clip?.Name.Split('/')[^1].Split('-')[0];

        // Heights are absolute: 1.3 over a beam at 0.932 is a rise of only 0.368, hence the small
        // jump.
        foreach (var now in (ReadOnlySpan<float>)[ground, height / 2, height])
        {
            left.Position = new(0, now + sole, 0);
            Steps(1);
        }
        Assert.Null(Heard());
        left.Position = new(0, ground + sole - 0.001f, 0);
        Steps(1);
        Assert.Equal(sound, Heard());
        Assert.Empty(Errors);
    }
}

/*
 * Plays one clip on a girl while Noises.Follow runs beside it as a routine, and listens to
 * Sounds.Heard for the expected sound. The height of her joints at that moment shows whether the
 * sound comes when she touches. The handler is attached just before the clip starts and removed
 * once it has ended.
 */
using Game;
using Tests.Ui;

namespace Tests.Contest;

public sealed class NoiseTests : GameTest
{
    /// <summary>A run, the board, the table and the landing: each is heard in the moment in which she is seen to touch it.</summary>
    [Theory]
    [InlineData("contest_vault_animator", "vaulting_run", "foot", "Toe0", 0.02f)]
    [InlineData("contest_vault_animator", "vaulting_02", "springboard", "Toe0", 0.18f)]
    [InlineData("contest_vault_animator", "vaulting_02", "medium_jump", "Hand", 1.09f)]
    [InlineData("contest_vault_animator", "vaulting_02", "big_jump", "Toe0", 0.02f)]
    [InlineData("unevenBar_animator", "unevenbar_in", "foot", "Toe0", 0.02f)]
    public void What_touches_is_heard_at_once(string set, string clip, string sound, string joint, float high)
    {
        var place = new SceneObject("place").Enter();
        var girl = NewGirl(place: place);
        girl.Animation.m_AutoSwitchEanble = false;
        girl.Animation.SetAnimatorController(set);
        place.Add<Place>().StartRoutine(Noises.Follow(girl, new() { gameGlobalData = Get<GameGlobalData>() }, place, _ => true));
        SceneObject[] joints = [.. "LR".Select(side => girl.Bone($"{side} {joint}"))];
        var voices = new HashSet<object>();
        var times = 0;
        void Hear(Sounds.Moment moment)
        {
            // A voice is judged only the first time it is reported, whatever its clip, so a
            // repeated report isn't counted as another touch.
            if (!voices.Add(moment.Voice) || !moment.Clip.Name.Contains(sound)) return;
            times++;
            // The lower of the two joints decides, since one hand or foot is enough to touch.
            Assert.InRange(joints.Min(one => one.Position.Y), high - 0.03f, high + 0.03f);
        }
        Sounds.Heard += Hear;
        girl.Animation.Play(clip);
        while (girl.Animation.Player.Progress < 1) Steps(1);
        Sounds.Heard -= Hear;
        Assert.NotEqual(0, times);
        Assert.Empty(Errors);
    }

    sealed class Place : Component;
}

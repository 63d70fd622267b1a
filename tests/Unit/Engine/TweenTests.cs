/*
 * Tests when tweens start, move, stop and report their end, on one object that enters a fresh
 * stage for each test. Steps moves time on by 30 frames to a second, so a tween of one second is
 * half-way after 15. What follows a tween is noted by Then and read through Heard.
 */
namespace Tests.Engine;

public sealed class TweenTests : StageTest
{
    readonly SceneObject thing;

    public TweenTests() => thing = new SceneObject("thing").Enter();

    [Fact]
    public void A_tween_begins_where_its_value_is_after_the_delay_and_ends_exactly()
    {
        var tween = thing.MoveX(10, 1).After(0.5f).Then(() => Notes.Add("then"));
        Steps(10);
        // Set during the delay, and the tween must start from here. Half-way from 4 to 10 is 7;
        // had it read its start at once, it would be near 5.
        thing.LocalPosition = new(4, 1, 0);
        thing.Active = false;                   // goes on all the same
        Steps(20);
        Assert.InRange(thing.LocalPosition.X, 6.7f, 7.3f);
        Assert.Equal("", Heard());
        // Delay and movement take 45 frames together, and this makes 46.
        Steps(16);
        Assert.Equal(new(10, 1, 0), thing.LocalPosition);
        Assert.Equal("then", Heard());
        Assert.True(tween.Over);
    }

    /// <summary>What happens half-way, where the value stays, and whether what was to follow still comes.</summary>
    public static TheoryData<string, Action<SceneObject, Tween>, float, string> Ends => new()
    {
        { "cancelled", (_, tween) => tween.Cancel(), 5, "" },
        { "all of its object cancelled", (thing, _) => Tweens.Cancel(thing), 5, "" },
        { "its object destroyed", (thing, _) => thing.Destroy(), 5, "" },
        { "held, then let go", (_, tween) => { tween.Pause(); Steps(60); tween.Resume(); }, 10, "then" },
        { "the game stands still", (_, _) => { Clock.Scale = 0; Steps(60); Clock.Scale = 1; }, 10, "then" },
    };

    [Theory]
    [MemberData(nameof(Ends))]
    public void A_tween_can_be_stopped_and_held(string why, Action<SceneObject, Tween> happens, float x, string heard)
    {
        var tween = thing.MoveX(10, 1).Then(() => Notes.Add("then"));
        Steps(15);
        happens(thing, tween);
        // With the 15 before, these make 35 frames, enough for whatever still runs to end.
        Steps(20);
        Assert.True(MathF.Abs(x - thing.LocalPosition.X) < 0.01f, why);
        Assert.Equal(heard, Heard());
    }

    [Fact]
    public void A_fault_ends_only_its_own_tween()
    {
        Tweens.Start(thing, 1, () => throw new InvalidOperationException("can't be read"), (_, _) => { });
        Tweens.Start(thing, 1, null, (_, _) => throw new InvalidOperationException("can't be written"));
        thing.MoveX(10, 1);
        Steps(32);
        Assert.Equal(10, thing.LocalPosition.X);
        // One error for each faulty tween, though 32 frames have passed: a tween that throws is
        // not tried again.
        Assert.Equal(2, Errors.Count);
    }
}

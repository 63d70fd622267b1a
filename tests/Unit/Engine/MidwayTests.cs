/*
 * Checks Midway, which shows things partway between their last two steps and then puts them back.
 * Each test changes something through Step, which measures the change, shows the halfway picture,
 * looks at it and lets everything arrive. Midway.On is static, so the constructor switches it on
 * and Dispose switches it off for the tests that follow.
 */
namespace Tests.Engine;

/// <summary>Pictures between two steps: the game never notices them.</summary>
public sealed class MidwayTests : StageTest
{
    readonly SceneObject thing;

    public MidwayTests()
    {
        Midway.On = true;
        thing = new SceneObject("thing").Enter();
        new SceneObject("eye").With<Camera>().Enter();
        // The first step only learns where the camera is.
        Step(() => { });
        Step(() => { });
    }

    public override void Dispose()
    {
        Midway.On = false;
        base.Dispose();
    }

    /// <summary>What is seen halfway through a step in which this happens.</summary>
    static T Step<T>(Action happens, Func<T> seen)
    {
        // The order matters: Measure has to come after the change, and seen has to be asked
        // between Show and Arrive, because Arrive brings back the true places.
        happens();
        Midway.Measure();
        Midway.Show(0.5f);
        var found = seen();
        Midway.Arrive();
        return found;
    }

    static void Step(Action happens) => Step(happens, () => 0);

    /// <summary>
    /// Whether a move is a jump depends on the pace before it: 0.3 from rest is shown whole, but
    /// after a step of 0.1 it is halved to 0.15.
    /// </summary>
    [Theory]
    // metres in the step before, metres in this one, seen after
    [InlineData(0, 0.2f, 0.1f)]
    [InlineData(0, 0.3f, 0.3f)]
    [InlineData(0.05f, 0.3f, 0.3f)]
    [InlineData(0.1f, 0.3f, 0.15f)]
    public void A_thing_glides_but_a_jump_stays_a_jump(float before, float now, float seen)
    {
        Step(() => thing.LocalPosition = new(before, 0, 0));
        Assert.Equal(seen, Step(() => thing.LocalPosition += new Vector3(now, 0, 0), () => thing.Position.X - before), 3);
        Assert.Equal(before + now, thing.Position.X, 5);
    }

    [Fact]
    public void Turns_go_along_the_arc_and_written_angles_stay()
    {
        thing.LocalAngles = new(0, 350, 0);
        Step(() => { });
        // From 350 to 370 is a turn of 20 degrees, and halfway the thing looks straight ahead.
        // Afterwards the angles still read 370, not 10.
        Assert.Equal(0, Step(() => thing.LocalAngles = new(0, 370, 0), () => thing.Forward.X), 3);
        Assert.Equal(new(0, 370, 0), thing.LocalAngles);
    }

    [Fact]
    public void What_appears_or_changes_hands_is_there_at_once()
    {
        var hand = new SceneObject("hand").At(5, 0).Enter();
        thing.Active = false;
        Step(() => { });
        Assert.Equal(0.1f, Step(() => { thing.LocalPosition = new(0.1f, 0, 0); thing.Active = true; }, () => thing.Position.X), 3);
        Assert.Equal(5, Step(() => thing.SetParent(hand, Placement.KeepLocal), () => thing.Position.X - 0.1f), 3);
        // In space this is only a way from 5.1 to 5.2, but with the change of parent 5.2 is seen
        // at once, not 5.15.
        Assert.Equal(5.2f, Step(() => { thing.SetParent(null, Placement.KeepLocal); thing.LocalPosition = new(5.2f, 0, 0); }, () => thing.Position.X), 3);
    }

    /// <summary>
    /// The camera's limit is tighter than a thing's: from rest, 0.1 already counts as a cut, while
    /// a thing still glides over 0.2.
    /// </summary>
    [Theory]
    // the camera's way in the step before and in this one, whether what it sees is still blended
    [InlineData(0, 0.02f, true)]
    [InlineData(0, 0.1f, false)]
    [InlineData(0.1f, 0.15f, true)]
    [InlineData(0.1f, 0.4f, false)]
    public void Nothing_is_blended_over_a_cut(float before, float now, bool blended)
    {
        var eye = Camera.All[0].Object;
        // Three equal steps give the camera a steady pace to compare the next one with.
        for (var i = 0; i < 3; i++) Step(() => eye.LocalPosition += new Vector3(before, 0, 0));
        var seen = Step(() => { eye.LocalPosition += new Vector3(now, 0, 0); thing.LocalPosition = new(0, 0.2f, 0); }, () => thing.Position.Y);
        Assert.Equal(blended ? 0.1f : 0.2f, seen, 3);
    }

    [Fact]
    public void What_is_moved_while_pictures_are_drawn_stays_there()
    {
        // The place is written between Show and Arrive, and Arrive must not overwrite it with the
        // one it remembers.
        Step(() => { }, () => thing.LocalPosition = new(3, 0, 0));
        Assert.Equal((new Vector3(3, 0, 0), Vector3.One), (thing.LocalPosition, thing.LocalScale));
    }

    [Fact]
    public void What_the_finger_holds_goes_on_with_it()
    {
        Input.Press(new(100, 100));
        Steps(1);
        Input.Move(new(110, 100));
        Steps(1);
        Input.Move(new(115, 100));
        Midway.Held = true;
        // Written while Held is set, so the picture runs ahead instead of lagging. The finger is 5
        // past a step of 10, and the thing is seen half of its 0.1 further, at 0.15 instead of
        // 0.05. Its true place stays 0.1.
        thing.LocalPosition = new(0.1f, 0, 0);
        Midway.Held = false;
        Assert.Equal(0.15f, Step(() => { }, () => thing.Position.X), 3);
        Assert.Equal(0.1f, thing.Position.X, 5);
    }
}

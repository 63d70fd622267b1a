/*
 * Checks the tweens by where a thing stands after a number of steps, and by how often the end is
 * told. Single movements start from Mover, and Places writes their course as a row of numbers. For
 * several tweens on one thing Panel adds a VimoTweenShowOrHide, which starts them together and
 * reports one common end. The callbacks count up the field ends, so a test sees an end that is
 * missing as well as one told twice.
 */
using Tests.Engine;

namespace Tests.Ui;

public sealed class TweenTests : StageTest
{
    /// <summary>
    /// Ten units along X in one second, so that a linear movement stands at 5 after half the time.
    /// </summary>
    static readonly VimoRange<Vector3> way = new(Vector3.Zero, new(10, 0, 0));
    /// <summary>
    /// xUnit makes a new object for each test and each row of data, so the count starts at 0.
    /// </summary>
    int ends;

    /// <summary>
    /// The values are set before the thing enters the scene, and the tween doesn't start by itself:
    /// nothing has moved when the test gives its order.
    /// </summary>
    static VimoTweenPosition Mover(Action<VimoTweenPosition>? more = null) => new SceneObject("thing").With<VimoTweenPosition>(tween =>
    {
        (tween.positionRange, tween.tweenTime, tween.tweenEaseType, tween.startAutomatically) = (way, 1, Ease.Linear, false);
        more?.Invoke(tween);
    }).Enter().Get<VimoTweenPosition>()!;

    /// <summary>The place at every half second, rounded.</summary>
    static string Places(Component of, int halves)
    {
        var places = new List<string>();
        for (var i = 0; i < halves; i++)
        {
            // Half a second at 30 steps a second.
            Steps(15);
            places.Add($"{of.Object.LocalPosition.X:0}");
        }
        return string.Join(" ", places);
    }

    /// <summary>
    /// The rows are places at 0.5, 1.0, 1.5 seconds and so on. "Once and back" reads 0 at 1.0: the
    /// thing jumps to its start on arrival and doesn't travel back. "Twice the same way" reads 0
    /// there too, as the second run is just beginning. Only to and fro does the way back take time:
    /// 10, 5, 0.
    /// </summary>
    [Theory]
    [InlineData("once and back", "5 0 0 0", 1)]
    [InlineData("once", "5 10 10 10", 1)]
    [InlineData("once, backwards", "5 0 0 0", 1)]
    [InlineData("to and fro three times", "5 10 5 0 5 10 10", 1)]
    [InlineData("twice the same way", "5 0 5 10 10", 1)]
    [InlineData("for ever", "5 10 5 0 5 10 5", 0)]
    public void It_moves(string how, string places, int ended)
    {
        var tween = Mover();
        void End() => ends++;
        switch (how)
        {
            case "once and back": tween.TweenOnce(false, true, End); break;
            case "once": tween.TweenOnce(false, false, End); break;
            case "once, backwards": tween.Init(true); tween.TweenOnce(true, false, End); break;
            case "to and fro three times": tween.TweenLoop(false, 3, true, End); break;
            case "twice the same way": tween.TweenLoop(false, 2, false, End); break;
            // -1 means without end, so End is not called and the count stays 0.
            default: tween.TweenLoop(false, -1, true, End); break;
        }
        Assert.Equal(places, Places(tween, places.Split(' ').Length));
        Assert.Equal(ended, ends);
    }

    [Fact]
    public void By_itself_it_pulses_as_long_as_it_is_switched_on_also_in_a_pause()
    {
        // Game time stands still, yet the scale has to go on changing.
        Clock.Scale = 0;
        var thing = new SceneObject("thing").With<VimoTweenScale>().Enter();
        Steps(9);
        Assert.Equal(1.1f, thing.LocalScale.X, 3);
        thing.Active = false;
        Steps(5);
        Assert.Equal(1.1f, thing.LocalScale.X, 3);
        // The pulse goes on with its way back and is at 1 after nine steps. Had it begun anew at
        // 1, it would be at 1.1 again.
        thing.Active = true;
        Steps(9);
        Assert.Equal(1, thing.LocalScale.X, 3);
    }

    // ------------------------------------------------------------------ several together

    SceneObject Panel(bool withNothingToDo = false)
    {
        var thing = new SceneObject("panel").With<VimoTweenPosition>(tween => tween.positionRange = way).With<VimoTweenScale>();
        // There is no image whose colour could change.
        if (withNothingToDo) thing.With<VimoTweenAlpha>();
        return thing.With<VimoTweenShowOrHide>().Enter();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_end_is_told_once_when_all_have_arrived(bool withNothingToDo)
    {
        var panel = Panel(withNothingToDo);
        var both = panel.Get<VimoTweenShowOrHide>()!;
        both.Show(() => ends++);
        Steps(5);
        Assert.Equal((0, VimoTweenShowOrHide.Status.Appear), (ends, both.m_Status));
        // Eleven steps in all. The tween without an image must not hold up the common end, or it
        // would never be told.
        Steps(6);
        Assert.Equal((1, true, 10f), (ends, both.IsShowed, panel.LocalPosition.X));
        // Already shown, it answers within the call, without a step.
        both.Show(() => ends++);
        Assert.Equal(2, ends);
    }

    [Fact]
    public void Who_turns_round_halfway_tells_only_the_second_end()
    {
        var panel = Panel();
        var both = panel.Get<VimoTweenShowOrHide>()!;
        var shown = 0;
        both.Show(() => shown++);
        Steps(5);
        // Hide takes the place of the running Show, whose callback is dropped for good: shown
        // stays 0 even after the panel is back at 0.
        both.Hide(() => ends++);
        Steps(20);
        Assert.Equal((0, 1, true, 0f), (shown, ends, both.IsHided, panel.LocalPosition.X));
    }

    [Fact]
    public void Who_is_covered_on_the_way_is_there_at_once_and_tells_it()
    {
        var panel = Panel();
        panel.Get<VimoTweenShowOrHide>()!.Show(() => ends++);
        Steps(5);
        // Switching off in mid-movement puts the panel at its goal and tells the end within this
        // line. Otherwise a caller that waits for the end would wait on while the panel is off.
        // Switching it on again repeats neither.
        panel.Active = false;
        Assert.Equal((1, true, 10f), (ends, panel.Get<VimoTweenShowOrHide>()!.IsShowed, panel.LocalPosition.X));
        panel.Active = true;
        Steps(20);
        Assert.Equal((1, 10f), (ends, panel.LocalPosition.X));
    }

    [Fact]
    public void Without_anything_to_move_it_is_over_at_once()
    {
        var empty = new SceneObject("empty").With<VimoTweenShowOrHide>().Enter().Get<VimoTweenShowOrHide>()!;
        // With no tween there is no arrival to wait for, so the end has to be told in the call
        // itself.
        empty.Show(() => ends++);
        Assert.Equal((1, true), (ends, empty.IsShowed));
        Assert.Empty(Errors);
    }
}

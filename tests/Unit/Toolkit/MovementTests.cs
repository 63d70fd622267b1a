/*
 * Checks movements that run over time: looping tweens on an object, and routines that slide, fade,
 * move or pulse something. Each test starts a movement, lets Steps pass and compares the state
 * part of the way and after the end. There are 30 steps to a second, so a movement of 0.5 seconds
 * takes 15. Tolerances allow for a step or so of difference, but where a movement has ended the
 * value must be exact.
 */
using Tests.Engine;

namespace Tests.Toolkit;

public sealed class MovementTests : StageTest
{
    [Fact]
    public void Looping_movements_begin_and_end_with_their_object()
    {
        var hint = new SceneObject("hint").With<TweenPosition>(tween => tween.Init(new(1, 0, 0), new(3, 0, 0), 0.5f)).Enter();
        Assert.Equal(1, hint.LocalPosition.X);
        Steps(15);
        Assert.Equal(3, hint.LocalPosition.X, 0.15);
        Steps(15);
        Assert.Equal(1, hint.LocalPosition.X, 0.15);
        // The way that it has begun is its last one.
        Steps(5);
        // Switched off 5 steps into its third way, towards 3, it still finishes that way and then
        // stays. The 40 steps would be enough for two more.
        hint.Active = false;
        Steps(40);
        Assert.Equal(3, hint.LocalPosition.X);

        var grows = new SceneObject("grows").With<TweenScale>(tween => (tween.EndScale, tween.m_time) = (new(2), 0.2f)).Enter();
        Steps(6);
        Assert.Equal(2, grows.LocalScale.X, 0.01);
        // Unlike the position, the scale goes back to its first value at once.
        grows.Active = false;
        Assert.Equal(Vector3.One, grows.LocalScale);

        // The delay takes 3 steps and the fade 6, so alpha is still 1 after 2 steps and 0 after
        // 10. After 16 it is on its way up again, which fits a second delay before the way back.
        var fades = new SceneObject("fades").With<Image>().With<TweenAlpha>(tween => (tween.m_time, tween.m_delaytime) = (0.2f, 0.1f)).Enter().Get<Image>()!;
        Steps(2);
        Assert.Equal(1, fades.Alpha);
        Steps(8);
        Assert.Equal(0, fades.Alpha);
        Steps(6);
        Assert.InRange(fades.Alpha, 0.5f, 0.9f);
    }

    [Fact]
    public void A_sliding_view_arrives_exactly()
    {
        var camera = new SceneObject("eye").With<Camera>().Enter().Get<Camera>()!;
        // A quarter of a second is 7.5 steps, so it is under way after 4 and must stand exactly at
        // its goal after 14.
        Routines.Start(null, VXAction.MoveCameraRectX(camera, 0.375f, 0.25f));
        Steps(4);
        Assert.InRange(camera.Viewport.X, 0.1f, 0.3f);
        Steps(10);
        Assert.Equal(new Vector4(0.375f, 0, 1, 1), camera.Viewport);

        Window.Size = new(2048, 1536);
        VXAction.MoveCameraRectXByPixels(camera, 384, 0, pMoveLeft: true);
        // 384 gives 0.375, which is 384 / 1024 although the window is 2048 wide, so the pixels
        // aren't those of the window. A time of 0 applies it without a routine.
        Assert.Equal(-0.375f, camera.Viewport.X);
        VXAction.MoveCameraRectXByPixels(null, 384, 1);
    }

    [Fact]
    public void A_fade_goes_on_in_the_pause_and_stops_when_told()
    {
        var image = new SceneObject("picture").With<Image>().Enter().Get<Image>()!;
        Clock.Scale = 0;
        // The goal of -1 ends at 0, and without any time it is reached before the first step.
        Routines.Start(null, VXAction.MoveImageAlpha(image, -1, 0));
        Assert.Equal(0, image.Alpha);
        var fade = Routines.Start(null, VXAction.MoveImageAlpha(image, 1, 0.5f));
        Steps(5);
        // Stopping leaves the alpha where it is, about a third of the way, and doesn't finish the
        // fade.
        fade.Stop();
        var reached = image.Alpha;
        Assert.InRange(reached, 0.2f, 0.5f);
        Steps(20);
        Assert.Equal(reached, image.Alpha);
        Routines.Start(null, VXAction.MoveImageAlpha(null, 1, 0.5f));
        Assert.Empty(Errors);
    }

    [Fact]
    public void One_goes_to_where_another_stands()
    {
        var other = new SceneObject("other") { LocalPosition = new(1, 2, 3), LocalAngles = new(0, 30, 0) }.Enter();
        var runner = new SceneObject("runner");
        // The runner's parent is shifted and turned, so copying the other's local place and angles
        // would put it wrong. That is why world positions and directions are compared below.
        new SceneObject("turned", runner) { LocalPosition = new(5, 0, 0), LocalAngles = new(0, 90, 0) }.Enter();
        Routines.Start(null, VXAction.MoveGameobject(runner, other, 0.2f, onComplete: () => Notes.Add("there")));
        Steps(4);
        Assert.Empty(Notes);
        Steps(4);
        Assert.Equal("there", Heard());
        Assert.True(Vector3.Distance(other.Position, runner.Position) < 1e-4f && Vector3.Distance(other.Forward, runner.Forward) < 1e-4f);
    }

    [Fact]
    public void Some_things_never_rest()
    {
        var fan = new SceneObject("fan").With<VXRotate>(spin => (spin.speed, spin.m_Rotate_X, spin.m_Rotate_Y, spin.m_Rotate_Z) = (90, true, true, true)).Enter();
        var ring = new SceneObject("ring").With<Image>(image => image.Amount = 0.02f).With<CircularProgressBar>(bar => bar.progressBarFront = bar.Get<Image>()!).Enter().Get<Image>()!;
        var pulse = new SceneObject("pulse").Enter();
        // One way takes 15 steps: after 30 it is back at 1, after 45 at 3 again.
        VXAction.ScalePingPongTo(pulse, new(3), 0.5f);
        Steps(3);
        Assert.False(ring.Clockwise);
        Steps(27);
        Assert.True(Vector3.Distance(Vector3.UnitY, fan.Right) < 0.1f, $"{fan.Right}");
        // A second is enough to fill it and to turn round again.
        Assert.True(ring.Clockwise);
        Assert.InRange(ring.Amount, 0.8f, 0.99f);
        Assert.Equal(1, pulse.LocalScale.X, 0.2);
        Steps(15);
        Assert.Equal(3, pulse.LocalScale.X, 0.2);
        // Stop holds the size that was reached and doesn't restore the first one.
        VXAction.Stop(pulse);
        var size = pulse.LocalScale;
        Steps(9);
        Assert.Equal(size, pulse.LocalScale);
    }
}

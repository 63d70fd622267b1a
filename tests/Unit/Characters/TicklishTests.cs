/*
 * Taps and strokes a girl through a camera placed before her face, and reads from her face shapes
 * whether she laughed. Touched plays one whole gesture and returns the strongest "cheekUp" weight
 * seen during it, so 0 means that she stayed serious.
 */
using Game;
using Tests.Ui;

namespace Tests.Characters;

public sealed class TicklishTests : GameTest
{
    [Fact]
    public void A_tap_on_her_makes_her_laugh_though_she_jumps_but_no_stroke_no_tap_beside_her_and_none_in_a_contest()
    {
        var girl = NewGirl();
        var face = girl.Head.Position + new Vector3(0, 0.1f, 0);
        // Stands 3 in front of her face and is turned round to look back at it, so the middle of
        // the window is her face.
        new SceneObject("Eye") { Tag = Camera.MainTag, LocalPosition = face + new Vector3(0, 0, 3), LocalAngles = new(0, 180, 0) }.With<Camera>(camera => camera.FieldOfView = 25).Enter();
        Ticklish.Make(girl);
        var laughs = 0f;
        girl.Animation.Player.SetShape += (shape, weight) => { if (shape == "cheekUp") laughs = Math.Max(laughs, weight); };

        float Touched(float from, float to, float lands = 0)
        {
            laughs = 0;
            Input.Press(Window.Size * new Vector2(from, 0.5f));
            Steps(1);
            Input.Move(Window.Size * new Vector2(to, 0.5f));
            // Moves her while the finger is down, so a tap must be judged by where she was when it
            // began.
            girl.Object.LocalPosition += new Vector3(0, lands, 0);
            Steps(1);
            Input.Release();
            Steps(60);
            girl.Object.LocalPosition -= new Vector3(0, lands, 0);
            return laughs;
        }

        Assert.Equal(0, Touched(0.9f, 0.9f));
        Assert.Equal(0, Touched(0.45f, 0.6f));
        Assert.InRange(Touched(0.5f, 0.5f), 30, 100);
        Assert.InRange(Touched(0.5f, 0.5f, lands: -0.5f), 30, 100);
        // As in a contest.
        girl.Animation.m_SoundEnable = false;
        Assert.Equal(0, Touched(0.5f, 0.5f));
        Assert.Empty(Errors);
    }
}

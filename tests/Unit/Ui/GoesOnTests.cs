/*
 * Runs a little show of three timed moments and checks when a tap may cut one short. Begin starts
 * a routine that waits in GoesOn.After, and moment tells how far it has come. A tap does nothing
 * until the arrow has been shown; once it has been learned, taps work without it.
 */
using Game;

namespace Tests.Ui;

/// <summary>Three moments of three seconds each, which the game shows by itself; a finger may bring the next one.</summary>
public sealed class GoesOnTests : GameTest
{
    static readonly Vector2 beside = new(640, 360);
    /// <summary>
    /// Counts from 1 to 3 and stands at 4 when the show is over.
    /// </summary>
    int moment;

    void Begin()
    {
        Routines.Start(Ui.Get<Canvas>(), Show());

        IEnumerator Show()
        {
            for (moment = 1; moment <= 3; moment++) yield return GoesOn.After(3);
        }
    }

    static bool ArrowIsThere => Scenes.Find("round_next") is { ActiveInScene: true };

    static void Tap(Vector2 place)
    {
        Input.Press(place);
        Steps(2);
        Input.Release();
        Steps(1);
    }

    [Fact]
    public void Who_only_looks_sees_all_of_it()
    {
        Begin();
        Seconds(2.9f);
        Assert.Equal(1, moment);
        Seconds(0.2f);
        Assert.Equal(2, moment);
        // 2.9 + 0.2 + 6 = 9.1 seconds, just past three moments of three seconds.
        Seconds(6);
        Assert.Equal(4, moment);
    }

    /// <summary>Until she has seen the arrow no tap cuts anything off. It comes twice; then she knows it for good.</summary>
    [Fact]
    public void An_arrow_tells_once_that_a_tap_goes_on()
    {
        Begin();
        for (var known = 1; known <= 2; known++)
        {
            // The first tap comes too early and leaves the moment as it is. A second later the
            // arrow is there, and the same tap goes on.
            Seconds(1);
            Tap(beside);
            Assert.Equal((known, false), (moment, ArrowIsThere));
            Seconds(1);
            Assert.True(ArrowIsThere);
            Tap(beside);
            Assert.Equal((known + 1, false), (moment, ArrowIsThere));
        }
        Seconds(2);
        Assert.False(ArrowIsThere);

        // Saves the preferences and starts the game anew, so what was learned has to come from
        // there.
        Restart();
        Begin();
        Seconds(1);
        Tap(beside);
        Assert.Equal(2, moment);
    }

    [Fact]
    public void A_double_tap_brings_no_more_than_the_next_moment()
    {
        // Twice, like the two arrows above, so that taps count from the start.
        for (var tap = 0; tap < 2; tap++) OnArrow.Learn();
        Begin();
        Seconds(1);
        Tap(beside);
        Assert.Equal(2, moment);
        // Comes a few frames after the last one and must not skip the moment that has just begun.
        Tap(beside);
        Assert.Equal(2, moment);
        Seconds(1);
        Tap(beside);
        Assert.Equal(3, moment);
    }

    [Fact]
    public void A_tap_on_a_button_is_the_buttons()
    {
        var button = Kit.GoButton("txt_ok", "Fine");
        Ui.Add(button);
        Begin();
        Seconds(2);
        // Two of the three seconds are over, so a higher moment could come from this tap alone.
        Tap(HitTest.PlaceOf(button)!.Value);
        Assert.Equal(1, moment);
    }
}

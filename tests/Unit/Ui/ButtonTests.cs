/*
 * Drives buttons in the running game with fingers and keys and checks what they report, how large
 * they are and when touch is locked. A listener on the click signal writes down the key of the
 * clicked button, or its ID where the key is null, and the tests compare that list. Input.Press,
 * Move and Release need frames to take effect, so the Steps and Seconds between them are part of
 * what is tested. TouchEnable, TouchLock and the selected tab belong to the whole game and not to
 * one test, so a test that turns touch off turns it on again.
 */
using Game;

namespace Tests.Ui;

public sealed class ButtonTests : GameTest
{
    /// <summary>
    /// Starts empty for each case, as xUnit makes a new instance of the class for it.
    /// </summary>
    readonly List<string> clicks = [];

    /// <summary>
    /// The base constructor has started the game before this runs, so the signal can be fetched
    /// here.
    /// </summary>
    public ButtonTests() => Get<VimoUIButtonClickSignal>().AddListener(button => clicks.Add(button.ButtonKey ?? button.ButtonID.ToString()));

    /// <summary>
    /// Goes by signal and not by finger, which still reaches a button while touch is off.
    /// </summary>
    static void Trigger(VimoUIButtonIDProperty id) => Get<VimoUIButtonTriggerClickSignal>().Dispatch(id);

    /// <summary>Also who was still out of sight when the scene began.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void Whoever_is_tapped_grows_and_tells_the_whole_game(float scaleAtFirst)
    {
        var button = Kit.GoButton("txt_ok", "Fine");
        // A scale of 0 at the entrance must not be taken for the resting size: in both cases the
        // button grows to 1.1 and returns to 1.
        button.LocalScale = new(scaleAtFirst);
        button.Enter(Ui);
        button.LocalScale = Vector3.One;
        // Counts the button's own callback, while clicks hears the signal for the whole game; one
        // tap must reach both once.
        var here = 0;
        button.WhenClicked(() => here++);
        Steps(1);
        Input.Press(HitTest.PlaceOf(button)!.Value);
        Seconds(0.2f);
        Assert.Equal(1.1f, button.LocalScale.X, 3);
        Input.Release();
        Seconds(0.2f);
        Assert.Equal(1, button.LocalScale.X);
        Assert.Equal(["Fine"], clicks);
        Assert.Equal(1, here);
    }

    [Fact]
    public void The_Enter_key_presses_the_way_on_where_a_finger_could()
    {
        var way = Kit.GoButton("txt_ok", "Fine").Calls().Enter(Ui);
        Kit.SideButton("txt_ok", "Other").At(0, 200).Enter(Ui);
        // Enter does not count for a button that has just come. In the next test half a second is
        // too short and 1.1 seconds are enough.
        Seconds(1.1f);
        PressEnter();
        Assert.Equal(["Fine"], clicks);
        VimoMainController.Instance.TouchEnable = false;
        PressEnter();
        VimoMainController.Instance.TouchEnable = true;
        // Touch is on again by now, so the mask alone has to stop the key.
        way.Parent!.Add(Kit.Mask());
        PressEnter();
        Assert.Equal(["Fine"], clicks);
    }

    /// <summary>By a key that is pressed, held or hammered, and whether the next screen was built with it or lay below it.</summary>
    [Theory]
    [InlineData("once", 0, 1)]
    [InlineData("held", 0, 1)]
    [InlineData("hammered", 0, 1)]
    [InlineData("once", 0.5f, 1)]
    [InlineData("once", 1.1f, 2)]
    public void One_press_of_Enter_presses_one_button(string how, float apart, int pressed)
    {
        // The button that entered later is the one that Enter finds first.
        SceneObject last = Kit.GoButton("txt_ok", "Last").Calls().Enter(Ui), first = Kit.GoButton("txt_ok", "First").Calls().Enter(Ui);
        // Once First is gone, the way is free for Last; a key press that counted twice would show
        // up as a second click.
        first.WhenClicked(first.Destroy);
        Seconds(1.1f);
        // Eight rounds of three frames. A held key is pressed again in each round without a
        // release, a hammered one is let go in between.
        for (var times = how == "once" ? 1 : 8; times > 0; times--)
        {
            Input.PressKey(Key.Enter);
            Steps(2);
            if (how != "held") Input.ReleaseKey(Key.Enter);
            Steps(1);
        }
        Assert.Equal(["First"], clicks);
        Seconds(apart);
        // After a pause of 0.5 Last is still too fresh and the count stays 1; after 1.1 it is
        // pressed as well and the count is 2.
        if (apart > 0) PressEnter();
        Assert.Equal(pressed, clicks.Count);
    }

    [Theory]
    [InlineData("held")]
    [InlineData("hammered")]
    public void An_Enter_key_that_was_too_early_presses_what_comes_then_once(string how)
    {
        SceneObject last = Kit.GoButton("txt_ok", "Last").Calls().Enter(Ui), first = Kit.GoButton("txt_ok", "First").Calls().Enter(Ui);
        first.WhenClicked(first.Destroy);
        // There is no wait before this loop, so the key goes down before the buttons accept it. In
        // 180 frames First must be pressed once, and Last must not follow from the same hammering
        // or holding.
        for (var times = 0; times < 60; times++)
        {
            Input.PressKey(Key.Enter);
            Steps(2);
            if (how == "hammered") Input.ReleaseKey(Key.Enter);
            Steps(1);
        }
        Assert.Equal(["First"], clicks);
    }

    /// <summary>Even if it was touched while it was still growing.</summary>
    [Fact]
    public void What_is_no_button_bounces_and_is_as_large_as_before()
    {
        var cake = Kit.Icon("UI/cake", 200).Bounces().Enter(Ui);
        Steps(1);
        // Touched at half its size, it must still end at One, the size it had before, and not at
        // 0.5.
        cake.LocalScale = new(0.5f);
        Input.Press(HitTest.PlaceOf(cake)!.Value);
        Steps(2);
        // Two frames are enough to see that the bounce has begun.
        Assert.NotEqual(0.5f, cake.LocalScale.X);
        Input.Release();
        Seconds(0.5f);
        Assert.Equal(Vector3.One, cake.LocalScale);
        Assert.Empty(clicks);
    }

    [Fact]
    public void A_locked_screen_swallows_taps_but_lets_a_pressed_button_go()
    {
        var button = Kit.GoButton("txt_ok", "Fine").Enter(Ui);
        Steps(1);
        var place = HitTest.PlaceOf(button)!.Value;
        Input.Press(place);
        Seconds(0.2f);
        // Touch goes off while the finger is down. The release must still shrink the button to 1,
        // or it would stay large, but it makes no click.
        VimoMainController.Instance.TouchEnable = false;
        Input.Release();
        Seconds(0.2f);
        Assert.Equal(1, button.LocalScale.X);
        Input.Press(place);
        Seconds(0.2f);
        Assert.Equal(1, button.LocalScale.X);
        Input.Release();
        Seconds(0.2f);
        Assert.Empty(clicks);

        // The signal passes the lock that has just swallowed a finger.
        Trigger("Fine");
        Assert.Equal(["Fine"], clicks);
        VimoMainController.Instance.TouchEnable = true;
        Tap(button);
        Assert.Equal(2, clicks.Count);
    }

    /// <summary>
    /// Upper and lower case count in the key, and an ID without a key does not reach a button that
    /// is known by its key.
    /// </summary>
    [Theory]
    [InlineData("Go", VimoUIButtonID.None, true)]
    [InlineData("go", VimoUIButtonID.None, false)]
    [InlineData(null, VimoUIButtonID.Common_Ok, false)]
    public void A_button_is_triggered_by_its_own_name_only(string? key, VimoUIButtonID id, bool clicked)
    {
        Kit.GoButton("txt_ok", "Go").Enter(Ui);
        // Has the same key but handleClick off; if it answered too, "Go" would be in the list
        // twice.
        var deaf = Kit.GoButton("txt_ok", "Go").Enter(Ui);
        deaf.Get<VimoUINormalButton>()!.handleClick = false;
        Trigger(new(id, key));
        Assert.Equal(clicked ? ["Go"] : [], clicks);
    }

    // ------------------------------------------------------------------ buttons that are carried about

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0.2f)]
    public void A_carried_button_goes_home_and_nothing_else_can_be_touched_on_the_way(bool flies, float seconds)
    {
        // Its home is at -300. With the animation it flies back under a touch lock, without it
        // there is no lock after the release.
        var button = Kit.Picture("UI/coin", more: image => image.Touchable = true).At(-300, 0).With<VimoUIDragButton>(drag => drag.m_EnableBackAnimation = flies).Enter(Ui);
        Steps(1);
        var place = HitTest.PlaceOf(button)!.Value;
        Input.Press(place);
        Steps(2);
        // Six metres of the interface.
        Input.Move(place + new Vector2(600, 0) * Window.Size.Y / 768);
        Steps(2);
        // The canvas is 768 units high, so the move was 600 units times window height / 768 in
        // pixels: -300 + 600 = 300.
        Assert.Equal(300, button.LocalPosition.X, 0);
        Input.Release();
        Steps(1);
        Assert.Equal(flies, TouchLock.Closed);
        Seconds(seconds + 0.1f);
        Assert.Equal(new(-300, 0, 0), button.LocalPosition);
        Assert.False(TouchLock.Closed);
        Assert.Empty(clicks);
    }

    [Fact]
    public void Touch_comes_back_when_the_button_is_destroyed_on_its_way()
    {
        var button = Kit.Picture("UI/coin", more: image => image.Touchable = true).With<VimoUIDragButton>(drag => drag.m_EnableBackAnimation = true).Enter(Ui);
        Steps(1);
        var place = HitTest.PlaceOf(button)!.Value;
        Input.Press(place);
        Steps(2);
        Input.Move(place + new Vector2(400, 0));
        Steps(1);
        Input.Release();
        Steps(1);
        Assert.True(TouchLock.Closed);
        // No frame runs between this call and the check, so the destruction itself has to open the
        // lock. Otherwise nothing could be touched any more.
        button.Destroy();
        Assert.False(TouchLock.Closed);
    }

    // ------------------------------------------------------------------ special ones

    [Fact]
    public void A_pulsing_button_rests_under_the_finger_and_goes_on_afterwards()
    {
        var button = Kit.Picture("UI/coin", more: image => image.Touchable = true).With<VimoUITweenScaleButton>(pulse => (pulse.isIntervalScale, pulse.pressScale) = (false, 1.5f)).Enter(Ui);
        Seconds(0.33f);
        // Near the top of a pulse; rounding to one decimal leaves room for the exact frame.
        Assert.Equal(1.1f, button.LocalScale.X, 1);
        Input.Press(HitTest.PlaceOf(button)!.Value);
        // A whole second, longer than the way up to a peak, shows that the scale rests at
        // pressScale instead of pulsing on.
        Seconds(1);
        Assert.Equal(1.5f, button.LocalScale.X, 3);
        Input.Release();
        Seconds(0.6f);
        Assert.True(button.Get<VimoUITweenScaleButton>()!.isTweenScaleing);
        Assert.InRange(button.LocalScale.X, 1, 1.1f);
        Assert.Single(clicks);
    }

    [Fact]
    public void Only_one_tab_is_selected()
    {
        // The two children stand for the two looks of a tab. The lit one starts switched off and
        // it is left to CategoryButtonBase to swap them.
        SceneObject Tab(string name, float x, bool selected = false)
        {
            var (plain, lit) = (new SceneObject("plain"), new SceneObject("lit") { Active = false });
            return Kit.Picture("UI/coin", more: image => image.Touchable = true).At(x, 0).Add(plain, lit).With<CategoryButtonBase>(tab =>
                (tab.buttonId, tab.normalState, tab.selectState, tab.defaultSelect) = (name, plain, lit, selected)).Enter(Ui);
        }
        var tabs = new[] { Tab("a", -200, selected: true), Tab("b", 0), Tab("c", 200) };
        // One sign for each tab: its key when lit, "-" when plain, "?" when neither is shown.
        // "a--" means that the first of three is selected.
        string Lit() => string.Concat(tabs.Select(tab => tab.Find("lit")!.Active ? tab.Get<CategoryButtonBase>()!.ButtonKey : tab.Find("plain")!.Active ? "-" : "?"));
        Steps(1);
        Assert.Equal("a--", Lit());
        Tap(tabs[2]);
        Assert.Equal("--c", Lit());
        // A tap on the selected tab makes no second click, and neither did the selection at the
        // start.
        Tap(tabs[2]);
        Assert.Equal(["c"], clicks);
        tabs[2].Destroy();
        // The selection is static and would outlive the tab if its destruction did not clear it.
        Assert.Null(CategoryButtonBase.curSelectButton);
    }
}

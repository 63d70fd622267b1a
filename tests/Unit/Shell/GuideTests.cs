/*
 * Checks what shows her where to touch: the spotlight, the free spot, the hands, the blinking
 * circle and the label with the next show's name. The tests put simple things on the Ui, let the
 * game run by Steps or Seconds, and then look at which touches arrive and what is still in the
 * scene. Several helps take a moment to fade, so the pause before a last look is part of what is
 * checked. When help is due depends on how long she has rested, which a touch or a TouchLock
 * starts anew.
 */
using System.Runtime.CompilerServices;
using Game;
using Tests.Ui;

namespace Tests.Shell;

public sealed class GuideTests : GameTest
{
    SceneObject Thing(float x)
    {
        var thing = Kit.Picture("UI/star").At(x, 0);
        Ui.Add(thing);
        return thing;
    }

    /// <summary>However it ends, the light goes and whatever lies below can be touched again.</summary>
    [Theory]
    [InlineData("tap", true)]
    [InlineData("Enter", true)]
    [InlineData("thing gone", false)]
    [InlineData("thing hidden", false)]
    [InlineData("nobody waits", false)]
    public void A_spotlight_never_outlives_its_thing_or_whoever_waits(string how, bool tapped)
    {
        var (thing, other, touched) = (Thing(-200), Thing(300), 0);
        // The other thing counts the touches that reach it, which shows whether the light still
        // keeps them away.
        other.Get<Image>()!.Touchable = true;
        other.Add<PointerTrigger>().On(PointerCall.Clicked, _ => touched++);
        var light = Spotlight.On(thing);
        var waiting = Routines.Start(null, light.UntilTapped());
        Seconds(1);
        Tap(other);
        // A tap beside the light does nothing at all: it isn't passed on, doesn't count as the
        // awaited tap and doesn't end the waiting.
        Assert.Equal((0, false, false), (touched, light.Tapped, waiting.Ended));

        // Tapping the thing and pressing Enter count as tapped. The other three ways end the
        // waiting with Tapped still false.
        if (how == "tap") Tap(thing);
        else if (how == "Enter") PressEnter();
        else if (how == "thing gone") thing.Destroy();
        else if (how == "thing hidden") thing.Active = false;
        else waiting.Stop();
        Steps(3);
        Assert.Equal((tapped, true), (light.Tapped, waiting.Ended));
        // The waiting ends within three steps, but the light needs about a second to go, and until
        // then a tap on the other thing could still be held back.
        Seconds(1.1f);
        Tap(other);
        Assert.Equal(1, touched);
        Assert.True(light.Destroyed);
    }

    [Fact]
    public void Only_the_free_spot_can_be_touched()
    {
        var (thing, other) = (Thing(-200), Thing(300));
        var touched = new List<SceneObject>();
        foreach (var one in (SceneObject[])[thing, other])
        {
            one.Get<Image>()!.Touchable = true;
            one.Add<PointerTrigger>().On(PointerCall.Clicked, _ => touched.Add(one));
        }
        var guide = VXGuideManager.Create();
        // The free spot is 150 wide and high around the first thing; the other lies 500 to the
        // right, well outside it.
        guide.ShowTouch(thing.Position, new(150, 150));
        Steps(2);
        Tap(thing);
        Tap(other);
        Assert.Equal([thing], touched);
        guide.Stop();
        Seconds(1.1f);
        Tap(other);
        Assert.Equal([thing, other], touched);
    }

    /// <summary>It is still seen for a moment, but nobody waits for it, and it is never seen beside another one or on the way to another room.</summary>
    [Fact]
    public void A_hand_that_goes_fades()
    {
        // The fading hand is a thing of its own with this name, so it can be there while AnyShown
        // already says that no hand is shown.
        bool Fades() => Scenes.Find("GoneHand") != null;
        var hand = GuideHand.Build("Hand");
        Ui.Add(hand);
        Steps(3);
        hand.Active = false;
        Assert.Equal((true, false), (Fades(), GuideHand.AnyShown));
        hand.Active = true;
        // When the hand comes back, the fading one has to be gone at once, or two would be seen.
        Assert.False(Fades());
        Steps(3);
        hand.Destroy();
        Steps(1);
        Assert.True(Fades());
        Seconds(0.3f);
        Assert.False(Fades());

        Ui.Add(hand = GuideHand.Build("Hand"));
        Steps(3);
        // While touches are locked, hiding the hand must leave no fading one behind.
        using (TouchLock.Hold(Ui)) hand.Active = false;
        Assert.False(Fades());
    }

    [Fact]
    public void Neither_a_hand_nor_her_face_holds_a_room_that_she_has_left()
    {
        var room = LookAndGo();
        Steps(2);
        // Only a weak reference is left here, so the room can be collected unless something in the
        // game still holds it.
        GC.Collect();
        Assert.False(room.IsAlive);
    }

    /// <summary>
    /// If this were inlined, its locals could live on in the test's own frame and keep the room
    /// alive.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference LookAndGo()
    {
        var hand = GuideHand.Build("Hand");
        var room = Canvas.Build("Room", 10, hand, new SceneObject("Her").With<HerFace>()).Enter();
        Steps(3);
        hand.Active = false;
        Seconds(0.3f);
        // Asked for while the room still stands, so that whatever is remembered about her face
        // belongs to this room.
        HerFace.On(room.Get<Canvas>()!);
        room.Destroy();
        return new(room);
    }

    [Fact]
    public void Help_is_due_after_every_five_seconds_of_rest()
    {
        // Counts steps, not moments of help, so HelpIsDue must be true for just a single step each
        // time.
        int Times(float seconds)
        {
            var times = 0;
            for (var step = 0; step < seconds * Clock.FramesPerSecond; step++)
            {
                Steps(1);
                if (TouchLight.HelpIsDue) times++;
            }
            return times;
        }
        Tap(Thing(0));
        // Counted from the tap, the three spans end at 4.5, 5.5 and 15.5 seconds. Help is due at
        // 5, 10 and 15, which makes none, one and two.
        Assert.Equal((0, 1, 2), (Times(4.5f), Times(1), Times(10)));
        Tap(Thing(0));
        Assert.Equal(0, Times(4.5f));
        // What comes while she can't touch anything is looked at first.
        using (TouchLock.Hold(Ui)) Assert.Equal(0, Times(1));
        // The lock has started the rest anew: without that, help would come within these 4.5
        // seconds.
        Assert.Equal((0, 1), (Times(4.5f), Times(1)));
        while (!TouchLight.HelpIsDue) Steps(1);
        // The wait before this leaves help due, and a reset has to clear it, or it would reach
        // into the next stage.
        Stage.Reset();
        Assert.False(TouchLight.HelpIsDue);
    }

    /// <summary>Who has only watched for a while would else tap a card away before she has seen it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_hand_lets_her_look_first_at_what_comes(bool waitsCovered)
    {
        var cover = new SceneObject("Cover").With<Rectangle>(part => part.Fill()).With<Image>();
        if (!waitsCovered) Seconds(6);
        // The button goes first and the cover over it. Either way more than five seconds of rest
        // have passed when the cover goes, yet the hand has to wait another three to five seconds.
        Ui.Add(Kit.GoButton("Go", "Go").Calls(), cover);
        if (waitsCovered) Seconds(6);
        cover.Destroy();
        for (var step = 0; step < 3 * Clock.FramesPerSecond; step++)
        {
            Steps(1);
            Assert.False(GuideHand.AnyShown);
        }
        Seconds(2);
        Assert.True(GuideHand.AnyShown);
    }

    /// <summary>Eight changes between light and dark take four seconds and a quarter.</summary>
    [Theory]
    [InlineData(8, 4.1f, true)]
    [InlineData(8, 4.5f, false)]
    [InlineData(0, 20.3f, true)]
    public void A_circle_blinks_as_often_as_it_should(int count, float after, bool there)
    {
        var guide = VXGuideManager.Create();
        guide.SetTipPosition(Vector3.Zero, GuideArrowType.Left);
        guide.ShowTip(count);
        Seconds(after);
        // The circle is known by its moving part. Eight changes are still running at 4.1 seconds
        // and over at 4.5, while a count of 0 goes on even after 20.3.
        Assert.Equal(there, Scenes.FindParts<TweenPosition>().Count > 0);
    }

    /// <summary>Each hears its own number only, and tells of its end unless it was called off.</summary>
    [Fact]
    public void A_hand_comes_when_its_number_is_called()
    {
        var (one, two, done) = (VimoHandTipView.Build(1), VimoHandTipView.Build(2), new List<int>());
        Ui.Add(one, two);
        Get<GameHandTipFinishSignal>().AddListener(done.Add);
        Get<GameHandTipShowSignal>().Dispatch(1, true, [Vector3.Zero, new(100, 0, 0)]);
        Seconds(0.5f);
        // A scale of 1 means shown and 0 hidden, so only the hand that was called may be seen.
        Assert.Equal((1, 0), (one.LocalScale.X, two.LocalScale.X));
        Seconds(4);
        Assert.Equal([1], done);

        Get<GameHandTipShowSignal>().Dispatch(2, true, [Vector3.Zero, new(100, 0, 0)]);
        Seconds(0.5f);
        Get<GameHandTipHideSignal>().Dispatch(2);
        Seconds(4);
        Assert.Equal((0, 0), (one.LocalScale.X, two.LocalScale.X));
        // The second hand was called off after half a second, so its 2 must never join the list.
        Assert.Equal([1], done);
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "txt_showevent_1")]
    [InlineData(5, "txt_showevent_5")]
    [InlineData(6, "txt_showevent_random_")]
    public void The_next_show_has_its_name(int shows, string key)
    {
        Get<GameRecordStateModel>().ShowCompleteTimes = shows;
        var tips = Get<ContestEventTipsControl>();
        tips.UpdateLabel(shows);
        tips.Show();
        var label = tips.Object.GetBelow<Text>();
        Assert.Equal(shows > 0, label != null);
        // The name stands at the end of the label, behind other words. From the sixth show on any
        // of the random names will do, so the key is only the beginning of one.
        if (label != null) Assert.Contains(VimoLocalization.Keys.Where(one => one.StartsWith(key, StringComparison.Ordinal)), one => label.Content.EndsWith(GameLocalization.Get(one), StringComparison.Ordinal));
    }

    [Fact]
    public void The_names_of_all_shows_can_be_read_in_every_language()
    {
        var tips = Get<ContestEventTipsControl>();
        tips.UpdateLabel(1);
        // The tips haven't been shown here, so the label is searched for among inactive things
        // too.
        var words = tips.Object.GetBelow<Text>(inactive: true)!;
        // Gathers each name that doesn't fit, so that one run lists them all, with language and
        // size.
        var small = new List<string>();
        foreach (var language in Enum.GetValues<VimoLanguage>())
        {
            VimoLanguageSetting.SetLanguage(language);
            foreach (var name in VimoLocalization.Keys.Where(key => key.StartsWith("txt_showevent_", StringComparison.Ordinal)))
            {
                words.Content = GameLocalization.Get("txt_next_event").Trim() + "\n" + GameLocalization.Get(name);
                if (words.Overflows || words.ActualSize < 20) small.Add($"{language} {words.Content.ReplaceLineEndings(" ")} {words.ActualSize:0.0}");
            }
        }
        VimoLanguageSetting.SetLanguage(VimoLanguage.English);
        Assert.True(small.Count == 0, string.Join("\n", small));
    }
}

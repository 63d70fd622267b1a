/*
 * Plays fingers, mouse, wheel and keys into the engine and checks who hears of them and in what
 * order. A test builds a screen from areas, feeds Input with places in pixels and runs Steps,
 * since calls are delivered in a step and not at the moment of the input. Ears and Hands write
 * their calls into the one list Notes, which Button and Draggable hand to them, so the order
 * between different things shows as well. Heard gives the notes as one line and empties the list,
 * so an assertion covers what came since the last one. The later tests do the same with
 * recognisers, which listen to the whole window instead of a thing on a canvas.
 */
namespace Tests.Engine;

public sealed class InterfaceTouchTests : InterfaceTest
{
    /// <summary>
    /// Writes down presses, releases and clicks as "a.down", "a.up" and "a.click", with an
    /// exclamation mark when the pointer was cut, as in "a.up!".
    /// </summary>
    sealed class Ears : Component, IPressHandler, IClickHandler
    {
        public List<string> Notes = [];
        /// <summary>
        /// Runs inside the handler with "down", "up" or "click", so that a test can move, destroy
        /// or switch off things in the middle of a delivery.
        /// </summary>
        public Action<string>? On;
        void Note(string call, PointerEvent pointer)
        {
            // The note comes before On, so a call is on record even when On throws;
            // Handlers_may_do_anything relies on that.
            Notes.Add($"{Object.Name}.{call}{(pointer.Cut ? "!" : "")}");
            On?.Invoke(call);
        }
        public void OnPressed(PointerEvent pointer) => Note("down", pointer);
        public void OnReleased(PointerEvent pointer) => Note("up", pointer);
        public void OnClicked(PointerEvent pointer) => Note("click", pointer);
    }

    /// <summary>
    /// Does for drags what Ears does for presses. A thing may carry both, and their notes then mix
    /// in the order of the calls.
    /// </summary>
    sealed class Hands : Component, IDragHandler
    {
        public List<string> Notes = [];
        void Note(string call, PointerEvent pointer) => Notes.Add($"{Object.Name}.{call}{(pointer.Cut ? "!" : "")}");
        public void OnDragBegun(PointerEvent pointer) => Note("begin", pointer);
        /// <summary>
        /// Movement is the way since the step before, not since the press: from (10,0) to (0,30)
        /// the note says drag(-10,30).
        /// </summary>
        public void OnDragged(PointerEvent pointer) => Note($"drag({pointer.Movement.X},{pointer.Movement.Y})", pointer);
        public void OnDragEnded(PointerEvent pointer) => Note("end", pointer);
    }

    /// <summary>
    /// Counts how often the mouse has come onto the thing.
    /// </summary>
    sealed class Nose : Component, IHoverHandler
    {
        public int Noticed;
        public void OnHovered(PointerEvent pointer) => Noticed++;
    }

    /// <summary>The mouse is followed while pictures are drawn, and then nothing may move.</summary>
    [Fact]
    public void Whoever_lies_under_the_mouse_hears_of_it_once_and_in_the_next_step()
    {
        var nose = Area("a", 100, 100).With<Nose>();
        Screen(nose);
        bool Hover(float x)
        {
            // The answer says at once whether somebody lies there, while Noticed rises only in a
            // later step.
            Input.Move(Pixel(x, 0));
            return Pointers.Hover(Pixel(x, 0));
        }
        // The second round proves that leaving to 300 makes the nose new again. Going from 0 to 10
        // stays on it and must not count twice.
        for (var times = 1; times <= 2; times++)
        {
            Assert.True(Hover(0));
            Assert.Equal(times - 1, nose.Get<Nose>()!.Noticed);
            Steps(2);
            Assert.True(Hover(10));
            Steps(1);
            Assert.Equal(times, nose.Get<Nose>()!.Noticed);
            Assert.False(Hover(300));
            Steps(1);
        }
    }

    [Fact]
    public void Who_goes_at_a_tap_takes_it_from_nobody()
    {
        // Three recognisers hear the same tap and each switches off its own object while the tap
        // is still going round. If that changed the list being walked through, b or c would be
        // passed over.
        foreach (var name in "abc")
            new SceneObject($"{name}").Enter().Add<TapRecogniser>().Seen += _ =>
            {
                Notes.Add($"{name}");
                Scenes.Find($"{name}")!.Active = false;
            };
        Tap(0, 0);
        Assert.Equal("a b c", Heard());
    }

    /// <summary>
    /// The area is centred on x and y: a width of 100 at 0 reaches from -50 to 50, so a tap at 60
    /// misses it. Ears gets the test's own Notes in place of its private list, without which Heard
    /// would stay empty.
    /// </summary>
    SceneObject Button(string name, float width = 100, float height = 100, float x = 0, float y = 0) =>
        Area(name, width, height, x, y).With<Ears>(ears => ears.Notes = Notes);

    SceneObject Draggable(SceneObject thing) => thing.With<Hands>(hands => hands.Notes = Notes);

    /// <summary>
    /// Later children lie on top of earlier ones. The 10 ranks the whole canvas: the popup test
    /// builds another with 20, which covers this one.
    /// </summary>
    static SceneObject Screen(params ReadOnlySpan<SceneObject> children) => Canvas.Build("UI", 10, children).Enter();

    /// <summary>
    /// Leaves the finger down, so the caller has to end with Lift or LetGo. Each place gets its own
    /// step, otherwise several moves would melt into one. At least one place is needed, because the
    /// first is where the finger is pressed.
    /// </summary>
    static void Drag(params ReadOnlySpan<(float X, float Y)> places)
    {
        Input.Press(Pixel(places[0].X, places[0].Y));
        Steps(1);
        foreach (var (x, y) in places[1..])
        {
            Input.Move(Pixel(x, y));
            Steps(1);
        }
    }

    /// <summary>
    /// The step after the release is what delivers it; without it the up and the click would turn
    /// up in the next assertion.
    /// </summary>
    static void Lift()
    {
        Input.Release();
        Steps(1);
    }

    [Fact]
    public void What_flies_away_under_a_still_finger_was_tapped_all_the_same()
    {
        var flying = Button("a");
        var screen = Screen(flying);
        // Puts the button back under the finger, presses, lets something happen and lifts, so the
        // three cases differ only in what happens in between.
        string After(Action meanwhile)
        {
            flying.At(0, 0);
            Input.Press(Pixel(0, 0));
            Steps(1);
            meanwhile();
            Lift();
            return Heard();
        }
        Assert.Equal("a.down a.up a.click", After(() => flying.At(200, 0)));
        // The finger went elsewhere, or something came between them.
        Assert.Equal("a.down a.up", After(() => { flying.At(200, 0); Input.Move(Pixel(0, 90)); Steps(1); }));
        // This has to be the last case, because b stays on the screen and would cover the button
        // in any that followed.
        Assert.Equal("a.down a.up", After(() => screen.Add(Button("b", 1000, 1000))));
    }

    /// <summary>Hands the fingers beside the thing to it.</summary>
    sealed class Beside : Graphic
    {
        public readonly List<SceneObject> Things = [];
        /// <summary>
        /// Draws nothing; it is a graphic only so that fingers can land on it.
        /// </summary>
        public override void Paint(Quads quads) { }
        /// <summary>
        /// Answers with the picture of the nearest thing, or with null when none is near enough,
        /// and then nobody is pressed.
        /// </summary>
        public override Graphic? StandsFor(Vector2 position) => HitTest.Nearest(Things, position)?.Get<Image>();
    }

    /// <summary>Whoever is pressed grows, so that the finger lies on it when it is lifted.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(54, true)]
    [InlineData(80, true)]
    [InlineData(98, false)]
    public void A_thick_finger_means_the_nearest_thing(float aside, bool heard)
    {
        // The near button ends at 50, so the rows lie 4, 30 and 48 pixels beyond its edge. The
        // reach ends somewhere between the last two.
        var (near, far) = (Button("a"), Button("b", x: 300));
        // At 1.2 the edge moves out to 60, so a finger at 54 starts beside the button and is
        // lifted on it. Both ways have to give the same click.
        near.Get<Ears>()!.On = call => near.LocalScale = new(call == "down" ? 1.2f : 1);
        var ground = Area("ground", 1000, 600).With<Beside>();
        // Without the area's own picture it is Beside that answers for the ground. The ground is
        // the first child, so the buttons still lie above it.
        ground.Get<Image>()!.Destroy();
        ground.Get<Beside>()!.Things.AddRange([near, far]);
        Screen(ground, near, far);
        Tap(aside, 0);
        Assert.Equal(heard ? "a.down a.up a.click" : "", Heard());
    }

    [Fact]
    public void A_tap_is_a_press_a_release_and_a_click()
    {
        Screen(Button("a"));
        Tap(0, 0);
        Assert.Equal("a.down a.up a.click", Heard());
        Tap(60, 0);
        // The empty answer also shows that Heard has cleared the notes of the tap before.
        Assert.Equal("", Heard());

        // A finger that slides off means no click, but the button hears of its end; one that comes back clicks.
        Drag((0, 0), (80, 0));
        Lift();
        Assert.Equal("a.down a.up", Heard());
        // Only the place where the finger is lifted decides on the click; having been off the
        // button at 80 in between does no harm.
        Drag((0, 0), (80, 0), (10, 0));
        Lift();
        Assert.Equal("a.down a.up a.click", Heard());

        // Nor does the window's loss of her attention tap what she holds.
        Drag((0, 0));
        // The press must be ended with an up, or the button would stay pressed, but a finger that
        // was not lifted by her is no click.
        Input.LetGo();
        Steps(2);
        Assert.Equal("a.down a.up", Heard());
    }

    /// <summary>By eight pixels, over the edge of a small button and onto its neighbour.</summary>
    [Fact]
    public void A_trembling_finger_taps_what_it_touched_first()
    {
        // The first button reaches from -10 to 10 and its neighbour from 10 to 30. The finger goes
        // from 7 to 15 and is lifted over b, yet a gets the click and b hears nothing.
        var screen = Screen(Button("a", 20, 20), Button("b", 20, 20, 20, 0));
        Drag((7, 0), (15, 0));
        Lift();
        Assert.Equal("a.down a.up a.click", Heard());
        // Unless something has come between them.
        Drag((7, 0), (15, 0));
        // Covers both buttons while the finger is down. The up still goes to a, but the click is
        // lost.
        screen.Add(Button("c", 1000, 1000));
        Lift();
        Assert.Equal("a.down a.up", Heard());
    }

    /// <summary>What lies at the middle, what stops the finger there, and who hears the tap.</summary>
    public static TheoryData<string, Action<SceneObject, SceneObject>, string, string> Covers => new()
    {
        { "later ones lie on top", (a, b) => { }, "UI/b", "b" },
        { "switched off", (a, b) => b.Active = false, "UI/a", "a" },
        { "destroyed", (a, b) => b.Destroy(), "UI/a", "a" },
        { "lets fingers through", (a, b) => b.Get<Image>()!.Touchable = false, "UI/a", "a" },
        { "a clear picture still stops them", (a, b) => b.Get<Image>()!.Alpha = 0, "UI/b", "b" },
        { "a faded group can't be touched", (a, b) => b.Add<Group>().Alpha = 0, "UI/a", "a" },
        { "a group that refuses fingers", (a, b) => b.Add<Group>().TakesTouches = false, "UI/a", "a" },
        { "order of the siblings", (a, b) => a.SiblingIndex = 9, "UI/a", "a" },
        { "squeezed flat", (a, b) => b.LocalScale = new(0, 1, 1), "UI/a", "a" },
        { "turned away from the place", (a, b) => (b.LocalPosition, b.LocalAngles) = (new(45, 45, 0), new(0, 0, 45)), "UI/a", "a" },
        { "mirrored", (a, b) => b.LocalScale = new(-1, 1, 1), "UI/b", "b" },
        { "somebody without ears still covers", (a, b) => b.Get<Ears>()!.Destroy(), "UI/b", "" },
        { "a child belongs to its parent", (a, b) => b.Add(new SceneObject("icon").With<Rectangle>(part => part.Size = new(20)).With<Image>()), "UI/b/icon", "b" },
        { "the touch lock", (a, b) => TouchLock.Hold(a), "the touch lock, held by a (SceneObject)", "" },
        { "no pointers", (a, b) => Pointers.On = false, "all pointers are switched off", "" },
    };

    [Theory]
    [MemberData(nameof(Covers))]
    public void Only_what_is_seen_on_top_is_touched(string why, Action<SceneObject, SceneObject> change, string covers, string heard)
    {
        var screen = Screen(Button("a"), Button("b"));
        change(screen.Find("a")!, screen.Find("b")!);
        // The place is a little off the middle for the turned row: unturned, b at (45,45) would
        // reach down to -5 and cover it. Turned by 45 degrees its side is 50 away from its centre,
        // and the place about 65, so it misses. A test by the upright box around b would go wrong
        // here.
        Assert.Equal(covers, HitTest.Explain(Pixel(-1, -1)));
        Tap(-1, -1);
        // What stops the finger and who hears it are two questions: without ears b still covers a,
        // and the tap is heard by nobody.
        Assert.Equal(heard == "" ? "" : $"{heard}.down {heard}.up {heard}.click", Heard());
        Assert.True(Errors.Count == 0, why);
    }

    [Fact]
    public void A_mask_hides_what_is_outside()
    {
        // The frame shows -50 to 50 and the button lies from 40 to 120, so only the strip from 40
        // to 50 can be seen and touched. The tap at 100 is on the button but outside the mask.
        var frame = Area("frame", 100, 100).With<Mask>().Add(Button("a", 80, 80, 80, 0));
        Screen(frame);
        Tap(100, 0);
        Assert.Equal("", Heard());
        Tap(45, 0);
        Assert.Equal("a.down a.up a.click", Heard());
        // The place to touch is the middle of what can be seen, (40 + 50) / 2 = 45, and not the
        // button's own middle at 80, where a tap would be lost.
        Assert.Equal(Pixel(45, 0), HitTest.PlaceOf(frame.Find("a")!)!.Value);
        frame.Find("a")!.LocalPosition = new(200, 0, 0);
        // At 200 the button begins at 160, so nothing of it is left inside the frame and there is
        // no place to give.
        Assert.Null(HitTest.PlaceOf(frame.Find("a")!));
        Assert.Equal("outside the window", HitTest.Explain(new(-3, 5)));
    }

    [Fact]
    public void A_higher_camera_covers_a_lower_one()
    {
        Screen(Button("a"));
        // The shade has no ears, but it stops the finger before it reaches the lower canvas.
        var popup = Canvas.Build("Popups", 20, Area("shade", 2000, 2000), Button("ok", 40, 40, 200, 0)).Enter();
        Tap(0, 0);
        Assert.Equal("", Heard());
        // Holding the lock doesn't spare the holder: its own button is deaf too, until its canvas
        // is put above the lock.
        using (TouchLock.Hold(popup))
        {
            Tap(200, 0);
            Assert.Equal("", Heard());
            popup.Get<Canvas>()!.AboveLock = true;
            Tap(200, 0);
            Assert.Equal("ok.down ok.up ok.click", Heard());
        }
        popup.Active = false;
        Tap(0, 0);
        Assert.Equal("a.down a.up a.click", Heard());
    }

    [Fact]
    public void A_drag_goes_to_the_nearest_who_takes_it_and_ends_the_press()
    {
        // The list is the button's parent and the nearest with hands, so a drag that starts on the
        // button is the list's.
        Screen(Draggable(Area("list", 400, 400)).Add(Button("a")));
        Drag((0, 0), (10, 0));
        Assert.Equal("a.down", Heard());                         // trembling
        Input.Move(Pixel(0, 30));
        Steps(1);
        // At 30 pixels the finger no longer trembles: the press ends with an up, and only then
        // does the list begin. The movement is counted from (10,0), so the trembling is not made
        // up for.
        Assert.Equal("a.up list.begin list.drag(-10,30)", Heard());
        Steps(1);
        // A finger that keeps still makes no empty drag calls.
        Assert.Equal("", Heard());
        Input.Move(Pixel(0, 0));
        // The move and the release fall into one step, and the move must still be handed on before
        // the end.
        Lift();
        Assert.Equal("list.drag(0,-30) list.end", Heard());      // back on the button, but no click after a drag
    }

    [Fact]
    public void Who_is_both_button_and_dragged_keeps_its_press_to_the_end()
    {
        Screen(Draggable(Button("a")));
        Drag((0, 0), (40, 0));
        Lift();
        // The press isn't taken away here, since both belong to the same thing: the up waits for
        // the lifting and comes just before the end. After 40 pixels there is no click.
        Assert.Equal("a.down a.begin a.drag(40,0) a.up a.end", Heard());
        Tap(0, 0);
        Assert.Equal("a.down a.up a.click", Heard());
    }

    /// <summary>
    /// The list has begun and ended its drag by the time of the click, so a short slip does both.
    /// The limits lie between 20 and 30 pixels and between 0.2 and 0.6 seconds.
    /// </summary>
    [Theory]
    // Pixels to the right, seconds until it is lifted.
    [InlineData(20, 0.2f, "a.down a.up list.begin list.drag(20,0) list.end a.click")]
    [InlineData(30, 0.2f, "a.down a.up list.begin list.drag(30,0) list.end")]
    [InlineData(20, 0.6f, "a.down a.up list.begin list.drag(20,0) list.end")]
    public void A_finger_that_slips_a_little_still_taps(int way, float seconds, string heard)
    {
        Screen(Draggable(Area("list", 400, 400)).Add(Button("a")));
        Drag((0, 0), (way, 0));
        Steps((int)(seconds * Clock.FramesPerSecond));
        Lift();
        Assert.Equal(heard, Heard());
    }

    [Theory]
    // Seconds after the first tap, pixels beside it, and who hears the second one.
    [InlineData(0.2f, 0, "")]
    [InlineData(0.2f, 20, "")]
    [InlineData(0.2f, 45, "b")]
    [InlineData(1.2f, 0, "b")]
    public void Whoever_taps_twice_means_what_was_there_before(float seconds, int aside, string heard)
    {
        // The second tap lands on b, which has just come up where a was. Soon after and close by
        // it is taken for the end of a double tap on a, and b hears nothing; 45 pixels aside or
        // 1.2 seconds later it is meant for b. All these places lie on b, which reaches to 50.
        var screen = Screen(Button("b"), Button("a"));
        screen.Find("b")!.Active = false;
        // Swaps the two during the click, as a button does that opens something in its own place.
        screen.Find("a")!.Get<Ears>()!.On = call => { if (call == "click") (screen.Find("a")!.Active, screen.Find("b")!.Active) = (false, true); };
        Tap(0, 0);
        Steps((int)(seconds * Clock.FramesPerSecond));
        // Throws away the notes of the first tap, so that only the second is judged.
        Heard();
        Tap(aside, 0);
        Assert.Equal(heard == "" ? "" : $"{heard}.down {heard}.up {heard}.click", Heard());
    }

    /// <summary>In what has come under it, a second tap may slip, and the thing may hop to call her.</summary>
    [Theory]
    [InlineData("slips", 0, "")]
    [InlineData("slips", 1, "b")]
    [InlineData("hops", 0.2f, "")]
    [InlineData("hops", 0.6f, "b")]
    public void What_has_come_is_new_for_a_second_and_no_longer(string what, float seconds, string heard)
    {
        // Here b is the earlier child, but the order doesn't matter, since only one of the two is
        // switched on at a time.
        var (old, came) = (Button("a"), Button("b"));
        Screen(Draggable(Area("list", 400, 400)).Add(came, old));
        came.Active = false;
        old.Get<Ears>()!.On = call => { if (call == "click") (old.Active, came.Active) = (false, true); };
        Tap(0, 0);
        if (what == "slips")
        {
            // Twenty pixels over a list count as a drag as well as a tap, so this second tap takes
            // another way through the code than a still one.
            Drag((0, 0), (20, 0));
            Lift();
        }
        else
        {
            Steps(12);
            // The hop must not make b new again. If it did, the row with 0.6 seconds after landing
            // would still be swallowed.
            came.LocalPosition = new(0, 24, 0);
            Steps(3);
            came.LocalPosition = default;
        }
        Steps((int)(seconds * Clock.FramesPerSecond));
        Heard();
        Tap(0, 0);
        Assert.Equal(heard == "" ? "" : $"{heard}.down {heard}.up {heard}.click", Heard());
    }

    /// <summary>What comes long after a tap hears the next one at once, also when touch was locked meanwhile.</summary>
    [Theory]
    [InlineData(0.5f, "")]
    [InlineData(1.2f, "b")]
    public void A_tap_of_which_nothing_has_come_is_soon_forgotten(float seconds, string heard)
    {
        // Nothing changes at the first tap, unlike in the tests above; b comes only much later, on
        // top of a.
        var (old, came) = (Button("a"), Button("b"));
        var screen = Screen(old, came);
        came.Active = false;
        Tap(0, 0);
        Steps((int)(seconds * Clock.FramesPerSecond));
        // Both rows go through the same lock with a tap in it, so the result hangs on the time
        // before it: after 0.5 seconds the first tap still counts against b, after 1.2 it is
        // forgotten, and the tap under the lock doesn't bring it back.
        using (TouchLock.Hold(screen))
        {
            Tap(0, 0);
            Steps(60);
        }
        came.Active = true;
        Steps(1);
        Heard();
        Tap(0, 0);
        Assert.Equal(heard == "" ? "" : $"{heard}.down {heard}.up {heard}.click", Heard());
    }

    [Theory]
    [InlineData(0.3f, 3)]
    [InlineData(0.7f, 5)]
    public void What_a_tap_turns_on_or_off_hears_each_but_those_of_a_double_tap(float apart, int heard)
    {
        Screen(Button("a").With<Flips>());
        for (var taps = 0; taps < 5; taps++)
        {
            Tap(0, 0);
            // The pause is a little shorter than the time asked for, because the tap takes steps
            // of its own.
            Steps((int)(apart * Clock.FramesPerSecond) - 3);
        }
        // Of five taps 0.3 seconds apart three are heard as clicks, at 0.7 seconds all five. Only
        // clicks are counted, whatever else is noted.
        Assert.Equal(heard, Heard().Split(' ').Count(note => note == "a.click"));
    }

    [Fact]
    public void Neighbours_can_be_tapped_as_quickly_as_she_likes()
    {
        // The buttons meet at 0, so the taps at -10 and 10 are close in place and time. They are
        // all heard, because nothing new has come under the finger.
        Screen(Button("a", x: -50), Button("b", x: 50));
        foreach (var x in (int[])[-10, 10, 10, -10]) Tap(x, 0);
        // Keeps the clicks and of those the name alone: "a.click" becomes "a".
        Assert.Equal("a b b a", string.Join(' ', Heard().Split(' ').Where(call => call.EndsWith("click", StringComparison.Ordinal)).Select(call => call[..1])));
    }

    /// <summary>
    /// What happens to a dragged item, and what it hears from then on. An exclamation mark means
    /// that the call was cut short; a destroyed item hears nothing. Where only the hands are
    /// disabled, the drag is cut at once while the press lives on until the finger is lifted. The
    /// row with two assignments to On sets false and then true within one step, and the drag must
    /// not survive that. The (5,5) is the move from (40,0) to (45,5), which arrives only where the
    /// drag goes on.
    /// </summary>
    public static TheoryData<string, Action<SceneObject>, string> Interruptions => new()
    {
        { "switched off", item => item.Active = false, "item.up! item.end!" },
        { "its list switched off", item => item.Parent!.Active = false, "item.up! item.end!" },
        { "destroyed", item => item.Destroy(), "" },
        { "pointers off and on", _ => (Pointers.On, Pointers.On) = (false, true), "item.up! item.end!" },
        { "no hands any more", item => item.Get<Hands>()!.Enabled = false, "item.end! item.up" },
        { "window loses the player's attention", _ => Input.LetGo(), "item.up item.end" },
        { "given to another parent", item => item.SetParent(item.Root), "item.drag(5,5) item.up item.end" },
        { "locked meanwhile", item => TouchLock.Hold(item), "item.drag(5,5) item.up item.end" },
    };

    [Theory]
    [MemberData(nameof(Interruptions))]
    public void A_drag_ends_cleanly_whatever_happens(string why, Action<SceneObject> happens, string heard)
    {
        var screen = Screen(Area("list", 400, 400).Add(Draggable(Button("item"))), Button("other", 50, 50, 300, 0));
        Drag((0, 0), (40, 0));
        // Drops the beginning of the drag, which is the same in all rows.
        Heard();
        happens(screen.Find("item")!);
        Input.Move(Pixel(45, 5));
        Steps(1);
        Lift();
        Steps(1);
        Assert.Equal(heard, Heard());
        // A finger still held at this point would show up as Busy and disturb the next press.
        Assert.False(Pointers.Busy, why);
        // One row locks touch in the item's name, and the last tap would then be heard by nobody.
        // A destroyed item can't be found any more, so the screen stands in for it.
        TouchLock.Release(screen.Find("item") ?? screen);
        Tap(300, 0);
        Assert.Equal("other.down other.up other.click", Heard());
        Assert.Empty(Errors);
    }

    /// <summary>Fingers are put down (+), moved (>) and lifted (-) at a place; those between two spaces in the same step.</summary>
    [Theory]
    // Two at once press both, and a thumb that lies on something is in nobody's way.
    [InlineData("+0a,+1b -0,-1", "a.down b.down a.up a.click b.up b.click")]
    [InlineData("+0a wait +1b -1 -0", "a.down b.down b.up b.click a.up a.click")]
    [InlineData("+0x wait +1a -1", "a.down a.up a.click")]
    // Nothing is pressed by two: the later finger has it.
    [InlineData("+0a,+1a -0,-1", "a.down a.up! a.down a.up a.click")]
    // One drags; the other only when that one has come to rest.
    [InlineData("+0c,+1d >0x,>1x -0,-1", "c.begin c.drag c.end")]
    [InlineData("+0c >0x wait +1d >1x -0,-1", "c.begin c.drag c.end! d.begin d.drag d.end")]
    [InlineData("+0c >0x +1a -1 -0", "c.begin c.drag a.down a.up a.click c.end")]
    // What only makes gestures presses nothing.
    [InlineData("+10a,+11b -10,-11", "")]
    public void Each_finger_presses_for_itself(string script, string heard)
    {
        Screen(Button("a", x: -200), Button("b", x: 200), Draggable(Area("c", 100, 100, -200, 200)), Draggable(Area("d", 100, 100, 200, 200)));
        // The letters of the script. x is empty ground, below the buttons and on none of them.
        var places = new Dictionary<string, Vector2> { ["a"] = Pixel(-200, 0), ["b"] = Pixel(200, 0), ["c"] = Pixel(-200, 200), ["d"] = Pixel(200, 200), ["x"] = Pixel(0, -200) };
        foreach (var step in script.Split(' '))
        {
            // 45 steps without a move are enough for a finger to count as resting, which lets
            // another take over the drag.
            if (step == "wait") Steps(45);
            else foreach (var part in step.Split(','))
            {
                // Cuts the sign off the front and the letter off the end: "+10a" gives 10, and
                // "-0", which has no letter, gives 0.
                var finger = int.Parse(part[1..].TrimEnd('a', 'b', 'c', 'd', 'x'));
                if (part[0] == '+') Input.Press(places[part[^1..]], finger);
                if (part[0] == '>') Input.Move(places[part[^1..]], finger);
                if (part[0] == '-') Input.Release(finger);
            }
            Steps(1);
        }
        // Drops the distances, so that "c.drag(200,-400)" becomes "c.drag" and the rows need only
        // give the order.
        Assert.Equal(heard, string.Join(' ', Heard().Split(' ').Select(note => note.Split('(')[0])));
        Assert.False(Pointers.Busy);
    }

    [Fact]
    public void Handlers_may_do_anything()
    {
        var screen = Screen(Draggable(Button("a")), Draggable(Button("b", x: 200)));
        // The button destroys itself between the up and the click, so the click has nobody to go
        // to and must not fail.
        screen.Find("a")!.Get<Ears>()!.On = call => { if (call == "up") screen.Find("a")!.Destroy(); };
        Tap(0, 0);
        Assert.Equal("a.down a.up", Heard());
        screen.Find("b")!.Get<Ears>()!.On = _ => throw new InvalidOperationException("oh");
        Tap(200, 0);
        Assert.Equal("b.down b.up b.click", Heard());
        // One for each call to b, which shows that a handler that throws doesn't keep the next
        // call from coming. The destroyed button has added none.
        Assert.Equal(3, Errors.Count);
    }

    [Fact]
    public void The_lock_opens_when_its_last_owner_is_gone()
    {
        var (one, two) = (new SceneObject("one").Enter(), new SceneObject("two").With<Witness>().Enter());
        TouchLock.Hold(one);
        var hold = TouchLock.Hold(two);
        // Letting go twice must count once. If the second call took away another's hold, the lock
        // would open while one still has it.
        hold.Dispose();
        hold.Dispose();
        Assert.True(TouchLock.Closed);
        // Whatever covers her can be touched.
        one.Active = false;
        // A hold counts only while its owner is active; it isn't lost, and closes the lock again
        // when the owner comes back.
        Assert.False(TouchLock.Closed);
        one.Active = true;
        Assert.True(TouchLock.Closed);
        one.Destroy();
        Assert.False(TouchLock.Closed);

        two.Get<Witness>()!.StartRoutine(Busy(two));
        // No step has run since StartRoutine, so the routine has already gone as far as its first
        // yield.
        Assert.True(TouchLock.Closed);
        two.Active = false;                                      // ends the routine that held it
        Assert.False(TouchLock.Closed);

        static IEnumerator Busy(SceneObject owner)
        {
            // In an iterator the hold is let go when the routine runs to its end or is disposed,
            // so a routine broken off at the yield doesn't leave the lock closed.
            using var hold = TouchLock.Hold(owner);
            yield return Wait.Seconds(100);
        }
    }

    [Fact]
    public void Triggers_leave_drags_to_the_list_unless_asked_for_them()
    {
        // Two handlers for the same call are both kept and run in the order in which they were
        // added.
        var trigger = Area("a", 100, 100).Add<PointerTrigger>().On(PointerCall.Clicked, _ => Notes.Add("one")).On(PointerCall.Clicked, _ => Notes.Add("two"));
        Screen(Draggable(Area("list", 400, 400)).Add(trigger.Object));
        Tap(0, 0);
        Assert.Equal("one two", Heard());
        Drag((0, 0), (40, 0));
        Lift();
        Assert.Equal("list.begin list.drag(40,0) list.end", Heard());
        // Asking for DragBegun is what makes the trigger a taker of drags. From then on it is
        // nearer than the list, which hears nothing more.
        trigger.On(PointerCall.DragBegun, _ => Notes.Add("mine"));
        Drag((0, 0), (40, 0));
        Lift();
        Assert.Equal("mine", Heard());
    }

    // ------------------------------------------------------------------ gestures

    T Recognise<T>(Action<T>? fields = null) where T : Recogniser, new()
    {
        var made = new SceneObject(typeof(T).Name).Enter().Add(fields);
        // Notes look like "Dra2:Updated(10,0,0)": three letters of the type, the number of
        // fingers, the phase, and for updates the movement and the spread.
        made.Seen += gesture => Notes.Add($"{typeof(T).Name[..3]}{gesture.Fingers}:{gesture.Phase}" + (gesture.Phase == GesturePhase.Updated ? $"({gesture.Movement.X},{gesture.Movement.Y},{gesture.Spread})" : ""));
        return made;
    }

    [Fact]
    public void Gestures_count_their_fingers()
    {
        Recognise<TapRecogniser>();
        Recognise<DragRecogniser>();
        // Listens beside the one for a single finger. Both see the same input, and only the one
        // whose count fits may speak.
        Recognise<DragRecogniser>(drag => drag.Fingers = 2);
        Recognise<PinchRecogniser>();

        Tap(0, 0);
        Assert.Equal("Tap1:Ended", Heard());
        Drag((0, 0), (30, 0), (30, 5));
        Lift();
        Assert.Equal("Dra1:Started Dra1:Updated(30,0,0) Dra1:Updated(0,5,0) Dra1:Ended", Heard());

        Input.Press(Pixel(0, 0));
        Input.Press(Pixel(60, 0), 1);
        Steps(1);
        // Both fingers go the same way, so the pair is dragged by (0,30) and their distance stays
        // at 60.
        Input.Move(Pixel(0, 30));
        Input.Move(Pixel(60, 30), 1);
        Steps(1);
        // Only one finger goes on by 20: the middle of the two moves by 10, and the distance grows
        // from 60 to 80, which is the spread of 20.
        Input.Move(Pixel(80, 30), 1);
        Steps(1);
        // With one finger gone both gestures end, and the one left over must not begin a drag or a
        // tap of its own.
        Input.Release(1);
        Steps(1);
        Input.Release();
        Steps(2);
        Assert.Equal("Pin2:Started Dra2:Started Dra2:Updated(0,30,0) Dra2:Updated(10,0,0) Pin2:Updated(0,0,20) Dra2:Ended Pin2:Ended", Heard());
    }

    [Fact]
    public void A_finger_that_rests_makes_no_gestures()
    {
        Recognise<TapRecogniser>();
        Recognise<DragRecogniser>();
        Input.Press(Pixel(-400, 0), 1);
        // Once it rests, the finger at -400 is left out of the count. Otherwise the tap and the
        // drag that follow would be made with two fingers and go unheard.
        Steps(45);
        Tap(0, 0);
        Drag((0, 0), (30, 0));
        Lift();
        Assert.Equal("Tap1:Ended Dra1:Started Dra1:Updated(30,0,0) Dra1:Ended", Heard());
    }

    [Theory]
    // A flick, one that is too slow, one that is too short.
    [InlineData(200, 2, "(200,0)")]
    [InlineData(200, 20, "")]
    [InlineData(40, 2, "")]
    public void A_quick_long_way_is_a_swipe(int way, int frames, string heard)
    {
        new SceneObject().Enter().Add<SwipeRecogniser>().Seen += swipe => Notes.Add($"({swipe.Movement.X},{swipe.Movement.Y})");
        // The way bends by 10 in the middle; the swipe tells the straight line from start to end,
        // so the bend is gone from (200,0).
        Drag((0, 0), (way / 2, 10), (way, 0));
        // The time before lifting is what makes the same way quick or slow.
        Steps(frames);
        Lift();
        Assert.Equal(heard, Heard());
    }

    [Fact]
    public void Two_fingers_twist()
    {
        var turned = 0f;
        new SceneObject().Enter().Add<TwistRecogniser>().Seen += twist =>
        {
            // Adds up the turns of all phases, so a single wrong jump would spoil the sum.
            turned += twist.Twist;
            if (twist.Phase != GesturePhase.Updated) Notes.Add($"{twist.Phase}");
        };
        Input.Press(Pixel(0, 0));
        Input.Press(Pixel(-60, 0), 1);
        Steps(1);
        // A quarter to the left, past the angle at which a half circle begins anew; then apart, which turns nothing.
        foreach (var (x, y) in new[] { (-60, -30), (-30, -60), (0, -60), (0, -90) })
        {
            Input.Move(Pixel(x, y), 1);
            Steps(1);
        }
        Input.Release(1);
        Steps(2);
        // The second finger goes round the first from 180 to 270 degrees. Its first move, of about
        // 27 degrees, passes from 180 to -153, and a plain difference would make that -333.
        Assert.Equal(90, turned, 0.01f);
        Assert.Equal("Started Ended", Heard());
    }

    [Fact]
    public void The_wheel_pinches_where_no_list_takes_it()
    {
        Recognise<PinchRecogniser>();
        // Far higher than the view of 100, so that there is something to scroll.
        var content = new SceneObject("content").With<Rectangle>(part => part.Size = new(100, 900));
        Screen(Area("view", 100, 100).With<ScrollView>(view => view.Content = content).Add(content));
        Input.Move(Pixel(300, 0));
        Input.TurnWheel(new(0, 1));
        Steps(1);
        // A notch of the wheel is a single update, with no start and no end around it.
        Assert.Equal("Pin2:Updated(0,0,40)", Heard());
        Input.Move(Pixel(0, 0));
        Input.TurnWheel(new(0, -1));
        Steps(20);
        Assert.Equal("", Heard());
        // The list has taken the wheel, so it has to move and the pinch has to keep silent.
        Assert.True(content.LocalPosition.Y > 20);
    }

    [Theory]
    [InlineData(90, 1 / 30f)]
    [InlineData(30, 0.1f)]
    public void A_notch_moves_a_list_as_far_on_a_slow_machine(int steps, float seconds)
    {
        var content = new SceneObject("content").With<Rectangle>(part => part.Size = new(100, 900));
        Screen(Area("view", 100, 100).With<ScrollView>(view => view.Content = content).Add(content));
        Input.Move(Pixel(0, 0));
        Input.TurnWheel(new(0, -1));
        // Both rows last three seconds, 90 steps of 1/30 or 30 of 0.1, so the list must come
        // equally far. Stage.Step is called directly because the length of a frame is what is
        // tested.
        for (var i = 0; i < steps; i++) Stage.Step(seconds);
        Assert.Equal(130, content.LocalPosition.Y, 2f);
    }

    [Fact]
    public void A_key_is_seen_going_down_and_up_in_different_frames()
    {
        // Both come before the next step, as with a very quick touch. The release is held back by
        // one step, or the press would be gone before anybody could see it.
        Input.PressKey(Key.Back);
        Input.ReleaseKey(Key.Back);
        Steps(1);
        Assert.True(Input.WasPressed(Key.Back) && Input.IsDown(Key.Back) && !Input.WasReleased(Key.Back));
        Steps(1);
        Assert.True(!Input.WasPressed(Key.Back) && !Input.IsDown(Key.Back) && Input.WasReleased(Key.Back));
        // Whoever waits for a press doesn't take this for one.
        Assert.False(Input.Answers(Key.Back));
        // Like the press, the release is seen for one step only.
        Steps(1);
        Assert.False(Input.WasReleased(Key.Back));
    }
}

/*
 * Fingers and keys are played through Input, frames pass with Steps, and then the lists, fields,
 * toggles and sliders are asked where they stand. Most tests build a part with a helper, which
 * enters it on a canvas, and then tap or pull it at places counted from the middle of the window.
 * What is put into Input is taken up by the next step, so a press, a move and a look at the result
 * need steps between them. The tests of unfinished words need no canvas: they feed keys and
 * letters straight to one object that remembers what came before.
 */
using KeyboardKey = Raylib_cs.KeyboardKey;

namespace Tests.Engine;

/// <summary>Lists, fields, switches: what a finger does to them.</summary>
public sealed class InterfacePartTests : InterfaceTest
{
    /// <summary>
    /// The press gets a frame of its own, then the way is covered in equal parts, one a frame: 200
    /// in 10 frames is 20 each. The finger stays down at the end, so the caller decides whether to
    /// hold, move on or release.
    /// </summary>
    static void Pull(float x, float y, int frames, float fromX = 0, float fromY = 0)
    {
        Input.Press(Pixel(fromX, fromY));
        Steps(1);
        for (var i = 1; i <= frames; i++)
        {
            Input.Move(Pixel(fromX + x * i / frames, fromY + y * i / frames));
            Steps(1);
        }
    }

    /// <summary>A window of 200 x 300 on a list that hangs from its top.</summary>
    static ScrollView List(float width, float height, Vector2? pivot = null)
    {
        var content = new SceneObject("content").With<Rectangle>(part =>
        {
            // Pivot and anchor are the same point, so the content hangs with its top on the top of
            // the window unless told otherwise.
            part.Pivot = pivot ?? new(0.5f, 1);
            part.PinTo(part.Pivot.X, part.Pivot.Y).Size = new(width, height);
        });
        var view = Area("view", 200, 300).Add<ScrollView>(view => (view.Content, view.Horizontal) = (content, width > 200));
        view.Object.Add(content);
        Canvas.Build("UI", 10, view.Object).Enter();
        return view;
    }

    [Fact]
    public void A_list_follows_the_finger_glides_and_comes_to_rest()
    {
        var list = List(200, 1000);
        Steps(5);
        // Places count from the middle of the window, which is 300 high, so content that hangs at
        // the top stands at 150. That is 1 as a part; 0 is the lower end.
        Assert.Equal(150, list.Content.LocalPosition.Y, 0.01f);
        Assert.Equal(1, list.NormalizedPosition.Y);

        Pull(0, 200, 10);
        Assert.Equal(150 + 182, list.Content.LocalPosition.Y, 0.5f);       // less the trembling that is no drag yet
        // The speed has to be there before the finger lets go, since the glide lives on it.
        Assert.True(list.Velocity.Y > 300);
        Input.Release();
        Steps(10);
        // The finger left the list at about 332, so whatever is beyond that comes from gliding.
        Assert.True(list.Content.LocalPosition.Y > 400);
        Steps(150);
        // Exactly zero, not just slow: a list that crept on would never be at rest. The range
        // checked below shows that it stopped by itself and not at one of its ends.
        Assert.Equal(0, list.Velocity.Y);
        var rest = list.Content.LocalPosition.Y;
        Steps(10);
        Assert.Equal(rest, list.Content.LocalPosition.Y);
        Assert.InRange(list.NormalizedPosition.Y, 0.1f, 0.9f);
    }

    /// <summary>A slow machine sees the whole way at once.</summary>
    [Fact]
    public void A_quick_flick_moves_a_list_on_a_slow_machine()
    {
        var list = List(200, 1000);
        Steps(5);
        // The finger is down in one frame and 200 further in the next, with nothing between. The
        // 18 that count as trembling are taken off, and the rest must not be lost.
        Pull(0, 200, 1);
        Assert.Equal(150 + 182, list.Content.LocalPosition.Y, 0.5f);
    }

    [Fact]
    public void A_finger_that_has_waited_for_another_pulls_the_list_only_from_there()
    {
        var list = List(200, 3000);
        Input.Press(Pixel(0, 0), 1);
        Steps(1);
        Input.Move(Pixel(0, 30), 1);
        Steps(1);
        Pull(0, 100, 2);
        Steps(20);
        // The place is noted after the first 100 pixels are over and done with. The last move
        // leads from 100 to 110, so the list may follow by 10 and must not catch up on the way
        // before.
        var before = list.Content.LocalPosition.Y;
        Input.Move(Pixel(0, 110));
        Steps(1);
        Assert.Equal(before + 10, list.Content.LocalPosition.Y, 0.5f);
    }

    [Fact]
    public void A_finger_that_rests_or_touches_stops_the_glide()
    {
        var list = List(200, 3000);
        Pull(0, 200, 5);
        // Fifteen frames without a move use up the speed of the pull, so letting go then starts no
        // glide. The second pull is released at once and does glide, until a new press stops it.
        Steps(15);
        var held = list.Content.LocalPosition.Y;
        Input.Release();
        Steps(30);
        Assert.Equal(held, list.Content.LocalPosition.Y, 1f);

        Pull(0, 200, 5);
        Input.Release();
        Steps(5);
        Assert.True(list.Velocity.Y > 200);
        Input.Press(Pixel(0, 0));
        // The press is noticed in this step, so the place to compare with is taken only after it.
        Steps(1);
        var touched = list.Content.LocalPosition.Y;
        Steps(10);
        Assert.Equal(touched, list.Content.LocalPosition.Y);
    }

    /// <summary>Content, where code or a finger leaves it, where it comes to rest.</summary>
    [Theory]
    [InlineData(1000, -400, 150)]           // beyond its upper end
    [InlineData(1000, 2000, 850)]           // beyond its lower end
    [InlineData(1000, 500, 500)]
    [InlineData(100, 60, 150)]              // shorter than the window: where its pivot says
    public void A_list_springs_back_from_beyond_its_ends(float height, float left, float rests)
    {
        // Content of 1000 in a window of 300 can travel 700, so it rests anywhere from 150 to 850.
        // Content of 100 has no way to travel and goes back to 150.
        var list = List(200, height);
        list.Content.LocalPosition = new(0, left, 0);
        var before = left;
        for (var i = 0; i < 60; i++)
        {
            Steps(1);
            // Each frame must end between the last place and the resting place. That rules out
            // going past the end and coming back, which a check of the last place alone would
            // miss.
            Assert.InRange(list.Content.LocalPosition.Y, Math.Min(before, rests) - 0.1f, Math.Max(before, rests) + 0.1f);     // without swinging
            before = list.Content.LocalPosition.Y;
        }
        Assert.Equal(rests, before, 0.1f);
        Assert.Equal(0, list.Content.LocalPosition.X);
    }

    [Fact]
    public void Pulling_beyond_the_end_gets_harder()
    {
        var list = List(200, 1000);
        // The list is at its upper end already, so pulling down leads beyond it at once. Starting
        // at 140, just below the upper edge at 150, leaves room for both pulls inside the window.
        Pull(0, -120, 6, fromY: 140);
        var first = 150 - list.Content.LocalPosition.Y;
        Input.Move(Pixel(0, -140));
        Steps(1);
        var second = 150 - list.Content.LocalPosition.Y - first;
        Assert.InRange(first, 30, 80);
        Assert.InRange(second / 140, 0.2f, first / 100 - 0.05f);
    }

    [Fact]
    public void A_switched_off_list_leaves_its_content_alone()
    {
        var list = List(200, 1000);
        Pull(0, 100, 5);
        // Switched off in the middle of a drag: the drag is dropped, and content far beyond its
        // end isn't brought back. Neither the held finger nor a new one may move it.
        list.Enabled = false;
        list.Content.LocalPosition = new(0, -768, 0);
        Steps(30);
        Assert.Equal(-768, list.Content.LocalPosition.Y);
        Assert.False(list.Dragging);
        Input.Release();
        Pull(0, 100, 5);
        Assert.Equal(-768, list.Content.LocalPosition.Y);
    }

    [Fact]
    public void Code_moves_a_list_by_parts()
    {
        // The content is 700 wider and 400 higher than the window and hangs at the middle of the
        // left edge, at -100. A quarter of the way across is 175 further left; the lower end is
        // half of 400 up, at 200.
        var list = List(900, 700, new(0, 0.5f));
        var heard = new List<Vector2>();
        list.Changed += heard.Add;
        Steps(1);
        // What entering the stage and the first step may have reported doesn't count. Setting the
        // place is then told once, and the frames after it add nothing.
        heard.Clear();
        list.NormalizedPosition = new(0.25f, 0);
        Assert.Equal(-100 - 175, list.Content.LocalPosition.X, 0.01f);
        Assert.Equal(200, list.Content.LocalPosition.Y, 0.01f);
        Steps(3);
        Assert.Equal(new(0.25f, 0), Assert.Single(heard));
    }

    [Fact]
    public void A_list_shorter_than_its_view_hangs_from_its_top_at_once()
    {
        // No step is taken here: the place has to be right as soon as it is set, though there is
        // no way to travel that a part could be taken of.
        var list = List(200, 100);
        list.NormalizedPosition = new(0, 1);
        Assert.Equal(150, list.Content.LocalPosition.Y, 0.01f);
    }

    // ------------------------------------------------------------------ fields and switches

    static InputField Field(int most = 100)
    {
        var label = new SceneObject("label").With<Rectangle>(part => part.Size = new(200, 40)).Add<Text>();
        var field = new SceneObject("field").With<Rectangle>(part => part.Size = new(200, 40)).Add<InputField>(field => (field.Label, field.MostLetters) = (label, most));
        // The second area gives a tap somewhere to land outside the field.
        Canvas.Build("UI", 10, field.Object.Add(label.Object), Area("other", 50, 50, 300, 0)).Enter();
        return field;
    }

    /// <summary>What is typed (keys in square brackets), how many letters are allowed, what comes of it.</summary>
    [Theory]
    [InlineData("Łucja Żółć", 100, "Łucja Żółć")]
    [InlineData("体操さくら", 4, "体操さく")]
    [InlineData("안녕🦄野", 100, "안녕🦄野")]
    [InlineData("Mia[Backspace][Backspace]o", 100, "Mo")]
    [InlineData("ia[Home]M[End]!", 100, "Mia!")]
    [InlineData("Mxia[Left][Left][Left][Delete]", 100, "Mia")]
    [InlineData("🦄[Backspace][Backspace]a", 100, "a")]
    [InlineData("a\u0007\nb", 100, "ab")]
    [InlineData("Mia[Enter]more", 100, "Mia")]
    [InlineData("Mia[Back]more", 100, "Mia")]
    public void Names_are_typed(string typed, int most, string value)
    {
        var field = Field(most);
        // Typed before the field is tapped, so none of it may turn up in the value.
        Input.Type("before");
        Steps(1);
        Tap(0, 0);
        Assert.True(field.Editing);
        Input.PressKey(Key.Right);
        Input.ReleaseKey(Key.Right);
        Steps(1);
        Assert.False(Input.WasPressed(Key.Right));               // nobody else hears the keys meanwhile
        // Splitting at both brackets gives text and key names in turn, with empty pieces between
        // two keys. A piece that parses as a Key is pressed, the others are typed, so text in the
        // data must not spell a key's name or a number. In "Mxia" three steps left put the cursor
        // behind the M, and Delete takes the x.
        foreach (var piece in typed.Split('[', ']'))
        {
            if (Enum.TryParse<Key>(piece, out var key))
            {
                Input.PressKey(key);
                Input.ReleaseKey(key);
                Steps(1);
            }
            else Input.Type(piece);
            Steps(1);
        }
        Assert.Equal(value, field.Value);
        Assert.Equal(value, field.Label.Content);
    }

    /// <summary>Only Escape, and Enter if the field has no use for it, are heard by the card on which it lies.</summary>
    [Theory]
    [InlineData(Key.Tab, false, false)]
    [InlineData(Key.Backspace, false, false)]
    [InlineData(Key.Enter, false, true)]
    [InlineData(Key.Enter, true, false)]
    [InlineData(Key.Back, true, true)]
    public void Where_there_is_nothing_else_to_do_no_key_ends_the_typing(Key key, bool wantsEnter, bool left)
    {
        var (field, entered) = (Field(), 0);
        field.Stays = true;
        // Having a listener is what gives the field a use for Enter; without one the key goes on
        // to the card.
        if (wantsEnter) field.Entered += () => entered++;
        field.Begin();
        Input.PressKey(key);
        Steps(1);
        // Back is heard when it is let go, the other keys when they go down, so each is looked up
        // in its own frame. Typing "Mia" afterwards proves that the field is still open.
        var heard = Input.WasPressed(key) && key != Key.Back;
        Input.ReleaseKey(key);
        Steps(1);
        heard |= key == Key.Back && Input.WasReleased(key);
        Input.Type("Mia");
        Steps(1);
        Assert.Equal((left, "Mia", wantsEnter && key == Key.Enter ? 1 : 0), (heard, field.Value, entered));
    }

    /// <summary>Each look at the window brings keys, and after a colon letters. What comes before the letters of a word belongs to the word.</summary>
    [Theory]
    [InlineData("M:M|I:i|A:a|Backspace|Enter",                    "M I A Backspace Enter")]
    [InlineData("M I A Enter:Mia|Escape",                         "M I A Enter Escape")]            // while the game was busy
    [InlineData("M|I:m|A:i|:a|Enter",                             "M I A Enter")]                   // an input method looks at each key first
    [InlineData("N|I|Backspace|I|Left|Space:你|Backspace|Enter",  "N I I Space Backspace Enter")]
    [InlineData("N|I|Enter:ni|Enter",                             "N I Enter")]
    [InlineData("N|I|KpEnter:ni|KpEnter",                         "N I KpEnter")]
    [InlineData("N|Backspace|Backspace",                          "N Backspace")]
    [InlineData("N|I|Escape|Escape",                              "N I Escape")]
    [InlineData("D|K|S|S:안|U|D|Enter:녕|Enter",                  "D K S S U D Enter")]             // the next syllable has begun
    [InlineData("D|K|S|S:안|Backspace|Backspace",                 "D K S S Backspace")]
    [InlineData("Apostrophe|E:é|Enter",                           "Apostrophe E Enter")]
    [InlineData("A:a|:你好|Enter",                                "A Enter")]                       // the window doesn't hear of its keys
    [InlineData("N|F11",                                          "N F11")]
    public void Keys_that_belong_to_an_unfinished_word_are_not_the_games(string looks, string heard)
    {
        // One object sees all the looks of a row, as what it does with a key depends on the looks
        // before. Take changes the list of keys itself; what is left in it is what the game hears.
        // In "N|I|Enter:ni|Enter" the first Enter comes with the letters and is taken out, the
        // second is heard.
        var (word, all) = (new UnfinishedWord(), new List<KeyboardKey>());
        foreach (var look in looks.Split('|'))
        {
            var parts = look.Split(':');
            List<KeyboardKey> keys = [.. parts[0].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<KeyboardKey>)];
            // Without a colon the last part is the keys again, so no letters are taken from it.
            // With nothing before the colon the list of keys is empty.
            word.Take(keys, [.. parts[^1].EnumerateRunes().Take(parts.Length > 1 ? int.MaxValue : 0)]);
            all.AddRange(keys);
        }
        Assert.Equal(heard, string.Join(' ', all));
    }

    [Fact]
    public void A_tap_elsewhere_or_being_switched_off_ends_the_typing()
    {
        var field = Field();
        var ends = new List<string>();
        field.Ended += ends.Add;
        Tap(0, 0);
        Input.Type("Mia");
        Steps(1);
        Tap(300, 0);
        Assert.False(field.Editing);
        Tap(0, 0);
        // Being switched off ends the typing at once, while the end by destroying is looked at
        // after a step. Each of the three ends must tell the value, which is kept from one to the
        // next.
        field.Object.Active = false;
        Assert.False(field.Editing);
        field.Object.Active = true;
        Tap(0, 0);
        field.Object.Destroy();
        Steps(1);
        Assert.False(field.Editing);
        Assert.Equal(["Mia", "Mia", "Mia"], ends);
    }

    [Fact]
    public void A_fault_of_who_listens_to_the_typing_does_not_end_the_game()
    {
        var field = Field();
        field.Changed += _ => throw new InvalidOperationException("oh");
        Tap(0, 0);
        // Two steps with typing make two changes and so two faults. The letters must be in the
        // value although the listener throws each time.
        Input.Type("M");
        Steps(1);
        Input.Type("ia");
        Steps(1);
        Assert.Equal("Mia", field.Value);
        Assert.Equal(2, Errors.Count);
    }

    [Theory]
    [InlineData(false, "a b b", "b")]       // of a group one stays on
    [InlineData(true, "a b b", "")]
    [InlineData(true, "a a b", "b")]
    public void Toggles_of_a_group_share_one_choice(bool none, string taps, string on)
    {
        var group = new SceneObject("group").With<ToggleGroup>(group => group.AllowsNone = none)
            .Add(Area("a", 50, 50, -100, 0).With<Toggle>(), Area("b", 50, 50, 100, 0).With<Toggle>());
        Canvas.Build("UI", 10, group).Enter();
        foreach (var name in taps.Split(' ')) Tap(name == "a" ? -100 : 100, 0);
        // The names of the toggles that are on are joined, so two at once would show as "ab". The
        // group's own choice has to agree with them.
        Assert.Equal(on, string.Concat(group.GetAll<Toggle>().Where(toggle => toggle.On).Select(toggle => toggle.Object.Name)));
        Assert.Equal(on, group.Get<ToggleGroup>()!.Chosen?.Object.Name ?? "");
    }

    [Fact]
    public void A_slider_goes_where_the_finger_is()
    {
        var knob = Area("knob", 30, 30);
        // The line reaches from -100 to 100 for values from 0 to 10. A tap at 50 is 150 of 200
        // along, which makes 7.5; a pull beyond the left end stays at 0.
        var slider = Area("line", 200, 20).Add<Slider>(slider => (slider.Knob, slider.Most) = (knob, 10));
        slider.Object.Add(knob);
        Canvas.Build("UI", 10, slider.Object).Enter();
        Assert.Equal(-100, knob.LocalPosition.X);
        Tap(50, 0);
        Assert.Equal(7.5f, slider.Value, 0.01f);
        Assert.Equal(50, knob.LocalPosition.X, 0.1f);
        Pull(-400, 0, 5);
        Assert.Equal(0, slider.Value);
    }

    [Fact]
    public void Steady_frames_allocate_nothing()
    {
        var list = List(200, 3000);
        for (var i = 0; i < 60; i++)
            list.Content.Add(Area("row", 180, 40, 0, -i * 50).With<Button>().Add(new SceneObject("name").With<Text>(text => text.Content = $"Row {i}")));
        list.Content.Add<Grid>(grid => grid.Cell = new(180, 40));
        var quads = new Quads();
        var camera = list.Object.GetAbove<Canvas>()!.Camera;
        void Frame()
        {
            Steps(1);
            InterfacePainter.Paint(camera, quads);
        }
        // .NET itself may allocate something once, when it has compiled a method anew.
        var allocated = 1L;
        // Up to five rounds of 50 frames, and the first one without any allocation ends it. The
        // count starts at 1 so that the loop is entered. Code that allocates in each frame fails
        // in every round.
        for (var tries = 0; tries < 5 && allocated > 0; tries++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 50; i++) Frame();
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal(0, allocated);
        // Painting nothing would allocate nothing either, so something must have been drawn.
        Assert.True(quads.Corners.Length > 0);
    }
}

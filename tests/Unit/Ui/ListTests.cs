/*
 * Leads fingers over item lists and checks what is scrolled, lifted, dropped or sent home. Build
 * makes a list of eight items named a to h, and Follow draws a path over it; Order and the
 * positions then tell what has become of them. A carried item hangs below DragRootObj and no
 * longer in the content, which is how the tests tell that it is lifted. The later tests use
 * HandTool, an item that works at a point and may wait there. After a drag neither InDrag nor
 * TouchLock may be left on.
 */
using System.Globalization;
using Game;

namespace Tests.Ui;

/// <summary>Fingers on a list of items, recorded as paths.</summary>
public sealed class ListTests : GameTest
{
    VimoScrollControl list = null!;
    SceneObject content = null!;
    /// <summary>
    /// Stays true once an item was off the list in any frame of a path, since one that comes back
    /// leaves no trace at the end.
    /// </summary>
    bool lifted;

    /// <summary>
    /// The items get their settings before they join the list, and the list before it enters the
    /// scene. Two frames then lay it out, so positions can be read afterwards.
    /// </summary>
    void Build(bool horizontal, Action<VimoScrollDragButton>? more = null, Action<VimoScrollControl>? rules = null)
    {
        var made = horizontal ? Kit.ItemList(350, 130, horizontal: true) : Kit.ItemList(130, 350);
        foreach (var name in "abcdefgh") made.Holding(Named(Kit.Item("UI/star", horizontal), name, more));
        list = made.Get<VimoScrollControl>()!;
        rules?.Invoke(list);
        made.Enter(Ui);
        content = made.Find("Content")!;
        Steps(2);
    }

    static SceneObject Named(SceneObject item, char name, Action<VimoScrollDragButton>? more)
    {
        item.Name = name.ToString();
        more?.Invoke(item.Get<VimoScrollDragButton>()!);
        return item;
    }

    string Order => string.Concat(content.Children.Select(child => child.Name));
    /// <summary>
    /// Canvas units count from the middle and 768 of them fill the height of the window: where it
    /// is 720 pixels high, 100 units are 93.75 pixels.
    /// </summary>
    static Vector2 ToPixels(Vector2 canvas) => Window.Size / 2 + canvas * Window.Size.Y / 768;

    /// <summary>"0,0 60,0 ..." in canvas units from the middle of the screen, one step a frame; the finger is lifted at the end.</summary>
    void Follow(string path, bool lift = true)
    {
        // Read with the invariant culture, so that a decimal point means the same on each
        // computer.
        var places = path.Split(' ').Select(place => place.Split(',').Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray()).Select(pair => ToPixels(new(pair[0], pair[1]))).ToArray();
        Input.Press(places[0]);
        Steps(2);
        foreach (var place in places.Skip(1))
        {
            Input.Move(place);
            Steps(1);
            lifted |= list.DragRootObj.Children.Count > 0;
        }
        // Who rests before letting go wants no glide.
        Steps(5);
        // Without the lift the finger stays down, and the caller has to release it.
        if (!lift) return;
        Input.Release();
        // Time for an item to get home and for the list to settle.
        Seconds(0.6f);
    }

    [Fact]
    public void A_double_click_takes_one_thing()
    {
        var taken = 0;
        Kit.ItemList(130, 350).Holding(ShelfThing.Build("hat", null, 0, _ => taken++)).Enter(Ui);
        Steps(2);
        var hat = HitTest.PlaceOf(Ui.Find("hat")!)!.Value;
        // Each pair is a pause before the click and the total taken after it: 0.1 seconds after
        // the last click nothing more is taken, after 0.8 it is.
        foreach (var (pause, all) in ((float, int)[])[(0, 1), (0.1f, 1), (0.8f, 2)])
        {
            Seconds(pause);
            Input.Press(hat);
            Steps(2);
            Input.Release();
            Steps(2);
            Assert.Equal(all, taken);
        }
    }

    [Theory]
    // A standing list: a finger up or down scrolls, sideways lifts. The second item lies in the middle.
    [InlineData(false, "0,0 0,30 0,60 0,100", "scrolls", "abcdefgh")]
    [InlineData(false, "0,0 10,30 60,60 300,100", "scrolls", "abcdefgh")]
    [InlineData(false, "0,0 30,10 100,60 300,0", "b stays outside", "acdefgh")]
    [InlineData(false, "0,0 -30,0 -100,0 -20,60", "comes back", "abcdefgh")]
    [InlineData(false, "0,0 5,5 8,0 3,-4", "nothing", "abcdefgh")]
    // A lying one: the other way round.
    [InlineData(true, "0,0 -30,0 -60,0 -100,0", "scrolls", "abcdefgh")]
    [InlineData(true, "0,0 0,30 0,100 0,250", "b stays outside", "acdefgh")]
    [InlineData(true, "0,0 0,30 0,100 60,10", "comes back", "abcdefgh")]
    public void The_first_direction_decides(bool horizontal, string path, string result, string order)
    {
        Build(horizontal);
        // Kept from before the path, as both the result and the gaps are judged against it.
        var (before, places) = (content.LocalPosition, content.Children.Select(child => child.LocalPosition).ToArray());
        Follow(path);
        var outside = list.DragRootObj.Children.Select(child => child.Name).SingleOrDefault();
        // Asked in this order because an item outside settles it at once. Lifted counts only when
        // the content stands where it was, and the rest is a finger that moved too little, as with
        // 8 units.
        Assert.Equal(result, outside != null ? $"{outside} stays outside" : content.LocalPosition != before ? "scrolls" : lifted ? "comes back" : "nothing");
        Assert.Equal(order, Order);
        // Whoever is left stands without a gap.
        Assert.Equal(places.Take(content.Children.Count), content.Children.Select(child => child.LocalPosition));
        // A drag that did not end properly would block the next touch.
        Assert.False(list.InDrag || TouchLock.Closed);
    }

    [Theory]
    // Sixteen places in a fifth of a second, first to the side and then steeply up, and the other way round.
    [InlineData(30, "lifts")]
    [InlineData(10, "lifts")]
    [InlineData(5, "lifts")]
    [InlineData(30, "scrolls")]
    [InlineData(10, "scrolls")]
    [InlineData(5, "scrolls")]
    public void A_quick_hand_means_the_same_however_few_frames_see_it(int frames, string result)
    {
        // The numbers are frames per second.
        Build(false);
        Input.Press(ToPixels(default));
        Steps(2);
        const int places = 16;
        for (var i = 1; i <= places; i++)
        {
            var part = i / (float)places;
            // Begins almost level, at about (7.5, 1), and ends steeply at (120, 260). Swapping the
            // two gives the path that scrolls.
            var way = new Vector2(120 * part, 260 * part * part);
            Input.Move(ToPixels(result == "lifts" ? way : new(way.Y, way.X)));
            // Runs a frame when the whole-number count goes up: 6 frames at 30 per second, 2 at 10
            // and 1 at 5. That single frame comes at the end, where the way looks upright, so the
            // direction has to come from the places in between.
            if (i * frames / (5 * places) > (i - 1) * frames / (5 * places)) Steps(1);
        }
        Assert.Equal(result, list.DragRootObj.Children.Count > 0 ? "lifts" : "scrolls");
    }

    const string Out = "0,0 30,0 100,0 300,0";

    [Fact]
    public void The_gap_stays_open_as_long_as_the_item_is_carried()
    {
        Build(false);
        // Where the other seven stand before b is lifted, and where they have to stay while it is
        // carried.
        var places = content.Children.Where(child => child.Name != "b").Select(child => child.LocalPosition).ToArray();
        Follow(Out, lift: false);
        Assert.Equal("acdefgh", Order);
        Assert.Equal(places, content.Children.Select(child => child.LocalPosition));
        Assert.Equal(300, list.DragRootObj.Find("b")!.LocalPosition.X, 0);
        Input.Release();
        // Two frames after the release the others are on their way, but have not jumped.
        Steps(2);
        Assert.NotEqual(places[1], content.Children[1].LocalPosition);
        Seconds(0.3f);
        // places[0] is a and places[1] is c, so c ends halfway between them, where b was.
        Assert.Equal(places[0] + (places[1] - places[0]) / 2, content.Children[1].LocalPosition);
    }

    [Fact]
    public void What_was_carried_lies_there_as_large_as_before()
    {
        // Here the picture is carried in place of the whole item, and it goes home by itself.
        Build(false, item => (item.m_DragTrans, item.AutoBack) = (item.Object.Children[0], true));
        var picture = content.Find("b")!.Children[0];
        var before = picture.World;
        Follow(Out);
        Assert.True(lifted);
        // Compared exactly, so a small rest of the carried scale or shift would fail.
        Assert.Equal(before, picture.World);
    }

    [Theory]
    [InlineData("goes back by itself", "abcdefgh")]
    [InlineData("isn't allowed outside", "abcdefgh")]
    [InlineData("flies home", "abcdefgh")]
    [InlineData("doesn't follow", "abcdefgh")]
    [InlineData("can't be lifted", "abcdefgh")]
    [InlineData("can't be dragged", "abcdefgh")]
    [InlineData("is switched off on its way", "abcdefgh")]
    [InlineData("is covered with its list", "abcdefgh")]
    [InlineData("is destroyed on its way", "acdefgh")]
    [InlineData("is told to end without a finger", "acdefgh")]
    public void An_item_that(string rule, string order)
    {
        // Each rule turns the switch that it names and leaves the others at their usual setting.
        // Flying home takes three: AutoBack, the animation, and no insert action. The rules about
        // switching off, covering and destroying turn none and act further down.
        Build(false, item =>
        {
            item.AutoBack = rule is "goes back by itself" or "flies home";
            item.m_EnableBackAnimation = rule == "flies home";
            item.m_EnableSetPos = rule != "doesn't follow";
            item.m_EnableMove = rule != "can't be lifted";
            item.SetDragEnable(rule != "can't be dragged");
        }, list => (list.Enable_Stay_Outside, list.Enable_Insert_Action) = (rule != "isn't allowed outside", rule != "flies home"));
        Follow(Out, lift: false);
        // Searched from the top, as b may be in the list or below DragRootObj.
        var item = Ui.Find("b");
        if (rule.StartsWith("is switched off")) item!.Active = false;
        if (rule.StartsWith("is covered"))
        {
            list.Object.Active = false;
            // No frame has run, so hiding the list has to take the carried item back at once.
            Assert.Empty(list.DragRootObj.Children);
        }
        if (rule.StartsWith("is destroyed")) item!.Destroy();
        // Ends the drag with no gesture at hand; the real finger is still down and its release
        // must do no harm.
        if (rule.StartsWith("is told")) item!.Get<VimoScrollDragButton>()!.OnVXDragEnd(null);
        Steps(2);
        Input.Release();
        Seconds(0.8f);
        Assert.Equal(order, Order);
        Assert.False(list.InDrag || TouchLock.Closed);
        // With seven letters b is gone or outside, and there is no place of its own to check.
        if (order.Length < 8) return;

        // Undoes the two cases that switched something off, so that the layout can be compared.
        item!.Active = list.Object.Active = true;
        Steps(2);
        // Halfway between a and c is the place where b began.
        Assert.Equal((content.Children[0].LocalPosition + content.Children[2].LocalPosition) / 2, item.LocalPosition);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("let go")]
    [InlineData("called home under a resting finger")]
    [InlineData("switched off in the hand")]
    [InlineData("seen again on its way home")]
    public void A_tool_works_at_its_point_until_it_is(string end)
    {
        var (taken, home, worked) = (0, 0, new List<Vector2>());
        var made = Kit.ItemList(130, 350).Holding(Kit.Item("UI/coin"), Kit.Item<HandTool>("UI/star", more: tool =>
        {
            tool.Object.Name = "b";
            tool.Taken = () => taken++;
            tool.BackHome = () => home++;
            tool.Works = worked.Add;
        }), Kit.Item("UI/coin"));
        list = made.Get<VimoScrollControl>()!;
        made.Enter(Ui);
        Steps(2);
        var tool = Ui.Find("b")!.Get<HandTool>()!;
        var picture = tool.m_DragTrans;
        var place = picture.Position;
        // Twice, as something left over from the first round would spoil the second.
        for (var times = 1; times <= 2; times++)
        {
            worked.Clear();
            Follow(Out, lift: false);
            Seconds(0.5f);
            // Beside the finger, at the upper left.
            var beside = worked[^1] - ToPixels(new(300, 0));
            // At least 20 pixels to the left and above, so that the finger does not cover the
            // point.
            Assert.True(beside is { X: < -20, Y: > 20 }, beside.ToString());
            if (end.StartsWith("called")) tool.PutBack();
            if (end.StartsWith("switched")) tool.Object.Active = false;
            if (end is "let go" or "seen again on its way home") Input.Release();
            Steps(2);
            // Off and on again with no frame in between: the flight home must be finished by that
            // alone.
            if (end.StartsWith("seen")) (tool.Object.Active, tool.Object.Active) = (false, true);
            // From here on the tool must not work any more, whatever the finger does.
            var count = worked.Count;
            // A finger that still moves concerns nobody any more.
            Input.Move(ToPixels(new(250, 40)));
            Steps(2);
            Input.Release();
            Seconds(0.8f);
            // Needed after the case that switched it off; the others are active already.
            tool.Object.Active = true;
            Steps(2);
            Assert.Equal((times, times, count), (taken, home, worked.Count));
            // The picture is back as the tool's one child, at its old place and size.
            Assert.Equal((place, Vector3.One, 1), (picture.Position, picture.LocalScale, tool.Object.Children.Count));
            Assert.False(list.InDrag || TouchLock.Closed);
        }
    }

    [Fact]
    public void A_tool_waits_before_its_shelf_and_not_on_another_one()
    {
        // Wanted gives the point on the screen where the tool is needed, and Stays lets it wait
        // there after the finger has gone.
        var made = Kit.ItemList(130, 350).Holding(Kit.Item<HandTool>("UI/star", more: tool => (tool.Stays, tool.Wanted) = (true, _ => ToPixels(new(-200, 40)))));
        made.Enter(Ui);
        Steps(2);
        var tool = made.GetBelow<HandTool>()!;
        // Set afterwards because it asks the finished list, and asks it anew on each call.
        tool.ShelfEdge = () => made.Get<VimoScrollControl>()!.LeftEdge;
        Input.Press(HitTest.PlaceOf(tool.Object)!.Value);
        Steps(2);
        Input.Release();
        Seconds(2);
        Assert.True(tool.Hangs);
        Assert.False(made.Get<VimoScrollControl>()!.Contains(tool.m_DragTrans.Position));
    }

    /// <summary>Just where it finds room beside the shelf or not, it would leap from below its work to above and back.</summary>
    [Fact]
    public void A_waiting_tool_sways_no_more_than_its_work()
    {
        // The wanted point swings by 12 units to either side and never up or down.
        const float sways = 12;
        var made = Kit.ItemList(130, 350).Holding(Kit.Item<HandTool>("UI/star", more: tool => (tool.Stays, tool.Wanted) = (true, _ => ToPixels(new(-330 + sways * MathF.Sin(Clock.Time * 4), 150)))));
        made.Enter(Ui);
        Steps(2);
        var tool = made.GetBelow<HandTool>()!;
        tool.ShelfEdge = () => made.Get<VimoScrollControl>()!.LeftEdge;
        Tap(tool.Object);
        Seconds(2);
        var places = new List<Vector2>();
        for (var i = 0; i < 100; i++)
        {
            Steps(1);
            places.Add(tool.MiddleOnScreen);
        }
        Assert.True(tool.Hangs);
        // The height may change by 24 units at most, the full width of the swing. The difference
        // of two points takes the middle of the screen out and leaves a length in pixels.
        Assert.InRange(places.Max(place => place.Y) - places.Min(place => place.Y), 0, (ToPixels(new(0, 2 * sways)) - ToPixels(default)).Y);
    }

    [Fact]
    public void A_waiting_tool_goes_home_from_a_button_that_cannot_be_pressed()
    {
        var made = Kit.ItemList(130, 350).Holding(Kit.Item<HandTool>("UI/star", more: tool => (tool.Stays, tool.Wanted) = (true, _ => ToPixels(new(200, 40)))));
        var steps = Kit.ItemList(130, 350).At(-300, 0);
        Ui.Add(made, steps);
        var chosen = SpaCategoryButton.Create(SpaCategory.Mask, steps.Get<VimoScrollControl>()!.GridGroup.Object);
        // It is selected already, so a tap on it chooses nothing, but must send the tool home all
        // the same.
        chosen.SetSelected();
        Steps(10);
        Tap(made.GetBelow<HandTool>()!.Object);
        Seconds(1);
        Assert.NotNull(HandTool.AtWork);
        Tap(chosen.Object);
        Assert.Null(HandTool.AtWork);
    }

    /// <summary>What a child of five does with it: let go, dab, rub beside the place, tap the shelf.</summary>
    [Theory]
    [InlineData("dropped before her")]
    [InlineData("tapped")]
    [InlineData("tapped twice")]
    [InlineData("slipped in a tap")]
    [InlineData("called by a finger that rubs her")]
    public void A_tool_that_stays_waits_for_the_next_finger(string taken)
    {
        var (worked, home) = (new List<Vector2>(), 0);
        // As long as this is true there is work at the place; when it turns false, Wanted gives
        // null.
        var left = true;
        var place = ToPixels(new(-300, 40));
        var made = Kit.ItemList(130, 350).Holding(Kit.Item("UI/coin"), Kit.Item<HandTool>("UI/star", more: tool =>
        {
            tool.Object.Name = "b";
            (tool.Stays, tool.Wanted, tool.Works, tool.BackHome) = (true, _ => left ? place : null, worked.Add, () => home++);
        }), Kit.Item("UI/coin"));
        list = made.Get<VimoScrollControl>()!;
        // Rubbing her without a tool in the hand calls this one.
        made.With<RubbedPlace>(rubbed => rubbed.Tool = _ => Ui.Find("b")!.Get<HandTool>()).Enter(Ui);
        Steps(2);
        var tool = Ui.Find("b")!.Get<HandTool>()!;
        if (taken.StartsWith("dropped")) Follow(Out, lift: true);
        // 22 units to the side are still a tap and not a lift.
        if (taken.StartsWith("slipped")) Follow("0,0 11,0 22,0");
        if (taken.StartsWith("tapped")) Dab(HitTest.PlaceOf(tool.Object)!.Value);
        // "tapped twice" begins with "tapped" as well, so this is its second tap.
        if (taken.EndsWith("twice")) Dab(HitTest.PlaceOf(tool.Object)!.Value);
        if (taken.StartsWith("called"))
        {
            Input.Press(place);
            Seconds(0.4f);
            Input.Release();
        }
        Seconds(1);
        // From here on the five ways must be the same.
        Assert.Same(tool, HandTool.AtWork);
        Assert.True(tool.Hangs && !TouchLock.Closed);

        // It waits for twelve seconds, and anew after each tap on its tile.
        Seconds(9);
        // About ten seconds have gone. Five more would pass the twelve if this tap did not start
        // the wait anew.
        Dab(HitTest.PlaceOf(tool.Object)!.Value);
        Seconds(5);
        Assert.True(tool.Hangs, "It flies home though she has just tapped it again.");

        // Beside it, and the point comes all the same.
        worked.Clear();
        Dab(place + ToPixels(new(30, 0)) - ToPixels(default));
        Seconds(0.7f);
        // The finger was 30 units off, yet the tool works for several frames and ends within 4
        // pixels of the place itself.
        Assert.True(worked.Count > 8 && tool.Hangs, $"{worked.Count}");
        Assert.InRange(Vector2.Distance(worked[^1], place), 0, 4);

        // A finger that comes back at once leads it, and no other tool sends it home.
        Dab(place);
        Input.Press(place);
        Seconds(0.3f);
        Assert.True(tool is { InUse: true, MakesRoom: false });
        Input.Release();
        Seconds(0.7f);

        // With nothing left to do it goes home, and for the first time: the count of 1 covers all
        // that went before.
        left = false;
        Seconds(0.8f);
        Assert.Equal((1, null), (home, HandTool.AtWork));
        Assert.Empty(list.DragRootObj.Children);

        // Taken again, it is never further from its place than the finger, but for a little swing.
        var (tile, finger) = (tool.MiddleOnScreen, ToPixels(default));
        Input.Press(finger);
        for (var step = 0; step < 15; step++)
        {
            Steps(1);
            // The finger moves on after the check, so the tool is measured against the place that
            // the last frame saw.
            Assert.InRange(Vector2.Distance(tool.MiddleOnScreen, tile), 0, Vector2.Distance(finger, tile) + 5);
            Input.Move(finger += new Vector2(20, 0));
        }
        Assert.True(tool.InUse);
        Assert.Empty(Errors);

        static void Dab(Vector2 at)
        {
            Input.Press(at);
            Steps(2);
            Input.Release();
            Steps(2);
        }
    }

    /// <summary>One finger still carries it when another one opens the next things.</summary>
    [Fact]
    public void What_is_carried_goes_with_its_list()
    {
        Build(false, item => item.AutoBack = true);
        Follow(Out, lift: false);
        // The carried item is not in the content now, but must go too. Otherwise its AutoBack
        // would bring it in among x, y and z.
        list.Clear();
        Steps(1);
        foreach (var name in "xyz") content.Add(Named(Kit.Item("UI/star"), name, null));
        Input.Release();
        Seconds(0.6f);
        Assert.Equal("xyz", Order);
        Assert.Empty(list.DragRootObj.Children);
    }

    [Fact]
    public void An_item_is_taken_in_next_to_its_nearest_neighbour()
    {
        Build(false);
        // Between c and d and a little nearer to d, so the guest has to come in just before d.
        var place = content.ToWorld((content.Children[2].LocalPosition * 0.45f) + content.Children[3].LocalPosition * 0.55f);
        var guest = Named(Kit.Item("UI/star"), 'x', null).Enter(Ui);
        guest.Position = place;
        list.Insert(guest);
        Seconds(0.3f);
        Assert.Equal("abcxdefgh", Order);
    }

    [Fact]
    public void Other_items_rise_while_nothing_can_be_touched()
    {
        Build(false);
        // The callback fills the list with the new items; the old eight must be gone by the end.
        list.StartRoutine(list.LoadItemList(() => { foreach (var name in "xyz") content.Add(Named(Kit.Item("UI/star"), name, null)); }));
        Steps(3);
        Assert.True(TouchLock.Closed);
        Seconds(0.8f);
        Assert.Equal("xyz", Order);
        Assert.False(TouchLock.Closed);
        Assert.True(list.ScrollRect.Enabled);
        // And if the list goes in the middle of it?
        list.StartRoutine(list.LoadItemList(null));
        Steps(3);
        // The routine ends with its list and cannot open the lock any more, so the destruction has
        // to do it at once.
        list.Object.Destroy();
        Assert.False(TouchLock.Closed);
    }
}

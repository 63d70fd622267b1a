/*
 * Checks the life of scene objects: when they wake, start, update and go, and how parents, scenes,
 * places and copies behave. Most tests build objects with Seen, whose Witness notes each call as
 * "name.call". Heard returns the notes so far and clears them, so it is also called just to forget
 * what came before. Steps runs whole frames, Errors gathers what was reported, and a Witness's On
 * lets a test act from inside a call.
 */
namespace Tests.Engine;

public sealed class ObjectTests : StageTest
{
    [Fact]
    public void A_tree_is_finished_before_its_root_wakes_and_starts_before_its_first_update()
    {
        // Built from the leaves up, yet silent until Enter. Then the whole tree wakes, parents
        // first, before anyone is switched on. The number in a wake note is the count of children
        // already there: 2 for a.
        var root = Seen("a", Seen("b"), Seen("c"));
        Assert.Equal("", Heard());
        root.Enter();
        Assert.Equal("a.wake(set,2) b.wake(set,0) c.wake(set,0) a.on b.on c.on", Heard());
        Steps(1);
        Assert.Equal("a.start b.start c.start a.update b.update c.update a.late b.late c.late", Heard());
        // The root is already in the scene, so Add wakes the newcomer at once, without waiting for
        // a step.
        root.Add(Seen("d"));
        Assert.Equal("d.wake(set,0) d.on", Heard());
    }

    /// <summary>In the middle of a frame, whoever builds it: nobody sees it before it has started.</summary>
    [Theory]
    [InlineData("routine")]
    [InlineData("delayed call")]
    [InlineData("tween")]
    public void What_is_built_while_the_game_runs_starts_before_its_first_picture(string by)
    {
        var builder = new SceneObject("builder").Enter();
        void Build() => Seen("a").Enter();
        IEnumerator Story()
        {
            yield return null;
            Build();
        }

        if (by == "routine") Routines.Start(null, Story());
        else if (by == "tween") builder.ScaleTo(1, 0).Then(Build);
        else Stage.After(0, builder, Build);
        Steps(1);
        // There is no a.update: the object arrives when this frame's updates are past, but it
        // still starts before its late update.
        Assert.Equal("a.wake(set,0) a.on a.start a.late", Heard());
    }

    [Fact]
    public void An_inactive_branch_sleeps_until_it_is_first_switched_on()
    {
        var branch = Seen("b", Seen("c"));
        branch.Active = false;
        var root = Seen("a", branch).Enter();
        // The sleeping branch is counted as a child of a, but neither b nor c hears anything.
        Assert.Equal("a.wake(set,1) a.on", Heard());
        branch.Active = true;
        Assert.Equal("b.wake(set,1) c.wake(set,0) b.on c.on", Heard());
        root.Active = false;
        Assert.Equal("a.off b.off c.off", Heard());
        Steps(1);
        Assert.Equal("", Heard());
        root.Active = true;
        Steps(1);
        // Waking happens once, so switching on again only says "on". The starts come this late
        // because no step has run while the tree was active.
        Assert.Equal("a.on b.on c.on a.start b.start c.start a.update b.update c.update a.late b.late c.late", Heard());
    }

    [Fact]
    public void Destroyed_means_absent_at_once_and_callbacks_come_at_the_end_of_the_frame()
    {
        var child = Seen("b");
        var root = Seen("a", child).Enter();
        Steps(1);
        Heard();

        child.Destroy();
        var part = child.Components[0];
        // The == of these types answers null for something destroyed, though the C# reference is
        // still there. Assert.Null would look at the reference, so the comparison is written out.
        Assert.True(child == null);
        Assert.True(part == null);
        Assert.Null(root.Find("b"));
        Assert.Single(root.GetAll<Witness>());
        Assert.Single(root.Children);
        Assert.Equal("", Heard());

        Steps(1);
        // The destroyed child gets no update in its last frame, only its farewell after a's late
        // update.
        Assert.Equal("a.update a.late b.off b.gone", Heard());
        Assert.Empty(root.Children);
    }

    [Fact]
    public void The_interface_follows_what_has_moved_in_space_in_the_same_frame()
    {
        // The sign enters first and updates first, but its Rectangle makes its late update wait
        // for the hand's.
        Seen("sign").With<Rectangle>().Enter();
        Seen("hand").Enter();
        Steps(1);
        Assert.EndsWith("sign.update hand.update hand.late sign.late", Heard());
    }

    [Fact]
    public void Destroying_and_creating_from_inside_any_call_does_no_harm()
    {
        foreach (var moment in new[] { "wake", "on", "start", "update", "late", "off", "gone" })
        {
            var root = new SceneObject("root").Enter();
            var made = 0;
            var victim = Seen("x");
            // Hooked before Enter, or the calls for waking and switching on would be missed.
            victim.Get<Witness>()!.On = call =>
            {
                if (!call.StartsWith(moment)) return;
                victim.Destroy();
                // At "off" and "gone" it is root.Destroy that sets this going, so root is already
                // destroyed and the new object enters without a parent. The count limits how many
                // are made, and it proves below that the moment did come.
                if (made++ < 3) new SceneObject("new").With<Witness>().Enter(root.Destroyed ? null : root);
            };
            victim.Enter(root);
            Steps(2);
            root.Destroy();
            Steps(2);
            Assert.True(victim == null, moment);
            Assert.True(made > 0, moment);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_fault_in_one_component_leaves_the_others_running()
    {
        var bad = Seen("bad");
        bad.Get<Witness>()!.On = call =>
        {
            // The text changes with the number of notes, so being told once can't depend on equal
            // messages. It goes by object, component and call, the part before the colon that is
            // compared below.
            if (call == "update") throw new InvalidOperationException($"oops {Notes.Count}");
            if (call == "late") throw new FormatException("oops");
        };
        bad.Enter();
        Seen("good").Enter();
        Steps(5);
        Assert.Equal(5, Notes.Count(note => note == "good.update"));
        // Each is told once, however often it happens.
        Assert.Equal(["bad (Witness), OnUpdate", "bad (Witness), OnLateUpdate"], Errors.Select(error => error.Split(':')[0]));
    }

    [Fact]
    public void A_room_of_the_stage_that_fails_ends_nobody_elses_frame_and_is_named_once()
    {
        var stored = 0;
        void Fail() => throw new InvalidOperationException("oops");
        void FailToStore(bool lastTime) => Fail();
        void Store(bool lastTime) => stored++;
        Stage.PoseAnimations += Fail;
        // The failing listener is hooked before the good one: in a plain event call its exception
        // would keep Store from being reached.
        Stage.Store += FailToStore;
        Stage.Store += Store;
        try
        {
            Seen("good").Enter();
            Steps(3);
            Assert.Equal(2, Errors.Count);
            Stage.TellQuit();
        }
        finally
        {
            // These events are static and would go on failing in later tests.
            Stage.PoseAnimations -= Fail;
            Stage.Store -= FailToStore;
            Stage.Store -= Store;
        }
        // Three frames each store once and TellQuit stores once more, which makes 4.
        Assert.Equal((3, 4), (Notes.Count(note => note == "good.late"), stored));
    }

    [Fact]
    public void What_is_put_below_something_destroyed_goes_with_it()
    {
        var (parent, moved) = (new SceneObject("parent").Enter(), Seen("moved").Enter());
        parent.Destroy();
        var made = Seen("made").Enter(parent);
        moved.SetParent(parent);
        Assert.True(made == null && moved == null);
        Heard();
        Steps(1);
        // Only the one that had been in the scene before is told "gone"; the one that entered
        // below a destroyed parent isn't.
        Assert.Equal("moved.gone", Heard());
    }

    [Theory]
    // Who moves house while its family wakes or is switched; everybody is on and off with where it is.
    [InlineData("wake", "a")]
    [InlineData("wake", "b")]
    [InlineData("wake", "c")]
    [InlineData("on", "a")]
    [InlineData("on", "b")]
    [InlineData("on", "c")]
    [InlineData("off", "a")]
    [InlineData("off", "b")]
    [InlineData("off", "c")]
    public void Who_leaves_the_family_meanwhile_switches_nobody_else(string moment, string leaves)
    {
        SceneObject a = Seen("a"), b = Seen("b", Seen("below b")), c = Seen("c");
        var family = new SceneObject("family", a, b, c);
        // When b hears the moment, one of the three leaves for the top level, while the family is
        // still being gone through.
        b.Get<Witness>()!.On = call => { if (call.StartsWith(moment)) (leaves == "a" ? a : leaves == "b" ? b : c).SetParent(null); };
        family.Enter();
        if (moment == "off") family.Active = false;
        // For example, when a leaves as b goes off, a has been switched off already, but at the
        // top level it is active again and must be running. Each of the four must also have woken
        // just once, neither skipped nor repeated.
        foreach (var one in new[] { a, b, c, b.Children[0] }) Assert.Equal(one.ActiveInScene, one.Get<Witness>()!.Running);
        Assert.Equal(4, Notes.Count(note => note.Contains("wake")));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Scenes_change_between_frames_and_kept_objects_stay()
    {
        Scenes.Register("one", () => [Seen("first")]);
        Scenes.Register("two", () => [Seen("second")]);
        Scenes.Load("one");
        Steps(2);
        var kept = Seen("kept").Enter();
        kept.KeepAcrossScenes();
        Heard();

        Scenes.Load("two");
        // Load only asks for the change; the old scene stays the active one until the next step
        // has run.
        Assert.Equal("one", Scenes.Active.Name);
        Steps(1);
        Assert.Equal("two", Scenes.Active.Name);
        // The old scene gets its whole last frame before it goes. The new one wakes only after
        // that and has no update yet in this frame.
        Assert.Equal("first.update first.late first.off first.gone second.wake(set,0) second.on", string.Join(" ", Notes.Where(note => !note.StartsWith("kept"))));
        Assert.True(kept != null);
        Assert.NotNull(Scenes.Find("kept"));
        Assert.Null(Scenes.Find("first"));

        Assert.False(Scenes.Load("three"));
        Assert.Contains(Errors, error => error.Contains("three"));
    }

    [Fact]
    public void What_somebody_makes_on_her_way_out_goes_with_the_old_scene()
    {
        Scenes.Register("one", () => [Seen("leaver")]);
        Scenes.Register("two", () => []);
        Scenes.Load("one");
        Steps(1);
        // The new object enters while its scene is being taken down, so it must not slip into the
        // next one.
        Scenes.FindPart<Witness>()!.On = call => { if (call == "gone") Seen("late").Enter(); };
        Scenes.Load("two");
        Steps(1);
        // Whatever was said during the change is thrown away; what counts is that nobody is left
        // to update in the two frames after it.
        Heard();
        Steps(2);
        Assert.Equal("", Heard());
    }

    [Fact]
    public void Back_again_is_never_told_without_gone_before_it()
    {
        Seen("a").Enter();
        Steps(1);
        Heard();
        // Coming back without having been away says nothing, and a second pause in a row isn't
        // told again.
        Stage.TellPause(false);
        Stage.TellPause(true);
        Stage.TellPause(true);
        Stage.TellPause(false);
        Assert.Equal("a.away a.back", Heard());
    }

    [Fact]
    public void What_is_set_while_the_game_quits_is_still_kept()
    {
        // Set from within the quit call, so the preferences have to be written after everybody has
        // been told.
        Seen("a").Enter().Get<Witness>()!.On = call => { if (call == "quit") Preferences.Set("set while quitting", 1); };
        Stage.TellQuit();
        Assert.Contains("set while quitting", File.ReadAllText(Path.Combine(Files.Data, "preferences.json")));
    }

    [Fact]
    public void Places_follow_their_parents_in_both_kinds_of_moving_house()
    {
        var parent = new SceneObject("parent").At(1, 2, 3);
        parent.LocalAngles = new(0, 90, 0);
        parent.LocalScale = new(2);
        var child = new SceneObject("child").At(0, 0, 1).Enter();

        child.SetParent(parent, Placement.KeepWorld);
        // Staying in place below a parent of scale 2 means that the child's own scale must be
        // halved for its world scale to remain 1.
        Close(new(0, 0, 1), child.Position);
        Close(Vector3.One, child.WorldScale);
        child.SetParent(null, Placement.KeepWorld);
        Close(new(0, 0, 1), child.LocalPosition);
        child.SetParent(parent, Placement.KeepLocal);
        // Local (0, 0, 1) is doubled to (0, 0, 2), turned to (2, 0, 0) and moved by (1, 2, 3).
        Close(new(3, 2, 3), child.Position); // +z turned to the right is +x
        Close(new(0, 0, 1), parent.ToLocal(child.Position));

        parent.LocalPosition = default;
        Close(new(2, 0, 0), child.Position);
        // The target is straight above, and the parent's turn and scale must not bend the look.
        child.LookAt(new(2, 5, 0));
        Close(Vector3.UnitY, child.Forward);
        // The child is below this parent already, so the tree would become a ring.
        Assert.Throws<InvalidOperationException>(() => parent.SetParent(child));
    }

    [Theory]
    [InlineData(0, 180, 0, 0, 0, -1)] // looks back
    [InlineData(90, 0, 0, 0, -1, 0)] // looks down
    [InlineData(0, 90, 0, 1, 0, 0)] // looks right
    [InlineData(30, 200, 40, float.NaN, 0, 0)]
    public void Angles_are_left_handed_and_come_back(float x, float y, float z, float forwardX, float forwardY, float forwardZ)
    {
        var thing = new SceneObject();
        thing.LocalAngles = new(x, y, z);
        // NaN marks the row that only checks the way there and back.
        if (!float.IsNaN(forwardX)) Close(new(forwardX, forwardY, forwardZ), thing.Forward);
        var again = Turn.FromAngles(Turn.ToAngles(thing.LocalRotation));
        // Other angles may describe the same turn, so the turns are compared and not the numbers.
        // The sign of a quaternion doesn't matter either.
        Assert.True(MathF.Abs(Quaternion.Dot(again, thing.LocalRotation)) > 0.99999f);
    }

    /// <summary>
    /// Has one member for each case a copy must tell apart: an object of its own tree, a list that
    /// mixes inside and outside, a shared material and a plain value.
    /// </summary>
    sealed class Signpost : Component
    {
        public SceneObject? Points;
        public List<SceneObject> Names = [];
        public Material? Paint;
        public float Height { get; set; }
    }

    [Fact]
    public void A_copy_means_its_own_parts_and_lives_for_itself()
    {
        var (outside, paint) = (new SceneObject("outside"), new Material());
        var arm = new SceneObject("arm").At(1, 2, 3).With<Rectangle>(place => place.Fill(left: 4));
        var post = new SceneObject("post", arm) { Tag = "wood", LocalAngles = new(0, 90, 0) }.With<Rectangle>(place => place.Size = new(100, 50)).With<Signpost>(sign =>
        {
            sign.Points = arm;
            sign.Names = [arm, outside];
            sign.Paint = paint;
            sign.Height = 7;
            sign.Enabled = false;
        }).Enter();

        var copy = post.Copy();
        Assert.Null(copy.Scene);
        var (twin, sign) = (copy.Find("arm")!, copy.Get<Signpost>()!);
        Assert.NotSame(arm, twin);
        // What points into the copied tree is led to the twin there; outside objects and materials
        // stay the same ones.
        Assert.Same(twin, sign.Points);
        Assert.Equal([twin, outside], sign.Names);
        Assert.Same(paint, sign.Paint);
        Assert.Equal((7, false, "wood"), (sign.Height, sign.Enabled, copy.Tag));
        Assert.Equal((arm.LocalPosition, arm.Rectangle!.Size, post.LocalRotation), (twin.LocalPosition, twin.Rectangle!.Size, copy.LocalRotation));

        // Emptying the copy's list and destroying the copy must leave the first post untouched, so
        // the list itself has to be a new one.
        sign.Names.Clear();
        copy.Enter().Destroy();
        Assert.Equal(2, post.Get<Signpost>()!.Names.Count);
        Assert.True(arm.ActiveInScene);
    }

    static void Close(Vector3 wanted, Vector3 found) => Assert.True(Vector3.Distance(wanted, found) < 1e-4f, $"{found} instead of {wanted}");
}

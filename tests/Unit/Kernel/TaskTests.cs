/*
 * Checks the tasks that a TaskFactory makes from routines, loads, waiters and other tasks, and
 * with them the routines, the queue and the dispatcher they are used with. Work and Failing are
 * the routines that are run; Noted writes a task's ending and its frame into Notes, as in
 * "Done@3". Steps moves the clock on frame by frame, and Heard hands over the notes and empties
 * them, so the later parts of a test start afresh. Frame numbers count from the start of the test,
 * not of the task.
 */
using Tests.Engine;

namespace Tests.Kernel;

public sealed class TaskTests : StageTest
{
    readonly Workshop workshop;

    public TaskTests() => workshop = new SceneObject("workshop").Enter().Add<Workshop>();

    /// <summary>
    /// Takes frames + 1 steps: one for each yield and a last one that writes the "!".
    /// </summary>
    IEnumerator Work(string name, int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            Notes.Add($"{name}{i}");
            yield return null;
        }
        Notes.Add($"{name}!");
    }

    static IEnumerator Failing(int after, bool nested = false)
    {
        for (var i = 0; i < after; i++) yield return null;
        if (nested) yield return Failing(0);
        throw new InvalidOperationException("broken");
    }

    ITask Noted(ITask task, string name = "")
    {
        // Has to be added before Start, since a task may already end in there, as "Done@0" shows.
        task.Done += ending => Notes.Add($"{name}{ending}@{Clock.Frame}");
        return task;
    }

    static void StartApplication()
    {
        new SceneObject("application").With<GameApplication>().Enter();
        GameApplication.CreateOrGet();
    }

    /// <summary>
    /// For a routine, a timeout of 0 means no limit, just as -1 does. Half a second is 15 frames of
    /// 1/30 s, and the timeout is told in the frame after.
    /// </summary>
    [Theory]
    [InlineData(0, -1, "Done@0")]
    [InlineData(3, -1, "Done@3")]
    [InlineData(3, 0, "Done@3")]
    [InlineData(30, 0.5f, "Timeout@16")]
    public void A_task_tells_one_ending(int frames, float timeout, string ending)
    {
        Noted(workshop.FromEnumerableAction(() => Work("w", frames))).Start(timeout);
        Steps(40);
        Assert.Equal(ending, Assert.Single(Notes, note => !note.StartsWith('w')));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(2, false)]
    [InlineData(2, true)]
    public void A_failed_task_is_no_success(int after, bool nested)
    {
        foreach (var mode in Enum.GetValues<TaskFactory.ExceptionHandling>())
        {
            // Each task keeps the mode it was made and started with, although the field changes
            // while earlier ones still run. Otherwise the three would share one mode and couldn't
            // leave two errors between them.
            workshop.exceptionHandling = mode;
            Noted(workshop.FromEnumerableAction(() => Failing(after, nested)), mode.ToString()).Start(-1);
        }
        Steps(5);
        Assert.Equal($"ReportAsErrorException@{after} IgnoreException@{after} RaiseException@{after}", Heard());
        Assert.Equal(2, Errors.Count);
        // A failure within Start has no iteration in its text. After two frames it is iteration
        // #3, also when an inner routine threw.
        Assert.Contains(after == 0 ? "exception raised by task []: broken)" : $"exception raised by task [] during iteration #{after + 1}: broken", Errors[0]);
    }

    [Fact]
    public void A_task_that_cant_begin_is_over_at_once()
    {
        // An inactive object can't run routines, so Start itself has to tell the ending.
        workshop.Object.Active = false;
        Noted(workshop.FromEnumerableAction(() => Work("w", 3))).Start(-1);
        Assert.Equal("Cancelled@0", Heard());
    }

    [Fact]
    public void A_task_cancelled_or_left_alone_still_ends()
    {
        var task = Noted(workshop.FromEnumerableAction(() => Work("a", 99)), "a:");
        task.Start(-1);
        Steps(1);
        // Cancelling isn't felt at once: the routine still takes its next step, a2, and ends in
        // that frame.
        task.Cancel();
        Steps(3);
        Assert.Equal("a0 a1 a2 a:Cancelled@2", Heard());

        Noted(workshop.FromEnumerableAction(() => Work("b", 99)), "b:").Start(-1);
        Noted(workshop.GetWaiter(9, 0), "waiter:").Start(-1);
        Noted(workshop.Serialize([workshop.GetWaiter(9, 0)]), "serial:").Start(-1);
        // Routines die with their object, yet whoever listens to the tasks must still hear an
        // ending.
        workshop.Object.Destroy();
        Steps(3);
        Assert.Equal("b0 b:Cancelled@5 waiter:Cancelled@5 serial:Cancelled@5", Heard());
    }

    [Fact]
    public void Parallel_and_serial_tasks_end_when_all_have_ended()
    {
        ITask[] Three() => [workshop.FromEnumerableAction(() => Failing(3)), workshop.FromEnumerableAction(() => Work("a", 5)), workshop.NullTask];
        Noted(workshop.Parallelize(Three()), "par:").Start(-1);
        Steps(4);
        Assert.DoesNotContain(Notes, note => note.StartsWith("par"));
        Steps(4);
        // The failed member doesn't spoil the group. Work "a" is over in frame 5, and the group
        // tells it one frame later.
        Assert.Contains("par:Done@6", Notes);

        Notes.Clear();
        var start = Clock.Frame;
        Noted(workshop.Serialize([workshop.FromEnumerableAction(() => Work("a", 2)), workshop.NullTask, workshop.FromEnumerableAction(() => Work("b", 1))])).Start(-1);
        Steps(10);
        Assert.StartsWith("a0 a1 a! b0 b! Done@", Heard());

        // The timeout holds for the whole row, not for a single member.
        Noted(workshop.Serialize([workshop.FromEnumerableAction(() => Work("c", 99)), workshop.NullTask])).Start(0.2f);
        Steps(20);
        Assert.Single(Notes, note => note.StartsWith("Timeout"));

        Notes.Clear();
        // Handle runs the tasks to their end within the call, without a step of the clock.
        Assert.Equal(TaskEnding.Done, workshop.Serialize([workshop.FromEnumerableAction(() => Work("d", 2)), workshop.NullTask]).Handle());
        Assert.Equal("d0 d1 d!", Heard());
    }

    /// <summary>
    /// Unlike for a routine, 0 is a limit here and ends the task at once. The ten steps go on
    /// beyond the load's four frames, so a second ending would be noticed.
    /// </summary>
    [Theory]
    [InlineData(-1, "Done@4")]
    [InlineData(0, "Timeout@0")]
    [InlineData(0.05f, "Timeout@2")]
    public void A_task_over_a_load_ends_once(float timeout, string ending)
    {
        StartApplication();
        Noted(workshop.FromAsyncOperation(Wait.Frames(4))).Start(timeout);
        Steps(10);
        Assert.Equal(ending, Heard());
    }

    [Fact]
    public void A_load_outlives_the_scene_that_asked_for_it()
    {
        StartApplication();
        Noted(workshop.FromAsyncOperation(Wait.Frames(4))).Start(-1);
        // The load isn't tied to the workshop's object, so here the ending is Done and not
        // Cancelled.
        workshop.Object.Destroy();
        Steps(10);
        Assert.Equal("Done@4", Heard());
    }

    [Fact]
    public void A_load_cannot_be_finished_within_a_frame()
    {
        StartApplication();
        // Handle can't let frames pass, which the load needs, so it gives up with an error.
        Assert.Equal(TaskEnding.Exception, workshop.FromAsyncOperation(Wait.Frames(4)).Handle());
        Assert.Single(Errors);
    }

    [Fact]
    public void A_waiter_waits_for_seconds_then_frames()
    {
        var task = Noted(workshop.GetWaiter(0.5f, 2));
        task.Start(-1);
        Steps(6);
        // Six frames of 1/30 s are 0.2 s, which is 0.4 of the half second. The ending below comes
        // after 15 frames for the time and 2 more.
        Assert.Equal(0.4f, task.Progress, 0.01f);
        Steps(20);
        Assert.Equal("Done@17", Heard());
    }

    [Fact]
    public void A_task_tells_how_far_it_is()
    {
        var task = workshop.FromEnumerableAction(EnumerableAction.Create(() => Work("a", 3), 4, "work"));
        task.Start(-1);
        Steps(1);
        // a0 and a1 have run, and the step to come is counted as well: 3 of the 4 that were
        // announced.
        Assert.Equal(0.75f, task.Progress);
        Assert.Equal("[Task: Routine=work, State=Started]", task.ToString());
    }

    // ------------------------------------------------------------------ routines out of routines

    int StepsOf(IEnumerator routine)
    {
        // Begins at 1 because the last MoveNext, which returns false, does work too.
        var steps = 1;
        while (routine.MoveNext()) steps++;
        return steps;
    }

    [Fact]
    public void Composed_routines_take_their_steps()
    {
        Func<IEnumerator> one = () => Work("a", 2), two = () => Work("b", 1), three = () => Work("c", 3);
        // Four steps and not five: a! and b0 share one, as the next routine begins where the
        // former ends.
        Assert.Equal(4, StepsOf(EnumerableAction.Serialize([one, two])()));
        Assert.Equal("a0 a1 a! b0 b!", Heard());
        // The longer routine takes four steps, and one more is spent on finding that both are
        // over. With an empty list that leaves two.
        Assert.Equal(5, StepsOf(EnumerableAction.Parallelize([three, two])()));
        Assert.Equal("c0 b0 c1 b! c2 c!", Heard());
        Assert.Equal(2, StepsOf(EnumerableAction.Parallelize([])()));
        Assert.Equal(4, StepsOf(EnumerableAction.FromActions([() => { }, () => { }, () => { }])));
        Assert.Equal(1, StepsOf(EnumerableAction.Null.Run()));

        var results = 0;
        var action = EnumerableAction.Create(two, () => 7, 4);
        StepsOf(action.Run(result => results += result));
        StepsOf(action.Run(result => results += result * 10));
        // The first callback stays with the action. The first run adds 7; the second calls both
        // callbacks and adds 7 and 70.
        Assert.Equal(7 + 77, results);
        Assert.Equal(0.75f, action.EstimateProgress(3));
    }

    // ------------------------------------------------------------------ the queue and the dispatcher

    [Fact]
    public void A_queue_does_one_thing_after_the_other_and_goes_on_after_any_ending()
    {
        var queue = new SceneObject("queue").Enter().Add<TaskQueue>();
        // While the queue is inactive it collects and counts, but does nothing.
        queue.Active = false;
        queue.Enqueue(() => Notes.Add("first"), "first");
        queue.Enqueue(() => Failing(1), "second");
        // The condition never comes true, so the timeout has to let the fourth go on.
        queue.Parallelize(() => false, 0.2f, "third");
        queue.Enqueue(() => Work("w", 1), "fourth");
        Steps(3);
        Assert.Empty(Notes);
        Assert.Equal(4, queue.Count);
        queue.Active = true;
        Steps(3);
        Assert.Equal(2, queue.Count);
        Steps(10);
        Assert.Equal("first w0 w!", Heard());
        Assert.Equal(0, queue.Count);

        queue.Enqueue(() => Work("h", 2), "by hand");
        queue.HandleAll();
        Assert.Equal("h0 h1 h!", Heard());
    }

    [Fact]
    public void Posted_actions_run_some_frames_later()
    {
        var dispatcher = new SceneObject("dispatcher").Enter().Add<MonoDispatcher>();
        // A delay of 0 still waits for the next frame, so it runs after the 1 that was posted
        // before it.
        foreach (var delay in new[] { 3, 1, 0 }) dispatcher.Post(() => Notes.Add($"{delay}@{Clock.Frame}"), delay);
        dispatcher.Post(() => throw new InvalidOperationException("post"), 1);
        dispatcher.Post(() => Notes.Add("after"), 1);
        Steps(5);
        Assert.Equal("1@1 0@1 after 3@3", Heard());
        Assert.Single(Errors);

        dispatcher.actionsPerIteration = 2;
        // All five are due in frame 6, but with two for each frame the last has to wait until
        // frame 8.
        for (var i = 0; i < 5; i++) dispatcher.Post(() => Notes.Add($"{Clock.Frame}"), 1);
        Steps(4);
        Assert.Equal("6 6 7 7 8", Heard());
    }

    [Fact]
    public void There_is_always_somebody_to_run_routines()
    {
        workshop.Object.Destroy();
        var home = CoroutineFactory.Instance;
        Scenes.Register("next", () => []);
        Scenes.Load("next");
        Steps(1);
        Assert.Same(home, CoroutineFactory.Instance);
        home.StartCoroutine(() => Work("a", 1));
        Steps(1);
        Assert.Equal("a0 a!", Heard());
    }

    [Fact]
    public void A_routine_can_wait_for_tasks_and_for_two_routines()
    {
        IEnumerator Waiting(object? what)
        {
            yield return what;
            Notes.Add($"over@{Clock.Frame}");
        }
        var never = workshop.FromPredicate(() => false, "never");
        workshop.StartRoutine(Waiting(workshop.StartWait(workshop.NullTask)));
        workshop.StartRoutine(Waiting(workshop.StartWait(never, 0.12f)));
        workshop.StartRoutine(Waiting(workshop.Wait(workshop.FromPredicate(() => false, "not started"), 0.3f)));
        workshop.StartRoutine(Waiting(workshop.Concat(workshop.StartRoutine(Work("", 3)), workshop.StartRoutine(Work("", 1)))));
        Steps(15);
        // The notes are sorted as text, which is the order in time as long as the frames have one
        // digit.
        Assert.Equal(["over@1", "over@3", "over@5", "over@9"], Notes.Where(note => note.StartsWith("over")).Order());
    }
}

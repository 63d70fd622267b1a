/*
 * Pins down in which frame a routine takes its steps, how it ends and what happens to those
 * waiting for it. Most tests start a Story, which notes its name, step and frame, then advance the
 * stage with Steps and compare what Heard returns. Heard also empties the notes, so a later call
 * tells only what is new. The expected numbers rest on 30 frames to a second and on the frame
 * count beginning at 0 in each test.
 */
namespace Tests.Engine;

public sealed class RoutineTests : StageTest
{
    sealed class Host : Component;

    readonly Host host;

    /// <summary>
    /// The base constructor has reset the stage before this runs, so the host enters an empty one.
    /// </summary>
    public RoutineTests() => host = new SceneObject("host").Enter().Add<Host>();

    /// <summary>
    /// Notes a step before each wait and an exclamation mark after the last. Without waits it ends
    /// in its very first step.
    /// </summary>
    IEnumerator Story(string name, params object?[] waits)
    {
        for (var i = 0; i < waits.Length; i++)
        {
            Notes.Add($"{name}{i}@{Clock.Frame}");
            yield return waits[i];
        }
        Notes.Add($"{name}!@{Clock.Frame}");
    }

    [Fact]
    public void The_first_step_runs_inside_the_starting_call_and_each_wait_takes_its_time()
    {
        IEnumerator Waiting()
        {
            // Functions, so that each wait is made only when its turn comes. Made all at once, the
            // 0.1 seconds might be counted from frame 0 rather than from frame 2.
            foreach (var wait in new Func<object?>[] { () => null, () => Wait.Seconds(0), () => Wait.Seconds(0.1f), () => "anything" })
                yield return Story("a", wait());
        }

        host.StartRoutine(Waiting());
        Assert.Equal("a0@0", Heard());
        Steps(8);
        Assert.Equal("a!@1 a0@1 a!@2 a0@2 a!@5 a0@5 a!@6", Heard());
    }

    [Theory]
    [InlineData("null", 1)]
    [InlineData("seconds", 15)]
    [InlineData("real seconds", 15)]
    [InlineData("frames", 7)]
    [InlineData("until", 4)]
    [InlineData("end of frame", 1)]
    [InlineData("story", 2)]
    [InlineData("routine", 2)]
    [InlineData("ended routine", 0)]
    public void A_wait_ends_in_the_right_frame(string kind, int frame)
    {
        // Has no waits, so it is over before StartRoutine returns. Waiting for it later costs no
        // frame, hence the 0 expected for the ended routine.
        var ended = host.StartRoutine(Story("x"));
        object? wait = kind switch
        {
            "null" => null,
            "seconds" => Wait.Seconds(0.5f),
            "real seconds" => Wait.RealSeconds(0.5f),
            "frames" => Wait.Frames(7),
            "until" => Wait.Until(() => Clock.Frame == 4),
            "end of frame" => Wait.EndOfFrame,
            "story" => Story("inner", null, null),
            "routine" => host.StartRoutine(Story("other", null, null)),
            _ => ended,
        };
        Notes.Clear();
        host.StartRoutine(Story("a", wait));
        Steps(20);
        Assert.Equal($"a!@{frame}", Notes.Last(note => note.StartsWith("a!")));
    }

    [Fact]
    public void Pausing_stops_game_seconds_only()
    {
        host.StartRoutine(Story("game", Wait.Seconds(0.2f)));
        host.StartRoutine(Story("real", Wait.RealSeconds(0.2f)));
        // The cast makes this one wait that is null. A bare null would be taken for the whole
        // array, and reading its length would throw.
        host.StartRoutine(Story("frame", (object?)null));
        Clock.Scale = 0;
        Steps(30);
        // The frame count runs on while the scale is 0, and so do real seconds: 0.2 of them are
        // six frames. The game story stays in its first wait until the scale is 1 again.
        Assert.Equal("game0@0 real0@0 frame0@0 frame!@1 real!@6", Heard());
        Clock.Scale = 1;
        Steps(10);
        Assert.StartsWith("game!@", Heard());
    }

    [Fact]
    public void A_routine_ends_with_its_owner_and_gives_back_what_it_held()
    {
        var held = 0;
        IEnumerator Holding()
        {
            held++;
            // The finally block runs only if the stopped routine is disposed; merely forgetting it
            // would leave the count at 1.
            try { while (true) yield return null; }
            finally { held--; }
        }

        foreach (var end in new Action<Host, Routine>[]
        {
            (part, _) => part.Destroy(),
            (part, _) => part.Object.Destroy(),
            (part, _) => part.Object.Active = false,
            (_, routine) => routine.Stop(),
            (part, _) => part.StopAllRoutines(),
        })
        {
            var part = new SceneObject("owner").Enter().Add<Host>();
            var routine = part.StartRoutine(Holding());
            Steps(2);
            Assert.Equal(1, held);
            end(part, routine);
            Steps(2);
            Assert.True(routine.Ended);
            Assert.Equal(0, held);
        }
    }

    /// <summary>What a covered popup does by itself, begun before it was covered and meanwhile.</summary>
    [Fact]
    public void Who_lets_them_rest_finds_her_routines_where_they_were()
    {
        var part = new SceneObject("popup").Enter().Add<Patient>();
        part.StartRoutine(Story("before", (object?)null));
        part.Object.Active = false;
        // Started while its object is off, it doesn't take even its first step inside this call.
        // That step comes in frame 4, once the object is on again.
        part.StartRoutine(Story("meanwhile"));
        Steps(3);
        Assert.Equal("before0@0", Heard());
        part.Object.Active = true;
        Steps(1);
        Assert.Equal("before!@4 meanwhile!@4", Heard());
        part.Object.Active = false;
        var last = part.StartRoutine(Story("last"));
        part.Object.Destroy();
        Steps(2);
        // Resting doesn't outlast the owner: destroying it ends the routine, though it never took
        // a step.
        Assert.True(last.Ended);
        Assert.Equal("", Heard());
    }

    /// <summary>
    /// With this set, routines are kept while the object is off, and go on when it is on again,
    /// instead of ending.
    /// </summary>
    sealed class Patient : Component { protected override bool RoutinesRest => true; }

    [Fact]
    public void A_fault_ends_only_its_own_routine_is_named_and_releases_who_waited()
    {
        IEnumerator Failing()
        {
            yield return null;
            throw new InvalidOperationException("oops");
        }

        var failing = host.StartRoutine(Failing());
        host.StartRoutine(Story("waiting", failing));
        host.StartRoutine(Story("other", null, null));
        Steps(4);
        // The fault comes in frame 1, and whoever waited goes on in that same frame, as after an
        // ordinary end.
        Assert.Contains("waiting!@1", Notes);
        Assert.Contains("other!@2", Notes);
        Assert.Contains("Failing", Assert.Single(Errors));
    }

    [Fact]
    public void A_routine_may_stop_itself_in_its_last_step()
    {
        Routine? own = null;
        IEnumerator Stopping()
        {
            // This wait must come first: the first step runs inside StartRoutine, before its
            // result has been assigned to own.
            yield return null;
            own!.Stop();
            Notes.Add("the rest still runs");
            yield return null;
            Notes.Add("but no further");
        }
        own = host.StartRoutine(Stopping());
        Steps(3);
        Assert.Equal("the rest still runs", Heard());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Who_was_destroyed_in_this_frame_takes_no_further_step()
    {
        var other = new SceneObject("other").Enter().Add<Host>();
        IEnumerator Destroys()
        {
            yield return null;
            other.Object.Destroy();
        }

        // Started before the other routine, so in frame 1 it destroys the other's owner before
        // that one's turn comes.
        host.StartRoutine(Destroys());
        other.StartRoutine(Story("a", null, null));
        Steps(3);
        Assert.Equal("a0@0", Heard());
    }
}

/*
 * Checks the container that makes and fills objects, the signals it hands out, the contexts that
 * fill views, and the commands tied to signals. The small classes between the tests are the
 * objects to be made; many of them write a word into the shared list steps, and a test compares
 * the joined words to prove order and number. Exceptions thrown by listeners, commands and first
 * steps are expected in Errors, not at the caller.
 */
using Tests.Engine;

namespace Tests.Kernel;

public sealed class InjectionTests : StageTest
{
    static readonly List<string> steps = [];
    readonly Container main = new();

    /// <summary>
    /// The list is static so that the nested classes can reach it. The test framework makes a new
    /// instance per test, so clearing it here keeps the words of one test out of the next.
    /// </summary>
    public InjectionTests() => steps.Clear();

    sealed class Ring : Signal;
    sealed class Named : Signal<string, int>;
    interface IBell { string Sound { get; } }
    sealed class Bell : IBell { public string Sound => "ding"; }
    sealed class Horn : IBell { public string Sound => "toot"; }

    /// <summary>
    /// Takes its needs in four ways: by constructor, property, private field and an optional field
    /// that stays null when nothing is bound.
    /// </summary>
    sealed class Tower(IBell bell)
    {
        public readonly string Heard = bell.Sound;
        [Inject] public Ring Ring { get; private set; } = null!;
        [Inject] readonly Village village = null!;
        [Inject(Optional = true)] readonly IDisposable? nobody = null;
        public int Inits;
        /// <summary>
        /// Adds 1 only if everything needed is there and the optional one is not. A call too early
        /// gives 100 and a second call gives 2, so the expected 1 rules out both.
        /// </summary>
        [PostConstruct] void Init() => Inits += village != null && Ring != null && nobody == null ? 1 : 100;
    }

    sealed class Village
    {
        [Inject] public Tower Tower = null!;
    }

    /// <summary>
    /// Tower and Village need each other. That works because the circle runs through members, which
    /// can be filled after both objects exist. Ring is never bound, as a signal is made on demand.
    /// </summary>
    [Fact]
    public void An_object_gets_what_it_needs_before_its_own_first_step()
    {
        main.Bind<IBell>().To<Bell>();
        main.Bind<Tower>();
        main.Bind<Village>();
        var tower = main.Get<Village>().Tower;
        Assert.Same(tower, main.Get<Tower>());
        Assert.Equal(("ding", 1), (tower.Heard, tower.Inits));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Bindings_are_single_new_named_doubled_or_values()
    {
        main.Bind<Bell>().And<IBell>();
        Assert.Same(main.Get<Bell>(), main.Get<IBell>());
        // A named binding stands beside the unnamed one and does not replace it.
        main.Bind<IBell>("loud").To<Horn>();
        Assert.Equal("ding toot", $"{main.Get<IBell>().Sound} {main.Get<IBell>("loud").Sound}");
        main.Bind<Horn>().NewEachTime();
        Assert.NotSame(main.Get<Horn>(), main.Get<Horn>());
        main.Bind<string>().ToValue("value");
        Assert.Equal("value", main.Get<string>());

        main.Unbind<IBell>("loud");
        // Find answers null for what is not bound, where Get throws.
        Assert.Null(main.Find<IBell>("loud"));
        Assert.Throws<InjectionException>(() => main.Get<IBell>("loud"));
        // A type that does not serve the interface is refused when it is bound, not when it is
        // first asked for.
        Assert.Throws<BinderException>(() => main.Bind<IBell>("x").To<Village>());
        // Afterwards both types lead to one object, although Horn was bound above to be new each
        // time.
        main.Wire<IBell, Horn>();
        Assert.Same(main.Get<Horn>(), main.Get<IBell>());
    }

    /// <summary>
    /// Needs itself in its constructor, so no order of making can work. Get has to report this
    /// instead of calling itself without end.
    /// </summary>
    sealed class Snake(Snake tail)
    {
        public readonly Snake Tail = tail;
    }

    sealed class Careless
    {
        [Inject] public Village Village = null!;
        [Inject] public Ring Ring = null!;
        [PostConstruct] void Init() => throw new InvalidOperationException("init");
    }

    /// <summary>
    /// A missing member and a failing first step are both reported, in that order, and the object
    /// is still handed out with the rest filled. Village is not bound here and, unlike a signal, is
    /// not made on demand.
    /// </summary>
    [Fact]
    public void What_cannot_be_made_is_said_and_spares_the_rest()
    {
        main.Bind<Snake>();
        Assert.Throws<InjectionException>(() => main.Get<Snake>());
        main.Bind<Careless>();
        Assert.NotNull(main.Get<Careless>().Ring);
        Assert.Contains("Careless needs Village", Errors[0]);
        Assert.Contains("init", Errors[1]);
    }

    sealed class Late
    {
        /// <summary>
        /// Static, so it stays true for the rest of the run once the test has set it.
        /// </summary>
        public static bool Ready;
        [Inject] public Bell Bell = null!;
        public Late() { if (!Ready) throw new InvalidOperationException("not yet"); }
    }

    sealed class Waiting
    {
        [Inject] public Late Late = null!;
    }

    /// <summary>
    /// Unlike a missing member, an exception in a constructor reaches the caller. The failed
    /// attempt must not be kept: the second Get has to build Waiting again and fill it to the end.
    /// </summary>
    [Fact]
    public void Nobody_gets_what_is_only_half_filled()
    {
        main.Bind<Bell>();
        main.Bind<Late>();
        main.Bind<Waiting>();
        Assert.Throws<InvalidOperationException>(() => main.Get<Waiting>());
        Late.Ready = true;
        Assert.NotNull(main.Get<Waiting>().Late.Bell);
    }

    /// <summary>
    /// The child container hands out a signal before anyone binds it, and a later Bind in the
    /// parent keeps that object, so early listeners are not lost. ReBind in the child replaces it
    /// for both containers, while BindHere gives the child one of its own.
    /// </summary>
    [Fact]
    public void A_signal_asked_for_early_is_the_one_bound_later_until_it_is_bound_anew()
    {
        var game = new Container(main);
        var early = game.Get<Ring>();
        main.Bind<Ring>();
        Assert.Same(early, main.Get<Ring>());
        game.ReBind<Ring>();
        Assert.NotSame(early, main.Get<Ring>());
        Assert.Same(main.Get<Ring>(), game.Get<Ring>());
        game.BindHere<Ring>();
        Assert.NotSame(main.Get<Ring>(), game.Get<Ring>());
    }

    /// <summary>
    /// Adding First twice counts once. During the first round Last is removed before its turn and
    /// stays silent, and "late" has to wait for the next round. The listener that throws does not
    /// stop "end". The second round, without First, gives "end late".
    /// </summary>
    [Fact]
    public void Listeners_hear_once_in_order_and_may_come_and_go_meanwhile()
    {
        var ring = new Ring();
        void Last() => steps.Add("last");
        void First()
        {
            steps.Add("first");
            ring.RemoveListener(Last);
            ring.AddListener(() => steps.Add("late"));
        }
        ring.AddListener(First);
        ring.AddListener(First);
        ring.AddOnce(() => steps.Add("once"));
        ring.AddListener(() => throw new InvalidOperationException("deaf"));
        ring.AddListener(Last);
        ring.AddListener(() => steps.Add("end"));
        ring.Dispatch();
        Assert.Equal("first once end", string.Join(" ", steps));
        Assert.Contains("deaf", Assert.Single(Errors));
        ring.RemoveListener(First);
        ring.Dispatch();
        Assert.Equal("first once end end late", string.Join(" ", steps));
    }

    sealed class Deaf : Component
    {
        public void Hear() => steps.Add("heard");
    }

    /// <summary>
    /// The listener is never removed; destroying its object is enough to silence it, so the word is
    /// written once for two dispatches.
    /// </summary>
    [Fact]
    public void The_destroyed_hear_nothing()
    {
        var ring = new Ring();
        var ear = new SceneObject("ear").Enter().Add<Deaf>();
        ring.AddListener(ear.Hear);
        ring.Dispatch();
        ear.Object.Destroy();
        ring.Dispatch();
        Assert.Single(steps);
    }

    /// <summary>
    /// The inner round runs to its end before the outer one goes on, which gives "in0 in1 after
    /// after". "once" is heard a single time, so it must be taken off before the inner round
    /// begins.
    /// </summary>
    [Fact]
    public void A_signal_can_be_sent_from_within()
    {
        var ring = new Ring();
        var depth = 0;
        ring.AddOnce(() => steps.Add("once"));
        ring.AddListener(() =>
        {
            steps.Add($"in{depth}");
            // Only the first call sends again; without this condition the signal would call itself
            // forever.
            if (depth++ == 0) ring.Dispatch();
        });
        ring.AddListener(() => steps.Add("after"));
        ring.Dispatch();
        Assert.Equal("once in0 in1 after after", string.Join(" ", steps));
    }

    sealed class Context(Component view) : BaseContext(view);

    sealed class Eye : Component, IView
    {
        public bool registeredWithContext { get; set; }
        [Inject] public Ring? Ring { get; private set; }
        public int Inits;
        [PostConstruct] void Init() => Inits++;
    }

    /// <summary>
    /// Adding the root also fills the view two levels below, although that one is inactive and a
    /// plain object lies between. Adding it again by itself must not run its first step a second
    /// time.
    /// </summary>
    [Fact]
    public void A_context_fills_a_view_and_all_below_it_once()
    {
        SceneObject hidden = new SceneObject("hidden").With<Eye>(), root = new SceneObject("root", new SceneObject("between", hidden)).With<Eye>().Enter();
        hidden.Active = false;
        var context = new Context(root.Get<Eye>()!);
        context.AddView(root.Get<Eye>()!);
        context.AddView(hidden.Get<Eye>()!);
        Assert.Equal((1, 1), (root.Get<Eye>()!.Inits, hidden.Get<Eye>()!.Inits));
        Assert.Same(context.Get<Ring>(), hidden.Get<Eye>()!.Ring);
    }

    // ------------------------------------------------------------------ commands

    static Action? release;

    /// <summary>
    /// Stays retained after Execute and leaves its Release in a static field, so that a test
    /// decides when the command ends.
    /// </summary>
    sealed class Hold : Command
    {
        public override void Execute()
        {
            steps.Add("hold");
            Retain();
            release = Release;
        }
    }

    /// <summary>
    /// Lets go while Execute is still running, and once too often. The sequence must move on by one
    /// command, not by two.
    /// </summary>
    sealed class HoldBriefly : Command
    {
        public override void Execute()
        {
            steps.Add("briefly");
            Retain();
            Release();
            Release();
        }
    }

    sealed class Fail : Command
    {
        public override void Execute() => throw new InvalidOperationException("fail");
    }

    sealed class Next(Ring ring) : Command
    {
        public override void Execute() => steps.Add(ring != null ? "next" : "");
    }

    /// <summary>
    /// Gets the number by constructor and the text by field, both from the values sent with the
    /// signal.
    /// </summary>
    sealed class Say(int number) : Command
    {
        [Inject] readonly string text = "";
        public override void Execute() => steps.Add(text + number);
    }

    /// <summary>
    /// The first dispatch stops at Hold, and the second does nothing because of Once. The first
    /// release moves on through Fail, whose exception is reported without ending the sequence, to
    /// Next; the extra release is ignored.
    /// </summary>
    [Fact]
    public void A_sequence_waits_for_each_command_whenever_it_lets_go()
    {
        main.On<Ring>().To<HoldBriefly>().To<Hold>().To<Fail>().To<Next>().Once().InSequence();
        main.Get<Ring>().Dispatch();
        main.Get<Ring>().Dispatch();
        Assert.Equal("briefly hold", string.Join(" ", steps));
        release!();
        release();
        Assert.Equal("briefly hold next", string.Join(" ", steps));
        Assert.Contains("fail", Assert.Single(Errors));
    }

    /// <summary>
    /// Without InSequence a retained Hold does not keep Say waiting. Naming Say a second time does
    /// not make it run twice.
    /// </summary>
    [Fact]
    public void Plain_commands_run_at_each_dispatch_with_its_values()
    {
        main.On<Named>().To<Hold>().To<Say>();
        main.On<Named>().To<Say>();
        main.Get<Named>().Dispatch("a", 1);
        main.Get<Named>().Dispatch("b", 2);
        Assert.Equal("hold a1 hold b2", string.Join(" ", steps));
        // The new signal comes without the commands of the old one, so the list stays at four
        // words.
        main.ReBind<Named>();
        main.Get<Named>().Dispatch("c", 3);
        Assert.Equal(4, steps.Count);
    }
}

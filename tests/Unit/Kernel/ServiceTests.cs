/*
 * Checks how a ServiceResolver finds somebody to serve an interface. Workers write their name into
 * Notes when their initializer begins, so Notes tells who was tried and in which order. The
 * constructor makes the known interfaces ICook and IWaiter; the tests add workers or factories and
 * then ask with Get, which either returns the service or calls back. A last test makes objects
 * from type names.
 */
using Tests.Engine;

namespace Tests.Kernel;

public sealed class ServiceTests : StageTest
{
    interface ICook : IService;
    interface IWaiter : IService;

    class Worker(string name, List<string> notes, int frames = 0, bool fails = false) : IService
    {
        public string Name => name;

        public ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.FromEnumerableAction(Arrive);

        IEnumerator Arrive()
        {
            // Noted before the waiting and the failure, so those who fail show up too.
            notes.Add(name);
            for (var i = 0; i < frames; i++) yield return null;
            if (fails) throw new InvalidOperationException(name);
        }
    }

    sealed class Cook(string name, List<string> notes, int frames = 0, bool fails = false) : Worker(name, notes, frames, fails), ICook;
    sealed class Both(string name, List<string> notes, int frames = 0, bool fails = false) : Worker(name, notes, frames, fails), ICook, IWaiter;

    readonly ServiceResolver resolver;

    public ServiceTests()
    {
        resolver = new(new SceneObject("workshop").Enter().Add<Workshop>(), 0);
        // Two of the four count: string is no service, and ICook is there twice.
        Assert.Equal(2, resolver.AddServices(typeof(ICook), typeof(string), typeof(IWaiter), typeof(ICook)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_first_who_arrives_well_serves(bool atOnce)
    {
        resolver.AddProvider(new Cook("last", Notes), 9);
        resolver.AddProvider(new Cook("broken", Notes, 2, fails: true), -5);
        resolver.AddProvider(new Both("both", Notes, 3), 1);
        // The lowest number is tried first: "broken" (-5) fails after two frames, then "both" (1)
        // arrives after three. "last" (9) and the factory are never needed.
        resolver.AddProvider(() => new Cook("stand-in", Notes));

        ICook? cook = null;
        // This Get runs the waiting frames within the call; the one with a callback needs the
        // steps below.
        if (atOnce) cook = resolver.Get<ICook>();
        else resolver.Get<ICook>((ending, found) => cook = ending.IsOk() ? found : null);
        Steps(10);
        Assert.Equal("both", ((Worker)cook!).Name);
        Assert.Equal("broken both", Heard());
        Assert.Single(Errors);

        Assert.Same(cook, resolver.Get<IWaiter>());
        // Whoever failed is struck off, and the factory hasn't added anybody.
        Assert.Equal("last both", string.Join(" ", resolver.Providers.Cast<Worker>().Select(worker => worker.Name)));
        Assert.Empty(Notes);
    }

    [Fact]
    public void Who_stands_in_is_made_only_when_all_others_have_failed()
    {
        resolver.AddProvider(new Cook("broken", Notes, fails: true), 0);
        // A factory may return null; the next one is then asked.
        resolver.AddProvider<Both>(() => null);
        resolver.AddProvider(() => new Cook("stand-in", Notes));
        Assert.Equal("stand-in", ((Worker)resolver.Get<ICook>()!).Name);
        Assert.Same(resolver.Get<ICook>(), resolver.Get<ICook>());
        Assert.Equal("broken stand-in", Heard());
    }

    [Fact]
    public void Who_asks_is_answered_even_when_nobody_can_be_made()
    {
        TaskEnding? answer = null;
        resolver.Get<IWaiter>((ending, _) => answer = ending);
        // The answer comes within the call, without a step, so nobody is left waiting.
        Assert.Equal(TaskEnding.Cancelled, answer);

        answer = null;
        resolver.AddProvider<Both>(() => throw new InvalidOperationException("factory"));
        resolver.Get<IWaiter>((ending, _) => answer = ending);
        Assert.Equal(TaskEnding.Cancelled, answer);
        Assert.Contains("factory", Assert.Single(Errors));
    }

    // ------------------------------------------------------------------ by their names

    [Fact]
    public void Services_can_be_made_by_name()
    {
        Assert.IsType<NullBackButtonService>(ReflectionUtils.Create(nameof(NullBackButtonService)));
        Assert.Null(ReflectionUtils.Create(nameof(ServerAddress) + "es"));
        Assert.Equal([typeof(GameRoot)], ReflectionUtils.FindTypes(nameof(GameRoot), typeof(Component)));
        // Arguments that fit no constructor give null instead of an exception.
        Assert.Null(ReflectiveFactory<ILocalGameNotifiation>.CreateProvider(["title", 1]));
        Assert.Equal("title", ReflectiveFactory<ILocalGameNotifiation>.CreateProvider(["title", "body", "image", DateTime.MinValue])?.Title);
        Assert.IsType<NullModalityManager>(ReflectiveFactory<IModalityManager>.FindProvider());
    }
}

/*
 * Checks how a ModuleContainer brings up the modules of a scene object and starts them. Build
 * makes four small modules that write their name into Notes when ready and their name with "!"
 * when started, and Settle runs Init for a range of stages until its callback comes. The tests
 * then read the order from Notes and failures from Errors. A last test uses a module that has no
 * initializer to give.
 */
using Tests.Engine;

namespace Tests.Kernel;

public sealed class ModuleTests : StageTest
{
    abstract class Part : Module
    {
        public List<string> Notes = null!;
        public int Frames;
        public bool Fails;

        protected override IEnumerator ModuleInitializer()
        {
            for (var i = 0; i < Frames; i++) yield return null;
            if (Fails) throw new InvalidOperationException("module");
            Notes.Add(GetType().Name);
        }

        public override void StartModule()
        {
            Notes.Add(GetType().Name + "!");
            if (Stage == 7) throw new InvalidOperationException("start");
        }
    }

    sealed class Early : Part;
    sealed class Slow : Part;
    sealed class Quick : Part;
    sealed class Late : Part;

    ModuleContainer Build(bool slowFails = false)
    {
        SceneObject Make<T>(int stage, int frames = 0, bool fails = false) where T : Part, new() =>
            new SceneObject(typeof(T).Name).With<T>(part => (part.Notes, part.loadingStage, part.Frames, part.Fails) = (Notes, stage, frames, fails));
        // The children stand out of stage order, so the order in Notes comes from the stages and
        // the frames, not from this list.
        var home = new SceneObject("home", Make<Late>(7), Make<Slow>(0, 10, slowFails), Make<Quick>(0, 1), Make<Early>(int.MinValue)).With<Workshop>().Enter();
        var workshop = home.Get<Workshop>()!;
        return new(workshop, new ServiceResolver(workshop, 0));
    }

    void Settle(ModuleContainer modules, int from, int to)
    {
        var done = false;
        // Both ends of the range count: 0 to 0 brings up stage 0. Thirty steps leave room for
        // Slow's ten frames.
        modules.Init(from, to, () => done = true);
        for (var i = 0; i < 30 && !done; i++) Stage.Step();
        Assert.True(done);
    }

    [Fact]
    public void Modules_come_up_by_stage_and_start_when_all_are_there()
    {
        var modules = Build();
        Settle(modules, int.MinValue, -1);
        Assert.Equal("Early", Heard());
        Settle(modules, 0, 0);
        // Modules of one stage come up side by side: Quick needs one frame and overtakes Slow.
        Assert.Equal("Quick Slow", Heard());
        modules.Start();
        Assert.Equal("Early! Quick! Slow!", Heard());

        Assert.NotNull(modules.Get<Late>());
        // Asked for after Start, Late is brought up and started on the spot. Its start throws,
        // which is recorded as an error, yet the module is still handed out.
        Assert.Equal("Late Late!", Heard());
        Assert.Contains("start", Assert.Single(Errors));
        modules.Start();
        Assert.Empty(Notes);
    }

    [Fact]
    public void A_failed_module_is_neither_ready_nor_does_it_end_its_stage_early()
    {
        var modules = Build(slowFails: true);
        var waited = Clock.Frame;
        Settle(modules, 0, int.MaxValue);
        // Slow fails after ten frames, and the stage waits for that.
        Assert.InRange(Clock.Frame - waited, 10, 13);
        modules.Start();
        // Late comes before Quick, so stages within one range don't wait for each other, and its
        // failing start doesn't keep Quick from starting.
        Assert.Equal("Late Quick Late! Quick!", Heard());
        Assert.Null(modules.Get<Slow>());
        modules.Get<Slow>((ending, module) => Notes.Add($"{ending} {module == null}"));
        modules.Get<Early>((ending, module) => Notes.Add($"{ending} {module == null}"));
        // The callback hears of Early between its initializer and its start.
        Assert.Equal("Cancelled True Early Done False Early!", Heard());
    }

    sealed class Empty : Component, IModule
    {
        public bool Fails;
        public int Stage => 0;
        public ITask? GetInitializer(IModuleContainer moduleContainer) => Fails ? throw new InvalidOperationException("initializer") : null;
        public void StartModule() { }
        public void StopModule() { }
        public void Terminate() { }
        public void UpdateModule(float timeDelta) { }
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void A_module_that_nobody_can_bring_up_has_failed_and_whoever_asked_hears_it(bool fails, int errors)
    {
        var workshop = new SceneObject("home").With<Workshop>().With<Empty>(empty => empty.Fails = fails).Enter().Get<Workshop>()!;
        var modules = new ModuleContainer(workshop, new ServiceResolver(workshop, 0));
        modules.Get<Empty>((ending, module) => Notes.Add($"{ending} {module == null}"));
        Assert.Equal("Exception True", Heard());
        Settle(modules, int.MinValue, int.MaxValue);
        Assert.Equal(errors, Errors.Count);
    }
}

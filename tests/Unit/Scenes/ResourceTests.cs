/*
 * Exercises load requests, the resource registry and the runner behind them. Resources are
 * registered as factories under a path, then loaded directly or through a request that Routines
 * drives, and compared by identity. Whatever is asserted before Steps must already hold when
 * Routines.Start returns.
 */
using System.Runtime.CompilerServices;
using Game;
using Tests.Engine;

namespace Tests.Loading;

public sealed class ResourceTests : StageTest
{
    /// <summary>
    /// The captured steps is counted down in place, so new(0) is through at its first tick and
    /// new(1) at its second. A failing job ticks to the end too and only then refuses in
    /// LoadFinish.
    /// </summary>
    sealed class Job(int steps, bool fails = false) : LoadRequest
    {
        protected override float RequestProgress => 0.5f;
        protected override bool LoadTick() => --steps < 0;
        protected override bool LoadFinish() => !fails;
    }

    [Fact]
    public void A_group_loads_one_after_the_other_and_goes_on_after_a_failure()
    {
        List<string> told = [];
        Job?[] jobs = [new(1), null, new(0, fails: true), new(2)];
        // The group asks for a job only when its turn comes, so each note counts the jobs done by
        // then. Job 3 is told "3 after 2" because the null is passed over and the failed job
        // counts as done.
        var group = new GroupLoadRequest<int>([0, 1, 2, 3], i => { told.Add($"{i} after {jobs.Count(job => job?.IsDone == true)}"); return jobs[i]; });
        group.OnCompleted += _ => told.Add("done");
        Routines.Start(null, group);
        // The first of four jobs stands at 0.5, which makes 0.5 / 4 = 0.125.
        Assert.Equal(0.125f, group.Progress);
        Steps(10);
        Assert.Equal(["0 after 0", "1 after 1", "2 after 1", "3 after 2", "done"], told);
        Assert.Equal((true, 1f, "2: error [load finish [failed].].\n"), (group.IsDone, group.Progress, group.Error));
        group.OnCompleted += _ => told.Add("late");
        Assert.Equal("late", told[^1]);
    }

    [Fact]
    public void Resources_come_from_the_game_itself()
    {
        Resources.Register("test/stone", () => new Material());
        var request = ResourceManager.LoadAsync<Material>("test/stone")!;
        Routines.Start(null, request);
        Assert.Same(ResourceManager.Load<Material>("test/stone"), request.Asset);

        var missing = ResourceManager.LoadAsync<Picture>("test/stone")!;
        Routines.Start(null, missing);
        Assert.Equal((null, true), (missing.Asset, missing.HasError));

        Assert.True(ResourceManager.Init("""{"LocationDatas": [{"Id": "far away", "Location": 1}]}"""));
        Assert.Equal(["far away"], ResourceManager.GetAllLocationIds());
        // A configuration that can't be read also drops the locations of the one before.
        Assert.False(ResourceManager.Init("nonsense"));
        Assert.Empty(ResourceManager.GetAllLocationIds());
    }

    [Fact]
    public void Cleaning_up_forgets_what_nobody_holds()
    {
        var made = 0;
        Resources.Register("test/dust", () => { made++; return new Material(); });
        Resources.Register("test/vase", () => new Material());
        Touch("test/dust");
        var vase = Resources.Load<Material>("test/vase");
        Resources.UnloadUnused();
        Assert.Same(vase, Resources.Load<Material>("test/vase"));
        Assert.Equal(1, made);
        Touch("test/dust");
        Assert.Equal(2, made);
    }

    /// <summary>
    /// Inlined, the call could leave the material referenced from the test's own frame, and
    /// UnloadUnused might then find it still held.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void Touch(string path) => Resources.Load<Material>(path);

    [Fact]
    public void The_runner_outlives_scenes()
    {
        var runner = ResourceManager.AsyncHelper;
        Assert.Same(runner, ResourceManager.AsyncHelper);
        Scenes.Register("test empty", () => []);
        ResourceManager.LoadScene("test empty");
        Steps(2);
        Assert.Same(runner, ResourceManager.AsyncHelper);
        runner.Object.Destroy();
        Assert.NotSame(runner, ResourceManager.AsyncHelper);
    }
}

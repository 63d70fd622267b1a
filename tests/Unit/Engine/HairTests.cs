namespace Tests.Engine;

/// Loose hair swings after her head.
public sealed class HairTests : StageTest
{
    readonly SceneObject girl = new Model { Skeleton = global::Studio.People.Skeleton.Bones }.Build();
    readonly HairSway hair;

    public HairTests()
    {
        hair = girl.Add<HairSway>();
        girl.Enter();
        Stage.Step();
    }

    Vector3 Lean => hair.Lean(0).AsVector3();

    /// A run that begins, a hop, a stop.
    static Vector3 Way(float time) => new(0, 0.3f * MathF.Max(MathF.Sin(time * 5), 0), 1.5f * MathF.Min(time * time, 2 * time - 1));

    void Run(int frames, float from, float to)
    {
        for (var i = 1; i <= frames; i++)
        {
            girl.LocalPosition = Way(float.Lerp(from, to, (float)i / frames));
            Stage.Step((to - from) / frames);
        }
    }

    [Fact]
    public void It_trails_alike_on_quick_slow_and_stumbling_machines()
    {
        Vector3 Trailing(params int[] frames)
        {
            girl.Active = false;
            girl.LocalPosition = default;
            girl.Active = true;
            Stage.Step();
            for (var i = 0; i < frames.Length; i++) Run(frames[i], i * 0.3f, (i + 1) * 0.3f);
            return Lean;
        }

        var smooth = Trailing(36, 36, 36, 36);
        Assert.InRange(smooth.Z, -1.5f, -0.2f);
        foreach (var frames in (int[][])[[18, 18, 18, 18], [9, 9, 9, 9], [36, 5, 18, 7]])
            Assert.InRange(Vector3.Distance(smooth, Trailing(frames)), 0, 0.01f);
    }

    [Fact]
    public void It_stands_still_in_a_pause_and_hangs_quietly_after_a_cut()
    {
        Run(20, 0, 0.7f);
        var before = Lean;
        Clock.Scale = 0;
        Steps(10);
        Assert.Equal(before, Lean);
        Clock.Scale = 1;
        girl.LocalPosition += new Vector3(0.4f, 0, 0);
        girl.LocalAngles = new(0, 180, 0);
        Steps(1);
        Assert.Equal(0, Lean.Length(), 3);
        Steps(10);
        Assert.Equal(0, Lean.Length(), 3);
    }

    [Fact]
    public void Whatever_she_does_it_never_bends_into_her()
    {
        for (var round = 0; round < 360; round += 15)
            for (var way = 0; way < 360; way += 15)
                foreach (var up in (float[])[-2, 0, 1, 2.7f])
                {
                    var (sin, cos) = MathF.SinCos(round * MathF.PI / 180);
                    var (x, z) = MathF.SinCos(way * MathF.PI / 180);
                    Vector3 rest = new(sin * 0.1f, 0.95f, cos * 0.1f), bent = HairSway.Bent(rest, new(x * 1.8f, up, z * 1.8f, 1.15f));
                    Assert.InRange(new Vector2(bent.X, bent.Z).Length(), 0.0999f, 0.4f);
                }
    }
}

/*
 * Puts a real haircut on a bare skeleton, moves the girl and measures where the hair joints go.
 * The constructor builds her anew for each test and takes one step, after which the hair hangs as
 * it was cut. Move sets her pose for a moment, Run plays it in equal steps, and Places is what the
 * tests compare.
 */
using Studio;

namespace Tests.Engine;

/// <summary>Loose hair has weight.</summary>
public sealed class HairTests : StageTest
{
    readonly SceneObject girl = new Model { Skeleton = global::Studio.People.Skeleton.Bones }.Build();
    readonly SceneObject hips, head;
    readonly SceneObject[] joints;

    public HairTests()
    {
        var cut = Model.Read(File.OpenRead(Path.Combine(Output.Content, "People", "hair_005_001.model")));
        var worn = cut.Show(cut.Meshes[0], girl);
        girl.Add(worn);
        girl.Enter();
        Assert.Empty(worn.Get<SkinnedRenderer>()!.MissingBones);
        foreach (var (side, down) in ((string, float)[])[("L", 75), ("R", -75)]) girl.Find($"Bip001 {side} UpperArm")!.LocalAngles = new(0, 0, down);
        (hips, head) = (girl.Find("Bip001 Pelvis")!, girl.Find("Bip001 Head")!);
        // The joints hang directly on the head, so their local positions can be compared with each
        // other and with the skull.
        joints = [.. head.Children.Where(thing => thing.Name.StartsWith(HairSway.Joint, StringComparison.Ordinal))];
        Assert.NotEmpty(joints);
        Stage.Step();
    }

    /// <summary>
    /// Taken from the head's place but not its turn, so two sets compare only when she holds her
    /// head alike.
    /// </summary>
    Vector3[] Places => [.. joints.Select(joint => joint.Position - head.Position)];

    static float Farthest(Vector3[] a, Vector3[] b) => a.Zip(b, Vector3.Distance).Max();

    /// <summary>A run that begins, a salto, a stop.</summary>
    void Move(float time)
    {
        // The jump is over after 0.79 seconds, the salto after 0.77 and the run after one. Later
        // times give the same upright pose, two metres on.
        girl.LocalPosition = new(0, 1.2f * MathF.Sin(MathF.Min(time * 4, MathF.PI)), 2 * MathF.Min(time, 1));
        hips.LocalAngles = new(360 * Math.Clamp(time * 1.3f, 0, 1), 0, 0);
    }

    void Run(int frames, float seconds)
    {
        for (var i = 1; i <= frames; i++)
        {
            Move(seconds * i / frames);
            Stage.Step(seconds / frames);
        }
    }

    [Fact]
    public void It_flies_alike_on_quick_and_slow_machines_and_rests_as_it_was_cut()
    {
        var cut = Places;
        Vector3[] After(int framesASecond, float seconds)
        {
            // Switching her off and on lets each run begin with hair at rest, not with the swing
            // of the run before.
            girl.Active = false;
            Move(0);
            girl.Active = true;
            Stage.Step();
            Run((int)(framesASecond * seconds), seconds);
            return Places;
        }

        var smooth = After(120, 0.5f);
        Assert.True(Farthest(cut, smooth) > 0.2f);
        Assert.InRange(Farthest(smooth, After(30, 0.5f)), 0, 0.04f);
        // She has stood still for three seconds by then, so the hair must be back within 12
        // millimetres of its cut.
        Assert.InRange(Farthest(cut, After(30, 4)), 0, 0.012f);
    }

    [Fact]
    public void It_stands_still_in_a_pause_and_hangs_quietly_after_a_cut()
    {
        var cut = Places;
        Run(12, 0.4f);
        var before = Places;
        Clock.Scale = 0;
        Steps(10);
        Assert.Equal(0, Farthest(before, Places), 5);
        Clock.Scale = 1;
        Move(0);
        // Three metres within one step is a cut, not a movement: the hair must come along without
        // being flung.
        girl.LocalPosition += new Vector3(3, 0, 0);
        Steps(1);
        Assert.InRange(Farthest(cut, Places), 0, 0.002f);
    }

    [Fact]
    public void Whatever_she_does_no_tip_is_in_her_head_and_no_strand_gets_longer()
    {
        // The entry for a joint ending in "_4" reaches over to the next strand and is not used.
        // The last joint has no entry at all, so it must be such a tip.
        var lengths = joints.Zip(joints.Skip(1), (a, b) => Vector3.Distance(a.LocalPosition, b.LocalPosition)).ToArray();
        for (var i = 1; i <= 60; i++)
        {
            Move(i / 40f);
            Stage.Step(1 / 30f);
            for (var j = 0; j < joints.Length; j++)
            {
                if (joints[j].Name.EndsWith("_4", StringComparison.Ordinal)) Assert.True(Vector3.Distance(joints[j].LocalPosition, new(0, 0.128f, -0.006f)) > 0.11f);
                else Assert.InRange(Vector3.Distance(joints[j].LocalPosition, joints[j + 1].LocalPosition) / lengths[j], 0.4f, 1.3f);
            }
        }
    }

    [Fact]
    public void Upside_down_it_lies_on_the_table_under_her()
    {
        const float high = 0.1f;
        hips.LocalPosition += new Vector3(0, 1, 0);
        hips.LocalAngles = new(180, 0, 0);
        Steps(60);
        // The head stays where it is from here on, so this height holds for both measurements:
        // first the hair hangs below it, then the table keeps it up.
        var top = head.Position.Y - 0.35f;
        float Lowest() => joints.Min(joint => joint.Position.Y);
        Assert.True(Lowest() < top - 0.05f);
        // The rest is placed its rounding below the wanted height, so that its upper side comes to
        // lie at top.
        new SceneObject("Table") { LocalPosition = head.Position with { Y = top - high } }.With<HairRest>(rest => (rest.HalfX, rest.HalfZ, rest.Round) = (0.5f, 0.5f, high)).Enter();
        Steps(60);
        Assert.InRange(Lowest(), top - 0.025f, top + 0.1f);
    }
}

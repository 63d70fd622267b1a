/*
 * Bends a girl's arm with Reach, on either side, and compares the result with bone lengths
 * measured beforehand. The target goes in as a function over a captured variable, so setting that
 * variable to null later lets the arm go without another call.
 */
using Game;
using Tests.Ui;

namespace Tests.Characters;

/// <summary>A hand that was told where to lie.</summary>
public sealed class ReachTests : GameTest
{
    [Theory]
    [InlineData(true,  0.10f, 0.90f, 0.20f)]
    [InlineData(true, -0.25f, 1.10f, 0.05f)]
    [InlineData(false, 0.05f, 1.05f, 0.15f)]
    [InlineData(false, 0.20f, 0.85f, -0.10f)]
    public void A_palm_lies_where_it_should_and_no_arm_is_stretched(bool left, float x, float y, float z)
    {
        var girl = NewGirl();
        girl.Animation.Play(new VXAnimationData("com_standby", assetsPath: "Motion", wrapMode: WrapMode.Loop));
        SceneObject Bone(string name) => girl.Bone($"{(left ? "L" : "R")} {name}");
        float Long(string from, string to) => Vector3.Distance(Bone(from).Position, Bone(to).Position);
        var (upper, lower) = (Long("UpperArm", "Forearm"), Long("Forearm", "Hand"));
        var place = girl.Object.ToWorld(new(x, y, z));
        Reach.Hold? wanted = new(place, Palm: -Vector3.UnitZ, Fingers: Vector3.UnitY);
        Reach.Of(girl, left, () => wanted, elbow: new(0.3f, -1, 0), grip: 20, seconds: 0.1f);
        Steps(20);

        // The palm's point sits beside the hand bone's origin, with x mirrored between left and
        // right, so this point and not the bone itself must meet the place, within 0.002.
        Assert.InRange(Vector3.Distance(Bone("Hand").ToWorld(new(left ? -0.04f : 0.04f, -0.011f, 0)), place), 0, 0.002f);
        Assert.InRange(Vector3.Dot(-Bone("Hand").Up, -Vector3.UnitZ), 0.999f, 1.001f);
        Assert.Equal(upper, Long("UpperArm", "Forearm"), 0.001f);
        Assert.Equal(lower, Long("Forearm", "Hand"), 0.001f);

        // Let go, the arm is her movement's again.
        wanted = null;
        // Time for the hold to fade out before the distance is measured.
        Steps(20);
        Assert.True(Vector3.Distance(Bone("Hand").Position, place) > 0.05f);
    }
}

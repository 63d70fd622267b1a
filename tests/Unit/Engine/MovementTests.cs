/*
 * Checks how MotionPlayer poses bones and face shapes when clips start, loop and take over from
 * each other. The clips are built by hand and last one second, with tracks that find their bone by
 * name among the player's children. Play and CrossFade pose at once, so some tests look without
 * running a step; the others run steps of a thirtieth of a second.
 */
namespace Tests.Engine;

public sealed class MovementTests : StageTest
{
    static Clip Turned(float degrees, bool loop = false) => new() { Length = 1, Loop = loop, Tracks = [new("arm", [], [Turn(degrees)], [])] };
    static Quaternion Turn(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(degrees));

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void A_clip_turns_a_bone_from_its_rest_whatever_was_played_before(float rest)
    {
        var arm = new SceneObject("arm") { LocalRotation = Turn(rest) };
        var player = new SceneObject("girl").Add(arm).Add<MotionPlayer>(player => player.Set = new([("wave", Turned(90)), ("stand", Turned(10))]));
        player.Play("wave");
        player.Play("stand");
        // With a rest of 20 the arm must end at 30, with nothing left of the 90 from the first
        // clip. A quaternion and its negative are the same turn, hence the absolute value.
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(Turn(rest + 10), arm.LocalRotation)), 1e-5f);
    }

    [Fact]
    public void Who_stumbles_over_a_movements_beginning_stops_no_other_movement()
    {
        MotionPlayer Dancer(string name) => new SceneObject(name, new SceneObject("arm")).Enter().Add<MotionPlayer>(player => player.Set = new([("wave", Turned(90, loop: true))]));
        var (first, second) = (Dancer("first"), Dancer("second"));
        first.Play("wave");
        second.Play("wave");
        first.Begun += _ => throw new InvalidOperationException("oops");
        Steps(100);
        // Progress goes on counting through the loops: 100 steps of 1/30 second in a clip of one
        // second make 3.33.
        Assert.Equal(100f / 30, second.Progress, 1e-3f);
        Assert.Single(Errors);
    }

    /// <summary>Also when the last change isn't over yet, as with two quick taps.</summary>
    [Fact]
    public void A_movement_that_takes_over_begins_where_she_is()
    {
        static Clip Raising(float from, float to) => new() { Length = 1, Tracks = [new("arm", [.. Enumerable.Range(0, 31).Select(i => new Vector3(0, float.Lerp(from, to, i / 30f), 0))], [], [])] };
        var arm = new SceneObject("arm");
        var player = new SceneObject("girl", arm).Enter().Add<MotionPlayer>(player => player.Set = new([("raise", Raising(0, 3)), ("stand", Raising(0, 0)), ("wave", Raising(2, 1))]));
        player.Play("raise");
        // A fade of 0.5 seconds takes 15 steps. The one to "stand" is therefore still running when
        // "wave" comes 10 steps later, while the one to "wave" is over when "raise" comes after
        // 20.
        foreach (var (next, steps) in ((string, int)[])[("stand", 10), ("wave", 10), ("raise", 20)])
        {
            Steps(steps);
            // Read just before and just after CrossFade with no step between, so any difference is
            // a jump. Ten steps into the first clip the arm is near 1, where "stand" alone would
            // put it at 0.
            var before = arm.LocalPosition.Y;
            player.CrossFade(next, 0.5f);
            Assert.True(MathF.Abs(arm.LocalPosition.Y - before) < 0.01f, $"As \"{next}\" takes over, her arm jumps from {before:0.00} to {arm.LocalPosition.Y:0.00}.");
        }
    }

    /// <summary>Two clips that both smile: she must not look blank on the way from one to the other.</summary>
    [Fact]
    public void A_smile_lasts_from_one_movement_into_the_next()
    {
        static Clip Smiling(float weight) => new() { Length = 1, Shapes = [new("smile", [weight])] };
        var smile = 0f;
        var player = new SceneObject("girl").Add<MotionPlayer>(player =>
        {
            player.Set = new([("wave", Smiling(80)), ("stand", Smiling(60))]);
            player.SetShape = (_, weight) => smile = weight;
        });
        player.Play("wave");
        player.CrossFade("stand", .5f);
        // Both clips hold their weight throughout, so any mix of the two lies from 60 to 80. Less
        // would mean that one fades out towards zero before the other has come in.
        Assert.InRange(smile, 60, 80);
    }
}

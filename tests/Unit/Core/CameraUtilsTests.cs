/*
 * Checks camera limits, camera copies, touch positions and rectangle placement against figures
 * worked out by hand. The camera tests share Flat, whose view of 8 by 4.5 metres at the plane z =
 * 0 gives the expected numbers. The rectangle test needs no camera and follows one part through
 * three changes, so its later results depend on the size set earlier.
 */
using Tests.Engine;

namespace Tests.Core;

public sealed class CameraUtilsTests : StageTest
{
    // Sees 8 by 4.5 metres at a distance of 10.
    static Camera Flat() => new SceneObject("Eye").At(0, 0, -10).With<Camera>(camera => camera.HalfHeight = 2.25f).Enter().Get<Camera>()!;

    /// <summary>
    /// The centre may go as far as the edge less half the view: 10 - 4 = 6 across and 5 - 2.25 =
    /// 2.75 up.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(9, 9, 6, 2.75f)]
    [InlineData(-9, -9, -6, -2.75f)]
    public void A_camera_stays_within_the_edges(float x, float y, float fixedX, float fixedY)
    {
        var edges = new Quorvel.Edges(new(-10, 0, 0), new(10, 0, 0), new(0, 5, 0), new(0, -5, 0));
        var at = CameraUtils.GetAdjustedWorldCenterPoint(Flat(), edges, x, y);
        Assert.Equal((fixedX, fixedY), (MathF.Round(at.X, 2), MathF.Round(at.Y, 2)));
    }

    [Fact]
    public void In_a_scene_that_is_too_small_the_left_edge_counts()
    {
        var camera = Flat();
        var node = new SceneObject("node").At(3, 1, 7);
        // The scene is 2 wide and the view 8, so both sides can't hold. The left edge asks for -1
        // + 4 = 3, the right for 1 - 4 = -3, and 3 wins.
        CameraUtils.FixCameraToBoundries(camera, node, new(new(-1, 0, 0), new(1, 0, 0), new(0, 9, 0), new(0, -9, 0)), true, false);
        Assert.Equal(new Vector3(3, 1, 7), Vector3.Round(node.Position));
        node.Position = new(0, 9, 7);
        CameraUtils.FixCameraToBoundries(camera, node, new(new(-1, 0, 0), new(1, 0, 0), new(0, 9, 0), new(0, -9, 0)), true, false);
        // With the last flag false the height stays at 9, although the top edge would allow just 9
        // - 2.25 = 6.75.
        Assert.Equal(new Vector3(3, 9, 7), Vector3.Round(node.Position));
    }

    [Fact]
    public void A_capture_never_shows_by_itself()
    {
        var camera = Flat();
        var clone = CameraUtils.CloneCamera(camera);
        Assert.Equal(("Eye_clone", 2.25f), (clone.Object.Name, clone.HalfHeight));
        // Counted after the clone was made, so that a change could come from the capture alone.
        var shown = Camera.All.Count;
        new CaptureCamera(camera).Capture();
        Assert.Equal(shown, Camera.All.Count);
    }

    [Fact]
    public void A_finger_is_on_the_interface_or_on_the_scene_behind_it()
    {
        var camera = Flat();
        Canvas.Build("ui", 1, new SceneObject("button").With<Rectangle>(place => place.Size = new(100, 100)).With<Image>()).Enter();
        Steps(1);
        foreach (var (x, on) in new[] { (640f, true), (900, false) })
        {
            Input.Press(new(x, 360));
            Steps(1);
            Assert.Equal(on, TouchUtils.IsTouchingInterface());
            var place = TouchUtils.TouchPointToWorldPoint(camera);
            // The third screen value is the depth, here 10, which puts the touched point on the
            // plane z = 0.
            Assert.True(Vector3.Distance(camera.ToScreen(place), new(x, 360, Math.Abs(camera.Object.Position.Z))) < 0.01f);
            Input.Release();
            Steps(1);
        }
    }

    [Fact]
    public void A_rectangle_grows_around_its_pivot_and_is_placed_by_its_corners()
    {
        var part = new SceneObject("part").Add<Rectangle>();
        (part.Pivot, part.Size) = (new(0.25f, 1), new(100, 40));
        var (low, high) = (part.OffsetMin, part.OffsetMax);
        part.SetSize(new(140, 50));
        // Growing by 40 and 10 is shared out by the pivot: a quarter of 40 goes left and the rest
        // right, and the whole 10 goes down.
        Assert.Equal((new Vector2(-10, -10), new Vector2(30, 0)), (part.OffsetMin - low, part.OffsetMax - high));
        part.SetLeftTopPosition(new(10, 20));
        // The position is that of the pivot: 10 + 0.25 * 140 = 45 from the left, and the top is
        // the pivot's own height. From the right bottom it is 10 - 0.75 * 140 = -95 and 20 + 50 =
        // 70.
        Assert.Equal(new Vector3(45, 20, 0), part.Object.LocalPosition);
        part.SetRightBottomPosition(new(10, 20));
        Assert.Equal(new Vector3(-95, 70, 0), part.Object.LocalPosition);
    }
}

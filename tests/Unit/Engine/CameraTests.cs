namespace Tests.Engine;

public sealed class CameraTests : StageTest
{
    static Camera Look(float x, float y, float z, Vector3 angles, Action<Camera>? more = null)
    {
        var thing = new SceneObject("camera").At(x, y, z);
        thing.LocalAngles = angles;
        var camera = thing.Add<Camera>(more);
        thing.Enter();
        return camera;
    }

    /// <summary>The window counts as 1280 x 720 here; the camera stands in front of her and looks back at the origin.</summary>
    [Theory]
    [InlineData(0, 0, 0, 640, 360)]         // the middle of what it sees
    [InlineData(1, 0, 0, 460, 360)]         // her right hand is at +x and is seen on the left
    [InlineData(0, 1, 0, 640, 540)]         // up is up, counted from the lower edge
    public void Points_of_the_world_on_the_screen(float x, float y, float z, float left, float up)
    {
        var camera = Look(0, 0, 2, new(0, 180, 0), camera => camera.FieldOfView = 90);
        var point = camera.ToScreen(new(x, y, z));
        Assert.Equal(new(left, up), point.AsVector2(), Within<Vector2>(0.01f));
        Assert.Equal(2, point.Z, 4);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void The_screen_leads_back_to_the_world(bool flat, bool ownSurface)
    {
        var camera = Look(1, 2, -3, new(20, 40, 10), camera =>
        {
            if (flat) camera.HalfHeight = 3.84f;
            if (ownSurface) camera.Target = new RenderTarget(696, 416);
            else camera.Viewport = new(0.25f, 0, 0.5f, 1);
        });
        foreach (var screen in (Vector3[])[new(10, 20, 5), new(400, 300, 0.42f), new(690, 400, 100)])
        {
            var world = camera.ToWorld(screen);
            Assert.Equal(screen, camera.ToScreen(world), Within<Vector3>(0.05f));
            var ray = camera.RayThrough(screen.AsVector2());
            Assert.Equal(1, ray.Direction.Length(), 4);
            var along = Vector3.Dot(world - ray.Origin, ray.Direction);
            Assert.True(Vector3.Distance(ray.At(along), world) < 0.002f);

            // What the graphics card is told is the same as what the game counts with.
            var clip = Vector4.Transform(new Vector4(world, 1), camera.View * camera.Projection);
            var (corner, size) = camera.Area;
            var drawn = corner + (clip.AsVector2() / clip.W + Vector2.One) / 2 * size;
            Assert.Equal(screen.AsVector2(), drawn, Within<Vector2>(0.05f));
        }
    }

    [Fact]
    public void Each_camera_has_the_light_that_it_sees()
    {
        StageLight Shine(int layer) => new SceneObject("light") { Layer = layer }.Enter().Add<StageLight>();
        Camera See(uint layers) => Look(0, 0, 0, default, camera => camera.Layers = layers);
        var (room, popup) = (Shine(0), Shine(5));
        Assert.Same(room, StageLight.For(See(1)));
        Assert.Same(popup, StageLight.For(See(1 << 5)));
        // Who sees none takes the last one, and so does who sees both.
        Assert.Same(popup, StageLight.For(See(1 << 9)));
        Assert.Same(popup, StageLight.For(See(1 | 1 << 5)));
        // A camera's own light shines for nobody else, though it came last.
        var picture = See(uint.MaxValue);
        var own = picture.Object.Add<StageLight>();
        Assert.Same(own, StageLight.For(picture));
        Assert.Same(popup, StageLight.For(See(uint.MaxValue)));
    }

    /// <summary>A face ten metres away: sparks before it and right before the lens fade, those behind and beside it stay.</summary>
    [Theory]
    [InlineData(0, 0, 9.5f, 0)]
    [InlineData(0.1f, 0, 8, 0)]
    [InlineData(0, 0, 11, 1)]
    [InlineData(0.5f, 0, 9.5f, 1)]
    [InlineData(0.4f, 0, 3, 0)]
    [InlineData(0, 0, -1, 1)]
    public void Nothing_small_hides_what_the_camera_keeps_clear(float x, float y, float z, float left)
    {
        var camera = Look(0, 0, 0, default);
        Assert.Equal(1, new Clearing(camera).Leaves(new(x, y, z), 0.05f));
        var head = new SceneObject("head").At(0, -0.1f, 10).Enter();
        camera.Clear = (head, new(0, 0.1f, 0), 0.2f);
        Assert.Equal(left, new Clearing(camera).Leaves(new(x, y, z), 0.05f), 3);
        head.Destroy();
        Stage.Step(0.1f);
        Assert.Equal(1, new Clearing(camera).Leaves(new(x, y, z), 0.05f));
    }

    [Theory]
    [InlineData(0.1f, 0)]
    [InlineData(0.5f, 1)]
    public void In_the_interface_depth_does_not_matter_for_that(float x, float left)
    {
        var camera = Look(0, 0, -10, default, camera => camera.HalfHeight = 4);
        camera.Clear = (new SceneObject("canvas").Enter(), default, 0.2f);
        foreach (var z in (float[])[-9.9f, 0, 5]) Assert.Equal(left, new Clearing(camera).Leaves(new(x, 0, z), 0.05f), 3);
    }

    [Fact]
    public void Cameras_draw_in_the_order_of_their_depth_and_the_first_tagged_one_is_main()
    {
        var popup = Look(0, 0, 0, default, camera => camera.Depth = 99);
        var world = Look(0, 0, 0, default);
        var face = Look(0, 0, 0, default, camera => camera.Depth = -1);
        Assert.Equal([face, world, popup], Camera.All);
        Assert.Null(Camera.Main);
        world.Object.Tag = Camera.MainTag;
        Assert.Same(world, Camera.Main);
        world.Object.Active = false;
        Assert.Null(Camera.Main);
        face.Depth = 100;
        Assert.Equal([popup, face], Camera.All);
    }

    static IEqualityComparer<T> Within<T>(float distance) where T : struct => EqualityComparer<T>.Create((a, b) => (a, b) switch
    {
        (Vector2 one, Vector2 other) => Vector2.Distance(one, other) <= distance,
        (Vector3 one, Vector3 other) => Vector3.Distance(one, other) <= distance,
        _ => false,
    });
}

namespace Quorvel;

/// <summary>Points on the borders of a scene: left and right count with x, top and bottom with y, all with their depth.</summary>
public readonly record struct Edges(Vector3 left, Vector3 right, Vector3 top, Vector3 bottom);

/// <summary>Copies cameras, and finds out where one may stand so that it shows nothing beyond the borders of a scene.</summary>
public static class CameraUtils
{
    /// <summary>A second camera at the same place that sees the same.</summary>
    public static Camera CloneCamera(Camera camera)
    {
        var from = camera.Object;
        var copy = new SceneObject(camera.Object.Name + "_clone") { Layer = camera.Object.Layer };
        copy.LocalPosition = from.Position;
        copy.LocalRotation = from.Rotation;
        copy.LocalScale = from.WorldScale;
        copy.Add<Camera>(clone =>
        {
            clone.CopyFrom(camera);
            clone.Depth = camera.Depth;
            clone.Target = camera.Target;
            clone.Enabled = camera.Enabled;
        });
        return copy.Enter().Get<Camera>()!;
    }

    public static List<Camera> CloneCameras(IEnumerable<Camera> cameras) => [.. cameras.Select(CloneCamera)];
    public static Camera CloneMainCamera() => CloneCamera(Camera.Main!);

    // ------------------------------------------------------------------ how far it may go

    /// <summary>Half the width and height of what it sees at a depth. Without a depth of its own the camera's place counts.</summary>
    public static Vector3 GetViewportCenterInWorldPoint(Camera camera, float targetZ, float cameraZ = float.PositiveInfinity)
    {
        var distance = targetZ - (float.IsPositiveInfinity(cameraZ) ? camera.Object.Position.Z : cameraZ);
        var (corner, size) = camera.Area;
        return HalfBetween(camera, corner, corner + size, distance);
    }

    /// <summary>Half the width and height of what the whole screen shows in the plane of the scene.</summary>
    public static Vector3 GetScreenCenterInWorldPoint(Camera camera) => HalfBetween(camera, Vector2.Zero, camera.SurfaceSize, -camera.Object.Position.Z);

    static Vector3 HalfBetween(Camera camera, Vector2 low, Vector2 high, float distance) =>
        (camera.ToWorld(new(high, distance)) - camera.ToWorld(new(low, distance))) / 2;

    public static float GetLeftMostCameraPosInScene(Camera camera, Vector3 left, float cameraZ) => left.X + GetViewportCenterInWorldPoint(camera, left.Z, cameraZ).X;
    public static float GetRightMostCameraPosInScene(Camera camera, Vector3 right, float cameraZ) => right.X - GetViewportCenterInWorldPoint(camera, right.Z, cameraZ).X;
    public static float GetTopMostCameraPosInScene(Camera camera, Vector3 top, float cameraZ) => top.Y - GetViewportCenterInWorldPoint(camera, top.Z, cameraZ).Y;
    public static float GetBottomMostCameraPosInScene(Camera camera, Vector3 bottom, float cameraZ) => bottom.Y + GetViewportCenterInWorldPoint(camera, bottom.Z, cameraZ).Y;

    /// <summary>The nearest point from which nothing beyond the edges is seen. Of a scene that is too small, the left and lower edges
    /// count.</summary>
    public static Vector2 GetAdjustedWorldCenterPoint(Camera camera, Edges edges, float x, float y)
    {
        var z = camera.Object.Position.Z;
        return new(
            Math.Max(Math.Min(x, GetRightMostCameraPosInScene(camera, edges.right, z)), GetLeftMostCameraPosInScene(camera, edges.left, z)),
            Math.Max(Math.Min(y, GetTopMostCameraPosInScene(camera, edges.top, z)), GetBottomMostCameraPosInScene(camera, edges.bottom, z)));
    }

    public static void FixCameraToBoundries(Camera camera, SceneObject node, Edges edges, bool allowHorizontalMove, bool allowVerticalMove)
    {
        var at = node.Position;
        var fitting = GetAdjustedWorldCenterPoint(camera, edges, at.X, at.Y);
        node.Position = new(allowHorizontalMove ? fitting.X : at.X, allowVerticalMove ? fitting.Y : at.Y, at.Z);
    }
}

/// <summary>Takes pictures of what a camera sees, without disturbing it.</summary>
public sealed class CaptureCamera
{
    readonly Camera camera;

    public CaptureCamera() : this(Camera.Main!) { }

    public CaptureCamera(Camera original)
    {
        camera = CameraUtils.CloneCamera(original);
        camera.Enabled = false;
        camera.Target = Texture;
    }

    public RenderTarget Texture { get; } = new((int)Window.Size.X, (int)Window.Size.Y);

    public void Capture() => camera.Render();
}

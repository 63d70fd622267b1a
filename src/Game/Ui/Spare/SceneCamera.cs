namespace Game;

/// <summary>Stands so far from a thing, or from the middle of the world, that it fills the picture.</summary>
public sealed class SceneCamera : GameView
{
    public SceneObject? background;

    /// <summary>How much of the thing is to be seen.</summary>
    public float orthographicSize;

    /// <summary>The direction from the camera to the thing, as the thing sees it.</summary>
    public Vector3 normal = Vector3.UnitZ;

    protected override void OnUpdate()
    {
        if (Get<Camera>() is not { } camera) return;
        var (target, way) = background == null ? (Vector3.Zero, normal) : (background.Position, Vector3.Transform(normal, background.Rotation));
        var half = orthographicSize * 0.5f * MathF.Tan(float.DegreesToRadians(camera.FieldOfView));
        Object.Position = target - way * half * Math.Max(camera.Aspect, 1);
    }
}

/// <summary>What whoever builds a scene has decided about its camera.</summary>
public sealed class CameraMovementData : Component
{
    public Camera? contentCamera;
    public SceneObject? cameraTransform;
    public bool allowHorizontalMove, allowVerticalMove;
}

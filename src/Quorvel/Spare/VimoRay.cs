namespace Quorvel;

/// <summary>Rays from a camera into the scene, and what they meet. Without a camera the main one looks. Layer 2 is left out unless it is
/// asked for.</summary>
public static class VimoRay
{
    public const uint UsualLayers = ~4u;

    public static Ray RayByScreenPos(Camera? camera, Vector2 screenPoint) => Eye(camera).RayThrough(screenPoint);

    /// <summary>From (0, 0) at the lower left of what it sees to (1, 1).</summary>
    public static Ray RayByViewPort(Camera? camera, Vector2 viewportPoint) => RayByScreenPos(camera, OnScreen(Eye(camera), viewportPoint));

    /// <summary>The ray has no direction when the camera stands at that place itself.</summary>
    public static Ray RayByWorldPos(Camera? camera, Vector3 worldPoint)
    {
        var from = Eye(camera).Object.Position;
        var way = worldPoint - from;
        return new(from, way.Length() > 1e-5f ? Vector3.Normalize(way) : Vector3.Zero);
    }

    static Camera Eye(Camera? camera) => camera != null ? camera : Camera.Main ?? throw new InvalidOperationException("No camera looks at the scene.");
    static Vector2 OnScreen(Camera camera, Vector2 viewportPoint) => camera.Area.Corner + viewportPoint * camera.Area.Size;

    // ------------------------------------------------------------------ what it meets first

    public static bool RaycastByScreenPos(Camera? camera, Vector2 screenPoint, out Hit hit, float? maxDistance = null, uint layerMask = UsualLayers) =>
        Collider.FindNearest(RayByScreenPos(camera, screenPoint), out hit, maxDistance ?? Eye(camera).Far, layerMask);

    public static bool RaycastByViewPort(Camera? camera, Vector2 viewportPoint, out Hit hit, float? maxDistance = null, uint layerMask = UsualLayers) =>
        RaycastByScreenPos(camera, OnScreen(Eye(camera), viewportPoint), out hit, maxDistance, layerMask);

    public static Collider? RaycastByWorldPos(Camera? camera, Vector3 worldPoint, float? maxDistance = null, uint layerMask = UsualLayers) =>
        Raycast(RayByWorldPos(camera, worldPoint), maxDistance ?? Eye(camera).Far, layerMask);

    public static Collider? Raycast(Ray ray, float maxDistance = float.MaxValue, uint layerMask = UsualLayers) =>
        Collider.FindNearest(ray, out var hit, maxDistance, layerMask) ? hit.Collider : null;

    // ------------------------------------------------------------------ where it crosses a plane

    public static Vector3 GetWorldPosByX(Ray ray, float worldPosX) => Cross(ray, worldPosX, 0);
    public static Vector3 GetWorldPosByY(Ray ray, float worldPosY) => Cross(ray, worldPosY, 1);
    public static Vector3 GetWorldPosByZ(Ray ray, float worldPosZ) => Cross(ray, worldPosZ, 2);
    public static Vector3 GetWorldPosByX(Vector2 screenPoint, float worldPosX, Camera? camera = null) => GetWorldPosByX(RayByScreenPos(camera, screenPoint), worldPosX);
    public static Vector3 GetWorldPosByY(Vector2 screenPoint, float worldPosY, Camera? camera = null) => GetWorldPosByY(RayByScreenPos(camera, screenPoint), worldPosY);
    public static Vector3 GetWorldPosByZ(Vector2 screenPoint, float worldPosZ, Camera? camera = null) => GetWorldPosByZ(RayByScreenPos(camera, screenPoint), worldPosZ);

    /// <summary>A ray that runs beside the plane stays where it begins.</summary>
    static Vector3 Cross(Ray ray, float place, int axis) => ray.Direction[axis] == 0 ? ray.Origin : ray.At((place - ray.Origin[axis]) / ray.Direction[axis]);

    /// <summary>The box moves with the target, but neither turns nor grows with it.</summary>
    public static bool IsRayInTargetBounds(Ray ray, SceneObject target, Vector3 middle, Vector3 size) => ray.MeetsBox(target.ToWorld(middle), size);

    /// <summary>The place that one camera shows where the other shows the point, as far away.</summary>
    public static Vector3 ConvertCameraPos(Vector3 fromPos, Camera fromCamera, Camera toCamera) => toCamera.ToWorld(fromCamera.ToScreen(fromPos));
}

namespace Game;

/// What lies under a point of the screen. A hit that found nothing has no collider.
public static class VXCollider
{
    const float Near = 100, Far = 1000;

    /// Under the finger, as the main camera sees it.
    public static Hit GetTouchHit() => Collider.FindNearest(Camera.Main!.RayThrough(Input.Position), out var hit, layers: uint.MaxValue) ? hit : default;

    public static Hit GetColliderHit(Collider collider, Vector2 screenPoint) => Find(Camera.Main!, collider, screenPoint, Near);
    public static Hit GetColliderHit(Camera camera, Collider collider, Vector2 screenPoint) => Find(camera, collider, screenPoint, Far);

    public static bool GetHitEnable(Collider collider, Vector2 screenPoint, Camera? camera = null) => Find(camera ?? Camera.Main!, collider, screenPoint, Far).Collider != null;
    public static bool IsTouchCollider(Camera camera, Collider collider, Vector2? screenPoint = null) => GetHitEnable(collider, screenPoint ?? Input.Position, camera);

    /// All that have such a component, the nearest first.
    public static List<T> GetComponents<T>(Camera camera, Vector2 screenPoint) where T : class =>
        [.. Collider.FindAll(camera.RayThrough(screenPoint), Far, uint.MaxValue).Select(hit => hit.Object.Get<T>()).OfType<T>()];

    static Hit Find(Camera camera, Collider collider, Vector2 screenPoint, float reach) => collider.Find(camera.RayThrough(screenPoint), out var hit, reach) ? hit : default;
}

public static class VimoRay
{
    /// The place that one camera shows where the other shows the point, as far away.
    public static Vector3 ConvertCameraPos(Vector3 fromPos, Camera fromCamera, Camera toCamera) => toCamera.ToWorld(fromCamera.ToScreen(fromPos));
}

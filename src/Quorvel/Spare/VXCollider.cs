namespace Quorvel;

public static partial class VXCollider
{
    /// <summary>Under the finger, as the main camera sees it.</summary>
    public static Hit GetTouchHit() => Nearest(Camera.Main, Input.Position);

    /// <summary>From (0, 0) at the lower left of what the main camera sees to (1, 1).</summary>
    public static Hit GetTouchHit(Vector3 point) => Camera.Main is { } camera ? Nearest(camera, camera.Area.Corner + point.AsVector2() * camera.Area.Size) : default;

    // ------------------------------------------------------------------ one collider alone

    public static Hit GetColliderHit(Camera? camera, Collider? collider, Vector2 screenPoint) => Find(camera, collider, screenPoint, Far);

    /// <summary>Where the thing lies under that point of the screen; the middle of the world when it isn't there.</summary>
    public static Vector3 GetColliderPos(Collider? collider, Vector2 screenPoint) => GetColliderHit(collider, screenPoint).Point;
    public static Vector3 GetColliderPos(Camera? camera, Collider? collider, Vector2 screenPoint) => GetColliderHit(camera, collider, screenPoint).Point;

    public static bool IsTouchCollider(Camera? camera, Collider? collider) => IsTouchCollider(camera, collider, Input.Position);
    public static bool IsTouchCollider(Camera? camera, Collider? collider, Vector2 screenPoint) => GetHitEnable(collider, screenPoint, camera);

    /// <summary>Whether a point of the interface lies on the thing, seen straight from the front.</summary>
    public static bool IsTouchUICollider(Collider? collider, Vector3 uiWorldPoint) =>
        collider != null && collider.Find(new(uiWorldPoint - Vector3.UnitZ * 100, Vector3.UnitZ), out _, 200);

    // ------------------------------------------------------------------ all of the scene, the nearest first

    public static T? GetComponent<T>(Camera? camera, Vector2 screenPoint) where T : class => Nearest(camera, screenPoint, Near) is { Collider: not null } hit ? hit.Object.Get<T>() : null;
    public static List<Hit> GetHitList(Vector2 screenPoint) => All(Camera.Main, screenPoint);
    public static List<Hit> GetHitList<T>(Vector2 screenPoint) where T : class => GetHitList(screenPoint).FindAll(hit => hit.Object.Get<T>() != null);

    static Hit Nearest(Camera? camera, Vector2 point, float reach = float.MaxValue) =>
        camera != null && VimoRay.RaycastByScreenPos(camera, point, out var hit, reach, Everything) ? hit : default;
}

/*
 * Casts a ray from a camera through a screen point, either against one given collider or against
 * whatever lies within reach.
 */
namespace Quorvel;

/// <summary>Finds the thing under a point of the screen, whatever its layer. A hit that found nothing has no collider.</summary>
public static partial class VXCollider
{
    const float Near = 100, Far = 1000;
    const uint Everything = uint.MaxValue;

    /// <summary>
    /// Reaches only 100, but GetHitEnable 1000: a collider 500 away counts there and gives an empty
    /// hit here.
    /// </summary>
    public static Hit GetColliderHit(Collider? collider, Vector2 screenPoint) => Find(Camera.Main, collider, screenPoint, Near);

    public static bool GetHitEnable(Collider? collider, Vector2 screenPoint) => GetHitEnable(collider, screenPoint, Camera.Main);
    public static bool GetHitEnable(Collider? collider, Vector2 screenPoint, Camera? camera) => Find(camera, collider, screenPoint, Far).Collider != null;

    /// <summary>
    /// Hits whose thing has no T are dropped, so the list may be shorter than the hits, or empty.
    /// </summary>
    public static List<T> GetComponents<T>(Camera? camera, Vector2 screenPoint) where T : class => [.. All(camera, screenPoint).Select(hit => hit.Object.Get<T>()).OfType<T>()];

    static Hit Find(Camera? camera, Collider? collider, Vector2 point, float reach) =>
        camera != null && collider != null && collider.Find(camera.RayThrough(point), out var hit, reach) ? hit : default;

    static List<Hit> All(Camera? camera, Vector2 point) => camera == null ? [] : Collider.FindAll(camera.RayThrough(point), Far, Everything);
}

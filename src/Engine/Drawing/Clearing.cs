namespace Engine;

/// <summary>A ball in the world, a face for instance, that nothing small may hide from a camera: sparks fade on their way past it, and
/// right before the lens, where each would fill the picture.</summary>
readonly struct Clearing
{
    const float SoftEdge = 0.5f, LensFrom = 0.5f, LensTo = 0.75f;

    readonly Vector3 eye, way;
    readonly float distance, radius;
    readonly bool flat;

    public Clearing(Camera camera)
    {
        if (camera.Clear is not { } ball || ball.Thing == null) return;
        eye = camera.Object.Position;
        way = ball.Thing.ToWorld(ball.Middle) - eye;
        distance = way.Length();
        radius = ball.Radius;
        flat = camera.HalfHeight != null;
    }

    /// <summary>How much is left of something so large, from 0 to 1.</summary>
    public float Leaves(Vector3 place, float size)
    {
        if (distance <= radius) return 1;
        var apart = place - eye;
        // In the interface nothing is nearer or farther.
        if (flat) return Math.Clamp((((apart - way) with { Z = 0 }).Length() - size - radius) / radius / SoftEdge, 0, 1);
        var near = Vector3.Dot(apart, way) / (distance * distance);
        if (near <= 0 || near >= 1 + radius / distance) return 1;
        // Measured where the ball is.
        var aside = ((apart / near - way).Length() - size / near) / radius;
        return Math.Clamp((aside - 1) / SoftEdge, 0, 1) * Math.Clamp((near - LensFrom) / (LensTo - LensFrom), 0, 1);
    }
}

/*
 * Tests rays against boxes along the axes and against balls. Distances are multiples of the
 * direction, so Ray.At turns one into a point without normalizing.
 */
namespace Engine;

public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>Whether it meets a box whose edges lie along the world's axes.</summary>
    public bool MeetsBox(Vector3 middle, Vector3 size) => Rays.MeetsBox(Origin, Direction, middle - size / 2, middle + size / 2, out _);
}

/// <summary>Where rays meet simple forms. A direction of any length; distances count in it.</summary>
static class Rays
{
    public static bool MeetsBox(Vector3 origin, Vector3 direction, Vector3 low, Vector3 high, out float distance)
    {
        distance = 0;
        // Starting at 0 makes a box behind the ray a miss, and a start inside it gives distance 0.
        float enter = 0, leave = float.MaxValue;
        for (var i = 0; i < 3; i++)
        {
            // Parallel to this pair of faces, dividing would fail; the ray only has to start
            // between them.
            if (MathF.Abs(direction[i]) < 1e-9f)
            {
                if (origin[i] < low[i] || origin[i] > high[i]) return false;
                continue;
            }
            // From 0 along 2, faces at 4 and 6 give 2 and 3; a negative direction swaps them.
            var (a, b) = ((low[i] - origin[i]) / direction[i], (high[i] - origin[i]) / direction[i]);
            (enter, leave) = (Math.Max(enter, Math.Min(a, b)), Math.Min(leave, Math.Max(a, b)));
        }
        distance = enter;
        return enter <= leave;
    }

    public static bool MeetsBall(Vector3 origin, Vector3 direction, Vector3 middle, float radius, out float distance)
    {
        var to = origin - middle;
        float a = direction.LengthSquared(), b = Vector3.Dot(to, direction), c = to.LengthSquared() - radius * radius;
        var root = b * b - a * c;
        // Takes the nearer crossing, which is negative from inside the ball, so that counts as a
        // miss.
        distance = root < 0 || a == 0 ? -1 : (-b - MathF.Sqrt(root)) / a;
        return distance >= 0;
    }
}

/*
 * Converts between angles in degrees and the quaternions that SceneObject keeps, and builds the
 * rotation for its LookAt. FromAngles and ToAngles share one order, z, x, then y, so they must
 * change together.
 */
namespace Engine;

/// <summary>Rotations in the stage's space: left-handed, y up, degrees.</summary>
public static class Turn
{
    public static Quaternion FromAngles(Vector3 degrees) => Quaternion.CreateFromYawPitchRoll(
        float.DegreesToRadians(degrees.Y), float.DegreesToRadians(degrees.X), float.DegreesToRadians(degrees.Z));

    public static Quaternion About(Vector3 axis, float degrees) =>
        Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), float.DegreesToRadians(degrees));

    /// <summary>Each angle from 0 up to 360.</summary>
    public static Vector3 ToAngles(Quaternion q)
    {
        q = Quaternion.Normalize(q);
        var sine = 2 * (q.W * q.X - q.Y * q.Z);
        float x, y, z;
        if (MathF.Abs(sine) > 0.99999f)
        {
            // Near straight up or down, y and z turn about one axis, so y takes both: (90, 30, 10)
            // comes back as (90, 20, 0).
            x = MathF.CopySign(MathF.PI / 2, sine);
            y = 2 * MathF.Atan2(q.Y, q.W);
            z = 0;
        }
        else
        {
            x = MathF.Asin(sine);
            y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new(Degrees(x), Degrees(y), Degrees(z));
    }

    static float Degrees(float radians)
    {
        var degrees = float.RadiansToDegrees(radians) % 360;
        if (degrees < 0) degrees += 360;
        // A tiny negative angle plus 360 rounds to 360 itself, which must become 0.
        return degrees > 359.9999f ? 0 : degrees;
    }

    /// <summary>The rotation whose +z points along the direction.</summary>
    public static Quaternion Looking(Vector3 direction, Vector3 up)
    {
        var z = Vector3.Normalize(direction);
        var x = Vector3.Cross(up, z);
        // Parallel to up, the cross product vanishes; for straight up or down the substitute gives
        // x = (1, 0, 0).
        if (x.LengthSquared() < 1e-8f) x = Vector3.Cross(MathF.Abs(z.Y) > 0.9f ? Vector3.UnitZ * -MathF.Sign(z.Y) : Vector3.UnitY, z);
        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        // The axes are rows, since System.Numerics multiplies row vectors.
        return Quaternion.CreateFromRotationMatrix(new(
            x.X, x.Y, x.Z, 0,
            y.X, y.Y, y.Z, 0,
            z.X, z.Y, z.Z, 0,
            0, 0, 0, 1));
    }
}

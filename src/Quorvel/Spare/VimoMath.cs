namespace Quorvel;

public static partial class VimoMath
{
    /// <summary>True when both are above 0, both below it, or both 0.</summary>
    public static bool IsSameSign(float f1, float f2) => f1 > 0 && f2 > 0 || f1 < 0 && f2 < 0 || f1 == 0 && f2 == 0;

    /// <summary>From -180 to 180 degrees.</summary>
    public static float WrapAngle(float angle)
    {
        angle %= 360;
        return angle > 180 ? angle - 360 : angle < -180 ? angle + 360 : angle;
    }

    /// <summary>The upper end is left out.</summary>
    public static int RandomInRange(int min, int max) => Chance.Range(min, max);
    public static float RandomInRange(float min, float max) => min >= max ? min : Chance.Range(min, max);

    /// <summary>Between two corners, whichever they are.</summary>
    public static Vector2 RandomInRange(Vector2 a, Vector2 b) => new(Between(a.X, b.X), Between(a.Y, b.Y));
    public static Vector3 RandomInRange(Vector3 a, Vector3 b) => new(Between(a.X, b.X), Between(a.Y, b.Y), Between(a.Z, b.Z));
    static float Between(float a, float b) => RandomInRange(Math.Min(a, b), Math.Max(a, b));

    public static Vector3 Divide(Vector3 vec1, Vector3 vec2) => vec1 / vec2;
    public static Vector3 Divide(float f, Vector3 vec2) => new Vector3(f) / vec2;

    /// <summary>Scales the box's size and also its place.</summary>
    public static Box Scale(Box rect, float factor) => Scale(rect, new Vector2(factor));
    public static Box Scale(Box rect, Vector2 factor) => new(rect.Min * factor, rect.Max * factor);

    /// <summary>The place and the size, each by its own factor.</summary>
    public static Box Scale(Box rect, Box factor) => At(rect.Min * factor.Min, rect.Size * factor.Size);

    // Half-way between two whole numbers it rounds to the even one.
    public static Vector2 Round(Vector2 vector) => new(MathF.Round(vector.X), MathF.Round(vector.Y));
    public static Vector3 Round(Vector3 vector) => new(MathF.Round(vector.X), MathF.Round(vector.Y), MathF.Round(vector.Z));
    public static Box Round(Box rect) => At(Round(rect.Min), Round(rect.Size));

    static Box At(Vector2 corner, Vector2 size) => new(corner, corner + size);
}

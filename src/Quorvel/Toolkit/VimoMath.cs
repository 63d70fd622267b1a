namespace Quorvel;

public static partial class VimoMath
{
    /// <summary>True when they are at most so far apart, in each direction.</summary>
    public static bool Approximately(float a, float b, float errorRange) => Math.Abs(a - b) <= errorRange;
    public static bool Approximately(Vector2 a, Vector2 b, float errorRange) => Approximately(a.X, b.X, errorRange) && Approximately(a.Y, b.Y, errorRange);
    public static bool Approximately(Vector3 a, Vector3 b, float errorRange) =>
        Approximately(a.X, b.X, errorRange) && Approximately(a.Y, b.Y, errorRange) && Approximately(a.Z, b.Z, errorRange);
}

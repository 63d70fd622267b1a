/*
 * Small independent helpers: the spread of a list, a test for numeric types, an angle's range and
 * a position with an offset.
 */
namespace Quorvel;

public static class DoubleExtensions
{
    /// <summary>
    /// Divides by the count itself, not by one less: 2 and 4 have the average 3 and give 1.
    /// </summary>
    public static double StandardDeviation(this IList<double> values)
    {
        // Average throws on an empty list.
        if (values.Count == 0) return 0;
        var average = values.Average();
        return Math.Sqrt(values.Average(value => (value - average) * (value - average)));
    }
}

public static class ObjectExtensions
{
    /// <summary>Truth values, letters and addresses are no numbers.</summary>
    public static bool IsNumber(this object? obj) =>
        obj is sbyte or byte or short or ushort or int or uint or long or ulong or float or double or decimal;
}

public static class GeomUtils
{
    /// <summary>Takes off whole turns; 360 and -360 themselves stay.</summary>
    public static float ClampDegrees(float angle)
    {
        while (angle > 360) angle -= 360;
        while (angle < -360) angle += 360;
        // 725 becomes 365, then 5; -725 becomes -5.
        return angle;
    }
}

public sealed class TranslatedPosition(Vector3 position, Vector3 translation)
{
    public Vector3 Position => position;
    public Vector3 Translation => translation;
    public Vector3 FinalPosition => position + translation;
}

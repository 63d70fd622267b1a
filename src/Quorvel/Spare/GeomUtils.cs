namespace Quorvel;

public static class GeomUtils
{
    /// <summary>Takes off whole turns; 360 and -360 themselves stay.</summary>
    public static float ClampDegrees(float angle)
    {
        while (angle > 360) angle -= 360;
        while (angle < -360) angle += 360;
        return angle;
    }
}

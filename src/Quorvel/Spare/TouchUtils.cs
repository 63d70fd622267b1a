namespace Quorvel;

public static class TouchUtils
{
    /// <summary>Whether any finger, or the mouse, is on something of the interface.</summary>
    public static bool IsTouchingInterface()
    {
        if (Input.Touches.Count == 0) return HitTest.At(Input.Position) != null;
        foreach (var touch in Input.Touches)
            if (HitTest.At(touch.Position) != null) return true;
        return false;
    }

    /// <summary>Under the finger, as far away as the camera is from the plane of the scene.</summary>
    public static Vector3 TouchPointToWorldPoint(Camera camera) => camera.ToWorld(new(Input.Position, Math.Abs(camera.Object.Position.Z)));
}

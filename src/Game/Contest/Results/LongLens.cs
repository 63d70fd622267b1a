namespace Game;

/// <summary>Films people from afar with a narrow lens: noses stay small and little of the hall is seen.</summary>
public static class LongLens
{
    /// <summary>Has a camera look at a point from in front of somebody, from so many metres away and so many degrees above.</summary>
    public static void Look(this Camera eye, Vector3 at, SceneObject before, float far, float above, float lens)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(above));
        eye.Object.Position = at + Vector3.Transform(new(0, sin * far, cos * far), before.Rotation);
        eye.Object.LookAt(at);
        eye.Object.Jump();
        eye.FieldOfView = lens;
    }
}

namespace Game;

/// <summary>Goes round its target with the right mouse button, nearer and farther with the wheel: for looking at a place from everywhere.</summary>
public sealed class MouseFollowRotation : Component
{
    /// <summary>How much a pixel of the mouse's way counts, and how many degrees that makes at a speed of 1.</summary>
    const float Axis = 0.05f, Turning = 0.02f;

    public SceneObject? target;
    public float xSpeed = 200, ySpeed = 200, mSpeed = 10, yMinLimit = -50, yMaxLimit = 50, distance = 2, minDistance = 2, maxDistance = 30, m_Damping = 5;
    public bool needDamping = true;

    float x, y;
    Vector2 last;

    protected override void OnStart() => (x, y) = (Object.Angles.Y, Object.Angles.X);

    protected override void OnLateUpdate()
    {
        if (target == null) return;
        var moved = (Input.Position - last) * Axis;
        last = Input.Position;
        if (Input.RightButton)
        {
            x += moved.X * xSpeed * Turning;
            y = Math.Clamp((y - moved.Y * ySpeed * Turning) % 360, yMinLimit, yMaxLimit);
        }
        distance = Math.Clamp(distance - Input.Wheel.Y * Axis * mSpeed, minDistance, maxDistance);

        var rotation = Turn.FromAngles(new(y, x, 0));
        var position = Vector3.Transform(new(0, 0, -distance), rotation) + target.Position;
        var part = needDamping ? Math.Clamp(Clock.Delta * m_Damping, 0, 1) : 1;
        Object.Rotation = Quaternion.Slerp(Object.Rotation, rotation, part);
        Object.Position = Vector3.Lerp(Object.Position, position, part);
    }
}

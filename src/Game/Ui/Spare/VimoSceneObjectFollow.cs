namespace Game;

/// <summary>Keeps a distance to something and looks at it: for a camera that is led round a thing, nearer and farther.</summary>
public sealed class VimoSceneObjectFollow : Component
{
    const float Near = 0.0001f;

    public event Action<VimoSceneObjectFollow> OnMoveEvent = delegate { };

    public bool followOnStart = true;
    public SceneObject? m_FollowTargetTrans;

    /// <summary>The point that it looks at, as seen from the thing.</summary>
    public Vector3 m_FollowTargetOffset;
    public VimoFloatRange followDistanceRange = new(10, 20);

    /// <summary>How quickly it comes after; without it at once.</summary>
    public VimoOptionalFloatProperty followDumpping = 4f;

    /// <summary>How far it may be led round the thing, and up and down.</summary>
    public VimoOptionalFloatRangeProperty horizontalAngleRange = new();
    public VimoFloatRange verticalAngleRange = new(-20, 75);

    /// <summary>The layers of things that it doesn't look through.</summary>
    public VimoOptionalLayerMaskProperty obstructionLayerMask = new(1);

    bool m_Inited;
    Vector3 m_FollowInitOffset, m_FollowTargetPos, m_ExpectedOffset;
    float m_ExpectedDistance;
    Vector2 m_CurrRotateAngle;

    protected override void OnStart()
    {
        if (followOnStart) Init();
    }

    public void InitFollowTarget(SceneObject target, Vector3 focalPointOffset)
    {
        (m_FollowTargetTrans, m_FollowTargetOffset, m_Inited) = (target, focalPointOffset, false);
        Init();
    }

    public void Init()
    {
        if (m_Inited || m_FollowTargetTrans == null) return;
        UpdateExpectedPosition();
        (m_FollowInitOffset, m_CurrRotateAngle, m_Inited) = (m_ExpectedOffset, default, true);
    }

    public void UpdateExpectedPosition()
    {
        m_FollowTargetPos = m_FollowTargetTrans!.ToWorld(m_FollowTargetOffset);
        m_ExpectedOffset = Object.Position - m_FollowTargetPos;
        if (m_ExpectedOffset == default) return;
        m_ExpectedDistance = Math.Clamp(m_ExpectedOffset.Length(), followDistanceRange.From, followDistanceRange.To);
        m_ExpectedOffset = Vector3.Normalize(m_ExpectedOffset) * m_ExpectedDistance;
        Object.Position = m_FollowTargetPos + m_ExpectedOffset;
    }

    // ------------------------------------------------------------------ leading it

    public void Zoom(float delta)
    {
        if (delta == 0 || m_ExpectedDistance == 0) return;
        var distance = Math.Clamp(m_ExpectedDistance - delta, followDistanceRange.From, followDistanceRange.To);
        m_ExpectedOffset *= distance / m_ExpectedDistance;
        m_ExpectedDistance = distance;
    }

    /// <summary>Degrees to the side and up, counted from where it began.</summary>
    public void Rotate(Vector2 angles)
    {
        m_CurrRotateAngle += angles;
        if (horizontalAngleRange.Value is { } sides) m_CurrRotateAngle.X = Math.Clamp(m_CurrRotateAngle.X, sides.From, sides.To);
        m_CurrRotateAngle.Y = Math.Clamp(m_CurrRotateAngle.Y, verticalAngleRange.From, verticalAngleRange.To);
        var round = Vector3.Transform(m_FollowInitOffset, Turn.About(Vector3.UnitY, m_CurrRotateAngle.X));
        // The axis goes round with it: that of the moment would tilt the way more and more.
        var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, -round));
        m_ExpectedOffset = Vector3.Normalize(Vector3.Transform(round, Turn.About(aside, m_CurrRotateAngle.Y))) * m_ExpectedDistance;
    }

    public void ReturnInitPosition() => (m_ExpectedOffset, m_ExpectedDistance, m_CurrRotateAngle) = (m_FollowInitOffset, m_FollowInitOffset.Length(), default);

    // ------------------------------------------------------------------ each frame

    protected override void OnLateUpdate()
    {
        if (!m_Inited || m_FollowTargetTrans == null) return;
        m_FollowTargetPos = m_FollowTargetTrans.ToWorld(m_FollowTargetOffset);
        var offset = m_ExpectedOffset;
        var obstructed = AvoidObstruction(ref offset);
        if (followDumpping.Used)
        {
            var now = Object.Position - m_FollowTargetPos;
            var left = Vector3.Abs(now - offset);
            if (Math.Max(left.X, Math.Max(left.Y, left.Z)) <= Near) return;
            var part = Math.Clamp(followDumpping.Value * Clock.Delta, 0, 1);
            offset = obstructed ? Vector3.Lerp(now, offset, part) : Round(now, offset, part);
        }
        Object.Position = m_FollowTargetPos + offset;
        Object.LookAt(m_FollowTargetPos);
        OnMoveEvent(this);
    }

    /// <summary>On an arc round the thing, not through it.</summary>
    static Vector3 Round(Vector3 from, Vector3 to, float part)
    {
        var (a, b) = (from.Length(), to.Length());
        if (a == 0 || b == 0) return Vector3.Lerp(from, to, part);
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(from, to) / (a * b), -1, 1));
        var axis = Vector3.Cross(from, to);
        if (angle < 0.001f || axis.LengthSquared() < 1e-9f) return Vector3.Lerp(from, to, part);
        return Vector3.Transform(from / a, Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle * part)) * float.Lerp(a, b, part);
    }

    /// <summary>Stands before what would hide the thing.</summary>
    public bool AvoidObstruction(ref Vector3 offset)
    {
        if (!obstructionLayerMask.Used || m_ExpectedDistance == 0) return false;
        var ray = new Ray(m_FollowTargetPos, Vector3.Normalize(offset));
        if (!Collider.FindNearest(ray, out var hit, m_ExpectedDistance, obstructionLayerMask.Value) || hit.Object == m_FollowTargetTrans) return false;
        offset = hit.Point - m_FollowTargetPos;
        return true;
    }
}

/// <summary>Spins its object about one axis.</summary>
public sealed class VimoTransformRotate : Component
{
    public enum AroundAxis { Non, X, Y, Z }
    public enum Space { World, Self }

    /// <summary>Degrees a second.</summary>
    public float speed = 10;
    public AroundAxis axis = AroundAxis.Y;

    /// <summary>Whose axis that is.</summary>
    public Space relativeTo = Space.World;

    protected override void OnUpdate()
    {
        var about = axis switch { AroundAxis.X => Vector3.UnitX, AroundAxis.Y => Vector3.UnitY, AroundAxis.Z => Vector3.UnitZ, _ => Vector3.Zero };
        if (about == default) return;
        var turn = Turn.About(about, speed * Clock.Delta);
        if (relativeTo == Space.World) Object.Rotation = turn * Object.Rotation;
        else Object.LocalRotation *= turn;
    }
}

namespace Quorvel;

/// <summary>Spins about its own axes; with all three of them set, only about z.</summary>
public sealed class VXRotate : Component
{
    /// <summary>Degrees a second.</summary>
    public float speed = 2;
    public bool m_Rotate_X, m_Rotate_Y, m_Rotate_Z;

    protected override void OnUpdate()
    {
        var all = m_Rotate_X && m_Rotate_Y && m_Rotate_Z;
        if (m_Rotate_X && !all) Spin(Vector3.UnitX);
        if (m_Rotate_Y && !all) Spin(Vector3.UnitY);
        if (m_Rotate_Z) Spin(Vector3.UnitZ);
    }

    void Spin(Vector3 axis) => Object.LocalRotation *= Turn.About(axis, speed * Clock.Delta);
}

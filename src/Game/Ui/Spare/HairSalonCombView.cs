namespace Game;

/// <summary>A comb. No step of the salon uses it. `Combed` is called when her hair is smooth.</summary>
public sealed class HairSalonCombView : HandTool
{
    public MeshCollider m_Collider = null!;

    /// <summary>Her hair is smooth when speed times the seconds on it comes to this value.</summary>
    public float tempValue = 1, speed = 1;

    public bool isCanDrag = true;
    public Action? Combed;

    float value;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!InUse || !isCanDrag || Camera.Main is not { } eye || !m_Collider.Find(eye.RayThrough(PointOnScreen), out _)) return;
        value += speed * Clock.Delta;
        if (value < tempValue) return;
        value = 0;
        isCanDrag = false;
        Combed?.Invoke();
    }
}

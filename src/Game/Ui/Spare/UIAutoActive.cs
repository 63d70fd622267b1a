namespace Game;

/// <summary>Lets a thing blink.</summary>
public sealed class UIAutoActive : Component
{
    /// <summary>Seconds between two changes, and before the first one.</summary>
    public float timeDuration = 1, delayTime;
    public SceneObject? targetAnimObj;
    public bool stopEffect;

    float timeRecord;

    protected override void OnStart() => timeRecord = Clock.Time + delayTime;

    protected override void OnUpdate()
    {
        if (targetAnimObj == null || stopEffect || timeRecord >= Clock.Time) return;
        targetAnimObj.Active = !targetAnimObj.Active;
        timeRecord = Clock.Time + timeDuration;
    }

    /// <summary>Shown, it stays and doesn't blink; hidden, it begins again.</summary>
    public void ShowEffect(bool show)
    {
        stopEffect = show;
        if (targetAnimObj != null) targetAnimObj.Active = show;
        timeRecord = show ? Clock.Time + delayTime : 0;
    }
}

/// <summary>Spins a thing.</summary>
public sealed class UIAutoRotate : Component
{
    public SceneObject? targetAnimObj;
    public Vector3 rotateAxis = Vector3.UnitY;

    /// <summary>Degrees a second.</summary>
    public float rotateSpeed = 60;
    public bool stopEffect;

    protected override void OnUpdate()
    {
        if (targetAnimObj != null && !stopEffect) targetAnimObj.LocalRotation *= Turn.FromAngles(rotateAxis * rotateSpeed * Clock.Delta);
    }

    public void ShowEffect(bool show) => stopEffect = show;
}

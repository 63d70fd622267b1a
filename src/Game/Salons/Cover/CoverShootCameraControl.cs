namespace Game;

/// <summary>The photographer's camera. It looks at her neck, drifts a little round her, and moves closer from picture to picture.</summary>
public sealed class CoverShootCameraControl : GameView
{
    /// <summary>Degrees from edge to edge: the whole studio, and her alone through a long lens, which keeps her nose small.</summary>
    const float Studio = 24, Portrait = 8.2f;

    const float FarDrift = 0.5f, NearDrift = 0.25f, StepSeconds = 5;

    static readonly Vector3[] steps = [new(0.5f, 0, 0.5f), new(-0.5f, 0.5f, -0.5f), new(-0.5f, -0.5f, -0.5f), new(0.5f, -0.5f, 0.5f), new(0.5f, 0.5f, 0.5f), new(-0.5f, 0, -0.5f)];

    /// <summary>Where the camera stands for the three pictures: far, closer, closest.</summary>
    public Vector3[] m_CameraPos = [], m_CameraAngel = [];

    /// <summary>The upper end of her hair, from her neck.</summary>
    public float HairAbove = 0.36f;

    /// <summary>Called in each frame when the camera has its final place.</summary>
    public Action? Moved;

    float movescale = FarDrift, lens = Studio;
    VimoRoleEntity? mainCharacter;
    SceneObject? neck, head;
    Routine? drifting;

    [Inject] VimoRoleControl roleControl { get; set; } = null!;

    Camera Eye => Get<Camera>()!;

    protected override void OnStart()
    {
        setPos(0);
        drifting = StartRoutine(showCameraAni());
    }

    public void setPos(int index)
    {
        Object.LocalPosition = m_CameraPos[index];
        Object.LocalAngles = m_CameraAngel[index];
    }

    /// <summary>Changes what is seen, from the whole studio to her alone, or back.</summary>
    public void Zoom(bool near, float seconds)
    {
        Tweens.Cancel(Eye);
        Tweens.Value(Eye, lens, near ? Portrait : Studio, seconds, angle => lens = angle).With(Ease.InOutSine);
    }

    /// <summary>Changes what is seen without a way there, for pictures that are taken before anybody has seen the studio.</summary>
    public void ZoomAtOnce(bool near)
    {
        lens = near ? Portrait : Studio;
        Aim();
    }

    /// <summary>Shows her for a single picture: so many metres of her, with the end of her hair at that part of the height.</summary>
    public void Cut(float height, float hairAt)
    {
        lens = Camera.FieldFor(height, Vector3.Distance(Object.Position, neck?.Position ?? default));
        Look(1, hairAt, lowest: -height);
    }

    /// <summary>Turns the camera to her at once. It is called while all is white, so that nobody sees it jump.</summary>
    public void Aim() => Look(1);

    // ------------------------------------------------------------------ where it is

    public void MoveIn(int index)
    {
        drifting?.Stop();
        drifting = StartRoutine(MoveInAction(index));
    }

    IEnumerator MoveInAction(int index)
    {
        movescale = index == 0 ? FarDrift : NearDrift;
        var seconds = index == 1 ? 1.2f : 0.8f;
        Tweens.Cancel(Object);
        Object.MoveTo(m_CameraPos[index], seconds).With(Ease.InOutSine);
        Object.TurnTo(m_CameraAngel[index], seconds).With(Ease.InOutSine);
        yield return Wait.Seconds(seconds);
        yield return showCameraAni();
    }

    /// <summary>Lets the camera drift round her, on six ways that lead back to where they began.</summary>
    IEnumerator showCameraAni()
    {
        while (true)
            foreach (var step in steps)
            {
                Object.MoveToWorld(Object.Position + step * movescale, StepSeconds);
                yield return Wait.Seconds(StepSeconds);
            }
    }

    // ------------------------------------------------------------------ what it sees

    protected override void OnLateUpdate()
    {
        if (mainCharacter == null && roleControl.CurRole is { } role)
        {
            mainCharacter = role;
            neck = role.Bone("Neck");
            head = role.Head;
        }
        Look(0.05f);
    }

    /// <summary>Turns the camera to her, by so much of the way.</summary>
    void Look(float part, float hairAt = 0.87f, float lowest = -0.12f)
    {
        // A window that is higher than wide shows more above and below the photograph, not less of her.
        var photograph = Math.Min(1, Eye.Aspect / CoverPage.Ratio);
        Eye.FieldOfView = lens / photograph;
        if (neck != null)
        {
            // The closer it is, the higher it looks: her hair ends at the same place in every picture.
            var seen = 2 * Vector3.Distance(Object.Position, neck.Position) * MathF.Tan(float.DegreesToRadians(lens) / 2);
            var above = Math.Max(HairAbove - (hairAt - 0.5f) * seen, lowest);
            var now = Object.Rotation;
            // A head that leans to one side shall not leave the middle.
            var aside = ((head?.ToWorld(new(0, 0.1f, 0)) ?? neck.Position) - neck.Position) with { Y = 0, Z = 0 };
            Object.LookAt(neck.Position + aside * 0.75f + Vector3.UnitY * above);
            // It doesn't sway with her, but where she steps aside it follows at once.
            var off = 2 * float.RadiansToDegrees(MathF.Acos(Math.Min(MathF.Abs(Quaternion.Dot(now, Object.Rotation)), 1)));
            Object.Rotation = Quaternion.Slerp(now, Object.Rotation, Math.Min(part + Math.Clamp((off - 0.3f) * 0.35f, 0, 0.35f), 1));
        }
        Moved?.Invoke();
    }
}

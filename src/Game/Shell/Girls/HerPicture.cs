namespace Game;

/// <summary>The player's girl as she looks now, alive in a piece of the interface. She looks at the finger.</summary>
public sealed class HerPicture : Component
{
    public const float Distance = 6;

    /// <summary>How much of the height is shown, in metres, and at what height its middle lies.</summary>
    public float Shown = 1.1f, Middle = 1;

    /// <summary>How far right of the middle she stands, as a part of the width.</summary>
    public float Aside;

    Func<SceneObject?> admired = () => null;
    double admires;

    static int places;

    SceneObject place = null!;

    public VimoRoleEntity Girl { get; private set; } = null!;
    LivePicture Live => Get<LivePicture>()!;

    public static SceneObject Build(float width, float height, Action<HerPicture> how)
    {
        var eye = new SceneObject("Eye") { LocalAngles = new(0, 180, 0) }.With<Camera>(camera =>
        {
            camera.Background = Color.Clear;
            camera.Enabled = false;
        });
        // Beside the film of a show, its hall's light would leave her in the dark.
        eye.Add<StageLight>();
        return LivePicture.Build(eye, width, height).With(how);
    }

    protected override void OnWake()
    {
        // Away from everything else, and from each other, so that only her own camera sees her.
        place = new SceneObject("HerPlace", Live.Eye.Object) { LocalPosition = new(places++ % 16 * 30, -200, 0) }.Enter();
        Girl = VimoRoot.GetInstance<ShapingRoleData>().MakeDouble(VimoRoot.GetInstance<VimoRoleControl>(), place)!;
        Girl.Animation.SetAnimatorController("RoleSelectAnimator");
        Girl.Animation.m_SoundEnable = false;
        Girl.Animation.m_CrossEnable = true;
        Girl.Animation.m_AniData = new RoleSelectAnimationData { random_count = 1 };
        Girl.Animation.SwitchAnimation();
        var gaze = Gaze.AtFinger(Girl, point => Destroyed ? null : Live.Behind(point, Distance - Gaze.Ahead));
        var finger = gaze.At;
        gaze.At = () => finger() ?? Admired;
    }

    /// <summary>She looks at a piece of the same interface for a while, unless a finger moves.</summary>
    public void Admire(Func<SceneObject?> thing, float seconds) => (admired, admires) = (thing, Clock.RealTime + seconds);

    Vector3? Admired => !Destroyed && Clock.RealTime < admires && admired() is { Destroyed: false } thing && Object.GetAbove<Canvas>()?.Camera.ToScreen(thing.Position) is { } seen
        ? Live.Behind(seen.AsVector2(), Distance - Gaze.Ahead) : null;

    // Who isn't seen needn't stand there.
    protected override void OnEnabled() => place.Active = true;
    protected override void OnDisabled() => place.Active = false;

    protected override void OnLateUpdate()
    {
        Live.Eye.FieldOfView = Camera.FieldFor(Shown, Distance);
        // Whoever looks at her has her left at his right.
        Live.Eye.Object.LocalPosition = new(Aside * Shown * Object.Rectangle!.Width / Object.Rectangle.Height, Middle, Distance);
    }

    protected override void OnDestroyed() => place.Destroy();
}

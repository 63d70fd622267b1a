namespace Game;

/// One of the judges, alive from the waist up in a piece of the interface.
public sealed class JudgePicture : Component
{
    const float Distance = 6, Shown = 0.86f, Middle = 0.97f;

    Judge who;
    SceneObject place = null!;
    VimoRoleEntity? judge;

    public static SceneObject Build(Judge who, float width, float height)
    {
        var eye = new SceneObject("Eye") { LocalAngles = new(0, 180, 0) }.At(0, Middle, Distance).With<Camera>(camera =>
        {
            camera.Background = Color.Clear;
            camera.FieldOfView = Camera.FieldFor(Shown, Distance);
            camera.Enabled = false;
        });
        // Far below the hall only this camera sees her, and still in the pool of light.
        var place = new SceneObject("JudgePlace", eye) { LocalPosition = new(0, -300, 0) };
        return LivePicture.Build(eye, width, height).With<JudgePicture>(picture =>
        {
            picture.who = who;
            picture.place = place;
        });
    }

    /// She is dressed when she is first wanted.
    public void Feel(Mood mood)
    {
        if (judge == null) judge = Judges.Bring(who, place, mood);
        else Judges.Feel(judge, who, mood);
    }

    protected override void OnWake() => place.Enter();
    protected override void OnEnabled() => place.Active = true;
    protected override void OnDisabled() => place.Active = false;
    protected override void OnDestroyed() => place.Destroy();
}

namespace Game;

/// Three, two, one, go: each time its object is switched on.
public sealed class GymCountDownView : GameView
{
    public float totalTime = 3.2f;

    /// One, two, three, go.
    public Sprite?[] countDownSprites = [];

    Image Sign => Get<Image>()!;

    public static SceneObject Build() => Kit.Picture("tip_3").With<GymCountDownView>(view =>
    {
        view.countDownSprites = [.. new[] { "tip_1", "tip_2", "tip_3", "tip_go" }.Select(Resources.Load<Sprite>)];
        view.Object.Active = false;
    });

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartRoutine(StartCountDown());
    }

    /// It is as large as she is.
    protected override void OnUpdate()
    {
        base.OnUpdate();
        Camera.Main?.Object.Get<GymEye>()?.LeaveTheMiddle();
    }

    public IEnumerator StartCountDown()
    {
        var step = totalTime * 0.125f;
        Object.LocalScale = Vector3.One;
        foreach (var index in (int[])[2, 1, 0, 3])
        {
            Sign.Sprite = countDownSprites[index];
            Sign.TakeNativeSize();
            Object.ScaleTo(2, step).With(Ease.OutBack);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_20);
            yield return Wait.Seconds(step);
            Object.ScaleTo(1, step).With(Ease.InQuad);
            yield return Wait.Seconds(step);
        }
        Object.Active = false;
    }
}

namespace Game;

/// <summary>Three, two, one, go: each time its object is switched on.</summary>
public sealed class GymCountDownView : GameView
{
    const float Largest = 2;

    /// <summary>Half the width of a number at its largest. Wider signs are moved to the right, so that they don't reach her.</summary>
    const float Beside = 140;

    public float totalTime = 3.2f;

    /// <summary>The pictures for one, two, three and go.</summary>
    public Sprite?[] countDownSprites = [];

    Image Sign => Get<Image>()!;

    public static SceneObject Build() => Kit.Picture("tip_3").With<GymCountDownView>(view =>
    {
        view.countDownSprites = [.. new[] { "tip_1", "tip_2", "tip_3", "tip_go" }.Select(Resources.Load<Sprite>)];
        view.Object.Active = false;
    }).With<KeepsItsPlace>(sign => sign.Swells = Largest);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartRoutine(StartCountDown());
    }

    public IEnumerator StartCountDown()
    {
        var step = totalTime * 0.125f;
        Object.LocalScale = Vector3.One;
        // She gives way to them, but not at once: the first begins beside her, and the others come nearer.
        foreach (var (index, aside) in ((int, float)[])[(2, 120), (1, 60), (0, 0), (3, 0)])
        {
            Sign.Sprite = countDownSprites[index];
            Object.SetLocal_X(Math.Max(Sign.TakeNativeSize().Rectangle.Width * Largest / 2 - Beside, aside));
            Object.ScaleTo(Largest, step).With(Ease.OutBack);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_20);
            yield return Wait.Seconds(step);
            Object.ScaleTo(1, step).With(Ease.InQuad);
            yield return Wait.Seconds(step);
        }
        Object.Active = false;
    }
}

namespace Game;

/// The game's own curtain, with its emblem on it. It moves also while the game is paused.
public sealed class GameSceneTransiotion : VimoSceneTransitionBase
{
    public const float Seconds = 1.2f;

    /// Of one half, and how far it is from the middle when the curtain is closed.
    const float Width = 940, Closed = 458;

    public SceneObject Left = null!, Right = null!, Emblem = null!;

    [Template("UI Scene Transition")]
    static SceneObject Template()
    {
        var (left, right, emblem) = (Kit.Picture("Curtain/left", Width, 800), Kit.Picture("Curtain/right", Width, 800), Kit.Picture("Curtain/emblem"));
        return Canvas.Build("UI Scene Transition", 50, left, right, emblem)
            .With<GameSceneTransiotion>(curtain => (curtain.Left, curtain.Right, curtain.Emblem) = (left, right, emblem));
    }

    protected override void OnWake() => Show(0);

    public override IEnumerator TransitionInAsync()
    {
        yield return Tweens.Value(Object, 0, 1, Seconds, Show).InRealTime();
    }

    public override IEnumerator TransitionOutAsync()
    {
        yield return Tweens.Value(Object, 1, 0, Seconds, Show).InRealTime();
    }

    /// From 0, open, to 1, closed: first the halves come together, then the emblem pops up.
    void Show(float closed)
    {
        var screen = Object.Rectangle!.Size;
        var grown = Math.Max(1, Math.Max(screen.X / 1850, screen.Y / 790));
        var away = float.Lerp(screen.X / 2 + Width / 2 * grown, Closed * grown, Ease.InOutCubic.At(Math.Min(closed / 0.75f, 1)));
        (Left.LocalScale, Right.LocalScale) = (new(grown), new(grown));
        (Left.LocalPosition, Right.LocalPosition) = (new(-away, 0, 0), new(away, 0, 0));
        Emblem.LocalScale = new(Ease.OutBack.At(Math.Clamp((closed - 0.6f) / 0.4f, 0, 1)));
    }
}

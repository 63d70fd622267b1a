namespace Game;

/// <summary>The game's own curtain, with its emblem on it. It moves also while the game is paused.</summary>
public sealed class GameSceneTransiotion : VimoSceneTransitionBase
{
    public const float Seconds = 1.2f;

    /// <summary>How wide one half is, and how far from the middle when the curtain is closed.</summary>
    const float Width = 940, Closed = 458;

    public SceneObject Left = null!, Right = null!, Emblem = null!;

    [Template("UI Scene Transition")]
    static SceneObject Template() => Canvas.Build("UI Scene Transition", 50).With<GameSceneTransiotion>(curtain => curtain.Object.Add(
        Kit.Picture("Curtain/left", Width, 800).Is(out curtain.Left),
        Kit.Picture("Curtain/right", Width, 800).Is(out curtain.Right),
        Kit.Picture("Curtain/emblem").Is(out curtain.Emblem)));

    /// <summary>Something that lies on the curtain and keeps it closed for as long as it exists.</summary>
    public Component? Keeper;

    protected override void OnWake() => Show(0);

    public override IEnumerator TransitionInAsync()
    {
        VimoAudio.PlaySound("sound_effect/curtain");
        yield return Tweens.Value(Object, 0, 1, Seconds, Show).InRealTime();
    }

    public override IEnumerator TransitionOutAsync()
    {
        yield return Wait.Until(() => Keeper == null);
        Opening?.Invoke();
        VimoAudio.PlaySound("sound_effect/curtain");
        yield return Tweens.Value(Object, 1, 0, Seconds, Show).InRealTime();
    }

    /// <summary>From 0, open, to 1, closed: first the halves come together, then the emblem pops up.</summary>
    void Show(float closed)
    {
        var screen = Object.Rectangle!.Size;
        var grown = Math.Max(1, Math.Max(screen.X / 1850, screen.Y / 790));
        var away = float.Lerp(screen.X / 2 + Width / 2 * grown, Closed * grown, Ease.InOutCubic.At(Math.Min(closed / 0.75f, 1)));
        Left.LocalScale = new(grown);
        Right.LocalScale = new(grown);
        Left.LocalPosition = new(-away, 0, 0);
        Right.LocalPosition = new(away, 0, 0);
        Emblem.LocalScale = new(Ease.OutBack.At(Math.Clamp((closed - 0.6f) / 0.4f, 0, 1)));
    }
}

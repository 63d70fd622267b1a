namespace Quorvel;

/// A picture of the splash screen, and for how many seconds it stays.
public sealed record SplashScreenSegment(Sprite sprite, float delay);

/// Shows pictures as long as its queue has work, from the first entry on. The pictures fill the height of the window.
public sealed class SplashScreen : TaskQueue
{
    public SplashScreenSegment[] Segments = [];

    /// Begins again after the last picture, which otherwise stays.
    public bool Cyclic;

    /// Seconds in which each picture fades in over the one before.
    public float Transition;

    public event Action? Done;

    public override void ManualStart()
    {
        StartRoutine(Show());
        base.ManualStart();
    }

    IEnumerator Show()
    {
        while (Count == 0) yield return null;
        var canvas = Segments.Length > 0 ? Canvas.Build("Splash", 90).Enter(Object) : null;
        for (var next = 0; Count > 0; next = Cyclic ? (next + 1) % Segments.Length : next + 1)
        {
            if (next >= Segments.Length) yield return Until(() => Count == 0);
            else yield return Show(Segments[next], canvas!);
        }
        Done?.Invoke();
    }

    IEnumerator Show(SplashScreenSegment segment, SceneObject canvas)
    {
        var before = canvas.Children.LastOrDefault(child => child.Rectangle != null);
        var picture = new SceneObject("Picture").With<Image>(image =>
            (image.Sprite, image.Rectangle.Size) = (segment.sprite, segment.sprite.Size * Canvas.UsualHeight / segment.sprite.Size.Y)).Enter(canvas).Get<Image>()!;
        var end = Clock.Time + segment.delay;
        if (before != null && Transition > 0) yield return Tweens.Value(picture, 0, 1, Transition, alpha => picture.Alpha = alpha);
        before?.Destroy();
        yield return Engine.Wait.Seconds(end - Clock.Time);
    }
}

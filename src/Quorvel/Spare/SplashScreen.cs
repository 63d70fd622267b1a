namespace Quorvel;

/// <summary>A picture of the splash screen, and for how many seconds it stays.</summary>
public sealed record SplashScreenSegment(Sprite sprite, float delay);

/// <summary>Shows pictures one after the other as long as its queue has work, from the first entry on.</summary>
public sealed class SplashScreen : TaskQueue
{
    public SplashScreenSegment[] segments = [];

    /// <summary>Begins again after the last picture, which otherwise stays.</summary>
    public bool cyclic;

    /// <summary>Each picture fills the height of the window.</summary>
    public bool autoFit = true;

    /// <summary>Seconds in which each picture fades in over the one before; none is shown for less.</summary>
    public float transition;

    public event Action? Done;

    public bool TasksPending => Count > 0;

    protected override void OnWake() => CoreLogger.RegisterModule(nameof(SplashScreen));

    /// <summary>Shows the pictures while the application starts. The first scene opens when the last one has had its time.</summary>
    internal void ShowWhile(GameApplication application, Action openFirstScene)
    {
        Done += () =>
        {
            CoreLogger.LogDebug($"GameApplication.Instance == {application}");
            CoreLogger.LogDebug($"GameApplication.Instance.SceneManager =={application.SceneManager}");
            openFirstScene();
        };
        Enqueue(() => application.Init(block: false), "Build Game Application");
    }

    public override void ManualStart()
    {
        StartRoutine(Show());
        base.ManualStart();
    }

    IEnumerator Show()
    {
        // GameInitializer calls ShowWhile when the steps before the kernel are done.
        while (!TasksPending) yield return null;
        var tasks = Count;
        Debug($"starting with {segments.Length} sprites and {tasks} tasks...");
        if (segments.Length == 0)
        {
            while (TasksPending) yield return Engine.Wait.EndOfFrame;
            Debug($"finished with 0 sprites and {tasks} tasks");
        }
        else
        {
            var canvas = Canvas.Build("Splash", 90).Enter(Object);
            var (shown, next) = (0, 0);
            while (TasksPending)
            {
                yield return null;
                yield return Show(segments[next], canvas);
                shown++;
                next = cyclic ? (next + 1) % segments.Length : Math.Min(next + 1, segments.Length - 1);
            }
            Debug($"done showing {shown} sprites out of {segments.Length}, with {tasks} tasks");
        }
        Done?.Invoke();
    }

    IEnumerator Show(SplashScreenSegment segment, SceneObject canvas)
    {
        var before = canvas.GetBelow<Image>();
        if (before != null && before.Sprite == segment.sprite) yield break;
        Debug("setting new sprite");
        var size = segment.sprite.Size * (autoFit ? canvas.Rectangle!.Size.Y / segment.sprite.Size.Y : 1);
        var picture = new SceneObject("Picture").With<Image>(image =>
        {
            image.Sprite = segment.sprite;
            image.Rectangle.Size = size;
        }).Enter(canvas).Get<Image>()!;
        var end = Clock.Time + Math.Max(segment.delay, transition);
        if (before != null)
        {
            if (transition > 0) yield return Tweens.Value(picture, 0, 1, transition, alpha => picture.Alpha = alpha);
            before.Object.Destroy();
        }
        yield return Engine.Wait.Seconds(end - Clock.Time);
    }

    static void Debug(string line) => CoreLogger.LogDebug(nameof(SplashScreen), line);
}

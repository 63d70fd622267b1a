namespace Game;

/// <summary>What is seen of the town. It fills every window, and can glide to a place and closer.</summary>
public sealed class TownView : Component
{
    const float Width = 2832, Height = 800;

    /// <summary>From the left to the right end of what a finger can bring into view. Beyond lies a little more, for a pull that is too
    /// strong.</summary>
    const float Reach = 2660;

    public ScrollView Scroll = null!;

    Vector2 place;
    float zoom = 1;
    int seen = -1;

    SceneObject Town => Scroll.Content;
    Rectangle Window => Object.Rectangle!;

    /// <summary>How much larger the town is in a high window, so that it fills it.</summary>
    float Cover => Math.Max(1, Window.Height / Height);

    /// <summary>Half of what is seen, in the town's own measure.</summary>
    public float HalfSeen => Window.Width / Cover / 2;

    /// <summary>Where the town lies: to the right of the middle when its left part is seen.</summary>
    public float X => Town.LocalPosition.X / Cover;

    public static SceneObject Build(SceneObject town) =>
        new SceneObject("View", town).With<Rectangle>(part => part.Fill()).With<Image>(image => image.Alpha = 0)
            .With<ScrollView>(scroll => (scroll.Content, scroll.Vertical) = (town, false))
            .With<TownView>(own => own.Object.Is(out own.Scroll));

    public static SceneObject BuildTown() => new SceneObject("Town").With<Rectangle>(part => part.Size = new(Reach, Height));

    protected override void OnWake() => Scroll.Changed += _ => OnScrollValueChange();

    protected override void OnLateUpdate()
    {
        if (seen == Window.SizeVersion) return;
        seen = Window.SizeVersion;
        Show(new(zoom == 1 ? Within(X) : place.X, place.Y), zoom);
    }

    /// <summary>Stops a pull at the town's edge.</summary>
    void OnScrollValueChange()
    {
        var most = Math.Max(0, (Width * Cover - Window.Width) / 2);
        if (zoom == 1 && MathF.Abs(Town.LocalPosition.X) > most) Town.SetLocal_X(Math.Clamp(Town.LocalPosition.X, -most, most));
    }

    public float Within(float x)
    {
        var most = Math.Max(0, Reach / 2 - HalfSeen);
        return Math.Clamp(x, -most, most);
    }

    public void Show(Vector2 to, float closer = 1)
    {
        (place, zoom) = (to, closer);
        Town.LocalScale = new(Cover * closer);
        Town.LocalPosition = new(to * Cover, 0);
    }

    public Tween Glide(Vector2 to, float closer, float seconds)
    {
        var (from, before) = (new Vector2(X, Town.LocalPosition.Y / Cover), zoom);
        Tweens.Cancel(Town);
        return Tweens.Value(Town, 0, 1, seconds, part => Show(Vector2.Lerp(from, to, part), float.Lerp(before, closer, part))).With(Ease.OutQuad);
    }
}

namespace Game;

/// <summary>Pip's post box, at the edge of the square: there as long as she is signed in to a game server. The town opens the post office when she
/// taps it.</summary>
public sealed class TownPostBox : MainView
{
    /// <summary>Where its pole stands, and how far above lies the middle of its picture.</summary>
    public static readonly Vector2 Foot = new(142, -184);
    public const float Lift = 34;

    TownHour hour = null!;
    SceneObject? box;
    SceneObject letters = null!;
    Pip pip = null!;

    [Inject] ModelSyncService server { get; set; } = null!;
    [Inject] NetworkCheck network { get; set; } = null!;

    public static SceneObject Build(TownHour hour) =>
        new SceneObject("PostBoxPlace").At(Foot.X, Foot.Y).With<StandsOnStreet>(stands => stands.Foot = -4).With<TownPostBox>(own => own.hour = hour);

    protected override void OnStart()
    {
        base.OnStart();
        if (server.IsSignedIn) PutUp();
    }

    protected override void OnUpdate()
    {
        if (box == null)
        {
            if (server.IsSignedIn) PutUp().PopUp(0.5f);
            return;
        }
        if (!server.IsSignedIn) box.Destroy();
        else pip.Manner = !network.HasInternetConnection() ? PipManner.Sleeps : letters.Active ? PipManner.Waves : PipManner.Stands;
    }

    SceneObject PutUp()
    {
        var news = MessagesView.Build(MessagesViewCounterType.All, 32).At(32, 40);
        letters = news.Children[0];
        var picture = Kit.Picture("Map/post_box").Pressable("PostBox").At(0, Lift).Add(
            Kit.Picture("UI/shadow", 44, 14).At(4, 37),
            Pip.Build(40).At(4, 58).Is(out pip),
            news);
        picture.Name = "PostBox";
        hour.Show(picture.Get<Image>()!, "Map/post_box");
        var bird = pip.Get<Image>()!;
        (bird.Color, bird.Touchable) = (hour.People, true);
        // It grows out of the ground.
        Object.Add(new SceneObject("Box", picture).Is(out box));
        return box;
    }
}

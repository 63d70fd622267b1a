namespace Game;

/// A rival's face in a round picture. She is photographed when somebody first sees it; the photograph is kept for good.
public sealed class RivalPortrait : Component
{
    /// Keeps her place until the photograph is there.
    public SceneObject Silhouette = null!;

    int? rival;

    Image Picture => Get<Image>()!;

    /// Null: somebody else's picture is here.
    public void Show(int? number)
    {
        if (rival == number) return;
        rival = number;
        if (rival is { } known) Picture.Sprite = RivalPhotographer.Kept(known);
        Tweens.Cancel(Object);
        var here = rival == null || Picture.Sprite != null;
        Picture.Alpha = here ? 1 : 0;
        Silhouette.Active = !here;
    }

    protected override void OnUpdate()
    {
        if (rival is not { } number || Picture.Sprite != null) return;
        RivalPhotographer.Ask(number);
        if (RivalPhotographer.Taken(number) is not { } photograph) return;
        Picture.Sprite = photograph;
        Picture.FadeTo(1, 0.2f);
        Silhouette.Active = false;
    }
}

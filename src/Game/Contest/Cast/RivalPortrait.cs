namespace Game;

/// <summary>A rival's face in a round picture. She is photographed when somebody first sees it; the photograph is kept for good.</summary>
public sealed class RivalPortrait : Component
{
    /// <summary>Is seen until the photograph is there.</summary>
    SceneObject silhouette = null!;

    int? rival;

    Image Picture => Get<Image>()!;

    public static SceneObject Build(float size, float signSize) => Kit.Picture("50head/role_1", size, size).With<RivalPortrait>(portrait =>
    {
        portrait.Object.Add(Kit.Icon("UI/sign_profile", signSize).Is(out portrait.silhouette));
        portrait.silhouette.Get<Image>()!.Alpha = 0.6f;
        portrait.silhouette.Active = false;
    });

    /// <summary>Shows the rival with that number. Null when the caller shows somebody else here, like the player herself.</summary>
    public void Show(int? number)
    {
        if (rival == number) return;
        rival = number;
        if (rival is { } known) Picture.Sprite = RivalPhotographer.Kept(known);
        Tweens.Cancel(Object);
        var here = rival == null || Picture.Sprite != null;
        Picture.Alpha = here ? 1 : 0;
        silhouette.Active = !here;
    }

    protected override void OnUpdate()
    {
        if (rival is not { } number || Picture.Sprite != null) return;
        RivalPhotographer.Ask(number);
        if (RivalPhotographer.Taken(number) is not { } photograph) return;
        Picture.Sprite = photograph;
        Picture.FadeTo(1, 0.2f);
        silhouette.Active = false;
    }
}

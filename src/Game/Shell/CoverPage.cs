namespace Game;

/// The title.
static class CoverPage
{
    [Scene("CoverPage")]
    static IEnumerable<SceneObject> Scene()
    {
        yield return Canvas.Build("Cover", 0,
            new SceneObject("Picture").With<Image>(image => (image.Sprite, image.Rectangle.Size) = (Resources.Load<Sprite>("Title/cover"), new(1792, 768))),
            new SceneObject("Logo").With<Image>(image =>
            {
                image.Sprite = Resources.Load<Sprite>("Title/logo");
                image.TakeNativeSize();
            }).At(0, 60));
    }
}

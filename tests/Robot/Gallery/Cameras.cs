namespace Robot;

/// <summary>Two cameras share the window: the second one draws into its lower right corner, over the first.</summary>
static class Cameras
{
    [Scene("gallery/cameras")]
    static IEnumerable<SceneObject> Build()
    {
        yield return new SceneObject("Main") { Tag = Camera.MainTag }.With<Camera>(camera => camera.Background = Color.Hex("#CFC0E8"));
        yield return new SceneObject("Corner").With<Camera>(camera =>
        {
            camera.Depth = 1;
            camera.Viewport = new(0.7f, 0.05f, 0.25f, 0.25f);
            camera.Background = Color.Hex("#F0408F80");
        });
    }
}

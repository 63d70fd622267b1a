using Quorvel;

namespace Game;

/// The first scene: dark and empty for a blink, while the kernel starts.
static class Boot
{
    [Scene("Boot")]
    static IEnumerable<SceneObject> Scene()
    {
        if (ApplicationInfo.IsDevelopment) yield return new SceneObject("Log").With<ServerLoggerProvider>();
        yield return new SceneObject("Camera").With<Camera>(camera => camera.Background = Color.Black);
        yield return new SceneObject("Start").With<GameInitializer>(start => start.OpeningScene = "CoverPage");
    }

    /// The services and modules that live as long as the game.
    [Template("Framework/Quorvel_Application")]
    static SceneObject Application() => new SceneObject("Quorvel_Application",
        new SceneObject("SavedGame").With<GameDbInitializer>(),
        new SceneObject("Notifications").With<PlexoNotifications>(),
        new SceneObject("Contexts").With<RedavazAdid>())
        .With<GameApplication>();
}

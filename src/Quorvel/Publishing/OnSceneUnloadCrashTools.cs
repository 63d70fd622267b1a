namespace Quorvel;

/// <summary>Goes with its scene and leaves word of that.</summary>
public sealed class OnSceneUnloadCrashTools : GameView
{
    [Inject] ICrashTools crashTools { get; set; } = null!;

    protected override void RemoveListeners() => crashTools.AddBreadCrumb($"On scene closing: {Scenes.Active.Name}");

    [Template("Debug/OnSceneUnloadCrashToolsImpl")]
    static SceneObject Template() => new SceneObject(nameof(OnSceneUnloadCrashTools)).With<OnSceneUnloadCrashTools>();
}

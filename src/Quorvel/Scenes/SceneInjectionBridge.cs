namespace Quorvel;

/// <summary>On the root of a scene of the framework: sends a signal when that scene has started.</summary>
public sealed class SceneInjectionBridge : GameView
{
    [Inject] StartSceneSignal startSceneSignal { get; set; } = null!;

    protected override void OnStart()
    {
        if (Get<SceneController>() is { } controller) controller.SceneStarted += () => startSceneSignal.Dispatch(controller.SceneName);
    }
}

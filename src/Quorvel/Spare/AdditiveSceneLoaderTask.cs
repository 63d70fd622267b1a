/*
 * Opens a scene beside those already there, then destroys the objects in removals. One coroutine
 * does it all: a first frame, the delay, the closing of a cloned transition, the opening of the
 * scene, the removals and the transition's opening. Without a transition it ends after the
 * removals.
 */
namespace Quorvel;

/// <summary>Adds a scene to what is there, and takes away what has to make room for it.</summary>
public sealed class AdditiveSceneLoaderTask(SceneManager manager, string sceneName, SceneTransition? sceneTransition, IEnumerable<SceneObject> removals, float delay)
    : PendingLoaderTask(manager, sceneName)
{
    /// <summary>
    /// Load reads it once, after its first frame.
    /// </summary>
    bool _cancel;

    public override string Name { get; set; } = $"additive load scene {sceneName}";

    /// <summary>Possible until the scene is about to come.</summary>
    public override void Cancel() => _cancel = true;

    protected override IEnumerator Load()
    {
        Info($"starting additive async load of scene {SceneName}");
        yield return null;
        if (_cancel)
        {
            InvokeDone(TaskEnding.Cancelled);
            yield break;
        }
        _progress = 1;
        yield return Engine.Wait.Seconds(delay);

        // A transition destroys its own object once it has opened, so a clone is played and the
        // given one can be used again.
        var transition = sceneTransition == null ? null : TreeOperations.Clone(sceneTransition.Object, keepName: true)!.Get<SceneTransition>()!;
        if (transition != null)
        {
            GameApplication.Instance!.StartCoroutine(transition.ExitSequence);
            yield return transition.WaitForFadeout();
        }
        Info("allowing scene additive load operation to complete");
        yield return Open(SceneMode.Additive);
        // Only after the new scene is there, and behind the closed transition if there is one.
        foreach (var thing in removals) thing.Destroy();
        if (transition == null) yield break;
        Info($"additive load of scene {SceneName} will now handle transition {transition.transitionName}");
        // Does nothing if the transition has already begun to open by itself.
        transition.OnLevelLoaded();
        yield return transition.WaitForFadein();
    }
}

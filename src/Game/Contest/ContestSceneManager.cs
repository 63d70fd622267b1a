namespace Game;

/// The contest in the gym.
public sealed class ContestSceneManager : ContestScene
{
    [Scene("Contest")]
    static IEnumerable<SceneObject> Scene() => Build<ContestSceneManager>(apparatus: ContestSelectTypeControl.Build());
}

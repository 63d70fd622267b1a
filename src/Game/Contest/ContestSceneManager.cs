namespace Game;

/// The contest in the gym.
public sealed class ContestSceneManager : ContestScene
{
    [Scene("Contest")]
    static IEnumerable<SceneObject> Scene() => Build<ContestSceneManager>(apparatus: ContestSelectTypeControl.Build());

    /// The stars that have brought her here.
    protected override void Pay() => recordStateModel.currentStar = progressData.originStar = 0;
}

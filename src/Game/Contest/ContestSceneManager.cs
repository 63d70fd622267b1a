namespace Game;

/// <summary>The contest in the gym.</summary>
public sealed class ContestSceneManager : ContestScene
{
    static readonly Room About = new(VimoSceneID.Contest, "Contest")
    {
        House = new(Hue.Pink, "trophy", Sign: new(0, 0), Zoom: new(329, -34), Door: new(-218, -112)),
        Told = "Competition",
        Music = null,
        Trains = SkillTrack.Dance,
        Module = typeof(ContestSceneModule),
    };

    [Scene("Contest")]
    static IEnumerable<SceneObject> Scene() => Build<ContestSceneManager>(apparatus: ContestSelectTypeControl.Build());

    /// <summary>Takes the stars that have opened this contest to her.</summary>
    protected override void Pay() => recordStateModel.currentStar = progressData.originStar = 0;
}

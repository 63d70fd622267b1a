namespace Game;

/// Points are wanted: so many coins, worth so much together.
public sealed class GenerateStarSingal : Signal<int, int>;

/// A coin has reached the bar with what it is worth.
public sealed class GoldFlyToScoreBarFinishSignal : Signal<int>;

public sealed class GoldScoreBarResetSignal : Signal;

/// Ends the star's sequence early; nothing is lost by it.
public sealed class EndSceneSignal : Signal<VimoSceneID>;

/// The star is hers and the sequence is over: the scene is done.
public sealed class FinishedStarCompleteSignal : Signal;

/// What the star bar shows now, in percent.
public sealed class ProgressBarSignal : Signal<int>;

/// Brings points, stars and skills into the game.
public sealed class ProgressModule : VimoModuleBase
{
    protected override void InitSignals()
    {
        base.InitSignals();
        StuffBind<GoldScoreBarResetSignal>();
        StuffBind<GenerateStarSingal>();
        StuffBind<GoldFlyToScoreBarFinishSignal>();
        StuffBind<EndSceneSignal>();
        StuffBind<FinishedStarCompleteSignal>();
        StuffBind<ProgressBarSignal>();
    }

    protected override void InitDatas()
    {
        base.InitDatas();
        StuffBind<ProgressData>();
    }
}

/// Stars that were won since the town has last shown them.
public sealed class ProgressData
{
    public List<VimoSceneID> mStarSceneIDs = [];

    /// Hers already, and still to be shown in this room.
    public Earnings? Unseen;

    /// What the town's bar showed before; -1 until it has shown anything.
    public int originStar = -1;

    /// A copy.
    public List<VimoSceneID> SceneFinishStar => [.. mStarSceneIDs];

    public void AddSceneFinishStar(VimoSceneID pScene)
    {
        if (!mStarSceneIDs.Contains(pScene)) mStarSceneIDs.Add(pScene);
    }

    public void CleanSceneFinishStar() => mStarSceneIDs.Clear();
}

namespace Game;

/// Tells that points are won: how many coins set out for the score bar, and what they are worth together.
public sealed class GenerateStarSingal : Signal<int, int>;

/// Tells that a coin has reached the score bar, and what it is worth.
public sealed class GoldFlyToScoreBarFinishSignal : Signal<int>;

public sealed class GoldScoreBarResetSignal : Signal;

/// Tells that her star is won, though its last coins still fly. What hangs on it is to be kept now.
public sealed class StarWonSignal : Signal;

/// Ends the star's sequence early; nothing is lost by it.
public sealed class EndSceneSignal : Signal<VimoSceneID>;

/// Tells that she has seen her star: it's time for the way on.
public sealed class FinishedStarCompleteSignal : Signal;

/// Tells what the star bar shows now, in percent.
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
        StuffBind<StarWonSignal>();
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

    /// What she has won in this room but hasn't been shown yet.
    public Earnings? Unseen;

    /// What the town's bar showed before; -1 until it has shown anything.
    public int originStar = -1;

    /// The rooms whose stars the town hasn't shown yet, as a copy of the list.
    public List<VimoSceneID> SceneFinishStar => [.. mStarSceneIDs];

    public void AddSceneFinishStar(VimoSceneID pScene)
    {
        if (!mStarSceneIDs.Contains(pScene)) mStarSceneIDs.Add(pScene);
    }

    public void CleanSceneFinishStar() => mStarSceneIDs.Clear();
}

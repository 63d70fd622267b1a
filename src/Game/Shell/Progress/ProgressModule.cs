namespace Game;

/// <summary>Tells that points are won: how many coins set out for the score bar, and what they are worth together.</summary>
public sealed class GenerateStarSingal : Signal<int, int>;

/// <summary>Tells that a coin has reached the score bar, and what it is worth.</summary>
public sealed class GoldFlyToScoreBarFinishSignal : Signal<int>;

public sealed class GoldScoreBarResetSignal : Signal;

/// <summary>Tells that her star is won, though its last coins still fly. What hangs on it is to be kept now.</summary>
public sealed class StarWonSignal : Signal;

/// <summary>Ends the star's sequence early; nothing is lost by it.</summary>
public sealed class EndSceneSignal : Signal<VimoSceneID>;

/// <summary>Tells that she has seen her star: it's time for the way on.</summary>
public sealed class FinishedStarCompleteSignal : Signal;

/// <summary>Tells what the star bar shows now, in percent.</summary>
public sealed class ProgressBarSignal : Signal<int>;

/// <summary>Brings points, stars and skills into the game.</summary>
public sealed class ProgressModule : VimoModuleBase
{
    protected override void InitDatas()
    {
        base.InitDatas();
        StuffBind<ProgressData>();
    }
}

/// <summary>Stars that were won since the town has last shown them.</summary>
public sealed class ProgressData
{
    public List<VimoSceneID> mStarSceneIDs = [];

    /// <summary>What she has won in this room but hasn't been shown yet.</summary>
    public Earnings? Unseen;

    /// <summary>What the town's bar showed before; -1 until it has shown anything.</summary>
    public int originStar = -1;

    /// <summary>The rooms whose stars the town hasn't shown yet, as a copy of the list.</summary>
    public List<VimoSceneID> SceneFinishStar => [.. mStarSceneIDs];

    public void AddSceneFinishStar(VimoSceneID pScene)
    {
        if (!mStarSceneIDs.Contains(pScene)) mStarSceneIDs.Add(pScene);
    }

    public void CleanSceneFinishStar() => mStarSceneIDs.Clear();
}

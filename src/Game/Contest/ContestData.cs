namespace Game;

/// <summary>One contest: how far it is, what she has chosen, and what came of it. It comes and goes with its scene.</summary>
public sealed partial class ContestData
{
    static readonly Vector3[] podium = [new(0, 0.591f, 0), new(1, 0.418f, 0), new(-1, 0.28f, 0)];

    [Inject] public GameGlobalData gameGlobalData { get; set; } = null!;

    public ContestStep CurDanceStep;
    public ContestType CurContestType = ContestType.None;

    /// <summary>The templates of the pieces of her hall, in the order in which a film builds it again.</summary>
    public string[]? m_CurDanceStageData;

    /// <summary>The moves of her routine, in order.</summary>
    public List<GameSkillsData>? SelectSkills;

    /// <summary>Photographs of her in the moves, as she looks today.</summary>
    public readonly Dictionary<GameSkillsData, Sprite> MovePictures = [];

    /// <summary>What she has added while she performed.</summary>
    public List<GameSceneEffectData>? CurPlayerEffectData;

    /// <summary>What chance has decided in a routine, so that its film shows the same.</summary>
    public readonly Dictionary<string, object?> videoParamsDict = [];

    /// <summary>The film of her show as it was last written. Empty until the show counts.</summary>
    public string Film = "";

    /// <summary>The names of the pictures in which her film keeps her face.</summary>
    public List<string>? FilmedFace;

    /// <summary>The picture of her show, and later the one of her on the podium.</summary>
    public Picture? m_CurVideoImage;

    public JudegesFinalValue? m_JudegesFinalValue;

    /// <summary>What is seen above the marks: the judges, then her beside her coach.</summary>
    public MarksFilm? MarksFilm;

    /// <summary>Her place, once the medal hangs round her neck.</summary>
    public int CurMyRank;

    /// <summary>Where first, second and third stand.</summary>
    public IReadOnlyList<Vector3> podiumPos => podium;

    /// <summary>The hall, for whoever films in it, and the bars or the beam that bend under her.</summary>
    public SceneObject? StageParent;
    public MotionPlayer? PropAnimator;

    /// <summary>The group of her hardest move: 0 first steps, 1 advanced, 2 pro.</summary>
    public int HardestGroup => SelectSkills is { Count: > 0 } moves ? moves.Max(move => move.m_LockLevel % 3) : 0;

    public void AddSelectSkill(GameSkillsData skill) => (SelectSkills ??= []).Add(skill);

    /// <summary>She leaves: nothing leads on any more, and what still sounds is silent. The next contest has data of its own.</summary>
    public void Clear()
    {
        CurDanceStep = ContestStep.None;
        StopAllTargetSound();
    }

    // ------------------------------------------------------------------ places for moves

    /// <summary>How many moves her routine needs. On bars and beam these are more, the higher her gym level is.</summary>
    public int GetSlot() => Apparatus.Of(CurContestType)?.Places(gameGlobalData.CurGYMLevel) ?? 3;

    /// <summary>The levels that open the groups of moves on her apparatus.</summary>
    public List<int> GetLockLevelInfo() => Apparatus.Of(CurContestType)?.Opens ?? [];

    /// <summary>The group that a level opens: floor 0 to 2, bars 3 to 5, beam 6 to 8, vault 9 to 11.</summary>
    public static int LockLevelInfoToOldIndex(int level) => GameGlobalData.NewGymIndex2OldIndex(level);
}

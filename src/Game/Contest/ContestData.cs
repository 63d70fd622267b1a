namespace Game;

/// One contest: how far it is, what she has chosen, and what came of it. It comes and goes with its scene.
public sealed partial class ContestData
{
    static readonly Vector3[] podium = [new(0, 0.591f, 0), new(1, 0.418f, 0), new(-1, 0.28f, 0)];

    [Inject] public GameGlobalData gameGlobalData { get; set; } = null!;

    public ContestStep CurDanceStep;
    public ContestType CurContestType = ContestType.None;

    /// The templates of the pieces of her hall, in the order in which a film builds it again.
    public string[]? m_CurDanceStageData;

    /// The moves of her routine, in order.
    public List<GameSkillsData>? SelectSkills;

    /// Photographs of her in the moves, as she looks today.
    public readonly Dictionary<GameSkillsData, Sprite> MovePictures = [];

    /// What she has added while she performed.
    public List<GameSceneEffectData>? CurPlayerEffectData;

    /// What chance has decided in a routine, so that its film shows the same.
    public readonly Dictionary<string, object?> videoParamsDict = [];

    /// The picture of her show, and later the one of her on the podium.
    public Picture? m_CurVideoImage;

    public JudegesFinalValue? m_JudegesFinalValue;

    /// What is seen above the marks: the judges, then her beside her coach.
    public MarksFilm? MarksFilm;

    /// Her place, once the medal hangs round her neck.
    public int CurMyRank;

    /// Where first, second and third stand.
    public IReadOnlyList<Vector3> podiumPos => podium;

    /// The hall, for whoever films in it, and the bars or the beam that bend under her.
    public SceneObject? StageParent;
    public MotionPlayer? PropAnimator;

    /// The group of her hardest move: 0 first steps, 1 advanced, 2 pro.
    public int HardestGroup => SelectSkills is { Count: > 0 } moves ? moves.Max(move => move.m_LockLevel % 3) : 0;

    public void AddSelectSkill(GameSkillsData skill) => (SelectSkills ??= []).Add(skill);

    /// Forgets everything when she leaves, so that the next contest starts from nothing.
    public void Clear()
    {
        SelectSkills = null;
        MovePictures.Clear();
        CurPlayerEffectData = null;
        videoParamsDict.Clear();
        havePickedSong = false;
        later = null;
        pickedSongInfo = null;
        m_CurDanceStageData = null;
        m_CurVideoImage = null;
        MarksFilm = null;
        m_CurMusicParent = SceneMusic = StageParent = null;
        PropAnimator = null;
        CurDanceStep = ContestStep.None;
        CurContestType = ContestType.None;
        StopAllTargetSound();
    }

    // ------------------------------------------------------------------ places for moves

    /// How many moves her routine needs. On bars and beam these are more, the higher her gym level is.
    public int GetSlot() => Apparatus.Of(CurContestType)?.Places(gameGlobalData.CurGYMLevel) ?? 3;

    /// The levels that open the groups of moves on her apparatus.
    public List<int> GetLockLevelInfo() => Apparatus.Of(CurContestType)?.Opens ?? [];

    /// The group that a level opens: floor 0 to 2, bars 3 to 5, beam 6 to 8, vault 9 to 11.
    public static int LockLevelInfoToOldIndex(int level) => GameGlobalData.NewGymIndex2OldIndex(level);
}

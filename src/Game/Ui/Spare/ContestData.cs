/*
 * Answers for the moves of the apparatuses by passing each question on to VaultMoves, BeamMoves or
 * BarsMoves, so callers need only this class. Two static lists, worked out once when the type is
 * initialised, index the moves by group.
 */
namespace Game;

public sealed partial class ContestData
{
    /// <summary>
    /// Null when VaultMoves has no clip for the key.
    /// </summary>
    public VXAnimationData? GetVaultAnim(int key) => VaultMoves.Clip(key) is { } clip ? Once(clip) : null;

    public BalanceBeamAnimationData GetBalanceBeamAnimationData(BalanceAnimType type) => BeamMoves.Clip(type);
    public List<BalanceBeamAnimationData> GetBalanceBeamTransitionAnim(BalanceAnimType from, BalanceAnimType to) => BeamMoves.Between(from, to);
    public List<BalanceBeamAnimationData> GetBalanceBeamTransitionEndAnim(BalanceAnimType from, bool end, bool landing) => BeamMoves.Down(from, end, landing);
    public float RoleOffX(BalancePoint point) => BeamMoves.Place(point);

    public List<UnevenBarsVXAnimationData> GetUnevenbarsTransitionAnim(UnevenBarAnimType from, UnevenBarAnimType to) => BarsMoves.Between(from, to);
    public List<UnevenBarsVXAnimationData> GetUnevenbarsTransitionEndAnim(UnevenBarAnimType from, bool landing) => BarsMoves.Down(from, landing);
    public List<UnevenBarsVXAnimationData> GetRandomUnevenBar() => BarsMoves.ByChance();

    /// <summary>Where each of the twelve groups of moves begins in its apparatus's list, and how many moves it has.</summary>
    public static readonly IReadOnlyList<int>
        m_GYMLevelStartMoveIndex = OfEachGroup((moves, group) => moves.FindIndex(move => move.m_LockLevel == group)),
        m_GYMLevelLockMoveCount = OfEachGroup((moves, group) => moves.Count(move => move.m_LockLevel == group));

    /// <summary>
    /// Three groups in a row share an apparatus: group 7 looks in Apparatus.All[2], since 7 / 3 is
    /// 2, for moves whose m_LockLevel is 7. A group without moves gets -1 as its start and 0 as its
    /// count.
    /// </summary>
    static List<int> OfEachGroup(Func<List<GameSkillsData>, int, int> tells) =>
        [.. Enumerable.Range(0, 12).Select(group => tells(Apparatus.All[group / 3].Moves, group))];
}

using static Game.SkillMoveType;
using static Quorvel.VimoLockType;

namespace Game;

/// <summary>What she can show on the floor: its picture, its movement, how long it lasts, when the hall cheers, and where it takes her.</summary>
static class FloorMoves
{
    sealed record Row(int Index, string Icon, string Clip, float Seconds, float Highlight, SkillMoveType Way, int Group, VimoLockType Lock) : MoveRow(Index, Icon, Highlight, Group, Lock);

    static readonly Row[] rows =
    [
        new( 0, "btn_dance_001", "dance_diagonal_01",  9.1f,  5.83f, Diagonaphal, 0, Non),
        new( 1, "btn_dance_002", "dance_diagonal_02", 7.63f,   5.6f, Diagonaphal, 0, Non),
        new( 2, "btn_dance_003", "dance_diagonal_03",  6.8f,  4.67f, Diagonaphal, 0, RV),
        new( 3, "btn_dance_004", "dance_diagonal_04",  6.3f,      5, Diagonaphal, 0, Non),
        new( 4, "btn_dance_013", "dance_spot_13",     10.8f,  4.93f, Stay,        0, Non),
        new( 5, "btn_dance_005", "dance_edge_05",     14.3f, 10.17f, Sideline,    1, Non),
        new( 6, "btn_dance_006", "dance_edge_06",      9.8f,  7.83f, Sideline,    1, Non),
        new( 7, "btn_dance_007", "dance_edge_07",     10.7f,   7.9f, Sideline,    1, RV),
        new( 8, "btn_dance_008", "dance_edge_08",     13.3f,  8.47f, Sideline,    1, Premium),
        new( 9, "btn_dance_009", "dance_short_09",     9.5f,   7.5f, Center,      2, Non),
        new(10, "btn_dance_010", "dance_short_10",        6,   2.5f, Center,      2, Non),
        new(11, "btn_dance_011", "dance_short_11",     6.9f,      5, Center,      2, RV),
        new(12, "btn_dance_012", "dance_short_12",    4.96f,      3, Center,      2, Premium),
    ];

    public static readonly List<GameSkillsData> All = [.. rows.Select(row => new GameSkillsData(row)
    {
        m_AniCameraPath = "CameraAnim/camera@" + row.Clip,
        m_AniTime = row.Seconds,
        m_moveType = row.Way,
    })];

    /// <summary>Movements that have a number, but are no moves.</summary>
    static readonly Dictionary<int, string> others = new() { [13] = "dance_spot_14", [14] = "dance_spot_15", [15] = "dance_spot_16" };

    /// <summary>What she does for the move with that number. Null when there is no such number.</summary>
    public static VXAnimationData? Clip(int index) =>
        (rows.FirstOrDefault(row => row.Index == index)?.Clip ?? others.GetValueOrDefault(index)) is { } clip ? new(clip) : null;
}

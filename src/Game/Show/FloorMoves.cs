/*
 * A fixed table of the floor moves, which a contest filters by level and lock before offering
 * them. The movement's name also leads to its files: the clip lies under "Motion/", the camera's
 * under "CameraAnim/camera@".
 */
namespace Game;

/// What she can show on the floor.
public static class FloorMoves
{
    /// <summary>
    /// The cheer is counted in seconds from the start of the move, so it must lie below the move's
    /// length. At level 0 four moves pass the filter, 001, 002, 004 and 013, since 003 is locked.
    /// </summary>
    public static readonly ContestMove[] All =
    [
        //   picture          movement            seconds  cheer  level
        new("btn_dance_001", "dance_diagonal_01",  9.1f,  5.83f,  0),
        new("btn_dance_002", "dance_diagonal_02",  7.63f, 5.6f,   0),
        new("btn_dance_003", "dance_diagonal_03",  6.8f,  4.67f,  0, VimoLockType.RV),
        new("btn_dance_004", "dance_diagonal_04",  6.3f,  5,      0),
        new("btn_dance_013", "dance_spot_13",     10.8f,  4.93f,  0),
        new("btn_dance_005", "dance_edge_05",     14.3f,  10.17f, 1),
        new("btn_dance_006", "dance_edge_06",      9.8f,  7.83f,  1),
        new("btn_dance_007", "dance_edge_07",     10.7f,  7.9f,   1, VimoLockType.RV),
        new("btn_dance_008", "dance_edge_08",     13.3f,  8.47f,  1, Premium: true),
        new("btn_dance_009", "dance_short_09",     9.5f,  7.5f,   2),
        new("btn_dance_010", "dance_short_10",     6,     2.5f,   2),
        new("btn_dance_011", "dance_short_11",     6.9f,  5,      2, VimoLockType.RV),
        new("btn_dance_012", "dance_short_12",     4.96f, 3,      2, Premium: true),
    ];
}

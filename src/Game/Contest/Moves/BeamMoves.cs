using static Game.BalanceAnimType;
using static Game.BalancePoint;
using static Quorvel.VimoLockType;

namespace Game;

/// <summary>The pieces of which a routine on the beam consists. Saved films keep these numbers; what is new comes last.</summary>
public enum BalanceAnimType
{
    None = 0,
    Start01 = 1, Start02,
    Spot01 = 3, Spot02, Spot03, Spot04, Spot05, Spot06,
    Tween01 = 9, Tween02, Tween03, Tween04, Tween05, Tween06,
    Short01 = 15, Short02, Short03, Short04, Short05,
    Long01 = 20, Long02, Long03, Long04, Long05,
    End01 = 25, End02,
    Landing01 = 27, Landing02,
}

/// <summary>Where she is on the beam; at X she stays where she was.</summary>
public enum BalancePoint { None, A, B, C, D, E, X }

/// <summary>A piece of a routine on beam or bars: which film shows it, what the apparatus does, how long it lasts, and when the hall
/// cheers.</summary>
public interface IContestAnimationData
{
    string AniCameraPath { get; set; }
    string PropAnimPath { get; set; }
    float AnimTime { get; set; }
    float CheerTime { get; set; }
}

/// <summary>A piece of a routine on the beam.</summary>
public sealed class BalanceBeamAnimationData(string animName, string audio = "", WrapMode wrapMode = WrapMode.Once) : VXAnimationData(animName, audio, wrapMode), IContestAnimationData
{
    public string AniCameraPath { get; set; } = "";
    public string PropAnimPath { get; set; } = "";
    public float AnimTime { get; set; }
    public float CheerTime { get; set; }

    public BalancePoint EndPoint;
    public BalanceAnimType AnimType;
}

/// <summary>What she can show on the beam, and what lies between.</summary>
static class BeamMoves
{
    sealed record Row(int Index, string Icon, BalanceAnimType Type, float Highlight, int Group, VimoLockType Lock) : MoveRow(Index, Icon, Highlight, Group, Lock);

    static readonly Row[] rows =
    [
        new(0, "balance/balance_bars_001", Short01, 4.3f, 6, Non),
        new(1, "balance/balance_bars_002", Short02, 4.5f, 6, RV),
        new(2, "balance/balance_bars_003", Short03, 6.2f, 6, Premium),
        new(3, "balance/balance_bars_004", Short04, 5.6f, 7, Non),
        new(4, "balance/balance_bars_005", Short05, 4.3f, 7, RV),
        new(5, "balance/balance_bars_006", Long01,  6.7f, 7, Premium),
        new(6, "balance/balance_bars_007", Long02,  4.3f, 8, Non),
        new(7, "balance/balance_bars_008", Long03,  4.2f, 8, Non),
        new(8, "balance/balance_bars_009", Long04,  4.3f, 8, RV),
        new(9, "balance/balance_bars_010", Long05,  4.8f, 8, Premium),
    ];

    readonly record struct Piece(BalanceAnimType Type, string Clip, float Seconds, float Cheer, BalancePoint End, string Film, string Prop);

    static readonly Piece[] pieces =
    [
        new(Start01,   "balance_start01",      6.2f,    4, C, "balance_start01", ""),
        new(Start02,   "balance_start02",   10.367f,    8, D, "balance_start02", ""),
        new(Spot01,    "balance_spot01",     5.333f,    4, X, "spot01",          ""),
        new(Spot02,    "balance_spot02",     5.333f,    4, X, "spot02",          ""),
        new(Spot03,    "balance_spot03",     4.167f,    3, X, "spot03",          "spot03"),
        new(Spot04,    "balance_spot04",     4.167f,    4, X, "spot04",          "spot04"),
        new(Spot05,    "balance_spot05",     2.633f,    1, X, "",                ""),
        new(Spot06,    "balance_spot06",     2.633f,    1, X, "",                ""),
        new(Tween01,   "balance_tween01",    3.133f,    2, A, "tween01",         ""),
        new(Tween02,   "balance_tween02",    4.067f,    3, C, "tween02",         "tween02"),
        new(Tween03,   "balance_tween03",         4,    3, A, "tween03",         ""),
        new(Tween04,   "balance_tween04",    3.133f,    2, E, "tween04",         ""),
        new(Tween05,   "balance_tween05",    3.133f,    2, D, "tween05",         ""),
        new(Tween06,   "balance_tween06",    3.133f,    2, C, "tween06",         ""),
        new(Short01,   "balance_short01",    6.667f, 4.5f, B, "short01",         ""),
        new(Short02,   "balance_short02",      6.9f,    5, A, "short02",         "short02"),
        new(Short03,   "balance_short03",      8.4f,    6, C, "short03",         ""),
        new(Short04,   "balance_short04",    7.667f,    5, B, "short04",         "short04"),
        new(Short05,   "balance_short05",    5.667f,    4, B, "short05",         "short05"),
        new(Long01,    "balance_long01",     9.667f,    7, A, "long01",          "long01"),
        new(Long02,    "balance_long02",       6.6f,    4, E, "long02",          "long02"),
        new(Long03,    "balance_long03",     5.833f,    4, C, "long03",          "long03"),
        new(Long04,    "balance_long04",     6.333f, 4.2f, D, "long04",          "long04"),
        new(Long05,    "balance_long05",       6.7f, 4.5f, E, "long05",          "long05"),
        new(End01,     "balance_end01",      1.933f,    1, E, "balance_end01",   "end01"),
        new(End02,     "balance_end02",        2.6f,    2, E, "balance_end02",   "end02"),
        new(Landing01, "balance_landing01",  3.433f,    2, E, "",                "landing01"),
        new(Landing02, "balance_landing02",  4.333f,    2, E, "",                "landing02"),
    ];

    static readonly Dictionary<BalanceAnimType, BalanceBeamAnimationData> clips = pieces.ToDictionary(piece => piece.Type, piece => new BalanceBeamAnimationData(piece.Clip)
    {
        AnimType = piece.Type,
        AnimTime = piece.Seconds,
        CheerTime = piece.Cheer,
        EndPoint = piece.End,
        AniCameraPath = piece.Film == "" ? "" : "CameraAnim/balance/camera@" + piece.Film,
        PropAnimPath = piece.Prop,
    });

    public static readonly List<GameSkillsData> All = [.. rows.Select(row => new GameSkillsData(row)
    {
        BalanceAnimType = row.Type,
        m_AniTime = Clip(row.Type).AnimTime,
    })];

    public static BalanceBeamAnimationData Clip(BalanceAnimType type) => clips[type];

    /// <summary>How she gets from the end of one piece to the beginning of another.</summary>
    public static List<BalanceBeamAnimationData> Between(BalanceAnimType from, BalanceAnimType to) => [.. links.GetValueOrDefault((from, to), []).Select(Clip)];

    /// <summary>How she goes on from one piece, or from None when she begins, through others: what leads to each, and the piece itself.</summary>
    public static List<BalanceBeamAnimationData> Through(BalanceAnimType from, params IEnumerable<BalanceAnimType> pieces) => [.. links.Through(from, pieces).Select(Clip)];

    /// <summary>To the end of the beam, down, and onto her feet.</summary>
    public static List<BalanceBeamAnimationData> Down(BalanceAnimType from, bool end, bool landing) => Through(from, end ? End01 : End02, landing ? Landing01 : Landing02);

    /// <summary>How far from the middle of the beam a point lies, in metres.</summary>
    public static float Place(BalancePoint point) => point switch { A => 1.29f, C => -1.29f, D => 1.812f, E => -1.812f, _ => 0 };

    /// <summary>How far along the beam a piece of a routine begins, in metres. Some happen where the last one with a place of its own has
    /// ended; that one is remembered in `last`.</summary>
    public static float Along(BalanceBeamAnimationData piece, ref BalanceBeamAnimationData? last)
    {
        if (piece.EndPoint == X && last != null) return Place(last.EndPoint);
        last = piece;
        return 0;
    }

    /// <summary>The pieces that lead from one to another: from, to, and what lies between. All others follow at once. A move that begins
    /// and ends where another does is joined like that one.</summary>
    static readonly Dictionary<(BalanceAnimType From, BalanceAnimType To), BalanceAnimType[]> links = MoveLinks.Read<BalanceAnimType>("""
        Start01 Short01 Long04 Tween03
        Start01 Short02 Short04
        Start01 Short03 Short04 Spot06
        Start01 Long01  Tween04
        Start01 Long02  Long04 Tween03 Spot06
        Start01 Long03  Long04
        Start02 Short01 Tween03
        Start02 Short02 Long03 Short04
        Start02 Short03 Tween03 Short01 Spot06
        Start02 Short04 Long03
        Start02 Long01  Long03 Tween04
        Start02 Long02  Tween03 Spot06
        Start02 Long04  Long03
        Short01 Short01 Tween01
        Short01 Short02 Spot06
        Short01 Short03 Spot06
        Short01 Short04 Tween02
        Short01 Long01  Tween02 Tween04
        Short01 Long02  Tween01 Spot06
        Short01 Long03  Tween02 Long04
        Short01 Long04  Tween02
        Short01 End01   Tween01 Spot06
        Short01 End02   Tween01 Tween05
        Short02 Short02 Short01 Spot06
        Short02 Short03 Short01 Spot06
        Short02 Short04 Tween05 Long03
        Short02 Long01  Spot06 Long05
        Short02 Long02  Spot06
        Short02 Long03  Tween05
        Short02 Long04  Tween05 Long03
        Short02 End01   Spot06
        Short02 End02   Tween05
        Short03 Short01 Long04 Tween03
        Short03 Short02 Short04 Spot06
        Short03 Short03 Short04 Spot06
        Short03 Long01  Tween04
        Short03 Long02  Long04 Tween03 Spot06
        Short03 Long03  Long04
        Short03 End01   Tween04 Long01 Spot06
        Short03 End02   Long04
        Short04 Short01 Tween01
        Short04 Short02 Spot06
        Short04 Short03 Spot06
        Short04 Short04 Tween02
        Short04 Long01  Tween01 Spot06 Long05
        Short04 Long02  Tween01 Spot06
        Short04 Long03  Spot06 Short02 Tween05
        Short04 Long04  Tween02
        Short04 End01   Tween01 Spot06
        Short04 End02   Tween01 Tween05
        Short05 = Short01
        Short05 End02   Tween02 Long04
        Long01  Short02 Short01 Spot06
        Long01  Short03 Short01 Spot06
        Long01  Short04 Tween05 Long03
        Long01  Long01  Spot06 Long05
        Long01  Long02  Spot06
        Long01  Long03  Tween05
        Long01  Long04  Tween05 Long03
        Long01  End01   Spot06
        Long01  End02   Tween05
        Long02  Short01 Long01
        Long02  Short02 Long01 Short05 Spot06
        Long02  Short03 Long01 Short05 Spot06
        Long02  Short04 Tween06
        Long02  Long02  Long01 Spot06
        Long02  Long03  Tween06 Long04
        Long02  Long04  Tween06
        Long02  End01   Long01
        Long02  End02   Tween06 Long04
        Long03  Short01 Long04 Tween03
        Long03  Short02 Short04 Spot06
        Long03  Short03 Short04 Spot06
        Long03  Long01  Tween04
        Long03  Long02  Long04 Tween03 Spot06
        Long03  Long03  Long04
        Long03  End01   Short04 Tween01 Spot06
        Long03  End02   Long04
        Long04  Short01 Tween03
        Long04  Short02 Tween03 Short01 Spot06
        Long04  Short03 Tween03 Short01 Spot06
        Long04  Short04 Long03
        Long04  Long01  Long03 Tween04
        Long04  Long02  Tween03 Spot06
        Long04  Long04  Long03
        Long04  End01   Tween03 Spot06
        Long05  = Long02
        Long05  Long03  Long01 Tween05
        Long05  End02   Long01 Tween05
        """);
}

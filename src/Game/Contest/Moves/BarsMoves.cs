using static Game.UnevenBarAnimType;
using static Quorvel.VimoLockType;

namespace Game;

/// <summary>The pieces of which a routine on the bars consists. Saved films keep these numbers; what is new comes last.</summary>
public enum UnevenBarAnimType
{
    None = 0,
    Start = 1,
    Lower01 = 2, Lower02, Lower03,
    Higher01 = 5, Higher02, Higher03,
    Change01 = 8, Change02, Change03, Change04,
    Turn01 = 12, Turn02, Turn03, Turn04,
    End = 16,
    Over01 = 17, Over02,
    In = 19,
}

/// <summary>A piece of a routine on the bars, and when one hears and sees the bars; times are parts of the clip, from 0 to 1.</summary>
public sealed class UnevenBarsVXAnimationData(string animName, string audio = "", WrapMode wrapMode = WrapMode.Once) : VXAnimationData(animName, audio, wrapMode), IContestAnimationData
{
    public string AniCameraPath { get; set; } = "";
    public string PropAnimPath { get; set; } = "";
    public float AnimTime { get; set; }
    public float CheerTime { get; set; }

    /// <summary>When the bar creaks, and when she flies from bar to bar.</summary>
    public List<float> PropSoundNormalizeds = [], ChangeSoundNormalizeds = [];

    /// <summary>Chalk flies up at the high bar (1) or at the low one (-1).</summary>
    public List<(float Time, int Side)> PlayPowderEffectNormalizeds = [];
}

/// <summary>What she can show on the bars, and what lies between.</summary>
static class BarsMoves
{
    sealed record Row(int Index, string Icon, UnevenBarAnimType Type, float Seconds, float Highlight, int Group, VimoLockType Lock) : MoveRow(Index, Icon, Highlight, Group, Lock);

    static readonly Row[] rows =
    [
        new(0, "uneven_bars/btn_ub_001", Change01, 6.833f,    4, 3, Non),
        new(1, "uneven_bars/btn_ub_002", Change02, 6.233f,    4, 3, Non),
        new(2, "uneven_bars/btn_ub_003", Change03, 9.133f,    6, 3, RV),
        new(3, "uneven_bars/btn_ub_004", Change04, 7.167f,    3, 4, Non),
        new(4, "uneven_bars/btn_ub_005", Higher01,   3.5f,    2, 4, RV),
        new(5, "uneven_bars/btn_ub_006", Higher02,  9.63f,    5, 4, Premium),
        new(6, "uneven_bars/btn_ub_007", Higher03,   7.7f,    4, 5, Non),
        new(7, "uneven_bars/btn_ub_008", Lower01,  3.333f, 2.3f, 5, Non),
        new(8, "uneven_bars/btn_ub_009", Lower02,       5,    4, 5, RV),
        new(9, "uneven_bars/btn_ub_010", Lower03,   4.33f,    3, 5, Premium),
    ];

    public static readonly List<GameSkillsData> All = [.. rows.Select(row => new GameSkillsData(row)
    {
        UnevenBarAnimType = row.Type,
        m_AniTime = row.Seconds,
    })];

    readonly record struct Piece(UnevenBarAnimType Type, string Clip, string Film, string Prop, float Seconds, float Cheer);

    static readonly Piece[] pieces =
    [
        new(In,       "unevenbar_in",           "in",           "",              8.167f,    6),
        new(Start,    "unevenbar_start",        "start",        "start",         4.633f,    4),
        new(Lower01,  "unevenbar_lower01",      "lower01",      "lower01",       3.333f,    2),
        new(Lower02,  "unevenbar_lower02",      "lower02",      "lower02",           5,    3),
        new(Lower03,  "unevenbar_lower03",      "lower03",      "lower03",       4.333f,    3),
        new(Higher01, "unevenbar_higher01",     "higher01",     "higher01",       3.5f,    2),
        new(Higher02, "unevenbar_higher02",     "higher02",     "higher02",      9.63f,    6),
        new(Higher03, "unevenbar_higher03",     "higher03",     "higher03",       7.7f,    5),
        new(Change01, "unevenbar_change01_h_l", "change01_h_l", "change01_h_l",  6.833f,    4),
        new(Change02, "unevenbar_change02_l_h", "change02_l_h", "change02_l_h",  6.233f,    4),
        new(Change03, "unevenbar_change03_l_h", "change03_l_h", "change03_l_h",  9.133f,    6),
        new(Change04, "unevenbar_change04_h_h", "change04_h_h", "change04_h_h",  7.167f, 4.5f),
        new(Turn01,   "unevenbar_turn01",       "",             "turn01",         0.5f, 0.3f),
        new(Turn02,   "unevenbar_turn02",       "",             "turn02",         0.5f, 0.3f),
        new(Turn03,   "unevenbar_turn03",       "",             "turn03",         0.5f, 0.3f),
        new(Turn04,   "unevenbar_turn04",       "",             "turn04",         0.5f, 0.3f),
        new(End,      "unevenbar_end",          "end",          "end",           5.433f,    4),
        new(Over01,   "unevenbar_end_fall01",   "fall01",       "end_fall01",    3.733f,    2),
        new(Over02,   "unevenbar_end_fall02",   "fall02",       "end_fall02",    3.067f,    2),
    ];

    /// <summary>So many seconds before her hand closes round the bar, the chalk is in the air.</summary>
    const float ChalkAhead = 0.07f;

    static readonly Dictionary<UnevenBarAnimType, UnevenBarsVXAnimationData> clips = pieces.ToDictionary(piece => piece.Type, piece =>
    {
        IEnumerable<float> Parts(string what) => Noises.Of(piece.Clip, what).Select(time => time / piece.Seconds);
        IEnumerable<(float, int)> Chalk(string bar, int side) => Parts(bar).Select(part => (part - ChalkAhead / piece.Seconds, side));
        return new UnevenBarsVXAnimationData(piece.Clip)
        {
            AnimTime = piece.Seconds,
            CheerTime = piece.Cheer,
            AniCameraPath = piece.Film == "" ? "" : "CameraAnim/camera@unevenbar_" + piece.Film,
            PropAnimPath = piece.Prop,
            PropSoundNormalizeds = [.. Parts(Noises.Creak)],
            ChangeSoundNormalizeds = [.. Parts(Noises.Leap), .. Parts(Noises.Salto)],
            PlayPowderEffectNormalizeds = [.. Chalk(Noises.HighBar, 1), .. Chalk(Noises.LowBar, -1)],
        };
    });

    public static UnevenBarsVXAnimationData Clip(UnevenBarAnimType type) => clips[type];

    /// <summary>How she gets from the end of one piece to the beginning of another.</summary>
    public static List<UnevenBarsVXAnimationData> Between(UnevenBarAnimType from, UnevenBarAnimType to) => [.. links.GetValueOrDefault((from, to), []).Select(Clip)];

    /// <summary>How she goes on from one piece, or from None when she begins, through others: what leads to each, and the piece itself.</summary>
    public static List<UnevenBarsVXAnimationData> Through(UnevenBarAnimType from, params IEnumerable<UnevenBarAnimType> pieces) => [.. links.Through(from, pieces).Select(Clip)];

    /// <summary>To the high bar, off it, and onto her feet.</summary>
    public static List<UnevenBarsVXAnimationData> Down(UnevenBarAnimType from, bool landing) => Through(from, End, landing ? Over01 : Over02);

    /// <summary>A whole routine, put together by chance.</summary>
    public static List<UnevenBarsVXAnimationData> ByChance()
    {
        return Through(None, Start, Any(), Any(), End);

        static UnevenBarAnimType Any() => Lower01 + Chance.Index(Higher02 - Lower01 + 1);
    }

    /// <summary>The pieces that lead from one to another: from, to, and what lies between. All others follow at once. A move that begins
    /// and ends where another does is joined like that one.</summary>
    static readonly Dictionary<(UnevenBarAnimType From, UnevenBarAnimType To), UnevenBarAnimType[]> links = MoveLinks.Read<UnevenBarAnimType>("""
        Start    Higher01 Turn04 Change03
        Start    Higher02 Turn04 Change03
        Start    Change01 Turn04 Change03 Turn02
        Start    Change02 Turn04
        Start    Change03 Turn04
        Start    Change04 Turn04 Change02
        Lower01  Higher01 Turn04 Change03
        Lower01  Higher02 Turn04 Change03
        Lower01  Change01 Turn04 Change03 Turn02
        Lower01  Change02 Turn04
        Lower01  Change03 Turn04
        Lower01  Change04 Turn04 Change02
        Lower01  End      Turn04 Change02
        Lower02  Lower01  Turn03
        Lower02  Lower02  Turn03
        Lower02  Higher01 Change03
        Lower02  Higher02 Change03
        Lower02  Change01 Change02
        Lower02  Change04 Change02
        Lower02  End      Change02
        Lower03  = Lower01
        Higher01 Lower01  Turn02 Change01 Turn03
        Higher01 Lower02  Turn02 Change01 Turn03
        Higher01 Change01 Turn02
        Higher01 Change02 Turn02 Change01
        Higher01 Change03 Turn02 Change01
        Higher01 Change04 Turn02
        Higher01 End      Turn02
        Higher02 Lower01  Change01 Turn03
        Higher02 Lower02  Change01 Turn03
        Higher02 Higher01 Turn01
        Higher02 Higher02 Turn01
        Higher02 Change02 Change01
        Higher02 Change03 Change01
        Higher03 = Higher02
        Change01 Lower01  Turn03
        Change01 Lower02  Turn03
        Change01 Higher01 Change03
        Change01 Higher02 Change03
        Change01 Change01 Change02
        Change01 Change04 Change02
        Change01 End      Change02
        Change02 Lower01  Change01 Turn03
        Change02 Lower02  Change01 Turn03
        Change02 Higher01 Turn01
        Change02 Higher02 Turn01
        Change02 Change02 Change01
        Change02 Change03 Change01
        Change03 Lower01  Turn02 Change01 Turn03
        Change03 Lower02  Turn02 Change01 Turn03
        Change03 Change01 Turn02
        Change03 Change02 Turn02 Change01
        Change03 Change03 Turn02 Change01
        Change03 Change04 Turn02
        Change03 End      Turn02
        Change04 Lower01  Turn02 Change01 Turn03
        Change04 Lower02  Turn02 Change01 Turn03
        Change04 Change01 Turn02
        Change04 Change02 Turn02 Change01
        Change04 Change03 Turn02 Change01
        Change04 Change04 Turn02
        Change04 End      Turn02
        """);
}

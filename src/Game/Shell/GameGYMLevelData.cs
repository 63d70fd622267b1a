namespace Game;

/// <summary>The four parts of the gymnasts' board. Each is thirty places, or three gym levels.</summary>
public enum GYMSegment { Segment_Beginner, Segment_Advanced, Segment_Por, Segment_Champ }

/// <summary>A part of the gymnasts' board, with the key of the text that says what it opens.</summary>
public sealed record GameGYMLevelItemData(GYMSegment m_GYMSegment, string m_LevelUnlock);

/// <summary>What a gym level opens, and how that is celebrated.</summary>
public sealed record LevelUnlock(string Icon, string Bar, string Badge, string Cheer, string Background);

/// <summary>How places on the gymnasts' board make gym levels. Places are counted from 1; ten of them are a level, the last ten level 0 and the
/// first ten level 11.</summary>
public sealed class GameGYMLevelData
{
    public const int LevelCount = 4, GymnastRankItemCount = 120, PlacesOfSegment = GymnastRankItemCount / LevelCount, PlacesOfLevel = 10;

    public static GameGYMLevelData Instance { get; } = new();

    public readonly IReadOnlyList<GameGYMLevelItemData> LevelDatas =
        [.. Enum.GetValues<GYMSegment>().Select(segment => new GameGYMLevelItemData(segment, $"txt_rank_unlock_{(int)segment:00}"))];

    static readonly LevelUnlock[] levels =
    [
        new("floor_003",       "moves_beginner_bg", "txt_level_00", "txt_congratulations_event_floor",   "bg_beginner"),
        new("floor_002",       "moves_advanced_bg", "txt_level_01", "txt_congratulations_moves_floor",   "bg_beginner"),
        new("unevenbars_003",  "moves_beginner_bg", "txt_level_03", "txt_congratulations_event_bars",    "bg_advanced"),
        new("floor_001",       "moves_pro_bg",      "txt_level_02", "txt_congratulations_moves_floor",   "bg_beginner"),
        new("unevenbars_002",  "moves_advanced_bg", "txt_level_04", "txt_congratulations_moves_bars",    "bg_advanced"),
        new("balancebeam_003", "moves_beginner_bg", "txt_level_06", "txt_congratulations_event_balance", "bg_pro"),
        new("unevenbars_001",  "moves_pro_bg",      "txt_level_05", "txt_congratulations_moves_bars",    "bg_advanced"),
        new("balancebeam_002", "moves_advanced_bg", "txt_level_07", "txt_congratulations_moves_balance", "bg_pro"),
        new("vault_003",       "moves_beginner_bg", "txt_level_09", "txt_congratulations_event_vault",   "bg_champ"),
        new("balancebeam_001", "moves_pro_bg",      "txt_level_08", "txt_congratulations_moves_balance", "bg_pro"),
        new("vault_002",       "moves_advanced_bg", "txt_level_10", "txt_congratulations_moves_vault",   "bg_champ"),
        new("vault_001",       "moves_pro_bg",      "txt_level_11", "txt_congratulations_moves_vault",   "bg_champ"),
    ];

    /// <summary>The gym level that belongs to a place on the board. The first place has the highest level.</summary>
    public static int GetLevelIndexWithRankIndex(int place) => (GymnastRankItemCount - place) / PlacesOfLevel;
    public static GYMSegment GetSegmentIndexWithRankIndex(int place) => (GYMSegment)((GymnastRankItemCount - place) / PlacesOfSegment);
    public static GYMSegment GetGYMSegment(int level) => (GYMSegment)(level / 3);

    /// <summary>What a level opens. A level that doesn't exist counts as the lowest one.</summary>
    public static LevelUnlock Level(int level) => levels[level >= 0 && level < levels.Length ? level : 0];
}

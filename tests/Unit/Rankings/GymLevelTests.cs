/*
 * Checks the plain rules behind the gymnasts' board, without starting the game: which level and
 * segment a place belongs to, which lines a section shows, which gate comes next, how fast a climb
 * runs and how a score is written. Places run from 120, the lowest, up to 1.
 */
using Game;

namespace Tests.Rankings;

public sealed class GymLevelTests
{
    /// <summary>
    /// Each name is its place, so a line can be traced back to its rival.
    /// </summary>
    static readonly List<RecordVideoData> board = [.. Enumerable.Range(1, 120).Select(place => new RecordVideoData { showName = $"{place}" })];

    /// <summary>
    /// Every ten places make a level, counted from below. All rows fit (120 - place) / 10 rounded
    /// down: 111 gives 0, 110 gives 1, 21 gives 9.
    /// </summary>
    [Theory]
    [InlineData(120, 0, 0)]
    [InlineData(111, 0, 0)]
    [InlineData(110, 1, 0)]
    [InlineData(90, 3, 1)]
    [InlineData(21, 9, 3)]
    [InlineData(20, 10, 3)]
    [InlineData(1, 11, 3)]
    public void A_place_gives_a_level_and_a_segment(int place, int level, int segment) =>
        Assert.Equal((level, segment, segment), (GameGYMLevelData.GetLevelIndexWithRankIndex(place), (int)GameGYMLevelData.GetSegmentIndexWithRankIndex(place), (int)GameGYMLevelData.GetGYMSegment(level)));

    /// <summary>Her place, and the lines of her section: places, (what a level opens) and [places left out].</summary>
    [Theory]
    [InlineData(95, "91 [3] 95 96 97 98 99 100 (2) 101 102 103 104 105 106 107 108 109 110 (1) 111 112 113 114 115 116 117 118 119 120 (0)")]
    [InlineData(92, "91 92 93 94 95 96 97 98 99 100 (2) 101 102 103 104 105 106 107 108 109 110 (1) 111 112 113 114 115 116 117 118 119 120 (0)")]
    [InlineData(120, "91 92 93 94 95 96 97 98 99 100 (2) 101 102 103 104 105 106 107 108 109 110 (1) 111 [8] 120 (0)")]
    public void Of_her_ten_those_above_her_are_left_out(int own, string expected)
    {
        // The first of her ten always stays. At 95 the places 92 to 94 give [3], at 120 the places
        // 112 to 119 give [8], and at 92 nothing lies between.
        var lines = GymnastSections.AddGymRankItems(GYMSegment.Segment_Beginner, board, own).Select(line => line switch
        {
            GymnastLine place => $"{place.Number}",
            UnlockLine unlock => $"({unlock.Level})",
            DistanceLine distance => $"[{distance.Places}]",
            _ => "?",
        });
        Assert.Equal(expected, string.Join(' ', lines));
    }

    /// <summary>
    /// Who stands right above a gate still has it as her next: 110 has 1, 120 has 0.
    /// </summary>
    [Theory]
    [InlineData(105, 2)]
    [InlineData(110, 1)]
    [InlineData(119, 1)]
    [InlineData(120, 0)]
    public void The_gate_that_she_comes_to_next_is_new(int place, int level) =>
        Assert.Equal([level], Enumerable.Range(0, 12).Where(each => GameGYMUnlockItemButton.IsNext(each, place)));

    /// <summary>How many were passed, from where to where, and the seconds to draw level with the next.</summary>
    [Theory]
    [InlineData(0, 21, 20, 0.5)]
    [InlineData(0, 14, 10, 0.1)]
    [InlineData(2, 14, 10, 0.2)]
    [InlineData(3, 14, 10, 0.5)]
    [InlineData(2, 10, 14, 0.1)]
    [InlineData(3, 10, 14, 0.5)]
    public void She_climbs_slower_and_slower(int passed, int last, int now, double seconds) => Assert.Equal(seconds, ClimbPace.Step(passed, last, now), 3);

    [Fact]
    public void No_climb_takes_long() => Assert.Equal(8, 2 * Enumerable.Range(0, 119).Sum(passed => ClimbPace.Step(passed, 120, 1)), 2);

    /// <summary>
    /// 0.01 itself still counts as no score; 0.011 is shown, though it rounds to the same digits.
    /// </summary>
    [Theory]
    [InlineData(0.01f, "--")]
    [InlineData(0.011f, "0.01")]
    [InlineData(9.98f, "9.98")]
    public void A_score_is_shown_once_there_is_one(float score, string shown) => Assert.Equal(shown, GameGymnastRankItemButton.Score(score));
}

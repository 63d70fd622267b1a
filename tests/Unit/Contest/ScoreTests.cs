/*
 * Checks how a show is scored: total, fans, place, judges' marks and the best marks kept for each
 * apparatus. Most tests set the flags for training, bonus and premium moves on the shared
 * GameGlobalData and then ask for a score or place. CalculateScore settles the scores before a
 * show, SetContestScore adds the fans at its end, and ClearRvUseState resets what was used.
 * Restart shows what survives in the saved game.
 */
using Game;
using Tests.Ui;

namespace Tests.Contest;

public sealed class ScoreTests : GameTest
{
    static GameGlobalData Game => Get<GameGlobalData>();

    [Fact]
    public void The_first_show_is_the_same_for_everybody()
    {
        var fans = Game.recordStateModel.CharacterFans;
        Game.SetContestScore(1);
        Assert.Equal((165, 530, fans + 530, 2), (Game.TotalScore, Game.CurTimeGetFansNum, Game.recordStateModel.CharacterFans, Game.RankNum(1)));
        // The three marks add up to 73 + 80 + 75 = 228, and 228 / 30 = 7.6 is the average.
        Assert.Equal(new JudegesFinalValue(7.6f, 73, 80, 75), JudgeScoreData.Instance.GetJudgesScores(165, 1, 0));
    }

    [Theory]
    // show, bonus move, premium move, moves from videos: place
    [InlineData(2, false, false, 0, 1)]
    [InlineData(3, false, false, 0, 3)]
    [InlineData(3, true, false, 0, 2)]
    [InlineData(4, false, false, 0, 2)]
    [InlineData(5, false, false, 0, 3)]
    [InlineData(5, false, false, 1, 2)]
    [InlineData(5, false, true, 0, 2)]
    [InlineData(9, true, false, 0, 1)]
    [InlineData(6, false, true, 0, 1)]
    [InlineData(7, false, false, 0, 1)]
    [InlineData(8, true, false, 0, 2)]
    [InlineData(8, true, true, 0, 1)]
    public void Early_shows_are_placed_by_what_she_brought(int show, bool bonus, bool premium, int videos, int place)
    {
        (Game.m_bonusUse, Game.m_floorIAPUse, Game.m_floorRvUseCount) = (bonus, premium, videos);
        Assert.Equal(place, Game.RankNum(show));
        // Once asked for, the place is kept: changing the bonus afterwards makes no difference
        // until ClearRvUseState sets it back to 0.
        Game.m_bonusUse = !bonus;
        Assert.Equal(place, Game.RankNum(show));
        Game.ClearRvUseState();
        Assert.Equal(0, Game.m_CurTimeRank);
    }

    /// <summary>Without marks her show would never end.</summary>
    [Theory]
    [InlineData(0, 11)]
    [InlineData(500, 0)]
    public void A_place_that_there_is_not_counts_as_the_nearest(int place, int level)
    {
        // Place 0 is taken as the end with level 11 and place 500 as the end with level 0.
        Game.recordStateModel.data.characterCurIndex = place;
        Assert.Equal(level, Game.CurGYMLevel);
    }

    /// <summary>She may leave in the middle of a show.</summary>
    [Fact]
    public void Scores_are_known_before_a_show_and_bring_fans_at_its_end()
    {
        var fans = Game.recordStateModel.CharacterFans;
        Game.CalculateScore(12);
        // Copied, so that the comparison below isn't made with the same list after a change.
        var drawn = Game.ContestScores.ToList();
        Assert.Equal(fans, Game.recordStateModel.CharacterFans);
        Game.SetContestScore(12);
        Assert.Equal(drawn, Game.ContestScores);
        // Fans come only now, six for each point and 240 on top: a total of 200 would bring 1440.
        Assert.Equal(fans + 6 * Game.TotalScore + 240, Game.recordStateModel.CharacterFans);
    }

    [Fact]
    public void Training_waits_for_a_show_while_the_game_is_closed()
    {
        (Game.fitnessUse, Game.m_FirstScore, Game.m_styleIAPUse, Game.m_styleRvUseCount) = (true, true, true, 2);
        Restart();
        // Min makes "at least 95" an equality: 95 comes out just when the style score is 95 or
        // more.
        Assert.Equal((1, 95), (Game.RankNum(12), Math.Min(95, Game.GetScore(ScoreType.Style))));
        Assert.InRange(Game.GetScore(ScoreType.Fiteness), 60, 77);
        Game.ClearRvUseState();
        Restart();
        // Cleared flags must be saved too, else the restart would bring the training back. 30 is
        // the fitness score without it.
        Assert.Equal((30, 0, false, false), (Game.GetScore(ScoreType.Fiteness), Game.m_styleRvUseCount, Game.m_styleIAPUse, Game.m_FirstScore));
    }

    [Fact]
    public void Training_and_premium_moves_raise_the_scores_up_to_a_hundred()
    {
        Assert.Equal(30, Game.GetScore(ScoreType.Fiteness));
        (Game.fitnessUse, Game.m_floorIAPUse, Game.m_bonusUse, Game.m_floorRvUseCount) = (true, true, true, 2);
        Game.recordStateModel.danceLevel = 20;
        // The scores contain chance, so the ranges are tried fifty times.
        for (var i = 0; i < 50; i++)
        {
            Assert.InRange(Game.GetScore(ScoreType.Fiteness), 60, 77);
            Assert.Equal(100, Game.GetScore(ScoreType.Dance));
            Assert.InRange(Game.GetScore(ScoreType.Style), 60, 77);
        }
        foreach (var level in Enumerable.Range(0, 12))
        {
            var marks = JudgeScoreData.Instance.GetJudgesScores(300, 36, level);
            Assert.InRange(marks.m_AverageScore, 7.7f, JudgeScoreData.Instance.LimitPlayerScore[level]);
            // The average is on a scale to 10 and each of the three marks is ten times as large,
            // hence 30: an average of 7.7 needs a sum of 231.
            Assert.Equal(marks.m_AverageScore * 30, marks.m_AScore + marks.m_BScore + marks.m_CScore, 0.01);
        }
    }

    /// <summary>
    /// The sum is divided by 30: 235 gives 7.83 and 230 gives 7.67, each rounded to one decimal.
    /// 302 would give 10.07, but the result stops at 10.
    /// </summary>
    [Theory]
    [InlineData(81, 76, 78, "7.8")]
    [InlineData(76, 77, 77, "7.7")]
    [InlineData(103, 100, 99, "10.0")]
    public void Whoever_adds_up_the_marks_finds_their_average(int first, int second, int third, string shown) => Assert.Equal(shown, ShowNpcMedal.Average([first, second, third]));

    /// <summary>A weaker show later takes nothing away.</summary>
    [Fact]
    public void Her_best_marks_stand_at_their_own_apparatus()
    {
        // The higher marks come first, so the second round offers each apparatus one point less
        // and must change nothing: the first keeps 6 and not 5.
        foreach (var marks in (int[])[6, 5])
            foreach (var (i, apparatus) in Apparatus.All.Index()) Game.recordStateModel.KeepBest(apparatus.Type, marks + i);
        Restart();
        var record = Game.recordStateModel;
        foreach (var (i, apparatus) in Apparatus.All.Index())
            Assert.True(record.BestOf(apparatus.Type) == 6 + i, $"Her best on {apparatus.Type} is {record.BestOf(apparatus.Type)} instead of {6 + i}.");
        // The saved game keeps them by their names.
        Assert.Equal((6, 7, 8, 9), (record.ContestScoreFloor, record.ContestScoreUneven, record.ContestScoreBalance, record.ContestScoreValut));
    }

    /// <summary>
    /// A best of up to 0.01 still counts as no show; from 0.02 on it is written with two decimals.
    /// </summary>
    [Theory]
    [InlineData(0, "--")]
    [InlineData(0.01f, "--")]
    [InlineData(0.02f, "0.02")]
    [InlineData(9.5f, "9.50")]
    public void An_apparatus_without_a_show_has_no_score_yet(float best, string shown) => Assert.Equal(shown, ContestSelectTypeControl.Score(best));
}

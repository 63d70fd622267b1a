/*
 * Checks the board of 120 rivals that VideoData holds, and her own place on it. The board is kept
 * as JSON in GameRankVideoStateModel, while her score, her places and the times of the last
 * changes are in GameRecordStateModel. Tests set these records and then call VideoData directly,
 * or Restart so that it loads everything again and catches up on what was missed. Rivals' training
 * depends on chance, so those tests run through many seeds.
 */
using Game;
using Tests.Ui;

namespace Tests.Rankings;

public sealed class GymnastBoardTests : GameTest
{
    static GameRecordStateModel Record => Get<GameRecordStateModel>();
    static GameRankVideoStateModel Kept => Get<GameRankVideoStateModel>();
    /// <summary>
    /// Asks for the board each time, so after a Restart it gives the newly loaded one.
    /// </summary>
    static List<RecordVideoData> Rivals => VideoData.Instance.AllVideosData.rankVideoData;
    /// <summary>
    /// A new array on each call, so one taken earlier keeps the old scores for comparison.
    /// </summary>
    static float[] Scores => [.. Rivals.Select(rival => rival.LevelScore)];

    /// <summary>
    /// Negative hours put her last visit into the future.
    /// </summary>
    static void Away(double hours) => Get<GameXKRStateModel>().LastActiveTime = DateTime.Now.AddHours(-hours);

    [Fact]
    public void A_new_board_holds_the_rivals_in_order_and_comes_back()
    {
        Assert.Equal(("Laura", 9.95f, 75622, "50head/role_50"), (Rivals[0].showName, Rivals[0].LevelScore, Rivals[0].fansNum, Rivals[0].avatarImage));
        Assert.Equal(("Gina", 7.32f, 82, "50head/role_19"), (Rivals[119].showName, Rivals[119].LevelScore, Rivals[119].fansNum, Rivals[119].avatarImage));
        Assert.Equal([8.80f, 5.42f, 7.02f, 0], Rivals[51].ContestScores);
        // Strictly falling in both score and fans, so a new board has no equals.
        Assert.All(Rivals.Zip(Rivals.Skip(1)), pair => Assert.True(pair.First.LevelScore > pair.Second.LevelScore && pair.First.fansNum > pair.Second.fansNum));
        // The first 73 have marks for three contests, those below for one only.
        Assert.All(Rivals.Select((rival, i) => (rival, i)), each => Assert.Equal(each.i < 73 ? 3 : 1, each.rival.ContestScores.Count(score => score > 0)));

        Rivals[7].LevelScore = 9.87f;
        VideoData.Instance.SaveNewVideosData();
        Restart();
        Assert.Equal((120, 9.87f), (Rivals.Count, Rivals[7].LevelScore));
    }

    /// <summary>Score, her place on the board as soon as anybody asks for it, her place where an equal stands before her.</summary>
    [Theory]
    [InlineData(7.0f, 120, 120)]
    [InlineData(7.32f, 120, 120)]
    [InlineData(7.33f, 120, 120)]
    [InlineData(8.79f, 51, 52)]
    [InlineData(9.96f, 1, 1)]
    public void Her_score_finds_her_place(float score, int place, int behindEquals)
    {
        // 7.0 lies below all 120 rivals and would be place 121, but places end at 120. 8.79 is
        // also a rival's score: she is put before her at 51, or behind her at 52.
        Record.PlayerLevelScore = score;
        Restart();
        Assert.Equal((place, behindEquals), (VideoData.Instance.CharacterGymnastCurIndex, VideoData.Instance.GetGymnastLevel()));
        Assert.Equal(behindEquals, Record.CharacterCurIndex);
    }

    /// <summary>Her moves and her bonus hang on it.</summary>
    [Fact]
    public void A_better_mark_never_takes_away_what_she_has_reached()
    {
        Record.PlayerLevelScore = 9.13f;
        var reached = Record.CharacterCurIndex;
        // Lifts places 39 to 44 above her. With the 38 already there, 44 stand before her, which
        // makes 45 by score alone, while her record stays at 39.
        foreach (var rival in Rivals.Skip(38).Take(6)) rival.LevelScore = 9.2f;
        Record.PlayerLevelScore = 9.14f;
        Assert.Equal((39, 39, 45), (reached, Record.CharacterCurIndex, VideoData.Instance.GetGymnastLevel()));
    }

    /// <summary>Her best mark, the most that the judges may give her, and the first and the last line that she may see beside her own.</summary>
    [Theory]
    [InlineData(7.0f, 0, 116, 120)]
    [InlineData(7.0f, 7.6f, 103, 120)]
    [InlineData(8.79f, 0, 46, 55)]
    [InlineData(9.96f, 9.0f, 1, 5)]
    public void Around_her_stand_those_whom_she_sees_beside_her_own_line(float score, float mark, int first, int last)
    {
        Record.PlayerLevelScore = score;
        // Rivals are counted from zero: places 103 to 120 are 102 to 119. A mark of 7.6 reaches
        // further up than her own 7.0, but one of 9.0 below her 9.96 changes nothing.
        Assert.Equal(Enumerable.Range(first - 1, last - first + 1), Get<ILeaderboards>().RivalsAround(mark));
    }

    /// <summary>The judges often give her just what a rival has: the first time, and whenever they mayn't give more.</summary>
    [Theory]
    [InlineData(7.6f, "108")]
    [InlineData(7.76f, "101")]
    public void Her_card_and_the_board_agree_about_her_place(float score, string place)
    {
        Record.PlayerLevelScore = score;
        VideoData.Instance.ChangeRankSignAfterContest();
        VimoMainController.ShowPopup(nameof(ProfilePopup));
        Steps(3);
        // Both must settle equal scores in the same way, or the card would show another place than
        // the board.
        Assert.Equal((place, place), (Scenes.FindPart<ProfilePopup>()!.m_RankText.Content, $"{VideoData.Instance.CharacterGymnastCurIndex}"));
    }

    [Fact]
    public void A_contest_leaves_the_way_she_went_since_she_saw_the_board_last()
    {
        (Record.PlayerLevelScore, Record.CharacterFans, Record.CountryScore) = (8.79f, 1401, 250);
        Record.CharacterPopularLastIndex = 104;
        VideoData.Instance.ChangeRankSignAfterContest();
        // Positive means up, and zero means that her fans still put her at the place noted above.
        Assert.Equal((1, 0), (Record.CharacterRankGymnastChange, Record.CharacterRankPopularChange));
        // A smaller number is a better place, so coming from 50 she has now fallen.
        Record.CharacterGymnastLastIndex = 50;
        VideoData.Instance.ChangeRankSignAfterContest();
        Assert.Equal(-1, Record.CharacterRankGymnastChange);
    }

    [Theory]
    [InlineData(-3, 0, 0)]
    [InlineData(0.2, 0, 0)]
    [InlineData(0.75, 1, 2)]
    [InlineData(10, 1, 3)]
    public void Rivals_train_while_she_is_away(double hours, int least, int most)
    {
        for (var seed = 0; seed < 30; seed++)
        {
            Chance.Seed(seed);
            Away(hours);
            // Taken after the earlier seeds' gains, since the board isn't reset between them.
            var before = Scores;
            VideoData.Instance.DynamicGymnasticsRankEveryLogin();
            var gains = Scores.Zip(before, (now, then) => now - then).Where(gain => gain != 0).ToList();
            Assert.InRange(gains.Count, least, most);
            // A gain is at most 0.04; the rest is room for rounding.
            Assert.All(gains, gain => Assert.InRange(gain, 0.0001f, 0.0401f));
            // Only who meets one of the five best can find fewer.
            if (gains.Count < most) Assert.Contains(gains, gain => gain < 0.0101f);
        }
    }

    /// <summary>Her score, the first and the last place of those who may have trained.</summary>
    [Theory]
    [InlineData(7.40f, 112, 120)]
    [InlineData(8.80f, 46, 55)]
    [InlineData(9.94f, 1, 10)]
    public void On_a_new_day_one_of_those_around_her_has_trained(float score, int first, int last)
    {
        Record.PlayerLevelScore = score;
        var quiet = 0;
        for (var seed = 0; seed < 40; seed++)
        {
            Chance.Seed(seed);
            // Puts back the first scores, or the changes of earlier seeds would be counted again.
            for (var i = 0; i < 120; i++) Rivals[i].LevelScore = RankData.Instance.GameGYMLevelScores[i];
            var now = DateTime.Now;
            // Must be set for every seed, because the call below moves it to the present, as the
            // last check in the loop demands.
            Record.ChangeRankGymnastTime = now.AddDays(-1);
            VideoData.Instance.DynamicGymnasticsRankEveryDay();
            var changed = Enumerable.Range(0, 120).Where(i => Rivals[i].LevelScore != RankData.Instance.GameGYMLevelScores[i]).ToList();
            // A day without training happens only when the five best are among those around her.
            if (changed.Count == 0) quiet++;
            else Assert.InRange(Assert.Single(changed) + 1, first, last);
            Assert.InRange(Record.ChangeRankGymnastTime, now, DateTime.Now);
        }
        Assert.Equal(first == 1, quiet > 0);
    }

    [Fact]
    public void Nobody_passes_the_best_score()
    {
        var rival = new RecordVideoData { LevelScore = 9.97f };
        // Five times 0.03 would make 10.12, but the score stops at 9.98.
        for (var i = 0; i < 5; i++) VideoData.DynamicGymnasticsPlayerScore(rival, 0.03f);
        Assert.Equal(9.98f, rival.LevelScore);
        // Somebody without a score doesn't end at 0.01 but is lifted to at least 7.33.
        VideoData.DynamicGymnasticsPlayerScore(rival = new(), 0.01f);
        Assert.InRange(rival.LevelScore, 7.33f, 9.98f);
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void Before_the_third_contest_nobody_trains(int contests, bool trains)
    {
        // Makes the board first, so that Restart finds one that is already there, with a day gone
        // by.
        _ = VideoData.Instance;
        Record.ShowCompleteTimes = contests;
        Record.PlayerLevelScore = 8;
        Record.ChangeRankGymnastTime = DateTime.Now.AddDays(-1);
        Restart();
        Assert.Equal(trains, !Scores.SequenceEqual(RankData.Instance.GameGYMLevelScores));
    }

    /// <summary>
    /// Among them a text broken off in the middle, a null for the list, and a list whose only entry
    /// is null. The last two are valid JSON, so catching parse errors alone would not be enough.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"rankVideoData\":[{\"showName\":")]
    [InlineData("{\"rankVideoData\":null}")]
    [InlineData("{\"rankVideoData\":[null]}")]
    public void A_board_that_cannot_be_read_starts_anew(string text)
    {
        Kept.SetData(VideoData.VIDEO_DATA_KEY, text);
        Restart();
        Assert.Equal(RankData.Instance.GameGYMLevelScores, Scores);
    }

    [Theory]
    [InlineData(3, 61, 8.59f)]
    [InlineData(0, 120, 7.6f)]
    public void An_older_shorter_board_is_completed_and_her_record_with_it(int flowStep, int lastPlace, float score)
    {
        // Two rivals instead of 120, one of them with a score of 0; both the missing lines and the
        // scores must be filled in.
        var old = new AllVideos { rankVideoData = [new() { showName = "Laura", ContestScores = [1], LevelScore = 0 }, new() { showName = "Amanda" }] };
        // One contest is fewer than the three from which rivals train, so the scores can be
        // compared exactly.
        Kept.SetData(VideoData.VIDEO_DATA_KEY, RecordJson.To(old));
        (Record.FlowStep, Record.ShowCompleteTimes) = (flowStep, 1);
        Restart();
        Assert.Equal(RankData.Instance.GameGYMLevelScores, Scores);
        // Her own place and score are filled in as well, and depend on how far she had come: flow
        // step 3 gives 61 and 8.59, step 0 gives 120 and 7.6.
        Assert.Equal((lastPlace, score), (Record.CharacterGymnastLastIndex, Record.PlayerLevelScore));
    }

    /// <summary>The board that is kept knows her as somebody else's name, too.</summary>
    [Fact]
    public void Nobody_beside_her_has_her_name()
    {
        // Small letters and a space at the end must not hide that it is the same name.
        Get<GameGlobalData>().curRoleInfos.name = "mia ";
        string[] shown = [.. Rivals.Select(rival => Leaderboards.Called(rival.showName, rival.videoDataIndex))];
        // The kept board still says Mia; another name is put in only where it is shown.
        Assert.Equal(("Mia", false, "Charlotte"), (Rivals[47].showName, shown.Contains("Mia"), shown[48]));
        Assert.Equal(shown, Enumerable.Range(0, shown.Length).Select(Get<ILeaderboards>().NameOf));
    }
}

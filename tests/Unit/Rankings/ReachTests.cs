using Game;
using Tests.Ui;

namespace Tests.Rankings;

/// <summary>The others train every day, for ever. She can pass them all the same.</summary>
public sealed class ReachTests : GameTest
{
    static GameRecordStateModel Record => Get<GameRecordStateModel>();

    /// <summary>By the game's own rules, without playing it. Usually she trains for every other show.</summary>
    static void Show(bool perfect)
    {
        var her = Get<GameGlobalData>();
        foreach (var skill in (SkillTrack[])[SkillTrack.Style, SkillTrack.Fitness, SkillTrack.Dance]) Skills.Train(Record, skill);
        her.fitnessUse = her.m_bonusUse = perfect || Chance.Range(0, 2) == 0;
        her.m_styleRvUseCount = perfect ? 2 : Chance.Range(0, 3);
        her.m_floorRvUseCount = perfect ? 2 : 0;
        her.m_styleIAPUse = her.m_fitnessIAPUse = her.m_floorIAPUse = perfect;
        var show = ++Record.ShowCompleteTimes;
        her.SetContestScore(show);
        Record.CountryScore += 4 - her.RankNum(show);
        Record.PlayerLevelScore = JudgeScoreData.Instance.Judge(her, show).m_AverageScore;
        her.ClearRvUseState();
    }

    /// <summary>Days of usual play, with a show on each third of them.</summary>
    static void Play(int days)
    {
        CountryScoreData.Instance.Init();
        for (var day = 0; day < days; day++)
        {
            if (day % 3 == 0) Show(perfect: false);
            CountryScoreData.Instance.DynamicCountryData(null);
            if (Record.ShowCompleteTimes >= 3) VideoData.Instance.DynamicGymnasticsRankEveryDay();
        }
    }

    /// <summary>Wherever she stands: on her first day, after a year, and after three.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(365)]
    [InlineData(1100)]
    public void From_every_place_perfect_shows_lead_to_the_first(int days)
    {
        Play(days);
        foreach (var best in VideoData.Instance.ByScore.Select(rival => rival.LevelScore).Append(Record.PlayerLevelScore))
        {
            Record.data.m_PlayerLevelScore = best;
            Record.data.characterCurIndex = VideoData.Instance.GetGymnastLevel();
            VideoData.Instance.IsGymnastLevelup();
            for (var show = 0; show < 60 && VideoData.Instance.CharacterGymnastCurIndex > 1; show++)
            {
                Show(perfect: true);
                VideoData.Instance.IsGymnastLevelup();
            }
            Assert.Equal((best, 1), (best, VideoData.Instance.CharacterGymnastCurIndex));
        }
    }
}

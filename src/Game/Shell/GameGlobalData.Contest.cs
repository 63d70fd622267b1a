namespace Game;

/// <summary>The three bars of the final score.</summary>
public enum ScoreType { Style, Fiteness, Dance }

// How a show is scored. What she did since the last one counts: her looks, her training, the moves she chose.
public partial class GameGlobalData
{
    /// <summary>What the bonus move adds to her dance.</summary>
    public const int BonusPoints = 10;

    /// <summary>Her fitness when she hasn't trained since the last show.</summary>
    public const int Untrained = 30;

    static readonly int[] skillBonus = [0, 3, 5, 7, 8, 9, 10, 11, 12, 13, 14, 15];

    public OrderedDictionary<ScoreType, int> ContestScores { get; } = [];
    public int CurTimeGetFansNum { get; private set; }

    /// <summary>She hadn't trained for her last show: her coach speaks of it in the town.</summary>
    public bool ShowedUntrained { get; private set; }

    // Her routine and her hall count for the contest in which she chooses them.
    public int m_floorRvUseCount, m_CurTimeRank;
    public bool m_floorIAPUse, m_bonusUse;

    // Her looks and her training wait in her record until a show has used them.
    public int m_styleRvUseCount { get => recordStateModel.StyleRvUseCount; set => recordStateModel.StyleRvUseCount = value; }
    public int m_fitnessRvUseCount { get => recordStateModel.FitnessRvUseCount; set => recordStateModel.FitnessRvUseCount = value; }
    public bool m_styleIAPUse { get => recordStateModel.StyleIAPUse; set => recordStateModel.StyleIAPUse = value; }
    public bool m_fitnessIAPUse { get => recordStateModel.FitnessIAPUse; set => recordStateModel.FitnessIAPUse = value; }
    public bool fitnessUse { get => recordStateModel.FitnessUse; set => recordStateModel.FitnessUse = value; }
    public bool m_FirstScore { get => recordStateModel.FirstScore; set => recordStateModel.FirstScore = value; }

    public int TotalScore => ContestScores.Values.Sum();

    /// <summary>Draws the scores of a show, counted from 1, before it begins: her medal depends on them, and on her medal how she lands. The first
    /// show is the same for everybody.</summary>
    public void CalculateScore(int show)
    {
        ContestScores.Clear();
        ShowedUntrained = !fitnessUse;
        if (show == 1)
        {
            ContestScores[ScoreType.Style] = 65;
            ContestScores[ScoreType.Fiteness] = Untrained;
            ContestScores[ScoreType.Dance] = 70;
            CurTimeGetFansNum = 530;
        }
        else
        {
            foreach (var type in (ScoreType[])[ScoreType.Fiteness, ScoreType.Dance, ScoreType.Style]) ContestScores[type] = GetScore(type);
            CurTimeGetFansNum = 6 * TotalScore + 20 * show;
        }
    }

    /// <summary>Called when a show is over: its scores stand, and she gets her new fans.</summary>
    public void SetContestScore(int show)
    {
        if (ContestScores.Count == 0) CalculateScore(show);
        recordStateModel.CharacterFans += CurTimeGetFansNum;
    }

    public int GetScore(ScoreType type)
    {
        static int Bonus(int level) => skillBonus[Math.Clamp(level, 1, skillBonus.Length) - 1];
        var basis = Chance.Range(60, 78);
        return Math.Clamp(type switch
        {
            ScoreType.Fiteness => fitnessUse ? basis + (m_fitnessIAPUse ? 20 : 0) + Bonus(recordStateModel.fitnessLevel) : Untrained,
            ScoreType.Dance => Chance.Range(60, 75) + (m_floorRvUseCount <= 0 ? 0 : m_floorRvUseCount == 1 ? 7 : 10)
                + (m_floorIAPUse ? 20 : 0) + (m_bonusUse ? BonusPoints : 0) + Bonus(recordStateModel.danceLevel),
            _ => basis + (m_styleRvUseCount <= 0 ? 0 : m_styleRvUseCount == 1 ? 10 : 15) + (m_styleIAPUse ? 20 : 0) + Bonus(recordStateModel.styleLevel),
        }, 0, 100);
    }

    /// <summary>Her medal in a show: 1 is gold, 2 silver, 3 bronze. It is decided once.</summary>
    public int RankNum(int show)
    {
        if (m_CurTimeRank > 0) return m_CurTimeRank;
        return m_CurTimeRank = show switch
        {
            1 => 2,
            2 or 7 => 1,
            3 => m_bonusUse ? 2 : 3,
            4 => m_bonusUse ? 1 : 2,
            5 or 9 => m_bonusUse ? 1 : m_floorIAPUse || m_floorRvUseCount > 0 ? 2 : 3,
            6 => m_floorIAPUse || m_floorRvUseCount > 0 ? 1 : 2,
            8 => m_bonusUse && (m_floorIAPUse || m_floorRvUseCount > 0) ? 1 : 2,
            _ => RankByChance(),
        };
    }

    /// <summary>What a medal is worth to the country whose girl wins it.</summary>
    public static int PointsFor(int medal) => 4 - medal;

    int RankByChance()
    {
        if (m_FirstScore) return 1;
        var used = m_fitnessRvUseCount > 0 || m_fitnessIAPUse || m_floorRvUseCount > 0 || m_floorIAPUse || m_styleRvUseCount > 0 || m_styleIAPUse;
        var chance = Math.Min(70, (m_bonusUse ? 15 : 0) + (used ? 15 : 0) + (Math.Max(100, TotalScore) - 100) / 4);
        var roll = Chance.Range(1, 101);
        return roll <= chance ? 1 : roll > chance + 30 ? 3 : 2;
    }

    /// <summary>Forgets what she has done for the show that is over: the next one starts from nothing.</summary>
    public void ClearRvUseState()
    {
        recordStateModel.UseUpTraining();
        ForgetShow();
    }

    /// <summary>Forgets her hall, her moves and her marks. What she has done for her next show stays.</summary>
    public void ForgetShow()
    {
        m_floorRvUseCount = CurTimeGetFansNum = m_CurTimeRank = 0;
        m_floorIAPUse = m_bonusUse = false;
        ContestScores.Clear();
    }
}

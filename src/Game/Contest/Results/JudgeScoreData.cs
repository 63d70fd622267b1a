namespace Game;

/// <summary>The marks of a show: the average from 0 to 10, and each judge's mark from 0 to 100.</summary>
public sealed record JudegesFinalValue(float m_AverageScore, float m_AScore, float m_BScore, float m_CScore);

/// <summary>A band of totals, both ends included, and the mark at its lower end.</summary>
public readonly record struct JudegesBaseValue(int m_MinScore, int m_MaxScore, float m_BaseValue);

/// <summary>The marks for one show of her career.</summary>
public sealed record JudegesTimeData(int m_ContestTime, List<JudegesBaseValue> m_JudegesBaseValues);

/// <summary>What the judges give. The more she has shown and the higher her gym level, the better the marks she can reach.</summary>
public sealed class JudgeScoreData
{
    /// <summary>How far one judge can be from the average.</summary>
    const float Quarrel = 0.35f;

    /// <summary>How much kinder or stricter all of them are today.</summary>
    const float Mood = 0.025f;

    /// <summary>Within a band, so many points of her total raise the average by 1.</summary>
    const float PointsOfMark = 400;

    /// <summary>The average of her very first show, in which everybody is kind.</summary>
    public const float First = 7.6f;

    static readonly Lazy<JudgeScoreData> m_Instance = new(() => new());
    public static JudgeScoreData Instance => m_Instance.Value;

    /// <summary>The best average at each gym level.</summary>
    public float[] LimitPlayerScore { get; } = [7.76f, 7.95f, 8.15f, 8.36f, 8.57f, 8.8f, 9.07f, 9.37f, 9.63f, 9.81f, 9.95f, 9.98f];

    public List<JudegesTimeData> m_JudegesDatas { get; } = [];

    static readonly int[] totals = [0, 150, 175, 200, 225, 250, 270, 280, 290, 300];

    /// <summary>A row for each show, a column from each total to the next.</summary>
    const string marks = """
            0   7.6     0     0     0     0     0     0     0
          7.2   7.6   7.8  7.81  7.83  7.83  7.84  7.84  7.84
         7.25  7.62  7.86  7.89   7.9  7.91  7.92  7.92  7.92
          7.3  7.64  7.97  7.97  7.99  8.01  8.03  8.04  8.05
         7.35  7.66  7.97  8.02  8.04  8.06  8.08  8.09  8.11
          7.4  7.68  8.03  8.13  8.19   8.2  8.22  8.23  8.24
         7.45   7.7   8.1  8.15  8.24  8.26  8.27  8.28  8.29
         7.49  7.73   8.2  8.26  8.33  8.33  8.34  8.34  8.35
         7.53  7.76  8.24   8.3   8.4  8.42  8.43  8.44  8.45
         7.57  7.79  8.28  8.36  8.41  8.45  8.47  8.49   8.5
         7.61  7.82  8.32   8.4  8.43  8.51  8.52  8.54  8.54
         7.65  7.85  8.36  8.41  8.47   8.6  8.62  8.65  8.67
         7.69  7.88   8.4  8.45  8.53  8.67  8.69  8.71  8.72
         7.73  7.91  8.44   8.5  8.65  8.72  8.74  8.76  8.78
         7.77  7.94  8.48  8.55  8.67  8.78   8.8  8.82  8.84
          7.8  7.97  8.52  8.63   8.7  8.79  8.82  8.84  8.87
         7.82     8  8.56  8.68  8.74  8.81  8.85  8.89  8.92
         7.84  8.03   8.6  8.72  8.78  8.83  8.95  8.98  9.02
         7.86  8.06  8.64  8.76  8.82  8.86  9.02  9.04  9.07
         7.88  8.09  8.68   8.8  8.86  8.92  9.08  9.16  9.22
          7.9  8.12  8.72  8.83  8.92  9.01  9.18  9.23  9.28
         7.91  8.15  8.76  8.86  8.99  9.04  9.24  9.29  9.34
         7.92  8.18   8.8  8.92  9.03   9.1  9.32  9.36   9.4
         7.93  8.21  8.84  8.96  9.08  9.14  9.35   9.4  9.48
         7.94  8.24  8.88  9.02  9.13  9.18  9.38  9.45  9.52
         7.95  8.27  8.92  9.08  9.17  9.22  9.41   9.5  9.56
         7.96   8.3  8.96  9.14  9.21  9.27  9.44  9.54   9.6
         7.97  8.33     9  9.19  9.26  9.32  9.47   9.6  9.69
         7.98  8.36  9.04  9.24  9.31  9.37   9.5  9.64  9.72
         7.99  8.39  9.08   9.3  9.36  9.43  9.53  9.68  9.76
            8  8.42  9.12  9.35  9.42  9.47  9.56  9.71  9.78
         8.01  8.45  9.16  9.41  9.46  9.51  9.59  9.74  9.81
         8.02  8.48   9.2  9.45   9.5  9.54  9.62  9.76  9.83
         8.03  8.51  9.24  9.49  9.53  9.59  9.65  9.78  9.85
         8.04  8.54  9.28  9.53  9.58  9.63  9.68   9.8  9.88
         8.05  8.57  9.32  9.56  9.62  9.66  9.71  9.82  9.96
        """;

    JudgeScoreData()
    {
        foreach (var row in marks.Split('\n'))
        {
            var cells = row.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var bands = cells.Select((mark, i) => new JudegesBaseValue(m_MinScore: totals[i], m_MaxScore: totals[i + 1], m_BaseValue: float.Parse(mark)));
            m_JudegesDatas.Add(new(m_ContestTime: m_JudegesDatas.Count + 1, [.. bands]));
        }
    }

    /// <summary>The gym level by which she is judged: at least the one whose limit lies above her best. The others get better every day, and her
    /// own level only rises with her marks.</summary>
    public int LevelOf(GameGlobalData her) =>
        Math.Max(her.CurGYMLevel, Math.Min(LimitPlayerScore.Count(limit => limit <= her.recordStateModel.PlayerLevelScore), LimitPlayerScore.Length - 1));

    /// <summary>The best average that they can give her in her next show.</summary>
    public float BestFor(GameGlobalData her)
    {
        var show = her.recordStateModel.ShowCompleteTimes + 1;
        if (show == 1) return First;
        var band = GetJudegesBaseValue(totals[^1], show);
        return Math.Min(band.m_BaseValue + Mood + (totals[^1] - band.m_MinScore) / PointsOfMark, LimitPlayerScore[LevelOf(her)]);
    }

    public JudegesFinalValue Judge(GameGlobalData her, int show) => GetJudgesScores(her.TotalScore, show, LevelOf(her));

    /// <summary>The judges' marks for the total of her three scores, in the show with that number, counted from 1.</summary>
    public JudegesFinalValue GetJudgesScores(int pScore, int pShowCompleteTimes, int level)
    {
        if (pShowCompleteTimes == 1) return new(m_AverageScore: First, m_AScore: 73, m_BScore: 80, m_CScore: 75);
        var band = GetJudegesBaseValue(pScore, pShowCompleteTimes);
        var mood = Chance.Range(-1f, 1f) * Mood;
        var average = band.m_BaseValue + mood + (pScore - band.m_MinScore) / PointsOfMark;
        Tell(1, average);
        average = Math.Min(average, LimitPlayerScore[level]);
        var judges = CreateJudgeScore(average);
        Tell(2, average);
        return new(m_AverageScore: average, m_AScore: judges[0] * 10, m_BScore: judges[1] * 10, m_CScore: judges[2] * 10);

        void Tell(int step, float mark) => Log.Info($"~~~~~~~~~{step} playerScore is : {pScore} ; Base_Table_Value is : {band.m_BaseValue} ; m_AverageScore is : {mark}");
    }

    public JudegesBaseValue GetJudegesBaseValue(int pScore, int pShowCompleteTimes)
    {
        var row = m_JudegesDatas.FindLast(data => data.m_ContestTime == Math.Min(m_JudegesDatas.Count, pShowCompleteTimes));
        if (row == null) Log.Error("!!!!! error !!!!!!");
        var bands = (row ?? m_JudegesDatas[^1]).m_JudegesBaseValues;
        var found = bands.FindLastIndex(band => band.m_MinScore <= pScore && pScore <= band.m_MaxScore);
        return bands[found < 0 ? ^1 : found];
    }

    /// <summary>Three different marks with that average.</summary>
    public float[] CreateJudgeScore(float averageScore)
    {
        var (least, most) = (averageScore - Quarrel, averageScore + Quarrel);
        var first = Chance.Range(least, most);
        while (true)
        {
            var second = Chance.Range(least, most);
            var third = 3 * averageScore - first - second;
            if (third >= least && third <= most) return [first, second, third];
        }
    }
}

/*
 * Builds the board of marks and times its parts by delays: the board, three judges from left to
 * right, then the medal. Its button is named "Leave", which the contest takes as the sign to go
 * on.
 */
namespace Game;

/// What the three judges say, one after the other, and what comes of it.
public static class MarksBoard
{
    public static SceneObject Build(JudegesFinalValue marks, int medal, int fans)
    {
        var board = Kit.Panel(Hue.Violet, 640, 430).At(-390, 0);
        board.Add(Kit.Ribbon("txt_score_title", Hue.Pink).At(0, 216));
        var judges = (ReadOnlySpan<(string, float)>)[("StoryJudge", marks.m_AScore), ("judge_normal", marks.m_BScore), ("judge_summer", marks.m_CScore)];
        for (var i = 0; i < judges.Length; i++)
        {
            var (face, mark) = judges[i];
            // Marks are shown as tenths, so 87 reads 8.7. The judges stand at -180, 0 and 180.
            var judge = new SceneObject("Judge").Add(Kit.Icon(face, 118), Kit.Label((mark / 10).ToString("0.0"), Hue.Pink, 44, 130, 56).At(0, -84)).At((i - 1) * 180, 88);
            // They begin at 0.5, 1.05 and 1.6 seconds. The last is done at 2.05, before the medal
            // comes at 2.3.
            judge.GrowFrom(0, 0.45f).With(Ease.OutBack).After(0.5f + i * 0.55f);
            board.Add(judge);
        }
        var prize = Kit.Icon("ico_champion_" + medal, 110).At(-200, -100);
        prize.GrowFrom(0, 0.6f).With(Ease.OutElastic).After(2.3f);
        board.Add(prize,
            Kit.Label(marks.m_AverageScore.ToString("0.00"), Hue.Violet, 76, 260, 90).At(0, -84),
            Kit.Icon("UI/heart", 40).At(140, -86),
            Kit.Words("+" + fans, 36, 130, 50).At(226, -86),
            Kit.GoButton("txt_next", "Leave", sign: "play").At(0, -206));
        board.GrowFrom(0.5f, 0.35f).With(Ease.OutBack);
        return board;
    }
}

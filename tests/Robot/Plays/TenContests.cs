/*
 * Gives the ten shows of one table in two stories of five and checks fans, points and the count of
 * shows against what the game itself scored. Compete walks from the cover to the town and calls
 * Show for each number, and Show ends at home so that the next can begin. The second story needs
 * the saved game of the first.
 */
using Game;

namespace Robot;

/// <summary>Every apparatus, other moves each time, and a restart between: what is counted follows from what she did.</summary>
static class TenContests
{
    /// <summary>
    /// Show number n is the entry at n - 1. The order matters, since the number goes into the
    /// expected fans and the place.
    /// </summary>
    static readonly (ContestType Type, int[] Moves)[] shows =
    [
        (ContestType.Floor,       [0, 1, 2]),
        (ContestType.UnevenBars,  [0, 7]),
        (ContestType.BalanceBeam, [0, 5]),
        (ContestType.Vault,       [0]),
        (ContestType.Floor,       [4, 5, 9]),
        (ContestType.UnevenBars,  [4, 2, 9]),
        (ContestType.BalanceBeam, [9, 3]),
        (ContestType.Vault,       [4]),
        (ContestType.Floor,       [12, 8, 3]),
        (ContestType.Vault,       [5]),
    ];

    [Story("five contests", After = "first start")]
    static void FirstFive(Player player) => player.Compete(0, 5);

    [Story("ten contests", After = "five contests")]
    static void NextFive(Player player) => player.Compete(5, 10);

    static GameGlobalData Her => VimoRoot.GetInstance<GameGlobalData>();

    /// <summary>
    /// from is the number of shows already given and to the last one to give: 5 and 10 play shows 6
    /// to 10.
    /// </summary>
    static void Compete(this Player player, int from, int to)
    {
        player.WaitForScene("CoverPage", within: 10);
        if (from > 0 && Her.recordStateModel.ShowCompleteTimes != from) throw new StuckException($"After the restart {Her.recordStateModel.ShowCompleteTimes} shows are known instead of {from}.");
        Her.FlowStep = 3;
        player.Tap("tomap");
        player.WaitForScene("Map");
        for (var show = from + 1; show <= to; show++)
        {
            player.GoToTheContest();
            player.Show(show);
        }
    }

    static void Show(this Player player, int number)
    {
        var (type, moves) = shows[number - 1];
        var record = Her.recordStateModel;
        // Both are totals over the whole game, so they are noted before the show and only the
        // difference is checked.
        var (fans, points) = (record.CharacterFans, record.CountryScore);
        player.Tap(type.ToString());
        player.Tap("GotoSelectMove");
        player.Reach("skillItem_" + moves[0]);
        foreach (var move in moves) player.Tap("skillItem_" + move);
        player.Reach("ToDance");
        player.Tap("ToDance");
        player.WaitUntil("her show is over", () => record.ShowCompleteTimes == number, within: 240);

        var scores = Her.ContestScores;
        var marks = VimoRoot.GetInstance<ContestData>().m_JudegesFinalValue!;
        var medal = Her.RankNum(number);
        // Said before the checks, so that the numbers are known even when one of them fails. Marks
        // are kept tenfold: 73 is said as 7.3.
        player.Say($"show {number} on {type}: style {scores[ScoreType.Style]}, fitness {scores[ScoreType.Fiteness]}, dance {scores[ScoreType.Dance]}; " +
            $"marks {marks.m_AScore / 10:0.0} {marks.m_BScore / 10:0.0} {marks.m_CScore / 10:0.0}, {marks.m_AverageScore:0.00}; place {medal}; {record.CharacterFans - fans} fans, {record.CountryScore - points} points");

        // The first show brings a fixed 530. Later, a TotalScore of 150 in show 2 gives 6 * 150 +
        // 20 * 2 = 940. Points fall with the place: first gets 3, second 2.
        var expectedFans = number == 1 ? 530 : 6 * Her.TotalScore + 20 * number;
        if (record.CharacterFans - fans != expectedFans || record.CountryScore - points != 4 - medal) throw new StuckException($"Expected were {expectedFans} fans and {4 - medal} points.");
        if (number == 1 && (scores[ScoreType.Style], scores[ScoreType.Fiteness], scores[ScoreType.Dance], medal, marks.m_AScore, marks.m_BScore, marks.m_CScore) != (65, 30, 70, 2, 73, 80, 75))
            throw new StuckException("The first show is the same for everybody.");

        player.PressBackUntilHome();
    }
}

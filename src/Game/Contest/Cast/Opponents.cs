namespace Game;

/// <summary>Whom she meets in a contest: two on the podium, and another one in a film. All come by chance, but never two girls of one name,
/// nor the namesake of somebody beside her on the board, where she looks next.</summary>
public static class Opponents
{
    static ILeaderboards Leaderboards => VimoRoot.GetInstance<ILeaderboards>();

    /// <summary>Who stood on the podium last time comes again only when nobody else suits.</summary>
    static int[] lastTime = [];

    static Opponents() => Stage.Emptied += () => lastTime = [];

    /// <summary>Two rivals of two other countries, the better one first. They are drawn before she competes, because their flags hang in the hall:
    /// if it can be, one who stands above her on the board whatever the judges say today, and one below her.</summary>
    public static int[] ForPodium(string herFlag)
    {
        const int patience = 12;
        var her = VimoRoot.GetInstance<GameGlobalData>();
        // A worse mark takes nothing away from her.
        var (least, most) = (Math.Max(her.recordStateModel.PlayerLevelScore, JudgeScoreData.First), JudgeScoreData.Instance.BestFor(her));
        var board = Leaderboards.Rivals;
        var chosen = new List<int>();
        Func<float, int>[] sides = [mark => mark > most ? 0 : mark > least ? 1 : 2, mark => mark <= least ? 0 : 1];
        // Where fewer stand, one is drawn first: there is less to choose from.
        foreach (var side in sides.OrderBy(side => board.Count(rival => side(rival.Mark) == 0))) Draw(side);
        return lastTime = [.. board.Select(rival => rival.Number).Where(chosen.Contains)];

        void Draw(Func<float, int> stepsFromHerSide)
        {
            static string FlagOf(int rival) => Rivals.Instance.FlagOf(rival);
            int[] others = [.. board.OrderBy(rival => lastTime.Contains(rival.Number)).ThenBy(rival => stepsFromHerSide(rival.Mark)).ThenBy(_ => Chance.Value).Select(rival => rival.Number).Except(chosen)];
            var suitable = others.Where(number => FlagOf(number) != herFlag && !chosen.Exists(other => FlagOf(other) == FlagOf(number)) && IsOnlyOne(number, chosen));
            // Two in the same red would look like one team. When nobody suits, anybody comes.
            var distinct = suitable.Take(patience).Where(number => !chosen.Exists(other => TeamColors.AreAlike(FlagOf(other), FlagOf(number))));
            chosen.Add(distinct.Concat(suitable).Concat(others).First());
        }
    }

    public static int ForFilm(int[] onPodium)
    {
        var numbers = new VimoRandomIdGenerator(GameGlobalData.RivalCount);
        while (true)
            if (numbers.RandomId is var number && !onPodium.Contains(number) && IsOnlyOne(number, onPodium)) return number;
    }

    static bool IsOnlyOne(int number, IEnumerable<int> met)
    {
        // Nobody knows yet how far she climbs today, so this looks up to the best place that she can reach.
        var best = JudgeScoreData.Instance.BestFor(VimoRoot.GetInstance<GameGlobalData>());
        var name = Leaderboards.NameOf(number);
        return Leaderboards.RivalsAround(best).Concat(met).All(other => other == number || Leaderboards.NameOf(other) != name);
    }
}

namespace Game;

/// Whom she meets in a contest: two on the podium, and another one in a film. All come by chance, but never two girls of one name,
/// nor the namesake of somebody beside her on the board, where she looks next.
public static class Opponents
{
    static ILeaderboards Leaderboards => VimoRoot.GetInstance<ILeaderboards>();

    /// Two rivals of two other countries. They are drawn before she competes, because their flags hang in the hall.
    public static int[] ForPodium(string herFlag)
    {
        const int patience = 12;
        var chosen = new List<int>();
        var numbers = new VimoRandomIdGenerator(GameGlobalData.RivalCount);
        for (var drawn = 0; chosen.Count < 2; drawn++)
        {
            var number = numbers.RandomId;
            string FlagOf(int rival) => Rivals.Instance.FlagOf(rival);
            // When nobody suits, anybody comes.
            if (drawn < numbers.Count && (FlagOf(number) == herFlag || chosen.Exists(other => FlagOf(other) == FlagOf(number)) || !IsOnlyOne(number, chosen))) continue;
            // Two in the same red would look like one team.
            if (drawn < patience && chosen.Exists(other => TeamColors.AreAlike(FlagOf(other), FlagOf(number)))) continue;
            chosen.Add(number);
        }
        return [.. chosen];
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
        var judges = JudgeScoreData.Instance;
        var best = judges.LimitPlayerScore[judges.LevelOf(VimoRoot.GetInstance<GameGlobalData>())];
        var name = Leaderboards.NameOf(number);
        return Leaderboards.RivalsAround(best).Concat(met).All(other => other == number || Leaderboards.NameOf(other) != name);
    }
}

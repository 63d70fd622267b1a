using Game;

namespace Robot;

/// <summary>Home from a show she hears something else each time, whether she had trained for it or not, until all of it has been said.</summary>
static class AfterShows
{
    static string Said => Player.Find("Mouth").SelectMany(mouth => mouth.Subtree()).Select(thing => thing.Get<Text>()).First(words => words is { Content.Length: > 0 })!.Content;

    [Story("home from many shows", After = "first start")]
    static void Play(Player player)
    {
        player.GoToTheTown();
        var (game, record) = (VimoRoot.GetInstance<GameGlobalData>(), VimoRoot.GetInstance<GameRecordStateModel>());
        record.SetData("RecordFifthStory", 1);
        // Whoever hasn't trained hears her coach after every second show, and otherwise herself.
        var coach = new List<string>();
        foreach (var (shows, trained) in ((int, bool)[])[(7, false), (8, false), (7, true)])
        {
            record.ShowCompleteTimes = shows;
            var heard = new List<string>();
            while (heard.Distinct().Count() == heard.Count)
            {
                player.Tap("Dressup");
                player.WaitForScene("Dressup");
                record.FitnessUse = trained;
                game.CalculateScore(record.ShowCompleteTimes);
                game.showSceneComplete = true;
                player.Tap("Common_Back");
                player.WaitForScene("Map");
                player.See("StoryDialog");
                // An offer isn't taken away by a hasty answer.
                player.Wait(2.6f);
                heard.Add(Said);
                player.Photograph(coach.Count == 0 ? "her coach says" : "she says");
                player.PressBack();
                player.WaitUntil("it is quiet", () => !Player.Find("StoryDialog").Any());
            }
            Player.Expect(heard.Count > 3 && heard[^1] == heard[0] && !heard.Intersect(coach).Any(), $"She heard: {string.Join(" / ", heard)}");
            if (coach.Count == 0) coach = heard;
        }
    }

    /// <summary>Each of them, as they follow each other after shows on one apparatus.</summary>
    [Story("all postcards", After = "first start")]
    static void AllPostcards(Player player)
    {
        player.GoToTheTown();
        foreach (var (apparatus, onBeach) in new[] { (ContestType.Floor, false), (ContestType.Vault, false), (ContestType.UnevenBars, false), (ContestType.BalanceBeam, false), (ContestType.Floor, true) })
        {
            var film = Postcards.FilmOf(apparatus, onBeach);
            var read = new List<string>();
            while (read.Distinct().Count() == read.Count)
            {
                Postcard.Send(film);
                player.Wait(3);
                read.Add(string.Join(' ', Player.Find("Card").First().Subtree().Where(thing => thing.Name == "Words" && thing.Parent!.Name == "Card").Select(thing => thing.Get<Text>()!.Content)));
                player.Photograph($"a postcard {(onBeach ? "from the beach" : $"after {apparatus}")}");
                player.Tap("Ground");
                player.WaitUntil("it has flown off", () => !Player.Find(nameof(Postcard)).Any());
            }
            Player.Expect(read.Count > 3 && read[^1] == read[0], $"She read: {string.Join(" / ", read)}");
        }
    }
}

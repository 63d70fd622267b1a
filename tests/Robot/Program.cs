namespace Robot;

static class Program
{
    static int Main(string[] words)
    {
        // The library would tell of each picture that is read.
        Raylib_cs.Raylib.SetTraceLogLevel(Raylib_cs.TraceLogLevel.Warning);
        // Pictures look the same whenever they are taken.
        Game.LiveCalendar.Hour = int.TryParse(Told.Of("HOUR"), out var hour) ? hour : 12;
        // At midnight a gift would come between a story and the house that it means to enter.
        Game.LiveCalendar.Today = DateTime.Today;
        switch (words.FirstOrDefault())
        {
            case "gallery": return Gallery.Open(new(words.AsSpan(1)));
            case "changed" when words.Length == 4: return Changed.Compare(words[1], words[2], words[3]);
            case "measure": return Measure.All(new(words.AsSpan(1)));
            case "tears": return Tears.Run(new(words.AsSpan(1)));
            case "strips": return Strips.Run(new(words.AsSpan(1)));
            case "visits": return MeasureVisits.Run(new(words.AsSpan(1)));
            case "measure-scenes": return Measure.Run(new(words.AsSpan(1)));
            case "robot": return Stories.Run(new(words.AsSpan(1)));
            case "tour": return Stories.Tour(new(words.AsSpan(1)));
            case "monkey": return Rounds.Run(new(words.AsSpan(1)));
            case "monkey-round": return Rounds.Play(new(words.AsSpan(1)));
            case "kills": return Kills.Run(new(words.AsSpan(1)));
            case "kills-play": return Kills.Play(new(words.AsSpan(1)));
            case "kills-look": return Kills.LookAgain(new(words.AsSpan(1)));
            case "players": return Trainee.Compare(new(words.AsSpan(1)));
            case "words": return Words.Run(new(words.AsSpan(1)));
            case "check": return Check.Run(new(words.AsSpan(1)));
            case "server": return GameServer.Run(words.ElementAtOrDefault(1) ?? "5077");
            case "upload" when words.Length == 2: return UploadConfig.Run(words[1]);
            case "neighbour": return TwoComputers.PlayNextDoor(words[1], words[2], words[3]);
            case "friend": return FriendsPlay.PlayNextDoor(words[1], words[2]);
            case "alone": return Alone(words[1]);
            case "write" when words.Length == 3: return Writer.Run(words[1], words[2]);
        }
        Console.Error.WriteLine("Words: robot, tour, monkey, kills, check, gallery, measure, visits, players, words, tears, strips, server, upload.");
        return 2;
    }

    /// <summary>alone DATA: says whether it has the folder for itself, and keeps it until it is told to go.</summary>
    static int Alone(string data)
    {
        Files.Data = data;
        Console.WriteLine(OneGame.Begin());
        Console.ReadLine();
        OneGame.End();
        return 0;
    }
}

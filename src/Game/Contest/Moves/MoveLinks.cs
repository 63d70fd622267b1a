namespace Game;

/// <summary>How she gets from one piece of a routine to another, on bars and beam.</summary>
static class MoveLinks
{
    /// <summary>Reads a table. A line each: from, to, and what lies between. "Short05 = Short01" joins a move with all others, and with itself,
    /// as an older one is joined; where it differs it has lines of its own.</summary>
    public static Dictionary<(T From, T To), T[]> Read<T>(string table) where T : struct, Enum
    {
        var lines = table.Split('\n').Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToLookup(words => words[1] == "=");
        var links = lines[false].Select(words => words.Select(Enum.Parse<T>).ToArray()).ToDictionary(row => (row[0], row[1]), row => row[2..]);
        foreach (var words in lines[true])
        {
            var (move, like) = (Enum.Parse<T>(words[0]), Enum.Parse<T>(words[2]));
            foreach (var ((from, to), between) in links.ToList()) if (from.Equals(like)) links.TryAdd((move, to), between);
            foreach (var ((from, to), between) in links.ToList()) if (to.Equals(like)) links.TryAdd((from, move), between);
        }
        return links;
    }

    /// <summary>How she goes on from one piece through others: what leads to each of them, and the piece itself.</summary>
    public static IEnumerable<T> Through<T>(this Dictionary<(T From, T To), T[]> links, T from, IEnumerable<T> pieces) where T : struct, Enum
    {
        foreach (var piece in pieces)
        {
            foreach (var between in links.GetValueOrDefault((from, piece), [])) yield return between;
            yield return from = piece;
        }
    }
}

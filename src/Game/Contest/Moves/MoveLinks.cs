namespace Game;

/// Reads the tables that say how she gets from one piece of a routine to another, on bars and beam.
static class MoveLinks
{
    /// A line each: from, to, and what lies between.
    public static Dictionary<(T From, T To), T[]> Read<T>(string table) where T : struct, Enum =>
        table.Split('\n').Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<T>).ToArray()).ToDictionary(row => (row[0], row[1]), row => row[2..]);
}

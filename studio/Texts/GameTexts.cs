namespace Studio.Texts;

/// What the game says, in eleven languages: texts.csv beside this file is the one place to change it.
static class GameTexts
{
    static string[][] Rows => [.. File.ReadAllLines(Path.Combine(Output.Home, "studio", "Texts", "texts.csv")).Select(line => line.Split(','))];

    /// Every sign that the texts of one language hold.
    public static IEnumerable<int> Signs(string language)
    {
        var column = Array.IndexOf(Rows[0], language);
        return Rows.SelectMany(row => row[column].EnumerateRunes()).Select(rune => rune.Value).Distinct();
    }
}

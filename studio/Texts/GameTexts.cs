using System.Text;
using System.Text.RegularExpressions;

namespace Studio.Texts;

/// <summary>What the game says, in eleven languages. texts.txt beside this file is the one place to change it.</summary>
public static partial class GameTexts
{
    public static readonly string[] Languages =
    [
        "language_en", "language_zh_hans", "language_ja", "language_ko", "language_zh_hant", "language_ru",
        "language_fr", "language_it", "language_de", "language_es", "language_pt",
    ];

    [Makes("texts/table")]
    static void Make(Output to) => to.Text("GameLocalization.csv", Table(Read()));

    public static string Table(IEnumerable<(string Key, string[] Texts)> rows)
    {
        var table = new StringBuilder($"KEY,{string.Join(',', Languages)}\n");
        foreach (var (key, texts) in rows) table.Append(key).Append(',').AppendJoin(',', texts.Select(Cell)).Append('\n');
        return table.ToString();
    }

    /// <summary>Every sign that the texts of one language hold.</summary>
    public static IEnumerable<int> Signs(string language)
    {
        var column = Array.IndexOf(Languages, language);
        return Read().SelectMany(row => row.Texts[column].EnumerateRunes()).Select(rune => rune.Value).Distinct();
    }

    /// <summary>In the order of the languages.</summary>
    public static List<(string Key, string[] Texts)> Read() => [.. ReadOurs(), .. CountryNames.Read()];

    /// <summary>Without the countries' names, which npm's registry is asked for.</summary>
    public static List<(string Key, string[] Texts)> ReadOurs()
    {
        var rows = new List<(string Key, string[] Texts)>();
        foreach (var line in File.ReadLines(Path.Combine(Output.Home, "studio", "Texts", "texts.txt")))
        {
            if (line is "" or ['#', ..]) continue;
            var cells = line.Split(" | ");
            var texts = cells.Length == 2 ? [.. Enumerable.Repeat(cells[1], Languages.Length)] : cells[1..];

            if (texts.Length != Languages.Length || texts.Any(string.IsNullOrWhiteSpace)) throw new FormatException($"{cells[0]} needs {Languages.Length} texts.");
            if (rows.Any(row => row.Key == cells[0])) throw new FormatException($"{cells[0]} stands there twice.");
            if (texts.FirstOrDefault(text => Gaps(text) != Gaps(texts[0])) is { } odd) throw new FormatException($"{cells[0]} lost what the game fills in: {odd}");

            rows.Add((cells[0], [.. texts.Select(Typeset)]));
        }
        return rows;
    }

    /// <summary>What a keyboard writes, as a printer would set it.</summary>
    static string Typeset(string text) => BlankBeforeSign().Replace(text, "~").Replace('~', '\u00A0').Replace('\'', '’').Replace("...", "…");

    static string Gaps(string text) => string.Concat(Gap().Matches(text).Select(gap => gap.Value).Order());

    static string Cell(string text) => text.AsSpan().ContainsAny(',', '"') ? $"\"{text.Replace("\"", "\"\"")}\"" : text;

    [GeneratedRegex(@"\{\d\}|XX")]
    private static partial Regex Gap();

    /// <summary>French puts a blank before these; they must not begin a line.</summary>
    [GeneratedRegex(" (?=[!?:;])")]
    private static partial Regex BlankBeforeSign();
}

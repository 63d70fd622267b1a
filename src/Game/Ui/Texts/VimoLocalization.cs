using System.Globalization;
using System.Text;

namespace Game;

/// <summary>All that the game says, in the language chosen. A text without a translation is said in English; a key that nobody
/// knows comes back as it is.</summary>
public static class VimoLocalization
{
    public const string DEFAULT_LANGUAGE = "language_en";
    internal const string TableName = "GameLocalization";
    const string LanguageKey = "Language";

    /// <summary>Stands above the table's keys. Whoever asks for it hears which language is spoken.</summary>
    const string HeaderKey = "KEY";

    static readonly Dictionary<string, string[]> table = [];
    static readonly HashSet<string> missed = [];
    static string[] languages = [];
    static int column = -1, english;

    static VimoLocalization() => Stage.Emptied += Forget;

    public static bool IsDictionaryLoaded => table.Count > 0;
    public static IEnumerable<string> Keys => Loaded().Keys;

    public static IReadOnlyList<string> knownLanguages
    {
        get
        {
            Loaded();
            return languages;
        }
    }

    public static string language
    {
        get
        {
            Loaded();
            return languages.ElementAtOrDefault(column) ?? DEFAULT_LANGUAGE;
        }
        set => SetLanguage(value);
    }

    // ------------------------------------------------------------------ asking

    public static string Get(string key)
    {
        Loaded();
        if (key == HeaderKey) return language;
        if ((Find(key + " Mobile") ?? Find(key)) is { } text) return text;
        if (key.StartsWith("txt_", StringComparison.Ordinal) && missed.Add(key)) Log.Warning($"There is no text \"{key}\".");
        return key;
    }

    public static string Localize(string key) => Get(key);
    public static bool Exists(string key) => Loaded().ContainsKey(key) || table.ContainsKey(key + " Mobile");

    /// <summary>{0}, {1} and so on stand for the values. A text that asks for more than it gets is shown as it is.</summary>
    public static string Format(string key, params object?[] values)
    {
        var text = Get(key);
        try { return string.Format(CultureInfo.InvariantCulture, text, values); }
        catch (FormatException)
        {
            Log.Error($"\"{text}\" ({key}) can't be filled with {values.Length} values.");
            return text;
        }
    }

    static string? Find(string key)
    {
        if (!table.TryGetValue(key, out var texts)) return null;
        if (column >= 0 && column < texts.Length && texts[column] != "") return texts[column];
        return english < texts.Length && texts[english] != "" ? texts[english] : null;
    }

    // ------------------------------------------------------------------ choosing

    /// <summary>Changes the language. False when there is none of that name; then English it is.</summary>
    public static bool SetLanguage(string name)
    {
        if (table.Count == 0) LoadDictionary(name);
        var found = Array.IndexOf(languages, name);
        column = found >= 0 ? found : english;
        if (found >= 0) Quorvel.QVPlayerPrefs.SetValue(LanguageKey, name);
        return found >= 0;
    }

    static Dictionary<string, string[]> Loaded()
    {
        if (table.Count == 0) SetLanguage(Quorvel.QVPlayerPrefs.GetValue(LanguageKey, DEFAULT_LANGUAGE));
        return table;
    }

    static void LoadDictionary(string name)
    {
        if (Resources.Exists<TextAsset>(TableName) && LoadCSV(Resources.Load<TextAsset>(TableName)!.Text)) return;
        // One file for each language, with lines of key = value.
        var file = new[] { name, DEFAULT_LANGUAGE }.FirstOrDefault(Resources.Exists<TextAsset>);
        if (file != null) LoadList(name, Resources.Load<TextAsset>(file)!.Text);
    }

    /// <summary>Takes the texts that are built into the program, for the day when the shipped ones are missing or broken.</summary>
    public static void TakeOwnCopy()
    {
        var spoken = language;
        using var texts = new StreamReader(typeof(VimoLocalization).Assembly.GetManifestResourceStream("texts")!);
        LoadCSV(texts.ReadToEnd());
        SetLanguage(spoken);
    }

    // ------------------------------------------------------------------ reading

    /// <summary>Reads a table of texts. The first row names the languages, the first cell of each other row is the key.</summary>
    public static bool LoadCSV(string text)
    {
        Forget();
        foreach (var row in ReadCSV(text))
        {
            if (row.Count < 2) continue;
            if (languages.Length == 0)
            {
                languages = [.. row.Skip(1)];
                english = Math.Max(Array.IndexOf(languages, DEFAULT_LANGUAGE), 0);
                continue;
            }
            if (row[0] == "") continue;
            if (table.ContainsKey(row[0])) Log.Warning($"Localization key '{row[0]}' is already present");
            table[row[0]] = [.. row.Skip(1)];
        }
        return table.Count > 0;
    }

    public static void LoadList(string name, string text)
    {
        Forget();
        languages = [name];
        foreach (var line in text.Split('\n'))
            if (!line.StartsWith("//", StringComparison.Ordinal) && line.Split('=', 2) is [var key, var value] && value.Trim() != "")
                table[key.Trim()] = [Break(value.Trim())];
    }

    static void Forget()
    {
        table.Clear();
        missed.Clear();
        languages = [];
        column = -1;
        english = 0;
    }

    static string Break(string text) => text.Replace("\\n", "\n");

    /// <summary>Cells between commas. A cell in double quotes may hold commas and line ends, and a double quote written twice.</summary>
    static IEnumerable<List<string>> ReadCSV(string text)
    {
        var row = new List<string>();
        var cell = new StringBuilder();
        var quoted = false;
        for (var i = 0; i <= text.Length; i++)
        {
            var sign = i < text.Length ? text[i] : '\n';
            if (sign == '\r') continue;
            if (quoted && i < text.Length)
            {
                if (sign != '"') cell.Append(sign);
                else if (i + 1 < text.Length && text[i + 1] == '"') cell.Append(text[i++]);
                else quoted = false;
            }
            else if (sign == '"' && cell.Length == 0) quoted = true;
            else if (sign is not (',' or '\n')) cell.Append(sign);
            else
            {
                row.Add(Break(cell.ToString()));
                cell.Clear();
                if (sign == ',') continue;
                yield return row;
                row = [];
            }
        }
    }
}

/// <summary>VimoLocalization under the name that the game's scenes use.</summary>
public static class GameLocalization
{
    public static string Get(string key) => VimoLocalization.Get(key);
    public static string Localize(string key) => VimoLocalization.Get(key);
    public static string Format(string key, params object?[] values) => VimoLocalization.Format(key, values);
    public static bool Exists(string key) => VimoLocalization.Exists(key);
}

namespace Engine;

/// <summary>Finds the picture of every sign that a text may hold, whatever its script, and measures texts.
/// All lengths are parts of the text size; all scripts stand on one line and look equally large.</summary>
public sealed class Letters(Func<string, GlyphSheet?> load)
{
    /// <summary>The same for all scripts, so that nothing moves when the language changes.</summary>
    public const float LineHeight = 1.25f, Ascent = 0.92f, Descent = 0.33f;

    readonly Dictionary<string, GlyphSheet?> sheets = [];
    readonly Dictionary<int, (GlyphSheet?, Glyph)> found = [];

    /// <summary>latin, cyrillic, japanese, korean, chinese_simplified or chinese_traditional: the script of the game's own texts.</summary>
    public string Script
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            found.Clear();
        }
    } = "latin";

    /// <summary>No sheet means that nothing is to be drawn.</summary>
    public (GlyphSheet? Sheet, Glyph Glyph) Find(int sign)
    {
        if (found.TryGetValue(sign, out var known)) return known;
        var japanese = Script == "japanese";
        foreach (var name in (ReadOnlySpan<string>)[Script, Home(sign, japanese), Home(sign, !japanese)])
            if (Sheet(name) is { } sheet && sheet.Glyphs.TryGetValue(sign, out var glyph))
                return found[sign] = (sheet, glyph);
        return found[sign] = sign is '?' or 0 ? default : Find('?');
    }

    /// <summary>Whether a sign has a picture of its own; all others are shown as a question mark.</summary>
    public bool Knows(int sign) => sign == '?' || !Find(sign).Equals(Find('?'));

    public float Kerning(int first, int second)
    {
        var sheet = Find(first).Sheet;
        return sheet != null && sheet.Kerning.TryGetValue((first, second), out var by) ? by : 0;
    }

    /// <summary>How wide one line of text is.</summary>
    public float Width(ReadOnlySpan<char> text)
    {
        float width = 0;
        var before = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            width += Kerning(before, rune.Value) + Find(rune.Value).Glyph.Advance;
            before = rune.Value;
        }
        return width;
    }

    GlyphSheet? Sheet(string name)
    {
        if (!sheets.TryGetValue(name, out var sheet)) sheets[name] = sheet = load(name);
        return sheet;
    }

    /// <summary>The sheet in which a sign lies that the text's own script lacks. Names that children type may hold thousands of these:
    /// they lie in small sheets of a thousand code points, read when one is met. Japan and China write some signs differently,
    /// and each has some that the other one lacks.</summary>
    static string Home(int sign, bool japanese) => sign switch
    {
        >= 0x0370 and < 0x0530 => "cyrillic",
        >= 0x3000 and < 0x3100 or >= 0xFF00 and < 0xFFF0 => "japanese",
        >= 0x4E00 and < 0xA000 => $"{(japanese ? "japanese" : "chinese")}_{sign >> 10:x}",
        >= 0xAC00 and < 0xD7B0 => $"korean_{sign >> 10:x}",
        >= 0x590 and < 0x600 => "hebrew",
        _ when RightToLeft.Is(sign) => "arabic",
        >= 0x2600 and < 0x2800 or 0x2B50 or >= 0x1F300 and < 0x1FB00 => $"emoji_{sign >> 10:x}",
        _ => "latin",
    };
}

using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>Breaks a text into lines and finds the place of every letter, in parts of the text size. Its lists are used again and
/// again; nothing here knows of a window.</summary>
public sealed class TextLayout
{
    public record struct Letter(int Sign, Color? Color, bool Bold, float Kerning, float Advance, float X, int Line);
    public readonly record struct Row(int First, int End, float Width);

    /// <summary>How much wider a bold letter is.</summary>
    public const float BoldRoom = 0.03f;

    readonly List<Letter> letters = [];
    readonly List<Row> rows = [];
    Letters font = null!;

    public IReadOnlyList<Letter> All => letters;
    public IReadOnlyList<Row> Rows => rows;

    /// <summary>Of the widest row.</summary>
    public float Width { get; private set; }
    public float Height => Math.Max(rows.Count, 1) * Letters.LineHeight;

    // ------------------------------------------------------------------ reading

    /// <summary>Where marks are meant, understands &lt;b>, &lt;color=#RRGGBB> or a colour's name, and their ends. Anything else in brackets
    /// is text.</summary>
    public void Read(string text, Letters with, bool marked = false)
    {
        font = with;
        letters.Clear();
        Color? color = null;
        var bold = false;
        var (before, joins) = (0, false);
        for (var at = 0; at < text.Length;)
        {
            if (marked && text[at] == '<' && Mark(text.AsSpan(at), ref color, ref bold) is > 0 and var length)
            {
                at += length;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(at), out var rune, out var used);
            at += used;
            if (rune.Value is '\r' or 0x200D or 0xFE0F or >= 0x64B and < 0x660 or >= 0x1F3FB and < 0x1F400) continue;
            var sign = rune.Value == '\t' ? ' ' : rune.Value;
            letters.Add(new(sign, color, bold, before > 0 ? font.Kerning(before, sign) : 0, sign == '\n' ? 0 : font.Find(sign).Glyph.Advance + (bold ? BoldRoom : 0), 0, 0));
            before = sign == '\n' ? 0 : sign;
            joins |= RightToLeft.Is(sign);
        }
        if (joins) Join();
        phrased = false;
        for (var i = 2; i < letters.Count; i++) phrased |= letters[i - 1].Sign == ' ' && Wide(letters[i - 2].Sign) && Wide(letters[i].Sign);
    }

    /// <summary>Gives letters that touch each other, as in Arabic, the forms in which they do.</summary>
    void Join()
    {
        var before = 0;
        for (var i = 0; i < letters.Count; i++)
        {
            var sign = letters[i].Sign;
            var shape = RightToLeft.Shape(before, sign, i + 1 < letters.Count ? letters[i + 1].Sign : 0);
            if (shape != sign) letters[i] = letters[i] with { Sign = shape, Advance = shape == 0 ? 0 : font.Find(shape).Glyph.Advance };
            before = sign;
        }
    }

    static int Mark(ReadOnlySpan<char> text, ref Color? color, ref bool bold)
    {
        var end = text.IndexOf('>');
        if (end < 0) return 0;
        var mark = text[1..end];
        if (mark is "b") bold = true;
        else if (mark is "/b") bold = false;
        else if (mark is "/color") color = null;
        else if (mark.StartsWith("color=") && Named(mark[6..]) is { } named) color = named;
        else return 0;
        return end + 1;
    }

    static Color? Named(ReadOnlySpan<char> name) => name.Trim('"') switch
    {
        "white" => Color.White,
        "black" => Color.Black,
        "red" => Color.Hex("#FF4B50"),
        "green" => Color.Hex("#62CB3D"),
        "blue" => Color.Hex("#3FB2F7"),
        "yellow" => Color.Hex("#FFC62E"),
        ['#', .. var digits] when digits.Length is 6 or 8 && uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out _) => Color.Hex(digits.ToString()),
        _ => null,
    };

    // ------------------------------------------------------------------ lines

    // What each line costs, and each break: within a sentence; between two words of a script without spaces; within a phrase, if
    // spaces stand between phrases as in children's books in Japan; within a word.
    const float LineCost = 3, SentenceCost = 0.2f, WordCost = 0.3f, PhraseCost = 30, CutCost = 1000;

    /// <summary>How much a short last line counts against a way to break the text. But no word stands there alone if another can join it.</summary>
    const float LastLine = 0.5f;

    bool phrased;

    readonly List<(float Cost, int Before)> best = [];

    /// <summary>No width means that only the text's own line ends count. Of all ways to break it we take one with the fewest lines
    /// and, among those, the one that looks best; balanced means that the last line counts as much as the others.</summary>
    public void Break(float? width, bool balanced)
    {
        rows.Clear();
        Width = 0;
        for (var first = 0; first <= letters.Count;)
        {
            var end = letters.FindIndex(first, static letter => letter.Sign == '\n');
            if (end < 0) end = letters.Count;
            if (width is > 0 and var room) Break(first, end, room, balanced);
            else AddRow(first, end);
            first = end + 1;
        }
    }

    void Break(int first, int end, float width, bool balanced)
    {
        best.Clear();
        for (var i = first; i <= end; i++) best.Add((i == first ? 0 : float.MaxValue, first));
        for (var from = first; from < end; from++)
        {
            var before = best[from - first].Cost;
            if (before == float.MaxValue) continue;
            float x = 0, ink = 0;
            for (var i = from; i < end; i++)
            {
                x += (i > from ? letters[i].Kerning : 0) + letters[i].Advance;
                // Spaces at a line's end take no room.
                if (letters[i].Sign != ' ') ink = x;
                if (ink > width + 1e-4f && i > from) break;
                var last = i + 1 == end;
                var spare = Math.Max(0, width - ink) / width;
                var cost = before + LineCost + spare * spare * (last && !balanced ? LastLine : 1) + (last ? 0 : CostAfter(i));
                if (cost < best[i + 1 - first].Cost) best[i + 1 - first] = (cost, from);
            }
        }

        var at = rows.Count;
        for (var stop = end; stop > first; stop = best[stop - first].Before) rows.Insert(at, new(best[stop - first].Before, stop, 0));
        if (end == first) rows.Add(new(first, end, 0));
        for (; at < rows.Count; at++) rows[at] = Set(rows[at], at);
    }

    void AddRow(int first, int end)
    {
        rows.Add(default);
        rows[^1] = Set(new(first, end, 0), rows.Count - 1);
    }

    Row Set(Row row, int number)
    {
        float x = 0, ink = 0;
        for (var i = row.First; i < row.End; i++)
        {
            if (i > row.First) x += letters[i].Kerning;
            letters[i] = letters[i] with { X = x, Line = number };
            x += letters[i].Advance;
            if (letters[i].Sign != ' ') ink = x;
        }
        for (var i = row.First; i < row.End; i++)
            if (RightToLeft.Is(letters[i].Sign)) i = Turn(i, row.End);
        if (row.End < letters.Count && letters[row.End].Sign == '\n') letters[row.End] = letters[row.End] with { X = x, Line = number };
        Width = Math.Max(Width, ink);
        return row with { Width = ink };
    }

    /// <summary>Words that are read from the right: mirrors the places of their letters and says which was the last.</summary>
    int Turn(int first, int end)
    {
        var last = first;
        for (var i = first; i < end && (letters[i].Sign is ' ' or 0 || RightToLeft.Is(letters[i].Sign)); i++)
            if (letters[i].Sign != ' ') last = i;
        var (left, right) = (letters[first].X, letters[last].X + letters[last].Advance);
        for (var i = first; i <= last; i++) letters[i] = letters[i] with { X = left + right - letters[i].X - letters[i].Advance };
        return last;
    }

    float CostAfter(int letter)
    {
        var (before, after) = (letters[letter].Sign, letters[letter + 1].Sign);
        if (!MayBreak(before, after)) return CutCost;
        if (EndsSentence(before) || before == ' ' && letter > 0 && EndsSentence(letters[letter - 1].Sign)) return 0;
        if (before is ' ' or '-') return SentenceCost;
        if (phrased) return PhraseCost;
        return EndsWord(before, after) ? 0 : WordCost;
    }

    const string NeverFirst = "、。，．・：；？！゛゜ヽヾゝゞ々ー）］｝」』】〉》〕”’…‥ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ%)]},.:;?!";
    const string NeverLast = "（［｛「『【〈《〔“‘([{";

    /// <summary>After spaces and hyphens; in Japanese and Chinese between any two signs that may stand at a line's end and beginning.</summary>
    static bool MayBreak(int before, int after) =>
        after != ' ' && (before is ' ' or '-' || (Wide(before) || Wide(after)) && !NeverFirst.Contains((char)after) && !NeverLast.Contains((char)before));

    // A comma counts too in scripts without spaces: there one takes breath.
    static bool EndsSentence(int before) => ".!?、。，！？；：…".Contains((char)before);

    /// <summary>Whether a Japanese word ends between these signs: hiragana mostly ends one when signs of another kind follow.</summary>
    static bool EndsWord(int before, int after) => before is >= 0x3041 and < 0x30A0 && after is >= 0x30A1;

    /// <summary>Signs of Japanese and Chinese. The forms of Arabic letters have higher numbers.</summary>
    static bool Wide(int sign) => sign is >= 0x2E80 and < 0xA000 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0 or >= 0x20000 and < 0x40000;

    /// <summary>How wide the longest piece is that shouldn't be cut.</summary>
    public float LongestWord()
    {
        float longest = 0, x = 0;
        for (var i = 0; i < letters.Count; i++)
        {
            if (letters[i].Sign is '\n' or ' ' || i > 0 && MayBreak(letters[i - 1].Sign, letters[i].Sign)) x = 0;
            if (letters[i].Sign != ' ') x += letters[i].Kerning + letters[i].Advance;
            longest = Math.Max(longest, x);
        }
        return longest;
    }
}

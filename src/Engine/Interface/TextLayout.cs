using System.Globalization;
using System.Text;

namespace Engine;

/// Breaks a text into lines and finds the place of every letter, in parts of the text size. Its lists are used again and
/// again; nothing here knows of a window.
public sealed class TextLayout
{
    public record struct Letter(int Sign, Color? Color, bool Bold, float Kerning, float Advance, float X, int Line);
    public readonly record struct Row(int First, int End, float Width);

    /// What a bold letter needs more.
    public const float BoldRoom = 0.03f;

    readonly List<Letter> letters = [];
    readonly List<Row> rows = [];
    Letters font = null!;

    public IReadOnlyList<Letter> All => letters;
    public IReadOnlyList<Row> Rows => rows;

    /// Of the widest row.
    public float Width { get; private set; }
    public float Height => Math.Max(rows.Count, 1) * Letters.LineHeight;

    // ------------------------------------------------------------------ reading

    /// Understands the marks <b>, <color=#RRGGBB> or a colour's name, and their ends. Anything else in brackets is text.
    public void Read(string text, Letters with)
    {
        font = with;
        letters.Clear();
        Color? color = null;
        var bold = false;
        var before = 0;
        for (var at = 0; at < text.Length;)
        {
            if (text[at] == '<' && Mark(text.AsSpan(at), ref color, ref bold) is > 0 and var length)
            {
                at += length;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(at), out var rune, out var used);
            at += used;
            if (rune.Value is '\r' or 0xFE0F) continue;
            var sign = rune.Value == '\t' ? ' ' : rune.Value;
            letters.Add(new(sign, color, bold, before > 0 ? font.Kerning(before, sign) : 0, sign == '\n' ? 0 : font.Find(sign).Glyph.Advance + (bold ? BoldRoom : 0), 0, 0));
            before = sign == '\n' ? 0 : sign;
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

    /// No width means that only the text's own line ends count. Balanced lines are about equally long.
    public void Break(float? width, bool balanced)
    {
        Fill(width ?? float.MaxValue);
        if (!balanced || rows.Count < 2 || width is not { } widest) return;
        var count = rows.Count;
        float low = Width / 2, high = widest;
        for (var i = 0; i < 7; i++)
        {
            var middle = (low + high) / 2;
            Fill(middle);
            if (rows.Count > count || Width > middle) low = middle;
            else high = middle;
        }
        Fill(high);
    }

    void Fill(float width)
    {
        rows.Clear();
        Width = 0;
        int first = 0, lastBreak = -1;
        float x = 0, atBreak = 0;
        for (var i = 0; i < letters.Count; i++)
        {
            var letter = letters[i];
            if (letter.Sign == '\n')
            {
                End(first, i, x);
                (first, lastBreak, x) = (i + 1, -1, 0);
                continue;
            }
            if (i > first && MayBreak(letters[i - 1].Sign, letter.Sign)) (lastBreak, atBreak) = (i, x);
            var next = x + (i > first ? letter.Kerning : 0) + letter.Advance;
            if (next > width + 1e-4f && letter.Sign != ' ' && i > first)
            {
                // A word longer than the line is cut where the line ends.
                var cut = lastBreak > first ? lastBreak : i;
                End(first, cut, cut == i ? x : atBreak);
                (first, lastBreak, x) = (cut, -1, 0);
                i = cut - 1;
                continue;
            }
            x = next;
        }
        End(first, letters.Count, x);
        Set();
    }

    void End(int first, int end, float width)
    {
        // Spaces at a line's end take no room.
        for (var i = end - 1; i >= first && letters[i].Sign == ' '; i--) width -= letters[i].Advance + (i > first ? letters[i].Kerning : 0);
        rows.Add(new(first, end, width));
        Width = Math.Max(Width, width);
    }

    void Set()
    {
        for (var row = 0; row < rows.Count; row++)
        {
            float x = 0;
            for (var i = rows[row].First; i < rows[row].End; i++)
            {
                if (i > rows[row].First) x += letters[i].Kerning;
                letters[i] = letters[i] with { X = x, Line = row };
                x += letters[i].Advance;
            }
            if (rows[row].End < letters.Count && letters[rows[row].End].Sign == '\n') letters[rows[row].End] = letters[rows[row].End] with { X = x, Line = row };
        }
    }

    const string NeverFirst = "、。，．・：；？！゛゜ヽヾゝゞ々ー）］｝」』】〉》〕”’…‥ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ%)]},.:;?!", NeverLast = "（［｛「『【〈《〔“‘([{";

    /// After spaces and hyphens; in Japanese and Chinese between any two signs that may stand at a line's end and beginning.
    static bool MayBreak(int before, int after) =>
        after != ' ' && (before is ' ' or '-' || (Wide(before) || Wide(after)) && !NeverFirst.Contains((char)after) && !NeverLast.Contains((char)before));

    static bool Wide(int sign) => sign is >= 0x2E80 and < 0xA000 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0 or >= 0x20000;

    /// How wide the longest piece is that shouldn't be cut.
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

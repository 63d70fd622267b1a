namespace Engine;

/// <summary>Hebrew and Arabic as children type them in names. Arabic letters join: each has up to four forms, which lie in the sheets
/// under numbers that Unicode leaves to everybody.</summary>
public static class RightToLeft
{
    const int FirstForm = 0xF0000, FormStep = 0x1000, Lam = 0x644;

    /// <summary>Which neighbours a letter touches.</summary>
    [Flags]
    public enum Joint { None, Before, After }

    /// <summary>These touch only the letter before them.</summary>
    const string Closing = "اأإآدذرزوؤةىژ", Alefs = "اأإآ";

    public static bool Is(int sign) => sign is >= 0x590 and < 0x700 or >= FirstForm and < FirstForm + 5 * FormStep;

    public static int Form(int letter, Joint touches) => FirstForm + (int)touches * FormStep + letter;

    /// <summary>Lam and alef are written as one sign. It has the alef's number in a fifth block, and 0x100 more when it joins the letter
    /// before.</summary>
    public static int LamAlef(int alef, bool joins) => FirstForm + 4 * FormStep + alef + (joins ? 0x100 : 0);

    static bool Arabic(int sign) => sign is >= 0x620 and <= 0x64A or >= 0x671 and <= 0x6D3;
    static bool TouchesBefore(int sign) => Arabic(sign) && sign != 'ء';
    static bool TouchesAfter(int sign) => TouchesBefore(sign) && !Closing.Contains((char)sign);

    /// <summary>What is drawn for a letter between two others; 0 where the sign before has taken it in.</summary>
    public static int Shape(int before, int sign, int after)
    {
        if (!Arabic(sign)) return sign;
        if (before == Lam && Alefs.Contains((char)sign)) return 0;
        var joins = TouchesAfter(before) && TouchesBefore(sign);
        if (sign == Lam && Alefs.Contains((char)after)) return LamAlef(after, joins);
        return Form(sign, (joins ? Joint.Before : 0) | (TouchesAfter(sign) && TouchesBefore(after) ? Joint.After : 0));
    }

    /// <summary>Every number that Shape can answer for these letters, with the text that a font makes it from.</summary>
    public static IEnumerable<(int Sign, string Text)> Forms(IEnumerable<int> letters)
    {
        const string joiner = "\u200D";
        foreach (var letter in letters.Where(Arabic))
            for (var touches = Joint.None; touches <= (Joint.Before | Joint.After); touches++)
                yield return (Form(letter, touches), (touches.HasFlag(Joint.Before) ? joiner : "") + (char)letter + (touches.HasFlag(Joint.After) ? joiner : ""));
        foreach (var alef in Alefs)
        {
            yield return (LamAlef(alef, false), $"ل{alef}");
            yield return (LamAlef(alef, true), $"{joiner}ل{alef}");
        }
    }
}

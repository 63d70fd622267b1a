using System.Text;

namespace Game;

/// <summary>Names that other players have typed. They are shown letter by letter as they were typed, however odd they are.</summary>
public static class PlayerNames
{
    /// <summary>More letters would have to be too small to read.</summary>
    public const int MostLetters = 24;

    /// <summary>Invisible signs that reverse the order of the letters beside them.</summary>
    static bool IsTrick(Rune letter) => letter.Value is >= 0x202A and <= 0x202E or >= 0x2066 and <= 0x2069 or 0x200E or 0x200F;

    public static string Plain(string name)
    {
        var letters = name.EnumerateRunes().Where(letter => !Rune.IsControl(letter) && !IsTrick(letter)).Take(MostLetters + 1).ToList();
        var plain = letters.Count > MostLetters ? string.Concat(letters[..^2]).Trim() + "..." : string.Concat(letters).Trim();
        return plain == "" ? "?" : plain;
    }
}

using System.Text;

namespace Game;

/// <summary>Names that other players have typed. They are shown letter by letter as they were typed, however odd they are.</summary>
public static class PlayerNames
{
    /// <summary>More letters would have to be too small to read.</summary>
    public const int MostLetters = 24;

    /// <summary>Enough for an age or a year. More could be a telephone number, and strangers read the boards.</summary>
    const int MostDigits = 4;

    /// <summary>Invisible signs that reverse the order of the letters beside them.</summary>
    static bool IsTrick(Rune letter) => letter.Value is >= 0x202A and <= 0x202E or >= 0x2066 and <= 0x2069 or 0x200E or 0x200F;

    /// <summary>A name as it may leave the game. Where a telephone number could stand in it only its letters stay, perhaps none.</summary>
    public static string WithoutNumber(string name) =>
        name.EnumerateRunes().Count(Rune.IsNumber) <= MostDigits ? name.Trim()
            : string.Concat(name.EnumerateRunes().Where(letter => !Rune.IsNumber(letter) && !Rune.IsPunctuation(letter) && !Rune.IsSymbol(letter))).Trim();

    public static string Plain(string name)
    {
        var letters = WithoutNumber(name).EnumerateRunes().Where(letter => !Rune.IsControl(letter) && !IsTrick(letter)).Take(MostLetters + 1).ToList();
        var plain = letters.Count > MostLetters ? string.Concat(letters[..^2]).Trim() + "..." : string.Concat(letters).Trim();
        return plain == "" ? "?" : plain;
    }
}

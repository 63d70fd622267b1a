using System.Text;

namespace Game;

/// Names that other players have typed. They are shown as plain text, however long or odd they are.
public static class PlayerNames
{
    public const int MostLetters = 14;

    /// Letters that turn round what stands beside them, and the one without which no "<b>" means anything.
    static bool IsTrick(Rune letter) => letter.Value == '>' || letter.Value is >= 0x202A and <= 0x202E or >= 0x2066 and <= 0x2069 or 0x200E or 0x200F;

    public static string Plain(string name)
    {
        var letters = name.EnumerateRunes().Where(letter => !Rune.IsControl(letter) && !IsTrick(letter)).Take(MostLetters + 1).ToList();
        var plain = letters.Count > MostLetters ? string.Concat(letters[..^2]).Trim() + "..." : string.Concat(letters).Trim();
        return plain == "" ? "?" : plain;
    }
}

using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>The word that an input method is putting together, in a little window of its own. Enter, Backspace and the like belong to it until
/// its letters come, but our window hears of them before the input method does.</summary>
sealed class UnfinishedWord
{
    /// <summary>Keys with a sign on them that have brought no letter yet.</summary>
    int signs;

    /// <summary>The last of them was a letter, not a digit or the space that chooses among words.</summary>
    bool spells;

    /// <summary>Takes out the keys that belong to the word. The letters are those that have come since the last look.</summary>
    public void Take(List<KeyboardKey> pressed, IReadOnlyList<Rune> letters, bool commands = false)
    {
        // What was typed while the game was busy comes at once, keys and letters. Else the letters are those of the word that was begun.
        if (signs == 0) signs = -letters.Count;
        if (!commands) pressed.RemoveAll(IsTaken);
        // Who writes in syllables goes on with the next one: its first key has ended the last.
        if (letters.Count > 0) (signs, spells) = (spells && letters[^1].Value >= 0x1100 ? 1 : 0, false);
    }

    bool IsTaken(KeyboardKey key)
    {
        if (key < KeyboardKey.Escape)
        {
            signs++;
            spells = key is >= KeyboardKey.A and <= KeyboardKey.Z;
            return false;
        }
        if (signs <= 0 || key > KeyboardKey.End && key != KeyboardKey.KpEnter) return false;
        if (key == KeyboardKey.Backspace) signs--;
        else if (key is KeyboardKey.Enter or KeyboardKey.KpEnter or KeyboardKey.Escape) (signs, spells) = (0, false);
        return true;
    }
}

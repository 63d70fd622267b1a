/*
 * Parses chord names into pitch classes from 0 to 11, tests whether a pitch belongs to a chord,
 * and picks playable notes for it. Parsing looks up the steps of the kind and moves them to the
 * root; voicing then tries those tones from many lowest notes and keeps the cheapest result.
 */
namespace Studio.Sound;

/// <summary>A chord as players read it: "G", "Em7", "D/F#". Pitches are counted in semitones from C.</summary>
public sealed record Chord(int Root, int Bass, int[] Tones)
{
    /// <summary>
    /// Steps above the root, which comes first in each list; voicing relies on that when it has to
    /// leave a tone out.
    /// </summary>
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["add9"] = [0, 4, 7, 2],
        ["9"] = [0, 4, 10, 2],
        ["m9"] = [0, 3, 10, 2],
        ["sus4"] = [0, 5, 7],
        ["sus2"] = [0, 2, 7],
        ["7sus4"] = [0, 5, 7, 10],
        ["dim"] = [0, 3, 6],
        ["dim7"] = [0, 3, 6, 9],
        ["m7b5"] = [0, 3, 6, 10],
        ["aug"] = [0, 4, 8],
        ["7b9"] = [0, 4, 10, 1],
    };

    public static Chord Parse(string text)
    {
        var parts = text.Split('/');
        // A sign after the letter belongs to the root, the rest names the kind: "Bb7" is root 10
        // and kind "7", which gives 10, 2, 5, 8.
        var signs = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        var root = PitchClass(parts[0][..signs]);
        if (!Kinds.TryGetValue(parts[0][signs..], out var kind)) throw new FormatException($"No chord is called '{text}'.");
        return new(root, parts.Length > 1 ? PitchClass(parts[1]) : root, [.. kind.Select(step => (root + step) % 12)]);
    }

    public static int PitchClass(string name)
    {
        // The place in the string is the pitch class, and the gaps are the black keys. A flat adds
        // 11 instead of taking 1, so that "Cb" becomes 11 and not -1.
        var at = "C D EF G A B".IndexOf(name[0]);
        if (at < 0 || name[0] == ' ') throw new FormatException($"No note is called '{name}'.");
        return (at + (name.EndsWith('#') ? 1 : name.Length > 1 && name.EndsWith('b') ? 11 : 0)) % 12;
    }

    public bool Has(int pitch) => Tones.Contains(pitch % 12);

    /// <summary>The notes for two hands that move as little as they can from the chord before.</summary>
    public int[] Voiced(int low, int high, int[]? before)
    {
        // With four tones the fifth is the one that nobody misses.
        var tones = Tones.Length > 3 ? Tones.Where(tone => tone != (Root + 7) % 12).ToArray() : Tones;
        // Without a plain fifth to drop, as in "dim7" or "9", four tones are left and the root
        // goes.
        if (tones.Length > 3) tones = tones[^3..];
        var centre = (low + high) / 2.0;
        // The lowest cost wins, and of equals the lower. For G between 55 and 67 with nothing
        // before, 59 62 67 costs 1.0, 55 59 62 costs 1.4, and 62 67 71 pays 100 for passing the
        // top. Some chord tone must lie among the lowest notes tried, or First throws.
        return Enumerable.Range(low, Math.Max(1, high - low - 4))
            .Where(pitch => tones.Contains(pitch % 12))
            .Select(bottom =>
            {
                var notes = new List<int> { bottom };
                while (notes.Count < tones.Length)
                {
                    // Taking the nearest chord tone above each time keeps the hand within an
                    // octave.
                    var next = notes[^1] + 1;
                    while (!tones.Contains(next % 12)) next++;
                    notes.Add(next);
                }
                return notes.ToArray();
            })
            .OrderBy(notes => (notes[^1] > high ? 100 : 0)
                + (before == null ? 0 : notes.Zip(before, (a, b) => Math.Abs(a - b)).Sum())
                + Math.Abs(notes.Average() - centre) * 0.6
                // Two notes side by side flutter.
                + (notes.Zip(notes.Skip(1), (a, b) => b - a).Contains(1) ? 20 : 0))
            .First();
    }
}

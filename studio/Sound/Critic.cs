/*
 * Checks the parts whose player has Key 0 and yields one sentence for each complaint, lazily, as
 * the caller enumerates. A first pass follows the top line of each part for strong notes foreign
 * to the chord and for wide leaps; a second compares notes of different parts that sound together.
 * Both ask for the chord at a beat, so chords and sections must be in order and begin no later
 * than the first note.
 */
namespace Studio.Sound;

/// <summary>Reads a score as a strict teacher would. Nobody can listen to every change; this finds wrong notes on paper.</summary>
public static class Critic
{
    public static IEnumerable<string> Read(Score score)
    {
        string Place(double beat)
        {
            var (section, start) = score.Form.Last(part => part.Beat <= beat + 0.01);
            // With four beats to the bar and a section from beat 16, beat 22.5 is bar 2 beat 3.5.
            // The 0.01 keeps a beat that rounding left just short of the bar line in the right
            // bar.
            return $"{section} bar {(int)((beat - start + 0.01) / score.BeatsPerBar) + 1} beat {(beat - start) % score.BeatsPerBar + 1:0.##}";
        }

        Chord At(double beat) => score.Chords.Last(chord => chord.Beat <= beat + 0.01).Chord;

        foreach (var (who, notes) in score.Parts.Where(part => Player.Called(part.Key).Key == 0))
        {
            // Of notes struck together only the highest counts as the line.
            var line = notes.GroupBy(note => note.Beat).Select(chord => chord.MaxBy(note => note.Pitch)!).ToList();
            for (var i = 0; i < line.Count; i++)
            {
                var note = line[i];
                // After the last note the loop begins again.
                var next = i + 1 < line.Count ? line[i + 1] : line[0] with { Beat = line[0].Beat + score.Beats };
                // After a rest of 0.6 beats or more nothing follows: a foreign note is then not
                // excused by a step, and no leap is counted.
                if (next.Beat - note.Beat - note.Length >= 0.6) next = null;
                // Strong is a note of half a beat or more on a whole beat, or any note of at least
                // one beat.
                var strong = Math.Abs(note.Beat - Math.Round(note.Beat)) < 0.01 && note.Length >= 0.5 || note.Length >= 1;
                if (strong && !At(note.Beat).Has(note.Pitch) && (next == null || Math.Abs(next.Pitch - note.Pitch) > 2))
                    yield return $"{who}, {Place(note.Beat)}: {Name(note.Pitch)} doesn't belong to the chord and doesn't step into it";
                if (next != null && Math.Abs(next.Pitch - note.Pitch) > 12 && score.Written.Contains((who, note)) && score.Written.Contains((who, next)))
                    yield return $"{who}, {Place(next.Beat)}: a leap from {Name(note.Pitch)} to {Name(next.Pitch)}";
            }
        }

        // Two players a semitone apart for longer than a passing moment.
        var all = score.Parts.Where(part => Player.Called(part.Key).Key == 0)
            .SelectMany(part => part.Value.Select(note => (Who: part.Key, Note: note))).OrderBy(n => n.Note.Beat).ToList();
        // The notes are sorted by beat, so the inner loop may stop at the first that begins after
        // this one ends.
        for (var i = 0; i < all.Count; i++)
            for (var k = i + 1; k < all.Count && all[k].Note.Beat < all[i].Note.Beat + all[i].Note.Length; k++)
            {
                var (a, b) = (all[i], all[k]);
                var together = Math.Min(a.Note.Beat + a.Note.Length, b.Note.Beat + b.Note.Length) - b.Note.Beat;
                // Counts a semitone, also with an octave between, unless the chord holds both
                // notes, as "Cmaj7" holds B and C.
                if (a.Who != b.Who && Math.Abs(a.Note.Pitch - b.Note.Pitch) is 1 or 13 && together >= 0.74
                    && !(At(b.Note.Beat).Has(a.Note.Pitch) && At(b.Note.Beat).Has(b.Note.Pitch)))
                    yield return $"{a.Who} and {b.Who}, {Place(b.Note.Beat)}: {Name(a.Note.Pitch)} rubs against {Name(b.Note.Pitch)}";
            }
    }

    /// <summary>
    /// Two characters for each pitch class, so the blanks must stay: 70 reads "Bb" at place 20 and
    /// becomes Bb4.
    /// </summary>
    static string Name(int pitch) => "C C#D EbE F F#G AbA BbB ".Substring(pitch % 12 * 2, 2).Trim() + (pitch / 12 - 1);
}

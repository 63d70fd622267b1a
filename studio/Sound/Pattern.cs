namespace Studio.Sound;

/// <summary>What accompanists play without notes: one word a bar, its letters spread evenly, the words repeated in turn; "x...*3" thrice.
/// <code>
///     x chord   X accented   o softly (drums)   1 to 9 single tones of the chord   - hold, over the bar line too   . rest
///     r root    f fifth      o octave           s a step that leads to the next root</code></summary>
static class Pattern
{
    public static List<Note> Play(Player player, string[] words, List<(double Beat, Chord Chord)> chords, double start, int length, int beatsPerBar)
    {
        var bars = words.SelectMany(word => word.Split('*') is [var bar, var times] ? Enumerable.Repeat(bar, int.Parse(times)) : [word]).ToArray();
        var signs = Enumerable.Range(0, length).Select(bar => (Beat: start + bar * beatsPerBar, Signs: bars[bar % bars.Length]))
            .SelectMany(bar => bar.Signs.Select((sign, i) => (Sign: sign, Beat: bar.Beat + i * ((double)beatsPerBar / bar.Signs.Length)))).ToList();
        var notes = new List<Note>();
        int[]? hands = null;
        Chord? held = null;
        for (var i = 0; i < signs.Count; i++)
        {
            var (sign, beat) = signs[i];
            if (sign is '.' or '-') continue;
            var accent = sign == 'X' ? 14 : 0;
            var end = signs.Skip(i + 1).Where(later => later.Sign != '-').Select(later => later.Beat).FirstOrDefault(start + length * beatsPerBar);
            if (player.Key > 0)
            {
                notes.Add(new(beat, end - beat, player.Key, sign == 'o' ? -22 : accent));
                continue;
            }
            // Nobody holds on to a chord that has moved on. Where its notes stay the same, they aren't struck again.
            var since = beat;
            for (double from = beat, till; from < end - 0.01; from = till)
            {
                var chord = chords.Last(c => c.Beat <= from + 0.01).Chord;
                var next = chords.First(c => c.Beat > from + 0.01);
                till = Math.Min(end, next.Beat);
                if (hands == null || chord != held) (hands, held) = (chord.Voiced(player.Low, player.High, hands), chord);
                int Near(int tone) => Enumerable.Range(player.Low, 12).First(pitch => pitch % 12 == tone % 12);
                var root = Near(chord.Bass);
                int[] pitches = sign switch
                {
                    'x' or 'X' => hands,
                    >= '1' and <= '9' => [hands[(sign - '1') % hands.Length] + (sign - '1') / hands.Length * 12],
                    'r' => [root],
                    'o' => [root + 12],
                    'f' => [Fifth(chord, root)],
                    's' => [Step(root, Near(next.Chord.Bass))],
                    _ => throw new FormatException($"'{sign}' is no sign of a pattern."),
                };
                if (from > beat && notes.TakeLast(pitches.Length).Select(note => note.Pitch).SequenceEqual(pitches)) notes.RemoveRange(notes.Count - pitches.Length, pitches.Length);
                else since = from;
                notes.AddRange(pitches.Select(pitch => new Note(since, till - since, pitch, since > beat ? 0 : accent)));
            }
        }
        return notes;
    }

    static int Fifth(Chord chord, int root)
    {
        var steps = new[] { 7, 6, 8 }.FirstOrDefault(step => chord.Has(chord.Root + step), 7);
        var fifth = (chord.Root + steps) % 12;
        if (fifth == root % 12) fifth = chord.Root;
        var up = root + (fifth - root % 12 + 12) % 12;
        return up > root + 7 ? up - 12 : up;
    }

    /// <summary>Comes to the next root from the side on which the bass already is.</summary>
    static int Step(int from, int to) => from == to ? to - 1 : from < to ? to - (to - from > 2 ? 2 : 1) : to + (from - to > 2 ? 2 : 1);
}

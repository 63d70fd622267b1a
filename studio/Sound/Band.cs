namespace Studio.Sound;

/// <summary>Plays a score: every part by itself, then all together in one hall, as a loop without a seam.</summary>
static class Band
{
    /// <summary>All music stands at this loudness, so that no tune is louder than the next.</summary>
    const double Loud = -16;

    /// <summary>The seed of the hall's echoes. Echoes by chance ring at some notes and swallow others; with this seed those of G major, in which
    /// the town stands, differ least.</summary>
    const int EvenHall = 52;

    /// <summary>Plays a score as a loop. Also says how many samples before its first beat the loop begins.</summary>
    public static (Wave Wave, int First) Perform(Score score)
    {
        var all = Together(score, loop: true);
        Polish(all, loop: true);
        Ride(all);
        for (var pass = 0; pass < 3; pass++) Tame(all);
        for (var pass = 0; pass < 2; pass++) all.Times(Gain(Loud - Loudness.Whole(all))).Limited(loop: true);
        var first = Calm(all);
        return (all.Turned(-first), first);
    }

    static Wave Polish(Wave all, bool loop) => all.Through(Filter.Bell(420, 0.7, -2), loop).Through(Filter.Bell(9000, 0.6, 3.5), loop);

    /// <summary>The second section of a score, which leads to a chord that stays. It grows, takes breath, and there it is. The first section
    /// is silence, of which a little is kept: whoever begins a moment late begins later in the file.</summary>
    public static Wave Ending(Score score)
    {
        const double loud = -14, kept = 0.05, breath = 0.09, fades = 1.2;
        var begins = Performance.Seconds(score, score.Form[1].Beat) - kept;
        var home = score.Chords[^1].Chord.Root;
        var last = score.Chords[score.Chords.FindLastIndex(chord => chord.Chord.Root != home) + 1].Beat;
        var chord = Performance.Seconds(score, last) - begins;
        var all = Polish(Phrase(score), loop: false);
        var from = (int)(begins * Wave.Rate);
        all = all.Cut(from, (int)(score.Seconds * Wave.Rate) - from);
        all.Shaped(t => t >= chord ? Math.Min(1, (all.Seconds - t) / fades) : Math.Min(0.55 + 0.25 * t / chord, 0.12 + Math.Max(0, chord - breath - t) * 20));
        return all.Times(Gain(loud - Loudness.Whole(all))).Limited();
    }

    /// <summary>A few notes for an effect, with the time they need to die away.</summary>
    public static Wave Phrase(Score score) => Together(score, loop: false);

    static Wave Together(Score score, bool loop)
    {
        var parts = score.Parts.GroupBy(part => Player.Called(part.Key).Part, part => part.Value.Select(note =>
                Player.Called(part.Key).Key > 0 ? Performance.Struck(part.Key, note) : note))
            .OrderBy(part => part.Key, StringComparer.Ordinal)
            .Select(part => (Player: Player.Called(part.Key), Notes: part.SelectMany(notes => notes).OrderBy(note => note.Beat).ThenBy(note => note.Pitch).ToList()))
            .ToList();
        var stems = parts.AsParallel().AsOrdered().Select(part => Stem(score, part.Player, part.Notes, loop)).ToList();

        Wave all = new(stems[0].Length), hall = new(stems[0].Length);
        foreach (var (part, stem) in parts.Zip(stems))
        {
            all.Add(stem, pan: part.Player.Pan);
            hall.Add(stem, pan: part.Player.Pan * 0.6, gain: part.Player.Hall);
        }
        return all.Add(new Room(1.4, seed: EvenHall).Answer(hall, loop), gain: 1.6);
    }

    static Wave Stem(Score score, Player player, List<Note> notes, bool loop)
    {
        var played = Tools.Play(Performance.Midi(score, player.Name, notes));
        if (player.Leader != null)
        {
            var leader = Tools.Play(Performance.Midi(score, player.Leader, notes));
            played.Add(leader, gain: Gain(Loudness.Whole(played) - 3 - Loudness.Whole(leader)));
        }
        var stem = Wave.Of(score.Seconds + (loop ? 0 : 2)).Add(played, at: -Performance.Before, loop: loop)
            .Through(Filter.LowCut(player.LowCut), loop);
        if (player.HighCut is { } high) stem.Through(Filter.HighCut(high), loop);
        if (loop && player.Low > 0) Even(stem, [.. notes.Select(note => Performance.Seconds(score, note.Beat)).Distinct()]);
        if (player.Ducks && score.Parts.TryGetValue("kick", out var kicks)) Duck(stem, kicks.Select(kick => kick.Beat * 60 / score.Tempo));
        return Spotlight(score, player, stem.Times(Gain(score.Levels.GetValueOrDefault(player.Name, player.Level) - Loudness.Whole(stem))));
    }

    /// <summary>Some notes of an instrument ring much louder than their neighbours. Each is taken back to little more than the middle one,
    /// from its beginning to the next, so that it still dies away as it likes.</summary>
    static void Even(Wave stem, double[] beginnings)
    {
        const double heard = 0.25, free = 1, taken = 0.95, turns = 0.03;
        const int length = (int)(heard * Wave.Rate);
        double[] loud = [.. beginnings.Select(at => Loudness.Sounding(stem.Cut(Math.Min((int)(at * Wave.Rate), stem.Length - length), length)))];
        var middle = loud.Order().ElementAt(loud.Length / 2);
        double[] gains = [.. loud.Select(level => Gain(-taken * Math.Max(0, level - middle - free)))];
        var now = 0;
        stem.Shaped(t =>
        {
            while (now + 1 < beginnings.Length && t >= beginnings[now + 1]) now++;
            while (now > 0 && t < beginnings[now]) now--;
            // The next note is met a little before it begins.
            var next = (now + 1) % gains.Length;
            var left = (next == 0 ? stem.Seconds + beginnings[0] : beginnings[next]) - t;
            return float.Lerp((float)gains[next], (float)gains[now], (float)Math.Clamp(left / turns, 0, 1));
        });
    }

    /// <summary>Whoever has the tune steps forward, and the others make room.</summary>
    static Wave Spotlight(Score score, Player player, Wave stem)
    {
        if (player.Low == 0) return stem;
        var gains = new double[(int)(score.Seconds * 20) + 1];
        for (var i = 0; i < gains.Length; i++)
        {
            var beat = i / 20.0 * score.Tempo / 60;
            gains[i] = Gain(score.Leads.Any(lead => lead.Player == player.Name && beat >= lead.From - 0.1 && beat < lead.Till - 0.1) ? 3 : -2);
        }
        return Ridden(stem, gains);
    }

    /// <summary>Follows a curve of gains spread evenly over the loop.</summary>
    static Wave Ridden(Wave wave, double[] gains) => wave.Shaped(t =>
    {
        var at = t / wave.Seconds * gains.Length;
        var from = (int)at % gains.Length;
        return gains[from] + (gains[(from + 1) % gains.Length] - gains[from]) * (at - Math.Floor(at));
    });

    /// <summary>Long chords make way for the bass drum: the beat stays clear without being loud.</summary>
    static void Duck(Wave stem, IEnumerable<double> kicks)
    {
        var gain = new float[stem.Length];
        Array.Fill(gain, 1);
        foreach (var kick in kicks)
            for (var i = 0; i < Wave.Rate * 0.4; i++)
            {
                var t = (double)i / Wave.Rate;
                ref var g = ref gain[((int)(kick * Wave.Rate) + i) % stem.Length];
                g = Math.Min(g, (float)(1 - 0.3 * Math.Min(1, t / 0.008) * Math.Exp(-t / 0.09)));
            }
        foreach (var side in stem.Sides)
            for (var i = 0; i < side.Length; i++) side[i] *= gain[i];
    }

    /// <summary>A hand on the fader: quiet sections come up and loud ones down by half their distance, too slowly to be noticed.</summary>
    static void Ride(Wave wave)
    {
        var course = Loudness.Course(wave, 0.5).ToArray();
        var mean = Loudness.Whole(wave);
        Ridden(wave, [.. Enumerable.Range(0, course.Length).Select(i => Gain(Enumerable.Range(-4, 9)
            .Average(step => Math.Clamp((mean - course[(i + step + course.Length) % course.Length]) * 0.5, -3, 4))))]);
    }

    /// <summary>No single note may startle: whatever stands further than this above the whole piece is taken back, with what is around it.</summary>
    static void Tame(Wave wave)
    {
        const double above = 4;
        const int ear = 4;
        var limit = Loudness.Whole(wave) + above;
        double[] power = [.. Loudness.Course(wave, 0.1).Select(level => Math.Pow(10, level / 10))];
        // The ear takes in nearly half a second at once.
        double[] over = [.. Enumerable.Range(0, power.Length).Select(i => Math.Max(0, 10 * Math.Log10(Enumerable.Range(i, ear).Average(at => power[at % power.Length])) - limit))];
        Ridden(wave, [.. Enumerable.Range(0, over.Length).Select(i => Gain(-Enumerable.Range(i - ear, ear + 2).Max(at => over[(at + over.Length) % over.Length])))]);
    }

    /// <summary>How long before the first beat it is quietest: there the loop is cut.</summary>
    static int Calm(Wave wave)
    {
        const int window = Wave.Rate / 100;
        return Enumerable.Range(1, 12).Select(step => step * window).MinBy(back =>
            Enumerable.Range(wave.Length - back - window / 2, window).Sum(i =>
                (double)wave.Left[i % wave.Length] * wave.Left[i % wave.Length] + (double)wave.Right[i % wave.Length] * wave.Right[i % wave.Length]));
    }

    static double Gain(double decibels) => Math.Pow(10, decibels / 20);
}

using System.Buffers.Binary;

namespace Studio.Sound;

/// <summary>What hands and lungs make of written notes: never quite on the beat, never twice the same.</summary>
static class Performance
{
    /// <summary>Room before the first beat for notes that begin early.</summary>
    public const double Before = 0.5;

    public static byte[] Midi(Score score, string part, IReadOnlyList<Note> notes)
    {
        var player = Player.Called(part);
        var drums = player.Program == 128;
        var channel = drums ? 9 : 0;
        var random = new Random(Seed(score.Name + part));
        var events = new List<(double At, int Order, byte[] Bytes)>();
        void Tell(double at, int order, params int[] bytes) => events.Add((at, order, [.. bytes.Select(b => (byte)b)]));
        if (!drums) Tell(0, 0, 0xC0 | channel, player.Program);
        Tell(0, 0, 0xB0 | channel, 11, 110);
        Adjust(0, player.Skip);
        Adjust(34, player.Skip > 0 ? 2700 : 0);
        Adjust(38, player.Rings);

        // Sound font generators: 0 is where in the recording a note begins, 34 how softly it comes in, 38 how long it rings on.
        void Adjust(int generator, int by)
        {
            Tell(0, 1, 0xB0, 99, 120);
            Tell(0, 1, 0xB0, 98, generator);
            Tell(0, 1, 0xB0, 38, 8192 + by & 127);
            Tell(0, 1, 0xB0, 6, 8192 + by >> 7);
        }

        var free = new Dictionary<int, double>();
        double drift = 0;
        var phrase = Phrases(notes);
        for (var i = 0; i < notes.Count; i++)
        {
            var note = notes[i];
            if (i > 0 && note.Beat - notes[i - 1].Beat > 0.01) drift = drift * 0.9 + Normal(random) * 0.0015;
            double start = Seconds(score, note.Beat), length = Seconds(score, note.Beat + note.Length) - start;
            var (place, last) = phrase[i];

            // In one chord the hand falls from the lowest string to the highest.
            var under = notes.Skip(Math.Max(0, i - 5)).Take(Math.Min(i, 5)).Count(other => Math.Abs(other.Beat - note.Beat) < 0.001);
            var at = Before + start + drift + Normal(random) * (drums ? 0.003 : 0.005)
                + (drums ? 0 : under * player.Strum) - player.Early * Math.Min(1, length / 0.35);
            var sounding = length * (last ? 0.88 : player.Breathes ? 0.99 : 0.94);

            var inBar = note.Beat % score.BeatsPerBar;
            var force = (drums ? 0 : 80) + note.Accent + Normal(random) * 3.5
                + (inBar < 0.01 ? 5 : Math.Abs(inBar - Math.Round(inBar)) < 0.01 ? 0 : -4)
                + (drums ? 0 : 8 * Math.Sin(Math.PI * place) - 4 + (note.Pitch - (player.Low + player.High) / 2.0) * 0.25);
            var velocity = Math.Clamp((int)Math.Round(force), 20, 124);

            at = Math.Max(at, free.GetValueOrDefault(note.Pitch) + 0.002);
            var end = Math.Max(at + 0.03, at + sounding);
            free[note.Pitch] = end;
            Tell(at, 2, 0x90 | channel, note.Pitch, velocity);
            Tell(end, 1, 0x80 | channel, note.Pitch, 0);
            if (!player.Breathes) continue;
            Tell(at - 0.001, 1, 0xB0, 1, 0);
            if (length > 0.45)
                for (var t = 0.2; t < Math.Min(length, 0.6); t += 0.05) Tell(at + t, 1, 0xB0, 1, (int)((t - 0.2) * 90));
            for (var t = 0.0; length > 0.5 && t < length; t += 0.04)
                Tell(at + t, 1, 0xB0, 11, 96 + (int)(20 * Math.Sin(Math.PI * Math.Min(1, t / length * 0.8 + 0.1))));
            Tell(at + Math.Min(length, end - at), 1, 0xB0, 11, 108);
        }
        // Keeps the file running until the last note has died away.
        Tell(Before + score.Seconds + 4, 3, 0xB0 | channel, 20, 0);
        return File(events);
    }

    /// <summary>Drum keys differ in how hard they are meant to be struck.</summary>
    public static Note Struck(string drum, Note note) => note with { Accent = note.Accent + Player.Called(drum).Force };

    public static double Seconds(Score score, double beat)
    {
        var whole = Math.Floor(beat);
        var part = beat - whole;
        part = part < 0.5 ? part * 2 * score.Swing : score.Swing + (part - 0.5) * 2 * (1 - score.Swing);
        return (whole + part) * 60 / score.Tempo;
    }

    /// <summary>For each note how far into its phrase it stands, and whether a breath follows.</summary>
    static List<(double Place, bool Last)> Phrases(IReadOnlyList<Note> notes)
    {
        var places = new List<(double, bool)>();
        for (var from = 0; from < notes.Count;)
        {
            var to = from + 1;
            while (to < notes.Count && notes[to].Beat - notes[to - 1].Beat - notes[to - 1].Length < 0.45) to++;
            for (var i = from; i < to; i++) places.Add(((i - from + 0.5) / (to - from), i == to - 1 && to - from > 2));
            from = to;
        }
        return places;
    }

    static byte[] File(List<(double At, int Order, byte[] Bytes)> events)
    {
        // A second has 10,000 ticks: fine enough for hands, and the tempo never rounds.
        var track = new List<byte> { 0, 0xFF, 0x51, 3, 0x0F, 0x42, 0x40 };
        long now = 0;
        foreach (var (at, _, bytes) in events.OrderBy(e => (long)Math.Round(e.At * 10000)).ThenBy(e => e.Order))
        {
            var tick = Math.Max(0, (long)Math.Round(at * 10000));
            var wait = tick - now;
            for (var shift = 21; shift > 0; shift -= 7)
                if (wait >> shift != 0) track.Add((byte)(wait >> shift & 0x7F | 0x80));
            track.Add((byte)(wait & 0x7F));
            track.AddRange(bytes);
            now = tick;
        }
        track.AddRange([0, 0xFF, 0x2F, 0]);
        var size = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(size, track.Count);
        return [.. "MThd"u8, 0, 0, 0, 6, 0, 0, 0, 1, 0x27, 0x10, .. "MTrk"u8, .. size, .. track];
    }

    public static int Seed(string text) => text.Aggregate(17, (seed, letter) => unchecked(seed * 31 + letter)) & int.MaxValue;

    public static double Normal(Random random) =>
        Math.Sqrt(-2 * Math.Log(1 - random.NextDouble())) * Math.Cos(2 * Math.PI * random.NextDouble());
}

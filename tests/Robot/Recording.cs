using System.Runtime.InteropServices;
using Raylib_cs;
using Loudness = Studio.Sound.Loudness;
using Wave = Studio.Sound.Wave;

namespace Robot;

/// <summary>What would come out of the loudspeakers, mixed without any, and where it would be too loud for them.</summary>
sealed class Recording
{
    const int Rate = Wave.Rate, Sides = 2;

    /// <summary>Below this nobody hears anything in a room with people, and so long nobody wonders about it.</summary>
    const double Silent = -55, Patience = 2;

    /// <summary>Of these clips the rest is music, under which the others must be heard.</summary>
    const float LongestEffect = 30;

    /// <summary>Decibels in its best band. Less may be mere chance, and few notice it.</summary>
    const double Clear = 6;

    readonly List<float> mix = [], effects = [];
    readonly Dictionary<SoundClip, float[]> unpacked = [];
    readonly Dictionary<object, Part> playing = [];
    readonly List<string> notes = [];

    /// <summary>Short sounds, and the moment in the mix at which each began.</summary>
    readonly List<(SoundClip Clip, int Start, float Level)> begun = [];

    /// <summary>What has been heard of a clip.</summary>
    readonly record struct Part(SoundClip Clip, int Next, double Until, float Level);

    public Recording() => Sounds.Heard += Hear;

    void Hear(Sounds.Moment moment)
    {
        var clip = moment.Clip;
        if (!unpacked.TryGetValue(clip, out var samples)) unpacked[clip] = samples = Unpack(clip);
        int from = (int)Math.Round(moment.Position * Rate), length = (int)MathF.Round(moment.Seconds * Rate), start = (int)Math.Round(Clock.RealTime * Rate) * Sides;
        // Seconds are rounded; a sound that goes on doesn't leave out a sample.
        if (playing.TryGetValue(moment.Voice, out var before)) from = moment.Loop || Math.Abs(before.Next - from) < 3 ? before.Next : from;
        else
        {
            notes.Add($"{Clock.RealTime,8:0.00} {moment.Level:0.00} {clip.Name}");
            if (clip.Length < LongestEffect && !moment.Loop && moment.Level > 0) begun.Add((clip, start / Sides - from, moment.Level));
        }
        playing[moment.Voice] = new(clip, from + length, Clock.RealTime + moment.Seconds, moment.Level);
        Add(mix);
        if (clip.Length < LongestEffect) Add(effects);

        void Add(List<float> all)
        {
            CollectionsMarshal.SetCount(all, Math.Max(all.Count, start + length * Sides));
            var to = CollectionsMarshal.AsSpan(all).Slice(start, length * Sides);
            for (var i = 0; i < to.Length; i++)
            {
                var at = from * Sides + i;
                if (moment.Loop) at %= samples.Length;
                if (at < samples.Length) to[i] += samples[at] * moment.Level;
            }
        }
    }

    /// <summary>Who stops in the middle of a sound makes a click.</summary>
    void NoteEnd(Part part)
    {
        var (samples, end) = (unpacked[part.Clip], part.Next * Sides);
        var left = 0f;
        for (var i = Math.Max(0, end - Rate / 50); i < Math.Min(end, samples.Length); i++) left = Math.Max(left, Math.Abs(samples[i]) * part.Level);
        if (end < samples.Length && left > 0.02f) notes.Add($"{part.Until,8:0.00} {left:0.00} {part.Clip.Name} is cut off");
    }

    /// <summary>Samples of both sides by turns.</summary>
    internal static unsafe float[] Unpack(SoundClip clip)
    {
        fixed (byte* kind = ".ogg\0"u8)
        fixed (byte* bytes = clip.Bytes)
        {
            var wave = Raylib.LoadWaveFromMemory((sbyte*)kind, bytes, clip.Bytes.Length);
            Raylib.WaveFormat(&wave, Rate, 32, Sides);
            float[] samples = [.. new ReadOnlySpan<float>(wave.Data, (int)wave.SampleCount * Sides)];
            Raylib.UnloadWave(wave);
            return samples;
        }
    }

    /// <summary>A sound file of floating point numbers, in which what is too loud can still be seen, and a list of all that began or was
    /// cut off.</summary>
    public void Write(string file)
    {
        Sounds.Heard -= Hear;
        using var to = new BinaryWriter(File.Create(file));
        var bytes = mix.Count * sizeof(float);
        to.Write("RIFF"u8);
        to.Write(36 + bytes);
        to.Write("WAVEfmt "u8);
        to.Write(16);
        to.Write((short)3);
        to.Write((short)Sides);
        to.Write(Rate);
        to.Write(Rate * Sides * sizeof(float));
        to.Write((short)(Sides * sizeof(float)));
        to.Write((short)32);
        to.Write("data"u8);
        to.Write(bytes);
        to.Write(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(mix)));
        foreach (var part in playing.Values) NoteEnd(part);
        notes.Sort(StringComparer.Ordinal);
        File.WriteAllLines(Path.ChangeExtension(file, "txt"), notes);
        Console.WriteLine($"Heard {mix.Count / Sides / Rate} s; the highest point is {20 * Math.Log10(mix.Select(Math.Abs).DefaultIfEmpty().Max()):0.0} dB, and {mix.Count(sample => Math.Abs(sample) > 1)} samples are too loud.");
        Judge();
    }

    /// <summary>For those who can't listen: how loud it was, where nothing was heard, what startles, what was louder than all else, and
    /// whether who speaks is heard.</summary>
    void Judge()
    {
        var all = Heard(mix);
        Console.WriteLine($"Loudness {Loudness.Whole(all):0.0} LUFS.");
        foreach (var (from, till) in Silences(all)) Console.WriteLine($"Silent from {from:0.0} to {till:0.0} s.");
        Console.WriteLine("The steepest rises within 0.2 s:");
        foreach (var (at, rise) in Rises(all)) Console.WriteLine($"{at,8:0.0} s {rise,6:0.0} dB    {string.Join(", ", Begun(at))}");
        Console.WriteLine("The loudest moments without the music:");
        foreach (var (at, level) in Loudest(Heard(effects))) Console.WriteLine($"{at,8:0.0} s {level,6:0.0} LUFS  {string.Join(", ", Begun(at))}");
        JudgeEach();
    }

    /// <summary>Voices one and all, and of the other sounds those that hardly anybody hears.</summary>
    void JudgeEach()
    {
        var sounds = begun.GroupBy(sound => sound.Clip).Select(same =>
        {
            double[] above = [.. same.Select(sound => Audible.AboveTheRest(mix, sound.Start, unpacked[sound.Clip], sound.Level)).Order()];
            return (same.Key.Name, Speaks: Resources.Exists<SoundClip>($"Sounds/voice/{same.Key.Name}"), Times: above.Length, Least: above[0], Middle: above[above.Length / 2]);
        }).OrderBy(sound => sound.Middle).ToLookup(sound => sound.Speaks);
        Console.WriteLine("How far each voice stands above the rest, in the middle and at least:");
        foreach (var voice in sounds[true]) Console.WriteLine($"{voice.Middle,6:0} dB {voice.Least,4:0} dB  {voice.Times} x {voice.Name}");
        Console.WriteLine("Other sounds that are hardly heard:");
        foreach (var sound in sounds[false].Where(sound => sound.Middle < Clear)) Console.WriteLine($"{sound.Middle,6:0} dB {sound.Least,4:0} dB  {sound.Times} x {sound.Name}");
    }

    static Wave Heard(List<float> samples)
    {
        var wave = new Wave(samples.Count / Sides);
        for (var i = 0; i < wave.Length; i++) (wave.Left[i], wave.Right[i]) = (samples[i * Sides], samples[i * Sides + 1]);
        return wave;
    }

    internal static IEnumerable<(double From, double Till)> Silences(Wave wave)
    {
        const double step = 0.1;
        var (from, at) = (0, 0);
        foreach (var level in Loudness.Course(wave, step).Append(0))
        {
            if (level > Silent)
            {
                if ((at - from) * step >= Patience) yield return (from * step, at * step);
                from = at + 1;
            }
            at++;
        }
    }

    internal static IEnumerable<(double At, double Level)> Loudest(Wave wave)
    {
        const double step = 0.4;
        return Highest(8, Loudness.Course(wave, step).Select((level, i) => (i * step, level)));
    }

    /// <summary>What comes out of silence is measured against a quiet room.</summary>
    internal static IEnumerable<(double At, double Rise)> Rises(Wave wave)
    {
        const double step = 0.1, quiet = -40;
        double[] levels = [.. Loudness.Course(wave, step).Select(level => Math.Max(level, quiet))];
        return Highest(4, Enumerable.Range(2, Math.Max(levels.Length - 2, 0)).Select(i => (i * step, levels[i] - levels[i - 2])));
    }

    /// <summary>Each some seconds from the others.</summary>
    static List<(double At, double Value)> Highest(int count, IEnumerable<(double At, double Value)> moments)
    {
        const double apart = 3;
        var found = new List<(double At, double Value)>();
        foreach (var moment in moments.OrderByDescending(moment => moment.Value))
            if (found.Count < count && found.TrueForAll(other => Math.Abs(other.At - moment.At) > apart)) found.Add(moment);
        return found;
    }

    /// <summary>What began shortly before or in that moment.</summary>
    IEnumerable<string> Begun(double at) => notes.Where(note => !note.EndsWith("cut off", StringComparison.Ordinal))
        .Select(note => note.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries)).Where(note => double.Parse(note[0]) > at - 2 && double.Parse(note[0]) < at + 0.4)
        .GroupBy(note => note[2]).Select(same => same.Count() > 1 ? $"{same.Count()} x {same.Key}" : same.Key);
}

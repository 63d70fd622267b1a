using System.Runtime.InteropServices;
using Raylib_cs;

namespace Robot;

/// What would come out of the loudspeakers, mixed without any, and where it would be too loud for them.
sealed class Recording
{
    const int Rate = 44100, Sides = 2;

    readonly List<float> mix = [];
    readonly Dictionary<SoundClip, float[]> unpacked = [];
    readonly Dictionary<object, Part> playing = [];
    readonly List<string> notes = [];

    /// What has been heard of a clip.
    readonly record struct Part(SoundClip Clip, int Next, double Until, float Level);

    public Recording() => Sounds.Heard += Hear;

    void Hear(Sounds.Moment moment)
    {
        var clip = moment.Clip;
        if (!unpacked.TryGetValue(clip, out var samples)) unpacked[clip] = samples = Unpack(clip);
        int from = (int)Math.Round(moment.Position * Rate), length = (int)MathF.Round(moment.Seconds * Rate), start = (int)Math.Round(Clock.RealTime * Rate) * Sides;
        // Seconds are rounded; a sound that goes on doesn't leave out a sample.
        if (playing.TryGetValue(moment.Voice, out var before)) from = moment.Loop || Math.Abs(before.Next - from) < 3 ? before.Next : from;
        else notes.Add($"{Clock.RealTime,8:0.00} {moment.Level:0.00} {clip.Name}");
        playing[moment.Voice] = new(clip, from + length, Clock.RealTime + moment.Seconds, moment.Level);
        CollectionsMarshal.SetCount(mix, Math.Max(mix.Count, start + length * Sides));
        var to = CollectionsMarshal.AsSpan(mix).Slice(start, length * Sides);
        for (var i = 0; i < to.Length; i++)
        {
            var at = from * Sides + i;
            if (moment.Loop) at %= samples.Length;
            if (at < samples.Length) to[i] += samples[at] * moment.Level;
        }
    }

    /// Who stops in the middle of a sound makes a click.
    void NoteEnd(Part part)
    {
        var (samples, end) = (unpacked[part.Clip], part.Next * Sides);
        var left = 0f;
        for (var i = Math.Max(0, end - Rate / 50); i < Math.Min(end, samples.Length); i++) left = Math.Max(left, Math.Abs(samples[i]) * part.Level);
        if (end < samples.Length && left > 0.02f) notes.Add($"{part.Until,8:0.00} {left:0.00} {part.Clip.Name} is cut off");
    }

    static unsafe float[] Unpack(SoundClip clip)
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

    /// A sound file of floating point numbers, in which what is too loud can still be seen, and a list of all that began or was cut off.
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
        File.WriteAllLines(Path.ChangeExtension(file, "txt"), notes.Order(StringComparer.Ordinal));
        Console.WriteLine($"Heard {mix.Count / Sides / Rate} s; the highest point is {20 * Math.Log10(mix.Select(Math.Abs).DefaultIfEmpty().Max()):0.0} dB, and {mix.Count(sample => Math.Abs(sample) > 1)} samples are too loud.");
    }
}

using System.Buffers.Binary;
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;

namespace Studio.Sound;

/// The two programs that the studio leans on. What they have answered once is kept in out/ and not asked again.
static class Tools
{
    const string Font = "/usr/share/sounds/sf2/FluidR3_GM.sf2";
    static readonly string Kept = Path.Combine(Output.Home, "out", "sound");

    /// Plays a score file on the sound font, without any room.
    public static Wave Play(byte[] midi)
    {
        var samples = Keep(midi, "float", (input, output) =>
            Run("fluidsynth", "-ni", "-q", "-R", "0", "-C", "0", "-g", "0.6", "-r", "44100", "-O", "float", "-T", "raw", "-F", output, Font, input));
        var wave = new Wave(samples.Length / 8);
        for (var i = 0; i < wave.Length; i++)
        {
            wave.Left[i] = BinaryPrimitives.ReadSingleLittleEndian(samples.AsSpan(i * 8));
            wave.Right[i] = BinaryPrimitives.ReadSingleLittleEndian(samples.AsSpan(i * 8 + 4));
        }
        return wave;
    }

    public static byte[] Vorbis(Wave wave, double quality)
    {
        var samples = new byte[wave.Length * 6];
        for (var i = 0; i < wave.Length; i++)
        {
            Put(samples.AsSpan(i * 6), wave.Left[i]);
            Put(samples.AsSpan(i * 6 + 3), wave.Right[i]);
        }
        return Keep(samples, $"q{quality}.ogg", (input, output) =>
            Run("oggenc", "-Q", "-r", "-B", "24", "-C", "2", "-R", "44100", "-q", $"{quality}", "-s", "1", "-o", output, input));

        static void Put(Span<byte> to, float sample)
        {
            var value = (int)Math.Round(Math.Clamp(sample, -1f, 1f) * 8388607);
            (to[0], to[1], to[2]) = ((byte)value, (byte)(value >> 8), (byte)(value >> 16));
        }
    }

    /// What a written file will sound like in the game.
    public static Wave Heard(byte[] vorbis)
    {
        var samples = Keep(vorbis, "pcm", (input, output) => Run("oggdec", "-Q", "-R", "-b", "16", "-e", "0", "-s", "1", "-o", output, input));
        var wave = new Wave(samples.Length / 4);
        for (var i = 0; i < wave.Length; i++)
        {
            wave.Left[i] = BinaryPrimitives.ReadInt16LittleEndian(samples.AsSpan(i * 4)) / 32768f;
            wave.Right[i] = BinaryPrimitives.ReadInt16LittleEndian(samples.AsSpan(i * 4 + 2)) / 32768f;
        }
        return wave;
    }

    /// Makes a finished file anew only when its score or the code around it has changed.
    public static byte[] Once(string score, Func<byte[]> make) => Keep(Encoding.UTF8.GetBytes(score + Code), "made", (_, output) => File.WriteAllBytes(output, make()));

    // Effects and sheets change often, and no tune depends on them.
    static readonly string Code = CodeOf(name => !name.StartsWith("Effects") && !name.StartsWith("Sheet"));

    public static string CodeOf(Func<string, bool> wanted) => string.Concat(Directory.GetFiles(Path.Combine(Output.Home, "studio", "Sound"), "*.cs")
        .Where(file => wanted(Path.GetFileName(file))).Order(StringComparer.Ordinal).Select(File.ReadAllText));

    static byte[] Keep(byte[] question, string kind, Action<string, string> ask)
    {
        var name = Convert.ToHexStringLower(SHA256.HashData([.. question, .. Encoding.UTF8.GetBytes(kind)]))[..24];
        var answer = Path.Combine(Kept, $"{name}.{kind}");
        if (File.Exists(answer)) return File.ReadAllBytes(answer);
        Directory.CreateDirectory(Kept);
        // Worked out under names of its own: two jobs may ask the same at once, and a broken run must leave nothing.
        var draft = Path.Combine(Kept, $"{name}-{Environment.ProcessId}-{Environment.CurrentManagedThreadId}");
        try
        {
            File.WriteAllBytes(draft + ".in", question);
            ask(draft + ".in", draft + ".out");
            File.Move(draft + ".out", answer, overwrite: true);
        }
        finally
        {
            File.Delete(draft + ".in");
            File.Delete(draft + ".out");
        }
        return File.ReadAllBytes(answer);
    }

    static void Run(string program, params string[] words)
    {
        Needed.For("sound");
        using var process = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardError = true, RedirectStandardOutput = true })!;
        var said = process.StandardError.ReadToEndAsync();
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"{program} failed: {said.Result}");
    }
}

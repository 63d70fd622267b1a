/*
 * Turns scores into waves and waves into Vorbis and back by running command-line programs on
 * temporary files. Play, Vorbis and Heard each hand their bytes to Ask, which writes them to a
 * draft, lets Run start the program, reads the answer and deletes both files. Once stands apart
 * from these: it keeps whatever its caller makes, under a hash of the score and the code. Drafts
 * and kept files share one folder, which is created and tidied when the first draft is named.
 */
using System.Buffers.Binary;
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;

namespace Studio.Sound;

/// <summary>The two programs that the studio leans on. Finished files are kept in out/ until their score changes; raw waves, which are
/// huge, never.</summary>
static class Tools
{
    const string Font = "/usr/share/sounds/sf2/FluidR3_GM.sf2";
    const string Ending = ".kept";
    static readonly string Kept = Path.Combine(Output.Home, "out", "sound");

    /// <summary>Plays a score file on the sound font, without any room.</summary>
    public static Wave Play(byte[] midi)
    {
        var samples = Ask(midi, (input, output) =>
            Run("fluidsynth", "-ni", "-q", "-R", "0", "-C", "0", "-g", "0.6", "-r", "44100", "-O", "float", "-T", "raw", "-F", output, Font, input));
        // A moment is 8 bytes: a 32-bit float for the left, then one for the right.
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
        // The fixed serial number keeps oggenc from choosing a random one, which would make the
        // bytes differ from run to run.
        return Ask(samples, (input, output) =>
            Run("oggenc", "-Q", "-r", "-B", "24", "-C", "2", "-R", "44100", "-q", $"{quality}", "-s", "1", "-o", output, input));

        static void Put(Span<byte> to, float sample)
        {
            // Scales to 24 bits and writes the lowest byte first: 1 becomes 8388607, or FF FF 7F.
            // Without the clamp, louder samples would wrap round to the opposite sign.
            var value = (int)Math.Round(Math.Clamp(sample, -1f, 1f) * 8388607);
            (to[0], to[1], to[2]) = ((byte)value, (byte)(value >> 8), (byte)(value >> 16));
        }
    }

    /// <summary>What a written file will sound like in the game.</summary>
    public static Wave Heard(byte[] vorbis)
    {
        var samples = Ask(vorbis, (input, output) => Run("oggdec", "-Q", "-R", "-b", "16", "-e", "0", "-s", "1", "-o", output, input));
        var wave = new Wave(samples.Length / 4);
        for (var i = 0; i < wave.Length; i++)
        {
            // Sixteen-bit samples, left then right, are brought into the range from -1 to just
            // below 1.
            wave.Left[i] = BinaryPrimitives.ReadInt16LittleEndian(samples.AsSpan(i * 4)) / 32768f;
            wave.Right[i] = BinaryPrimitives.ReadInt16LittleEndian(samples.AsSpan(i * 4 + 2)) / 32768f;
        }
        return wave;
    }

    /// <summary>Makes a finished file anew only when its score or the code around it has changed.</summary>
    public static byte[] Once(string name, string score, Func<byte[]> make)
    {
        // Slashes become blanks, so that all names lie in one folder: "bgm/map" is kept as "bgm
        // map.kept".
        var kept = Path.Combine(Kept, name.Replace('/', ' ') + Ending);
        // These 32 bytes stand at the head of the kept file. If they match, the rest is returned;
        // otherwise make runs, and if it throws, the old file stays.
        var from = SHA256.HashData(Encoding.UTF8.GetBytes(score + Code));
        if (File.Exists(kept) && File.ReadAllBytes(kept) is var before && before.AsSpan().StartsWith(from)) return before[from.Length..];
        var made = make();
        // Written aside and then moved, so that a run ended halfway never leaves a torn file under
        // the kept name.
        var draft = Draft();
        File.WriteAllBytes(draft, [.. from, .. made]);
        File.Move(draft, kept, overwrite: true);
        return made;
    }

    // Effects and sheets change often, and no tune depends on them.
    static readonly string Code = CodeOf(name => !name.StartsWith("Effects") && !name.StartsWith("Sheet"));

    /// <summary>
    /// The ordinal order makes the text, and so the hash, independent of how the disk lists its
    /// files. Any edit to a wanted file changes it, even one to a comment.
    /// </summary>
    public static string CodeOf(Func<string, bool> wanted) => string.Concat(Directory.GetFiles(Path.Combine(Output.Home, "studio", "Sound"), "*.cs")
        .Where(file => wanted(Path.GetFileName(file))).Order(StringComparer.Ordinal).Select(File.ReadAllText));

    static byte[] Ask(byte[] question, Action<string, string> program)
    {
        var draft = Draft();
        try
        {
            File.WriteAllBytes(draft + ".in", question);
            program(draft + ".in", draft + ".out");
            return File.ReadAllBytes(draft + ".out");
        }
        finally
        {
            // Deleting a file that isn't there does nothing, so this also works when the program
            // failed before writing its answer.
            File.Delete(draft + ".in");
            File.Delete(draft + ".out");
        }
    }

    static string Draft() => Path.Combine(Tidied.Value, Guid.NewGuid().ToString("N"));

    /// <summary>A run that was ended leaves its drafts behind.</summary>
    static readonly Lazy<string> Tidied = new(() =>
    {
        // Spares kept files, and drafts younger than an hour, which another run may still be
        // using.
        foreach (var file in Directory.CreateDirectory(Kept).GetFiles())
            if (file.Extension != Ending && file.LastWriteTimeUtc < DateTime.UtcNow.AddHours(-1)) file.Delete();
        return Kept;
    });

    static void Run(string program, params string[] words)
    {
        Needed.For("sound");
        using var process = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardError = true, RedirectStandardOutput = true })!;
        // Both streams must be drained at once: a program blocks when a pipe is full, and reading
        // one after the other could wait forever.
        var said = process.StandardError.ReadToEndAsync();
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"{program} failed: {said.Result}");
    }
}

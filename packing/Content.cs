using System.Collections.Concurrent;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Threading;
using System.Threading.Tasks;
using Engine;
using Studio;

namespace Packages;

/// <summary>What the game ships, as small as it goes without a difference that is seen or heard.</summary>
static class Content
{
    /// <summary>Packing well takes minutes: what was packed once is kept until the file changes, or how it is packed.</summary>
    static readonly string kept = Path.Combine(Output.Home, "out", "package", "kept");
    static readonly byte[] how = [.. new[] { "packing/Content.cs", "packing/PictureWriter.cs", "src/Engine/Drawing/PackedPicture.cs" }.SelectMany(file => File.ReadAllBytes(Path.Combine(Output.Home, file)))];

    static readonly ConcurrentDictionary<string, Lock> packing = [];

    /// <summary>Milliseconds between two lines that tell how far it is.</summary>
    const int Often = 10_000;

    public static void CopyTo(string folder)
    {
        Directory.CreateDirectory(kept);
        Raylib_cs.Raylib.SetTraceLogLevel(Raylib_cs.TraceLogLevel.Warning);
        // Each holds a picture in five versions: more at once than there are cores only fill the memory.
        var limit = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        var (files, done) = (Directory.GetFiles(Output.Content, "*", SearchOption.AllDirectories), 0);
        using var told = new Timer(_ => Console.Error.WriteLine($"  {done} of {files.Length} files are packed"), null, Often, Often);
        Parallel.ForEach(files, limit, file =>
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(Output.Content, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            switch (Path.GetExtension(file))
            {
                case ".png": Take(file, Path.ChangeExtension(copy, ".picture"), bytes => PictureWriter.Write(Picture.FromFile(bytes))); break;
                case ".model" or ".clip": Take(file, copy, PackAgain); break;
                default: File.Copy(file, copy); break;
            }
            Interlocked.Increment(ref done);
        });
    }

    static void Take(string file, string copy, Func<byte[], byte[]> pack)
    {
        var bytes = File.ReadAllBytes(file);
        var known = Path.Combine(kept, Convert.ToHexString(SHA256.HashData([.. how, .. bytes])) + Path.GetExtension(copy));
        // Some pictures are there under several names.
        lock (packing.GetOrAdd(known, _ => new()))
            if (!File.Exists(known)) Files.Write(known, pack(bytes));
        File.Copy(known, copy);
    }

    /// <summary>Packs again what the studio has packed: it has no time for the last fifth.</summary>
    static byte[] PackAgain(byte[] file)
    {
        using var whole = new MemoryStream();
        using (var packed = new BrotliStream(new MemoryStream(file), CompressionMode.Decompress)) packed.CopyTo(whole);
        return Pack(whole.ToArray(), 11);
    }

    /// <summary>Effort goes up to 11, which is by far the slowest.</summary>
    public static byte[] Pack(byte[] bytes, int effort)
    {
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(bytes.Length)];
        return BrotliEncoder.TryCompress(bytes, packed, out var length, effort, window: 24) ? packed[..length] : throw new InvalidOperationException("It doesn't fit.");
    }
}

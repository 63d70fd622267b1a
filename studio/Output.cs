using System.Collections.Concurrent;
using System.Text;
using SkiaSharp;

namespace Studio;

/// <summary>Where the studio puts what it makes, and notes who made it. Files whose bytes haven't changed are left alone.
/// A trial only notes what would be new, and writes nothing.</summary>
public sealed class Output(string place, string[]? only = null, bool trial = false)
{
    public static readonly string Home = FindHome();
    public static string Content => Path.Combine(Home, "content");

    /// <summary>For contact sheets and other things to look at; never shipped.</summary>
    public static string Sheets => Path.Combine(Home, "out", "sheets");

    public static void Sheet(string name, SKBitmap picture)
    {
        Directory.CreateDirectory(Sheets);
        File.WriteAllBytes(Path.Combine(Sheets, name + ".png"), Brush.Packing.Png(picture));
    }

    /// <summary>Every file with the place in the studio where it is made, and whether it is new.</summary>
    public ConcurrentDictionary<string, (string Place, bool New)> Made { get; private init; } = new();

    /// <summary>False for what nobody asked for: 'studio/make dress_003' sews one dress. Names are paths in content/ without ending.</summary>
    public bool Wants(params string[] names) => only == null || only.Any(word => names.Any(name => name.Contains(word, StringComparison.OrdinalIgnoreCase)));

    /// <summary>The same output for a thing that is described elsewhere than in the job's own method: there one looks for it.</summary>
    public Output From(string place) => new(place, only, trial) { Made = Made };

    /// <summary>Where something is made, as in "studio/Town/Salons.cs Spa".</summary>
    public static string Place(string file, string method) => $"{Path.GetRelativePath(Home, file).Replace('\\', '/')} {method}".TrimEnd();

    public void Text(string path, string text) => Bytes(path, Encoding.UTF8.GetBytes(text));

    public void Png(string path, SKBitmap picture) => Bytes(path + ".png", Brush.Packing.Png(picture));

    /// <summary>For large pictures without holes: a quarter of the size, and no eye finds the difference.</summary>
    public void Photograph(string path, SKBitmap picture)
    {
        using var pixels = picture.PeekPixels()!;
        using var data = pixels.Encode(new SKJpegEncoderOptions(94, SKJpegEncoderDownsample.Downsample444, SKJpegEncoderAlphaOption.Ignore))!;
        Bytes(path + ".jpg", data.ToArray());
    }

    /// <summary>The path is relative to content/, with its ending.</summary>
    public void Bytes(string path, byte[] bytes)
    {
        var file = Path.Combine(Content, path);
        var same = File.Exists(file) && File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes);
        Made.AddOrUpdate(path, (place, !same), (_, before) => (place, before.New || !same));
        if (same || trial) return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    static string FindHome()
    {
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            if (File.Exists(Path.Combine(folder, "Starleap.slnx"))) return folder;
        throw new DirectoryNotFoundException("The studio must run inside the game's folder.");
    }
}

using System.Text;
using SkiaSharp;

namespace Studio;

/// Where the studio puts what it makes. Files whose bytes haven't changed are left alone.
public sealed class Output
{
    public static readonly string Home = FindHome();
    public static string Content => Path.Combine(Home, "content");

    /// For contact sheets and other things to look at; never shipped.
    public static string Sheets => Path.Combine(Home, "out", "sheets");

    public static void Sheet(string name, SKBitmap picture)
    {
        Directory.CreateDirectory(Sheets);
        File.WriteAllBytes(Path.Combine(Sheets, name + ".png"), Brush.Packing.Png(picture));
    }

    public int Made { get; private set; }
    public int Written { get; private set; }

    public void Text(string path, string text) => Bytes(path, Encoding.UTF8.GetBytes(text));

    public void Png(string path, SKBitmap picture) => Bytes(path + ".png", Brush.Packing.Png(picture));

    /// The path is relative to content/, with its ending.
    public void Bytes(string path, byte[] bytes)
    {
        var file = Path.Combine(Content, path);
        lock (this) Made++;
        if (File.Exists(file) && File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
        lock (this) Written++;
    }

    static string FindHome()
    {
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            if (File.Exists(Path.Combine(folder, "Starleap.slnx"))) return folder;
        throw new DirectoryNotFoundException("The studio must run inside the game's folder.");
    }
}

/*
 * Tells Resources which reader and file endings belong to each type, and builds sprites out of
 * pictures. Resources calls Register from its static constructor. ReadSprite loads the picture
 * back through Resources and adds a border from the table "slices", which is read for the first
 * sprite and kept until Reset.
 */
using System.Globalization;

namespace Engine;

/// <summary>How each kind of file in the content folder becomes a thing of the stage.</summary>
static class Readers
{
    public static void Register()
    {
        Resources.Reader((_, file) => new TextAsset(File.ReadAllBytes(file)), ".json", ".csv", ".txt");
        // Order matters: asked for as object, a path gets the first registered type that fits, so
        // Picture comes before Sprite. Among the endings, too, the first one found wins.
        Resources.Reader((_, file) => Picture.FromFile(File.ReadAllBytes(file)), ".picture", ".png", ".jpg");
        Resources.Reader(ReadSprite, ".picture", ".png", ".jpg");
        Resources.Reader((_, file) => new SoundClip(File.ReadAllBytes(file)), ".ogg");
        Resources.Reader((_, file) => Model.Read(File.OpenRead(file)), ".model");
        Resources.Reader((_, file) => Clip.Read(File.OpenRead(file)), ".clip");
        Resources.Reader((_, file) => GlyphSheet.Read(File.ReadAllBytes(file)), ".letters");
    }

    static Dictionary<string, Vector4>? borders;

    /// <summary>Pictures are drawn at twice the size at which the interface shows them.</summary>
    static Sprite? ReadSprite(string path, string file)
    {
        if (Resources.Load<Picture>(path) is not { } picture) return null;
        borders ??= ReadBorders();
        var border = borders.GetValueOrDefault(path.Trim('/').ToLowerInvariant());
        return new(picture, new Vector2(picture.Width, picture.Height) / 2, border);
    }

    public static void Reset() => borders = null;

    static Dictionary<string, Vector4> ReadBorders()
    {
        var found = new Dictionary<string, Vector4>();
        // Asked first, because Load would log a warning about a missing table.
        if (!Resources.Exists<TextAsset>("slices")) return found;
        foreach (var line in Resources.Load<TextAsset>("slices")!.Text.Split('\n').Skip(1))
        {
            var cells = line.Trim().Split(',');
            if (cells.Length != 5) continue;
            var sides = new float[4];
            if (Enumerable.Range(0, 4).All(i => float.TryParse(cells[i + 1], CultureInfo.InvariantCulture, out sides[i]))) found[cells[0].ToLowerInvariant()] = new(sides);
            else Log.Error($"slices.csv is broken: \"{line.Trim()}\".");
        }
        return found;
    }
}

using System.Globalization;
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// Pictures that stretch. The game keeps their borders as drawn and stretches what lies between;
/// content/slices.csv tells it how wide the borders are: path, left, bottom, right, top in canvas units.
public static class Slices
{
    const string Table = "slices.csv";
    static readonly System.Threading.Lock writing = new();

    /// The middle is the part, in canvas units, that may be stretched; it lies in the middle of the picture.
    /// With no height the picture stretches sideways only.
    public static void Stretching(this Output to, string path, SKBitmap picture, float middleWidth = 8, float middleHeight = 8)
    {
        var side = (picture.Width / (float)Picture.Scale - middleWidth) / 2;
        var end = (picture.Height / (float)Picture.Scale - middleHeight) / 2;
        to.Stretching(path, picture, side, end, side, end);
    }

    public static void Stretching(this Output to, string path, SKBitmap picture, float left, float bottom, float right, float top)
    {
        to.Png(path, picture);
        lock (writing)
        {
            var file = Path.Combine(Output.Content, Table);
            var rows = new SortedDictionary<string, string>(StringComparer.Ordinal);
            foreach (var row in File.Exists(file) ? File.ReadAllLines(file) : [])
                if (File.Exists(Path.Combine(Output.Content, PathOf(row) + ".png")))
                    rows[PathOf(row)] = row;
            rows[path] = string.Create(CultureInfo.InvariantCulture, $"{path},{left:0.#},{bottom:0.#},{right:0.#},{top:0.#}");
            to.Text(Table, string.Join('\n', rows.Values) + '\n');
        }
    }

    static string PathOf(string row) => row.Split(',')[0];
}

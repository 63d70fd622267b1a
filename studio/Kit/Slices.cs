using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>Pictures that stretch. The game keeps their borders as drawn and stretches what lies between;
/// content/slices.csv tells it how wide the borders are, in canvas units.</summary>
public static class Slices
{
    public const string Table = "slices.csv";
    const string Heading = "path,left,bottom,right,top";
    static readonly System.Threading.Lock writing = new();

    /// <summary>Room for the white rim and the shadow round everything that floats.</summary>
    public const float Margin = 16;

    /// <summary>Draws a thing of the given size round 0, 0, with a margin on all sides; its middle may be stretched, upwards only when
    /// told.</summary>
    public static void Stretching(this Output to, string path, float width, float height, Action<SKCanvas> draw, float margin = Margin, bool upwards = true)
    {
        const float middle = 8;
        using var picture = Picture.Draw(width + 2 * margin, height + 2 * margin, canvas =>
        {
            canvas.Translate(width / 2 + margin, height / 2 + margin);
            draw(canvas);
        });
        to.Png(path, picture);
        Write(to, path, (width - middle) / 2 + margin, (upwards ? height - middle : height) / 2 + margin);
    }

    static void Write(Output to, string path, float side, float end)
    {
        lock (writing)
        {
            var file = Path.Combine(Output.Content, Table);
            var rows = new SortedDictionary<string, string>(StringComparer.Ordinal);
            foreach (var row in File.Exists(file) ? File.ReadLines(file).Skip(1) : [])
                if (File.Exists(Path.Combine(Output.Content, PathOf(row) + ".png")))
                    rows[PathOf(row)] = row;
            rows[path] = $"{path},{side:0.#},{end:0.#},{side:0.#},{end:0.#}";
            to.From("studio/Kit/Slices.cs Write").Text(Table, $"{Heading}\n{string.Join('\n', rows.Values)}\n");
        }
    }

    static string PathOf(string row) => row.Split(',')[0];
}

/*
 * Turns the continents' tables into one sorted list of countries and produces a PNG per flag, a
 * JSON list of names and codes, and sheets for looking the flags over. Both the PNGs and the
 * sheets get their pictures from Draw, which hands a fresh cloth to the country's own function.
 * The list is built once, when the class is initialised, and it reads joinedLater, so that field
 * has to stay declared above it.
 */
using System.Runtime.CompilerServices;
using System.Text.Encodings.Web;
using System.Text.Json;
using Studio.Brush;
using SkiaSharp;

namespace Studio.Flags;

/// <summary>
/// The compiler fills in File and Table where an entry is written, for instance the path of
/// Europe.cs and "Countries". Entries must therefore be constructed directly in their table; a
/// helper that built them would record its own file and name instead.
/// </summary>
sealed record Country(string Code, string Name, Action<Flag> Draw, [CallerFilePath] string File = "", [CallerMemberName] string Table = "");

/// <summary>The countries that a gymnast can start for, with their flags.</summary>
static class GameFlags
{
    /// <summary>Countries that were added later. The leaderboards count on the order of the others, so these stand behind them.</summary>
    static readonly string[] joinedLater = ["hk", "ps", "pr", "xk"];

    /// <summary>The first one is offered to whoever comes from a country that isn't here.</summary>
    public static readonly Country[] Countries =
    [
        .. ((Country[])[.. Europe.Countries, .. Asia.Countries, .. Africa.Countries, .. America.Countries, .. Oceania.Countries])
            .OrderBy(country => country.Code != "us").ThenBy(country => joinedLater.Contains(country.Code)).ThenBy(country => country.Name, StringComparer.Ordinal),
    ];

    [Makes("flags")]
    static void Make(Output to)
    {
        foreach (var country in Countries)
        {
            using var flag = Draw(country);
            // File and Table tell the output where this flag's drawing is written. The picture's
            // name uses the code as it stands, in lower case, whereas the JSON has it in upper
            // case.
            to.From(Output.Place(country.File, country.Table)).Png($"Flags/{country.Code}", flag);
        }
        // Keeps the order of Countries. The relaxed encoder leaves accented letters and
        // apostrophes readable. Replace puts each country on its own line, so no name may contain
        // a brace followed by a comma.
        to.Text("countryjson.json", JsonSerializer.Serialize(Countries.Select(country => new { en = country.Name, code = country.Code.ToUpperInvariant() }),
            new JsonSerializerOptions { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }).Replace("},", "},\n") + "\n");
    }

    /// <summary>All flags side by side, small as in the lists and large.</summary>
    [Makes("sheets/flags")]
    static void MakeSheets(Output to)
    {
        Sheet("flags", 60, 16, Countries);
        foreach (var (name, countries) in ((string, Country[])[])[("europe", Europe.Countries), ("asia", Asia.Countries), ("africa", Africa.Countries), ("america", America.Countries), ("oceania", Oceania.Countries)])
            Sheet($"flags_{name}", 180, 8, countries);
    }

    static void Sheet(string name, int width, int across, Country[] countries)
    {
        // Multiplying before dividing matters with whole numbers: 60 gives 40, whereas 2 / 3 alone
        // would be 0. The 24 between rows leaves room for the code.
        int height = width * 2 / 3, stepX = width + 12, stepY = height + 24;
        // Adding across - 1 rounds the number of rows up: 45 countries at 8 across need 52 / 8 = 6
        // rows.
        using var sheet = new SKBitmap(across * stepX + 12, (countries.Length + across - 1) / across * stepY + 12);
        using (var canvas = new SKCanvas(sheet))
        {
            canvas.Clear(Palette.Cream);
            using var ink = new SKPaint { Color = Palette.Ink, IsAntialias = true };
            using var typeface = Letters.Font.Latin.Open();
            using var font = new SKFont(typeface, 13);
            for (var i = 0; i < countries.Length; i++)
            {
                using var flag = Draw(countries[i]);
                using var image = SKImage.FromBitmap(flag);
                var place = SKRect.Create(12 + i % across * stepX, 12 + i / across * stepY, width, height);
                canvas.DrawImage(image, place, Effects.Smooth);
                canvas.DrawText(countries[i].Code, place.Left, place.Bottom + 13, SKTextAlign.Left, font, ink);
            }
        }
        Output.Sheet(name, sheet);
    }

    static SKBitmap Draw(Country country)
    {
        // Pixels are opaque, so a flag has to paint its whole field. The caller owns the bitmap
        // and disposes it.
        var picture = new SKBitmap(new SKImageInfo(240, 160, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(picture);
        // The factor 1.6 fits the width and also the height, as 100 becomes 160; other proportions
        // would need a second factor.
        canvas.Scale(240 / Flag.Width);
        country.Draw(new Flag(canvas));
        return picture;
    }
}

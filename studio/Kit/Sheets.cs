/*
 * Puts finished pictures side by side on one page for each group. The makers only name a sheet and
 * the beginnings of paths; Write finds the files under Output.Content, lays them out in a grid and
 * passes the page to Output.Sheet. It reads what lies on the disk, so the pictures must have been
 * written before, which is why all makers ask for the round Last.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Letters;

namespace Studio.Kit;

/// <summary>Contact sheets in out/sheets: all of a kind on one picture with their names, to be looked at and never shipped.</summary>
static class Sheets
{
    const int Last = 9;

    [Makes("sheets/ui", Round = Last)] static void Ui(Output to) => Write("ui", "UI/");
    [Makes("sheets/moves", Round = Last)] static void Moves(Output to) => Write("moves", "btn_dance", "uneven_bars/", "balance/", "vault/");
    [Makes("sheets/creator", Round = Last)] static void Creator(Output to) => Write("creator", "Sprite/eye", "Sprite/face", "Sprite/mouth", "Sprite/nose", "Sprite/skin", "Category/", "Sprite/Category/");

    [Makes("sheets/contest", Round = Last)]
    static void Contest(Output to) =>
        Write("contest", "Sprite/stage", "effect_", "ico_", "tip_", "floor_", "unevenbars_", "balancebeam_", "vault_", "level_", "segment_", "moves_", "bg_", "mapscene/", "mainscreen/", "DailySignIn/", "icon_big/");

    /// <summary>All pictures whose paths begin with one of the words, in the order of their names.</summary>
    public static void Write(string sheet, params string[] beginnings)
    {
        // Cutting four characters takes off ".png". A beginning counts from the start of the path,
        // so "Category/" does not find "Sprite/Category/"; a file that fits two beginnings is
        // still listed once.
        var pictures = Directory.EnumerateFiles(Output.Content, "*.png", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Output.Content, file)[..^4])
            .Where(path => beginnings.Any(path.StartsWith))
            .Order(StringComparer.Ordinal).ToList();
        // Without pictures the page would have no height; no sheet is written then.
        if (pictures.Count == 0) return;

        const int cell = 150, columns = 12;
        using var font = Font.Latin.Open();
        // Rounds the rows up: 12 pictures make (12 + 11) / 12 = 1 row, 13 make 2. The extra 16
        // under each cell hold the name.
        using var page = new SKBitmap(columns * cell, (pictures.Count + columns - 1) / columns * (cell + 16));
        using var canvas = new SKCanvas(page);
        canvas.Fill(Shape.Box(0, 0, page.Width, page.Height), new SKColor(0xFFFFE3CB), new SKColor(0xFFFFCBD6));
        for (var i = 0; i < pictures.Count; i++)
        {
            var (x, y) = (i % columns * cell, i / columns * (cell + 16));
            using var picture = SKImage.FromEncodedData(Path.Combine(Output.Content, pictures[i] + ".png"));
            // Shrinks a large picture to fit 144 either way, but never draws one larger than 1 /
            // Picture.Scale, so small ones are not blown up to fill the cell.
            var scale = MathF.Min(1f / Picture.Scale, MathF.Min((cell - 6f) / picture.Width, (cell - 6f) / picture.Height));
            var (width, height) = (picture.Width * scale, picture.Height * scale);
            canvas.DrawImage(picture, SKRect.Create(x + (cell - width) / 2, y + (cell - height) / 2, width, height), Effects.Smooth);
            var name = Shape.Text(Path.GetFileName(pictures[i]), font, 13);
            // Only names wider than 146 are narrowed. Scaling comes before moving, as it works
            // from 0, 0 and would shift a name already in place.
            canvas.Fill(name.Scale(MathF.Min(1, (cell - 4) / name.TightBounds.Width)).Move(x + cell / 2, y + cell + 6), Palette.Ink);
        }
        Output.Sheet(sheet, page);
    }
}

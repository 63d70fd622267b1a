/*
 * Writes the table by which the town is put together, and puts it together once as a check. Write
 * measures the finished day pictures on disk, so they have to exist before it runs, and Sheet
 * reads back the table that Write has made. Positions are middles, counted from the strip's centre
 * with y upwards; the order of rows is the order of drawing.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Town;

/// <summary>Tells the game where everything on the map stands.</summary>
static class Layout
{
    /// <summary>One row for each thing on the map, lowest first; a house names the scene behind its door.
    /// Pictures in frames are called name_1, name_2 and so on.</summary>
    [Makes("town/layout", Round = 1)]
    static void Write(Output to)
    {
        var rows = new List<string> { "name,x,y,width,height,layer,scene,frames" };
        void Row(string name, float x, float y, string layer, int scene = 0, int frames = 0, float scale = Picture.Scale)
        {
            var file = Path.Combine(Output.Content, "Map", frames > 0 ? $"{name}_1.png" : $"{name}.png");
            // Only the bounds are read, in pixels; dividing by the scale gives units. A ground
            // tile of 1416 by 1200 at 1.5 becomes 944 by 800.
            var size = SKBitmap.DecodeBounds(file);
            rows.Add($"{name},{x:0.#},{y:0.#},{size.Width / scale:0.#},{size.Height / scale:0.#},{layer},{scene},{frames}");
        }

        for (var i = 0; i < 3; i++) Row($"ground_{i + 1}", (i - 1) * Land.Width / 3, 0, "ground", scale: Map.GroundScale);
        // The water's foot is at -80 on the screen. Map.Life takes its picture with the middle 40
        // above the foot, hence + 40.
        Row("fountain", 45, Map.OnScreen(0, 160) + 40, "water", frames: 8);
        foreach (var (x, y) in new[] { (-1370f, 240f), (-1300, 140), (-1390, 60), (-1340, -70), (-1385, -200), (-1260, -250), (-1310, -330), (1130, -60), (1210, -160), (1290, -50), (1350, -120), (1390, -210), (1235, -190) })
            Row("glint", x, y, "water");
        foreach (var (i, x, y) in new[] { (1, -1230f, 338f), (3, -930, 352), (2, -380, 350), (1, 180, 352), (3, 520, 340), (2, 980, 350), (3, 1300, 338) })
            Row($"cloud_{i}", x, y, "cloud");
        Row("balloon", 130, 285, "cloud");
        // Far houses first, so that near ones cover them: the Spa with its floor at 76 comes
        // before the Contest at -52.
        foreach (var house in House.All.OrderByDescending(house => house.Floor)) Row(house.Name, house.X, house.Y, "house", (int)house.Scene);
        var arena = House.All.Single(house => house.Arena);
        // The flag stands left of the middle in its own picture, so both pictures are moved right
        // by 23. Their height is that of a point 160 up and 20 forward on the arena, less its
        // Lift.
        foreach (var side in (int[])[-1, 1])
            Row("flag", arena.X + side * 122 * arena.Size + 23, arena.Y + (Map.OnScreen(160, 20) - arena.Lift) * arena.Size, "flag", frames: 8);
        foreach (var (i, x) in new[] { (2, -1010f), (1, -890), (3, -540), (2, -300), (1, 250), (3, 390), (2, 640), (1, 1010), (2, 1130), (3, 1330) })
            Row($"front_{i}", x, -372, "front");
        to.Text("Map/layout.csv", string.Join('\n', rows) + "\n");
    }

    /// <summary>The whole strip put together as the game does it, and what a window shows of it.</summary>
    [Makes("sheets/town", Round = 9)]
    static void Sheet(Output to)
    {
        using var strip = new SKBitmap((int)Land.Width, (int)Land.Height);
        using (var canvas = new SKCanvas(strip))
            foreach (var row in File.ReadLines(Path.Combine(Output.Content, "Map", "layout.csv")).Skip(1).Select(line => line.Split(',')))
            {
                // A thing in frames is shown by its first one.
                using var picture = SKBitmap.Decode(Path.Combine(Output.Content, "Map", row[7] == "0" ? $"{row[0]}.png" : $"{row[0]}_1.png"));
                var n = row[1..5].Select(float.Parse).ToArray();
                // Turns a middle with y upwards into a top left corner: ground_1 at x = -944 and
                // 944 wide starts at 1416 - 944 - 472 = 0.
                canvas.DrawBitmap(picture, SKRect.Create(Land.Width / 2 + n[0] - n[2] / 2, Land.Height / 2 - n[1] - n[3] / 2, n[2], n[3]), Effects.Smooth);
            }
        Output.Sheet("town", strip);
        // The last window ends at the strip's edge, 1466 + 1366 = 2832; 16 are cut off above and
        // below.
        foreach (var (name, left) in new[] { ("left", 0), ("middle", 733), ("right", 1466) })
        {
            using var window = new SKBitmap();
            strip.ExtractSubset(window, SKRectI.Create(left, 16, 1366, 768));
            Output.Sheet($"town_{name}", window);
        }
    }
}

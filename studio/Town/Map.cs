using System.Threading.Tasks;
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Town;

/// The strip of ten houses that the player scrolls through. Positions are canvas units from its middle, y up.
static class Map
{
    const float Tilt = 30;
    static readonly Lens FromAbove = new(default, 0, Tilt, 3000);
    static readonly float Rise = MathF.Cos(Tilt * MathF.PI / 180);

    record House(string Name, int Scene, float X, float Y, float Turn, float Size, Action<Toy> Build);

    static readonly House[] All =
    [
        new("SummerBeach", 30, -1120,   75,  12, 1.10f, Houses.Beach),
        new("Spa",         24,  -805,  126,  10, 1.12f, Houses.Spa),
        new("Dressup",      3,  -477,  126, -22, 1.00f, Houses.Dressup),
        new("Gym",         26,   276,  126, -20, 1.00f, Houses.Gym),
        new("CoverShoot",  14,   850,  126,  18, 1.02f, Houses.Photo),
        new("Contest",     13,  -219,   23,   0, 1.00f, Houses.Arena),
        new("NailSalon",   23,   564,  -23, -12, 1.12f, Houses.Nails),
        new("Makeup",      27,  -830, -133,  -8, 1.05f, Houses.Makeup),
        new("Hairsalon",   20,  -451, -126,  22, 1.00f, Houses.Hair),
        new("Clinic",      25,   297, -126,  20, 1.00f, Houses.Clinic),
    ];

    [Makes("town/ground")]
    static void Ground(Output to)
    {
        using var strip = Strip(1.5f, 16);
        var width = strip.Width / 3;
        for (var i = 0; i < 3; i++)
        {
            using var tile = new SKBitmap();
            strip.ExtractSubset(tile, SKRectI.Create(i * width, 0, width, strip.Height));
            to.Png($"Map/ground_{i + 1}", tile.Copy());
        }
    }

    [Makes("town/glance")]
    static void Glance(Output to)
    {
        using var strip = Strip(1, 6);
        Directory.CreateDirectory(Output.Sheets);
        using var data = strip.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(Path.Combine(Output.Sheets, "glance.png"), data.ToArray());
    }

    static SKBitmap Strip(float scale, int samples)
    {
        var land = new Land();
        using var scene = Photo.Take(Landscape(land), FromAbove, Lights.Day, new SKRect(-Land.Width / 2, Land.Height / 2, Land.Width / 2, -Land.Height / 2), scale, samples);
        var strip = new SKBitmap(new SKImageInfo(scene.Width, scene.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(strip);
        canvas.Scale(scale);
        Sky(canvas);
        canvas.ResetMatrix();
        canvas.DrawBitmap(scene, 0, 0, SKSamplingOptions.Default);
        return strip;
    }

    static void Sky(SKCanvas canvas)
    {
        canvas.Fill(Shape.Box(0, 0, Land.Width, 150), new SKColor(0xFF7FD4F7), new SKColor(0xFFC9EEF7), new SKColor(0xFFFFEFE0));
        foreach (var (height, colour, seed) in new[] { (52f, 0xFFC9D3F2u, 1f), (70, 0xFFADDDD6u, 2.3f) })
        {
            var line = $"M480 140 L480 {height + 40}";
            for (var x = 480; x <= Land.Width; x += 8)
                line += $" L{x} {height + 14 * MathF.Sin(x * 0.007f + seed) + 8 * MathF.Sin(x * 0.019f * seed) + 60 * MathF.Pow(MathF.Max(0, (700 - x) / 220f), 2):0.0}";
            canvas.Fill(Shape.Path(line + $" L{Land.Width} 140 Z"), new SKColor(colour));
        }
    }

    static Toy Landscape(Land land)
    {
        var toy = new Toy();
        var ground = new Stuff(default, 0) { Paint = land.ColourAt };
        var water = new Stuff(default, 0.05f, 0.05f) { Paint = land.ColourAt };
        const float far = -2 * Land.Horizon;
        toy.Flat(ground, new(-2500, 0, 1500), new(2500, 0, 1500), new(2500, 0, far), new(-2500, 0, far));
        _ = water;

        var dice = new Dice("town/hills");
        for (var i = 0; i < 26; i++)
        {
            var x = -820 + i * 95 + dice.Between(-20, 20);
            var hill = Stuff.Matt(dice.Of<SKColor>(new(0xFF9FDC6C), new(0xFF8ED27A), new(0xFFB2E278)));
            toy.At(x, 0, far + dice.Between(-30, 20)).Stretched(1.7f, dice.Between(0.30f, 0.55f), 0.6f).Ball(0, 0, 0, 95, hill, detail: 48);
        }

        toy.At(45, 0, 150).Fountain();
        toy.At(1235, -2, 180, 35).Swan();
        toy.At(1120, -2, 270, -60).Swan();
        toy.At(1320, -2, 330, 20).Boat(Palette.Pink);
        toy.At(-1330, -2, -330, -15).Boat(Palette.Sun);
        toy.At(-1370, -2, 330, 25).Boat(Palette.Pink);
        toy.At(1190, 0, -330, -18).Wheel();
        foreach (var (x, z) in new[] { (-60f, 270f), (150, 270), (-60, 40), (160, 30), (-700, 60), (-560, 60), (390, 80), (700, 40), (-940, 90), (-700, 540), (-180, 470), (180, 480), (540, 470), (930, 110) }) toy.At(x, 0, z).Lamp();
        foreach (var (x, z, turn) in new[] { (-30f, 300f, 15f), (120, 300, -15), (-20, 25, 0), (960, 260, 60), (-560, 440, 0) }) toy.At(x, 0, z, turn).Bench();
        Plant(toy, land);
        return toy;
    }

    /// Trees where there is room: never on a street, in the water, or where a house that stands behind would be drawn over them.
    static void Plant(Toy toy, Land land)
    {
        var dice = new Dice("town/trees");
        var taken = land.Roads.Grow(20).Join(land.Lake.Grow(26)).Join(land.Sea.Grow(24));
        var planted = new List<Vector2>();
        for (var i = 0; i < 9000; i++)
        {
            float x = dice.Between(-1440, 1440), z = dice.Between(-640, 760), space = dice.Between(30, 60);
            var wild = z < -330 || z > 590 || x > 930;
            if (!wild && dice.Next() < 0.5f) continue;
            if (taken.Contains(x, z) || planted.Any(other => Vector2.Distance(other, new(x, z)) < space) || HidesHouse(x, -z / 2, 34, 75)) continue;
            planted.Add(new(x, z));
            var spot = toy.At(x, 0, z, dice.Between(0, 360));
            if (land.Beach.Contains(x, z)) spot.Palm(dice);
            else if (dice.Next() < (wild ? 0.25f : 0.5f)) { spot.Bush(dice.Between(8, 13), dice.Of<SKColor?>(null, Palette.Pink, Palette.White, Palette.Sun)); }
            else if (dice.Next() < 0.32f) spot.Pine(dice);
            else spot.Tree(dice, dice.Next() < 0.3f);
        }
        for (var i = 0; i < 700; i++)
        {
            float x = dice.Between(-1400, 1400), z = dice.Between(-560, 760);
            if (!taken.Contains(x, z) && !land.Beach.Contains(x, z)) toy.At(x, 0, z).Flowers(dice, 5, 15);
        }
    }

    static bool HidesHouse(float x, float y, float wide, float high) => All.Any(house =>
        MathF.Abs(x - house.X) < wide + 112 * house.Size + (house.Name == "Contest" ? 50 : 0) && y < house.Y + 40 && y + high > house.Y - 105 * house.Size);

    [Makes("town/houses")]
    static void Sprites(Output to)
    {
        foreach (var house in All)
        {
            using var picture = Portrait(house, 2, 32);
            to.Png($"Map/{house.Name}", picture);
        }
    }

    static SKBitmap Portrait(House house, float scale, int samples)
    {
        var toy = new Toy();
        house.Build(toy.At(0, 0, 0, house.Turn, size: house.Size));
        toy.Lawn();
        return Picture.Trim(Photo.Take(toy, FromAbove, Lights.Day, new SKRect(-190, 260, 230, -130), scale, samples));
    }

    [Makes("town/preview", Round = 5)]
    static void Preview(Output to)
    {
        using var board = SKBitmap.Decode(Path.Combine(Output.Sheets, "glance.png"));
        using var canvas = new SKCanvas(board);
        foreach (var house in All)
        {
            using var picture = Portrait(house, 1, 8);
            canvas.DrawBitmap(picture, board.Width / 2 + house.X - picture.Width / 2f, board.Height / 2 - house.Y - picture.Height / 2f, SKSamplingOptions.Default);
        }
        using var data = board.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(Path.Combine(Output.Sheets, "preview.png"), data.ToArray());
    }
}
